/*
 * Builds a scrolling column of commands from the present state of the game and paints it as
 * centred captions. entries decides which rows exist, init puts them into the list, and layOut
 * gives that list its place and scroll limit. update asks entries again from time to time and
 * starts over when the number of rows has changed. The free functions are the work behind the
 * rows; those that alter a caption call init on the shown page. Questions go through dialogs,
 * whose buttons do the real work.
 */
#include "items/TabConfig.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/InputDialog.h"
#include "app/Main.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "game/MainRMS.h"
#include "game/PaintInfoGameScreen.h"
#include "items/TabScreenNew.h"
#include "items/TabShopNew.h"
#include "net/GlobalService.h"
#include "platform/Text.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "social/EventScreen.h"
#include "social/MainClan.h"
#include "social/MainHelp.h"
#include "texts/T.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

PerTab<Ref<iCommand>> TabConfig::cmdEvent, TabConfig::cmdKeypad, TabConfig::cmdShowClan;

namespace {

constexpr int rowHeight = 28;

// The caption names the controls that the next switch leads to, not those in use: while
// isLevelPoint is true it offers touch. cmdKeypad has to be filled before this runs, which the
// constructor does.
void switchControls() {
    PaintInfoGameScreen::isLevelPoint() = !PaintInfoGameScreen::isLevelPoint();
    MainRMS::setSaveTouch();
    GameCanvas::useTap();
    PaintInfoGameScreen::setPosTouch();
    TabConfig::cmdKeypad()->caption =
        T().chuyensang + (PaintInfoGameScreen::isLevelPoint() ? T().touch : T().keypad);
}

void showHelp() {
    const std::string& controls = PaintInfoGameScreen::isLevelPoint() ? T().keysHelp : T().touchHelp;
    GameCanvas::start_Show_Dialog(controls + T().strhelp, T().help);
}

void showEvents() { GameCanvas::mevent()->Show(GameCanvas::currentScreen()); }

// Player and clan are looked up at the press, because either may be gone since the row was made.
void showClan() {
    Ref<Player> player = GameScreen::player();
    if (player && player->myClan) player->myClan->requestPage();
}

// The answer sets the opposite of what held when the question was asked, so question and effect
// agree even if the flag changes while the dialog is open.
void askToHideOthers() {
    bool isHidden = GameScreen::isHideOderPlayer();
    auto change = [isHidden] {
        GameScreen::isHideOderPlayer() = !isHidden;
        GameCanvas::end_Dialog();
        // Rebuilds the rows, since the caption of this one depends on the flag.
        if (Ref<MainTabNew> page = TabScreenNew::shownTab()) page->init();
    };
    GameCanvas::start_Select_Dialog(
        isHidden ? T().hoihienguoichoi : T().hoiannguoichoi,
        {make<iCommand>(T().yes, change), iCommand::wayOut(T().no, GameCanvas::end_Dialog)});
}

void hideEffects() {
    MainObject::hideEff() = !MainObject::hideEff();
    if (Ref<MainTabNew> page = TabScreenNew::shownTab()) page->init();
}

void offerGames() {
    constexpr int offers = 5;
    GlobalService::request_LotteryItems(offers, 0);
}

} // namespace

// The three commands are shared statics, so a newer page replaces those of an earlier one. They
// are not among the rows of entries.
TabConfig::TabConfig(const std::string& name) {
    typeTab = FUNCTION;
    nameTab = name;
    cmdEvent() = make<iCommand>(T().mevent, showEvents);
    cmdShowClan() = make<iCommand>(T().clan, showClan);
    cmdKeypad() = make<iCommand>(T().chuyensang + (PaintInfoGameScreen::isLevelPoint() ? T().touch : T().keypad),
                                 switchControls);
}

// The order of the calls is the order of the rows. Every call makes new commands for the rows
// added through add, so two results can be compared by size but not by element.
MainTabNew::Commands TabConfig::entries() const {
    Commands all;
    auto add = [&](const std::string& caption, iCommand::Action action) {
        all.addElement(make<iCommand>(caption, std::move(action)));
    };
    Ref<Player> player = GameScreen::player();
    Ref<MainHelp> help = GameScreen::help();
    if (help && help->Step >= 0 && GameScreen::cmdEndHelp()) all.addElement(GameScreen::cmdEndHelp());
    add(T().help, showHelp);
    if (player && player->myClan) add(T().clan, showClan);
    if (Player::party() && GameScreen::cmdParty()) all.addElement(GameScreen::cmdParty());
    if (GameScreen::cmdChangeMap()) all.addElement(GameScreen::cmdChangeMap());
    add(T().textkenhthegioi, askToChatWorld);
    add(T().SetMusic, GameCanvas::start_Volume_Dialog);
    if (Main::isPC()) all.addElement(cmdWindowSize());
    // A typeMount of -1 leaves this row out.
    if (player && player->typeMount != -1) add(T().textXuongNgua, askToDismount);
    add(GameScreen::isHideOderPlayer() ? T().hiennguoichoi : T().annguoichoi, askToHideOthers);
    add(T().khac, offerGames);
    add(MainObject::hideEff() ? T().bathieuung : T().tathieuung, hideEffects);
    return all;
}

