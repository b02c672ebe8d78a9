#pragma once

#include "world/MainObject.h"

namespace duskhold {

// Somebody, or something, that stands on a map, blocks its tiles and can be talked to.
class NPC final : public MainObject {
public:
    // (x, y) is where the server places it: it stands 12 pixels to the right. The block is w by h tiles large, the
    // picture has nFrame frames, one below the other.
    NPC(const std::string& name, const std::string& namegt, int IDItem, int IDImage, int x, int y, int wBlock,
        int hBlock, int nFrame);

    void update() override;
    void paint(mGraphics& g) override;
    void paintAvatarFocus(mGraphics& g, int x, int y) override;
    void paintBigAvatar(mGraphics& g, int x, int y) override;
    void GiaoTiep() override;
    bool isNPC() const override { return true; }

private:
    int idImage; // -1 none
    int nFrame;
};

} // namespace duskhold
