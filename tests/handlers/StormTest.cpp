/*
 * Throws damaged server messages at the client and checks that it keeps running. The fixture logs
 * in to a practice server, walks about and asks for nearly everything a player can ask, while
 * Recorder keeps a copy of each message heard. The test then picks messages from that record,
 * spoils them in damaged() and hands them straight to a fresh reader. From time to time it steps
 * the game and replays the unspoiled record, so that the storm does not go on in a client that has
 * long lost its state.
 */
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "game/GameScreen.h"
#include "host/CommandLine.h"
#include "host/Log.h"
#include "items/MainItem.h"
#include "login/Playing.h"
#include "net/GlobalMessageHandler.h"
#include "net/GlobalService.h"
#include "practice/Player.h"
#include "practice/Possessions.h"
#include "practice/Wares.h"
#include "social/MainClan.h"
#include "world/Player.h"

#include <random>

namespace duskhold::test {
namespace {

// Writes down what the server says before the client reads it.
class Recorder final : public IMessageHandler {
public:
    explicit Recorder(std::vector<Message>& heard) : heard(heard) {}

    void onMessage(const Message& message) override {
        // The copy is made first, so a message stays on record even if reading it throws.
        heard.push_back(message);
        reader->onMessage(message);
    }
    void onConnectionFail() override { reader->onConnectionFail(); }
    void onDisconnected(bool isByServer) override { reader->onDisconnected(isByServer); }

private:
    // Belongs to the fixture and has to outlive this handler.
    std::vector<Message>& heard;
    Ref<GlobalMessageHandler> reader = make<GlobalMessageHandler>();
};

using S = GlobalService;

// Server and client of somebody who has looked around, with all that he was told.
class StormTest : public testing::Test {
protected:
    StormTest() {
        road.until([] { return bool(GameCanvas::login()); });
        // The recorder must be in place before the login, because the messages that build up the
        // character and the map are needed for the replay.
        Session_ME::setHandler(make<Recorder>(heard));
        road.logIn("practice", "practice");
        road.shows(GameCanvas::selectChar);
        road.click(GameCanvas::hw() - 80, GameCanvas::h() - 70);
        road.shows(GameCanvas::game);
        for (auto key : {host::Key::Left, host::Key::Up, host::Key::Right, host::Key::Down}) {
            // Each direction is held for 50 steps, which takes the character around and lets the
            // server tell of what is there.
            road.stage.host.input.key(key, true);
            road.stage.step(50);
            road.stage.host.input.key(key, false);
        }
        road.stage.step(300);
        askForAll();
    }

    // Three steps give the answer time to arrive and be recorded before the next request goes out.
    void ask(const std::function<void()>& request) {
        request();
        road.stage.step(3);
    }
    // Gives null if the bag holds nothing of that kind, and the workshop then passes the kind by.
    static Ref<MainItem> firstOf(int kind) {
        for (const Ref<MainItem>& thing : Item::VecInvetoryPlayer())
            if (thing->ItemCatagory == kind) return thing;
        return nullptr;
    }
    // Lets the server say whatever it has to say to somebody in the village.
    void askForAll() {
        // Money, a jacket and materials come first, so that the workshop has things to work on and
        // purchases do not fail for want of gold or gems.
        server.with([](practice::World& world) {
            practice::Player& player = *world.playerOf("duskwalker");
            player.character->gold = player.character->gems = 1'000'000;
            practice::give(player, practice::outfit(0, practice::JACKET, 0));
            for (int kind : {0, 1, 2, 3, 4, 5}) practice::give(player, practice::MATERIALS, kind, 50);
        });
        askAtTheWorkshop();
        askOthers();
        askOfTheClan();
        for (int step = 0; step < 3; ++step) ask([=] { S::request_LotteryItems(step, 0); });
        for (int type : {0, 1, 9}) ask([=] { S::requestinfoMount(type); });
        ask([] { S::Request_Area(); });
        // The last one leads away.
        for (int npc : {-1, -3, -4, -5, -7, -8, -9, -10, -12, -21, -30, -32, -36, -42, -52, -2}) {
            ask([=] { S::getlist_from_npc(npc); });
            // Entries are asked for by number, whether the menu has that many or not, so refusals
            // get on record too.
            for (int entry = 0; entry < 8; ++entry) ask([=] { S::Dynamic_Menu(npc, 0, entry); });
        }
    }
    void askAtTheWorkshop() {
        constexpr int smith = -5, workshop = 1, works = 10;
        for (int work = 0; work < works; ++work) {
            ask([=] { S::Dynamic_Menu(smith, workshop, work); });
            for (int kind : {MainObject::CAT_ITEM, MainObject::CAT_MATERIAL}) {
                const Ref<MainItem> thing = firstOf(kind);
                if (!thing) continue;
                for (int type : {0, 4, 5, 2, 3}) ask([=] { S::Rebuild_Item(type, thing); });
                ask([=] { S::Replace_Item(0, thing); });
                for (int type : {0, 2}) ask([=] { S::Rebuild_Wing(type, 0, thing); });
                ask([=] { S::Hop_rac(0, thing); });
                ask([=] { S::KhamNgoc(0, thing, 0, 1, 2); });
                ask([=] { S::Item_More_Info(0, thing->Id); });
            }
        }
    }
    void askOthers() {
        for (const char* name : {"mai", "lan", "hùng"}) {
            ask([=] { S::chatTab(name, "friend"); });
            ask([=] { S::chatTab(name, "party"); });
            for (int type : {0, 1}) {
                ask([=] { S::Friend(type, name); });
                ask([=] { S::Party(type, name); });
                ask([=] { S::Buy_Sell(type, name, 0, 0, 0); });
                ask([=] { S::Thach_Dau(type, name); });
                ask([=] { S::Re_Info_Other_Object(name, type); });
            }
        }
        ask([] { S::chatPopup("hello"); });
        ask([] { S::Chat_World("hello"); });
    }
    void askOfTheClan() {
        ask([] { GameScreen::player()->myClan->requestPage(); });
        for (int type = 0; type <= MainClan::X2_XP_CLAN; ++type) {
            ask([=] { S::InvenClan(type); });
            ask([=] { S::ChucNang_Clan(type, 0); });
            ask([=] { S::info_Mem_Clan(type, "duskwalker"); });
        }
    }

