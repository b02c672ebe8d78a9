/*
 * Builds the dialogs and hands each to one of the two slots, through setDialog or setSubDialog.
 * The slot decides at once, from the flags of the new dialog, which open ones give way, so isNews,
 * waitsFor and the closing time are set before the handover. Several starters also set shared
 * values in MsgDialog that belong to the dialog they open.
 */
#include "app/GameCanvasDialogs.h"

#include "app/FormDialog.h"
#include "app/GameCanvasScreens.h"
#include "app/TemMidlet.h"
#include "app/dialogs/AutoBuffDialog.h"
#include "app/dialogs/AutoPickDialog.h"
#include "app/dialogs/AutoPotionDialog.h"
#include "app/dialogs/ChangeItemDialog.h"
#include "app/dialogs/OpenBoxDialog.h"
#include "app/dialogs/PartyDialog.h"
#include "app/dialogs/PetDialog.h"
#include "app/dialogs/QuestDialog.h"
#include "app/dialogs/ShowDialog.h"
#include "app/dialogs/TimeDialog.h"
#include "app/dialogs/UpdateDialog.h"
#include "app/dialogs/VolumeDialog.h"
#include "app/dialogs/WaitDialog.h"
#include "app/iCommand.h"
#include "automation/ModManager.h"
#include "items/MainItem.h"
#include "items/MainQuest.h"
#include "items/PetItem.h"
#include "items/TabLottery.h"
#include "net/GlobalService.h"
#include "platform/Text.h"
#include "social/MsgChat.h"
#include "texts/AutoTexts.h"
#include "texts/T.h"

