/*
 * Builds made-up items, quests and skills, opens the pages of the character menu over them, and
 * checks their buttons, texts and the running time of a thing. The item and quest builders feed a
 * filler that writes straight into the client's static lists, which the pages then read. Those
 * lists outlive a single page or round, so the filler empties the ones it adds to before it
 * starts. A Playing client is set up first in each test, and the data is in place before the page
 * opens.
 */
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/iCommand.h"
#include "game/PaintInfoGameScreen.h"
#include "items/MainItem.h"
#include "items/MainQuest.h"
#include "items/MainTemplateItem.h"
#include "items/TabScreenNew.h"
#include "items/TabShopNew.h"
#include "items/TabSkillsNew.h"
#include "login/Playing.h"
#include "skills/Skill.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold::test {
namespace {

constexpr int pages = 6;

// Every third index, 0 included, gives equipment and the others give potions. For example 4 is a
// stack of four MP potions with the long name, while 6 is a sword of colour 1 and tier 6 whose
// first value is 126.
Ref<MainItem> thing(int i) {
    Ref<MainItem> item = make<MainItem>();
    item->Id = i;
    if (i % 3) {
        item->ItemCatagory = MainObject::CAT_POTION;
        item->itemName = i % 2 ? "Bình máu" : "Bình năng lượng siêu cấp";
        item->typePotion = i % 2 ? Item::HP : Item::MP;
        item->content = "Hồi 200 máu cho người uống trong nháy mắt.";
        item->numPotion = i;
    } else {
        item->ItemCatagory = MainObject::CAT_ITEM;
        item->itemNameExcludeLv = "Kiếm Hoàng Hôn";
        item->type_Only_Item = MainTemplateItem::TYPE_VUKHI1;
        item->colorNameItem = i % 5;
        item->tier = i % 14;
        item->LvItem = 20;
        item->mInfo = {{0, 120 + i}, {1, 1250}};
    }
    // Comes after the fields are filled. Whoever changes a field later calls it again, as the test
    // of the lasting time does after setting timeUse.
    item->setContent();
    return item;
}

Ref<MainQuest> quest(int i) {
    Ref<MainQuest> quest = make<MainQuest>();
    quest->ID = i;
    quest->name = "Tìm thanh kiếm " + std::to_string(i);
    quest->strShortDetail = "Gặp trưởng làng rồi diệt lũ sói ở cánh đồng phía bắc.";
    quest->strDetailHelp = quest->strShortDetail;
    quest->typeQuest = MainQuest::Q_KILL_MONSTER;
    quest->goals = {{1, 10, 3}};
    return quest;
}

// Fills all lists of the own character with so many things.
void own(int count) {
    // The lists are static and still hold the things of the previous count, so without this a page
    // meant to be empty would show old ones.
    Item::VecInvetoryPlayer().removeAllElements();
    Item::VecEquipPlayer().clear();
    for (MainQuest::Quests* quests :
         {&MainQuest::vecQuestDoing_Main(), &MainQuest::vecQuestDoing_Sub(), &MainQuest::vecQuestFinish()}) {
        quests->removeAllElements();
        // At most nine quests go into each of the three lists, so a count of 126 gives 27 in all.
        // The lists get separate objects, though the IDs 0 to 8 repeat between them.
        for (int i = 0; i < std::min(count, 9); ++i) quests->addElement(quest(i));
    }
    mVector<Ref<Skill>> skills;
    Player::mInfoChar().clear();
    for (int i = 0; i < count; ++i) {
        Item::VecInvetoryPlayer().addElement(thing(i));
        // The index times three is always a multiple of three, so thing() returns equipment and
        // never a potion. Slot "4" gets thing(12), with colour 2 and tier 12.
        if (i < 15) Item::VecEquipPlayer().put(std::to_string(i), thing(i * 3));
        // The first number is an index into infoItems, so the loop stops adding at its size. The
        // caller must fill infoItems before this runs; with its six entries, a count of 126 still
        // gives only the values 0 to 5.
        if (i < int(Item::infoItems().size())) Player::mInfoChar().push_back({i, 1234});
        Ref<Skill> skill = make<Skill>();
        skill->Id = i;
        skill->name = "Chém gió";
        skill->detail = "Một nhát chém vào mục tiêu.";
        skill->typePaint = i % 2 == 0;
        skills.addElement(skill);
    }
    Player::mCurentLvSkill().fill(count ? 3 : 0);
    Player::diemTiemNang() = Player::diemKyNang() = count;
    TabSkillsNew::setXYSkill(skills);
}

// The page as it stands after the first thing on it was chosen.
void show(Playing& playing, int page) {
    // The tab is set before Show, so that the screen opens on the wanted page.
    GameCanvas::AllInfo()->selectTab = page;
    GameCanvas::AllInfo()->Show(GameCanvas::game());
    playing.stage.press(host::Key::Down);
    playing.stage.step(8);
}

// The second page of the equipment follows after the last slot of the first one.
TEST(PagesTest, TheMountIsLookedAtByKeysAlone) {
    constexpr int equipment = 1, slots = 12, mount = 9;
    GameServer server;
    Playing playing(server, 480, 320);
    playing.hear([](practice::Player& player) { player.character->mount = 2; });
    GameCanvas::AllInfo()->selectTab = equipment;
    GameCanvas::AllInfo()->Show(GameCanvas::game());
    // This makes 22 presses: one to step onto the first slot, twelve to pass the first page and
    // nine to reach the mount.
    for (int i = 0; i <= slots + mount; ++i) playing.stage.press(host::Key::Right);
    playing.stage.press(host::Key::Return);
    EXPECT_TRUE(playing.shows(GameCanvas::showMount));
}

// In the bag, on the character, and of an egg with the pet keeper.
TEST(PagesTest, TheTimeThatAThingLastsRunsWhileItsTextIsOpen) {
    GameServer server;
    Playing playing(server, 480, 320);
    // Zero is a multiple of three, so this is equipment. The text is set again below because
    // timeUse changes after thing() has built it.
    Ref<MainItem> item = thing(0);
    item->timeUse = 90;
    item->setContent();
    // The bag, the pet container and the equipment all hold the same object, so its remaining time
    // carries on from one screen to the next.
    Item::VecInvetoryPlayer() = Item::VecPetContainer() = {item};
    Item::VecEquipPlayer().put("0", item);
    GameCanvas::shopNpc() = make<TabScreenNew>(TabScreenNew::Tabs{make<TabShopNew>(
        Item::Items(), MainTabNew::PET_KEEPER, "Pets", ShopKind::NONE, TabShopNew::INVEN_AND_PET_KEEPER)});
    // Lives outside the loops because the time is not reset between screens: the first shows 90
    // and 89 minutes, the second 88 and 87, the third 86 and 85.
    int minutes = item->timeUse;
    for (auto [screen, page] :
         {std::pair{GameCanvas::AllInfo(), 0}, {GameCanvas::AllInfo(), 1}, {GameCanvas::shopNpc(), 0}}) {
        screen->selectTab = page;
        screen->Show(GameCanvas::game());
        playing.stage.press(host::Key::Right);
        playing.stage.step(20);
        for (int i = 0; i < 2; ++i) {
            // Taken anew in each round, since the steps at the end of a round may rebuild the
            // lines that the reference points to.
            const auto& lines = TabScreenNew::shownTab()->mPlusContent;
            ASSERT_FALSE(lines.empty());
            EXPECT_EQ(lines[0].info, T().thoigianconlai + PaintInfoGameScreen::getStringTime(minutes));
            // The clock is held, so the minute passes by this call and not by waiting. The steps
            // after it let the page renew its text.
            host::HeldClock::advance(60);
            playing.stage.step(2);
            --minutes;
        }
    }
}

// Every page with nothing, one thing and many, on a narrow, a small and a large screen.
TEST(PagesTest, ShowWhatTheCharacterHas) {
    constexpr std::pair<int, int> sizes[] = {{320, 320}, {480, 320}, {1024, 600}};
    GameServer server;
    Playing playing(server, 480, 320);
    playing.stage.host.screen.setSmallest(320, 200); // as phones have it
    for (auto [width, height] : sizes) {
        playing.stage.host.screen.setResolution(width, height);
        playing.stage.step(3);
        // Must come before own(), which sizes the character's values by this list. The things made
        // by thing() refer to entries 0 and 1.
        Item::infoItems() = {{"Sát thương vật lý", 0, 0}, {"Sát thương độc", 0, 0}, {"Sát thương lửa", 0, 0},
                             {"Phòng thủ", 1, 0},         {"Chí mạng", 5, 1},       {"Máu tối đa", 3, 0}};
        for (Language language : {Language::Vietnamese, Language::English}) {
            // Leaves English for the width of 480 and Vietnamese for 320 and 1024. That makes
            // three runs of three counts and six pages, or 54 pictures.
            if ((width == 480) != (language == Language::English)) continue; // the others are alike
            setLanguage(language, true);
            Player::init();
            for (int count : {0, 1, 126}) {
                own(count);
                for (int page = 0; page < pages; ++page) {
                    show(playing, page);
                    Ref<MainTabNew> shown = TabScreenNew::shownTab();
                    std::string title = "page-" + std::to_string(width) +
                                        (language == Language::English ? "-en-" : "-vi-") + std::to_string(count) +
                                        "-" + std::to_string(page);
                    playing.stage.shoot(title);
                    for (const Ref<iCommand>& button : shown->vecListCmd) {
                        // The position of a page's button is its centre, so half its size is added
                        // to find the right and lower edges.
                        EXPECT_LE(button->xCmd + button->wimgCmd / 2, GameCanvas::w()) << title;
                        EXPECT_LE(button->yCmd + button->himgCmd / 2, GameCanvas::h()) << title;
                    }
                    // Pages 2 and 5 leave the name empty whatever the character has. The other
                    // four must have one as soon as there is a single thing, and none when the
                    // count is 0.
                    bool tellsOfThings = page != 2 && page != 5;
                    EXPECT_EQ(!shown->name.empty(), count > 0 && tellsOfThings) << title;
                }
            }
        }
    }
}

} // namespace
} // namespace duskhold::test