// The new list would begin at the top, so the scroll target is carried over. Setting cmx and cmtoX
// alike keeps the view from gliding there. The list is made without a size; layOut supplies it.
void TabConfig::init() {
    vecConfig = entries();
    int scrolled = list.cmtoX;
    list = MainList(0, 0, 0, 0, rowHeight, vecConfig.size(), 0, -1, vecConfig);
    list.cmx = list.cmtoX = scrolled;
    layOut();
}

// The limit is what does not fit: 10 rows in a height of 200 give 280 - 200 = 80, while 7 rows
// give -4, which becomes 0.
void TabConfig::layOut() {
    list.setPlace(ListNew(xBegin(), yBegin(), wblack(), hblack(), rowHeight, vecConfig.size(),
                          std::max(vecConfig.size() * rowHeight - hblack(), 0)));
}

// Meanwhile a party may have ended, or a clan.
void TabConfig::update() {
    constexpr int ticksBetweenChecks = 20;
    // Only the counts are compared, so a command that changes just a caption has to call init
    // itself.
    if (GameCanvas::gameTick() % ticksBetweenChecks == 0 && entries().size() != vecConfig.size()) init();
    list.updateMenu();
}

void TabConfig::updatekey() {
    if (takeKey(GameKey::LEFT) || takeKey(GameKey::RIGHT))
        Focus() = TAB;
    else
        list.updateMenuKey();
}

void TabConfig::updatePointer() {
    if (GameCanvas::isPointer(xBegin(), yBegin(), wblack(), hblack())) Focus() = INFO;
}

void TabConfig::paint(mGraphics& g) {
    constexpr int bar = 20, tile = 24, picture = 8;
    int middle = xBegin() + wblack() / 2, width = std::min(130, wblack() - 2 * wOne5()), left = middle - width / 2;
    GameCanvas::resetTrans(g);
    g.setClip(xBegin(), yBegin(), wblack(), hblack());
    // From here on y counts from the top of the whole list, and the shift brings the scrolled part
    // into the page.
    g.translate(0, -list.cmx);
    if (Focus() == INFO && vecConfig.elementAt(list.value)) {
        int y = yBegin() + list.value * rowHeight + rowHeight / 2 - bar / 2;
        g.setColor(color[5]);
        g.fillRect(left - 1, y - 1, width + 2, bar + 2, Clip::On);
        // The last tile is pulled back to end with the bar: at width 130 the offsets are 0, 24,
        // 48, 72, 96 and 106 instead of 120.
        for (int x = 0; x < width; x += tile)
            g.drawRegion(imgTab()[picture], 0, 0, tile, bar, 0, left + std::min(x, width - tile), y, 0, Clip::On);
    }
    for (int i = 0; i < vecConfig.size(); ++i) {
        int y = yBegin() + i * rowHeight;
        mFont::tahoma_7b_white.drawString(g, vecConfig.elementAt(i)->caption, middle, y + rowHeight / 2 - 6,
                                          mFont::CENTER, Clip::On);
        // The line separates two rows, so none follows the last.
        if (i == vecConfig.size() - 1) continue;
        g.setColor(color[4]);
        g.fillRect(xBegin() + 8, y + rowHeight - 1, wblack() - 16, 1, Clip::On);
    }
    GameCanvas::resetTrans(g);
}

// --- what is offered elsewhere too ---

Ref<iCommand> TabConfig::cmdWindowSize() {
    // The caption names the size that the change leads to. Performing the command merely opens the
    // question; changeWindowSize hangs on the button in that dialog.
    return make<iCommand>(Main::level() == 1 ? T().normalScreen : T().changeScrennSmall, [] {
        GameCanvas::start_Left_Dialog(T().changeSizeScreen, make<iCommand>(T().select, Main::changeWindowSize));
    });
}

void TabConfig::askToDismount() {
    auto dismount = [] {
        GlobalService::useMount(GlobalService::noMount);
        GameCanvas::end_Dialog();
    };
    GameCanvas::start_Select_Dialog(T().textHoiXuongNgua, {make<iCommand>(T().yes, dismount),
                                                           iCommand::wayOut(T().cancel, GameCanvas::end_Dialog)});
}

void TabConfig::askToChatWorld() {
    Ref<iCommand> confirm = make<iCommand>(T().chat, [] {
        Ref<InputDialog> form = GameCanvas::currentDialog().as<InputDialog>();
        // If the current dialog is not the input form, the text counts as empty. An empty text
        // returns at once and leaves the form open for another try.
        std::string text = form ? Text::trimmed(form->getText()) : "";
        if (text.empty()) return;
        std::string price =
            " (" + T().phi + " " + std::to_string(TabShopNew::PriceChatWorld()) + " " + T().gem + ")";
        // The text is copied into the button, because this second dialog no longer has the form to
        // read it from.
        GameCanvas::start_Left_Dialog(T().kenhthegioi + price + T().noidungnhusau + "\n" + text,
                                      make<iCommand>(T().chat, [text] {
                                          // The dialog stays open when Chat_World returns false,
                                          // so the player can press again.
                                          if (GlobalService::Chat_World(text)) GameCanvas::end_Dialog();
                                      }));
    });
    GameCanvas::setDialog(make<InputDialog>(T().nhapnoidung, confirm, false, T().textkenhthegioi));
}

} // namespace duskhold
