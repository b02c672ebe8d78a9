/*
 * Edits a line of text through the host's text input and draws it scrolled so that the caret stays
 * in sight. Text, caret and selection belong to the editor; the field adds the filter on keys, the
 * placing of the caret by a tap, and the scroll offset. The focus is shared by the fields of a tab
 * through currentTField, and keys, clearing and painting depend on it. Painting also renews the
 * offset by which the next tap is measured, so a tap refers to the picture painted last.
 */
#include "app/TField.h"

#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/Main.h"
#include "app/iCommand.h"
#include "app/ipKeyboard.h"
#include "host/ScreenKeyboard.h"
#include "platform/CreateImageStatic.h"
#include "platform/MyKeyMap.h"
#include "platform/Text.h"
#include "platform/mFont.h"
#include "platform/mImage.h"
#include "platform/mSystem.h"
#include "tabs/TabInput.h"
#include "texts/T.h"

#include <ranges>

namespace duskhold {

PerTab<Weak<TField>> TField::currentTField;

namespace {

// From the edge of the field to the text, and how near to the right edge the caret may come.
constexpr int textGap = 8, caretGap = 12;

const mFont& font() { return mFont::tahoma_8b_black; }

int widthUpTo(std::string_view text, int characters) {
    return font().getWidth(Text::substring(text, 0, characters));
}

// The most characters from the beginning of the text that are no wider than this.
int charactersWithin(std::string_view text, int width) {
    // A binary search, which relies on the width growing with the count. If characters are 6 wide,
    // a width of 13 gives 2, and one of 5 gives 0.
    auto counts = std::views::iota(1, Text::length(text) + 1);
    auto tooWide = std::ranges::partition_point(counts, [&](int n) { return widthUpTo(text, n) <= width; });
    return static_cast<int>(tooWide - counts.begin());
}

// A box with rounded corners.
void paintRectText(mGraphics& g, int x, int y, int w, int h, bool isFocused, Clip clip) {
    const Ref<mImage>& corners = CreateImageStatic::imgtextfield();
    int row = isFocused ? 30 : 0;
    g.drawRegion(corners, 0, row, 4, 4, 0, x, y, 0, clip);
    g.drawRegion(corners, 0, row + 15, 4, 4, 0, x + w - 4, y, 0, clip);
    g.drawRegion(corners, 0, row + 11, 4, 4, 0, x, y + h - 4, 0, clip);
    g.drawRegion(corners, 0, row + 26, 4, 4, 0, x + w - 4, y + h - 4, 0, clip);
    g.setColor(isFocused ? 0xFDF9D8 : 0xC09860);
    // The corners are 4 by 4 pixels, so two overlapping rectangles fill the cross that is left
    // between them.
    g.fillRect(x + 4, y, w - 8, h, clip);
    g.fillRect(x, y + 4, w, h - 8, clip);
}

} // namespace

TField::TField(int x, int y, int width, int widthTouch) : x(x), y(y), width(width), widthTouch(widthTouch) {
    setMaxTextLenght(500);
    // The field owns the command, so the command holds the field weakly; a strong reference back
    // would keep both alive for good.
    cmdClear = make<iCommand>(T().del, [field = Weak<TField>(this)] {
        if (Ref<TField> cleared = field.lock()) cleared->clear();
    });
}

void TField::setFocus(bool isFocused) {
    // Without this return, a field that lacks the focus would take it from another one when told
    // to give it up.
    if (isFocused == isFocus()) return;
    if (Ref<TField> field = currentTField().lock()) field->editor.deactivate();
    currentTField() = isFocused ? this : nullptr;
}

bool TField::isEdited() const { return isnewTF && isFocus() && Main::isPC(); }

bool TField::takesKeys() const {
    // With isnewTF the editor's own state decides, since having the focus does not yet mean that
    // it is active.
    return isnewTF ? editor.isActive() : isFocus() && Main::isPC() && TabInput::acceptsKeys();
}

void TField::clear() {
    if (isEdited())
        setText("");
    else if (isFocus())
        editor.press(host::Key::Backspace);
}

void TField::keyPressed(int keyCode) {
    if (!isFocus() || isEdited()) return;
    // One deletion a tick at most; update clears the flag.
    if (keyCode == KeyCode::DELETE && !hasDeletedInTick) {
        hasDeletedInTick = true;
        clear();
    }
    // Negative codes become 0, because isalnum is undefined for most of them. Passwords and
    // INPUT_ALPHA_NUMBER_ONLY take only what passes this test, so 'a' is typed there and '-' is
    // not.
    bool isLetterOrDigit = keyCode < 128 && std::isalnum(std::max(keyCode, 0));
    bool isAnyTaken = inputType != INPUT_TYPE_PASSWORD && inputType != INPUT_ALPHA_NUMBER_ONLY;
    if (keyCode < ' ' || !(isLetterOrDigit || isAnyTaken)) return;
    std::string character;
    Text::append(character, static_cast<char32_t>(keyCode));
    editor.type(character);
}

void TField::update() {
    hasDeletedInTick = false;
    if (!GameCanvas::isPointerSelect()) return;
    if (GameCanvas::isPoint(x, y, width - widthTouch, height))
        takeTap();
    else if (onTapOutside)
        onTapOutside();
    else
        setFocus(false);
}

void TField::updatepointerByList() {
    if (GameCanvas::isPointerSelect()) takeTap();
}

// The keyboard takes the lower half of the screen.
void TField::liftAboveKeyBoard(int scrolled) const {
    if (!isFocus() || !host::ScreenKeyboard::isVisible()) return;
    const int lowest = GameCanvas::h() * 2 / 5;
    // On a screen 240 high the field's lower edge may be at 96. A field at y 150 and 28 high, not
    // scrolled, lifts the picture by 150 + 28 - 96 = 82; one that ends above 96 lifts it by 0.
    mGraphics::addYWhenOpenKeyBoard() = std::max(y + height - scrolled - lowest, 0);
}

void TField::takeTap() {
    GameCanvas::useTap();
    // Away from a computer a tap just opens a keyboard; the focus is not set here.
    if (!Main::isPC()) return openKeyboard ? openKeyboard() : ipKeyboard::Open(*this);
    setFocus(true);
    if (!isEdited()) return;
    // Measured from the beginning of the text. offsetX is 0 or negative, so subtracting it adds
    // the part that is scrolled out on the left.
    int tapped = GameCanvas::px() - x - textGap - offsetX;
    int before = charactersWithin(shownText(), tapped);
    int toNext = widthUpTo(shownText(), before + 1) - tapped;
    // The caret goes to the nearer side of the tapped character. With characters 6 wide and a tap
    // at 10, one fits before it; the next edge is 2 away and the last one 4, so the caret goes to
    // 2. A tap in the very middle stays before the character.
    editor.setCaret(toNext < tapped - widthUpTo(shownText(), before) ? before + 1 : before);
}

void TField::paint(mGraphics& g) { draw(g, Clip::Off); }
void TField::paintByList(mGraphics& g) { draw(g, Clip::On); }

void TField::draw(mGraphics& g, Clip clip) {
    paintRectText(g, x, y, width, height + 2, isFocus(), clip);
    if (isEmpty()) {
        const mFont& hint = isFocus() ? mFont::tahoma_8b_black : mFont::tahoma_8b_brown;
        hint.drawString(g, strnull, x + textGap, y + height / 2 - 5, mFont::LEFT, clip);
    }
    drawText(g, clip);
}

void TField::drawText(mGraphics& g, Clip clip) {
    bool isHidden = inputType == INPUT_TYPE_PASSWORD;
    int before = editor.caret();
    // What an input method is composing stands before the caret, underlined.
    int composed = Text::length(editor.composition());
    std::string shown = shownText();
    // One star for each character, so that the editor's positions still fit the text that is
    // measured and drawn.
    if (isHidden) shown.assign(Text::length(shown), '*');
    int caret = widthUpTo(shown, before + composed);
    // Has to come before `left` is computed, as it may change offsetX.
    scroll(caret, font().getWidth(shown));

    int left = x + textGap + offsetX, middle = y + height / 2, room = width - caretGap;
    auto inSight = [&](int position) { return std::clamp(left + position, x + textGap, x + textGap + room); };
    if (int anchor = widthUpTo(shown, editor.anchor()); composed == 0 && anchor != caret) {
        int from = inSight(std::min(anchor, caret)), to = inSight(std::max(anchor, caret));
        g.setColor(0xF8B848);
        g.fillRect(from, middle - 7, to - from, 14, clip);
    }

    // Characters that begin left of the visible part are left out whole. With characters 6 wide
    // and an offset of -10, one fits in 9, so drawing begins with index 2, at 12. The -1 keeps a
    // character that begins exactly at the edge: an offset of -12 gives index 2 as well.
    int first = offsetX < 0 ? charactersWithin(shown, -offsetX - 1) + 1 : 0;
    int last = charactersWithin(shown, room - offsetX);
    font().drawString(g, Text::substring(shown, first, last - first), left + widthUpTo(shown, first),
                      middle - 5 + (isHidden ? 3 : 0), mFont::LEFT, clip);

    g.setColor(0);
    if (composed > 0) {
        int from = inSight(widthUpTo(shown, before));
        g.fillRect(from, middle + 6, inSight(caret) - from, 1, clip);
    }
    if (!takesKeys()) return;
    int zoom = mGraphics::zoomLevel();
    // The editor gets the caret's place with the current translation added and multiplied by the
    // zoom level, one logical pixel wide and 14 high.
    editor.setCaretArea({float((left + caret + g.getTranslateX()) * zoom),
                         float((middle - 7 + g.getTranslateY()) * zoom), float(zoom), float(14 * zoom)});
    // Dark for a moment in each second.
    if (mSystem::currentTimeMillis() % 1000 >= 217) g.fillRect(left + caret, middle - 7, 1, 14, clip);
}

void TField::scroll(int toCaret, int all) {
    int room = width - caretGap;
    // No gap stays behind the end of a text that fills the field: with a room of 100 and a text of
    // 150, the offset is at least -50 here, and 0 for a text that fits.
    offsetX = std::max(offsetX, std::min(0, room - all));
    // Then the caret decides. At 150 it needs an offset of at most 100 - 150 = -50; at 20 it needs
    // at least -20. The inner max keeps the bounds in order when the room is negative, as clamp
    // demands.
    offsetX = std::clamp(offsetX, -toCaret, std::max(-toCaret, room - toCaret));
}

} // namespace duskhold
