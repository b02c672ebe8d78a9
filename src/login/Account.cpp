#include "login/Account.h"

#include "host/Log.h"
#include "host/Secrets.h"
#include "platform/PerTab.h"
#include "platform/Rms.h"
#include "platform/Text.h"
#include "platform/myReader.h"
#include "platform/myWriter.h"
#include "tabs/ClientSlot.h"

#include <algorithm>
#include <string_view>

namespace duskhold {

namespace {

constexpr const char* record = "user_pass";
// Stands in the record where earlier versions kept the password itself. Nobody can type its first character.
constexpr std::string_view keptAsSecret = "\x01secret";

// The device could not keep it yet.
PerTab<std::optional<Account>> waiting;

// A name of its own for each account: record and password always belong together, whenever the device loses power.
std::string secretOf(const std::string& user) {
    return "account-" + std::to_string(ClientSlot::Id()) + "-" + user;
}

Bytes recordOf(const std::string& user) {
    myWriter out;
    out.writeUTF(user);
    out.writeUTF(keptAsSecret);
    return out.takeData();
}

// Whose account the device keeps; empty also when the record is damaged.
std::optional<std::string> keptUser() try {
    auto bytes = Rms::loadRMS(record);
    if (!bytes) return {};
    return myReader(*bytes).readUTF();
} catch (const std::out_of_range&) {
    return {};
}

// A damaged mark is no password: what nobody can type never takes the place of the one that is kept.
bool isTyped(const std::string& password) {
    auto isControl = [](unsigned char c) { return c < ' ' || c == 127; };
    return !password.empty() && std::ranges::none_of(password, isControl) && Text::repaired(password) == password;
}

// False when it is still there.
bool forgetPassword(const std::string& user) try {
    host::forgetSecret(secretOf(user));
    return true;
} catch (const std::exception& error) {
    host::logWarning(std::string("A password could not be removed: ") + error.what());
    return false;
}

} // namespace

std::optional<Account> Account::load() {
    if (waiting()) return waiting();
    auto bytes = Rms::loadRMS(record);
    if (!bytes) return {};
    myReader in(*bytes);
    Account account;
    account.user = in.readUTF();
    if (auto secret = host::fetchSecret(secretOf(account.user))) {
        account.password = *secret;
    } else if (std::string password = in.readUTF(); isTyped(password)) {
        account.password = password;
        account.save();
    }
    return account;
}

bool Account::save() const {
    if (isEmpty() || *this == quickPlay()) return true;
    try {
        // Each login comes by here: a disk that is full now has lost nothing of what it holds.
        if (Rms::loadRMS(record) != recordOf(user) || host::fetchSecret(secretOf(user)) != password) {
            auto before = keptUser();
            host::storeSecret(secretOf(user), password);
            Rms::saveRMS(record, recordOf(user));
            if (before && *before != user) forgetPassword(*before);
        }
        waiting().reset();
        return true;
    } catch (const std::exception& error) {
        host::logWarning(std::string("The account could not be kept: ") + error.what());
        waiting() = *this;
        return false;
    }
}

void Account::saveWaiting() {
    if (const std::optional<Account> account = waiting()) account->save();
}

bool Account::forget() {
    waiting().reset();
    const auto user = keptUser();
    const bool isForgotten = !user || forgetPassword(*user);
    return Rms::deleteRecord(record) && isForgotten;
}

} // namespace duskhold
