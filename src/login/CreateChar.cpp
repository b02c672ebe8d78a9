/*
 * Builds a new character out of four samples, one for each class, whose own fields hold the chosen
 * hair, eyes and head until create sends them to the server. A tap on a row reaches change through
 * commandPointer; it alters the sample that is shown or turns the carousel, and the captions are
 * then read back from the sample. The carousel is a row of samples 50 pixels apart under a moving
 * camera. update runs the little show and the camera, and paint cuts the row down to a window in
 * the panel.
 */
#include "login/CreateChar.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Main.h"
#include "app/TField.h"
#include "app/iCommand.h"
#include "game/PaintInfoGameScreen.h"
#include "login/BackGround.h"
#include "login/LoginScreen.h"
#include "login/Notices.h"
#include "login/SelectCharScreen.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/Text.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mSound.h"
#include "skills/FrameImage.h"
#include "skills/SplashSkill.h"
#include "tabs/ClientSlot.h"
#include "texts/T.h"
#include "world/Other_Players.h"

#include <algorithm>

namespace duskhold {

namespace {

constexpr int CREATE = 0, BACK = 1;
// Classes 0 and 1 share the hair styles 0 and 1, classes 2 and 3 the styles 2 and 3. The eyes are
// paired in the same way, counted from firstEye.
constexpr int classes = 4, choices = 2; // of hair and of eyes, for each pair of classes
constexpr int firstEye = 8;

// The panel: the carousel to the left, the rows of choices to the right.
constexpr int panelWidth = 200, panelHeight = 182, margin = 9;
constexpr int carouselStep = panelWidth / 4;

// The remainder of a negative number is negative in C++, so count is added before the second one:
// wrapped(-1, 4) is (-1 + 4) % 4 = 3.
int wrapped(int value, int count) { return (value % count + count) % count; }

int panelX() { return GameCanvas::hw() - panelWidth / 2; }
// On a small phone its upper edge is out of sight, and the rows are closer together.
int panelY() {
    constexpr int edge = 16;
    // At most 16 pixels of the panel go out of sight at the top, however low the screen is.
    return std::max(GameCanvas::hh() - panelHeight / 2 - GameCanvas::hCommand / 2, -edge);
}
// 36 pixels where the screen has room; one that is 150 high gives 30.
int rowHeight() { return std::min(panelHeight / 5, GameCanvas::h() / 5); }
int labelY(int row) { return panelHeight / 10 + rowHeight() * row; }

// Sample i stands at x = 40 + 50 * i, so a camera at 50 * i brings it to 40, the same spot for
// each class. Taking the class number for the hair, and with firstEye added for the eyes, starts
// each sample inside the range of its own pair.
Ref<MainObject> sampleOf(int clazz) {
    auto character = make<Other_Players>(clazz, MainObject::CAT_PLAYER, "", panelWidth / 5 + clazz * carouselStep,
                                         panelHeight / 5 * 2);
    character->clazz = static_cast<int8_t>(clazz);
    character->leg = character->body = character->hair = clazz;
    character->hat = character->wing = -1;
    character->head = character->weaponType = 0;
    character->eye = character->EyeMain = clazz + firstEye;
    // updateSample calls this without a check, so each sample needs one from the start.
    character->PlashNow = make<SplashSkill>();
    return character;
}

} // namespace

CreateChar::CreateChar() {
    // The samples and indexChar must be there before layOut, which places the camera by the index
    // and reads the captions from the sample.
    for (int clazz = 0; clazz < classes; ++clazz) samples.addElement(sampleOf(clazz));
    indexChar = CRes::random(classes);
    layOut();
}

// Can run again at any time: the buttons and the name field are made anew, while the samples and
// indexChar stay, and with them the choices made so far.
void CreateChar::layOut() {
    int buttonX = std::max(iCommand::wButtonCmd / 2, panelWidth / 4);
    int buttonY = std::min(GameCanvas::hh() + panelHeight / 2 + 4, GameCanvas::h() - iCommand::hButtonCmd / 2);
    cmdCreate = make<iCommand>(T().create, CREATE);
    cmdCreate->setPos(GameCanvas::hw() - buttonX, buttonY, nullptr, T().create);
    cmdBack = make<iCommand>(T().back, BACK);
    cmdBack->setPos(GameCanvas::hw() + buttonX, buttonY, nullptr, T().back);
    center = cmdCreate;
    left = cmdBack;

    int limit = classes * carouselStep;
    cameraSub().setAll(limit, 0, carouselStep * indexChar, 0);

    // The old field is held until its text and its focus have gone over to the new one, so a new
    // layout doesn't cost the typed name.
    Ref<TField> old = tfNameChar;
    constexpr int nameWidth = 84; // up to the rows of choices
    tfNameChar = make<TField>(panelX() + margin, GameCanvas::hh() + 10, nameWidth);
    tfNameChar->isnewTF = true;
    if (old) tfNameChar->setText(old->getText());
    if (old && old->isFocus()) tfNameChar->setFocus(true);

    const Ref<FrameImage>& face = PaintInfoGameScreen::fraButton2();
    // One class name too long for the button face makes all the rows plain, so that they look
    // alike.
    const bool isPlain =
        std::ranges::any_of(T().mClass, [&](const std::string& name) { return !iCommand::hasRoom(*face, name); });
    for (int row = 0; row < ROWS; ++row) {
        // The row number is the command's index, which commandPointer turns back into a Row. The
        // caption stays empty until setCaptions at the end.
        rowButtons[row] = make<iCommand>("", row, this);
        rowButtons[row]->isPlain = isPlain;
        rowButtons[row]->setPos(panelX() + panelWidth / 3 * 2, panelY() + labelY(row) + 23, face, "");
    }
    setCaptions();
}

void CreateChar::Show() {
    mSound::stopSoundAll();
    mSound::playMus(LoginScreen::MusicRandom());
    MainScreen::Show();
    if (Main::isPC()) tfNameChar->setFocus(true);
}

MainObject& CreateChar::sample() const { return *samples.elementAt(indexChar); }

std::string CreateChar::valueOf(Row row) const {
    const MainObject& character = sample();
    switch (row) {
    case CLASS: return T().mClass.at(indexChar);
    // The pair picks the table and the style its entry: class 3 with hair 2 reads entry 0 of table
    // 1. A value outside the tables would make at() throw, so change keeps each of them in range.
    case HAIR: return T().mCreateChar_HAIR.at(indexChar / choices).at(character.hair % choices);
    case EYES: return T().mCreateChar_EYE_FACE.at(0).at(character.EyeMain - firstEye);
    default: return T().mCreateChar_EYE_FACE.at(1).at(character.head);
    }
}

void CreateChar::setCaptions() {
    for (int row = 0; row < ROWS; ++row) rowButtons[row]->caption = valueOf(static_cast<Row>(row));
}

// The carousel goes on over its ends: there the neighbour stands once more, and the view jumps to it first.
void CreateChar::turnTo(int clazz) {
    // From class 0 to -1 the camera jumps to 200, where paintCarousel draws the first sample
    // again, and moves on to 150 for class 3. From class 3 to 4 it jumps to -50, where the last
    // one stands again, and moves to 0.
    if (clazz < 0) cameraSub().setCamera(panelWidth, 0);
    if (clazz >= classes) cameraSub().setCamera(-carouselStep, 0);
    indexChar = wrapped(clazz, classes);
    cameraSub().moveCamera(indexChar * carouselStep, 0);
    // The show starts from the beginning for the new class.
    timeChangeClass = 0;
}

void CreateChar::change(Row row, int by) {
    MainObject& character = sample();
    // The first class of the pair: 3 / 2 * 2 is 2.
    int pair = indexChar / choices * choices;
    switch (row) {
    // Counts within the pair: for class 3, hair 3 goes on to 2 + wrapped(3 + 1 - 2, 2) = 2.
    case HAIR: character.hair = pair + wrapped(character.hair + by - pair, choices); break;
    case EYES:
        // The same with firstEye on top: for class 2, eye 10 goes to 2 + 8 + wrapped(1, 2) = 11,
        // and the next step leads back to 10.
        character.EyeMain = pair + firstEye + wrapped(character.EyeMain + by - pair - firstEye, choices);
        character.setEye(character.EyeMain);
        break;
    case HEAD:
        // There are as many heads as the text table has names for them.
        character.head = wrapped(character.head + by, static_cast<int>(T().mCreateChar_EYE_FACE.at(1).size()));
        break;
    default: turnTo(indexChar + by);
    }
    // Needed after a turn too, since the new sample has its own hair, eyes and head.
    setCaptions();
}

// A tap goes one step forward; the earlier values come round again because each row wraps.
void CreateChar::commandPointer(int index, int) { change(static_cast<Row>(index), 1); }

void CreateChar::commandTab(int index, int) {
    if (index == CREATE) return create();
    if (index != BACK) return;
    // Without a character there is nothing to select, so going back then means logging out.
    if (!SelectCharScreen::VecSelectChar().isEmpty()) return GameCanvas::selectChar()->Show();
    ClientSlot::Logout();
}

void CreateChar::create() {
    constexpr int shortestName = 6;
    const std::string& name = tfNameChar->getText();
    // A name that is too short ends here with a message, and nothing is sent.
    if (Text::length(name) < shortestName) return GameCanvas::start_Ok_Dialog(T().nameMin6char);
    const MainObject& character = sample();
    GlobalService::create_char(indexChar, name, character.hair, character.EyeMain, character.head);
    GameCanvas::start_Wait_Dialog(T().pleaseWait, nullptr);
}

void CreateChar::update() {
    updateSample();
    // All four are kept moving, since the neighbours come into view while the carousel turns.
    for (const auto& character : samples) {
        character->updateActionPerson();
        character->updateEye();
    }
    tfNameChar->update();
    tfNameChar->liftAboveKeyBoard();
    // Two camera steps in each tick.
    for (int i = 0; i < 2; ++i) cameraSub().UpdateCameraCreate();
    BackGround::updateSky();
}

// A class shows itself: two blows, a few steps, then a quarter turn.
void CreateChar::updateSample() {
    MainObject& character = sample();
    // step is the count before the increase, so the first tick after turnTo is step 0.
    int step = timeChangeClass++;
    if (step == 0) {
        character.Direction = MainObject::DIR_DOWN;
    } else if (step == 10 || step == 30) {
        character.beginFire();
        character.PlashNow->setPlash(indexChar);
    } else if (step == 50) {
        character.Action = MainObject::AC_MOVE;
        character.f = 0;
        character.vx = 1; // walks on the spot: nothing moves it here
    } else if (step > 80) {
        // Back to 1 and not to 0: step 0 would turn the character to the front again and undo the
        // quarter turn made below.
        timeChangeClass = 1;
        character.resetAction();
        character.f = 0;
        character.Direction = (character.Direction + 1) % 4;
    }
}

void CreateChar::updatePointer() {
    // The row buttons are members of this screen alone, so they get the pointer here, before the
    // base class handles its own commands.
    for (auto& button : rowButtons) button->updatePointer();
    MainScreen::updatePointer();
}

void CreateChar::keyPress(int keyCode) {
    if (tfNameChar->isFocus()) tfNameChar->keyPressed(keyCode);
}

void CreateChar::keyBack() { cmdBack->perform(); }

void CreateChar::paint(mGraphics& g) {
    BackGround::paint(g);
    paintTabNew(g, panelX(), panelY(), panelWidth, panelHeight, true, 0);
    // From here to resetTrans the coordinates count from the panel's corner.
    g.translate(panelX(), panelY());
    for (int row = 0; row < ROWS; ++row)
        mFont::tahoma_7b_black.drawString(g, T().textCreateChar.at(row), panelWidth / 3 * 2, labelY(row),
                                          mFont::CENTER);
    // A wide label moves right so that its left half and the margin still fit: one of 100 pixels
    // is centred at 59 instead of 44.
    int toMiddle = std::max(panelWidth / 5 + 4, mFont::tahoma_7_black.getWidth(T().namePlayer) / 2 + margin);
    mFont::tahoma_7_black.drawString(g, T().namePlayer, toMiddle, panelHeight / 2 + 5, mFont::CENTER);

    // A window from x = 8 to 76 around the sample at 40. The clip is set before the camera's
    // shift, so it stays in place while the samples slide under it.
    g.setClip(8, 2, panelWidth / 5 * 2 - 12, panelHeight - 4);
    g.translate(-cameraSub().xCam, 0);
    paintCarousel(g);
    GameCanvas::resetTrans(g);

    // The buttons and the name field were placed in screen coordinates, so they have to wait until
    // the shift and the clip are gone.
    for (auto& button : rowButtons) button->paint(g, 0, 0);
    tfNameChar->paint(g);
    paintAgeMark(g);
    paintHotLine(g, 0);
    MainScreen::paint(g);
}

// The neighbours show only while it turns: their weapons would reach into the picture.
void CreateChar::paintCarousel(mGraphics& g) {
    if (cameraSub().xCam == indexChar * carouselStep) return paintSample(g, sample(), 0);
    // The copies close the ring: the first sample stands again one step after the last, and the
    // last one step before the first, just where turnTo lets the camera jump.
    paintSample(g, *samples.firstElement(), classes * carouselStep);
    paintSample(g, *samples.lastElement(), -classes * carouselStep);
    for (const auto& character : samples) paintSample(g, *character, 0);
}

void CreateChar::paintSample(mGraphics& g, MainObject& character, int dx) {
    g.translate(dx, 0);
    character.paintPlayer(g);
    // Undoes the shift, so the next sample is again drawn from the camera's origin.
    g.translate(-dx, 0);
}

} // namespace duskhold
