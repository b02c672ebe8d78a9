/*
 * Opens the dialog that follows a lost connection and acts on buttons that carry only an action
 * code. showDisconnect picks the buttons and puts the new dialog in place of what was open;
 * commandTab later gets their codes and repeats the login, logs out, or closes the dialog.
 */
#include "app/MsgDialog.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasScreens.h"
#include "app/dialogs/DisconnectDialog.h"
#include "app/iCommand.h"
#include "game/LoadMapScreen.h"
#include "login/LoginScreen.h"
#include "login/SelectCharScreen.h"
#include "net/GlobalService.h"
#include "tabs/ClientSlot.h"
#include "texts/T.h"

namespace duskhold {

void MsgDialog::showDisconnect() {
    const Ref<MainScreen>& screen = GameCanvas::currentScreen();
    Buttons buttons;
    if (SelectCharScreen::isSelectOk() && screen != GameCanvas::login() && screen != GameCanvas::load())
        buttons.addElement(make<iCommand>(T().again, LOGIN_AGAIN));
    buttons.addElement(make<iCommand>(T().exit, EXIT));
    // A copy of the Ref, not a reference to it, so that the dialog outlives end_All_Dialogs and
    // can be set again below.
    const Ref<MainDialog> last = GameCanvas::currentDialog();
    GameCanvas::end_All_Dialogs(); // the game is lost, and with it all that would come back
    GameCanvas::setDialog(make<DisconnectDialog>(buttons));
    if (last && last->cameByItself() && !last->isQuestion()) GameCanvas::setDialog(last); // it may say why
}

void MsgDialog::commandTab(int index, int) {
    GameCanvas::clearKeyHold();
    GameCanvas::clearKeyPressed();
    if (index == LOGIN_AGAIN) {
        GameCanvas::login()->Show();
        LoginScreen::repeatLogin();
        return;
    }
    if (index == EXIT || index == BLANK_LOGIN || index == CANCEL_LOGIN) return ClientSlot::Logout();
    closeDialog();
    if (index == ARENA) GlobalService::arena(ARENA);
}

} // namespace duskhold
