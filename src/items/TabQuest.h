#pragma once

#include "items/MainTabNew.h"

#include <string>
#include <vector>

namespace duskhold {

class MainQuest;

// The quests of the own character, in the character menu.
class TabQuest final : public MainTabNew {
public:
    TabQuest();
    // The one of the character menu.
    static PerTab<Ref<TabQuest>> me;
    // Names of quest items by id; empty until the server has sent them.
    static PerTab<std::vector<std::string>> nameItemQuest;

    // Takes over what has changed; begins at the top if wanted.
    void resetTab(bool isResetCmy);

    void init() override;
    void layOut() override;
    void paint(mGraphics& g) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;

private:
    // A line of the list: a heading, a quest, a line of what is told below it, or the button for the world map.
    struct Row {
        enum Kind { HEADING, QUEST, TEXT, MAP } kind;
        std::string text;
        Ref<MainQuest> quest;
        int index; // of what can be chosen
    };
    std::vector<Row> rows() const;
    // What can be chosen: the quests, and the map behind them.
    int choices() const;
    Ref<MainQuest> selected() const;
    void select(int index);
    void chooseList(bool isFinished);
    void act();
    void showQuest();
    void askToCancel();
    // The full text about a quest in progress, with what is done of it.
    static std::string describe(const MainQuest& quest);
    std::string textOf(const MainQuest& quest) const;

    void paintHeaders(mGraphics& g);

    bool isFinished = false; // those that can be handed in, in place of those in progress
    int idSelect = -1;
    std::string shownText; // in the side panel
    ListNew list;
};

} // namespace duskhold
