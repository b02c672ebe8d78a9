// What scrolls by, stands there for a while or drops in from above.
#include "game/PaintInfoGameScreen.h"

#include "app/AvMain.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/MainDialog.h"
#include "app/Menu2.h"
#include "automation/ModMenuUI.h"
#include "game/GameScreen.h"
#include "platform/Text.h"
#include "platform/mFont.h"
#include "skills/FrameImage.h"
#include "social/EventScreen.h"
#include "social/MsgChat.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold {

// Moves and paints the lines that scroll over the game, a short notice and the banner of events.
// Update methods run once a tick and change the state; paint methods read it. Texts come from
// queues on GameScreen and EventScreen, and an entry stays in its queue while it is shown. Both
// sides ask isWaiting, so a line that must wait is neither moved nor drawn, and later goes on from
// where it stopped. Places are worked out at each call and so follow the screen.
PerTab<PaintInfoGameScreen::Ticker> PaintInfoGameScreen::serverTicker, PaintInfoGameScreen::charTicker;
PerTab<PaintInfoGameScreen::EventBanner> PaintInfoGameScreen::eventBanner;

namespace {

constexpr int rowHeight = 20, rowStep = 22;
constexpr int besideButtons = 218;

bool isOnMap() { return GameCanvas::currentScreen()->isGameScr(); }

// Where the rows stand.
struct Room {
    int x, y, w;
};
// On the map below the own character's panel, however low the screen is. Elsewhere beside it: there they cover
// neither the pages nor the cross of a window.
Room newsRoom() {
    // On the map, a screen of 480 by 320 gives x 80, y 50 and width 320. At a height of 240 the
    // formula gives 30, so the row goes down to 46.
    constexpr int panelWidth = 100, panelHeight = 46, toCross = 66;
    const int w = GameCanvas::w();
    if (isOnMap()) return {w / 6, std::max(GameCanvas::h() / 4 - 30, panelHeight), 2 * w / 3};
    return {panelWidth, 0, GameCanvas::hw() + toCross - panelWidth};
}

// What lies over the game gets the taps before the banner does. A talk or a form leaves it those above its title.
bool isPointerOnWindow() {
    constexpr int title = GameCanvas::hCommand + 6;
    if (GameCanvas::currentDialog() || GameCanvas::menu2()->isShowMenu || ModMenuUI::isShow()) return true;
    const Ref<MainDialog>& window = GameCanvas::subDialog();
    return window && GameCanvas::py() >= window->yDia - title;
}

// The background of a row, in pieces of the picture.
void paintRow(mGraphics& g, const Room& row) {
    constexpr int piece = 140;
    const auto [x, y, w] = row;
    g.setClip(x, y, w, rowHeight);
    // A width of 320 takes pieces of 140, 140 and 40. The clip set above stays for the text drawn
    // into the row.
    for (int done = 0; done < w; done += piece)
        g.drawRegion(CreateImageStatic::imgBackInfo(), 0, 0, std::min(piece, w - done), rowHeight, 0, x + done, y,
                     0, Clip::On);
}

} // namespace

// Everything is shown at once on the map. Elsewhere there is room for one thing: what is more urgent goes first.
bool PaintInfoGameScreen::isWaiting(News kind) {
    if (isOnMap() || kind == News::Invitation) return false;
    // A height above 0 without an event means the banner is still folding up, so its place is not
    // free yet.
    if (eventBanner().event || eventBanner().height > 0) return true;
    if (kind == News::Notice) return false;
    // The queue is asked here, not the text, so no line for all slips in between two of his own.
    return !infoCharCline().text.empty() || (kind == News::ForAll && !GameScreen::VecInfoChar().isEmpty());
}

// --- what scrolls by ---

