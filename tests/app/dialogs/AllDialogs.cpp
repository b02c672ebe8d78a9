/*
 * Gives tests one table of ways to open dialogs, together with the made-up world that several of
 * them show. The tests create a client, run fillWorld(), then take an entry, call open() and let
 * the stated ticks pass before they look at the screen. The openers read T() when they are called,
 * so they follow the language set by then. The player, party, buff slots and pet are global state
 * that fillWorld() sets and the dialogs read, so it has to run before the dialogs that need them.
 */
#include "app/dialogs/AllDialogs.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasMeasures.h"

#include "app/InputDialog.h"
#include "app/MsgDialog.h"
#include "app/dialogs/HelpDialog.h"
#include "game/GameScreen.h"
#include "game/WorldMapScreen.h"
#include "items/MainQuest.h"
#include "items/PetItem.h"
#include "items/TabSkillsNew.h"
#include "skills/Skill.h"
#include "social/MainHelp.h"
#include "social/MainParty.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold::test {

namespace {

std::string sentences(int count) {
    std::string text;
    for (int i = 0; i < count; ++i) text += T().disconnect + " " + T().Logifail + " ";
    return text;
}

Ref<iCommand> ok() { return make<iCommand>("Ok", MsgDialog::CLOSE); }

// Takes captions in the listed order and stops adding at count: choices(3) gives again, exit and
// help. There are five captions, so a larger count still gives five buttons.
GameCanvas::Commands choices(int count) {
    GameCanvas::Commands commands;
    for (const std::string* caption : {&T().again, &T().exit, &T().help, &T().chucnang, &T().viewMap})
        if (commands.size() < count) commands.addElement(make<iCommand>(*caption, MsgDialog::CLOSE));
    return commands;
}

mVector<Ref<MainItem>> items(int count) {
    mVector<Ref<MainItem>> all;
    for (int i = 0; i < count; ++i) {
        Ref<MainItem> item = make<MainItem>();
        // Potions and items alternate, and the colours run from 1 to 5 before they repeat: number
        // 0 is a potion in colour 1, number 1 an item in colour 2, number 5 an item in colour 1.
        item->ItemCatagory = i % 2 ? MainObject::CAT_ITEM : MainObject::CAT_POTION;
        item->itemName = "Kiếm +" + std::to_string(i);
        item->colorNameItem = 1 + i % 5;
        all.addElement(item);
    }
    return all;
}

Ref<MainQuest> quest() {
    Ref<MainQuest> quest = make<MainQuest>();
    quest->name = T().mainQuest;
    quest->strShowDialog = sentences(4);
    return quest;
}

} // namespace

