/*
 * Looks up each received message by its command, lets a ReadMessenge method parse the payload, and
 * then reports the message to Orders. The table pairs a command with its reader and, for some
 * commands, with a test over the payload. onMessage runs the reader first and the test second,
 * each from the first byte, and the test's result becomes the second argument of Orders::hear.
 * Connection failures and disconnects skip the table and go straight to GlobalLogicHandler.
 */
#include "net/GlobalMessageHandler.h"

#include "handlers/ReadMessenge.h"
#include "items/Buy_Sell_Screen.h"
#include "items/Orders.h"
#include "net/GlobalLogicHandler.h"
#include "social/MainClan.h"

namespace duskhold {

namespace {

// --- which messages are for him alone ---
bool all(myReader&) { return true; }
// By their first byte.
template <int kind> bool only(myReader& in) { return in.readByte() == kind; }
// The first byte that makes the test of REBUILD_WING pass. It is a template argument of `only`, so
// it has to stay a compile-time constant.
constexpr int opensWings = 1;
// `only` can't serve here because the deciding byte comes after a text. A payload of a text and
// then 0 gives true, the same text and then 1 gives false.
bool onlyToPlayer(myReader& in) {
    // Read for its effect on the position alone: without it the next read would hit the start of
    // the text.
    in.readUTF();
    return in.readByte() == 0;
}

} // namespace

// An entry without inner braces goes through Reader's converting constructor and gets a null test,
// which onMessage takes as false. Use `all` when the command alone decides, and `only` or an own
// function when the payload does. Keys have to be unique: with a duplicate, the standard leaves
// open which entry stays. Two commands may share a reader, as REMOVE_ACTOR and REMOVE_ACTOR_2 do.
const std::unordered_map<int, GlobalMessageHandler::Reader> GlobalMessageHandler::readers = {
    {SHOW_INFO, &ReadMessenge::onInfoMount},
    {FILL_REC_UPDATE_TIME, &ReadMessenge::onFillRec_Time},
    {GET_MATERITAL_TEMPLATE, &ReadMessenge::Material_Template},
    {HOP_RAC, &ReadMessenge::onHopRac},
    {UPDATE_INFO_CLAN_HOLD, &ReadMessenge::infoclanChiemthanh},
    {INFO_MI_NUONG, &ReadMessenge::MiNuongInfo},
    {MUA_BAN, &ReadMessenge::StoreInfo},
    {COMPETITION, &ReadMessenge::ThachDau},
    {KHAM_NGOC, &ReadMessenge::khamNgoc},
    {LAST_LOGIN, &ReadMessenge::lastlogout},
    {USE_SHIP, &ReadMessenge::useShip},
    {USE_MOUNT, &ReadMessenge::useMount},
    {SERVER_ADD_NPC, &ReadMessenge::npcServer},
    {MARKKILLER, &ReadMessenge::updateMarkKiller},
    {STATUS_ARENA, &ReadMessenge::UpdateInfoArena},
    {USE_ITEM_ARENA, &ReadMessenge::useItemArena},
    {MINI_GAME, &ReadMessenge::receiveLotteryReward},
    {REMOVE_ACTOR_2, &ReadMessenge::remove_Actor},
    {UPDATE_DATA, &ReadMessenge::UpdateDataAndroid},
    {CHECK_UPDATE_DATA, &ReadMessenge::SoSanhDataAndroid},
    {NAP_TIEN, {&ReadMessenge::nap_tien, all}},
    {LOAD_IMAGE_DATA_PART_CHAR, &ReadMessenge::loadImageDataCharPart},
    {LOAD_IMAGE, &ReadMessenge::loadImage},
    {NPC_BIG, &ReadMessenge::npcBig},
    {LOAD_IMAGE_DATA_AUTO_EFF, &ReadMessenge::loadImageDataAutoEff},
    {NEW_NPC_INFO, &ReadMessenge::newNPCInfo},
    {DIALOG_SERVER, {&ReadMessenge::Dialog_server, all}},
    {DIALOG_MORE_OPTION_SERVER, {&ReadMessenge::Dialog_More_server, all}},
    {DYNAMIC_MENU, {&ReadMessenge::Dynamic_Menu, all}},
    {LOGIN, &ReadMessenge::Login_Ok},
    {LOGIN_FAIL, {&ReadMessenge::Login_Fail, all}},
    {MAIN_CHAR_INFO, &ReadMessenge::mainCharInfo},
    {OBJECT_MOVE, &ReadMessenge::objectMove},
    {CHAR_INFO, &ReadMessenge::charInfo},
    {FIRE_PK, &ReadMessenge::firePK},
    {MONSTER_INFO, &ReadMessenge::monsterInfo},
    {PLAYER_EXIT, &ReadMessenge::playerExit},
    {FIRE_MONSTER, &ReadMessenge::fireMonster},
    {MONSTER_FIRE, &ReadMessenge::monsterFire},
    {CHANGE_MAP, {&ReadMessenge::changeMap, all}},
    {LIST_CHAR, &ReadMessenge::listChar},
    {CHAR_WEARING, &ReadMessenge::charWearing},
    {CHAR_INVENTORY, &ReadMessenge::charInventory},
    {DIE_MONSTER, &ReadMessenge::dieMonster},
    {ITEM_DROP, &ReadMessenge::ItemDrop},
    {GET_ITEM_MAP, &ReadMessenge::GetItemMap},
    {ITEM_MORE_INFO, &ReadMessenge::Item_More_Info},
    {NPC_INFO, {&ReadMessenge::npcInfo, all}},
    {ITEM_TEMPLATE, &ReadMessenge::itemTemplate},
    {CATALORY_MONSTER, &ReadMessenge::catalogyMonster},
    {CHAT_POPUP, &ReadMessenge::chatPopup},
    {GET_ITEM_TEM, &ReadMessenge::get_Item_Tem},
    {LIST_SKILL, &ReadMessenge::Skill_List},
    {SET_EXP, &ReadMessenge::Set_XP},
    {GO_HOME, &ReadMessenge::writeUserAccountInfoToRMS},
    {USE_POTION, &ReadMessenge::use_Potion},
    {LEVEL_UP, &ReadMessenge::Level_Up},
    {CHAT_TAB, &ReadMessenge::chatTab},
    {FRIEND, &ReadMessenge::Friend},
    {BUY_SELL, {&ReadMessenge::Buy_Sell, only<Buy_Sell_Screen::TYPE_BUY_HUY>}},
    {INFO_FROM_SERVER, {&ReadMessenge::InfoServer_Download, all}},
    {REGISTER, &ReadMessenge::Register},
    {BUFF, &ReadMessenge::Buff},
    {DIE_PLAYER, &ReadMessenge::diePlayer},
    {PK, &ReadMessenge::pk},
    {UPDATE_PET_CONTAINER, &ReadMessenge::UpdatePetContainer},
    {PARTY, &ReadMessenge::Party},
    {OTHER_PLAYER_INFO, &ReadMessenge::other_player_info},
    {EFF_PLUS_TIME, &ReadMessenge::eff_plus_time},
    {CHANGE_AREA, {&ReadMessenge::changeArea, all}},
    {QUEST, &ReadMessenge::onReceiveInfoQuest},
    {INFO_EASY_SERVER, {&ReadMessenge::InfoEasyFromServer, onlyToPlayer}},
    {UPDATE_STATUS_AREA, &ReadMessenge::update_Status_Area},
    {SAVE_RMS, &ReadMessenge::Save_RMS_Server},
    {LIST_SERVER, &ReadMessenge::List_Serverz},
    {LIST_PLAYER_PK, &ReadMessenge::List_Pk},
    {PLAYER_SUCKHOE, &ReadMessenge::suckhoe},
    {CHAT_NPC, &ReadMessenge::chat_npc},
    {NAME_SERVER, &ReadMessenge::name_server},
    {X2_XP, &ReadMessenge::x2_Xp},
    {DELETE_RMS, &ReadMessenge::delete_rms},
    {HELP_FROM_SERVER, {&ReadMessenge::Help_From_Server, all}},
    {UPDATE_CHAR_CHEST, &ReadMessenge::CharChest},
    {REBUILD_ITEM, &ReadMessenge::Rebuild_Item},
    {THACH_DAU, &ReadMessenge::Thach_Dau},
    {CLAN, {&ReadMessenge::Clan, only<MainClan::ERROR_CREATE_NAME>}},
    {UPDATE_HP_NPC, &ReadMessenge::updateHpNPC},
    {REPLACE_PLUS_ITEM, &ReadMessenge::ReplacePlusItem},
    {SHOW_NUM_EFF, &ReadMessenge::Num_Eff},
    {EFF_SERVER, &ReadMessenge::EffFormServer},
    {EFF_WEATHER, &ReadMessenge::EffWeather},
    {REBUILD_WING, {&ReadMessenge::Rebuild_Wing, only<opensWings>}},
    {OPEN_BOX, {&ReadMessenge::Open_Box, all}},
    {PET_ATTACK, &ReadMessenge::petAttack},
    {MONSTER_DETONATE, &ReadMessenge::monsterDetonate},
    {MONSTER_SKILL_INFO, &ReadMessenge::monsterSkillInfo},
    {REMOVE_ACTOR, &ReadMessenge::remove_Actor},
};

// One ReadMessenge serves the handler for its whole life, so whatever a reader stores in it is
// still there for the next message.
GlobalMessageHandler::GlobalMessageHandler() : readMessenge(make<ReadMessenge>()) {}

// The reader comes before Orders::hear, so by the time Orders learns of an answer its content has
// been read. An exception from the reader leaves this method before Orders hears of the message.
void GlobalMessageHandler::onMessage(const Message& message) {
    const auto found = readers.find(message.command);
    // Nothing is parsed here, but Orders still has to hear it: ADD_BASE_SKILL_POINT has no reader
    // in the table, yet GlobalService names it as the reply to an order.
    if (found == readers.end()) return Orders::hear(message, false);
    const auto& [read, isForHimAlone] = found->second;
    // The reader moves this position forward, so a new myReader over the same payload replaces it
    // before the test runs.
    myReader in(message.payload);
    ((*readMessenge).*read)(in);
    in = myReader(message.payload);
    // The null check comes first, since many entries have no test. A CLAN message that starts with
    // ERROR_CREATE_NAME passes true, one that starts with another byte passes false.
    Orders::hear(message, isForHimAlone && isForHimAlone(in));
}

void GlobalMessageHandler::onConnectionFail() { GlobalLogicHandler::onConnectionFail(); }
void GlobalMessageHandler::onDisconnected(bool isByServer) { GlobalLogicHandler::onDisconnect(isByServer); }

} // namespace duskhold
