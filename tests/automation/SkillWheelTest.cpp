/*
 * Checks the wheel of ten skill slots: how they are filled, stored for each character and changed,
 * and how taps and digit keys on them act. The fixture teaches six skills through the static
 * tables that SkillWheel reads. AutoTargetRange() serves two ends, since it gives a distance and
 * also loads the slots of the current character, so it is called before slots() where a test
 * relies on them. A slot holds the number of a skill, or -1 when it is empty.
 */
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasScreens.h"
#include "automation/AutoPlay.h"

#include "automation/ModMenuUI.h"
#include "automation/SkillWheel.h"
#include "items/TabSkillsNew.h"
#include "skills/MainListSkill.h"
#include "skills/Skill.h"
#include "texts/T.h"

#include <gmock/gmock.h>

namespace duskhold::test {
namespace {

using host::Key;
using testing::ElementsAre;

class SkillWheelTest : public testing::Test {
public:
    // Four attacks reach 100; the buff and the passive skill get 900, so that a test notices if
    // their range is counted by mistake.
    SkillWheelTest() {
        for (int id = 0; id < 4; ++id) learn(id, "Chiêu " + std::to_string(id), 100);
        learn(4, "Hồi phục", 900)->typeSkill = Skill::BUFF;
        learn(5, "Thân pháp", 900)->typeSkill = Skill::PASSIVE;
    }

    static Ref<Skill> learn(int id, const std::string& name, int range) {
        auto skill = make<Skill>();
        skill->Id = id;
        skill->name = name;
        skill->range = range;
        // Three levels are described and the skill stands at level 1.
        skill->mLvSkill.resize(3);
        TabSkillsNew::vecPaintSkill().addElement(skill);
        Player::mCurentLvSkill()[id] = 1;
        return skill;
    }
    void choose(const std::string& caption) {
        for (const auto& item : GameCanvas::menu2()->menuItems)
            if (item->caption.starts_with(caption)) return item->perform();
        ADD_FAILURE() << "no entry " << caption;
    }
    static std::vector<int> slots() { return {SkillWheel::Slots().begin(), SkillWheel::Slots().end()}; }

