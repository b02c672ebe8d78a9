#pragma once

#include <filesystem>

namespace duskhold {

// What one character has spent in a day, in a file that is replaced in one step.
class Zone2BudgetStore {
public:
    struct Spending {
        int buys = 0, gems = 0;
        bool operator==(const Spending&) const = default;
    };

    // Days are written as yyyymmdd. Nothing was spent without a file or when it is that of an earlier day. Throws,
    // with a text for the player, when the file can't be trusted.
    static Spending Read(const std::filesystem::path& path, int today);
    // Returns when the file is on the disk and reads back; throws otherwise.
    static void Save(const std::filesystem::path& path, int day, Spending spending);
};

} // namespace duskhold
