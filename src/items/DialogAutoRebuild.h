#pragma once

#include "app/MainDialog.h"

#include <string_view>

namespace duskhold {

// How upgrades go on by themselves (TabRebuildItem's settings), and the button that starts and stops them.
class DialogAutoRebuild final : public MainDialog {
public:
    static void show();

    void layOut() override;
    void paint(mGraphics& g) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;

    // Makes the value of a row one step greater (1) or smaller (-1). Nothing changes while upgrades go on.
    static void Change(int row, int delta);
    static void StartOrStop();

private:
    struct Box {
        int x, y, w, h;
    };
    Box row(int i) const;
    Box startButton() const;
    Box closeButton() const;
    static bool isClicked(const Box& box);
    static void paintBox(mGraphics& g, const Box& box, int bgColor, int borderColor, std::string_view text = {});

    int selectedRow = 0;
};

} // namespace duskhold
