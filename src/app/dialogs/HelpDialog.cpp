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
    placeButton();
}

// In the middle of the lower edge, or beside the bubble where that reaches so far down: it stays at what it points
// to.
void HelpDialog::placeButton() {
    constexpr int half = iCommand::wButtonCmd / 2, border = 4;
    const int top = GameCanvas::h() - iCommand::hButtonCmd, right = bubble.x + bubble.w;
    int x = GameCanvas::hw();
    if (bubble.y + border > top && bubble.x - border < x + half && right + border > x - half)
        x = bubble.x > GameCanvas::w() - right ? bubble.x - border - half : right + border + half;
    const Ref<iCommand>& cmd = cmdList.firstElement();
    cmd->setPos(x, top + iCommand::hButtonCmd / 2, nullptr, cmd->caption);
}

void HelpDialog::updateOwnPointer() {
    if (GameCanvas::isPointSelect(0, 0, GameCanvas::w(), GameCanvas::h())) cmdList.firstElement()->perform();
}

void HelpDialog::paintBox(mGraphics& g) { bubble.paint(g); }

} // namespace duskhold
