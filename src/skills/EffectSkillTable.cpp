#include "skills/EffectSkillTable.h"

namespace duskhold {

const EffectSkillRow& EffectSkillTable::row(int code) {
    constexpr int codes = EffectSkill::CODES;
    static const std::array<EffectSkillRow, codes> table = [] {
        std::array<EffectSkillRow, codes> rows;
        for (Rows family : {bolts(), bullets(), drops(), rings(), groundBursts(), movingLines(), beams(), moves(),
                            marks(), strikes()})
            for (const EffectSkillRow& row : family) rows.at(row.code) = row;
        return rows;
    }();
    static const EffectSkillRow none;
    return code >= 0 && code < codes ? table[code] : none;
}

} // namespace duskhold
