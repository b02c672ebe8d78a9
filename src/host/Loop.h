#pragma once

#include "host/Key.h"

#include <cstdint>
#include <exception>
#include <functional>
#include <vector>

namespace duskhold::host {

class Host;

// A key that went down or up (or repeats while it is held), or the moment to draw. Draw on Repaint only.
struct GuiEvent {
    enum class Kind { KeyDown, KeyUp, Repaint };

    Kind kind = Kind::Repaint;
    Key key = Key::None;
    Modifiers modifiers;
    // The key was held all the time and says so again.
    bool isRepeat = false;
    // Set by the component that took the event; the ones after it still see it.
    bool isUsed = false;
};

// Something that the loop calls, on the main thread. It leaves the loop when it is deleted.
class Component {
public:
    Component() = default;
    virtual ~Component();
    Component(const Component&) = delete;
    Component& operator=(const Component&) = delete;

    // Once, before its first other call.
    virtual void start() {}
    // Every 0.02 s of time, or as often as `Loop::run` was told, however many frames are drawn: none, one or
    // several times in a frame.
    virtual void fixedStep() {}
    // Once in each frame, after its fixed steps. Takes the length of the last frame.
    virtual void frame([[maybe_unused]] double seconds) {}
    // For each key event of the frame, then once for Repaint. A frame is painted after a fixed step, an input or a
    // change of the window: in between nothing moves.
    virtual void gui(GuiEvent&) {}
    // The application went to sleep (true) or came back (false).
    virtual void pause([[maybe_unused]] bool isPaused) {}
    // The application ends. Window and sound still stand.
    virtual void quit() {}

    // A component that is switched off gets no calls but quit.
    bool isEnabled = true;
};

// Calls the components in the order in which they were added, frame by frame. Goes on while the window is in the
// background. What a component throws ends that one call only.
class Loop {
public:
    static constexpr double fixedStepSeconds = 0.02;
    // How much time the present step stands for.
    double stepSeconds() const { return stepLength; }

    // Told of what a component threw; writes it to the log.
    std::function<void(const std::exception&)> onError;

    // Both may be called from inside a component.
    void add(Component& component);
    void remove(Component& component);

    // Runs frames until quit was asked for, each with steps of the length that it is told. Gives the exit code.
    int run(const std::function<double()>& lengthOfSteps = [] { return fixedStepSeconds; });
    // Runs one frame as if `seconds` had passed, and moves a held clock on by as much.
    void step(double seconds = fixedStepSeconds);
    // Ends `run` after this frame.
    void quit(int exitCode = 0);
    bool isQuitting() const { return isEnding; }

    // Counts from 1, the first frame.
    std::int64_t frameNumber() const { return frames; }

    // Frames per second; 0 draws as many as it can.
    void setTargetFrameRate(int rate) { targetRate = rate; }
    int targetFrameRate() const { return targetRate; }
    void setVerticalSync(bool isOn);
    // Paints in every so many-th frame only, and when a picture is taken: where nobody looks, that costs the most.
    void setFramesToPaint(int frames) { framesToPaint = frames; }

private:
    friend class Host;
    Loop();

    struct Entry {
        Component* component;
        bool isStarted;
    };

    void runFrame(double seconds);
    void repaint(Host& host);
    // Begins the input of a frame, and gives its key events.
    std::vector<GuiEvent> takeInput();
    void handleSystemEvents();
    // Gives the time that the next frame stands for. `due` is the moment at which the last one was to begin.
    double sleepUntilNextFrame(double& due) const;
    // Calls quit on every component, once.
    void end();
    template <class Call> void each(Call call);

    std::vector<Entry> components;
    std::int64_t frames = 0;
    double owedSeconds = 0;
    double stepLength = fixedStepSeconds;
    int targetRate = 60;
    int framesToPaint = 1;
    // Something may look different since it was painted last.
    bool isStale = true;
    int exitCode = 0;
    bool isEnding = false;
    bool hasEnded = false;
};

Loop& loop();

} // namespace duskhold::host
