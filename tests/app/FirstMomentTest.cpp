#include "app/FirstMoment.h"

#include "app/FormDialog.h"
#include "app/GameCanvasDialogs.h"
#include "app/InputDialog.h"
#include "app/MsgDialog.h"
#include "app/OpenDialog.h"
#include "app/StillGame.h"
#include "app/dialogs/AllDialogs.h"
#include "app/dialogs/TextDialog.h"
#include "automation/ModMenuUI.h"
#include "automation/UtilityMenu.h"
#include "items/DialogAutoRebuild.h"
#include "items/TabRebuildItem.h"
#include "login/LoginScreen.h"
#include "login/LoginSettingDialog.h"
#include "platform/TField.h"
#include "platform/mSound.h"
#include "social/ChatTextField.h"
#include "tabs/ClientSlot.h"
#include "tabs/TabInput.h"

namespace duskhold {
namespace {

using host::Key;
using test::Client;
using test::openDialog;

constexpr int yes = 1, no = 10;
int answers = 0; // their sum

Ref<iCommand> answer(const std::string& caption, int value = yes) {
    return make<iCommand>(caption, [value] { answers += value; });
}

Menu2& menu() { return *GameCanvas::menu2(); }

Menu2::Commands entries() { return {answer("a"), answer("b")}; }

host::Point onEntry(int index) {
    const Ref<iCommand> entry = menu().menuItems.elementAt(index);
    return {float(entry->xCmd), float(entry->yCmd)};
}
host::Point onFirstRow() {
    constexpr int toFirstRow = 33;
    return {float(GameCanvas::hw()), float(menu().right->yCmd + toFirstRow)};
}

// So far below the upper edge of a panel in the middle of the screen.
host::Point inPanel(int highest, int y) {
    constexpr int margin = 8;
    const int height = std::min(highest, GameCanvas::h() - margin);
    return {float(GameCanvas::hw()), float((GameCanvas::h() - height) / 2 + y)};
}

// Something that asks, and a place where a click answers it.
struct Question {
    std::string name;
    std::function<void()> open;
    host::Point (*place)();
    bool hasKeys = true;
};

const std::vector<Question> windows{
    {"menu", [] { menu().startAt(entries(), Menu2::CENTER, "Title"); }, onFirstRow},
    {"strip", [] { menu().startAt(entries(), Menu2::STRIP, ""); },
     [] {
         return host::Point{float(GameCanvas::hw()), float(GameCanvas::h() - 30)};
     }},
    {"settings",
     [] {
         menu().startAt(entries(), Menu2::CENTER, "Title");
         menu().CenterModSettings();
     },
     onFirstRow},
    {"talk", [] { menu().startAt_NPC(entries(), "Hi", 1, 2, true, 0); }, [] { return onEntry(0); }},
    {"panel", ModMenuUI::ShowModMenu, [] { return inPanel(240, 43); }},
    {"services", [] { UtilityMenu::gI()->showMenu(); },
     [] {
         const UtilityMenu& grid = *UtilityMenu::gI();
         return host::Point{float(grid.xDia + 20), float(grid.yDia + 40)};
     }},
    {"upgrades", DialogAutoRebuild::show,
     [] {
         const MainDialog& dialog = *GameCanvas::currentDialog();
         return host::Point{float(dialog.xDia + dialog.wDia - 20), float(dialog.yDia + dialog.hDia - 20)};
     }},
    {"settings of the login",
     [] {
         GameCanvas::login()->Show();
         LoginSettingDialog::isShowSetting() = true;
     },
     [] { return inPanel(host::screen().isMobile() ? 145 : 187, 38); }, false},
};

// The dialogs ask with buttons, which are noted here whatever they mean.
std::vector<Question> questions() {
    std::vector<Question> all = windows;
    for (const test::DialogKind& kind : test::dialogKinds) {
        auto open = [&kind] {
            kind.open();
            for (const Ref<iCommand>& button : openDialog()->buttons()) button->action = [] { ++answers; };
        };
        auto place = [] {
            const Ref<iCommand> button = openDialog()->buttons().firstElement();
            return host::Point{float(button->xCmd), float(button->yCmd)};
        };
        const std::string name = kind.name;
        const bool isSilent = name == "wait-without-button" || name == "update";
        const bool isLong = name == "long-form"; // Return has a long way through its fields
        if (kind.ticks == 1 && !isSilent && !isLong) all.push_back({name, open, place});
    }
    return all;
}

// All that an answer may change.
std::string outcome() {
    std::string all = std::to_string(answers);
    for (bool isOn : {mSound::isMusic(), ModManager::isAutoAttack(), menu().isShowMenu, ModMenuUI::isShow()})
        all += isOn ? "+" : "-";
    for (const auto& slot : MsgDialog::Autobuff()) all += std::to_string(slot.isOn);
    for (const Ref<MainDialog>& dialog : {GameCanvas::currentDialog(), GameCanvas::subDialog()})
        all += " " + std::to_string(dialog ? dialog->opening : 0);
    return all;
}

// Painting it takes longer than all that is tried over it.
struct UnpaintedGame : test::StillGame {
    void paint(mGraphics&) override {}
};

void closeAll() {
    GameCanvas::end_Dialog();
    menu().isShowMenu = LoginSettingDialog::isShowSetting() = false;
    ModMenuUI::Hide();
    test::StillGame::play<UnpaintedGame>();
}

struct Device {
    int w, h;
    bool isMobile = false;
};
constexpr Device computers[] = {{320, 200},  {480, 320},  {640, 400},  {1024, 600},
                                {1100, 680}, {1366, 768}, {1920, 1080}};
constexpr Device phones[] = {{480, 320, true},  {800, 480, true},  {960, 540, true},  {1136, 640, true},
                             {1280, 720, true}, {1600, 720, true}, {1920, 1080, true}};

// A mouse, a finger or a key that answers one question after the other.
class Hand {
public:
    explicit Hand(const Device& device, Key key = Key::None)
        : client(device.w, device.h, device.isMobile), key(key) {
        test::fillWorld();
        client.stage.hurry();
    }