namespace duskhold {

namespace {

Ref<iCommand> closeCommand() {
    return iCommand::wayOut(T().close, [] { BoxDialog::closeDialog(); });
}

} // namespace

// --- texts ---

void GameCanvas::start_News_Dialog(const std::string& str, Commands cmd) {
    Ref<TextDialog> dialog = make<TextDialog>(str, std::move(cmd));
    // Has to come before setDialog: there news replaces news but may leave a window the player
    // opened lying beneath it.
    dialog->isNews = true;
    setDialog(dialog);
}

void GameCanvas::start_Select_Dialog(const std::string& str, Commands cmd) {
    setDialog(make<TextDialog>(str, std::move(cmd)));
}

void GameCanvas::start_Ok_Dialog(const std::string& str) {
    ModManager::handlePetNotice(str);
    Ref<TextDialog> dialog = make<TextDialog>(str, Commands{iCommand::wayOut("Ok", MsgDialog::CLOSE)});
    // Such a notice goes away without the player, though it has its button as well.
    if (MsgDialog::IsLoginRewardNotice(str)) dialog->CloseAfterOneSecond();
    dialog->isNews = true;
    setDialog(dialog);
}

void GameCanvas::start_Ok_Dialog(const std::string& str, int action) {
    start_News_Dialog(str, {iCommand::wayOut("Ok", action)});
}

void GameCanvas::start_Center_Dialog_Only(const std::string& str, Ref<iCommand> cmd) {
    start_Select_Dialog(str, {std::move(cmd)});
}

void GameCanvas::start_Left_Dialog(const std::string& str, Ref<iCommand> cmd) {
    start_Select_Dialog(str, {std::move(cmd), closeCommand()});
}

void GameCanvas::start_Download_Dialog(const std::string& str, const std::string& link) {
    // The link is captured as a copy, since the button is pressed long after this function has
    // returned.
    start_News_Dialog(str, {make<iCommand>(T().yes, [link] { TemMidlet::openUrl(link); }), closeCommand()});
}

void GameCanvas::start_Show_Dialog(const std::string& str, const std::string& name) {
    Ref<ShowDialog> dialog = make<ShowDialog>(str, name, iCommand::wayOut(T().close, MsgDialog::CLOSE));
    // Title and text are tested as one string, so the words that mark a reward may stand in
    // either.
    if (name == T().auto_ || MsgDialog::IsLoginRewardNotice(name + " " + str)) dialog->CloseAfterOneSecond();
    setDialog(dialog);
}

void GameCanvas::start_Time_Dialog(const std::string& str, int seconds) {
    setSubDialog(make<TimeDialog>(str, seconds));
}

void GameCanvas::start_Wait_Dialog(const std::string& str, Ref<iCommand> cmd) {
    // Without a command there is nothing to mark, and the dialog is made with an empty one.
    if (cmd) cmd->isWayOut = true;
    setDialog(make<WaitDialog>(str, std::move(cmd)));
}

void GameCanvas::start_Request_Dialog() {
    Ref<TextDialog> dialog = make<TextDialog>(T().pleaseWait, Commands{iCommand::wayOut("Ok", MsgDialog::CLOSE)});
    // This value is what end_Request looks for; a dialog that waits for something else stays open
    // there. end_Wait closes both kinds.
    dialog->waitsFor = MainDialog::NOTICE;
    setDialog(dialog);
}

// --- settings and results ---

void GameCanvas::start_Auto_HPMP_Dialog() { setDialog(make<AutoPotionDialog>()); }
void GameCanvas::start_Auto_Item_Dialog() { setDialog(make<AutoPickDialog>()); }
void GameCanvas::start_Auto_Buff() { setSubDialog(make<AutoBuffDialog>()); }
void GameCanvas::start_Volume_Dialog() { setDialog(make<VolumeDialog>()); }

void GameCanvas::start_Update_Data() {
    // Both counters are shared and may still hold the numbers of an earlier update, so they start
    // over at 0 of 20 before the dialog opens.
    MsgDialog::maxupdate() = 20; // until the caller knows better
    MsgDialog::curupdate() = 0;
    setDialog(make<UpdateDialog>());
}

void GameCanvas::start_Open_Box(const std::string& name, const std::string& info, mVector<Ref<MainItem>> data,
                                int typeOpen, bool isLottery) {
    // A reward that is handled automatically gets a passing notice instead of the dialog, and its
    // items aren't shown.
    if (TabLottery::HandlesAutoReward(name, isLottery)) return addInfoChar(AutoLotteryTexts::title + name);
    Ref<OpenBoxDialog> dialog =
        make<OpenBoxDialog>(name, std::move(data), Text::trimmed(info).empty() ? "" : info, typeOpen != 0);
    dialog->CloseAfterOneSecond();
    dialog->isNews = true;
    setDialog(dialog);
}

void GameCanvas::start_Change_Item(const std::string& name, const std::string& info, mVector<Ref<MainItem>> data,
                                   Ref<MainItem> product) {
    setDialog(make<ChangeItemDialog>(name, info, std::move(data), std::move(product)));
}

// --- quests, party, pets and chat ---

void GameCanvas::start_Quest_Dialog(const std::string& str, const std::string& status, int ID, int type,
                                    int mainsub) {
    setSubDialog(make<QuestDialog>(str, status, ID, type, mainsub));
}

void GameCanvas::start_Quest_DialogRead(Ref<MainQuest> quest) {
    setSubDialog(make<QuestDialog>(std::move(quest)));
}

void GameCanvas::start_Party_Dialog() { setSubDialog(make<PartyDialog>()); }

void GameCanvas::start_Pet_Info(Ref<PetItem> pet, int type) {
    if (!pet) return;
    // A type of -1 leaves MsgDialog::isInven_Equip as it was; another value, 0 included,
    // overwrites it.
    constexpr int keepsPlace = -1, askForFood = 2;
    MsgDialog::pet() = pet;
    if (type != keepsPlace) MsgDialog::isInven_Equip() = type;
    setSubDialog(make<PetDialog>(*pet));
    // Sent last, so the dialog is already open when an answer comes.
    GlobalService::Update_Pet_Eat(askForFood, pet->Id);
}

void GameCanvas::start_Chat_Dialog() {
    // The same object is opened each time, so it is set up anew here. If it is open already, the
    // slot takes it out before adding it, and it never lies there twice. msgchat has to be made
    // before this is called.
    msgchat()->init();
    setSubDialog(msgchat());
}

// --- forms ---

void GameCanvas::start_More_Input_Dialog(const Strings& str, Ref<iCommand> cmd, int type, int idNPC,
                                         const std::string& name) {
    // No preset values, and a typemo of 1, which makes the second argument of fill false.
    start_More_Input_Dialog(str, std::move(cmd), type, idNPC, name, {}, 1);
}

void GameCanvas::start_More_Input_Dialog(const Strings& str, Ref<iCommand> cmd, int type, int idNPC,
                                         const std::string& name, const Strings& infomacdinh, int typemo) {
    // The form goes to the second slot, and a waiting dialog in the first would stay in front of
    // it and keep the keys.
    end_Wait();
    Ref<FormDialog> form = make<FormDialog>(str, std::move(cmd), type, idNPC, name);
    // Only a typemo of 0 gives true here.
    form->fill(infomacdinh, typemo == 0);
    form->isNews = true;
    setSubDialog(form);
}

} // namespace duskhold
