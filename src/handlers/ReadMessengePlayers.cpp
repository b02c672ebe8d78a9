// Fights between players, and what they show of themselves.
#include "handlers/ReadMessenge.h"

#include "app/GameCanvasScreens.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/PaintInfoGameScreen.h"
#include "handlers/CharacterRecords.h"
#include "handlers/ItemRecords.h"
#include "items/PetItem.h"
#include "net/GlobalService.h"
#include "skills/EffectSkill.h"
#include "social/Info_Other_Player.h"
#include "social/MainClan.h"
#include "social/infoShow.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold {

namespace {

using Equipment = mHashTable<Ref<MainItem>>;

// What somebody wears, by the number of the slot. Gives the look of each slot, -1 for an empty one.
std::vector<int8_t> readEquipmentShown(myReader& in, Equipment& equipment) {
    // An entry without an item keeps the -1 that is set here.
    std::vector<int8_t> looks(in.checkedCount(in.readByte()), -1);
    for (int8_t& look : looks) {
        // The two results are ordered differently: looks follows the place in the message, while
        // the table goes by the slot number sent with the item, written as text such as "7".
        const WornItem worn = readWornItem(in);
        if (!worn.item) continue;
        worn.item->can_sell_for_other_player = worn.flag;
        equipment.put(std::to_string(worn.slot), worn.item);
        look = static_cast<int8_t>(worn.part);
    }
    return looks;
}

} // namespace

// The shared Fire_Object() does the work. The two kinds tell it that players stand on both sides.
void ReadMessenge::firePK(myReader& in) { Fire_Object(in, MainObject::CAT_PLAYER, MainObject::CAT_PLAYER); }

// Notes the points of the killer and lets the victim fall. The killer comes first, so he gets his
// points even when the victim isn't found or is dead already.
void ReadMessenge::diePlayer(myReader& in) {
    const Ref<MainObject> victim = present(in.readShort(), MainObject::CAT_PLAYER);
    const int killerId = in.readShort(), points = in.readShort(), killerKind = in.readByte();
    if (killerKind == MainObject::CAT_PLAYER)
        if (Ref<MainObject> killer = present(killerId, killerKind)) killer->pointPk = static_cast<int16_t>(points);
    // A repeated message must not play the death again or offer the way back twice.
    if (!victim || victim->Action == MainObject::AC_DIE) return;
    victim->hp = 0;
    EffectSkill::die(*victim);
    // The offer is for the own character alone, and not on the maps that isMapChienTruong() names.
    if (victim->isMainChar() && !PaintInfoGameScreen::isMapChienTruong(LoadMap::me()->idMap))
        GameScreen::player()->offerWayBack();
}

// Sets the fighting mode of a player. The points are read for the own character only, as the
// method ends before them for others.
void ReadMessenge::pk(myReader& in) {
    constexpr int massacre = 0, tellOfFlag = 2;
    const Ref<MainObject> player = present(in.readShort(), MainObject::CAT_PLAYER);
    if (!player) return;
    player->typePk = static_cast<int8_t>(in.readByte());
    if (!player->isMainChar()) return;
    player->pointPk = static_cast<int16_t>(in.readShort());
    // The command is labelled with the opposite of the present state. A typePk of 0 gives "off",
    // -1 gives "on" and sends nothing, and 3 gives "on" and also sends the request below.
    GameScreen::cmdSetDoSat()->caption = (player->typePk == massacre ? T().off : T().on) + " " + T().dosat;
    if (player->typePk > massacre) GlobalService::Thach_Dau(tellOfFlag, "");
}

void ReadMessenge::onInfoMount(myReader& in) {
    // A first byte other than 0 means that there is nothing to show.
    if (in.readByte() != 0) return;
    const std::string name = in.readUTF();
    const int level = in.readShort();
    const std::string experience = in.readUTF();
    Equipment equipment;
    // The table is what counts here. The looks that come back aren't needed.
    readEquipmentShown(in, equipment);
    const int kind = in.readByte();
    const std::vector<std::string> lines = in.readTexts(in.readByte());

    // The message is read to its end before the screen is touched, so one that breaks off leaves
    // the old display whole. The reference lets the new screen stay in GameCanvas, to be used
    // again the next time.
    Ref<infoShow>& screen = GameCanvas::showMount();
    if (!screen) screen = make<infoShow>();
    infoShow::vecEquipShow() = std::move(equipment);
    screen->name = name;
    screen->lv = level;
    screen->exp = experience;
    screen->info = lines;
    // Comes after the fields and the equipment are filled in, and before the screen is shown.
    screen->init(kind);
    screen->Show(GameCanvas::currentScreen());
}

void ReadMessenge::other_player_info(myReader& in) {
    constexpr std::size_t leastSlots = 11;
    // A separate object, not the character on the map, so looking at somebody doesn't change how
    // he stands there.
    auto player = make<MainObject>();
    player->ID = in.readShort();
    player->name = in.readUTF();
    player->clazz = static_cast<int8_t>(in.readByte());
    const int head = in.readByte(), eye = in.readByte(), hair = in.readByte();
    player->setInfo(head, eye, hair);
    player->Lv = static_cast<int16_t>(in.readShort());
    player->hp = in.readInt();
    player->maxHp = in.readInt();
    player->typePk = static_cast<int8_t>(in.readByte());
    player->pointPk = static_cast<int16_t>(in.readShort());
    Equipment equipment;
    const std::vector<int8_t> looks = readEquipmentShown(in, equipment);
    // Ten looks are refused and eleven are enough. The test stands before the looks are used and
    // before anything on the screen is replaced.
    if (looks.size() < leastSlots) throw std::runtime_error("a player without slots");
    player->setWearingEquip(looks);
    player->myClan = readClan(in, ClanForm::WithoutId);
    // The name of the clan follows only if there is a clan.
    if (player->myClan) player->myClan->name = in.readUTF();
    const int petSlot = in.readByte();
    // A negative slot means no pet, and then no record of one is read.
    const Ref<PetItem> pet = petSlot < 0 ? nullptr : readShownPet(in, petSlot);
    if (pet) equipment.put(std::to_string(petSlot), pet);
    const int kind = in.readByte();

    Info_Other_Player::vecEquipShow() = std::move(equipment);
    // Set even when there is no pet, so that the pet of the player looked at before doesn't
    // remain.
    Info_Other_Player::showPet() = pet;
    Info_Other_Player::showObject() = player;
    Ref<Info_Other_Player>& screen = GameCanvas::info_other_player();
    if (!screen) screen = make<Info_Other_Player>();
    screen->init(kind);
    screen->Show(GameCanvas::currentScreen());
}

} // namespace duskhold
