/*
 * Opens the menu in each of its kinds and works out where everything stands. Every way of opening
 * goes through open, which clears what the last menu left; the caller then sets its own fields and
 * calls layOut, which picks the measuring method by kind. That order matters, since open would
 * wipe flags and objects set before it. The layout writes the rectangle of the entries, the scroll
 * range and the places of the commands, which input and painting read, and it can run again while
 * a menu is open.
 */
#include "app/Menu2.h"

#include "app/FirstMoment.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Main.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "game/PaintInfoGameScreen.h"
#include "items/MainItem.h"
#include "items/TabConfig.h"
#include "net/GlobalService.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "skills/FrameImage.h"
#include "tabs/FiveTabHost.h"
#include "texts/T.h"
#include "world/Player.h"

#include <algorithm>
#include <utility>

namespace duskhold {

namespace {

constexpr int rowHeight = 32, cellWidth = 60, iconWidth = 40;
// What a row has in addition to its height, above the first one and below the last one together.
constexpr int listMargin = 8;

constexpr int hCommand = GameCanvas::hCommand, hText = GameCanvas::hText, wButton = iCommand::wButtonCmd,
              hButton = iCommand::hButtonCmd;

} // namespace

PerTab<int> Menu2::IdNPCLast = -1;

// The flag set by perform is used up here, so only the first menu that a command opens can count
// as the same one again. isModSettings and nameMenu still describe the old menu at this point, so
// the test has to come before they are overwritten.
void Menu2::open(Kind kind, const std::string& name, Commands items) {
    // A choice in a menu of the settings shows it again, with its new state.
    const bool isAgain = std::exchange(isPerforming, false) && isModSettings && name == nameMenu;
    // Kept because the scroll state is replaced below, and a settings menu that shows again must
    // not lose its place.
    const int row = scroll.value, scrolled = scroll.cmtoX;
    if (!GameCanvas::currentDialog() && !isAgain) { // else it opens under that
        GameCanvas::dropPendingInput();
        GameCanvas::closeKeyBoard();
    }
    isShowMenu = true;
    if (!isAgain) ++timesOpened;
    isNPCMenu = kind;
    nameMenu = name;
    menuItems = std::move(items);
    isHelp = isModSettings = isDynamic = isQuest = isOfFight = false;
    // layOutTalk takes an empty runText as the sign of a new talk.
    runText.reset();
    right = nullptr;
    objSelect = nullptr;
    vecFocus.removeAllElements();
    SelectFocus = 0;
    waitToPerform = 0;
    scroll = {};
    scroll.value = kind == NORMAL && GameCanvas::areKeysInUse() ? 0 : -1; // Return gives the first entry
    if (!isAgain) return;
    scroll.cmtoX = scrolled;
    // The old row comes back only while keys are in use; otherwise the value is -1 and nothing is
    // highlighted.
    if (scroll.value == 0) scroll.value = row;
}

// Only hides the menu; its entries stay until the next open. With a dialog open the pending input
// is left alone.
void Menu2::doCloseMenu() {
    isShowMenu = false;
    if (!GameCanvas::currentDialog()) GameCanvas::dropPendingInput();
}

// The command holds a plain pointer to this menu, so it must not outlive it.
Ref<iCommand> Menu2::closeCommand() {
    return iCommand::wayOut(T().close, [this] { doCloseMenu(); });
}

void Menu2::layOut() {
    if (!isShowMenu) return;
    switch (isNPCMenu) {
    case NORMAL: return isStrip() ? layOutStrip() : layOutList();
    case NPC_MENU: return layOutTalk();
    case QUICK_MENU: return layOutQuickBar();
    }
}

// --- lists and strips ---

void Menu2::startAt(Commands items, int pos, const std::string& name) {
    if (items.isEmpty()) return;
    open(NORMAL, name, std::move(items));
    this->pos = pos;
    // isStrip reads the pos stored just above. A strip has no title with a cross, so closing is
    // one more cell, added before layOut counts them.
    if (isStrip()) menuItems.addElement(closeCommand());
    layOut();
}

void Menu2::startAt(Commands items, int pos, const std::string& name, Objects focus) {
    // The objects may not be empty either: the first is taken below, and isGiaotiep knows an
    // interaction menu by vecFocus holding something.
    if (items.isEmpty() || focus.isEmpty()) return;
    open(NORMAL, name, std::move(items));
    this->pos = pos;
    vecFocus = std::move(focus);
    objSelect = vecFocus.firstElement();
    isOfFight = FirstMoment::isFighting();
    layOut();
}

void Menu2::setinfoDynamic(const std::vector<std::string>& captions, int pos, int idmenu, int idnpc,
                           const std::string& name) {
    Commands items;
    for (const std::string& caption : captions) {
        // The size before adding is the entry's own index, from 0. The command copies it with both
        // ids, as it runs long after this call.
        int index = items.size();
        items.addElement(make<iCommand>(caption, [=] { GlobalService::Dynamic_Menu(idnpc, idmenu, index); }));
    }
    open(NORMAL, name, std::move(items));
    this->pos = pos;
    isDynamic = true;
    isOfFight = FirstMoment::isFighting();
    layOut();
}

void Menu2::layOutStrip() {
    int count = menuItems.size();
    // With 8 entries on a screen 320 wide, the cells need 8 * 60 - 1 = 479 pixels, w is 320 - 12 =
    // 308, and 171 are left to scroll.
    menuW = menuH = cellWidth;
    hPlus = 0;
    for (const Ref<iCommand>& item : menuItems) {
        constexpr int textWidth = cellWidth - 8;
        bool isWide = mFont::tahoma_7b_yellow.getWidth(item->caption) > textWidth;
        item->subCaption =
            isWide ? mFont::tahoma_7b_yellow.splitFontArray(item->caption, textWidth) : std::vector{item->caption};
    }
    w = std::min(count * cellWidth - 1, GameCanvas::w() - 2 * frame);
    menuX = GameCanvas::hw() - w / 2;
    menuY = GameCanvas::h() - menuH - frame;
    scroll.setPlace({menuX, menuY, w, menuH, menuW, count, std::max(count * cellWidth - 1 - w, 0)});
}

void Menu2::layOutList() {
    constexpr int narrowest = 120, titleMargin = 48; // the cross stands in the right one
    int leastWidth = isDynamic ? 0 : GameCanvas::w() / 3;
    int captionMargin = isDynamic ? 20 : isGiaotiep() ? 50 : 30;
    int count = menuItems.size();
    menuW = rowHeight;
    // Rows take up to three quarters of the screen, less one row for the chosen object in an
    // interaction menu. At a height of 240 that is 180 / 32 = 5 rows, or 4 with an object; at
    // least one remains on the lowest screen.
    sizeMenu = std::max(3 * (GameCanvas::h() / 4) / menuW - isGiaotiep(), 1);
    hPlus = hCommand + (isGiaotiep() ? menuW : 0);

    w = std::max({leastWidth, narrowest, mFont::tahoma_7b_white.getWidth(nameMenu) + titleMargin});
    for (const Ref<iCommand>& item : menuItems)
        w = std::max(w, mFont::tahoma_7b_white.getWidth(item->caption) + captionMargin);
    // The screen limit comes last, so it wins over the least width and over long captions.
    w = std::min(w, GameCanvas::w() - 2 * frame);

    // With 8 entries and 5 visible rows the height is 5 * 32 + 8 = 168 and the list can scroll by
    // 3 * 32 = 96. Without entries just the margin of 8 remains. setPos needs w, menuH and hPlus,
    // and the scroll area needs what setPos finds.
    menuH = std::min(count, sizeMenu) * menuW + listMargin;
    setPos();
    scroll.setPlace({menuX, menuY, w, menuH, menuW, count, menuW * std::max(count - sizeMenu, 0)});
    right = closeCommand();
    placeCloseCommand();
    // The flag outlives a new layout, so the menu is centred again after setPos has placed it by
    // pos.
    if (isModSettings) CenterModSettings();
}

// menuY is the top of the entries, so TOP_LEFT leaves hPlus above it for the title. A centred list
// sits a little low for the same reason: at a height of 240 with 3 rows, menuY is 120 + 16 - 52 +
// 4 = 88.
void Menu2::setPos() {
    menuX = pos == BOTTOM_LEFT || pos == TOP_LEFT ? frame
            : pos == BOTTOM_RIGHT                 ? GameCanvas::w() - w - frame
                                                  : GameCanvas::hw() - w / 2;
    menuY = pos == TOP_LEFT                             ? hPlus + frame
            : pos == BOTTOM_LEFT || pos == BOTTOM_RIGHT ? GameCanvas::h() - menuH - frame
                                                        : GameCanvas::hh() + menuW / 2 - menuH / 2 + 4;
}

// In the upper right corner, beside the title.
void Menu2::placeCloseCommand() {
    right->setPos(menuX + w - 11, menuY + hCommand / 2 - hPlus - 2, PaintInfoGameScreen::fraCloseMenu(), "");
}

// Needs a list that is already laid out, since it only moves the rectangle. The scroll area and
// the cross have to move along, or taps and painting would disagree with the new place.
void Menu2::CenterModSettings() {
    constexpr int margin = 4;
    isModSettings = true;
    menuX = std::max(2, (GameCanvas::w() - w) / 2);
    menuY = std::max(hPlus + margin, (hPlus + GameCanvas::h() - menuH) / 2);
    // Applied after the upper limit, so on a low screen the bottom of the entries stays visible
    // rather than the title.
    menuY = std::min(menuY, GameCanvas::h() - menuH - margin);
    scroll.x = menuX;
    scroll.y = menuY;
    if (right) placeCloseCommand();
}

// --- what an NPC says ---

void Menu2::startAt_NPC(Commands items, const std::string& text, int idNPC, int typeO, bool isQuest, int anchor) {
    // The spoken text travels as the name of the menu, and layOutTalk reads it from there.
    open(NPC_MENU, text, std::move(items));
    isOfFight = FirstMoment::isFighting();
    // A quest talk without answers still gets a way to close, or the player would be stuck in it.
    if (!isQuest || menuItems.isEmpty()) menuItems.addElement(closeCommand());
    if (Main::isPC()) scroll.value = 0; // Return gives the first answer
    IdNpc = IdNPCLast() = idNPC;
    this->typeO = typeO;
    this->isQuest = isQuest;
    anchorRunText = anchor;
    layOut();
}

void Menu2::layOutTalk() {
    constexpr int widest = 300, textMargin = 10, screenMargin = 10;
    const std::string& text = nameMenu;
    w = std::min(GameCanvas::w() - 10, widest);
    // The box is centred, so twice the distance from the middle to the icon is the widest that
    // stays clear of it: a middle of 160 and an icon at 290 allow 260.
    if (const auto icon = FiveTabHost::cover()) w = std::min(w, 2 * (icon->left - GameCanvas::hw()));
    menuX = GameCanvas::hw() - w / 2;
    int lines = int(mFont::tahoma_7_white.splitFontArray(text, w - 2 * textMargin).size());
    if (isQuest) lines = std::max(lines, 2);

    // On a low screen the text scrolls.
    int heightOfRest = (menuItems.size() + 1) / 2 * (hButton + 5) + 2 * hText + 5;
    // What the answers and the name leave over goes to the text, but never less than one line or
    // more than it has.
    int shownLines = std::clamp((GameCanvas::h() - 2 * screenMargin - heightOfRest) / hText, 1, lines);
    menuH = heightOfRest + shownLines * hText;
    menuY = GameCanvas::h() - menuH - screenMargin;
    int textY = menuY + hText + textMargin;
    // Lines are no entries, so the count is 0. With 9 lines of which 6 show, the text can scroll
    // by three line heights.
    scroll.setPlace({menuX, textY, w, shownLines * hText, hText, 0, (lines - shownLines) * hText});
    // Has to be asked before emplace, which always leaves a value there.
    bool isAgain = runText.has_value();
    runText.emplace();
    runText->startDialogChain(text, menuX + textMargin, textY, w - 2 * textMargin, mFont::tahoma_7_white);
    if (isAgain) runText->nextDlgStep(); // the words don't begin anew
    layOutAnswers();
}

// Two in a row; a last one without a neighbour stands in the middle.
void Menu2::layOutAnswers() {
    // Rows are counted upwards from the bottom edge. With 3 answers lastRow is 1: the first two
    // stand one row higher, left and right of the middle, and the third is alone below them.
    constexpr int gap = 20;
    int count = menuItems.size(), lastRow = (count - 1) / 2;
    for (int i = 0; i < count; ++i) {
        bool isAlone = i == count - 1 && i % 2 == 0;
        int x = menuX + w / 2 + (isAlone ? 0 : (i % 2 ? 1 : -1) * (wButton + gap) / 2);
        int y = menuY + menuH - hButton + 7 + (hButton + 5) * (i / 2 - lastRow);
        Ref<iCommand> answer = menuItems.elementAt(i);
        answer->setPos(x, y, nullptr, answer->caption);
    }
}

// --- the quick bar ---

namespace {

void buyCoins() {
    constexpr int request = 200;
    GlobalService::send_cmd_server(request);
    GameCanvas::start_Request_Dialog();
}

// Gets down from the mount, or offers those in the bag.
void changeMount() {
    // Runs as a command of the quick bar, which performSelected hides beforehand, so the list
    // opened here stays visible.
    constexpr int firstMount = 62, lastMount = 66; // ids of the potions that are mounts
    if (const Ref<Player>& player = GameScreen::player(); player && player->typeMount != -1)
        return TabConfig::askToDismount();
    Menu2::Commands mounts;
    for (const Ref<MainItem>& item : Item::VecInvetoryPlayer())
        if (item->ItemCatagory == MainObject::CAT_POTION && item->Id >= firstMount && item->Id <= lastMount)
            mounts.addElement(make<iCommand>(item->itemName, [id = item->Id] { GlobalService::Use_Potion(id); }));
    if (mounts.isEmpty())
        GameCanvas::start_Ok_Dialog(T().khongcongua);
    else
        GameCanvas::menu2()->startAt(std::move(mounts), Menu2::CENTER, T().TuseNgua);
}

struct QuickEntry {
    std::string caption;
    // Index into PaintInfoGameScreen::mfraIconQuick.
    int icon;
    // Empty where there is nothing to do.
    Ref<iCommand> command;
};

// Built anew at each opening, so the clan and party entries follow the player's present state.
std::vector<QuickEntry> quickEntries() {
    const Texts& t = T();
    const Ref<Player>& player = GameScreen::player();
    const Ref<iCommand> windowSize = TabConfig::cmdWindowSize();
    QuickEntry display = Main::isPC() ? QuickEntry{windowSize->caption, 5, windowSize}
                                      : QuickEntry{t.touch + "/" + t.keypad, 5, TabConfig::cmdKeypad()};
    return {{t.TuseNgua, 10, make<iCommand>("", changeMount)},
            {t.mevent, 0, TabConfig::cmdEvent()},
            {t.listFriend, 1, GameScreen::cmdListFriend()},
            {t.clan, 6, player && player->myClan ? TabConfig::cmdShowClan() : nullptr},
            {t.party, 7, Player::party() ? GameScreen::cmdParty() : nullptr},
            {t.auto_, 2, GameScreen::cmdMenuAuto()},
            {t.setPk, 3, GameScreen::cmdSetPk()},
            {t.naptien, 9, make<iCommand>("", buyCoins)},
            {t.dosat, 4, GameScreen::cmdSetDoSat()},
            display,
            {t.logout, 8, make<iCommand>("", Main::exit)}};
}

} // namespace

void Menu2::setAt_Quick() {
    Commands items;
    for (const QuickEntry& entry : quickEntries()) {
        if (!entry.command) continue;
        // The wrapper takes the icon, caption and place, so the command inside keeps its own.
        auto item = make<iCommand>("", [command = entry.command] { command->perform(); });
        item->setPos_ShowName(0, 0, PaintInfoGameScreen::mfraIconQuick().at(entry.icon), entry.caption, 0, -32);
        items.addElement(item);
    }
    open(QUICK_MENU, "", std::move(items));
    // Set before layOut, which shows the full width at once when timeShow is 0.
    timeShow = 1;
    hShow = 0;
    layOut();
}

void Menu2::layOutQuickBar() {
    int count = menuItems.size();
    menuW = menuH = iconWidth;
    // Whole icons only: a screen 320 wide holds (320 - 40) / 40 = 7, so 11 entries give w = 280
    // and 160 to scroll.
    w = std::min(count, (GameCanvas::w() - iconWidth) / iconWidth) * iconWidth;
    menuX = PaintInfoGameScreen::isLevelPoint() ? 20 : GameCanvas::hw() - w / 2;
    menuY = GameCanvas::h() - menuH;
    for (int i = 0; i < count; ++i)
        menuItems.elementAt(i)->setPosXY(menuX + iconWidth / 2 + iconWidth * i, menuY + iconWidth / 2);
    scroll.setPlace({menuX, menuY, w, menuH, menuW, count, iconWidth * count - w});
    // A bar at rest fills the new width; one still sliding goes on from where it was, cut to that
    // width.
    hShow = timeShow == 0 ? w : std::min(hShow, w);
}

} // namespace duskhold
