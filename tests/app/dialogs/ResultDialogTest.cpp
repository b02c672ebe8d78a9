/*
 * Plays result and update dialogs tick by tick and checks when a way to close them appears. While
 * items are still being shown, or a download makes progress, there are no buttons; one comes at
 * the end or after too long a wait. The tests keep a reference to the dialog, so they can tell
 * whether it is still the current one.
 */
#include "app/BoxDialog.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/MsgDialog.h"
#include "app/ServedClient.h"
#include "items/MainItem.h"
#include "texts/T.h"

namespace duskhold {
namespace {

using test::Client;

mVector<Ref<MainItem>> items(int count) {
    mVector<Ref<MainItem>> all;
    for (int i = 0; i < count; ++i) all.addElement(make<MainItem>());
    return all;
}

TEST(ResultDialogTest, OffersToCloseWhenAllWasShown) {
    struct {
        void (*open)();
        int ticks; // until the button is there
    } cases[] = {
        {[] { GameCanvas::start_Open_Box("Box", " ", items(3), 0, false); }, 16},
        {[] { GameCanvas::start_Open_Box("Box", "", {}, 0, false); }, 1},
        {[] { GameCanvas::start_Change_Item("Forge", "Done", items(2), make<MainItem>()); }, 46},
    };
    Client client;
    for (auto& c : cases) {
        c.open();
        Ref<BoxDialog> dialog = GameCanvas::currentDialog().as<BoxDialog>();
        // Stopping one tick short pins the button to exactly the stated tick.
        client.tick(c.ticks - 1);
        EXPECT_TRUE(dialog->buttons().isEmpty());
        client.tick();
        EXPECT_EQ(dialog->buttons().size(), 1);
    }
    GameCanvas::end_Dialog();
    GameCanvas::start_Open_Box("Box", "", items(30), 0, false); // gone after a second, whatever was shown
    client.tick(52);
    EXPECT_FALSE(GameCanvas::currentDialog());
}

TEST(UpdateDialogTest, EndsWithTheDownloadOrCanBeClosed) {
    test::ServedClient client;
    GameCanvas::start_Update_Data();
    Ref<BoxDialog> dialog = GameCanvas::currentDialog().as<BoxDialog>();
    MsgDialog::maxupdate() = 2;
    client.tick(350);
    MsgDialog::curupdate() = 1;
    // Progress starts the wait anew: 14 seconds after opening there is still no button, as only 7
    // have passed since curupdate changed. The 100 ticks below make it 9.
    client.tick(350);
    EXPECT_TRUE(dialog->buttons().isEmpty());
    client.stage.shoot("dialogs-update");
    client.tick(100); // eight seconds without an answer
    EXPECT_EQ(dialog->buttons().size(), 1);
    EXPECT_EQ(GameCanvas::currentDialog(), dialog);
    MsgDialog::curupdate() = 2;
    client.tick(41);
    EXPECT_NE(GameCanvas::currentDialog(), dialog); // tells that all is there
}

} // namespace
} // namespace duskhold
