/*
 * Keeps the members of a party in a list, looked up by name, and marks the matching characters on
 * the map. Removal takes two steps: removeObj() and isClear just set flags, and update() then
 * takes the entries out and tells whether the party is over. Until that tick a leaver is still
 * found by name.
 */
#include "social/MainParty.h"

#include "game/GameScreen.h"
#include "world/Player.h"

#include <unordered_set>

namespace duskhold {

MainParty::MainParty(const std::string& name, int Lv, int idMap, int idarea) : nameMain(name) {
    addObjParty(name, Lv, idMap, idarea);
}

Ref<ObjectParty> MainParty::member(const std::string& name) const {
    for (const Ref<ObjectParty>& one : vecPartys)
        if (one->name == name) return one;
    return nullptr;
}

void MainParty::addObjParty(const std::string& name, int Lv, int idMap, int idarea) {
    vecPartys.addElement(make<ObjectParty>(name, Lv, idMap, idarea));
}

void MainParty::removeObj(const std::string& name) {
    if (Ref<ObjectParty> leaver = member(name)) leaver->isRemove = true;
}

void MainParty::setPos(const std::string& name, int x, int y, int hp, int maxhp) {
    Ref<ObjectParty> mover = member(name);
    if (!mover) return;
    mover->x = x;
    mover->y = y;
    mover->hp = std::min(hp, maxhp);
    mover->maxhp = maxhp;
}

bool MainParty::update() {
    vecPartys.removeIf([&](const Ref<ObjectParty>& one) { return isClear || one->isRemove; });
    return isClear;
}

// The server's own characters may be called like a member: only the first one of a name counts.
void MainParty::setIsParty() {
    std::unordered_set<std::string> found;
    for (const Ref<MainObject>& obj : GameScreen::Vecplayers()) {
        if (obj->typeObject != MainObject::CAT_PLAYER || obj == GameScreen::player()) continue;
        // Assigning false as well takes the mark from characters who have left the party. A second
        // character of the same name fails insert() and stays unmarked.
        obj->isParty = member(obj->name) && found.insert(obj->name).second;
    }
}

void MainParty::setObjParty(MainObject& obj) {
    if (member(obj.name)) obj.isParty = true;
}

} // namespace duskhold
