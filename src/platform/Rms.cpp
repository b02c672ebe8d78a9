#include "platform/Rms.h"

#include "automation/ResourceQuality.h"
#include "host/CommandLine.h"
#include "host/Files.h"
#include "host/Log.h"
#include "host/Secrets.h"
#include "platform/PerTab.h"
#include "platform/myWriter.h"

#include <algorithm>
#include <map>

namespace duskhold {

namespace {

// A record of an installation whose data folder bears an older name.
std::optional<Bytes> readOlder(const std::string& record) {
    constexpr std::string_view name = "Vkrpeak", olderName = "PARVENKO";
    std::string folder = host::dataFolder();
    std::size_t at = folder.find(name);
    if (at == std::string::npos) return {};
    for (; at != std::string::npos; at = folder.find(name, at)) folder.replace(at, name.size(), olderName);
    return host::readFile(std::filesystem::path(folder) / record);
}

std::filesystem::path folderOf(int tab) {
    std::string slot = "slot" + std::to_string(tab + 1);
    // The self-test never touches what is the player's.
    if (host::hasOption("-vkr-five-tabs-smoke")) return "Audit/Validation/FiveTabsRuntime/" + slot;
    return tab == 0 ? host::dataFolder() : host::dataFolder() / "tabs" / slot;
}

// The size of the window, which all tabs share: the first one sets it at the start.
constexpr std::string_view windowRecord = "levelScreenDV";

// What could not be written yet, the latest of each record.
using Records = std::map<std::string, Bytes>;
PerTab<Records> waiting;

Records& waitingWith(const std::string& name) { return waiting.of(name == windowRecord ? 0 : runningTab()); }

} // namespace

std::filesystem::path Rms::storageFolder() { return folderOf(runningTab()); }

std::filesystem::path Rms::fileOf(const std::string& name) {
    if (name == windowRecord) return folderOf(0) / name;
    bool isForOneZoom = ResourceQuality::IsDownloadedCache(name);
    return storageFolder() /
           (isForOneZoom ? "zoom" + std::to_string(ResourceQuality::ServerZoom()) + "_" + name : name);
}

void Rms::saveRMS(const std::string& name, ByteView data) {
    bool isReplaceable = ResourceQuality::IsDownloadedCache(name);
    host::writeFile(fileOf(name), data, isReplaceable ? host::Durability::Cache : host::Durability::Disk);
    waitingWith(name).erase(name);
}

std::optional<Bytes> Rms::loadRMS(const std::string& name) {
    const Records& unwritten = waitingWith(name);
    if (auto record = unwritten.find(name); record != unwritten.end()) return record->second;
    try {
        auto record = host::readFile(fileOf(name));
        bool mayBeOlder = runningTab() == 0 && !ResourceQuality::IsDownloadedCache(name);
        return record || !mayBeOlder ? record : readOlder(name);
    } catch (const std::system_error& error) {
        host::logWarning(error.what());
        return {};
    }
}

void Rms::saveRMSInt(const std::string& name, int x) { saveIfPossible(name, Bytes{static_cast<uint8_t>(x)}); }

void Rms::saveRMSString(const std::string& name, std::string_view text) {
    myWriter out;
    out.writeUTF(text);
    saveIfPossible(name, out.getData());
}

void Rms::saveIfPossible(const std::string& name, ByteView data) {
    if (auto old = loadRMS(name); old && std::ranges::equal(*old, data)) return;
    try {
        saveRMS(name, data);
    } catch (const std::system_error& error) {
        host::logWarning(error.what());
        constexpr std::size_t most = 100; // the server names some of them
        Records& unwritten = waitingWith(name);
        const bool isKept = unwritten.size() < most || unwritten.contains(name);
        if (isKept && !ResourceQuality::IsDownloadedCache(name)) unwritten[name] = Bytes(data.begin(), data.end());
    }
}

void Rms::saveWaiting() {
    for (const auto& [name, data] : Records(waiting())) {
        try {
            saveRMS(name, data);
        } catch (const std::system_error&) {
            // The log has told of it.
        }
    }
}

int Rms::loadRMSInt(const std::string& name) {
    auto data = loadRMS(name);
    return data && !data->empty() ? static_cast<int8_t>(data->front()) : -1;
}

bool Rms::deleteRecord(const std::string& name) {
    waitingWith(name).erase(name);
    return host::removeFile(fileOf(name));
}

bool Rms::deleteUnfinished(std::chrono::minutes age) try {
    const bool isDone = host::removeUnfinished(storageFolder(), age);
    return host::removeUnfinished(host::secretFolder(), age) && isDone;
} catch (const std::system_error& error) {
    host::logWarning(error.what());
    return false;
}

void Rms::deleteRecordCompareToName() {
    constexpr std::string_view kept[] = {"isLowDevice",   "isQty",    "user_pass",  "accountServer",
                                         "isIndexServer", "isVolume", windowRecord, "mod_settings_v7"};
    deleteAllBut([&](std::string_view file) {
        return file.starts_with("vkr_") || std::find(std::begin(kept), std::end(kept), file) != std::end(kept);
    });
}

bool Rms::deleteAllBut(const std::function<bool(std::string_view)>& isKept) {
    std::erase_if(waiting(), [&](const auto& record) { return !isKept(record.first); });
    auto folder = storageFolder();
    bool isDone = true;
    for (const std::string& file : host::listFiles(folder))
        if (!isKept(file)) isDone &= host::removeFile(folder / file);
    return isDone;
}

} // namespace duskhold
