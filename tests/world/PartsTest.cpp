// What becomes of the pictures of characters and weapons that the server sends, and of those that the device
// keeps.
#include "Folders.h"
#include "app/Client.h"
#include "app/GameCanvasMeasures.h"
#include "handlers/ReadMessenge.h"
#include "net/GlobalMessageHandler.h"
#include "platform/myWriter.h"
#include "practice/Pictures.h"
#include "skills/ImageEffect.h"
#include "world/CharPartInfo.h"
#include "world/MainObject.h"
#include "world/WeaponInfo.h"

#include <gmock/gmock.h>

namespace duskhold::test {
namespace {

// One kind stands for the body parts and one for the weapons, since the two are kept in separate
// tables. Kinds from firstKind on are weapons, and the difference from it is the weapon's class.
constexpr int hat = CharPartInfo::HAT, sword = WeaponInfo::firstKind;

// Plays the server by handing raw replies to the message handler, then looks at the two places
// where a picture can end up: on the screen, and in the record store of the device.
class PartsTest : public testing::Test {
protected:
    // Draws a part or a weapon, and nothing else.
    struct Easel : PlainScreen {
        // Painting is also what looks a picture up, so drawing something that is missing counts as
        // asking for it.
        void paint(mGraphics& g) override {
            PlainScreen::paint(g);
            constexpr int x = 100, y = 100;
            if (kind < WeaponInfo::firstKind)
                CharPartInfo::get(kind, id).paint(g, x, y, MainObject::DIR_DOWN, 0);
            else if (kind == ImageEffect::KIND)
                g.drawImage(ImageEffect::setImage(id), x, y);
            else if (auto weapon = WeaponInfo::get(kind - WeaponInfo::firstKind, id))
                weapon->paint(g, x, y, MainObject::DIR_DOWN, 0);
        }
        int kind = hat, id = 200; // a hat that there is not
    };

    PartsTest() {
        // The easel starts with an id that has no picture, so what is captured here is the bare
        // background that isDrawn compares with.
        easel->Show();
        empty = client.stage.picture();
    }

    // Not a mere query: it points the easel at the part and paints it, which loads a stored record
    // or asks for a missing one. Tests depend on when they call it.
    bool isDrawn(int kind, int id) {
        easel->kind = kind;
        easel->id = id;
        return !std::ranges::equal(client.stage.picture()->pixels(), empty->pixels());
    }
    // Reads the record store directly, past the tables in memory, and so does not count as a look
    // at the part.
    std::optional<Bytes> stored(int kind, int id) { return Rms::loadRMS(PartRecord::key(kind, id)); }

    // A broken payload may throw in the handler. That is no failure here; what counts is the state
    // it leaves, which the tests check afterwards.
    void receive(Bytes payload) {
        try {
            make<GlobalMessageHandler>()->onMessage({Cmd_Message::LOAD_IMAGE_DATA_PART_CHAR, std::move(payload)});
        } catch (const std::exception&) { // as the session does
        }
    }
    Bytes reply(int kind, int id) const {
        // The picture is that of part 0 whatever id is asked for; only the number in the header
        // differs.
        auto part = *pictures.part(mGraphics::zoomLevel(), kind, 0);
        return reply(kind, id, part.png, part.data);
    }
    // The layout is one byte of kind, two of id, four for the length of the picture, then the
    // picture. The data has no length of its own and runs to the end of the message.
    static Bytes reply(int kind, int id, ByteView png, ByteView data) {
        myWriter out;
        out.writeByte(kind);
        out.writeShort(id);
        out.writeInt(static_cast<int>(png.size()));
        out.write(png);
        out.write(data);
        return out.takeData();
    }

