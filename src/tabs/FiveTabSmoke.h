#pragma once

#include "host/Loop.h"

#include <coroutine>
#include <string>

namespace duskhold {

class FiveTabHost;

// Tests the tabs inside the real program: opens, closes and switches them, and ends the program with exit code 0,
// or with 2 at the first fault. Results and a picture go to the folder Audit/Validation. Every tab keeps its
// records there too, so the player's own are safe.
class FiveTabSmoke final : public host::Component {
public:
    static constexpr const char* option = "-vkr-five-tabs-smoke";

    explicit FiveTabSmoke(FiveTabHost& tabs);
    ~FiveTabSmoke() override;

    void frame(double seconds) override;

private:
    // Steps with pauses between them: `co_yield` gives the seconds to wait.
    struct Routine {
        struct promise_type;
        std::coroutine_handle<promise_type> handle;
    };
    Routine run();
    void checkStart();
    void checkClosing();

    FiveTabHost& tabs;
    Routine routine;
    double resumeAt; // host::seconds
};

} // namespace duskhold
