#pragma once

#include "host/Bytes.h"
#include "world/AskAgain.h"

#include <optional>
#include <string>

namespace duskhold {

// A downloaded picture with the data that places it, as the device keeps it.
struct PartRecord {
    Bytes picture;
    Bytes data;

    // `type` is a kind of character part, or 50 + class for a weapon, or 110 to 113 for an effect.
    static std::string key(int type, int id);
    // Throws where the bytes end too early.
    static PartRecord read(ByteView bytes);
    // Begins with the version: the low 16 bits of the picture's size, which the server compares with its own.
    static Bytes write(ByteView picture, ByteView data);
};

// Asks for one downloaded picture: looks on the device first, then asks the server. A record that can't be used is
// deleted.
class PartRequest {
public:
    PartRequest(int type, int id) : type(type), id(id) {}

    // The name of the record, and of the picture in it.
    std::string name() const { return PartRecord::key(type, id); }

    // Calls use(record) when there is one, which says whether it is any good.
    template <class Use> void fetch(Use use) {
        if (!request.isTime()) return;
        if (std::optional<PartRecord> record = stored()) {
            if (use(*record)) return;
            forget();
        }
        askServer();
    }

private:
    std::optional<PartRecord> stored() const;
    void forget() const;
    void askServer() const;

    int type, id;
    AskAgain request;
};

} // namespace duskhold
