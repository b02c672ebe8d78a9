#include "app/GameCanvas.h"

#include "app/InputDialog.h"
#include "app/MsgDialog.h"
#include "app/iCommand.h"
#include "automation/ModManager.h"
#include "social/MsgChat.h"
#include "texts/T.h"

namespace duskhold {

namespace {

constexpr int closeAction = -1;

template <class Fill> Ref<MsgDialog> message(Fill fill) {
    Ref<MsgDialog> dialog = make<MsgDialog>();
    fill(*dialog);
    return dialog;
}

} // namespace

void GameCanvas::start_Select_Dialog(const std::string& str, Commands cmd) {
    setDialog(message([&](MsgDialog& dialog) { dialog.setinfo(str, cmd); }));
}

void GameCanvas::start_Ok_Dialog(const std::string& str) {
    ModManager::handlePetNotice(str);
    start_Ok_Dialog(str, closeAction);
    if (MsgDialog::IsLoginRewardNotice(str)) currentDialog().as<MsgDialog>()->CloseAfterOneSecond();
}

void GameCanvas::start_Ok_Dialog(const std::string& str, int action) {
    start_Center_Dialog_Only(str, make<iCommand>("Ok", action));
}

void GameCanvas::start_Center_Dialog_Only(const std::string& str, Ref<iCommand> cmd) {
    setDialog(message([&](MsgDialog& dialog) { dialog.setinfo(str, cmd, true); }));
}

void GameCanvas::start_Left_Dialog(const std::string& str, Ref<iCommand> cmd) {
    setDialog(message([&](MsgDialog& dialog) { dialog.setinfo(str, cmd, false); }));
}

void GameCanvas::start_Wait_Dialog(const std::string& str, Ref<iCommand> cmd) {
    setDialog(message([&](MsgDialog& dialog) { dialog.setinfoWait(str, cmd); }));
}

void GameCanvas::start_Chat_Dialog() {
    msgchat()->checkRemoveText();
    msgchat()->init();
    setSubDialog(msgchat());
}

} // namespace duskhold
