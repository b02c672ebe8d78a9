// Talk, friends and parties.
#include "handlers/ReadMessenge.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "handlers/CharacterRecords.h"
#include "platform/Text.h"
#include "platform/mSystem.h"
#include "social/EventScreen.h"
#include "social/List_Server.h"
#include "social/MainClan.h"
#include "social/MainParty.h"
#include "social/MsgChat.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold {

// --- talk ---

void ReadMessenge::chatPopup(myReader& in) {
    // Declarators are initialised from left to right, so the short leaves the stream before the
    // byte. The text can only be read after both.
    const int ID = in.readShort(), kind = in.readByte();
    const std::string text = in.readUTF();
    Ref<MainObject> speaker = present(ID, kind);
    if (!speaker || Text::trimmed(text).empty()) return;
    speaker->strChatPopup = text;
    GameCanvas::msgchat()->addNewChat(T().tinden, speaker->name + ": ", text, ChatDetail::TYPE_SERVER, false);
}

// The tab's name alone decides how the line looks. A tab "Ann" that matches none of the texts
// gives the prefix "Ann: " and TYPE_CHAT; t.party gives no prefix and TYPE_CHAT; t.tinden gives
// t.thongbao with ": " and TYPE_SERVER; t.tabThuLinh gives no prefix, but TYPE_SERVER.
void ReadMessenge::chatTab(myReader& in) {
    const std::string tab = in.readUTF(), text = in.readUTF();
    if (Text::trimmed(text).empty()) return;
    const Texts& t = T();
    const bool isNews = tab == t.tinden || tab == t.tabThuLinh;
    // In a channel the text itself says who speaks.
    const bool isChannel = tab == t.tabThuLinh || tab == t.tabBangHoi || tab == t.party;
    const std::string first = isChannel ? "" : (tab == t.tinden ? t.thongbao : tab) + ": ";
    GameCanvas::msgchat()->addNewChat(tab, first, text, isNews ? ChatDetail::TYPE_SERVER : ChatDetail::TYPE_CHAT,
                                      false);
}

// --- friends ---

namespace {

// Takes one row off the stream. The reads must stay in this order, while the setters can wait
// until the whole row is in. Friends are told apart by name later on, not by a number.
Ref<MainObject> readFriend(myReader& in) {
    Ref<MainObject> one = make<MainObject>(0, MainObject::CAT_PLAYER, in.readUTF(), 0, 0);
    const int head = in.readByte(), eye = in.readByte(), hair = in.readByte();
    one->Lv = static_cast<int16_t>(in.readShort());
    one->infoObject = T().level + std::to_string(one->Lv);
    const Wearing wearing = readWearing(in, WearingOrder::PartFirst);
    one->typeOnline = static_cast<int8_t>(in.readByte());
    one->myClan = readClan(in, ClanForm::WithoutId);
    one->setInfo(head, eye, hair);
    one->setWearingListChar(wearing);
    return one;
}

void addFriend(const Ref<MainObject>& newcomer) {
    GameCanvas::addInfoChar(newcomer->name + T().chapnhanketban);
    auto& friends = List_Server::vecMyFriend();
    // An older entry of the same name goes first, so a full list loses nobody when a friend is
    // merely renewed: 255 entries become 254, then 255 again. With 255 others, the entry at index
    // 0 makes room for the newcomer.
    friends.removeIf([&](const Ref<MainObject>& one) { return one->name == newcomer->name; });
    constexpr int most = 255; // as many as the list of the server can hold
    if (friends.size() >= most) friends.removeElementAt(0);
    friends.addElement(newcomer);
    if (List_Server::gI()->typeList == List_Server::FRIEND) List_Server::gI()->updateList();
}

void showFriends(const std::string& title, mVector<Ref<MainObject>> friends) {
    Ref<List_Server> list = List_Server::gI();
    List_Server::vecMyFriend() = std::move(friends);
    List_Server::isLoadFriend() = true;
    List_Server::friendsLoadedAt() = mSystem::currentTimeMillis();
    list->setList(List_Server::FRIEND, title, List_Server::NO_PAGES);
    const Ref<MainScreen> shown = GameCanvas::currentScreen();
    if (shown == list) return;
    // A screen that already has the list as its lastScreen is not handed over, or the two would
    // refer to each other; the game's screen takes its place.
    list->Show(shown->lastScreen == list ? Ref<MainScreen>(GameCanvas::game()) : shown);
}

} // namespace

