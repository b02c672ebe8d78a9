/*
 * Calls the static functions of GlobalService and compares the messages that reach the other end
 * of a served client. A table of calls with their expected command and payload covers the format;
 * messages are matched to rows by position, so each call must send exactly one. Two further tests
 * cover calls that must send nothing, and the login, which also changes GlobalLogicHandler and
 * opens a dialog.
 */
#include "net/GlobalService.h"
#include "app/GameCanvasScreens.h"
#include "app/GameCanvasServers.h"

#include "app/ServedClient.h"
#include "host/Clock.h"
#include "items/Orders.h"
#include "items/item_sell.h"
#include "net/GlobalLogicHandler.h"
#include "skills/ListSkill.h"
#include "world/MainObject.h"

using namespace duskhold;
using Service = GlobalService;

namespace {

mVector<Ref<MainObject>> targets(std::initializer_list<int> ids) {
    mVector<Ref<MainObject>> list;
    for (int id : ids) list.addElement(make<MainObject>(id, MainObject::CAT_MONSTER, "", 0, 0));
    return list;
}

// One row of the table. The payload is held as int so that a row may give a byte as -1 or as 0xFF;
// both become the same byte when they are compared.
struct Request {
    std::function<void()> call;
    int command;
    std::vector<int> payload; // bytes, signed or not
};

} // namespace

