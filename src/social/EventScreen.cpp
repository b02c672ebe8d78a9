/*
 * Keeps the player's notifications in two lists and draws the window that shows them. addEvent()
 * renews the entry with the same sender and kind or appends one, counts it as unread and queues a
 * copy in vecEventShow. doEvent() opens the chat for a chat entry; an invitation goes through the
 * questions table to ask(), whose answers remove the entry and tell the server. Buttons and menu
 * entries keep name and kind and look the entry up again when pressed. layOut() derives the scroll
 * range from the number of rows, so addEvent() and remove() call it.
 */
#include "social/EventScreen.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "game/PaintInfoGameScreen.h"
#include "items/MainTabNew.h"
#include "net/GlobalService.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "skills/FrameImage.h"
#include "social/Info_Other_Player.h"
#include "social/MainClan.h"
#include "social/MsgChat.h"
#include "texts/T.h"

#include <algorithm>

namespace duskhold {

PerTab<mVector<Ref<MainEvent>>> EventScreen::vecListEvent, EventScreen::vecEventShow;

namespace {

constexpr int hItem = GameCanvas::hCommand + 5, hTitle = GameCanvas::hCommand;
constexpr int middle = mGraphics::HCENTER | mGraphics::VCENTER;

// Gives -1 when nothing matches. The callers hand that on unchecked to elementAt() and
// removeElementAt(), which take it for no element.
int indexIn(const mVector<Ref<MainEvent>>& events, const std::string& name, int type) {
    for (int i = 0; i < events.size(); ++i)
        if (const Ref<MainEvent> event = events.elementAt(i); event->nameEvent == name && event->IDCmd == type)
            return i;
    return -1;
}

// --- what is asked, and what each answer tells the server ---

using Request = void (*)(const std::string& name);

// Holds which text to use, not the text itself: ask() reads it from T() when the dialog is built.
struct Answer {
    std::string Texts::*caption;
    Request request; // none for an answer that nobody waits for
};
struct Question {
    int kind;
    std::string Texts::*text; // follows the name
    std::vector<Answer> answers;
};

void befriend(const std::string& name) { GlobalService::Friend(1, name); }
void refuseFriend(const std::string& name) { GlobalService::Friend(2, name); }
void joinParty(const std::string& name) { GlobalService::Party(2, name); }
void trade(const std::string& name) { GlobalService::Buy_Sell(1, name, 0, 0, 0); }
// Info_Other_Player::init() makes its button for accepting the duel for this same constant, so the
// challenge can still be taken up there after this answer has removed the notification.
void lookAt(const std::string& name) { GlobalService::Re_Info_Other_Object(name, Info_Other_Player::THACH_DAU); }
void joinClan(const std::string& name) { GlobalService::Add_And_AnS_MemClan(MainClan::OK_INVITE_CLAN, name); }

// CHAT has no row, as doEvent() handles it before it searches here. A clan invitation has a single
// answer; ask() adds the button for closing.
const std::vector<Question> questions{
    {MainEvent::KET_BAN, &Texts::yeucauketban, {{&Texts::chapnhan, befriend}, {&Texts::tuchoi, refuseFriend}}},
    {MainEvent::PARTY, &Texts::loimoiParty, {{&Texts::chapnhan, joinParty}, {&Texts::tuchoi, nullptr}}},
    {MainEvent::BUY_SELL, &Texts::hoigiaodich, {{&Texts::chapnhan, trade}, {&Texts::tuchoi, nullptr}}},
    {MainEvent::THACH_DAU,
     &Texts::hoithachdau,
     {{&Texts::chapnhan, EventScreen::fight}, {&Texts::info, lookAt}, {&Texts::cancel, nullptr}}},
    {MainEvent::MOI_VAO_CLAN, &Texts::moivaoclan, {{&Texts::chapnhan, joinClan}}}};

// The notification may be renewed or gone by the time of the answer: the buttons know whom they are about.
void ask(const Question& question, const MainEvent& event) {
    std::string text = event.nameEvent + T().*question.text;
    if (event.IDCmd == MainEvent::THACH_DAU) text += std::to_string(event.numThachDau) + " " + T().coin + ".";
    GameCanvas::Commands buttons;
    // The buttons outlive this call and perhaps the event, so they copy name, kind and stake. The
    // stake is the one that the player has read in the question.
    for (const auto& [caption, request] : question.answers)
        buttons.addElement(make<iCommand>(
            T().*caption, [request, name = event.nameEvent, kind = event.IDCmd, stake = event.numThachDau] {
                // Closed first, because doEvent() below may open a new question, which a later
                // end_Dialog() would close instead.
                GameCanvas::end_Dialog();
                const Ref<MainEvent> now = EventScreen::setEvent(name, kind);
                // A renewed challenge changes the stake of the same entry. Asked at 100 and
                // renewed at 500, a press on any answer sends nothing and brings the question back
                // with 500. An entry that has gone meanwhile doesn't stop the answer.
                if (now && now->numThachDau != stake)
                    return GameCanvas::mevent()->doEvent(false, now); // asks anew
                EventScreen::remove(name, kind);
                if (request) request(name);
            }));
    // The last answer to a duel, cancel, serves as the way out and removes the notification. The
    // close button of the other kinds just ends the dialog, so their notification stays listed and
    // can be answered later.
    if (event.IDCmd == MainEvent::THACH_DAU)
        buttons.lastElement()->isWayOut = true;
    else
        buttons.addElement(iCommand::wayOut(T().close, GameCanvas::end_Dialog));
    GameCanvas::start_News_Dialog(text, std::move(buttons));
}

} // namespace

// --- the lists ---

Ref<MainEvent> EventScreen::setEvent(const std::string& name, int type) {
    return vecListEvent().elementAt(indexIn(vecListEvent(), name, type));
}
Ref<MainEvent> EventScreen::setEventShow(const std::string& name, int type) {
    return vecEventShow().elementAt(indexIn(vecEventShow(), name, type));
}
int EventScreen::setIndexEvent(const std::string& name, int type) { return indexIn(vecListEvent(), name, type); }

void EventScreen::remove(const std::string& name, int type) {
    for (auto* events : {&vecListEvent(), &vecEventShow()}) events->removeElementAt(indexIn(*events, name, type));
    // There may be no centre yet. If there is one, its scroll range and selection must fit the
    // shorter list.
    if (const Ref<EventScreen>& centre = GameCanvas::mevent()) centre->layOut();
}

void EventScreen::fight(const std::string& name) {
    // While buy_sell() holds something the current screen stays; the request goes out either way.
    if (!GameCanvas::buy_sell()) GameCanvas::game()->Show();
    GlobalService::Thach_Dau(1, name);
}

void EventScreen::forgetInvitations() {
    int& unread = PaintInfoGameScreen::numMess();
    auto isInvitation = [](const Ref<MainEvent>& event) { return event->IDCmd != MainEvent::CHAT; };
    // Only invitations that still count as unread lower the counter. It may be at 0 already
    // although isNew is set, since Show() clears the counter and leaves the flags.
    for (const Ref<MainEvent>& event : vecListEvent())
        if (isInvitation(event) && event->isNew && unread > 0) --unread;
    for (auto* events : {&vecListEvent(), &vecEventShow()}) events->removeIf(isInvitation);
}

// Strangers ask for days. The first row, the inbox, stays.
void EventScreen::forgetOldest() {
    // Runs before a new entry is appended: 100 rows become 99, then 100 again.
    constexpr int most = 100;
    if (vecEventShow().size() >= most) vecEventShow().removeElementAt(0);
    if (vecListEvent().size() < most) return;
    vecListEvent().removeElementAt(1);
    // The rows behind the removed one move up. A selected row 5 becomes 4, row 1 itself was
    // removed and leaves -1, and the inbox or no selection stays as it is.
    if (idSelect > 0) idSelect = idSelect == 1 ? -1 : idSelect - 1;
}

void EventScreen::addEvent(const std::string& name, int type, const std::string& content, int numThachdau,
                           bool isSeen) {
    Ref<MainEvent> event = setEvent(name, type);
    const bool isChat = type == MainEvent::CHAT;
    if (!event) {
        forgetOldest();
        event = make<MainEvent>(type, name, content);
        vecListEvent().addElement(event);
        layOut();
    } else if (isChat) {
        // Just a chat takes over the new text. A renewed invitation keeps its old one, and line by
        // line only its stake and its isNew mark change below.
        event->contentEvent = content;
    }
    if (isSeen || name == T().tinden) {
        event->isNew = false;
        return;
    }
    // Counts arrivals, not rows: a sender who is listed already adds one again.
    ++PaintInfoGameScreen::numMess();
    event->isNew = true;
    event->numThachDau = numThachdau;
    // Chat of the clan and of its leaders counts as unread but isn't queued for display over the
    // game.
    if (isChat && (name == T().tabBangHoi || name == T().tabThuLinh)) return;
    // The queue holds objects of its own, so a renewed text has to be copied across.
    if (Ref<MainEvent> shown = setEventShow(name, type))
        shown->contentEvent = event->contentEvent;
    else
        vecEventShow().addElement(make<MainEvent>(type, name, event->contentEvent));
}

void EventScreen::doEvent(bool isre, const Ref<MainEvent>& event) {
    if (!event) return;
    if (isre) return remove(event->nameEvent, event->IDCmd);
    int& unread = PaintInfoGameScreen::numMess();
    // Opening the window has set the counter to 0 already, while its entries are still opened one
    // by one; without the limit it would fall below zero.
    unread = std::max(unread - 1, 0);
    event->isNew = false;
    if (event->IDCmd == MainEvent::CHAT) {
        GameCanvas::msgchat()->setIndexFocus(event->nameEvent);
        return GameCanvas::start_Chat_Dialog();
    }
    auto question = std::ranges::find(questions, event->IDCmd, &Question::kind);
    if (question != questions.end()) ask(*question, *event);
}

// --- the window ---

int EventScreen::width() { return std::min(3 * (GameCanvas::w() / 4), 180); }

// What the player sees here needn't drop in any more.
void EventScreen::Show(Ref<MainScreen> last) {
    // The isNew flags stay, so rows keep blinking until they are opened.
    PaintInfoGameScreen::numMess() = 0;
    vecEventShow().removeAllElements();
    MainScreen::Show(std::move(last));
}

void EventScreen::layOut() {
    constexpr int margin = 10, edge = 3, crossX = 12, crossY = 10;
    // The division rounds down and one row is added, so the window ends up taller than three
    // quarters of the screen, by one row at most.
    const int rows = (GameCanvas::h() / 4 * 3 - hTitle - margin) / hItem + 1, count = vecListEvent().size();
    const int w = width();
    hDia = hTitle + hItem * rows + margin;
    xDia = GameCanvas::hw() - w / 2;
    yDia = GameCanvas::hh() - hDia / 2 - hTitle / 2;
    const int height = hDia - hTitle - 2 * edge;
    // The last value is how far the list can scroll: what the rows need beyond the visible height,
    // or 0 if they fit.
    list.setPlace({xDia + edge, yDia + hTitle + edge, w - 2 * edge, height, hItem, count,
                   std::max(hItem * count - height, 0)});
    // Rows may have been removed since the last layout, and paintRow() and chooseSelected() go by
    // this index.
    if (idSelect >= count) idSelect = -1;
    if (!right) right = make<iCommand>("", [this] { keyBack(); });
    right->setPos(xDia + w - crossX, yDia + crossY, PaintInfoGameScreen::fraCloseMenu(), "");
}

void EventScreen::keyBack() { (lastScreen ? lastScreen : Ref<MainScreen>(GameCanvas::game()))->Show(); }

void EventScreen::update() {
    if (lastScreen) lastScreen->update();
    // A window above this one may call update() too, as this one does for the screen below it; the
    // list then stands still.
    if (GameCanvas::currentScreen() == this) list.moveCamera();
}

// --- input ---

void EventScreen::updatekey() {
    // Both keys at once cancel out. With nothing selected, DOWN leads from -1 to row 0.
    const int step = takeKey(GameKey::DOWN) - takeKey(GameKey::UP), count = vecListEvent().size();
    if (step && count) {
        idSelect = resetSelect(idSelect + step, count - 1, true);
        list.show(idSelect, list.maxH);
    }
    if (takeKey(GameKey::CHOOSE)) return chooseSelected();
    MainScreen::updatekey();
}

// By keys: the inbox opens at once, the others can be deleted, too.
void EventScreen::chooseSelected() {
    // With nothing selected this is empty, and doEvent() returns at once.
    Ref<MainEvent> event = vecListEvent().elementAt(idSelect);
    if (!event || idSelect == 0) return doEvent(false, event);
    auto entry = [&](const std::string& caption, bool isDeletion) {
        // The entry is looked up when the choice is made. If it has gone by then, setEvent() gives
        // nothing and doEvent() does nothing.
        return make<iCommand>(caption, [this, isDeletion, name = event->nameEvent, kind = event->IDCmd] {
            doEvent(isDeletion, setEvent(name, kind));
        });
    };
    GameCanvas::menu2()->startAt({entry(T().view, false), entry(T().delMess, true)}, Menu2::CENTER, T().mevent);
}

void EventScreen::updatePointer() {
    constexpr int crossWidth = 30;
    if (MainTabNew::isTapped(list)) {
        // Adding the scroll offset turns the place on the screen into a place in the list. Below
        // the last row there is no element, and the tap goes on to MainScreen.
        const int row = (GameCanvas::py() - list.y + list.cmx) / hItem;
        if (Ref<MainEvent> event = vecListEvent().elementAt(row)) {
            idSelect = row;
            // The inbox has no cross, so a tap at its right edge opens it like the rest of the
            // row.
            const bool isCross = row > 0 && GameCanvas::px() > list.x + list.maxW - crossWidth;
            doEvent(isCross, event);
            if (isCross) ++GameCanvas::gesture(); // a double click is not for the row that is there now
            return;
        }
    }
    MainScreen::updatePointer();
}

// --- painting ---

void EventScreen::paint(mGraphics& g) {
    paintFormList(g, xDia, yDia, width(), hDia, T().mevent);
    if (vecListEvent().isEmpty())
        mFont::tahoma_7_white.drawString(g, T().noEvent, xDia + width() / 2, list.y + 3, mFont::CENTER);
    g.setClip(list.x, list.y, list.maxW, list.maxH);
    g.translate(0, -list.cmx);
    const int first = std::max(list.cmx / hItem, 0);
    // Two extra rows cover those cut off at the top and bottom. If rows were 30 high in a view of
    // 100 scrolled by 29, pixels 29 to 129 would touch rows 0 to 4, and the end is 0 + 3 + 2 = 5.
    const int end = std::min(first + list.maxH / hItem + 2, vecListEvent().size());
    for (int row = first; row < end; ++row) paintRow(g, row);
    // The scroll bar and the commands are placed in screen coordinates, so the shift of the rows
    // must end here.
    GameCanvas::resetTrans(g);
    list.paintScrollBar(g);
    MainScreen::paint(g);
}

void EventScreen::paintRow(mGraphics& g, int row) const {
    constexpr int chosen = 0xB5A48D, blinkTicks = 10;
    const MainEvent& event = *vecListEvent().elementAt(row);
    const int y = list.y + row * hItem, w = width();
    auto fillClipped = [&](int x, int top, int width, int height, int rgb) {
        g.setColor(rgb);
        g.fillRect(x, top, width, height, Clip::On);
    };
    if (row == idSelect) fillClipped(xDia + 4, y, w - 8, hItem - 1, chosen);
    const bool isBright = event.isNew && GameCanvas::gameTick() % (2 * blinkTicks) >= blinkTicks;
    // Each kind has two frames, the bright one first: a duel, kind 4, takes frame 8 or 9. A new
    // entry changes between them every 10 ticks, a read one stays on the second.
    fraEvent()->drawFrame(2 * event.IDCmd + !isBright, xDia + 20, y + hItem / 2 - 2, 0, middle, g);
    if (row > 0) PaintInfoGameScreen::fraClose()->drawFrame(0, xDia + w - 20, y + hItem / 2 - 2, 0, middle, g);
    mFont::tahoma_7b_white.drawString(g, event.nameEvent, xDia + 35, y + 1, mFont::LEFT, Clip::On);
    mFont::tahoma_7_white.drawString(g, event.contentEvent, xDia + 42, y + 13, mFont::LEFT, Clip::On);
    if (row > 0) fillClipped(xDia + 6, y - 1, w - 12, 1, color[4]);
}

} // namespace duskhold
