/*
 * Sends the messages that describe players, monsters and NPCs, and the catalogue of monsters, to
 * ReadMessenge, then looks at the figures and tables they fill. A message is built as bytes first,
 * so that a test can send it whole, several times or cut off at each possible length. What arrives
 * lands in shared places, above all the list of GameScreen, and stays there until a test empties
 * it. Many checks are therefore about repetition: a second message has to renew what is known and
 * must not add a second figure or a second pet.
 */
#include "app/Client.h"
#include "app/GameCanvasScreens.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/MapMessage.h"
#include "handlers/ReadMessenge.h"
#include "platform/myWriter.h"
#include "skills/EffectCharWearing.h"
#include "skills/EffectSkill.h"
#include "social/MainClan.h"
#include "world/MainMonster.h"
#include "world/Monster_Skill.h"
#include "world/Other_Players.h"
#include "world/Pet.h"
#include "world/Player.h"

namespace duskhold::test {
namespace {

constexpr int PLAYER = MainObject::CAT_PLAYER, MONSTER = MainObject::CAT_MONSTER, NPC = MainObject::CAT_NPC;

using Reader = void (ReadMessenge::*)(myReader&);

class ObjectMessagesTest : public testing::Test {
protected:
    // Lets a test write a message in place and keep its bytes, to be sent more than once or in
    // parts.
    template <class Write> static Bytes written(Write write) {
        myWriter out;
        write(out);
        return out.takeData();
    }
    static void hear(Reader read, ByteView payload) {
        myReader in(payload);
        ((*make<ReadMessenge>()).*read)(in);
    }
    // A message may end anywhere: it throws or not, and the client goes on.
    void hearParts(Reader read, const Bytes& payload) {
        // Goes from no byte at all to one byte short of the whole, so the complete message still
        // has to be sent with hear(). A part may have changed something before it broke off, and
        // that stays for the rest of the test.
        for (std::size_t size = 0; size < payload.size(); ++size) try {
                // Exceptions that are a std::exception count as a refusal. Another kind would end
                // the test as a failure.
                hear(read, ByteView(payload).first(size));
            } catch (const std::exception&) {
            }
        // Whatever the parts have left behind has to get through two ticks and a painting.
        client.tick(2);
        client.stage.picture();
    }
    static Ref<MainObject> add(int kind, int ID) {
        auto object = make<Other_Players>(ID, kind, "", 50, 50);
        GameScreen::addPlayer(object);
        return object;
    }

