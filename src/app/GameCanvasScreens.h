#pragma once

#include "platform/Object.h"
#include "platform/PerTab.h"

namespace duskhold {

class Buy_Sell_Screen;
class Clan_Screen;
class CreateChar;
class EventScreen;
class GameScreen;
class Info_Other_Player;
class List_Ip_Server_Screen;
class LoadMap;
class LoadMapScreen;
class LoginScreen;
class LogoScreen;
class MainDialog;
class MainScreen;
class MapBackGround;
class Menu2;
class MiniMap;
class MiniMapFull_Screen;
class MsgChat;
class SelectCharScreen;
class StoryScreen;
class TabScreenNew;
class WorldMapScreen;
class infoShow;

// What is open, and where each screen is found.
namespace GameCanvas {

// --- what is open ---
extern PerTab<Ref<MainScreen>> currentScreen;
// The first slot takes the input before everything else. Fill the slots with setDialog and setSubDialog.
extern PerTab<Ref<MainDialog>> currentDialog, subDialog;
extern PerTab<Ref<Menu2>> menu2;
// What has the input: the first of these that is open, else the screen.
enum class Front { Dialog, Menu, SubDialog, ModPanel, LoginSettings, ChatLine, Screen };
Front front();

// --- screens, by who reaches for them; empty until they are made ---
extern PerTab<Ref<LogoScreen>> logo;
extern PerTab<Ref<LoginScreen>> login;
extern PerTab<Ref<List_Ip_Server_Screen>> listIp;
extern PerTab<Ref<SelectCharScreen>> selectChar;
extern PerTab<Ref<CreateChar>> createChar;
extern PerTab<Ref<StoryScreen>> story;
extern PerTab<Ref<GameScreen>> game;
extern PerTab<Ref<LoadMapScreen>> load;
extern PerTab<Ref<WorldMapScreen>> worldmap;
extern PerTab<Ref<MiniMapFull_Screen>> fullMiniMap;
extern PerTab<Ref<TabScreenNew>> AllInfo, shopNpc, foodPet;
extern PerTab<Ref<Buy_Sell_Screen>> buy_sell;
extern PerTab<Ref<Info_Other_Player>> info_other_player;
extern PerTab<Ref<infoShow>> showMount;
extern PerTab<Ref<Clan_Screen>> clan;
extern PerTab<Ref<EventScreen>> mevent;
extern PerTab<Ref<MsgChat>> msgchat;
extern PerTab<Ref<LoadMap>> loadmap;
extern PerTab<Ref<MiniMap>> minimap;
extern PerTab<Ref<MapBackGround>> mapBack;

} // namespace GameCanvas

} // namespace duskhold
