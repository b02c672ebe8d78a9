/*
 * Plays a character by himself in many situations and checks whom he attacks, what he asks the
 * server for and when he holds back for the player. A test sets the switches, lets ticks pass and
 * reads the target, the state of autoFire() or the requests, which are emptied by each reading.
 * Setting timeDoNotClick() to the current time makes the player count as present. Several tests
 * then look at 55 and at 61 seconds, because after about a minute without a sign of him the play
 * goes on alone.
 */
#include "automation/AutoPlay.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"

#include "app/Menu2.h"
#include "app/MsgDialog.h"
#include "app/iCommand.h"
#include "automation/AutoZone2.h"
#include "automation/BackgroundCombat.h"
#include "automation/ModMenuUI.h"
#include "game/MapScr.h"
#include "game/PaintInfoGameScreen.h"
#include "items/MainQuest.h"
#include "items/Orders.h"
#include "items/PetItem.h"
#include "platform/mSystem.h"
#include "platform/myWriter.h"
#include "practice/Player.h"
#include "social/MainClan.h"
#include "social/MsgChat.h"
#include "texts/T.h"

#include <gmock/gmock.h>

namespace duskhold::test {
namespace {

using Code = Cmd_Message;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using Request = AutoPlay::Request;

constexpr int potion = MainObject::CAT_POTION, equipment = MainObject::CAT_ITEM;

// The id goes out in two bytes, the high one first: 300 becomes 1 and 44.
Request use(int id) { return {Code::USE_POTION, {uint8_t(id >> 8), uint8_t(id)}}; }
Request sell(int id) { return {Code::DEL_ITEM, {uint8_t(equipment), uint8_t(id >> 8), uint8_t(id), 1}}; }

// --- fighting ---

TEST(AutoCombatTest, SparesWhatIsNoEnemy) {
    AutoPlay play;
    // Each row changes one thing about a monster that would otherwise be hunted, as the
    // expectation before the loop shows, so a refusal can only come from that change.
    struct {
        const char* name;
        void (*change)(MainMonster&);
    } cases[] = {
        {"sacred fire", [](MainMonster& monster) { monster.catalogyMonster = MainMonster::SACRED_FIRE; }},
        {"caravan", [](MainMonster& monster) { monster.typeMonster = MainMonster::MONSTER_VANTIEU; }},
        {"fruit", [](MainMonster& monster) { monster.name = "NGŨ QUẢ"; }},
        {"gem", [](MainMonster& monster) { monster.name = "Rương Ngọc"; }},
        {"dead", [](MainMonster& monster) { monster.Action = MainObject::AC_DIE; }},
        {"without hit points", [](MainMonster& monster) { monster.hp = 0; }},
        {"somebody else", [](MainMonster& monster) { monster.typeObject = MainObject::CAT_PLAYER; }},
        {"gone", [](MainMonster& monster) { monster.isRemove = true; }},
    };
    ModManager::isAutoAttack() = true;
    EXPECT_TRUE(play.player->mayHunt(*play.addMonster(1, 110)));
    for (auto& c : cases) {
        Ref<MainMonster> monster = play.addMonster(2, 110);
        c.change(*monster);
        EXPECT_FALSE(play.player->mayHunt(*monster)) << c.name;
    }
    // Its name alone would spare it, as in the row of the gem, but the kind of boss counts for
    // more.
    Ref<MainMonster> asking = play.addMonster(3, 110, "Rương Ngọc");
    asking->typeBoss = MainObject::MON_CAPCHAR;
    EXPECT_TRUE(play.player->mayHunt(*asking)) << "nothing goes on before it has its answer";
}

TEST(AutoCombatTest, AttacksTheNearestAndKeepsIt) {
    AutoPlay play;
    // The player stands at 100, so these are 60, 30 and 30 pixels away. Of the two at 30 the one
    // that was added first is taken.
    Ref<MainMonster> far = play.addMonster(1, 160), first = play.addMonster(2, 130),
                     second = play.addMonster(3, 70);
    ModManager::isAutoAttack() = true;
    play.tick();
    EXPECT_EQ(GameScreen::ObjFocus().lock(), first); // of two equally near ones
    EXPECT_TRUE(Player::autoFire().isHunting());
    // Now 5 pixels away against 30, and still the target stays: a nearer monster does not draw him
    // off the one he has.
    second->x = 95;
    play.tick();
    EXPECT_EQ(GameScreen::ObjFocus().lock(), first);
    // The distance is 241 and the reach 240, so he lets go and takes the nearest one left.
    first->x = 341; // a pixel out of reach
    play.tick();
    EXPECT_EQ(GameScreen::ObjFocus().lock(), second);
    second->isRemove = far->isRemove = true;
    play.tick();
    EXPECT_FALSE(GameScreen::ObjFocus().lock());
}

// There it would buy the next entry.
TEST(AutoCombatTest, StaysInThePaidAreaWhereItSeesNoPrey) {
    constexpr int hunting = 7, paid = 1;
    AutoPlay play;
    ModManager::isAutoAttack() = true;
    LoadMap::me()->idMap = hunting;
    LoadMap::Area() = paid;
    // An hour in steps of a minute, with one tick after each. No request at all may go out,
    // neither for another area nor for anything else.
    for (int minute = 0; minute < 60; ++minute) {
        host::HeldClock::advance(60);
        play.tick();
        EXPECT_THAT(play.sent(), IsEmpty());
    }
}

TEST(AutoCombatTest, LeavesTheMineOfItsOwnClan) {
    AutoPlay play;
    // The mine is 10 pixels away and the wolf 50, so distance alone would choose the mine.
    Ref<MainMonster> mine = play.addMonster(1, 110), wolf = play.addMonster(2, 150);
    mine->typeMonster = MainMonster::MONSTER_QUEST;
    mine->myClan = make<MainClan>(5, 0, "ABC", 122);
    // A separate clan object with the same data: belonging together must not depend on both
    // sharing one object.
    play.player->myClan = make<MainClan>(5, 0, "ABC", 122);
    ModManager::isAutoAttack() = true;
    play.tick();
    EXPECT_EQ(GameScreen::ObjFocus().lock(), wolf);
}

TEST(AutoCombatTest, ChangesTheTargetInTurn) {
    AutoPlay play;
    Ref<MainMonster> monsters[] = {play.addMonster(1, 110), play.addMonster(2, 120), play.addMonster(3, 130)};
    ModManager::isAutoAttack() = true;
    ModManager::settings().switchTargetSec = 3;
    play.tick();
    std::vector<int> targets;
    // 150 ticks are the 3 seconds of the setting. He begins with monster 1, so the changes give 2,
    // 3, then 1 again and 2.
    for (int i = 0; i < 4; ++i) {
        play.tick(150);
        targets.push_back(GameScreen::ObjFocus().lock()->ID);
    }
    EXPECT_THAT(targets, ElementsAre(2, 3, 1, 2));
}

TEST(AutoCombatTest, PassesOverWhomItCannotReachForAWhile) {
    AutoPlay play;
    Ref<MainMonster> unreachable = play.addMonster(1, 180), other = play.addMonster(2, 260);
    ModManager::isAutoAttack() = true;
    play.tick();
    ASSERT_EQ(GameScreen::ObjFocus().lock(), unreachable);
    // The flag is set by hand here. It is enough to send him to the other monster, although that
    // one is 160 pixels away and this one 80.
    unreachable->isSend = true;
    play.tick();
    EXPECT_EQ(GameScreen::ObjFocus().lock(), other);
}

// Steering pauses only the attack that began by itself.
TEST(AutoCombatTest, ThePlayerTakesOverWithTheMovementKeys) {
    AutoPlay play;
    play.addMonster(1, 110);
    ModManager::isAutoAttack() = true;
    play.tick();
    play.stage.host.input.key(host::Key::W, true);
    play.tick();
    EXPECT_FALSE(Player::autoFire().isRunning());
    // Letting go of the key is enough: one tick later he hunts again without being told.
    play.stage.host.input.key(host::Key::W, false);
    play.tick();
    EXPECT_TRUE(Player::autoFire().isHunting());
    ModMenuUI::ShowModMenu();
    // While the menu is open the key moves through its entries and does not count as steering.
    play.press(host::Key::Down);
    EXPECT_TRUE(Player::autoFire().isHunting()) << "he only looks for a setting";
    ModMenuUI::Hide();

    ModManager::onMapOrAreaChanged();
    ModManager::isAutoAttack() = false;
    // This attack was begun by hunt() with the switch off, so the same key that stopped the other
    // one leaves it running.
    Player::autoFire().hunt();
    play.stage.host.input.key(host::Key::W, true);
    play.tick();
    EXPECT_TRUE(Player::autoFire().isHunting());
}

// Whatever held him back at that moment: his next blow is for one monster.
TEST(AutoCombatTest, StaysOffWhenThePlayerHasSwitchedItOff) {
    AutoPlay play;
    play.addMonster(1, 110);
    // Three states at the moment of switching off: hunting, paused, and just arrived on a map. The
    // plus turns each lambda into a function pointer, so that the list has a single type.
    for (void (*pause)() : {+[] {}, +[] { Player::autoFire().pause(); }, ModManager::onMapOrAreaChanged}) {
        ModManager::isAutoAttack() = true;
        play.tick();
        EXPECT_TRUE(Player::autoFire().isHunting());
        pause();
        ModManager::isAutoAttack() = false;
        play.tick();
        play.player->dofire();
        // ATTACKING and not hunting: nothing of the automatic attack may be left that would lead
        // him on to the next monster.
        EXPECT_EQ(Player::autoFire().state(), AutoFire::ATTACKING);
        Player::autoFire().stop();
    }
}

TEST(AutoCombatTest, EndsWithTheSwitchOfTheGamesOwnMenu) {
    AutoPlay play;
    play.addMonster(1, 110);
    ModManager::isAutoAttack() = true;
    play.tick();
    // Builds the menu anew each time, because the caption names what choosing the entry would do
    // now: "off" while he attacks and "on" afterwards.
    auto offers = [] {
        GameScreen::doMenuAuto();
        return GameScreen::cmdAutoFire()->caption;
    };
    EXPECT_EQ(offers(), T().off + T().autoFire);
    GameScreen::cmdAutoFire()->perform();
    GameCanvas::menu2()->doCloseMenu();
    play.tick(2);
    // The entry has to clear the mod's switch as well. If that stayed on, the attack would begin
    // again within these two ticks.
    EXPECT_FALSE(ModManager::isAutoAttack() || Player::autoFire().isRunning());
    EXPECT_EQ(offers(), T().on + T().autoFire);
}

// He has chosen somebody to trade with, or a monster that is otherwise left alone.
TEST(AutoCombatTest, LeavesHisTargetToThePlayer) {
    AutoPlay play;
    Ref<MainMonster> wolf = play.addMonster(1, 110), treasure = play.addMonster(2, 150, "Rương Ngọc");
    Ref<MainObject> friendly = play.drop(3, MainObject::CAT_PLAYER, 0);
    ModManager::isAutoAttack() = true;
    play.tick();
    ASSERT_EQ(GameScreen::ObjFocus().lock(), wolf);
    // Does what a tap on somebody does: it notes the time, sets the focus and takes him in hand.
    // The choice must then hold for four seconds, although the wolf is nearer or just as easy to
    // hunt.
    auto choose = [&](const Ref<MainObject>& target) {
        PaintInfoGameScreen::timeDoNotClick() = mSystem::currentTimeMillis();
        GameScreen::ObjFocus() = target;
        play.player->takeInHand(*target);
        play.tick(50 * 4);
        EXPECT_EQ(GameScreen::ObjFocus().lock(), target);
    };
    choose(friendly);
    EXPECT_FALSE(Player::autoFire().isRunning());
    // Four seconds have passed in choose() and two more pass here; after these six he turns back
    // to the wolf by himself.
    play.tick(50 * 2);
    EXPECT_EQ(GameScreen::ObjFocus().lock(), wolf);
    // By its name he would never pick this one himself, but once it is chosen he fights it until
    // it has no hit points left.
    choose(treasure);
    EXPECT_TRUE(Player::autoFire().isHunting());
    treasure->hp = 0;
    play.tick(2);
    EXPECT_EQ(GameScreen::ObjFocus().lock(), wolf);
}

TEST(AutoCombatTest, GoesOnUnderMenusButNotWithoutTheWorld) {
    AutoPlay play;
    EXPECT_TRUE(BackgroundCombat::CanAttack(play.player));
    auto bag = make<PlainScreen>(), page = make<PlainScreen>();
    // The page lies on the bag and the bag on the game. Following lastScreen from the top leads to
    // the world, so the fight may go on.
    bag->Show(GameCanvas::game());
    page->Show(bag);
    EXPECT_TRUE(BackgroundCombat::CanAttack(play.player));
    MapScr::gI()->Show();
    EXPECT_TRUE(BackgroundCombat::CanAttack(play.player));
    page->Show(GameCanvas::game());
    // Nothing lies under the page any more, so no world is found.
    page->lastScreen = nullptr;
    EXPECT_FALSE(BackgroundCombat::CanAttack(play.player));
    // The search through lastScreen has to end here too, and with "no", instead of going round
    // forever.
    page->lastScreen = page; // a ring
    EXPECT_FALSE(BackgroundCombat::InWorld());
    page->lastScreen = nullptr;
}

// The talk is still open when he has gone to bed.
TEST(AutoCombatTest, WaitsForNobodyWhoHasStoppedTyping) {
    AutoPlay play;
    Ref<MainMonster> monster = play.addMonster(1, 110);
    GameCanvas::msgchat()->openChat("an");
    GameCanvas::start_Chat_Dialog();
    ModManager::isAutoAttack() = true;
    // An open chat holds the attack back while its owner may still be typing. After 55 seconds it
    // still waits; after 61 it no longer does, though the chat is still open.
    play.tick(50 * 55);
    EXPECT_FALSE(Player::autoFire().isRunning());
    play.tick(50 * 6);
    EXPECT_TRUE(Player::autoFire().isHunting());
    EXPECT_EQ(GameScreen::ObjFocus().lock(), monster);
    // A single letter counts as a sign of him, and the attack rests again at once.
    play.stage.host.editor->type("a");
    play.stage.step(2);
    EXPECT_FALSE(Player::autoFire().isRunning()) << "he is back";
}

TEST(AutoCombatTest, LeavesATalkThatNobodyFollows) {
    AutoPlay play;
    play.addMonster(1, 110);
    PaintInfoGameScreen::timeDoNotClick() = mSystem::currentTimeMillis();
    Player::currentQuest() = make<MainQuest>();
    GameCanvas::menu2()->startAt_NPC({make<iCommand>("Next", 0)}, "Listen!", 0, MainObject::CAT_PLAYER, true, 0);
    ModManager::isAutoAttack() = true;
    // For the first 55 seconds neither the talk nor the quest is touched, so that he can read it.
    play.tick(50 * 55);
    EXPECT_TRUE(GameCanvas::menu2()->isShowMenu && Player::currentQuest());
    play.tick(50 * 6);
    // Both have to go: the menu that covers the game and the quest that the talk was about.
    EXPECT_FALSE(GameCanvas::menu2()->isShowMenu || Player::currentQuest());
}

// This monster wants its question answered, with keys that would attack, open the panel or open the utility menu.
TEST(AutoCombatTest, LeavesTheQuestionOfAMonsterToThePlayer) {
    AutoPlay play;
    // This monster is 100 pixels away and the other 10, the target should change every second, and
    // 70 seconds are longer than he waits for an absent player. None of the three may move the
    // focus.
    Ref<MainMonster> asking = play.addMonster(1, 200);
    asking->typeBoss = MainObject::MON_CAPCHAR;
    GameScreen::ObjFocus() = asking;
    play.addMonster(2, 110);
    ModManager::isAutoAttack() = true;
    ModManager::settings().switchTargetSec = 1;
    play.tick(50 * 70);
    EXPECT_EQ(GameScreen::ObjFocus().lock(), asking) << "it asks whether somebody is there";
    EXPECT_FALSE(Player::autoFire().isRunning());
}

// --- coming back to life ---

class AutoReviveTest : public testing::Test {
public:
    AutoReviveTest() {
        ModManager::settings().isAutoRevive = true;
        ModManager::settings().reviveType = ModSettings::IN_PLACE;
        // He is dead from the start, by his hit points and by his action, so each test begins with
        // the revival due.
        play.player->hp = 0;
        play.player->Action = MainObject::AC_DIE;
    }
    // The 3 and the 4 stand for the sender and the dialog of the question. Both come back in the
    // answer, which is how the tests recognise it.
    static bool ask(const std::string& text) { return ModManager::HandleAutoRevivePrompt(3, 4, text); }

