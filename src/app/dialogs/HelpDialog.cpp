#include "app/dialogs/HelpDialog.h"

#include "app/GameCanvas.h"
#include "app/iCommand.h"
#include "platform/mFont.h"
#include "social/MainHelp.h"

namespace duskhold {

HelpDialog::HelpDialog(const std::string& info, Ref<iCommand> cmd, int x, int y, int anchor, int w)
    : archor(anchor) {
    strinfo = mFont::tahoma_7_white.splitFontArray(info, w - 4);
    wDia = w;
    hDia = GameCanvas::hText * int(strinfo.size());
    bool isBelow = anchor >= MainHelp::POS_TOP_LEFT && anchor <= MainHelp::POS_TOP_NULL;
    xDia = anchor == MainHelp::POS_RIGHT_CENTER ? x - w : x;
    yDia = isBelow ? y + hDia : y;
    cmdList = {std::move(cmd)};
}

void HelpDialog::layOut() {
    const Ref<iCommand>& cmd = cmdList.firstElement();
    cmd->setPos(GameCanvas::hw(), GameCanvas::h() - iCommand::hButtonCmd / 2, nullptr, cmd->caption);
}

void HelpDialog::updateOwnPointer() {
    if (GameCanvas::isPointSelect(0, 0, GameCanvas::w(), GameCanvas::h())) cmdList.firstElement()->perform();
}

void HelpDialog::paintBox(mGraphics& g) { MainHelp::paintPopup(g, xDia, yDia, wDia, hDia, archor, strinfo); }

} // namespace duskhold
