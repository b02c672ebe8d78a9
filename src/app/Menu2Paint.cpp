/*
 * Draws the open menu from the rectangle that the layout computed, the highlighted entry and the
 * scroll position, without changing any of the menu's members itself. paintMenu picks the painter
 * by kind. Each painter draws the frame first, then sets a clip and shifts by -scroll.cmx for
 * whatever scrolls, and calls GameCanvas::resetTrans before it goes on to parts that stand still.
 */
#include "app/Menu2.h"

#include "app/GameCanvasMeasures.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "game/PaintInfoGameScreen.h"
#include "items/MainTabNew.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "skills/FrameImage.h"
#include "social/MainHelp.h"
#include "world/MainObject.h"

#include <algorithm>

namespace duskhold {

void Menu2::paintMenu(mGraphics& g) {
    GameCanvas::resetTrans(g);
    switch (isNPCMenu) {
    case NORMAL: return paintList(g);
    case NPC_MENU: return paintTalk(g);
    case QUICK_MENU: return paintQuickBar(g);
    }
}

// --- lists and strips ---

void Menu2::paintList(mGraphics& g) {
    paintDialog(g, menuX - frame, menuY - hPlus - frame, w + 2 * frame, hPlus + menuH + 2 * frame, 0);
    // A menu of the server may have no entries, and then only the frame and the title show.
    if (!menuItems.isEmpty()) paintRectNice(g, menuX, menuY, w, menuH, 2);
    // A strip has neither title nor cross, and its pos of -1 must not reach paintRows, which uses
    // pos as an index.
    if (isStrip()) return paintCells(g);
    mFont::tahoma_7b_black.drawString(g, nameMenu, menuX + w / 2, menuY - hPlus + GameCanvas::hCommand / 4,
                                      mFont::CENTER);
    if (isGiaotiep()) paintFocus(g);
    paintRows(g);
    if (Ref<MainHelp> help = GameScreen::help(); help && isHelp) help->paintMenuHelp(g, menuX, menuY, menuW);
    paintCmd(g);
}

void Menu2::paintFocus(mGraphics& g) {
    constexpr int side = 32, arrowW = 13, arrowH = 8, middle = mGraphics::HCENTER | mGraphics::VCENTER;
    // hPlus is hCommand plus one row here, so the band lies between the title and the first entry.
    int y = menuY - hPlus + GameCanvas::hCommand;
    if (GameCanvas::lowGraphic()) {
        MainTabNew::paintRectLowGraphic(g, menuX, y + 2, w, menuW - 4, 1);
    } else {
        // The last tile is pulled back to end at the edge: with w = 120 the tiles start at 0, 32,
        // 64 and 88, not 96.
        for (int x = 0; x < w; x += side)
            g.drawRegion(imgTab()[1], 0, 0, side, menuW - 4, 0, menuX + std::min(x, w - side), y + 2);
    }
    // A single object leaves nothing to turn to, so it gets no arrows.
    if (vecFocus.size() > 1) {
        int sway = GameCanvas::gameTick() % 3;
        g.drawRegion(imgTab()[7], 0, 16, arrowW, arrowH, mGraphics::TRANS_ROT270, menuX + 8 - sway, y + menuW / 2,
                     middle);
        g.drawRegion(imgTab()[7], 0, 24, arrowW, arrowH, mGraphics::TRANS_ROT270, menuX + w - 8 + sway,
                     y + menuW / 2, middle);
    }
    // The name is centred 13 pixels right of the middle to make room for the avatar, which is
    // placed 16 pixels left of where the name begins.
    int nameWidth = mFont::tahoma_7b_black.getWidth(objSelect->name);
    FontBorderColor(g, objSelect->name, menuX + w / 2 + 13, y + menuW / 4 + 3, mFont::CENTER, 2);
    objSelect->paintAvatarFocus(g, menuX + w / 2 - nameWidth / 2 - 3, y + menuW / 4 + 8);
}

void Menu2::paintRows(mGraphics& g) {
    // Where captions stand, by place of the menu.
    struct Align {
        int x, align;
    };
    // In the order of Pos from BOTTOM_LEFT on; a new place there needs its line here.
    const Align aligns[] = {{menuX + 6, mFont::LEFT},
                            {menuX + w - 6, mFont::RIGHT},
                            {menuX + w / 2, mFont::CENTER},
                            {menuX + 6, mFont::LEFT},
                            {menuX + 10, mFont::LEFT}};
    const Align& caption = aligns[pos];

    g.setClip(menuX + 3, menuY + 3, w - 6, menuH - 6);
    g.translate(0, -scroll.cmx);
    int count = menuItems.size();
    // Only rows near the visible part are drawn, with some to spare for those cut at the edges.
    // Scrolled by 70 with 5 visible rows, first is 70 / 32 - 1 = 1 and end is 9 or the count.
    int first = std::max(scroll.cmx / menuW - 1, 0), end = std::min(first + sizeMenu + 3, count);
    for (int i = first; i < end; ++i) {
        int y = menuY + i * menuW;
        if (i == scroll.value) {
            g.setColor(SELECTED_COLOR);
            g.fillRect(menuX + 3, y + 3, w - 6, menuW + 1, Clip::On);
        }
        // Lines separate neighbouring rows, so the last row has none below it.
        if (i < count - 1 && (pos == CENTER || pos == CENTER_ALIGNED_LEFT)) {
            g.setColor(color[4]);
            g.fillRect(menuX + 8, y + menuW + 3, w - 16, 1, Clip::On);
        }
        menuItems.elementAt(i)->paintCaptionImageMenu(g, caption.x, y + menuW / 4 + 6, caption.align);
    }
    GameCanvas::resetTrans(g);
    scroll.paintScrollBar(g);
}

void Menu2::paintCells(mGraphics& g) {
    constexpr int lineHeight = 14;
    g.setClip(menuX + 2, menuY + 2, w - 4, menuH - 4);
    g.translate(-scroll.cmx, 0);
    for (int i = 0; i < menuItems.size(); ++i) {
        const Ref<iCommand> item = menuItems.elementAt(i);
        bool isSelected = i == scroll.value;
        // Centres the block of lines in the cell: two lines of 14 in a height of 60 start at (60 -
        // 28) / 2 + 1 = 17.
        int x = menuX + menuW * i, y = menuY + (menuH - lineHeight * int(item->subCaption.size())) / 2 + 1;
        if (isSelected) {
            g.setColor(color[3]);
            g.fillRect(x + 3, menuY + 3, menuW - 8, menuH - 6, Clip::On);
        }
        for (const std::string& line : item->subCaption) {
            int middle = x + menuW / 2 - 1;
            if (isSelected)
                mFont::tahoma_7b_black.drawString(g, line, middle, y, mFont::CENTER, Clip::On);
            else
                Font3dWhite(g, line, middle, y, mFont::CENTER);
            y += lineHeight;
        }
    }
    GameCanvas::resetTrans(g);
}

// --- what an NPC says ---

void Menu2::paintTalk(mGraphics& g) {
    paintDialog(g, menuX, menuY, w, menuH, 12);
    // The NPC may not be found while its talk is open; the words and answers are then drawn
    // without face and name.
    if (Ref<MainObject> npc = MainObject::get_Object(IdNpc, typeO)) {
        npc->paintBigAvatar(g, menuX + w - 10, menuY);
        Font3dWhite(g, npc->name, menuX + 16, menuY + 8, mFont::LEFT);
    }
    constexpr int marks = 3; // what letters have above their line
    // The clip moves up as a whole and keeps its height, so the marks of the first visible line
    // show, while those of the next hidden line below stay cut off.
    g.setClip(scroll.x, scroll.y - marks, scroll.maxW, scroll.maxH);
    g.translate(0, -scroll.cmx);
    runText->paintText(g, anchorRunText);
    GameCanvas::resetTrans(g);
    for (int i = 0; i < menuItems.size(); ++i) {
        Ref<iCommand> answer = menuItems.elementAt(i);
        // The answers are drawn after the reset, since they keep their place while the text
        // scrolls.
        answer->paint(g, answer->xCmd, answer->yCmd);
        if (i == scroll.value) answer->paintOutline(g);
    }
}

// --- the quick bar ---

void Menu2::paintQuickBar(mGraphics& g) {
    constexpr int capW = 20, capH = 16;
    // The bar opens from its middle to both sides, or from its left edge when isLevelPoint holds.
    int x = PaintInfoGameScreen::isLevelPoint() ? menuX : menuX + w / 2 - hShow / 2;
    int capY = menuY + menuH - capH;
    const Ref<mImage>& caps = PaintInfoGameScreen::imgOther()[4];
    g.drawRegion(caps, 0, 0, capW, capH, 0, x - capW, capY);
    g.drawRegion(caps, capW, 0, capW, capH, 0, x + hShow, capY);

    const Ref<mImage>& back = PaintInfoGameScreen::imgBackQuick();
    for (int piece = 0; piece < hShow; piece += menuW) {
        // The image holds an end piece with a middle piece below it. An open width of 120 gives
        // the mirrored end at 0, the middle at 40 and the plain end at 80. A width of one icon is
        // put together from the right half of the end piece and its mirror image.
        bool isFirst = piece == 0, isLast = piece + menuW >= hShow;
        if (isFirst && isLast) {
            g.drawRegion(back, menuW / 2, 0, menuW / 2, menuH, mGraphics::TRANS_MIRROR, x, menuY);
            g.drawRegion(back, menuW / 2, 0, menuW / 2, menuH, 0, x + menuW / 2, menuY);
        } else {
            g.drawRegion(back, 0, isFirst || isLast ? 0 : menuW / 2, menuW, menuH,
                         isFirst ? mGraphics::TRANS_MIRROR : 0, x + piece, menuY);
        }
    }

    // Icons show only within the width that is open so far.
    g.setClip(x + 5, menuY - 20, hShow - 10, menuH + 20);
    g.translate(-scroll.cmx, 0);
    for (const Ref<iCommand>& item : menuItems) item->paint(g, item->xCmd, item->yCmd);
    GameCanvas::resetTrans(g);
    // Captions come in a second pass, after every icon and without the clip of the bar, so that no
    // neighbour covers them. The shift has to be repeated because the reset removed it.
    g.translate(-scroll.cmx, 0);
    for (const Ref<iCommand>& item : menuItems) item->paintClickCaption(g, item->xCmd, item->yCmd, mFont::CENTER);
    GameCanvas::resetTrans(g);
}

} // namespace duskhold
