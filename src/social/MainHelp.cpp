#include "social/MainHelp.h"

#include "app/AvMain.h"
#include "app/GameCanvas.h"
#include "items/MainItem.h"
#include "platform/mFont.h"

namespace duskhold {

void MainHelp::onEvent(Event, int) {}
void MainHelp::setNext() {}
void MainHelp::end() {}
void MainHelp::updateHelp() {}

void MainHelp::SaveStep() {}
void MainHelp::LoadStep(ByteView) {}
void MainHelp::loadBeginGame(ByteView) {}

void MainHelp::paintHelpFrist(mGraphics&) {}
void MainHelp::paintHelpLast(mGraphics&) {}
void MainHelp::itemTabHelp(mGraphics&, const Ref<MainItem>&, int) {}
void MainHelp::paintMenuHelp(mGraphics&, int, int, int) {}

int MainHelp::itemMenuHelp() const {
    struct {
        int step, next, entry;
    } constexpr entries[] = {{1, 9, 0}, {2, 4, 0}, {2, 9, 1}, {2, 10, 4}, {3, 4, 0}, {6, 2, 0}};
    for (const auto& [step, next, entry] : entries)
        if (setStep_Next(step, next)) return entry;
    return -1;
}

void MainHelp::paintPopup(mGraphics& g, int x, int y, int w, int h, int anchor,
                          const std::vector<std::string>& lines) {
    constexpr int edge = 0x331C34, inside = 0xFFBE6C, corner = 3;
    int top = y - h;
    AvMain::fill(x - 3, top, w + 6, h, edge, g);
    AvMain::fill(x, top - 3, w, h + 6, edge, g);
    AvMain::fill(x - 2, top - 2, w + 4, h + 4, inside, g);
    const Ref<mImage>& corners = AvMain::mPopup()[0];
    g.drawRegion(corners, 0, 0, corner, corner, 0, x - 3, top - 3);
    g.drawRegion(corners, 0, 3, corner, corner, 0, x + w, top - 3);
    g.drawRegion(corners, 0, 9, corner, corner, 0, x - 3, y);
    g.drawRegion(corners, 0, 6, corner, corner, 0, x + w, y);
    for (int i = 0; i < int(lines.size()); ++i)
        mFont::tahoma_7_black.drawString(g, lines[i], x + w / 2, top + 1 + i * GameCanvas::hText, mFont::CENTER);

    // The hand bobs.
    constexpr int LEFT = mGraphics::LEFT, RIGHT = mGraphics::RIGHT, TOP = mGraphics::TOP,
                  HCENTER = mGraphics::HCENTER, VCENTER = mGraphics::VCENTER;
    int bob = GameCanvas::gameTick() / 2 % 4, below = y + bob + 2, above = top + bob - 18;
    auto hand = [&](int transform, int x, int y, int imageAnchor) {
        g.drawRegion(AvMain::imgSelect(), 0, 0, 12, 16, transform, x, y, imageAnchor);
    };
    switch (anchor) {
    case POS_LEFT: return hand(mGraphics::TRANS_NONE, x, below, LEFT | TOP);
    case POS_RIGHT: return hand(mGraphics::TRANS_NONE, x + w, below, RIGHT | TOP);
    case POS_CENTER: return hand(mGraphics::TRANS_NONE, x + w / 2, below, HCENTER | TOP);
    case POS_TOP_LEFT: return hand(mGraphics::TRANS_MIRROR_ROT180, x, above, LEFT | TOP);
    case POS_TOP_RIGHT: return hand(mGraphics::TRANS_MIRROR_ROT180, x + w, above, RIGHT | TOP);
    case POS_TOP_CENTER: return hand(mGraphics::TRANS_MIRROR_ROT180, x + w / 2, above, HCENTER | TOP);
    case POS_LEFT_CENTER: return hand(mGraphics::TRANS_ROT90, x + bob, y - h / 2, RIGHT | VCENTER);
    case POS_RIGHT_CENTER: return hand(mGraphics::TRANS_MIRROR_ROT90, x + w + bob + 1, y - h / 2, LEFT | VCENTER);
    }
}

} // namespace duskhold
