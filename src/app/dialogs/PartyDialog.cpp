/*
 * Lists the party's members with their health and place, and opens menus that send party, friend
 * and chat requests. The party is shared state that can vanish or change while the box is open, so
 * the methods look it up afresh through Player::party(). layOut sizes the box for the member count
 * and leadership it finds, and updateKind calls it again when either differs. Keys and taps both
 * set idSelect and lead to openMemberMenu, which acts on the member that selectedOther returns.
 */
#include "app/dialogs/PartyDialog.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "game/WorldMapScreen.h"
#include "net/GlobalService.h"
#include "platform/Text.h"
#include "platform/mFont.h"
#include "social/MainParty.h"
#include "social/MsgChat.h"
#include "texts/T.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

namespace {

constexpr int hItem = GameCanvas::hCommand + 7;
constexpr int textX = 11;

// Kinds of party request, and of friend request.
constexpr int KICK = 3, DISBAND = 4, LEAVE = 5, ADD_FRIEND = 0;

int memberCount() { return Player::party() ? Player::party()->vecPartys.size() : 0; }

// False while there is no player object, so a true answer also means that the player can be read.
bool isOwnName(const std::string& name) { return GameScreen::player() && GameScreen::player()->name == name; }

Ref<iCommand> party(const std::string& caption, int request) {
    return make<iCommand>(caption, [request] {
        BoxDialog::closeDialog();
        GlobalService::Party(request, "");
    });
}

Ref<iCommand> kick(const std::string& name) {
    constexpr int longest = 8;
    // A name of eight characters is shown whole, one of nine as its first seven and dots. The
    // request still carries the full name.
    std::string shown = Text::length(name) > longest ? Text::substring(name, 0, longest - 1) + "..." : name;
    return make<iCommand>(T().yeucau + shown + " " + T().leave, [name] { GlobalService::Party(KICK, name); });
}

Ref<iCommand> chat(const std::string& caption, const std::string& tab) {
    return make<iCommand>(caption, [tab] {
        GameCanvas::msgchat()->openChat(tab);
        GameCanvas::start_Chat_Dialog();
    });
}

std::string place(const ObjectParty& member) {
    const std::vector<std::string>& maps = WorldMapScreen::namePos();
    // An id outside the table of names gets the plain word "map". Areas count from 0 but are shown
    // from 1.
    bool isKnown = member.idMap >= 0 && member.idMap < int(maps.size());
    return (isKnown ? maps[member.idMap] : "map") + " - " + T().Area + std::to_string(member.idArea + 1);
}

} // namespace

PartyDialog::PartyDialog() { nameShow = T().party; }

void PartyDialog::layOut() {
    maxSizeParty = memberCount();
    // The count is tested first: it is zero without a party, which keeps nameMain from being read
    // through null.
    isLeader = maxSizeParty && isOwnName(Player::party()->nameMain);
    constexpr int around = hPlus + GameCanvas::hCommand - 10, screenMargin = 12;
    // Without a party one row remains, for the text that says so.
    int rows = std::max(maxSizeParty, 1);
    setCentered(std::min(GameCanvas::w() / 4 * 3, 180),
                std::min(around + hItem * rows, GameCanvas::h() - screenMargin));
    // The list gets what the box has left. When the screen caps the box, the list is lower than
    // its rows and has to scroll.
    setLines(rows, hItem, yDia + GameCanvas::hCommand, hDia - around);
    // layOut runs again whenever the party changes, and the commands would pile up if the old ones
    // stayed.
    cmdList.removeAllElements();
    if (maxSizeParty)
        cmdList.addElement(make<iCommand>(isLeader ? T().chucnang : T().leave, [this] { openPartyMenu(); }));
    addCloseCross();
    setPosCmdNew();
}

// --- what one can do ---

Ref<ObjectParty> PartyDialog::selectedOther() const {
    // Null when there is no party, no member at the selected row, or the row is the player's own.
    // Callers take null as nobody to act on.
    if (!Player::party()) return nullptr;
    Ref<ObjectParty> member = Player::party()->vecPartys.elementAt(idSelect);
    return member && !isOwnName(member->name) ? member : nullptr;
}

void PartyDialog::openMemberMenu() {
    Ref<ObjectParty> member = selectedOther();
    if (!member) return;
    const std::string& name = member->name;
    // The commands copy the name, so they still work if the member leaves the party while the menu
    // is open.
    GameCanvas::Commands items{make<iCommand>(T().addFriend, [name] { GlobalService::Friend(ADD_FRIEND, name); }),
                               chat(T().trochuyen, name)};
    if (isLeader) items.addElement(kick(name));
    GameCanvas::menu2()->startAt(items, Menu2::CENTER, name);
}

