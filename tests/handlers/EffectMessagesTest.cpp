// Effects that the server starts and ends, and what lies over the screen.
#include "app/Client.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/MapMessage.h"
#include "host/Clock.h"
#include "host/Texture.h"
#include "platform/mSystem.h"
#include "skills/AnimateEffect.h"
#include "skills/DataSkillEff.h"
#include "skills/EffectAuto.h"
#include "skills/EffectEnd.h"
#include "skills/EffectManager.h"
#include "world/MainMonster.h"
#include "world/ObjectData.h"
#include "world/Player.h"

namespace duskhold::test {
namespace {

constexpr int monster = MainObject::CAT_MONSTER, person = MainObject::CAT_PLAYER;

// A field of a message: its value and its size in bytes.
struct Field {
    int value, size;
};
Field byte(int value) { return {value, 1}; }
Field two(int value) { return {value, 2}; }
Field four(int value) { return {value, 4}; }

using Reader = void (ReadMessenge::*)(myReader&);
// Writes the fields one after another and hands them straight to one reading method, without the
// handler that normally picks it by command. A size other than 1 or 2 is written as four bytes.
// What the reader throws reaches the caller, on which the test of oversized messages relies.
void receive(Reader reader, std::initializer_list<Field> fields) {
    myWriter out;
    for (auto [value, size] : fields)
        size == 1 ? out.writeByte(value) : size == 2 ? out.writeShort(value) : out.writeInt(value);
    myReader in(out.getData());
    ((*make<ReadMessenge>()).*reader)(in);
}

// Starts each test on a fresh map with one wolf, number 1, standing at 40, 50. The tests call the
// reading methods with hand-made fields and then look into the lists of effects that the screen,
// the map and the wolf keep.
class EffectMessagesTest : public testing::Test {
protected:
    EffectMessagesTest() {
        MapMessage().arrive();
        MainMonster::addCatalogyMonster(make<CatalogyMonster>(7, 1, 100, MainMonster::MONSTER_MOVE_012, "wolf"));
        MainMonster::createMonster(1, 40, 50, 7);
        wolf = GameScreen::findMonster(1);
    }

    // Counts the running ones of a type. A stopped one may still be in the list and is left out.
    static int weather(int type) {
        int running = 0;
        for (const auto& one : GameScreen::vecWeather()) running += one->type == type && !one->isStop;
        return running;
    }

