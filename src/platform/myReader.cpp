/*
 * Takes big-endian numbers and texts off a byte view; multi-byte reads go through readBytes(),
 * which throws before the position moves.
 */
#include "platform/myReader.h"

#include "platform/Text.h"

#include <algorithm>
#include <stdexcept>

namespace duskhold {

uint64_t myReader::readBigEndian(int width) {
    uint64_t value = 0;
    for (uint8_t byte : readBytes(width)) value = value << 8 | byte;
    return value;
}

ByteView myReader::readBytes(int count) {
    ByteView bytes = data.subspan(position, checkedCount(count));
    position += count;
    return bytes;
}

int myReader::checkedCount(int count, int size) const {
    // Divides rather than multiplies, so a huge count can't overflow: with 5 bytes left and size
    // 2, 3 is refused.
    if (count < 0 || count > available() / size) throw std::out_of_range("more was announced than is there");
    return count;
}

std::string myReader::readUTF() {
    const int count = readShort();
    // A negative count throws in readBytes(). Of 5 announced bytes with 3 left, 3 are read and two
    // zeros appended.
    const ByteView bytes = readBytes(std::min(count, available()));
    std::string text = Text::repaired({reinterpret_cast<const char*>(bytes.data()), bytes.size()});
    return text.append(count - bytes.size(), '\0');
}

std::vector<std::string> myReader::readTexts(int count) {
    // Each text takes at least its 2-byte count, so an impossible number throws before anything is
    // allocated.
    std::vector<std::string> texts(checkedCount(count, 2));
    for (std::string& text : texts) text = readUTF();
    return texts;
}

} // namespace duskhold
