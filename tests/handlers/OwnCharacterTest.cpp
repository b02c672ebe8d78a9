/*
 * Sends the own character's sheet to ReadMessenge and checks what it sets: values, clan, life and
 * death, and skills on hot keys. A test changes a few members of a Sheet and calls arrive(), which
 * writes the message and has it read. The first arrival has to come before a test touches
 * GameScreen::player(). The last two tests are about how he plays by himself: which settings go
 * when a character is chosen, and how a stored record brings them back.
 */
#include "app/Client.h"
#include "app/GameCanvasScreens.h"
#include "app/MsgDialog.h"
#include "game/GameScreen.h"
#include "game/MainRMS.h"
#include "game/MapMessage.h"
#include "game/PaintInfoGameScreen.h"
#include "items/Item.h"
#include "login/SelectCharScreen.h"
#include "skills/MainListSkill.h"
#include "social/MainClan.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold::test {
namespace {

struct Sheet {
    int hp = 250, maxHp = 300;
    std::vector<std::pair<int, int>> attributes;
    std::vector<int> skills; // learned ones
    int clanIcon = -1;

    void arrive() const {
        myWriter out;
        out.writeShort(7);
        out.writeUTF("Duskwalker");
        for (int value : {hp, maxHp, 10, 20}) out.writeInt(value);
        for (int look : {1, 2, 9, 3}) out.writeByte(look);
        out.writeByte(int(attributes.size()));
        for (auto [id, value] : attributes) {
            out.writeByte(id);
            out.writeInt(value);
        }
        for (int value : {12, 345, 5, 6, 1, 2, 3, 4, 0, 0, 0, 0}) out.writeShort(value);
        // One flag for each skill, so a number in skills is the place of its flag. A number of 2 *
        // MaxSkill or more would be left out without a word.
        for (int skill = 0; skill < 2 * Player::MaxSkill; ++skill)
            out.writeByte(std::ranges::find(skills, skill) != skills.end());
        out.writeByte(-1);
        out.writeShort(0);
        // Sent in one byte, which read with a sign would be -88.
        out.writeByte(168);
        out.writeShort(clanIcon);
        // An icon of -1 stands for no clan, and the reader then expects the next field at once.
        if (clanIcon >= 0) {
            out.writeInt(1);
            out.writeUTF("dusk");
            out.writeByte(127);
        }
        out.writeUTF("");
        out.writeLong(0);
        out.writeByte(0); // fashion
        out.writeByte(0);
        myReader in(out.getData());
        make<ReadMessenge>()->mainCharInfo(in);
    }
};

class OwnCharacterTest : public testing::Test {
protected:
    OwnCharacterTest() {
        for (HotKey& key : keys()) key.type = HotKey::EMPTY;
    }
    static Player::HotKeys& keys() { return Player::mhotkey()[0]; }

