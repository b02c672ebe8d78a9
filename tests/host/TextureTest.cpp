/*
 * Checks that pictures survive being written as PNG and read back, and that bad data ends in an
 * empty result or an exception, not in a wrong picture. One test makes a small picture and
 * compares it pixel by pixel. Two others derive their bad input from good files, by cutting them
 * short, flipping bits or writing other sizes into the header. The last one reads a palette
 * picture given as bytes.
 */
#include "host/Texture.h"
#include "Folders.h"
#include "host/Files.h"

#include <gtest/gtest.h>

#include <random>

namespace duskhold::host {
namespace {

TEST(TextureTest, PngKeepsEveryPixel) {
    Texture texture(5, 3);
    uint8_t value = 0;
    for (Pixel& pixel : texture.writablePixels()) {
        // Fifteen pixels times 17 end at exactly 255, so no value comes twice. The channels run at
        // different multiples, cut to a byte: the second pixel is 34, 102, 221, 238. Swapped
        // channels, rows or columns would therefore show.
        value += 17;
        pixel = {uint8_t(value), uint8_t(value * 3), uint8_t(255 - value), uint8_t(value * 7)};
    }
    auto copy = Texture::fromPng(texture.toPng());
    ASSERT_TRUE(copy);
    EXPECT_EQ(copy->width(), 5);
    EXPECT_EQ(copy->height(), 3);
    EXPECT_TRUE(std::equal(texture.pixels().begin(), texture.pixels().end(), copy->pixels().begin()));
    EXPECT_THROW(texture.pixel(5, 0), std::out_of_range);
    EXPECT_THROW(texture.setPixel(0, -1, {}), std::out_of_range);
}

TEST(TextureTest, RefusesWhatIsNoPictureOrTooLarge) {
    Bytes good = Texture(4, 4).toPng();
    EXPECT_FALSE(Texture::fromPng({}));
    EXPECT_FALSE(Texture::fromPng(Bytes(100, 'x')));
    // The closing chunk of a PNG takes 12 bytes and holds no pixels. The cuts stop before it, so
    // each one lacks at least a byte that matters.
    for (std::size_t size = 1; size < good.size() - 12; size += 7)
        EXPECT_FALSE(Texture::fromPng(ByteView(good).first(size))) << size;

    // The size stands in the header, before anything is decoded.
    struct {
        uint32_t width, height;
    } sizes[] = {{0, 4}, {20000, 1}, {16000, 16000}, {0xffffffff, 0xffffffff}, {0x80000000, 1}};
    for (auto [width, height] : sizes) {
        Bytes png = good;
        for (int i = 0; i < 4; i++) {
            // Width and height are stored with the highest byte first: 20000 is 0x4e20 and becomes
            // 0, 0, 0x4e, 0x20.
            png[16 + i] = uint8_t(width >> (24 - 8 * i));
            png[20 + i] = uint8_t(height >> (24 - 8 * i));
        }
        EXPECT_FALSE(Texture::fromPng(png)) << width << "x" << height;
        // As int the last two widths are negative, 0xffffffff being -1, and must be refused just
        // like zero. 16000 by 16000 has sides shorter than 20000, but 256 million pixels.
        EXPECT_THROW(Texture(int(width), int(height)), std::length_error);
    }
}

// What a server sends or a disk spoils is refused at once or read as a picture of its size; it never holds up the
// program.
TEST(TextureTest, EndsWithDamagedPictures) {
    // The fixed seed gives the same damage in every run, so a failure can be repeated.
    std::mt19937 random(1);
    for (const char* name : {"statusarea", "newfocus", "chatpopup0", "levelup"}) {
        SCOPED_TRACE(name);
        auto png = readFile(test::resourceFolder() / "res/x2/interface" / (std::string(name) + ".png"));
        ASSERT_TRUE(png);
        auto whole = Texture::fromPng(*png);
        ASSERT_TRUE(whole);
        int refused = 0;
        for (std::size_t size = 0; size < png->size(); size++) {
            auto cut = Texture::fromPng(ByteView(*png).first(size));
            if (!cut)
                refused++;
            else // only what follows the last pixel is missing
                ASSERT_TRUE(std::ranges::equal(cut->pixels(), whole->pixels())) << size;
        }
        // One prefix is tried for each length below the whole, and at most 24 of them may still be
        // read.
        EXPECT_GE(refused, int(png->size()) - 24);

        for (int i = 0; i < 2000; i++) {
            Bytes damaged = *png;
            damaged[random() % damaged.size()] ^= 1 << random() % 8;
            // A flipped bit may leave a readable file, so refusal isn't demanded, only as many
            // pixels as the size promises.
            if (auto picture = Texture::fromPng(damaged)) {
                ASSERT_EQ(picture->pixels().size(), std::size_t(picture->width()) * picture->height());
            }
        }
    }
}

// Indexed colours with a transparent one, as picture editors write them.
TEST(TextureTest, ReadsTransparencyOfAPalette) {
    const Bytes png = {0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a, 0x00, 0x00, 0x00, 0x0d, 0x49, 0x48, 0x44,
                       0x52, 0x00, 0x00, 0x00, 0x03, 0x00, 0x00, 0x00, 0x01, 0x08, 0x03, 0x00, 0x00, 0x00, 0x2c,
                       0x3e, 0xe4, 0x86, 0x00, 0x00, 0x00, 0x09, 0x50, 0x4c, 0x54, 0x45, 0x00, 0xff, 0x00, 0xff,
                       0x00, 0x00, 0x00, 0x00, 0xff, 0x6c, 0xee, 0xab, 0x67, 0x00, 0x00, 0x00, 0x03, 0x74, 0x52,
                       0x4e, 0x53, 0x00, 0xff, 0x80, 0x84, 0xea, 0xba, 0x8c, 0x00, 0x00, 0x00, 0x0c, 0x49, 0x44,
                       0x41, 0x54, 0x78, 0x9c, 0x63, 0x60, 0x60, 0x64, 0x02, 0x00, 0x00, 0x08, 0x00, 0x04, 0x36,
                       0xe0, 0xb0, 0xa6, 0x00, 0x00, 0x00, 0x00, 0x49, 0x45, 0x4e, 0x44, 0xae, 0x42, 0x60, 0x82};
    auto texture = Texture::fromPng(png);
    ASSERT_TRUE(texture);
    // Only the alpha counts here, as the colour of a wholly clear pixel can't be seen.
    EXPECT_EQ(texture->pixel(0, 0).alpha, 0);
    EXPECT_EQ(texture->pixel(1, 0), (Pixel{255, 0, 0, 255}));
    EXPECT_EQ(texture->pixel(2, 0), (Pixel{0, 0, 255, 128}));
}

} // namespace
} // namespace duskhold::host
