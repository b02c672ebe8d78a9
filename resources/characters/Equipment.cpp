/*
 * Draws the icon with a given number. Dividing by CLOTHES_ICONS picks the kind of thing, and the
 * remainder, which carries calling and grade, picks the piece. Each kind is drawn in its own
 * coordinates, and centred then scales it and brings a chosen point of it to the middle of the
 * icon.
 */
#include "characters/Parts.h"

namespace duskhold::drawing {

namespace {

// Shows a point of the figure's space in the middle of an icon.
void centred(Pen& pen, Point middle, double scale, const std::function<void()>& draw) {
    pen.moved(ICON_SIZE / 2.0 - middle.x * scale, ICON_SIZE / 2.0 - middle.y * scale,
              [&] { pen.scaled(0, 0, scale, scale, draw); });
}

} // namespace

void drawEquipment(Pen& pen, int icon) {
    const int id = icon % CLOTHES_ICONS, calling = id % CALLINGS;
    switch (icon / CLOTHES_ICONS) {
    case 0: { // pointing to the upper right
        constexpr double MIDDLE[CALLINGS] = {9.5, 5, 5.5, 5}, SCALE[CALLINGS] = {0.68, 1.05, 0.52, 0.72};
        pen.turned(ICON_SIZE / 2.0, ICON_SIZE / 2.0, calling == GUNNER ? -28 : -45, [&] {
            centred(pen, {MIDDLE[calling], 0}, SCALE[calling],
                    [&] { drawWeaponLying(pen, calling, id / CALLINGS); });
        });
        break;
    }
    case 1:
        centred(pen, {0, calling == GUNNER ? -13.0 : -15.0}, calling == GUNNER ? 0.9 : 1,
                [&] { drawJacket(pen, id); });
        break;
    case 2:
        centred(pen, {0, -6}, calling == MAGE ? 0.95 : 1.2, [&] { drawLegs(pen, id, FRONT, STANDING); });
        break;
    case 3:
        // Taller hats need a higher middle: the mage's hat runs from -49.6 to -28.8, so -39.5
        // roughly halves it, and a warrior's plume appears from grade 1 on, where id >= CALLINGS.
        centred(pen,
                {0, calling == MAGE                        ? -39.5
                    : calling == WARRIOR && id >= CALLINGS ? -37.5
                                                           : -34.0},
                calling == MAGE ? 0.72 : 0.76, [&] { drawHat(pen, id, FRONT); });
        break;
    default: centred(pen, {14, -24}, 0.62, [&] { drawWings(pen, id, FRONT, 0); });
    }
}

} // namespace duskhold::drawing
