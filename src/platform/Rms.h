#pragma once

#include "host/Bytes.h"

#include <chrono>
#include <filesystem>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace duskhold {

// The tab's records: what it keeps on the device, small pieces of data under a name, one file for each. What the
// server sends at one zoom is kept apart from the same thing at another. Only the size of the window is kept once
// for all tabs.
class Rms {
public:
    // The tab's own folder. Other files that belong to the tab lie there too.
    static std::filesystem::path storageFolder();

    // Puts the whole record in the place of the old one. Throws when it can't be written; the old one then stays.
    static void saveRMS(const std::string& name, ByteView data);
    // Empty when there is no such record, or when it can't be read. The first tab also finds the records of an
    // older installation.
    static std::optional<Bytes> loadRMS(const std::string& name);

    // The same, but a record that can't be written now, as on a full disk, waits in memory: it is read from there,
    // and written by saveWaiting. The log says so. What the server can send again does not wait.
    static void saveIfPossible(const std::string& name, ByteView data);
    // Tries again to write what waits.
    static void saveWaiting();
    // A record of one byte, -128 to 127, with the same care.
    static void saveRMSInt(const std::string& name, int x);
    // A record of one text, with the same care.
    static void saveRMSString(const std::string& name, std::string_view text);
    // -1 when there is no such record.
    static int loadRMSInt(const std::string& name);

    // False when it is still there.
    static bool deleteRecord(const std::string& name);
    // Deletes what a client that was killed has left half written, here and among the secrets. False when some of
    // it is still there.
    static bool deleteUnfinished(std::chrono::minutes age);
    // Deletes everything that the server may have deleted: all but the account, the player's settings and the
    // day's spending.
    static void deleteRecordCompareToName();
    // Deletes the files of the tab's folder whose name does not pass the test. False when one is still there.
    static bool deleteAllBut(const std::function<bool(std::string_view)>& isKept);

private:
    static std::filesystem::path fileOf(const std::string& name);
};

} // namespace duskhold
