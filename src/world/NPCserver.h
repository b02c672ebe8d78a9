#pragma once

#include "host/Bytes.h"
#include "world/MainObject.h"

namespace duskhold {

class Other_Players;

// An NPC as the server draws it.
struct NPCInfo {
    int idNPC = 0; // its id, and that of its portrait
    int x = 0, y = 0;
    int dx = 0, dy = 0; // where its body stands, from there
    int nFrame = 1;     // frames of the sheet, one below the other
    std::string nameGiaotiep, name;
    int xBlock = 0, yBlock = 0;     // map pixels
    int wBlock = 0, hBlock = 0;     // tiles
    std::vector<int8_t> wearing;    // as equipment tells it, then head, eyes and hair from entry 12 on
    Bytes ImageData;                // the sheet, a PNG
    std::vector<int8_t> frameArray; // the frame of each tick
};

// An NPC that the server describes completely: a sheet of its own with a dressed character on it, or a decoration
// that nobody can talk to.
class NPCserver final : public MainObject {
public:
    static constexpr int DECORATION = 127; // idNPC

    explicit NPCserver(const NPCInfo& info);
    ~NPCserver() override;

    // Puts on something else.
    void setInfo(const NPCInfo& info) override;
    using MainObject::setInfo;

    void update() override;
    void paint(mGraphics& g) override;
    void paintAvatarFocus(mGraphics& g, int x, int y) override;
    void paintBigAvatar(mGraphics& g, int x, int y) override;
    void paintName(mGraphics& g, int color) override;
    void paintNameFocus(mGraphics&) override {}
    void GiaoTiep() override;
    bool isNPC() const override { return idImage != DECORATION; }
    bool canFocus() const override { return idImage != DECORATION; }
    bool isNPC_server() const override { return true; }
    int getIDnpc() const override { return idImage; }

private:
    void dress(const NPCInfo& info);

    int idImage = 0;
    Ref<FrameImage> imgSubFrame;    // its sheet
    std::vector<int8_t> frameArray; // the frame of each tick
    Ref<Other_Players> p;           // its body; none for a decoration
};

} // namespace duskhold
