/*
 * Draws a scrolling list of players or clans. paint() lays down the form, then a notice if the
 * list is empty or else its rows, and at last the scroll bar. paintRows() finds the rows in view
 * from the scroll offset and hands each to paintClan() or paintPlayer(), depending on typeList.
 * These share one clip area, which they narrow and set back as they go, so the order of clipping
 * and drawing matters. The chosen row's long text is shifted by xMove, and chosenText() yields
 * that same text.
 */
#include "social/List_Server.h"

#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "game/GameScreen.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "skills/FrameImage.h"
#include "social/MainClan.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold {

namespace {

constexpr int margin = 5;
// The lines of a row, below its upper edge.
constexpr int firstLine = 5, secondLine = 20, thirdLine = 35;

// Places count from 0; below there is none.
void paintPlace(mGraphics& g, int place, int x, int y) {
    if (place < 0) return;
    const auto& words = T().mhang;
    const bool isNamed = place < static_cast<int>(words.size());
    const mFont& font = isNamed ? mFont::tahoma_7b_white : mFont::tahoma_7_white;
    // With ten names in the table, place 0 gets the first name in bold, and place 12 has none and
    // shows as 13 in plain type.
    font.drawString(g, T().hang + " " + (isNamed ? words[place] : std::to_string(place + 1)), x, y, mFont::LEFT,
                    Clip::On);
}

void paintOwnName(mGraphics& g, const MainObject& row, int x, int y) {
    row.paintIconClan(g, x + 9, y + 6, -1);
    AvMain::FontBorderColor(g, row.getNameAndClan(" - "), row.myClan ? x + 16 : x, y, mFont::LEFT, 0);
}

} // namespace

void List_Server::paint(mGraphics& g) {
    paintFormList(g, x, y, w, h, nameList);
    if (size() == 0)
        mFont::tahoma_7_white.drawString(g, typeList == FRIEND ? T().nullFriend : T().listnull, x + w / 2,
                                         list.y + margin, mFont::CENTER);
    else
        paintRows(g);
    GameCanvas::resetTrans(g);
    list.paintScrollBar(g);
    MainScreen::paint(g);
}

void List_Server::paintRows(mGraphics& g) {
    const int height = rowHeight(), rows = size();
    // Begins one row early, because the margin pushes the rows down. With rows of 50 and an offset
    // of 102, row 1 still ends 3 pixels inside the list, though 102 / 50 is 2. Near the upper end
    // the result would be -1, hence the lower bound.
    for (int row = std::max(list.cmx / height - 1, 0); row < rows; ++row) {
        const int top = list.y + margin + row * height - list.cmx;
        if (top > list.y + list.maxH) break;
        const bool isChosen = row == idSelect, isLast = row + 1 == rows;
        // Set anew for each row, since painting a player changes the clip area.
        clipText(g, margin);
        if (isChosen) {
            g.setColor(SELECTED_COLOR);
            g.fillRect(x + 3, top + 1, w - 6, height - 1, Clip::On);
        }
        if (typeList == LIST_CLAN)
            paintClan(g, *vecListClan.elementAt(row), top, isChosen);
        else
            paintPlayer(g, *players().elementAt(row), top, isChosen);
        // A chosen player's row leaves the clip area narrowed on the left, which would cut off the
        // start of the dividing line.
        clipText(g, margin);
        if (isLast) continue;
        g.setColor(color[4]);
        g.fillRect(x + 4, top + height, w - 8, 1, Clip::On);
    }
}

void List_Server::clipText(mGraphics& g, int left) const {
    g.setClip(x + left, list.y, w - left - margin, list.maxH);
}

void List_Server::paintPlayer(mGraphics& g, MainObject& row, int top, bool isChosen) {
    constexpr int figure = 20, feet = 40, mark = 40, nameX = 50, textX = 40, running = 35;
    constexpr int middle = mGraphics::HCENTER | mGraphics::VCENTER;
    enum Mark { ONLINE = 0, OFFLINE = 2 };
    // A negative place marks a gap row, which gets its name and no figure, status or text.
    if (row.hang < 0) return row.paintNameShow(g, x + nameX, top + firstLine);
    g.setClip(x + 3, list.y, mark - 8, list.maxH); // wings stay off the text
    row.paintShowPlayer(g, x + figure, top + feet, MainObject::DIR_DOWN);
    clipText(g, margin);
    fraStatusArea()->drawFrame(row.typeOnline ? ONLINE : OFFLINE, x + mark, top + 10, 0, middle, g);
    if (isOwn(row))
        paintOwnName(g, row, x + nameX, top + firstLine);
    else
        row.paintNameShow(g, x + nameX, top + firstLine);

    // The moving text must not run over the figure, so a chosen row is clipped further to the
    // right than where its text starts at rest.
    if (isChosen) clipText(g, running);
    const int left = x + textX - (isChosen ? xMove : 0);
    mFont::tahoma_7_white.drawString(g, textOf(row), left, top + secondLine, mFont::LEFT, Clip::On);
    if (typeList == LIST_TOP || typeList == LIST_THI_DAU)
        paintPlace(g, row.hang, left, top + thirdLine);
    else if (row.myClan && (typeList == LIST_MEM_CLAN || typeList == LIST_MEM_OTHER_CLAN))
        mFont::tahoma_7_white.drawString(g, MainClan::getNameChucVu(row.myClan->chucvu), left, top + thirdLine,
                                         mFont::LEFT, Clip::On);
}

void List_Server::paintClan(mGraphics& g, const MainClan& clan, int top, bool isChosen) {
    constexpr int icon = margin + 9, nameX = 25, textX = 10;
    const int name = x + nameX, line = top + firstLine;
    if (clan.hang < 0)
        return mFont::tahoma_7b_white.drawString(g, clan.shortName, name, line, mFont::LEFT, Clip::On);
    clan.paintIcon(g, x + icon, top + 11);
    const std::string title = clan.shortName + " - " + clan.name;
    const Ref<MainClan> own = GameScreen::player() ? GameScreen::player()->myClan : nullptr;
    // The own clan is known by its short name here, not by its id. Before there is a player, or
    // without a clan, no row stands out.
    if (own && own->shortName == clan.shortName)
        Font3dWhite(g, title, name, line, mFont::LEFT);
    else
        mFont::tahoma_7b_white.drawString(g, title, name, line, mFont::LEFT, Clip::On);
    mFont::tahoma_7_white.drawString(g, clan.slogan, x + textX - (isChosen ? xMove : 0), top + secondLine,
                                     mFont::LEFT, Clip::On);
    // Stays in place while the slogan above it moves, unlike the third line of a player's row.
    paintPlace(g, clan.hang, x + textX, top + thirdLine);
}

// Of a member the list tells the level and the rank.
std::string List_Server::textOf(const MainObject& row) const {
    const bool isMember = typeList == LIST_MEM_CLAN || typeList == LIST_MEM_OTHER_CLAN;
    return isMember ? T().level + std::to_string(row.Lv) : row.infoObject;
}

// Must pick the same text as paintClan() and paintPlayer() draw for the chosen row. Empty if no
// row is found at idSelect.
std::string List_Server::chosenText() {
    if (typeList == LIST_CLAN) {
        const Ref<MainClan> clan = vecListClan.elementAt(idSelect);
        return clan ? clan->slogan : "";
    }
    const Ref<MainObject> row = players().elementAt(idSelect);
    return row ? textOf(*row) : "";
}

} // namespace duskhold
