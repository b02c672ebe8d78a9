#pragma once

#include "platform/Object.h"
#include "platform/mVector.h"

#include <string>
#include <vector>

namespace duskhold {

class MainDialog;
class MainItem;
class MainQuest;
class PetItem;
class iCommand;

// Opens and closes dialogs and notices.
namespace GameCanvas {

using Strings = std::vector<std::string>;
using Commands = mVector<Ref<iCommand>>;

// --- dialogs ---
// Each takes the place of the one before it in its slot. A question makes room only for a newer one, though, and
// what the player has opened or writes only for his own next step: something else lies over it, and it comes back
// after that. Nothing closes the topmost one.
void setDialog(Ref<MainDialog> dialog);
void setSubDialog(Ref<MainDialog> dialog);

void start_Select_Dialog(const std::string& str, Commands cmd);
// The same for what has happened, and for what the server asks: see MainDialog::isNews.
void start_News_Dialog(const std::string& str, Commands cmd);
void start_Ok_Dialog(const std::string& str);
// The action goes to MsgDialog::commandTab.
void start_Ok_Dialog(const std::string& str, int action);
void start_Download_Dialog(const std::string& str, const std::string& link);
void start_Show_Dialog(const std::string& str, const std::string& name);
void start_Time_Dialog(const std::string& str, int seconds);
// Waits for the server; the command may be missing.
void start_Wait_Dialog(const std::string& str, Ref<iCommand> cmd);
// The same for a request that may have no other answer than a passing notice.
void start_Request_Dialog();
void start_Center_Dialog_Only(const std::string& str, Ref<iCommand> cmd);
// Adds a close button to the command.
void start_Left_Dialog(const std::string& str, Ref<iCommand> cmd);
void start_Auto_HPMP_Dialog();
void start_Volume_Dialog();
void start_Auto_Item_Dialog();
void start_Update_Data();
void start_Open_Box(const std::string& name, const std::string& info, mVector<Ref<MainItem>> data, int typeOpen,
                    bool isLottery);
void start_Change_Item(const std::string& name, const std::string& info, mVector<Ref<MainItem>> data,
                       Ref<MainItem> product);
void start_Quest_Dialog(const std::string& str, const std::string& status, int ID, int type, int mainsub);
void start_Quest_DialogRead(Ref<MainQuest> quest);
void start_Party_Dialog();
void start_Auto_Buff();
void start_Pet_Info(Ref<PetItem> pet, int type);
void start_Chat_Dialog();
// Forms that the server defined; see InputDialog.
void start_More_Input_Dialog(const Strings& str, Ref<iCommand> cmd, int type, int idNPC, const std::string& name);
void start_More_Input_Dialog(const Strings& str, Ref<iCommand> cmd, int type, int idNPC, const std::string& name,
                             const Strings& infomacdinh, int typemo);

// The player is done with what he had open. What the server asks in the second slot stays, and what he writes
// there.
void end_Dialog();
void end_All_Dialogs();
// The screen changes: news, questions of the server and what the player writes stay.
void end_Dialogs_Of_Screen();
// The same on the way to another map or area, where nobody waits for an answer.
void end_Dialogs_Of_Place();
// The first slot alone: what the player was at under a notice stays.
void end_Notice();
// What the player waited for has arrived.
void end_Wait();
// The same for what start_Request_Dialog has opened.
void end_Request();
// Whether a dialog is there, perhaps beneath news.
bool isOpen(const Ref<MainDialog>& dialog);
// Closes a dialog wherever it lies: what it belonged to is over.
void withdraw(const Ref<MainDialog>& dialog);
// The bubble of the tutorial alone.
void end_Dialog_Help();
void closeKeyBoard();

// --- notices ---
// A short one stands over the game for a while, a long one scrolls by.
void addInfoChar(const std::string& str);
void addInfoCharCline(const std::string& str);
// What the server tells everybody.
void addInfoCharServer(const std::string& str);

// A tip comes ten minutes after the last news.
void showTip();

} // namespace GameCanvas

} // namespace duskhold