    AutoPlay play;
};

TEST_F(AutoReviveTest, AsksAgainUntilItIsAnsweredAndPaysOnce) {
    // The answer holds the sender in two bytes, 0 and 3, then the dialog 4, then 1 for yes.
    const Request inPlace{Code::GO_HOME, {1}}, yes{Code::DIALOG_SERVER, {0, 3, 4, 1}};
    const std::string price = "Hồi sinh sẽ tốn 2 ngọc ?";
    // Three requests in 4.2 seconds: while no answer comes he asks again about every two seconds.
    EXPECT_THAT(play.sentWithin(4.2), ElementsAre(inPlace, inPlace, inPlace));
    // Only the known price of 2 is accepted. With 3 the question is not handled and stays with the
    // player. Spaces around the text do not matter.
    EXPECT_FALSE(ask("Hồi sinh sẽ tốn 3 ngọc ?"));
    EXPECT_TRUE(ask(" " + price + " "));
    // For nine seconds after paying there is only the one answer and no new request, so that a
    // slow server is not paid twice.
    EXPECT_THAT(play.sentWithin(9), ElementsAre(yes));
    // It brought no life: he asks once more. But the next two questions are as old as the first one.
    EXPECT_THAT(play.sentWithin(2), ElementsAre(inPlace));
    // Three requests went out before the payment and one question was answered, so two more are
    // still to come. They are taken from the screen but not paid; the next question belongs to the
    // new request and is.
    EXPECT_TRUE(ask(price) && ask(price));
    EXPECT_THAT(play.sent(), IsEmpty());
    EXPECT_TRUE(ask(price));
    EXPECT_THAT(play.sent(), ElementsAre(yes));
    EXPECT_FALSE(ask(price)) << "nobody has asked for that";
}

TEST_F(AutoReviveTest, LeavesALateQuestionToThePlayer) {
    play.tick();
    PaintInfoGameScreen::timeDoNotClick() = mSystem::currentTimeMillis();
    GameCanvas::start_Ok_Dialog("Bạn đã chết"); // nothing is asked while it stands
    // With the tick before, a little over 8 seconds have passed since he asked. A question this
    // late is no longer taken for the answer to his request.
    play.tick(401);
    EXPECT_FALSE(ask("Hồi sinh sẽ tốn 2 ngọc ?"));
}

TEST_F(AutoReviveTest, WaitsForNobodyWhoIsAway) {
    PaintInfoGameScreen::timeDoNotClick() = mSystem::currentTimeMillis();
    GameCanvas::start_Ok_Dialog("Máy chủ bảo trì lúc 5 giờ");
    // The notice holds the request back for 40 seconds. The second notice does not start the
    // waiting anew: 15 seconds later it is still quiet, and by 61 seconds in all he asks.
    EXPECT_THAT(play.sentWithin(40), IsEmpty());
    GameCanvas::start_Ok_Dialog("Máy chủ bảo trì lúc 6 giờ"); // no sign of him
    EXPECT_THAT(play.sentWithin(15), IsEmpty());
    EXPECT_THAT(play.sentWithin(6), Contains(Request{Code::GO_HOME, {1}}));
}

// On the way from off to a life on the spot the panel passes the village.
TEST_F(AutoReviveTest, WaitsUntilThePlayerHasMadeHisSettings) {
    ModManager::settings().reviveType = ModSettings::VILLAGE;
    PaintInfoGameScreen::timeDoNotClick() = mSystem::currentTimeMillis();
    // Both menus count as the player making his settings. Each stays open for ten seconds, and the
    // village, which is chosen in the meantime, must not be asked for.
    for (void (*open)() : {ModMenuUI::ShowModMenu, ModManager::showMenuHp}) {
        open();
        EXPECT_THAT(play.sentWithin(10), IsEmpty());
    }
    ModManager::settings().reviveType = ModSettings::IN_PLACE;
    GameCanvas::menu2()->doCloseMenu();
    // The byte 1 asks for a life on the spot. A 0 would mean that the village he only passed on
    // the way had been used.
    EXPECT_THAT(play.sentWithin(1), ElementsAre(Request{Code::GO_HOME, {1}}));
}

TEST_F(AutoReviveTest, HappensUnderAPageThatWasLeftOpen) {
    PaintInfoGameScreen::timeDoNotClick() = mSystem::currentTimeMillis();
    auto bag = make<PlainScreen>();
    bag->Show(GameCanvas::game());
    EXPECT_THAT(play.sentWithin(55), IsEmpty());
    // The page is never closed. After a minute without a sign of the player it no longer holds the
    // request back.
    EXPECT_THAT(play.sentWithin(6), Contains(Request{Code::GO_HOME, {1}}));
}

TEST_F(AutoReviveTest, GoesToTheVillageForNothing) {
    ModManager::settings().reviveType = ModSettings::VILLAGE;
    EXPECT_THAT(play.sentWithin(1), ElementsAre(Request{Code::GO_HOME, {0}}));
    // The way to the village costs nothing, so a question with a price can't belong to it, not
    // even at the price that is otherwise accepted.
    EXPECT_FALSE(ask("Hồi sinh sẽ tốn 2 ngọc ?"));
}

// --- potions, mounts and fires ---

TEST(AutoItemsTest, DrinksBelowTheThreshold) {
    AutoPlay play;
    AutoPlay::carry(potion, 300, "Bình HP lớn");
    AutoPlay::carry(potion, 301, "Bình Mana");
    ModManager::settings().isAutoHp = ModManager::settings().isAutoMp = true;
    // The limits are 70 of 100 for hit points and 50 of 100 for mana. With 1000 at most, 700 and
    // 500 are not yet below them; 699 and 499 are.
    play.player->hp = 700;
    play.player->mp = 500;
    EXPECT_THAT(play.sentWithin(1), IsEmpty());
    play.player->hp = 699;
    play.player->mp = 499;
    // Both kinds are drunk in the same round, and in three seconds there are two rounds.
    EXPECT_THAT(play.sentWithin(3), ElementsAre(use(300), use(301), use(300), use(301)));
    Item::VecInvetoryPlayer().removeAllElements();
    EXPECT_THAT(play.sentWithin(3), IsEmpty());
    // The potion is there and 0 is far below the limit, but the dead drink nothing.
    play.player->hp = 0;
    AutoPlay::carry(potion, 300, "Hồi máu");
    EXPECT_THAT(play.sentWithin(3), IsEmpty());
}

// The fight goes on there, too.
TEST(AutoItemsTest, DrinksWhileThePlayerLooksIntoHisBag) {
    AutoPlay play;
    AutoPlay::carry(potion, 300, "Bình HP");
    ModManager::settings().isAutoHp = true;
    play.player->hp = 100;
    PaintInfoGameScreen::timeDoNotClick() = mSystem::currentTimeMillis();
    make<PlainScreen>()->Show(GameCanvas::game());
    EXPECT_THAT(play.sentWithin(1), ElementsAre(use(300)));
    // Takes the world from under the page. He is as hurt as before and the potion is still in the
    // bag, but nothing is drunk any more.
    GameCanvas::currentScreen()->lastScreen = nullptr;
    EXPECT_THAT(play.sentWithin(3), IsEmpty());
}

TEST(AutoItemsTest, FindsPotionsByKindOrByTheirVietnameseNames) {
    AutoPlay play;
    for (const char* name : {"Thuốc HP", "HỒI MÁU nhỏ", "Bình máu"}) {
        // A fresh bag for each name, so that a match can't come from the item of the round before.
        Item::VecInvetoryPlayer() = {};
        Ref<MainItem> item = AutoPlay::carry(potion, 1, name);
        EXPECT_EQ(ModManager::FindPotion(Item::HP), item) << name;
        EXPECT_FALSE(ModManager::FindPotion(Item::MP)) << name;
        // A stack that is used up must not be found, or he would go on asking for a potion that he
        // does not have.
        item->numPotion = 0;
        EXPECT_FALSE(ModManager::FindPotion(Item::HP)) << name;
    }
}

TEST(AutoItemsTest, RidesWhatThePlayerChose) {
    AutoPlay play;
    AutoPlay::carry(potion, 500, "Cỏ");
    AutoPlay::carry(potion, 501, "Ngựa hoang");
    AutoPlay::carry(potion, 62, "?");
    AutoPlay::carry(potion, 502, "?")->typePotion = 44;
    ModManager::settings().isAutoMount = true;
    // With nothing chosen he takes the one whose name says it is a horse and passes over the grass
    // before it. As he stays on foot, he tries again after about three seconds.
    EXPECT_THAT(play.sentWithin(4), ElementsAre(use(501), use(501)));
    ModManager::settings().selectedMountId = 502;
    EXPECT_THAT(play.sentWithin(3.1), ElementsAre(use(502)));
    ModManager::settings().selectedMountId = 503; // no longer in the bag
    // A chosen mount that is missing is not replaced by another, although three more would do.
    EXPECT_THAT(play.sentWithin(4), IsEmpty());
    ModManager::settings().selectedMountId = 62;
    // He already rides, so nothing is used, although the chosen one is in the bag.
    play.player->typeMount = 1;
    EXPECT_THAT(play.sentWithin(4), IsEmpty());
}

// Who gets off loses the horse.
TEST(AutoItemsTest, RidesNoHorseThatShunsTheFightIntoOne) {
    AutoPlay play;
    AutoPlay::carry(potion, 62, "Ngựa nâu");
    AutoPlay::carry(potion, 64, "Ngựa lạ");
    AutoPlay::carry(potion, 63, "Bạch mã");
    ModManager::settings().isAutoMount = ModManager::isAutoAttack() = true;
    // The first horse in the bag is left out because it is known to shun the fight. Nothing is
    // known of the second, so it is tried.
    EXPECT_THAT(play.sentWithin(1), ElementsAre(use(64)));
    play.player->typeMount = MainObject::NGUA_NAU; // so that is what it was
    play.addMonster(1, 110);
    EXPECT_THAT(play.sentWithin(4), IsEmpty());
    play.player->typeMount = -1;
    // What he learnt about 64 is kept: back on foot he passes it over as well and takes 63.
    EXPECT_THAT(play.sentWithin(3), Contains(use(63)));
    ModManager::isAutoAttack() = false; // it may begin again
    EXPECT_THAT(play.sentWithin(3), ElementsAre(use(63)));
    Item::VecInvetoryPlayer().removeElement(Item::getItemInventory(potion, 63));
    AutoFire& attack = Player::autoFire();
    // getReady() starts an attack that does not hunt, and then even a horse that shuns the fight
    // will do.
    attack.getReady();
    EXPECT_THAT(play.sentWithin(3), Contains(use(62))) << "there is no other, and he hunts nowhere";
    attack.hunt();
    EXPECT_THAT(play.sentWithin(4), IsEmpty());
    attack.settle(*play.player);
    // A paused hunt still counts as one. Only stop() ends it, and after that the horse is allowed
    // again.
    attack.pause();
    EXPECT_THAT(play.sentWithin(4), IsEmpty()) << "he will hunt on";
    attack.stop();
    attack.getReady();
    EXPECT_THAT(play.sentWithin(3), Contains(use(62)));
}

TEST(AutoItemsTest, LightsASacredFireWhereThereIsRoom) {
    AutoPlay play;
    auto light = [&](const std::string& owner, int x, int level = 1) {
        // The x serves as the id too, so fires in different places are different monsters.
        Ref<MainMonster> fire = play.addMonster(x, x);
        fire->catalogyMonster = MainMonster::SACRED_FIRE;
        fire->nameowner = owner;
        fire->Lv = level;
        return fire;
    };
    auto canLight = [&] { return ModManager::CanLightSacredFire(*play.player, GameScreen::Vecplayers()); };
    auto canUpgrade = [&] { return ModManager::CanUpgradeSacredFire(*play.player, GameScreen::Vecplayers()); };

    EXPECT_FALSE(canUpgrade());
    // Five fires are the most there is room for: with four another may be lit, with the fifth not.
    for (int i = 0; i < 4; ++i) light("Lan", 200 + i);
    EXPECT_TRUE(canLight());
    Ref<MainMonster> fifth = light("Lan", 250);
    EXPECT_FALSE(canLight());
    // The owner is compared without regard to case, as the player is called "Minh". His fire is
    // 150 pixels away here and those of the others about 100, so it is not the nearest.
    fifth->nameowner = "MINH"; // his own
    EXPECT_FALSE(canLight());
    EXPECT_FALSE(canUpgrade()); // another one is nearer
    fifth->x = 150;
    EXPECT_TRUE(canUpgrade());
    // Also 50 pixels away, like his own. His must be nearer than every other, so a tie forbids the
    // upgrade.
    Ref<MainMonster> asNear = light("Lan", 50);
    EXPECT_FALSE(canUpgrade());
    asNear->isRemove = true;
    // Level 3 is the last one, so there is nothing to upgrade even though his fire is the nearest
    // again.
    fifth->Lv = 3;
    EXPECT_FALSE(canUpgrade());
    fifth->Lv = 2;
    light("", 300); // of which nothing is known yet
    EXPECT_FALSE(canUpgrade());
}

TEST(AutoItemsTest, PicksUpWhatThePlayerWants) {
    AutoPlay play;
    struct {
        // Some kinds share a bit: the colours 3 and 6 of equipment are both bit 3, and quest items
        // and materials are both bit 7.
        int kind, color, bit;
    } cases[] = {{equipment, 0, 0},
                 {equipment, 21, 1},
                 {equipment, 32, 2},
                 {equipment, 3, 3},
                 {equipment, 6, 3},
                 {potion, 0, 4},
                 {potion, 1, 5},
                 {potion, 2, 6},
                 {MainObject::CAT_QUEST_ITEM, 0, 7},
                 {MainObject::CAT_MATERIAL, 0, 7}};
    for (auto& c : cases) {
        Ref<MainObject> item = play.drop(1, c.kind, c.color);
        ModManager::settings().pickMask = 1 << c.bit;
        EXPECT_TRUE(ModManager::ShouldPickItem(*item)) << c.kind << " " << c.color;
        // Everything but this one kind. The shift comes before the ^, so bit 3 takes 8 out of the
        // mask.
        ModManager::settings().pickMask = ModSettings::allKinds ^ 1 << c.bit;
        EXPECT_FALSE(ModManager::ShouldPickItem(*item)) << c.kind << " " << c.color;
    }
    EXPECT_FALSE(ModManager::ShouldPickItem(*play.addMonster(1, 110)));
}

TEST(AutoItemsTest, AsksOnceForEachThingInReach) {
    AutoPlay play;
    // From the player at 100 this lies 310 pixels away and the next one 300, which is the limit
    // and still within reach.
    play.drop(1, potion, 0, 410);
    play.drop(2, equipment, 0, 400);
    play.drop(3, potion, 0);
    ModManager::isAutoPick() = true;
    auto pick = [](int id, int kind) { return Request{Code::GET_ITEM_MAP, {0, uint8_t(id), uint8_t(kind)}}; };
    // Each thing is asked for once in the two seconds, although both stay on the ground because no
    // answer comes.
    EXPECT_THAT(play.sentWithin(2), ElementsAre(pick(2, equipment), pick(3, potion)));
    // One place and one piece in it. Equipment is left lying now, while the potion is still asked
    // for.
    Player::maxInven() = 1;
    AutoPlay::carry(equipment, 9, "áo");
    play.drop(4, equipment, 0);
    play.drop(5, potion, 0);
    EXPECT_THAT(play.sentWithin(2), ElementsAre(pick(5, potion))) << "the bag is full";
}

TEST(AutoItemsTest, SellsWhatMayGoWhenTheBagIsFull) {
    AutoPlay play;
    // All but pieces 5 and 6 have something that speaks against selling them automatically, and
    // what it is stands in the field that is set or in the name.
    AutoPlay::carry(equipment, 1, "a", 32); // yellow
    AutoPlay::carry(equipment, 2, "b")->tier = 1;
    AutoPlay::carry(equipment, 3, "c")->isLock = 1;
    AutoPlay::carry(equipment, 4, "d")->canSell = 0;
    AutoPlay::carry(equipment, 5, "e");
    AutoPlay::carry(equipment, 6, "f", 21);
    AutoPlay::carry(equipment, 7, "gem in it")->moreContenGem = {{23, 0}};
    AutoPlay::carry(equipment, 8, "fashion")->timeDefaultItemFashion = 1440;
    AutoPlay::carry(equipment, 9, "egg")->type_Only_Item = 14;
    ModManager::settings().isAutoSell = true;
    EXPECT_THAT(play.sentWithin(3), IsEmpty());
    // Nine pieces now fill nine places. Before this the bag had room, and nothing was sold in
    // three seconds.
    Player::maxInven() = 9;
    EXPECT_THAT(play.sentWithin(3), ElementsAre(sell(5))); // and waits for the answer
    ModManager::settings().isAutoSell = false;
    // The bits are those of the colours in the test of picking up: bit 1 is 21 and bit 2 is 32. So
    // the pieces 6 and 1 go now, and the white piece 5, which is still in the bag, does not.
    ModManager::settings().sellColors = 0b0110;
    ModManager::sellAllMatchingItemsNow();
    EXPECT_THAT(play.sent(), ElementsAre(sell(1), sell(6)));
}

// The bag of a trader is full of what he offers for more than the shop pays.
TEST(AutoItemsTest, LeavesWhatLiesOnTheStallToTheBuyers) {
    AutoPlay play;
    // Both are white and the bag is full. The offered piece comes first and would be sold first if
    // it did not lie on the stall.
    Ref<MainItem> offered = AutoPlay::carry(equipment, 1, "a"), other = AutoPlay::carry(equipment, 2, "b");
    Item::VecItemSell() = {offered};
    play.player->setNameStore("Mua đi");
    Player::maxInven() = 2;
    ModManager::settings().isAutoSell = true;
    EXPECT_THAT(play.sentWithin(1), ElementsAre(sell(2)));
    EXPECT_FALSE(ModManager::isTrashEquipment(*offered));
    EXPECT_TRUE(ModManager::isTrashEquipment(*other));
    // The list of offered things is not emptied. Without the name of the store it no longer
    // protects the piece.
    play.player->removeNameStore();
    EXPECT_TRUE(ModManager::isSellableItem(*offered));
}

// --- the pet ---

class AutoFeedTest : public testing::Test {
public:
    AutoFeedTest() {
        pet->ItemCatagory = MainObject::CAT_PET;
        pet->Id = 5;
        pet->maxgrow = 10;
        Item::VecEquipPlayer().put("5", pet);
        // Three kinds of food: one kept back by its type, one by its colour, and a plain white
        // piece that may be eaten.
        AutoPlay::carry(equipment, 1, "cánh")->type_Only_Item = 7;
        AutoPlay::carry(equipment, 2, "áo", 2);
        AutoPlay::carry(equipment, 3, "kiếm");
    }
    // The pet and the food each go out as an id of two bytes, followed by the category of the food
    // and the place where the pet is. The high bytes are fixed at 0, so the ids must stay below
    // 256.
    static Request feed(int pet, int food, int category, int place) {
        return {Code::PET_EAT, {0, uint8_t(pet), 0, uint8_t(food), uint8_t(category), uint8_t(place)}};
    }

