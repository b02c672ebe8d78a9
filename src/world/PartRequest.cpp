/*
 * Keeps downloaded pictures on the device. PartRequest::fetch calls stored first, and where that
 * gives nothing usable it goes on to askServer; PartRecord sets the layout of the bytes.
 */
#include "world/PartRequest.h"

#include "net/GlobalService.h"
#include "platform/Rms.h"
#include "platform/myReader.h"
#include "platform/myWriter.h"

namespace duskhold {

std::string PartRecord::key(int type, int id) {
    return "img_data_char_" + std::to_string(type) + "_" + std::to_string(id);
}

PartRecord PartRecord::read(ByteView bytes) {
    // Copies are needed because the views point into bytes that stored frees when it returns.
    auto copy = [](ByteView part) { return Bytes(part.begin(), part.end()); };
    myReader in(bytes);
    in.readShort(); // the version
    PartRecord record;
    record.picture = copy(in.readBytes(in.readInt()));
    record.data = copy(in.readBytes(in.readShort()));
    return record;
}

// The order must match read: version, picture length as an int, picture, data length as a short,
// data.
Bytes PartRecord::write(ByteView picture, ByteView data) {
    myWriter out;
    out.writeShort(static_cast<int>(picture.size()));
    out.writeInt(static_cast<int>(picture.size()));
    out.write(picture);
    out.writeShort(static_cast<int>(data.size()));
    out.write(data);
    return out.takeData();
}

std::optional<PartRecord> PartRequest::stored() const {
    auto bytes = Rms::loadRMS(name());
    if (!bytes) return std::nullopt;
    try {
        return PartRecord::read(*bytes);
    } catch (const std::exception&) {
        // Deleting the broken record keeps it from being read again.
        forget();
        return std::nullopt;
    }
}

void PartRequest::forget() const { Rms::deleteRecord(name()); }

void PartRequest::askServer() const { GlobalService::load_image_data_part_char(type, id); }

} // namespace duskhold