    AutoPlay play;
};

TEST_F(SkillWheelTest, BeginsWithTheSkillsThatCanBeCast) {
    Player::mhotkey()[0][2].setHotKey(3, HotKey::SKILL, 0);
    SkillWheel::AutoTargetRange();
    // Skill 3 comes forward to second place because a hotkey was given to it. The buff follows the
    // attacks, and the passive skill 5 gets no slot.
    EXPECT_THAT(slots(), ElementsAre(0, 3, 1, 2, 4, -1, -1, -1, -1, -1));
    EXPECT_FALSE(SkillWheel::IsUsableSkill(5));
    EXPECT_FALSE(SkillWheel::IsUsableSkill(6));
    EXPECT_FALSE(SkillWheel::IsUsableSkill(400));
    // 1 learned and 3 added make level 4, but only three are described.
    Player::mPlusLvSkill()[0] = 3; // a level that nobody described
    EXPECT_FALSE(SkillWheel::IsUsableSkill(0));
}

TEST_F(SkillWheelTest, LooksAsFarAsItsSkillsReach) {
    // The longest range among the attacks plus 180: 100 gives 280, and 200 gives 380 below. With
    // the buff alone its 900 doesn't count, and the result is 240.
    EXPECT_EQ(SkillWheel::AutoTargetRange(), 280);
    TabSkillsNew::vecPaintSkill().elementAt(1)->range = 200;
    EXPECT_EQ(SkillWheel::AutoTargetRange(), 380);
    SkillWheel::Slots() = {4, -1, -1, -1, -1, -1, -1, -1, -1, -1};
    EXPECT_EQ(SkillWheel::AutoTargetRange(), 240);
}

TEST_F(SkillWheelTest, KeepsTheChoiceOfEachCharacter) {
    SkillWheel::AutoTargetRange(); // loads them
    SkillWheel::ShowSlots();
    play.stage.shoot("wheel-slots");
    // The captions count from 1, so "Ô 7" is index 6.
    choose("Ô 7");
    play.stage.shoot("wheel-choices");
    choose("Chiêu 1"); // it leaves its former slot
    EXPECT_THAT(slots(), ElementsAre(0, -1, 2, 3, 4, -1, 1, -1, -1, -1));
    play.player->name = "Lan";
    // A new name makes this call load other slots: Lan has the usual order with skill 1 at index
    // 1, while Minh's choice comes back with his name.
    SkillWheel::AutoTargetRange();
    EXPECT_EQ(slots()[1], 1);
    play.player->name = "Minh";
    SkillWheel::AutoTargetRange();
    EXPECT_EQ(slots()[6], 1);
}

// Newcomers are told to give a key to a potion, and to the skills that they learn.
TEST_F(SkillWheelTest, AKeyDoesWhatItWasGivenTo) {
    Player::mhotkey()[0][1].setHotKey(300, HotKey::POTION, Item::HP);
    AutoPlay::carry(MainObject::CAT_POTION, 300, "Bình máu")->typePotion = Item::HP;
    play.player->hp = 500;
    auto press = [&] {
        SkillWheel::HandleKey({host::GuiEvent::Kind::KeyDown, Key::Digit2, {}});
        return play.sent();
    };
    // The number of the potion is sent in two bytes: 300 is 1, 44.
    const AutoPlay::Request drink{Cmd_Message::USE_POTION, {300 >> 8, 300 & 0xFF}};
    EXPECT_THAT(press(), testing::Not(testing::Contains(drink))) << "there is a skill";
    EXPECT_FALSE(SkillWheel::hasPages()) << "and it is there on every page";
    // Emptying the key doesn't drop the skill: it moves to the first free slot, index 5. The
    // potion behind the key can now be reached.
    SkillWheel::giveKey(1, SkillWheel::empty);
    EXPECT_TRUE(SkillWheel::hasPages());
    EXPECT_THAT(slots(), ElementsAre(0, -1, 2, 3, 4, 1, -1, -1, -1, -1));
    EXPECT_THAT(press(), testing::Contains(drink));
    SkillWheel::ShowSlots();
    EXPECT_EQ(GameCanvas::menu2()->menuItems.elementAt(1)->caption, "Ô 2: Bình máu");
    // Skill 4 moves here from index 4 and leaves that slot empty.
    SkillWheel::giveKey(1, 4);
    EXPECT_THAT(slots(), ElementsAre(0, 4, 2, 3, -1, 1, -1, -1, -1, -1));
    // Skill 4 leaves index 1, and the displaced skill 0 goes to index 4, which was free before the
    // exchange, not to the slot just vacated.
    SkillWheel::giveKey(0, 4);
    EXPECT_THAT(slots(), ElementsAre(4, -1, 2, 3, 0, 1, -1, -1, -1, -1));
}

TEST_F(SkillWheelTest, ItsButtonsTakeTheTap) {
    // The corner of the wheel.
    const int x = 480 - 160, y = 320 - 88;
    // UpdatePointer() runs after each pointer event, because it sees only the state at its call. A
    // tap that the wheel took must not remain as a click for the game.
    auto tap = [&](int fromX, int fromY, int toX, int toY) {
        GameCanvas::pointerPressed(fromX, fromY);
        bool isTaken = SkillWheel::UpdatePointer();
        GameCanvas::pointerDragged(toX, toY);
        SkillWheel::UpdatePointer();
        GameCanvas::pointerReleased(toX, toY);
        SkillWheel::UpdatePointer();
        EXPECT_FALSE(GameCanvas::isPointerClick() && isTaken);
        return isTaken;
    };
    EXPECT_TRUE(tap(x + 50, y + 68, x + 50, y + 68));
    EXPECT_TRUE(ModManager::isAutoAttack());
    EXPECT_TRUE(Player::autoFire().isHunting());
    // The release is 7 pixels from the press. The wheel still takes the pointer, but the attack
    // isn't switched.
    EXPECT_TRUE(tap(x + 50, y + 68, x + 57, y + 68)); // it wandered
    EXPECT_TRUE(ModManager::isAutoAttack());
    tap(x + 50, y + 68, x + 50, y + 68);
    EXPECT_EQ(Player::autoFire().state(), AutoFire::OFF);
    EXPECT_FALSE(tap(x - 20, y, x - 20, y));
    tap(x + 100, y + 68, x + 100, y + 68);
    EXPECT_TRUE(GameCanvas::menu2()->isShowMenu);
    GameCanvas::menu2()->doCloseMenu();
    // Slots are 28 pixels apart. This one is in the fifth column of the second row, at (444, 272).
    tap(x + 12 + 28 * 4, y + 12 + 28, x + 12 + 28 * 4, y + 12 + 28); // an empty slot
    EXPECT_TRUE(GameCanvas::menu2()->isShowMenu);
}

// Getting off would cost the horse, so he only says what keeps him.
TEST_F(SkillWheelTest, TellsWhyNobodyFightsOnTheBrownHorse) {
    const int x = 480 - 160 + 50, y = 320 - 88 + 68; // the button for automatic attack
    setLanguage(Language::Indonesian, true);         // whose notices wait in a row, since they are long
    // Read after the language was set, since T() gives the texts of the current language.
    const std::string reason = T().TisNguaNau;
    play.player->typeMount = MainObject::NGUA_NAU;
    std::vector<std::string> told;
    // Runs 50 ticks for each second. The notices are taken out after every tick, so each is
    // counted once, and told holds those of the latest ride alone.
    auto ride = [&](int seconds) {
        told.clear();
        for (int tick = 0; tick < seconds * 50; ++tick) {
            play.tick();
            play.player->update();
            for (const std::string& notice : GameScreen::VecInfoChar()) told.push_back(notice);
            GameScreen::VecInfoChar().removeAllElements();
        }
        EXPECT_FALSE(Player::autoFire().isRunning()) << "it would look for other reasons";
        // 255 in place of a mount is the request to get off.
        const AutoPlay::Request getOff{Cmd_Message::USE_MOUNT, {255}};
        EXPECT_THAT(play.sent(), testing::Not(testing::Contains(getOff)));
    };
    auto press = [&] {
        GameCanvas::pointerPressed(x, y);
        SkillWheel::UpdatePointer();
        GameCanvas::pointerReleased(x, y);
        SkillWheel::UpdatePointer();
    };
    // The second press switches the attack off, so the next round shows that switching on tells
    // the reason anew.
    for (int i = 0; i < 2; ++i) {
        press();
        ride(2);
        EXPECT_THAT(told, ElementsAre(reason)) << "there is nobody to fight yet";
        press();
        ride(1);
    }
    ModMenuUI::ShowModMenu(); // which covers the notices
    ModManager::setAutoAttack(true);
    ride(2);
    EXPECT_THAT(told, testing::IsEmpty());
    ModMenuUI::Hide();
    // The notice held back while the panel was open comes once it is hidden.
    ride(2);
    EXPECT_THAT(told, ElementsAre(reason));
    press();
    ride(1);
    press();
    play.addMonster(1, 120);
    // The reason is repeated at long intervals: three times in 65 seconds, which are 3250 ticks.
    ride(65);
    EXPECT_THAT(told, ElementsAre(reason, reason, reason));
}

TEST_F(SkillWheelTest, DigitsCastUnlessTheyMeanSomethingElse) {
    // The result says whether the wheel took the key; false leaves it to others.
    auto press = [](Key key, host::Modifiers modifiers = {}) {
        host::GuiEvent event{host::GuiEvent::Kind::KeyDown, key, modifiers};
        return SkillWheel::HandleKey(event);
    };
    EXPECT_TRUE(press(Key::Digit1));
    // Taken although nothing can be cast from it.
    EXPECT_TRUE(press(Key::Digit0));                     // an empty slot
    EXPECT_FALSE(press(Key::Digit3, {.control = true})); // switches the tab
    EXPECT_FALSE(press(Key::A));
    GameCanvas::start_Ok_Dialog("?");
    EXPECT_FALSE(press(Key::Digit1));
    GameCanvas::end_Dialog();
    play.screen->Show();
    EXPECT_FALSE(press(Key::Digit1));
}

TEST_F(SkillWheelTest, WhoPlaysWithTheDigitsIsThere) {
    constexpr double minute = 60;
    host::HeldClock::advance(minute);
    // The held clock moves only when told to, and the ticks let the game notice the minute that
    // has passed.
    play.tick(5);
    EXPECT_TRUE(ModManager::isPlayerAway());
    play.press(Key::Digit1);
    EXPECT_FALSE(ModManager::isPlayerAway());
}

} // namespace
} // namespace duskhold::test
