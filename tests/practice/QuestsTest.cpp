/*
 * Plays quests with a client and the practice server together and checks them by the lists that
 * the client keeps. A quest goes from the offered list to a running one, then to the finished one,
 * and leaves that when it is handed in. Wishes are sent through GlobalService and answers come
 * later, so the helpers poll until a list has changed. Kills, places and belongings are set
 * directly on the server through players.with. A last test follows a party of two clients through
 * a lost connection.
 */
#include "practice/Quests.h"
#include "app/GameCanvasScreens.h"

#include "items/MainQuest.h"
#include "login/Players.h"
#include "net/GlobalService.h"
#include "net/Session_ME.h"
#include "practice/Clans.h"
#include "practice/Dwellers.h"
#include "practice/Parties.h"
#include "social/MainParty.h"
#include "world/Player.h"

namespace duskhold::test {
namespace {

constexpr int harbour = practice::HARBOUR;

practice::Character adventurer(const std::string& name) {
    practice::Character one;
    one.name = name;
    practice::equipNewcomer(one);
    // Replaces the records as a whole, so nothing that equipNewcomer may have entered there
    // remains.
    one.records = {{1, {0xFF, 0}}, {2, {0}}};
    return one;
}

// A player who asks for quests, does what they want, and hands them in.
class QuestsTest : public testing::Test {
protected:
    // The values go out as numbers in the quest message, so their order is part of what the server
    // understands.
    enum Wish { TAKE, HAND_IN, GIVE_UP };

    // Gives the first quest of that name, or null, which the helpers below use as "not in this
    // list".
    static Ref<MainQuest> find(const MainQuest::Quests& quests, const std::string& name) {
        for (const Ref<MainQuest>& quest : quests)
            if (quest->name == name) return quest;
        return nullptr;
    }
    Ref<MainQuest> offered(const std::string& name) {
        return players.in(1, [&] { return find(MainQuest::vecQuestList(), name); });
    }
    // A running quest is in one of two lists, main or sub, and a test needn't know which.
    Ref<MainQuest> running(const std::string& name) {
        return players.in(1, [&] {
            Ref<MainQuest> main = find(MainQuest::vecQuestDoing_Main(), name);
            return main ? main : find(MainQuest::vecQuestDoing_Sub(), name);
        });
    }
    Ref<MainQuest> ready(const std::string& name) {
        return players.in(1, [&] { return find(MainQuest::vecQuestFinish(), name); });
    }
    // Absence from all three lists is all that is checked, so it is also true of a quest that
    // hasn't been offered yet.
    bool isDone(const std::string& name) { return !offered(name) && !running(name) && !ready(name); }

    // Without a quest the assertion leaves this function alone and nothing is sent; the caller
    // goes on and fails in its own wait.
    void ask(const Ref<MainQuest>& quest, Wish wish) {
        ASSERT_TRUE(quest);
        players.in(1, [&] { GlobalService::quest(quest->ID, quest->isMain ? 0 : 1, wish); });
    }
    // A quest that demands no deeds can be ready at once, without being seen as running; the
    // urgent letter below is handed in right after it is taken.
    void take(const std::string& name) {
        ask(offered(name), TAKE);
        EXPECT_TRUE(players.until([&] { return running(name) || ready(name); })) << name;
    }
    // Hands in a quest straight from the offers, for those that consist of a talk and are never
    // taken.
    void talk(const std::string& name) {
        ask(offered(name), HAND_IN);
        EXPECT_TRUE(players.until([&] { return isDone(name); })) << name;
    }
    // Counts the kills on the server without a fight; no monster has to be near.
    void kill(int monster, int times) {
        players.with(1, [=](practice::Player& player) {
            for (int i = 0; i < times; ++i) practice::countForQuests(player, monster);
        });
    }
    // Waits for the quest to leave the finished list, not for isDone: a daily one may be on offer
    // again straight away.
    void handIn(const std::string& name) {
        EXPECT_TRUE(players.until([&] { return bool(ready(name)); })) << name;
        ask(ready(name), HAND_IN);
        EXPECT_TRUE(players.until([&] { return !ready(name); })) << name;
    }
    void hunt(const std::string& name, int monster, int times) {
        take(name);
        kill(monster, times);
        handIn(name);
    }
    // Who stands on the map under that name.
    static Ref<MainObject> find(const std::string& name) {
        // Objects marked for removal can still be in the list, and they no longer count as
        // standing there.
        for (const Ref<MainObject>& object : GameScreen::Vecplayers())
            if (object && !object->isRemove && object->name == name) return object;
        return nullptr;
    }
    bool sees(const std::string& name) {
        return players.in(1, [&] { return bool(find(name)); });
    }
    // Changes the character behind the client's back, then has the server tell the quests anew,
    // since the change can alter which ones are offered.
    void set(const std::function<void(practice::Character&)>& change) {
        players.with(1, [&](practice::Player& player) {
            change(*player.character);
            practice::tellQuests(player);
        });
    }

