/*
 * Types into text fields and taps on them, on a computer and on a phone, and compares the text,
 * the focus and at times the picture. A screen passes its updates, keys and painting on to two
 * fields, so a test can see that only the focused one reacts. Text comes in by two ways: as key
 * presses from the game, or through the host's editor, which exists while a field or ipKeyboard
 * has it open. What the editor takes in may need a tick to show up in the field.
 */
#include "app/TField.h"

#include "app/Client.h"
#include "app/GameCanvasDialogs.h"
#include "app/ipKeyboard.h"
#include "platform/mFont.h"

#include <SDL.h>

namespace duskhold {
namespace {

// Two fields, one below the other.
class FormScreen : public test::PlainScreen {
public:
    void update() override {
        for (const auto& field : {first, second}) field->update();
    }
    void keyPress(int keyCode) override {
        for (const auto& field : {first, second}) field->keyPressed(keyCode);
    }
    void paint(mGraphics& g) override {
        PlainScreen::paint(g);
        for (const auto& field : {first, second}) field->paint(g);
    }

    Ref<TField> first = make<TField>(20, 20, 120), second = make<TField>(20, 60, 120, 20);
};

// The screen is shown in the constructor, and the two references point into fields that it owns.
// They are good only as long as the screen keeps those same fields.
struct TFieldTest : testing::Test {
    explicit TFieldTest(bool isMobile = false) : client(480, 320, isMobile) { screen->Show(); }

    void type(std::initializer_list<host::Key> keys) {
        for (host::Key key : keys) client.press(key);
    }

