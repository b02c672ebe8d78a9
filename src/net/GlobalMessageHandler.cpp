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
};

void GlobalMessageHandler::onMessage(const Message& message) {
    auto found = methods.find(message.command);
    if (found == methods.end()) return;
    myReader in(message.payload);
    ((*readMessenge).*found->second)(in);
}

void GlobalMessageHandler::onConnectionFail() { GlobalLogicHandler::isDisconnect() = true; }
void GlobalMessageHandler::onDisconnected() { GlobalLogicHandler::onDisconnect(); }

} // namespace duskhold
