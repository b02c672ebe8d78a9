#pragma once

#include "platform/PerTab.h"

namespace duskhold {

class mGraphics;

// The sky, the sea and the clouds behind the screens before the game.
class BackGround {
public:
    // Loads what is missing of its pictures.
    static void LoadBackGround();
    // Measures the screen and scatters the clouds.
    static void init();
    // One tick: the clouds drift.
    static void updateSky();

    static void paint(mGraphics& g);
    // The band of clouds along the bottom edge.
    static void paint_StaticCloud(mGraphics& g);
    static void paint_CloudOnLogo(mGraphics& g);
    // What the characters to choose from stand on.
    static void paint_FloatingPlatform(mGraphics& g);
    // The high sea and the clouds over it, where a ship sails.
    static void paint_SeaAuto(mGraphics& g);
    static void paint_SeaCloud(mGraphics& g);
};

} // namespace duskhold
