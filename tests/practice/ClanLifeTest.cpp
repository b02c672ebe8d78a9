/*
 * Follows a clan from its founding to its end through what two clients are told. Work in the world
 * goes through server.with or withClan, and the answers are then taken from the visitors' messages
 * with next(). The messages are read in the order in which they were sent, and those passed over
 * are gone, so the reads have to follow the order of the events. Time moves only when a test
 * advances it.
 */
#include "Folders.h"
#include "practice/Clans.h"
#include "practice/Lists.h"
#include "practice/Npcs.h"
#include "practice/Potions.h"
#include "practice/Visitor.h"
#include "social/MainClan.h"

using namespace duskhold;
using namespace practice;

namespace {

// Two in a clan of their own, while the world goes as fast as it can.
class ClanLifeTest : public testing::Test {
protected:
    ClanLifeTest() {
        server.with([this](World& world) {
            // With the clock stopped the minutes left come out exact.
            world.isClockStopped = true;
            Clan& clan = foundClan(*world.playerOf("an"), "Bình Minh", "MINH");
            setRank(world, clan, "binh", Clan::NEWCOMER);
            clan.store[CLAN_BANNER] = 1;
            // withClan looks the clan up by this number at each call, so it must not be used once
            // the clan is dissolved.
            id = clan.id;
        });
    }
    template <class Work> void withClan(Work work) {
        server.with([&](World& world) { work(world, *clanOf(world, id)); });
    }
    // For how many minutes his client marks double experience now.
    static int marked(Visitor& visitor) {
        const Bytes mark = visitor.next(Cmd_Message::X2_XP);
        // The minutes are read only if the mark is on.
        return mark.at(0) ? mark.at(2) : 0;
    }
    // The next message about clans of this kind.
    static Bytes hear(Visitor& visitor, int kind) {
        for (;;)
            if (const Bytes heard = visitor.next(Cmd_Message::CLAN); heard.at(0) == kind) return heard;
    }
    static int rowsOfNextList(Visitor& visitor) {
        const Bytes list = visitor.next(Cmd_Message::LIST_SERVER);
        myReader in(list);
        // Skips what stands before the number of rows. That number is one unsigned byte.
        in.readByte();
        in.readUTF();
        in.readByte();
        in.readInt();
        return in.readUnsignedByte();
    }