void ReadMessenge::Friend(myReader& in) {
    enum { REQUEST = 0, ACCEPTED = 1, LIST = 4 };
    constexpr int smallestRow = 11; // bytes
    switch (in.readUnsignedByte()) {
    case REQUEST: return GameCanvas::mevent()->addEvent(in.readUTF(), MainEvent::KET_BAN, T().loimoikb);
    case ACCEPTED: return addFriend(readFriend(in)); // whenever the other one likes: it interrupts nothing
    case LIST: {
        const std::string title = in.readUTF();
        // The value is not used, but the byte has to be consumed, or the count behind it would be
        // read from the wrong place.
        in.readByte();
        mVector<Ref<MainObject>> friends;
        for (int i = in.checkedCount(in.readUnsignedByte(), smallestRow); i > 0; --i)
            friends.addElement(readFriend(in));
        showFriends(title, std::move(friends));
        return GameCanvas::end_Wait();
    }
    }
}

// --- parties ---

namespace {

// Those who are in sight show at once how they are.
Ref<MainParty> readParty(myReader& in) {
    // Two bytes for the length of an empty name, two for Lv, one for idMap and one for idArea.
    constexpr int smallestRow = 6; // bytes
    Ref<MainParty> party;
    // The count is a signed byte, so a negative one is raised to 0 and gives no rows. The first
    // row founds the party, the others join it.
    for (int i = in.checkedCount(std::max(in.readByte(), 0), smallestRow); i > 0; --i) {
        const std::string name = in.readUTF();
        const int Lv = in.readShort(), idMap = in.readUnsignedByte(), idArea = in.readByte();
        if (party)
            party->addObjParty(name, Lv, idMap, idArea);
        else
            party = make<MainParty>(name, Lv, idMap, idArea);
    }
    // Without rows there is no party: the caller stores the null and then skips setIsParty.
    if (!party) return nullptr;
    for (const Ref<MainObject>& one : GameScreen::Vecplayers())
        if (one->typeObject == MainObject::CAT_PLAYER && one->maxHp > 0)
            party->setPos(one->name, one->x, one->y, one->hp, one->maxHp);
    return party;
}

void endParty(const std::string& reason) {
    Player::party() = nullptr;
    for (const Ref<MainObject>& one : GameScreen::Vecplayers()) one->isParty = false;
    GameCanvas::start_Ok_Dialog(reason);
}

} // namespace

// Founding and a new list of members break out of the switch, so that the marks of the members are
// set anew below. The three endings return instead, because endParty has already dropped the party
// and cleared each isParty.
void ReadMessenge::Party(myReader& in) {
    enum { FOUNDED, INVITATION, MEMBERS, EXPELLED, DISSOLVED, LEFT };
    switch (in.readByte()) {
    case FOUNDED: {
        const Player& player = *GameScreen::player();
        Player::party() = make<MainParty>(player.name, player.Lv, GameCanvas::loadmap()->idMap, LoadMap::Area());
        GameCanvas::start_Ok_Dialog(T().vuataonhom);
        break;
    }
    case INVITATION: GameCanvas::mevent()->addEvent(in.readUTF(), MainEvent::PARTY, T().moivaoParty); break;
    case MEMBERS: Player::party() = readParty(in); break;
    case EXPELLED: return endParty(T().moikhoinhom);
    case DISSOLVED: return endParty(T().giaitannhom);
    case LEFT: return endParty(T().roikhoinhom);
    }
    if (Player::party()) Player::party()->setIsParty();
}

} // namespace duskhold
