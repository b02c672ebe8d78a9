#include "items/TabSkillsNew.h"

#include "game/MainRMS.h"
#include "platform/myWriter.h"
#include "world/Player.h"

namespace duskhold {

PerTab<mVector<Ref<Skill>>> TabSkillsNew::vecPaintSkill;

TabSkillsNew::TabSkillsNew(const std::string& name) {
    typeTab = SKILLS;
    nameTab = name;
}

void TabSkillsNew::init() {}
void TabSkillsNew::backTab() { MainTabNew::backTab(); }
void TabSkillsNew::commandPointer(int, int) {}
void TabSkillsNew::paint(mGraphics&) {}
void TabSkillsNew::update() {}
void TabSkillsNew::updatekey() {}
void TabSkillsNew::updatePointer() {}

void TabSkillsNew::setXYSkill(mVector<Ref<Skill>> skills) { vecPaintSkill() = std::move(skills); }
void TabSkillsNew::loadSkill(ByteView) {}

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
