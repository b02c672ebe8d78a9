/*
 * Lets the player type a line and sends it as the speech of the own character. setChat() opens or
 * closes the line; the text then comes from the field through sendChat(), or from the phone's
 * keyboard through the callback in openKeyIphone(), and both end in say(). The instance and isShow
 * are kept per tab.
 */
#include "social/ChatTextField.h"

#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/Main.h"
#include "app/TField.h"
#include "app/iCommand.h"
#include "app/ipKeyboard.h"
#include "game/GameScreen.h"
#include "net/GlobalService.h"
#include "platform/Text.h"
#include "tabs/TabInput.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold {

PerTab<bool> ChatTextField::isShow;

Ref<ChatTextField> ChatTextField::gI() {
    static PerTab<Ref<ChatTextField>> instance;
    if (!instance()) instance() = make<ChatTextField>();
    return instance();
}

ChatTextField::ChatTextField() : tfChat(make<TField>()) {
    constexpr int longest = 70;
    tfChat->isnewTF = true;
    tfChat->setMaxTextLenght(longest);
    tfChat->openKeyboard = [this] { openKeyIphone(); };
    // The keyboard of a phone goes first, and what he has written stays.
    tfChat->onTapOutside = [this] { host::ScreenKeyboard::isVisible() ? ipKeyboard::Cancel() : close(); };
}

// On a computer it stands between its button and the quick slots.
void ChatTextField::layOut() {
    constexpr int margin = 5, button = iCommand::wButtonCmd;
    tfChat->x = margin;
    tfChat->width = GameCanvas::w() - 2 * margin;
    tfChat->y = GameCanvas::h() - iCommand::hButtonCmd - tfChat->height - margin;
    tfChat->strnull = T().chat;
    left = nullptr;
    if (!Main::isPC()) return;
    // With the margin of 5 this makes x = button + 3, which leaves the left edge to the button.
    tfChat->x += button - 2;
    tfChat->width = GameCanvas::hw() - button / 2;
    tfChat->y = GameCanvas::h() - tfChat->height - 4;
    tfChat->strnull.clear();
    left = make<iCommand>(T().chat, [this] { sendChat(); });
}

// --- opened and closed ---

void ChatTextField::setChat() {
    if (isShow()) return close();
    GameCanvas::dropPendingInput(); // who strikes on has said nothing
    isShow() = true;
    layOut();
    tfChat->setText("");
    if (Main::isPC())
        tfChat->setFocus(true);
    else
        openKeyIphone();
}

void ChatTextField::close() {
    if (!isShow()) return;
    // Falls before the keyboard is cancelled, so a close() called again from there returns at
    // once.
    isShow() = false;
    if (!Main::isPC()) ipKeyboard::Cancel();
    tfChat->setFocus(false);
    tfChat->setText("");
}

void ChatTextField::onFront() {
    if (Main::isPC()) tfChat->setFocus(true);
}

void ChatTextField::openKeyIphone() {
    using Status = ipKeyboard::Status;
    ipKeyboard::Open(*tfChat, [this](Status status, const std::string& text) {
        // A keyboard put away with text in it leaves the line open; with none, the line closes and
        // nothing is said.
        if (status != Status::Done && !text.empty()) return; // he goes on later
        close();
        if (status == Status::Done) say(text);
    });
}

// --- what is said ---

void ChatTextField::sendChat() {
    // Copied first, because close() empties the field. On a phone the line closes after each
    // message.
    const std::string text = tfChat->getText();
    if (text.empty() || !Main::isPC()) close();
    tfChat->setText("");
    say(text);
}

void ChatTextField::say(const std::string& text) {
    // Blanks alone are not sent, but other text goes out untrimmed.
    if (Text::trimmed(text).empty() || !GameScreen::player()) return;
    GameScreen::player()->strChatPopup = text;
    GlobalService::chatPopup(text);
}

// --- input and picture ---

void ChatTextField::keyPressed(int keyCode) { tfChat->keyPressed(keyCode); }

void ChatTextField::updatekey() {
    if (TabInput::wantsBack()) return close();
    if (GameCanvas::keyMyHold().at(GameKey::RETURN)) {
        // If the hold stayed set, the next call would come here again, find the field empty and
        // close the line.
        GameCanvas::clearKeyHold(GameKey::RETURN);
        GameCanvas::clearKeyPressed(GameKey::RETURN);
        return sendChat();
    }
    tfChat->liftAboveKeyBoard();
    AvMain::updatekey();
}

void ChatTextField::updatePointer() {
    AvMain::updatePointer();
    // What was handled above may have closed the line.
    if (isShow()) tfChat->update();
}

void ChatTextField::paint(mGraphics& g) {
    AvMain::paint(g);
    tfChat->paint(g);
}

} // namespace duskhold
