// Mounts, ships, and the server's own characters.
#include "handlers/ReadMessenge.h"

#include "game/GameScreen.h"
#include "game/MiniMap.h"
#include "game/PaintInfoGameScreen.h"
#include "game/ShipScr.h"
#include "world/Monster_Skill.h"
#include "world/NPCMini.h"
#include "world/NPCserver.h"
#include "world/Player.h"

namespace duskhold {

void ReadMessenge::updateHpNPC(myReader& in) {
    in.readByte();
    // The number of the NPC stands behind its values, so these are read before it is known whether
    // the NPC is there.
    const int hp = in.readShort(), maxHp = in.readShort();
    Ref<MainObject> npc = present(in.readByte(), MainObject::CAT_NPC);
    if (!npc) return;
    npc->hp = hp;
    npc->maxHp = maxHp;
}

void ReadMessenge::useMount(myReader& in) {
    enum { MOUNT, FIRE };
    const int what = in.readByte();
    if (what == MOUNT) {
        const int mount = in.readByte();
        if (Ref<MainObject> rider = MainObject::get_Object(in.readShort(), MainObject::CAT_PLAYER))
            rider->typeMount = static_cast<int8_t>(mount);
    } else if (what == FIRE) {
        const int level = in.readByte(), effect = in.readByte(), ID = in.readShort(), reach = in.readShort();
        // setEffectauto() takes effect, reach and level, which is not the order of the message.
        if (Ref<MainObject> fire = MainObject::get_Object(ID, MainObject::CAT_MONSTER))
            fire->setEffectauto(effect, reach, level);
    }
}

void ReadMessenge::useShip(myReader& in) {
    enum { DEPART = 0, HURRY = 2 };
    // Both fields are read for each kind, but maxTime counts for DEPART alone. useShip is set even
    // for a kind that is neither of the two.
    const int what = in.readByte(), maxTime = in.readShort();
    GameScreen::player()->useShip = true;
    if (what == DEPART) {
        GameScreen::infoGame()->isShipMove = true;
        ShipScr::gI()->setShipScr(maxTime);
    } else if (what == HURRY) {
        ShipScr::gI()->isSpeed = true;
    }
}

void ReadMessenge::npcServer(myReader& in) {
    constexpr int partsAtLeast = 15; // the last ones are head, eyes and hair
    NPCInfo info;
    // The order in the braces is the order in the message: first four shorts, then five single
    // bytes. Moving a pointer changes which field a value lands in.
    for (int* field : {&info.x, &info.y, &info.xBlock, &info.yBlock}) *field = in.readShort();
    for (int* field : {&info.wBlock, &info.hBlock, &info.dx, &info.dy, &info.nFrame}) *field = in.readByte();
    info.nameGiaotiep = in.readUTF();
    info.name = in.readUTF();
    info.idNPC = in.readByte();
    info.wearing.resize(in.checkedCount(in.readByte(), 2));
    for (int8_t& part : info.wearing) part = static_cast<int8_t>(in.readShort());
    // Missing parts are filled up with -1: 11 sent become 15 with four of them. Longer lists stay
    // as they are.
    if (info.wearing.size() < partsAtLeast) info.wearing.resize(partsAtLeast, -1);
    const ByteView sheet = in.readBytes(in.readShort()), frames = in.readBytes(in.readByte());
    info.ImageData.assign(sheet.begin(), sheet.end());
    info.frameArray.assign(frames.begin(), frames.end());
    const int ID = in.readByte();

    Ref<MainObject> npc;
    // Looks for the first server NPC with this number. One that is leaving doesn't count, so a new
    // object is made beside it instead of giving the old one new data.
    for (const auto& object : GameScreen::Vecplayers())
        if (!npc && object && object->isNPC_server() && object->ID == ID && !object->isLeaving()) npc = object;
    if (npc) {
        npc->setInfo(info);
    } else {
        npc = make<NPCserver>(info);
        npc->ID = ID;
        GameScreen::addPlayer(npc);
    }
    if (npc->isNPC()) MiniMap::addNPCMini(make<NPCMini>(info.idNPC, info.x, info.y));
}

void ReadMessenge::monsterSkillInfo(myReader& in) {
    for (int left = in.readByte(); left > 0; --left) {
        // Read into a local of its own, because an assignment evaluates its right side first and
        // the value would be read before the key.
        const int skill = in.readByte();
        in.readByte();
        Monster_Skill::hashMonsterSkillInfo()[skill] = in.readShort();
    }
}

namespace {

void startBeams(myReader& in) {
    Ref<MainObject> from = GameScreen::findObj(in.readShort());
    const int effect = in.readShort(), tail = in.readShort(), end = in.readShort();
    if (!from) return;
    for (int left = in.readByte(); left > 0; --left) {
        Ref<MainObject> to = GameScreen::findObj(in.readShort());
        // The power is read even when the target is missing, or the next pair would begin in the
        // middle of this one.
        const int power = in.readInt();
        if (to) GameScreen::startNewMagicBeam(from, to, from->x, from->y, power, effect, tail, end);
    }
}

} // namespace

void ReadMessenge::MiNuongInfo(myReader& in) {
    enum { OWNER, FIGHTERS, BEAMS };
    switch (in.readByte()) {
    case OWNER: {
        Ref<MainObject> maiden = GameScreen::findMonster(in.readShort());
        // The name is the last thing read here, so it can stay unread when the monster isn't
        // found.
        if (maiden) maiden->SetnameOwner(in.readUTF());
        break;
    }
    case FIGHTERS:
        GameScreen::infoGame()->idCharLoiDai1 = in.readShort();
        GameScreen::infoGame()->idCharLoiDai2 = in.readShort();
        break;
    case BEAMS: startBeams(in); break;
    }
}

} // namespace duskhold
