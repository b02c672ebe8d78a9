#pragma once

#include "host/Geometry.h"
#include "host/Key.h"

#include <optional>
#include <string>
#include <string_view>
#include <utility>

namespace duskhold::host {

// An invisible editor for one line of text. While it is active it takes what the player types, with the system's
// input methods, and pastes; its owner draws the text and the caret. One editor is active at a time.
//
// Positions count characters. Return, Tab and Escape are left to the game.
class TextInput {
public:
    TextInput() = default;
    ~TextInput();
    TextInput(const TextInput&) = delete;
    TextInput& operator=(const TextInput&) = delete;

    // A name is typed in small letters, and has no blanks at its ends: what is pasted loses them. So does a
    // secret, which also can't be copied out of it. No input method sees its keys, and they type only plain
    // letters and digits.
    enum class Kind { Text, Name, Secret };
    void activate(Kind kind = Kind::Text);
    void deactivate();
    bool isActive() const;

    const std::string& text() const { return content; }
    // Puts the caret at the end. The text may have several lines, which are shown as one, and be of any length.
    void setText(std::string_view text);

    int caret() const { return caretPosition; }
    // Moves the caret and drops the selection.
    void setCaret(int position);
    // The selection lies between the anchor and the caret; it is empty where the two meet.
    int anchor() const { return anchorPosition; }
    void select(int anchor, int caret);
    std::string selected() const;

    // How long the text may become by typing and pasting, characters; 0 for any length.
    void setLimit(int characters) { limit = characters; }

    // What an input method is composing at the caret; no part of the text yet.
    const std::string& composition() const { return composing; }
    // The text with the composition, as the player sees it.
    std::string shownText() const;
    // Makes it part of the text, before the player does something else with that.
    void finishComposition();
    // Where the caret is drawn, so that the input method can show its choices there.
    void setCaretArea(Rect area);

    // What the window, or a test, hands to the active editor.
    void type(std::string_view text);
    void compose(std::string_view text);
    void press(Key key, Modifiers modifiers = {});
    // Whether the key edits the text: the game has no use for it then.
    bool uses(Key key, Modifiers modifiers) const;

private:
    // Tells the system that keys type now.
    void listen() const;
    void replaceSelection(std::string_view with);
    void act(Key key, Modifiers modifiers);
    void paste();
    void moveTo(int position, bool isSelecting);

    std::string content;
    std::string composing;
    // Moves the caret, once the input method has said whether it ends the composition.
    std::optional<std::pair<Key, Modifiers>> waitingKey;
    int caretPosition = 0;
    int anchorPosition = 0;
    int limit = 0;
    Kind kind = Kind::Text;
};

} // namespace duskhold::host
