// What characters wear.
#include "handlers/ReadMessenge.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/dialogs/PetDialog.h"
#include "game/GameScreen.h"
#include "handlers/ItemRecords.h"
#include "items/MainTemplateItem.h"
#include "items/PetItem.h"
#include "items/TabRebuildItem.h"
#include "net/Session_ME.h"
#include "world/Pet.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

namespace {

constexpr int snowOption = 67, glowOption = 71; // footprints in the snow, and an effect that hangs on the wearer

struct Wearing {
    std::vector<WornItem> items;
    Ref<PetItem> pet;
    std::array<int16_t, 7> fashion;
};

// Reads the whole message into one value before the character is touched, so charWearing() can
// still give up on a broken one.
Wearing readWearing(myReader& in) {
    Wearing worn;
    worn.items.resize(in.checkedCount(in.readByte()));
    for (WornItem& item : worn.items) {
        item = readWornItem(in);
        if (item.item) item.item->isLock = item.flag;
    }
    // A negative slot means no pet, and no record of one is read.
    int petSlot = in.readByte();
    if (petSlot >= 0) worn.pet = readWornPet(in, petSlot);
    // -1 stands for parts not sent. Those beyond the seventh are read but not kept: of nine, two
    // are read over so that the reader stays in step.
    worn.fashion.fill(-1);
    int count = in.checkedCount(in.readByte(), 2);
    for (int i = 0; i < count; ++i) {
        int part = in.readShort();
        if (i < int(worn.fashion.size())) worn.fashion[i] = int16_t(part);
    }
    return worn;
}

bool hasOption(const MainItem& item, int id) { return std::ranges::count(item.mInfo, id, &MainInfoItem::id) > 0; }

// Stones of the first kinds glow weakly, those of the next ones strongly.
void lightGems(Player& player, const MainItem& item) {
    // 25 gives 0, 30 gives 1 and -1 puts the slot out; any other picture leaves the slot as it is.
    // The shorter of the two lists sets the limit.
    for (std::size_t i = 0; i < std::min(item.moreContenGem.size(), player.slotGem.size()); ++i) {
        int gem = item.moreContenGem[i].idimage;
        if (gem == -1) player.slotGem[i] = -1;
        if (gem >= 23 && gem <= 27) player.slotGem[i] = 0;
        if (gem >= 28 && gem <= 32) player.slotGem[i] = 1;
    }
}

void hangEffects(Player& player, const MainItem& item) {
    // Indexed by type_Only_Item, so type 0 hangs effect 1, type 1 effect 2 and type 2 effect 0.
    // Other types return before the lookup.
    constexpr int effects[] = {1, 2, 0}; // of jacket, trousers and hat
    if (item.type_Only_Item < 0 || item.type_Only_Item >= int(std::size(effects))) return;
    for (const MainInfoItem& option : item.mInfo)
        if (option.id == glowOption) player.addEffectCharWearing(effects[item.type_Only_Item], option.value);
}

void takeOver(Player& player, const Wearing& worn) {
    // Slots and items are rebuilt from nothing, so what was taken off doesn't linger. The keys are
    // slot numbers as text, and the pet comes in under its own Id.
    Item::VecEquipPlayer().clear();
    std::ranges::fill(player.slotGem, int8_t(-1));
    for (const WornItem& one : worn.items) {
        if (!one.item) continue;
        Item::VecEquipPlayer().put(std::to_string(one.slot), one.item);
        lightGems(player, *one.item);
        hangEffects(player, *one.item);
    }
    if (worn.pet) Item::VecEquipPlayer().put(std::to_string(worn.pet->Id), worn.pet);
}

void showPet(const Ref<Player>& player, const Ref<PetItem>& item) {
    constexpr int usualRows = 3; // of frames in its picture
    // The old pet leaves the list before the reference to it is dropped; in the other order there
    // would be nothing left to look for.
    GameScreen::Vecplayers().removeElement(GameScreen::pet());
    GameScreen::pet() = nullptr;
    if (player->pet == -1) return;
    // Without a pet item it falls back to 3 rows and picture 0.
    GameScreen::pet() =
        Pet::createPet(player, player->pet, item ? item->nFrameImgPet : usualRows, item ? item->petImageId : 0);
    if (GameScreen::pet()) GameScreen::addPlayer(GameScreen::pet());
}

void dress(const Ref<MainObject>& somebody, const Wearing& worn) {
    // The looks go by the place of a record, and end with the wings.
    constexpr std::size_t looks = MainTemplateItem::I_CANH + 1;
    std::vector<int8_t> parts(std::max(worn.items.size(), looks), -1);
    // Clears what hung on the wearer before. takeOver() hangs effects anew through hangEffects(),
    // so it has to run after this.
    somebody->isFootSnow = false;
    somebody->removeAllEffCharWearing();
    for (std::size_t i = 0; i < worn.items.size(); ++i) {
        const WornItem& one = worn.items[i];
        parts[i] = int8_t(one.part);
        if (one.slot == MainTemplateItem::I_GIAY && hasOption(*one.item, snowOption)) somebody->isFootSnow = true;
    }
    if (worn.pet) parts[MainTemplateItem::I_PET] = int8_t(worn.pet->type);
    somebody->setWearingEquip(parts);
    somebody->idPartFashion = worn.fashion;
}

// The own character can't be played without knowing what it wears.
void failToDress(const Ref<MainObject>& somebody) {
    if (somebody->isMainChar())
        Session_ME::close();
    else
        somebody->isRemove = true;
}

} // namespace

void ReadMessenge::charWearing(myReader& in) {
    Ref<MainObject> somebody = present(in.readShort(), MainObject::CAT_PLAYER);
    if (!somebody) return;
    Wearing worn;
    try {
        worn = readWearing(in);
    } catch (const std::exception&) {
        // dress() has not run yet, so the old looks are still in place. The exception is passed on
        // after the character has been dealt with.
        failToDress(somebody);
        throw;
    }
    dress(somebody, worn);
    bool isShownWorn = GameCanvas::subDialog().as<PetDialog>() && MsgDialog::isInven_Equip() == MsgDialog::EQUIP;
    // The open dialog goes by MsgDialog::pet(), which would otherwise stay the one worn before.
    if (worn.pet && isShownWorn && somebody->isMainChar()) MsgDialog::pet() = worn.pet;
    if (Ref<Player> player = somebody.as<Player>()) {
        takeOver(*player, worn);
        showPet(player, worn.pet);
    }
}

void ReadMessenge::khamNgoc(myReader& in) {
    int outcome = in.readByte();
    std::string text = in.readUTF();
    int id = in.readShort(), category = in.readByte();
    GameCanvas::end_Wait();
    TabRebuildItem::showResult(outcome, text);
    // The old stones are cleared whatever the outcome, and before the new piece is laid in. An id
    // of -1 lays nothing in.
    TabRebuildItem::vecGem().removeAllElements();
    if (id != -1 && category == MainObject::CAT_MATERIAL)
        TabRebuildItem::layIn(TabRebuildItem::itemRe, materialOf(id, 1));
}

} // namespace duskhold
