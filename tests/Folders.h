#pragma once

#include <filesystem>

namespace duskhold::test {

// Where the build put the pictures, fonts and sounds of the client, and in "practice" those of the practice
// server.
std::filesystem::path resourceFolder();

} // namespace duskhold::test
