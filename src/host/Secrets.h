#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

// Passwords, protected at rest: in the system's key store where one answers, else encrypted in the data folder
// with a key that only the user can read.
namespace duskhold::host {

// Where those lie that are encrypted, and their key.
std::filesystem::path secretFolder();

// Throws when the secret could not be stored.
void storeSecret(const std::string& name, std::string_view secret);
// Empty when there is none, or when it cannot be decrypted.
std::optional<std::string> fetchSecret(const std::string& name);
// Throws when it is still there.
void forgetSecret(const std::string& name);

} // namespace duskhold::host
