/*
 * Lets several clients share one practice server and checks what they do to each other: parties,
 * friendships, duels and the notifications that carry the invitations. A request is sent from one
 * tab, and the test waits until the other tab has heard of it before it answers. Code that touches
 * a client's state runs inside that client's tab, because this state is static and belongs to the
 * tab that is running. Keys and clicks go to the stage instead, and so to the active tab, which
 * has to be switched beforehand.
 */
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "social/Company.h"

#include "game/PaintInfoGameScreen.h"
#include "net/GlobalService.h"
#include "platform/mFont.h"
#include "practice/Fight.h"
#include "practice/Wares.h"
#include "social/EventScreen.h"
#include "social/List_Server.h"
#include "social/MainParty.h"
#include "social/MsgChat.h"

namespace duskhold::test {
namespace {

// Who is in the party of the running tab, the leader first.
std::string party() {
    std::string names;
    if (Player::party())
        for (const Ref<ObjectParty>& one : Player::party()->vecPartys) names += one->name + " ";
    return names;
}

// Name and kind together identify a notification, so an invitation to a party and an offer of
// friendship from the same player are told apart.
bool isAsked(const std::string& name, int kind) { return bool(EventScreen::setEvent(name, kind)); }

// The active tab's player opens the notification from somebody and chooses an answer.
void answer(Company& company, const std::string& name, int kind, const std::string Texts::*answer) {
    // The caller has to switch to the tab that was asked. All that follows, including the choice
    // made on the stage, is for the active one.
    const int tab = company.tabs.activeTab();
    EXPECT_TRUE(company.until(tab, [&] { return isAsked(name, kind); })) << name << " asks";
    company.in(tab, [&] { GameCanvas::mevent()->doEvent(false, EventScreen::setEvent(name, kind)); });
    company.stage.step(2);
    company.choose(answer);
    // An answered notification must be gone, whether it was accepted or refused. Otherwise a later
    // wait for the same name would find the old one.
    EXPECT_FALSE(company.in(tab, [&] { return isAsked(name, kind); }));
}

TEST(SocialTest, APartyIsFoundedGrowsAndEnds) {
    Company company;
    // News reach the tabs at different times, so each is waited for by itself. Names are followed
    // by a space, and "duskwalker an " thus also fixes the order.
    auto both = [&](const std::string& one, const std::string& other) {
        EXPECT_TRUE(company.until(1, [&] { return party() == one; })) << company.in(1, party);
        EXPECT_TRUE(company.until(2, [&] { return party() == other; })) << company.in(2, party);
    };
    auto closeMessage = [&](int tab, const std::string Texts::*text) {
        EXPECT_TRUE(company.until(tab, [&] { return bool(GameCanvas::currentDialog()); })) << company.text(text);
        // The message may lie in a tab that is not active. It has to be brought to the front, as
        // Return goes to the active tab only.
        company.goTo(tab);
        company.stage.press(host::Key::Return);
        company.stage.step(2);
        EXPECT_FALSE(company.in(tab, [&] { return GameCanvas::currentDialog(); }));
    };
    company.in(1, [] { GameScreen::cmdNewParty()->perform(); });
    closeMessage(1, &Texts::vuataonhom);
    // A party of one is a party already for the leader, while the other tab still knows nothing of
    // it.
    both("duskwalker ", "");

    company.in(1, [] { GlobalService::Party(1, "an"); });
    company.goTo(2);
    answer(company, "duskwalker", MainEvent::PARTY, &Texts::chapnhan);
    both("duskwalker an ", "duskwalker an ");
    // An entry with only a name would have no place and no real health. Both are there only if the
    // client has connected the member with the player it sees.
    EXPECT_TRUE(company.in(1, [] {
        const Ref<ObjectParty> other = Player::party()->vecPartys.lastElement();
        return other->x > 0 && other->maxhp > 10;
    })) << "he is in sight";
    // So he is when he comes back, before he takes a step.
    company.travel(2, practice::HIGHLAND, 18, 22);
    company.travel(2, practice::VILLAGE, 20, 17);
    // Taken from his own tab, after the journey there and back. The leader's entry has to agree
    // with it without any step that would send a new place.
    const int x = company.in(2, [] { return GameScreen::player()->x; });
    EXPECT_TRUE(company.until(1, [=] { return Player::party()->vecPartys.lastElement()->x == x; }));

    // A dweller comes along, too.
    company.goTo(1);
    // Nobody answers for her by hand: a dweller accepts by herself, and the third name appears in
    // both tabs.
    company.in(1, [] { GlobalService::Party(1, "lan"); });
    both("duskwalker an lan ", "duskwalker an lan ");
    company.in(1, GameCanvas::start_Party_Dialog);
    company.stage.step(2);
    company.stage.shoot("party");
    // Taking her out leaves the party itself alone, and both tabs drop the same name.
    company.in(1, [] { GlobalService::Party(3, "lan"); });
    both("duskwalker an ", "duskwalker an ");
    company.in(1, GameCanvas::end_Dialog);

    // Leaving ends it for him alone, so the leader is back to a party of one and has to end that
    // separately.
    company.in(2, [] { GlobalService::Party(5, ""); });
    closeMessage(2, &Texts::roikhoinhom);
    both("duskwalker ", "");
    company.in(1, [] { GlobalService::Party(4, ""); });
    closeMessage(1, &Texts::giaitannhom);
    both("", "");
}

// Nobody waits until he is asked about, or gets better.
TEST(SocialTest, OthersSeeAtOnceHowHeIs) {
    Company company;
    // The party is made on the server directly, as its founding is not the subject here.
    company.server.with([](practice::World& world) { practice::joinParty(world, "duskwalker", "an"); });
    EXPECT_TRUE(company.until(1, [] { return party() == "duskwalker an "; }));
    // Three ways for the greatest health to change. They follow one another on the same player, so
    // each starts from what the last has left.
    const struct {
        const char* name;
        std::function<void(practice::Player&)> change;
    } changes[] = {
        {"rises a level", [](auto& player) { practice::teach(*player.person, 3000); }},
        {"wears other shoes",
         [](auto& player) {
             practice::Equipment& shoes = player.character->bag.equipment.front();
             // Changed on the server before they are put on, so that the bonus takes effect
             // through the ordinary request and not by setting his health.
             shoes.options = {{practice::HEALTH_BONUS, 5000}};
             const auto id = static_cast<uint8_t>(shoes.id);
             player.receive({Cmd_Message::USE_ITEM, {id, practice::SLOT_BOOTS}});
         }},
        {"spends points on his health",
         [](auto& player) {
             player.receive({Cmd_Message::ADD_BASE_SKILL_POINT, {0, practice::Character::HEALTH, 0, 5}});
         }},
    };
    for (const auto& [name, change] : changes) {
        int id = 0, health = 0, most = 0, level = 0;
        company.with(2, [&](practice::Player& player) {
            const int before = player.character->maxHp();
            change(player);
            id = player.person->id;
            health = player.character->hp;
            most = player.character->maxHp();
            level = player.character->level;
            // Without a rise in health the comparison below would prove nothing, since the old
            // values would also fit.
            EXPECT_GT(most, before) << name;
        });
        // A short, fixed wait instead of waiting until it fits: the news has to come of itself and
        // soon.
        company.step(10);
        company.in(1, [&] {
            // Health is kept in the figure on the map and the level in the party's entry, so both
            // are looked at.
            const Ref<MainObject> mate = MainObject::get_Object(id, MainObject::CAT_PLAYER);
            EXPECT_EQ(mate->hp, health) << name;
            EXPECT_EQ(mate->maxHp, most) << name;
            EXPECT_EQ(Player::party()->vecPartys.lastElement()->Lv, level) << name;
        });
    }
}

std::string friends() {
    std::string names;
    for (const Ref<MainObject>& one : List_Server::vecMyFriend()) names += one->name + " ";
    return names;
}

TEST(SocialTest, FriendshipGoesBothWays) {
    Company company;
    auto listIs = [&](int tab, const std::string& names) {
        // Opening the list asks the server for it. Both the sign that it is loaded and the names
        // are awaited, as an empty list alone could also mean that no answer has come.
        company.in(tab, [] { GameScreen::cmdListFriend()->perform(); });
        EXPECT_TRUE(company.until(tab, [&] { return List_Server::isLoadFriend() && friends() == names; }))
            << company.in(tab, friends);
        // Back to the map, so that the next step does not begin on top of the list.
        company.in(tab, [] { GameCanvas::game()->Show(); });
    };
    listIs(1, "");
    listIs(2, "");

    // Refused the first time and accepted the second: a refusal must not stand in the way of
    // another offer.
    company.in(1, [] { GlobalService::Friend(0, "an"); });
    company.goTo(2);
    answer(company, "duskwalker", MainEvent::KET_BAN, &Texts::tuchoi);
    company.in(1, [] { GlobalService::Friend(0, "an"); });
    // A chat is open in tab 1 when the acceptance arrives, to show that the news is taken in
    // without closing it.
    company.in(1, [] { GameCanvas::start_Chat_Dialog(); });
    answer(company, "duskwalker", MainEvent::KET_BAN, &Texts::chapnhan);
    EXPECT_TRUE(company.until(1, [] { return friends() == "an "; })) << "he hears of it";
    EXPECT_TRUE(company.in(1, [] { return bool(GameCanvas::subDialog()); })) << "and can go on with his talk";
    company.in(1, GameCanvas::end_Dialog);
    listIs(2, "duskwalker ");

    // Somebody who lives on the server accepts without being asked in a tab, so the name appears
    // with no answer from the test.
    company.in(2, [] { GlobalService::Friend(0, "mai"); });
    EXPECT_TRUE(company.until(2, [] { return friends() == "duskwalker mai "; }));
    company.in(2, [] { GlobalService::Friend(3, "duskwalker"); });
    // Forgets that the list was loaded. The check then waits for a fresh answer, in which the
    // friend who ended it is missing on this side too.
    company.in(1, [] { List_Server::isLoadFriend() = false; });
    listIs(1, "");
}

// In the banner, and in the notification centre beside the cross.
TEST(SocialTest, EachInvitationFitsInEachLanguage) {
    // The widest that an invitation may be, in the units in which the font measures.
    constexpr int room = 94;
    Company company;
    for (Language language : {Language::Vietnamese, Language::English, Language::Indonesian, Language::Spanish}) {
        TabScope tab(0);
        // The texts are looked up after the language has been set, through pointers to members, so
        // the same five entries are measured in each language.
        setLanguage(language, true);
        for (std::string Texts::*text : {&Texts::loimoikb, &Texts::moivaoParty, &Texts::loimoigiaodich,
                                         &Texts::loimoithachdau, &Texts::loimoivaoclan})
            EXPECT_LE(mFont::tahoma_7_white.getWidth(T().*text), room) << T().*text;
    }
}

// Whoever has been away finds everything in the notification centre.
TEST(SocialTest, WhatWasMissedIsFoundAgain) {
    struct {
        const char* name;
        int width, height;
        Language language;
    } cases[] = {{"small-vi", 480, 320, Language::Vietnamese},
                 {"small-en", 480, 320, Language::English},
                 {"large-vi", 1024, 600, Language::Vietnamese},
                 {"large-en", 1024, 600, Language::English}};
    for (const auto& c : cases) {
        // A new company for each size and language, so that no notification of the case before is
        // counted.
        Company company(c.width, c.height, c.language);
        company.in(2, [] {
            GlobalService::Friend(0, "duskwalker");
            GlobalService::Party(1, "duskwalker");
            GlobalService::chatTab("duskwalker", T().vuataonhom);
        });
        // Friendship, party and message are counted separately: three from one player make 3, not
        // 1.
        EXPECT_TRUE(company.until(1, [] { return PaintInfoGameScreen::numMess() == 3; }));
        company.stage.step(20);
        company.stage.shoot(std::string("events-toast-") + c.name);
        const auto open = [] { GameCanvas::mevent()->Show(GameCanvas::currentScreen()); };
        company.in(1, open);
        company.in(1, open); // shown over itself it paints all the same
        company.stage.step(25);
        company.stage.shoot(std::string("events-") + c.name);
        // Opening the centre counts as having seen them, although nothing has been answered yet.
        EXPECT_EQ(company.in(1, [] { return PaintInfoGameScreen::numMess(); }), 0);

        // The rows by keys: the inbox, then in the order in which they came.
        company.stage.press(host::Key::Down);
        company.stage.press(host::Key::Down);
        company.stage.press(host::Key::Return);
        company.stage.step(10);
        company.stage.shoot(std::string("events-menu-") + c.name);
        company.choose(&Texts::view);
        company.stage.step(2);
        company.stage.shoot(std::string("events-question-") + c.name);
        // While the question is open, its notification goes.
        company.in(1, [] { EventScreen::vecListEvent().removeAllElements(); });
        // The question has to remember whom it is about, because its entry in the list is already
        // gone. That the other tab gains a friend proves that the answer was still sent.
        company.choose(&Texts::chapnhan);
        EXPECT_TRUE(company.until(2, [] { return friends() == "duskwalker "; }));

        // One Escape leads from the centre back to the map, with no question left in between.
        company.stage.press(host::Key::Escape);
        company.stage.step(2);
        EXPECT_TRUE(company.in(1, [] { return GameCanvas::currentScreen() == GameCanvas::game(); }));
        company.in(1, [] {
            GameCanvas::msgchat()->openChat("an");
            GameCanvas::start_Chat_Dialog();
        });
        company.stage.step(2);
        company.stage.shoot(std::string("chat-") + c.name);
    }
}

// Whatever page he had open. Escape leaves the question alone.
TEST(SocialTest, ADuelBeginsOnTheMap) {
    Company company;
    // The same offer is made twice in one company, first left with Escape and then accepted, so
    // leaving it must not prevent the second.
    for (const bool isTakenUp : {false, true}) {
        company.in(1, [] {
            GameCanvas::AllInfo()->Show(GameCanvas::game());
            GameCanvas::mevent()->addEvent("an", MainEvent::THACH_DAU, T().hoithachdau, 50);
            GameCanvas::mevent()->doEvent(false, EventScreen::setEvent("an", MainEvent::THACH_DAU));
        });
        company.stage.step(30);
        isTakenUp ? company.choose(&Texts::chapnhan) : company.stage.press(host::Key::Escape);
        company.stage.step(5);
        EXPECT_FALSE(company.in(1, [] { return GameCanvas::currentDialog() || GameCanvas::subDialog(); }));
        // Accepting leads to the map, where the duel takes place. After Escape the page he had
        // open is still the current screen.
        EXPECT_EQ(company.in(1, [] { return GameCanvas::currentScreen() == GameCanvas::game(); }), isTakenUp);
    }
}

// The banner drops in behind the window.
TEST(SocialTest, ATalkCanBeClosedWhileSomebodyAsks) {
    Company company;
    company.in(1, [] {
        GameCanvas::msgchat()->openChat("an");
        GameCanvas::start_Chat_Dialog();
    });
    company.in(2, [] { GlobalService::Party(1, "duskwalker"); });
    // The banner has to be there before the click, or the test would only show that the cross
    // works without one.
    ASSERT_TRUE(company.until(1, [] { return !EventScreen::vecEventShow().isEmpty(); }));
    company.stage.step(5);
    // Read from the window in its own tab, as its place depends on the layout. The click itself
    // goes to the stage, and lands a little to the left of the command's position.
    const auto [x, y] = company.in(1, [] {
        const iCommand& cross = *GameCanvas::msgchat()->left;
        return std::pair{cross.xCmd - 6, cross.yCmd};
    });
    company.click(x, y);
    // The cross brings up a menu. Had the banner caught the click, there would be none.
    EXPECT_TRUE(company.in(1, [] { return GameCanvas::menu2()->isShowMenu; }));
}

TEST(SocialTest, ANotificationOpensHoweverLongItIsPressed) {
    Company company;
    company.in(2, [] { GlobalService::Friend(0, "duskwalker"); });
    // Two entries, because the inbox has a row of its own above the offer.
    EXPECT_TRUE(company.until(1, [] { return EventScreen::vecListEvent().size() == 2; }));
    for (int ticks : {1, 12}) {
        company.in(1, [] { GameCanvas::mevent()->Show(GameCanvas::game()); });
        company.stage.beforePress();
        // The button goes down and up at the same place, with the given number of steps after
        // each: 1 is a quick tap, 12 a long press.
        for (bool isDown : {true, false}) {
            company.stage.host.input.button(host::Button::Left, isDown, {240, 98}); // the second row
            company.stage.step(ticks);
        }
        company.stage.step(2);
        EXPECT_TRUE(company.in(1, [] { return bool(GameCanvas::currentDialog()); })) << ticks << " ticks";
        // Escape closes the question without answering it, so the offer is still there for the
        // longer press.
        company.stage.press(host::Key::Escape);
        company.stage.step(2);
    }
}

} // namespace
} // namespace duskhold::test
