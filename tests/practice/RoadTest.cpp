/*
 * Speaks to a practice server as a client would, once for each way of connecting, and checks the
 * bytes of its answers. The fixture's helpers write the requests and take the replies apart, while
 * the tests compare the values. Each test logs in first; a character is then created or found in
 * the list, and has to be chosen before its records are asked for.
 */
#include "Folders.h"
#include "net/GameClient.h"

#include <gmock/gmock.h>

using namespace duskhold;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

using Code = Cmd_Message;

// What a client says and hears until it has a character, message by message.
class RoadTest : public testing::TestWithParam<const char*> {
protected:
    RoadTest() { client.connect(server, GetParam()); }

    struct Row {
        int id;
        std::string name;
        int head, hair, eye, level, clazz;
    };
    // Reads the list to its last byte, so fields that no test compares are still read, to reach
    // the next row.
    std::vector<Row> nextCharacters() {
        const Bytes payload = client.next(Code::LIST_CHAR);
        myReader in(payload);
        std::vector<Row> rows(in.readByte());
        for (Row& row : rows) {
            row.id = in.readInt();
            row.name = in.readUTF();
            row.head = in.readByte();
            row.hair = in.readByte();
            row.eye = in.readByte();
            // A count, then two bytes for each entry: a count of 3 skips 6 bytes.
            in.readBytes(2 * in.readByte());
            row.level = in.readShort();
            row.clazz = in.readByte();
            in.readBytes(2);
            // A negative number ends the row; otherwise a string and one more byte follow.
            if (in.readShort() < 0) continue;
            in.readUTF();
            in.readByte();
        }
        EXPECT_EQ(in.available(), 0);
        return rows;
    }
    // Sends class 2, the name, then hair 3, eye 10 and head 1; the list names the same values in
    // another order.
    void create(const std::string& name) {
        client.send(Code::CREATE_CHAR, [&](myWriter& out) {
            out.writeByte(2);
            out.writeUTF(name);
            out.write(Bytes{3, 10, 1});
        });
    }
    void choose(int id) {
        client.send(Code::SELECT_CHAR, [&](myWriter& out) {
            out.writeByte(0);
            out.writeInt(id);
        });
    }
    // A leading 1 asks for a record, a leading 0 stores one. The answer holds the id, a length in
    // two bytes and the content: 2, 0, 1, 0 is record 2 with the single byte 0.
    Bytes record(int id) {
        client.send(Code::SAVE_RMS, {1, uint8_t(id), 0, 0});
        return client.next(Code::SAVE_RMS);
    }

    // Declared before the client, so it is there when the constructor connects and outlives the
    // client at the end.
    practice::Server server{{0}, test::resourceFolder() / "practice"};
    GameClient client;
};

INSTANTIATE_TEST_SUITE_P(Over, RoadTest, testing::Values("", "ws"),
                         [](const auto& info) { return *info.param ? "WebSocket" : "Tcp"; });

} // namespace

TEST_P(RoadTest, ANewAccountMakesACharacterAndKeepsItsSettings) {
    client.login("somebody", "secret");
    client.send(Code::NAME_SERVER);
    EXPECT_THAT(nextCharacters(), IsEmpty());
    // Waited for so that the whole exchange has arrived before its order is compared.
    client.next(Code::NAME_SERVER);
    EXPECT_THAT(client.commands(),
                ElementsAre(Code::LOGIN, Code::DELETE_RMS, Code::ITEM_TEMPLATE, Code::CATALORY_MONSTER,
                            Code::CHECK_UPDATE_DATA, Code::LIST_CHAR, Code::NAME_SERVER));

    create("duskwalker");
    EXPECT_FALSE(client.next(Code::LOGIN_FAIL).empty()) << "the name is another player's";
    create("NewComer"); // names are told in small letters
    const auto characters = nextCharacters();
    ASSERT_EQ(characters.size(), 1u);
    const Row& made = characters.front();
    EXPECT_THAT(std::tuple(made.name, made.clazz, made.hair, made.eye, made.head, made.level),
                std::tuple("newcomer", 2, 3, 10, 1, 1));

    choose(made.id);
    EXPECT_THAT(record(2), ElementsAre(2, 0, 0)) << "its story has yet to be told";
    client.send(Code::SAVE_RMS, {0, 2, 0, 1, 0});
    EXPECT_THAT(record(2), ElementsAre(2, 0, 1, 0));

    // A second connection to the same server shows that character and record belong to the
    // account, not to the session.
    Session_ME::close();
    client.connect(server, GetParam());
    client.login("somebody", "secret");
    EXPECT_EQ(nextCharacters().size(), 1u);
    choose(made.id);
    EXPECT_THAT(record(2), ElementsAre(2, 0, 1, 0));
}

TEST_P(RoadTest, AWrongPasswordIsRefusedAndAllowsAnotherTry) {
    client.login("practice", "wrong");
    EXPECT_EQ(client.next(Code::LOGIN_FAIL).back(), 0);
    // Sent over the same connection, which the refusal must leave open.
    client.login("practice", "practice");
    const auto characters = nextCharacters();
    ASSERT_EQ(characters.size(), 1u);
    choose(characters.front().id);
    EXPECT_THAT(record(2), ElementsAre(2, 0, 1, 0));
    EXPECT_THAT(record(1), ElementsAre(1, 0, 2, 0xFF, 0));
}

TEST_P(RoadTest, QuickPlayGetsAnAccountOfItsOwn) {
    client.login("1", "1");
    const Bytes payload = client.next(Code::GO_HOME);
    myReader in(payload);
    // Declarators are evaluated from left to right, so the user is read before the password.
    std::string user = in.readUTF(), password = in.readUTF();
    EXPECT_THAT(nextCharacters(), IsEmpty());
    create("wanderer");
    EXPECT_EQ(nextCharacters().size(), 1u);
    client.login(user, password);
    EXPECT_EQ(nextCharacters().size(), 1u);
}

TEST_P(RoadTest, SendsThePartsThatItAnnounces) {
    client.login("practice", "practice");
    const Bytes versions = client.next(Code::CHECK_UPDATE_DATA);
    myReader in(versions);
    in.readShort();
    int count = in.readShort();
    ASSERT_GT(count, 50);
    for (int i = 0; i < count; ++i) {
        Bytes part = {uint8_t(in.readByte())};
        for (int byte = 0; byte < 2; ++byte) part.push_back(uint8_t(in.readByte()));
        int version = in.readInt();
        client.send(Code::LOAD_IMAGE_DATA_PART_CHAR, part);
        const Bytes reply = client.next(Code::LOAD_IMAGE_DATA_PART_CHAR);
        myReader replied(reply);
        EXPECT_THAT(replied.readBytes(3), testing::ElementsAreArray(part));
        // Must stop the test on a mismatch, because the version is also the picture's length in
        // the next read.
        ASSERT_EQ(replied.readInt(), version);
        EXPECT_EQ(replied.readBytes(version)[1], 'P');
        EXPECT_GT(replied.available(), 0);
    }
}
