/*
 * Fixes the byte layout of the streams and what the reader does when data runs out. Numbers have
 * their high byte first, and a text is its UTF-8 bytes after a two-byte length. A single byte
 * missing at the end reads as 0, whereas a short, or a text without its length, throws.
 */
#include "platform/myReader.h"
#include "platform/myWriter.h"

#include <gtest/gtest.h>

namespace duskhold {
namespace {

TEST(StreamTest, WritesBigEndian) {
    myWriter out;
    out.writeByte(-1);
    out.writeBoolean(true);
    // 70000 is 0x11170, of which the low 16 bits stay: 0x11, 0x70.
    out.writeShort(70000);
    out.writeInt(-2);
    out.writeLong(0x0102030405060708);
    out.writeUTF("é");
    out.writeUTF("");
    EXPECT_EQ(out.getData(), (Bytes{0xFF, 1, 0x11, 0x70, 0xFF, 0xFF, 0xFF, 0xFE, 1,    2, 3,
                                    4,    5, 6,    7,    8,    0,    2,    0xC3, 0xA9, 0, 0}));
    // The length is a signed short, so 32767 bytes is the most it can hold.
    EXPECT_THROW(out.writeUTF(std::string(32768, 'a')), std::length_error);
}

TEST(StreamTest, ReadsWhatWasWritten) {
    Bytes data{0xFF, 0xFF, 0xFF, 0xFE, 0xFF, 0xFE, 0xFF, 0xFF, 0xFF, 0xFE, 0x80, 1, 0, 2, 0xC3, 0xA9};
    myReader in(data);
    EXPECT_EQ(in.readByte(), -1);
    EXPECT_EQ(in.readUnsignedByte(), 255);
    EXPECT_EQ(in.readShort(), -2);
    EXPECT_EQ(in.readUnsignedShort(), 65534);
    EXPECT_EQ(in.readInt(), -2);
    // The byte here is 0x80 and the next is 1: not every value other than zero is true.
    EXPECT_FALSE(in.readBoolean());
    EXPECT_TRUE(in.readBoolean());
    EXPECT_EQ(in.readUTF(), "é");
}

TEST(StreamTest, OnlyASingleByteMayBeMissing) {
    Bytes data{7};
    myReader in(data);
    EXPECT_THROW(in.readShort(), std::out_of_range);
    // The failed read has not used up the one byte there is.
    EXPECT_EQ(in.readByte(), 7);
    EXPECT_EQ(in.readByte(), 0);
    EXPECT_FALSE(in.readBoolean());
    EXPECT_EQ(in.available(), 0);
}

TEST(StreamTest, AnnouncedLengthsAreCheckedAgainstWhatIsThere) {
    // The length 0x8000 is -32768.
    Bytes negative{0x80, 0, 65};
    EXPECT_THROW(myReader(negative).readUTF(), std::out_of_range);
    Bytes ten(10);
    myReader in(ten);
    // 5 elements of 2 bytes need exactly the 10 there are; 6 would need 12.
    EXPECT_EQ(in.checkedCount(5, 2), 5);
    EXPECT_THROW(in.checkedCount(6, 2), std::out_of_range);
    EXPECT_THROW(in.checkedCount(-1), std::out_of_range);
}

TEST(StreamTest, ATextThatIsCutShortIsFilledUp) {
    Bytes data{0, 5, 65, 66, 67};
    myReader in(data);
    // Three of five bytes are there and two zeros fill up. The explicit 5 keeps them in the
    // expected string, which would otherwise end at the first.
    EXPECT_EQ(in.readUTF(), std::string("ABC\0\0", 5));
    EXPECT_EQ(in.readByte(), 0);
    EXPECT_THROW(in.readUTF(), std::out_of_range) << "there is no other";
}

TEST(StreamTest, MalformedTextIsRepaired) {
    Bytes data{0, 3, 'a', 0xFF, 'b'};
    // The bad byte becomes one replacement character, and the letters around it stay.
    EXPECT_EQ(myReader(data).readUTF(), "a\uFFFDb");
}

} // namespace
} // namespace duskhold
