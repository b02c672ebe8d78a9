/*
 * Keeps a day, buys and gems as three integers and hands them back only when they make sense for
 * the day asked about. Save writes, then calls Read and compares, so what can't be read back
 * counts as failed. System errors are logged and become a text for the player; plain
 * runtime_errors pass the handlers unchanged.
 */
#include "automation/Zone2BudgetStore.h"

#include "host/Files.h"
#include "host/Log.h"
#include "platform/myReader.h"
#include "platform/myWriter.h"
#include "texts/AutoTexts.h"

#include <stdexcept>
#include <system_error>

namespace duskhold {

namespace texts = PaidAreaTexts;

namespace {

constexpr std::size_t fileSize = 12;

// The log hears why, the player only what it means.
[[noreturn]] void fail(const std::system_error& error, const char* text) {
    host::logWarning(error.what());
    throw std::runtime_error(text);
}

bool isDay(int day) {
    const int month = day / 100 % 100, ofMonth = day % 100;
    return day > 20000100 && month >= 1 && month <= 12 && ofMonth >= 1 && ofMonth <= 31;
}

void write(const std::filesystem::path& path, int day, Zone2BudgetStore::Spending spending) {
    myWriter out;
    for (int value : {day, spending.buys, spending.gems}) out.writeInt(value);
    host::writeFile(path, out.getData());
}

// Nobody knows what was spent today, but tomorrow nothing was.
constexpr Zone2BudgetStore::Spending unknown{-1, -1};

} // namespace

Zone2BudgetStore::Spending Zone2BudgetStore::Read(const std::filesystem::path& path, int today) try {
    auto bytes = host::readFile(path);
    if (!bytes) return {};
    myReader in(*bytes);
    const bool isWhole = bytes->size() == fileSize;
    const int day = isWhole ? in.readInt() : 0;
    // A file of the wrong length gives day 0, which is no day either, so both kinds of damage end
    // here. The pair of -1 written for today makes further reads today throw, while tomorrow `day
    // < today` returns zeros before the pair is looked at.
    if (!isDay(day)) {
        write(path, today, unknown);
        throw std::runtime_error(isWhole ? texts::spendingUntrusted : texts::spendingDamaged);
    }
    if (day < today) return {};
    // Braces evaluate from left to right, so buys are read before gems, as write puts them.
    const Spending spending{in.readInt(), in.readInt()};
    if (spending.buys < 0 || spending.gems < 0 || day > today) throw std::runtime_error(texts::spendingUntrusted);
    return spending;
} catch (const std::system_error& error) {
    fail(error, texts::spendingUntrusted);
}

void Zone2BudgetStore::Save(const std::filesystem::path& path, int day, Spending spending) try {
    write(path, day, spending);
    if (Read(path, day) != spending) throw std::runtime_error(texts::spendingUnsaved);
} catch (const std::system_error& error) {
    fail(error, texts::spendingUnsaved);
}

} // namespace duskhold
