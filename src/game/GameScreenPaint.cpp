// One picture of the map, and the panels over it.
#include "game/GameScreen.h"

#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Layers.h"
#include "app/Menu2.h"
#include "app/iCommand.h"
#include "automation/PlayerRenderDiagnostics.h"
#include "game/ExitSign.h"
#include "game/ItemMap.h"
#include "game/LoadMap.h"
#include "game/MapBackGround.h"
#include "game/MiniMap.h"
#include "game/PaintInfoGameScreen.h"
#include "game/ThacNuoc.h"
#include "game/TimecountDown.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "skills/AnimateEffect.h"
#include "skills/DataSkillEff.h"
#include "skills/EffectAuto.h"
#include "skills/EffectManager.h"
#include "skills/EffectMonster.h"
#include "skills/FrameImage.h"
#include "skills/IArrow.h"
#include "social/ChatTextField.h"
#include "social/MainHelp.h"
#include "social/PopupChat.h"
#include "texts/T.h"
#include "world/Player.h"
#include "world/Point.h"

namespace duskhold {

namespace {

constexpr int centre = mGraphics::HCENTER | mGraphics::VCENTER;
constexpr int shade = 0; // black, half transparent

// Empty entries are skipped, so a list may hold them until the next tick clears them out.
template <class T> void paintAll(const mVector<Ref<T>>& list, mGraphics& g) {
    for (const auto& one : list)
        if (one) one->paint(g);
}

void paintObject(MainObject& object, mGraphics& g) {
    // A stopped object stays in the list for some ticks before updateObject() marks it for
    // removal. It is out of the picture from the first of them.
    if (object.isStop || object.isRemove || !MainObject::isInScreen(object)) return;
    try {
        // A failure in one object is reported and ends there; otherwise the exception would cost
        // the picture everything that comes after it.
        object.paint(g);
    } catch (const std::exception& error) {
        PlayerRenderDiagnostics::ReportFailure(&object, error);
    }
    if (object.chat && !object.chat->strChat.empty()) object.chat->paint(g);
}

// Objects and scenery together, whoever stands lower in front of the others. Both lists are in that order.
void paintByDepth(mGraphics& g) {
    // This merges two sorted lists in one pass. The index of the scenery only moves forward, so no
    // piece is painted twice. It relies on updateObjects() having sorted the objects by ySort; out
    // of order, figures would show through what stands before them.
    const auto& objects = GameScreen::Vecplayers();
    const auto& items = LoadMap::mItemMap();
    int item = 0;
    auto paintItemsBehind = [&](auto isBehind) {
        for (; item < items.size(); ++item) {
            Ref<MainItemMap> one = items.elementAt(item);
            if (!one) continue;
            // The index stays on this piece, which belongs in front of the current object, and the
            // next object goes on from here.
            if (!isBehind(*one)) return;
            // A piece outside the screen is passed over but still counts as dealt with.
            if (one->isInScreen()) one->paint(g);
        }
    };
    for (const auto& object : objects) {
        if (!object) continue;
        // A piece is behind when the object stands at or below its lower edge, one tile under its
        // y. With tiles of 24, a piece at y 100 comes before an object at 124 and after one at
        // 123.
        paintItemsBehind(
            [&](const MainItemMap& item) { return object->y + object->ysai >= item.y + LoadMap::wTile; });
        paintObject(*object, g);
    }
    // What is left stands lower than the last object and so goes in front of all of them.
    paintItemsBehind([](const MainItemMap&) { return true; });
}

bool isUncovered() {
    return GameCanvas::currentScreen() == GameCanvas::game() && !ChatTextField::isShow() &&
           !GameCanvas::subDialog();
}

bool showsHelp() {
    return GameScreen::help()->Step >= 0 && !GameCanvas::menu2()->isShowMenu && !GameCanvas::currentDialog() &&
           isUncovered();
}

bool showsPanels() {
    const MainHelp& help = *GameScreen::help();
    // In these steps the panels stay although a dialog is open. In step 5 that holds up to Next 7;
    // from 8 on a dialog hides them again.
    bool isHelpOverDialog = (help.Step == 5 && help.Next < 8) || help.Step == 0 || help.Step == 1;
    // An open menu hides the panels unless it is the quick menu. That is why the painting below
    // asks again for isShowMenu where something must not lie under that menu.
    return (!GameCanvas::menu2()->isShowMenu || GameCanvas::menu2()->isNPCMenu == Menu2::QUICK_MENU) &&
           (!GameCanvas::currentDialog() || isHelpOverDialog) && isUncovered();
}

} // namespace

void GameScreen::paint(mGraphics& g) {
    // Wraps a layer so that it can paint in map coordinates. With the camera at x 300 and a shake
    // of 2, something at x 310 lands at 12 on the screen. The member pointer is captured by copy
    // because it is a parameter that is gone when the layer gets painted.
    auto onMap = [&](void (GameScreen::*layer)(mGraphics&)) {
        return [this, &g, layer] {
            g.translate(dx - cameraMain().xCam, dy - cameraMain().yCam);
            (this->*layer)(g);
        };
    };
    GameCanvas::resetTrans(g);
    fill(0, 0, GameCanvas::w(), GameCanvas::h(), 0, g);
    paintLayers(g, onMap(&GameScreen::paintGround), onMap(&GameScreen::paintObjects),
                onMap(&GameScreen::paintAbove), [&] { paintPanels(g); });
}

void GameScreen::paintGround(mGraphics& g) {
    constexpr int setInTheSea = 9, sea = 0x059BC2;
    LoadMap& map = *GameCanvas::loadmap();
    if (GameCanvas::mapBack()) GameCanvas::mapBack()->paint(g);
    // The origin is that of the map here, so the fill starts at the camera's corner to cover what
    // is on the screen.
    if (LoadMap::idTile() == setInTheSea)
        fill(cameraMain().xCam, cameraMain().yCam, GameCanvas::w(), GameCanvas::h(), sea, g);
    map.paint(g);
    infoGame()->paintShip(g);

    // The tint of the whole map wins over the single rectangle, which is drawn only if it has a
    // width.
    if (isFullScreen)
        g.drawRecAlpa(0, 0, map.maxWMap, map.maxHMap, colorRec);
    else if (wRec > 0)
        g.fillRecAlpla(xRec, yRec, wRec, hRec, colorRec, map.maxWMap, map.maxHMap);

    // Each of these effects has two halves: paintTop() runs here, under the objects, and
    // paintBottom() follows in paintObjects(), after them.
    for (const auto& effect : vecDataeff())
        if (effect) effect->paintTop(g, effect->x, effect->y);
    paintAll(LoadMap::Thacnuoc(), g);
    paintAll(vecStep(), g);
    paintAll(vecEffInMap(), g);
    if (showsHelp()) help()->paintHelpFrist(g);

    const Ref<FrameImage>& mark = fraFocusIngame();
    bool isOnItsWay = player() && !player()->posTransRoad.empty();
    // The time falls by one each tick, so a frame stays for two ticks: 8 gives frame 0, 6 gives 1,
    // 4 gives 2, given enough frames. Above 8 the difference is negative and abs() keeps the index
    // valid. nFrame is checked first because it is the divisor.
    if (Player::timeFocus() > 0 && isOnItsWay && Player::xFocus() >= 0 && mark && mark->nFrame > 0)
        mark->drawFrame(std::abs(4 - Player::timeFocus() / 2) % mark->nFrame, Player::xFocus(), Player::yFocus(),
                        0, centre, g);
}

void GameScreen::paintObjects(mGraphics& g) {
    const auto& towers = EffectMonster::listEffectMonster();
    EffectManager::lowEffects().paintAll(g);
    // The dying state goes under the figures, while the towers themselves are painted last, over
    // figures and arrows.
    for (const auto& tower : towers) tower->paintDie(g);
    ItemMap::paintDieHouseArena(g);
    paintByDepth(g);
    paintAll(arrowsUp(), g);
    for (const auto& effect : vecDataeff())
        if (effect) effect->paintBottom(g, effect->x, effect->y);
    paintAll(towers, g);
}

void GameScreen::paintAbove(mGraphics& g) {
    constexpr int numberSide = 10;
    for (const Ref<Point>& exit : LoadMap::vecPointChange()) ExitSign(*exit).paint(g);
    Ref<MainObject> target = ObjFocus().lock();
    // A monster gets no name from here, even as the target.
    if (target && target->typeObject != MainObject::CAT_MONSTER) target->paintNameFocus(g);
    EffectManager::hiEffects().paintAll(g);
    paintAll(vecHightEffAuto(), g);
    for (const auto& number : VecNum())
        if (number && !number->isRemove && !number->isStop &&
            MainEffect::isInScreen(number->x, number->y, numberSide, numberSide))
            number->paint(g);
    paintAll(vecWeather(), g);
    MainObject::paintFocus(g);
}

// --- the panels ---

namespace {

// The number of the area under the small map, and beside it how long the player may stay.
void paintArea(mGraphics& g, int bottom) {
    constexpr int wood = 1, margin = 5;
    const int right = GameCanvas::w();
    const std::string area = T().Area + std::to_string(LoadMap::getAreaPaint());
    // The text gets 5 pixels on both sides but the board is at least 40 wide: a text of 50 makes
    // 60, one of 24 makes 40. The width is needed even without the small map, since the time is
    // placed to the left of it.
    const int areaWidth = std::max(40, mFont::tahoma_7b_black.getWidth(area) + 2 * margin);
    if (MiniMap::isShown()) {
        AvMain::paintDialog(g, right - areaWidth, bottom - 19, areaWidth, 35, wood);
        mFont::tahoma_7b_black.drawString(g, area, right - areaWidth / 2, bottom + 3, mFont::CENTER);
    }
    if (!PaintInfoGameScreen::isMapArena(GameCanvas::loadmap()->idMap)) {
        mFont::tahoma_7_white.drawString(g, LoadMap::getTimeSpecialRegion(), right - areaWidth - 2, bottom + 3,
                                         mFont::RIGHT);
        return;
    }
    PaintInfoGameScreen::paintTimeHS(g);
    std::string time = LoadMap::getTimeArena(GameScreen::timeArena());
    if (time.empty()) return;
    constexpr int width = 36;
    // With a bottom of 30 the box would start at -8, so it is held at 0.
    const int x = PaintInfoGameScreen::leftAtTop(width), y = std::max(bottom - 38, 0); // the map may be low
    g.drawRecAlpa(x, y, width, 17, shade);
    AvMain::Font3dWhite(g, time, x + width / 2, y + 3, mFont::CENTER);
}

void paintMessageCount(mGraphics& g) {
    constexpr int most = 20;
    int count = PaintInfoGameScreen::numMess();
    if (count <= 0) return;
    int x = PaintInfoGameScreen::xMess(), y = PaintInfoGameScreen::yMess();
    g.drawImage(AvMain::imgMess(), x, y);
    // Twenty messages show as "20", twenty-one as "20+".
    AvMain::Font3dWhite(g, count > most ? std::to_string(most) + "+" : std::to_string(count), x + 17, y - 1,
                        mFont::LEFT);
}

// All that is left out while the own character talks about a quest.
void paintOwnPanels(mGraphics& g) {
    PaintInfoGameScreen& info = *GameScreen::infoGame();
    MiniMap& map = *GameCanvas::minimap();
    // This comes before the shift below, because it counts from the right edge of the screen
    // itself.
    paintArea(g, map.height());
    // The small map paints from its own corner, so the origin moves to where it starts. It has to
    // be put back afterwards, or the panels that follow would be shifted too.
    g.translate(GameCanvas::w() - map.width(), 0);
    map.paint(g);
    GameCanvas::resetTrans(g);
    // On the map it would lie over the marks of quests.
    info.paintPos_minimap(g, GameCanvas::w(), MiniMap::isShown() ? map.height() + MiniMap::areaSign : 0);

    const Player& player = *GameScreen::player();
    // The shade of death takes the place of the flash for a hit. Both come before the figures and
    // icons, which therefore stay readable on top.
    if (player.Action == MainObject::AC_DIE)
        g.drawRecAlpa(0, 0, GameCanvas::w(), GameCanvas::h(), shade);
    else if (player.ispaintHit)
        info.paintHitscr(g, player.isMaxdame);
    info.paintInfoPlayer(g, 0, 0, !GameCanvas::isSmallScreen(), mFont::tahoma_7_white);
    info.paintInfoThachDau(g, 0, 0);
    info.paintInfoThachDauOtherPlayer(g, GameCanvas::hw() + 20, 0);
    info.paintInfoFocus(g);
    info.PaintIconPlayer(g);
    if (!GameCanvas::menu2()->isShowMenu) info.paintPoiterAll(g);
    paintMessageCount(g);
}

} // namespace

void GameScreen::paintPanels(mGraphics& g) {
    constexpr int belowMap = 15, belowTarget = 70;
    PaintInfoGameScreen& info = *infoGame();
    // This stands outside showsPanels(), so the button remains while a dialog or menu hides the
    // panels.
    if (timePaintCmdGiaotiep() > 0 && cmdGiaotiep())
        cmdGiaotiep()->paint(g, cmdGiaotiep()->xCmd, cmdGiaotiep()->yCmd);
    if (showsPanels()) {
        // paintOwnPanels() uses the player without a check, so this one has to stay.
        if (player() && !Player::currentQuest()) paintOwnPanels(g);
        GameCanvas::resetTrans(g);
        if (!GameCanvas::menu2()->isShowMenu) paintCmd(g);
        g.drawImage(imgCombo, 5, 46);
    }
    GameCanvas::resetTrans(g);
    if (showsHelp()) help()->paintHelpLast(g);
    info.paintNameMap(g);
    info.paintIconClan(g);
    // The notice is drawn on maps that are not in the list; idmap18() names the exceptions.
    if (std::ranges::find(idmap18(), GameCanvas::loadmap()->idMap) == idmap18().end())
        PaintInfoGameScreen::paintinfo18plush(g);
    paintAll(vecTimecountDown(), g);

    GameCanvas::resetTrans(g);
    // The lines start 15 below the small map but not above 70: a height of 40 gives 70, one of 90
    // gives 105.
    int y = std::max(GameCanvas::minimap()->height() + belowMap, belowTarget);
    for (const std::string& line : textServer()) {
        Font3dWhite(g, line, GameCanvas::w() - 10, y, mFont::RIGHT);
        y += GameCanvas::hText;
    }
}

} // namespace duskhold
