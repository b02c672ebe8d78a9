/*
 * Tests what keeps purchases of time in a paid area within a daily budget, and the state machine
 * that asks the server for entry. Zone2BudgetStore keeps the day, the purchases and the gems in a
 * file; AutoZone2::Bind() ties such a file to the current character, and FitsBudget() compares it
 * with the limits. AutoZone2State is fed with map, area and time in milliseconds and answers
 * whether to ask now. Saving while a character is bound is not enough for these tests: they switch
 * to another one and back, so that the file is read again.
 */
#include "automation/AutoZone2.h"
#include "automation/CharacterRecord.h"
#include "game/GameScreen.h"
#include "host/Files.h"
#include "host/Stage.h"
#include "platform/Rms.h"
#include "platform/myWriter.h"
#include "world/Player.h"

#include <gmock/gmock.h>

#include <csignal>
#include <sys/wait.h>
#include <unistd.h>

namespace duskhold {
namespace {

using Spending = Zone2BudgetStore::Spending;

// The day as one number: year, month and day in decimal digits.
constexpr int today = 20231115;

Bytes file(std::initializer_list<int> values) {
    myWriter out;
    for (int value : values) out.writeInt(value);
    return out.takeData();
}

class Zone2BudgetTest : public testing::Test {
public:
    // Runs before the members are destroyed, so the stage and the tab still exist while the state
    // is emptied.
    ~Zone2BudgetTest() override { TabState::empty(0); }

    // The tick in which a character of this name is first seen.
    static void play(const std::string& name) {
        GameScreen::player() = make<Player>(7, 0, name, 0, 0);
        AutoZone2::Bind();
    }

