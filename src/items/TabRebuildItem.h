#pragma once

#include "items/MainTabNew.h"
#include "platform/mVector.h"
#include "skills/MainEffect.h"

namespace duskhold {

// Upgrading items, in the character menu. Others borrow its effects.
class TabRebuildItem : public MainTabNew {
public:
    using Effects = mVector<Ref<MainEffect>>;
    static PerTab<Effects> vecEffRe;

    // Kinds of effect: on a slot, when its item appears, and from one slot to another.
    static constexpr int EFF_ITEM = 33, EFF_SLOT = 34, EFF_FLY = 41;
    static void addEffectEnd_ReBuild_ss(int, int, int) {}
    static void addEffectEndRebuild(int, int, int, int, int, int) {}
};

} // namespace duskhold
