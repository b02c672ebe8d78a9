/*
 * Scrolls up to three pages of story through a window in the middle of the canvas, then hands over
 * to the game. setContent loads a page; update moves it until it has left the window and then asks
 * for the next one. Empty `lines` mean that the story is over: update then calls beginGame in each
 * tick until the game opens. So setContent has to come before the first update.
 */
#include "login/StoryScreen.h"

#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "items/MainQuest.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "texts/T.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

namespace {

constexpr int windowHeight = 180;

// Some languages have more pages than are shown.
std::size_t pages() { return std::min<std::size_t>(T().story.size(), 3); }

// The first quest whose giver stands on the map.
Ref<MainQuest> firstQuest() {
    for (const Ref<MainQuest>& quest : MainQuest::vecQuestList())
        if (MainObject::get_Object(quest->idNPCChat, MainObject::CAT_NPC)) return quest;
    return nullptr;
}

} // namespace

StoryScreen::StoryScreen() { center = make<iCommand>(T().next, -1, this); }

void StoryScreen::layOut() {
    center->setPos(GameCanvas::hw(), GameCanvas::h() - iCommand::hButtonCmd, nullptr, T().next);
}

void StoryScreen::setContent() {
    constexpr int widest = 220, fewLines = 3;
    ypaint = waited = 0;
    if (nextPage >= pages()) {
        lines.clear();
        return beginGame();
    }
    int width = GameCanvas::w() < widest ? GameCanvas::w() - 10 : widest;
    lines = mFont::tahoma_7b_white.splitFontArray(T().story[nextPage++], width);
    speed = lines.size() <= fewLines ? 2 : 1;
}

// Whoever waits for the newcomer speaks to him. He may still be on his way from the server.
void StoryScreen::beginGame() {
    constexpr int patience = 100; // ticks
    Ref<MainQuest> quest = firstQuest();
    // Waits only while there are quests but none of their givers is on the map. The hundredth call
    // goes on without him.
    if (!quest && !MainQuest::vecQuestList().isEmpty() && ++waited < patience) return;
    // The next newcomer gets the story from its first page.
    nextPage = 0;
    GameCanvas::game()->Show();
    GameCanvas::hLoad() = GameCanvas::hh();
    if (!quest) return;
    GameScreen::player()->Direction = MainObject::DIR_UP;
    quest->beginQuest();
}

void StoryScreen::update() {
    if (lines.empty()) return beginGame();
    ypaint += speed;
    // The text starts 80 pixels below the middle. Five lines of 12 pixels, say, end once ypaint
    // passes 240: their lower end is then 100 above the middle, 10 beyond the window's upper edge.
    if (ypaint > static_cast<int>(lines.size()) * GameCanvas::hText + windowHeight) setContent();
}

void StoryScreen::skip() {
    // setContent would set `waited` back to 0, so each press would start the wait anew.
    if (lines.empty()) return; // the game is about to begin
    nextPage = pages();
    setContent();
}

void StoryScreen::updatekey() {
    if (GameCanvas::isKeyPressed(GameKey::CHOOSE)) {
        GameCanvas::clearKeyPressed(GameKey::CHOOSE);
        return skip();
    }
    MainScreen::updatekey();
}

void StoryScreen::commandPointer(int, int) { skip(); }

void StoryScreen::paint(mGraphics& g) {
    g.setColor(0);
    g.fillRect(0, 0, GameCanvas::w(), GameCanvas::h());
    if (lines.empty()) return;
    int top = GameCanvas::hh() - windowHeight / 2, button = GameCanvas::h() - iCommand::hButtonCmd * 3 / 2;
    // On a low canvas the window ends early, above the button.
    g.setClip(0, top, GameCanvas::w(), std::min(windowHeight, button - top));
    int y = GameCanvas::hh() - ypaint + 80;
    for (const std::string& line : lines) {
        mFont::tahoma_7b_white.drawString(g, line, GameCanvas::hw(), y, mFont::CENTER, Clip::On);
        y += GameCanvas::hText;
    }
    GameCanvas::resetTrans(g);
    MainScreen::paint(g);
}

} // namespace duskhold