// Numbers are written with the high byte first, and a text with its length in two bytes before it,
// so "an" becomes 0, 2, 'a', 'n'. Arguments such as 258 (1, 2) and 772 (3, 4) differ in every
// byte, so that swapped bytes or fields show up.
TEST(GlobalServiceTest, WritesEachRequestByteForByte) {
    test::ServedClient client;
    // The second text is one letter but three bytes in UTF-8, E1 BB 9B; its length is therefore
    // written as 3.
    const Service::Strings texts = {"a", "ớ"};
    // One item serves the rows that need one. Its id shows up in the payloads as 1, 2 and its
    // category as 3.
    const Ref<MainItem> piece = make<MainItem>();
    piece->ItemCatagory = MainObject::CAT_ITEM;
    piece->Id = 258;
    Item::VecInvetoryPlayer() = {piece};
    // An offer takes two, four, two and one byte, after one byte for the number of offers. The -1
    // in the second offer fills both bytes of its field.
    const mVector<item_sell> offers = {{0x0102, 0x03040506, 0x0708, 9}, {-1, 1, 2, 3}};
    // Several functions choose their fields by the first argument: Buy_Sell() adds the name for 0
    // and 9, a byte and a two-byte number for 3, a four-byte number for 7, and nothing for 6. A
    // value too wide for its field loses the high bytes, as 0x12345 does in char_info(), which
    // sends 0x23, 0x45. Commands are signed, so 200 is expected as -56.
    const std::vector<Request> requests = {
        {[] { Service::create_char(1, "an", 2, 9, 3); }, 14, {1, 0, 2, 'a', 'n', 2, 9, 3}},
        {[] { Service::Register("an", "b"); }, 39, {0, 2, 'a', 'n', 0, 1, 'b'}},
        {[] { Service::send_cmd_server(200); }, -56, {}},
        {[] { Service::UpdateData(); }, -57, {-1}},

        {[] { Service::player_move(0x1234, -2); }, 4, {0x12, 0x34, -1, -2}},
        {[] { Service::char_info(0x12345); }, 5, {0x23, 0x45}},
        {[] { Service::monster_info(258); }, 7, {1, 2}},
        {[] { Service::new_npc_info(-2); }, -44, {-1, -2}},
        {[] { Service::Ok_Change_Map(); }, 12, {}},
        {[] { Service::Change_Area(3); }, 51, {3}},
        {[] { Service::Request_Area(); }, 54, {}},
        {[] { Service::gohome(1); }, 31, {1}},
        {[] { Service::requestinfoMount(1); }, -110, {1}},
        {[] { Service::useMount(255); }, -97, {-1}},
        {[] { Service::useShip(2); }, -98, {2}},
        {[] { Service::arena(15); }, 37, {15}},

        {[] {
             // The second argument comes first, then the number of targets, then two bytes for
             // each id: 258 gives 1, 2 and -3 gives -1, -3.
             Service::fire_monster(targets({258, -3}), 4);
         },
         9,
         {4, 2, 1, 2, -1, -3}},
        {[] { Service::fire_monster({}, 0); }, 9, {0, 0}},
        {[] { Service::fire_Pk(targets({5}), 6); }, 6, {6, 1, 0, 5}},
        {[] { Service::BuffMore(1, 2, targets({3})); }, 40, {1, 2, 1, 0, 3}},
        {[] { Service::set_Pk(-1); }, 42, {-1}},
        {[] { Service::Mon_Capchar(3); }, -28, {7}},

        {[] { Service::load_image(13005); }, -51, {0x32, 0xCD}},
        {[] { Service::load_image_data_part_char(110, 258); }, -52, {110, 1, 2}},
        {[] { Service::load_image_data_auto_eff(258); }, -49, {1, 2}},
        {[] { Service::getItemTem(258); }, 28, {1, 2}},
        {[] { Service::RequestMaterialTemplate(258); }, -106, {1, 2}},
        {[] {
             // Behind the two arguments the data follows with its own two-byte length: 0, 2 and
             // then 7, 8. Without data, as in the next row, the length is 0, 0.
             Service::Save_RMS_Server(0, 2, Bytes{7, 8});
         },
         55,
         {0, 2, 0, 2, 7, 8}},
        {[] { Service::Save_RMS_Server(1, 3); }, 55, {1, 3, 0, 0}},

        {[] { Service::buy_item(1, 258, 772); }, 24, {1, 1, 2, 3, 4}},
        {[] { Service::Item_More_Info(1, 258); }, 21, {1, 2}},
        {[=] { Service::Use_Item(piece, 9); }, 11, {2, 9}},
        {[] { Service::Use_Potion(258); }, 32, {1, 2}},
        {[=] { Service::delete_Item(piece, 1); }, 18, {3, 1, 2, 1}},
        {[] { Service::Get_Item_Map(258, 3); }, 20, {1, 2, 3}},
        {[=] { Service::Update_Char_Chest(1, piece, 1029); }, 65, {1, 1, 2, 3, 4, 5}},
        {[] { Service::Update_Char_Chest(-1, nullptr, 0); }, 65, {-1, 0, 0, 0, 0, 0}},
        {[] { Service::doUseMaterial(258); }, -107, {1, 2}},

        {[=] { Service::Update_Pet_Container(1, piece); }, 44, {1, 1, 2, 3, 0, 1}},
        {[] { Service::Update_Pet_Eat(2, 258); }, 44, {2, 1, 2}},
        {[=] { Service::Pet_Eat(772, piece, 1); }, 45, {3, 4, 1, 2, 3, 1}},

        {[] { Service::Buy_Sell(0, "an", 1, 2, 3); }, 36, {0, 0, 2, 'a', 'n'}},
        {[] { Service::Buy_Sell(3, "an", 1, 258, 3); }, 36, {3, 1, 1, 2}},
        {[] { Service::Buy_Sell(6, "an", 1, 2, 3); }, 36, {6}},
        {[] { Service::Buy_Sell(7, "an", 1, 2, 0x01020304); }, 36, {7, 1, 2, 3, 4}},
        {[] { Service::Buy_Sell(9, "an", 1, 2, 3); }, 36, {9, 0, 2, 'a', 'n'}},
        {[&] { Service::do_Buy_Sell_Item(0, offers, "s", 0, 0, 0); }, -102, {0,  2, 1, 2, 3, 4, 5, 6, 7, 8, 9,  -1,
                                                                             -1, 0, 0, 0, 1, 0, 2, 3, 0, 1, 's'}},
        {[] { Service::do_Buy_Sell_Item(0, {}, "s", 0, 0, 0); }, -102, {0, 0, 0, 1, 's'}},
        {[] { Service::do_Buy_Sell_Item(1, {}, "s", 258, 772, 5); }, -102, {1, 1, 2}},
        {[] { Service::do_Buy_Sell_Item(2, {}, "s", 258, 772, 5); }, -102, {2, 3, 4, 1, 2, 5}},
        {[] { Service::do_Buy_Sell_Item(5, {}, "s", 258, 772, 5); }, -102, {5, 1, 2, 3, 4}},
        {[] { Service::do_Buy_Sell_Item(4, {}, "s", 258, 772, 5); }, -102, {4}},

        {[=] { Service::Rebuild_Item(6, piece); }, 67, {6, 1, 2, 3}},
        {[=] { Service::Rebuild_Item(2, piece, 1); }, 67, {2, 0, 0, 1}},
        {[=] { Service::KhamNgoc(0, piece, 772, 5, -1); }, -100, {0, 1, 2, 3, 4, 0, 5, -1, -1}},
        {[=] { Service::KhamNgoc(1, piece, 772, 5, -1); }, -100, {1, 1, 2}},
        {[=] { Service::KhamNgoc(2, piece, 772, 5, -1); }, -100, {2, 1, 2, 3, 4}},
        {[=] { Service::Replace_Item(0, piece); }, 73, {0, 1, 2}},
        {[=] { Service::Replace_Item(1, piece, piece); }, 73, {1, 0, 0}},
        {[=] { Service::Rebuild_Wing(1, 0x01020304, piece); }, 77, {1, 1, 2, 3, 4, 1, 2}},
        {[=] { Service::Hop_rac(4, piece); }, -105, {4, 1, 2, 3}},
        {[] { Service::Hop_rac(3); }, -105, {3}},
        {[] { Service::request_LotteryItems(0, 7); }, -91, {0}},
        {[] { Service::request_LotteryItems(2, 7); }, -91, {2, 7}},
        {[=] { Service::DoKhacItem(6, piece); }, -91, {6, 3, 1, 2}},
        {[] { Service::RequestInfo_MiNuong(0, 258); }, -103, {0, 1, 2}},
        {[] { Service::RequestInfo_MiNuong(1, 258); }, -103, {1}},

        {[&] { Service::nap_tien(258, texts); }, -53, {1, 2, 2, 0, 1, 'a', 0, 3, 0xE1, 0xBB, 0x9B}},
        {[] { Service::requestInapPurchare(1, "r", 2); }, -93, {1, 0, 1, 'r', 2}},
        {[] { Service::doNapple(1, "r", "p"); }, -109, {1, 0, 1, 'r', 0, 1, 'p'}},
        {[] { Service::doPaymentNokia("c"); }, -76, {0, 1, 'c'}},
        {[] { Service::doSendNewInapp("p", "t", "o"); }, -75, {0, 1, 'p', 0, 1, 't', 0, 1, 'o'}},

        {[] { Service::chatPopup(" hi"); }, 27, {0, 3, ' ', 'h', 'i'}},
        {[] { Service::chatTab("an", "hi"); }, 34, {0, 2, 'a', 'n', 0, 2, 'h', 'i'}},
        {[] { Service::Chat_World("hi"); }, 71, {0, 2, 'h', 'i'}},
        {[] { Service::chat_npc(5); }, 60, {5}},

        {[] { Service::Friend(4, ""); }, 35, {4, 0, 0}},
        {[] { Service::Party(1, "an"); }, 48, {1, 0, 2, 'a', 'n'}},
        {[] { Service::Party(5, "an"); }, 48, {5}},
        {[] { Service::Re_Info_Other_Object("an", 1); }, 49, {0, 2, 'a', 'n', 1}},
        {[] { Service::Thach_Dau(1, "an"); }, 68, {1, 0, 2, 'a', 'n'}},
        {[] { Service::doSendThachDau(0, "an"); }, -101, {0, 0, 2, 'a', 'n'}},

        {[] { Service::NextClan(8); }, 69, {8}},
        {[] { Service::InvenClan(21); }, 69, {21}},
        {[] { Service::Add_And_AnS_MemClan(10, "an"); }, 69, {10, 0, 2, 'a', 'n'}},
        {[] { Service::ChucNang_Clan(15, 0x01020304); }, 69, {15, 1, 2, 3, 4}},
        {[] { Service::gop_Xu_Luong_Clan(6, 258); }, 69, {6, 0, 0, 1, 2}},
        {[] { Service::info_Mem_Clan(14, "an"); }, 69, {14, 0, 2, 'a', 'n'}},
        {[] { Service::PhongCap_Clan(4, 122, "an"); }, 69, {4, 122, 0, 2, 'a', 'n'}},
        {[] { Service::Delete_Mem_Clan(18, "an"); }, 69, {18, 0, 2, 'a', 'n'}},
        {[] { Service::Change_Slo_NoiQuy_Clan(16, "an"); }, 69, {16, 0, 2, 'a', 'n'}},

        {[] { Service::getlist_from_npc(-7); }, 23, {-7}},
        {[] { Service::Dynamic_Menu(-56, 0, 1); }, -30, {0xFF, 0xC8, 0, 1}},
        {[] { Service::dialog_Server(258, -112, 1); }, -32, {1, 2, 0x90, 1}},
        {[&] { Service::sendMoreServerInfo(258, 772, {"a"}); }, -31, {1, 2, 3, 4, 1, 0, 1, 'a'}},

        {[] { Service::quest(7, 1, 2); }, 52, {0, 7, 2, 1}},
        {[] { Service::set_Page(3); }, 56, {3}},
        {[] { Service::Add_Base_Skill_Point(0, 2, 258); }, 22, {0, 2, 1, 2}},
        {[] { Service::Add_Base_Skill_Point(2, 5); }, 22, {2, 5}},
    };
    for (const Request& request : requests) {
        Orders::forget(); // else it would wait for the answer to the one before
        request.call();
    }

    // The size is asserted rather than expected, because the loop below indexes sent by row and
    // could run past its end.
    const std::deque<Message> sent = client.received(requests.size());
    ASSERT_EQ(sent.size(), requests.size());
    for (std::size_t i = 0; i < requests.size(); ++i) {
        EXPECT_EQ(sent[i].command, requests[i].command) << "request " << i;
        EXPECT_EQ(sent[i].payload, Bytes(requests[i].payload.begin(), requests[i].payload.end()))
            << "request " << i << ", command " << requests[i].command;
    }
}

