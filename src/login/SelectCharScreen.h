#pragma once

#include "app/MainScreen.h"
#include "platform/mVector.h"

#include <array>

namespace duskhold {

class MainClan;
class MainObject;

// The characters of the account, three at most, on their platforms. An empty one leads to a new character.
class SelectCharScreen final : public MainScreen {
public:
    static constexpr int slots = 3;

    SelectCharScreen();

    static PerTab<mVector<Ref<MainObject>>> VecSelectChar;
    // The character that was chosen last; -1 before the first.
    static PerTab<int> IDCHAR;
    // The player has entered the game with a character.
    static PerTab<bool> isSelectOk;

    bool isBeforeGame() const override { return true; }
    void layOut() override;
    void Show() override;
    using MainScreen::Show;
    void setCaptionCmd();
    // Takes the characters that the server listed. The one that was played last is the chosen one.
    void setPosPaint(mVector<Ref<MainObject>> characters);

    void update() override;
    void updatekey() override;
    void updatePointer() override;
    void keyBack() override;
    void paint(mGraphics& g) override;
    void commandTab(int index, int subIndex) override;

private:
    struct Place {
        int x, y;
    };
    Place placeOf(int slot) const;

    void doSelect();
    void enterGame(MainObject& character);
    void paintSlot(mGraphics& g, int slot);

    int selectChar = 0;
    Ref<MainObject> objSelect; // the one that was picked
    int timeSelect = 0;        // ticks since then
    Ref<iCommand> cmdSelect, cmdExit;
};

} // namespace duskhold
