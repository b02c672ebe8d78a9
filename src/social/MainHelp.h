#pragma once

#include "platform/Bytes.h"
#include "platform/Object.h"

#include <string>
#include <vector>

namespace duskhold {

class MainItem;
class mGraphics;

// The tutorial: steps of several parts, each of which shows something and waits for what the player does.
class MainHelp : public Object {
public:
    // Negative while no tutorial runs.
    int Step = -1;
    // The part of the step. A new character begins at part -5 of step 0.
    int Next = -5;
    // Ticks until its bubble comes back.
    int timeReset = 0;

    bool setStep_Next(int step, int next) const { return Step == step && Next == next; }

    // What the player has done, for the part that may wait for it.
    enum class Event {
        QuestSent,     // asked to take, return or give up a quest
        MonsterKilled, // the own character did it
        BagChanged,    // the server put something in
        PagesOpened,   // the character's pages, from the main menu
        PagesClosed,   // back to the game
        TabOpened,     // another page; `detail` is its kind, a code of MainTabNew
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
    static void onEvent(Event event, int detail = 0);

    // Goes to the next step. setNext() shows it.
    void NextStep() {
        ++Step;
        Next = 0;
    }
    // Shows the part at which the tutorial stands, and stores the place where it can go on after a new login.
    void setNext();
    // The player wants no more of it.
    void end();

    // In each tick of the game, and of the bag while it is shown.
    void updateHelp();

    // The server keeps how far the tutorial is, and whether it has begun. An empty record was never stored.
    void SaveStep();
    void LoadStep(ByteView data);
    void loadBeginGame(ByteView data);

    // Bubbles and marks under and over the panels of the game screen.
    void paintHelpFrist(mGraphics& g);
    void paintHelpLast(mGraphics& g);
    // The bubble of a page of the kind `typeTab`; the item is the selected one of a bag, or empty.
    void itemTabHelp(mGraphics& g, const Ref<MainItem>& item, int typeTab);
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
};

} // namespace duskhold
