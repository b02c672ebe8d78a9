// Clans, the castle war and rankings.
#include "handlers/ReadMessenge.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/dialogs/WaitDialog.h"
#include "game/GameScreen.h"
#include "game/PaintInfoGameScreen.h"
#include "game/TimecountDown.h"
#include "handlers/CharacterRecords.h"
#include "handlers/ItemRecords.h"
#include "items/MainItem.h"
#include "items/TabScreenNew.h"
#include "items/TabShopNew.h"
#include "social/Clan_Screen.h"
#include "social/EventScreen.h"
#include "social/List_Server.h"
#include "texts/T.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

namespace {

// --- clans ---

Ref<MainClan> ownClan() { return GameScreen::player() ? GameScreen::player()->myClan : nullptr; }

void readInvitation(myReader& in) {
    GameCanvas::mevent()->addEvent(in.readUTF(), MainEvent::MOI_VAO_CLAN, T().loimoivaoclan);
}

void readMember(myReader& in) {
    // The declarators of one declaration are initialised from left to right, so name, level and
    // rank are read in that order. The same reads inside the long text expression below would be
    // much harder to keep in step.
    const std::string name = in.readUTF(), level = std::to_string(in.readShort()),
                      rank = MainClan::getNameChucVu(in.readByte());
    const std::string coins = std::to_string(in.readLong()), gems = std::to_string(in.readInt());
    GameCanvas::start_Ok_Dialog(T().thanhvien + ": " + name + " " + T().level + level + "\n" + T().chucvu + rank +
                                "\n" + T().gop + T().coin + ": " + coins + "\n" + T().gop + T().gem + ": " + gems);
}

// The record doesn't say what rank the player has, so the clan starts with THANH_VIEN_MOI, and
// showClan puts the real rank in for the own clan.
Ref<MainClan> readWholeClan(myReader& in) {
    // An id, a number and the length of an empty name: 1 + 1 + 2 bytes.
    constexpr int leastAchievement = 4;
    const int id = in.readInt(), icon = in.readShort();
    auto clan = make<MainClan>(id, icon, in.readUTF(), MainClan::THANH_VIEN_MOI);
    clan->name = in.readUTF();
    // Pointers to members let one loop fill five fields. The list is in the order of the message.
    for (int MainClan::*number :
         {&MainClan::Lv, &MainClan::ptLv, &MainClan::hang, &MainClan::numMem, &MainClan::maxMem})
        (*clan).*number = in.readShort();
    clan->nameThuLinh = in.readUTF();
    clan->slogan = in.readUTF();
    clan->noiquy = in.readUTF();
    clan->coin = in.readLong();
    clan->gold = in.readInt();
    // A negative count is taken as none.
    clan->mthanhtich.resize(in.checkedCount(std::max(in.readByte(), 0), leastAchievement));
    for (MainThanhTichClan& won : clan->mthanhtich) {
        won.id = in.readByte();
        won.num = in.readByte();
        won.nameThanhTich = in.readUTF();
    }
    return clan;
}

void showClan(myReader& in, int view) {
    const Ref<MainClan> clan = readWholeClan(in);
    if (view == Clan_Screen::MY_CLAN) {
        // A reference to the player's own field: the assignment below replaces the clan that he
        // holds, and not just a local copy.
        Ref<MainClan>& own = GameScreen::player()->myClan;
        if (own) {
            // The record lacks these three values, so they are carried over from the old object.
            // Without this, opening the page would turn the player's rank into THANH_VIEN_MOI and
            // lose his double experience.
            clan->chucvu = own->chucvu;
            clan->typeX2 = own->typeX2;
            clan->timeX2 = own->timeX2;
        }
        own = clan;
    }
    Ref<Clan_Screen>& screen = GameCanvas::clan();
    // The screen is made at the first use and then kept, so later pages go into the same one.
    if (!screen) screen = make<Clan_Screen>();
    screen->setInfoClan(clan, view);
    screen->Show(GameCanvas::currentScreen());
}

void readClanPage(myReader& in) {
    enum Part { WHOLE, FUNDS, RULES, MOTTO };
    const int view = in.readByte(), part = in.readByte();
    // A whole clan builds a new object, while the other parts change the one that the player
    // holds.
    if (part == WHOLE) return showClan(in, view);
    // Stands before the check for a clan, so the request is ended even if the player has none by
    // now.
    GameCanvas::end_Request();
    const Ref<MainClan> own = ownClan();
    if (!own) return;
    if (part == FUNDS) {
        // The flag for the changed page is set for the two texts only, not for the funds.
        own->coin = in.readLong();
        own->gold = in.readInt();
    } else if (part == RULES || part == MOTTO) {
        (part == RULES ? own->noiquy : own->slogan) = in.readUTF();
        Clan_Screen::isUpdateThongTin() = true;
    }
}

// Somebody has joined, left, or been given another rank.
void readTag(myReader& in) {
    // With this id nobody is looked up in the world, but the row in the member list is still found
    // by name.
    constexpr int elsewhere = 32000;
    const int id = in.readShort();
    const std::string name = in.readUTF();
    const int clanId = in.readInt();
    Ref<MainClan> tag;
    // An id of -1 means no clan: the other clan fields don't follow, and `tag` stays null, which
    // the code below takes as having left.
    if (clanId != -1) {
        // This text isn't needed, but it has to be read to reach the short name behind it.
        in.readUTF();
        const std::string shortName = in.readUTF();
        const int icon = in.readShort();
        tag = make<MainClan>(clanId, icon, shortName, in.readByte());
    }
    // The object in the world and the row in the list are separate objects, so both have to be
    // changed. A clan that was left is only marked with isRemove here, not dropped.
    if (const Ref<MainObject> player =
            id == elsewhere ? nullptr : MainObject::get_Object(id, MainObject::CAT_PLAYER)) {
        if (tag)
            MainClan::setTag(player->myClan, tag);
        else if (player->myClan)
            player->myClan->isRemove = true;
    }
    List_Server& list = *List_Server::gI();
    // Rows of other lists may carry the same name, so they are left alone unless clan members are
    // listed.
    if (list.typeList != List_Server::LIST_MEM_CLAN) return;
    for (const Ref<MainObject>& row : list.players())
        if (row->name == name) {
            // The request ends only when a row was found. The first row with the name is changed,
            // and the search stops there.
            GameCanvas::end_Request();
            if (row->myClan) row->myClan->chucvu = tag ? tag->chucvu : MainClan::DA_ROI_CLAN;
            return;
        }
}

// Potions whose kind is unknown are left out.
void readStore(myReader& in) {
    // Other numbers, 1 among them, change nothing.
    enum Change { AMOUNT = 0, GONE = 2, WHOLE = 3 };
    Item::Items& store = Item::VecClanInvetory();
    auto find = [&](int id) { return Item::getItemVec(MainObject::CAT_POTION, id, store); };
    auto add = [](Item::Items& items, int id, int count) {
        if (const Ref<MainItem> potion = potionOf(id, count)) items.addElement(potion);
    };
    const int change = in.readByte();
    if (change == AMOUNT) {
        // The count is the new total and not a difference: with 5 in the store and 3 in the
        // message, 3 remain. An amount of zero leaves the potion in the store, since only GONE
        // removes one.
        const int id = in.readShort(), count = in.readShort();
        if (const Ref<MainItem> potion = find(id))
            potion->numPotion = count;
        else
            add(store, id, count);
    } else if (change == GONE) {
        store.removeElement(find(in.readShort()));
    } else if (change == WHOLE) {
        Item::Items potions;
        // Two shorts for each potion, 4 bytes. The potions are gathered apart, so a message that
        // breaks off leaves the store as it was.
        for (int left = in.checkedCount(in.readShort(), 4); left > 0; --left) {
            const int id = in.readShort();
            add(potions, id, in.readShort());
        }
        store = std::move(potions);
        // Built only after the store has its new content, since the page is made from it.
        auto page = make<TabShopNew>(store, MainTabNew::CLAN_INVENTORY, T().tabBangHoi, ShopKind::NONE,
                                     TabShopNew::NORMAL);
        page->isClan = true;
        GameCanvas::shopNpc() = make<TabScreenNew>(TabScreenNew::Tabs{page});
        GameCanvas::shopNpc()->Show(GameScreen::gI());
    }
}

void readDoubleExperience(myReader& in) {
    const Ref<MainClan> own = ownClan();
    // Without a clan there is nothing to store the values in, and the rest of the message stays
    // unread.
    if (!own) return;
    own->typeX2 = in.readByte();
    own->timeX2 = in.readShort();
}

// --- lists ---

struct ListHeader {
    int type;
    std::string title;
    // The rows counted here include the own row when that is sent as an extra last one.
    int page, ownPlace, rows;
    int firstPlace = 0;