    void answerAll() {
        for (const Question& question : questions()) {
            SCOPED_TRACE(question.name);
            if (key != Key::None && !question.hasKeys) continue;
            ask(question);
            place = question.place();
            close();
            expectPatience(question);
            close();
            expectAnswer(question);
            close();
        }
    }

private:
    void ask(const Question& question) {
        GameCanvas::areKeysInUse() = key != Key::None;
        question.open();
        before = outcome();
    }
    void close() {
        closeAll();
        constexpr double calm = 2; // seconds after which he no longer plays
        host::HeldClock::advance(calm);
        client.tick();
    }
    // In one frame.
    void wait(double seconds) { client.stage.host.loop.step(seconds); }
    void set(bool isDown) {
        const auto zoom = static_cast<float>(mGraphics::zoomLevel());
        if (key == Key::None)
            client.stage.host.input.button(host::Button::Left, isDown, {place.x * zoom, place.y * zoom});
        else
            client.stage.host.input.key(key, isDown);
        client.tick();
    }
    void press() {
        set(true);
        set(false);
    }

    // What was down before the question came answers nothing, however long it is held.
    void expectPatience(const Question& question) {
        set(true);
        ask(question);
        for (int i = 0; i < 3; ++i) {
            if (key != Key::None) client.stage.host.input.key(key, true, {}, true);
            wait(0.2);
        }
        set(false);
        client.tick();
        EXPECT_EQ(outcome(), before) << "answered by what was held";
    }
    // Neither does a double press, nor who goes on. A calm press half a second after the last one does.
    void expectAnswer(const Question& question) {
        ask(question);
        client.tick();
        for (int i = 0; i < 3; ++i) {
            press();
            wait(0.16);
        }
        EXPECT_EQ(outcome(), before) << "answered unread";
        for (int i = 0; i < 2; ++i) wait(0.17);
        press();
        wait(0.1);
        const bool isText = key == Key::Digit5 && openDialog().as<FieldDialog>();
        EXPECT_EQ(outcome() != before, !isText) << "a calm press";
    }

