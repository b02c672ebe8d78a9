#pragma once

#include "platform/CreateImageStatic.h"
#include "platform/Object.h"
#include "platform/PerTab.h"

#include <array>
#include <cstdint>
#include <string>
#include <vector>

namespace duskhold {

class EffectAuto;
class FrameImage;
class MainObject;
class mFont;
class mGraphics;
class mImage;
struct MainEvent;
template <class T> class mVector;

// What is drawn over the game: the own character's state, the touch controls, news and notices. Each tab has one,
// GameScreen::infoGame. Logical pixels.
class PaintInfoGameScreen : public Object, public CreateImageStatic {
public:
    // Loads the pictures and lays everything out.
    static void loadPaintInfo();
    // Lays everything out again for the size that the screen has now.
    static void init();

    // --- pictures that buttons and menus are drawn with ---
    static void loadImagePointer();
    static PerTab<Ref<FrameImage>> fraButton, fraButton2, fraBack, fraClose, fraCloseMenu, fraContact;
    // The side buttons, each over its pressed face: menu, chat, next page of skills, next target, and the quick
    // bar, whose end caps are the last one's halves.
    static PerTab<std::array<Ref<mImage>, 5>> imgOther;
    // The quick bar: its icons, and its body.
    static PerTab<std::array<Ref<FrameImage>, 11>> mfraIconQuick;
    static PerTab<Ref<mImage>> imgBackQuick;
    // The pad of arrows, and the arrow that is pressed; the main button and the ones around it.
    static PerTab<Ref<mImage>> imgPad, imgArrow;
    static PerTab<std::array<Ref<FrameImage>, 2>> imgFire;

    // --- the controls ---
    // The answers that the five hot keys give to a monster's key challenge, and their keys on a computer.
    static constexpr std::array mValueHotKey{1, 3, 5, 7, 9};
    static constexpr std::array mValueChar{'R', 'T', 'Y', 'U', 'I'};

    // The controls are laid out for keys, not for fingers. Call setPosTouch() after a change.
    static PerTab<bool> isLevelPoint;
    static void setPosTouch();
    // The player wants to be told how his character plays by itself.
    static PerTab<bool> isShowInfoAuto;
    // When the player last did something or got something to read, and whether the controls show because of it.
    static PerTab<int64_t> timeDoNotClick;
    static PerTab<bool> isShowInGame;

    struct Position {
        int x = 0, y = 0;
    };
    // In the order of imgOther.
    enum SideButton { MENU, CHAT, NEXT_PAGE, NEXT_TARGET, QUICK_BAR, sideButtons };
    // Their upper left corners.
    static PerTab<std::array<Position, 5>> mPosOther;
    // Middle of the pad of arrows, and how far from it they are.
    static PerTab<int> xPointMove, yPointMove, wArrowMove;
    // Middle of the main button.
    static PerTab<int> xPointKill, yPointKill;
    // Middle of an answer to a key challenge: around the main button, or in a row.
    static Position answerAt(int slot);
    // Step of the change to the next page of quick slots; 0 while none runs, 1 begins it.
    static PerTab<int> timeChange;

    // One tick of the pointer on the controls and on the map.
    void updatePoiterAll();
    // What a tap at a point of the map chooses: the nearest of those within reach of a finger, and each time the
    // next one of them.
    Ref<MainObject> setObjectNear(int x, int y);
    // The controls for fingers, and the bar of quick slots.
    void paintPoiterAll(mGraphics& g);
    void paintKillPlayer(mGraphics& g);

    // --- panels ---
    // Where something begins that stands in the middle of the upper edge, but on a narrow screen beside the
    // buttons of automatic play.
    static int leftAtTop(int width);
    // The middle of what stands below that, beside the count of frames, but on a narrow screen under it.
    static Position middleBelowTop(int y);
    // The own character's points, level and progress; his marks beside them.
    static void paintInfoPlayer(mGraphics& g, int x, int y, bool isborder, const mFont& fontLv);
    static void PaintIconPlayer(mGraphics& g);
    // The middle of the marks, one below the other. On a small screen the panel has no frame.
    static int xMarks();
    // The target, at its place on the screen. isPaintInfoFocus: it shows also where the controls are for keys.
    static void paintInfoFocus(mGraphics& g);
    static PerTab<int> xFocus, yFocus;
    static PerTab<bool> isPaintInfoFocus;
    // The frame that flashes at a hit.
    static void paintHitscr(mGraphics& g, bool isMaxdame);
    // Where the own character stands, in tiles.
    static void paintPos_minimap(mGraphics& g, int x, int y);

    // --- news and notices ---
    // How many entries of the notification centre are new, and where its icon stands.
    static PerTab<int> numMess, xMess, yMess;

    // What scrolls by now; empty for nothing.
    static PerTab<std::string> strInfoServer, strInfoCharServer;
    // Shows a notice of one line in place of the one before it; an empty one ends that.
    static void showInfoCharCline(const std::string& notice);
    // One tick of the news for everybody, of those for the own character, of the notice with the banner, and of
    // what drops in from the notification centre.
    static void updateInfoServer();
    static void updateInfoCharServer();
    static void updateInfoChar();
    static void updateEvent();
    static void paintShowEvent(mGraphics& g);
    static void paintInfoChar(mGraphics& g);

    // The server wants players to be warned of playing too long (1), or leaves it at the mark of their age (0).
    static PerTab<int> paint18plush;
    static void paintinfo18plush(mGraphics& g);

