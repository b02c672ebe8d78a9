#pragma once

#include <optional>
#include <string>

// The key store of the player's desktop. It never asks the player anything and never keeps the program waiting:
// where it is missing, locked or silent, it counts as absent.
namespace duskhold::host::KeyStore {

// False when the secret is not there afterwards.
bool store(const std::string& name, const std::string& secret);
std::optional<std::string> fetch(const std::string& name);
// False when it may still be there: behind a lock, or in a store that does not answer.
bool forget(const std::string& name);

} // namespace duskhold::host::KeyStore
