/*
 * Shows the progress of a download and watches it tick by tick. updateKind looks first at the
 * connection, then at completion, then at whether curupdate has moved; a stall adds a close
 * button. The bar and the percentage are taken from the counters at each repaint, so only the
 * button needs a new layout.
 */
#include "app/dialogs/UpdateDialog.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasMeasures.h"
#include "app/dialogs/StatusBar.h"
#include "app/iCommand.h"
#include "net/Session_ME.h"
#include "platform/mFont.h"
#include "texts/T.h"

#include <algorithm>

namespace duskhold {

UpdateDialog::UpdateDialog() : timeSeen(GameCanvas::timeNow()) { nameShow = T().update; }

void UpdateDialog::layOut() {
    int w = std::min(GameCanvas::w() - 30, 240);
    strinfo = mFont::tahoma_7_white.splitFontArray(T().updateData, w - 20);
    int button = cmdList.isEmpty() ? 0 : iCommand::hButtonCmd;
    setCentered(w, hPlus + 16 + GameCanvas::hText * int(strinfo.size()) + button);
    setPosCmdNew();
}

void UpdateDialog::updateKind() {
    constexpr int patience = 8000;
    if (!Session_ME::connected())
        return GameCanvas::start_Center_Dialog_Only(T().disconnect, make<iCommand>(T().exit, CLOSE));
    if (curupdate() >= maxupdate()) {
        // Not at once, so that a short download doesn't flash by.
        if (GameCanvas::gameTick() % 40 == 20) GameCanvas::start_Ok_Dialog(T().updateok);
        return;
    }
    // A change of the counter restarts the eight seconds of patience.
    if (curupdate() != seen) {
        seen = curupdate();
        timeSeen = GameCanvas::timeNow();
    }
    // The test for an empty list makes this happen once; layOut then adds hButtonCmd to the height
    // for the new button.
    if (cmdList.isEmpty() && GameCanvas::timeNow() - timeSeen >= patience) {
        cmdList = {cmdClose};
        layOut();
    }
}

void UpdateDialog::paintContent(mGraphics& g) {
    int y = yDia + GameCanvas::hCommand + 4;
    for (const std::string& line : strinfo) {
        mFont::tahoma_7_white.drawString(g, line, xDia + 8, y, mFont::LEFT);
        y += GameCanvas::hText;
    }
    // Multiplied in 64 bits before dividing, so 3 of 8 gives 37 and not 0; a max of 0 gives 0
    // instead of a division by zero.
    int64_t max = maxupdate(), percent = max > 0 ? curupdate() * int64_t(100) / max : 0;
    int w = wDia / 4 * 3, middle = xDia + wDia / 2;
    mFont::tahoma_7b_white.drawString(g, std::to_string(percent) + "%", middle, y + 2, mFont::CENTER);
    paintStatusBar(g, middle - w / 2, y + 17, w, 6, curupdate(), max);
}

} // namespace duskhold
