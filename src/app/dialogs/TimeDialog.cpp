/*
 * Counts down in the last line of a text and performs cmdClose at 0. layOut keeps that line
 * without its number, so that showTime can write it anew.
 */
#include "app/dialogs/TimeDialog.h"

#include "app/GameCanvasMeasures.h"
#include "app/iCommand.h"
#include "platform/Text.h"

namespace duskhold {

TimeDialog::TimeDialog(const std::string& info, int seconds)
    : TextDialog(info, {}), timeDia(seconds), timeset(GameCanvas::timeNow()) {
    cmdList.addElement(cmdClose);
}

void TimeDialog::layOut() {
    TextDialog::layOut();
    // An empty text still needs one line, as back() must exist.
    strinfo.resize(std::max<size_t>(strinfo.size(), 1));
    lastLine = Text::trimmed(strinfo.back());
    showTime();
}

void TimeDialog::showTime() { strinfo.back() = lastLine + " " + std::to_string(timeDia) + "'."; }

void TimeDialog::updateKind() {
    // The first number stays for two seconds, so that it is read.
    if (GameCanvas::timeNow() - timeset < 2000) return;
    // A fixed step keeps the pace: changes come 2, 3 and 4 seconds after the start.
    timeset += 1000;
    --timeDia;
    showTime();
    if (timeDia <= 0) cmdClose->perform();
}

} // namespace duskhold
