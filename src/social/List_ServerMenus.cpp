// What can be done with a row. Each entry holds the name that it is about: rows come and go while a menu is open.
#include "social/List_Server.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "app/MsgDialog.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "net/GlobalService.h"
#include "social/Info_Other_Player.h"
#include "social/MainClan.h"
#include "social/MsgChat.h"
#include "texts/T.h"
#include "world/Player.h"

#include <cstdlib>

namespace duskhold {

namespace {

constexpr int online = 1;

// Without a player or a clan this is the rank of somebody who has left, so callers can compare
// ranks without asking for a clan first.
int ownRank() {
    const Ref<Player> player = GameScreen::player();
    return player && player->myClan ? player->myClan->chucvu : MainClan::DA_ROI_CLAN;
}

Ref<iCommand> entry(const std::string& caption, iCommand::Action action) {
    return make<iCommand>(caption, std::move(action));
}

void waitForList() { GameCanvas::start_Wait_Dialog(T().pleaseWait, make<iCommand>(T().cancel, MsgDialog::CLOSE)); }

Ref<iCommand> turnTo(int page, const std::string& caption) {
    // Pages count from 0 but are shown from 1: page 2 is captioned 3. The request goes out before
    // the dialog that waits for its answer.
    return entry(caption + std::to_string(page + 1), [page] {
        GlobalService::set_Page(page);
        waitForList();
    });
}

Ref<iCommand> lookAt(const std::string& name, int view) {
    return entry(T().info, [name, view] { GlobalService::Re_Info_Other_Object(name, view); });
}

Ref<iCommand> writeTo(const std::string& name) {
    return entry(T().trochuyen, [name] {
        GameCanvas::msgchat()->openChat(name);
        GameCanvas::start_Chat_Dialog();
    });
}

void updateFriends() {
    constexpr int list = 4;
    GlobalService::Friend(list, "");
    waitForList();
}

void askToExpel(const std::string& name) {
    // Nothing is sent until the player agrees; the question is closed after that.
    GameCanvas::start_Left_Dialog(T().moiroiclan + ": " + name + "?", entry(T().yes, [name] {
                                      GlobalService::Delete_Mem_Clan(MainClan::REMOVE_MEM, name);
                                      GameCanvas::end_Dialog();
                                  }));
}

// All ranks below the own one.
void chooseRank(const std::string& name) {
    Menu2::Commands ranks;
    // Begins one below the own rank and ends with THANH_VIEN_MOI, so the highest rank on offer
    // comes first. Each entry copies its rank, as the loop goes on.
    for (int given = ownRank() - 1; given >= MainClan::THANH_VIEN_MOI; --given)
        ranks.addElement(entry(MainClan::getNameChucVu(given), [name, given] {
            GlobalService::PhongCap_Clan(MainClan::PHONG_CAP, given, name);
            GameCanvas::start_Request_Dialog();
        }));
    GameCanvas::menu2()->startAt(std::move(ranks), Menu2::CENTER, name);
}

} // namespace

void List_Server::openMenu() {
    if (typeList == LIST_CLAN) {
        const Ref<MainClan> clan = vecListClan.elementAt(idSelect);
        // A negative place marks a gap between rows, which has no menu. An empty list gives no
        // element at all.
        if (clan && clan->hang >= 0) openMenuOfClan(clan);
        return;
    }
    const Ref<MainObject> row = players().elementAt(idSelect);
    // Players listed with a long text have no menu either.
    if (!row || row->hang < 0 || typeList == LIST_ARCHE) return;
    const bool isOfClan = typeList == LIST_MEM_CLAN || typeList == LIST_MEM_OTHER_CLAN;
    isOfClan ? openMenuOfMember(*row) : openMenuOfPlayer(*row);
}

void List_Server::openMenuOfClan(const Ref<MainClan>& clan) {
    // Both entries share ownership of the clan, which stays alive even if the list is filled anew
    // while the menu is open.
    GameCanvas::menu2()->startAt({entry(T().info, [clan] { clan->requestPage(); }),
                                  entry(T().xemdanhsach, [clan] { clan->requestMembers(); })},
                                 Menu2::CENTER, T().clan);
}

void List_Server::openMenuOfMember(const MainObject& row) {
    // Nobody can promote, expel or write to himself from here.
    if (isOwn(row)) return;
    Menu2::Commands items;
    // A reference to the row's own string, but every entry below copies it and doesn't depend on
    // the row.
    const std::string& name = row.name;
    if (typeList == LIST_MEM_CLAN) {
        // The two ranks are tested separately, each for its own entry. What a member has
        // contributed can be asked for at any rank.
        if (ownRank() >= MainClan::DAI_HIEP_SI)
            items.addElement(entry(T().phonghacap, [name] { chooseRank(name); }));
        if (ownRank() >= MainClan::PHO_CHI_HUY)
            items.addElement(entry(T().moiroiclan, [name] { askToExpel(name); }));
        items.addElement(entry(T().donggopclan, [name] { MainClan::requestMember(name); }));
    }
    // Looking and writing need the other player to be online, in the own clan as in another one.
    if (row.typeOnline == online) {
        items.addElement(lookAt(name, Info_Other_Player::VIEW));
        items.addElement(writeTo(name));
    }
    GameCanvas::menu2()->startAt(std::move(items), Menu2::CENTER, T().chucnang);
}

void List_Server::openMenuOfPlayer(const MainObject& row) {
    Menu2::Commands items;
    const std::string& name = row.name;
    if (typeList == FRIEND) {
        items.addElement(writeTo(name));
        items.addElement(entry(T().del, [name] { askToDelete(name); }));
        items.addElement(entry(T().update, updateFriends));
    }
    const bool isDuel = typeList == LIST_THI_DAU;
    // Opponents for a duel can be looked at whether they are marked as online or not.
    if (!isOwn(row) && (isDuel || row.typeOnline == online))
        items.addElement(lookAt(name, isDuel ? Info_Other_Player::THACH_DAU_INFO : Info_Other_Player::VIEW));
    if (!isOwn(row) && isDuel)
        items.addElement(entry(T().thachdau, [name] { GlobalService::doSendThachDau(0, name); }));
    // A negative number marks the last page: -3 stands for page 3, leads back to page 2 and offers
    // no way on. Page 0 offers just the way on, to page 1, captioned 2.
    if (page != NO_PAGES) {
        if (page != 0) items.addElement(turnTo(std::abs(page) - 1, T().vetruoc));
        if (page >= 0) items.addElement(turnTo(page + 1, T().toitruoc));
    }
    GameCanvas::menu2()->startAt(std::move(items), Menu2::CENTER, T().friend_);
}

void List_Server::askToDelete(const std::string& name) {
    GameCanvas::start_Left_Dialog(T().deleteFriend, entry(T().del, [name] { deleteFriend(name); }));
}

void List_Server::deleteFriend(const std::string& name) {
    constexpr int remove = 3;
    GameCanvas::end_Dialog();
    auto& friends = vecMyFriend();
    // The size before and after tells whether the friend was still listed. If not, the server
    // isn't asked again.
    const int before = friends.size();
    friends.removeIf([&](const Ref<MainObject>& row) { return row->name == name; });
    if (friends.size() == before) return;
    GlobalService::Friend(remove, name);
    List_Server& window = *gI();
    // The rows below have moved up, so the selection goes to the row before, but not above the
    // first. select() also starts the running text anew, and updateList() fits the scroll range to
    // the remaining rows.
    if (window.typeList == FRIEND) window.select(std::max(window.idSelect - 1, 0));
    window.updateList();
}

} // namespace duskhold
