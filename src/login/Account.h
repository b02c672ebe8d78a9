#pragma once

#include <optional>
#include <string>

namespace duskhold {

// A name and a password of the game server.
struct Account {
    std::string user, password;

    bool isEmpty() const { return user.empty(); }
    // What a login for a new player is made with; the server answers with an account of its own.
    static Account quickPlay() { return {"1", "1"}; }
    // Made by the server for somebody who has not chosen a name. The login screen does not show it.
    bool isAutomatic() const { return user.starts_with("vornakauto"); }

    bool operator==(const Account&) const = default;

    // The account that this device keeps for the running tab. The record holds the name; the password lies among
    // the system's secrets.
    static std::optional<Account> load();
    // Keeps it in the place of the one before. An empty account and that of the quick play are not kept.
    // False when the device can't yet: then it waits in memory, is loaded from there, and saveWaiting tries again.
    bool save() const;
    static void saveWaiting();
    // Removes as much of it as can be removed. False when something is left.
    static bool forget();
};

} // namespace duskhold
