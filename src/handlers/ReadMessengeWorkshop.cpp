// Upgrades and crafting.
#include "handlers/ReadMessenge.h"

namespace duskhold {

void ReadMessenge::Rebuild_Item(myReader&) {}
void ReadMessenge::ReplacePlusItem(myReader&) {}
void ReadMessenge::Rebuild_Wing(myReader&) {}
void ReadMessenge::onHopRac(myReader&) {}
void ReadMessenge::Material_Template(myReader&) {}

} // namespace duskhold
