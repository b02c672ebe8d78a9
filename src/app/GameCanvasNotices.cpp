/*
 * Sorts short texts into what is shown at once and two queues, one for the player and one for
 * everybody, and connects to the chosen server. Announcements also note their time, from which
 * showTip tells whether it has been quiet long enough.
 */
#include "app/GameCanvasDialogs.h"

#include "app/GameCanvasServers.h"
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

// The first one is being shown. Behind it only the newest wait, since nobody may look for days.
void enqueue(mVector<std::string>& notices, const std::string& notice) {
    constexpr int most = 80;
    if (notice.empty()) return;
    // Index 0 stays, as it is on show, and the oldest that waits goes: 80 become 79, and the new
    // one makes 80 again.
    if (notices.size() >= most) notices.removeElementAt(1);
    notices.addElement(notice);
}

} // namespace

// --- notices ---

void GameCanvas::addInfoChar(const std::string& str) {
    constexpr int shownWidth = 140;
    // Comes before the checks, so it gets every text, even an empty one.
    ModManager::handlePetNotice(str);
    if (mFont::tahoma_7_black.getWidth(str) > shownWidth)
        addInfoCharCline(str);
    else if (!str.empty())
        PaintInfoGameScreen::showInfoCharCline(str);
}

void GameCanvas::addInfoCharCline(const std::string& str) { enqueue(GameScreen::VecInfoChar(), str); }

void GameCanvas::addInfoCharServer(const std::string& str) {
    countTips() = mSystem::currentTimeMillis();
    enqueue(GameScreen::VecInfoServer(), str);
}

void GameCanvas::showTip() {
    constexpr int64_t interval = 600'000;
    // Without a first announcement there are no tips. A tip goes through addInfoCharServer itself
    // and so starts the interval anew.
    if (!countTips() || mSystem::currentTimeMillis() - countTips() < interval) return;
    const Texts::List& tips = T().mTips;
    addInfoCharServer(T().Tips + tips.at(CRes::random(int(tips.size()))));
}

// --- game servers ---

int GameCanvas::SwapBundledServerIndex(int index) { return index == 0 || index == 1 ? 1 - index : index; }

void GameCanvas::connect() {
    if (Session_ME::connected()) return;
    // Also covers an empty list: nothing is connected then, and the caller isn't told.
    if (IndexServer() < 0 || IndexServer() >= int(listServer().size())) return;
    const Server& server = listServer()[IndexServer()];
    Session_ME::connect(server.host, server.port);
}

} // namespace duskhold
