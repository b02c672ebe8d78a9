#include "items/MainQuest.h"

namespace duskhold {

PerTab<MainQuest::Quests> MainQuest::vecQuestList, MainQuest::vecQuestFinish, MainQuest::vecQuestDoing_Main,
    MainQuest::vecQuestDoing_Sub;

void MainQuest::beginQuest() {}
void MainQuest::show_Info_Quest_Doing() {}
void MainQuest::commandPointer(int, int) {}
void MainQuest::updateQuestKillMonster(int) {}
void MainQuest::updateQuestGetItem(int, const std::string&) {}

} // namespace duskhold
