/*
 * Tests text fields: editing by character, limits, what may be typed or pasted, the compositions
 * of input methods, and the screen keyboard of a phone. Some tests call the editor directly;
 * others push SDL events or host input, which stage.step() carries to the field that is active.
 * Activating a field takes the typing away from the one before. The clipboard outlives a single
 * step, so each paste depends on what was last copied.
 */
#include "host/Stage.h"

#include <SDL.h>

namespace duskhold::host {
namespace {

struct TextInputTest : testing::Test {
    // The text with "|" at the caret and "[" at the other end of a selection.
    std::string shown() const {
        std::string marked;
        std::string_view rest = editor.text();
        // Counts characters, as caret and anchor do, and goes one past the last, so that a caret
        // at the end is marked before the return.
        for (int i = 0;; i++) {
            if (i == editor.anchor() && editor.anchor() != editor.caret()) marked += '[';
            if (i == editor.caret()) marked += '|';
            if (rest.empty()) return marked;
            // Bytes of the form 10xxxxxx continue a character in UTF-8: "đ" has two bytes and "ờ"
            // three.
            std::size_t size = 1;
            while (size < rest.size() && (rest[size] & 0xc0) == 0x80) size++;
            marked += rest.substr(0, size);
            rest.remove_prefix(size);
        }
    }

