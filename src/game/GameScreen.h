#pragma once

#include "app/MainScreen.h"
#include "platform/mVector.h"

#include <cstdint>
#include <string>
#include <vector>

namespace duskhold {

class AnimateEffect;
class DataSkillEff;
class EffectAuto;
class IArrow;
class MainEffect;
class MainHelp;
class MainItem;
class MainObject;
class Object_Effect_Skill;
class PaintInfoGameScreen;
class Pet;
class Player;
class Point;
class TimecountDown;

// The world as it is played: everything that stands, flies and happens on the map. Positions are map pixels.
class GameScreen : public MainScreen {
public:
    GameScreen() { setCaptionCmd(); }

    // A form of the server with this NPC has two answers more than fields.
    static constexpr int ID_DLG_BUY_KC = -32059;

    // GameCanvas::game.
    static Ref<GameScreen> gI();

    // --- who is there ---
    // The own character; empty before there is one.
    static PerTab<Ref<Player>> player;
    // His pet.
    static PerTab<Ref<Pet>> pet;
    // Everything that stands on the map, the own character included.
    static PerTab<mVector<Ref<MainObject>>> Vecplayers;
    // The target that the player chose.
    static PerTab<Weak<MainObject>> ObjFocus;
    // The player doesn't want to see the others.
    static PerTab<bool> isHideOderPlayer;

    // Puts something on the map.
    static void addPlayer(const Ref<MainObject>& obj);
    // There is more than any map holds: nobody else comes.
    static bool isFull();
    // Short for MainObject::get_Item_Object: a character, a monster, anything, or of a kind.
    static Ref<MainObject> findChar(int id);
    static Ref<MainObject> findMonster(int id);
    static Ref<MainObject> findObj(int id);
    static Ref<MainObject> findObjByteCat(int id, int cat);
    // Not the owner but the pet that belongs to him.
    static Ref<MainObject> findOwner(const Ref<MainObject>& owner);

    // --- what happens there ---
    static PerTab<mVector<Ref<DataSkillEff>>> vecDataeff;
    // Floating numbers and texts.
    static PerTab<mVector<Ref<MainEffect>>> VecNum;
    // Footprints, and other marks on the ground.
    static PerTab<mVector<Ref<Point>>> vecStep, vecEffInMap;
    static PerTab<mVector<Ref<AnimateEffect>>> vecWeather;
    // Scenery that moves above the objects.
    static PerTab<mVector<Ref<EffectAuto>>> vecHightEffAuto;
    static PerTab<mVector<Ref<IArrow>>> arrowsUp;

    // --- what the map is ---
    // A village, where nothing happens to a character that is left alone.
    static PerTab<bool> isMapLang;
    static PerTab<bool> isInPetArea;
    // A duel map: the bars of the two fighters replace most of the panels.
    static PerTab<bool> isShowHoiSinh;
    // When the running arena match began, milliseconds since 1970; -1 for none.
    static PerTab<int64_t> timeArena;
    // A region with an end, and when that is.
    static PerTab<std::string> nameSpecialRegion;
    static PerTab<int64_t> timeSpRegion;
    // Maps on which nobody is warned of playing too long.
    static PerTab<std::vector<int16_t>> idmap18;

    // Before a new map is read: takes its scenery and its marks off.
    static void Remove_ChangeMap();
    // On a new map or in another area: takes off at once all objects but the own character and his pet, with all
    // effects, and frees him of what was done to him.
    static void RemoveLoadMap();
    // Sees to it that the own character stands on the map exactly once, and walks again.
    static void RestoreLocalPlayerAfterTransition();
    // Puts the own character and his pet on a tile; he forgets where he was going.
    static void placeOwnCharacter(int column, int row);
    // Drops the pictures that the map before needed.
    static void checkRemoveImage();

    // --- news ---
    // What scrolls by: news for everybody, and for the own character.
    static PerTab<mVector<std::string>> VecInfoServer, VecInfoChar;
    // Of a castle siege: lines at the right edge, and the times that run down.
    static PerTab<std::vector<std::string>> textServer;
    static PerTab<mVector<Ref<TimecountDown>>> vecTimecountDown;

    // The panels over the map.
    static PerTab<Ref<PaintInfoGameScreen>> infoGame;

    // --- the tutorial ---
    static PerTab<Ref<MainHelp>> help;

    // --- what the menus offer; empty where there is nothing to offer ---
    // About another player, Menu2's selected object.
    static PerTab<Ref<iCommand>> cmdAddfriend, cmdInfoChar, cmdChat, cmdMoiParty, cmdNewParty, cmdBuy_Sell,
        cmdAddMemClan, cmdThachDau;
    // About the target.
    static PerTab<Ref<iCommand>> cmdGiaotiep, cmdplayerStore, cmdinfoMiNuong, cmdInfoVantieu;
    static PerTab<Ref<iCommand>> cmdMenu, cmdChucNang, cmdShowChat, cmdQuickChat, cmdParty, cmdListFriend,
        cmdSetPk, cmdSetDoSat, cmdChangeMap, cmdEndHelp;
    static PerTab<Ref<iCommand>> cmdMenuAuto, cmdAutoFire, cmdAutoItem, cmdAutoMPHP, cmdAutoBuff, cmdShowAuto;
    // Makes them, and gives them their captions after a change of the language.
    static void setCaptionCmd();

