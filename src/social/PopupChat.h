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

    std::string name;                 // the text
    std::vector<std::string> strChat; // its lines
    int w = 0, h = 0;                 // of the text
    int indexpaint = 0;               // 1 puts the tail above the bubble, for a speaker there

private:
    int x = 0, y = 0;
    int timeOff = 0; // ticks
    bool isStop = true;
    int64_t begun = 0; // milliseconds
};

} // namespace duskhold
