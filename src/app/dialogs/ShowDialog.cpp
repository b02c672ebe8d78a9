/*
 * Shows a titled text above a single command. layOut wraps the text first, because the line count
 * decides the height of the box, and paintContent only draws the lines kept from that.
 */
#include "app/dialogs/ShowDialog.h"

#include "app/GameCanvasMeasures.h"
#include "app/iCommand.h"
#include "platform/mFont.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

ShowDialog::ShowDialog(std::string info, const std::string& name, Ref<iCommand> cmd) : info(std::move(info)) {
    nameShow = name;
    cmdList = {std::move(cmd)};
}

void ShowDialog::layOut() {
    int w = std::min(GameCanvas::w() - 30, 200);
    strinfo = mFont::tahoma_7_white.splitFontArray(info, w - 20);
    constexpr int around = GameCanvas::hCommand + iCommand::hButtonCmd + 9;
    int lines = int(strinfo.size());
    // A long text is cut in the box, not in strinfo: setLines gets the full line count, but only h
    // - around pixels to show the lines in.
    int h = std::min(around + GameCanvas::hText * lines, GameCanvas::h() - GameCanvas::hCommand);
    setCentered(w, h);
    setLines(lines, GameCanvas::hText, yDia + GameCanvas::hCommand, h - around);
    setPosCmdNew(19);
}

// Reading counts as standing still.
void ShowDialog::updateKind() { Player::timeStand() = 1; }

void ShowDialog::paintContent(mGraphics& g) {
    for (int i = 0; i < int(strinfo.size()); ++i)
        mFont::tahoma_7_white.drawString(g, strinfo[i], xDia + 8, lineY(i), mFont::LEFT, Clip::On);
}

} // namespace duskhold