    // Menus: all functions, and automatic play.
    static void MenuChucNang();
    static void doMenuAuto();
    // Asks the server for the areas of the map; its answer opens their menu.
    static void doArea();
    // The own stall: set up anew, and as it stands.
    static void doSellItem();
    static void do_Show_SellItem();

    // The button over another player: ticks that it still shows, and the id of that player.
    static PerTab<int> timePaintCmdGiaotiep, IdGiaotiep;

    // --- the view ---
    // The player drags it: where it was when he began, and how far he has come.
    static PerTab<bool> isMoveCamera;
    static PerTab<int> xCur, yCur, xMoveCam, yMoveCam;
    // Ticks until the camera goes back to the own character.
    static PerTab<int> timeResetCam;
    // Sets nothing: whether a point lies in the view.
    static bool setIsInScreen(int x, int y);

    void updatekey() override;
    void updatePointer() override;

    // A colour that the server lays over the map: all of it, or all but a rectangle (none while wRec is 0).
    bool isFullScreen = false;
    int colorRec = 0;
    int xRec = 0, yRec = 0, wRec = 0, hRec = 0;
    // A picture beside the own character's panel.
    Ref<mImage> imgCombo;

    // --- ways ---
    // A way between two tiles, each as column * 256 + row: from (xTo, yTo) to (xF, yF), both included. Empty when
    // they touch. When there is no way of at most maxSize (126 at most) tiles: maxSize + 1 zeros.
    static std::vector<int16_t> updateFindRoad(int xF, int yF, int xTo, int yTo, int maxSize);
    static bool isWater(int x, int y);

    // --- effects. Objects are named by id and kind, as in MainObject::get_Object ---
    using Targets = mVector<Ref<Object_Effect_Skill>>;

    // A skill of one object on others: one effect on all targets. Combined types become several effects.
    static void addEffectKill(int type, int idFrom, int temFrom, const Targets& vec);
    // The same for a monster, whose skills have a subtype and are never combined. Some have an effect on each
    // target.
    static void addEffectKill(int type, int idFrom, int temFrom, const Targets& vec, int sub);
    // On one target, with hit points to show. The server has said nothing of those that are left.
    static void addEffectKill(int type, const MainObject& from, const MainObject& to, int hpshow = 0, int sub = 0);
    // These last for a time.
    static void addEffectKillSubTime(int type, const MainObject& from, const MainObject& to, int hpshow, int sub,
                                     int time);
    static void addEffectKillSubTime(int type, int idFrom, int temFrom, const Targets& vec, int sub, int time);
    static void addEffectKillTime(int type, int idFrom, int temFrom, const Targets& vec, int timeRemove,
                                  int subType);
    // At a point, for an object.
    static void addEffectKill(int type, int x, int y, int time, int id, int tem);
    static void addEffectNew(int type, int x, int y, int time, int id, int tem, int idFrom, int temFrom,
                             bool addLow);
    // Holds an object fast, or prolongs what already does.
    static void checkAddEff(int type, int x, int y, int time, int id, int tem, int idFrom, int temFrom,
                            bool addLow);
    // A volley from one of the castle's launchers.
    static void StartEffect_Chiemthanh(int idFrom, int temFrom);

    // What remains of a hit.
    static void addEffectEndKill(int type, int x, int y);
    static void addEffectEndKill_Time(int type, int x, int y, int64_t timeRemove);
    static void addEffectEndKill_Direction(int type, int x, int y, int direction, int levelPaint);
    static void addEffectEndFromSv(int type, int id, int x, int y);
    // Files an effect under or over the objects, as its levelPaint says.
    static void addEffect2Vector(const Ref<MainEffect>& eff);

    // A floating text. In a castle siege only the own character's (idFrom) show.
    static void addEffectNum(const std::string& content, int x, int y, int typeColor);
    static void addEffectNum(const std::string& content, int x, int y, int typeColor, int idFrom);
    static void addEffectNum(const std::string& content, int x, int y, int typeColor, int sub, int idFrom);

    // `power` is added to the target's hit points when the bolt arrives. The last numbers are effect pictures, -1
    // for none.
    static void startNewMagicBeam(const Ref<MainObject>& from, const Ref<MainObject>& to, int x, int y, int power,
                                  int effect, int effTail, int effEnd);
    static void AddEffWeather(int type, int isSt, int num, int time);
    // A step of the own character: 0 on land, 1 in water.
    static void addEffInMap(int x, int y, int type, int Dir);
    // Plays the sound of an effect, unless too many have just been played; how many those are.
    static void addSoundEff(int id);
    static PerTab<int> demNumSoundEff;

    void Show() override;
    using MainScreen::Show;
    // One tick of the whole map.
    void update() override;
    void paint(mGraphics& g) override;

    bool isGameScr() const override { return true; }

private:
    // The steps of update().
    void updateGround();
    void updateObjects();
    void updateView();
    void updateWeather();
    void updateTarget();
    void updateEffects();

    // The layers of paint(), from below.
    void paintGround(mGraphics& g);
    void paintObjects(mGraphics& g);
    void paintAbove(mGraphics& g);
    void paintPanels(mGraphics& g);

    // How far the picture shakes now.
    int dx = 0, dy = 0;
};

} // namespace duskhold
