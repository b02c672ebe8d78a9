#include "app/dialogs/WaitDialog.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/GameCanvasServers.h"
#include "app/iCommand.h"
#include "game/LoadMapScreen.h"
#include "login/LoginScreen.h"
#include "net/GlobalLogicHandler.h"
#include "net/Session_ME.h"
#include "skills/FrameImage.h"
#include "texts/T.h"

namespace duskhold {

WaitDialog::WaitDialog(const std::string& info, Ref<iCommand> cmd)
    : TextDialog(info, cmd ? Buttons{cmd} : Buttons(), cmd ? iCommand::hButtonCmd : 0) {
    waitsFor = ANSWER;
}

namespace {
bool isLogin() { return GameCanvas::countLogin() || GlobalLogicHandler::isDisConect(); }
} // namespace

// Closing it gives the login up.
MainDialog::Stake WaitDialog::stake() const { return isLogin() ? Stake::Answer : Stake::Notice; }

void WaitDialog::updateKind() {
    constexpr int mostTicks = 1200;
    if (++fWait > mostTicks) giveUp();
}

// A login has a limit of its own, whatever lies over it.
void WaitDialog::giveUp() {
    if (isLogin()) return;
    const Ref<MainScreen>& screen = GameCanvas::currentScreen();
    if (Session_ME::connected() && screen != GameCanvas::login() && screen != GameCanvas::load())
        return GameCanvas::start_Ok_Dialog(T().thulai);
    GlobalLogicHandler::armRelogin();
    showDisconnect();
}

void WaitDialog::paintContent(mGraphics& g) {
    TextDialog::paintContent(g);
    const Ref<FrameImage>& spinner = fraWaiting();
    if (!spinner || !spinner->nFrame) return;
    spinner->drawFrame(fWait % spinner->nFrame, xDia + wDia / 2, lineY(int(strinfo.size())) + 13, 0,
                       mGraphics::HCENTER | mGraphics::VCENTER, g);
}

} // namespace duskhold