// Each call here holds something that the format has no room for, or that makes no request, and
// must give up before anything is sent.
TEST(GlobalServiceTest, SendsNothingThatCannotBeWrittenWhole) {
    test::ServedClient client;
    // 40,000 bytes are more than 32,767, the most that a signed two-byte length can state.
    const std::string tooLong(40'000, 'x');
    Service::Chat_World(tooLong);
    // The number of texts goes out as one byte, which 256 does not fit.
    Service::nap_tien(0, Service::Strings(256, "x"));
    // Each text is short enough on its own, but together they come to 90,000 bytes, more than the
    // 65,535 that a two-byte message length can state.
    Service::nap_tien(0, Service::Strings(3, std::string(30'000, 'x')));
    Service::Save_RMS_Server(0, 1, Bytes(40'000));
    Service::fire_monster({nullptr}, 0);
    // Nothing but blanks counts as no chat at all, while the leading blank of " hi" in the table
    // is kept.
    Service::chatPopup(" \t ");
    Service::login(tooLong, "", "", "", "", "", -1, 255);
    // The refused login must not leave a dialog behind, nor the refused attack a time of attack.
    EXPECT_FALSE(GameCanvas::currentDialog());
    EXPECT_EQ(ListSkill::lastTimeAttack(), 0);

    // A request that does go out gives received() something to wait for. Anything sent by the
    // calls above would stand before it.
    Service::set_Page(1);
    EXPECT_EQ(client.received(1).size(), 1u);
}

TEST(GlobalServiceTest, ALoginDisarmsTheAutomaticOneAndWaits) {
    test::ServedClient client;
    const std::vector<int> start = {0, 2, 'a', 'n', 0, 1, 'p', 0, 5, '4', '.', '0', '.', '3'};
    for (int id : {-1, 258}) {
        Service::login("an", "p", "4.0.3", "0", "0", "0", id, 255);
        EXPECT_EQ(GlobalLogicHandler::state(), GlobalLogicHandler::State::LoggingIn);
        EXPECT_TRUE(GameCanvas::currentDialog());
        // Leaves LoggingIn, so that the second login has to bring the state back itself.
        GlobalLogicHandler::become(GlobalLogicHandler::State::LineLost);
    }
    const std::deque<Message> sent = client.received(2);
    ASSERT_GE(sent.size(), 2u); // more follow once the server has answered
    // The zoom, the device, the character's id, the area, a computer, the versions, and no package name.
    const std::vector<int> rest = {0, 1, '0', 0,   1, '0', 0, 1, '0', 1,  4, 0,
                                   0, 1, 2,   255, 1, -1,  1, 0, -1,  -1, 0, 0};
    Bytes expected(start.begin(), start.end());
    expected.insert(expected.end(), rest.begin(), rest.end());
    // This is the second login, the one with 258 as the id, which shows up as the four bytes 0, 0,
    // 1, 2.
    EXPECT_EQ(sent[1].payload, expected);
}
