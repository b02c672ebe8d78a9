// Who moves on the map, and who leaves it.
#include "handlers/ReadMessenge.h"

#include "app/GameCanvasMeasures.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/LoadMapScreen.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "social/MainParty.h"
#include "world/MainMonster.h"
#include "world/Other_Players.h"
#include "world/Player.h"

namespace duskhold {

namespace {

// A record of the message.
struct Move {
    // code: it slides in; steps of a boss's leap.
    static constexpr int SLIDE = 127, LEAP = 125, LAND = 126;
    // 1 + 2 + 2 + 2 + 2 + 1 bytes, as read below. A change to the fields has to change this too.
    static constexpr int size = 10;

    int kind, typeMonster, ID, x, y, code;

    explicit Move(myReader& in) {
        // Asks for the whole record before the first field, so a message that breaks off doesn't
        // yield half a move.
        in.checkedCount(size);
        kind = in.readByte();
        typeMonster = in.readShort();
        ID = in.readShort();
        x = in.readShort();
        y = in.readShort();
        code = in.readByte();
    }
};

Ref<MainObject> createPlayer(const Move& move) {
    constexpr int directions = 4;
    // A figure without name or clothes stands in at once, so that later moves find it. The request
    // below asks the server for the rest, and its time is noted.
    auto player = make<Other_Players>(move.ID, MainObject::CAT_PLAYER, "", move.x, move.y);
    player->Direction = CRes::random(directions);
    player->setWearingListChar({});
    GameScreen::addPlayer(player);
    GlobalService::char_info(move.ID);
    player->timeRePlayerInfo = GameCanvas::timeNow();
    return player;
}

void create(const Move& move) {
    switch (move.kind) {
    case MainObject::CAT_PLAYER: createPlayer(move); break;
    case MainObject::CAT_MONSTER:
        MainMonster::createMonster(move.ID, move.x, move.y, move.typeMonster);
        GlobalService::monster_info(move.ID);
        break;
    case MainObject::CAT_NPC: {
        // Made from a move, an NPC is an Other_Players and not an NPC object. readNpc tells the
        // two apart when it sets the position.
        auto npc = make<Other_Players>(move.ID, MainObject::CAT_NPC, "", move.x, move.y);
        npc->isObject = true;
        GameScreen::addPlayer(npc);
        GlobalService::new_npc_info(move.ID);
        break;
    }
    }
}

void slideIn(Ref<MainObject> object, const Move& move) {
    // Only a player may appear by sliding in. An unknown monster or NPC is ignored.
    if (!object && move.kind == MainObject::CAT_PLAYER) object = createPlayer(move);
    if (!object) return;
    object->isMoveOut = true;
    object->yMoveOut = move.y;
    object->goTo(move.x, move.y);
}

// The own character stands elsewhere than the server says: it walks there, or is put there when that is far.
void correct(Player& player, const Move& move) {
    constexpr int near = LoadMap::wTile, farthest = 20;
    // One tile off along either axis still counts as near.
    const bool isFar = std::abs(player.x - move.x) > near || std::abs(player.y - move.y) > near;
    // A dead character never gets a road of its own here.
    if (isFar && player.Action != MainObject::AC_DIE) {
        player.resetMove();
        // While it walks back, keys are locked and no moves are sent, so its steps don't
        // contradict the server again.
        Player::isLockKey() = true;
        Player::isSendMove() = false;
        player.xStopMove = move.x;
        player.yStopMove = move.y;
        player.toX = player.x;
        player.toY = player.y;
        player.posTransRoad =
            GameScreen::updateFindRoad(move.x / LoadMap::wTile, move.y / LoadMap::wTile, player.x / LoadMap::wTile,
                                       player.y / LoadMap::wTile, farthest);
        player.countAutoMove = 0;
    }
    // A road of 1 to 19 steps is walked, including one left from an earlier correction. No road,
    // or one of 20 steps and more, means being put there directly.
    if (!player.posTransRoad.empty() && player.posTransRoad.size() < farthest) return;
    player.x = move.x;
    player.y = move.y;
    player.posTransRoad.clear();
    // Undoes the lock from above, or from an earlier correction whose road is now dropped.
    Player::isLockKey() = false;
    Player::isSendMove() = true;
}

void moveMonster(MainObject& monster, const Move& move) {
    constexpr int landing = 54; // an effect
    monster.toX = move.x;
    monster.toY = move.y;
    monster.isMove = true;
    // A leap starts at step 0 and heads for the new place like a normal move. Landing puts the
    // monster there at once and sets the step to -1.
    if (move.code == Move::LEAP) monster.StepMovebocap = 0;
    if (move.code != Move::LAND) return;
    // Has to come before the new position is set: the effect belongs where the monster is now.
    if (monster.StepMovebocap != 1) GameScreen::addEffectEndKill(landing, monster.x, monster.y - 20);
    monster.x = move.x;
    monster.y = move.y;
    monster.isMove = false;
    monster.StepMovebocap = -1;
}

void moveOther(const Ref<MainObject>& other, const Move& move) {
    other->goTo(move.x, move.y);
    // The party gets the place he is going to, not where he is drawn at the moment.
    if (Player::party()) Player::party()->setPos(other->name, move.x, move.y, other->hp, other->maxHp);
}

void apply(const Move& move) {
    Ref<MainObject> object = MainObject::get_Object(move.ID, move.kind);
    // Who has left and is back at once gets a new figure; the old one is on its way out.
    if (object && object->isLeaving() && !object->isMainChar()) object = nullptr;
    // A full map takes no new figures, but those already there go on moving.
    if (!object && GameScreen::isFull()) return;
    // Unless it only repeats him, the own character tells again where he comes to rest: his last report may have
    // crossed this one.
    if (object && (object->xStand != move.x || object->yStand != move.y)) object->xStand = -1;
    // Comes before the test for an unknown object, because slideIn creates its own players and
    // ignores other unknowns.
    if (move.code == Move::SLIDE) return slideIn(object, move);
    if (!object) return create(move);
    if (object == GameScreen::player()) return correct(*GameScreen::player(), move);
    if (move.kind == MainObject::CAT_MONSTER) return moveMonster(*object, move);
    moveOther(object, move);
}

void vanish(const Ref<MainObject>& object) {
    constexpr int smoke = 35; // an effect
    // Accepts null and figures already gone, so callers can pass on what a search returned. The
    // figure is only marked to stop, not taken off the list here.
    if (!object || object->isRemove) return;
    GameScreen::addEffectEndKill(smoke, object->x, object->y - 20);
    object->isStop = true;
}

} // namespace

void ReadMessenge::objectMove(myReader& in) {
    while (in.available() > 0) {
        Move move(in);
        // The record is consumed even while a map is loading; only its effect is dropped.
        if (LoadMapScreen::isNextMap()) apply(move);
    }
}

void ReadMessenge::playerExit(myReader& in) {
    int ID = in.readShort();
    // The own ID is cut to 16 bits because the message holds only a short: 70000 is compared as
    // 4464. The own character never leaves by this message.
    if (GameScreen::player() && static_cast<int16_t>(GameScreen::player()->ID) == ID) return;
    Ref<MainObject> player = MainObject::get_Object(ID, MainObject::CAT_PLAYER);
    // A pet is found under its owner's number and goes with him. This is done only while the owner
    // is still there.
    if (player && !player->isRemove) vanish(MainObject::get_Object(ID, MainObject::CAT_PET));
    vanish(player);
    // The same number is also tried as a monster, since the message doesn't say which kind left.
    vanish(MainObject::get_Object(ID, MainObject::CAT_MONSTER));
}

} // namespace duskhold
