/*
 * Measures the frame rate over at least half a second and paints it over the game. Tick has to be
 * called once for each frame; Paint only reads the last result.
 */
#include "automation/FpsCounter.h"

#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/MainDialog.h"
#include "app/MainScreen.h"
#include "app/Menu2.h"
#include "automation/ModMenuUI.h"
#include "host/Draw.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"

#include <algorithm>
#include <cmath>

namespace duskhold {

PerTab<FpsCounter::Window> FpsCounter::window;
PerTab<int> FpsCounter::fps;

void FpsCounter::Tick(double seconds) {
    constexpr double stall = 1, measuringTime = 0.5;
    // Written this way round, it turns away NaN as well as zero and negative lengths.
    if (!(seconds > 0)) return;
    if (seconds > stall) {
        // One long stall would spoil the average, so counting begins again while the last rate
        // stays.
        window() = {};
        return;
    }
    ++window().frames;
    window().elapsed += seconds;
    if (window().elapsed < measuringTime) return;
    // 31 frames in 0.51 seconds are 60.8 and give 61.
    fps() = int(std::nearbyint(window().frames / window().elapsed));
    window() = {};
}

std::string FpsCounter::label() { return "FPS: " + (fps() ? std::to_string(fps()) : "..."); }

void FpsCounter::Paint() {
    bool isGame = GameCanvas::currentScreen() && GameCanvas::currentScreen()->isGameScr();
    if (!isGame || GameCanvas::currentDialog() || GameCanvas::subDialog() || GameCanvas::menu2()->isShowMenu ||
        ModMenuUI::isShow())
        return;

    const host::Font* font = mFont::tahoma_7_white.face();
    if (!font) return;
    float zoom = float(mGraphics::zoomLevel());
    // A width of 160 gives 92; wide screens stop at 115, narrow ones at 4.
    float x = float(std::min(115, std::max(4, GameCanvas::w() - 68)));
    host::Rect box{x * zoom, 25 * zoom, 64 * zoom, 13 * zoom};
    host::Color color = fps() < 25   ? host::Color{1, 0.5f, 0.5f}
                        : fps() < 45 ? host::Color::fromRgb(0xFFEB04)
                                     : host::Color{0.5f, 1, 0.5f};
    host::draw().fill(box, {0, 0, 0, 0.45f});
    box.x += 3 * zoom;
    box.width -= 6 * zoom;
    host::draw().text(label(), *font, box, color, host::Align::MiddleLeft);
}

} // namespace duskhold
