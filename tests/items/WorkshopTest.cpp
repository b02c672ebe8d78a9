/*
 * Runs the workshop page of a client against a practice server and looks at both sides. A test
 * opens a kind of work, lays pieces or materials in, presses the button, answers the question if
 * one comes, and waits until the result has been played. This order matters, because the slot is
 * filled only with the server's answer. The server can be told to be lucky, slow or silent or to
 * lose answers, and several tests use that to show that a work is paid for once, and for nothing
 * but what was asked about.
 */
#include "practice/Workshop.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "automation/ModManager.h"
#include "items/AtWorkshop.h"
#include "net/Cmd_Message.h"

namespace duskhold::test {
namespace {

constexpr int luckyStone = 13, iron = 2, ruby = 23, drillCharm = 11, redCloth = 5, ore = 0;

class WorkshopTest : public AtWorkshop {
protected:
    using AtWorkshop::AtWorkshop;

    // The number of upgrades that were asked for.
    int upgrades() {
        constexpr int upgrade = 2;
        int count = 0;
        server.with([&](practice::World& world) {
            // A request that the server puts off counts too, which is how the tests tell repeated
            // tries from single ones. The first byte tells upgrades from other requests of this
            // command, such as those that lay something in.
            for (const Message& request : world.received)
                count += request.command == Cmd_Message::REBUILD_ITEM && request.payload.at(0) == upgrade;
        });
        return count;
    }
    // Decides how chances turn out on the server, so a test can ask for a success or a failure.
    void setFortune(bool isGood) {
        server.with([=](practice::World& world) { world.fortune = isGood; });
    }
    // Lays the sword in and starts upgrades up to a level, with a charm from another one on.
    void start(int target, int charm, int charmFrom) {
        open(UPGRADE);
        usePiece(sword, T().dapdo);
        // The slot is filled by the server's answer, and automatic upgrades need something in it.
        // If this fails, it leaves just start(), and the test itself goes on.
        ASSERT_TRUE(until([] { return bool(TabRebuildItem::itemRe()); }));
        TabRebuildItem::autoTargetTier() = target;
        TabRebuildItem::autoCharmType() = charm;
        TabRebuildItem::autoCharmFromTier() = charmFrom;
        press("Auto");
        TabRebuildItem::startAutoRebuild();
        EXPECT_TRUE(TabRebuildItem::isAutoRebuilding());
    }
    // One kind of work with how to lay its things in and which button begins it. Where result is
    // null there is no growing number to measure, and DoesEveryKindOfWork passes the work over.
    struct Case {
        const char* name;
        Work work;
        std::function<void()> layIn;
        std::string button;
        std::function<int()> result = nullptr; // greater after a success
    };
    // The functions read the client's bag when they are called and not when the list is made.
    // Those that hold this may be used as long as the fixture lives.
    std::vector<Case> works() {
        auto piecesInBag = [] {
            int count = 0;
            for (const Ref<MainItem>& item : Item::VecInvetoryPlayer())
                count += item->ItemCatagory == MainObject::CAT_ITEM;
            return count;
        };
        auto tierOf = [](int id) { return [id] { return piece(id)->tier; }; };
        auto piecesOf = [](int material) { return [material] { return pieces(material); }; };
        // Caption and material are copied, since the function runs after this one has returned.
        // The sword goes in first.
        auto layInBoth = [this](const std::string& caption, int material) {
            return [=, this] {
                usePiece(sword, caption);
                useMaterial(material, T().bovao);
            };
        };
        return {
            {"upgrade", UPGRADE, [this] { usePiece(sword, T().dapdo); }, T().dapdo, tierOf(sword)},
            {"join", JOIN, [this] { useMaterial(ore, T().hopThanh); }, T().hopThanh, piecesOf(iron)},
            {"drill", DRILL, layInBoth(T().DucLo, drillCharm), T().DucLo,
             [] { return int(piece(sword)->moreContenGem.size()); }},
            {"set-gems", SET_GEMS, layInBoth(T().khamNgoc, ruby), T().khamNgoc,
             [] { return int(std::ranges::count(piece(sword)->moreContenGem, ruby, &InfocontenNew::idimage)); }},
            {"join-gems", JOIN_GEMS, [this] { useMaterial(ruby, T().bovao); }, T().hopngoc, piecesOf(ruby + 5)},
            {"craft", CRAFT, [this] { useMaterial(redCloth, T().hoprac); }, T().hoprac, piecesInBag},
            {"medal", MEDAL, [] {}, T().hoprac, piecesInBag},
            {"better-medal", BETTER_MEDAL, [this] { usePiece(medal, T().bovao); }, T().hoprac, tierOf(medal)},
            {"transfer", TRANSFER,
             [this] {
                 // The first piece gives its level and the second one receives it.
                 usePiece(sword, T().replace);
                 usePiece(hat, T().replace);
             },
             T().replace},
            {"wings", WINGS, [this] { usePiece(wings, T().nangcap); }, T().nangcap}};
    }
    bool hasStopped() {
        return until([] { return !TabRebuildItem::isAutoRebuilding(); });
    }
};

TEST_F(WorkshopTest, UpgradesByItselfWithACharmAndThroughABusyMoment) {
    int stones = pieces(luckyStone);
    start(5, luckyStone, 3);
    for (int tier = 1; tier <= 5; ++tier) {
        ASSERT_TRUE(until([=] { return piece(sword)->tier == tier; })) << tier;
        expectAgreement();
        // The server is busy for 4 seconds more, so the next request is put off and has to be
        // repeated; hence the count above 5 below.
        if (tier == 2) client.hear([](practice::Player& player) { player.workbench.busyUntil += 4000; });
    }
    EXPECT_TRUE(hasStopped());
    // The charm is used from level 3 on, so for the steps to 4 and 5: two stones.
    EXPECT_EQ(pieces(luckyStone), stones - 2);
    EXPECT_GT(upgrades(), 5); // once or more it was told to wait
    // 12 more seconds, in which no upgrade beyond the target may follow.
    pass(12'000);
    EXPECT_EQ(piece(sword)->tier, 5);
    expectAgreement();
}

// What ends the upgrades, each time with both sides at one.
TEST_F(WorkshopTest, StopsWhenItCantGoOn) {
    struct {
        const char* name;
        std::function<void(practice::Player&)> change;
    } cases[] = {
        {"refusal", [](practice::Player& player) { player.workbench.piece = -1; }},
        {"no material", [](practice::Player& player) { player.character->bag.materials.erase(iron); }},
        {"no gold", [](practice::Player& player) { player.character->gold = 10; }},
        {"silence", [](practice::Player& player) { player.misbehaviour.loses = Cmd_Message::REBUILD_ITEM; }},
        {"cut line", [](practice::Player& player) { player.loseLine(); }},
    };
    for (const auto& [name, change] : cases) {
        set([](practice::Player& player) {
            // The cases share one bag, so each begins again from the same level, gold and iron.
            player.character->bag.find(sword)->tier = 0;
            player.character->gold = 100'000;
            player.character->bag.materials[iron] = 50;
        });
        start(5, 0, 0);
        // One success first, so that the stop is caused by the change and not by a failed start.
        ASSERT_TRUE(until([] { return piece(sword)->tier == 1; })) << name;
        set(change);
        EXPECT_TRUE(hasStopped()) << name;
        // With the line cut the client can no longer be told what the server has.
        if (std::string(name) != "cut line") expectAgreement();
    }
}

TEST_F(WorkshopTest, ATransferPromisesNoLevelBelowZero) {
    set([](practice::Player& player) { player.character->bag.find(sword)->tier = 1; });
    open(TRANSFER);
    for (int id : {sword, hat}) usePiece(id, T().replace);
    // The level 1 of the sword goes to the hat, so just one line may read 0 > 1.
    EXPECT_TRUE(until([] { return std::ranges::count(page()->mContent, "0 > 1", &Atb_info::info) == 1; }));
}

TEST_F(WorkshopTest, StopsWhenThePlayerWants) {
    start(5, 0, 0);
    ASSERT_TRUE(until([] { return TabRebuildItem::isBeginEff(); }));
    // While upgrades run, the first button of the page stops them, and it has to work at once,
    // without a wait.
    Ref<iCommand> stop = page()->vecListCmd.firstElement();
    EXPECT_EQ(stop->caption, "Dừng");
    client.click(stop->xCmd, stop->yCmd); // also while a result is played
    EXPECT_FALSE(TabRebuildItem::isAutoRebuilding());
    start(5, 0, 0);
    GameCanvas::game()->Show();
    client.stage.step();
    EXPECT_FALSE(TabRebuildItem::isAutoRebuilding());
}

// Every kind of work, once well and once badly.
TEST_F(WorkshopTest, DoesEveryKindOfWork) {
    for (bool isGood : {false, true})
        for (const auto& [name, work, layIn, button, result] : works()) {
            if (!result) continue;
            setFortune(isGood);
            open(work);
            layIn();
            // Measured after laying in and before the press, so the comparison sees the work
            // alone.
            int before = result();
            press(button);
            if (GameCanvas::menu2()->isShowMenu) press(T().coin);
            ASSERT_TRUE(until([] { return TabRebuildItem::isBeginEff(); })) << name;
            EXPECT_TRUE(isDone()) << name;
            expectAgreement();
            // A failure may leave the number as it is or lower it, but not raise it.
            EXPECT_EQ(result() > before, isGood) << name;
        }
}

// On phones with and without a panel beside the page, and on a large screen.
TEST_F(WorkshopTest, FitsOnEveryScreen) {
    struct {
        int width, height;
        Language language;
    } screens[] = {{320, 320, Language::Vietnamese},
                   {320, 480, Language::English},
                   {480, 320, Language::Vietnamese},
                   {480, 320, Language::English},
                   {1024, 600, Language::English}};
    set([](practice::Player& player) {
        // A level and a gem give the sword more lines of text to find room for.
        practice::Equipment& piece = *player.character->bag.find(sword);
        piece.tier = 4;
        piece.options.push_back({practice::Equipment::FIRST_SOCKET, ruby});
    });
    client.stage.host.screen.setSmallest(320, 200); // as phones have it
    for (auto [width, height, language] : screens) {
        client.stage.host.screen.setResolution(width, height);
        setLanguage(language, true);
        for (const Case& one : works()) {
            std::string title = std::string("workshop-") + one.name + "-" + std::to_string(width) +
                                (language == Language::English ? "-en" : "-vi");
            open(one.work);
            one.layIn();
            pass(200);
            client.stage.step();
            client.stage.shoot(title);
            for (const Ref<iCommand>& button : page()->vecListCmd) {
                // xCmd and yCmd are the middle of a button: one 70 wide has to have its middle
                // between 35 and 285 on a screen of 320.
                EXPECT_GE(button->xCmd - button->wimgCmd / 2, 0) << title;
                EXPECT_LE(button->xCmd + button->wimgCmd / 2, GameCanvas::w()) << title;
                EXPECT_LE(button->yCmd + button->himgCmd / 2, GameCanvas::h()) << title;
            }
            if (one.work != UPGRADE) continue;
            press("Auto");
            client.stage.shoot(title + "-auto");
            GameCanvas::end_Dialog();
            press(one.button);
            GameCanvas::menu2()->completeTalk();
            client.stage.shoot(title + "-question");
            press(T().coin);
            ASSERT_TRUE(until([] { return TabRebuildItem::isBeginEff(); }));
            pass(1500);
            client.stage.shoot(title + "-work");
            pass(3000);
            client.stage.shoot(title + "-result");
            EXPECT_TRUE(isDone());
            set([](practice::Player& player) { player.character->bag.find(sword)->tier = 4; });
        }
    }
}

TEST_F(WorkshopTest, MovesLevelsAndMakesWings) {
    set([](practice::Player& player) { player.character->bag.find(sword)->tier = 6; });
    open(TRANSFER);
    usePiece(sword, T().replace);
    usePiece(hat, T().replace);
    set([](practice::Player& player) { player.character->gems = 0; });
    // The first press asks for the price, and the second answers the question that comes back.
    auto agree = [&] {
        press(T().replace);
        EXPECT_TRUE(until([] { return GameCanvas::menu2()->isShowMenu; }));
        press(T().replace);
    };
    agree(); // without the gems for it
    // The refusal opens the menu again, and the levels stay as they are. The menu is closed before
    // the next try, or the wait in agree() would be met by the old one.
    EXPECT_TRUE(until([] { return GameCanvas::menu2()->isShowMenu; }));
    EXPECT_EQ(piece(sword)->tier, 6);
    GameCanvas::menu2()->doCloseMenu();
    set([](practice::Player& player) { player.character->gems = 100; });
    agree();
    EXPECT_TRUE(isDone());
    expectAgreement();
    EXPECT_EQ(piece(sword)->tier, 0);
    EXPECT_EQ(piece(hat)->tier, 6);

    // Page and question carry the same caption, so it is pressed twice: once to be asked and once
    // to agree.
    auto order = [&](const std::string& button) {
        press(button);
        press(button);
    };
    open(WINGS);
    order(T().taoCanh);
    EXPECT_TRUE(isDone());
    EXPECT_TRUE(piece(4));
    open(WINGS);
    usePiece(wings, T().nangcap);
    order(T().nangcap);
    EXPECT_TRUE(isDone());
    EXPECT_EQ(piece(wings)->tier, 1);
    EXPECT_EQ(TabRebuildItem::itemWing()->tier, 1);
    open(WINGS);
    set([](practice::Player& player) { player.character->bag.materials.clear(); });
    order(T().taoCanh);
    EXPECT_TRUE(until([] { return GameCanvas::menu2()->isShowMenu; }));
    EXPECT_FALSE(TabRebuildItem::isBeginEff());
    expectAgreement();
}

// Each piece is paid for once, although the charm is laid in anew after each result.
TEST_F(WorkshopTest, PaysForEachLevelOnceAndWithoutDelay) {
    int stones = pieces(luckyStone);
    start(4, luckyStone, 0);
    // 32 seconds leave 8 for each of the four levels.
    EXPECT_TRUE(until([] { return !TabRebuildItem::isAutoRebuilding(); }, 32)); // seconds
    EXPECT_EQ(client.requests(Cmd_Message::GET_MATERITAL_TEMPLATE), 0);
    // Exactly four requests, so none came too early and had to be repeated.
    EXPECT_EQ(upgrades(), 4);
    EXPECT_EQ(pieces(luckyStone), stones - 4);
    expectAgreement();
}

// In each moment, also while a result is played.
TEST_F(WorkshopTest, ShowsEachLevelWithItsChance) {
    start(4, 0, 0);
    // Gathers each pair of level and chance that is seen. A chance that stands beside the wrong
    // level when the page is looked at stays in the set and fails the comparison.
    std::set<std::pair<std::string, std::string>> shown;
    EXPECT_TRUE(until([&] {
        const std::vector<Atb_info>& lines = page()->mContent;
        const auto chance = std::ranges::find(lines, T().tilemayman, &Atb_info::info);
        // The first line tells the level, and the chance stands in the line after its caption.
        if (chance != lines.end()) shown.emplace(lines.front().info, (chance + 1)->info);
        return !TabRebuildItem::isAutoRebuilding();
    }));
    // The chance falls by 7 with each level. The fifth pair shows because the page already offers
    // the next level when the target 4 is reached.
    EXPECT_THAT(shown, testing::ElementsAre(testing::Pair("+0 > +1", " 100%"), testing::Pair("+1 > +2", " 93%"),
                                            testing::Pair("+2 > +3", " 86%"), testing::Pair("+3 > +4", " 79%"),
                                            testing::Pair("+4 > +5", " 72%")));
}

// Writes the result of an upgrade straight to the client, without any work on the server, so a
// test can choose the outcome and the moment.
void tellResult(practice::Player& player, int outcome) {
    constexpr int upgraded = 2;
    player.send(Cmd_Message::REBUILD_ITEM, [=](myWriter& out) {
        out.writeByte(upgraded);
        out.writeByte(outcome);
        out.writeUTF("?");
    });
}

TEST_F(WorkshopTest, AnyOutcomeGivesThePageBack) {
    open(UPGRADE);
    usePiece(sword, T().dapdo);
    // Whatever the number, the result has to be played to its end, or the page would stay blocked.
    for (int outcome : {-1, 0, 7}) {
        client.hear([=](practice::Player& player) { tellResult(player, outcome); });
        ASSERT_TRUE(until([] { return TabRebuildItem::isBeginEff(); }));
        EXPECT_TRUE(isDone()) << outcome;
        GameCanvas::menu2()->doCloseMenu();
    }
    pass(40);
    press(T().dapdo);
}

// What is laid in afterwards is what the server works on.
TEST_F(WorkshopTest, AResultOnAnotherPageBlocksNothing) {
    open(UPGRADE);
    usePiece(sword, T().dapdo);
    turnTo(0);
    // The result comes while another page is shown, so it isn't played there, and the hat that is
    // laid in next has to stay.
    client.hear([](practice::Player& player) { tellResult(player, TabRebuildItem::SUCCESS); });
    pass(500);
    EXPECT_FALSE(TabRebuildItem::isBeginEff());
    usePiece(hat, T().dapdo);
    ASSERT_TRUE(until([] { return bool(TabRebuildItem::itemRe()); }));
    EXPECT_EQ(TabRebuildItem::itemRe()->Id, hat);
    set([](practice::Player& player) { player.character->bag.find(hat)->tier = 4; });
    turnTo(0);
    turnTo(1);
    EXPECT_EQ(TabRebuildItem::itemRe()->tier, 4);
}

// Without the old wings in their slot the button would order new ones.
TEST_F(WorkshopTest, WingsLaidInAfterAResultOnAnotherPageStay) {
    open(WINGS);
    turnTo(0);
    // A result for wings that nobody ordered arrives while the page is hidden; clearing the slot
    // for it later would throw out the wings laid in below.
    client.hear([](practice::Player& player) {
        player.send(Cmd_Message::REBUILD_WING, [](myWriter& out) {
            constexpr int done = 5;
            out.writeByte(done);
            out.writeUTF("?");
            out.writeShort(wings);
        });
    });
    pass(500);
    usePiece(wings, T().nangcap);
    ASSERT_TRUE(TabRebuildItem::itemWing());
    EXPECT_EQ(TabRebuildItem::itemWing()->Id, wings);
    press(T().nangcap);
    press(T().nangcap);
    EXPECT_TRUE(isDone());
    EXPECT_EQ(piece(wings)->tier, 1);
}

// Whoever closes the box that tells him to wait, and presses again.
TEST_F(WorkshopTest, PaysOnceHoweverLateTheAnswerIs) {
    // Stands for no answer at all; the other delays are milliseconds.
    constexpr int never = 0;
    for (const auto& [name, work, layIn, button, result] : works())
        for (int delay : {1000, 60'000, never}) {
            restock();
            set([=](practice::Player& player) {
                // A transfer needs a level to move, and a gem needs an empty socket, which -1
                // makes.
                practice::Equipment& piece = *player.character->bag.find(sword);
                if (work == TRANSFER) piece.tier = 4;
                if (work == SET_GEMS) piece.options.push_back({practice::Equipment::FIRST_SOCKET, -1});
            });
            open(work);
            layIn();
            if (work == TRANSFER) { // the price is asked for first
                press(button);
                EXPECT_TRUE(until([] { return GameCanvas::menu2()->isShowMenu; }));
            }
            // A snapshot of the server's side as text, so a payment or a change shows as a
            // difference.
            const std::string before = onServer();
            // Slowed down only now, so that laying in and the question for the price are still
            // answered at once.
            client.hear([=](practice::Player& player) {
                player.misbehaviour.answersAfter = delay;
                player.misbehaviour.isSilent = delay == never;
            });
            // Closes the box that tells him to wait and performs the first button that fits, in
            // the menu if it is open and else on the page. One call performs one command at the
            // most.
            auto pressAgain = [&] {
                GameCanvas::end_Dialog();
                for (const std::string& caption : {button, T().coin, button}) {
                    GameCanvas::menu2()->completeTalk();
                    const bool isTalk = GameCanvas::menu2()->isShowMenu;
                    for (const Ref<iCommand>& one : isTalk ? GameCanvas::menu2()->menuItems : page()->vecListCmd)
                        if (one->caption == caption) return one->perform();
                }
            };
            for (int i = 0; i < 3; ++i) pressAgain();
            client.skip(20);
            const std::string after = onServer();
            EXPECT_NE(after, before) << name << " " << delay;
            for (int i = 0; i < 4; ++i) {
                for (int press = 0; press < 2; ++press) pressAgain();
                // Four times a sixth of the delay stays below it: for 60000 that is 40 seconds.
                // Without an answer the rounds take 80 seconds, less than the two minutes for
                // which a lost answer blocks the work.
                client.skip(delay == never ? 20'000 : delay / 6);
            }
            client.skip(20);
            EXPECT_EQ(onServer(), after) << name << " " << delay;
        }
}

// On a slow line he lays two things in, one after the other. The server works on the second one, which doesn't
// show yet.
TEST_F(WorkshopTest, WaitsForAllThatIsLaidIn) {
    constexpr int layIn = 0, layMaterialIn = 4, dust = 8;
    const struct {
        Work work;
        int request;
        std::function<Ref<MainItem>()> first, second;
        std::vector<std::string> buttons;
    } cases[] = {
        {UPGRADE, layIn, [] { return piece(sword); }, [] { return piece(hat); }, {"Auto", T().dapdo}},
        {JOIN,
         layMaterialIn,
         [] { return Item::getItemInventory(MainObject::CAT_MATERIAL, ore); },
         [] { return Item::getItemInventory(MainObject::CAT_MATERIAL, dust); },
         {T().hopThanh}},
    };
    for (const auto& [work, request, first, second, buttons] : cases) {
        open(work);
        // Both answers come 2 seconds late. The requests are 1 second apart, so for about a second
        // the first thing is in the slot while the server already works on the second.
        client.hear([](practice::Player& player) { player.misbehaviour.answersAfter = 2000; });
        const std::string before = onServer();
        EXPECT_TRUE(GlobalService::Rebuild_Item(request, first()));
        pass(1000);
        EXPECT_TRUE(GlobalService::Rebuild_Item(request, second()));
        ASSERT_TRUE(until([] { return bool(TabRebuildItem::itemRe()); }));
        EXPECT_TRUE(TabRebuildItem::itemRe()->isSame(first()));
        // Pressed in that second, the buttons do nothing: no question, no dialog and no payment.
        for (const std::string& button : buttons) press(button);
        EXPECT_FALSE(GameCanvas::menu2()->isShowMenu);
        EXPECT_FALSE(GameCanvas::currentDialog());
        pass(3000);
        EXPECT_EQ(onServer(), before);
        EXPECT_TRUE(TabRebuildItem::itemRe()->isSame(second()));
        press(buttons.back());
        EXPECT_TRUE(GameCanvas::menu2()->isShowMenu || GameCanvas::currentDialog());
        restock();
    }
}

// Whatever comes to lie there under a question is asked about before it is paid for.
TEST_F(WorkshopTest, OnlyWhatWasAskedAboutIsPaidFor) {
    // Each change comes while the question is open: another piece in the slot, or twice the price.
    const struct {
        const char* name;
        Work work;
        std::function<void()> layIn, change;
        std::string button, answer;
    } cases[] = {
        {"upgrade", UPGRADE, [this] { usePiece(sword, T().dapdo); },
         [] { GlobalService::Rebuild_Item(0, piece(hat)); }, T().dapdo, T().coin},
        {"transfer", TRANSFER,
         [this] {
             usePiece(sword, T().replace);
             usePiece(medal, T().replace);
         },
         [] { GlobalService::Replace_Item(0, piece(hat)); }, T().replace, T().replace},
        {"wings", WINGS, [] {}, [] { TabRebuildItem::wing()->priceWing *= 2; }, T().taoCanh, T().taoCanh},
    };
    for (const auto& [name, work, layIn, change, button, answer] : cases) {
        restock();
        set([](practice::Player& player) {
            player.character->bag.find(sword)->tier = 4;
            player.character->bag.find(hat)->tier = 9;
        });
        open(work);
        layIn();
        press(button);
        auto isAsked = [] { return GameCanvas::menu2()->isShowMenu; };
        ASSERT_TRUE(until(isAsked)) << name;
        const std::string before = onServer();
        change();
        pass(500);
        // This answer belongs to the old question, so it brings a new one and pays nothing; the
        // second answer pays.
        press(answer);
        EXPECT_TRUE(until(isAsked)) << name;
        EXPECT_EQ(onServer(), before) << name;
        press(answer);
        EXPECT_TRUE(until([] { return TabRebuildItem::isBeginEff(); })) << name;
        EXPECT_NE(onServer(), before) << name;
        EXPECT_TRUE(isDone()) << name;
    }
}

TEST_F(WorkshopTest, ALostAnswerBlocksItForTwoMinutes) {
    open(UPGRADE);
    usePiece(sword, T().dapdo);
    client.hear([](practice::Player& player) { player.misbehaviour.loses = Cmd_Message::REBUILD_ITEM; });
    press(T().dapdo);
    press(T().coin);
    // After 110 seconds the order still stands, and at 120 it is given up.
    client.skip(110'000);
    EXPECT_TRUE(Orders::isOpen(Named::WORKSHOP));
    client.skip(10'000);
    EXPECT_FALSE(Orders::isOpen(Named::WORKSHOP));
}

// From the village he would lay a charm in that he doesn't see.
TEST_F(WorkshopTest, NoCharmIsLaidInAfterThePlayerHasLeft) {
    for (bool hasLeft : {false, true}) {
        restock();
        open(UPGRADE);
        usePiece(sword, T().dapdo);
        useMaterial(luckyStone, T().dapdo);
        press(T().dapdo);
        press(T().coin);
        ASSERT_TRUE(until([] { return TabRebuildItem::isBeginEff(); }));
        const int before = client.requests(Cmd_Message::REBUILD_ITEM);
        if (hasLeft) GameCanvas::game()->Show();
        EXPECT_TRUE(until([] { return !TabRebuildItem::isBeginEff(); }));
        pass(500);
        // !hasLeft counts as 1: a player who stays has his charm laid in anew by one request, and
        // for one who has left none goes out.
        EXPECT_EQ(client.requests(Cmd_Message::REBUILD_ITEM), before + !hasLeft);
        GameCanvas::menu2()->doCloseMenu();
    }
}

TEST_F(WorkshopTest, SaysThatTheHighestLevelIsReached) {
    set([](practice::Player& player) { player.character->bag.find(sword)->tier = 13; });
    // From 13 to 15 are two upgrades, and it has to stop there by itself.
    start(TabRebuildItem::highestTier, 0, 0);
    EXPECT_TRUE(hasStopped());
    EXPECT_EQ(piece(sword)->tier, TabRebuildItem::highestTier);
    const auto& notices = GameScreen::VecInfoChar();
    ASSERT_FALSE(notices.isEmpty());
    EXPECT_EQ(notices.lastElement(), "Cường hóa thành công! Đã đạt cấp +15!");
}

// The player has his pet fed with everything that it eats.
TEST_F(WorkshopTest, NoPetEatsWhatIsWorkedOn) {
    set([](practice::Player& player) {
        player.character->pet = practice::Pet{.id = 1, .name = "Sói"};
        practice::tellWorn(player);
    });
    open(UPGRADE);
    usePiece(sword, T().dapdo);
    ModManager::settings().feedColors = 0b1111;
    ModManager::startAutoFeedPet();
    // The hat is eaten, which proves that feeding runs; the sword in the slot has to outlast three
    // seconds more.
    EXPECT_TRUE(until([] { return !piece(hat); }));
    pass(3000);
    EXPECT_TRUE(piece(sword));
    EXPECT_TRUE(ModManager::settings().isAutoFeedPet);
}

// Numbers for which there is no slot and no price.
TEST_F(WorkshopTest, LeavesOutWhatHasNoPlace) {
    // Nine gems for six slots; three of them find no place and are left out.
    for (int i = 0; i < 9; ++i) TabRebuildItem::addGem(Item::getMaterial(ruby + i % 2));
    EXPECT_EQ(TabRebuildItem::vecGem().size(), 6);
    TabRebuildItem::vecGem() = {Item::getMaterial(ruby), Item::getMaterial(ruby), Item::getMaterial(ore)};
    // Takes out both rubies, not just one, and leaves the ore.
    TabRebuildItem::removeKhamNgoc(*Item::getMaterial(ruby));
    EXPECT_EQ(TabRebuildItem::vecGem().size(), 1);

    open(WINGS);
    client.hear([](practice::Player& player) {
        player.send(Cmd_Message::REBUILD_WING, [](myWriter& out) {
            constexpr int recipe = 0, materials = 9;
            out.writeByte(recipe);
            out.writeInt(1);
            out.writeUTF("Nine");
            for (int i = 0; i < 10; ++i) out.writeByte(0);
            out.writeByte(materials);
            // Nine materials are announced and sent, but the recipe keeps six.
            for (int i = 0; i < materials; ++i) {
                out.writeShort(i * 1000);
                out.writeShort(i);
            }
        });
    });
    EXPECT_TRUE(until([] { return TabRebuildItem::wing()->nameWing == "Nine"; }));
    EXPECT_EQ(TabRebuildItem::wing()->dataWing.size(), 6u);
    client.stage.picture();

    open(UPGRADE);
    usePiece(sword, T().dapdo);
    // Below the lowest level, at the highest and beyond it: no upgrade is asked for, and the page
    // can still be drawn.
    for (int tier : {-3, 15, 100}) {
        set([=](practice::Player& player) { player.character->bag.find(sword)->tier = tier; });
        TabRebuildItem::startAutoRebuild();
        pass(2000);
        EXPECT_FALSE(TabRebuildItem::isAutoRebuilding());
        client.stage.picture();
        GameCanvas::end_Dialog();
    }
    EXPECT_EQ(upgrades(), 0);
}

// A phone whose screen has no room for a panel beside the page.
class SmallWorkshopTest : public WorkshopTest {
protected:
    SmallWorkshopTest() : WorkshopTest(960, 600, true) {}
};

TEST_F(SmallWorkshopTest, OpensTheTextOverThePage) {
    // No window gets as small as the screens of some phones.
    MainTabNew::longwidth() = 0;
    // Set by hand after the window exists and before the first page is opened.
    MainTabNew::is320() = false;
    for (const Case& one : works()) {
        open(one.work);
        one.layIn();
        pass(200);
        client.stage.shoot(std::string("workshop-small-") + one.name);
        // Upgrades stand for the rest here: the text opens over the page and is closed again, so
        // the next page comes up free.
        if (one.work != UPGRADE) continue;
        press(T().info);
        pass(40);
        client.stage.shoot("workshop-small-info");
        press(T().close);
    }
}

} // namespace
} // namespace duskhold::test
