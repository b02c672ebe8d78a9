// Pictures by number.
#include "handlers/ReadMessenge.h"

#include "world/MainObject.h"
#include "world/ObjectData.h"

namespace duskhold {

void ReadMessenge::loadImage(myReader& in) {
    constexpr int challenge = 9999; // the keys that a monster asks for
    int number = in.readShort();
    if (number == challenge)
        MainObject::imgCapchar() = mImage::createImage(in.readRest(), "image9999");
    else
        ObjectData::receive(number, in.readRest());
}

} // namespace duskhold
