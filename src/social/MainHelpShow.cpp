// What the tutorial shows: bubbles with a button, hints that wait for something, and the walk at the beginning.
#include "social/MainHelp.h"

#include "app/AvMain.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/dialogs/HelpDialog.h"
#include "app/iCommand.h"
#include "automation/SkillWheel.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/MainRMS.h"
#include "game/MiniMap.h"
#include "game/PaintInfoGameScreen.h"
#include "items/MainItem.h"
#include "items/MainTemplateItem.h"
#include "items/TabMySeftNew.h"
#include "items/TabScreenNew.h"
#include "platform/CRes.h"
#include "platform/mFont.h"
#include "skills/FrameImage.h"
#include "texts/T.h"
#include "world/Player.h"

#include <algorithm>
#include <array>

namespace duskhold {

namespace {

using enum MainHelp::Anchor;
using Place = HelpBubble::Place;
using Page = MainTabNew;
using Hud = PaintInfoGameScreen;

constexpr int hand = 18; // its length, between a thing and the bubble
constexpr int hintWidth = 80;

// --- places on the game screen ---

Place centred() {
    // Leaves at least 15 pixels on each side: a screen 200 wide gives a bubble of 170 from x = 15,
    // one of 320 gives 200 from x = 60.
    const int w = std::min(GameCanvas::w() - 30, 200);
    return {GameCanvas::hw() - w / 2, GameCanvas::h() - 2 * GameCanvas::hCommand, POS_NULL, w};
}

// Laid out for keys, the screen has no pad, and Return strikes.
Place atPad() {
    if (Hud::isLevelPoint()) return {GameCanvas::hw() - 45, GameCanvas::hh() + 20, POS_TOP_NULL};
    return {Hud::xPointMove() - 45, Hud::yPointMove() - Hud::wArrowMove() - 5, POS_CENTER};
}
Place atStrike() {
    // Without a button to point at, the bubble stands in the middle and has no hand.
    if (Hud::isLevelPoint())
        return {GameCanvas::hw() - hintWidth / 2, Hud::yPointKill() - 40, POS_NULL, hintWidth};
    const auto [x, y] = SkillWheel::placeOfStrike();
    return {x - hintWidth / 2, y - hand, POS_CENTER, hintWidth};
}

Place underMenu() {
    const auto [x, y] = Hud::mPosOther()[Hud::MENU];
    return {x, y + 22 + hand, POS_TOP_LEFT, hintWidth};
}
Place underChat() {
    const auto [x, y] = Hud::mPosOther()[Hud::CHAT];
    return {x, y + 45, POS_TOP_LEFT};
}
// The button is a template argument because the table of bubbles holds plain functions without
// parameters. The other templates among these places have the same reason.
template <Hud::SideButton button> Place aboveButton() {
    const auto [x, y] = Hud::mPosOther()[button];
    return {x - 71, y - 10, POS_RIGHT};
}
Place atNextTarget() {
    // In the layout for keys the bubble keeps the button's height but moves to the middle and
    // loses its hand.
    if (!Hud::isLevelPoint()) return aboveButton<Hud::NEXT_TARGET>();
    return {GameCanvas::hw() - 45, Hud::mPosOther()[Hud::NEXT_TARGET].y - 10, POS_NULL};
}

template <MainHelp::Anchor anchor> Place underMinimap() {
    return {GameCanvas::w() - 96, GameCanvas::minimap()->height() + 16, anchor};
}
Place underOwnPanel() { return {3, 60, POS_TOP_CENTER}; }
Place underTarget() { return {Hud::xFocus() - 41, 45 + Hud::yFocus(), POS_TOP_RIGHT}; }

// --- places on the character's pages ---

Place content() { return {GameCanvas::hw() - 45, Page::yBegin() + Page::wOneItem() + 22, POS_TOP_NULL}; }

// Tabs count from 0 downwards, so index + 1 tab heights reach the lower edge of the wanted one.
// The height depends on the number of pages, which must fit the character's.
template <int index> Place underTab() {
    constexpr int pages = 6; // of the character
    return {Page::xTab() + Page::wOne5() * 3 / 2, Page::yBody() + Page::tabHeight(pages) * (index + 1) + 16,
            POS_TOP_LEFT};
}

// Under a thing in the bag, or under a cell where there is none.
Place underItem(bool (*isWanted)(const Ref<MainItem>&), int otherwise) {
    // The bag is searched anew at each call, so a hint that is painted again follows the thing
    // when it moves to another cell.
    const Item::Items& bag = Item::VecInvetoryPlayer();
    int index = 0;
    while (index < bag.size() && !isWanted(bag.elementAt(index))) ++index;
    // Nothing wanted is in the bag: the given cell stands in, so that there is still a place to
    // show.
    if (index == bag.size()) index = otherwise;
    // With 5 columns, index 7 lies in column 2 of row 1, and the bubble hangs below two rows of
    // cells. At least one column is assumed, or the remainder would divide by 0.
    const int side = Page::wOneItem(), columns = std::max(Page::wblack() / side, 1), column = index % columns;
    const int x = Page::xBegin() + column * side + Page::wOne5();
    const int y = Page::yBegin() + (index / columns + 1) * side + hand;
    // A hand at the right end where the bubble would leave the page.
    if (column >= columns / 2) return {x + 12 - 90, y, POS_TOP_RIGHT};
    return {x, y, POS_TOP_LEFT};
}

// Cells and selections may be empty, so the item is tested before its fields. isAbout() relies on
// that too.
bool isHealthPotion(const Ref<MainItem>& item) {
    return item && item->ItemCatagory == MainObject::CAT_POTION && item->typePotion == Item::HP;
}
bool areShoes(const Ref<MainItem>& item) {
    constexpr int shoes = 6;
    return item && item->ItemCatagory == MainObject::CAT_ITEM && item->type_Only_Item == shoes;
}
Place underPotion() { return underItem(isHealthPotion, 0); }
Place underShoes() { return underItem(areShoes, 2); }
Place underGrid() { return {Page::xBegin(), Page::yBegin() + Page::wOneItem() + 22, POS_TOP_CENTER}; }

// Left and right of the line between the character and its numbers.
template <int side> Place besideLine() {
    return {Page::xBegin() + Page::wblack() / 5 * 2 + TabMySeftNew::delta() + side * 16,
            Page::yBegin() + Page::hblack() / 12 * 4 + Page::wOneItem(),
            side > 0 ? POS_LEFT_CENTER : POS_RIGHT_CENTER};
}
Place aboveSlots() {
    return {Page::xTab() + Page::wblack() / 2, Page::yBegin() + Page::hblack() - 2 * Page::wOneItem() - 20,
            POS_CENTER};
}

// The button that closes the pages is in their corner on a computer, and in that of the screen elsewhere.
Place atBackButton() {
    const int x = TabScreenNew::xback(), y = TabScreenNew::yback();
    // A button further down than two command heights has its bubble above it. One near the upper
    // edge has no room there, so the bubble hangs below, moved left to stay on the screen.
    if (y > 2 * GameCanvas::hCommand) return {x - 6, y - iCommand::hButtonCmd, POS_LEFT, hintWidth};
    return {x + 6 - hintWidth, y + 10 + hand, POS_TOP_RIGHT, hintWidth};
}

// Shared by the two places below, so that they keep to the same edge of the attributes.
constexpr int attributesHeight = 4 * 24;
Place underAttributes() {
    return {Page::xTab() + Page::wblack() / 2, Page::yBegin() + GameCanvas::hText + attributesHeight + hand,
            POS_TOP_CENTER};
}
Place atNumbers() {
    // With an extra panel beside the page the hand points sideways at it. Otherwise the numbers
    // are below, and the hand points down.
    if (Page::longwidth() > 0)
        return {Page::xlongwidth() - hand, Page::yBegin() + attributesHeight, POS_RIGHT_CENTER};
    return {Page::xTab() + Page::wblack() / 2, Page::yBegin() + attributesHeight, POS_CENTER};
}
Place aboveAttributes() {
    return {Page::xTab() + Page::wblack() / 4 + 30, Page::yBody() + GameCanvas::hText + 8, POS_CENTER, hintWidth};
}

// The place is measured in eighths of the page's width. At 5 the hand is on the left of the
// bubble, at 6 on the right. The short tutorial shows no hand here.
template <int eighths> Place atSkill() {
    const int x = Page::xTab() + Page::wOne5() + Page::wblack() / 8 * eighths,
              y = Page::yBegin() + Page::hblack() / 2;
    return {x, y, MainHelp::isShort() ? POS_NULL : eighths > 5 ? POS_RIGHT_CENTER : POS_LEFT_CENTER};
}
Place aboveSkills() {
    return {Page::xTab() + Page::wOne5() * 3 / 2 + Page::wblack() / 8 * 3, Page::yBegin(), POS_NULL, hintWidth};
}
// The headings of the quests in progress and of those that are done.
template <int index> Place underHeading() {
    // Each heading is taken as three cells wide, and 45 is taken off its middle. With cells of 30
    // the bubbles begin 0 and 90 pixels from the left edge of the page.
    return {Page::xBegin() + 3 * Page::wOneItem() * index + 3 * Page::wOneItem() / 2 - 45, Page::yBegin() + hand,
            POS_TOP_CENTER};
}

// --- which part stands where ---

// Where a hint shows that has no button: on a page of some kind, on each page, or over the game.
enum Screen { WITH_BUTTON = -3, GAME = -2, EVERY_PAGE = -1 };
// Kinds of pages share one number with Screen, whose values are negative to keep them apart. A
// kind from -3 to -1 would be mistaken for one of those.
constexpr int on(TypeTab page) { return static_cast<int>(page); }

// Holds a function and not a finished place, because the layout and the things in the bag are
// known only when the bubble is shown.
struct Bubble {
    int step, next;
    Place (*place)();
    int screen = WITH_BUTTON;
};
// A row with a screen gets no button, so something else has to lead on from it: each such part
// needs its row among the waits in MainHelp.cpp. Parts that are not listed get their place from
// bubbleOf().
constexpr Bubble bubbles[] = {
    {0, 2, atPad},
    {1, 0, atStrike},
    {1, 8, underMenu},
    {1, 9, underMenu, GAME},

    {2, 0, underTab<0>},
    {2, 1, underGrid},
    {2, 2, underPotion},
    {2, 3, underPotion},
    {2, 4, underPotion, on(Page::INVENTORY)},
    {2, 7, underPotion},
    {2, 8, underPotion},
    {2, 9, underPotion, on(Page::INVENTORY)},
    {2, 10, underPotion, on(Page::INVENTORY)},
    {2, 11, underPotion},
    {2, 12, underPotion},

    {3, 0, underShoes},
    {3, 1, underShoes},
    {3, 2, underShoes},
    {3, 3, underShoes},
    {3, 4, underShoes, on(Page::INVENTORY)},
    {3, 7, underTab<1>},
    {3, 8, underTab<1>, EVERY_PAGE},

    {4, 1, besideLine<1>},
    {4, 2, besideLine<-1>},
    {4, 3, aboveSlots},
    {4, 9, atBackButton, EVERY_PAGE},

    {5, 1, underMinimap<POS_TOP_CENTER>},
    {5, 2, underMinimap<POS_TOP_NULL>},
    {5, 3, underOwnPanel},
    {5, 4, underTarget},
    {5, 5, atNextTarget},
    {5, 6, aboveButton<Hud::NEXT_PAGE>},
    {5, 7, underChat},

    {6, 2, underMenu, GAME},

    {7, 0, underTab<2>},
    {7, 1, underAttributes},
    {7, 2, underAttributes},
    {7, 3, underAttributes},
    {7, 4, atNumbers},
    {7, 6, aboveAttributes, on(Page::MY_INFO)},
    {7, 9, underTab<3>, EVERY_PAGE},

    {8, 1, atSkill<5>},
    {8, 2, atSkill<5>},
    {8, 3, atSkill<6>},
    {8, 7, aboveSkills, on(Page::SKILLS)},

    {9, 0, centred},
    {9, 1, underTab<4>, EVERY_PAGE},
    {9, 3, underHeading<0>},
    {9, 4, underHeading<1>},
};
// The short tutorial leads through more pages in step 8.
constexpr Bubble shortBubbles[] = {{8, 0, underTab<3>}, {8, 1, underTab<4>}};

// The short tutorial's own table is searched first, as {8, 1} stands in both. A part in neither
// gets a button and a place by its step.
Bubble bubbleOf(int step, int next) {
    auto isIt = [=](const Bubble& one) { return one.step == step && one.next == next; };
    if (MainHelp::isShort())
        if (auto found = std::ranges::find_if(shortBubbles, isIt); found != std::end(shortBubbles)) return *found;
    if (auto found = std::ranges::find_if(bubbles, isIt); found != std::end(bubbles)) return *found;
    // Steps 5 and 6 are back in the game, like 0 and 1. So {4, 0} stands on the page and {6, 0} in
    // the middle of the screen.
    const bool isOnPages = step >= 2 && step != 5 && step != 6;
    return {step, next, isOnPages ? content : centred};
}

// Texts end where the language has no more of them, whatever place the server has kept.
const std::string& textAt(const std::vector<Texts::List>& texts, int step, int next) {
    // The result is a reference, so the empty text has to outlive the call.
    static const std::string none;
    // The step is checked before its list is asked for its size. Negative parts such as {0, -4}
    // end here with no text.
    const bool isThere = step >= 0 && step < static_cast<int>(texts.size()) && next >= 0 &&
                         next < static_cast<int>(texts[step].size());
    return isThere ? texts[step][next] : none;
}

} // namespace

const std::string& MainHelp::text() const {
    // A computer has keys for these, and no buttons. All else is pressed there too.
    const bool isAboutKeys = setStep_Next(0, 2) || setStep_Next(0, 3) || setStep_Next(1, 0) || setStep_Next(5, 5);
    if (Hud::isLevelPoint() && isAboutKeys) return textAt(T().mHelp, Step, Next);
    // The texts for touch need to hold just what differs: where one is empty, the common text is
    // used.
    const std::string& forTouch = textAt(T().mHelpPoint, Step, Next);
    return forTouch.empty() ? textAt(T().mHelp, Step, Next) : forTouch;
}

// --- a part begins ---

void MainHelp::show() {
    // The arrival has no bubbles. walkAround() leads through its first parts and a question ends
    // it.
    if (Step == 0 && Next < 0) return showArrival();
    // Comes before the test for the end, so that the last bubble is also taken away when the
    // tutorial is over.
    GameCanvas::end_Dialog_Help();
    if (Step < 0) return;
    // The mark must be there before part 5, in which updateHelp() compares it with the player's
    // place.
    if (setStep_Next(0, 4)) markPlace();
    if (setStep_Next(5, 0) || setStep_Next(5, 8)) sayWhereTo();
    if (setStep_Next(5, 2)) MiniMap::setPoint(51, 2, GameCanvas::loadmap()->idMap);
    // Part 0 opens page 3 and part 1 page 4, the tabs that shortBubbles points at.
    if (isShort() && Step == 8 && Next < 2) openPage(3 + Next);
    const Bubble bubble = bubbleOf(Step, Next);
    // The order matters: isSomethingElseOpen() also sets the countdown for another try, which is
    // wanted just when a bubble with a button is really due.
    if (bubble.screen != WITH_BUTTON || text().empty() || isSomethingElseOpen()) return;
    // The command holds a reference to the tutorial, which keeps it alive as long as the bubble
    // can be tapped.
    GameCanvas::setDialog(make<HelpDialog>(
        text(), make<iCommand>(T().next, [help = Ref<MainHelp>(this)] { help->goOn(); }), bubble.place));
}

void MainHelp::showArrival() {
    constexpr int left = 2;
    Player& player = *GameScreen::player();
    switch (Next) {
    // One byte, whatever its value, makes the record a filled one, and that is all loadBeginGame()
    // looks at. From here on the arrival is not started again by it.
    case -4: MainRMS::save(MainRMS::BEGIN_GAME, std::array<uint8_t, 1>{}); return sendTo(10, 16);
    case -3:
        // What is left of the road is dropped, so that he stands still for the rest that
        // walkAround() counts.
        player.posTransRoad.clear();
        player.resetAction();
        player.Direction = left;
        player.strChatPopup = "...";
        return;
    case -2: return sendTo(25 + CRes::random_Am_0(3), 22 + CRes::random_Am_0(3));
    case -1:
        // If another dialog is open the question waits: the test has set the countdown, after
        // which updateHelp() calls setNext() and comes here again.
        if (!isSomethingElseOpen()) askWhetherToBegin();
    }
}

void MainHelp::sendTo(int column, int row) const {
    constexpr int tile = LoadMap::wTile, longest = 40; // tiles
    Player& player = *GameScreen::player();
    // Keeps the player's own input from disturbing the walk. markPlace() lifts the lock at part 4,
    // when he is to walk himself.
    Player::isLockKey() = true;
    player.resetAction();
    // Column and row become map pixels. walkAround() takes the walk as finished when the road is
    // used up, so a road that was never found holds nothing up.
    player.walkAlong(player.findWay(column * tile, row * tile, longest));
}

void MainHelp::askWhetherToBegin() {
    // The question is closed first. If it were still open, show() would see a dialog in the way
    // and put off the first bubble. From part -1 this leads to part 0.
    auto begin = [help = Ref<MainHelp>(this)] {
        BoxDialog::closeDialog();
        help->goOn();
    };
    // Refusing is stored by end(), so the question does not come back at the next login.
    auto refuse = [help = Ref<MainHelp>(this)] {
        help->end();
        GameCanvas::end_Dialog();
    };
    GameCanvas::start_Select_Dialog(T().hoihelp,
                                    {make<iCommand>(T().next, begin), iCommand::wayOut(T().cancel, refuse)});
}

void MainHelp::sayWhereTo() {
    // Part 8 can be shown more than once, for instance after a dialog was in the way, but he says
    // his line there once. Part 0 clears the flag again.
    if (isShort() || (Next == 8 && isStepp5)) return;
    isStepp5 = Next == 8;
    GameScreen::player()->strChatPopup = T().timduongtoilang;
}

namespace {

// Between the panels at the upper edge and the controls at the lower one, map pixels.
bool isInTheOpen(int y) {
    constexpr int panels = 55, skills = 100, margin = 10;
    const int pad = Hud::yPointMove() - 2 * Hud::wArrowMove() - margin;
    // Above a pad the lower limit is whichever reaches higher, pad or skills. Laid out for keys, a
    // screen 240 high leaves the rows from 56 to 139.
    const int controls = Hud::isLevelPoint() ? GameCanvas::h() - skills : std::min(pad, GameCanvas::h() - skills);
    // The panels stand still while the map scrolls, so the height is compared after the camera is
    // taken off.
    const int onScreen = y - MainScreen::cameraMain().yCam;
    return onScreen > panels && onScreen < controls;
}

} // namespace

// Somewhere near the own character, where he can stand.
void MainHelp::markPlace() {
    constexpr int nearest = 40, wider = 10, triesUntilWider = 11, mostTries = 330;
    // Undoes the lock from sendTo(), without which he could not walk to the mark.
    Player::isLockKey() = false;
    Player::isSendMove() = true;
    const Player& player = *GameScreen::player();
    int reach = 80; // map pixels
    // Places are tried at random, with the reach growing by 10 after each 11 misses: 80 for tries
    // 1 to 11, 90 for 12 to 22, and 370 for the last 11. The upper limit keeps a crowded map from
    // holding the game up.
    for (int tries = 1; tries <= mostTries; ++tries) {
        const int x = player.x + CRes::random_Am(nearest, reach), y = player.y + CRes::random_Am(nearest, reach);
        const int tile = GameCanvas::loadmap()->getTile(x, y);
        // Tiles off the map and those that block are left out. The place must also be in view and
        // clear of the panels, or the player could not see the mark.
        const bool isFree = tile != LoadMap::T_MAP_NULL && tile != LoadMap::T_MAP_STAND;
        if (isFree && GameScreen::setIsInScreen(x, y) && isInTheOpen(y)) {
            p = {x, y};
            return;
        }
        if (tries % triesUntilWider == 0) reach += wider;
    }
    // Nothing was found: the mark lies under his own feet, and isAtMark() holds at once.
    p = {player.x, player.y};
}

// --- painting ---

void MainHelp::paintHelpFrist(mGraphics& g) {
    const Ref<FrameImage>& mark = AvMain::fraFocusIngame();
    // A picture without frames has to be left out here, since the next step takes a remainder by
    // their number.
    if (Step != 0 || !p || !isAtHome() || !mark || mark->nFrame == 0) return;
    mark->drawFrame(GameCanvas::gameTick() / 2 % mark->nFrame, p->x, p->y, 0,
                    mGraphics::HCENTER | mGraphics::VCENTER, g);
}

void MainHelp::paintHelpLast(mGraphics& g) { paintHint(g, GAME); }

// Also used by isDone() to search the bag, so a change here alters which lessons are skipped. For
// other parts even an empty selection is accepted.
bool MainHelp::isAbout(const Ref<MainItem>& item) const {
    if (setStep_Next(2, 4) || setStep_Next(2, 9)) return isHealthPotion(item);
    return !setStep_Next(3, 4) || areShoes(item);
}

void MainHelp::itemTabHelp(mGraphics& g, const Ref<MainItem>& item, TypeTab typeTab) {
    // An empty selection does not hide the hint, and the short tutorial shows it whatever is
    // selected.
    if (!isShort() && item && !isAbout(item)) return;
    // Bubble places are counted from the corner of the screen, so the page's own shift and clip
    // area must be gone first.
    GameCanvas::resetTrans(g);
    paintHint(g, on(typeTab));
}

void MainHelp::paintHint(mGraphics& g, int screen) const {
    const Bubble bubble = bubbleOf(Step, Next);
    // A hint for every page matches any kind of page but not the game. Bubbles with a button match
    // neither, since their dialog paints them.
    const bool isHere = bubble.screen == screen || (bubble.screen == EVERY_PAGE && screen != GAME);
    if (isHere && isAtHome() && !text().empty()) HelpBubble(text(), bubble.place()).paint(g);
}

void MainHelp::paintMenuHelp(mGraphics& g, int x, int y, int rowHeight) {
    constexpr int width = 70;
    // Entry 4 in a menu at y = 50 with rows of 20 begins at 130. For -1 the value is not used.
    const int entry = itemMenuHelp(), row = y + entry * rowHeight;
    if (entry < 0) return;
    paintPopup(g, x - width - 6, row + 16, width, GameCanvas::hText, POS_NULL, T().helpMenu);
    // The hand moves sideways between 4 and 7 pixels from the menu's edge, one pixel each 2 ticks.
    g.drawRegion(AvMain::imgSelect(), 0, 0, 12, 16, mGraphics::TRANS_MIRROR_ROT270,
                 x + GameCanvas::gameTick() / 2 % 4 + 4, row + 14, mGraphics::RIGHT | mGraphics::VCENTER);
}

int MainHelp::itemMenuHelp() const {
    struct {
        // Entries count from 0 in the order of the menu that the part has open, so they must
        // follow if that order changes.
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
    // Two crossing rectangles make the frame and leave out the corners, and the filling lies one
    // pixel inside. For 70 by 20 the whole is 76 by 26.
    AvMain::fill(x - 3, top, w + 6, h, edge, g);
    AvMain::fill(x, top - 3, w, h + 6, edge, g);
    AvMain::fill(x - 2, top - 2, w + 4, h + 4, inside, g);
    const Ref<mImage>& corners = AvMain::mPopup()[0];
    // The corners are painted after the filling, which reaches into them. Their pictures lie
    // clockwise in the strip from the upper left, so the lower left one is at 9 and the lower
    // right one at 6.
    g.drawRegion(corners, 0, 0, corner, corner, 0, x - 3, top - 3);
    g.drawRegion(corners, 0, 3, corner, corner, 0, x + w, top - 3);
    g.drawRegion(corners, 0, 9, corner, corner, 0, x - 3, y);
    g.drawRegion(corners, 0, 6, corner, corner, 0, x + w, y);
    for (int i = 0; i < int(lines.size()); ++i)
        mFont::tahoma_7_black.drawString(g, lines[i], x + w / 2, top + 1 + i * GameCanvas::hText, mFont::CENTER);

    // The hand bobs.
    constexpr int LEFT = mGraphics::LEFT, RIGHT = mGraphics::RIGHT, TOP = mGraphics::TOP,
                  HCENTER = mGraphics::HCENTER, VCENTER = mGraphics::VCENTER;
    // The offset runs from 0 to 3 and starts over every 8 ticks. Above the bubble 18 pixels are
    // taken off: 16 for the hand and 2 for a gap, the same gap as below.
    int bob = GameCanvas::gameTick() / 2 % 4, below = y + bob + 2, above = top + bob - 18;
    auto hand = [&](int transform, int x, int y, int imageAnchor) {
        g.drawRegion(AvMain::imgSelect(), 0, 0, 12, 16, transform, x, y, imageAnchor);
    };
    // POS_NULL and POS_TOP_NULL have no case here, so those bubbles stay without a hand.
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
