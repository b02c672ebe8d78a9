/*
 * Draws the icon of a skill and writes the text about it. getContent builds that text once through
 * describe, which puts together the lines of mInfoSkill, those of LvSkill::getinfo and the bonuses
 * of the level. The text depends on the character's level, the learned levels and the levels added
 * to them, so resetContent has to run after one of these changes, or the old text stays.
 */
#include "skills/Skill.h"

#include "app/GameCanvasMeasures.h"
#include "game/GameScreen.h"
#include "items/Item.h"
#include "items/MainTabNew.h"
#include "items/TabSkillsNew.h"
#include "platform/CreateImageStatic.h"
#include "platform/mFont.h"
#include "texts/T.h"
#include "world/ObjectData.h"
#include "world/Player.h"

#include <algorithm>
#include <array>

namespace duskhold {

namespace {

using Lines = std::vector<std::string>;

void append(Lines& lines, const Lines& more) { lines.insert(lines.end(), more.begin(), more.end()); }

// A skill with a number outside the table counts as level 0.
int levelIn(const std::array<int, Player::MaxSkill>& levels, int id) {
    return id >= 0 && id < Player::MaxSkill ? levels[id] : 0;
}

Lines wrapped(const std::string& text) {
    constexpr int margin = 10, withoutPanel = 126;
    const int width = MainTabNew::longwidth() >= 1 ? MainTabNew::longwidth() - margin : withoutPanel;
    return mFont::tahoma_7_white.splitFontArray(text, width);
}

void paintSpinner(mGraphics& g, int x, int y, int anchor) {
    constexpr int side = 16, steps = 12;
    // The steps lie one below the other, one for each tick: tick 14 shows step 2, which starts at
    // 32.
    g.drawRegion(CreateImageStatic::imgLoadImg(), 0, GameCanvas::gameTick() % steps * side, side, side, 0, x, y,
                 anchor);
}

} // namespace

// A running combo time replaces the cool-down of whichever level is asked.
int LvSkill::getdelay() const { return Player::timeCombo() >= 1 ? Player::timeCombo() : delay; }

namespace {

// Whole ones. Tenths only in place of a 0 that isn't one: 2, 0,7.
std::string inUnits(int value, int unit) {
    // With a unit of 1000, 2900 gives 2 and 700 gives 0,7. For 50 the tenths come to 0 and are
    // raised to 1, so a small value doesn't look like none.
    return value >= unit ? std::to_string(value / unit) : "0," + std::to_string(std::max(value * 10 / unit, 1));
}

} // namespace

std::vector<std::string> LvSkill::getinfo() const {
    constexpr int second = 1000, percent = 10;
    struct Line {
        const std::string& caption;
        int value, unit;
        const char* unitName;
    };
    // The delay shown is the level's own, not that of getdelay. Values of 0 get no line.
    const Line all[] = {{T().nangluong, mpLost, 1, ""},
                        {T().delay, delay, second, "s"},
                        {T().timebuff, timeBuff, second, "s"},
                        {T().hieuung, per_Sub_Eff, 1, ""},
                        {T().timehieuung, time_Sub_Eff, second, "s"},
                        {T().tanghpdung, plus_Hp, percent, "%"},
                        {T().tangmpdung, plus_Mp, percent, "%"}};
    Lines lines;
    for (const Line& line : all)
        if (line.value > 0) lines.push_back(line.caption + inUnits(line.value, line.unit) + line.unitName);
    return lines;
}

// Defined here because the vector of levels needs the whole MainInfoItem, which the header only
// declares.
Skill::Skill() = default;
Skill::~Skill() = default;

void Skill::paint(mGraphics& g, int x, int y, int anchor) const {
    if (Ref<mImage> icon = ObjectData::getImageSkill(iconId))
        g.drawImage(icon, x, y, anchor);
    else
        paintSpinner(g, x, y, anchor);
}

void Skill::paintSmall(mGraphics& g, int x, int y, int anchor) const {
    constexpr int frame = 1, side = 18;
    if (Ref<mImage> icon = ObjectData::getImageSkill(iconId))
        g.drawRegion(icon, frame, frame, side, side, 0, x, y, anchor);
    else
        paintSpinner(g, x, y, anchor);
}

const std::vector<std::string>& Skill::getContent() {
    // Empty means not built yet; describe gives at least one line.
    if (mcontent.empty()) mcontent = describe();
    return mcontent;
}

void Skill::resetContent() {
    for (const Ref<Skill>& skill : TabSkillsNew::vecPaintSkill()) skill->mcontent.clear();
}

// The level that its description shows; null without levels.
const LvSkill* Skill::shownLevel(int learned) const {
    constexpr int highest = 15;
    if (mLvSkill.empty()) return nullptr;
    // Added levels count only for a skill that has been learned.
    const int level = learned > 0 ? learned + levelIn(Player::mPlusLvSkill(), Id) : 0;
    if (Id == 0 || level > highest) return &mLvSkill.front();
    // Levels start at 1, places at 0. Learned 3 with 2 added shows place 4; an unlearned skill
    // shows the first, and 12 of 10 levels shows the last.
    return &mLvSkill[std::clamp(level - 1, 0, static_cast<int>(mLvSkill.size()) - 1)];
}

std::vector<std::string> Skill::describe() const {
    Lines lines;
    if (GameScreen::player() && GameScreen::player()->Lv < lvMin) {
        lines.push_back(T().yeucau + T().level + std::to_string(lvMin));
        append(lines, wrapped(detail));
        return lines;
    }
    const int learned = levelIn(Player::mCurentLvSkill(), Id);
    const LvSkill* level = shownLevel(learned);
    append(lines, mInfoSkill(level, learned));
    // Without levels there are no costs or bonuses to list.
    if (!level) return lines;
    append(lines, level->getinfo());
    for (const MainInfoItem& bonus : level->minfo)
        if (const Item::InfoItem* info = Item::getInfoItem(bonus.id))
            lines.push_back(info->name + ": " + Item::getPercent(info->format, bonus.value));
    return lines;
}

std::vector<std::string> Skill::mInfoSkill(const LvSkill* level, int learned) const {
    constexpr int highestToReach = 10;
    Lines lines;
    // Place learned holds the next level: after 3 learned, mLvSkill[3] is level 4. The limit keeps
    // that place inside the list, and from 10 on no next level is named.
    if (learned < 1)
        lines.push_back(T().chuahoc);
    else if (Id != 0 && learned < std::min(highestToReach, static_cast<int>(mLvSkill.size())))
        lines.push_back(T().nangcapyeucau + std::to_string(mLvSkill[learned].LvRe));

    const std::string& kind = typeSkill == ACTIVE ? T().active : typeSkill == PASSIVE ? T().passive : T().buff;
    lines.push_back("[" + T().kynang + kind + "]");
    append(lines, wrapped(detail));
    if (typeSkill == BUFF) {
        // In the order of BUFF_ALL to BUFF_ENEMY, since typeBuff is the index. Another value
        // leaves the name blank.
        const std::string* targets[] = {&T().moinguoi, &T().banthan, &T().trongdoi, &T().kethu};
        const bool isKnown = typeBuff >= 0 && typeBuff < static_cast<int>(std::size(targets));
        lines.push_back(T().tacdunglen + " : " + (isKnown ? *targets[typeBuff] : ""));
    }
    if (level && level->range_lan > 0) lines.push_back(T().phamvilan + std::to_string(level->range_lan));
    return lines;
}

} // namespace duskhold
