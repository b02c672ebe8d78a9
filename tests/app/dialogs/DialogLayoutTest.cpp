/*
 * Opens the entries of dialogKinds on four screen sizes in two languages and measures the result.
 * The box of a dialog and its buttons are compared as rectangles in logical pixels. Captions
 * cannot be measured that way, so the screen is drawn twice, once with the captions and once with
 * blanks in their place, and a pixel that differs must lie on a button. Each kind is also shot
 * under a name made of kind, device and language.
 */
#include "app/BoxDialog.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/OpenDialog.h"
#include "app/dialogs/AllDialogs.h"
#include "texts/T.h"

namespace duskhold {
namespace {

using test::Client;

struct Box {
    int x, y, w, h;
    // Shared edges count as inside: a box as large as the screen still fits.
    bool contains(const Box& o) const { return o.x >= x && o.y >= y && o.x + o.w <= x + w && o.y + o.h <= y + h; }
    // Touching is allowed: buttons from 0 to 20 and from 20 to 40 do not overlap.
    bool overlaps(const Box& o) const { return o.x < x + w && x < o.x + o.w && o.y < y + h && y < o.y + o.h; }
};

struct Device {
    const char* name;
    int w, h;
    bool isMobile;
};

// Where something is written on the screen outside of the buttons, once their captions are there. Logical pixels.
std::vector<Box> writtenBeside(const std::vector<Box>& buttons, const host::Texture& with,
                               const host::Texture& without) {
    int zoom = mGraphics::zoomLevel();
    std::vector<Box> spots;
    for (int y = 0; y < with.height(); ++y)
        for (int x = 0; x < with.width(); ++x) {
            if (with.pixel(x, y) == without.pixel(x, y)) continue;
            // The pictures are in device pixels, the buttons in logical ones. At zoom 2 the pixels
            // 640 and 641 both become 320, so one logical spot can be listed several times.
            Box spot{x / zoom, y / zoom, 1, 1};
            if (std::ranges::none_of(buttons, [&](const Box& button) { return button.contains(spot); }))
                spots.push_back(spot);
        }
    return spots;
}

class DialogLayoutTest : public testing::TestWithParam<std::tuple<Device, Language>> {};

// Whatever the device and the language: box and buttons are on the screen, no button lies over another, and no
// caption reaches beyond its button.
TEST_P(DialogLayoutTest, EveryKindFitsItsScreen) {
    auto [device, language] = GetParam();
    Client client(device.w, device.h, device.isMobile);
    setLanguage(language, !device.isMobile);
    test::fillWorld();
    Box screen{0, 0, GameCanvas::w(), GameCanvas::h()};

    for (const test::DialogKind& kind : test::dialogKinds) {
        SCOPED_TRACE(kind.name);
        GameCanvas::end_Dialog();
        kind.open();
        client.tick(kind.ticks);
        client.stage.shoot(std::string("dialogs-") + kind.name + "-" + device.name +
                           (language == Language::Vietnamese ? "-vi" : "-en"));
        Ref<BoxDialog> dialog = test::openDialog();
        ASSERT_TRUE(dialog);
        Box box{dialog->xDia, dialog->yDia, dialog->wDia, dialog->hDia};
        EXPECT_TRUE(screen.contains(box))
            << box.x << "," << box.y << " " << box.w << "x" << box.h << " on " << screen.w << "x" << screen.h;

        std::vector<Box> buttons;
        for (const Ref<iCommand>& cmd : dialog->buttons()) {
            int w = cmd->fraImageCmd ? 20 : iCommand::wButtonCmd, h = cmd->fraImageCmd ? 20 : iCommand::hButtonCmd;
            // xCmd and yCmd are the middle of the button. An image button counts as 20 by 20, so
            // with xCmd at 100 it reaches from 90 to 110.
            Box button{cmd->xCmd - w / 2, cmd->yCmd - h / 2, w, h};
            EXPECT_TRUE(screen.contains(button)) << cmd->caption;
            for (const Box& other : buttons) EXPECT_FALSE(button.overlaps(other)) << cmd->caption;
            buttons.push_back(button);
        }
        // No tick may run between the two pictures, or something that moves would be taken for a
        // caption. The commands are shared with the dialog, so blanking them here changes what the
        // next picture shows.
        auto written = client.stage.picture();
        for (const Ref<iCommand>& cmd : dialog->buttons())
            if (!cmd->caption.empty()) cmd->caption = " ";
        auto spots = writtenBeside(buttons, *written, *client.stage.picture());
        if (!spots.empty()) ADD_FAILURE() << "a caption at " << spots[0].x << "," << spots[0].y;
    }
}

std::string nameOf(const testing::TestParamInfo<std::tuple<Device, Language>>& info) {
    auto [device, language] = info.param;
    return std::string(device.name) + (language == Language::Vietnamese ? "_vi" : "_en");
}

INSTANTIATE_TEST_SUITE_P(
    Devices, DialogLayoutTest,
    testing::Combine(testing::Values(Device{"small", 480, 320, false}, Device{"large", 1024, 600, false},
                                     Device{"phone", 1280, 720, true}, Device{"smallphone", 800, 480, true}),
                     testing::Values(Language::Vietnamese, Language::English)),
    nameOf);

} // namespace
} // namespace duskhold
