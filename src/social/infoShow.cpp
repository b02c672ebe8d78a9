/*
 * Fills the equipment sheet with the mount: its level and info lines as text, the animal itself
 * beside them. The worn items come from vecEquipShow, which is kept per tab.
 */
#include "social/infoShow.h"

#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Main.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "items/MainItem.h"
#include "net/GlobalService.h"
#include "platform/mFont.h"
#include "texts/T.h"
#include "world/Mount.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

PerTab<mHashTable<Ref<MainItem>>> infoShow::vecEquipShow;

void infoShow::init(int) {
    constexpr int again = 1;
    if (Main::isPC()) center = make<iCommand>(T().select, [] { GlobalService::requestinfoMount(again); });
}

void infoShow::Show(Ref<MainScreen> last) {
    // Already on screen: showing it again would pass on a new `last`, so just the selection is
    // reset.
    if (GameCanvas::currentScreen() == this) return select(-1);
    EquipmentSheet::Show(std::move(last));
}

void infoShow::paintOwner(mGraphics& g) {
    const int x = xbegin + 3, top = ybegin + GameCanvas::hCommand + 2;
    const mFont& font = mFont::tahoma_7_white;
    font.drawString(g, T().level + std::to_string(lv) + " + " + exp, x, top, mFont::LEFT);
    int y = top;
    for (const std::string& line : info) font.drawString(g, line, x, y += hitem, mFont::LEFT);
    const Ref<Player>& player = GameScreen::player();
    if (!player) return;
    constexpr int fromMiddle = 68, half = 38; // of a mount
    // Keeps 38 pixels free up to the right edge: with a wScreen of 200 the offset is min(68, 62) =
    // 62, and 100 + 62 + 38 = 200.
    const int middle = xbegin + wScreen / 2 + std::min(fromMiddle, wScreen / 2 - half), ground = top + hitem + 60;
    make<Mount>(player->typeMount, MainObject::DIR_LEFT, middle, ground)->paint(g);
    player->paintHorseUI(g, middle, ground); // one that covers it
}

} // namespace duskhold
