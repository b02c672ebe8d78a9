#include "automation/Zone2BudgetStore.h"

#include "host/Files.h"
#include "host/Log.h"
#include "platform/myReader.h"
#include "platform/myWriter.h"

#include <stdexcept>
#include <system_error>

namespace duskhold {

namespace {

constexpr std::size_t fileSize = 12;
constexpr int firstDay = 20000101;

constexpr const char* damaged = "Hạn mức khu 2 bị lỗi, tự thanh toán đã dừng";
constexpr const char* untrusted = "Không xác minh được hạn mức khu 2";
constexpr const char* unsaved = "Không lưu được hạn mức khu 2";

// The log hears why, the player only what it means.
[[noreturn]] void fail(const std::system_error& error, const char* text) {
    host::logWarning(error.what());
    throw std::runtime_error(text);
}

} // namespace

Zone2BudgetStore::Spending Zone2BudgetStore::Read(const std::filesystem::path& path, int today) try {
    auto bytes = host::readFile(path);
    if (!bytes) return {};
    if (bytes->size() != fileSize) throw std::runtime_error(damaged);
    myReader in(*bytes);
    int day = in.readInt();
    Spending spending{in.readInt(), in.readInt()};
    if (spending.buys < 0 || spending.gems < 0 || day < firstDay || day > today)
        throw std::runtime_error(untrusted);
    return day == today ? spending : Spending();
} catch (const std::system_error& error) {
    fail(error, untrusted);
}

void Zone2BudgetStore::Save(const std::filesystem::path& path, int day, Spending spending) try {
    myWriter out;
    for (int value : {day, spending.buys, spending.gems}) out.writeInt(value);
    host::writeFile(path, out.getData());
    if (Read(path, day) != spending) throw std::runtime_error(unsaved);
} catch (const std::system_error& error) {
    fail(error, unsaved);
}

} // namespace duskhold
