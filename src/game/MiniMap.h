#pragma once

#include "app/Camera.h"
#include "platform/Object.h"
#include "platform/PerTab.h"
#include "platform/mVector.h"

#include <array>

namespace duskhold {

class MainObject;
class NPCMini;
class Point;
class mGraphics;
class mImage;

// The small picture of the map in the corner of the game, with marks for who is where.
class MiniMap : public Object {
public:
    // How many pictures each set of tiles has.
    static const std::array<int, 17> totalTile;

    // GameCanvas::minimap.
    static Ref<MiniMap> gI();

    // Size of the part that shows, in tiles, and where it begins, in logical pixels of the picture.
    int maxX = 25, maxY = 20;
    int width() const { return maxX * wMini(); }
    int height() const { return maxY * wMini(); }
    Camera miniCamera;
    // Side of a tile on the picture, logical pixels.
    static PerTab<int> wMini;

    // Puts the target's panel beside the part that shows.
    void placeTarget() const;
    // Draws the picture of the map that has just been loaded, and begins to show it.
    void setSize();
    // How far the sign with the number of the area hangs out below it.
    static constexpr int areaSign = 16;
    // Not in duels and sieges.
    static bool isShown();
    // The part around the own character, in its frame.
    void paint(mGraphics& g);

    // A picture of the whole map, with tiles of a side of s. Throws when its tile set has none.
    static Ref<mImage> CreateMiniMap(int s);
    static PerTab<Ref<mImage>> imgMiniMap;

    // The frame around a part of w by h, and the map in it from (left, top) on, with all marks. Its tiles have a
    // side of s. Sets the clip.
    static void paintFrame(mGraphics& g, int w, int h);
    static void paintMap(mGraphics& g, const Ref<mImage>& picture, int s, int left, int top, int w, int h);

    // --- marks: positions of the map ---
    static PerTab<mVector<Ref<NPCMini>>> vecNPC_Map;
    // Marks an NPC that stands on the map by what it has to do with the player's quests.
    static void addNPCMini(const Ref<NPCMini>& npc);
    // Finds out what that is.
    static void SetTypeNPC(MainObject& npc);
    // Marks an object as a monster, or moves its mark.
    static void addMonMini(int id, int tem);
    // Takes off the marks of those who have left.
    static void removeOldMarks();
    // Where the tutorial sends the player: a tile of a map.
    static void setPoint(int x, int y, int idMap);
    static PerTab<Ref<Point>> pHelp;
};

} // namespace duskhold