    // Show where the player is for a while, then leave upwards: the map with its area, and the game server.
    static void setNameMap();
    static void paintNameMap(mGraphics& g);
    static void setNameServer(const std::string& name);
    static void paintNameServer(mGraphics& g);

    // Minutes as players read them: 59', 1h15'.
    static std::string getStringTime(int minutes);
    // What is left of the time of double experience.
    static std::string getTimex2();

    // --- kinds of maps ---
    static constexpr bool isMapArena(int idMap) { return idMap >= 53 && idMap <= 61; }
    static constexpr bool ismapHouse(int idMap) {
        return idMap == 54 || idMap == 56 || idMap == 58 || idMap == 60;
    }
    static constexpr bool isMapChienTruong(int idMap) { return ismapHouse(idMap) || idMap == 61; }
    static constexpr bool isMarket(int idMap) { return idMap == 82; }
    // The running one belongs to a castle siege.
    static bool isMapchienthanh();

    // --- castle siege: whose the castle is ---
    // The clan's icon, -1 for none.
    static PerTab<int> idicon;
    static PerTab<std::string> nameclan;
    static void paintIconClan(mGraphics& g);

    // --- duel ---
    // Who fights; -1 for the own character on the left and for the target on the right.
    int idCharLoiDai1 = -1, idCharLoiDai2 = -1;
    // When the fight begins, seconds since 1970.
    static PerTab<int64_t> timeThachdau;
    void paintInfoThachDau(mGraphics& g, int x, int y);
    void paintInfoThachDauOtherPlayer(mGraphics& g, int x, int y);

    // --- arena ---
    // Houses and players that the side with this flag has left. -1 leaves a number as it is.
    void setSttArena(int type, int totalHouse, int totalPlayer);
    void paintSttArena(mGraphics& g, int x, int y, int w, int h);
    // Begins the wait of so many seconds in front of the battlefield, or ends it on any other map. The clock is in
    // milliseconds.
    static void setCountTimeHS(int idMap, int64_t curtime, int timeCount);
    static void countTimeHS();
    static void paintTimeHS(mGraphics& g);

    // --- the ship in a harbour ---
    // It sails, with the own character on board.
    bool isShipMove = false;
    Ref<EffectAuto> eff;
    void updateShip();
    void paintShip(mGraphics& g);
    void resetShip();

private:
    // --- the controls ---
    static bool isPadAtBars();
    static Position nextTargetAt();
    static bool isShown(int sideButton);
    static int heightOf(int sideButton);
    // Asks for the pointer, or for where it went down: isPoint or isPointLast of GameCanvas.
    using IsIn = bool (*)(int x, int y, int w, int h);
    static bool isOver(int sideButton, int margin, IsIn isIn);
    void light(int control);
    bool isLit(int control) const { return timePointer > 0 && litControl == control; }
    void tapControls();
    bool tapAnswers();
    bool tapPanels();
    void perform(int sideButton);
    void tapChat();
    void pressControls();
    bool steer();
    static void dragView();
    static void turnPage();
    void paintPad(mGraphics& g) const;
    void paintAnswers(mGraphics& g) const;

    // --- taps on the map ---
    static constexpr int ringRadius = 50;
    static bool isUnderThumb();
    bool tapExit();
    void tapMap();
    bool chooseTarget(int x, int y);
    void goTo(int x, int y);
    void sendHim();
    void updatePointMoveIngame();

    // The control that shows that it is pressed, and for how many ticks yet.
    int litControl = 0, timePointer = 0;
    // When the chat button went down (milliseconds since 1970, -1 while it is up), and how much of it is filled.
    int64_t timeDownChat = -1;
    int hClip = 0;
    // Whom taps at one spot have chosen.
    std::vector<Weak<MainObject>> vecfocus;
    // Where a tap sends the own character (map pixels), when that was (milliseconds since 1970), and the ticks
    // until he goes there; 0 without such a tap.
    int xMove = 0, yMove = 0, timeMove = 0;
    int64_t tapped = 0;

    // Length of a bar that shows how much is left. Something left is seen, whatever the whole is.
    static int barWidth(int64_t value, int64_t full, int widest);
    static void paintBanner(mGraphics& g, int height, int margin);

    // The most urgent first; whether one has to wait until it has room.
    enum class News { Invitation, Notice, Own, ForAll };
    static bool isWaiting(News kind);

    // A text that scrolls by: its width, and how far it has come. Logical pixels; speed in a tick.
    struct Ticker {
        int width = 0, offset = 0, speed = 2;

        bool update(mVector<std::string>& queue, std::string& text, const mFont& font);
    };
    static PerTab<Ticker> serverTicker, charTicker;

    // What has dropped in from the notification centre, the ticks that it stays, and how far it is down.
    struct EventBanner {
        Ref<MainEvent> event;
        int left = 0, height = 0;
    };
    static constexpr int eventWidth = 140;
    static Position eventAt();
    static PerTab<EventBanner> eventBanner;

    struct Notice {
        std::string text;
        // Ticks that it has been shown, and how far it has yet to slide up.
        int age = 0, offset = 0;
    };
    static PerTab<Notice> infoCharCline;

    struct Banner {
        std::string text;
        // Ticks that it is still shown, the upper edge of its box, and how far that moves in a tick.
        int left = 0, y = 0, speed = 0;

        void update();
    };
    static PerTab<Banner> banner;
};

} // namespace duskhold
