#pragma once

#include "items/PageKinds.h"
#include "platform/Object.h"
#include "platform/mVector.h"
#include "platform/myReader.h"

#include <string>

namespace duskhold {

class MainItem;

// Reads what the server sends and applies it to the running tab. Each command has a method that takes the payload;
// GlobalMessageHandler.cpp lists them by command code. An error may leave any of them and ends that message only;
// what was applied before it stays.
//
// Each group below is a source file. What several of them read stands in CharacterRecords.h and ItemRecords.h.
class ReadMessenge : public Object {
public:
    // --- Login: from the login to the list of characters ---
    void Login_Ok(myReader& in);
    void Login_Fail(myReader& in);
    void Register(myReader& in);
    // The server wants a pause before the next login.
    void lastlogout(myReader& in);
    void listChar(myReader& in);

    // --- Data: parts, tables and records ---
    void loadImageDataCharPart(myReader& in);
    // Versions of the character parts: asks for those that the device keeps in another one, or not at all.
    void SoSanhDataAndroid(myReader& in);
    void UpdateDataAndroid(myReader& in);
    void delete_rms(myReader& in);
    void name_server(myReader& in);
    void Save_RMS_Server(myReader& in);
    void writeUserAccountInfoToRMS(myReader& in);

    // --- Images ---
    void loadImage(myReader& in);

    // --- Catalogue ---
    // Monsters, and how mounts and hairs are drawn.
    void catalogyMonster(myReader& in);
    // Potions, materials, and what the options of items are called.
    void itemTemplate(myReader& in);
    // One piece of equipment.
    void get_Item_Tem(myReader& in);

    // --- OwnCharacter, Map ---
    void mainCharInfo(myReader& in);
    void changeMap(myReader& in);

    // --- Movement ---
    void objectMove(myReader& in);
    void playerExit(myReader& in);

    // --- Objects: what was asked about somebody on the map ---
    // A player, for his figure there.
    void charInfo(myReader& in);
    void monsterInfo(myReader& in);
    void newNPCInfo(myReader& in);

    // --- Combat ---
    void fireMonster(myReader& in);
    void monsterFire(myReader& in);
    void dieMonster(myReader& in);
    void petAttack(myReader& in);
    // Hits with a skill. Who strikes and who is struck are kinds of objects.
    void Fire_Object(myReader& in, int temFrom, int temTo);

    // --- Players: fights between them, and what they show of themselves ---
    void firePK(myReader& in);
    void diePlayer(myReader& in);
    // Somebody's flag.
    void pk(myReader& in);
    // The window about a player, who may be on any map. It has nothing of what charInfo has told.
    void other_player_info(myReader& in);
    void onInfoMount(myReader& in);

    // --- Equipment ---
    void charWearing(myReader& in);
    void khamNgoc(myReader& in);

    // --- Inventory: the own bag, chest and pets ---
    void charInventory(myReader& in);
    void CharChest(myReader& in);
    void UpdatePetContainer(myReader& in);
    // Brings a list up to date. `act` is its kind of page.
    void update_InVen_Or_Chest(myReader& in, mVector<Ref<MainItem>>& vec, TypeTab act);

    // --- Shops: what an NPC sells or does ---
    // What npcInfo opens.
    using enum ShopKind;
    void npcInfo(myReader& in);
    // Whether the bag holds `num` pieces of a material (1 or 0), and how many of them, like "3/5".
    static int getColorNum(int id, int num);
    static std::string getInfoNum(int id, int num);

    // --- Npcs: NPCs, their menus and their quests ---
    void npcBig(myReader& in);
    void onReceiveInfoQuest(myReader& in);
    void Dynamic_Menu(myReader& in);

    // --- Progress: experience, levels and skills ---
    void Skill_List(myReader& in);
    void Level_Up(myReader& in);
    void Set_XP(myReader& in);
    // What the own character would be worth.
    void Item_More_Info(myReader& in);

    // --- MapItems: things on the ground, potions and buffs ---
    void ItemDrop(myReader& in);
    void GetItemMap(myReader& in);
    void use_Potion(myReader& in);
    void Buff(myReader& in);

    // --- Social: talk, friends and parties ---
    void chatPopup(myReader& in);
    void chatTab(myReader& in);
    void Friend(myReader& in);
    void Party(myReader& in);

    // --- Trade: with another player ---
    void Buy_Sell(myReader& in);

    // --- Clans: clans, the castle war and rankings ---
    void Clan(myReader& in);
    void infoclanChiemthanh(myReader& in);
    void List_Serverz(myReader& in);

    // --- Dialogs: what the server asks, tells and offers ---
    // A question with two answers.
    void Dialog_server(myReader& in);
    // A form of text fields, and the one for buying coins.
    void Dialog_More_server(myReader& in);
    void nap_tien(myReader& in);
    // A line for the player, or for everybody.
    void InfoEasyFromServer(myReader& in);
    // A message, which may come with a page to open.
    void InfoServer_Download(myReader& in);
    // What an NPC explains, page by page, and what it says in passing.
    void Help_From_Server(myReader& in);
    void chat_npc(myReader& in);
    void suckhoe(myReader& in);

    // --- Workshop: upgrades and crafting ---
    void Rebuild_Item(myReader& in);
    void ReplacePlusItem(myReader& in);
    void Rebuild_Wing(myReader& in);
    void onHopRac(myReader& in);
    void Material_Template(myReader& in);

    // --- Rewards: boxes, the lottery and stalls ---
    void Open_Box(myReader& in);
    void receiveLotteryReward(myReader& in);
    void StoreInfo(myReader& in);

    // --- Areas: areas, flags, the arena and duels ---
    void changeArea(myReader& in);
    void update_Status_Area(myReader& in);
    // Somebody vanishes.
    void remove_Actor(myReader& in);
    // Who is hostile to the own character.
    void List_Pk(myReader& in);
    void x2_Xp(myReader& in);
    void eff_plus_time(myReader& in);
    // An invitation to a duel, and how it goes.
    void Thach_Dau(myReader& in);
    void ThachDau(myReader& in);
    void UpdateInfoArena(myReader& in);
    void updateMarkKiller(myReader& in);
    void useItemArena(myReader& in);

    // --- Effects: effects and what lies over the screen ---
    void EffFormServer(myReader& in);
    void EffWeather(myReader& in);
    // A text that rises from somebody.
    void Num_Eff(myReader& in);
    void onFillRec_Time(myReader& in);
    void monsterDetonate(myReader& in);
    void loadImageDataAutoEff(myReader& in);

    // --- Extras: mounts, ships, and the server's own characters ---
    void useMount(myReader& in);
    void useShip(myReader& in);
    void npcServer(myReader& in);
    void updateHpNPC(myReader& in);
    void monsterSkillInfo(myReader& in);
    void MiNuongInfo(myReader& in);
};

} // namespace duskhold