    AutoPlay play;
    Ref<PetItem> pet = make<PetItem>();
};

TEST_F(AutoFeedTest, GivesTheWornPetWhatTheSettingsAllow) {
    ModManager::startAutoFeedPet();
    // Of the three pieces only number 3 may be fed, and the pet is named as worn because nobody
    // has chosen another.
    Request white = feed(5, 3, equipment, MsgDialog::EQUIP);
    EXPECT_THAT(play.sentWithin(0.5), ElementsAre(white)); // and waits for the answer
    // The refusal reaches the mod as a line of text and is recognised in capitals with more words
    // after it. It switches the feeding off, or he would offer the same piece again and again.
    GameCanvas::addInfoChar("KHÔNG THỂ CHO ĂN lúc này");
    EXPECT_FALSE(ModManager::settings().isAutoFeedPet);

    ModManager::startAutoFeedPet();
    // The pet is fully grown with 10 of 10, so nothing is fed and the switch goes off by itself.
    pet->growpoint = 10;
    EXPECT_THAT(play.sentWithin(0.5), IsEmpty());
    EXPECT_FALSE(ModManager::settings().isAutoFeedPet);
}

TEST_F(AutoFeedTest, GivesAChosenPetAChosenMeal) {
    auto other = make<PetItem>();
    other->ItemCatagory = MainObject::CAT_PET;
    other->Id = 9;
    Item::VecPetContainer() = {other};
    Ref<MainItem> wings = Item::getItemInventory(equipment, 1), meal = AutoPlay::carry(potion, 8, "Kẹo");
    // Wings are refused as a meal even when the player chooses them himself, so the feeding does
    // not begin.
    ModManager::toggleSpamFeedPet(other, wings);
    EXPECT_FALSE(ModManager::settings().isAutoFeedPet);
    // The place of the pet is read when the feeding is switched on. It is kept from then on, as
    // the change to EQUIP further down shows.
    MsgDialog::isInven_Equip() = MsgDialog::INVEN;
    ModManager::toggleSpamFeedPet(other, meal);
    EXPECT_THAT(play.sentWithin(0.2), ElementsAre(feed(9, 8, potion, MsgDialog::INVEN)));

    // The server has sent it anew.
    auto fed = make<PetItem>(*other);
    Item::VecPetContainer() = {fed};
    Orders::forget();
    MsgDialog::isInven_Equip() = MsgDialog::EQUIP; // the player looks at another one
    EXPECT_THAT(play.sentWithin(0.2), ElementsAre(feed(9, 8, potion, MsgDialog::INVEN)));
    MsgDialog::isInven_Equip() = MsgDialog::INVEN;
    // The same pet and the same meal a second time switch the feeding off.
    ModManager::toggleSpamFeedPet(fed, meal);
    EXPECT_FALSE(ModManager::settings().isAutoFeedPet);

    ModManager::toggleSpamFeedPet(fed, meal);
    fed->growpoint = fed->maxgrow = 10;
    EXPECT_THAT(play.sentWithin(0.2), IsEmpty()) << "it has had enough";
    EXPECT_FALSE(ModManager::settings().isAutoFeedPet);

    fed->growpoint = 0;
    Ref<MainItem> sword = Item::getItemInventory(equipment, 3);
    ModManager::toggleSpamFeedPet(fed, sword);
    // The chosen piece is gone from the bag, and with it the feeding ends instead of going over to
    // another piece.
    Item::VecInvetoryPlayer().removeElement(sword);
    play.sentWithin(0.2);
    EXPECT_FALSE(ModManager::settings().isAutoFeedPet) << "the next piece may have its number";
}

// --- the paid area ---

class AutoZone2Test : public testing::Test {
public:
    AutoZone2Test() {
        // A map that has a paid area, with the player still in the free one.
        LoadMap::me()->idMap = 2;
        LoadMap::Area() = 0;
        AutoZone2::Load();
        AutoZone2::Enabled() = AutoZone2::AutoPay() = true;
        PaintInfoGameScreen::timeDoNotClick() = mSystem::currentTimeMillis(); // he has just switched it on
    }
    static constexpr const char* price = " Bạn có muốn vào khu 2 với 5 ngọc trong 2 giờ? ";

