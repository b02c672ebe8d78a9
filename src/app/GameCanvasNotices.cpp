#include "app/GameCanvas.h"

#include "automation/ModManager.h"
#include "game/GameScreen.h"
#include "game/PaintInfoGameScreen.h"
#include "net/Session_ME.h"
#include "platform/CRes.h"
#include "platform/mFont.h"
#include "platform/mSystem.h"
#include "texts/T.h"

namespace duskhold {

PerTab<std::vector<GameCanvas::Server>> GameCanvas::listServer;
PerTab<int> GameCanvas::IndexServer;

namespace {
// When the server last told everybody something, milliseconds since 1970; 0 before that.
PerTab<int64_t> countTips;
} // namespace

// --- notices ---

void GameCanvas::addInfoChar(const std::string& str) {
    constexpr int shownWidth = 140;
    ModManager::handlePetNotice(str);
    if (mFont::tahoma_7_black.getWidth(str) > shownWidth)
        addInfoCharCline(str);
    else if (!str.empty())
        PaintInfoGameScreen::showInfoCharCline(str);
}

void GameCanvas::addInfoCharCline(const std::string& str) {
    if (!str.empty()) GameScreen::VecInfoChar().addElement(str);
}

void GameCanvas::addInfoCharServer(const std::string& str) {
    countTips() = mSystem::currentTimeMillis();
    if (!str.empty()) GameScreen::VecInfoServer().addElement(str);
}

// A tip comes ten minutes after the last news.
void GameCanvas::showTip() {
    constexpr int64_t interval = 600'000;
    if (!countTips() || mSystem::currentTimeMillis() - countTips() < interval) return;
    const Texts::List& tips = T().mTips;
    addInfoCharServer(T().Tips + tips.at(CRes::random(int(tips.size()))));
}

// --- game servers ---

int GameCanvas::SwapBundledServerIndex(int index) { return index == 0 || index == 1 ? 1 - index : index; }

void GameCanvas::connect() {
    if (Session_ME::connected()) return;
    if (IndexServer() < 0 || IndexServer() >= int(listServer().size())) return;
    const Server& server = listServer()[IndexServer()];
    Session_ME::connect(server.host, server.port);
}

} // namespace duskhold
