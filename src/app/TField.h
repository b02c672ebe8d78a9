#pragma once

#include "host/TextInput.h"
#include "platform/Object.h"
#include "platform/PerTab.h"

#include <functional>
#include <string>
#include <string_view>

namespace duskhold {

class iCommand;
class mGraphics;
enum class Clip;

// A line of text that the player edits. Its owner draws it, and gives it each tick and the keys while the player
// looks at it.
class TField final : public Object {
public:
    static constexpr int INPUT_TYPE_ANY = 0, INPUT_TYPE_NUMERIC = 1, INPUT_TYPE_PASSWORD = 2,
                         INPUT_ALPHA_NUMBER_ONLY = 3, INPUT_TYPE_ACCOUNT = 4;

    // A place in logical pixels. Taps on the last `widthTouch` of the width are for somebody else.
    explicit TField(int x = 0, int y = 0, int width = 0, int widthTouch = 0);

    // The one field that has the focus.
    static PerTab<Weak<TField>> currentTField;
    bool isFocus() const { return currentTField() == this; }
    void setFocus(bool isFocused);

    static constexpr int getHeight() { return 28; }
    int x, y, width, height = getHeight(), widthTouch;

    int inputType = INPUT_TYPE_ANY;
    // Stands in the empty field.
    std::string strnull;
    // On a computer, keys type simple letters in lower case at the end of the text. With this the field is edited
    // as elsewhere on the system: with accents and input methods, caret, selection and clipboard. The game gets no
    // letters meanwhile; see newinput.
    bool isnewTF = false;

    const std::string& getText() const { return editor.text(); }
    // With what an input method is composing.
    std::string shownText() const { return editor.shownText(); }
    bool isEmpty() const { return shownText().empty(); }
    void setText(std::string_view text) { editor.setText(text); }
    // How long the text may become by the keys of a computer, characters.
    void setMaxTextLenght(int characters) { editor.setLimit(characters); }

    // Deletes the last character, or all of a text that is edited with `isnewTF`.
    Ref<iCommand> cmdClear;

    // What a chat line does on a phone in place of opening the keyboard for the field, and where it was tapped
    // beside the field in place of losing the focus.
    std::function<void()> openKeyboard, onTapOutside;

    // A key went down; codes are those of MyKeyMap.
    void keyPressed(int keyCode);
    void update();
    // Moves the picture up as far as the on-screen keyboard would cover the field that it writes for.
    void liftAboveKeyBoard(int scrolled = 0) const;
    // In place of update when the field is the row of a list on which the player tapped.
    void updatepointerByList();

    void paint(mGraphics& g);
    // Stays inside the clip rectangle.
    void paintByList(mGraphics& g);

private:
    friend class newinput;

    bool isEdited() const;
    // Whether what the player types now arrives here.
    bool takesKeys() const;
    void takeTap();
    void clear();
    void draw(mGraphics& g, Clip clip);
    void drawText(mGraphics& g, Clip clip);
    // Keeps the caret in sight. Widths of the text up to the caret and of the whole text.
    void scroll(int toCaret, int all);

    host::TextInput editor;
    // Where the text begins; 0 or to the left of it. Logical pixels.
    int offsetX = 0;
    bool hasDeletedInTick = false;
};

} // namespace duskhold
