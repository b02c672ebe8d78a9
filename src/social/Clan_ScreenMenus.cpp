// What a clan's page offers.
#include "social/Clan_Screen.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/InputDialog.h"
#include "app/Menu2.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "game/PaintInfoGameScreen.h"
#include "items/TypedAmount.h"
#include "net/GlobalService.h"
#include "platform/Text.h"
#include "social/MsgChat.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold {

namespace {

// Reads the form that is open at this moment, so it has to be called before another dialog takes
// its place. Without a form it gives an empty text.
std::string typed() {
    const Ref<InputDialog> form = GameCanvas::currentDialog().as<InputDialog>();
    return form ? Text::trimmed(form->getText()) : "";
}

// A form whose button says the same as the form's title begins with.
void askFor(const std::string& question, const std::string& action, const std::string& what, bool isNumber,
            std::function<void()> send) {
    // The title joins both parts without a blank; who wants one puts it into `what`, as
    // askToChange() does.
    GameCanvas::setDialog(
        make<InputDialog>(question, make<iCommand>(action, std::move(send)), isNumber, action + what));
}

// Asks for gold or gems for the clan's chest.
void askToDonate(int kind) {
    const bool isGold = kind == MainClan::GOP_XU;
    askFor(isGold ? T().nhapsoxumuongop : T().nhapsoluongmuongop, T().gop, isGold ? T().coin : T().gem, true,
           [kind] {
               // Runs when the button is pressed, long after askToDonate() has returned, so kind
               // is captured by value.
               const std::optional<int> amount = typedAmount(typed(), INT32_MAX);
               if (!amount) return GameCanvas::start_Ok_Dialog(T().nhapsai);
               if (GlobalService::gop_Xu_Luong_Clan(kind, *amount)) GameCanvas::start_Request_Dialog();
           });
}

// Asks for another motto, rules or notice.
void askToChange(int kind, const std::string& what) {
    askFor(T().nhapthongtindoi, T().change, " " + what, false, [kind] {
        const std::string text = typed();
        // typed() trims, so blanks alone also end here and no request goes out.
        if (text.empty()) return;
        GlobalService::Change_Slo_NoiQuy_Clan(kind, text);
        GameCanvas::start_Request_Dialog();
    });
}

void openChat() {
    GameCanvas::msgchat()->openChat(T().tabBangHoi);
    GameCanvas::start_Chat_Dialog();
}

void openStore() {
    GlobalService::InvenClan(MainClan::INVENTORY_CLAN);
    GameCanvas::start_Request_Dialog();
}

void showOwnPart() { MainClan::requestMember(GameScreen::player()->name); }

// For actions that work without the page; those that call one of its methods go through command().
Ref<iCommand> entry(const std::string& caption, iCommand::Action action) {
    return make<iCommand>(caption, std::move(action));
}

void openEntries(Menu2::Commands items) {
    GameCanvas::menu2()->startAt(std::move(items), Menu2::CENTER, T().chucnang);
}

} // namespace

Ref<MainClan> Clan_Screen::ownClan() {
    const Ref<Player> player = GameScreen::player();
    // A clan marked isRemove counts as none. Callers must stop on null, since close() has run by
    // then.
    if (player && player->myClan && !player->myClan->isRemove) return player->myClan;
    close();
    GameCanvas::start_Ok_Dialog(T().bankhongconclan);
    return nullptr;
}

Ref<iCommand> Clan_Screen::command(const std::string& caption, Work work) {
    // The page holds its buttons, so a strong reference here would keep both alive for good. The
    // weak one is locked for the length of the call, so the page can't vanish while its method
    // runs.
    return make<iCommand>(caption, [page = Weak<Clan_Screen>(this), work] {
        if (const Ref<Clan_Screen> open = page.lock()) (open.get()->*work)();
    });
}

