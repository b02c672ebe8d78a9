#pragma once

#include "platform/Object.h"
#include "platform/PerTab.h"
#include "platform/mVector.h"

#include <array>
#include <cstdint>
#include <string>
#include <vector>

namespace duskhold {

class AvMain;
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
class MainItem;
class MainQuest;
class MainScreen;
class MapBackGround;
class Menu2;
class MiniMap;
class MiniMapFull_Screen;
class MsgChat;
class PetItem;
class SelectCharScreen;
class StoryScreen;
class TabScreenNew;
class WorldMapScreen;
class iCommand;
class infoShow;
class mGraphics;

// The centre of a tab's client: its screens, its two dialog slots, its keys and pointer, and each tick and frame.
// Sizes and positions are logical pixels.
class GameCanvas {
public:
    using Strings = std::vector<std::string>;
    using Commands = mVector<Ref<iCommand>>;

    // --- what is open ---
    static PerTab<Ref<MainScreen>> currentScreen;
    // The first slot takes the input before everything else. Fill the slots with setDialog and setSubDialog.
    static PerTab<Ref<MainDialog>> currentDialog, subDialog;
    static PerTab<Ref<Menu2>> menu2;

    // --- screens, by who reaches for them; empty until they are made ---
    static PerTab<Ref<LogoScreen>> logo;
    static PerTab<Ref<LoginScreen>> login;
    static PerTab<Ref<List_Ip_Server_Screen>> listIp;
    static PerTab<Ref<SelectCharScreen>> selectChar;
    static PerTab<Ref<CreateChar>> createChar;
    static PerTab<Ref<StoryScreen>> story;
    static PerTab<Ref<GameScreen>> game;
    static PerTab<Ref<LoadMapScreen>> load;
    static PerTab<Ref<WorldMapScreen>> worldmap;
    static PerTab<Ref<MiniMapFull_Screen>> fullMiniMap;
    static PerTab<Ref<TabScreenNew>> AllInfo, shopNpc, foodPet;
    static PerTab<Ref<Buy_Sell_Screen>> buy_sell;
    static PerTab<Ref<Info_Other_Player>> info_other_player;
    static PerTab<Ref<infoShow>> showMount;
    static PerTab<Ref<Clan_Screen>> clan;
    static PerTab<Ref<EventScreen>> mevent;
    static PerTab<Ref<MsgChat>> msgchat;
    static PerTab<Ref<LoadMap>> loadmap;
    static PerTab<Ref<MiniMap>> minimap;
    static PerTab<Ref<MapBackGround>> mapBack;

    // --- the canvas ---
    static PerTab<int> w, h;
    static int hw() { return w() / 2; }
    static int hh() { return h() / 2; }
    // Narrower or lower than 200.
    static PerTab<bool> isSmallScreen;
    // Whether painters leave out what is costly.
    static PerTab<bool> lowGraphic;
    // Size of a softkey, height of a line of text.
    static constexpr int wCommand = 40, hCommand = 25, hText = 14;

    // --- time ---
    // Counts ticks from 0 to 10,000 and begins again.
    static PerTab<int> gameTick;
    // Milliseconds since 1970, at the last tick.
    static PerTab<int64_t> timeNow;
    // While it is above 0 the screen is black; it falls by a tenth of the screen's height in each tick.
    static PerTab<int> hLoad;

    // --- game servers and login ---
    struct Server {
        std::string name, host;
        int port;
        // 0 Vietnamese, others English.
        int language;
    };
    static PerTab<std::vector<Server>> listServer;
    static PerTab<int> IndexServer;
    // Records keep the first two rows exchanged.
    static int SwapBundledServerIndex(int index);
    static PerTab<bool> isVN_Eng;
    // Versions of the stored pictures and character parts; -1 without any.
    static PerTab<int> IndexRes, IndexCharPar;
    // Takes them over from the records.
    static void loadVersions();
    // When the automatic login is due and when the running one began, milliseconds since 1970; 0 for none.
    static PerTab<int64_t> timenextLogin, countLogin;
    // Whether the server offers to buy coins.
    static PerTab<int> naptien;
    // Connects to the chosen server.
    static void connect();

    // --- keys, set until somebody clears them ---
    // Indexes: 0 to 6 digits (5 also line feed), 10 *, 11 #, 12 and 13 the softkeys, 27 to 29 the digits 7 to 9,
    // 30 w, 31 to 34 up, down, left, right, 36 select, 37 c, 38 s, 39 a, 40 d; 21, 23, 25, 27, 29 r, t, y, u, i.
    // While a dialog, the menu or a screen other than the game has the input, arrows and Return also set 2, 8, 4,
    // 6 and 5; clearing one index of such a key clears both.
    using Keys = std::array<bool, 41>;
    static PerTab<Keys> keyMyHold, keyMyPressed;
    // The last typed character, 0 after its release.
    static PerTab<int> keyAsciiPress;
    // The player has used a key since he last used the pointer.
    static PerTab<bool> areKeysInUse;