    // The own row comes last when it stands further down.
    bool isOwnLast() const { return ownPlace > firstPlace + rows; }
    // Only the rankings show a gap before the own row. In other lists that row still gets its real
    // place, but follows directly.
    bool hasGap() const {
        constexpr int rankings[] = {List_Server::LIST_TOP, List_Server::LIST_CLAN, List_Server::LIST_THI_DAU};
        return isOwnLast() && std::ranges::count(rankings, type);
    }
};

Ref<MainClan> readClanRow(myReader& in) {
    // The name comes before the id, so it has to wait in a local until the clan can be made.
    const std::string name = in.readUTF();
    const int id = in.readInt(), icon = in.readShort();
    auto clan = make<MainClan>(id, icon, in.readUTF(), MainClan::THANH_VIEN_MOI);
    clan->name = name;
    clan->slogan = in.readUTF();
    return clan;
}

Ref<MainObject> readPlayerRow(myReader& in) {
    // The row brings no id, so the player gets 0; such rows can be told apart by their names, as
    // readTag does.
    auto player = make<MainObject>(0, MainObject::CAT_PLAYER, in.readUTF(), 0, 0);
    const int head = in.readByte(), eye = in.readByte(), hair = in.readByte();
    player->setInfo(head, eye, hair);
    player->Lv = static_cast<int16_t>(in.readShort());
    player->setWearingListChar(readWearing(in, WearingOrder::PartFirst));
    player->typeOnline = static_cast<int8_t>(in.readByte());
    player->infoObject = in.readUTF();
    player->myClan = readClan(in, ClanForm::WithoutId);
    return player;
}

// The rows of a page with their places.
template <class Row>
mVector<Ref<Row>> readRows(myReader& in, const ListHeader& header, Ref<Row> (*read)(myReader&), Ref<Row> gap) {
    // Take firstPlace 0, 3 rows and ownPlace 40 in a ranking: the rows get places 0 and 1, then
    // comes the gap with -1, then the own row with 40. The result has 4 elements although the
    // header says 3.
    mVector<Ref<Row>> rows;
    for (int i = 0; i < header.rows; ++i) {
        const bool isOwn = header.isOwnLast() && i == header.rows - 1;
        const Ref<Row> row = read(in);
        row->hang = isOwn ? header.ownPlace : header.firstPlace + i;
        if (isOwn && header.hasGap()) {
            // The caller makes one gap object, which is enough because only the last row can be
            // the own one.
            gap->hang = -1;
            rows.addElement(gap);
        }
        rows.addElement(row);
    }
    return rows;
}

// There is nothing on the page that the player asked for: he stays where he is.
void tellOfEmptyPage() {
    // Without a waiting dialog nobody is held up by the answer, so nothing is said.
    if (!GameCanvas::currentDialog().as<WaitDialog>()) return;
    GameCanvas::end_Wait();
    GameCanvas::addInfoChar(T().listnull);
}

} // namespace

