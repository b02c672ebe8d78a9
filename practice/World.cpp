#include "practice/World.h"

#include <algorithm>
#include <random>

namespace duskhold::practice {

World::World(const std::filesystem::path& pictures) : pictures(pictures) {
    Character veteran;
    veteran.id = nextId();
    veteran.name = "duskwalker";
    veteran.hair = 1;
    veteran.eye = 9;
    veteran.level = 12;
    veteran.wear[0] = 1;
    veteran.wear[1] = 1;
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
