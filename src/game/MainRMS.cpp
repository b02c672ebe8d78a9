/*
 * Keeps settings and progress on the server as blocks of bytes, each under an id. setLoadRMS hands
 * an arrived block to its reader. setSaveAuto and setSaveTouch write their fields in the order in
 * which setLoadAuto and setLoadTouch read them, so a change to one side needs the same change to
 * the other. The automatic settings also become a text, showAuto, which tellOfAuto shows in a
 * dialog once the game is in front.
 */
#include "game/MainRMS.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/MsgDialog.h"
#include "game/GameScreen.h"
#include "game/LoadMapScreen.h"
#include "game/PaintInfoGameScreen.h"
#include "items/TabSkillsNew.h"
#include "net/GlobalService.h"
#include "platform/Text.h"
#include "platform/myReader.h"
#include "platform/myWriter.h"
#include "skills/Skill.h"
#include "social/MainHelp.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold {

PerTab<bool> MainRMS::isLoadBegin;
PerTab<std::string> MainRMS::showAuto;
PerTab<bool> MainRMS::isLoadShowAuto = true;

void MainRMS::RequietRMS() {
    constexpr int ask = 1;
    GlobalService::Save_RMS_Server(ask, SKILL);
    // Runs at once with no bytes, without waiting for the server's answer, which has to come
    // through setLoadRMS separately.
    setLoadRMS(SKILL, {});
}

void MainRMS::setLoadRMS(int id, ByteView mdata) {
    switch (id) {
    case SKILL:
        if (GameScreen::player()) TabSkillsNew::loadSkill(mdata);
        break;
    case HELP: setLoadHelp(mdata); break;
    case BEGIN_GAME:
        GameScreen::help()->loadBeginGame(mdata);
        // Set after the data is taken over, because LoadMapScreen::update enters the map as soon
        // as it sees this flag.
        isLoadBegin() = true;
        break;
    case AUTO:
        // An empty block leaves the present settings; setLoadAuto could not read its fixed fields
        // from it.
        if (!mdata.empty()) setLoadAuto(mdata);
        break;
    case TOUCH:
        if (!mdata.empty()) setLoadTouch(mdata);
        break;
    }
}

void MainRMS::setLoadHelp(ByteView mdata) {
    GameScreen::help()->LoadStep(mdata);
    // Outside the game the next step waits for LoadMapScreen::enterMap; in the game it is taken
    // right away.
    GameCanvas::load()->isLoadHelp = GameCanvas::currentScreen() != GameCanvas::game();
    if (!GameCanvas::load()->isLoadHelp) GameScreen::help()->setNext();
}

void MainRMS::setLoadTouch(ByteView mdata) {
    myReader in(mdata);
    PaintInfoGameScreen::isLevelPoint() = in.readBoolean();
    // A block may end after the first flag; the second then keeps its present value.
    if (in.available() > 0) PaintInfoGameScreen::isShowInfoAuto() = in.readBoolean();
    PaintInfoGameScreen::setPosTouch();
}

void MainRMS::save(int id, ByteView mdata) {
    constexpr int store = 0;
    GlobalService::Save_RMS_Server(store, id, mdata);
}

void MainRMS::setSaveAuto() {
    const std::optional<AutoGetItem>& pickUp = Player::autoItem();
    // Without a choice the default values are written, so the fields behind them stay at the same
    // place.
    AutoGetItem choice = pickUp.value_or(AutoGetItem());
    myWriter out;
    out.writeBoolean(Player::isAutoHPMP());
    for (int percent : MsgDialog::mHPMP()) out.writeByte(percent);
    out.writeBoolean(pickUp.has_value());
    out.writeByte(choice.valueColorItem);
    out.writeByte(choice.isGetMoney);
    out.writeByte(choice.isGetPotion);
    out.writeBoolean(Player::isAutoBuff());
    for (const MsgDialog::BuffSlot& slot : MsgDialog::Autobuff()) out.writeBoolean(slot.isOn);
    save(AUTO, out.getData());
}