// The first of the queue stays in it until it has left the screen. True when it begins.
bool PaintInfoGameScreen::Ticker::update(mVector<std::string>& queue, std::string& text, const mFont& font) {
    if (queue.isEmpty()) return false;
    if (!text.empty()) {
        // The text starts at the right edge, so it is gone after the width of the row and its own:
        // 420 pixels for a text of 100 in a row of 320.
        if (offset >= width + newsRoom().w) {
            text.clear();
            queue.removeElementAt(0);
        }
        offset += speed;
        return false;
    }
    // The count includes this text: 1 gives 2 pixels a tick, 2 to 4 give 3, more give 4. The speed
    // is kept until the text is through.
    text = queue.firstElement();
    // The more are waiting, the faster they go.
    speed = queue.size() <= 1 ? 2 : queue.size() <= 4 ? 3 : 4;
    offset = 0;
    width = font.getWidth(text);
    return true;
}

void PaintInfoGameScreen::updateInfoServer() {
    if (isWaiting(News::ForAll)) return;
    std::string& text = strInfoServer();
    // True comes once per text, when it begins, so the chat gets it a single time.
    if (!serverTicker().update(GameScreen::VecInfoServer(), text, mFont::tahoma_7_white)) return;
    if (Text::trimmed(text).empty()) return;
    GameCanvas::msgchat()->addNewChat(T().tinden, T().text2kenhthegioi, text, ChatDetail::TYPE_SERVER, false);
}

void PaintInfoGameScreen::updateInfoCharServer() {
    if (!isWaiting(News::Own))
        charTicker().update(GameScreen::VecInfoChar(), strInfoCharServer(), mFont::tahoma_7b_white);
}

// --- the notice of one line ---

void PaintInfoGameScreen::showInfoCharCline(const std::string& notice) { infoCharCline() = {notice, 0, 10}; }

void PaintInfoGameScreen::updateInfoChar() {
    constexpr int shownTicks = 120;
    // The banner with the name of the place moves on here too, before the return below, so it
    // needs no notice to run.
    banner().update();
    Notice& notice = infoCharCline();
    // A notice that waits does not age, so it still gets its 120 ticks afterwards.
    if (notice.text.empty() || isWaiting(News::Notice)) return;
    if (notice.offset > 0) notice.offset -= 2;
    if (++notice.age >= shownTicks) notice = {};
}

void PaintInfoGameScreen::paintInfoChar(mGraphics& g) {
    GameCanvas::resetTrans(g);
    // A copy that moves down by 22 for each line shown: with both tickers running from y 50, the
    // notice stands at 94.
    Room row = newsRoom();
    auto scroll = [&](News kind, const Ticker& ticker, const std::string& text, const mFont& font) {
        if (text.empty() || isWaiting(kind)) return;
        paintRow(g, row);
        font.drawString(g, text, row.x + row.w - ticker.offset, row.y + 4, mFont::LEFT, Clip::On);
        row.y += rowStep;
    };
    scroll(News::ForAll, serverTicker(), strInfoServer(), mFont::tahoma_7_yellow);
    scroll(News::Own, charTicker(), strInfoCharServer(), mFont::tahoma_7b_white);
    if (const Notice& notice = infoCharCline(); !notice.text.empty() && !isWaiting(News::Notice)) {
        constexpr int width = 140;
        const int x = row.x + (row.w - width) / 2, y = row.y + notice.offset;
        g.setClip(x, row.y, width, rowHeight);
        g.drawImage(CreateImageStatic::imgBackInfo(), x, y, 0, Clip::On);
        mFont::tahoma_7_white.drawString(g, notice.text, x + width / 2, y + 4, mFont::CENTER, Clip::On);
    }
    GameCanvas::resetTrans(g);
}

// --- what drops in from the notification centre ---

int PaintInfoGameScreen::leftAtTop(int width) {
    // The right edge of the screen counts most. For a width of 150, a screen of 480 gives 218, and
    // one of 320 gives 170, left of the limit for the buttons.
    return std::min(std::max(GameCanvas::hw() - width / 2, besideButtons), GameCanvas::w() - width);
}

PaintInfoGameScreen::Position PaintInfoGameScreen::middleBelowTop(int y) {
    constexpr int besideFrameCount = 252, half = 70, lower = 16;
    // The result is the middle, not the left edge. A screen 480 wide gives x 252; at 320 the right
    // half would end at 322, so it is centred and 16 lower.
    const int x = std::max(GameCanvas::hw(), besideFrameCount);
    return x + half <= GameCanvas::w() ? Position{x, y} : Position{GameCanvas::hw(), y + lower};
}

