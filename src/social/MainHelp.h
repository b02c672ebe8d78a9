#pragma once

#include "host/Bytes.h"
#include "platform/Object.h"

#include <optional>
#include <string>
#include <vector>

namespace duskhold {

class MainItem;
enum class TypeTab : int;
class mGraphics;

// The tutorial: steps of several parts, each of which shows something and waits for what the player does.
class MainHelp : public Object {
public:
    // Negative while no tutorial runs.
    int Step = -1;
    // The part of the step. A new character begins at part -5 of step 0.
    int Next = -5;
    // Ticks until its bubble comes back; 0 for never.
    int timeReset = 0;
    // The marked place to which the player is to go, map pixels.
    struct Mark {
        int x, y;
    };
    std::optional<Mark> p;

    // Sets nothing: whether it is there.
    bool setStep_Next(int step, int next) const { return Step == step && Next == next; }
    // He is to strike a monster.
    bool isAtFirstBlow() const { return setStep_Next(1, 2); }

    // In other languages than Vietnamese it is short, and over for whoever leaves the game.
    static bool isShort();

    // What the player has done, for the part that may wait for it.
    enum class Event {
        QuestSent,     // asked to take, return or give up a quest
        MonsterKilled, // the own character did it
        BagChanged,    // the server put something in
        PagesOpened,   // the character's pages, from the main menu
        PagesClosed,   // back to the game
        TabOpened,     // another page; `page` is its kind
        PotionUsed,    // one that restores health
        KeyListOpened, // to choose a quick slot for a potion
        KeyAssigned,   // the potion has got it
        ItemUsed,      // worn, or used up; no potion
        LevelUp,       // of the own character
        MapShown,      // the load screen hands over
        PointsAdded,   // to strength and its like
        SkillPointAdded,
    };
    // Tells the running tab's tutorial, if it has one.
    static void onEvent(Event event, std::optional<TypeTab> page = {});

    // Goes to the next step. setNext() shows it.
    void NextStep() {
        ++Step;
        Next = 0;
    }
    // Shows the part at which the tutorial stands, and stores the place where it can go on after a new login.
    void setNext();
    // The player wants no more of it.
    void end();

    // In each tick of the game, which runs on under the character's pages.
    void updateHelp();

    // The server keeps how far the tutorial is, and whether it has begun. An empty record was never stored.
    void SaveStep();
    void LoadStep(ByteView data);
    void loadBeginGame(ByteView data);

    // Bubbles and marks under and over the panels of the game screen.
    void paintHelpFrist(mGraphics& g);
    void paintHelpLast(mGraphics& g);
    // The bubble of a page of the kind `typeTab`. The item is the selected one of a bag, or empty: one that is
    // about another thing hides the bubble.
    void itemTabHelp(mGraphics& g, const Ref<MainItem>& item, TypeTab typeTab);
    // Whether the shown part can be about the thing. Most are about none in particular.
    bool isAbout(const Ref<MainItem>& item) const;
    // The entry of the open menu that is to be chosen, or -1.
    int itemMenuHelp() const;

    // Where a hand points from a bubble, or where the bubble hangs: a hand below it, above it, or at its side.
    enum Anchor {
        POS_NULL = -1,
        POS_LEFT,
        POS_RIGHT,
        POS_CENTER,
        POS_TOP_LEFT,
        POS_TOP_RIGHT,
        POS_TOP_CENTER,
        POS_TOP_NULL,
        POS_LEFT_CENTER,
        POS_RIGHT_CENTER
    };
    // A bubble whose lower left corner is (x, y).
    static void paintPopup(mGraphics& g, int x, int y, int w, int h, int anchor,
                           const std::vector<std::string>& lines);

    // Points at the entry of the open menu that is to be chosen. The menu's rows begin at (x, y).
    void paintMenuHelp(mGraphics& g, int x, int y, int rowHeight);

private:
    // --- how it goes on (MainHelp.cpp) ---
    void react(Event event, std::optional<TypeTab> page);
    // Whether the player has done already what a part waits for, or has nothing left to do it with.
    bool isDone(Event event, std::optional<TypeTab> page) const;
    void skipWhatIsDone();
    void goTo(int step, int next);
    // The next part, at a tap on the bubble.
    void goOn();
    bool isStored() const;
    void takeShortcut();
    void walkAround();
    bool isAtMark() const;
    // It all happens on the map where everybody begins.
    static bool isAtHome();
    static void openPage(int tab);
    // A lesson takes no other dialog's place: then it comes later.
    bool isSomethingElseOpen();

    // --- what it shows (MainHelpShow.cpp) ---
    void show();
    void showArrival();
    void askWhetherToBegin();
    void sendTo(int column, int row) const;
    void sayWhereTo();
    void markPlace();
    const std::string& text() const;
    void paintHint(mGraphics& g, int screen) const;

    int tickBegin = 0;     // of a part that lasts for some time
    bool isStepp5 = false; // the own character has said where he goes
};

} // namespace duskhold
