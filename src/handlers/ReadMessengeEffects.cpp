// Effects and what lies over the screen.
#include "handlers/ReadMessenge.h"

namespace duskhold {

void ReadMessenge::EffFormServer(myReader&) {}
void ReadMessenge::EffWeather(myReader&) {}
void ReadMessenge::Num_Eff(myReader&) {}
void ReadMessenge::onFillRec_Time(myReader&) {}
void ReadMessenge::monsterDetonate(myReader&) {}
void ReadMessenge::loadImageDataAutoEff(myReader&) {}

} // namespace duskhold
