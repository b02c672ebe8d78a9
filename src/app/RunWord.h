#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace duskhold {

class mFont;
class mGraphics;

// A text that appears two characters at a time, line after line.
class RunWord {
public:
    // Wraps the text to the width, at most that of the screen less 10, and begins with its first line at (x, y).
    void startDialogChain(std::string_view text, int x, int y, int w, const mFont& font);
    // One step of typing.
    void updateDlg();
    // How many lines there are, and how many of them have at least begun to show.
    int lines() const { return int(dlgChainInfo.size()); }
    int begunLines() const { return checkDlgStep() ? lines() : dlgRunY + 1; }
    // Whether all is shown.
    bool checkDlgStep() const { return dlgRunY >= int(dlgChainInfo.size()); }
    // Shows all and gives false; when all was shown, begins anew and gives true.
    bool nextDlgStep();

    void paintText(mGraphics& g) const;
    // With the anchor 2 each line is centred in the width.
    void paintText(mGraphics& g, int anchor) const;

private:
    const mFont* f = nullptr;
    std::vector<std::string> dlgChainInfo;
    // Characters of the line dlgRunY that are shown; the lines above it are complete.
    int dlgRunX = 0, dlgRunY = 0;
    int dlgX = 0, dlgFocusY = 0, dlgW = 0;
};

} // namespace duskhold
