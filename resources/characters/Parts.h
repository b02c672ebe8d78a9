#pragma once

#include "characters/Figure.h"

// The pieces that a person is put together from, each drawn in the figure's space. The numbers are the ids that
// the client asks for.
namespace duskhold::drawing {

// Clothes and weapons: id = calling + 4 × grade. Every drawing keeps to the window named beside it.
struct Window {
    int x, y, width, height;
};
inline constexpr int GRADES = 3, OUTFIT_GRADES = 5;

inline constexpr Window LEG_WINDOW{-14, -16, 28, 20}, BODY_WINDOW{-18, -30, 36, 30}, HEAD_WINDOW{-15, -38, 30, 22},
    EYE_WINDOW{-10, -33, 20, 13}, HAIR_WINDOW{-16, -46, 32, 42}, HAT_WINDOW{-18, -52, 36, 37},
    WING_WINDOW{-36, -50, 72, 52};

void drawLegs(Pen& pen, int id, View view, Moment moment);
void drawBody(Pen& pen, int id, View view, Moment moment);
void drawJacket(Pen& pen, int id); // the body's clothes with nobody in them

inline constexpr int HEADS = 4, HAIRS = 12, WINGS = 4, HATS = CALLINGS * GRADES;
inline constexpr int EYES = 14; // 0 to 5 are moods (shut, squinting, hurt, weary, wincing, glad), 8 on are at rest
void drawHead(Pen& pen, int id, View view);
void drawEyes(Pen& pen, int id, View view);
void drawHair(Pen& pen, int id, View view);
void drawHat(Pen& pen, int id, View view);
void drawWings(Pen& pen, int id, View view, int beat);

// Weapons have a picture of their own for each of the four directions, and follow the hand of a person at rest.
inline constexpr Window WEAPON_WINDOW{-21, -46, 42, 50};
void drawWeapon(Pen& pen, int calling, int grade, int direction);

// A blow: the weapon raised, then its trail in three frames.
inline constexpr Window BLOW_WINDOW{-42, -52, 84, 68};
inline constexpr int BLOW_FRAMES = 4;
void drawBlow(Pen& pen, int calling, int direction, int frame);

// A whole person, put together in the order in which the client paints the parts; -1 leaves a part out.
struct Person {
    int outfit, head, hair, eyes, hat = -1;
};
void drawPerson(Pen& pen, const Person& person, View view, Moment moment, bool breathing = false);

// The people of the village, who don't walk: four frames each, at a steady pace. Some are signs or stones.
inline constexpr int VILLAGERS = 14, VILLAGER_FRAMES = 4, VILLAGER_WIDTH = 72, VILLAGER_HEIGHT = 62;
void drawVillager(Pen& pen, int id, int frame);
// The large picture beside what they say.
inline constexpr int PORTRAIT_WIDTH = 84, PORTRAIT_HEIGHT = 84;
void drawPortrait(Pen& pen, int id);

// Icons of what a person wears, 18 pixels square: weapons, then bodies, legs and hats by their ids, then wings.
inline constexpr int CLOTHES_ICONS = CALLINGS * GRADES, EQUIPMENT_ICONS = 4 * CLOTHES_ICONS + WINGS,
                     ICON_SIZE = 18;
void drawEquipment(Pen& pen, int icon);
void drawWeaponLying(Pen& pen, int calling, int grade); // along the x axis, the hand at (0, 0)

// What is worn over the parts: capes and a mask. Two cycles of the pictures alternate.
struct Overlay {
    int id;
    Window window;
    bool isBehind;
    void (*draw)(Pen&, View, Moment, int cycle);
};
extern const std::vector<Overlay> OVERLAYS;
inline constexpr int OVERLAY_CYCLES = 2;

// A badge above the head.
inline constexpr int TITLE_WIDTH = 60, TITLE_HEIGHT = 17, TITLE_FRAMES = 6;
void drawTitle(Pen& pen, int frame);

} // namespace duskhold::drawing