    Client client;
    const Key key;
    host::Point place;
    std::string before;
};

class QuestionTest : public testing::TestWithParam<int> {};

TEST_P(QuestionTest, IsReadBeforeItIsAnswered) {
    for (const Device& device : {computers[GetParam()], phones[GetParam()]}) {
        SCOPED_TRACE(device.isMobile ? "finger" : "mouse");
        Hand(device).answerAll();
    }
    for (Key key : {Key::Return, Key::Digit5}) {
        SCOPED_TRACE(key == Key::Return ? "Return" : "5");
        Hand(computers[GetParam()], key).answerAll();
    }
}

INSTANTIATE_TEST_SUITE_P(Sizes, QuestionTest, testing::Range(0, 7));

class FirstMomentTest : public testing::Test {
protected:
    FirstMomentTest() {
        client.stage.hurry();
        answers = 0;
    }
    static void ask() { GameCanvas::start_Select_Dialog("?", {answer("Yes"), answer("No", no)}); }
    int answersTo(Key key) {
        client.press(key);
        return std::exchange(answers, 0);
    }
    // As the host of the tabs hands it on.
    void escape() {
        client.stage.host.input.key(Key::Escape, true);
        client.stage.host.loop.step(0);
        TabInput::collect();
        client.stage.host.input.key(Key::Escape, false);
        client.tick(2);
    }
    // As the command of the screen, which Return performs.
    void choose(std::function<void()> action) {
        client.screen->center = make<iCommand>("", std::move(action));
        client.press(Key::Return);
        client.screen->center = nullptr;
    }

