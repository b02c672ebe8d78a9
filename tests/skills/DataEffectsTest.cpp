// Animations that the server describes: what becomes of damaged ones, and how they run.
#include "app/Client.h"
#include "app/GameCanvasMeasures.h"
#include "game/LoadMap.h"
#include "handlers/ReadMessenge.h"
#include "host/Texture.h"
#include "platform/mSystem.h"
#include "platform/myWriter.h"
#include "skills/DataEffect.h"
#include "skills/DataSkillEff.h"
#include "skills/EffectAuto.h"
#include "skills/GameData.h"
#include "skills/ImageEffectAuto.h"
#include "world/PartRequest.h"

namespace duskhold::test {
namespace {

// Writes animations as the server sends them and checks what the client accepts, keeps and draws.
// animation() makes the bytes, receive() sends them with a picture through the message reader, and
// shown() reads back from the screen which frame was drawn, which run() strings together over
// several ticks. Loaded animations and the records on the device are both kept under this id, so
// the steps of a test build on each other: ask, receive, forget what is loaded, ask again.
constexpr int id = 900; // that the client isn't packaged with

// What the server writes: an animation that hangs on somebody, one that runs by itself, and how a pet moves. Each
// has four frames, which show the same 20 by 30 pixels, `dy` below their place.
enum Form { ATTACHED, RUNNING, PET };
// The layout is one piece with its size, then the frames, then the order in which they are shown.
// The forms differ in small ways that a reader has to know: RUNNING has no two extra bytes per
// frame and counts its order in a short instead of a byte, and PET has eight lists in place of one
// order.
Bytes animation(Form form, int dy = 0) {
    constexpr int frames = 4;
    myWriter out;
    out.writeByte(1);
    for (int value : {0, 0, 0, 20, 30}) out.writeByte(value);
    out.writeShort(frames);
    for (int frame = 0; frame < frames; ++frame) {
        out.writeByte(1);
        // Moves each frame 2 pixels further right than the one before. That is the only difference
        // between them, and shown() tells them apart by it.
        out.writeShort(2 * frame);
        out.writeShort(dy);
        out.writeByte(0);
        if (form != RUNNING) out.write(Bytes{0, 0});
    }
    if (form == PET) {
        out.writeShort(0);
        for (int8_t i = 0; i < 8; ++i) { // i + 1 steps, which are all i
            out.writeByte(i + 1);
            // Parentheses matter here: they give i + 1 bytes of the value i, while the braces used
            // for the frames above list the bytes themselves.
            out.write(Bytes(i + 1, i));
        }
        return out.takeData();
    }
    form == ATTACHED ? out.writeByte(frames) : out.writeShort(frames);
    for (int frame = 0; frame < frames; ++frame) out.writeShort(frame);
    // A tail of zeros, 4 bytes or 2. The test for damaged data counts these as unused and doesn't
    // cut inside them.
    out.write(Bytes(form == ATTACHED ? 4 : 2, 0));
    return out.takeData();
}

class DataEffectsTest : public testing::Test {
protected:
    // Draws whatever the test has put into `draw` over a plain screen. Until shown() is first
    // called `draw` is empty, and calling an empty std::function would throw.
    struct Easel : PlainScreen {
        void paint(mGraphics& g) override {
            PlainScreen::paint(g);
            if (draw) draw(g);
        }
        std::function<void(mGraphics&)> draw;
    };

    DataEffectsTest() { easel->Show(); }

    static Bytes png() {
        // Larger than the 20 by 30 piece that is cut from it and white throughout, so every pixel
        // of a drawn frame is white.
        host::Texture white(64, 64);
        for (host::Pixel& pixel : white.writablePixels()) pixel = {255, 255, 255, 255};
        return white.toPng();
    }
    // The picture has its size in front, but the animation has none and simply runs to the end of
    // the message. Data that was cut short therefore arrives as a shorter message.
    static void receive(int kind, const Bytes& data) {
        myWriter out;
        out.writeByte(kind);
        out.writeShort(id);
        out.writeInt(static_cast<int>(png().size()));
        out.write(png());
        out.write(data);
        myReader in(out.getData());
        make<ReadMessenge>()->loadImageDataCharPart(in);
    }
    static bool isStored(int kind) { return bool(Rms::loadRMS(PartRecord::key(kind, id))); }

