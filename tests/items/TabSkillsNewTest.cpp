/*
 * Checks how saved bytes become the quick slots, with defaults where the bytes don't do, and the
 * text that tells what attribute points give.
 */
#include "items/TabSkillsNew.h"

#include "app/Client.h"
#include "game/GameScreen.h"
#include "items/MainItem.h"
#include "items/TabInfoChar.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold::test {
namespace {

const HotKey empty{0, HotKey::EMPTY, 0}, attack{0, HotKey::SKILL, 0};

TEST(TabSkillsNewTest, TakesOverWholeRecordsOfTheQuickSlotsOnly) {
    Client client;
    GameScreen::player() = make<Player>(1, 0, "me", 0, 0);
    Bytes record;
    // Four bytes for each of 15 slots, three pages of five. The first two make the number 256 + i,
    // so the last slot, [2][4], gets 270.
    for (int i = 0; i < 15; ++i) record.insert(record.end(), {1, uint8_t(i), uint8_t(i % 2), uint8_t(i % 3 == 0)});
    TabSkillsNew::loadSkill(record);
    EXPECT_EQ(Player::mhotkey()[0][0], (HotKey{256, HotKey::SKILL, 1}));
    EXPECT_EQ(Player::mhotkey()[2][4], (HotKey{270, HotKey::SKILL, 0}));

    Ref<MainItem> potion = make<MainItem>();
    potion->ItemCatagory = MainObject::CAT_POTION;
    potion->Id = 9;
    Item::VecInvetoryPlayer() = {potion};
    for (int level : {1, 5}) {
        GameScreen::player()->Lv = int16_t(level);
        // One byte less than 15 * 4, so the record isn't whole and the slots get their defaults;
        // the potion is put in at level 5 but not at level 1.
        record.resize(59);
        TabSkillsNew::loadSkill(record);
        for (const Player::HotKeys& page : Player::mhotkey()) {
            EXPECT_EQ(page[1], empty);
            EXPECT_EQ(page[2], attack);
        }
        EXPECT_EQ(Player::mhotkey()[0][4], level > 1 ? (HotKey{9, HotKey::POTION, Item::HP}) : empty);
    }
}

TEST(TabInfoCharTest, TellsWhatPointsGive) {
    Client client;
    const Texts& t = T();
    // The first percentage is 0.02 for each point: 5 points give 0.1 and 2 give 0.04.
    struct {
        int attribute, clazz, points;
        std::string text;
    } cases[] = {
        {0, MainObject::PHAPSU, 5, "\n" + t.chimang + "+0.1%\n" + t.tatcasatthuong + "+1%"},
        {1, MainObject::SONGKIEM, 2, "\n" + t.nedon + "+0.04%\n" + t.phongthu + "+0.2%\n" + t.phongthu + "+44"},
        {2, MainObject::KIEMSI, 1, "\n" + t.phansatthuong + "+0.02%\n" + t.mau + "+320"},
    };
    for (auto& [attribute, clazz, points, text] : cases)
        EXPECT_EQ(TabInfoChar::infoShow(attribute, clazz, points), text);
}

} // namespace
} // namespace duskhold::test
