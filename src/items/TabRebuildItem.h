#pragma once

#include "items/MainTabNew.h"
#include "platform/mVector.h"
#include "skills/MainEffect.h"

#include <array>
#include <vector>

namespace duskhold {

// What an upgrade to a level costs.
struct DataRebuildItem {
    int lv = 0;
    int priceCoin = 0, priceGold = 0;
    std::array<int, 4> mValue{}; // of the materials
};

// Upgrading items, in the character menu. Others borrow its effects.
class TabRebuildItem : public MainTabNew {
public:
    using Effects = mVector<Ref<MainEffect>>;
    static PerTab<Effects> vecEffRe;

    // What items are upgraded with, and the prices by level; empty until the server has sent them.
    static PerTab<std::vector<int>> idMaterial;
    static PerTab<std::vector<DataRebuildItem>> dataRebuild;

    // Kinds of effect: on a slot, when its item appears, and from one slot to another.
    static constexpr int EFF_ITEM = 33, EFF_SLOT = 34, EFF_FLY = 41;
    static void addEffectEnd_ReBuild_ss(int, int, int) {}
    static void addEffectEndRebuild(int, int, int, int, int, int) {}
};

} // namespace duskhold
