/*
 * Holds the state of a tab's client and drives its ticks and frames. A tick first ages counters
 * and timers, then gives the input to the one thing in front, then updates the screen and what
 * runs beside it, and last deals with a lost connection. A frame paints the screen, the dialogs
 * and panels over it and the curtain. Both rest on the same slots for the screen, the dialogs and
 * the menu, so whatever is put there gets input and is painted. init() must have run before the
 * first tick or frame.
 */
#include "app/GameCanvas.h"

#include "app/FirstMoment.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/GameCanvasServers.h"
#include "app/Layers.h"
#include "app/Main.h"
#include "app/MainDialog.h"
#include "app/Menu2.h"
#include "app/MsgDialog.h"
#include "app/TField.h"
#include "app/TemCanvas.h"
#include "app/newinput.h"
#include "automation/ModManager.h"
#include "automation/ModMenuUI.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/LoadMapScreen.h"
#include "game/MiniMap.h"
#include "game/MiniMapFull_Screen.h"
#include "game/PaintInfoGameScreen.h"
#include "game/WorldMapScreen.h"
#include "host/ScreenKeyboard.h"
#include "items/Orders.h"
#include "items/TabRebuildItem.h"
#include "items/TabScreenNew.h"
#include "login/LoginScreen.h"
#include "login/LoginSettingDialog.h"
#include "login/LogoScreen.h"
#include "login/SelectCharScreen.h"
#include "net/GlobalLogicHandler.h"
#include "net/GlobalMessageHandler.h"
#include "platform/CRes.h"
#include "platform/CreateImageStatic.h"
#include "platform/Rms.h"
#include "platform/mGraphics.h"
#include "platform/mSound.h"
#include "platform/mSystem.h"
#include "platform/myReader.h"
#include "skills/DataSkillEff.h"
#include "skills/GameData.h"
#include "skills/ImageEffect.h"
#include "skills/ImageEffectAuto.h"
#include "social/ChatTextField.h"
#include "social/EventScreen.h"
#include "social/MsgChat.h"
#include "world/CharPartInfo.h"
#include "world/ObjectData.h"
#include "world/Player.h"
#include "world/WeaponInfo.h"

