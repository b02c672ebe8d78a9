#include "practice/World.h"

#include <algorithm>
#include <random>

namespace duskhold::practice {

void dress(Character& character, int grade) {
    constexpr int body = 0, leg = 1, hat = 2, wing = 7, weapons[] = {8, 9, 11, 10}, classes = 4;
    const int clothes = character.clazz + classes * grade;
    character.wear[body] = character.wear[leg] = clothes;
    character.wear[hat] = grade > 0 ? clothes : -1;
    character.wear[wing] = grade > 1 ? character.clazz : -1;
    character.wear[weapons[character.clazz]] = grade;
}

World::World(const std::filesystem::path& pictures) : pictures(pictures) {
    Character veteran;
    veteran.id = nextId();
    veteran.name = "duskwalker";
    veteran.hair = 1;
    veteran.eye = 9;
    veteran.level = 12;
    dress(veteran, 1);
    veteran.clan = {500, "DUSK", 127};
    veteran.records = {{1, {0xFF, 0}}, {2, {0}}};
    accounts["practice"] = {"practice", "practice", {veteran}};
}

Account* World::enter(const std::string& user, const std::string& password) {
    auto [found, isNew] = accounts.try_emplace(user, Account{user, password, {}});
    return found->second.password == password ? &found->second : nullptr;
}

Account& World::newcomer() {
    std::string user = "guest" + std::to_string(nextId());
    std::string password = std::to_string(std::random_device()());
    return accounts[user] = {user, password, {}};
}

bool World::isNameTaken(const std::string& name) const {
    return std::ranges::any_of(accounts, [&](const auto& entry) {
        return std::ranges::any_of(entry.second.characters,
                                   [&](const Character& one) { return one.name == name; });
    });
}

} // namespace duskhold::practice
