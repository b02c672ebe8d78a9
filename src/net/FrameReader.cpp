/*
 * Cuts a byte stream into messages, keeping a half-read header or payload in its fields between
 * calls. next takes one frame at most and leaves the bytes behind it untouched and still
 * enciphered, so a key installed after a message holds from the following frame on.
 */
#include "net/FrameReader.h"

#include "net/Cmd_Message.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

namespace duskhold {

namespace {
constexpr uint8_t escape = 126;
// What is reserved at once for a payload; a longer one grows as its bytes come.
constexpr uint32_t trustedLength = 1 << 16;
} // namespace

// Needs the first header byte, already deciphered. The longest form, 2 + 4, just fills `header`.
FrameReader::Header FrameReader::headerForm() const {
    if (sender == Sender::Client || !cipher.hasKey()) return {};
    if (header[0] == escape) return {.command = 2, .length = 4};
    switch (static_cast<int8_t>(header[0])) {
    case Cmd_Message::CHECK_UPDATE_DATA:
    case Cmd_Message::LOAD_IMAGE_DATA_PART_CHAR:
    case Cmd_Message::LOAD_IMAGE: return {.command = 1, .length = 4};
    default: return {};
    }
}

void FrameReader::readHeader(ByteView& bytes) {
    while (!bytes.empty()) {
        uint8_t& byte = header[headerSize++] = bytes.front();
        bytes = bytes.subspan(1);
        cipher.decipher({&byte, 1});
        Header form = headerForm();
        if (headerSize < form.command + form.length) continue;

        length = 0;
        // The high byte comes first: 1, 44 is 300.
        for (int i = form.command; i < headerSize; ++i) length = length << 8 | header[i];
        if (length > maxLength) throw std::length_error("Invalid game packet length.");
        // The last command byte counts, which after the escape is the second.
        message.command = static_cast<int8_t>(header[form.command - 1]);
        message.payload.reserve(std::min(length, trustedLength));
        isInPayload = true;
        return;
    }
}

std::optional<Message> FrameReader::next(ByteView& bytes) {
    if (!isInPayload) readHeader(bytes);
    if (!isInPayload) return {};

    Bytes& payload = message.payload;
    std::size_t had = payload.size();
    ByteView part = bytes.first(std::min(bytes.size(), length - had));
    payload.insert(payload.end(), part.begin(), part.end());
    bytes = bytes.subspan(part.size());
    // Only the new bytes: a second pass would garble the earlier ones and move the key position
    // too far.
    cipher.decipher(std::span(payload).subspan(had));
    if (payload.size() < length) return {};

    isInPayload = false;
    headerSize = 0;
    // Leaves an empty message, as `had` must start at 0 for the next frame.
    return std::exchange(message, {});
}

} // namespace duskhold