namespace duskhold {

PerTab<Ref<MainScreen>> GameCanvas::currentScreen;
PerTab<Ref<MainDialog>> GameCanvas::currentDialog, GameCanvas::subDialog;
// Made on its own, since front() reads isShowMenu without asking whether there is a menu.
PerTab<Ref<Menu2>> GameCanvas::menu2 = [] { return make<Menu2>(); };

// init() fills only a part of these slots; createChar, story and clan, for instance, are still
// empty after it.
PerTab<Ref<LogoScreen>> GameCanvas::logo;
PerTab<Ref<LoginScreen>> GameCanvas::login;
PerTab<Ref<List_Ip_Server_Screen>> GameCanvas::listIp;
PerTab<Ref<SelectCharScreen>> GameCanvas::selectChar;
PerTab<Ref<CreateChar>> GameCanvas::createChar;
PerTab<Ref<StoryScreen>> GameCanvas::story;
PerTab<Ref<GameScreen>> GameCanvas::game;
PerTab<Ref<LoadMapScreen>> GameCanvas::load;
PerTab<Ref<WorldMapScreen>> GameCanvas::worldmap;
PerTab<Ref<MiniMapFull_Screen>> GameCanvas::fullMiniMap;
PerTab<Ref<TabScreenNew>> GameCanvas::AllInfo, GameCanvas::shopNpc, GameCanvas::foodPet;
PerTab<Ref<Buy_Sell_Screen>> GameCanvas::buy_sell;
PerTab<Ref<Info_Other_Player>> GameCanvas::info_other_player;
PerTab<Ref<infoShow>> GameCanvas::showMount;
PerTab<Ref<Clan_Screen>> GameCanvas::clan;
PerTab<Ref<EventScreen>> GameCanvas::mevent;
PerTab<Ref<MsgChat>> GameCanvas::msgchat;
PerTab<Ref<LoadMap>> GameCanvas::loadmap;
PerTab<Ref<MiniMap>> GameCanvas::minimap;
PerTab<Ref<MapBackGround>> GameCanvas::mapBack;

PerTab<int> GameCanvas::w, GameCanvas::h;
PerTab<bool> GameCanvas::isSmallScreen, GameCanvas::lowGraphic;

PerTab<int> GameCanvas::gameTick;
PerTab<int64_t> GameCanvas::timeNow;
PerTab<int> GameCanvas::hLoad;

PerTab<bool> GameCanvas::isVN_Eng = true;
// -1 stands for no stored version.
PerTab<int> GameCanvas::IndexRes = -1, GameCanvas::IndexCharPar = -1;
PerTab<int> GameCanvas::naptien;

namespace {

// Ticks that the on-screen keyboard has been open.
PerTab<int> timeOpenKeyBoard;

// A record of the player's settings, byte by byte; one that is missing or cut short changes nothing.
template <class Read> void readSetting(const std::string& name, Read read) {
    std::optional<Bytes> record = Rms::loadRMS(name);
    if (!record || record->empty()) return;
    myReader in(*record);
    // Each caller reads a single value, so when the record is too short the exception comes before
    // the assignment and the old value stays.
    try {
        read(in);
    } catch (const std::exception&) {
    }
}

// Strangers come and go; what they wore and what they cast goes after them.
void removeIdlePictures() {
    constexpr int ticksBetweenSweeps = 200;
    // gameTick runs from 0 to 10000, so this is true at 200, 400 and so on.
    if (GameCanvas::gameTick() % ticksBetweenSweeps != 0) return;
    ImageEffect::removeIdle();
    ImageEffectAuto::removeIdle();
    DataSkillEff::removeIdle();
    CharPartInfo::removeIdle();
    WeaponInfo::removeIdle();
    GameData::removeIdle();
    ObjectData::removeIdle();
}

// A tap counts in one tick, also when whatever it was for has failed.
struct UsedTap {
    ~UsedTap() {
        GameCanvas::isPointerClick() = GameCanvas::isPointerSelect() = GameCanvas::isPointerRelease() = false;
    }
};

} // namespace

// --- the beginning ---

void GameCanvas::loadVersions() {
    // Without this a second call would keep the old numbers when a record has gone.
    IndexRes() = IndexCharPar() = -1;
    // One byte here and two below: the widths have to match what was stored.
    readSetting("isIndexRes", [](myReader& in) { IndexRes() = in.readByte(); });
    readSetting("isIndexPart", [](myReader& in) { IndexCharPar() = in.readShort(); });
}

void GameCanvas::init() {
    readSetting("isLowDevice", [](myReader& in) { lowGraphic() = in.readByte() == 1; });
    loadVersions();

    mSound::loadSwitches();
    CreateImageStatic::LoadImage();
    PaintInfoGameScreen::isLevelPoint() = Main::isPC();
    PaintInfoGameScreen::loadPaintInfo();

    loadmap() = make<LoadMap>();
    minimap() = make<MiniMap>();
    login() = make<LoginScreen>();
    game() = make<GameScreen>();
    load() = make<LoadMapScreen>();
    worldmap() = make<WorldMapScreen>();
    fullMiniMap() = make<MiniMapFull_Screen>();
    selectChar() = make<SelectCharScreen>();
    mevent() = make<EventScreen>();
    msgchat() = make<MsgChat>();
    AllInfo() = make<TabScreenNew>();
    logo() = make<LogoScreen>(); // installs the list of servers
    logo()->Show();
    // Comes last, so that the handler finds the screens and the map above already made.
    Session_ME::setHandler(make<GlobalMessageHandler>());
}

// --- a tick ---

GameCanvas::Front GameCanvas::front() {
    // The order of these questions is the order of precedence. With a dialog over an open menu the
    // dialog has the input, and the menu gets it back once the dialog is gone.
    if (currentDialog()) return Front::Dialog;
    if (menu2()->isShowMenu) return Front::Menu;
    if (subDialog()) return Front::SubDialog;
    if (ModMenuUI::isShow()) return Front::ModPanel;
    if (LoginSettingDialog::BlocksInput()) return Front::LoginSettings;
    return ChatTextField::isShow() ? Front::ChatLine : Front::Screen;
}

namespace {

void updateScreenInput() {
    // The reference keeps the screen alive when its own keys lead to another one; the pointer of
    // this tick still goes to the old screen.
    Ref<MainScreen> screen = GameCanvas::currentScreen();
    if (screen == GameCanvas::login()) LoginSettingDialog::UpdateKey();
    // Asked after UpdateKey(), which may just have opened the settings: the screen must not take
    // the same press.
    if (LoginSettingDialog::BlocksInput()) return;
    screen->updatekey();
    screen->updatePointer();
}

void updateInput() {
    using GameCanvas::Front;
    // Remembered so that the panel is updated once in a tick. If the call below opens it, front()
    // is ModPanel at the switch, but the key that opened it is not handed over a second time.
    const bool wasPanelOpen = ModMenuUI::isShow();
    // The comparison depends on the order of the values of Front: those after ModPanel have a
    // lower precedence.
    if (GameCanvas::front() > Front::ModPanel) ModMenuUI::UpdateKey();

    switch (GameCanvas::front()) {
    case Front::Dialog: return GameCanvas::currentDialog()->update();
    case Front::Menu: GameCanvas::menu2()->updateMenu(); return GameCanvas::menu2()->updateMenuKey();
    case Front::SubDialog: return GameCanvas::subDialog()->update();
    case Front::ModPanel:
        if (wasPanelOpen) ModMenuUI::UpdateKey();
        return;
    case Front::LoginSettings: return LoginSettingDialog::UpdateKey();
    case Front::ChatLine: ChatTextField::gI()->updatekey(); return ChatTextField::gI()->updatePointer();
    case Front::Screen: return updateScreenInput();
    }
}

// Marks what runs as done by the player's own input. FirstMoment::allows() lets commands through
// unjudged outside of it. The destructor takes the mark away also when a handler throws.
struct HandAtWork {
    HandAtWork() { GameCanvas::isHandAtWork() = true; }
    ~HandAtWork() { GameCanvas::isHandAtWork() = false; }
};

// In the game a key stays pressed until the character has used it. Elsewhere it counts in one tick: what it meant
// there it doesn't mean later.
void useInput() {
    const HandAtWork hand;
    // Asked before the input is used, because that may close a dialog and lead back to the game.
    // The key that closed it would otherwise stay pressed for the character.
    const bool isPadUsed = GameCanvas::isPadUsed();
    updateInput();
    if (isPadUsed) GameCanvas::keyMyPressed().fill(false);
}

void tellOfLostConnection() {
    // Cleared first, so that one loss brings one message.
    GlobalLogicHandler::isDisconnect() = false;
    MsgDialog::showDisconnect();
    Ref<Player> player = GameScreen::player();
    // The connection may be lost before there is a character.
    if (!player) return;
    player->resetAction();
    Player::autoFire().pause();
}

// The picture moves up while the on-screen keyboard covers what the player types into.
void liftForKeyBoard() {
    // The first ten ticks change nothing; the picture moves in the eleventh.
    constexpr int delay = 10;
    if (!host::ScreenKeyboard::isVisible()) {
        mGraphics::addYWhenOpenKeyBoard() = timeOpenKeyBoard() = 0;
        return;
    }
    if (++timeOpenKeyBoard() <= delay) return;
    // Only the login screen is lifted, and by no more than the y of the name field, which would
    // otherwise leave the picture at the top: with y at 40 it is 40, not 50 or 55.
    if (GameCanvas::currentScreen() == GameCanvas::login())
        mGraphics::addYWhenOpenKeyBoard() =
            std::min(mGraphics::zoomLevel() == 1 ? 55 : 50, LoginScreen::tfusername()->y);
}

} // namespace

void GameCanvas::update() {
    // Declared first and so destroyed last: all that runs in this tick can still see the tap.
    UsedTap tap;
    // Set in each tick, so on such a device the stored setting has no effect.
    if (mGraphics::zoomLevel() == 1 && !Main::isPC()) lowGraphic() = true;
    liftForKeyBoard();
    gameTick() = gameTick() < 10000 ? gameTick() + 1 : 0;
    // The stored time is refreshed every fifth tick, so it lags by up to four; what needs it exact
    // asks mSystem.
    if (gameTick() % 5 == 0) timeNow() = mSystem::currentTimeMillis();
    removeIdlePictures();
    // With a height of 320 it loses 32 in a tick. It may end below 0, which is why it is compared
    // with > 0 and not with 0.
    if (hLoad() > 0) hLoad() -= h() / 10;
    if (setShowEvent()) {
        PaintInfoGameScreen::updateInfoServer();
        PaintInfoGameScreen::updateInfoCharServer();
        PaintInfoGameScreen::updateInfoChar();
        PaintInfoGameScreen::updateEvent();
    }

    newinput::SuppressGameplayInput();
    ModMenuUI::EnsureScreenContext();
    // Before the screen's update, so that a press takes effect in the same tick. It may also
    // change the screen, so currentScreen() is asked again below.
    useInput();
    currentScreen()->update();
    Orders::update();
    ModManager::Update();
    TabRebuildItem::UpdateAutoContext();

    // A countdown in ticks: set to 3, it frees the camera in the third tick. At 0 none is running,
    // and isMoveCamera is left alone.
    if (GameScreen::timeResetCam() > 0 && --GameScreen::timeResetCam() == 0) GameScreen::isMoveCamera() = false;
    GlobalLogicHandler::update();
    // Follows the handler's update, so that a loss noticed there is told in the same tick.
    if (GlobalLogicHandler::isDisconnect()) tellOfLostConnection();
    showTip();
}

void GameCanvas::closeKeyBoard() {
    // Puts the picture back at once instead of in the next tick, and lets the delay start anew for
    // the next opening.
    mGraphics::addYWhenOpenKeyBoard() = timeOpenKeyBoard() = 0;
    Main::closeKeyBoard();
}

// --- a frame ---

namespace {

void paintNews(mGraphics& g) {
    if (!GameCanvas::setShowEvent()) return;
    PaintInfoGameScreen::paintInfoChar(g);
    PaintInfoGameScreen::paintShowEvent(g); // on a small phone it comes down over the notices
}

// What has the input before everything beneath it.
void paintTopmost(mGraphics& g) {
    // At most one of the three is painted, in the order of front(). The chat line also gives way
    // to a sub-dialog, which has the input before it.
    if (Ref<MainDialog> dialog = GameCanvas::currentDialog())
        dialog->paint(g);
    else if (GameCanvas::menu2()->isShowMenu)
        GameCanvas::menu2()->paintMenu(g);
    else if (ChatTextField::isShow() && !GameCanvas::subDialog())
        ChatTextField::gI()->paint(g);
}

void paintCurtain(mGraphics& g) {
    // Black for as long as update() is still counting hLoad down.
    if (GameCanvas::hLoad() <= 0) return;
    g.setColor(0);
    g.fillRect(0, 0, GameCanvas::w(), GameCanvas::h());
}

} // namespace

void GameCanvas::paint(mGraphics& g) {
    // Needed in each frame: FirstMoment measures how long a window has been in view by these
    // calls, and takes a gap of more than a second as a new sight.
    FirstMoment::onPaint();
    // References held for the whole frame. There may be no screen behind and no sub-dialog, so
    // both are tested before they are painted.
    const Ref<MainScreen> screen = currentScreen(), behind = screen->behind();
    const Ref<MainDialog> dialog = subDialog();
    // Listed from back to front, with the curtain at the end because it has to cover all the
    // others.
    paintLayers(
        g,
        [&] {
            if (behind) behind->paint(g);
        },
        [&] { screen->paint(g); }, [&] { paintNews(g); },
        [&] {
            if (dialog) dialog->paint(g);
        },
        [&] { paintTopmost(g); }, [&] { ModMenuUI::Paint(g); }, [&] { LoginSettingDialog::Paint(g); },
        [&] { paintCurtain(g); });
}

// Also false before the first screen is shown, when the slot is still empty.
bool GameCanvas::setShowEvent() { return currentScreen() && !currentScreen()->isBeforeGame(); }

void GameCanvas::resetTrans(mGraphics& g) {
    constexpr int margin = 200;
    // Adding the negated offset brings it back to 0.
    g.translate(-g.getTranslateX(), -g.getTranslateY());
    // The clip reaches 200 pixels past each edge: at a width of 480 it goes from -200 to 680.
    g.setClip(-margin, -margin, w() + 2 * margin, h() + 2 * margin);
}

void GameCanvas::loadCaptionCmd() {
    // The login and character screens are used without a test, so init() must have made them.
    login()->setCaptionCmd();
    GameScreen::setCaptionCmd();
    selectChar()->setCaptionCmd();
}

} // namespace duskhold
