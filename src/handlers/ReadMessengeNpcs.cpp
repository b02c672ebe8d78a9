// NPCs, their menus and their quests.
#include "handlers/ReadMessenge.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "game/GameScreen.h"
#include "game/MiniMap.h"
#include "items/MainQuest.h"
#include "items/TabQuest.h"
#include "world/Mount.h"
#include "world/NPC.h"
#include "world/NPCMini.h"

#include <algorithm>

namespace duskhold {

namespace {

// Whose mounts stand around him.
constexpr int stableKeeper = -52;

void addMounts(int x, int y) {
    // Offsets are from the keeper's place: at 200, 100 the first mount stands at 248, 110 and the
    // last at 182, 107.
    constexpr struct { int type, direction, dx, dy; } mounts[] = {{0, 2, 48, 10}, {2, 0, 43, -4}, {3, 3, -18, 7}};
    for (const auto& mount : mounts)
        GameScreen::addPlayer(make<Mount>(mount.type, mount.direction, x + mount.dx, y + mount.dy));
}

void readNpc(myReader& in) {
    constexpr int firstPortrait = 500;
    // All fields are read before the search, so an update and a new figure use up the same bytes.
    // The declarations keep the message's order from left to right.
    std::string name = in.readUTF(), talkName = in.readUTF();
    int id = in.readByte(), image = in.readByte(), x = in.readShort(), y = in.readShort();
    int wBlock = in.readByte(), hBlock = in.readByte(), frames = in.readByte(), portrait = in.readByte();
    std::string info = in.readUTF();
    int isPerson = in.readByte();
    bool isShowHP = in.readByte() == 1;

    Ref<MainObject> npc = MainObject::get_Object(id, MainObject::CAT_NPC);
    // A figure that is leaving isn't revived; a new one takes its place.
    if (npc && !npc->isLeaving()) {
        npc->name = name;
        npc->nameGiaotiep = talkName;
        npc->imageId = image;
        // Only a real NPC object gets the shift. A figure that a move created lacks it.
        npc->x = x + (npc.as<NPC>() ? NPC::shift : 0);
        npc->y = y;
        // Sends it to where it already is, which replaces an older goal.
        npc->goTo(npc->x, npc->y);
    } else {
        npc = make<NPC>(name, talkName, id, image, x, y, wBlock, hBlock, frames);
        npc->typeObject = MainObject::CAT_NPC;
        GameScreen::addPlayer(npc);
        // Only here, so that a repeated message about a keeper who is present doesn't double his
        // mounts.
        if (id == stableKeeper) addMounts(x, y);
    }
    // Portrait 3 becomes 503.
    npc->IdBigAvatar = portrait + firstPortrait;
    npc->infoObject = info;
    npc->isPerson = int8_t(isPerson);
    npc->isShowHP = isShowHP;
    MiniMap::addNPCMini(make<NPCMini>(id, x, y));
}

// --- quests ---

enum ListKind { TO_TAKE, TO_HAND_IN, IN_PROGRESS };

// An offer, and one that is done.
void readTalk(myReader& in, MainQuest& quest, int kind) {
    bool isOffer = kind == TO_TAKE;
    quest.nhantra = isOffer ? MainQuest::NHAN : MainQuest::TRA;
    quest.idNPCChat = in.readByte();
    (isOffer ? quest.idNPC_From : quest.idNPC_To) = quest.idNPCChat;
    quest.strDetailTalk = in.readUTF();
    // Only an offer carries its type; reading one for a finished quest would eat into the help
    // text.
    if (isOffer) quest.typeQuest = in.readByte();
    quest.strDetailHelp = in.readUTF();
}

// False for a kind of goal that no client knows.
bool readProgress(myReader& in, MainQuest& quest) {
    constexpr int collect = 0, kill = 1, deliver = 2;
    int kind = in.readByte();
    quest.strShortDetail = in.readUTF();
    quest.strDetailHelp = in.readUTF();
    quest.idNPC_To = quest.idNPCChat = in.readByte();
    if (kind == deliver) {
        quest.typeQuest = MainQuest::Q_CHUYEN_DO;
        // A delivery names a second NPC and a second short text, which replace the first ones. The
        // first ones still have to be read, as they come in every kind.
        quest.idNPC_To = quest.idNPCChat = in.readByte();
        quest.strShortDetail = in.readUTF();
    } else if (kind == collect || kind == kill) {
        quest.typeQuest = kind == collect ? MainQuest::Q_NHAT_ITEM : MainQuest::Q_KILL_MONSTER;
        // Each goal is three shorts, so 6 bytes.
        quest.goals.resize(in.checkedCount(in.readByte(), 6));
        for (MainQuest::Goal& goal : quest.goals) {
            goal.id = in.readShort();
            goal.got = in.readShort();
            goal.total = in.readShort();
        }
    }
    // An unknown kind has used up only the common fields. The caller drops that quest and goes on
    // with the next.
    return kind >= collect && kind <= deliver;
}

MainQuest::Quests readQuests(myReader& in, int kind) {
    MainQuest::Quests quests;
    for (int left = in.checkedCount(in.readByte()); left > 0; --left) {
        Ref<MainQuest> quest = make<MainQuest>();
        quest->ID = in.readShort();
        quest->isMain = in.readByte() != 0;
        quest->name = in.readUTF();
        bool isKnown = true;
        if (kind == IN_PROGRESS)
            isKnown = readProgress(in, *quest);
        else
            readTalk(in, *quest, kind);
        if (isKnown) quests.addElement(quest);
    }
    return quests;
}

void takeOver(MainQuest::Quests quests, int kind) {
    if (kind == TO_TAKE) {
        MainQuest::vecQuestList() = std::move(quests);
    } else if (kind == TO_HAND_IN) {
        MainQuest::vecQuestFinish() = std::move(quests);
    } else {
        // Both lists are emptied before the split, so a quest that no longer comes in the message
        // disappears.
        MainQuest::vecQuestDoing_Main().removeAllElements();
        MainQuest::vecQuestDoing_Sub().removeAllElements();
        for (const Ref<MainQuest>& quest : quests)
            (quest->isMain ? MainQuest::vecQuestDoing_Main() : MainQuest::vecQuestDoing_Sub()).addElement(quest);
    }
    // New offers don't reset the quest tab; the other two kinds do.
    if (kind != TO_TAKE && TabQuest::me()) TabQuest::me()->resetTab(false);
}

void markNpcs() {
    for (const Ref<MainObject>& npc : GameScreen::Vecplayers()) {
        if (!npc || npc->typeObject != MainObject::CAT_NPC) continue;
        // Reset first, so a sign from earlier quests doesn't remain when SetTypeNPC finds none.
        // The result is then copied to the marks with the same ID on the small map.
        npc->typeNPC = 0;
        MiniMap::SetTypeNPC(*npc);
        for (const Ref<NPCMini>& mark : MiniMap::vecNPC_Map())
            if (mark->ID == npc->ID && !npc->isRemove) mark->type = npc->typeNPC;
    }
}

} // namespace

void ReadMessenge::npcBig(myReader& in) {
    for (int left = in.readByte(); left > 0; --left) readNpc(in);
}

void ReadMessenge::onReceiveInfoQuest(myReader& in) {
    int kind = in.readByte();
    // An unknown kind changes no list, but the signs are still worked out again. They come after
    // the lists so that they follow the new state.
    if (kind >= TO_TAKE && kind <= IN_PROGRESS) takeOver(readQuests(in, kind), kind);
    markNpcs();
}

void ReadMessenge::Dynamic_Menu(myReader& in) {
    int idNpc = in.readShort(), idMenu = in.readByte();
    // A negative count gives no captions, and the title is then read right behind it.
    GameCanvas::Strings captions = in.readTexts(std::max(in.readByte(), 0));
    std::string title = in.readUTF();
    GameCanvas::menu2()->setinfoDynamic(captions, Menu2::CENTER, idMenu, idNpc, title);
}

} // namespace duskhold
