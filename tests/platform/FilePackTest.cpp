/*
 * Builds small packs in memory and reads them back, whole and cut short.
 */
#include "platform/FilePack.h"
#include "platform/myWriter.h"

#include <gtest/gtest.h>

namespace duskhold {
namespace {

struct Entry {
    std::string name;
    Bytes data;
};

// Layout: a count byte; for each entry a name length, the encoded name and a two-byte size; then
// all contents joined and encoded as one block.
Bytes packed(const std::vector<Entry>& entries) {
    myWriter out;
    Bytes data;
    out.writeByte(static_cast<int>(entries.size()));
    for (const Entry& entry : entries) {
        Bytes name(entry.name.begin(), entry.name.end());
        FilePack::encode(name);
        out.writeByte(static_cast<int>(name.size()));
        out.write(name);
        out.writeShort(static_cast<int>(entry.data.size()));
        data.insert(data.end(), entry.data.begin(), entry.data.end());
    }
    FilePack::encode(data);
    out.write(data);
    return out.takeData();
}

TEST(FilePackTest, FindsFilesByTheirWholeName) {
    Bytes picture(20, 7), positions{1, 2, 3, 4, 5};
    // Of two entries with the same name the first wins, and an empty file is not a missing one.
    FilePack pack(packed({{"1.png", picture}, {"1.d", positions}, {"1.d", {9}}, {"empty", {}}}));
    EXPECT_EQ(pack.loadData("1.png"), picture);
    EXPECT_EQ(pack.loadData("1.d"), positions);
    EXPECT_EQ(pack.loadData("empty"), Bytes());
    EXPECT_FALSE(pack.loadData("1"));
    EXPECT_FALSE(FilePack(Bytes{0}).loadData("1.d"));
}

TEST(FilePackTest, RefusesAPackThatIsShorterThanItSays) {
    // 19 bytes: the count, two headers of 4 and 10 of content. The constructor itself must throw
    // for 1 to 18.
    Bytes pack = packed({{"a", Bytes(5)}, {"b", Bytes(5)}});
    for (std::size_t length = 1; length < pack.size(); ++length)
        EXPECT_THROW(FilePack(ByteView(pack).first(length)), std::out_of_range) << length;
    // 0x80 is -128 when signed and 128 when not; neither fits the two bytes that follow.
    Bytes negativeName{1, 0x80, 0, 0};
    EXPECT_THROW(FilePack{negativeName}, std::out_of_range);
}

} // namespace
} // namespace duskhold
