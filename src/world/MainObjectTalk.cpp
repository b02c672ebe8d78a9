// Those whom the player can talk to: their menus, and the signs of their shops.
#include "world/MainObject.h"

#include "app/GameCanvasInput.h"
#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "items/MainQuest.h"
#include "net/GlobalService.h"
#include "platform/mSound.h"
#include "skills/FrameImage.h"
#include "social/PopupChat.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold {

namespace {

// The lists of quests in the order in which an NPC speaks of them: who is concerned, the first frame of the mark,
// and how the talk begins.
struct Business {
    PerTab<MainQuest::Quests>& quests;
    // Which end of the quest must match the NPC: idNPC_From for quests still on offer, idNPC_To
    // for those finished or under way.
    int MainQuest::*npc;
    int mark;
    void (MainQuest::*begin)();
};
const Business businesses[] = {
    {MainQuest::vecQuestList, &MainQuest::idNPC_From, 1, &MainQuest::beginQuest},
    {MainQuest::vecQuestFinish, &MainQuest::idNPC_To, 3, &MainQuest::beginQuest},
    {MainQuest::vecQuestDoing_Main, &MainQuest::idNPC_To, 2, &MainQuest::show_Info_Quest_Doing},
    {MainQuest::vecQuestDoing_Sub, &MainQuest::idNPC_To, 2, &MainQuest::show_Info_Quest_Doing}};

// Goes through the table row by row, so the order of businesses is also the order in the menu. The
// lists are being walked while use runs, so use must not add or remove quests.
template <class Use> void forEachQuest(int npc, Use use) {
    for (const Business& business : businesses)
        for (const auto& quest : business.quests())
            if ((*quest).*business.npc == npc) use(business, quest);
}

} // namespace

// The sign is made at the first call and reused later. Its place is worked out from x, y and hOne
// as they are now, 30 pixels above the top of the picture.
void MainObject::setNameStore(const std::string& name) {
    constexpr int head = 30;
    if (!nameStore) nameStore = make<PopupChat>();
    nameStore->setChat(name, false);
    nameStore->updatePos(x, y - hOne - head);
}

void MainObject::paintNameStore(mGraphics& g) const {
    if (nameStore && !nameStore->name.empty()) nameStore->paint(g);
}

bool MainObject::checkNV() const {
    bool hasQuest = false;
    forEachQuest(ID, [&](const Business&, const Ref<MainQuest>&) { hasQuest = true; });
    return hasQuest;
}

// The entries are gathered first, then the old menu is closed and the screen cleared, and the new
// menu starts last so that neither step touches it.
void MainObject::NhiemVu() {
    Menu2::Commands quests;
    forEachQuest(ID, [&](const Business& business, const Ref<MainQuest>& quest) {
        // The command holds its own Ref to the quest, so the quest stays alive while the menu is
        // open even if it leaves its list. Nothing begins until the command is performed.
        auto command = make<iCommand>(quest->name, [quest, begin = business.begin] { ((*quest).*begin)(); });
        command->setFraCaption(fraQuest(), 1, business.mark);
        quests.addElement(command);
    });
    GameCanvas::menu2()->doCloseMenu();
    GameCanvas::clearAll();
    GameCanvas::menu2()->startAt(quests, Menu2::CENTER, T().quest);
}

// Its service, and its quests.
mVector<Ref<iCommand>> MainObject::talkCommands() {
    // Stays empty for an NPC with neither a service nor a quest.
    Menu2::Commands commands;
    if (!nameGiaotiep.empty())
        commands.addElement(make<iCommand>(nameGiaotiep, [id = ID] { GlobalService::getlist_from_npc(id); }));
    if (checkNV())
        commands.addElement(make<iCommand>(T().quest, [npc = Weak<MainObject>(this)] {
            // The command holds the NPC weakly: if it has left the map by the time the player
            // chooses, nothing happens.
            if (Ref<MainObject> self = npc.lock()) self->NhiemVu();
        }));
    return commands;
}

// More than a question: it calls resetDirection for the player and this object, and for anything
// that is not a person it asks the server for the list at once. False then tells talkInMenu and
// talkInBox to open no menu, so call it once per talk.
bool MainObject::isGreeted() {
    if (GameScreen::player()) resetDirection(*GameScreen::player(), *this);
    if (!isPerson) GlobalService::getlist_from_npc(getIDnpc());
    return isPerson;
}

void MainObject::talkInMenu() {
    if (isGreeted()) GameCanvas::menu2()->startAt(talkCommands(), Menu2::CENTER, T().giaotiep);
}

void MainObject::talkInBox() {
    if (!isGreeted()) return;
    GameCanvas::menu2()->startAt_NPC(talkCommands(), infoObject, ID, CAT_NPC, false, 0);
    mSound::playSound(mSound::SOUND_EFF_GIAOTIEP);
}

} // namespace duskhold