// The lambdas capture nothing, which lets them convert to the plain function pointer in
// DialogKind. Entries without a number wait one tick; the two with a number build up their result
// over time and need longer until everything shows.
const std::vector<DialogKind> dialogKinds{
    {"ok", [] { GameCanvas::start_Ok_Dialog(T().chuahoc); }},
    {"question", [] { GameCanvas::start_Left_Dialog(sentences(1), make<iCommand>(T().yes, MsgDialog::CLOSE)); }},
    {"three-choices", [] { GameCanvas::start_Select_Dialog(sentences(1), choices(3)); }},
    {"five-choices", [] { GameCanvas::start_Select_Dialog(sentences(1), choices(5)); }},
    {"long-text", [] { GameCanvas::start_Ok_Dialog(sentences(12)); }},
    {"download", [] { GameCanvas::start_Download_Dialog(T().TchangSv, "https://localhost/"); }},
    {"lost-connection", [] { MsgDialog::showDisconnect(); }},
    {"wait",
     [] { GameCanvas::start_Wait_Dialog(T().dangdangnhap, make<iCommand>(T().close, MsgDialog::CANCEL_LOGIN)); }},
    {"wait-without-button", [] { GameCanvas::start_Wait_Dialog(T().pleaseWait, nullptr); }},
    {"time", [] { GameCanvas::start_Time_Dialog(T().TimeThachDau, 5); }},
    {"show", [] { GameCanvas::start_Show_Dialog(sentences(2), T().thongbao); }},
    {"show-long", [] { GameCanvas::start_Show_Dialog(sentences(12), T().thongbao); }},
    {"help",
     [] {
         GameCanvas::setDialog(make<HelpDialog>(T().chuahoc, ok(), [] {
             return HelpBubble::Place{GameCanvas::hw() - 45, 60, MainHelp::POS_TOP_LEFT};
         }));
     }},
    {"quest-offer", [] { GameCanvas::start_Quest_Dialog(sentences(3), T().mainQuest, 7, 0, 1); }},
    {"quest", [] { GameCanvas::start_Quest_DialogRead(quest()); }},
    {"party", [] { GameCanvas::start_Party_Dialog(); }},
    {"auto-potion", [] { GameCanvas::start_Auto_HPMP_Dialog(); }},
    {"auto-pick", [] { GameCanvas::start_Auto_Item_Dialog(); }},
    {"auto-buff", [] { GameCanvas::start_Auto_Buff(); }},
    {"volume", [] { GameCanvas::start_Volume_Dialog(); }},
    {"open-box", [] { GameCanvas::start_Open_Box(T().thanhcong, T().tilemayman, items(5), 0, false); }, 32},
    {"change-item",
     [] { GameCanvas::start_Change_Item(T().hopThanh, T().thanhcong, items(4), items(1).firstElement()); }, 50},
    {"update", [] { GameCanvas::start_Update_Data(); }},
    {"pet", [] { GameCanvas::start_Pet_Info(MsgDialog::pet(), MsgDialog::INVEN); }},
    {"input", [] { GameCanvas::setSubDialog(make<InputDialog>(T().nhapnoidung, ok(), false, T().chat)); }},
    {"quantity",
     [] {
         GameCanvas::setSubDialog(
             make<InputDialog>(T().nhapsoluongcanmua, ok(), 12, InputDialog::Price{50, T().coin}, T().buy));
     }},
    {"form",
     [] {
         GameCanvas::start_More_Input_Dialog({T().username, T().password}, make<iCommand>("OK", 1), 3, -5,
                                             T().info);
     }},
    {"long-form",
     [] {
         // Six fields but only two starting texts, so the last four come without one.
         GameCanvas::start_More_Input_Dialog({"1. " + T().username, "2. " + T().password, "3. " + T().soluong,
                                              "4. " + T().price, "5. " + T().slogan, "6. " + T().clan},
                                             make<iCommand>("OK", 1), 3, -5, T().info, {"a", "b"}, 0);
     }},
};

void fillWorld() {
    GameScreen::player() = make<Player>(1, 0, "thanhlong", 0, 0);
    GameScreen::player()->hp = 70;
    GameScreen::player()->maxHp = 100;

    Ref<MainParty> party = make<MainParty>();
    party->nameMain = "thanhlong";
    // The first name equals the player's and nameMain; the third is long enough that the party
    // menu shortens it.
    for (const char* name : {"thanhlong", "bachho", "nguyenthihuongly", "chutuoc"}) {
        Ref<ObjectParty> member = make<ObjectParty>();
        member->name = name;
        member->Lv = 27;
        // Read before the member is added, so the four get 0, 3, 6 and 9.
        member->idMap = party->vecPartys.size() * 3;
        party->vecPartys.addElement(member);
    }
    Player::party() = party;
    WorldMapScreen::namePos() = T().mapName;

    for (int i = 0; i < 4; ++i) {
        // The middle value is isOn, so slots 0 and 2 start switched on. Both lists are appended
        // to, not replaced: a second call in the same world adds four more entries to each.
        MsgDialog::Autobuff().push_back({i, i % 2 == 0, i});
        TabSkillsNew::vecPaintSkill().addElement(make<Skill>());
    }
    Player::mCurentLvSkill().fill(1);

    // Positions 0 to 9 exist here. The pet's mInfo below starts its rows with 0, 7, 8, 9 and 99,
    // so the last has no entry in this list.
    Item::infoItems() = {{"Sát thương", 1, 0}, {"Độc", 1, 0},      {"Lửa", 1, 0}, {"Băng", 1, 0},
                         {"Điện", 1, 0},       {"Gió", 1, 0},      {"Đất", 1, 0}, {"Né đòn", 1, 1},
                         {"Chí mạng", 2, 1},   {"Phòng thủ", 3, 0}};
    Ref<PetItem> pet = make<PetItem>();
    pet->itemName = "Sói xám";
    pet->LvItem = 12;
    pet->experience = 1234;
    pet->age = 50;
    pet->petAttack = MainInfoItem{0, 120, 180};
    pet->growpoint = 300, pet->maxgrow = 1000;
    pet->mvaluetiemnang = {10, 250, 0, 500};
    pet->maxtiemnang = 500;
    pet->mInfo = {{0, 120, 180}, {7, 1250}, {8, 300}, {9, 45}, {99, 1}};
    MsgDialog::pet() = pet;
}

} // namespace duskhold::test
