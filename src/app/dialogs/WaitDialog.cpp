#include "app/dialogs/WaitDialog.h"

#include "app/GameCanvasDialogs.h"
#include "app/iCommand.h"
#include "net/GlobalLogicHandler.h"
#include "skills/FrameImage.h"
#include "texts/T.h"

namespace duskhold {

WaitDialog::WaitDialog(const std::string& info, Ref<iCommand> cmd)
    : TextDialog(info, cmd ? Buttons{cmd} : Buttons(), cmd ? iCommand::hButtonCmd : 0) {
    waitsFor = ANSWER;
}

// Closing it gives up a login that is under way.
MainDialog::Stake WaitDialog::stake() const { return GlobalLogicHandler::until() ? Stake::Answer : Stake::Notice; }

void WaitDialog::updateKind() {
    constexpr int mostTicks = 1200;
    if (++fWait > mostTicks) giveUp();
}

// A login has an end of its own, whatever lies over it.
void WaitDialog::giveUp() {
    if (!GlobalLogicHandler::until()) GameCanvas::start_Ok_Dialog(T().thulai);
}

void WaitDialog::paintContent(mGraphics& g) {
    TextDialog::paintContent(g);
    const Ref<FrameImage>& spinner = fraWaiting();
    if (!spinner || !spinner->nFrame) return;
    spinner->drawFrame(fWait % spinner->nFrame, xDia + wDia / 2, lineY(int(strinfo.size())) + 13, 0,
                       mGraphics::HCENTER | mGraphics::VCENTER, g);
}

} // namespace duskhold