    Client client;
};

TEST_F(OwnCharacterTest, HasASheet) {
    Sheet sheet;
    // Five attributes are sent, but mInfoChar gets three. 1234 counts hundredths and is shown as
    // "12.34" in mKhangChar, and 70'000 would not fit into 16 bits.
    sheet.attributes = {{16, 1234}, {23, 5}, {20, 500}, {26, 1}, {0, 70'000}};
    sheet.clanIcon = 4;
    sheet.arrive();
    // Used again after the second arrival, so the test counts on the message filling this Player
    // and not making a new one.
    const Player& player = *GameScreen::player();
    EXPECT_EQ(player.name, "duskwalker");
    EXPECT_EQ(player.Lv, 12);
    EXPECT_EQ(Player::maxInven(), 168) << "a large bag is no negative one";
    EXPECT_EQ(Player::mTiemnang()[0][3], 4);
    EXPECT_EQ(Player::mKhangChar()[0], "12.34");
    EXPECT_EQ(Player::mKhangChar()[1], "0");
    ASSERT_EQ(Player::mInfoChar().size(), 3u);
    EXPECT_EQ(Player::mInfoChar()[2].value, 70'000);
    EXPECT_EQ(player.myClan->shortName, "DUSK");
    EXPECT_EQ(player.idMatna, -1);
    EXPECT_EQ(Player::mKillPlayer()[1], MainListSkill::mSkillAllClasses(MainObject::PHAPSU, 1))
        << "his skills cool down, whether their list came before him or after";

    // A sheet without a clan leaves the one known before, and a second sheet does not add him to
    // the list again.
    sheet.clanIcon = -1;
    sheet.arrive();
    EXPECT_TRUE(player.myClan);
    EXPECT_EQ(GameScreen::Vecplayers().size(), 1);
}

TEST_F(OwnCharacterTest, ComesBackToLife) {
    Sheet().arrive();
    Player& player = *GameScreen::player();
    for (auto [hp, action] : {std::pair{0, MainObject::AC_DIE}, {250, MainObject::AC_STAND}}) {
        // Laid down before both cases: a sheet with 0 hit points leaves him so, one with 250
        // raises him.
        player.Action = MainObject::AC_DIE;
        Sheet sheet;
        sheet.hp = hp;
        sheet.arrive();
        EXPECT_EQ(player.Action, action) << hp;
    }
}

TEST_F(OwnCharacterTest, FindsLearnedSkillsOnEmptyKeys) {
    constexpr int none = -1;
    // Learned skills go to the empty keys from the left, and one that has a key gets no second:
    // with 0 on the middle key, 1 takes the first. 9 gets none though the third is free, and full
    // keys stay as they are.
    struct {
        std::array<int, 3> before;
        std::vector<int> skills;
        std::array<int, 3> after;
    } cases[] = {
        {{none, none, none}, {0, 2, 9}, {0, 2, none}},
        {{none, 0, none}, {0, 1}, {1, 0, none}},
        {{0, none, none}, {0, 1}, {0, 1, none}},
        {{5, 6, 7}, {0}, {5, 6, 7}},
    };
    Sheet().arrive(); // the first one brings the stored keys
    for (const auto& one : cases) {
        for (int i = 0; i < 3; ++i)
            keys()[i].setHotKey(one.before[i], one.before[i] == none ? HotKey::EMPTY : HotKey::SKILL, 0);
        Sheet sheet;
        sheet.skills = one.skills;
        sheet.arrive();
        for (int i = 0; i < 3; ++i)
            EXPECT_EQ(keys()[i].type == HotKey::SKILL ? keys()[i].id : none, one.after[i]) << i;
    }
}

TEST_F(OwnCharacterTest, AnotherOneHasHabitsOfHisOwn) {
    Sheet().arrive();
    auto choose = [](int id) {
        SelectCharScreen::VecSelectChar() = {make<MainObject>(id, MainObject::CAT_PLAYER, "An", 0, 0)};
        // The list holds one character, whom commandTab(0, -1) picks; the updates give the choice
        // time to go through. The checks below run after each choice, so the settings have to be
        // off even when the same character comes back.
        GameCanvas::selectChar()->commandTab(0, -1);
        for (int tick = 0; tick < 20; ++tick) GameCanvas::selectChar()->update();
        EXPECT_FALSE(Player::isAutoHPMP() || Player::isAutoBuff() || Player::autoItem());
        EXPECT_EQ(MsgDialog::mHPMP(), MsgDialog::usualHPMP);
    };
    // Makes 5 the one who plays, so that the next choice of 5 is a return. That one keeps his
    // hunting ground, while 6 must find none.
    choose(5);
    MainRMS::setLoadRMS(MainRMS::AUTO, Bytes{1, 40, 30, 1, 2, 0, 2, 1});
    Player::autoFire().hunt();
    Player::autoFire().settle(*GameScreen::player());
    choose(5);
    EXPECT_TRUE(Player::autoFire().ground()) << "he comes back after a lost line, and hunts on there";
    choose(6);
    EXPECT_FALSE(Player::autoFire().ground() || Player::autoFire().isRunning());
}

TEST_F(OwnCharacterTest, RemembersHowItPlaysByItself) {
    // The record has 11 bytes, and its last three, 1, 0, 1, are for the first three slots. The
    // fourth is not in it and keeps the true it has here, which gives "1011".
    MsgDialog::Autobuff() = {{0, false, 0}, {1, false, 1}, {2, false, 2}, {3, true, 3}};
    MainRMS::setLoadRMS(MainRMS::AUTO, Bytes{1, 40, 30, 1, 2, 0, 2, 1, 1, 0, 1});
    EXPECT_EQ(MsgDialog::mHPMP(), (std::array{40, 30}));
    EXPECT_EQ(Player::autoItem(), (AutoGetItem{2, 2, 0, false}));
    std::string on;
    for (const auto& slot : MsgDialog::Autobuff()) on += slot.isOn ? '1' : '0';
    EXPECT_EQ(on, "1011") << "an older record is shorter";
    // Each choice is told with its own name.
    const auto& text = MainRMS::showAuto();
    // The values 2, 2, 0 are those of the AutoGetItem above. The first two rows share a value, so
    // each has to look up its text in its own row.
    for (auto [row, value] : {std::pair{0, 2}, {1, 2}, {2, 0}})
        EXPECT_TRUE(text.find(T().mAutoItem[row] + T().mValueAutoItem[row][value]) != text.npos) << text;
    EXPECT_FALSE(GameCanvas::currentDialog());
    GameCanvas::game()->Show();
    // The summary is told once: the second call has nothing more to tell.
    EXPECT_TRUE(MainRMS::tellOfAuto());
    client.stage.shoot("auto-summary");
    EXPECT_FALSE(MainRMS::tellOfAuto());

    // An empty record is accepted and a broken one throws, but neither may switch off what the
    // full record has set. The bytes therefore have to be read completely before one of them
    // counts.
    MainRMS::setLoadRMS(MainRMS::AUTO, {});
    EXPECT_ANY_THROW(MainRMS::setLoadRMS(MainRMS::AUTO, Bytes{0, 1}));
    EXPECT_TRUE(Player::isAutoHPMP()) << "half of a record is none";
    MainRMS::setLoadRMS(MainRMS::TOUCH, Bytes{1, 0});
    EXPECT_FALSE(PaintInfoGameScreen::isShowInfoAuto());
    // A kind of record that the client does not know is passed over without an exception.
    MainRMS::setLoadRMS(77, Bytes{1});
}

} // namespace
} // namespace duskhold::test
