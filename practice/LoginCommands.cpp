/*
 * Takes a connection from the key through login to a character in play, and keeps the characters'
 * settings records. Login sets the player's account, on whose characters creating and choosing
 * then work; choosing hands over to Player::play. Several steps look at the player's misbehaviour
 * first, which makes the server fail on purpose, for instance by withholding the key, refusing the
 * login or announcing far too long a message. The table at the end ties each command to its
 * handler and to what the player must have reached before.
 */
#include "platform/Text.h"
#include "practice/Catalogues.h"
#include "practice/Line.h"
#include "practice/Player.h"
#include "practice/Quests.h"

#include <algorithm>

namespace duskhold::practice {

namespace {

using Code = Cmd_Message;

// Of the pictures and of the character parts that clients keep.
constexpr int resourceVersion = 1;
constexpr int partsVersion = 1;

constexpr int maxCharacters = 3;

void giveKey(Player& player, myReader&) {
    // Hanging up wins if both are set. Without a key the request gets no answer at all.
    if (player.misbehaviour.closesAtOnce)
        player.hangUp();
    else if (!player.misbehaviour.sendsNoKey)
        player.line.sendKey();
}

void refuse(Player& player, const std::string& reason, bool mayTryAgain) {
    player.send(Code::LOGIN_FAIL, [&](myWriter& out) {
        out.writeUTF(reason);
        // The wire carries the opposite of the parameter: true means that trying again is
        // pointless.
        out.writeBoolean(!mayTryAgain);
    });
}

void tellPartVersions(Player& player) {
    // Depends on the zoom, so login has to read that from the message before it calls this.
    auto parts = player.world.pictures.parts(player.zoom);
    player.send(Code::CHECK_UPDATE_DATA, [&](myWriter& out) {
        out.writeShort(partsVersion);
        out.writeShort(static_cast<int>(parts.size()));
        for (const auto& part : parts) {
            out.writeByte(part.kind);
            out.writeShort(part.id);
            out.writeInt(part.version);
        }
    });
}

void listCharacters(Player& player) {
    // Announces 2147483647 bytes and sends none of them. The command has no long length of its
    // own, so the header takes the escaped form.
    if (player.misbehaviour.announcesHuge) return player.line.sendHeader(Code::LIST_CHAR, 0x7FFFFFFF);
    // A single zero byte is the count, and thus a complete, empty list.
    if (player.misbehaviour.listsNobody) return player.send(Message{Code::LIST_CHAR, {0}});
    player.send(Code::LIST_CHAR, [&](myWriter& out) {
        out.writeByte(static_cast<int>(player.account->characters.size()));
        for (const Character& one : player.account->characters) {
            out.writeInt(one.id);
            out.writeUTF(one.name);
            out.writeByte(one.head);
            out.writeByte(one.hair);
            out.writeByte(one.eye);
            const auto parts = one.parts();
            out.writeByte(static_cast<int>(parts.size()));
            for (std::size_t wear = 0; wear < parts.size(); ++wear) {
                out.writeByte(static_cast<int>(wear));
                out.writeByte(parts[wear]);
            }
            out.writeShort(one.level);
            out.writeByte(one.clazz);
            out.writeShort(0); // two bytes that no client reads
            out.writeShort(one.clan ? one.clan->icon : -1);
            // The icon of -1 tells that there is no clan, and the entry ends here. The two clan
            // fields follow only after a real clan, so icon and fields have to stay in step.
            if (!one.clan) continue;
            out.writeUTF(one.clan->shortName);
            out.writeByte(one.clan->rank);
        }
    });
    // The list still goes out under the former key, whatever follows under the new one.
    if (player.misbehaviour.changesKey) player.line.sendKey();
}

void login(Player& player, myReader& in) {
    std::string user = in.readUTF();
    std::string password = in.readUTF();
    // Unused fields must be read too, as those behind them are found by their order alone.
    for (int i = 0; i < 4; ++i) in.readUTF(); // version, providers, agent
    // Brings odd values into range: 0 becomes 1, and 7 becomes 4.
    player.zoom = std::clamp(in.readByte(), 1, 4);
    in.readBytes(1 + 4 + 1 + 1); // device, character, area, computer or not
    int storedResources = in.readByte();

    if (player.misbehaviour.refusesLogin) {
        refuse(player, "Máy chủ đang bảo trì.", false);
        return player.hangUp();
    }
    if (player.misbehaviour.isFull) {
        refuse(player, "Máy chủ đã đầy. Bạn hãy thử lại sau.", true);
        return player.hangUp();
    }
    // Any number of seconds but 0 ends the login here. The client learns how long to wait, and the
    // account stays as it was.
    if (const int seconds = player.misbehaviour.delaysLogin)
        return player.send(Code::LAST_LOGIN, [&](myWriter& out) { out.writeByte(seconds); });
    // Such a user gets the newcomer's account whatever the password says, and is told its user and
    // password further down.
    bool isNewcomer = user == "1";
    // Must come before the account changes, or a second login on the same connection would
    // exchange it under a character still in play.
    player.stopPlaying();
    player.account = isNewcomer ? &player.world.newcomer() : player.world.enter(user, password);
    // The account is now null, even if an earlier login had set one.
    if (!player.account) return refuse(player, "Sai tài khoản hoặc mật khẩu.", true);

    // Missing scenery is sent as a length of 0, so the login goes through without it.
    const Bytes scenery = player.world.pictures.data("scenery").value_or(Bytes());
    player.send(Code::LOGIN, [&](myWriter& out) {
        out.writeShort(static_cast<int>(scenery.size()));
        out.write(scenery);
    });
    if (storedResources != resourceVersion)
        player.send(Code::DELETE_RMS, [](myWriter& out) { out.writeByte(resourceVersion); });
    sendItemCatalogue(player);
    sendMonsterCatalogue(player);
    tellPartVersions(player);
    if (isNewcomer)
        player.send(Code::GO_HOME, [&](myWriter& out) {
            out.writeUTF(player.account->user);
            out.writeUTF(player.account->password);
        });
    listCharacters(player);
}

// Also by those whom no player plays.
bool isNameTaken(World& world, const std::string& name) {
    const bool isNeighbour = std::ranges::any_of(maps(), [&](const Map& map) {
        return std::ranges::count(map.neighbours, name, &Map::Neighbour::name) > 0;
    });
    // Places, companions, clans and characters share one set of names; a new character may not
    // take a name from any of them.
    return isNeighbour || isCompanion(name) || clanOf(world, name) || world.isNameTaken(name);
}

void createCharacter(Player& player, myReader& in) {
    Character made;
    made.clazz = std::clamp(in.readByte(), 0, 3);
    // Lowered before the checks, so that two names differing in case alone count as the same.
    made.name = Text::toLower(in.readUTF()); // as clients write the names of others
    made.hair = in.readByte();
    made.eye = in.readByte();
    made.head = in.readByte();
    constexpr std::size_t longestName = 60; // bytes
    if (made.name.empty() || made.name.size() > longestName) return refuse(player, "Tên không hợp lệ.", true);
    if (player.account->characters.size() >= maxCharacters) return refuse(player, "Không còn chỗ trống.", true);
    if (isNameTaken(player.world, made.name)) return refuse(player, "Tên nhân vật đã có người dùng.", true);
    // Drawn after all refusals, so a rejected request uses up no id.
    made.id = player.world.nextId();
    equipNewcomer(made);
    made.spot = {HOMESTEAD, 16, 15};
    player.account->characters.push_back(made);
    listCharacters(player);
}

void chooseCharacter(Player& player, myReader& in) {
    in.readByte();
    int id = in.readInt();
    // Searches the player's own account, so the id of somebody else's character finds nothing. An
    // unknown id gets no answer.
    for (Character& one : player.account->characters)
        if (one.id == id) return player.play(one);
}

// An unknown record is empty.
void sendRecord(Player& player, int id) {
    const Bytes& record = player.character->records[id];
    player.send(Code::SAVE_RMS, [&](myWriter& out) {
        out.writeByte(id);
        out.writeShort(static_cast<int>(record.size()));
        out.write(record);
    });
}

// Stores a settings record of the character, or sends it back.
void keepRecord(Player& player, myReader& in) {
    bool isAsked = in.readByte() == 1;
    int id = in.readByte();
    // Read in either case, so a request for a record must carry a length as well, be it 0. The
    // view doesn't own its bytes, which is why storing copies them.
    ByteView bytes = in.readBytes(in.readShort());
    if (isAsked)
        sendRecord(player, id);
    else
        player.character->records[id].assign(bytes.begin(), bytes.end());
}

} // namespace

const Commands loginCommands = {
    {Code::SESSION_KEY, {Allowed::Anybody, giveKey}},
    {Code::LOGIN, {Allowed::Anybody, login}},
    {Code::NAME_SERVER, {Allowed::Account, sendNames}},
    {Code::CREATE_CHAR, {Allowed::Account, createCharacter}},
    {Code::SELECT_CHAR, {Allowed::Account, chooseCharacter}},
    {Code::SAVE_RMS, {Allowed::Character, keepRecord}},
};

} // namespace duskhold::practice