    test::Stage stage; // 2023-11-14 22:13 UTC: the next day in Vietnam
    TabScope tab{0};
    // Declared last because the storage folder belongs to the stage and the tab, which must be set
    // up first.
    std::filesystem::path path = Rms::storageFolder() / "budget";
};

TEST_F(Zone2BudgetTest, CountsTheSpendingOfToday) {
    EXPECT_EQ(Zone2BudgetStore::Read(path, today), Spending());
    Zone2BudgetStore::Save(path, today, {1, 5});
    EXPECT_EQ(host::readFile(path), file({today, 1, 5}));
    EXPECT_EQ(Zone2BudgetStore::Read(path, today), (Spending{1, 5}));
    // Spending of an earlier day counts as none.
    EXPECT_EQ(Zone2BudgetStore::Read(path, today + 1), Spending());
}

TEST_F(Zone2BudgetTest, TrustsNoDamagedFile) {
    Bytes tooLong = file({today, 1, 5});
    tooLong.push_back(0);
    // One byte too many, no bytes, a day in the future, a date with day 0, and negative counts.
    for (const Bytes& bytes : {tooLong, Bytes(), file({today + 1, 0, 0}), file({20000100, 0, 0}),
                               file({today, -1, 0}), file({today, 0, -5})}) {
        host::writeFile(path, bytes);
        EXPECT_THROW(Zone2BudgetStore::Read(path, today), std::runtime_error);
        // The first failure must not repair or replace the file, or a second look would find an
        // unspent budget.
        EXPECT_THROW(Zone2BudgetStore::Read(path, today), std::runtime_error) << "all day";
        EXPECT_EQ(Zone2BudgetStore::Read(path, today + 1), Spending()) << "a new day, a new budget";
    }
}

TEST_F(Zone2BudgetTest, TheDayChangesAtMidnightInVietnam) {
    EXPECT_EQ(AutoZone2::Today(), today);
    // The clock starts at 22:13:20 UTC; 18:46:39 later it is one second before 17:00 UTC, which is
    // midnight in Vietnam at UTC+7.
    host::HeldClock::advance(18 * 3600 + 46 * 60 + 39); // 16:59:59 UTC
    EXPECT_EQ(AutoZone2::Today(), today);
    host::HeldClock::advance(1);
    EXPECT_EQ(AutoZone2::Today(), today + 1);
}

TEST_F(Zone2BudgetTest, BelongsToOneCharacter) {
    play("Minh");
    std::filesystem::path his = AutoZone2::BudgetPath();
    EXPECT_THAT(his.filename().string(), testing::MatchesRegex("vkr_z2_budget_[0-9A-F]{16}"));
    Zone2BudgetStore::Save(his, today, {1, 5});
    // Binding another character drops Minh's figures from memory, so his return reads the file
    // just saved.
    play("Lan");
    EXPECT_NE(AutoZone2::BudgetPath(), his);
    EXPECT_TRUE(AutoZone2::FitsBudget());
    play("Minh");
    EXPECT_FALSE(AutoZone2::FitsBudget());
    // A second purchase is now allowed by number, but it would bring the gems from 5 to 10, and
    // their limit must be raised too.
    AutoZone2::MaxBuys() = 2;
    EXPECT_FALSE(AutoZone2::FitsBudget()); // the gems are spent
    AutoZone2::MaxGems() = 10;
    EXPECT_TRUE(AutoZone2::FitsBudget());
    host::HeldClock::advance(24 * 3600);
    AutoZone2::MaxBuys() = 1;
    AutoZone2::Bind();
    EXPECT_TRUE(AutoZone2::FitsBudget());
}

// A login gives him another number on the map, but no other purse.
TEST_F(Zone2BudgetTest, HoldsAfterANewLogin) {
    play("Minh");
    Zone2BudgetStore::Save(AutoZone2::BudgetPath(), today, {1, 5});
    play("Lan");
    // The number on the map is 8 instead of 7, with the same name. The budget is found by what
    // stays the same.
    GameScreen::player() = make<Player>(8, 0, "Minh", 0, 0);
    AutoZone2::Bind();
    EXPECT_FALSE(AutoZone2::FitsBudget());
}

// Each tab has limits of its own, which the player sets there, and counts what it has spent itself.
TEST_F(Zone2BudgetTest, TwoTabsOfOneCharacterCountForThemselves) {
    play("Minh");
    Zone2BudgetStore::Save(AutoZone2::BudgetPath(), today, {1, 5});
    play("Lan");
    {
        TabScope second(1);
        play("Minh");
        EXPECT_TRUE(AutoZone2::FitsBudget());
        Zone2BudgetStore::Save(AutoZone2::BudgetPath(), today, {2, 10});
    }
    play("Minh");
    // The 2 and 10 saved in the second tab must not show here.
    EXPECT_EQ(AutoZone2::spending(), (Spending{1, 5}));
    // The destructor empties tab 0 only.
    TabState::empty(1);
}

// The server hears yes only after Save has returned. Whenever the process ends, the file knows of at least as many
// purchases as the server, and never of more than one that it was not told of.
TEST_F(Zone2BudgetTest, AKilledProcessForgetsNoPurchase) {
    constexpr int kills = 30;
    for (int kill = 0; kill < kills; ++kill) {
        int pipe[2];
        ASSERT_EQ(::pipe(pipe), 0);
        const pid_t child = fork();
        if (child == 0) {
            // The child goes on from the count in the file and reports a number only after Save
            // has returned for it. It runs until it is killed.
            for (int buys = Zone2BudgetStore::Read(path, today).buys + 1;; ++buys) {
                Zone2BudgetStore::Save(path, today, {buys, buys * AutoZone2::gemsPerBuy});
                // _exit skips the destructors and the test framework's own ending, which belong to
                // the parent.
                if (write(pipe[1], &buys, sizeof buys) != sizeof buys) _exit(1);
            }
        }
        // While the parent held this end open, the reading below would wait forever instead of
        // meeting the end of the pipe.
        close(pipe[1]);
        int told = 0;
        // Three reports show that the child is in its loop, so the kill strikes between or during
        // saves and not before the first.
        for (int i = 0; i < 3; ++i) ASSERT_EQ(read(pipe[0], &told, sizeof told), ssize_t(sizeof told));
        // From 0 to 29 * 37 = 1073 microseconds, so that the rounds end at different points of a
        // save.
        usleep(kill * 37);
        ::kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        // Reads the reports still in the pipe; told ends as the last one.
        while (read(pipe[0], &told, sizeof told) > 0) {
        }
        close(pipe[0]);
        const int known = Zone2BudgetStore::Read(path, today).buys;
        EXPECT_GE(known, told);
        // Killed after a save but before its report, the file is one ahead: 8 when 7 was told. A
        // half-written file would make Read throw.
        EXPECT_LE(known, told + 1);
    }
}

// Who can't tell what was spent spends nothing, however high the limits are raised.
TEST_F(Zone2BudgetTest, AnUnreadableFileClosesThePurse) {
    play("Minh");
    host::writeFile(AutoZone2::BudgetPath(), Bytes{1, 2, 3});
    play("Lan");
    play("Minh");
    AutoZone2::MaxBuys() = 10;
    AutoZone2::MaxGems() = 50;
    EXPECT_FALSE(AutoZone2::FitsBudget());
    EXPECT_TRUE(AutoZone2::State().Paused);
    // Neither rearming nor binding again opens the purse, since the file is still unreadable. Lan,
    // with a file of her own, isn't affected.
    AutoZone2::State().Rearm(0);
    AutoZone2::Bind();
    EXPECT_FALSE(AutoZone2::FitsBudget());
    play("Lan");
    EXPECT_TRUE(AutoZone2::FitsBudget());
}

// The server and "clear data" delete what the tab keeps, but not this.
TEST_F(Zone2BudgetTest, SurvivesADeletionOfTheRecords) {
    play("Minh");
    Zone2BudgetStore::Save(AutoZone2::BudgetPath(), today, {1, 5});
    Rms::deleteRecordCompareToName();
    EXPECT_EQ(Zone2BudgetStore::Read(AutoZone2::BudgetPath(), today), (Spending{1, 5}));
}

// --- the way into the area ---

class AutoZone2StateTest : public testing::Test {
public:
    static constexpr int map = 2, area = 0, paidArea = 1, player = 7, prompt = -112;