void MainRMS::setLoadAuto(ByteView data) {
    // A flag, two percentages, a flag, three choices and a flag make 8 bytes. The buff slots after
    // them may be missing.
    constexpr int fixedPart = 8;
    myReader in(data);
    in.checkedCount(fixedPart);
    Player::isAutoHPMP() = in.readBoolean();
    for (int& percent : MsgDialog::mHPMP()) percent = in.readByte();
    bool picksUp = in.readBoolean();
    // The three choices are read even when picking up is off, because the buff flag lies behind
    // them.
    AutoGetItem choice;
    choice.valueColorItem = in.readByte();
    choice.isGetMoney = in.readByte();
    choice.isGetPotion = in.readByte();
    if (picksUp) Player::autoItem() = choice;
    Player::isAutoBuff() = in.readBoolean();
    // Slots beyond the end of a shorter block keep their state.
    for (MsgDialog::BuffSlot& slot : MsgDialog::Autobuff())
        if (in.available() > 0) slot.isOn = in.readBoolean();

    // Comes after the settings, since describeAuto reads them back from their places. If the panel
    // is switched off the text is empty, and tellOfAuto stays silent.
    showAuto() = PaintInfoGameScreen::isShowInfoAuto() ? describeAuto(picksUp) : "";
    // The screen is tested first, so that outside the game tellOfAuto does not use up its single
    // showing.
    if (GameCanvas::currentScreen() != GameCanvas::game() || !tellOfAuto()) return;
    Player::timeStand() = 1;
}

namespace {

std::string describePotions() {
    std::string text = Text::trimmed(T().autoHP);
    for (int row = 0; row < 2; ++row)
        text += "\n  +" + Text::trimmed(T().mAuto.at(row)) + " " + std::to_string(MsgDialog::mHPMP()[row]) + "%";
    return text;
}

std::string describePickUp(const AutoGetItem& choice) {
    // In the order of the text rows, which differs from the block: there money comes before
    // potions.
    const int values[] = {choice.valueColorItem, choice.isGetPotion, choice.isGetMoney};
    std::string text = Text::trimmed(T().autoItem);
    for (int row = 0; row < 3; ++row) {
        const auto& choices = T().mValueAutoItem.at(row);
        int last = int(choices.size()) - 1, value = values[row];
        bool isKnown = value >= 0 && value <= last; // else nothing, which comes last
        text += "\n  +" + T().mAutoItem.at(row) + choices.at(isKnown ? value : last);
    }
    return text;
}

std::string describeBuffs() {
    std::string text = T().autoBuff;
    // A slot that is on but has no skill behind it is left out of the text.
    for (const MsgDialog::BuffSlot& slot : MsgDialog::Autobuff())
        if (auto skill = TabSkillsNew::vecPaintSkill().elementAt(slot.paintSkill); skill && slot.isOn)
            text += "\n  " + skill->name;
    return text;
}

} // namespace

std::string MainRMS::describeAuto(bool picksUp) {
    std::string text;
    auto add = [&](const std::string& part) { text += (text.empty() ? "" : "\n") + part; };
    if (Player::isAutoHPMP()) add(describePotions());
    // Only valid while autoItem holds a value; setLoadAuto fills it before it passes true.
    if (picksUp) add(describePickUp(*Player::autoItem()));
    if (Player::isAutoBuff()) add(describeBuffs());
    return text;
}

bool MainRMS::tellOfAuto() {
    // An empty text returns before the flag is cleared, so settings that arrive later can still be
    // shown once.
    if (showAuto().empty() || !isLoadShowAuto()) return false;
    isLoadShowAuto() = false;
    GameCanvas::start_Show_Dialog(Text::trimmed(T().autoFire) + "\n" + showAuto(), T().auto_);
    return true;
}

void MainRMS::setSaveTouch() {
    myWriter out;
    out.writeBoolean(PaintInfoGameScreen::isLevelPoint());
    out.writeBoolean(PaintInfoGameScreen::isShowInfoAuto());
    save(TOUCH, out.getData());
}

} // namespace duskhold
