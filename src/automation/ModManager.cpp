/*
 * Loads and saves the tab's settings and sets the order of one tick of automatic play. Update
 * moves the way to the paid area on first, then plays on the map or, under a page, only revives
 * and drinks; attacking and feeding the pet come last. The steps themselves are methods that read
 * the same settings, so these are loaded before anything else.
 */
#include "automation/ModManager.h"

#include "app/GameCanvasScreens.h"
#include "app/GameCanvasServers.h"
#include "automation/AutoZone2.h"
#include "automation/BackgroundCombat.h"
#include "game/GameScreen.h"
#include "game/PaintInfoGameScreen.h"
#include "host/CommandLine.h"
#include "host/Screen.h"
#include "items/Item.h"
#include "items/TabLottery.h"
#include "net/Session_ME.h"
#include "platform/Rms.h"
#include "platform/mSystem.h"
#include "social/MsgChat.h"
#include "tabs/ClientSlot.h"
#include "texts/AutoTexts.h"
#include "world/Player.h"

#include <cmath>
#include <utility>

namespace duskhold {

PerTab<ModSettings> ModManager::settings;

namespace {

constexpr const char* settingsRecord = "vkr_mod_settings";
constexpr const char* olderRecord = "mod_settings_v";
constexpr int newestOlderRecord = 7, oldestRecord = 3;
constexpr const char* speedRecord = "vkr_speed_default_v2";

PerTab<bool> isSettingsLoaded;
// The player wants automatic login, only this run of the program goes without.
PerTab<bool> isLoginSuspended;

void loadOlderSettings() {
    for (int version = newestOlderRecord; version >= oldestRecord; --version) {
        auto record = Rms::loadRMS(olderRecord + std::to_string(version));
        // The newest record of sufficient length wins; without one, the defaults stay.
        if (!record || record->size() < ModSettings::shortestOlderRecord) continue;
        return ModManager::settings().readOlder(*record);
    }
}

// Once for each device: who had left the speed alone gets the present one.
void raiseUsualSpeed() {
    constexpr float formerSpeed = 1.01f;
    if (Rms::loadRMSInt(speedRecord) == 1) return;
    // A speed up to 1.01 counts as left alone, while 1.5 is kept.
    if (ModManager::gameSpeed() <= formerSpeed) ModManager::gameSpeed() = ModSettings().gameSpeed;
    // Marked even when nothing was raised, so a player who goes back to 1.0 later keeps it.
    Rms::saveRMSInt(speedRecord, 1);
    ModManager::SaveSettings();
}

} // namespace

// --- settings ---

void ModManager::LoadSettings() {
    if (std::exchange(isSettingsLoaded(), true)) return;
    auto record = Rms::loadRMS(settingsRecord);
    if (record && record->size() >= ModSettings::shortestRecord)
        settings().read(*record);
    else
        loadOlderSettings();
    // Feeding uses up items, so it doesn't resume from an earlier session.
    settings().isAutoFeedPet = false;
    // Must come before raiseUsualSpeed, which may save: SaveSettings needs the suspended wish to
    // write it back as switched on.
    if (host::hasOption("-vkr-no-autologin")) isLoginSuspended() = std::exchange(isAutoLogin(), false);
    raiseUsualSpeed();
    ApplyScreenTimeout();
}

void ModManager::SaveSettings() {
    if (isAutoLogin()) isLoginSuspended() = false;
    // The copy takes the suspended wish, while the running settings stay without automatic login.
    ModSettings kept = settings();
    kept.isAutoLogin |= isLoginSuspended();
    Rms::saveIfPossible(settingsRecord, kept.write());
    // LoadSettings turns to this one when the present record is missing or too short.
    Rms::saveIfPossible(olderRecord + std::to_string(newestOlderRecord), kept.writeOlder());
}

void ModManager::ApplyScreenTimeout() {
    if (ClientSlot::IsActive()) host::screen().setMaySleep(!settings().isKeepScreen);
}

void ModManager::CycleSpeed() {
    float& speed = gameSpeed();
    // Compares ranges, not exact steps, so a stored speed between two steps works too: 1.3 goes to
    // 2.0.
    speed = speed < 1.2f ? 1.5f : speed < 1.7f ? 2.0f : speed < 2.2f ? 2.5f : 1.0f;
}

std::string ModManager::Flag(bool isOn) { return isOn ? ModTexts::flagOn : ModTexts::flagOff; }

std::string ModManager::GetSpeedText() {
    // Rounding to whole tenths first carries over properly: 1.96 becomes 20 and shows as 2,0.
    int tenths = static_cast<int>(std::nearbyint(gameSpeed() * 10));
    return "[" + std::to_string(tenths / 10) + "," + std::to_string(tenths % 10) + "x]";
}

std::string ModManager::GetSwitchTargetText() {
    int seconds = settings().switchTargetSec;
    return seconds ? " [" + std::to_string(seconds) + "s]" : Flag(false);
}

// --- whom it plays ---

namespace {

// Whom the tab has played last.
PerTab<std::string> lastCharacter;

} // namespace

void ModManager::onCharacterChosen(const MainObject& character) {
    const std::string chosen =
        character.name + ":" + std::to_string(character.ID) + ":" + std::to_string(GameCanvas::IndexServer());
    // The same character coming back, as after a lost connection, keeps his chat and his fighting
    // state.
    if (std::exchange(lastCharacter(), chosen) == chosen) return;
    GameCanvas::msgchat()->forgetAll();
    Player::autoFire() = {};
    stopAutoFeedPet("");
}

// --- a tick ---

void ModManager::Update() {
    LoadSettings();
    TabLottery::CheckAutoContext();
    // Stands before the check of the connection, because it has to see a disconnect to forget its
    // request.
    AutoZone2::Tick();

    Ref<Player> player = GameScreen::player();
    if (!Session_ME::connected() || !player) return;
    Ref<MainScreen> screen = GameCanvas::currentScreen();
    if (screen == GameCanvas::game()) {
        // A dead character, or one on his way to the paid area, ends the tick here, before the
        // attack and the feeding.
        if (!playOnMap(*player)) return;
    } else if (BackgroundCombat::InWorld()) { // the fight goes on under a page
        // Under a page, the revival is left to the player as long as he is there.
        if (isPlayerAway()) updateAutoRevive(*player);
        drinkPotions(*player);
    }
    if (BackgroundCombat::CanAttack(player)) updateAutoAttack(*player);
    if (!screen->isBeforeGame()) updateAutoFeedPet();
}

bool ModManager::isPlayerAway() {
    constexpr int minute = 60'000;
    return mSystem::currentTimeMillis() - PaintInfoGameScreen::timeDoNotClick() >= minute;
}

void ModManager::drinkPotions(const Player& player) {
    if (!isAlive(player)) return;
    UseAutoPotion(player, Item::HP);
    UseAutoPotion(player, Item::MP);
}

// What needs the game on the screen. False when the character can do nothing more in this tick.
bool ModManager::playOnMap(Player& player) {
    updateAutoRevive(player);
    // Comes after the revival, the one step here that concerns a dead character.
    if (!isAlive(player)) return false;
    drinkPotions(player);
    updateAutoMount(player);
    // Drinking and mounting go on during the way to the paid area; fire, looting and selling wait.
    if (AutoZone2::Busy()) return false;
    UpdateSacredFire(player);
    DoAutoPick(player);
    updateAutoSell();
    return true;
}

} // namespace duskhold
