/*
 * Shows the account's characters side by side and takes the chosen one into the game.
 * setPosPaint() receives them; a tap or the select command leads to doSelect(), which opens the
 * creation screen for an empty slot or starts a blow for a character. update() counts the blow's
 * ticks and then calls enterGame(), which tells the server and opens the loading screen. While
 * objSelect is set a choice is under way, and keys and taps on the slots are ignored. With
 * automatic login update() enters without waiting for the player.
 */
#include "login/SelectCharScreen.h"

#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/GameCanvasServers.h"
#include "app/Main.h"
#include "app/iCommand.h"
#include "automation/ModManager.h"
#include "game/GameScreen.h"
#include "game/LoadMapScreen.h"
#include "game/MainRMS.h"
#include "game/PaintInfoGameScreen.h"
#include "login/BackGround.h"
#include "login/CreateChar.h"
#include "login/LoginScreen.h"
#include "login/Notices.h"
#include "net/GlobalLogicHandler.h"
#include "net/GlobalService.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "platform/mSound.h"
#include "skills/FrameImage.h"
#include "skills/SplashSkill.h"
#include "social/MainHelp.h"
#include "tabs/ClientSlot.h"
#include "texts/T.h"
#include "world/MainObject.h"
#include "world/Player.h"

namespace duskhold {

PerTab<mVector<Ref<MainObject>>> SelectCharScreen::VecSelectChar;
// -1 until a character has entered the game. LoginScreen::repeatLogin() sends it to come back as
// the same one, and LoginScreen::login() resets it for another user.
PerTab<int> SelectCharScreen::IDCHAR(-1);
PerTab<bool> SelectCharScreen::isSelectOk;

namespace {

constexpr int SELECT = 0, EXIT = 1;
constexpr int centre = mGraphics::HCENTER | mGraphics::VCENTER;
constexpr int hatHeight = 4, clanHeight = 18;

} // namespace

SelectCharScreen::SelectCharScreen() { layOut(); }

// Builds the commands anew, which also gives them the captions of the current language, and puts
// the characters back on their places. Anything that changes the list or the size has to call it.
void SelectCharScreen::layOut() {
    cmdSelect = make<iCommand>(T().select, SELECT);
    cmdExit = make<iCommand>(T().exit, EXIT);
    if (auto& face = PaintInfoGameScreen::fraBack())
        cmdExit->setPos(face->frameWidth / 2, GameCanvas::h() - face->frameHeight / 2, face, "");
    left = cmdExit;
    // Elsewhere there is no select command at the centre; a tap on the slot does its work.
    if (Main::isPC()) center = cmdSelect;
    for (int slot = 0; slot < VecSelectChar().size(); ++slot) {
        MainObject& character = *VecSelectChar().elementAt(slot);
        character.x = placeOf(slot).x;
        character.y = placeOf(slot).y;
    }
}

void SelectCharScreen::setCaptionCmd() { layOut(); }

// Slot 1 stands in the middle and 25 pixels higher. With hw() at 160 and a height of 240 the first
// three places are (80, 180), (160, 155) and (240, 180).
SelectCharScreen::Place SelectCharScreen::placeOf(int slot) const {
    constexpr int distance = 80;
    return {GameCanvas::hw() + distance * (slot - 1), GameCanvas::h() - (slot == 1 ? 85 : 60)};
}

// Drops what exceeds the slots, then marks the character that was played last. If the marked slot
// turns out empty, the mark goes to the first.
void SelectCharScreen::setPosPaint(mVector<Ref<MainObject>> characters) {
    while (characters.size() > slots) characters.removeElementAt(slots);
    VecSelectChar() = std::move(characters);
    for (int slot = 0; slot < VecSelectChar().size(); ++slot)
        if (VecSelectChar().elementAt(slot)->ID == IDCHAR()) selectChar = slot;
    if (!VecSelectChar().elementAt(selectChar)) selectChar = 0;
    layOut();
}

void SelectCharScreen::Show() {
    mSound::stopSoundAll();
    mSound::playMus(LoginScreen::MusicRandom());
    // Drops a blow that was cut off, which would otherwise go on and enter the game by itself.
    objSelect = nullptr;
    timeSelect = 0;
    GameScreen::Vecplayers().removeAllElements();
    MainScreen::Show();
    isSelectOk() = false;
    PaintInfoGameScreen::setNameServer(GameCanvas::listServer().at(GameCanvas::IndexServer()).name);
}

// An empty slot leads to the creation of a character. For a filled one nothing is sent yet;
// setting objSelect and the counter lets update() finish the choice.
void SelectCharScreen::doSelect() {
    Ref<MainObject> character = VecSelectChar().elementAt(selectChar);
    if (!character) {
        mSound::playSound(mSound::SOUND_EFF_CLICK);
        GameCanvas::createChar() = make<CreateChar>();
        GameCanvas::createChar()->Show();
        return;
    }
    bool isRanged = character->clazz == MainObject::PHAPSU || character->clazz == MainObject::XATHU;
    objSelect = character;
    timeSelect = 1;
    character->Direction = MainObject::DIR_DOWN;
    character->PlashNow = make<SplashSkill>();
    character->PlashNow->setPlash(character->clazz == MainObject::XATHU ? SplashSkill::PLASH_SUNG_MIN_6
                                                                        : SplashSkill::PLASH_MIN_6);
    character->beginFire();
    mSound::playSound(isRanged ? mSound::SOUND_PS_LV5 : mSound::SOUND_KIEM_LV4);
}

void SelectCharScreen::enterGame(MainObject& character) {
    // Remembered for a login after a lost connection.
    IDCHAR() = character.ID;
    ModManager::onCharacterChosen(character);
    Player::forgetHabits();
    GlobalService::select_char(0, character.ID);
    // The map waits for what belongs to this character.
    LoadMapScreen::isNextMap() = GameCanvas::load()->isLoadSkill = MainRMS::isLoadBegin() = false;
    MainRMS::isLoadShowAuto() = true;
    Player::isNewPlayer() = false;
    waiting() = nullptr; // a page for the one before him
    GameCanvas::load()->Show();
    if (const Ref<MainHelp>& help = GameScreen::help()) help->Step = -1;
    for (int record : {MainRMS::BEGIN_GAME, MainRMS::HELP}) GlobalService::Save_RMS_Server(1, record);
}

void SelectCharScreen::update() {
    constexpr int blow = 17; // ticks
    PaintInfoGameScreen::updateInfoChar();
    BackGround::updateSky();
    for (const auto& character : VecSelectChar()) {
        character->updateActionPerson();
        character->updateEye();
    }
    // Follows the marked slot, because the same command selects a character or creates one.
    cmdSelect->caption = VecSelectChar().elementAt(selectChar) ? T().select : T().create;
    if (GlobalLogicHandler::isAutologin() && !VecSelectChar().isEmpty()) {
        // The list isn't empty here, so the first slot has a character to enter with even when the
        // marked one has none.
        if (!VecSelectChar().elementAt(selectChar)) selectChar = 0;
        return enterGame(*VecSelectChar().elementAt(selectChar));
    }
    // The counter starts at 1, so the 17th update after the choice reaches 18 and enters. The
    // exchange empties objSelect, so it happens once, and its result keeps the character alive
    // during the call.
    if (objSelect && ++timeSelect > blow) enterGame(*std::exchange(objSelect, nullptr));
}

void SelectCharScreen::updatekey() {
    // Also holds back the select command during the blow, so a second press can't start it again.
    if (GlobalLogicHandler::isAutologin() || objSelect) return;
    for (int key : {GameKey::LEFT, GameKey::RIGHT})
        if (GameCanvas::keyMyHold()[key]) {
            selectChar = resetSelect(selectChar + (key == GameKey::LEFT ? -1 : 1), slots - 1, true);
            // Makes one press move the mark by one slot; with both keys down, left is taken and
            // right is no longer seen.
            GameCanvas::clearKeyHold();
        }
    MainScreen::updatekey();
}

void SelectCharScreen::updatePointer() {
    if (GlobalLogicHandler::isAutologin()) return;
    // Slots take no taps during a blow, but the commands handled by MainScreen below still do.
    for (int slot = 0; slot < slots && !objSelect; ++slot) {
        Place place = placeOf(slot);
        // The area reaches from 65 above the character's place to 25 below it. At 50 wide and 80
        // apart, neighbours leave 30 pixels between them.
        if (!GameCanvas::takeTap(place.x - 25, place.y - 65, 50, 90)) continue;
        selectChar = slot;
        return doSelect();
    }
    MainScreen::updatePointer();
}

void SelectCharScreen::keyBack() { commandTab(EXIT, -1); }

void SelectCharScreen::commandTab(int index, int) {
    if (index == SELECT) return doSelect();
    if (index == EXIT) ClientSlot::Logout();
}

// Painted from back to front: the cloud has to follow the logo that it passes over, and the
// characters the platform that they stand on.
void SelectCharScreen::paint(mGraphics& g) {
    BackGround::paint(g);
    g.drawImage(LoginScreen::logo(), GameCanvas::hw(), GameCanvas::hh() - 60, centre);
    BackGround::paint_CloudOnLogo(g);
    PaintInfoGameScreen::paintNameServer(g);
    BackGround::paint_FloatingPlatform(g);
    BackGround::paint_StaticCloud(g);
    for (int slot = 0; slot < slots; ++slot) paintSlot(g, slot);
    MainScreen::paint(g);
    paintAgeMark(g);
    paintHotLine(g, 0);
}

void SelectCharScreen::paintSlot(mGraphics& g, int slot) {
    Place place = placeOf(slot);
    Ref<MainObject> character = VecSelectChar().elementAt(slot);
    int top = place.y;
    if (character) {
        character->paintPlayer(g);
        // From here on top is the place above the head, from which the texts are measured. With
        // hOne at 40 and the place at 180 it is 136, so the level stands at 126 and the name at
        // 112.
        top -= character->hOne + hatHeight;
        Font3dWhite(g, T().level + std::to_string(character->Lv), place.x, top - 10, mFont::CENTER);
        character->paintIconClan(g, place.x, top - 32, 2);
    }
    Font3dWhite(g, character ? character->name : T().createChar, place.x, top - 24, mFont::CENTER);

    // A hand points at the slot that Return picks.
    if (!Main::isPC() || slot != selectChar || objSelect) return;
    // Lifts the hand above the clan's icon.
    if (character && character->myClan) top -= clanHeight;
    // The remainder runs from 0 to 4, so the hand sinks from 35 to 31 above top and jumps back up.
    g.drawImage(imgSelect(), place.x, top + GameCanvas::gameTick() % 5 - 35, centre);
}

} // namespace duskhold
