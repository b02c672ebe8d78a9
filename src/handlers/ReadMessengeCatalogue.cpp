// What there is in the world: kinds of monsters, mounts, hairs and items.
#include "handlers/ReadMessenge.h"

#include "game/GameScreen.h"
#include "game/PaintInfoGameScreen.h"
#include "handlers/ItemRecords.h"
#include "items/MainItem.h"
#include "items/MainTemplateItem.h"
#include "items/TabShopNew.h"
#include "login/LoginScreen.h"
#include "net/GlobalLogicHandler.h"
#include "net/Session_ME.h"
#include "skills/DataEffect.h"
#include "skills/EffectSkill.h"
#include "world/MainMonster.h"
#include "world/MountTemplate.h"
#include "world/Pet.h"

#include <ranges>

namespace duskhold {

namespace {

// One length byte, then that many bytes. They are copied out of the view into a vector of their
// own, so the result can be kept after the reader has moved on.
std::vector<int8_t> readTable(myReader& in) {
    ByteView table = in.readBytes(in.readByte());
    return {table.begin(), table.end()};
}

// The count is one byte, and the 2 given to checkedCount is the size in bytes of one entry.
std::vector<int16_t> readShorts(myReader& in) {
    std::vector<int16_t> table(in.checkedCount(in.readByte(), 2));
    for (int16_t& entry : table) entry = static_cast<int16_t>(in.readShort());
    return table;
}

// A part of a message that servers of all ages send: it may be missing, or end anywhere. Then it is empty.
template <class Table> Table optional(myReader& in, Table (*read)(myReader&)) {
    // Only a table that was read to its end is handed back. Whatever was filled before an
    // exception is dropped with it, so callers see either the whole table or an empty one.
    try {
        return read(in);
    } catch (const std::exception&) {
        // The rest is read away so that the parts after this one don't start in the middle of a
        // broken table.
        in.readRest();
        return {};
    }
}

// The kinds are read completely before the first is registered, so a message that breaks off
// throws without having added a few of them.
void readMonsters(myReader& in) {
    // Number 2, length of the name 2, level 1, hit points 4, way of moving 1: a kind with an empty
    // name takes 10.
    constexpr int smallest = 2 + 2 + 1 + 4 + 1; // bytes
    std::vector<Ref<CatalogyMonster>> kinds(in.checkedCount(in.readShort(), smallest));
    for (auto& kind : kinds) {
        // Each field goes into a local first, because C++ doesn't fix the order in which the
        // arguments of a call are evaluated, and the reads must follow the order of the message.
        const int id = in.readShort();
        const std::string name = in.readUTF();
        const int level = in.readUnsignedByte(), maxHp = in.readInt(), typeMove = in.readByte();
        kind = make<CatalogyMonster>(id, level, maxHp, typeMove, name);
    }
    // Of two with one number the first counts.
    for (const auto& kind : kinds | std::views::reverse) MainMonster::addCatalogyMonster(kind);
}

// Each entry is a picture number and a block of frames with its length in a short. An empty block
// leaves the picture's present entry alone. Entries are stored as they are read, so those before a
// failure stay.
void readPets(myReader& in) {
    for (int left = in.readByte(); left > 0; --left) {
        const int picture = in.readByte();
        const ByteView frames = in.readBytes(in.readShort());
        if (!frames.empty()) Pet::PET_DATA()[picture] = make<DataEffect>(frames);
    }
}

// Pictures that the server has never heard of keep the sizes that they are packaged with.
std::vector<EffectSheet> readEffectSheets(myReader& in) {
    // Starts from the packaged sizes and overwrites from the front. With 10 packaged sheets and 3
    // told, numbers 0 to 2 are replaced and 3 to 9 stay.
    std::vector<EffectSheet> sheets(std::begin(EFFECT_SHEETS), std::end(EFFECT_SHEETS));
    const std::size_t told = in.checkedCount(in.readShort());
    // The table only grows here; a short message must not cut off packaged sheets.
    if (told > sheets.size()) sheets.resize(told);
    for (std::size_t id = 0; id < told; ++id) {
        const std::vector<int8_t> size = readTable(in);
        // A size with fewer than three bytes becomes a default sheet, and bytes after the third
        // are ignored.
        sheets[id] = size.size() >= 3 ? EffectSheet{size[0], size[1], size[2]} : EffectSheet();
    }
    // When nothing was told the result is empty, and the caller then leaves its present table
    // untouched.
    return told ? sheets : std::vector<EffectSheet>();
}

} // namespace

// The order of these calls is the order of the message, so none can be moved. The first three
// parts must be there: an exception in them goes on to the caller, and what had been stored by
// then remains.
void ReadMessenge::catalogyMonster(myReader& in) {
    readMonsters(in);
    MountTemplate::readAll(in);
    Item::ATB_Can_Not_Paint() = readTable(in);
    // An empty table brings the usual one back.
    Pet::setTypemove(optional(in, readTable));
    MainTemplateItem::setItem_Equip_Tem(optional(in, readTable));
    MainTemplateItem::setItem_Rotate_Tem_Equip(optional(in, readTable));
    std::vector<int16_t> bosses = optional(in, readShorts);
    // The fallback is chosen here because an absent list and an empty one look the same after
    // optional().
    MainMonster::idBossNew() = bosses.empty() ? MainMonster::defaultBosses : std::move(bosses);
    MainObject::ID_HAIR_NO_HAT() = optional(in, readTable);
    readPets(in);
    if (auto sheets = optional(in, readEffectSheets); !sheets.empty())
        EffectSkill::arrInfoEff() = std::move(sheets);
    // Flags belong to mounts by place. Only the shorter of the two lengths is walked: with 5 flags
    // and 8 mounts the last 3 keep their isFlying. A flag other than 1 means that the mount
    // doesn't fly.
    const std::vector<int8_t> flying = optional(in, readTable);
    for (std::size_t kind = 0; kind < std::min(flying.size(), MountTemplate::all().size()); ++kind)
        MountTemplate::all()[kind].isFlying = flying[kind] == 1;
}

namespace {

void readPotions(myReader& in) {
    // The count is signed; zero or less reads nothing.
    for (int left = in.readShort(); left > 0; --left) {
        MainTemplateItem potion;
        potion.ID = in.readShort();
        potion.IconId = in.readShort();
        potion.PricePoition = in.readLong();
        potion.name = in.readUTF();
        potion.contentPotion = in.readUTF();
        potion.typePotion = in.readByte();
        potion.moneyType = in.readByte();
        potion.sellPotion = in.readByte();
        potion.valuePotion = in.readShort();
        potion.canTrade = in.readBoolean();
        // A potion whose ID is there already replaces the earlier one. std::move is only a cast,
        // and the ID is a plain number, so it can still serve as the key in the same statement.
        MainTemplateItem::hashPotionTem()[potion.ID] = std::move(potion);
    }
}

// The options are gathered in a local list that replaces the old one as a whole, so a failure
// halfway leaves the old one in use.
void readItemOptions(myReader& in) {
    constexpr int smallest = 2 + 1 + 1; // bytes
    std::vector<Item::InfoItem> options(in.checkedCount(in.readUnsignedByte(), smallest));
    for (auto& option : options) {
        option.name = in.readUTF();
        option.color = in.readByte();
        option.format = in.readByte();
    }
    Item::infoItems() = std::move(options);
}

void readMaterials(myReader& in) {
    for (int left = in.readShort(); left > 0; --left) {
        Ref<MainItem> material = readMaterialTemplate(in);
        MainTemplateItem::hashMaterialTem()[material->Id] = material;
    }
}

void readPrices(myReader& in) {
    using Shop = TabShopNew;
    // The list holds functions that return references to the prices. Its order is the order of the
    // message, one short for each, so a new price can't be put in just anywhere.
    for (auto* price : {&Shop::priceSellPotion, &Shop::priceSellItem, &Shop::hesoLv, &Shop::hesoColor,
                        &Shop::priceSellQuest, &Shop::maxPriceItem, &Shop::PriceIconClan})
        (*price)() = in.readShort();
    // This one is a single byte, unlike the seven before it.
    Shop::PriceChatWorld() = in.readByte();
}

void readKindsOfPets(myReader& in) {
    for (int left = in.readByte(); left > 0; --left) {
        const int pet = in.readShort();
        MainTemplateItem::hashPetTem()[pet] = in.readByte();
    }
}

} // namespace

// Without it no item can be shown: when it is damaged, the player has to log in again.
void ReadMessenge::itemTemplate(myReader& in) {
    // Parts stored before the failure aren't taken back; the new login has to bring them again.
    try {
        readPotions(in);
        readItemOptions(in);
        readMaterials(in);
        readPrices(in);
        LoginScreen::indexInfoLogin() = 0;
        readKindsOfPets(in);
    } catch (const std::exception&) {
        // The connection is closed and the flag set before the exception goes on, so the caller
        // still learns that the message failed.
        Session_ME::close();
        GlobalLogicHandler::isDisconnect() = true;
        throw;
    }
    // When the message ends here the present list is kept. Without this test optional() would
    // overwrite it with an empty one.
    if (in.available() > 0) MainObject::idMaterialHopNguyenLieu() = optional(in, readShorts);
    PaintInfoGameScreen::paint18plush() = in.readByte();
    const std::vector<int8_t> maps = optional(in, readTable);
    GameScreen::idmap18().clear();
    // Map numbers come as signed bytes and are meant as 0 to 255: a byte of -56 is map 200. Since
    // the list was cleared first, a missing table leaves no maps in it.
    for (int8_t map : maps) GameScreen::idmap18().push_back(static_cast<uint8_t>(map));
}

void ReadMessenge::get_Item_Tem(myReader& in) {
    MainTemplateItem equipment;
    equipment.ID = in.readShort();
    equipment.name = in.readUTF();
    equipment.typeItem = in.readByte();
    equipment.idPartItem = in.readByte();
    equipment.classItem = in.readByte();
    equipment.IconId = in.readShort();
    // Each option is an id of 1 byte and a value of 4.
    const int options = in.checkedCount(in.readByte(), 1 + 4);
    for (int i = 0; i < options; ++i) {
        in.readByte(); // the option's id, which is its place
        // Values are found by position later, so they have to be added in the order in which they
        // come.
        equipment.mValueItem.push_back(in.readInt());
    }
    MainTemplateItem::hashItemTem()[equipment.ID] = std::move(equipment);
}

} // namespace duskhold