    // The server asks as the real one does.
    bool ask(const std::string& text) {
        myWriter out;
        out.writeShort(play.player->ID);
        out.writeByte(AutoZone2State::paymentDialog);
        out.writeUTF(text);
        server().with([&](practice::World& world) {
            world.players.at(0)->send(Message{Code::DIALOG_SERVER, out.getData()});
        });
        const AutoZone2State& state = AutoZone2::State();
        awaits([&] { return state.PromptHandled || state.Paused || GameCanvas::currentDialog(); },
               [&] { play.tick(); });
        return bool(GameCanvas::currentDialog());
    }
    // The 7 is the player's id, and -112 goes out as the byte 144, which is 256 - 112.
    static Request reply(bool yes) { return {Code::DIALOG_SERVER, {0, 7, uint8_t(-112), uint8_t(yes)}}; }
    practice::Server& server() { return play.server; }

    AutoPlay play;
    const Request enter{Code::CHANGE_AREA, {1}};
};

TEST_F(AutoZone2Test, BuysWithinTheDaysLimit) {
    // He waits a little before he asks to be let in, and then he asks only once while the answer
    // is due.
    EXPECT_THAT(play.sentWithin(1.4), IsEmpty());
    EXPECT_THAT(play.sentWithin(3), ElementsAre(enter));
    EXPECT_TRUE(AutoZone2::Busy());
    EXPECT_FALSE(ask(price));
    EXPECT_THAT(play.sent(), ElementsAre(reply(true)));
    // The purchase is written down under today's date: one entry for 5 gems.
    EXPECT_EQ(Zone2BudgetStore::Read(AutoZone2::BudgetPath(), AutoZone2::Today()),
              (Zone2BudgetStore::Spending{1, 5}));

    // Arriving in the paid area ends the business, and only then may the next one begin.
    LoadMap::Area() = 1;
    play.tick();
    EXPECT_FALSE(AutoZone2::Busy());
    AutoZone2::Renew() = true;
    LoadMap::Area() = 0; // the time is over
    EXPECT_THAT(play.sentWithin(2), ElementsAre(enter));
    EXPECT_FALSE(ask(price));
    // One entry has used up the day's limit. He answers the second question with no instead of
    // leaving it open, and pauses.
    EXPECT_THAT(play.sent(), ElementsAre(reply(false)));
    EXPECT_TRUE(AutoZone2::State().Paused);
}

TEST_F(AutoZone2Test, AnotherCharacterBringsHisOwnBudget) {
    play.sentWithin(2);
    EXPECT_FALSE(ask(price));
    EXPECT_FALSE(AutoZone2::FitsBudget());
    // The budget goes by the name of the character. Lan has spent nothing and may buy; on
    // returning to Minh his spending must be read again, so that a change of character does not
    // clear it.
    for (const char* name : {"Lan", "Minh"}) {
        play.player->name = name;
        play.tick();
        EXPECT_TRUE(AutoZone2::Enabled());
        EXPECT_EQ(AutoZone2::FitsBudget(), name == std::string("Lan"));
    }
}

TEST_F(AutoZone2Test, LeavesAnUnknownQuestionToThePlayer) {
    play.sentWithin(2);
    // Neither the price nor the wording is the known one, so the question appears as a dialog and
    // nothing is paid.
    EXPECT_TRUE(ask("Vào khu 2 với 50 ngọc?"));
    EXPECT_TRUE(AutoZone2::Busy());
    // A notice covers it for a while.
    GameCanvas::start_Ok_Dialog("Máy chủ bảo trì");
    play.tick();
    EXPECT_TRUE(AutoZone2::Busy());
    GameCanvas::end_Notice();
    // The question was only covered. Once the notice is gone it stands there again and can be
    // answered.
    EXPECT_EQ(GameCanvas::currentDialog(), AutoZone2::question().lock());
    // It goes without an answer.
    GameCanvas::end_Notice();
    play.tick();
    // Closing the question without an answer ends the business. Otherwise he would wait for a
    // reply that nobody can give any more.
    EXPECT_FALSE(AutoZone2::Busy());
    EXPECT_THAT(play.sentWithin(2), ElementsAre(enter));
}

// The fight goes on while the question waits for somebody who has gone to bed, and he may still answer it.
TEST_F(AutoZone2Test, WaitsForNobodyWhoIsAway) {
    play.sentWithin(2);
    EXPECT_TRUE(ask("Vào khu 2 với 50 ngọc?"));
    play.tick(50 * 55);
    EXPECT_TRUE(AutoZone2::Busy());
    play.tick(50 * 6);
    EXPECT_FALSE(AutoZone2::Busy());
    // The dialog may be answered long after the play has stopped waiting for it. The late yes
    // starts the waiting for the server again.
    AutoZone2::ManualReply(play.player->ID, AutoZone2State::paymentDialog, true);
    EXPECT_TRUE(AutoZone2::Busy());
}

// He pays as ever, and fights on when the server says no more.
TEST_F(AutoZone2Test, GoesOnUnderAPageThatWasLeftOpen) {
    play.sentWithin(2);
    make<PlainScreen>()->Show(GameCanvas::game());
    EXPECT_FALSE(ask(price));
    EXPECT_THAT(play.sent(), ElementsAre(reply(true)));
    // After paying he waits about 15 seconds to be let in: at 14 he is still busy, at 16 no
    // longer, and the fight goes on.
    play.tick(50 * 14);
    EXPECT_TRUE(AutoZone2::Busy());
    play.tick(50 * 2);
    EXPECT_FALSE(AutoZone2::Busy());
}

// What can't be written down is not bought.
TEST_F(AutoZone2Test, PaysNothingWhenTheDiskIsFull) {
    play.sentWithin(2);
    // Puts a directory with something in it where the budget file belongs, so that the file can't
    // be written.
    std::filesystem::create_directories(AutoZone2::BudgetPath() / "in the way");
    EXPECT_FALSE(ask(price));
    // Not even a no goes out. The spending has to be written down before the yes, and when that
    // fails he pauses and takes the budget as used up.
    EXPECT_THAT(play.sentWithin(1), IsEmpty());
    EXPECT_TRUE(AutoZone2::State().Paused);
    EXPECT_FALSE(AutoZone2::FitsBudget());
}

TEST_F(AutoZone2Test, AsksOnPaidMapsOnly) {
    // Neighbours such as 1 and 2 or 91 and 92 differ, and -1, which is no map at all, must count
    // as not paid.
    for (auto [map, isPaid] : {std::pair{0, false},
                               {1, false},
                               {2, true},
                               {34, false},
                               {55, false},
                               {62, true},
                               {91, false},
                               {92, true},
                               {136, true},
                               {-1, false}})
        EXPECT_EQ(AutoZone2::IsPaidMap(map), isPaid) << map;
}

} // namespace
} // namespace duskhold::test