    test::Client client;
    Ref<FormScreen> screen = make<FormScreen>();
    TField &first = *screen->first, &second = *screen->second;
};

// TEST_F builds its fixture without arguments, so the phone needs a class of its own.
struct TFieldOnPhoneTest : TFieldTest {
    TFieldOnPhoneTest() : TFieldTest(true) {}
};

// Up types nothing in any of the cases. The numeric type takes letters, space and period just as
// the first one does; the last two drop the space and the period.
TEST_F(TFieldTest, KeysTypeWhatTheFieldTakes) {
    using host::Key;
    const std::initializer_list<Key> keys = {Key::A, Key::Space, Key::Period, Key::Digit7, Key::Up, Key::B};
    struct {
        int inputType;
        const char* typed;
    } cases[] = {{TField::INPUT_TYPE_ANY, "a .7b"},
                 {TField::INPUT_TYPE_NUMERIC, "a .7b"},
                 {TField::INPUT_TYPE_PASSWORD, "a7b"},
                 {TField::INPUT_ALPHA_NUMBER_ONLY, "a7b"}};
    first.setFocus(true);
    for (auto& c : cases) {
        first.setText("");
        first.inputType = c.inputType;
        type(keys);
        EXPECT_EQ(first.getText(), c.typed);
    }
    EXPECT_EQ(second.getText(), "") << "it has no focus";

    // The text is "a7b" from the last case. With room for four, C still fits and D is dropped.
    first.setMaxTextLenght(4);
    type({Key::C, Key::D});
    EXPECT_EQ(first.getText(), "a7bc");
    type({Key::Backspace});
    EXPECT_EQ(first.getText(), "a7b");
    first.keyPressed(-8);
    first.keyPressed(-8);
    EXPECT_EQ(first.getText(), "a7") << "one character in a tick";
    client.tick();
    // Here the command takes off one character, and only after a tick, since one has already gone
    // in the tick before.
    first.cmdClear->perform();
    EXPECT_EQ(first.getText(), "a");
}

TEST_F(TFieldTest, VietnameseComesFromAnInputMethodAndIsEdited) {
    first.isnewTF = true;
    first.setFocus(true);
    client.tick();
    ASSERT_TRUE(client.stage.host.editor);
    host::TextInput& editor = *client.stage.host.editor;
    // What is still being composed is no part of the text; only what is typed afterwards counts.
    editor.compose("duong");
    EXPECT_EQ(first.getText(), "");
    editor.type("đường về");
    // Three steps left pass "ề", "v" and the space, so Backspace takes the "g" of "đường". Both
    // keys move by whole characters, not by bytes.
    for (int i = 0; i < 3; ++i) editor.press(host::Key::Left);
    editor.press(host::Key::Backspace);
    EXPECT_EQ(first.getText(), "đườn về");
    client.press(host::Key::X);
    EXPECT_EQ(first.getText(), "đườn về") << "the key belongs to the input method";
    // On this field the command empties the whole text, not just its last character.
    first.cmdClear->perform();
    EXPECT_EQ(first.getText(), "");

    first.setFocus(false);
    EXPECT_FALSE(client.stage.host.editor) << "the game has its keys back";
}

TEST_F(TFieldTest, APasswordIsNeitherShownNorCopied) {
    first.isnewTF = true;
    first.inputType = TField::INPUT_TYPE_PASSWORD;
    first.setFocus(true);
    client.tick();
    host::TextInput& editor = *client.stage.host.editor;
    SDL_SetClipboardText("before");
    auto shown = [&](const char* text, const char* composed) {
        first.setText(text);
        editor.compose(composed);
        return client.stage.picture()->toPng();
    };
    // Equal lengths must give the same picture, whatever the letters are, even with one still
    // being composed. Two letters and three must differ, or the comparison would prove nothing.
    EXPECT_EQ(shown("abc", "d"), shown("xyz", "w"));
    const Bytes three = shown("abc", "");
    EXPECT_NE(shown("ab", ""), three);
    // Select all, copy and cut leave both the text "ab" and the clipboard as they were.
    for (host::Key key : {host::Key::A, host::Key::C, host::Key::X}) editor.press(key, {.control = true});
    EXPECT_EQ(first.getText(), "ab");
    char* copied = SDL_GetClipboardText();
    EXPECT_STREQ(copied, "before");
    SDL_free(copied);
}

TEST_F(TFieldTest, ATapChoosesTheFieldAndThePlaceInItsText) {
    first.isnewTF = true;
    first.setText("mmmm");
    int letter = mFont::tahoma_8b_black.getWidth("m");
    // The text begins 8 pixels inside the field. Two letters and one pixel further on, the tap
    // falls just behind the second "m", and the "-" goes in there.
    client.click(first.x + 8 + letter * 2 + 1, first.y + 10);
    EXPECT_TRUE(first.isFocus());
    client.tick();
    client.stage.host.editor->type("-");
    EXPECT_EQ(first.getText(), "mm-mm");

    client.click(second.x + 10, second.y + 10);
    EXPECT_TRUE(second.isFocus() && !first.isFocus());
    client.click(second.x + second.width - 5, second.y + 10);
    EXPECT_FALSE(second.isFocus()) << "that end of the field is for others";
    int taps = 0;
    second.onTapOutside = [&] { ++taps; };
    client.click(300, 300);
    EXPECT_EQ(taps, 1);
}

// It blinks: a picture from the dark part of the second has none.
TEST_F(TFieldTest, ACaretShowsWhereTheTypingGoes) {
    first.isnewTF = true;
    first.setFocus(true);
    auto blinks = [&] {
        client.tick(2);
        // This goes on to the next full second: at 1300 milliseconds it advances by 0.7 seconds.
        // Half a second later the caret is lit, so the two pictures differ if there is one.
        host::HeldClock::advance((1000 - host::milliseconds() % 1000) / 1000.0);
        const Bytes dark = client.stage.picture()->toPng();
        host::HeldClock::advance(0.5);
        return client.stage.picture()->toPng() != dark;
    };
    EXPECT_TRUE(blinks());
    GameCanvas::start_Ok_Dialog("notice");
    EXPECT_FALSE(blinks());
    GameCanvas::end_Dialog();
    EXPECT_TRUE(blinks());
}

TEST_F(TFieldTest, TheFocusEndsWithTheField) {
    first.setFocus(true);
    EXPECT_TRUE(TField::currentTField().lock());
    // The screen held the field, and the record of the focus does not keep it alive. From here on
    // the fixture's reference `first` points to nothing and may not be used.
    screen->first = make<TField>();
    client.tick();
    EXPECT_FALSE(TField::currentTField().lock());
}

TEST_F(TFieldTest, AComputerHasNoKeyboardOnItsScreen) {
    std::vector<ipKeyboard::Status> heard;
    ipKeyboard::Open(first, [&](auto status, auto&) { heard.push_back(status); });
    // No tick lies between the two lines: the listener is told before Open returns.
    EXPECT_EQ(heard, std::vector{ipKeyboard::Status::Cancelled});
    EXPECT_FALSE(first.isFocus());
}

TEST_F(TFieldOnPhoneTest, ATapOpensTheKeyboardThatWritesForTheField) {
    first.setText("a");
    client.click(first.x + 10, first.y + 10);
    ASSERT_TRUE(client.stage.host.editor);
    client.stage.host.editor->type("b");
    client.tick();
    EXPECT_EQ(first.getText(), "ab");
    // No tick follows this letter, so Cancel itself has to fetch it from the editor before the
    // focus ends.
    client.stage.host.editor->type("c");
    ipKeyboard::Cancel();
    EXPECT_EQ(first.getText(), "abc") << "typed in the last moment";
    EXPECT_FALSE(first.isFocus());
}

TEST_F(TFieldOnPhoneTest, EachListenerHearsOnceHowItsTypingEnded) {
    std::vector<std::string> heard;
    auto listener = [&](std::string name) {
        return [&heard, name](ipKeyboard::Status status, const std::string& text) {
            heard.push_back(name + (status == ipKeyboard::Status::Done ? " " + text : ""));
            // The name is noted before the fault is thrown. The later openings and ticks go on
            // only if the fault stays with the caller of the listener.
            throw std::runtime_error("a fault of the listener");
        };
    };
    auto endWith = [&](SDL_Keycode key) {
        SDL_Event event{};
        event.type = SDL_KEYDOWN;
        event.key.keysym.sym = key;
        // SDL copies the event into its queue, so the local one may go; the ticks then deliver it.
        SDL_PushEvent(&event);
        client.tick(2);
    };
    ipKeyboard::Open(first, listener("one"));
    ipKeyboard::Open(first, listener("again"));
    ipKeyboard::Open(second, listener("two"));
    // Three openings have told only "one". The listener "again", given for the field that already
    // had the keyboard, is not told later either.
    EXPECT_EQ(heard, std::vector<std::string>{"one"});
    client.stage.host.editor->type("hi");
    endWith(SDLK_RETURN);
    EXPECT_EQ(second.getText(), "") << "the listener has the text";
    ipKeyboard::Open(first, listener("three"));
    endWith(SDLK_AC_BACK);
    // Return ends the typing as done and hands over "hi", while the back key leaves only the name,
    // without a text.
    EXPECT_EQ(heard, (std::vector<std::string>{"one", "two hi", "three"}));
}

} // namespace
} // namespace duskhold
