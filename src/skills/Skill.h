#pragma once

#include "platform/Object.h"

#include <cstdint>
#include <string>
#include <vector>

namespace duskhold {

class mGraphics;
struct MainInfoItem;

// What one level of a skill costs and does. Whoever makes or copies one includes items/Item.h.
struct LvSkill {
    int mpLost = 0;
    int LvRe = 0;        // level of the character that it takes
    int delay = 0;       // cool-down in milliseconds; see getdelay
    int timeBuff = 0;    // milliseconds
    int per_Sub_Eff = 0; // chance of its side effect, and how long that lasts in milliseconds
    int time_Sub_Eff = 0;
    int plus_Hp = 0, plus_Mp = 0; // tenths of a percent
    std::vector<MainInfoItem> minfo;
    int nTarget = 0;   // how many it hits at most
    int range_lan = 0; // within so many pixels of the first target

    // The cool-down of the own character now.
    int getdelay() const;
    std::vector<std::string> getinfo() const;
};

// A skill that a character can learn.
class Skill : public Object {
public:
    static constexpr int ACTIVE = 0, BUFF = 1, PASSIVE = 2;                        // typeSkill
    static constexpr int BUFF_ALL = 0, BUFF_ME = 1, BUFF_TEAM = 2, BUFF_ENEMY = 3; // typeBuff

    Skill();
    ~Skill() override;

    int Id = 0; // its number within the class
    std::string name, detail;
    int iconId = 0;
    int typeSkill = ACTIVE;
    int typeBuff = BUFF_ALL; // whom a buff is for
    int subEff = 0;
    int range = 0;      // pixels
    int lvMin = 0;      // level that the first level of it takes
    int performDur = 0; // milliseconds in which no other skill can be cast
    int typePaint = 0;  // column of the skills tab
    std::vector<LvSkill> mLvSkill;

    // Its icon, or a spinner while that is loading. The small one has no frame.
    void paint(mGraphics& g, int x, int y, int anchor) const;
    void paintSmall(mGraphics& g, int x, int y, int anchor) const;

    // What the skills tab says about it at its present level.
    const std::vector<std::string>& getContent();
    // Lets all skills find that out again.
    static void resetContent();

private:
    std::vector<std::string> describe() const;
    const LvSkill* shownLevel(int learned) const;
    // What it is, and whom it reaches at a level.
    std::vector<std::string> mInfoSkill(const LvSkill* level, int learned) const;

    std::vector<std::string> mcontent;
};

// The cool-down of a skill or a potion of the own character.
struct DelaySkill {
    int typeSkill = 0;     // HotKey's kind
    int64_t timebegin = 0; // milliseconds since 1970
    int value = 0;         // milliseconds that are left,
    int limit = 0;         // of so many
    bool isSkillAttack = false;
};

} // namespace duskhold
