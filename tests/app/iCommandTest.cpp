#include "app/Client.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"

#include "social/ChatTextField.h"
#include "world/MainObject.h"

#include <gmock/gmock.h>

namespace duskhold {
namespace {

using test::Client;
using testing::ElementsAre;

std::vector<std::string> calls;

// Notes which of its handlers was called, and with what.
template <class Base> struct Noting : Base {
    using Base::Base;
    void commandTab(int index, int subIndex) override { note("tab", index, subIndex); }
    void commandPointer(int index, int subIndex) override { note("pointer", index, subIndex); }
    void commandObject(int index, const Ref<Object>&) override { note("object", index, 0); }
    void note(const char* handler, int index, int subIndex) {
        calls.push_back(name + "." + handler + "(" + std::to_string(index) + "," + std::to_string(subIndex) + ")");
    }
    std::string name;
};
template <class Base> Ref<Noting<Base>> noting(const char* name) {
    auto object = make<Noting<Base>>();
    object->name = name;
    return object;
}
std::string call() {
    std::string all;
    // The entries are joined without a separator, so a second, unwanted call makes the string
    // longer and fails the comparison.
    for (const std::string& one : std::exchange(calls, {})) all += one;
    return all;
}

TEST(iCommandTest, GoesToItsTargetOrToWhatIsOpen) {
    Client client;
    auto target = noting<AvMain>("target");
    auto dialog = noting<MainDialog>("dialog"), second = noting<MainDialog>("second");
    noting<MainScreen>("screen")->Show();

    // The index 200 arrives as -56, which is 200 - 256, as in a signed byte. The subIndex that was
    // not given arrives as -1.
    make<iCommand>("", 200, target.get())->perform();
    EXPECT_EQ(call(), "target.pointer(-56,-1)");
    make<iCommand>("", 3, 4, target.get())->perform();
    EXPECT_EQ(call(), "target.pointer(3,4)");
    make<iCommand>("", 3, Ref<Object>(target), target.get())->perform();
    EXPECT_EQ(call(), "target.object(3,0)");

    // Without a target the receiver is looked up at each perform(), so this one command reaches
    // the screen, then the sub dialog, then the dialog that goes before both.
    auto loose = make<iCommand>("", 5, 6);
    loose->perform();
    EXPECT_EQ(call(), "screen.tab(5,6)");
    GameCanvas::setSubDialog(second);
    loose->perform();
    EXPECT_EQ(call(), "second.tab(5,6)");
    GameCanvas::setDialog(dialog);
    loose->perform();
    EXPECT_EQ(call(), "dialog.tab(5,6)");
}

TEST(iCommandTest, KeepsOnlyATargetThatItWasGivenAsARef) {
    Client client;
    Ref<iCommand> weak, strong;
    {
        auto weakTarget = noting<AvMain>("weak"), strongTarget = noting<AvMain>("strong");
        // The raw pointer does not keep its target alive. Once the block has ended and
        // deleteUnreferenced() has run, performing this command does nothing.
        weak = make<iCommand>("", 1, weakTarget.get());
        strong = make<iCommand>("", 2, strongTarget);
    }
    Object::deleteUnreferenced();
    weak->perform();
    EXPECT_EQ(call(), "");
    strong->perform();
    EXPECT_EQ(call(), "strong.pointer(2,-1)");
}

TEST(iCommandTest, ButtonsAreTappedWhereTheyStand) {
    Client client;
    int taps = 0;
    // One adds 1 and the other 10, so the sum tells which was hit.
    auto button = make<iCommand>("", [&] { ++taps; }), box = make<iCommand>("", [&] { taps += 10; });
    button->setPos(200, 100, nullptr, "A");              // 70 × 30 around the position
    box->setPos_BoxText(200, 200, nullptr, "B", 50, 20); // from the position on
    client.screen->left = button;
    client.screen->right = box;
    // Both areas reach 5 pixels beyond their edges. The button spans 165 to 235, so 160 and 240
    // hit and 159 misses; the box begins at 200, so 195 hits and 194 misses.
    struct {
        int x, y, taps;
    } cases[] = {{160, 100, 1}, {159, 100, 0}, {240, 120, 1}, {195, 195, 10}, {255, 225, 10}, {194, 200, 0}};
    for (auto& c : cases) {
        taps = 0;
        client.click(c.x, c.y);
        EXPECT_EQ(taps, c.taps) << c.x << "," << c.y;
    }
    client.button(true, 200, 100);
    client.tick(2);
    EXPECT_EQ(button->frameCmd, 1);
}

} // namespace
} // namespace duskhold
