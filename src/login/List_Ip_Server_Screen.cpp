/*
 * Shows the game servers as a scrolling list and makes the chosen one current. The constructor
 * turns the servers into row commands, layOut gives the list its place, and the list calls
 * commandPointer with the number of the row. There the old connection is closed, the choice is
 * saved and the login screen comes back.
 */
#include "login/List_Ip_Server_Screen.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/GameCanvasServers.h"
#include "app/Main.h"
#include "app/iCommand.h"
#include "game/PaintInfoGameScreen.h"
#include "login/BackGround.h"
#include "login/LoginScreen.h"
#include "login/LogoScreen.h"
#include "login/Notices.h"
#include "login/SelectCharScreen.h"
#include "net/Session_ME.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "skills/FrameImage.h"
#include "texts/T.h"

#include <algorithm>
#include <utility>

namespace duskhold {

List_Ip_Server_Screen::List_Ip_Server_Screen() {
    mVector<Ref<iCommand>> rows;
    // rows.size() is read before the row is added, so it is that row's own number, which
    // commandPointer later gets as its second argument.
    for (const auto& server : GameCanvas::listServer())
        rows.addElement(make<iCommand>(server.name, 0, rows.size(), this));
    // The count is taken before the rows are moved away in the next statement. On a PC the current
    // server is marked from the start, elsewhere none is.
    int count = rows.size(), chosen = Main::isPC() ? GameCanvas::IndexServer() : -1;
    // The sizes are zero until layOut sets them.
    list = MainList(0, 0, 0, 0, GameCanvas::hCommand, count, 0, chosen, std::move(rows));
}

void List_Ip_Server_Screen::layOut() {
    int whole = list.maxSize * list.itemH;
    // The height is never more than the rows need, so the scroll range whole - h can't be
    // negative: 20 rows of 30 on a screen 500 high give a list of 400 and a range of 200.
    int w = std::min(GameCanvas::w() - 20, 180), h = std::min(whole, GameCanvas::h() / 5 * 4);
    // Half a row lower than the middle, because paint puts the title in one more row above the
    // list.
    list.setPlace({GameCanvas::hw() - w / 2, GameCanvas::hh() + list.itemH / 2 - h / 2, w, h, list.itemH,
                   list.maxSize, whole - h});
    left = make<iCommand>(T().back, [] { GameCanvas::login()->Show(); });
    if (auto& face = PaintInfoGameScreen::fraBack())
        left->setPos(face->frameWidth / 2, GameCanvas::h() - face->frameHeight / 2, face, "");
}

void List_Ip_Server_Screen::updatekey() {
    list.updateMenuKey();
    // A key may have chosen a server and brought up the login screen; the same key must not go on
    // to this one.
    if (GameCanvas::currentScreen() == this) MainScreen::updatekey();
}

void List_Ip_Server_Screen::update() {
    list.updateMenu();
    BackGround::updateSky();
}

void List_Ip_Server_Screen::keyBack() { GameCanvas::login()->Show(); }

void List_Ip_Server_Screen::commandPointer(int, int row) {
    const auto& servers = GameCanvas::listServer();
    if (row < 0 || row >= static_cast<int>(servers.size())) return;
    Session_ME::close();
    // exchange hands back the old row. The remembered character belongs to the old server, so it
    // is dropped, but not when the same server is chosen again.
    if (std::exchange(GameCanvas::IndexServer(), row) != row) SelectCharScreen::IDCHAR() = -1;
    LoginScreen::saveIndexServer();
    // Must be called while this list is still the current screen: by that the login screen knows
    // to keep what was typed.
    GameCanvas::login()->Show();
    // Only a change between Vietnamese and another language brings the message.
    if (bool isVietnamese = servers[row].language == 0; isVietnamese != GameCanvas::isVN_Eng()) {
        LogoScreen::setChangeLang();
        GameCanvas::start_Ok_Dialog(T().TchangSv);
    }
    LoginScreen::checkLoginAgain(row);
}

void List_Ip_Server_Screen::paint(mGraphics& g) {
    constexpr int selected = 0xC7B59C;
    BackGround::paint(g);
    paintFormList(g, list.x, list.y - list.itemH, list.maxW, list.maxH + list.itemH, T().listserver);
    g.setClip(list.x, list.y, list.maxW, list.maxH);
    // The rows are moved by the scroll position under a clip that stays where it is.
    g.translate(0, -list.cmx);
    int y = list.y;
    const auto& servers = GameCanvas::listServer();
    for (std::size_t i = 0; i < servers.size(); ++i, y += list.itemH) {
        bool isSelected = static_cast<int>(i) == list.value;
        if (isSelected) {
            g.setColor(selected);
            g.fillRect(list.x + 5, y + list.itemH / 2 - 11, list.maxW - 10, 22, Clip::On);
        }
        const mFont& font = isSelected ? mFont::tahoma_7b_black : mFont::tahoma_7b_white;
        font.drawString(g, servers[i].name, list.x + list.maxW / 2, y + list.itemH / 2 - 6, mFont::CENTER,
                        Clip::On);
        // No dividing line under the last row.
        if (i + 1 == servers.size()) break;
        g.setColor(color[4]);
        g.fillRect(list.x + 8, y + list.itemH - 1, list.maxW - 16, 1, Clip::On);
    }
    GameCanvas::resetTrans(g);
    paintAgeMark(g);
    MainScreen::paint(g);
}

} // namespace duskhold
