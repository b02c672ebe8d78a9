#pragma once

#include <filesystem>

namespace duskhold {

// What one character has spent in a day, in a file that is replaced in one step. Days are written as yyyymmdd.
// Failures come as std::runtime_error with a text for the player.
class Zone2BudgetStore {
public:
    struct Spending {
        int buys = 0, gems = 0;
        bool operator==(const Spending&) const = default;
    };

    // Nothing was spent when there is no file, or that of an earlier day. A damaged file gives way to one that
    // fails for the rest of the day.
    static Spending Read(const std::filesystem::path& path, int today);
    // Returns once the file outlives a loss of power and reads back.
    static void Save(const std::filesystem::path& path, int day, Spending spending);
};

} // namespace duskhold
