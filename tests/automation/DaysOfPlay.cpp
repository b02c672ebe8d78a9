/*
 * Plays five characters against a practice server in simulated time and keeps a record of each.
 * The constructor fills the world before the tabs log in, then gives each tab its settings. After
 * that pass() repeats passSecond(): the world advances and is observed, the tabs tick, and
 * messages travel between them. observe() reads the server's own state into the array of hunters,
 * by which passUntilAllHunt() decides whether all still hunt. A tab, its hunter and his ground
 * share one index.
 */
#include "automation/DaysOfPlay.h"

#include "app/GameCanvasScreens.h"
#include "app/MainDialog.h"
#include "app/Menu2.h"
#include "automation/AutoZone2.h"
#include "automation/ModManager.h"
#include "automation/ModMenuUI.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "login/LoginScreen.h"
#include "login/SelectCharScreen.h"
#include "net/Session_ME.h"
#include "platform/CRes.h"
#include "practice/Player.h"
#include "world/Player.h"

#include <algorithm>
#include <cmath>

namespace duskhold::test {

namespace {

constexpr int highland = practice::HIGHLAND;
// In tiles, by tab: where a hunter starts, and the point from which observe() and standing()
// measure how far he has strayed.
constexpr struct { int column, row; } grounds[maxTabs] = {{12, 12}, {14, 15}, {40, 13}, {42, 16}, {9, 22}};

// The number is the tab's index. Hair and ground differ for each, but class and head repeat after
// four, so numbers 0 and 4 are of the same class.
practice::Character makeHunter(const std::string& name, int number, int id) {
    practice::Character hunter;
    hunter.id = id;
    hunter.name = name;
    hunter.clazz = hunter.head = number % 4;
    hunter.hair = number;
    hunter.level = 11;
    hunter.gems = 2000;
    dress(hunter, 1);
    hunter.skills = {5, 3, 2, 1};
    hunter.bagSize = 12;
    hunter.spot = {highland, grounds[number].column, grounds[number].row};
    hunter.records = {{1, {0xFF, 0}}, {2, {0}}}; // he knows the game
    hunter.rest();
    return hunter;
}

} // namespace

int DaysOfPlay::Hunter::mostBuysInADay() const {
    int most = 0;
    for (auto [day, count] : buys) most = std::max(most, count);
    return most;
}

int DaysOfPlay::Hunter::allBuys() const {
    int sum = 0;
    for (auto [day, count] : buys) sum += count;
    return sum;
}

DaysOfPlay::DaysOfPlay(const std::filesystem::path& resources, unsigned seed)
    : ServedTabs(resources, 480, 320), chance(seed) {
    for (int i = 0; i < maxTabs; ++i) all[i].name = "hunter" + std::to_string(i + 1);
    server->hold();
    server->with([&](practice::World& world) { makeCharacters(world); });
    for (int tab = 0; tab < maxTabs; ++tab) {
        logIn(tab, all[tab].name);
        letPlay(tab);
    }
}

// Runs again for the new world after a restart. With its clock stopped, the world is moved by
// advance() in passSecond(). Assigning the list leaves each account with exactly one character.
void DaysOfPlay::makeCharacters(practice::World& world) {
    world.isClockStopped = true;
    for (int i = 0; i < maxTabs; ++i)
        world.enter(all[i].name, password)->characters = {makeHunter(all[i].name, i, world.nextId())};
}

void DaysOfPlay::letPlay(int tab) {
    TabScope scope(tab);
    // Each tab draws its own seed from the run's generator, so the tabs differ and yet a run can
    // be repeated, as long as the order of the draws stays the same.
    CRes::seed(chance());
    ModSettings& settings = ModManager::settings();
    settings.gameSpeed = 1;
    settings.isAutoRevive = settings.isAutoPick = true;
    settings.isAutoHp = settings.isAutoMp = settings.isAutoSell = true;
    settings.reviveType = ModSettings::IN_PLACE;
    AutoZone2::Enabled() = AutoZone2::Renew() = AutoZone2::AutoPay() = true;
    AutoZone2::MaxBuys() = buysADay;
    AutoZone2::MaxGems() = gemsADay;
    if (tab == withArrows) {
        Player::autoFire().getReady();
        Player::autoFire().begin(); // his own first blow
    } else {
        settings.isAutoAttack = true;
    }
}

// --- time ---

void DaysOfPlay::pass(int seconds) {
    while (seconds-- > 0) passSecond();
}

// Counts from the kills at the time of the call, so earlier ones prove nothing. Stops at the first
// second in which all have a new kill; the check after the loop lets the last second count too.
bool DaysOfPlay::passUntilAllHunt(int seconds) {
    std::array<int, maxTabs> before;
    std::ranges::transform(all, before.begin(), &Hunter::kills);
    // The index comes from the hunter's address, so this must be given elements of the array
    // itself, not copies.
    auto isHunting = [&](const Hunter& hunter) { return hunter.kills > before[&hunter - all.data()]; };
    while (seconds-- > 0 && !std::ranges::all_of(all, isHunting)) passSecond();
    return std::ranges::all_of(all, isHunting);
}

void DaysOfPlay::passSecond() {
    // A second is 50 ticks, spread evenly over the world's steps. With a step of 100 ms there
    // would be 10 steps of 5 ticks, with an exchange after ticks 0, 2 and 4. The step must divide
    // without a remainder, or the second comes out short.
    constexpr int worldSteps = 1000 / practice::World::step, ticks = 50 / worldSteps, ticksToTravel = 2;
    for (int step = 0; step < worldSteps; ++step) {
        // There is no server while restartServer() keeps it away; the tabs go on ticking without
        // one.
        if (server)
            server->with([&](practice::World& world) {
                world.advance(practice::World::step);
                observe(world);
            });
        for (int tick = 0; tick < ticks; ++tick) {
            passTick();
            if (tick % ticksToTravel == 0) exchange();
        }
    }
    for (Hunter& hunter : all) {
        // A second counts as riddled or idle, not both. observe() sets idle back to 0 at a kill,
        // so the longest stretch is kept apart.
        ++(hunter.isRiddled ? hunter.riddled : hunter.idle);
        hunter.longestIdle = std::max(hunter.longestIdle, hunter.idle);
    }
}

// The window is drawn only for somebody who looks at it.
void DaysOfPlay::passTick() {
    if (isWatched) return machine.loop.step();
    host::HeldClock::advance(host::Loop::fixedStepSeconds);
    tabs.fixedStep();
}

// The network works on both sides of the server's turn, so what the tabs have sent can be answered
// within the same exchange.
void DaysOfPlay::exchange() {
    network.work();
    if (server) server->work();
    network.work();
}

// --- people ---

void DaysOfPlay::observe(practice::World& world) {
    for (Hunter& hunter : all) {
        // Cleared before the checks below, since a hunter who is not in the world would otherwise
        // keep the mark.
        hunter.isRiddled = false;
        practice::Player* player = world.playerOf(hunter.name);
        if (!player || !player->person) continue;
        const practice::Person& person = *player->person;
        const practice::Character& character = *player->character;
        // A new person id means a new login, and its kills count from 0. After 7 kills and a
        // login, 3 more give 7 + 3 = 10.
        if (hunter.person != person.id) {
            ++hunter.logins;
            hunter.person = person.id;
            hunter.killsOfPerson = 0;
        }
        // Must come before killsOfPerson is brought up to date, or no kill would ever be noticed.
        if (person.kills > hunter.killsOfPerson) hunter.idle = 0;
        hunter.kills += person.kills - hunter.killsOfPerson;
        hunter.killsOfPerson = person.kills;
        // Adds one only when he passes from alive to dead, however many steps he then lies there.
        hunter.deaths += person.isDead() && !hunter.wasDead;
        hunter.wasDead = person.isDead();
        if (person.place) {
            const auto [column, row] = grounds[&hunter - all.data()];
            const double away = std::hypot(person.x / practice::tile - column, person.y / practice::tile - row);
            hunter.farthest = std::max(hunter.farthest, static_cast<int>(away));
        }
        // He is beside a riddle when a monster in his place has its riddle for him; other people's
        // don't count.
        hunter.isRiddled =
            person.place && std::ranges::count(person.place->monsters, &person, &practice::Monster::riddled);
        // A purchase shows as a later end of the paid time, so the old value must still be there
        // when the two are compared.
        if (character.paidUntil > hunter.paidUntil) ++hunter.buys[AutoZone2::Today()];
        hunter.paidUntil = character.paidUntil;
        hunter.gold = character.gold;
        hunter.level = character.level;
    }
}

// Passes over those who are offline or not yet in a place, so the work may use person and place
// without checking. It needs a running server.
void DaysOfPlay::forEach(const std::function<void(practice::Player&)>& work) {
    server->with([&](practice::World& world) {
        for (const Hunter& hunter : all)
            if (practice::Player* player = world.playerOf(hunter.name);
                player && player->person && player->person->place)
                work(*player);
    });
}

namespace {

std::string screenName() {
    const Ref<MainScreen>& screen = GameCanvas::currentScreen();
    return screen == GameCanvas::game()         ? "game"
           : screen == GameCanvas::load()       ? "load"
           : screen == GameCanvas::login()      ? "login"
           : screen == GameCanvas::selectChar() ? "characters"
                                                : "a page";
}

// Where the character of the present tab stands, how he is, and what he is after.
std::string standing(int tab) {
    const Ref<Player> player = GameScreen::player();
    if (!player) return "no character";
    // Rounds the straight distance to whole tiles: 3 tiles across and 4 down are 5. The ground's
    // distance ignores the map, so read it together with the map's number.
    auto tilesTo = [&](int x, int y) {
        return std::to_string(std::lround(std::hypot(player->x - x, player->y - y) / LoadMap::wTile));
    };
    std::string text = "action " + std::to_string(player->Action) + ", " + std::to_string(player->hp) + "/" +
                       std::to_string(player->maxHp) + " hp, " + std::to_string(player->gold) + " gems, " +
                       std::to_string(Player::PointSucKhoe()) + " health points, on map " +
                       std::to_string(LoadMap::me()->idMap) + ", " +
                       tilesTo(grounds[tab].column * LoadMap::wTile, grounds[tab].row * LoadMap::wTile) +
                       " tiles from his ground";
    if (const Ref<MainObject> target = GameScreen::ObjFocus().lock())
        text += ", after " + target->name + " " + std::to_string(target->ID) + " in " +
                tilesTo(target->x, target->y) + " tiles";
    return text;
}

} // namespace

// Reads the client's side, unlike observe(): what the tab believes, not what the server knows. A
// line may run "...; game offline, attack off | words of a dialog; status".
std::string DaysOfPlay::stateOf(int tab) {
    TabScope scope(tab);
    std::string text = screenName() + (Session_ME::connected() ? "" : " offline") +
                       (GameCanvas::menu2()->isShowMenu ? " with a menu" : "") +
                       (ModMenuUI::isShow() ? " with settings" : "") +
                       (ModManager::isAttackOn() ? "" : ", attack off");
    for (const Ref<MainDialog>& dialog : {GameCanvas::currentDialog(), GameCanvas::subDialog()}) {
        if (!dialog) continue;
        text += " |";
        for (const std::string& line : dialog->strinfo) text += " " + line;
    }
    return standing(tab) + "; " + text + "; " + AutoZone2::State().Status;
}

} // namespace duskhold::test
