#pragma once

#include "platform/Object.h"

#include <cstdint>
#include <string>
#include <vector>

namespace duskhold {

class mGraphics;

// A speech bubble. Whoever speaks keeps it, moves it along and drops it when it is over. Shop signs are bubbles
// too.
class PopupChat : public Object {
public:
    // A text that expires is over after a while, a long one later than a short one.
    void setChat(const std::string& text, bool expires);
    // The middle of the line that the bubble stands on.
    void updatePos(int x, int y);
    // One tick less. True when the text is over.
    bool setOff();
    void paint(mGraphics& g) const;

    std::string name; // the text
    bool isTailAbove = false;

private:
    std::vector<std::string> strChat; // its lines
    int x = 0, y = 0;
    int w = 0, h = 0; // of the text
    int timeOff = 0;  // ticks
    bool isStop = true;
    int64_t begun = 0; // milliseconds
};

} // namespace duskhold