    bool observe(int64_t now, int area, bool renew = true, bool canRequest = true) {
        return state.Observe(map, area, now, renew, canRequest);
    }
    // The server has been asked at 1500.
    void ask() {
        // The first sight of the map starts the waiting time of 1500, at whose end the request is
        // due.
        observe(0, area);
        ASSERT_TRUE(observe(1500, area));
    }

    AutoZone2State state;
};

TEST_F(AutoZone2StateTest, AsksOnceTheMapHasSettled) {
    EXPECT_FALSE(observe(0, area));
    EXPECT_FALSE(observe(1499, area));
    // A refused attempt starts the wait anew: the next request comes at 3000, not as soon as the
    // dialog is gone.
    EXPECT_FALSE(observe(1500, area, true, false)); // a dialog is open
    EXPECT_FALSE(observe(2999, area));
    EXPECT_TRUE(observe(3000, area));
    EXPECT_FALSE(observe(3001, area));
    EXPECT_TRUE(state.MatchesPrompt(map, player, player, prompt, 3001));
    EXPECT_FALSE(state.MatchesPrompt(map, player, player + 1, prompt, 3001));
    EXPECT_FALSE(state.MatchesPrompt(map + 1, player, player, prompt, 3001));
    EXPECT_FALSE(state.MatchesPrompt(map, player, player, 5, 3001));
    // The request was made at 3000 and its prompt is accepted for less than 15 seconds.
    EXPECT_FALSE(state.MatchesPrompt(map, player, player, prompt, 18'000));
}

TEST_F(AutoZone2StateTest, GivesUpWhenNothingHappens) {
    struct {
        const char* name;
        void (*answer)(AutoZone2State&);
        // The moment of giving up. A silent server has 15 seconds from the request at 1500, and
        // also after the prompt at 2000 or a yes at 100000. A question put to the player stays
        // open for 600 seconds, to 602000.
        int64_t end;
    } cases[] = {
        {"the server is silent", [](AutoZone2State&) {}, 16'500},
        {"the server takes the money", [](AutoZone2State& state) { state.Prompt(false, 2000); }, 17'000},
        {"the player is away", [](AutoZone2State& state) { state.Prompt(true, 2000); }, 602'000},
        {"the player says yes",
         [](AutoZone2State& state) {
             state.Prompt(true, 2000);
             state.ManualReply(true, 100'000);
         },
         115'000},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        state = {};
        ask();
        c.answer(state);
        // One millisecond earlier it must still be waiting, which fixes the limit exactly.
        observe(c.end - 1, area);
        EXPECT_TRUE(state.Pending);
        observe(c.end, area);
        EXPECT_TRUE(state.Paused);
        EXPECT_FALSE(state.Pending);
    }
}

TEST_F(AutoZone2StateTest, ComesBackWhenTheTimeIsOverIfThePlayerWants) {
    for (bool renew : {true, false}) {
        SCOPED_TRACE(renew);
        state = {};
        ask();
        EXPECT_FALSE(observe(2000, paidArea, renew));
        EXPECT_FALSE(state.Pending);
        // Back in the ordinary area at 9000, the map has to settle again, so the new request is
        // due at 10500. Without renewal the state pauses instead.
        EXPECT_FALSE(observe(9000, area, renew));
        EXPECT_EQ(state.Paused, !renew);
        EXPECT_EQ(observe(10'500, area, renew), renew);
    }
}

TEST_F(AutoZone2StateTest, SaysThatHeIsThereOnlyWhileHeIs) {
    for (bool isPaused : {true, false})
        for (int nextMap : {map, map + 1}) {
            SCOPED_TRACE(testing::Message() << isPaused << " " << nextMap);
            state = {};
            if (isPaused) state.Pause(PaidAreaTexts::playerChooses);
            observe(0, paidArea);
            EXPECT_EQ(state.Status, PaidAreaTexts::isThere);
            // He leaves the paid area either on the same map or by going to another one, and the
            // status must change both ways.
            state.Observe(nextMap, area, 1000, true, true);
            EXPECT_EQ(state.Status, isPaused ? PaidAreaTexts::hasLeft : PaidAreaTexts::ready);
        }
}

// Nobody answers a question that is no longer there.
TEST_F(AutoZone2StateTest, ALostQuestionIsAskedAgain) {
    ask();
    state.Prompt(true, 2000);
    state.QuestionLost(3000);
    EXPECT_FALSE(state.Pending);
    // The wait is counted from the loss at 3000, so 1500 later the server is asked again.
    EXPECT_TRUE(observe(4500, area));
}

} // namespace
} // namespace duskhold
