// Which account the player logs in with, now and the next time.
#include "login/LoginScreen.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasServers.h"
#include "app/TField.h"
#include "app/TemMidlet.h"
#include "app/iCommand.h"
#include "game/LoadMap.h"
#include "game/WorldMapScreen.h"
#include "host/CommandLine.h"
#include "host/Log.h"
#include "items/TabQuest.h"
#include "login/SelectCharScreen.h"
#include "net/GlobalLogicHandler.h"
#include "net/GlobalService.h"
#include "net/Session_ME.h"
#include "platform/Rms.h"
#include "platform/Text.h"
#include "skills/ImageEffect.h"
#include "skills/ImageEffectAuto.h"
#include "texts/ClientTexts.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold {

namespace {

constexpr const char* serverRecord = "isIndexServer";
// The server on which the stored account plays; both as GameCanvas::SwapBundledServerIndex gives them.
constexpr const char* accountServerRecord = "accountServer";

// The account of the last login request, whatever has become of it.
PerTab<Account> sent;
// The account that the device keeps, or that the server accepted last.
PerTab<Account> known;

// The device could not store the account, and the player does not know it yet.
PerTab<bool> isKeepingFailed;

// Changes the account in memory first, so that it stays usable in this run even when the device
// can't store it. A failure isn't shown here but waits in isKeepingFailed() until
// tellWhatWasNotKept() is called.
void keep(const Account& account) {
    known() = account;
    isKeepingFailed() = !account.save();
    // Stored beside the account because checkLoginAgain() compares it with the server at hand. It
    // is read back there as one signed byte, whose largest value, 127, is also the last row of a
    // list of 128 servers.
    Rms::saveRMSInt(accountServerRecord, GameCanvas::SwapBundledServerIndex(GameCanvas::IndexServer()));
}

// A guest has never seen his name.
void showInFields(const Account& account) {
    const Account shown = account.isAutomatic() ? Account() : account;
    LoginScreen::tfusername()->setText(shown.user);
    LoginScreen::tfpassword()->setText(shown.password);
}

// What those who look after the servers type to be sent to another list of them.
bool isServiceTyped() {
    return LoginScreen::tfusername()->getText() == host::setting("DUSKHOLD_SERVICE_USER", "tuvix") &&
           LoginScreen::tfpassword()->getText() == host::setting("DUSKHOLD_SERVICE_PASSWORD", "pebble");
}

} // namespace

void LoginScreen::login(const Account& account, int character, int area) {
    if (isServiceTyped()) return GameCanvas::start_Ok_Dialog(LoginTexts::serverChanged);
    // Has to run before sent() is replaced, because accountForRelogin() reads it. The same user
    // keeps his character, so the login that repeatLogin() sends leaves IDCHAR() as it was.
    if (account.user != accountForRelogin().user) SelectCharScreen::IDCHAR() = -1; // that one isn't his
    sent() = account;
    Player::resetPlayer();
    GlobalService::login(account.user, account.password, std::string(GameMidlet::version), "0", "0", "0",
                         character, area);
    // Either list being empty is enough to ask. LogoScreen::setChangeLang() empties namePos(), so
    // the question goes out again after a new list of servers.
    if (WorldMapScreen::namePos().empty() || TabQuest::nameItemQuest().empty())
        GlobalService::send_cmd_server(Cmd_Message::NAME_SERVER);
}

void LoginScreen::goIntoGame(const Account& account) {
    GameCanvas::connect();
    login(account);
    GlobalLogicHandler::goIntoGame();
}

void LoginScreen::keepAccepted() {
    // The quick play account is never stored from here. useServerAccount() puts the one that the
    // server made into sent(), and that one passes this test.
    if (!sent().isEmpty() && sent() != Account::quickPlay()) keep(sent());
    Rms::saveRMSString("versionGame", GameMidlet::version);
    saveIndexServer();
}

// Replaces sent() too, so that a later login by itself uses the new account and not the request
// that led to it. An empty account changes nothing.
void LoginScreen::useServerAccount(const Account& account) {
    if (account.isEmpty()) return;
    sent() = account;
    keep(account);
    showInFields(account);
}

Account LoginScreen::knownAccount() { return known(); }

Account LoginScreen::accountForRelogin() { return sent().isEmpty() ? known() : sent(); }