    // below must be greater than 0, because the remainder of a division by 0 is undefined.
    int random(int below) { return static_cast<int>(generator() % static_cast<unsigned>(below)); }

    // One of the messages, cut, with other bytes, or about something else; now and then pure noise.
    Message damaged() {
        // Works on a copy; the record itself stays whole for later picks.
        Message message = heard.at(random(static_cast<int>(heard.size())));
        Bytes& payload = message.payload;
        // One message in twenty gets another command, so its payload reaches a reader that expects
        // something else.
        if (random(20) == 0) message.command = static_cast<int8_t>(random(256));
        if (random(20) == 0) payload.resize(random(200));
        // One in four is cut to a length between nothing and all of it.
        if (random(4) == 0) payload.resize(random(static_cast<int>(payload.size()) + 1));
        // The edges of a byte: 0x7F and 0x80 are 127 and -128 when read with a sign, and 0xFF is
        // -1. Such values upset counts, lengths and indices more often than random ones.
        constexpr std::array<uint8_t, 6> extremes{0, 1, 0x7F, 0x80, 0xFE, 0xFF};
        // Up to three bytes change. An empty payload is left alone, since it would lead to
        // random(0).
        for (int changes = payload.empty() ? 0 : random(4); changes > 0; --changes)
            payload.at(random(static_cast<int>(payload.size()))) =
                random(2) ? extremes.at(random(6)) : static_cast<uint8_t>(random(256));
        return message;
    }
    static void read(IMessageHandler& reader, const Message& message) {
        // A reader may give up on a message by throwing a standard exception. Anything else, such
        // as a crash, ends the test.
        try {
            reader.onMessage(message);
        } catch (const std::exception&) {
            // This one is lost.
        }
    }

    GameServer server;
    std::vector<Message> heard;
    Road road{server, 480, 320};
    // The fixed seed gives the same choices in each run, as long as the record is the same.
    std::mt19937 generator{7};
};

// Whatever the server says, the client goes on. More messages than a test takes: DUSKHOLD_STORM=1000000.
TEST_F(StormTest, NothingThatTheServerSaysStopsTheClient) {
    ASSERT_GT(heard.size(), 400);
    // A copy, because the recorder still listens while the stage steps and may add to heard. It
    // hides the fixture's road, which is therefore reached through this->.
    const std::vector<Message> road = heard;
    const int messages = std::stoi(host::setting("DUSKHOLD_STORM", "4000"));
    Ref<GlobalMessageHandler> reader = make<GlobalMessageHandler>();
    for (int i = 0; i < messages; ++i) {
        read(*reader, damaged());
        if (i % 10 == 0) {
            this->road.stage.step();
            Object::deleteUnreferenced(); // as after each step of the game
        }
        // Passes on only after 1000, 2000, 3000 messages and so on, so the usual 4000 bring four
        // replays.
        if (i % 1000 != 999) continue;
        // Back to the game, as after a new login.
        for (const Message& message : road) read(*reader, message);
        this->road.stage.step(5);
    }
    for (const Message& message : road) read(*reader, message);
    this->road.stage.step(50);
    EXPECT_TRUE(GameCanvas::currentScreen());
}

} // namespace
} // namespace duskhold::test