    Client client;
};

// Writes the charInfo message of the player with the number 3. The tests vary isBot, name and hp;
// the rest is the same each time, so a figure has to carry the number 3 to be meant at all.
Bytes character(int isBot, const std::string& name, int hp) {
    myWriter out;
    out.writeShort(3);
    out.writeUTF(name);
    for (int place : {60, 70}) out.writeShort(place);
    for (int look : {1, isBot, 2, 3, 4}) out.writeByte(look); // class, bot, head, eye, hair
    out.writeShort(12);
    out.writeInt(hp);
    out.writeInt(900);
    out.writeByte(2);
    out.writeShort(5);
    out.writeByte(4); // slot, part, a gem, sparkle
    // The loop has to write as many pieces as the 4 before it says, or the reader would take the
    // fields behind them from the wrong place.
    for (auto [slot, part] : {std::pair{0, 7}, {1, 8}, {2, 9}, {9, 6}}) {
        for (int value : {slot, part, 1}) out.writeByte(value);
        out.writeShort(slot == 9 ? 24 : -1);
        out.writeShort(100 + slot);
    }
    out.writeShort(44);
    out.writeInt(1000);
    out.writeUTF("dusk");
    out.writeByte(127);
    for (int pet : {2, 1, 5}) out.writeByte(pet);
    out.writeByte(0);   // fashion
    out.writeShort(-1); // not turned into a monster
    for (int value : {-1, 0, 1, 0}) out.writeByte(value);
    return out.takeData();
}

TEST_F(ObjectMessagesTest, TellWhoAPlayerIs) {
    hear(&ReadMessenge::charInfo, character(0, "Nobody", 100)); // who is not there
    auto player = add(PLAYER, 3);
    // The parts come before the whole message, so the checks below see a player who has been told
    // the same things many times over.
    hearParts(&ReadMessenge::charInfo, character(0, "Anna", 100));
    hear(&ReadMessenge::charInfo, character(0, "Anna", 100));
    // The name comes out in lower case and the clan's short name in upper case, though the message
    // has "Anna" and "dusk".
    EXPECT_EQ(player->name, "anna");
    EXPECT_EQ(player->body, 7);
    EXPECT_EQ(player->weaponType, 6);
    EXPECT_EQ(player->slotGem.at(0), 0); // it glows
    EXPECT_EQ(player->eye, 11);
    EXPECT_EQ(player->myClan->shortName, "DUSK");
    std::vector<int> sparkles;
    for (const auto& effect : player->vecEffectCharWearing) sparkles.push_back(effect->type);
    EXPECT_EQ(sparkles, (std::vector{1, 2, 0}));
    EXPECT_TRUE(GameScreen::findOwner(player));
    EXPECT_EQ(GameScreen::Vecplayers().size(), 2) << "one pet, however often it is told of";

    // With -126 the same figure becomes iscuop and a clone, the comma at the end of the name goes,
    // and 0 hit points lay him down. The message after it, with 100 hit points, has to raise him
    // again.
    hear(&ReadMessenge::charInfo, character(-126, "thief,", 0));
    EXPECT_TRUE(player->iscuop && player->isClone());
    EXPECT_EQ(player->name, "thief");
    EXPECT_EQ(player->Action, MainObject::AC_DIE);
    hear(&ReadMessenge::charInfo, character(0, "Anna", 100));
    EXPECT_EQ(player->Action, MainObject::AC_STAND);
}

// Only what he wears tells of his own pet.
TEST_F(ObjectMessagesTest, TellNothingOfTheOwnPet) {
    // A Player, where the test before has an Other_Players. The clothes in the message are put on
    // him, but the pet in it is passed over.
    const auto own = make<Player>(3, PLAYER, "anna", 50, 50);
    GameScreen::addPlayer(own);
    hear(&ReadMessenge::charInfo, character(0, "Anna", 100));
    EXPECT_EQ(own->body, 7);
    EXPECT_FALSE(GameScreen::findOwner(own));
}

// The old figure stands there for some more ticks, nearer to the player perhaps.
TEST_F(ObjectMessagesTest, WhoComesStraightBackIsNotTakenForWhoHasLeft) {
    // A map has to be there, as objectMove passes over positions while one is awaited. The monster
    // also needs the catalogue entry 1, the number that appear() writes before the 3.
    MapMessage().arrive();
    MainMonster::addCatalogyMonster(make<CatalogyMonster>(1, 5, 100, 0, "one"));
    auto appear = [](int kind, int y) {
        hear(&ReadMessenge::objectMove, written([&](myWriter& out) {
            out.writeByte(kind);
            for (int value : {1, 3, 50, y}) out.writeShort(value);
            out.writeByte(0);
        }));
        return MainObject::get_Object(3, kind);
    };
    for (int kind : {PLAYER, MONSTER, NPC}) {
        // The old one stands at y 60 and the new one at 40, so sorting by feet can change which of
        // them comes first in the list. Both ways of looking somebody up have to give the new one
        // in either order.
        const Ref<MainObject> old = appear(kind, 60);
        if (kind == PLAYER) hear(&ReadMessenge::charInfo, character(0, "Anna", 100));
        hear(&ReadMessenge::remove_Actor, Bytes{uint8_t(kind), 0, 3, 0});
        const Ref<MainObject> back = appear(kind, 40);
        EXPECT_NE(back, old) << kind;
        GameCanvas::game()->update(); // puts them in the order of their feet
        EXPECT_EQ(MainObject::get_Object(3, kind), back) << kind;
        EXPECT_EQ(GameScreen::findObjByteCat(3, kind), back) << kind;
    }
    hear(&ReadMessenge::charInfo, character(0, "Anna", 100));
    // Ten ticks have to be enough for the old figures to go. A player, a monster, an NPC and one
    // pet are left, which makes 4, so the pet of the old Anna must be gone as well.
    for (int tick = 0; tick < 10; ++tick) GameCanvas::game()->update();
    const Ref<MainObject> anna = MainObject::get_Object(3, PLAYER);
    EXPECT_EQ(anna->name, "anna");
    EXPECT_EQ(GameScreen::Vecplayers().size(), 4) << "with her pet";
    EXPECT_TRUE(GameScreen::findOwner(anna));
}

TEST_F(ObjectMessagesTest, TellOfMonsters) {
    // timeReveice also tells the kind of monster: 30 leaves a usual one, and -2 to -5 stand for
    // the four others in this order. It decides what follows too, a text after -3 and a place
    // after -4 and -5.
    struct {
        int hp, timeReveice, typeBoss, action;
    } cases[] = {{50, 30, MainObject::MON_NOR, MainObject::AC_STAND},
                 {50, -2, MainObject::MON_BOSS, MainObject::AC_STAND},
                 {50, -3, MainObject::MON_CAPCHAR, MainObject::AC_STAND},
                 {50, -4, MainObject::MON_PHOBANG, MainObject::AC_STAND},
                 {0, -5, MainObject::BOSS_PHOBANG, MainObject::AC_STAND}}; // nobody is there who killed it
    MainMonster::addCatalogyMonster(make<CatalogyMonster>(1, 5, 100, 0, "one"));
    for (auto& [hp, timeReveice, typeBoss, action] : cases) {
        // Without this the monster 9 of the case before would still be in the list, with its kind
        // already set.
        GameScreen::Vecplayers().removeAllElements();
        MainMonster::createMonster(9, 100, 100, 1);
        const Bytes message = written([&](myWriter& out) {
            out.writeShort(9);
            // One byte holds the level. Read with a sign, 200 would become -56.
            out.writeByte(200);
            for (int place : {110, 120}) out.writeShort(place);
            out.writeInt(hp);
            out.writeInt(80);
            out.writeByte(1);
            out.writeInt(timeReveice);
            if (timeReveice == -3) out.writeUTF("?");
            if (timeReveice <= -4)
                for (int place : {300, 301}) out.writeShort(place);
            out.writeShort(-1);                                // no clan
            for (int value : {0, 5, 77}) out.writeByte(value); // moves by itself, its speed, a wrong direction
            out.writeUTF("");
            out.writeLong(0);
            out.writeByte(0);
        });
        hearParts(&ReadMessenge::monsterInfo, message);
        hear(&ReadMessenge::monsterInfo, message);
        auto monster = MainObject::get_Object(9, MONSTER).as<MainMonster>();
        EXPECT_EQ(monster->typeBoss, typeBoss);
        EXPECT_EQ(monster->Action, action);
        // The speed stands behind the fields that differ by kind, so the 5 also shows that the
        // right number of bytes was read for them.
        EXPECT_EQ(monster->vMax, 5);
        EXPECT_EQ(monster->Lv, 200);
        // The message says 77. The direction has to be brought into its range when it is read,
        // before the update below.
        EXPECT_LE(monster->Direction, MainObject::DIR_RIGHT);
        monster->update();
    }
}

TEST_F(ObjectMessagesTest, TheServersOwnCharacterComesOnce) {
    // A message with next to nothing in it: no frames, no picture, and yet a frame 9 to be shown.
    // The ticks and the painting at the end have to cope with that.
    const Bytes message = written([](myWriter& out) {
        for (int place : {60, 70, 48, 48}) out.writeShort(place);
        for (int value : {1, 1, 0, 0, 0}) out.writeByte(value); // no frame at all
        out.writeUTF("Shop");
        out.writeUTF("Smith");
        out.writeByte(-20);
        out.writeByte(2);
        for (int part : {300, 1}) out.writeShort(part);
        out.writeShort(0); // no picture
        out.writeByte(1);
        out.writeByte(9); // a frame that is not there
        out.writeByte(5);
    });
    hearParts(&ReadMessenge::npcServer, message);
    // The parts may have put him into the list already, and the count below is to come from the
    // two whole messages.
    GameScreen::Vecplayers().removeAllElements();
    for (int i = 0; i < 2; ++i) hear(&ReadMessenge::npcServer, message);
    EXPECT_EQ(GameScreen::Vecplayers().size(), 1);
    Ref<MainObject> smith = MainObject::get_Object(-20, NPC);
    ASSERT_TRUE(smith);
    // He is found by the -20 of the message, but his ID is the 5 that ends it.
    EXPECT_EQ(smith->ID, 5);
    GameCanvas::game()->Show();
    client.tick(3);
    client.stage.picture();
}

TEST_F(ObjectMessagesTest, AnNpcThatIsNamedAgainStaysWhereItStands) {
    constexpr int stableKeeper = -52, hisMounts = 3;
    // Both lists tell of the same keeper at the same place and differ in the talk alone.
    auto list = [](const std::string& talk) {
        return written([&](myWriter& out) {
            out.writeByte(1);
            out.writeUTF("Keeper");
            out.writeUTF(talk);
            for (int value : {stableKeeper, 2}) out.writeByte(value);
            for (int place : {240, 120}) out.writeShort(place);
            for (int value : {1, 1, 4, 3}) out.writeByte(value); // its block, its frames, its portrait
            out.writeUTF("Hello");
            for (int value : {1, 0}) out.writeByte(value);
        });
    };
    hear(&ReadMessenge::npcBig, list("Buy"));
    const Ref<MainObject> keeper = MainObject::get_Object(stableKeeper, NPC);
    ASSERT_TRUE(keeper);
    // Taken from the figure and not from the message, so the check is whether the second list
    // moves him, whatever place the client made of 240 and 120.
    const int x = keeper->x, y = keeper->y;
    hear(&ReadMessenge::npcBig, list("Sell"));
    // This keeper brings 3 mounts with him, and the second list must bring neither him nor them
    // again: 4 figures after both.
    EXPECT_EQ(GameScreen::Vecplayers().size(), 1 + hisMounts);
    EXPECT_EQ(std::pair(keeper->x, keeper->y), std::pair(x, y));
    EXPECT_EQ(keeper->nameGiaotiep, "Sell");
}

TEST_F(ObjectMessagesTest, AnOldServersCatalogueLeavesTheUsualTables) {
    // Both entries have the number 3, with hp and hp + 1. The message ends after ten empty tables,
    // and for the tables it does not reach the client has to have values of its own.
    auto catalogue = [&](int hp) {
        return written([&](myWriter& out) {
            out.writeShort(2);
            for (int more : {0, 1}) { // of two with one number the first counts
                out.writeShort(3);
                out.writeUTF("Slime");
                out.writeByte(200);
                out.writeInt(hp + more);
                out.writeByte(0);
            }
            for (int table = 0; table < 10; ++table) out.writeByte(0); // mounts, and options that don't show
        });
    };
    // Differs from the default on purpose: the check below can then tell a list that was set back
    // from one that was left alone.
    MainMonster::idBossNew() = {1};
    const std::size_t sheets = EffectSkill::arrInfoEff().size();
    hearParts(&ReadMessenge::catalogyMonster, catalogue(5));
    // The first message brings 50 and 51, the second 60 and 61. 60 comes out only if the first
    // entry counts within a message and the later message counts over the earlier one.
    for (int hp : {50, 60}) hear(&ReadMessenge::catalogyMonster, catalogue(hp));
    EXPECT_EQ(MainMonster::getCatalogyMonster(3)->maxHp, 60) << "the newer one counts";
    EXPECT_EQ(MainMonster::getCatalogyMonster(3)->lv, 200);
    EXPECT_EQ(MainMonster::idBossNew(), MainMonster::defaultBosses);
    EXPECT_EQ(EffectSkill::arrInfoEff().size(), sheets);
    EXPECT_FALSE(Pet::mTypemove().empty());
}

TEST_F(ObjectMessagesTest, PicturesThatTheServerDoesntKnowKeepTheirSizes) {
    // An empty table is a single 0, so 16 of them lead up to the sizes of the pictures.
    constexpr int tablesBefore = 9 + 7; // mounts, options, pets, clothes, bosses, hair
    hear(&ReadMessenge::catalogyMonster, written([&](myWriter& out) {
        out.writeShort(0);
        for (int table = 0; table < tablesBefore; ++table) out.writeByte(0);
        // The server tells of 2 pictures. Index 1 takes its height of 12 from here, while index 2
        // lies beyond them and keeps its size from EFFECT_SHEETS. The list must not shrink to 2
        // either.
        out.writeShort(2);
        for (int value : {0, 3, 10, 12, 4}) out.writeByte(value);
    }));
    const auto& sheets = EffectSkill::arrInfoEff();
    ASSERT_EQ(sheets.size(), std::size(EFFECT_SHEETS));
    EXPECT_EQ(sheets[1].frameHeight, 12);
    EXPECT_EQ(sheets[2].frameWidth, EFFECT_SHEETS[2].frameWidth);
}

} // namespace
} // namespace duskhold::test
