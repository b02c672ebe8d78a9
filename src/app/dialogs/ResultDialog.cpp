/*
 * Gives result dialogs their box, their text and the helpers for painting slots, items and
 * effects. layOut adds the height of the split text to the fixed height that the subclass passed
 * in. Subclasses decide when to paint what, and call offerClose when their show is over. The
 * effects are in a list shared through TabRebuildItem, not in the dialog.
 */
#include "app/dialogs/ResultDialog.h"

#include "app/GameCanvasMeasures.h"
#include "app/iCommand.h"
#include "items/MainItem.h"
#include "items/TabRebuildItem.h"
#include "platform/mFont.h"

#include <algorithm>

namespace duskhold {

ResultDialog::ResultDialog(const std::string& name, std::string info, int height)
    : info(std::move(info)), height(height) {
    nameShow = name;
}

void ResultDialog::layOut() {
    TabRebuildItem::vecEffRe().removeAllElements(); // they would stay where the items were
    int w = std::min(GameCanvas::w() - 30, 240);
    if (!info.empty()) strinfo = mFont::tahoma_7_white.splitFontArray(info, w - 20);
    setCentered(w, height + GameCanvas::hText * int(strinfo.size()));
    setPosCmdNew();
}

void ResultDialog::offerClose() {
    cmdList.addElement(cmdClose);
    // The new command was not there when layOut placed the others, so they are all placed again.
    setPosCmdNew();
}

void ResultDialog::paintInfo(mGraphics& g) {
    for (int i = 0; i < int(strinfo.size()); ++i)
        mFont::tahoma_7_white.drawString(g, strinfo[i], xDia + 8,
                                         yDia + GameCanvas::hCommand + GameCanvas::hText * i + 4, mFont::LEFT);
}

void ResultDialog::paintSlot(mGraphics& g, int x, int y) {
    g.drawImage(imgHotKey(), x, y, mGraphics::HCENTER | mGraphics::VCENTER);
}

void ResultDialog::paintItem(mGraphics& g, MainItem& item, int x, int y) { item.paintItem(g, x, y, 21, 1, 0); }

void ResultDialog::paintEffects(mGraphics& g) {
    for (const Ref<MainEffect>& effect : TabRebuildItem::vecEffRe()) effect->paint(g);
}

} // namespace duskhold
