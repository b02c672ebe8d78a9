/*
 * Turns the settings into bytes and back, in a current and an older layout. Neither layout names
 * its fields, so writing and reading must keep the same order. The current record has a head, then
 * a version and an extension that may grow at its end; the older one is read by fixed positions
 * and checked by length. What a short record lacks mostly keeps the value it had, and numbers that
 * could leave their range are limited on reading.
 */
#include "automation/ModSettings.h"

#include "platform/myReader.h"
#include "platform/myWriter.h"

#include <algorithm>
#include <cmath>

namespace duskhold {

namespace {

// The record has grown at its end. A new field gets a version of its own, before `nextVersion`.
enum Version { firstVersion = 1, withPickMask, withSacredFire, withSacredOil, nextVersion };
// The last version before nextVersion, at present 4. It moves by itself when a version is inserted
// before nextVersion.
constexpr int newestVersion = nextVersion - 1;

// How many fields a plain struct has.
struct Anything {
    // Stands for a value of whatever type a field has. The conversion is only declared, as it is
    // used in a requires expression and never runs.
    template <class Value> operator Value() const;
};
// Adds one value after the other to the braces until the struct no longer accepts them; the number
// that still fitted is the number of fields.
template <class Struct, class... Values> consteval int countFields() {
    if constexpr (requires { Struct{Values()..., Anything()}; })
        return countFields<Struct, Values..., Anything>();
    else
        return sizeof...(Values);
}
static_assert(
    countFields<ModSettings>() == 23,
    "a new setting is forgotten at the next start: add it to write(), read() and their test, then count it");

constexpr int shortestFeedDelay = 150, longestFeedDelay = 2000;
constexpr int colors = 4;

// The scale tells the unit: 120 by 100 and 12 by 10 both give 1.2. Values out of range end at 1 or
// 5.
float readSpeed(int value, int scale) { return std::clamp(float(value) / float(scale), 1.0f, 5.0f); }
int readFeedDelay(int value) { return std::clamp(value, shortestFeedDelay, longestFeedDelay); }

} // namespace

// The order is the format and must match read(). The 12 bytes up to switchTargetSec come before
// the version byte.
Bytes ModSettings::write() const {
    myWriter out;
    for (bool isOn : {isAutoAttack, isAutoLogin, isAutoRevive}) out.writeBoolean(isOn);
    out.writeByte(reviveType);
    for (bool isOn : {isAutoPick, isAutoHp, isAutoMp, isAutoMount, isAutoSell, isAutoFeedPet, isKeepScreen})
        out.writeBoolean(isOn);
    out.writeByte(switchTargetSec);

    out.writeByte(newestVersion);
    out.writeByte(sellColors);
    out.writeByte(feedColors);
    out.writeBoolean(feedCandy);
    out.writeShort(feedDelayMs);
    out.writeByte(hpPercent);
    out.writeByte(mpPercent);
    out.writeInt(selectedMountId);
    out.writeInt(static_cast<int>(gameSpeed * 100));
    out.writeByte(pickMask);
    out.writeBoolean(isAutoSacredFire);
    out.writeBoolean(isAutoSacredOil);
    return out.takeData();
}

void ModSettings::read(ByteView record) {
    // The size of the extension in version 1: three bytes for version and colours, one for
    // feedCandy, two for the delay, two for the percentages and twice four for mount and speed.
    // With that many bytes left, everything up to gameSpeed can be read without asking again.
    constexpr int shortestExtension = 16;
    constexpr int colorMask = (1 << colors) - 1;
    myReader in(record);
    // The first eight bytes are read without a check, so the caller must pass at least
    // shortestRecord bytes.
    for (bool* isOn : {&isAutoAttack, &isAutoLogin, &isAutoRevive}) *isOn = in.readBoolean();
    reviveType = in.readByte();
    for (bool* isOn : {&isAutoPick, &isAutoHp, &isAutoMp, &isAutoMount}) *isOn = in.readBoolean();
    for (bool* isOn : {&isAutoSell, &isAutoFeedPet, &isKeepScreen})
        if (in.available() > 0) *isOn = in.readBoolean();
    if (in.available() > 0) switchTargetSec = in.readByte();

    if (in.available() < shortestExtension) return;
    int version = in.readByte();
    // An unknown version ends the reading here; the head is already taken over, the rest stays as
    // it was.
    if (version < firstVersion || version > newestVersion) return;
    sellColors = in.readByte() & colorMask;
    feedColors = in.readByte() & colorMask;
    feedCandy = in.readBoolean();
    feedDelayMs = readFeedDelay(in.readUnsignedShort());
    for (int* percent : {&hpPercent, &mpPercent}) *percent = std::clamp(in.readUnsignedByte(), 10, 100);
    selectedMountId = in.readInt();
    gameSpeed = readSpeed(in.readInt(), 100);
    // A field counts only if its version knew it and a byte is left. Otherwise pickMask becomes
    // all kinds, and the two sacred settings are turned off.
    auto has = [&](int since) { return version >= since && in.available() > 0; };
    pickMask = has(withPickMask) ? in.readUnsignedByte() : allKinds;
    isAutoSacredFire = has(withSacredFire) && in.readBoolean();
    isAutoSacredOil = has(withSacredOil) && in.readBoolean();
}

Bytes ModSettings::writeOlder() const {
    myWriter out;
    auto writeColors = [&](int mask) {
        for (int color = 0; color < colors; ++color) out.writeBoolean(mask >> color & 1);
    };
    for (bool isOn : {isAutoAttack, isAutoLogin, isAutoRevive, isAutoMount}) out.writeBoolean(isOn);
    // anyMount is -1 and is written as 0, which readOlder() turns back into anyMount.
    out.writeShort(std::max(selectedMountId, 0));
    out.writeByte(static_cast<int>(std::nearbyint(gameSpeed * 10)));
    out.writeBoolean(isAutoHp);
    out.writeByte(hpPercent);
    out.writeBoolean(isAutoMp);
    out.writeByte(mpPercent);
    out.writeBoolean(isAutoSell);
    writeColors(sellColors);
    out.writeBoolean(feedCandy);
    writeColors(feedColors);
    // Tens of milliseconds, so that the longest delay fits into a byte: 2000 becomes 200, and 255
    // comes back as 250.
    out.writeByte(feedDelayMs / 10);
    out.writeBoolean(isKeepScreen);
    return out.takeData();
}

// Needs at least shortestOlderRecord bytes, since positions 0 to 6 are read unchecked. Each length
// test below covers the positions up to the next one.
void ModSettings::readOlder(ByteView record) {
    auto isOn = [&](std::size_t at) { return record[at] == 1; };
    auto percent = [&](std::size_t at) { return std::clamp<int>(record[at], 10, 95); };
    auto readColor = [&](int& mask, int color, std::size_t at) {
        // Replaces one bit and leaves the others: mask 0b0011 with colour 2 switched on becomes
        // 0b0111.
        mask = (mask & ~(1 << color)) | isOn(at) << color;
    };

    isAutoAttack = isOn(0);
    isAutoLogin = isOn(1);
    isAutoRevive = isOn(2);
    isAutoMount = isOn(3);
    // The high byte comes first: 1 and 44 give 256 + 44 = 300.
    int mount = record[4] << 8 | record[5];
    selectedMountId = mount ? mount : anyMount;
    gameSpeed = readSpeed(record[6], 10);
    if (record.size() < 9) return;
    isAutoHp = isOn(7);
    hpPercent = percent(8);
    if (record.size() < 11) return;
    isAutoMp = isOn(9);
    mpPercent = percent(10);
    if (record.size() < 16) return;
    isAutoSell = isOn(11);
    for (int color = 0; color < colors; ++color) readColor(sellColors, color, 12 + color);
    if (record.size() < 21) return;
    feedCandy = isOn(16);
    // Without violet the delay stands in its place.
    bool hasViolet = record.size() > 21;
    // A record of 21 bytes has three colours at 17 to 19 and the delay at 20, and the violet bit
    // keeps its value. A longer one has four colours and the delay at 21.
    for (int color = 0; color < colors - !hasViolet; ++color) readColor(feedColors, color, 17 + color);
    feedDelayMs = readFeedDelay(record[hasViolet ? 21 : 20] * 10);
    if (record.size() > 22) isKeepScreen = isOn(22);
}

} // namespace duskhold
