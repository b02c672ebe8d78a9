/*
 * Queues raw pointer, button, key and wheel events and checks over which frames they are spread.
 * The tests put their events in first and then call frame(), which steps the stage once and writes
 * what a component could read as a short string. Successive strings thus show which event landed
 * in which frame.
 */
#include "host/Stage.h"

namespace duskhold::host {
namespace {

struct InputTest : testing::Test {
    // What a component sees in the next frame: pointer and button, then the edges.
    std::string frame() {
        stage.step();
        std::string seen = std::to_string(int(input().pointer().x));
        if (input().isDown(Button::Left)) seen += " held";
        if (input().wentDown(Button::Left)) seen += " down";
        if (input().wentUp(Button::Left)) seen += " up";
        if (input().isDown(Key::A)) seen += " a";
        if (input().wentDown(Key::A)) seen += "+";
        if (input().wentUp(Key::A)) seen += "-";
        if (input().wheel() != 0) seen += " wheel" + std::to_string(int(input().wheel()));
        return seen;
    }

    test::Stage stage;
    Input& input() { return stage.host.input; }
};

TEST_F(InputTest, AClickWithinAFrameIsPressedInOneAndReleasedInTheNext) {
    input().button(Button::Left, true, {10, 0});
    input().button(Button::Left, false, {10, 0});
    input().button(Button::Left, true, {10, 0});
    input().button(Button::Left, false, {10, 0});
    // Four queued edges take four frames, because a frame shows at most one edge of a button; the
    // fifth has nothing left to tell.
    EXPECT_EQ(frame(), "10 held down");
    EXPECT_EQ(frame(), "10 up");
    EXPECT_EQ(frame(), "10 held down");
    EXPECT_EQ(frame(), "10 up");
    EXPECT_EQ(frame(), "10");
}

TEST_F(InputTest, ThePointerStaysAtTheClickForItsFrame) {
    input().move({5, 0});
    input().button(Button::Left, true, {10, 0});
    // These moves get no frame of their own: the press holds the first frame at 10, and the
    // release then puts the pointer at 50.
    for (float x : {20.f, 30.f, 40.f}) input().move({x, 0});
    input().button(Button::Left, false, {50, 0});
    input().move({60, 0});
    EXPECT_EQ(frame(), "10 held down");
    EXPECT_EQ(frame(), "50 up");
    EXPECT_EQ(frame(), "60");
}

TEST_F(InputTest, KeyEdgesAndWheelStepsReachOneFrameEach) {
    input().key(Key::A, true);
    // A press of a key that is already down gives no second edge and takes no frame.
    input().key(Key::A, true, {}, true);
    input().scroll(1);
    // Wheel steps within a frame add up: 1 + 2 gives "wheel3".
    input().scroll(2);
    input().key(Key::A, false);
    input().key(Key::A, true);
    EXPECT_EQ(frame(), "0 a+ wheel3");
    EXPECT_EQ(frame(), "0-");
    EXPECT_EQ(frame(), "0 a+");
    EXPECT_EQ(frame(), "0 a");
}

TEST_F(InputTest, OnlyWhatFollowsAKeyThatMayOpenAFieldWaitsForTheGame) {
    input().keysToFields.set(int(Key::C));
    input().key(Key::W, true);
    input().key(Key::Digit1, true);
    input().key(Key::C, true);
    input().text("c");
    input().key(Key::W, false);
    input().key(Key::C, false);
    input().key(Key::A, true);
    input().text("a");
    EXPECT_EQ(frame(), "0");
    EXPECT_TRUE(input().wentDown(Key::W) && input().wentDown(Key::Digit1)) << "he walks and strikes";
    EXPECT_EQ(frame(), "0");
    EXPECT_FALSE(input().isDown(Key::W) || input().isDown(Key::C)) << "no release waits";
    // The field opens two frames after C was pressed, and the waiting A and its text still reach
    // it.
    TextInput field;
    field.activate();
    EXPECT_EQ(frame(), "0 a+");
    EXPECT_EQ(field.text(), "a");
}

} // namespace
} // namespace duskhold::host