    // Stands before the visitors, so it is made before them and outlives them.
    practice::Server server{{0}, test::resourceFolder() / "practice"};
    Visitor an{server, 0, "an"}, binh{server, 1, "binh"};
    int id = 0;
};

TEST_F(ClanLifeTest, DoubleExperienceIsMarkedAsLongAsItCounts) {
    constexpr int minute = 60'000;
    EXPECT_EQ(marked(binh), 0) << "as a member";
    an.with([](Player& player) { player.receive({Cmd_Message::USE_POTION, {0, CLAN_BANNER}}); });
    EXPECT_EQ(marked(binh), 30);
    server.with([](World& world) { world.advance(10 * minute); });
    binh.with([](Player& player) {
        // Taken before he stops playing, because play() needs it afterwards.
        Character& character = *player.character;
        player.stopPlaying();
        player.play(character);
    });
    EXPECT_EQ(marked(binh), 20) << "after a new login";
    // All of this happens in one go and leaves three marks to be read in turn: 0 on leaving, 30 -
    // 10 = 20 on coming back, and 0 after 20 more minutes.
    withClan([](World& world, Clan& clan) {
        dismiss(world, clan, "binh");
        setRank(world, clan, "binh", Clan::NEWCOMER);
        world.advance(20 * minute);
        // The first use has taken the only banner out of the store.
        clan.store[CLAN_BANNER] = 1;
    });
    EXPECT_EQ(marked(binh), 0) << "outside";
    EXPECT_EQ(marked(binh), 20) << "inside";
    EXPECT_EQ(marked(binh), 0) << "when it is over";
    an.with([](Player& player) { player.receive({Cmd_Message::USE_POTION, {0, CLAN_BANNER}}); });
    EXPECT_EQ(marked(binh), 30);
    withClan([](World& world, Clan& clan) { dissolve(world, clan); });
    EXPECT_EQ(marked(binh), 0) << "after the clan's end";
}

TEST_F(ClanLifeTest, ListsWithoutPagesShowEverybody) {
    constexpr int many = 14;
    std::size_t clans = 0;
    withClan([&](World& world, Clan& clan) {
        for (int i = 0; i < many; i++) {
            clan.members.push_back({"member " + std::to_string(i), Clan::NEWCOMER});
            world.clans.push_back(Clan{1000 + i, 0, "C" + std::to_string(i), "Clan " + std::to_string(i), ""});
            world.clans.back().members.push_back({"leader " + std::to_string(i), Clan::LEADER});
        }
        // Counted after the loop, because the world may hold clans besides the added ones.
        clans = world.clans.size();
        listClans(*world.playerOf("an"));
    });
    EXPECT_EQ(rowsOfNextList(an), clans);
    an.send(Cmd_Message::CLAN, [&](myWriter& out) {
        out.writeByte(MainClan::MEMBER_LIST);
        out.writeInt(id);
    });
    // The fourteen, and the two who were there before.
    EXPECT_EQ(rowsOfNextList(an), many + 2);
}

TEST_F(ClanLifeTest, TheStoreShowsTheChestAndTheLeaderReadsWhatEndsWithTheClan) {
    constexpr int chest = 1, dissolve = 5; // of the keeper's offers
    withClan([](World&, Clan& clan) { clan.gold = 4321; });
    an.send(Cmd_Message::CLAN, {MainClan::INVENTORY_CLAN});
    const Bytes detail = hear(an, MainClan::CLAN_DETAIL);
    ASSERT_EQ(detail.at(2), chest);
    myReader in(detail);
    in.readBytes(3);
    EXPECT_EQ(in.readLong(), 4321);

    an.send(Cmd_Message::DYNAMIC_MENU, [](myWriter& out) {
        out.writeShort(CLAN_KEEPER);
        out.writeByte(0);
        out.writeByte(dissolve);
    });
    const Bytes question = an.next(Cmd_Message::DIALOG_SERVER);
    EXPECT_NE(std::string(question.begin(), question.end()).find("4321 vàng"), std::string::npos);
    // The offer is taken out before it is accepted, so it can't be accepted twice.
    an.with([](Player& player) { std::exchange(player.offer, {}).accept(player); });
    const std::string news = "Bang Bình Minh đã giải tán.";
    // Other notices may come first and are passed over.
    for (std::string heard; heard != news;) {
        const Bytes notice = binh.next(Cmd_Message::INFO_EASY_SERVER);
        heard = myReader(notice).readUTF();
    }
}

TEST_F(ClanLifeTest, APlayersSheetNamesHisClanWhereverHeIs) {
    binh.with([](Player& player) { player.goHome(); }); // he is on his way
    an.send(Cmd_Message::OTHER_PLAYER_INFO, [](myWriter& out) {
        out.writeUTF("binh");
        out.writeByte(0);
    });
    const Bytes sheet = an.next(Cmd_Message::OTHER_PLAYER_INFO);
    const std::string text(sheet.begin(), sheet.end());
    EXPECT_NE(text.find("MINH"), text.npos);
    EXPECT_NE(text.find("Bình Minh"), text.npos);
}

TEST_F(ClanLifeTest, ThePageShowsWhereAGiftHasBroughtTheClan) {
    an.with([](Player& player) { player.character->gold = 10'000; });
    const int needed = static_cast<int>(Clan::neededFor(2));
    // The second gift is what the first left over, so both add up to exactly what level 2 needs,
    // whatever the division rounds off. Progress counts in thousandths: a quarter is 250, and a
    // new level begins at 0.
    for (auto [gold, level, progress] : {std::tuple{needed / 4, 1, 250}, {needed - needed / 4, 2, 0}}) {
        an.send(Cmd_Message::CLAN, [gold = gold](myWriter& out) {
            out.writeByte(MainClan::GOP_XU);
            out.writeInt(gold);
        });
        Bytes page;
        // The chest comes as the same kind of message, with another byte at 2.
        do page = hear(an, MainClan::CLAN_DETAIL);
        while (page.at(2) != 0); // only the chest
        myReader in(page);
        // Skips the head of three bytes, an int and a short, and then two texts.
        in.readBytes(3 + 4 + 2);
        in.readUTF();
        in.readUTF();
        EXPECT_EQ(in.readShort(), level);
        EXPECT_EQ(in.readShort(), progress);
    }
}

} // namespace