// Who belongs to no clan can ask into the one that he looks at.
void Clan_Screen::placeButtons() {
    constexpr int apart = 42;
    const int middle = xbegin + wScreen / 2, y = ybegin + hScreen - iCommand::hButtonCmd / 2 - 4;
    auto button = [&](const std::string& caption, Work work, int x) {
        Ref<iCommand> made = command(caption, work);
        made->setPos(x, y, PaintInfoGameScreen::fraButton(), caption);
        return made;
    };
    right = command("", &Clan_Screen::close);
    right->setPos(xbegin + wScreen - 12, ybegin + 10, PaintInfoGameScreen::fraCloseMenu(), "");
    // Two buttons share the row, 42 to each side: with the middle at 160 they stand at 118 and
    // 202. Otherwise center is null, and updatekey() gives its key to left.
    const bool isFree = type == VIEW_CLAN && GameScreen::player() && !GameScreen::player()->myClan;
    center = isFree ? button(T().gianhap, &Clan_Screen::askToJoin, middle + apart) : nullptr;
    left = type == MY_CLAN ? button(T().menu, &Clan_Screen::openMenu, middle)
                           : button(T().thanhvien, &Clan_Screen::showMembers, isFree ? middle - apart : middle);
}

void Clan_Screen::openMenu() {
    // Asked at each opening, as the player may have lost the clan while the page stood open.
    const Ref<MainClan> own = ownClan();
    if (!own) return;
    Menu2::Commands items{command(T().xemdanhsach, &Clan_Screen::showMembers),
                          entry(T().info + " " + T().banthan, showOwnPart), entry(T().chattoanbang, openChat)};
    // Without getChucNang() the menu lacks the functions and the store; donating is offered either
    // way.
    if (own->getChucNang()) {
        items.addElement(command(T().chucnang, &Clan_Screen::openFunctions));
        items.addElement(entry(T().tabhanhtrang + " " + T().clan, openStore));
    }
    items.addElement(entry(T().gop + T().coin, [] { askToDonate(MainClan::GOP_XU); }));
    items.addElement(entry(T().gop + T().gem, [] { askToDonate(MainClan::GOP_NGOC); }));
    // The leader gets no entry for leaving.
    if (own->chucvu != MainClan::THU_LINH) items.addElement(command(T().roiclan, &Clan_Screen::askToLeave));
    openEntries(std::move(items));
}

// Ranks are changed in the list of members. The texts are the leader's alone.
void Clan_Screen::openFunctions() {
    const Ref<MainClan> own = ownClan();
    if (!own) return;
    // For the others the list of members would be the only entry, so they go there at once.
    if (own->chucvu != MainClan::THU_LINH) return showMembers();
    openEntries({command(T().phonghacap, &Clan_Screen::showMembers),
                 entry(T().doiSlogan, [] { askToChange(MainClan::CLAN_SLOGAN, T().slogan); }),
                 entry(T().doiNoiquy, [] { askToChange(MainClan::CLAN_NOIQUY, T().noiquy); }),
                 entry(T().doithongbao, [] { askToChange(MainClan::THONG_BAO, T().thongbao); })});
}

// Asks for the clan on the page, so it serves the own clan and another one alike.
void Clan_Screen::showMembers() { clanShow->requestMembers(); }

void Clan_Screen::askToJoin() {
    GlobalService::ChucNang_Clan(MainClan::XIN_GIA_NHAP, clanShow->IdClan);
    // Shown at once, without waiting for an answer to the request.
    GameCanvas::start_Ok_Dialog(T().dagoidangky);
}

void Clan_Screen::askToLeave() {
    // leave() runs only after the player confirms, and only if the page is still there.
    GameCanvas::start_Left_Dialog(T().hoiroiClan, command(T().roiclan, &Clan_Screen::leave));
}

void Clan_Screen::leave() {
    // Leaving is sent as the removal of a member, with the own name. The page closes without
    // waiting for an answer.
    GlobalService::Delete_Mem_Clan(MainClan::REMOVE_MEM, GameScreen::player()->name);
    close();
}

} // namespace duskhold
