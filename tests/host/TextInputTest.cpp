#include "host/Stage.h"

#include <SDL.h>

namespace duskhold::host {
namespace {

struct TextInputTest : testing::Test {
    // The text with "|" at the caret and "[" at the other end of a selection.
    std::string shown() const {
        std::string marked;
        std::string_view rest = editor.text();
        for (int i = 0;; i++) {
            if (i == editor.anchor() && editor.anchor() != editor.caret()) marked += '[';
            if (i == editor.caret()) marked += '|';
            if (rest.empty()) return marked;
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
        {[&] { editor.setText("hai\ndòng\r\n"); }, "hai dòng |"},
        {[&] { editor.type("\xff"); }, "hai dòng \xef\xbf\xbd|"},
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
    editor.setText("một hai ba");
    editor.setLimit(7);
    EXPECT_EQ(shown(), "một hai|");
    editor.setCaret(3);
    editor.type("ư");
    EXPECT_EQ(shown(), "một| hai");
    editor.select(0, 3);
    editor.type("bốn bốn");
    EXPECT_EQ(shown(), "bốn| hai");
    editor.type("\u0323");
    EXPECT_EQ(shown(), "bốṇ| hai");
}

TEST_F(TextInputTest, TakesTheWindowsTypingWhileItIsActive) {
    auto send = [&](Uint32 type, const char* text) {
        SDL_Event event{};
        event.type = type;
        SDL_strlcpy(type == SDL_TEXTINPUT ? event.text.text : event.edit.text, text, 32);
        SDL_PushEvent(&event);
        stage.step();
    };
    EXPECT_FALSE(SDL_IsTextInputActive()) << "the keys are the game's";
    send(SDL_TEXTINPUT, "x");
    editor.activate();
    send(SDL_TEXTEDITING, "duong");
    EXPECT_EQ(editor.composition(), "duong");
    EXPECT_EQ(editor.text(), "");
    editor.press(Key::Backspace);
    send(SDL_TEXTINPUT, "đường");
    EXPECT_EQ(editor.composition(), "");
    {
        TextInput other;
        other.activate();
        EXPECT_FALSE(editor.isActive());
        send(SDL_TEXTINPUT, "y");
        EXPECT_EQ(other.text(), "y");
    }
    send(SDL_TEXTINPUT, "z");
    EXPECT_EQ(editor.text(), "đường");
}

// What input methods send, and where it ends up.
TEST_F(TextInputTest, CompositionsStayInTheirField) {
    auto send = [&](Uint32 type, const char* text) {
        SDL_Event event{};
        event.type = type;
        SDL_strlcpy(type == SDL_TEXTINPUT ? event.text.text : event.edit.text, text, 32);
        SDL_PushEvent(&event);
        stage.step();
    };
    auto press = [&](SDL_Keycode key, Uint16 modifiers = KMOD_NONE) {
        SDL_Event event{};
        event.type = SDL_KEYDOWN;
        event.key.keysym.sym = key;
        event.key.keysym.mod = modifiers;
        SDL_PushEvent(&event);
        stage.step();
    };
    auto click = [&] {
        SDL_Event event{};
        event.type = SDL_MOUSEBUTTONDOWN;
        event.button.button = SDL_BUTTON_LEFT;
        SDL_PushEvent(&event);
        stage.step();
    };
    TextInput next;
    struct {
        const char* what;
        bool isSecret;
        std::function<void()> act;
        const char *text, *nextText;
    } cases[] = {
        {"a click elsewhere", false,
         [&] { send(SDL_TEXTEDITING, "ban"), click(), next.activate(), send(SDL_TEXTINPUT, "ban"); }, "ban", ""},
        {"the next field by key", false,
         [&] {
             send(SDL_TEXTEDITING, "ban"), next.activate(), send(SDL_TEXTINPUT, "ban"), send(SDL_TEXTINPUT, "x");
         },
         "ban", "x"},
        {"a key that ends it", false,
         [&] {
             send(SDL_TEXTEDITING, "ban"), press(SDLK_LEFT), send(SDL_TEXTEDITING, ""), send(SDL_TEXTINPUT, "ban"),
                 send(SDL_TEXTINPUT, "x");
         },
         "baxn", ""},
        {"a key that the method takes", false,
         [&] {
             send(SDL_TEXTEDITING, "ban"), press(SDLK_LEFT), send(SDL_TEXTEDITING, "bàn"),
                 send(SDL_TEXTINPUT, "bàn"), send(SDL_TEXTINPUT, "x");
         },
         "bànx", ""},
        {"a password", true,
         [&] {
             for (auto* letter : {"p", "o", "o"}) send(SDL_TEXTEDITING, letter);
         },
         "poo", ""},
        {"a command", false, [&] { press(SDLK_1, KMOD_LCTRL), send(SDL_TEXTINPUT, "1"); }, "", ""},
    };
    for (auto& c : cases) {
        for (TextInput* field : {&editor, &next}) field->setText("");
        editor.activate(c.isSecret);
        c.act();
        editor.deactivate(), next.deactivate();
        EXPECT_EQ(editor.text(), c.text) << c.what;
        EXPECT_EQ(next.text(), c.nextText) << c.what;
    }
}

TEST(ScreenKeyboardTest, ReportsHowTheTypingEnded) {
    using Status = ScreenKeyboard::Status;
    {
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
    auto first = ScreenKeyboard::open("a"), second = ScreenKeyboard::open("b");
    EXPECT_EQ(first->status(), Status::LostFocus);
    EXPECT_EQ(second->status(), Status::Visible);
    EXPECT_TRUE(ScreenKeyboard::isVisible());
    phone.host.editor->type("c");
    pressKey(SDLK_RETURN);
    EXPECT_EQ(second->status(), Status::Done);
    EXPECT_EQ(second->text(), "bc");
    EXPECT_FALSE(ScreenKeyboard::isVisible());
    EXPECT_FALSE(phone.host.input.wentDown(Key::Return)) << "the key belongs to the keyboard";

    auto third = ScreenKeyboard::open("");
    pressKey(SDLK_AC_BACK);
    EXPECT_EQ(third->status(), Status::Cancelled);
}

} // namespace
} // namespace duskhold::host
