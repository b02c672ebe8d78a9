#include "game/LoadMapScreen.h"

#include "app/GameCanvas.h"
#include "app/MsgDialog.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "login/LoginScreen.h"
#include "login/SelectCharScreen.h"
#include "net/GlobalService.h"
#include "net/Session_ME.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "platform/mSystem.h"
#include "texts/T.h"

namespace duskhold {

PerTab<bool> LoadMapScreen::isNextMap;

namespace {

constexpr int closeWaiting = 16; // a command of the message box
constexpr int EXIT = 0;

int64_t secondsToLogin() { return (GameCanvas::timenextLogin() - mSystem::currentTimeMillis()) / 1000; }

} // namespace

LoadMapScreen::LoadMapScreen() { setCaptionCmd(); }

void LoadMapScreen::setCaptionCmd() { left = make<iCommand>(T().exit, EXIT); }

void LoadMapScreen::Show() { MainScreen::Show(); }

void LoadMapScreen::update() {
    constexpr int64_t patience = 16'000; // milliseconds for the answer to a login
    if (isNextMap()) return enterMap();
    int64_t now = mSystem::currentTimeMillis();
    if (GameCanvas::timenextLogin() > 0 && now >= GameCanvas::timenextLogin()) {
        GameCanvas::timenextLogin() = 0;
        SelectCharScreen::reSelect() = MsgDialog::isAutologin() =
            LoginScreen::checkLoginAgain(GameCanvas::IndexServer());
        if (!SelectCharScreen::reSelect()) return GameCanvas::login()->Show();
    }
    if (GameCanvas::countLogin() > 0 && now - GameCanvas::countLogin() >= patience) {
        GameCanvas::countLogin() = 0;
        GameCanvas::start_Wait_Dialog(T().Logifail, make<iCommand>(T().close, closeWaiting));
    }
}

void LoadMapScreen::enterMap() {
    SelectCharScreen::isSelectOk() = true;
    GameCanvas::game()->Show();
    GlobalService::Ok_Change_Map();
}

void LoadMapScreen::PlayMusicLang() {}

void LoadMapScreen::commandTab(int index, int) {
    if (index != EXIT) return;
    GameCanvas::timenextLogin() = 0;
    Session_ME::close();
    GameCanvas::login()->Show();
}

void LoadMapScreen::paint(mGraphics& g) {
    constexpr int side = 16, steps = 12, centre = mGraphics::HCENTER | mGraphics::VCENTER;
    g.setColor(0);
    g.fillRect(0, 0, GameCanvas::w(), GameCanvas::h());
    const Ref<mImage>& logo = LoginScreen::logo();
    int belowLogo = GameCanvas::hh() + mImage::getImageHeight(logo) / 2;
    g.drawImage(logo, GameCanvas::hw(), GameCanvas::hh() - 16, centre);
    g.drawRegion(imgLoadImg(), 0, GameCanvas::gameTick() % steps * side, side, side, 0, GameCanvas::hw(),
                 belowLogo - 9, centre);
    if (int64_t seconds = secondsToLogin(); seconds > 0)
        mFont::tahoma_7_white.drawString(g, std::to_string(seconds), GameCanvas::hw(), belowLogo + 4,
                                         mFont::CENTER);
    MainScreen::paint(g);
}

} // namespace duskhold