    test::Stage stage;
    TextInput editor;
};

TEST_F(TextInputTest, EditsCharactersNotBytes) {
    const Modifiers shift{.shift = true}, control{.control = true};
    // Each step goes on from the text and clipboard the one before it left: Ctrl+X cuts the "đ"
    // that Ctrl+V later puts at the end. A caret beyond the text is held at its end. setText()
    // keeps line breaks, while a typed one becomes a space and an invalid byte becomes U+FFFD. A
    // combining mark merges with the letter before it: "e" with U+0302 gives "ê", and U+0300 makes
    // that "ề".
    struct {
        std::function<void()> act;
        const char* shown;
    } steps[] = {
        {[&] { editor.type("đường"); }, "đường|"},
        {[&] { editor.press(Key::Left); }, "đườn|g"},
        {[&] { editor.press(Key::Backspace); }, "đườ|g"},
        {[&] { editor.type("ờ"); }, "đườờ|g"},
        {[&] { editor.press(Key::Home); }, "|đườờg"},
        {[&] { editor.press(Key::Backspace); }, "|đườờg"},
        {[&] { editor.press(Key::Right, shift); }, "[đ|ườờg"},
        {[&] { editor.press(Key::X, control); }, "|ườờg"},
        {[&] { editor.press(Key::End); }, "ườờg|"},
        {[&] { editor.press(Key::Delete); }, "ườờg|"},
        {[&] { editor.press(Key::V, control); }, "ườờgđ|"},
        {[&] { editor.press(Key::A, control); }, "[ườờgđ|"},
        {[&] { editor.type("é"); }, "é|"},
        {[&] { editor.setCaret(99); }, "é|"},
        {[&] { editor.setText("hai\ndòng\n"); }, "hai\ndòng\n|"},
        {[&] { editor.type("\xff\n"); }, "hai\ndòng\n\xef\xbf\xbd |"},
        {[&] { editor.setText("ve"); }, "ve|"},
        {[&] { editor.type("\u0302"); }, "vê|"},
        {[&] { editor.type("\u0300"); }, "về|"},
    };
    int number = 0;
    for (auto& step : steps) {
        step.act();
        EXPECT_EQ(shown(), step.shown) << "after step " << number++;
    }
}

TEST_F(TextInputTest, TheLimitCutsWhatIsTypedAndPasted) {
    editor.setLimit(7);
    // Ten characters stay although seven are allowed: the limit holds for typing, not for what the
    // program sets.
    editor.setText("một hai ba");
    editor.type("x");
    EXPECT_EQ(shown(), "một hai ba|") << "it was given so";
    // Brings the text down to exactly seven, where "x" still finds no room.
    for (int i = 0; i < 3; ++i) editor.press(Key::Backspace);
    editor.type("x");
    EXPECT_EQ(shown(), "một hai|");
    editor.setCaret(3);
    editor.type("ư");
    EXPECT_EQ(shown(), "một| hai");
    // Typing replaces the three selected characters. Four remain, so only the first three of "bốn
    // bốn" fit.
    editor.select(0, 3);
    editor.type("bốn bốn");
    EXPECT_EQ(shown(), "bốn| hai");
    // Fits into a full field, because the mark joins the "n" and the count stays at seven.
    editor.type("\u0323");
    EXPECT_EQ(shown(), "bốṇ| hai");
}

TEST_F(TextInputTest, TakesTheWindowsTypingWhileItIsActive) {
    auto send = [&](Uint32 type, const char* text) {
        SDL_Event event{};
        event.type = type;
        // The two kinds of event keep their text in different members of the union.
        SDL_strlcpy(type == SDL_TEXTINPUT ? event.text.text : event.edit.text, text, 32);
        SDL_PushEvent(&event);
        stage.step();
    };
    EXPECT_FALSE(SDL_IsTextInputActive()) << "the keys are the game's";
    // No field is active yet, so this letter is lost; the editor is still empty further down.
    send(SDL_TEXTINPUT, "x");
    editor.activate();
    send(SDL_TEXTEDITING, "duong");
    EXPECT_EQ(editor.composition(), "duong");
    EXPECT_EQ(editor.text(), "");
    editor.press(Key::Backspace);
    // The finished word takes the place of the composition instead of being added to it.
    send(SDL_TEXTINPUT, "đường");
    EXPECT_EQ(editor.composition(), "");
    {
        TextInput other;
        other.activate();
        EXPECT_FALSE(editor.isActive());
        send(SDL_TEXTINPUT, "y");
        EXPECT_EQ(other.text(), "y");
    }
    // The end of the other field doesn't make the first one active again, so "z" goes nowhere.
    send(SDL_TEXTINPUT, "z");
    EXPECT_EQ(editor.text(), "đường");
}

// What windows and input methods tell, in the orders that were recorded, slowly and within one frame.
TEST_F(TextInputTest, CompositionsStayInTheirField) {
    bool isSlow = false;
    auto push = [&](SDL_Event& event) {
        SDL_PushEvent(&event);
        // Slowly, each event gets three frames; otherwise events pile up until the case itself
        // steps.
        if (isSlow) stage.step(3);
    };
    auto send = [&](Uint32 type, const char* text) {
        SDL_Event event{};
        event.type = type;
        // An SDL text event has room for 32 bytes with its end mark, so a long word arrives in
        // pieces: the case below sends thirty letters and then six more.
        SDL_strlcpy(type == SDL_TEXTINPUT ? event.text.text : event.edit.text, text, 32);
        push(event);
    };
    auto composes = [&](const char* text) { send(SDL_TEXTEDITING, text); };
    auto types = [&](const char* text) { send(SDL_TEXTINPUT, text); };
    auto press = [&](SDL_Keycode key, Uint16 modifiers = KMOD_NONE) {
        for (Uint32 type : {SDL_KEYDOWN, SDL_KEYUP}) {
            SDL_Event event{};
            event.type = type;
            event.key.keysym.sym = key;
            event.key.keysym.mod = modifiers;
            // Only the press is given time; the release just joins the queue.
            if (type == SDL_KEYDOWN)
                push(event);
            else
                SDL_PushEvent(&event);
        }
    };
    auto click = [&] {
        SDL_Event event{};
        event.type = SDL_MOUSEBUTTONDOWN;
        event.button.button = SDL_BUTTON_LEFT;
        push(event);
    };
    TextInput next;
    // The game needs a moment to open the next field.
    auto goOn = [&] { stage.step(3), next.activate(); };
    // A word under composition must end up once in the field where it began, even if the method
    // delivers it late. After "ban" and the left arrow, the late "ban" is not added again and "x"
    // lands before the "n": "baxn". If the method changes its composition after the key, the key
    // was its own and the caret stays: "bànx". With a keypad digit, "lan" and "1" give "lan1", and
    // the late "lan" is dropped.
    struct {
        const char* what;
        std::function<void()> act;
        // Cases that name no second text expect the next field to stay empty.
        const char *text, *nextText = "";
    } cases[] = {
        {"a click elsewhere", [&] { composes("ban"), click(), goOn(), composes(""), types("ban"); }, "ban"},
        {"a field that closes, and one that opens much later",
         [&] {
             composes("ban"), stage.step(), editor.deactivate(), stage.step(500);
             goOn(), composes(""), types("ban"), types("ban"), composes("xin"), types("xin");
         },
         "ban", "xin"},
        {"a field that another one follows at once",
         [&] { composes("ban"), stage.step(), next.activate(), types("ban"), types("x"); }, "ban", "x"},
        {"the next field by key",
         [&] {
             composes("ban"), press(SDLK_TAB), types("ban"), composes(""), goOn(), composes("xin"), types("xin");
         },
         "ban", "xin"},
        {"a key that the window reads before the method has spoken: never slowly",
         [&] {
             isSlow = false;
             composes("ban"), press(SDLK_TAB), composes("bàn"), types("bàn"), composes(""), goOn(), types("x");
         },
         "bàn", "x"},
        {"a key that moves the caret", [&] { composes("ban"), press(SDLK_LEFT), types("ban"), types("x"); },
         "baxn"},
        {"the same, told otherwise",
         [&] { composes("ban"), press(SDLK_LEFT), composes(""), types("ban"), types("x"); }, "baxn"},
        {"a key that the method takes",
         [&] { composes("ban"), press(SDLK_LEFT), composes("bàn"), stage.step(), types("bàn"), types("x"); },
         "bànx"},
        {"Ctrl", [&] { composes("ban"), press(SDLK_LCTRL, KMOD_LCTRL), types("ban"), composes(""); }, "ban"},
        {"a digit of the keypad",
         [&] { composes("lan"), press(SDLK_KP_1), types("1"), types("lan"), composes(""), types("2"); }, "lan12"},
        {"Alt with a letter",
         [&] { composes("lan"), press(SDLK_x, KMOD_LALT), types("x"), types("lan"), composes(""); }, "lanx"},
        {"a word that comes in pieces",
         [&] {
             composes("nguyennguyennguyennguyennguyen"), press(SDLK_TAB), types("nguyennguyennguyennguyennguyen");
             types("nguyen"), composes(""), goOn(), types("x");
         },
         "nguyennguyennguyennguyennguyennguyen", "x"},
        {"a password, where the method can't be kept out",
         [&] { editor.activate(TextInput::Kind::Secret), composes("p"), composes("o"), composes("o"); }, "poo"},
        {"a command", [&] { press(SDLK_1, KMOD_LCTRL), types("1"); }, ""},
    };
    for (bool slowly : {false, true})
        for (auto& c : cases) {
            SCOPED_TRACE(c.what + std::string(slowly ? ", slowly" : ""));
            // Set anew for each case, since one of them switches it off for itself.
            isSlow = slowly;
            for (TextInput* field : {&editor, &next}) field->setText("");
            editor.activate();
            c.act();
            // Lets events that are still queued arrive before both fields are closed.
            stage.step(5);
            editor.deactivate(), next.deactivate();
            EXPECT_EQ(editor.text(), c.text);
            EXPECT_EQ(next.text(), c.nextText);
        }
}

TEST_F(TextInputTest, AWordStandsInThePlaceOfTheSelectionFromItsFirstLetterOn) {
    editor.setText("một hai");
    editor.select(0, 3);
    editor.compose("b");
    // The selected word is gone with the first letter, before anything has been committed.
    EXPECT_EQ(editor.shownText(), "b hai");
    editor.type("bốn");
    EXPECT_EQ(editor.text(), "bốn hai");
}

TEST_F(TextInputTest, ASecretTakesPlainLettersAndDigitsFromKeysAndAllThatIsPasted) {
    editor.activate(TextInput::Kind::Secret);
    editor.type("Pass wörd #1");
    // The spaces, "ö" and "#" are dropped when typed, while the paste below keeps its "-ö".
    EXPECT_EQ(editor.text(), "Passwrd1");
    SDL_SetClipboardText("-ö");
    editor.press(Key::V, {.control = true});
    EXPECT_EQ(editor.text(), "Passwrd1-ö");
}

// A phone may have given the account capital letters: then it can be pasted.
TEST_F(TextInputTest, ANameIsTypedInSmallLetters) {
    editor.activate(TextInput::Kind::Name);
    editor.setText("Lan");
    editor.type("Practice");
    SDL_SetClipboardText("An");
    editor.press(Key::V, {.control = true});
    // Only the typed "Practice" is made small; "Lan" was set and "An" pasted, and both keep their
    // capitals.
    EXPECT_EQ(editor.text(), "LanpracticeAn");
}

// Who copies a whole line has its end with it, where nobody sees it behind the stars.
TEST_F(TextInputTest, PastesNoEndOfALine) {
    using Kind = TextInput::Kind;
    // Line ends around the copied text go and one inside becomes a space. A plain text keeps its
    // own last space, while names and secrets lose blanks at both ends as well.
    struct {
        Kind kind;
        const char *copied, *pasted;
    } cases[] = {{Kind::Text, "\r\nxin\nchào \r\n", "xin chào "},
                 {Kind::Text, "\n", ""},
                 {Kind::Text, "", ""},
                 {Kind::Name, " an@home \n", "an@home"},
                 {Kind::Secret, "\tpractice\n", "practice"},
                 {Kind::Secret, " \n", ""}};
    for (auto& c : cases) {
        editor.activate(c.kind);
        editor.setText("");
        SDL_SetClipboardText(c.copied);
        editor.press(Key::V, {.control = true});
        EXPECT_EQ(editor.text(), c.pasted);
    }
}

TEST_F(TextInputTest, TakesManyPressesOfAKeyInAFrame) {
    auto press = [&](Key key) {
        // Press and release go in together, and no frame passes between one key and the next.
        for (bool isDown : {true, false}) stage.host.input.key(key, isDown);
    };
    editor.setText("practice");
    editor.activate();
    // More presses than the eight letters: those left over do nothing to the empty field.
    for (int i = 0; i < 20; ++i) press(Key::Backspace);
    for (const char* letter : {"l", "l"}) {
        // Key and letter arrive separately, as from a keyboard; the key alone must not write a
        // second "l".
        press(Key::L);
        stage.host.input.text(letter);
    }
    press(Key::Left);
    press(Key::Left);
    press(Key::Delete);
    stage.step();
    // Both letters were typed, the caret went to the front and Delete took one, all in a single
    // frame and in the order given.
    EXPECT_EQ(shown(), "|l");
}

TEST(ScreenKeyboardTest, ReportsHowTheTypingEnded) {
    using Status = ScreenKeyboard::Status;
    {
        // Stands in a block of its own, so its host is gone before the phone's is built.
        test::Stage desktop;
        EXPECT_FALSE(ScreenKeyboard::open("")) << "a desktop computer has none";
    }
    test::Stage phone({.isMobile = true});
    auto pressKey = [&](SDL_Keycode key) {
        SDL_Event event{};
        event.type = SDL_KEYDOWN;
        event.key.keysym.sym = key;
        SDL_PushEvent(&event);
        phone.step();
    };
    // Opening the second takes the focus from the first, which reports that instead of staying
    // visible.
    auto first = ScreenKeyboard::open("a"), second = ScreenKeyboard::open("b");
    EXPECT_EQ(first->status(), Status::LostFocus);
    EXPECT_EQ(second->status(), Status::Visible);
    EXPECT_TRUE(ScreenKeyboard::isVisible());
    // Typing goes on behind the text the keyboard was opened with: "b" becomes "bc".
    phone.host.editor->type("c");
    // Only the key is sent and no text event, so "u" reaches neither the text nor the game.
    pressKey(SDLK_u);
    EXPECT_FALSE(phone.host.input.wentDown(Key::U)) << "the letter belongs to the text";
    pressKey(SDLK_RETURN);
    EXPECT_EQ(second->status(), Status::Done);
    EXPECT_EQ(second->text(), "bc");
    EXPECT_FALSE(ScreenKeyboard::isVisible());
    EXPECT_FALSE(phone.host.input.wentDown(Key::Return)) << "the key belongs to the keyboard";

    auto third = ScreenKeyboard::open("");
    // Android's back button arrives as this key.
    pressKey(SDLK_AC_BACK);
    EXPECT_EQ(third->status(), Status::Cancelled);
}

} // namespace
} // namespace duskhold::host
