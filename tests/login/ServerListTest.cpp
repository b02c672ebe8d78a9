/*
 * Feeds server lists to the client, directly and through an environment variable, and checks the
 * resulting servers, chosen index and language. An entry has four fields, name:host:port:language,
 * and commas part the entries.
 */
#include "app/Client.h"
#include "app/GameCanvasServers.h"
#include "login/LogoScreen.h"

namespace duskhold::test {
namespace {

TEST(ServerListTest, OneErrorRefusesTheWholeList) {
    Client client;
    // Ports 1 and 65535 pass, while 0, 65536, "5x" and a number too large for an int do not. Blank
    // entries between commas are skipped, but a list with nothing else is refused.
    struct {
        std::string_view list;
        bool isGood;
    } cases[] = {
        {"A:a:1:0,B:b:65535:7", true},
        {"\uFEFF A : a : 5 : 0 , ,B:b:6:1, ", true},
        {"", false},
        {" , ,", false},
        {"A:a:5:0,B:b:6", false},
        {"A:a:5:0,B:b:6:0:0", false},
        {"A:a:5:0,:b:6:0", false},
        {"A:a:5:0,B: :6:0", false},
        {"A:a:0:0,B:b:6:0", false},
        {"A:a:65536:0,B:b:6:0", false},
        {"A:a:5x:0,B:b:6:0", false},
        {"A:a:5:vi,B:b:6:0", false},
        {"A:a:99999999999:0,B:b:6:0", false},
    };
    for (auto& c : cases) {
        // Starts each case afresh, so the two servers of an accepted list cannot be mistaken for
        // the result of the next.
        LogoScreen::refreshServerList();
        EXPECT_EQ(LogoScreen::applyServerList(c.list, false), c.isGood) << c.list;
        const auto& servers = GameCanvas::listServer();
        ASSERT_EQ(servers.size(), c.isGood ? 2 : 3) << c.list;
        if (!c.isGood) continue;
        // Also shows that the byte order mark and the spaces around the fields are gone.
        EXPECT_EQ(servers[0].name + servers[0].host + servers[1].host, "Aab");
    }
    std::string longest;
    // The trailing comma adds no entry: 128 pass, and the 129th has the list refused.
    for (int i = 0; i < 128; ++i) longest += "A:a:5:0,";
    EXPECT_TRUE(LogoScreen::applyServerList(longest, false));
    EXPECT_FALSE(LogoScreen::applyServerList(longest + "A:a:5:0", false));
}

TEST(ServerListTest, ASettingGivesTheWholeList) {
    const struct {
        const char* list;
        std::size_t servers;
        bool isVietnamese;
    } cases[] = {{"Duskhold:127.0.0.1:19130:1", 1, false}, {"Duskhold:127.0.0.1", 3, true}, {"", 3, true}};
    for (const auto& [list, servers, isVietnamese] : cases) {
        // Has to be set before the client is made, which is why each case gets its own client.
        setenv("DUSKHOLD_SERVERS", list, 1);
        Client client;
        EXPECT_EQ(GameCanvas::listServer().size(), servers) << list;
        EXPECT_EQ(GameCanvas::isVN_Eng(), isVietnamese) << list;
    }
    // The environment outlives the test, so later ones would otherwise start with this setting.
    unsetenv("DUSKHOLD_SERVERS");
}

TEST(ServerListTest, TheChosenServerStaysChosenAndSetsTheLanguage) {
    Client client;
    ASSERT_TRUE(LogoScreen::applyServerList("A:a:1:0,B:b:2:1", false));
    EXPECT_TRUE(GameCanvas::isVN_Eng());
    GameCanvas::IndexServer() = 1;
    // The choice was b:2. Indices 1 and 2 both match by host and port, whatever their names, and 2
    // wins; E shares only the host. Its language 1 turns Vietnamese off.
    ASSERT_TRUE(LogoScreen::applyServerList("C:c:1:0,B:b:2:0,D:b:2:1,E:b:3:0", true));
    EXPECT_EQ(GameCanvas::IndexServer(), 2) << "the last one at the same place";
    EXPECT_FALSE(GameCanvas::isVN_Eng());
    // Now b:2 is gone, so the choice falls back to index 0, whose language 0 brings Vietnamese
    // back.
    ASSERT_TRUE(LogoScreen::applyServerList("C:c:1:0,E:b:3:0", true));
    EXPECT_EQ(GameCanvas::IndexServer(), 0);
    EXPECT_TRUE(GameCanvas::isVN_Eng());
}

} // namespace
} // namespace duskhold::test
