// Areas, flags, the arena and duels.
#include "handlers/ReadMessenge.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "app/iCommand.h"
#include "automation/AutoZone2.h"
#include "game/GameScreen.h"
#include "game/ItemMap.h"
#include "game/LoadMap.h"
#include "game/LoadMapScreen.h"
#include "game/PaintInfoGameScreen.h"
#include "net/GlobalService.h"
#include "platform/mSystem.h"
#include "skills/EffectAuto.h"
#include "skills/EffectMonster.h"
#include "skills/MainBuff.h"
#include "social/EventScreen.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold {

namespace {

Ref<MainObject> playerOf(int ID) { return MainObject::get_Object(ID, MainObject::CAT_PLAYER); }

// It goes in a puff of smoke.
void vanish(MainObject& object) {
    constexpr int smoke = 35; // an effect
    GameScreen::addEffectEndKill(smoke, object.x, object.y - 20);
    object.isStop = true;
}

// With flag 1 the NPC isn't stopped here: it is only marked, and the map is told to show the
// closing effect. Any other flag lets it vanish at once.
void removeNpc(MainObject& npc, int flag) {
    if (flag != 1) return vanish(npc);
    npc.isMonPhoBangDie = true;
    LoadMap::isShowEffAuto() = LoadMap::EFF_PHOBANG_END;
}

// The one that asks for keys: solved, or given up.
void removeQuestioner(MainObject& monster, int flag) {
    // With flag 1 the effect is tied to the monster by its number and kind, and starts 70 pixels
    // above it. Either way the monster is stopped.
    constexpr int solved = 80, ticks = 200; // an effect
    if (flag == 1)
        GameScreen::addEffectKill(solved, monster.x, monster.y - 70, ticks, monster.ID, MainObject::CAT_MONSTER);
    else
        MainObject::imgCapchar() = nullptr;
    monster.isStop = true;
}

// The kind of monster decides whether one more byte follows. It has to be read from the object, as
// the message doesn't say it.
void removeMonster(MainObject& monster, myReader& in) {
    constexpr int fleeing = 6; // pixels a tick
    switch (monster.typeBoss) {
    case MainObject::MON_CAPCHAR: return removeQuestioner(monster, in.readByte());
    case MainObject::MON_PHOBANG:
    case MainObject::BOSS_PHOBANG:
        // Any flag but 0 leaves the switch and stops the monster like an ordinary one. With 0 it
        // isn't stopped, but marked and given its speed for fleeing.
        if (in.readByte() != 0) break;
        monster.isMonPhoBangDie = true;
        monster.vMax = fleeing;
        return;
    }
    monster.isStop = true;
}

} // namespace

// --- areas ---

void ReadMessenge::changeArea(myReader& in) {
    // One byte for the area and two shorts for the place. The check stands before the first
    // change, because an error further down would keep what was already applied.
    in.checkedCount(5); // else the player stays where he is
    // Stays false during the whole change and is set again as the last step.
    LoadMapScreen::isNextMap() = false;
    if (GameCanvas::currentScreen() != GameCanvas::load()) GameCanvas::load()->Show();
    GameScreen::RemoveLoadMap();
    LoadMap::Area() = in.readByte();
    // Read into a variable first: C++ doesn't fix the order in which arguments are evaluated, so
    // two reads in one call could swap column and row.
    int column = in.readShort();
    GameScreen::placeOwnCharacter(column, in.readShort());
    if (const Ref<Player>& player = GameScreen::player()) {
        player->isTanHinh = false;
        player->timeTanHinh = 0;
    }
    GameScreen::RestoreLocalPlayerAfterTransition();
    GameCanvas::end_Dialogs_Of_Place();
    GameCanvas::clearKeyHold();
    GameCanvas::load()->isTele = false;
    LoadMapScreen::isNextMap() = true;
}

void ReadMessenge::update_Status_Area(myReader& in) {
    // An area takes at least four bytes: two for its status here, and its name further on.
    std::vector<int8_t> statuses(in.checkedCount(in.readByte(), 4));
    for (int8_t& status : statuses) {
        int usual = in.readByte(), special = in.readByte();
        // A special status other than 0 wins: 1 and 3 give 3, 1 and 0 give 1.
        status = static_cast<int8_t>(special != 0 ? special : usual);
    }
    Menu2::Commands areas;
    // The names come after the statuses of all areas, which is why this is a second loop.
    for (int area = 0; area < int(statuses.size()); ++area) {
        // The command runs long after the loop has ended, so it holds its own copy of the number.
        auto command = make<iCommand>(in.readUTF(), [area] {
            AutoZone2::ManualArea(area);
            GlobalService::Change_Area(area);
        });
        command->setFraCaption(AvMain::fraStatusArea(), 1, statuses[area]);
        areas.addElement(command);
    }
    // Moved only now, since the captions above still needed the list.
    LoadMap::mStatusArea() = std::move(statuses);
    GameCanvas::end_Wait();
    GameCanvas::menu2()->startAt(areas, Menu2::CENTER, T().khuvuc);
}

