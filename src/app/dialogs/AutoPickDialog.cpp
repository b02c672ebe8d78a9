/*
 * Lets the player step through the choices of three rows and turns them into the player's
 * AutoGetItem. change moves the dialog's own indexes and paintRow shows the choice at each; Player
 * and the saved settings are not touched before keep.
 */
#include "app/dialogs/AutoPickDialog.h"

#include "game/MainRMS.h"
#include "texts/T.h"
#include "world/AutoGetItem.h"
#include "world/Player.h"

namespace duskhold {

AutoPickDialog::AutoPickDialog()
    : RowDialog(T().auto_,
                {widest(T().mAutoItem.at(0), T().mValueAutoItem.at(0)),
                 widest(T().mAutoItem.at(1), T().mValueAutoItem.at(1)),
                 widest(T().mAutoItem.at(2), T().mValueAutoItem.at(2))},
                220, hItem) {}

void AutoPickDialog::change(int row, int step, bool) {
    int last = int(T().mValueAutoItem.at(row).size()) - 1;
    mvalueItem.at(row) = resetSelect(mvalueItem.at(row) + step, last, true);
}

void AutoPickDialog::keep() {
    auto [color, potion, money] = mvalueItem;
    // The last choice of the first row means no items: of 5 choices, index 4 becomes NO_ITEM,
    // while 0 to 3 are passed on as the colour.
    bool isNoItem = color == int(T().mValueAutoItem.at(0).size()) - 1;
    Player::autoItem() = AutoGetItem{isNoItem ? AutoGetItem::NO_ITEM : color, potion, money};
    MainRMS::setSaveAuto();
}

void AutoPickDialog::paintRow(mGraphics& g, int row, int x, int y) {
    paintChoice(g, T().mAutoItem.at(row), T().mValueAutoItem.at(row).at(mvalueItem.at(row)), x, y);
}

} // namespace duskhold