void PartyDialog::openPartyMenu() {
    // The party may have ended since the command was laid out.
    if (!Player::party()) return;
    GameCanvas::Commands items;
    Ref<ObjectParty> member = selectedOther();
    // The leader can kick from here too, but not when the own row is selected.
    if (isLeader && member) items.addElement(kick(member->name));
    items.addElement(party(T().leave, LEAVE));
    if (isLeader) items.addElement(party(T().mainCancle, DISBAND));
    items.addElement(chat(T().chatParty, T().party));
    GameCanvas::menu2()->startAt(items, Menu2::CENTER, T().chucnang);
}

void PartyDialog::updateOwnKeys() {
    // Up and down pressed together cancel out.
    int step = takeKey(GameKey::DOWN) - takeKey(GameKey::UP);
    if (step && maxSizeParty) {
        idSelect = resetSelect(idSelect + step, maxSizeParty - 1, true);
        list.show(idSelect, list.maxH);
        isRowChosen = true;
    }
    // Left and right give up the row, so that CHOOSE is no longer taken for it.
    if (GameCanvas::isKeyPressed(GameKey::LEFT) || GameCanvas::isKeyPressed(GameKey::RIGHT)) isRowChosen = false;
    // The key is taken last: it is left alone unless a row was chosen and holds another member.
    if (isRowChosen && selectedOther() && takeKey(GameKey::CHOOSE)) openMemberMenu();
}

void PartyDialog::updateOwnPointer() {
    // Scrolled rows can lie beyond the list's edges, where a tap must not reach them.
    if (!GameCanvas::isPoint(list.x, list.y, list.maxW, list.maxH)) return;
    for (int i = 0; i < maxSizeParty; ++i) {
        // The scroll offset is subtracted to find where the row stands on the screen.
        if (!takeTapAloud(xDia, list.y - list.cmx + i * hItem, wDia, hItem - 1)) continue;
        idSelect = i;
        timePaintParty = 3;
        openMemberMenu();
    }
}

void PartyDialog::updateKind() {
    if (timePaintParty > 0) --timePaintParty;
    bool leads = Player::party() && isOwnName(Player::party()->nameMain);
    if (memberCount() != maxSizeParty || leads != isLeader) layOut();
    // Members may have left, so the selection is checked against the new count. The limit stays at
    // 0 when nobody is left.
    idSelect = resetSelect(idSelect, std::max(maxSizeParty - 1, 0), false);
}

// --- painting ---

namespace {

void fillClipped(mGraphics& g, int x, int y, int w, int h, int rgb) {
    g.setColor(rgb);
    g.fillRect(x, y, w, h, Clip::On);
}

} // namespace

void PartyDialog::paintContent(mGraphics& g) {
    if (!Player::party()) {
        mFont::tahoma_7_black.drawString(g, T().noParty, xDia + wDia / 2, lineY(0), mFont::CENTER);
        return;
    }
    if (isRowChosen || timePaintParty > 0)
        fillClipped(g, xDia + 9, list.y + idSelect * hItem + 1, wDia - 17, hItem - 1, 0xB5A48D);
    for (int i = 0; i < Player::party()->vecPartys.size(); ++i) {
        if (i > 0) fillClipped(g, xDia + 12, list.y + i * hItem, wDia - 24, 1, color[4]);
        paintMember(g, *Player::party()->vecPartys.elementAt(i), lineY(i));
    }
}

void PartyDialog::paintMember(mGraphics& g, const ObjectParty& member, int y) {
    int x = xDia + textX;
    std::string label = member.name + " " + T().Lv + std::to_string(member.Lv);
    if (member.name == Player::party()->nameMain)
        Font3dColorAndColor(g, label, x, y, mFont::LEFT, 7, 0);
    else
        mFont::tahoma_7b_white.drawString(g, label, x, y, mFont::LEFT, Clip::On);

    bool isOwn = isOwnName(member.name);
    // The own health comes from the player object, not from the party's record.
    int64_t hp = isOwn ? GameScreen::player()->hp : member.hp;
    int64_t maxhp = isOwn ? GameScreen::player()->maxHp : member.maxhp;
    constexpr int full = 40;
    fillClipped(g, x, y + 12, full + 2, 4, 0);
    fillClipped(g, x + 1, y + 13, full, 2, 0x7B061E);
    // Skips the division when the maximum is 0. With 150 of 200 the bar is 150 * 40 / 200 = 30
    // pixels; the clamp keeps odd values inside the frame.
    if (maxhp > 0)
        fillClipped(g, x + 1, y + 13, int(std::clamp<int64_t>(hp * full / maxhp, 0, full)), 2, 0xF72849);

    mFont::tahoma_7_white.drawString(g, place(member), x, y + 18, mFont::LEFT, Clip::On);
}

} // namespace duskhold
