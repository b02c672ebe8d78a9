#pragma once

#include "host/Bytes.h"
#include "items/MainTabNew.h"

#include <functional>

namespace duskhold {

class Skill;

// The skills of the own character, in the character menu. It also keeps the quick slots.
class TabSkillsNew final : public MainTabNew {
public:
    explicit TabSkillsNew(const std::string& name);

    void init() override;
    void layOut() override;
    void paint(mGraphics& g) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;

    // The skills of the own class in the order of their display.
    static PerTab<mVector<Ref<Skill>>> vecPaintSkill;
    // Takes them over. They may come before there is a page to lay them out.
    static void setXYSkill(mVector<Ref<Skill>> skills);

    // Lets the player choose one of the five quick slots.
    static void chooseKey(std::function<void(int slot)> action);
    // Lets the server keep the quick slots.
    static void saveSkill();
    // Takes over what the server has kept. Bytes that are no such record bring the slots of a new character.
    static void loadSkill(ByteView bData);

private:
    // The middle of a skill's upper edge, before scrolling.
    struct Place {
        int x = 0, y = 0;
    };
    static std::vector<Place> places();

    Ref<Skill> selected() const { return vecPaintSkill().elementAt(idSelect); }
    void select(int index);
    int state() const;
    void showInfo();
    void openMenu();
    Commands doMenu();
    void askForPoints();
    void addPoints(const Skill& skill, int points);

    void paintSkill(mGraphics& g, const Skill& skill, const Place& place, bool isRoot);

    int idSelect = -1;
    // Levels and points that the text was written for.
    int shownState = 0;
    ListNew list;
};

} // namespace duskhold
