#pragma once

#include "world/MainObject.h"

namespace duskhold {

// Somebody, or something, that stands on a map, blocks its tiles and can be talked to.
class NPC final : public MainObject {
public:
    // How far to the right of where the server places it it stands.
    static constexpr int shift = 12;

    // (x, y) is where the server places it. The block is w by h tiles large, the picture has nFrame frames, one
    // below the other.
    NPC(const std::string& name, const std::string& namegt, int IDItem, int IDImage, int x, int y, int wBlock,
        int hBlock, int nFrame);

    void update() override;
    void paint(mGraphics& g) override;
    void paintAvatarFocus(mGraphics& g, int x, int y) override;
    void paintBigAvatar(mGraphics& g, int x, int y) override { paintPortrait(g, IdBigAvatar, x, y); }
    void GiaoTiep() override { talkInBox(); }
    bool isNPC() const override { return true; }

    // Plays what is heard around an NPC at times: the hammer of a smith, the murmur where many players stand.
    static void playAmbience(const MainObject& npc);
    // The large portrait, with its lower right corner at (x, y).
    static void paintPortrait(mGraphics& g, int idPortrait, int x, int y);

private:
    Ref<mImage> picture();

    int idImage; // -1 none
    int nFrame;
};

} // namespace duskhold
