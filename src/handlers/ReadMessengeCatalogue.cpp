// What there is in the world: kinds of monsters, mounts, hairs and items.
#include "handlers/ReadMessenge.h"

#include "world/MainObject.h"
#include "world/MountTemplate.h"

namespace duskhold {

namespace {

void skipMonsters(myReader& in) {
    for (int left = in.readShort(); left > 0; --left) {
        in.readShort();
        in.readUTF();
        in.readBytes(1 + 4 + 1); // level, hit points, way of moving
    }
}

std::vector<int8_t> readTable(myReader& in) {
    ByteView table = in.readBytes(in.readByte());
    return {table.begin(), table.end()};
}

void skipPets(myReader& in) {
    for (int left = in.readByte(); left > 0; --left) {
        in.readByte();
        in.readBytes(in.readShort());
    }
}

void skipEffectSizes(myReader& in) {
    for (int left = in.readShort(); left > 0; --left) readTable(in);
}

} // namespace

// Servers of all ages send this: what follows the mounts may end anywhere.
void ReadMessenge::catalogyMonster(myReader& in) {
    skipMonsters(in);
    MountTemplate::readAll(in);
    for (int unused = 0; unused < 4; ++unused) readTable(in); // options of items, pets, two of equipment
    in.readBytes(2 * in.readByte());                          // bosses
    MainObject::ID_HAIR_NO_HAT() = readTable(in);
    skipPets(in);
    if (in.available() == 0) return;
    skipEffectSizes(in);
    std::vector<int8_t> flying = readTable(in);
    for (std::size_t kind = 0; kind < std::min(flying.size(), MountTemplate::all().size()); ++kind)
        MountTemplate::all()[kind].isFlying = flying[kind] == 1;
}

void ReadMessenge::itemTemplate(myReader&) {}
void ReadMessenge::get_Item_Tem(myReader&) {}

} // namespace duskhold
