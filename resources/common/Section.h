#pragma once

#include <filesystem>

// Draws one section's files below `folder`. Each section program defines it; main() stands in common/.
void drawSection(const std::filesystem::path& folder);
