/*
 * Joins the families' rows into one table by code, built once at the first lookup.
 */
#include "skills/EffectSkillTable.h"

#include "skills/RowsByCode.h"

namespace duskhold {

const EffectSkillRow& EffectSkillTable::row(int code) {
    constexpr int codes = EffectSkill::CODES;
    static const auto table =
        rowsByCode<codes, EffectSkillRow>({bolts(), bullets(), drops(), rings(), groundBursts(), movingLines(),
                                           beams(), moves(), marks(), strikes()});
    static const EffectSkillRow none;
    // The range check comes first, so -1 or too large a code yields the empty row.
    return code >= 0 && code < codes ? table[code] : none;
}

} // namespace duskhold
