#pragma once

#include "app/AvMain.h"
#include "platform/PerTab.h"
#include "platform/mVector.h"

#include <functional>
#include <string>
#include <vector>

namespace duskhold {

// A quest that the own character can take, has taken, or can hand in. The server's messages fill in the fields.
class MainQuest : public AvMain {
public:
    using Quests = mVector<Ref<MainQuest>>;
    // To take, to hand in, and in progress: of the main story, and others.
    static PerTab<Quests> vecQuestList, vecQuestFinish, vecQuestDoing_Main, vecQuestDoing_Sub;

    enum TypeQuest { Q_NHAT_ITEM, Q_KILL_MONSTER, Q_CHUYEN_DO, Q_TALK }; // collect, kill, deliver, talk
    enum { NHAN, TRA };                                                  // nhantra: to take, to hand in

    int ID = 0;
    int typeQuest = Q_NHAT_ITEM;
    // Of the main story.
    bool isMain = false;
    std::string name;
    int nhantra = NHAN;
    // Who gives it, who waits for it, and with whom its talk is.
    int idNPC_From = 0, idNPC_To = 0, idNPCChat = 0;
    // Its talk: the lines are parted by ">", and each begins with who says it, the own character for a 0.
    std::string strDetailTalk;
    // What there is to do or to gain; and a line about how it stands.
    std::string strDetailHelp, strShortDetail;
    // What the quest dialog tells of it.
    std::string strShowDialog;

    // So many of an item, or of a kind of monster.
    struct Goal {
        int id = 0;
        int total = 0;
        int got = 0;
    };
    std::vector<Goal> goals;

    // Starts the talk with its NPC, at whose end the quest is offered or handed in. One without a talk does
    // nothing.
    void beginQuest();
    // The NPC says what there is to do.
    void show_Info_Quest_Doing();
    void commandPointer(int index, int subIndex) override;
    // Asks the player whether he gives it up, and goes on with `after` when he does.
    void askToGiveUp(std::function<void()> after);

    // Count what the own character has killed or picked up, and tell him.
    static void updateQuestKillMonster(int idMonster);
    static void updateQuestGetItem(int idItem, const std::string& name);

private:
    // Shows the next line of the talk.
    void nextStep();
    void endTalk();
    static std::string countUp(TypeQuest type, int id);

    std::vector<std::string> lines;
    int step = 0;
};

} // namespace duskhold
