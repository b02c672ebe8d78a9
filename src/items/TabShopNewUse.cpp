// Using things, and moving them between the bag, the chest, pets and the workshop.
#include "items/TabShopNew.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/InputDialog.h"
#include "app/Menu2.h"
#include "app/MsgDialog.h"
#include "app/iCommand.h"
#include "automation/ModManager.h"
#include "automation/SkillWheel.h"
#include "game/GameScreen.h"
#include "game/PaintInfoGameScreen.h"
#include "items/MainTemplateItem.h"
#include "items/PetItem.h"
#include "items/TabRebuildItem.h"
#include "items/TabScreenNew.h"
#include "items/TabSkillsNew.h"
#include "items/TypedAmount.h"
#include "net/GlobalService.h"
#include "skills/FrameImage.h"
#include "skills/Skill.h"
#include "social/MainHelp.h"
#include "texts/T.h"
#include "world/ObjectData.h"
#include "world/Player.h"

namespace duskhold {

namespace {
// Potions and materials count their pieces in numPotion, so the chest has to ask for an amount.
// Anything else moves as one piece.
bool isStack(const MainItem& item) {
    return item.ItemCatagory == MainObject::CAT_POTION || item.ItemCatagory == MainObject::CAT_MATERIAL;
}
} // namespace

// --- using ---

void TabShopNew::use(const Thing& item) {
    Ref<Player> player = GameScreen::player();
    if (!player) return;
    std::optional<MainHelp::Event> event;
    // Materials and most potions leave the switch and share the closing steps below it. The other
    // cases return on their own: a quest item or ID_TEM_VE_MUA_BAN neither resets the info time
    // nor reports an event.
    switch (item->ItemCatagory) {
    case MainObject::CAT_QUEST_ITEM: return GameCanvas::start_Ok_Dialog(T().khongthedung);
    case MainObject::CAT_MATERIAL:
        GlobalService::doUseMaterial(item->Id);
        event = MainHelp::Event::ItemUsed;
        break;
    case MainObject::CAT_POTION:
        if (item->typePotion == Item::ID_TEM_VE_MUA_BAN) {
            // While the player is already selling, this choice does nothing.
            if (!player->isSelling()) GameScreen::doSellItem();
            return;
        }
        // Decided before drink() is called, from the delay as it stood when the player asked. An
        // HP potion used while its delay still runs reports no event.
        if (item->typePotion == Item::HP && Player::timeDelayPotion()[Item::HP].value <= 0)
            event = MainHelp::Event::PotionUsed;
        // Types up to and including MP go through the player's own drink(); those above go
        // straight to the server by Id.
        if (item->typePotion > Item::MP)
            GlobalService::Use_Potion(item->Id);
        else
            player->drink(*item);
        break;
    default: return useEquipment(item);
    }
    timePaintInfo() = 0;
    GameCanvas::end_Dialog();
    if (event) MainHelp::onEvent(*event);
}

void TabShopNew::useEquipment(const Thing& item) {
    // Types beyond TYPE_VUKHI4 are not put to slotOf and are sent with slot 0. The max() below
    // turns a negative answer of slotOf into 0 as well.
    bool hasSlot = item->type_Only_Item <= MainTemplateItem::TYPE_VUKHI4;
    int slot = hasSlot ? MainTemplateItem::slotOf(item->type_Only_Item) : 0;
    // A ring fits either of two slots, so nothing is sent yet: the entries of chooseRing send the
    // request with the slot that the player picks.
    if (slot == MainTemplateItem::RING) return chooseRing(item);
    // When this returns false, the info and the dialog stay as they are and no event is reported.
    if (!GlobalService::Use_Item(item, std::max(slot, 0))) return;
    timePaintInfo() = 0;
    GameCanvas::end_Dialog();
    MainHelp::onEvent(MainHelp::Event::ItemUsed);
}

// Shows with each hand the ring that is there.
void TabShopNew::chooseRing(const Thing& item) {
    // The command runs after chooseRing has returned, so it must hold item and slot by value.
    auto entry = [&](const std::string& caption, int slot) {
        Ref<iCommand> choice = make<iCommand>(caption, [item, slot] { GlobalService::Use_Item(item, slot); });
        // Worn things are looked up by the slot number as text, slot 3 under "3". An empty slot
        // gives no icon and the entry keeps its caption alone.
        Thing worn = Item::VecEquipPlayer().get(std::to_string(slot));
        Ref<mImage> icon = worn ? ObjectData::getImageItem(worn->imageId) : nullptr;
        if (icon) choice->setFraCaption(make<FrameImage>(icon, icon->getWidth(), icon->getHeight()));
        return choice;
    };
    GameCanvas::menu2()->startAt(
        {entry(T().leftRing, MainTemplateItem::I_NHAN1), entry(T().rightRing, MainTemplateItem::I_NHAN2)},
        Menu2::CENTER, T().Ring);
}

void TabShopNew::chooseKey(const Thing& item) {
    TabSkillsNew::chooseKey([item](int slot) {
        constexpr int mainSlot = 2;
        // Index 2, the third slot, is closed to potions. It is the one that
        // TabSkillsNew::loadSkill fills with a skill when it gets no valid record.
        if (slot == mainSlot) return GameCanvas::start_Ok_Dialog(T().khongganmauvaophimnay);
        Player::mhotkey().at(Player::levelTab()).at(slot).setHotKey(item->Id, HotKey::POTION, item->typePotion);
        // The slot holds a potion now, so the wheel must drop the skill it was given for this slot
        // in TabSkillsNew::doMenu.
        SkillWheel::giveKey(slot, SkillWheel::empty);
        // Has to follow the change of the slot, because saveSkill writes out mhotkey as it stands
        // at that moment.
        TabSkillsNew::saveSkill();
        MainHelp::onEvent(MainHelp::Event::KeyAssigned);
    });
    // The menu is open by now, but no slot is chosen. KeyAssigned follows later from the action
    // above, if the player picks one.
    MainHelp::onEvent(MainHelp::Event::KeyListOpened);
    Ref<MainHelp> help = GameScreen::help();
    GameCanvas::menu2()->isHelp = help && help->isAbout(item);
}

void TabShopNew::other(const Thing& item) {
    constexpr int fromBag = 6;
    GlobalService::DoKhacItem(fromBag, item);
}

// --- the chest ---

void TabShopNew::putAway(const Thing& item) {
    if (isStack(*item)) return askAmount(item, SET_CHEST, T().nhapsoluongcancat, T().tabhanhtrang);
    GlobalService::Update_Char_Chest(SET_CHEST, item, 1);
}

void TabShopNew::takeOut(const Thing& item) {
    if (isStack(*item)) return askAmount(item, GET_CHEST, T().nhapsoluongcanlay, T().chest);
    GlobalService::Update_Char_Chest(GET_CHEST, item, 1);
}

// Serves both directions: `type` selects the caption of the button and goes on to the server. The
// command runs later, so it keeps its own item and type.
void TabShopNew::askAmount(const Thing& item, int type, const std::string& question, const std::string& title) {
    Ref<iCommand> confirm = make<iCommand>(type == SET_CHEST ? T().catvao : T().layra, [item, type] {
        Ref<InputDialog> form = GameCanvas::currentDialog().as<InputDialog>();
        std::string text = form ? form->getText() : "";
        // Nothing typed means one piece; otherwise typedAmount must accept the text. The amount is
        // then cut to what is there: with numPotion 30, a typed 50 becomes 30. With numPotion 0
        // the inner max() still lets 1 through.
        std::optional<int> pieces = text.empty() ? 1 : typedAmount(text);
        if (!pieces) return GameCanvas::start_Ok_Dialog(T().nhapsai);
        // Whoever types more than there are means all.
        GlobalService::Update_Char_Chest(type, item, std::min(*pieces, std::max(item->numPotion, 1)));
        GameCanvas::end_Dialog();
    });
    GameCanvas::setDialog(make<InputDialog>(question, confirm, true, title));
}

// --- pets ---

void TabShopNew::hatchPet(const Thing& item) { GlobalService::Update_Pet_Container(DEPOSIT_PET, item); }
void TabShopNew::withdrawPet(const Thing& item) { GlobalService::Update_Pet_Container(WITHDRAW_PET, item); }

void TabShopNew::showPet(const Thing& item) {
    Ref<PetItem> pet = item.as<PetItem>();
    if (!pet) return;
    GameCanvas::start_Pet_Info(pet, MsgDialog::INVEN);
    // Must come after start_Pet_Info: showFoodPet takes the pet from MsgDialog::pet() and returns
    // if there is none.
    showFoodPet();
}

void TabShopNew::showFoodPet() {
    if (!MsgDialog::pet()) return;
    // A second page over the player's items, in the mode for pet food. It needs petCur, because
    // feed and feedOnAndOn do nothing without it.
    Ref<TabShopNew> bag = make<TabShopNew>(Item::Items(), INVENTORY, T().choan, ShopKind::NONE, INVEN_FOOD_PET);
    bag->petCur = MsgDialog::pet();
    GameCanvas::foodPet() = make<TabScreenNew>(TabScreenNew::Tabs{bag});
    GameCanvas::foodPet()->Show(GameCanvas::currentScreen());
}

// A meal is gone at once: the player is asked about one that he may miss.
void TabShopNew::feed(const Thing& item) {
    if (!petCur) return;
    // Pet and place are fixed when the question is asked, so a later change of petCur cannot send
    // the meal to another pet.
    auto eat = [item, pet = petCur->Id, place = MsgDialog::isInven_Equip()] {
        GlobalService::Pet_Eat(pet, item, place);
    };
    // Whatever is not CAT_ITEM, and plain equipment, is eaten without a question. Other equipment
    // needs the player's consent.
    if (item->ItemCatagory != MainObject::CAT_ITEM || item->isPlainEquipment()) return eat();
    ask(T().choan + " " + item->itemName + "?", T().choan, eat);
}

void TabShopNew::feedOnAndOn(const Thing& item) {
    if (petCur) ModManager::toggleSpamFeedPet(petCur, item);
}

// --- the workshop ---

void TabShopNew::leaveToWorkshop() {
    // Where longwidth() is 0 the selection stays as it is.
    if (longwidth() > 0) select(-1);
}

void TabShopNew::layInWorkshop(const Thing& item) {
    constexpr int layIn = 0;
    // A false answer leaves the selection and itemDaMayMan alone. After a true one, a material is
    // also laid into itemDaMayMan here; for other categories just the request goes out.
    if (!GlobalService::Rebuild_Item(layIn, item)) return;
    if (item->ItemCatagory == MainObject::CAT_MATERIAL) TabRebuildItem::layIn(TabRebuildItem::itemDaMayMan, item);
    leaveToWorkshop();
}
void TabShopNew::takeFromWorkshop(const Thing& item) {
    constexpr int takeOut = 1;
    // Unlike in layInWorkshop the answer is not looked at: the selection is dropped either way.
    GlobalService::Rebuild_Item(takeOut, item);
    leaveToWorkshop();
}
void TabShopNew::joinMaterial(const Thing& item) {
    // Joining uses the same Rebuild_Item with codes 4 and 6, where laying in and taking out above
    // use 0 and 1.
    constexpr int layIn = 4;
    GlobalService::Rebuild_Item(layIn, item);
    leaveToWorkshop();
}
void TabShopNew::takeMaterialBack(const Thing& item) {
    constexpr int takeOut = 6;
    GlobalService::Rebuild_Item(takeOut, item);
    leaveToWorkshop();
}
void TabShopNew::transferTier(const Thing& item) { GlobalService::Replace_Item(0, item); }
void TabShopNew::upgradeWing(const Thing& item) {
    constexpr int layIn = 2;
    GlobalService::Rebuild_Wing(layIn, 0, item);
}

// The piece of equipment that gets gems or a socket.
void TabShopNew::choosePiece(const Thing& item) {
    TabRebuildItem::layIn(TabRebuildItem::itemRe, item);
    leaveToWorkshop();
}

void TabShopNew::addGem(const Thing& item) {
    // Beside the first one.
    int more = isTypeShop == SHOP_KHAM_NGOC ? 2 : 0;
    int laidIn = 0;
    // isSame adds 1 or 0, so the sum is how many pieces of this very gem are laid in already.
    for (const Thing& gem : TabRebuildItem::vecGem()) laidIn += item->isSame(gem);
    // The size is tested before adding: with `more` at 2 a third gem still goes in and a fourth is
    // refused, with 0 there is room for one. The second test keeps the player from laying in more
    // pieces than he has: with numPotion 2, the third of a kind is refused.
    if (TabRebuildItem::vecGem().size() > more || laidIn >= item->numPotion)
        return GameCanvas::start_Ok_Dialog(T().khongbothem);
    TabRebuildItem::addGem(item);
    leaveToWorkshop();
}

void TabShopNew::addGems(const Thing& item) {
    constexpr int needed = 5;
    // Emptied first, so that the five below do not join older gems. This also happens when there
    // are too few: with four pieces the places are cleared and then the dialog appears.
    TabRebuildItem::vecGem().removeAllElements();
    TabRebuildItem::layIn(TabRebuildItem::itemRe, nullptr);
    if (item->numPotion < needed) return GameCanvas::start_Ok_Dialog(T().hetNgoc);
    for (int i = 0; i < needed; ++i) TabRebuildItem::addGem(item);
    leaveToWorkshop();
}

void TabShopNew::removeGem(const Thing& item) {
    // With SHOP_KHAM_NGOC different gems may lie side by side, so this one alone is taken out.
    // Elsewhere the whole list is emptied.
    if (isTypeShop == SHOP_KHAM_NGOC)
        TabRebuildItem::removeKhamNgoc(*item);
    else
        TabRebuildItem::vecGem().removeAllElements();
    timePaintInfo() = 0;
}

void TabShopNew::layInMaterial(const Thing& item) {
    // Once the request is accepted itemRe is emptied, whereas layInMedal puts the medal there. A
    // refused request leaves itemRe alone, but the info time starts anew in either case.
    if (GlobalService::Hop_rac(0, item)) TabRebuildItem::layIn(TabRebuildItem::itemRe, nullptr);
    timePaintInfo() = 0;
}
void TabShopNew::removeMaterial(const Thing& item) {
    GlobalService::Hop_rac(1, item);
    timePaintInfo() = 0;
}
void TabShopNew::layInMedal(const Thing& item) {
    if (GlobalService::Hop_rac(0, item)) TabRebuildItem::layIn(TabRebuildItem::itemRe, item);
    timePaintInfo() = 0;
}

} // namespace duskhold
