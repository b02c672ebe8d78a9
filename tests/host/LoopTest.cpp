/*
 * Checks when the loop starts, steps, draws, paints and quits its components. Each Witness appends
 * its calls to one shared string; frame() empties it, steps the loop by the given seconds and
 * returns what was added. A fixed step is 0.02 s long, so the default frame holds one and frame(0)
 * none.
 */
#include "host/Stage.h"

namespace duskhold::host {
namespace {

// Writes down what the loop calls.
class Witness : public Component {
public:
    Witness(std::string& calls, std::string name) : calls(calls), name(std::move(name)) {}
    void start() override { note("start"); }
    void fixedStep() override {
        note("step");
        if (onStep) onStep();
    }
    void frame(double) override { note("frame"); }
    void gui(GuiEvent& event) override {
        // A repaint is not marked as used, as it is meant for every component.
        if (event.kind == GuiEvent::Kind::Repaint) return note("paint");
        note((event.kind == GuiEvent::Kind::KeyDown ? "+" : "-") + std::string(1, char(event.key)) +
             (event.modifiers.shift ? "^" : "") + (event.isUsed ? " used" : ""));
        // Later components still get the event, and their note then ends in " used".
        event.isUsed = true;
    }
    void quit() override { note("quit"); }

    std::function<void()> onStep;

private:
    void note(const std::string& call) { calls += name + ":" + call + " "; }
    std::string& calls;
    std::string name;
};

struct LoopTest : testing::Test {
    // The stage paints only some frames; here a paint must be possible in each.
    LoopTest() { stage.host.loop.setFramesToPaint(1); }

    std::string frame(double seconds = 0.02) {
        calls.clear();
        stage.host.loop.step(seconds);
        return calls;
    }

    test::Stage stage;
    std::string calls;
    // Declared last and so destroyed first, while the loop and the string they refer to still
    // exist.
    Witness first{calls, "1"}, second{calls, "2"};
};

TEST_F(LoopTest, CallsComponentsInOrder) {
    stage.host.loop.add(first);
    stage.host.loop.add(second);
    EXPECT_EQ(frame(), "1:start 1:step 2:start 2:step 1:frame 2:frame 1:paint 2:paint ");
    EXPECT_EQ(stage.host.loop.frameNumber(), 1);

    stage.host.input.key(Key::A, true, {.shift = true});
    stage.host.input.key(Key::A, false);
    EXPECT_EQ(frame(0), "1:frame 2:frame 1:+a^ 2:+a^ used 1:paint 2:paint ");
    second.isEnabled = false;
    // The release was queued together with the press but comes a frame later, and the disabled
    // second component gets no call at all.
    EXPECT_EQ(frame(0), "1:frame 1:-a 1:paint ");
}

TEST_F(LoopTest, PaintsWhatMayHaveChanged) {
    stage.host.loop.add(first);
    frame();
    // Half a step changes nothing, so nothing is painted; the next half completes a step and
    // brings a paint.
    EXPECT_EQ(frame(0.01), "1:frame ");
    EXPECT_EQ(frame(0.01), "1:step 1:frame 1:paint ");
    stage.host.input.move({3, 4});
    EXPECT_EQ(frame(0), "1:frame 1:paint ");
    stage.host.screen.setResolution(640, 400);
    EXPECT_EQ(frame(0), "1:frame 1:paint ");
    EXPECT_EQ(frame(0), "1:frame ");
    stage.host.loop.setFramesToPaint(1000);
    EXPECT_EQ(frame(), "1:step 1:frame ");
    calls.clear();
    // A picture forces a paint, even with 1000 frames set between paints.
    stage.picture();
    EXPECT_EQ(calls, "1:frame 1:paint ");
}

TEST_F(LoopTest, FixedStepsFollowTimeAndNotFrames) {
    int steps = 0;
    first.onStep = [&] { steps++; };
    stage.host.loop.add(first);
    // The cases share the loop's leftover time. 0.05 s makes two steps and leaves 0.01 s, which
    // the next frame of 0.01 s completes to one. A frame of 60 s would be 3000 steps but is cut to
    // 12.
    struct {
        int frames;
        double length;
        int steps;
    } cases[] = {{120, 1.0 / 120, 50}, {30, 1.0 / 30, 50}, {50, 0.02, 50},
                 {1, 0.05, 2},         {1, 0.01, 1},       {1, 60, 12}};
    for (auto& c : cases) {
        steps = 0;
        for (int i = 0; i < c.frames; i++) frame(c.length);
        EXPECT_EQ(steps, c.steps) << c.frames << " frames of " << c.length;
    }
}

TEST_F(LoopTest, ComponentsComeAndGoAndFailDuringACall) {
    std::string error;
    // Replaces the stage's handler, which would fail the test.
    stage.host.loop.onError = [&](const std::exception& thrown) { error = thrown.what(); };
    first.onStep = [&] {
        stage.host.loop.remove(first);
        stage.host.loop.add(second);
        throw std::runtime_error("broken");
    };
    stage.host.loop.add(first);
    // The newcomer is started and stepped in the same pass, and the removed component gets no
    // frame call although its step threw.
    EXPECT_EQ(frame(), "1:start 1:step 2:start 2:step 2:frame 2:paint ");
    EXPECT_EQ(error, "broken");
    {
        // Destroyed before any frame comes: no call of "3" may follow.
        Witness passing(calls, "3");
        stage.host.loop.add(passing);
    }
    EXPECT_EQ(frame(), "2:step 2:frame 2:paint ");
}

TEST_F(LoopTest, RunEndsWithTheExitCodeAndQuitsOnce) {
    first.onStep = [&] { stage.host.loop.quit(2); };
    stage.host.loop.add(first);
    stage.host.loop.add(second);
    second.isEnabled = false;
    HeldClock::advance(1);
    frame(0);
    stage.host.loop.step();
    calls.clear();
    // A step has already asked to quit, so run() only calls quit and returns the code.
    EXPECT_EQ(stage.host.loop.run(), 2);
    EXPECT_EQ(calls, "1:quit ");
}

} // namespace
} // namespace duskhold::host
