// How the tutorial goes on.
#include "social/MainHelp.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/GameCanvasServers.h"
#include "app/Menu2.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/MainRMS.h"
#include "items/MainTabNew.h"
#include "items/TabScreenNew.h"
#include "net/Session_ME.h"
#include "world/Player.h"

#include <algorithm>
#include <array>

namespace duskhold {

namespace {

using enum MainHelp::Event;

// LoadStep() takes a stored step outside 0 to 9 as the end of the tutorial.
constexpr int steps = 10;
constexpr int pause = 20; // ticks
constexpr std::nullopt_t any = std::nullopt;

// Comparing both numbers at once lets the tables below be searched by place.
struct Place {
    int step, next;
    bool operator==(const Place&) const = default;
};

// What a part waits for, and the one that comes then.
struct Wait {
    Place at;
    MainHelp::Event event;
    std::optional<TypeTab> page;
    Place to;
    std::optional<int> opens = any; // one of the character's pages
};
// The order counts where a place has two rows. react() looks for place and event together, but
// skipWhatIsDone() takes the first row of the place, so at {2, 9} KeyListOpened must come before
// KeyAssigned.
constexpr Wait waits[] = {
    {{0, -5}, QuestSent, any, {0, -4}},
    {{1, 2}, MonsterKilled, any, {1, 3}},
    {{1, 5}, BagChanged, any, {1, 6}},
    {{1, 9}, PagesOpened, any, {2, 0}, 0},
    {{2, 4}, PotionUsed, any, {2, 5}},
    {{2, 9}, KeyListOpened, any, {2, 10}},
    {{2, 9}, KeyAssigned, any, {2, 11}},
    {{2, 10}, KeyAssigned, any, {2, 11}},
    {{3, 4}, ItemUsed, any, {3, 5}},
    {{3, 8}, TabOpened, MainTabNew::EQUIP, {4, 0}},
    {{4, 9}, PagesClosed, any, {5, 0}},
    {{5, 8}, LevelUp, any, {6, 0}},
    {{6, 2}, PagesOpened, any, {7, 0}, 2},
    {{7, 6}, PointsAdded, any, {7, 7}},
    {{7, 9}, TabOpened, MainTabNew::SKILLS, {8, 0}},
    {{8, 7}, SkillPointAdded, any, {8, 8}},
    {{8, 10}, QuestSent, any, {9, 0}},
    {{9, 1}, TabOpened, MainTabNew::QUEST, {9, 2}},
};

// Parts that are left out at once.
struct Shortcut {
    Place at, to;
    bool isOnlyShort;
};
constexpr Place over{-1, 0};
// One jump is made each time a part begins, and its target is not looked up again. A row must
// therefore lead straight to the part that is to be shown.
constexpr Shortcut shortcuts[] = {
    {{0, 1}, {0, 2}, true},   {{1, 8}, {1, 9}, true}, {{2, 6}, {2, 7}, true},
    {{2, 11}, {4, 9}, true},  {{6, 1}, {6, 2}, true}, {{7, 1}, {8, 0}, true},
    {{2, 13}, {3, 0}, false}, {{8, 4}, over, true},   {{9, 7}, over, false},
};

// Where the player can go on after a new login.
constexpr Place stored[] = {{0, -4}, {0, 0}, {1, 1}, {1, 9}, {2, 4}, {2, 9}, {3, 4},  {3, 8}, {5, 0},
                            {5, 8},  {6, 0}, {6, 2}, {7, 6}, {7, 9}, {8, 7}, {8, 10}, {9, 0}, {9, 1}};

} // namespace

bool MainHelp::isAtHome() {
    constexpr int homeMap = 0;
    return GameCanvas::loadmap()->idMap == homeMap;
}

bool MainHelp::isShort() { return !GameCanvas::isVN_Eng(); }

void MainHelp::openPage(int tab) {
    GameCanvas::AllInfo()->selectTab = tab;
    GameCanvas::AllInfo()->SetInit();
}

// --- events ---

void MainHelp::onEvent(Event event, std::optional<TypeTab> page) {
    const Ref<MainHelp> help = GameScreen::help();
    if (help && help->Step >= 0) help->react(event, page);
}

// Moves on if the current part waits for this event, and otherwise leaves the tutorial where it
// is. PagesOpened gets a second try as TabOpened with the kind of the page in front. That ends
// after one round, since TabOpened is not tried again.
void MainHelp::react(Event event, std::optional<TypeTab> page) {
    const Place now{Step, Next};
    auto wait = std::ranges::find_if(waits, [&](const Wait& one) {
        return one.at == now && one.event == event && (!one.page || one.page == page);
    });
    if (wait == std::end(waits)) {
        // He comes home again, after a while or a new login.
        if (event == MapShown && now == Place{5, 8} && !isShort() && isAtHome()) goTo(6, 0);
        // The page that is wanted may be the first that he sees.
        if (event == PagesOpened) react(TabOpened, GameCanvas::AllInfo()->getCurrentTab()->typeTab);
        return;
    }
    AutoFire& attack = Player::autoFire();
    if (event == MonsterKilled) attack.stop();                                  // he is to listen
    if (event == LevelUp && attack.state() == AutoFire::OFF) attack.getReady(); // he knows how to strike by now
    // Page 0 is a page too, so the test is whether a number is there, not whether it is above 0.
    // The page is chosen before the next part shows its bubble on it.
    if (wait->opens) openPage(*wait->opens);
    goTo(wait->to.step, wait->to.next);
}

// What is used up is only missed by those who look for it.
bool MainHelp::isDone(Event event, std::optional<TypeTab> page) const {
    const bool isOnPages = GameCanvas::currentScreen() == GameCanvas::AllInfo();
    switch (event) {
    case PagesOpened: return isOnPages;
    case PagesClosed: return GameCanvas::currentScreen() == GameCanvas::game();
    case TabOpened: return isOnPages && GameCanvas::AllInfo()->getCurrentTab()->typeTab == page;
    case LevelUp: return GameScreen::player()->Lv > 1;
    case PointsAdded: return isOnPages && Player::diemTiemNang() < 1;
    case SkillPointAdded: return isOnPages && Player::diemKyNang() < 1;
    case PotionUsed:
    case KeyListOpened:
    case ItemUsed:
        // What isAbout() accepts depends on the current part: health potions at {2, 4} and {2, 9},
        // shoes at {3, 4}. One such thing left in the bag means that the lesson can still be done.
        for (const Ref<MainItem>& item : Item::VecInvetoryPlayer())
            if (isAbout(item)) return false;
        return isOnPages;
    default: return false;
    }
}

void MainHelp::skipWhatIsDone() {
    const auto* wait = std::ranges::find(waits, Place{Step, Next}, &Wait::at);
    if (wait == std::end(waits) || !isDone(wait->event, wait->page)) return;
    constexpr Place afterPotions{3, 0};
    // Without a health potion neither using one nor giving it a key can be taught, so both lessons
    // are passed over, up to the shoes.
    if (wait->event == PotionUsed || wait->event == KeyListOpened)
        return goTo(afterPotions.step, afterPotions.next);
    // The rest goes on as if the event had just come, with the same side effects.
    react(wait->event, wait->page);
}

void MainHelp::goTo(int step, int next) {
    Step = step;
    Next = next;
    // The timed parts count from 0, so the ticks of an earlier part must not carry over.
    tickBegin = 0;
    setNext();
}

void MainHelp::goOn() { goTo(Step, Next + 1); }

void MainHelp::setNext() {
    // Away from the home map the place has moved on already, but it is neither stored nor shown.
    if (Step < 0 || !isAtHome()) return;
    // Stored before the shortcut is taken. Parts between the stored places are lost on leaving:
    // whoever stops at {2, 7} of the long tutorial comes back at {2, 4}.
    if (isStored()) SaveStep();
    takeShortcut();
    show();
}

bool MainHelp::isStored() const { return std::ranges::count(stored, Place{Step, Next}); }

void MainHelp::takeShortcut() {
    const auto* shortcut = std::ranges::find(shortcuts, Place{Step, Next}, &Shortcut::at);
    if (shortcut == std::end(shortcuts) || (shortcut->isOnlyShort && !isShort())) return;
    Step = shortcut->to.step;
    Next = shortcut->to.next;
    if (shortcut->isOnlyShort || shortcut->to == over) SaveStep();
}

void MainHelp::end() {
    Step = over.step;
    Next = over.next;
    p.reset();
    SaveStep();
}

// --- ticks ---

bool MainHelp::isSomethingElseOpen() {
    const bool isOpen = GameCanvas::currentDialog() || GameCanvas::subDialog();
    // Puts the lesson off: updateHelp() counts down from 20, looks again when it reaches 1, and
    // either shows the part or is sent back to 20 from here.
    if (isOpen) timeReset = pause;
    return isOpen;
}

void MainHelp::updateHelp() {
    if (GameScreen::player()->Action == MainObject::AC_DIE) { // he learns when he lives again
        GameCanvas::end_Dialog_Help();
        timeReset = pause;
        return;
    }
    if (timeReset > 0 && --timeReset == 1 && !isSomethingElseOpen()) setNext();
    // The key menu was closed without a choice, so the part that asks to open it is back. Set
    // directly, as nothing needs storing and the hint is painted from Step and Next anyway.
    if (setStep_Next(2, 10) && !GameCanvas::menu2()->isShowMenu) Next = 9;
    if (!isAtHome()) return;
    skipWhatIsDone();
    if (setStep_Next(0, 5) && isAtMark()) {
        p.reset();
        goTo(1, 0);
    }
    // The counter stands last so that it runs in this part alone. After 20 ticks the first bubble
    // of step 5 follows.
    if (setStep_Next(5, 0) && ++tickBegin >= pause) goOn();
    if (Step == 0 && Next >= -4 && Next <= -2) walkAround();
}

// The own character looks around by himself before the player is asked.
void MainHelp::walkAround() {
    constexpr int shortest = 10, rest = 60; // ticks
    // A lost line is news also now.
    const bool isDialogOpen = GameCanvas::currentDialog() || GameCanvas::subDialog();
    if (isDialogOpen && Session_ME::connected()) GameCanvas::end_Dialogs_Of_Screen();
    if (GameCanvas::menu2()->isShowMenu) GameCanvas::menu2()->doCloseMenu();
    timeReset = 0;
    ++tickBegin;
    // Part -3 is a plain rest of 60 ticks. The walks end when no road is left, but not within the
    // first 10 ticks.
    const bool isOver =
        Next == -3 ? tickBegin > rest : tickBegin > shortest && GameScreen::player()->posTransRoad.empty();
    if (isOver) goOn();
}

bool MainHelp::isAtMark() const {
    constexpr int near = 9;
    const Player& player = *GameScreen::player();
    // Without a mark he counts as arrived, or the part would never end.
    return !p || (std::abs(player.x - p->x) <= near && std::abs(player.y - p->y) <= near);
}

// --- what the server keeps ---

void MainHelp::SaveStep() {
    // Whoever leaves while his character looks around begins with the first lesson.
    const int next = Step == 0 ? std::max(Next, 0) : Next;
    // The end, step -1, is stored as 255. LoadStep() reads the byte as signed and gets -1 back.
    MainRMS::save(MainRMS::HELP, std::array{static_cast<uint8_t>(Step), static_cast<uint8_t>(next)});
}

// An empty record starts at {0, -5}, and a single byte gives that step from part 0. In the short
// tutorial any filled record means the end, whatever step it holds.
void MainHelp::LoadStep(ByteView data) {
    p.reset();
    isStepp5 = false;
    tickBegin = 0;
    Step = data.empty() ? 0 : static_cast<int8_t>(data[0]);
    Next = data.empty() ? -5 : data.size() < 2 ? 0 : static_cast<int8_t>(data[1]);
    const bool isOver = isShort() && !data.empty();
    if (isOver || Step < 0 || Step >= steps) Step = over.step;
}

void MainHelp::loadBeginGame(ByteView data) {
    // A filled record leaves Step and Next alone. An empty one starts from the beginning, even
    // over a finished tutorial.
    if (!data.empty()) return;
    Step = 0;
    Next = -5;
}

} // namespace duskhold