    // --- pointer ---
    // Where it is, and where it went down.
    static PerTab<int> px, py, pxLast, pyLast;
    static PerTab<bool> isPointerDown;
    // It has moved far enough to drag.
    static PerTab<bool> isPointerMove;
    // It went up in this tick; isPointerSelect where it had gone down, which is a tap.
    static PerTab<bool> isPointerRelease, isPointerClick, isPointerSelect;
    // The gesture is used up: its end is no tap.
    static PerTab<bool> isPointerEnd;
    // Another number for each press. A window that opens or closes ends the gesture, too: what it began in one
    // window it doesn't finish in the next.
    static PerTab<int> gesture;

    // Codes are those of MyKeyMap, positions device pixels.
    static void keyPressed(int code);
    static void keyReleased(int code);
    static void pointerPressed(int x, int y);
    static void pointerDragged(int x, int y);
    static void pointerReleased(int x, int y);

    // The arrows choose something in a window or on a page: they don't steer the character.
    static bool isPadUsed();
    static bool isKeyPressed(int key) { return keyMyPressed().at(key); }
    // Whether the own character is to walk: an index of keyMyHold on a computer, else 0 down, 1 up, 2 left, 3
    // right.
    static bool keyMove(int direction);
    // These also forget that the pointer is down or was just released.
    static void clearKeyHold();
    static void clearKeyHold(int key);
    static void clearKeyPressed();
    static void clearKeyPressed(int key);
    // Forgets all input.
    static void clearAll();

    // Whether the pointer is in a rectangle, edges included: anyhow, while it is down or was just released, when
    // it went down, and for a tap.
    static bool isPoint(int x, int y, int w, int h);
    static bool isPointer(int x, int y, int w, int h);
    static bool isPointLast(int x, int y, int w, int h);
    static bool isPointSelect(int x, int y, int w, int h);
    // Whether the mouse points at the rectangle, pressed or not.
    static bool isMouseOver(int x, int y, int w, int h);
    // Steps of the wheel in this tick, if the mouse is over the rectangle. Positive away from the player.
    static float wheelOver(int x, int y, int w, int h);

    // --- dialogs: each replaces what its slot held ---
    static void setDialog(Ref<MainDialog> dialog);
    static void setSubDialog(Ref<MainDialog> dialog);
    // Forgets taps and keys that nobody has used, so that they don't answer what opens now.
    static void dropPendingInput();

    static void start_Select_Dialog(const std::string& str, Commands cmd);
    static void start_Ok_Dialog(const std::string& str);
    // The action goes to MsgDialog::commandTab.
    static void start_Ok_Dialog(const std::string& str, int action);
    static void start_Download_Dialog(const std::string& str, const std::string& link);
    static void start_Show_Dialog(const std::string& str, const std::string& name);
    static void start_Time_Dialog(const std::string& str, int seconds);
    // Waits for the server; the command may be missing.
    static void start_Wait_Dialog(const std::string& str, Ref<iCommand> cmd);
    static void start_Center_Dialog_Only(const std::string& str, Ref<iCommand> cmd);
    // Adds a close button to the command.
    static void start_Left_Dialog(const std::string& str, Ref<iCommand> cmd);
    static void start_Auto_HPMP_Dialog();
    static void start_Volume_Dialog();
    static void start_Auto_Item_Dialog();
    static void start_Update_Data();
    static void start_Open_Box(const std::string& name, const std::string& info, mVector<Ref<MainItem>> data,
                               int typeOpen, bool isLottery);
    static void start_Change_Item(const std::string& name, const std::string& info, mVector<Ref<MainItem>> data,
                                  Ref<MainItem> product);
    static void start_Quest_Dialog(const std::string& str, const std::string& status, int ID, int type,
                                   int mainsub);
    static void start_Quest_DialogRead(Ref<MainQuest> quest);
    static void start_Party_Dialog();
    static void start_Auto_Buff();
    static void start_Pet_Info(Ref<PetItem> pet, int type);
    static void start_Chat_Dialog();
    // Forms that the server defined; see InputDialog.
    static void start_More_Input_Dialog(const Strings& str, Ref<iCommand> cmd, int type, int idNPC,
                                        const std::string& name);
    static void start_More_Input_Dialog(const Strings& str, Ref<iCommand> cmd, int type, int idNPC,
                                        const std::string& name, const Strings& infomacdinh, int typemo);

    static void end_Dialog();
    static void end_Dialog_Help();
    static void closeKeyBoard();

    // --- notices ---
    // A short one stands over the game for a while, a long one scrolls by.
    static void addInfoChar(const std::string& str);
    static void addInfoCharCline(const std::string& str);
    // What the server tells everybody.
    static void addInfoCharServer(const std::string& str);

    // --- what the program calls ---
    // Makes the running tab's client: fonts, pictures, stored settings and screens, and shows the first of them.
    static void init();
    static void update();
    static void paint(mGraphics& g);

    static bool setShowEvent();
    // Takes the translation back and opens the clip.
    static void resetTrans(mGraphics& g);
    // Gives the screens' commands their captions after a change of the language.
    static void loadCaptionCmd();

private:
    static void updateInput();
    static void tellOfLostConnection();
    static void liftForKeyBoard();
    static void showTip();
};

} // namespace duskhold
