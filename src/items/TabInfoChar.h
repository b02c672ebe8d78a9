#pragma once

#include "items/MainTabNew.h"

namespace duskhold {

class MainObject;

// The attributes of the own character, where he spends his points, and all his numbers, in the character menu.
class TabInfoChar final : public MainTabNew {
public:
    explicit TabInfoChar(const std::string& name);

    void init() override;
    void layOut() override;
    void paint(mGraphics& g) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;

    // What so many points on an attribute give to a character of a class: lines that each begin with a line break.
    static std::string infoShow(int attribute, int clazz, int point);

    // Draws a number of the own character, and behind it what buffs add to it now. A long line begins before `x`,
    // so that the number itself ends at `right`.
    static void paintNumber(mGraphics& g, const MainInfoItem& number, int x, int y, int right);

private:
    void askForPoints();
    static void addPoints(int attribute, int points);
    void paintAttributes(mGraphics& g);

    int idSelect = 0; // attribute
    int timePaintFocus = 0;
    ListNew list; // of the numbers
    // Shows them in a window, where the screen is too low for them; else empty.
    Ref<iCommand> cmdInfo;
};

} // namespace duskhold
