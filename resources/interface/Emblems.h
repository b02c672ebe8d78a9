#pragma once

#include "common/Pen.h"

namespace duskhold::drawing {

// The little pictures that tell what a tab, a button or a notice is for.
enum class Emblem {
    Bag,
    Armour,
    Person,
    Book,
    Scroll,
    Bubble,
    Coins,
    Gear,
    Shop,
    Chest,
    Anvil,
    Levers,
    Vault,
    Paw,
    Sword,
    Glove,
    Ring,
    Necklace,
    Saddle,
    Helmet,
    Trousers,
    Boot,
    Wings,
    Mask,
    Bell,
    Friends,
    Auto,
    Flags,
    Skull,
    Screen,
    Shield,
    Party,
    Exit,
    Gem,
    Horse,
    Trade,
    Duel,
    Hands,
    Menu,
    Pages,
    Target,
    House,
    Letter,
    Lock,
    Heart,
    Flame,
    Drop,
    Bolt,
    Snow
};

// `size` is the side of the square that the emblem fills, in logical pixels.
void emblem(Pen& pen, Emblem kind, double x, double y, double size);
// The same as a silhouette in one colour: for an empty place that waits for such a thing.
void engraved(Pen& pen, Emblem kind, double x, double y, double size);

// Just the shape, unlit and without a line around it, in a square of 16 by 16.
void emblemShape(Pen& pen, Emblem kind);

// A flag of cloth on a pole that waves with `step` 0 to 2; the square is 12 by 12.
void wavingFlag(Pen& pen, Colour cloth, int step);

} // namespace duskhold::drawing
