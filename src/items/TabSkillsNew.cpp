#include "items/TabSkillsNew.h"

#include "game/MainRMS.h"
#include "platform/myWriter.h"
#include "world/Player.h"

namespace duskhold {

PerTab<mVector<Ref<Skill>>> TabSkillsNew::vecPaintSkill;

void TabSkillsNew::saveSkill() {
    myWriter out;
    for (const Player::HotKeys& page : Player::mhotkey()) {
        for (const HotKey& key : page) {
            out.writeShort(key.id);
            out.writeByte(key.type);
            out.writeByte(key.typePotion);
        }
    }
    MainRMS::save(MainRMS::SKILL, out.getData());
}

} // namespace duskhold
