// Experience, levels and skills.
#include "handlers/ReadMessenge.h"

#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/MsgDialog.h"
#include "game/GameScreen.h"
#include "game/LoadMapScreen.h"
#include "handlers/ItemRecords.h"
#include "items/TabMySeftNew.h"
#include "items/TabSkillsNew.h"
#include "skills/EffectNum.h"
#include "skills/MainListSkill.h"
#include "skills/Skill.h"
#include "social/MainHelp.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

namespace {

// Turns messages about skills, levels and experience into changes of the players on the map and of
// the skill pages. The skill list is the long one: each skill is read with its levels, the list is
// sorted twice, the buffs are noted by their place in it, and then it goes to the skill tab. Level
// and experience messages look up their player first and end quietly if he isn't there. Item
// details pass straight on to the tab that waits for them.
Ref<MainObject> playerOf(int id) { return present(id, MainObject::CAT_PLAYER); }

// The fields are read one by one in the order of the wire, with a list of options of varying
// length in the middle.
LvSkill readLevel(myReader& in) {
    LvSkill level;
    level.mpLost = in.readShort();
    level.LvRe = in.readShort();
    level.delay = in.readInt();
    level.timeBuff = in.readInt();
    level.per_Sub_Eff = in.readByte();
    level.time_Sub_Eff = in.readShort();
    level.plus_Hp = in.readShort();
    level.plus_Mp = in.readShort();
    level.minfo = readOptions(in);
    level.nTarget = in.readByte();
    level.range_lan = in.readShort();
    return level;
}

Ref<Skill> readSkill(myReader& in) {
    // The fixed fields before the options take 19 bytes and those after them 3. With at least one
    // byte for the options that makes 23.
    constexpr int levelSize = 23; // bytes, at least
    auto skill = make<Skill>();
    skill->Id = in.readByte();
    skill->iconId = in.readByte();
    skill->name = in.readUTF();
    skill->typeSkill = in.readByte();
    skill->range = in.readShort();
    skill->detail = in.readUTF();
    skill->typeBuff = in.readByte();
    skill->subEff = in.readByte();
    for (int left = in.checkedCount(in.readByte(), levelSize); left > 0; --left)
        skill->mLvSkill.push_back(readLevel(in));
    // The first level decides from when on the skill can be learned. A skill without levels keeps
    // the lvMin it was made with.
    if (!skill->mLvSkill.empty()) skill->lvMin = skill->mLvSkill[0].LvRe;
    skill->performDur = in.readShort();
    skill->typePaint = in.readByte();
    return skill;
}

// Brings the smallest one to the front, then the next one. The order in which players know their skills depends on
// how equal ones change places here.
void sortBy(int Skill::*key, std::vector<Ref<Skill>>& skills) {
    auto keyOf = [key](const Ref<Skill>& skill) { return (*skill).*key; };
    // Equal ones don't keep their order: with the keys 5a, 5b, 1 the first swap gives 1, 5b, 5a. A
    // stable sort would give another result.
    for (auto next = skills.begin(); next != skills.end(); ++next)
        std::iter_swap(next, std::ranges::min_element(next, skills.end(), {}, keyOf));
}

} // namespace

void ReadMessenge::Skill_List(myReader& in) {
    constexpr int skillSize = 16; // bytes, at least
    std::vector<Ref<Skill>> skills(in.checkedCount(in.readByte(), skillSize));
    for (Ref<Skill>& skill : skills) skill = readSkill(in);
    // First by Id, then by lvMin. The second pass may disturb the order of the ids among skills of
    // one level, so a single sort by both keys isn't the same.
    sortBy(&Skill::Id, skills);
    sortBy(&Skill::lvMin, skills);

    MsgDialog::Autobuff().clear();
    // The place is an index into the sorted list, so this must run after the sorting and before
    // the list is moved away below.
    for (std::size_t place = 0; place < skills.size(); ++place)
        if (skills[place]->typeSkill == Skill::BUFF)
            MsgDialog::Autobuff().push_back({skills[place]->Id, false, static_cast<int>(place)});
    TabSkillsNew::setXYSkill(mVector(std::move(skills)));
    MainListSkill::setKill(GameScreen::player()->clazz);
    GameCanvas::load()->isLoadSkill = true;
}

// Shows the pillar of light on the player, who is both source and target of the effect. The help
// reacts to the own character alone.
void ReadMessenge::Level_Up(myReader& in) {
    constexpr int pillarOfLight = 42;
    const Ref<MainObject> player = playerOf(in.readShort());
    if (!player) return;
    player->Lv = static_cast<int16_t>(in.readUnsignedByte());
    GameScreen::addEffectKill(pillarOfLight, *player, *player);
    if (player->isMainChar()) MainHelp::onEvent(MainHelp::Event::LevelUp);
}

// Stores the progress for whoever is meant. The floating number, such as "120xp", is spared for
// other players when the graphics are low.
void ReadMessenge::Set_XP(myReader& in) {
    const Ref<MainObject> player = playerOf(in.readShort());
    if (!player) return;
    player->phantramLv = static_cast<int16_t>(in.readShort());
    const std::string gain = std::to_string(in.readInt()) + "xp";
    // Subtracting the height puts the number above the head: y 200 and height 40 give 160.
    if (player->isMainChar() || !GameCanvas::lowGraphic())
        GameScreen::addEffectNum(gain, player->x, player->y - player->hOne, EffectNum::COLOR_XP, player->ID);
}

// The message holds nothing but options and doesn't say which item they belong to.
void ReadMessenge::Item_More_Info(myReader& in) { TabMySeftNew::receiveInfo(readOptions(in)); }

} // namespace duskhold
