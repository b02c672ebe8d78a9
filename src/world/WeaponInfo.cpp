/*
 * Supplies the pictures of a character's weapon and of its slash, from caches kept per tab.
 * Weapons arrive through a request or a server message and must pass take() before they replace
 * anything; slashes come from packaged files. Both get() methods give out only objects that have
 * an image, so paint() uses it unchecked.
 */
#include "world/WeaponInfo.h"

#include "app/GameCanvasMeasures.h"
#include "platform/mGraphics.h"
#include "platform/myReader.h"

namespace duskhold {

namespace {

constexpr int classes = 4;
constexpr std::array<const char*, classes> folders{"kiem", "songkiem", "phapsu", "sung"};

PerTab<std::array<std::array<Ref<WeaponInfo>, WeaponInfo::levels>, classes>> hashWeapon;
PerTab<std::array<Ref<WPSplashInfo>, classes>> slashes;

bool isKnown(int clazz, int level) {
    return clazz >= 0 && clazz < classes && level >= 0 && level < WeaponInfo::levels;
}

} // namespace

Ref<WeaponInfo> WeaponInfo::get(int clazz, int level) {
    if (!isKnown(clazz, level)) return nullptr;
    // A reference into the cache, so the new object stays there and its request lives on between
    // calls.
    Ref<WeaponInfo>& weapon = hashWeapon()[clazz][level];
    if (!weapon) weapon = make<WeaponInfo>(clazz, level);
    // Set even while the picture is missing, so removeIdle() keeps a weapon that is still asked
    // for.
    weapon->used = GameCanvas::timeNow();
    if (!weapon->image)
        weapon->request.fetch([&](const PartRecord& record) { return weapon->take(record.picture, record.data); });
    return weapon->image ? weapon : nullptr;
}

void WeaponInfo::removeIdle() {
    constexpr int64_t idleFor = 300'000; // milliseconds
    for (auto& levels : hashWeapon())
        for (Ref<WeaponInfo>& weapon : levels)
            if (weapon && GameCanvas::timeNow() - weapon->used > idleFor) weapon = nullptr;
}

void WeaponInfo::removeAll() { hashWeapon() = {}; }

bool WeaponInfo::receive(int clazz, int level, ByteView picture, ByteView data) {
    if (!isKnown(clazz, level)) return false;
    Ref<WeaponInfo> weapon = hashWeapon()[clazz][level];
    // Not put in the cache: this one serves to judge the data and is then dropped.
    if (!weapon) weapon = make<WeaponInfo>(clazz, level);
    return weapon->take(picture, data);
}

bool WeaponInfo::take(ByteView picture, ByteView data) {
    // Four views of three signed offset pairs plus left and width: 32 bytes. Longer data passes,
    // and the rest is ignored.
    constexpr std::size_t dataSize = 4 * (3 * 2 + 2);
    if (data.size() < dataSize) return false;
    Ref<mImage> decoded = mImage::createImage(picture, request.name());
    if (!decoded) return false;
    // Assigned after both checks, so bad data leaves an earlier picture in use.
    image = decoded;
    myReader in(data);
    for (View& view : views) {
        for (auto& [x, y] : view.position) {
            x = static_cast<int8_t>(in.readByte());
            y = static_cast<int8_t>(in.readByte());
        }
        view.left = in.readUnsignedByte();
        view.width = in.readUnsignedByte();
    }
    return true;
}

void WeaponInfo::paint(mGraphics& g, int x, int y, int direction, int frame) const {
    const View& view = views.at(direction);
    auto [dx, dy] = view.position.at(std::min(frame, 2));
    g.drawRegion(image, view.left, 0, view.width, image->getHeight(), mGraphics::TRANS_NONE, x + dx, y + dy, 0,
                 Clip::On);
}

Ref<WPSplashInfo> WPSplashInfo::get(int clazz) {
    if (clazz < 0 || clazz >= classes) return nullptr;
    Ref<WPSplashInfo>& slash = slashes()[clazz];
    // Kept even if its files are missing, so they are not looked for on the next call.
    if (!slash) slash = make<WPSplashInfo>(clazz);
    return slash->image ? slash : nullptr;
}

WPSplashInfo::WPSplashInfo(int clazz) {
    std::string path = std::string("/wps/") + folders.at(clazz) + "/0";
    auto data = mImage::openFile(path + "_data");
    // Leaves image empty, which get() reports as no slash.
    if (!data) return;
    myReader in(*data);
    for (auto& row : table)
        for (Frame& frame : row) {
            frame.fromX = in.readUnsignedByte();
            frame.fromY = in.readUnsignedByte();
            frame.dx = in.readByte();
            frame.dy = in.readByte();
            frame.w = in.readUnsignedByte();
            frame.h = in.readUnsignedByte();
        }
    image = mImage::createImage(path + ".img");
}

void WPSplashInfo::paint(mGraphics& g, int x, int y, int direction, int frame) const {
    // Without this, at() below would throw for frame 8 and later.
    if (frame >= frames) return;
    const Frame& from = table.at(direction).at(frame);
    g.drawRegion(image, from.fromX, from.fromY, from.w, from.h, mGraphics::TRANS_NONE, x + from.dx, y + from.dy, 0,
                 Clip::On);
}

} // namespace duskhold
