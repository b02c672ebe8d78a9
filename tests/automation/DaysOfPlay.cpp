#include "automation/DaysOfPlay.h"

#include "app/GameCanvasScreens.h"
#include "app/MainDialog.h"
#include "automation/AutoZone2.h"
#include "automation/ModManager.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "login/LoginScreen.h"
#include "login/SelectCharScreen.h"
#include "net/Session_ME.h"
#include "practice/Fight.h"
#include "practice/Player.h"
#include "practice/Possessions.h"
#include "world/Player.h"

#include <algorithm>
#include <chrono>
#include <limits>
#include <stdexcept>
#include <thread>

namespace duskhold::test {

namespace {

practice::Character makeHunter(const std::string& name, int number, int id) {
    constexpr int highland = practice::HIGHLAND;
    constexpr struct { int column, row; } grounds[maxTabs] = {{12, 12}, {14, 15}, {40, 13}, {42, 16}, {9, 22}};
    practice::Character hunter;
    hunter.id = id;
    hunter.name = name;
    hunter.clazz = hunter.head = number % 4;
    hunter.hair = number;
    hunter.level = 11;
    hunter.gems = 100;
    dress(hunter, 1);
    hunter.skills = {5, 3, 2, 1};
    hunter.bagSize = 12;
    hunter.spot = {highland, grounds[number].column, grounds[number].row};
    hunter.records = {{1, {0xFF, 0}}, {2, {0}}}; // he knows the game
    hunter.rest();
    return hunter;
}

// Where the character of the present tab stands, and what he is after.
std::string standing() {
    auto place = [](const MainObject& object) {
        return std::to_string(object.x / LoadMap::wTile) + "," + std::to_string(object.y / LoadMap::wTile);
    };
    const Ref<Player> player = GameScreen::player();
    if (!player) return "no character";
    const std::string text = "on map " + std::to_string(GameCanvas::loadmap()->idMap) + " at " + place(*player);
    const Ref<MainObject> target = GameScreen::ObjFocus().lock();
    return target ? text + " after " + target->name + " at " + place(*target) : text;
}

void sleep() { std::this_thread::sleep_for(std::chrono::milliseconds(1)); }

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

DaysOfPlay::DaysOfPlay(const std::filesystem::path& resources) : ServedTabs(resources, 480, 320) {
    for (int i = 0; i < maxTabs; ++i) all[i].name = "hunter" + std::to_string(i + 1);
    server->with([&](practice::World& world) { makeCharacters(world); });
    for (int tab = 0; tab < maxTabs; ++tab) {
        logIn(tab, all[tab].name);
        letPlay(tab);
    }
}

void DaysOfPlay::makeCharacters(practice::World& world) {
    world.isClockStopped = true;
    world.killsToRiddle = std::numeric_limits<int>::max();
    for (int i = 0; i < maxTabs; ++i)
        world.enter(all[i].name, password)->characters = {makeHunter(all[i].name, i, world.nextId())};
}

void DaysOfPlay::letPlay(int tab) {
    TabScope scope(tab);
    ModSettings& settings = ModManager::settings();
    settings.gameSpeed = 1;
    settings.isAutoAttack = settings.isAutoRevive = settings.isAutoPick = true;
    settings.isAutoHp = settings.isAutoMp = settings.isAutoSell = true;
    settings.reviveType = ModSettings::IN_PLACE;
    AutoZone2::Enabled() = AutoZone2::Renew() = AutoZone2::AutoPay() = true;
    AutoZone2::MaxBuys() = buysADay;
    AutoZone2::MaxGems() = gemsADay;
}

// --- time ---

void DaysOfPlay::pass(int seconds) {
    while (seconds-- > 0) passSecond();
}

bool DaysOfPlay::passUntilAllHunt(int seconds) {
    std::array<int, maxTabs> before;
    std::ranges::transform(all, before.begin(), &Hunter::kills);
    auto isHunting = [&](const Hunter& hunter) { return hunter.kills > before[&hunter - all.data()]; };
    while (seconds-- > 0 && !std::ranges::all_of(all, isHunting)) passSecond();
    return std::ranges::all_of(all, isHunting);
}

void DaysOfPlay::passSecond() {
    constexpr int worldSteps = 1000 / practice::World::step, ticks = 50 / worldSteps;
    for (int step = 0; step < worldSteps; ++step) {
        if (server)
            server->with([&](practice::World& world) {
                world.advance(practice::World::step);
                observe(world);
            });
        for (int tick = 0; tick < ticks; ++tick) {
            host::HeldClock::advance(host::Loop::fixedStepSeconds);
            tabs.fixedStep();
            // The network goes by the real clock, and a login by the simulated one.
            if (isAnyOnTheWay()) sleep();
        }
    }
    for (Hunter& hunter : all) hunter.longestIdle = std::max(hunter.longestIdle, ++hunter.idle);
}

bool DaysOfPlay::isAnyOnTheWay() const {
    for (int tab = 0; tab < maxTabs; ++tab) {
        TabScope scope(tab);
        const bool isPlaying = GameCanvas::currentScreen() == GameCanvas::game() && !AutoZone2::Busy();
        if (Session_ME::connecting() || (Session_ME::connected() && !isPlaying)) return true;
    }
    return false;
}

void DaysOfPlay::observe(practice::World& world) {
    for (Hunter& hunter : all) {
        practice::Player* player = world.playerOf(hunter.name);
        if (!player || !player->person) continue;
        const practice::Person& person = *player->person;
        const practice::Character& character = *player->character;
        if (hunter.person != person.id) {
            ++hunter.logins;
            hunter.person = person.id;
            hunter.killsOfPerson = 0;
        }
        if (person.kills > hunter.killsOfPerson) hunter.idle = 0;
        hunter.kills += person.kills - hunter.killsOfPerson;
        hunter.killsOfPerson = person.kills;
        hunter.deaths += person.isDead() && !hunter.wasDead;
        hunter.wasDead = person.isDead();
        if (character.paidUntil > hunter.paidUntil) ++hunter.buys[AutoZone2::Today()];
        hunter.paidUntil = character.paidUntil;
        hunter.gold = character.gold;
        hunter.level = character.level;
    }
}

// --- trouble ---

const std::vector<DaysOfPlay::Trouble> DaysOfPlay::troubles = {
    {"the lines are cut", [](DaysOfPlay& play) { play.cutLines(); }},
    {"all die", [](DaysOfPlay& play) { play.kill(); }},
    {"the server hangs up at once", [](DaysOfPlay& play) { play.misbehave({.closesAtOnce = true}, minute); }},
    {"the bags are full", [](DaysOfPlay& play) { play.fillBags(); }},
    {"the server is full", [](DaysOfPlay& play) { play.misbehave({.isFull = true}, minute); }},
    {"the server says nothing", [](DaysOfPlay& play) { play.misbehave({.isSilent = true}, minute); }},
    {"the players have to wait", [](DaysOfPlay& play) { play.misbehave({.delaysLogin = 40}, minute); }},
    {"the server begins anew", [](DaysOfPlay& play) { play.restartServer(2 * minute); }},
};

void DaysOfPlay::forEach(const std::function<void(practice::Player&)>& work) {
    server->with([&](practice::World& world) {
        for (const Hunter& hunter : all)
            if (practice::Player* player = world.playerOf(hunter.name); player && player->person->place)
                work(*player);
    });
}

void DaysOfPlay::cutLines() {
    forEach([](practice::Player& player) { player.hangUp(); });
}

void DaysOfPlay::misbehave(practice::Misbehaviour misbehaviour, int seconds) {
    auto set = [&](practice::Misbehaviour how) {
        server->with([=](practice::World& world) { world.misbehaviour = how; });
    };
    set(misbehaviour);
    cutLines();
    pass(seconds);
    set({});
}

// Its people come back as they were; all else begins anew.
void DaysOfPlay::restartServer(int secondsAway) {
    std::array<practice::Character, maxTabs> kept;
    server->with([&](practice::World& world) {
        for (int i = 0; i < maxTabs; ++i) {
            kept[i] = world.enter(all[i].name, password)->characters.front();
            kept[i].paidUntil = std::max<int64_t>(0, kept[i].paidUntil - world.now());
            all[i].paidUntil = kept[i].paidUntil;
        }
    });
    const int port = server->port();
    server.reset();
    pass(secondsAway);
    server.emplace(std::vector{port}, pictures);
    server->with([&](practice::World& world) {
        makeCharacters(world);
        for (int i = 0; i < maxTabs; ++i) world.enter(all[i].name, password)->characters = {kept[i]};
    });
}

void DaysOfPlay::kill() {
    forEach([](practice::Player& player) {
        practice::restore(*player.person, practice::Vital::Health, -player.character->hp);
    });
}

void DaysOfPlay::fillBags() {
    forEach([](practice::Player& player) {
        practice::Character& character = *player.character;
        while (character.bag.size() < character.bagSize)
            practice::give(player, practice::outfit(character.clazz, practice::JACKET, 0));
    });
}

void DaysOfPlay::lookIn() {
    constexpr int health = 2, mana = 3, potions = 500, gems = 100;
    forEach([gems](practice::Player& player) {
        practice::Character& character = *player.character;
        character.gems = std::max(character.gems, gems);
        for (int kind : {health, mana})
            if (int missing = potions - character.bag.potions[kind]; missing > 0)
                practice::give(player, practice::POTIONS, kind, missing);
    });
    for (int tab = 0; tab < maxTabs; ++tab) {
        TabScope scope(tab);
        AutoZone2::State().Rearm(host::milliseconds());
    }
}

std::string DaysOfPlay::stateOf(int tab) {
    TabScope scope(tab);
    auto screen = GameCanvas::currentScreen();
    std::string text = screen == GameCanvas::game()         ? "game"
                       : screen == GameCanvas::load()       ? "load"
                       : screen == GameCanvas::login()      ? "login"
                       : screen == GameCanvas::selectChar() ? "characters"
                                                            : "another screen";
    text += Session_ME::connected() ? " connected" : " offline";
    if (auto dialog = GameCanvas::currentDialog())
        for (const std::string& line : dialog->strinfo) text += " | " + line;
    return text + " | " + AutoZone2::State().Status + " " + std::to_string(AutoZone2::spending().buys) + " | " +
           standing();
}

} // namespace duskhold::test
