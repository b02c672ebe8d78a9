/*
 * Runs the list window: its size, scrolling, selection and the places of ranking pages. The rows
 * are put into their vector first, then setList() resets scroll and selection and lays the window
 * out. Keys and taps move idSelect, and choosing the selected row calls openMenu().
 */
#include "social/List_Server.h"

#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "game/PaintInfoGameScreen.h"
#include "items/MainTabNew.h"
#include "platform/mFont.h"
#include "social/MainClan.h"
#include "world/Player.h"

#include <algorithm>
#include <cstdlib>

namespace duskhold {

PerTab<mVector<Ref<MainObject>>> List_Server::vecMyFriend;
PerTab<bool> List_Server::isLoadFriend;
PerTab<int64_t> List_Server::friendsLoadedAt;

Ref<List_Server> List_Server::gI() {
    static PerTab<Ref<List_Server>> me;
    if (!me()) me() = make<List_Server>();
    return me();
}

void List_Server::setList(int type, const std::string& name, int newPage) {
    typeList = type;
    nameList = name;
    page = newPage;
    // A fresh list drops the scroll position of the previous content; layOut() then sets its
    // measures.
    list = {};
    select(0);
    layOut();
}

int List_Server::firstPlaceOf(int number) const {
    const std::size_t index = std::abs(number);
    // A page whose start isn't known yet counts from 0.
    return index < firstPlaces.size() ? firstPlaces[index] : 0;
}

// Goes by the current page, so setList() comes first. Page 0 starting at 0 with 20 rows makes the
// starts {0, 20}. Starts of later pages are dropped, and a page whose own start is unknown is
// ignored.
void List_Server::setPlaces(int first, int count) {
    const std::size_t index = std::abs(page);
    if (index >= firstPlaces.size()) return;
    firstPlaces.resize(index + 1);
    firstPlaces.push_back(first + count);
}

bool List_Server::isOwn(const MainObject& row) {
    return GameScreen::player() && GameScreen::player()->name == row.name;
}

void List_Server::select(int row) {
    idSelect = row;
    xMove = 0;
}

void List_Server::close() {
    if (lastScreen && GameCanvas::currentScreen() == this) lastScreen->Show();
}

void List_Server::layOut() {
    constexpr int title = GameCanvas::hCommand, margin = 5;
    const int width = GameCanvas::w(), height = GameCanvas::h();
    // Three quarters of the screen within limits: 320 gives 240, while 200 gives 160 and 400 gives
    // 280.
    w = width / 4 < 54 ? 160 : width / 4 > 93 ? 280 : width / 4 * 3;
    h = std::min(height, height < 265 ? 210 : height > 354 ? 280 : height / 5 * 4);
    x = GameCanvas::hw() - w / 2;
    y = GameCanvas::hh() - h / 2;
    const int view = h - title, rows = size();
    list.setPlace({x, y + title, w, view, rowHeight(), rows, std::max(rows * rowHeight() + 2 * margin - view, 0)});
    // An empty list leaves 0, so readers of the selection must expect no element there.
    idSelect = std::clamp(idSelect, 0, std::max(rows - 1, 0));

    // The button belongs to this window, so it refers back weakly; a strong reference would keep
    // both alive for good.
    if (!right)
        right = make<iCommand>("", [window = Weak<List_Server>(this)] {
            if (const Ref<List_Server> open = window.lock()) open->close();
        });
    right->setPos(x + w - 12, y + 10, PaintInfoGameScreen::fraCloseMenu(), "");
}

void List_Server::update() {
    if (lastScreen) lastScreen->update();
    list.moveCamera();
    // The text runs out of sight, and begins again.
    constexpr int speed = 2, pause = 30;
    const int taken = typeList == LIST_ARCHE ? 50 : typeList == LIST_CLAN ? 20 : 40;
    const int hidden = mFont::tahoma_7_white.getWidth(chosenText()) + taken - w + 5;
    // With 40 pixels hidden the limit is 65: the shift grows by 2 up to 64, then returns to 0.
    // Text that fits stays at 0.
    xMove = hidden > 0 && xMove + speed <= hidden + pause - 5 ? xMove + speed : 0;
}

void List_Server::updatekey() {
    const int step = takeKey(GameKey::UP) ? -1 : takeKey(GameKey::DOWN) ? 1 : 0;
    const int row = std::clamp(idSelect + step, 0, std::max(size() - 1, 0));
    if (row != idSelect) {
        select(row);
        list.show(row, list.maxH);
    }
    if (takeKey(GameKey::CHOOSE)) return openMenu();
    MainScreen::updatekey();
}

void List_Server::updatePointer() {
    MainScreen::updatePointer();
    if (GameCanvas::currentScreen() != this) return;
    if (!MainTabNew::isTapped(list)) return;
    // A tap 70 pixels below the top of a list scrolled by 100, with rows of 50, is 170 / 50 = row
    // 3.
    const int row = (GameCanvas::py() - list.y + list.cmx) / rowHeight();
    if (row < 0 || row >= size())
        select(0);
    else if (row == idSelect)
        openMenu();
    else
        select(row);
}

} // namespace duskhold