    // The number of the frame that is drawn at (0, 0): each lies 2 pixels further to the right. -1 for none.
    int shown(std::function<void(mGraphics&)> draw) {
        // Looks along the top row for the first white pixel. Frame 3 begins at x = 6, and 6 / 2
        // gives 3. The picture is in real pixels, so x is multiplied by the zoom.
        easel->draw = std::move(draw);
        auto picture = client.stage.picture();
        for (int x = 0; x < 20; ++x)
            if (picture->pixel(x * mGraphics::zoomLevel(), 0) == host::Pixel{255, 255, 255, 255}) return x / 2;
        return -1;
    }
    // What an effect shows in its next ticks, as in "0123..x": x is its end.
    std::string run(EffectAuto& effect, int ticks) {
        std::string frames;
        for (int i = 0; i < ticks; ++i) {
            // Updates before it draws, so the first character is the state after one tick: an
            // animation that starts at frame 0 shows 1 first.
            effect.update();
            int frame = shown([&](mGraphics& g) { effect.paint(g); });
            frames += effect.wantdestroy ? "x" : frame < 0 ? "." : std::to_string(frame);
        }
        return frames;
    }

    Client client;
    Ref<Easel> easel = make<Easel>();
    const Bytes attached = animation(ATTACHED), running = animation(RUNNING);
};

TEST_F(DataEffectsTest, ADamagedAnimationIsNeitherUsedNorStored) {
    struct {
        int kind;
        const Bytes& data;
        std::size_t unused; // bytes at its end
        Ref<PieceAnimation> (*ask)();
        void (*forget)();
    } cases[] = {
        {DataSkillEff::EFFECT, attached, 4, [] { return GameData::getAnimation(id); }, GameData::removeAll},
        {ImageEffectAuto::KIND, running, 2, [] { return ImageEffectAuto::loadTemEff(id); },
         ImageEffectAuto::removeAll},
    };
    for (auto& [kind, data, unused, ask, forget] : cases) {
        // Counts back from the end over the unused tail, four frame numbers of 2 bytes and their
        // count. The attached animation has 53 bytes: 53 - 4 - 8 - 1 = 40. Cut there, its frames
        // are whole and only the order is missing, which is accepted.
        const std::size_t orderBegins = data.size() - unused - 4 * 2 - 1; // of the attached one
        // Tries every length that ends inside the needed part, for the attached animation 1 to 48.
        // The whole one follows after all of these and must still be taken.
        for (std::size_t length = 1; length < data.size() - unused; ++length) {
            if (kind == DataSkillEff::EFFECT && length == orderBegins) continue; // one without an order
            SCOPED_TRACE(std::to_string(kind) + " cut to " + std::to_string(length));
            EXPECT_FALSE(ask());
            receive(kind, {data.begin(), data.begin() + static_cast<std::ptrdiff_t>(length)});
            EXPECT_FALSE(ask());
            EXPECT_FALSE(isStored(kind));
        }
        receive(kind, data);
        EXPECT_TRUE(ask() && isStored(kind));
        // Drops what is loaded, so the next question can only be answered from the stored record.
        forget();
        EXPECT_TRUE(ask()) << "the device keeps it";
    }
}

TEST_F(DataEffectsTest, TheAnimationOfAMapEffectHasARecordOfItsOwn) {
    const std::string whole = PartRecord::key(ImageEffectAuto::KIND, id), alone = "data_eff" + std::to_string(id);
    // Forgets the loaded animation first; otherwise the answer would come from memory and say
    // nothing about the records.
    auto isKnown = [] {
        ImageEffectAuto::removeAll();
        return bool(ImageEffectAuto::loadTemEff(id));
    };
    // Only the record with picture and animation together exists at first. Reading it has to write
    // the animation into its own record too, which is then enough once the first is deleted.
    Rms::saveRMS(whole, PartRecord::write(png(), running)); // as it was kept before
    EXPECT_TRUE(isKnown());
    EXPECT_EQ(Rms::loadRMS(alone), running);
    Rms::deleteRecord(whole);
    EXPECT_TRUE(isKnown());
    Rms::deleteRecord(alone);
    EXPECT_FALSE(isKnown());
    receive(ImageEffectAuto::KIND, running);
    EXPECT_EQ(Rms::loadRMS(alone), running);
}

TEST_F(DataEffectsTest, AnEffectOnAnObjectEnds) {
    GameData::getImgIcon(id);
    receive(DataSkillEff::EFFECT, attached);

    auto once = make<DataSkillEff>(id, 0, 0);
    auto frame = [&] { return shown([&](mGraphics& g) { once->paintBottom(g, 0, 0); }); };
    // The first update already moves on to frame 1, so the four frames last for three updates, and
    // the fourth ends the effect.
    for (int expected : {1, 2, 3}) {
        once->update();
        EXPECT_EQ(frame(), expected);
        EXPECT_FALSE(once->wantDetroy);
    }
    once->update();
    EXPECT_TRUE(once->wantDetroy);

    // It holds its owner in place, so it has to end on time even if its animation never comes.
    for (const Bytes& data : {attached, Bytes()}) {
        // The animation is handed over directly, or is empty as if it had never come, under an id
        // for which nothing is sent. In both cases the time limit of 100 ms alone has to end the
        // effect and release its owner.
        auto timed =
            make<DataSkillEff>(data, id + 1, 0, 0, mSystem::currentTimeMillis() + 100, DataSkillEff::MOVE_LOCKED);
        timed->update();
        EXPECT_TRUE(timed->lockmoveByeffAuto() && !timed->wantDetroy);
        client.tick(10);
        timed->update();
        EXPECT_TRUE(timed->wantDetroy);
    }

    auto neverSent = make<DataSkillEff>(id + 1, 0, 0);
    // It has neither an animation whose end could come nor a time limit, and must still give up
    // within 1000 ticks.
    for (int tick = 0; tick < 1000; ++tick) neverSent->update();
    EXPECT_TRUE(neverSent->wantDetroy);
}

TEST_F(DataEffectsTest, ClothesKnowTheirFramesWhenever) {
    // Asking before the data is there gives 0 frames. That answer mustn't stick: the same question
    // after the arrival has to find all four, the first reaching 30 pixels down, the height of its
    // piece.
    EXPECT_EQ(DataSkillEff::clothes(id)->frames(), 0);
    receive(DataSkillEff::CLOTHES, attached);
    EXPECT_EQ(DataSkillEff::clothes(id)->frames(), 4);
    EXPECT_EQ(DataSkillEff::clothes(id)->bottom(0), 30);
}

TEST_F(DataEffectsTest, AMapEffectRunsAsItIsTold) {
    ImageEffectAuto::setImage(id);
    receive(ImageEffectAuto::KIND, running);
    // The expected string also sets the number of ticks. Replaying after 3 ticks means that frame
    // 0 comes on the third tick after frame 3, with two empty ones between. "Once" ends in the
    // tick in which the last frame would come, and an unknown way of running stops on the last
    // frame.
    struct {
        const char* name;
        Ref<EffectAuto> effect;
        const char* frames;
    } cases[] = {
        {"again after 3 ticks", make<EffectAuto>(id, 0, 0, 0, 0, EffectAuto::REPLAY_AFTER_TICKS, 3), "123..0123"},
        {"again at once", make<EffectAuto>(id, 0, 0, 0, 0, EffectAuto::REPLAY, 0), "12301"},
        {"once more", make<EffectAuto>(id, 0, 0, 0, 0, EffectAuto::REPLAY_COUNTED, 1, ByteView(), 1), "1230123x"},
        {"by chance, but none is announced", make<EffectAuto>(id, 0, 0, 0, 0, EffectAuto::REPLAY_BY_CHANCE, 0),
         "12301"},
        {"once", make<EffectAuto>(id, 0, 0, ByteView()), "12x"},
        {"a way to run that there is not", make<EffectAuto>(id, 0, 0, 0, 0, 99, 0), "12333"},
    };
    for (auto& [name, effect, frames] : cases) {
        SCOPED_TRACE(name);
        EXPECT_EQ(run(*effect, static_cast<int>(std::string(frames).size())), frames);
    }
}

// The player doesn't see them then; their lists would grow for days if they didn't end.
TEST_F(DataEffectsTest, EffectsThatEndDoSoWithoutBeingSeen) {
    ImageEffectAuto::setImage(id);
    receive(ImageEffectAuto::KIND, running);
    GameCanvas::lowGraphic() = true;
    auto counted = make<EffectAuto>(id, 0, 0, 0, 0, EffectAuto::REPLAY_COUNTED, 1, ByteView(), 1);
    // Nothing is drawn at low graphics, yet the end has to come in the eighth tick, just as it
    // does for the same effect when it is seen.
    EXPECT_EQ(run(*counted, 8), ".......x");
    // The end was a millisecond ago, so the first update has to end it, although its animation has
    // barely begun.
    auto timed = make<EffectAuto>(id, 0, 0, 0, 0, 0, 0, ByteView(), mSystem::currentTimeMillis() - 1,
                                  EffectAuto::MOVE_LOCKED, 0, 0);
    EXPECT_EQ(run(*timed, 1), "x");
    auto neverSent = make<EffectAuto>(id + 1, 0, 0, ByteView());
    for (int tick = 0; tick < 1000; ++tick) neverSent->update();
    EXPECT_TRUE(neverSent->wantdestroy);
}

TEST_F(DataEffectsTest, AMapDescribesItsEffects) {
    EffectAuto effect("5;12;3;4;-6;10;2;30");
    EXPECT_EQ(effect.IDItem, 5);
    EXPECT_EQ(effect.IDImage, 12);
    // The third and fourth fields count tiles and are turned into pixels, while the offsets after
    // them are taken as they are.
    EXPECT_EQ(effect.x, 3 * LoadMap::wTile);
    EXPECT_EQ(effect.y, 4 * LoadMap::wTile);
    EXPECT_EQ(effect.dx, -6);
    EXPECT_EQ(effect.dy, 10);
    // Too few fields, an empty last one, a letter and a number that is too large each have to
    // throw, so that no half-read effect gets onto the map.
    for (const char* damaged :
         {"", "5;12;3;4;-6;10;2", "5;12;3;4;-6;10;2;", "5;12;3;x;-6;10;2;30", "99999;1;1;1;1;1;1;1"})
        EXPECT_ANY_THROW(EffectAuto{std::string(damaged)}) << damaged;
}

TEST_F(DataEffectsTest, APetHasAnAnimationForEachAction) {
    const Bytes data = animation(PET);
    DataEffect pet(data);
    // The answer 5 can only come from the list of fives, which has six entries: position 5 is its
    // last and position 6 lies behind it.
    EXPECT_EQ(pet.getFrame(5, 2, 1), 5);
    EXPECT_EQ(pet.getFrame(6, 2, 1), 0) << "past its end";
    EXPECT_TRUE(pet.getAnim(14, 0).empty() && pet.getAnim(-1, 0).empty() && pet.getAnim(0, 2).empty());

    EXPECT_EQ(pet.isFly, 0);
    // Moved up by 40, the piece of height 30 ends at -40 + 30 = -10, above the ground, and that is
    // how high the pet flies. Without the shift it reaches below 0 and doesn't fly.
    EXPECT_EQ(DataEffect(animation(PET, -40)).isFly, -10);

    // From no bytes at all up to the whole. Nothing is expected of the result; drawing and asking
    // merely have to get through without reading past the end.
    for (std::size_t length = 0; length <= data.size(); ++length) {
        DataEffect cut(ByteView(data).first(length));
        shown([&](mGraphics& g) { cut.paintPet(g, 3, 0, 0, 0, mImage::createImage(png(), "pet")); });
        cut.getFrame(0, 13, 1);
    }
}

} // namespace
} // namespace duskhold::test
