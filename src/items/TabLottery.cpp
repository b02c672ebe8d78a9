/*
 * Runs the game of cups as a chain of stages that buttons, ticks and server answers move forward.
 * play asks for a game, and beginDrawing answers by hiding the reward; update then leads to Ready,
 * start begins the shuffling, and after the last move the player may pick. pick opens a cup, and
 * showResult tells where the reward was. setButtons has to follow each change of stage or of
 * autoEnabled, because the buttons depend on both. Server answers reach the page through
 * activeLottery, the one created last.
 */
#include "items/TabLottery.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/iCommand.h"
#include "game/PaintInfoGameScreen.h"
#include "items/MainItem.h"
#include "items/Orders.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/mImage.h"
#include "skills/EffectEnd.h"
#include "texts/AutoTexts.h"
#include "texts/T.h"

#include <algorithm>
#include <cmath>

namespace duskhold {

namespace {

// The values are sent to the server, so their order matters.
enum Request { REWARDS, PLAY, PICK };
// A cup that is so near its place has arrived, pixels.
constexpr float AT_DESTINATION_LIMIT = 20;

} // namespace

PerTab<Weak<TabLottery>> TabLottery::activeLottery;

// The goods of a shop in which nothing is for sale.
TabLottery::TabLottery(const std::string& name, Item::Items rewards)
    : TabShopNew(std::move(rewards), SHOP, name, ShopKind::NONE, SHOP_VANTIEU) {
    // Answers now go to the new page, so the older one must not go on playing by itself.
    if (Ref<TabLottery> last = activeLottery().lock()) last->autoEnabled = false;
    activeLottery() = this;
}

void TabLottery::init() {
    // Past the choice of a reward, init leaves the running game as it is.
    if (stage == Rewards) TabShopNew::init();
}

void TabLottery::backTab() {
    autoEnabled = false;
    TabShopNew::backTab();
}

// --- what can be done ---

void TabLottery::setButtons() {
    auto button = [this](const std::string& caption, void (TabLottery::*work)()) {
        // A weak reference, so that a button neither keeps the page alive nor works on one that is
        // gone.
        return make<iCommand>(caption, [page = Weak<TabLottery>(this), work] {
            if (Ref<TabLottery> self = page.lock()) (self.get()->*work)();
        });
    };
    auto playButton = [&](const std::string& caption) {
        Ref<iCommand> command = button(caption, &TabLottery::play);
        command->waitingTime = [] { return Orders::waitingTime(Named::CUPS); };
        return command;
    };
    Commands buttons;
    if (!autoEnabled) {
        if (stage == Rewards) buttons.addElement(playButton(T().select));
        if (stage == Ready) buttons.addElement(button(T().startdraw, &TabLottery::start));
        if (stage == Opened) {
            buttons.addElement(
                make<iCommand>(T().chonlai, [] { GlobalService::request_LotteryItems(REWARDS, 0); }));
            buttons.addElement(playButton(T().choitiep));
        }
    }
    buttons.addElement(button(std::string(AutoLotteryTexts::state) + (autoEnabled ? ModTexts::on : ModTexts::off),
                              &TabLottery::switchAuto));
    setListCmd(buttons);
    if (longwidth() > 0) return;
    // Without a side panel they stand at the lower edge.
    constexpr int w = iCommand::wButtonCmd + 4, h = iCommand::hButtonCmd;
    for (int i = 0; i < buttons.size(); ++i) {
        // The switch for automatic play is last and stands at the right edge; the others line up
        // from the left.
        bool isLast = i == buttons.size() - 1;
        buttons.elementAt(i)->setPosXY(isLast ? GameCanvas::w() - w / 2 : w / 2 + i * w,
                                       GameCanvas::h() - h / 2 - 2);
    }
}

void TabLottery::layOut() {
    TabShopNew::layOut();
    setButtons();
}

// The page stays as it is until the server has answered.
void TabLottery::play() {
    if (idSelect < 0) return GameCanvas::addInfoChar(AutoLotteryTexts::chooseFirst);
    GlobalService::request_LotteryItems(PLAY, idSelect);
}

void TabLottery::start() {
    stage = Shuffling;
    moveCount = 0;
    ranIdx.clear();
    setButtons();
}

void TabLottery::pick(int cup) {
    // If the request returns false the stage stays Guessing and the player can pick again.
    if (!GlobalService::request_LotteryItems(PICK, cup)) return;
    auto [x, y] = onScreen(places.at(cup));
    vecEffEnd.addElement(make<EffectEnd>(EffectEnd::END_EFF_FINISH_REBUILD, x, y));
    stage = Opened;
    selectNumber = cup;
    // Forgets the cup from beginDrawing; the answer to this pick brings the valid one.
    luckyNumber = none;
    setButtons();
}

void TabLottery::beginDrawing(int cup) {
    Ref<TabLottery> page = activeLottery().lock();
    if (!page || cup < 0 || cup >= cups) return;
    page->stage = Hiding;
    page->luckyNumber = cup;
    page->selectNumber = none;
    page->travelled = 0;
    page->velocity = 1;
    page->setButtons();
    page->OnLotteryReply();
}

void TabLottery::showResult(bool isWin, int cup) {
    Ref<TabLottery> page = activeLottery().lock();
    // A result counts only after a pick; in another stage it is dropped.
    if (!page || page->stage != Opened || cup < 0 || cup >= cups) return;
    page->luckyNumber = cup;
    page->isWin = isWin;
    page->OnLotteryReply();
}

// --- a tick ---

void TabLottery::update() {
    // Comes before the stage check, so automatic play also runs while rewards are shown.
    UpdateAuto();
    if (stage == Rewards) return TabShopNew::update();
    for (const Ref<MainEffect>& effect : vecEffEnd) effect->update();
    vecEffEnd.removeIf([](const Ref<MainEffect>& effect) { return effect->isStop; });
    if (stage == Shuffling) moveCups();
    if (stage != Hiding) return;
    constexpr float acceleration = 0.5;
    // The speed grows first and is then added: 1.5, 2, 2.5 make 6 after three ticks. The cup at
    // (0, -52) is 52 away and has arrived once more than 32 are covered, in the tenth tick.
    travelled += velocity += acceleration;
    if (distance({0, 0}, places[luckyNumber]) - travelled >= AT_DESTINATION_LIMIT) return;
    stage = Ready;
    setButtons();
}

// They become faster from one move to the next.
void TabLottery::moveCups() {
    constexpr int MAX_MOVE_COUNT = 30, MAX_VELO = 16;
    // An empty ranIdx means that no move is under way; this tick only chooses one. Its starting
    // speed is the number of finished moves, at most 16.
    if (ranIdx.empty()) {
        chooseMove();
        travelled = 0;
        velocity = float(std::min(moveCount, MAX_VELO));
        return;
    }
    if (velocity < MAX_VELO) ++velocity;
    travelled += velocity;
    // The first pair decides when the move ends, for the second pair too. No swap is recorded, as
    // places is constant.
    if (distance(places[ranIdx[0]], places[ranIdx[1]]) - travelled >= AT_DESTINATION_LIMIT) return;
    ranIdx.clear();
    if (++moveCount < MAX_MOVE_COUNT) return;
    stage = Guessing;
    curSelectPointerIdx = 0;
    setButtons();
}

void TabLottery::chooseMove() {
    constexpr int easyMoves = 16;
    // Four cups can move from the 18th move on, when moveCount is 17. The loop draws again on a
    // duplicate and ends because there are five cups.
    std::size_t count = moveCount > easyMoves && CRes::random(2) ? 4 : 2;
    while (ranIdx.size() < count) {
        int cup = CRes::random(cups);
        if (std::ranges::find(ranIdx, cup) == ranIdx.end()) ranIdx.push_back(cup);
    }
}

float TabLottery::distance(Place from, Place to) { return std::hypot(float(to.x - from.x), float(to.y - from.y)); }

TabLottery::Place TabLottery::onScreen(Place place) {
    return {xBegin() + wblack() / 2 + place.x, yBegin() + hblack() / 2 + place.y};
}

// --- input ---

void TabLottery::updatekey() {
    if (autoEnabled) return;
    if (stage == Rewards) return TabShopNew::updatekey();
    if (stage == Guessing) {
        int step = takeKey(GameKey::LEFT) ? -1 : takeKey(GameKey::RIGHT) ? 1 : 0;
        curSelectPointerIdx = resetSelect(curSelectPointerIdx + step, cups - 1, true);
    }
    if (!takeKey(GameKey::CHOOSE)) return;
    if (stage == Ready)
        start();
    else if (stage == Guessing)
        pick(curSelectPointerIdx);
    else if (stage == Opened)
        play();
}

void TabLottery::updatePointer() {
    // Comes before the check of autoEnabled, so the player can still switch automatic play off.
    updateListCmd();
    if (autoEnabled || (!isOpen() && Focus() == INFO)) return;
    if (stage == Rewards) return TabShopNew::updatePointer();
    if (stage != Guessing) return;
    int w = mImage::getImageWidth(imgGlass()), h = mImage::getImageHeight(imgGlass());
    for (int cup = 0; cup < cups; ++cup) {
        auto [x, y] = onScreen(places[cup]);
        if (!GameCanvas::takeTap(x - w / 2, y - h / 2, w, h)) continue;
        // Returns after one cup, as pick may already have changed the stage.
        return pick(cup);
    }
}

} // namespace duskhold
