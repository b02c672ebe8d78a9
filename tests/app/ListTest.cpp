#include "app/Client.h"

#include "app/MainList.h"

#include <gmock/gmock.h>

namespace duskhold {
namespace {

using test::Client;
using testing::ElementsAre;

// A list of 20 rows of 30 pixels with 5 of them visible, on the screen.
template <class List> struct ListScreen : test::PlainScreen {
    void updatePointer() override {
        if constexpr (std::is_same_v<List, MainList>) {
            list.updateMenu();
            list.updateMenuKey();
        } else {
            list.moveCamera();
            list.update_Pos_UP_DOWN();
        }
        offsets.push_back(list.cmx);
    }
    List list;
    std::vector<int> offsets;
};

// Moves the finger to a height in each tick; it goes up where it was last.
void drag(Client& client, std::initializer_list<int> heights) {
    for (int y : heights) {
        client.button(true, 50, y);
        client.stage.host.input.move({50, float(y)});
        client.tick();
    }
    client.button(false, 50, std::rbegin(heights)[0]);
    client.tick(2); // input reaches the tick after the frame
}

TEST(ListNewTest, FlingsAfterASwipe) {
    struct {
        std::initializer_list<int> heights;
        int offset; // when it has come to rest
    } cases[] = {
        {{145, 130, 120, 119}, 26 + 81}, // eleven pixels in two ticks
        {{145, 130, 120, 120}, 25},      // ten only move it
        {{140, 140, 100, 60}, 80 + 81},
        {{60, 60, 100, 140}, 0}, // beyond the beginning: it springs back
    };
    Client client;
    auto screen = make<ListScreen<ListNew>>();
    screen->Show();
    for (auto& c : cases) {
        screen->list = ListNew(0, 0, 200, 150, 30, 20, 450);
        drag(client, c.heights);
        client.tick(60);
        EXPECT_EQ(screen->list.cmx, c.offset);
    }
}

TEST(ListNewTest, FollowsAtHalfSpeedBeyondItsEnd) {
    Client client;
    auto screen = make<ListScreen<ListNew>>();
    screen->Show();
    screen->list = ListNew(0, 0, 200, 150, 30, 20, 450);
    drag(client, {20, 40, 60, 80});
    EXPECT_THAT(screen->offsets, ElementsAre(0, 0, -20, -30, -40, -40));
}

TEST(MainListTest, PerformsTheRowThatWasTapped) {
    Client client;
    auto screen = make<ListScreen<MainList>>();
    screen->Show();
    mVector<Ref<iCommand>> rows;
    for (int i = 0; i < 20; ++i) rows.addElement(make<iCommand>("", i, screen.get()));
    auto performed = [&] { return std::exchange(screen->commands, {}); };

    screen->list = MainList(0, 0, 200, 150, 30, 20, 450, 0, rows);
    client.button(true, 50, 100);
    client.tick(2);
    client.button(false, 50, 100);
    client.tick(5);
    EXPECT_THAT(performed(), ElementsAre());
    client.tick();
    EXPECT_THAT(performed(), ElementsAre(3));

    drag(client, {100, 80, 80, 80}); // neither a tap nor a swipe
    client.tick(10);
    EXPECT_THAT(performed(), ElementsAre());

    client.button(true, 50, 10);
    client.tick(20);
    client.button(false, 50, 10);
    client.tick(3);
    EXPECT_THAT(performed(), ElementsAre(1)); // twenty pixels down, so the second row is there

    screen->list.value = 0;
    client.press(host::Key::Up);
    EXPECT_EQ(screen->list.value, 19);
    EXPECT_EQ(screen->list.cmx, 450);
    client.press(host::Key::Return);
    EXPECT_THAT(performed(), ElementsAre(19));
    client.press(host::Key::Down);
    EXPECT_EQ(screen->list.value, 0);
}

} // namespace
} // namespace duskhold