    Client client;
};

// However the question came, and whatever happened meanwhile: half a second in view, no less and no more.
TEST_F(FirstMomentTest, BeginsWhenThePlayerSeesTheQuestion) {
    struct {
        const char* name;
        std::function<void()> happen;
    } cases[] = {
        {"at once", [] { ask(); }},
        {"after a stall",
         [this] {
             ask();
             client.tick();
             client.stage.host.loop.step(2);
         }},
        {"under another one",
         [this] {
             GameCanvas::setSubDialog(make<TextDialog>("?", GameCanvas::Commands{answer("Yes")}));
             GameCanvas::start_Ok_Dialog("News");
             client.tick(50);
             GameCanvas::setDialog(nullptr);
         }},
        {"behind the curtain",
         [this] {
             ask();
             GameCanvas::hLoad() = GameCanvas::h();
             while (GameCanvas::hLoad() > 0) client.tick();
         }},
        {"in a tab in the background",
         [this] {
             ask();
             client.tick(50);
             ClientSlot::SuspendInput();
             ClientSlot::Activate();
         }},
        {"at five times the speed",
         [this] {
             ModManager::gameSpeed() = 5;
             ask();
         }},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        c.happen();
        client.tick(5);
        EXPECT_EQ(answersTo(Key::Return), 0);
        client.tick(24);
        EXPECT_EQ(answersTo(Key::Return), yes);
        EXPECT_EQ(answersTo(Key::Return), yes) << "what comes later is lost";
        GameCanvas::end_Dialog();
    }
}

// What the hand did last decides. Who plays looks elsewhere when the question comes; who has asked for something
// awaits it.
TEST_F(FirstMomentTest, IsLongerForWhoPlays) {
    constexpr double calm = 0.5, surprised = 1.2;
    auto hold = [this](bool isDown) { client.stage.host.input.key(Key::Left, isDown); };
    client.screen->isGame = true;
    struct {
        const char* name;
        std::function<void()> before;
        double seconds;
    } cases[] = {
        {"has struck", [this] { client.press(Key::Return); }, surprised},
        {"has used a skill",
         [this] {
             test::StillGame::play();
             client.press(Key::Digit5);
         },
         surprised},
        {"has tapped on the pad", [this] { client.click(100, 100); }, surprised},
        {"has been walking for a while",
         [&] {
             hold(true);
             client.tick(200);
         },
         surprised},
        {"has been standing for a while", [this] { client.tick(110); }, calm},
        {"has struck, then chosen a command",
         [this] {
             client.press(Key::Return);
             choose([] {});
         },
         calm},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        client.screen->Show();
        c.before();
        ask();
        hold(false);
        double seconds = 0;
        for (; FirstMoment::isOn(); seconds += 0.02) client.tick();
        EXPECT_NEAR(seconds, c.seconds, 0.06);
        GameCanvas::end_Dialog();
    }

    client.press(Key::Return);
    ask();
    for (Key key : {Key::Return, Key::Left, Key::Digit5, Key::Return}) {
        client.tick(45);
        EXPECT_EQ(answersTo(key), 0) << "he fights on";
    }
    client.tick(60);
    EXPECT_EQ(answersTo(Key::Return), yes);
}

TEST_F(FirstMomentTest, ComesWithAScreenThatAnswersSomebody) {
    struct Offer : test::PlainScreen {
        Offer() { center = make<iCommand>("Accept", yes); }
        bool isReadFirst() const override { return true; }
        void keyBack() override { commands.push_back(no); }
    };
    const Ref<Offer> offer = make<Offer>();
    auto expectPatience = [&](const char* when) {
        SCOPED_TRACE(when);
        client.press(Key::Return);
        escape();
        client.click(GameCanvas::hw(), GameCanvas::h() - 5);
        EXPECT_TRUE(offer->commands.empty());
    };
    offer->Show();
    client.tick();
    expectPatience("as it opens");
    client.tick(30);
    GameCanvas::start_Ok_Dialog("News");
    client.tick(30);
    escape();
    expectPatience("as the news are closed");
    client.tick(30);
    client.press(Key::Return);
    escape();
    EXPECT_EQ(offer->commands, (std::vector{yes, no}));
}

// It costs nothing to leave what one has opened; what comes by itself, and what has happened, is read.
TEST_F(FirstMomentTest, IsNoneForTheWayOutOfOnesOwnWindow) {
    struct {
        const char* name;
        void (*open)();
        bool isNews = false;
    } cases[] = {
        {"menu", [] { menu().startAt(entries(), Menu2::CENTER, "Title"); }},
        {"panel", GameCanvas::start_Volume_Dialog},
        {"question", [] { GameCanvas::start_Left_Dialog("Sell?", answer("Yes")); }},
        {"form", [] { GameCanvas::setDialog(make<InputDialog>("How many?", answer("Buy"), true, "Buy")); }},
        {"news", [] { GameCanvas::start_Ok_Dialog("News"); }, true},
    };
    auto isOpen = [] { return GameCanvas::front() != GameCanvas::Front::Screen; };
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        choose(c.open);
        escape();
        EXPECT_EQ(isOpen(), c.isNews) << "opened by the player";
        closeAll();
        client.screen->Show();
        c.open();
        escape();
        EXPECT_TRUE(isOpen()) << "opened by itself";
        closeAll();
        client.screen->Show();
    }
}

// Choosing, scrolling and typing cost nothing, so they needn't wait.
TEST_F(FirstMomentTest, IsNoneForArrows) {
    ask();
    client.tick();
    client.press(Key::Right);
    client.tick(24);
    EXPECT_EQ(answersTo(Key::Return), no);
}

TEST_F(FirstMomentTest, IsNoneForScrolling) {
    constexpr int rows = 20, rowHeight = 32, scrolled = 2;
    Menu2::Commands many;
    for (int i = 0; i < rows; ++i) many.addElement(make<iCommand>("Row", [i] { answers = i; }));
    menu().startAt(many, Menu2::CENTER, "Title");
    client.tick();
    const int x = GameCanvas::hw(), y = int(onFirstRow().y);
    client.button(true, x, y + scrolled * rowHeight);
    client.tick(2);
    client.stage.host.input.move({float(x), float(y)});
    client.tick(2);
    client.button(false, x, y);
    client.tick(30);
    client.click(x, y);
    client.tick(2);
    EXPECT_EQ(answers, scrolled);
}

TEST_F(FirstMomentTest, IsNoneForTyping) {
    auto dialog = make<InputDialog>("How many?", answer("Buy"), true, "Buy");
    GameCanvas::setDialog(dialog);
    client.tick();
    for (const char* digit : {"2", "0"}) {
        client.stage.host.editor->type(digit);
        client.press(Key::Digit0);
        client.tick(10);
    }
    EXPECT_EQ(answersTo(Key::Return), yes);
    EXPECT_EQ(dialog->getText(), "20");

    // Nor for who goes from field to field.
    auto form = make<FormDialog>(FieldDialog::Strings{"A", "B", "C"}, answer("Send"), 1, 1, "Form");
    GameCanvas::setDialog(form);
    client.tick();
    client.stage.host.editor->type("a");
    client.press(Key::Return);
    client.stage.host.editor->type("b");
    const Ref<TField> second = TField::currentTField().lock();
    client.click(second->x + 10, second->y + 50);
    client.stage.host.editor->type("c");
    EXPECT_EQ(answersTo(Key::Return), 0);
    EXPECT_EQ(form->getarrayText(), (FieldDialog::Strings{"a", "b", "c"}));

    // Who fills in the form that he has asked for confirms it as fast as he types, but doesn't confirm it unseen.
    for (const char* typed : {"", "3"}) {
        GameCanvas::end_Dialog();
        choose([] { GameCanvas::setDialog(make<InputDialog>("How many?", answer("Buy"), true, "Buy")); });
        if (*typed) client.stage.host.editor->type(typed);
        EXPECT_EQ(answersTo(Key::Return), *typed ? yes : 0);
    }
}

// A second click where the first one has closed a page, or a question over it, is not for what lies beneath.
TEST_F(FirstMomentTest, ADoubleClickEndsWithWhatItCloses) {
    constexpr int x = 100, y = 200;
    struct Page : test::PlainScreen {
        void updatePointer() override {
            if (GameCanvas::isPointerSelect()) lastScreen->Show();
        }
    };
    test::PlainScreen& below = *client.screen;
    const std::function<void()> openers[] = {[&] { make<Page>()->Show(client.screen); },
                                             [&] {
                                                 Ref<iCommand> close = make<iCommand>("", BoxDialog::closeDialog);
                                                 GameCanvas::start_Select_Dialog("?", {close});
                                                 close->setPos(x, y, nullptr, "");
                                             }};
    for (const auto& open : openers) {
        below.taps = 0;
        open();
        client.tick(30);
        for (int i = 0; i < 3; ++i) client.click(x, y);
        EXPECT_EQ(below.taps, 0);
        client.click(x + 50, y);
        EXPECT_EQ(below.taps, 1) << "a click elsewhere counts at once";
        client.tick(30);
        client.click(x, y);
        EXPECT_EQ(below.taps, 2);
    }
}

// The button that opens the account lies over the one that makes a new one.
TEST_F(FirstMomentTest, ADoubleClickOpensTheAccountAndMakesNoOther) {
    GameCanvas::login()->Show();
    client.tick(30);
    const int x = GameCanvas::hw() + 45, y = GameCanvas::hh() + 50;
    for (int i = 0; i < 2; ++i) client.click(x, y);
    client.tick(30);
    EXPECT_FALSE(GameCanvas::currentDialog());
    client.click(x, y);
    client.tick();
    EXPECT_TRUE(GameCanvas::currentDialog()) << "nothing lies there";
}

// A press aimed at a window that closes by itself.
TEST_F(FirstMomentTest, WhatBeganInAWindowEndsWithIt) {
    ask();
    client.tick(30);
    client.button(true, 100, 100);
    client.tick(2);
    GameCanvas::end_Dialog();
    client.tick();
    client.button(false, 100, 100);
    client.tick(2);
    EXPECT_EQ(client.screen->taps, 0);
}

// A row that was tapped as the notice came is not carried out after it, either.
TEST_F(FirstMomentTest, ANoticeDropsTheRowThatWasTapped) {
    menu().startAt(entries(), Menu2::CENTER, "Title");
    client.tick(30);
    const host::Point row = onFirstRow();
    client.stage.click(row.x, row.y); // it is performed one tick after its release
    client.stage.host.loop.step(0);
    GameCanvas::start_Ok_Dialog("News");
    client.tick(2);
    GameCanvas::setDialog(nullptr);
    client.tick(5);
    EXPECT_EQ(answers, 0);
}

// The panel of the settings has the input only when nothing is over it; then it covers nothing.
TEST_F(FirstMomentTest, TheQuestionIsOnTop) {
    test::StillGame::play();
    ask();
    client.tick();
    const std::vector<uint8_t> alone = client.stage.picture()->toPng();
    ModMenuUI::ShowModMenu();
    EXPECT_EQ(client.stage.picture()->toPng(), alone);
}

// --- keys that nobody has used ---

TEST_F(FirstMomentTest, ReturnIsNotKeptForTheNextRow) {
    GameCanvas::areKeysInUse() = false; // no row is chosen
    menu().startAt(entries(), Menu2::CENTER, "Title");
    client.tick(30);
    client.press(Key::Return);
    client.press(Key::Down);
    client.tick(5);
    EXPECT_EQ(answers, 0);
    EXPECT_EQ(answersTo(Key::Return), yes);
}

TEST_F(FirstMomentTest, AHeldKeyClosesNoChatLine) {
    test::StillGame::play();
    client.stage.host.input.key(Key::Return, true);
    client.tick(2);
    ChatTextField::gI()->setChat();
    client.tick(2);
    EXPECT_TRUE(ChatTextField::isShow());
}

TEST_F(FirstMomentTest, ReturnInADialogIsNotForThePageBelow) {
    client.screen->center = make<iCommand>("Stop", 7);
    DialogAutoRebuild::show();
    client.tick(30);
    client.press(Key::Return); // no piece: a message takes the dialog's place
    GameCanvas::end_Dialog();
    client.tick(5);
    EXPECT_TRUE(client.screen->commands.empty());
}

} // namespace
} // namespace duskhold