    Client client;
    practice::Pictures pictures{test::resourceFolder() / "practice"};
    Ref<Easel> easel = make<Easel>();
    std::shared_ptr<host::Texture> empty;
};

TEST_F(PartsTest, WhatArrivesIsDrawnAndKept) {
    for (int kind : {hat, sword}) {
        SCOPED_TRACE(kind);
        EXPECT_FALSE(isDrawn(kind, 1));
        receive(reply(kind, 1));
        EXPECT_TRUE(isDrawn(kind, 1));
        EXPECT_TRUE(stored(kind, 1));
    }
    // Emptying both tables leaves only the device's records, so the drawing that follows proves
    // that they can be read back.
    CharPartInfo::removeAll();
    WeaponInfo::removeAll();
    EXPECT_TRUE(isDrawn(hat, 1) && isDrawn(sword, 1));
}

TEST_F(PartsTest, TheServerAddsEffectsToThePackagedOnes) {
    constexpr int effect = ImageEffect::KIND, added = 999;
    // Any valid picture will do for an effect, so the hat's is borrowed. Effects come without
    // data.
    const Bytes png = pictures.part(mGraphics::zoomLevel(), hat, 0)->png;
    receive(reply(effect, added, png, {}));
    EXPECT_FALSE(isDrawn(effect, added)) << "nobody had asked";
    // The check before this has asked for the effect, so this reply is expected, and it is turned
    // down only because its 200 bytes are no picture. The request must survive that, or the good
    // reply after it would be dropped as well.
    receive(reply(effect, added, Bytes(200, 7), {}));
    EXPECT_FALSE(isDrawn(effect, added) || stored(effect, added));
    receive(reply(effect, added, png, {}));
    EXPECT_TRUE(isDrawn(effect, added));
    ImageEffect::removeAll();
    EXPECT_TRUE(isDrawn(effect, added)) << "the device keeps it";
}

TEST_F(PartsTest, UselessRepliesChangeNothing) {
    for (int kind : {hat, sword}) {
        auto part = *pictures.part(mGraphics::zoomLevel(), kind, 0);
        auto& [png, data] = part;
        const Bytes whole = reply(kind, 1), noPicture(200, 7);
        Bytes longer = whole, negative = whole;
        // The length begins at offset 3, after the kind and the id. A first byte of 0x7F makes it
        // about two billion, and 0xFF makes it negative.
        longer[3] = 0x7F, negative[3] = 0xFF;
        struct {
            const char* name;
            Bytes payload;
        } cases[] = {
            {"nothing", {}},
            {"cut in the number", {whole.begin(), whole.begin() + 2}},
            {"cut in the picture", {whole.begin(), whole.begin() + 100}},
            {"picture longer than the message", longer},
            {"picture of negative length", negative},
            {"no picture", reply(kind, 1, {}, data)},
            {"garbage for a picture", reply(kind, 1, noPicture, data)},
            {"one byte of data too few", reply(kind, 1, png, ByteView(data).first(data.size() - 1))},
            {"negative id", reply(kind, -1, png, data)},
            {"id beyond the table", reply(kind, 256, png, data)},
            {"kind between the parts and the weapons", reply(7, 1, png, data)},
            {"class that there is not", reply(54, 1, png, data)},
        };
        for (auto& [name, payload] : cases) {
            SCOPED_TRACE(std::to_string(kind) + ": " + name);
            receive(payload);
            EXPECT_FALSE(isDrawn(kind, 1));
            EXPECT_FALSE(stored(kind, 1));
        }
        receive(whole);
        EXPECT_TRUE(isDrawn(kind, 1));
        // The same replies once more, now with a good picture in place: a bad one must not push it
        // out.
        for (auto& [name, payload] : cases) receive(payload);
        EXPECT_TRUE(isDrawn(kind, 1)) << "the old one stays";
    }
}

// At the first login the server sends what everybody may wear.
TEST_F(PartsTest, WhatNobodyLooksAtIsOnTheDeviceOnly) {
    for (int kind : {hat, sword}) {
        SCOPED_TRACE(kind);
        receive(reply(kind, 1));
        Bytes record = stored(kind, 1).value();
        // Nobody has drawn the part yet, so the record is its only copy. With the record gone
        // nothing can be drawn, which shows that the reply was not held in memory.
        Rms::deleteRecord(PartRecord::key(kind, 1));
        EXPECT_FALSE(isDrawn(kind, 1));
        receive(reply(kind, 1));
        EXPECT_EQ(stored(kind, 1), record);
    }
}

TEST_F(PartsTest, ANewerPictureTakesThePlaceOfTheOldOne) {
    for (int kind : {hat, sword}) {
        SCOPED_TRACE(kind);
        receive(reply(kind, 1));
        EXPECT_TRUE(isDrawn(kind, 1));
        // Taken right after the old part was drawn, to compare with the screen once the newer one
        // has arrived.
        auto old = client.stage.picture();
        auto part = *pictures.part(mGraphics::zoomLevel(), kind, 0);
        auto newer = host::Texture::fromPng(part.png);
        // Swapping two colours changes the picture but not its size, so the old data still fits
        // it.
        for (host::Pixel& pixel : newer->writablePixels()) std::swap(pixel.red, pixel.blue);
        receive(reply(kind, 1, newer->toPng(), part.data));
        EXPECT_TRUE(isDrawn(kind, 1));
        EXPECT_FALSE(std::ranges::equal(client.stage.picture()->pixels(), old->pixels()));
        EXPECT_EQ(PartRecord::read(*stored(kind, 1)).picture, newer->toPng());
    }
}

TEST_F(PartsTest, ARecordThatCannotBeUsedMakesRoomForANewOne) {
    for (int kind : {hat, sword}) {
        auto part = *pictures.part(mGraphics::zoomLevel(), kind, 0);
        auto& [png, data] = part;
        const Bytes whole = PartRecord::write(png, data), noPicture(200, 7);
        const Bytes cases[] = {
            {},
            {whole.begin(), whole.begin() + 4},
            {whole.begin(), whole.begin() + whole.size() / 2},
            {whole.begin(), whole.end() - 1},
            PartRecord::write(noPicture, data),
            PartRecord::write(png, ByteView(data).first(20)),
        };
        // Each broken record gets an id of its own, so that no case meets what an earlier one left
        // in memory.
        for (int id = 0; id < static_cast<int>(std::size(cases)); ++id) {
            SCOPED_TRACE(std::to_string(kind) + ", case " + std::to_string(id));
            Rms::saveRMS(PartRecord::key(kind, id), cases[id]);
            // The look has to come before the check of the store, because it is the failed loading
            // that deletes the record. If the record stayed, it would stand in the way of the
            // reply.
            EXPECT_FALSE(isDrawn(kind, id));
            EXPECT_FALSE(stored(kind, id));
            receive(reply(kind, id));
            EXPECT_TRUE(isDrawn(kind, id));
        }
    }
}

TEST_F(PartsTest, WhatIsMissingIsAskedForLessAndLessOften) {
    constexpr int anHour = 3600;
    std::vector<int> seconds;
    AskAgain request;
    // Each round is one second of game time, and the seconds at which a request is due are
    // collected.
    for (int second = 0; second <= anHour; ++second, GameCanvas::timeNow() += 1000)
        if (request.isTime()) seconds.push_back(second);
    // The pauses are 4, 8 and 16 seconds. Doubling without end would ask at 2044 seconds and then
    // not before 4092, so the check on the last request demands an upper limit to the pause.
    EXPECT_THAT(std::vector(seconds.begin(), seconds.begin() + 4), testing::ElementsAre(0, 4, 12, 28));
    EXPECT_GT(seconds.back(), anHour - 600) << "an answer may still be lost";
    EXPECT_LT(seconds.size(), 25u);
}

// Otherwise a client that runs for days would hold what thousands of strangers wore. On every screen.
TEST_F(PartsTest, PartsThatNobodyWearsAnyMoreAreDropped) {
    for (int kind : {hat, sword}) {
        SCOPED_TRACE(kind);
        receive(reply(kind, 1));
        ASSERT_TRUE(isDrawn(kind, 1));
        // Without its record a part that was dropped cannot be loaded again, so isDrawn shows
        // whether it is still in memory.
        Rms::deleteRecord(PartRecord::key(kind, 1));
        auto pass = [&](int seconds) {
            easel->id = 200; // looks at something else
            host::HeldClock::advance(seconds);
            // Put at 199 so that the single tick after it is enough for the clearing out, without
            // running hundreds of them.
            GameCanvas::gameTick() = 199;
            client.tick();
        };
        // After 299 seconds without a look the part must still be there; after a further 301 it
        // must be gone.
        pass(299);
        EXPECT_TRUE(isDrawn(kind, 1));
        pass(301);
        EXPECT_FALSE(isDrawn(kind, 1));
    }
}

} // namespace
} // namespace duskhold::test