void ReadMessenge::Clan(myReader& in) {
    // The first byte chooses the reader, which takes the rest of the message. Kinds without a case
    // are ignored.
    switch (in.readByte()) {
    case MainClan::INVITE_CLAN: return readInvitation(in);
    case MainClan::MEMBER_DETAIL: return readMember(in);
    case MainClan::CLAN_DETAIL: return readClanPage(in);
    case MainClan::UPDATE_INFO_CLAN_OBJ: return readTag(in);
    case MainClan::ERROR_CREATE_NAME: return GameCanvas::start_Ok_Dialog(in.readUTF());
    case MainClan::INVENTORY_CLAN: return readStore(in);
    case MainClan::X2_XP_CLAN: return readDoubleExperience(in);
    }
}

void ReadMessenge::infoclanChiemthanh(myReader& in) {
    enum Kind { HOLDER, COUNTDOWNS, LINES };
    const int kind = in.readByte();
    if (kind == HOLDER) {
        PaintInfoGameScreen::idicon() = in.readInt();
        PaintInfoGameScreen::nameclan() = in.readUTF();
    } else if (kind == COUNTDOWNS) {
        mVector<Ref<TimecountDown>> times;
        // A short and the length of an empty title make 4 bytes.
        const int count = in.checkedCount(in.readByte(), 4);
        for (int row = 1; row <= count; ++row) {
            const int seconds = in.readShort();
            const std::string title = in.readUTF();
            // The height comes from the place in the message, not from the number of countdowns
            // kept. If the second of three has run out, the third still stands at 3 * hText + 10
            // and the second line stays free.
            if (seconds > 0) times.addElement(make<TimecountDown>(seconds, title, row * GameCanvas::hText + 10));
        }
        // The old countdowns are replaced together, so a message in which all have run out clears
        // them.
        GameScreen::vecTimecountDown() = std::move(times);
    } else if (kind == LINES) {
        GameScreen::textServer() = in.readTexts(std::max(in.readByte(), 0));
    }
}

void ReadMessenge::List_Serverz(myReader& in) {
    // A player's row has a name (2), three looks (3), a level (2), a state (1) and a text (2),
    // which makes 10 before clothes and clan. A clan's row needs at least 12.
    constexpr int smallestRow = 10;
    const Ref<List_Server> list = List_Server::gI();
    ListHeader header;
    header.type = in.readByte();
    header.title = in.readUTF();
    header.page = in.readByte();
    header.ownPlace = in.readInt();
    header.rows = in.checkedCount(in.readUnsignedByte(), smallestRow);
    // Needed before the rows are read, because readRows derives each place from it.
    header.firstPlace = list->firstPlaceOf(header.page);
    // Returns before the list is touched, so the page shown until now keeps its rows and its
    // number.
    if (header.rows == 0) return tellOfEmptyPage();
    if (header.type == List_Server::LIST_CLAN)
        list->vecListClan =
            readRows(in, header, readClanRow, make<MainClan>(0, -1, "...", MainClan::THANH_VIEN_MOI));
    else
        list->vecListServer =
            readRows(in, header, readPlayerRow, make<MainObject>(0, MainObject::CAT_PLAYER, "...", 0, 0));
    list->setList(header.type, header.title, header.page);
    // The own row at the end doesn't belong to the run of places and is taken off: of 11 rows with
    // the own one last, 10 count. The bool serves as 0 or 1.
    list->setPlaces(header.firstPlace, header.rows - header.isOwnLast());
    list->Show(GameCanvas::currentScreen());
}

} // namespace duskhold
