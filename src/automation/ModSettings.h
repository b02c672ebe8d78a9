#pragma once

#include "host/Bytes.h"

namespace duskhold {

// Every rule of automatic play that the player sets. The initial values are those of a first start.
struct ModSettings {
    static constexpr int anyMount = -1;
    static constexpr int allKinds = 0xFF;

    // --- fighting ---
    bool isAutoAttack = false;
    // Seconds between changes of the target, 0 to 5; 0 never changes it.
    int switchTargetSec = 0;
    bool isAutoRevive = false;
    // Where a dead character comes back to life.
    static constexpr int VILLAGE = 0, IN_PLACE = 1;
    int reviveType = VILLAGE;

    // --- the line ---
    bool isAutoLogin = true;

    // --- things ---
    // A set of ModManager::PickKind, one bit each.
    bool isAutoPick = false;
    int pickMask = allKinds;
    // Below how many percent a potion is drunk.
    bool isAutoHp = false, isAutoMp = false;
    int hpPercent = 70, mpPercent = 50;
    bool isAutoMount = false;
    // Item id, or anyMount.
    int selectedMountId = anyMount;
    bool isAutoSell = false;
    // Colours of equipment, one bit each: white, blue, yellow, violet.
    int sellColors = 0b0011, feedColors = 0b0011;
    // Never on after a start.
    bool isAutoFeedPet = false;
    // Only kept for the records.
    bool feedCandy = true;
    int feedDelayMs = 250;
    bool isAutoSacredFire = false, isAutoSacredOil = false;

    // --- the program ---
    // 1 to 5.
    float gameSpeed = 1.2f;
    bool isKeepScreen = true;

    bool operator==(const ModSettings&) const = default;

    // The record. One that ends early changes only what it holds.
    static constexpr std::size_t shortestRecord = 8;
    Bytes write() const;
    void read(ByteView record);

    // The record as older versions know it, with less precision.
    static constexpr std::size_t shortestOlderRecord = 7;
    Bytes writeOlder() const;
    void readOlder(ByteView record);
};

} // namespace duskhold