    Client client;
    Ref<MainObject> wolf;
};

TEST_F(EffectMessagesTest, Weather) {
    // A negative time stands for the short message, which has the type and nothing behind it.
    auto send = [](int type, int amount, int time) {
        if (time < 0)
            receive(&ReadMessenge::EffWeather, {byte(type)});
        else
            receive(&ReadMessenge::EffWeather, {byte(type), two(amount), two(time)});
    };
    send(AnimateEffect::RAIN, -1, 100);
    send(AnimateEffect::RAIN, -2, 100);
    EXPECT_EQ(weather(AnimateEffect::RAIN), 1) << "the second one takes the place of the first";
    // Amount and time of zero end the weather of that type.
    send(AnimateEffect::RAIN, 0, 0);
    EXPECT_EQ(weather(AnimateEffect::RAIN), 0);

    // The server can't start these by message, although the game itself can start the falling
    // flowers, as the direct call below does.
    for (int type : {AnimateEffect::FALLING_FLOWER, AnimateEffect::CLOUD, 77}) {
        send(type, 10, 100);
        EXPECT_EQ(weather(type), 0) << type;
    }
    send(AnimateEffect::SNOW, 10, 100);
    send(AnimateEffect::THIEN_THACH, 10, 100);
    GameScreen::AddEffWeather(AnimateEffect::FALLING_FLOWER, 0, 10, 0);
    // The short message with 255 ends the weather that the server has sent. The flowers, which the
    // game started itself, go on.
    send(255, 0, -1);
    EXPECT_EQ(weather(AnimateEffect::SNOW) + weather(AnimateEffect::THIEN_THACH), 0);
    EXPECT_EQ(weather(AnimateEffect::FALLING_FLOWER), 1);
}

TEST_F(EffectMessagesTest, EffectsOnAnObjectComeAndGo) {
    constexpr int over = 0, under = 1, forever = -1;
    // A first byte of 0 puts an effect on an object, and 100 takes it off again. Effect, object,
    // kind of object and layer together say which one is meant.
    auto add = [](int effect, int layer) {
        receive(&ReadMessenge::loadImageDataAutoEff, {byte(0), two(0), byte(0), byte(0), byte(effect), two(1),
                                                      byte(monster), byte(layer), two(10), byte(1)});
    };
    auto remove = [](int effect, int layer) {
        receive(&ReadMessenge::loadImageDataAutoEff,
                {byte(100), two(1), byte(effect), byte(monster), byte(layer)});
    };
    // Four messages make three effects: the repeated 200 counts once, 201 lies beside it, and 200
    // on the lower layer is one of its own. Taking 200 off the upper layer must leave the other
    // two.
    add(200, over);
    add(200, over);
    add(201, over);
    add(200, under);
    EXPECT_EQ(wolf->vecEffauto.size(), 2);
    EXPECT_EQ(wolf->veclowEffauto.size(), 1);
    EXPECT_TRUE(wolf->vecEffauto.firstElement()->lockmoveByeffAuto()) << "it lasts for ten seconds";
    remove(200, over);
    EXPECT_EQ(wolf->vecEffauto.size(), 1);
    EXPECT_EQ(wolf->veclowEffauto.size(), 1);

    // First byte 2 adds an effect of the other sort, kept in vecDataSkillEff, and 3 removes it. On
    // removal the effect's number comes last, behind the object, unlike in the message that adds
    // it.
    receive(&ReadMessenge::loadImageDataAutoEff, {byte(2), two(0), byte(0), byte(0), byte(93), two(1),
                                                  byte(monster), byte(DataSkillEff::MOVE_LOCKED), four(forever)});
    EXPECT_EQ(wolf->vecDataSkillEff.size(), 1);
    receive(&ReadMessenge::loadImageDataAutoEff, {byte(3), two(1), byte(monster), byte(93)});
    EXPECT_TRUE(wolf->vecDataSkillEff.isEmpty());
}

TEST_F(EffectMessagesTest, EffectsOnTheMapComeAndGo) {
    constexpr int again = EffectAuto::REPLAY;
    // A first byte of 1 places an effect on the map itself, at 48, 24, and 101 removes it by its
    // actor.
    auto add = [](int play, int actor, int kind) {
        receive(&ReadMessenge::loadImageDataAutoEff, {byte(1), two(0), byte(0), byte(0), byte(0), two(48), two(24),
                                                      byte(play), byte(0), two(actor), two(3), byte(kind)});
    };
    add(again, 5, monster);
    add(again, 5, monster);
    EXPECT_EQ(LoadMap::mItemMap().size(), 1);
    // The actor's number alone tells these effects apart, not the kind. Actor 5 has one effect
    // whether he is called a monster or a person, so 5 and 6 make two.
    add(again, 5, person);
    add(again, 5, person);
    add(again, 6, person);
    EXPECT_EQ(LoadMap::mItemMap().size(), 2) << "one for each of them, however often it is told";
    auto tree = make<MainItemMap>();
    LoadMap::mItemMap().addElement(tree);
    // The tree was made without an actor and must not be taken for something of actor 0. Of the
    // three entries only that of actor 5 goes.
    for (int actor : {0, 5}) receive(&ReadMessenge::loadImageDataAutoEff, {byte(101), two(actor)});
    EXPECT_EQ(LoadMap::mItemMap().size(), 2) << "the other effect, and the tree, which is nobody's";

    // A counted replay goes to vecHightEffAuto instead of the map's items. That is the first of
    // the two expected below.
    add(EffectAuto::REPLAY_COUNTED, 0, person);
    // First byte 4 starts an effect on several objects, here on two: the wolf with number 1, and
    // 99, which doesn't exist and is passed over.
    receive(&ReadMessenge::loadImageDataAutoEff,
            {byte(4), two(0), two(0), byte(2), two(1), byte(monster), two(99), byte(monster)});
    EXPECT_EQ(GameScreen::vecHightEffAuto().size(), 2) << "one of them for the wolf, none for who isn't there";
}

TEST_F(EffectMessagesTest, WhatAnEffectBlocksIsFreeOnceNobodyBlocksIt) {
    constexpr int tile = LoadMap::wTile, lamp = 5, fence = 6;
    // The effect blocks a strip of tiles centred on its column: at column 1 a width of 3 covers
    // columns 0 to 2.
    auto add = [](int actor, int column, int width) {
        receive(&ReadMessenge::loadImageDataAutoEff,
                {byte(1), two(0), byte(width), byte(1), byte(0), two(column * tile), two(tile), byte(1), byte(0),
                 two(actor), two(0), byte(person)});
    };
    auto remove = [](int actor) { receive(&ReadMessenge::loadImageDataAutoEff, {byte(101), two(actor)}); };
    // Draws the first four columns of the second row of tiles, with # for a blocked one.
    auto row = [] {
        std::string kinds;
        for (int column = 0; column < 4; ++column)
            kinds += LoadMap::me()->getTile(column * tile, tile) == LoadMap::T_MAP_STAND ? '#' : '.';
        return kinds;
    };
    add(lamp, 1, 1);
    add(fence, 1, 3);
    // Blocks column 2 a second time, now for an NPC and not for an effect. Three owners overlap on
    // the strip, and a tile may become free only when the last of them is gone.
    LoadMap::me()->setBlockNPC(*wolf, 2 * tile, tile, 1, 1);
    EXPECT_EQ(row(), "###.");
    remove(lamp);
    EXPECT_EQ(row(), "###.") << "the fence stands there, too";
    remove(fence);
    EXPECT_EQ(row(), "..#.") << "the NPC stays";
}

TEST_F(EffectMessagesTest, NothingFliesOnToTheNextMap) {
    constexpr int beams = 2;
    receive(&ReadMessenge::MiNuongInfo, {byte(beams), two(1), two(3), two(-1), two(2), byte(1), two(1), four(5)});
    EXPECT_EQ(GameScreen::arrowsUp().size(), 1);
    // Arriving clears the beams even though neither has reached its end.
    MapMessage().arrive();
    EXPECT_TRUE(GameScreen::arrowsUp().isEmpty());
}

TEST_F(EffectMessagesTest, WhoHasBeenAMonsterIsAsTallAsBefore) {
    constexpr int shape = 1, ogre = 104, height = 120;
    // Word of a move by somebody unknown creates him, so he can be found right after it.
    receive(&ReadMessenge::objectMove, {byte(person), two(0), two(2), two(40), two(50), byte(0)});
    const Ref<MainObject> other = GameScreen::findChar(2);
    const int before = other->hOne;
    auto turnInto = [](int monster) { receive(&ReadMessenge::useItemArena, {byte(shape), two(monster), two(2)}); };
    auto paint = [&] {
        GameCanvas::game()->Show();
        client.tick();
        client.stage.picture();
    };
    // The order matters: the first painting finds no picture and asks for it, and only after it
    // has come can the second painting measure it.
    turnInto(ogre);
    paint(); // asks for the picture
    // The picture holds three frames one above the other, 3 * 120 = 360 high, and one frame gives
    // the new height.
    ObjectData::receive(ObjectData::MONSTER + ogre, host::Texture(100, 3 * height).toPng());
    paint();
    EXPECT_EQ(other->hOne, height);
    // A shape of -1 gives him his own body back, and the height has to follow.
    turnInto(-1);
    paint();
    EXPECT_EQ(other->hOne, before);
}

TEST_F(EffectMessagesTest, WhatAnnouncesMoreThanThereIsChangesNothing) {
    // The fields announce in turn 500 bytes with one byte left, a negative length, 127 objects
    // with one number behind, and a billion bytes. Each must throw before anything is added, so
    // the lists and imgCombo stay empty.
    EXPECT_ANY_THROW(receive(&ReadMessenge::loadImageDataAutoEff, {byte(0), two(500), byte(0)}));
    EXPECT_ANY_THROW(receive(&ReadMessenge::loadImageDataAutoEff, {byte(0), two(-1), byte(0)}));
    EXPECT_ANY_THROW(receive(&ReadMessenge::loadImageDataAutoEff, {byte(4), two(0), two(0), byte(127), two(1)}));
    EXPECT_ANY_THROW(receive(&ReadMessenge::onFillRec_Time, {byte(3), four(1'000'000'000), byte(0)}));
    EXPECT_TRUE(wolf->vecEffauto.isEmpty() && GameScreen::vecHightEffAuto().isEmpty());
    EXPECT_FALSE(GameScreen::gI()->imgCombo);
}

TEST_F(EffectMessagesTest, ColoursLieOverTheMap) {
    GameScreen& game = *GameScreen::gI();
    receive(&ReadMessenge::onFillRec_Time, {byte(1), four(0x102030)});
    EXPECT_TRUE(game.isFullScreen);
    // A first byte of 0 colours a rectangle and ends the full cover that 1 has switched on. Of the
    // four short numbers the third is the width.
    receive(&ReadMessenge::onFillRec_Time, {byte(0), four(0x112233), two(1), two(2), two(30), two(40)});
    EXPECT_FALSE(game.isFullScreen);
    EXPECT_EQ(game.colorRec, 0x112233);
    EXPECT_EQ(game.wRec, 30);
}

TEST_F(EffectMessagesTest, TheOwnCharacterAttacksOnWhenTheServerSaysSo) {
    // Attacking on needs an own character on the map. He stands 20 away from the wolf, which is
    // the only monster and so has to become his target.
    GameScreen::player() = make<Player>(7, person, "me", 60, 50);
    Player::autoFire().begin(); // a single attack, which would be over with the next monster
    receive(&ReadMessenge::onFillRec_Time, {byte(5), byte(1)});
    EXPECT_TRUE(Player::autoFire().isHunting());
    EXPECT_EQ(GameScreen::ObjFocus().lock(), wolf);
}

TEST_F(EffectMessagesTest, AMonsterExplodesWhereItIsSent) {
    constexpr int walk = 0, leap = 1, explode = 3, patience = 60; // ticks
    // Sends the wolf to 90, 60. The mode says how it gets there, and end says what happens on
    // arrival.
    auto send = [](int mode, int end) {
        receive(&ReadMessenge::monsterDetonate, {byte(mode), byte(monster), two(1), two(90), two(60), byte(0),
                                                 byte(0), byte(end), byte(0), byte(0), byte(0)});
    };
    // Whether it walks as the server says or roams by itself.
    for (bool isServerControl : {true, false})
        for (int mode : {walk, leap}) {
            SCOPED_TRACE(mode);
            // The wolf of the round before has been removed, so each round makes a new one with
            // the same number.
            MainMonster::createMonster(1, 40, 50, 7);
            wolf = MainObject::get_Object(1, monster);
            wolf->isServerControl = isServerControl;
            // Emptied so that the count after the message holds nothing but the light of this
            // leap.
            EffectManager::hiEffects().reMoveAll();
            send(mode, mode == leap ? explode : 0);
            // The comparison yields 1 for a leap and 0 for a walk, which is just the number of
            // lights expected.
            EXPECT_EQ(EffectManager::hiEffects().size(), mode == leap) << "it left in a light";
            int ticks = 0;
            for (; ticks < patience && !wolf->isStop; ++ticks) GameScreen::gI()->update();
            EXPECT_TRUE(wolf->isStop);
            EXPECT_LE(MainObject::getDistance(wolf->x, wolf->y, 90, 60), 16);
            // A leap is over within two steps, and a walk takes more than two.
            EXPECT_EQ(ticks <= 2, mode == leap);
            // Marks it for removal and lets the screen take it out, so that number 1 is free for
            // the next round.
            wolf->isRemove = true;
            GameScreen::gI()->update();
        }
}

// A person and a monster may have the same number.
TEST_F(EffectMessagesTest, MarksAreOfThoseWhomTheServerNames) {
    constexpr int copied = 1, blessed = 2, stunned = 7, time = 300;
    receive(&ReadMessenge::objectMove, {byte(person), two(0), two(1), two(40), two(50), byte(0)});
    const Ref<MainObject> other = GameScreen::findChar(1);
    auto send = [](int mark, int kind, int seconds) {
        receive(&ReadMessenge::EffFormServer, {byte(mark), byte(kind), two(1), two(seconds), byte(0), two(0)});
    };
    auto marks = [] {
        int running = 0;
        for (const auto& effect : EffectManager::hiEffects()) running += !effect->isRemove;
        return running;
    };
    // Sent three times but to two objects: the second mark for the monster doesn't add to the
    // first one. That leaves one for the person and one for the monster.
    for (int kind : {person, monster, monster}) send(copied, kind, time);
    EXPECT_EQ(marks(), 2);
    // A time of zero takes a mark off. It has to go from the monster and not from the person with
    // the same number.
    send(copied, monster, 0);
    EXPECT_EQ(marks(), 1);
    EXPECT_EQ(EffectManager::hiEffects().elementAt(0)->objBeKillMain, other) << "his mark stays";

    for (int kind : {person, monster}) send(stunned, kind, time);
    EXPECT_TRUE(wolf->isStun);
    EXPECT_TRUE(other->isStun);

    // A blessing flashes up each time, for milliseconds; the others last for seconds.
    for (int i = 0; i < 2; ++i) send(blessed, monster, time);
    // One copied mark is left, two are for the stunned, and the two blessings both count because
    // they aren't merged: 1 + 2 + 2 = 5.
    EXPECT_EQ(marks(), 5);
    // The test calls the screen's update itself, so it must also carry the held clock over into
    // timeNow. After a second both blessings are over, while the marks of 300 seconds remain.
    host::HeldClock::advance(1);
    GameCanvas::timeNow() = mSystem::currentTimeMillis();
    GameScreen::gI()->update();
    EXPECT_EQ(marks(), 3);
}

// Players leave the client running, and the server goes on sending. Only the last effects may be there.
TEST_F(EffectMessagesTest, AnHourOfEffectsLeavesNothingBehind) {
    // Fifty steps a second for 3600 seconds make 180,000. A burst of messages goes out every 500
    // steps, so every ten seconds, 360 times in all.
    constexpr int ticks = 3600 * 50, ticksBetween = 500, unanswered = 250;
    for (int tick = 0; tick < ticks; ++tick) {
        if (tick % ticksBetween == 0) {
            // Low graphics change with each burst and the weather goes through five types, so ten
            // bursts meet every pairing of the two.
            GameCanvas::lowGraphic() = tick / ticksBetween % 2 == 0;
            // The weather lasts five seconds and the effects on the wolf three, so both can run
            // out before the next burst.
            receive(&ReadMessenge::EffWeather, {byte(tick / ticksBetween % 5), two(-3), two(5)});
            for (int effect : {0, unanswered}) {
                receive(&ReadMessenge::loadImageDataAutoEff,
                        {byte(1), two(0), byte(0), byte(0), byte(effect), two(48), two(24),
                         byte(EffectAuto::REPLAY_COUNTED), byte(0), two(0), two(2), byte(0)});
                receive(&ReadMessenge::loadImageDataAutoEff,
                        {byte(4), two(0), two(effect), byte(1), two(1), byte(monster)});
                receive(&ReadMessenge::onFillRec_Time, {byte(7), two(effect), two(30), two(30)});
                receive(&ReadMessenge::loadImageDataAutoEff, {byte(0), two(0), byte(0), byte(0), byte(effect),
                                                              two(1), byte(monster), byte(0), two(3), byte(0)});
            }
            for (int type = 0; type < EffectEnd::CODES; ++type)
                if (type != EffectEnd::END_REPLACE_PLUS) // leaves others in the workshop
                    GameScreen::addEffectEndKill(type, 30, 30);
            GameScreen::addEffectNum("1", 30, 30, 2);
        }
        // One step is 0.02 seconds. The clock is held, so the hour passes as fast as the steps can
        // be computed.
        host::HeldClock::advance(0.02);
        GameCanvas::timeNow() = mSystem::currentTimeMillis();
        GameCanvas::gameTick() = tick % 10'000;
        GameScreen::gI()->update();
        Object::deleteUnreferenced(); // as after each step of the game
    }
    // The last burst comes ten seconds before the end, so some of it may remain. A single effect
    // left behind by each burst would make 360 and break any of these limits.
    EXPECT_LE(GameScreen::vecWeather().size(), 3);
    EXPECT_LE(GameScreen::vecHightEffAuto().size(), 8);
    EXPECT_LE(GameScreen::vecDataeff().size(), 2);
    EXPECT_LE(GameScreen::VecNum().size(), 2);
    EXPECT_LE(EffectManager::hiEffects().size() + EffectManager::lowEffects().size(), 20);
    EXPECT_LE(wolf->vecEffauto.size(), 2);
}

// On a screen beside the map nothing runs out, and the server goes on for hours.
TEST_F(EffectMessagesTest, AFloodThatNobodyWatchesHasAnEnd) {
    // The loop only receives and never updates the screen, so nothing it adds can end by time.
    // Whatever keeps the lists short has to act when the messages arrive.
    constexpr int times = 2000, snow = AnimateEffect::SNOW, onMap = 1, beams = 2, item = 2, effectAt = 7;
    auto& scenery = LoadMap::mItemMap();
    const int sceneryBefore = scenery.size();
    for (int i = 0; i < times; ++i) {
        // A new number each time, so 2000 different people are announced, and no more than half of
        // them may be kept.
        receive(&ReadMessenge::objectMove, {byte(person), two(0), two(i), two(40), two(50), byte(0)});
        receive(&ReadMessenge::Num_Eff, {byte(monster), two(1), two(0), byte(0)});
        receive(&ReadMessenge::onFillRec_Time, {byte(effectAt), two(3), two(40), two(50)});
        receive(&ReadMessenge::onFillRec_Time,
                {byte(item), byte(MainObject::CAT_ITEM), two(1), two(i), two(0), byte(0), two(40), two(50)});
        receive(&ReadMessenge::MiNuongInfo,
                {byte(beams), two(1), two(3), two(-1), two(-1), byte(1), two(1), four(5)});
        receive(&ReadMessenge::EffFormServer, {byte(0), byte(monster), two(1), two(0), byte(0), two(0)});
        // Always the same actor, 0, so each message replaces the effect of the one before and the
        // map gains a single item.
        receive(&ReadMessenge::loadImageDataAutoEff, {byte(onMap), two(0), byte(0), byte(0), byte(9), two(40),
                                                      two(50), byte(0), byte(0), two(0), two(0), byte(person)});
        // Sent 50 times with a very large amount.
        if (i % 40 == 0) receive(&ReadMessenge::EffWeather, {byte(snow), two(30'000), two(100)});
    }
    EXPECT_LE(GameScreen::Vecplayers().size(), 1000);
    EXPECT_LE(GameScreen::VecNum().size(), 1000);
    EXPECT_LE(GameScreen::vecDataeff().size(), 1000);
    EXPECT_LE(GameScreen::arrowsUp().size(), 1000);
    EXPECT_LE(EffectManager::hiEffects().size() + EffectManager::lowEffects().size(), 2000);
    EXPECT_LE(GameScreen::vecWeather().size(), 20);
    EXPECT_EQ(scenery.size(), sceneryBefore + 1) << "it is the same one each time";
}

// Sends a tiny picture the way the server does, its number first and then the PNG, through the
// reader for images.
void sendPicture(int number) {
    myWriter out;
    out.writeShort(number);
    out.write(host::Texture(4, 4).toPng());
    myReader in(out.getData());
    make<ReadMessenge>()->loadImage(in);
}

// A server could fill the memory and the disk with them.
TEST_F(EffectMessagesTest, OnlyPicturesThatSomebodyLooksForAreKept) {
    constexpr int id = 1645, number = ObjectData::IMAGE_MOUNT + id;
    // Nobody has asked for this one yet, so it is dropped. The failed lookup that follows counts
    // as asking, and therefore the same picture is kept the second time.
    sendPicture(number);
    EXPECT_FALSE(ObjectData::getImageMount(id));
    sendPicture(number);
    EXPECT_TRUE(ObjectData::getImageMount(id));
}

// The server's numbers of one kind end where those of the next one begin, and go on behind them all.
TEST_F(EffectMessagesTest, APictureBelongsToOneKindOfThings) {
    // The item is chosen so that ITEM + item gives the same server number as NPC + 444. Both kinds
    // are asked for, yet the picture may go only to the NPC. The late item lies behind the numbers
    // of all kinds and must still be found as an item.
    constexpr int npc = 444, item = npc + ObjectData::NPC - ObjectData::ITEM, lateItem = 11'002;
    // These lookups come first because a picture that nobody has looked for would be dropped on
    // arrival, and the test would prove nothing.
    EXPECT_FALSE(ObjectData::getImagePartNPC(npc));
    EXPECT_FALSE(ObjectData::getImageItem(item));
    EXPECT_FALSE(ObjectData::getImageItem(lateItem));
    sendPicture(ObjectData::NPC + npc);
    sendPicture(ObjectData::ITEM + lateItem);
    EXPECT_TRUE(ObjectData::getImagePartNPC(npc));
    EXPECT_FALSE(ObjectData::getImageItem(item));
    EXPECT_TRUE(ObjectData::getImageItem(lateItem));
}

} // namespace
} // namespace duskhold::test
