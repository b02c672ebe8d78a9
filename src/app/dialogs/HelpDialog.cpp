#include "app/dialogs/HelpDialog.h"

#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/iCommand.h"

namespace duskhold {

HelpDialog::HelpDialog(std::string info, Ref<iCommand> cmd, std::function<HelpBubble::Place()> place)
    : info(std::move(info)), place(std::move(place)) {
    cmdList = {std::move(cmd)};
}

void HelpDialog::layOut() {
    bubble = HelpBubble(info, place());
    strinfo = bubble.lines;
    xDia = bubble.x;
    yDia = bubble.y;
    wDia = bubble.w;
    hDia = bubble.h;
    const Ref<iCommand>& cmd = cmdList.firstElement();
    cmd->setPos(GameCanvas::hw(), GameCanvas::h() - iCommand::hButtonCmd / 2, nullptr, cmd->caption);
}

void HelpDialog::updateOwnPointer() {
    if (GameCanvas::isPointSelect(0, 0, GameCanvas::w(), GameCanvas::h())) cmdList.firstElement()->perform();
}

void HelpDialog::paintBox(mGraphics& g) { bubble.paint(g); }

} // namespace duskhold