bool LoginScreen::repeatLogin() {
    const Account account = accountForRelogin();
    if (account.isEmpty()) return false;
    Session_ME::close(); // it may stand and never answer
    GameCanvas::connect();
    // -1 stands for no chosen character. The defaults of login() then send -1 and area 255 in
    // place of a character and its area.
    if (const int character = SelectCharScreen::IDCHAR(); character != -1)
        login(account, character, LoadMap::Area());
    else
        login(account);
    return true;
}

// The try covers the whole body. When load() throws, known() and the fields are still untouched,
// since both are set after it has returned.
void LoginScreen::loadUser_Pass() try {
    auto kept = Account::load();
    if (!kept) return;
    known() = *kept;
    showInFields(*kept);
} catch (const std::out_of_range&) {
    host::logWarning("The record of the account is damaged.");
}

// A missing or empty server record doesn't stop the login; one that names another server does. The
// account comes from memory, or from the device when memory has none.
bool LoginScreen::checkLoginAgain(int server) {
    auto row = Rms::loadRMS(accountServerRecord);
    if (row && !row->empty() && GameCanvas::SwapBundledServerIndex(static_cast<int8_t>(row->front())) != server)
        return false;
    if (known().isEmpty()) loadUser_Pass();
    const Account typed{tfusername()->getText(), tfpassword()->getText()};
    // Blank fields agree with the known account, which matters for a guest, whose fields
    // showInFields() leaves blank. With another account typed in, nothing is sent, so the player's
    // own entry isn't passed over.
    if (known().isEmpty() || (!typed.isEmpty() && typed != known())) return false;
    GameCanvas::connect();
    login(known());
    return true;
}

void LoginScreen::tellWhatWasNotKept() {
    // The exchange clears the flag while reading it, so one failure is told once.
    if (std::exchange(isKeepingFailed(), false)) GameCanvas::start_Ok_Dialog(T().khongLuuTK);
}

// Runs logIn at once when the known account is no guest's or when the next login is for the same
// user. Otherwise logIn waits for the player's answer.
void LoginScreen::askBeforeLosingGuest(const std::string& next, std::function<void()> logIn) {
    if (!known().isAutomatic() || known().user == next) return logIn();
    // Closes the question before the work starts, because the work may open a dialog of its own,
    // which closing afterwards would take away.
    auto thenDo = [](std::function<void()> work) {
        return [work] {
            GameCanvas::end_Dialog();
            work();
        };
    };
    auto stay = [next] {
        if (!next.empty()) showKeptAccount();
    };
    // Return, pressed once more in haste, keeps him.
    GameCanvas::start_Select_Dialog(
        T().hoiMatTKchoiNgay, {iCommand::wayOut(T().no, thenDo(stay)), make<iCommand>(T().yes, thenDo(logIn))});
}

void LoginScreen::showKeptAccount() { showInFields(known()); }

void LoginScreen::saveIndexServer() {
    int row = GameCanvas::IndexServer();
    Rms::saveRMSInt(serverRecord, GameCanvas::SwapBundledServerIndex(row));
    Rms::saveRMSString("selectedServerHost", GameCanvas::listServer().at(row).host);
}

// All three deletions run before their results are looked at, so one failure doesn't keep the
// others from being tried. The accounts in memory and the fields are emptied in either case.
void LoginScreen::doClearAndReloadData() {
    Session_ME::close();
    const bool isForgotten = Account::forget();
    const bool isSwept = Rms::deleteUnfinished(std::chrono::minutes(0));
    const bool isDeleted = Rms::deleteAllBut([](std::string_view file) {
        // The lower-case copy serves the endings alone: "A.LOG" is kept like "a.log", while the
        // other names have to match in case.
        std::string name = Text::toLower(file);
        return file == serverRecord || file == "isLowDevice" || file == "isVolume" ||
               file.starts_with("vkr_z2_budget_") || name.ends_with(".log") || name.ends_with(".txt");
    });
    sent() = known() = {};
    showInFields({});
    ImageEffect::removeAll();
    ImageEffectAuto::removeAll();
    // Thrown last, when everything else is done; clearData() in the settings dialog turns it into
    // a message for the player.
    if (!isForgotten || !isSwept || !isDeleted) throw std::runtime_error("some of the data could not be deleted");
    GameCanvas::start_Ok_Dialog(LoginTexts::cleared);
}

} // namespace duskhold
