/*
 * Links the line of one client with the world. A request comes in through receive, which looks it
 * up in the command tables, checks whether the player may use it now and runs its function.
 * Answers go out through send, which can swallow or delay them as the misbehaviour settings
 * demand. The count of messages connects the two: receive uses it to see whether a wish got any
 * answer.
 */
#include "practice/Player.h"

#include "host/Log.h"
#include "practice/Conversation.h"
#include "practice/Line.h"
#include "practice/Potions.h"

#include <algorithm>

namespace duskhold::practice {

namespace {
constexpr std::size_t rememberedRequests = 200;
const Commands* const subjects[] = {
    &loginCommands, &pictureCommands, &characterCommands, &travelCommands,   &chatCommands,    &friendCommands,
    &partyCommands, &fightCommands,   &duelCommands,      &riddleCommands,   &serviceCommands, &voyageCommands,
    &offerCommands, &shopCommands,    &keeperCommands,    &questCommands,    &clanCommands,    &listCommands,
    &tradeCommands, &stallCommands,   &lotteryCommands,   &workshopCommands, &craftCommands,   &battleCommands};

// Whoever wants to have, use or learn something waits for what comes of it. A drink may well come too early.
bool isWish(const Message& request) {
    using Code = Cmd_Message;
    constexpr int wishes[] = {
        Code::USE_MATERIAL,      Code::USE_ITEM, Code::USE_POTION,           Code::PK,        Code::DYNAMIC_MENU,
        Code::MINI_GAME,         Code::QUEST,    Code::ADD_BASE_SKILL_POINT, Code::BUY_ITEM,  Code::DEL_ITEM,
        Code::REBUILD_ITEM,      Code::HOP_RAC,  Code::REPLACE_PLUS_ITEM,    Code::KHAM_NGOC, Code::REBUILD_WING,
        Code::UPDATE_CHAR_CHEST, Code::PET_EAT,  Code::UPDATE_PET_CONTAINER};
    // A potion request begins with the kind as a short, so it is read only if two bytes are there.
    myReader in(request.payload);
    const bool isPotion = request.command == Code::USE_POTION && in.available() > 1;
    const PotionKind* potion = isPotion ? potionKind(in.readShort()) : nullptr;
    return !(potion && potion->isDrink()) && std::ranges::count(wishes, request.command);
}
} // namespace

Player::Player(World& world, Line& line) : world(world), line(line), misbehaviour(world.misbehaviour) {
    // The world holds a bare pointer, which the destructor takes out again; a player must
    // therefore stay at one address.
    world.players.push_back(this);
}

Player::~Player() {
    stopPlaying();
    std::erase(world.players, this);
}

void Player::hangUp() { line.close(); }
void Player::loseLine() { line.breakOff(); }

void Player::send(Message message) {
    // Counted before anything is held back, so that receive takes a lost or delayed answer for an
    // answer.
    ++messages;
    if (misbehaviour.isSilent || world.isClosed) return;
    if (misbehaviour.loses == message.command) {
        // Only one message is lost for each setting.
        misbehaviour.loses.reset();
        return;
    }
    // What is said later arrives later, also when he hears at once again.
    saidUntil = std::max(saidUntil, world.now() + misbehaviour.answersAfter);
    // If a message at 1000 is delayed by 500, saidUntil is 1500. Should the delay end, a message
    // at 1200 still waits 300.
    if (saidUntil == world.now()) return line.send(message);
    // The task holds the line weakly and doesn't touch the player, as both may be gone when it
    // runs. Without the line the message is dropped.
    world.later(static_cast<int>(saidUntil - world.now()),
                [listener = std::weak_ptr(line.shared_from_this()), message = std::move(message)](World&) {
                    if (auto line = listener.lock()) line->send(message);
                });
}

void Player::receive(const Message& request) {
    world.received.push_back(request);
    if (world.received.size() > rememberedRequests) world.received.pop_front();

    const int said = messages;
    // The search goes on after a match, so a command found in several tables is answered by each
    // that allows it, in their order.
    for (const Commands* commands : subjects) {
        auto found = commands->find(request.command);
        if (found != commands->end() && mayUse(found->second)) answer(found->second, request);
    }
    // A wish that brought no message gets this notice, so the client isn't left waiting.
    if (character && messages == said && isWish(request))
        notify(*this, Notice::ForPlayer, "Lúc này không làm được.");
}

bool Player::mayUse(const Command& command) const {
    switch (command.who) {
    case Allowed::Account: return account;
    case Allowed::Character: return character;
    // A person between two maps has no place and isn't present.
    case Allowed::Present: return person && person->place;
    default: return true;
    }
}

void Player::answer(const Command& command, const Message& request) {
    try {
        // Each answer gets a reader of its own, which starts at the beginning of the payload. If
        // it throws, as on a request that is cut short, this is logged and the player goes on.
        myReader in(request.payload);
        command.answer(*this, in);
    } catch (const std::exception& error) {
        host::logWarning("Request " + std::to_string(request.command) + ": " + error.what());
    }
}

} // namespace duskhold::practice