void ReadMessenge::remove_Actor(myReader& in) {
    int kind = in.readByte(), ID = in.readShort();
    Ref<MainObject> object = MainObject::get_Item_Object(ID, kind);
    // Somebody already on the way out isn't removed twice, and the own character is never removed
    // by this message. A flag may stay unread then, as nothing else follows it.
    if (!object || object->isLeaving() || object->isMainChar()) return;
    switch (kind) {
    case MainObject::CAT_PLAYER: return vanish(*object);
    case MainObject::CAT_NPC: return removeNpc(*object, in.readByte());
    case MainObject::CAT_MONSTER: return removeMonster(*object, in);
    default: object->isStop = true;
    }
}

// --- flags, and what is given for a while ---

void ReadMessenge::List_Pk(myReader& in) {
    std::vector<int16_t> enemies(in.checkedCount(in.readByte(), 2));
    // Filled aside and moved over when complete, so an error in the middle leaves the old list in
    // use.
    for (int16_t& ID : enemies) ID = static_cast<int16_t>(in.readShort());
    Player::vecPlayerPk() = std::move(enemies);
    if (GameScreen::player()) GameScreen::player()->focusEnemy();
}

void ReadMessenge::x2_Xp(myReader& in) {
    Player::typeX2() = in.readByte();
    // The message has no starting time, so the moment of its arrival is kept beside the length.
    Player::timeSetX2() = GameCanvas::timeNow();
    Player::timeX2() = in.readShort();
}

void ReadMessenge::eff_plus_time(myReader& in) {
    int kind = in.readByte();
    Ref<MainObject> object = present(in.readShort(), kind);
    if (!object) return;
    // Read before the call for the same reason as the column in changeArea(): two reads among the
    // arguments would have no fixed order.
    int typeSub = in.readByte();
    MainBuff::setEffHead(typeSub, in.readByte(), *object);
}

// --- duels ---

void ReadMessenge::Thach_Dau(myReader& in) {
    constexpr int invitation = 0;
    // Other kinds are ignored, with the rest of their payload unread.
    if (in.readByte() != invitation) return;
    std::string challenger = in.readUTF();
    GameCanvas::mevent()->addEvent(challenger, MainEvent::THACH_DAU, T().loimoithachdau, in.readShort());
}

void ReadMessenge::ThachDau(myReader& in) {
    enum { MANA, START };
    switch (in.readByte()) {
    case MANA:
        // For an unknown player the two values stay unread, which does no harm at the end of a
        // message.
        if (Ref<MainObject> player = playerOf(in.readShort())) {
            player->mp = in.readInt();
            player->maxMp = in.readInt();
        }
        break;
    // Keeps the end and not the length, in seconds of the system clock: at 50,000 ms a byte of 30
    // gives 80.
    case START: PaintInfoGameScreen::timeThachdau() = mSystem::currentTimeMillis() / 1000 + in.readByte(); break;
    }
}

// --- the arena ---

void ReadMessenge::UpdateInfoArena(myReader& in) {
    int type = in.readByte(), houses = in.readByte(), players = in.readShort();
    GameScreen::infoGame()->setSttArena(type, houses, players);
    // The time follows only after a 0; otherwise the one known before stays.
    if (in.readByte() == 0) GameScreen::timeArena() = in.readLong();
}

void ReadMessenge::updateMarkKiller(myReader& in) {
    enum { MARK, HOUSE_DESTROYED, EFFECT };
    constexpr int lasting = 57; // an effect that ends
    switch (in.readByte()) {
    case MARK:
        if (Ref<MainObject> player = playerOf(in.readShort()))
            player->markKiller = static_cast<int16_t>(in.readShort());
        break;
    case HOUSE_DESTROYED: ItemMap::isPaintDieHouseArena() = true; break;
    case EFFECT: {
        Ref<MainObject> monster = MainObject::get_Object(in.readShort(), MainObject::CAT_MONSTER);
        int effect = in.readUnsignedByte();
        // Both fields are read before this test. Number 0 means no effect, and an absent monster
        // gets none.
        if (monster && effect != 0)
            monster->addeffAuto(
                make<EffectAuto>(effect, monster->x, monster->y, 0, 0, effect == lasting ? 2 : 0, 0));
        break;
    }
    }
}

void ReadMessenge::useItemArena(myReader& in) {
    enum { TOWERS, SHAPE, HIDDEN };
    int kind = in.readByte();
    // The value stands before the player's number and is a short only for SHAPE, so the kind must
    // be known before reading on.
    int value = kind == SHAPE ? in.readShort() : in.readByte();
    if (kind == TOWERS) EffectMonster::buffDame() = value == 1;
    // TOWERS concerns no single player, so no number follows it and it ends here, as do unknown
    // kinds.
    if (kind != SHAPE && kind != HIDDEN) return;
    Ref<MainObject> player = playerOf(in.readShort());
    if (!player) return;
    if (kind == SHAPE)
        player->setShape(value);
    else
        player->isPaint_No = value == 1;
}

} // namespace duskhold
