#pragma once

#include "items/MainTabNew.h"

namespace duskhold {

// What the own character wears, in the character menu: two pages of 12 slots. What fits into a slot opens beneath
// it, and the server tells what the character would be like with it.
class TabMySeftNew final : public MainTabNew {
public:
    explicit TabMySeftNew(const std::string& name);

    void init() override;
    void layOut() override;
    void paint(mGraphics& g) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;

    // How far its right half is moved on a small screen, logical pixels.
    static int delta();

    // Asks what the character would be like with an item in a slot; pages of the bag ask with slot 0. The answers
    // don't name the item but come in the order of the requests, so all of them go through here.
    static void requestInfo(int slot, int id);
    static void receiveInfo(std::vector<MainInfoItem> info);

private:
    using Thing = Ref<MainItem>;
    using Numbers = std::vector<MainInfoItem>;

    int slot() const { return indexTab + idSelect; }
    // What is worn in a cell of the page.
    Thing worn(int cell) const;
    Thing selected() const;
    bool isList() const { return !vecItemMenu.isEmpty(); }
    // The numbers that the server has sent for the chosen item; null while it hasn't.
    const Numbers* wouldBe() const;

    void select(int cell);
    void selectInList(int index);
    void turnPage();
    void change();
    void closeList();
    void equip();
    void feedPet();
    void showInfo();
    void askForNumbers();
    Commands doMenu();

    bool updateListPointer();
    void paintCharacter(mGraphics& g);
    void paintResistances(mGraphics& g);
    void paintNumbers(mGraphics& g);
    void paintSlots(mGraphics& g);
    void paintList(mGraphics& g);

    int indexTab = 0;  // first slot of the page
    int idSelect = -1; // cell of the page
    // What fits into it, while the player chooses.
    Item::Items vecItemMenu;
    int selectList = 0;
    // What the text is about.
    Thing shown;
    ListNew list;
    int timeUpdateInfo = 0;
};

} // namespace duskhold