    // These numbers are passed unchanged to countForQuests, so they have to agree with the
    // server's monsters.
    enum { SLIME = 0, MUSHROOM = 1, BOAR = 2, WOLF = 3, BEE = 4, OLD_TREE = 11 };
    Players players{{adventurer("an")}};
};

// Follows the story in order, as later quests open through earlier ones. Of the pair in the
// middle, taking one withdraws the other, giving it up brings both back, and finishing it closes
// the other for good.
TEST_F(QuestsTest, TheVillageHasWorkFromTheFirstDayToTheLast) {
    EXPECT_TRUE(players.until([&] { return bool(offered("Người mới đến")); }));
    talk("Người mới đến");
    hunt("Dọn cổng tây", SLIME, 5);
    hunt("Thuốc cho làng", MUSHROOM, 4);
    take("Bức thư khẩn");
    handIn("Bức thư khẩn");

    // One of two.
    EXPECT_TRUE(offered("Pha lê bóng tối"));
    take("Bầy sói xám");
    EXPECT_FALSE(offered("Pha lê bóng tối"));
    ask(running("Bầy sói xám"), GIVE_UP);
    EXPECT_TRUE(players.until([&] { return offered("Pha lê bóng tối") && offered("Bầy sói xám"); }));
    hunt("Bầy sói xám", WOLF, 4);
    EXPECT_TRUE(isDone("Pha lê bóng tối"));

    hunt("Vương miện của thần cây", OLD_TREE, 1);
    talk("Chuyện của thợ may");
    hunt("Nanh lợn rừng", BOAR, 3);
    hunt("Đàn ong dữ", BEE, 4);
    // The second round can only begin if the quest is offered again after it was handed in.
    for (int day = 0; day < 2; ++day) hunt("Mật ong làm thuốc", BEE, 3);
}

TEST_F(QuestsTest, AClanIsPaidForWhatItsMembersDo) {
    const std::string work = "Việc của Bang";
    EXPECT_FALSE(offered(work));
    // Dereferences the clan, so it may be called only while "an" belongs to one.
    auto gold = [&] {
        int64_t gold = 0;
        players.with(1, [&](practice::Player& player) { gold = practice::clanOf(player.world, "an")->gold; });
        return gold;
    };
    players.with(1, [](practice::Player& player) { practice::foundClan(player, "Sao Mai", "SAO"); });
    EXPECT_TRUE(players.until([&] { return bool(offered(work)); }));
    hunt(work, BOAR, 5);
    EXPECT_EQ(gold(), 500);

    // Whoever leaves it before he is paid gets nothing for himself.
    take(work);
    kill(BOAR, 5);
    EXPECT_TRUE(players.until([&] { return bool(ready(work)); }));
    players.with(1, [](practice::Player& player) {
        practice::dissolve(player.world, *practice::clanOf(player.world, "an"));
        // Starts from nothing, so that any pay he still got would show in the last check.
        player.character->gold = 0;
    });
    ask(ready(work), HAND_IN);
    // That nothing happens can't be waited for, so the server gets 50 steps in which a wrong
    // answer would have arrived.
    players.step(50);
    EXPECT_TRUE(ready(work));
    players.with(1, [](practice::Player& player) { EXPECT_EQ(player.character->gold, 0); });
}

TEST_F(QuestsTest, SomebodyIsLedHomeAcrossTheMaps) {
    const std::string way = "Cô bé ngủ quên", girl = "bé na";
    players.travel(1, harbour, 38, 6);
    take(way);
    EXPECT_TRUE(running(way)) << "its end is elsewhere";
    EXPECT_TRUE(players.until([&] { return sees(girl); }));
    players.travel(1, practice::VILLAGE, 34, 14);
    EXPECT_TRUE(players.until([&] { return sees(girl); }));
    // Waits until the client has chosen somebody else as its target and the girl can't be chosen
    // at all.
    EXPECT_TRUE(players.until([&] {
        return players.in(1, [&] {
            const Ref<MainObject> target = GameScreen::ObjFocus().lock();
            return target && target->name != girl && !find(girl)->canFocus();
        });
    })) << "she is in nobody's way";
    players.with(1, [](practice::Player& player) {
        EXPECT_FALSE(practice::isDweller(player.world, "bé na")) << "she is nobody's friend for long";
    });
    handIn(way);
    EXPECT_TRUE(players.until([&] { return !sees(girl); }));
}

TEST_F(QuestsTest, WhoDiesInATalkHearsTheRestAndComesBack) {
    constexpr int meadow = practice::MEADOW;
    players.travel(1, meadow, 57, 19);
    set([](practice::Character& character) { character.finishedQuests = {0}; });
    EXPECT_TRUE(players.until([&] { return bool(offered("Dọn cổng tây")); }));
    // Opens the talk on the client; the quest is not running until the talk has been heard to its
    // end.
    players.in(1, [&] { offered("Dọn cổng tây")->beginQuest(); });
    players.with(1, [](practice::Player& player) {
        // With one point of health left and a monster on his very spot that hunts him, the first
        // blow that hits kills him while the talk is open.
        player.character->hp = 1;
        practice::Monster& monster = player.person->place->monsters.front();
        monster.x = player.person->x;
        monster.y = player.person->y;
        monster.prey = &*player.person;
    });
    auto isDead = [&] { return players.in(1, [] { return GameScreen::player()->Action == MainObject::AC_DIE; }); };
    EXPECT_TRUE(players.until(isDead));
    EXPECT_TRUE(players.until([&] {
        players.in(1, [] {
            // Each poll presses the first entry if a menu is open, so a talk of several pages goes
            // on although he is dead.
            if (GameCanvas::menu2()->isShowMenu) GameCanvas::menu2()->menuItems.firstElement()->perform();
        });
        return players.in(1, [] { return bool(GameCanvas::subDialog()); });
    }));
    players.in(1, [] { GameCanvas::subDialog().as<BoxDialog>()->buttons().firstElement()->perform(); });
    // The button for going home must take its place once the talk is over, or he would have no way
    // back to life.
    EXPECT_TRUE(players.until(
        [&] { return players.in(1, [] { return GameScreen::gI()->right == Player::cmdVeLang(); }); }));
    players.in(1, [] { GameScreen::gI()->right->perform(); });
    players.step(10);
    players.stage.shoot("dead-after-talk");
    players.in(1, [] {
        if (Ref<BoxDialog> question = GameCanvas::currentDialog().as<BoxDialog>())
            question->buttons().firstElement()->perform();
    });
    EXPECT_TRUE(players.until([&] { return !isDead(); }));
    EXPECT_TRUE(running("Dọn cổng tây"));
}

TEST_F(QuestsTest, ARewardWaitsUntilThereIsRoomForIt) {
    const std::string quest = "Mật ong làm thuốc";
    // POTION and CAP may share a number because they are keys of different maps, potions and
    // questItems.
    enum { POTION = 0, CAP = 0, HONEY = 2 };
    set([](practice::Character& character) {
        character.finishedQuests = {2};
        character.bag.potions = {};
    });
    EXPECT_TRUE(players.until([&] { return bool(offered(quest)); }));
    take(quest);
    kill(BEE, 3);
    EXPECT_TRUE(players.until([&] { return bool(ready(quest)); }));
    auto potions = [&] {
        int amount = 0;
        players.with(1, [&](practice::Player& player) { amount = player.character->bag.potions[POTION]; });
        return amount;
    };
    // The honey that he gives away makes room.
    set([](practice::Character& character) { character.bagSize = character.bag.size(); });
    handIn(quest);
    EXPECT_EQ(potions(), 3);

    // A sack of it that he keeps doesn't.
    take(quest);
    kill(BEE, 3);
    set([](practice::Character& character) {
        // Potions are cleared so that the reward needs a place of its own. Some of the honey stays
        // after the quest has taken its share, so its place isn't freed, and the bag has just as
        // many places as things.
        character.bag.potions = {};
        character.bag.questItems[HONEY] = 4;
        character.bag.questItems[CAP] = 1;
        character.bagSize = character.bag.size();
    });
    EXPECT_TRUE(players.until([&] { return bool(ready(quest)); }));
    ask(ready(quest), HAND_IN);
    players.step(50);
    EXPECT_TRUE(ready(quest));
    set([](practice::Character& character) { character.bagSize++; });
    handIn(quest);
    EXPECT_EQ(potions(), 3);
}

// The member who keeps his line must go on counting two while the other is away, and the other
// must count two again after he is back.
TEST(PartyTest, FindsItsMembersAgainAfterALostLine) {
    Players players({adventurer("an"), adventurer("bo")});
    auto members = [&](int tab) {
        return players.in(tab, [] { return Player::party() ? Player::party()->vecPartys.size() : 0; });
    };
    players.with(1, [](practice::Player& player) { practice::joinParty(player.world, "an", "bo"); });
    EXPECT_TRUE(players.until([&] { return members(1) == 2 && members(2) == 2; }));
    players.with(2, [](practice::Player& player) { player.loseLine(); });
    EXPECT_TRUE(players.until([&] { return !players.in(2, Session_ME::connected); }));
    EXPECT_EQ(members(1), 2);
    // Being connected comes before being in the game, so both are awaited, with a longer limit
    // than usual.
    EXPECT_TRUE(players.until([&] { return players.in(2, Session_ME::connected) && players.isPlaying(2); }, 120));
    EXPECT_TRUE(players.until([&] { return members(1) == 2 && members(2) == 2; }));
}

} // namespace
} // namespace duskhold::test
