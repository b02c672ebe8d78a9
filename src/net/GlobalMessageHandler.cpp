#include "net/GlobalMessageHandler.h"

#include "net/GlobalLogicHandler.h"

namespace duskhold {

const std::unordered_map<int, GlobalMessageHandler::Method> GlobalMessageHandler::methods = {
    {LOGIN, &ReadMessenge::Login_Ok},
    {LOGIN_FAIL, &ReadMessenge::Login_Fail},
    {REGISTER, &ReadMessenge::Register},
    {LAST_LOGIN, &ReadMessenge::lastlogout},
    {LIST_CHAR, &ReadMessenge::listChar},
    {GO_HOME, &ReadMessenge::writeUserAccountInfoToRMS},
    {LOAD_IMAGE, &ReadMessenge::loadImage},
    {LOAD_IMAGE_DATA_PART_CHAR, &ReadMessenge::loadImageDataCharPart},
    {CHECK_UPDATE_DATA, &ReadMessenge::SoSanhDataAndroid},
    {UPDATE_DATA, &ReadMessenge::UpdateDataAndroid},
    {DELETE_RMS, &ReadMessenge::delete_rms},
    {NAME_SERVER, &ReadMessenge::name_server},
    {CATALORY_MONSTER, &ReadMessenge::catalogyMonster},
    {SAVE_RMS, &ReadMessenge::Save_RMS_Server},
    {DIALOG_SERVER, &ReadMessenge::Dialog_server},
    {DIALOG_MORE_OPTION_SERVER, &ReadMessenge::Dialog_More_server},
    {NAP_TIEN, &ReadMessenge::nap_tien},
    {INFO_EASY_SERVER, &ReadMessenge::InfoEasyFromServer},
    {INFO_FROM_SERVER, &ReadMessenge::InfoServer_Download},
    {DYNAMIC_MENU, &ReadMessenge::Dynamic_Menu},
    {HELP_FROM_SERVER, &ReadMessenge::Help_From_Server},
    {CHAT_NPC, &ReadMessenge::chat_npc},
    {PLAYER_SUCKHOE, &ReadMessenge::suckhoe},
};

void GlobalMessageHandler::onMessage(const Message& message) {
    auto found = methods.find(message.command);
    if (found == methods.end()) return;
    myReader in(message.payload);
    ((*readMessenge).*found->second)(in);
}

void GlobalMessageHandler::onConnectionFail() { GlobalLogicHandler::onConnectionFail(); }
void GlobalMessageHandler::onDisconnected() { GlobalLogicHandler::onDisconnect(); }

} // namespace duskhold
