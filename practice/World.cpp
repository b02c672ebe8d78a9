/*
 * Keeps the accounts, places and time of the practice world, and finds people by name among
 * connected players, dwellers and stored characters. Time moves in fixed steps, and in each one
 * the plans that are due run before the places advance. Grounds and places are made when first
 * asked for and then kept.
 */
#include "practice/World.h"

#include "practice/Player.h"
#include "practice/Services.h"

#include <algorithm>
#include <random>

namespace duskhold::practice {

World::World(const std::filesystem::path& pictures) : pictures(pictures) {
    allServices(); // a mistake in them shows at once
    addVeteran("practice", "duskwalker");
    addVeteran("practice2", "dawnrider");
    addVeteran("practice3", "moonkeeper");
}

void World::addVeteran(const std::string& user, const std::string& name) {
    Character veteran;
    veteran.id = nextId();
    veteran.name = name;
    veteran.hair = 1;
    veteran.eye = 9;
    veteran.level = 12;
    equipNewcomer(veteran);
    dress(veteran, 1);
    veteran.bag.equipment.clear(); // his first shoes are worn out
    wearTag(*this, veteran);
    veteran.finishedQuests = {20, 21, 22}; // those at home
    veteran.records = {{1, {0xFF, 0}}, {2, {0}}};
    veteran.skills = {5, 3, 2, 1};
    veteran.skills[13] = 1;
    veteran.basePoints = 10;
    veteran.skillPoints = 3;
    veteran.gold = 25000;
    veteran.gems = 200;
    veteran.pet = Pet{.id = 102, .name = "Cú con", .level = 5};
    veteran.rest();
    accounts[user] = {user, "practice", {veteran}};
}

// An existing account is left as it is by try_emplace; a new one takes the given password, so its
// first visit passes the comparison.
Account* World::enter(const std::string& user, const std::string& password) {
    auto [found, isNew] = accounts.try_emplace(user, Account{user, password, {}});
    return found->second.password == password ? &found->second : nullptr;
}

// Clients keep their accounts longer than this world lives, and come back with them: no name is given twice.
Account& World::newcomer() {
    // `chance` starts from the same seed on every run and would repeat the names of an earlier
    // one.
    std::random_device random;
    for (;;) {
        std::string user = "vornakauto" + std::to_string(random());
        auto [made, isNew] = accounts.try_emplace(user, Account{user, std::to_string(random()), {}});
        if (isNew) return made->second;
    }
}

bool World::isNameTaken(const std::string& name) const {
    return std::ranges::any_of(accounts, [&](const auto& entry) {
        return std::ranges::any_of(entry.second.characters,
                                   [&](const Character& one) { return one.name == name; });
    });
}

Player* World::playerOf(const std::string& character) const {
    auto found = std::ranges::find_if(
        players, [&](const Player* player) { return player->character && player->character->name == character; });
    return found == players.end() ? nullptr : *found;
}

Person* World::personOf(const std::string& name) {
    // A connected player whose person isn't there gives nothing; dwellers are then not searched.
    if (Player* player = playerOf(name)) return player->person ? &*player->person : nullptr;
    for (auto& [key, place] : places)
        if (Person* person = place->person(name)) return person;
    return nullptr;
}

Character* World::characterOf(const std::string& name) {
    for (auto& [user, account] : accounts)
        for (Character& one : account.characters)
            if (one.name == name) return &one;
    Person* person = personOf(name);
    return person ? &person->character : nullptr;
}

void World::later(int milliseconds, std::function<void(World&)> work) {
    // Plans for the same moment keep the order in which they were made.
    plans.emplace(time + milliseconds, std::move(work));
}

void World::advance(int milliseconds) {
    // What doesn't fill a step waits in `begun`: with 150 left over, 300 more make two steps of
    // 200 and leave 50. A plan is out of the list before it runs, so it can make new ones, and one
    // due at once still runs in this step.
    for (begun += milliseconds; begun >= step; begun -= step) {
        time += step;
        while (!plans.empty() && plans.begin()->first <= time) plans.extract(plans.begin()).mapped()(*this);
        for (auto& [key, place] : places) place->advance();
    }
}

Place& World::place(int map, int area) {
    // Must come before the entry is made: a throw after it would leave an empty place that
    // advance() then follows.
    const Map& kind = mapOf(map); // throws for one that there is not
    auto& place = places[{map, area}];
    if (!place) place = std::make_unique<Place>(*this, kind, area);
    return *place;
}

const Ground& World::ground(const Map& map) { return grounds.try_emplace(map.id, map, pictures).first->second; }

} // namespace duskhold::practice
