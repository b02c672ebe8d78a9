/*
 * Leads the player through a quest's talk line by line, then tells the server or opens the quest
 * dialog, and counts kills and pickups towards the goals of running quests. beginQuest splits the
 * talk and makes the quest the current one; each button press comes back through commandPointer,
 * which shows another line or ends the talk. The counting works apart from that, on the shared
 * lists of quests in progress, and changes the goals in place.
 */
#include "items/MainQuest.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "items/TabQuest.h"
#include "net/GlobalService.h"
#include "platform/Text.h"
#include "texts/T.h"
#include "world/MainMonster.h"
#include "world/Player.h"

namespace duskhold {

PerTab<MainQuest::Quests> MainQuest::vecQuestList, MainQuest::vecQuestFinish, MainQuest::vecQuestDoing_Main,
    MainQuest::vecQuestDoing_Sub;

namespace {

// Each button carries one of these, and commandPointer gets it back as its index.
enum Command { NEXT, END };

void silence(const Ref<MainObject>& speaker) {
    if (speaker) speaker->chat = nullptr;
}

} // namespace

void MainQuest::beginQuest() {
    lines = Text::split(strDetailTalk, ">");
    step = 0;
    if (strDetailTalk.empty()) return;
    // This must come before nextStep, which clears the current quest again if the NPC or the
    // player is missing. The other order would leave a talk marked as running that never began.
    Player::currentQuest() = this;
    nextStep();
}

void MainQuest::nextStep() {
    Ref<MainObject> npc = MainObject::get_Object(idNPCChat, MainObject::CAT_NPC);
    Ref<Player> player = GameScreen::player();
    // Ending here skips endTalk, so nothing is sent and no dialog opens.
    if (!npc || !player || step >= int(lines.size())) {
        Player::currentQuest() = nullptr;
        return;
    }
    // Trimming comes first, so that a blank after the ">" is not taken for the sign of the
    // speaker. "0Hello" becomes "Hello", said by the own character.
    const std::string line = Text::trimmed(lines[step]);
    bool isOwn = line.starts_with("0");
    silence(isOwn ? npc : player);
    // The step is counted before the button is made, so that the test below asks whether another
    // line follows. With two lines the first gets NEXT and the second END.
    ++step;
    auto next = make<iCommand>(T().next, step < int(lines.size()) ? NEXT : END, Ref<MainQuest>(this));
    GameCanvas::menu2()->startAt_NPC({next}, Text::substring(line, 1), isOwn ? player->ID : idNPCChat,
                                     isOwn ? MainObject::CAT_PLAYER : MainObject::CAT_NPC, true, 0);
}

void MainQuest::commandPointer(int index, int) {
    // The first touch shows the rest of the line.
    if (GameCanvas::menu2()->completeTalk()) return;
    if (index == NEXT) nextStep();
    if (index == END) endTalk();
}

void MainQuest::endTalk() {
    silence(MainObject::get_Object(idNPCChat, MainObject::CAT_NPC));
    silence(GameScreen::player());
    int mainSub = isMain ? 0 : 1;
    // A pure talk quest is reported at once; the others leave the decision to the dialog, which
    // learns from nhantra whether the quest is taken or handed in.
    if (typeQuest == Q_TALK)
        GlobalService::quest(ID, mainSub, 1);
    else
        GameCanvas::start_Quest_Dialog(strDetailHelp, name, ID, nhantra, mainSub);
    Player::currentQuest() = nullptr;
    GameScreen::gI()->center = nullptr;
    // The press that ended the talk is used up here, so that it does not also act on what shows
    // next.
    GameCanvas::clearKeyHold();
    GameCanvas::useTap();
}

void MainQuest::show_Info_Quest_Doing() {
    Ref<MainObject> npc = MainObject::get_Object(idNPCChat, MainObject::CAT_NPC);
    // strShortDetail only decides whether the NPC speaks; the words are those of strDetailHelp.
    if (npc && !strShortDetail.empty()) npc->strChatPopup = strDetailHelp;
}

void MainQuest::askToGiveUp(std::function<void()> after) {
    constexpr int giveUp = 2;
    GameCanvas::start_Left_Dialog(
        T().hoihuyQuest + name + "?",
        make<iCommand>(T().yes, [quest = Ref<MainQuest>(this), after = std::move(after)] {
            GlobalService::quest(quest->ID, quest->isMain ? 0 : 1, giveUp);
            if (const Ref<TabQuest>& page = TabQuest::me()) page->resetTab(true);
            after();
        }));
}

// How the goals of this kind stand that have come one nearer, like "1/5 , 3/3".
std::string MainQuest::countUp(TypeQuest type, int id) {
    std::string progress;
    // The braces copy the lists but not the quests, so the counts below change the real goals. One
    // kill can advance goals in several quests.
    for (const Quests& running : {vecQuestDoing_Main(), vecQuestDoing_Sub()})
        for (const Ref<MainQuest>& quest : running) {
            if (quest->typeQuest != type) continue;
            for (Goal& goal : quest->goals) {
                // A full goal is passed over, so got does not rise above total here, and an empty
                // result tells the callers to stay silent.
                if (goal.id != id || goal.got >= goal.total) continue;
                ++goal.got;
                progress +=
                    (progress.empty() ? "" : " , ") + std::to_string(goal.got) + "/" + std::to_string(goal.total);
            }
        }
    return progress;
}

void MainQuest::updateQuestKillMonster(int idMonster) {
    // The kind and the name are read from the monster itself, so this has to run while it can
    // still be found by its id.
    Ref<MainMonster> monster = MainObject::get_Object(idMonster, MainObject::CAT_MONSTER).as<MainMonster>();
    if (!monster) return;
    std::string progress = countUp(Q_KILL_MONSTER, monster->catalogyMonster);
    if (!progress.empty()) GameCanvas::addInfoChar(T().giet + monster->name + ": " + progress);
}

void MainQuest::updateQuestGetItem(int idItem, const std::string& name) {
    std::string progress = countUp(Q_NHAT_ITEM, idItem);
    if (!progress.empty()) GameCanvas::addInfoChar(T().nhat + name + ": " + progress);
}

} // namespace duskhold
