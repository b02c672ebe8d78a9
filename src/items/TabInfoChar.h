#pragma once

#include "items/MainTabNew.h"

namespace duskhold {

// The attributes of the own character, where he spends his points, and all his numbers, in the character menu.
class TabInfoChar final : public MainTabNew {
public:
    explicit TabInfoChar(const std::string& name);

    void init() override;
    void backTab() override;
    void commandPointer(int index, int subIndex) override;
    void paint(mGraphics& g) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;
};

} // namespace duskhold