// Taps and painting both ask here, so the banner is hit where it is drawn.
PaintInfoGameScreen::Position PaintInfoGameScreen::eventAt() {
    constexpr int belowButtons = 40;
    if (!isOnMap()) return {newsRoom().x, 0};
    const int x = leftAtTop(eventWidth);
    return {x, x < besideButtons ? belowButtons : 0};
}

void PaintInfoGameScreen::updateEvent() {
    constexpr int shownTicks = 100, afterTap = 40, fullHeight = 35;
    EventBanner& shown = eventBanner();
    auto& queue = EventScreen::vecEventShow();
    if (queue.isEmpty()) {
        shown.event = nullptr;
        shown.height = std::max(shown.height - 20, 0);
        return;
    }
    if (!shown.event) {
        shown = {queue.firstElement(), shownTicks, 0};
    } else {
        shown.height = std::min(shown.height + 10, fullHeight);
        if (--shown.left <= 0) {
            queue.removeElement(shown.event);
            shown.event = nullptr;
            // The lines below read the event, which is gone now. The next one begins on a later
            // tick.
            return;
        }
    }
    const std::string& name = shown.event->nameEvent;
    const int kind = shown.event->IDCmd;
    const auto [x, y] = eventAt();
    // The window is asked first, so a tap on it does not reach takeTap. The area has its full
    // height even while the banner unfolds.
    if (!isPointerOnWindow() && GameCanvas::takeTap(x, y, eventWidth, fullHeight)) {
        // A tap shortens the time to 40 ticks but does not lengthen what is left.
        shown.left = std::min(shown.left, afterTap);
        if (Ref<MainEvent> event = EventScreen::setEvent(name, kind)) GameCanvas::mevent()->doEvent(false, event);
    } else if (GameCanvas::keyMyHold().at(GameKey::HASH)) {
        GameCanvas::clearKeyHold(GameKey::HASH);
        EventScreen& events = *GameCanvas::mevent();
        if (int row = EventScreen::setIndexEvent(name, kind); row >= 0) events.idSelect = row;
        events.Show(GameCanvas::currentScreen());
    }
}

void PaintInfoGameScreen::paintShowEvent(mGraphics& g) {
    constexpr int blinkTicks = 8, middle = mGraphics::HCENTER | mGraphics::VCENTER;
    const EventBanner& shown = eventBanner();
    // Without an event the empty box is still painted while it folds up.
    if (!shown.event && shown.height <= 0) return;
    GameCanvas::resetTrans(g);
    const auto [x, y] = eventAt();
    const int bottom = y + shown.height;
    const int style = GameCanvas::gameTick() / blinkTicks % 2 == 0 ? 2 : 12;
    AvMain::paintDialogNew(g, x, y - 5, eventWidth, shown.height + 5, style);
    if (!shown.event) return;
    fraEvent()->drawFrame(2 * shown.event->IDCmd, x + 20, bottom - 15, 0, middle, g);
    mFont::tahoma_7b_white.drawString(g, shown.event->nameEvent, x + 35, bottom - 30, mFont::LEFT);
    mFont::tahoma_7_white.drawString(g, shown.event->contentEvent, x + 42, bottom - 17, mFont::LEFT);
}

// --- times ---

std::string PaintInfoGameScreen::getStringTime(int minutes) {
    std::string rest = std::to_string(minutes % 60) + "'";
    return minutes < 60 ? rest : std::to_string(minutes / 60) + "h" + rest;
}

// A minute is over a second late.
std::string PaintInfoGameScreen::getTimex2() {
    constexpr int64_t second = 1000, minute = 60 * second;
    // After 60 seconds 59 of them count, which makes 0 minutes; after 61 it is 1. The limit of 0
    // covers a start that lies ahead of the clock.
    const int64_t passed = std::max<int64_t>(GameCanvas::timeNow() - Player::timeSetX2() - second, 0) / minute;
    return getStringTime(static_cast<int>(std::max<int64_t>(Player::timeX2() - passed, 0)));
}

} // namespace duskhold
