/*
 * Drives the mod panel and the utility menu with simulated keys, taps and drags, and checks the
 * settings, dialogs and server requests that result. The AutoPlay member feeds the input, advances
 * the ticks and collects what was sent; a test acts, lets ticks pass where needed, then reads
 * ModManager, GameCanvas or sent(). The helpers turn row titles and menu captions into positions,
 * key steps or direct calls. UtilityMenuTest inherits them and starts with its menu open. Settings
 * are reached through static functions, so the steps within a test build on each other.
 */
#include "app/GameCanvasInput.h"
#include "app/GameCanvasScreens.h"
#include "automation/AutoPlay.h"

#include "app/InputDialog.h"
#include "app/TField.h"
#include "automation/AutoZone2.h"
#include "automation/FrameRateSettings.h"
#include "automation/ModMenuUI.h"
#include "automation/UtilityMenu.h"
#include "social/MainClan.h"
#include "texts/AutoTexts.h"
#include "texts/T.h"

#include <gmock/gmock.h>

namespace duskhold::test {
namespace {

using Code = Cmd_Message;
using host::Key;
using testing::ElementsAre;
using testing::IsEmpty;
using Request = AutoPlay::Request;

class PanelTest : public testing::Test {
public:
    // A panel of 230 by 240 in the middle of a 480 by 320 window gives left 125 and top 40. A test
    // that changes the resolution can't use these two.
    static constexpr int left = (480 - 230) / 2, top = (320 - 240) / 2;

    static int rows() { return static_cast<int>(ModMenuUI::captions().size()); }
    // Where the row with this title stands, from the top.
    static int rowOf(std::string_view title) {
        // Both iterators below come from this one vector, so their difference is valid even if
        // captions() builds a new list on each call.
        const std::vector<std::string> all = ModMenuUI::captions();
        const auto found = std::ranges::find_if(all, [&](const auto& one) { return one.starts_with(title); });
        // The failure is recorded but doesn't return: an unknown title yields the number of rows,
        // one past the last row.
        if (found == all.end()) ADD_FAILURE() << "no row " << title;
        return static_cast<int>(found - all.begin());
    }
    // The row stands where it does when the panel opens, unless it was scrolled.
    void tapRow(std::string_view title, int scrolled = 0) {
        // Rows are 30 high and begin 28 below the top of the panel; the 15 aims at the middle.
        // Unscrolled, row 2 is tapped at y = 40 + 28 + 60 + 15 = 143.
        play.click(left + 100, top + 28 + 30 * rowOf(title) + 15 - scrolled);
    }
    // From the first row.
    void walkTo(std::string_view title) {
        // One Down for each row above the wanted one, so the selection must still be on row 0 at
        // the call.
        for (int row = rowOf(title); row > 0; --row) play.press(Key::Down);
    }
    // Press, movement and release are separated by ticks, so that the panel meets them one after
    // another and not as a single jump. Both ends have the same x; from and to are heights in the
    // window.
    void drag(int from, int to) {
        play.button(true, left + 100, from);
        play.tick();
        play.stage.host.input.move({float(left + 100), float(to)});
        play.tick();
        play.button(false, left + 100, to);
        play.tick(2);
    }
    // Chooses the entry of the open menu that begins so.
    void choose(const std::string& caption) {
        // A caption may carry a state behind its name, hence the comparison of beginnings; the
        // first match wins. The function returns with perform(), so the loop doesn't go on over a
        // list that the action may have replaced.
        for (const auto& item : GameCanvas::menu2()->menuItems)
            if (item->caption.starts_with(caption)) return item->perform();
        ADD_FAILURE() << "no entry " << caption;
    }
    // Gives the whole caption with its state, or an empty string, which then fails the comparison
    // in the test.
    std::string entry(const std::string& caption) {
        for (const auto& item : GameCanvas::menu2()->menuItems)
            if (item->caption.starts_with(caption)) return item->caption;
        return "";
    }

    AutoPlay play;
};

TEST_F(PanelTest, OpensAndClosesByKeyAndByTap) {
    EXPECT_FALSE(ModMenuUI::isShow());
    play.stage.shoot("panel-buttons");
    play.press(Key::M);
    EXPECT_TRUE(ModMenuUI::isShow());
    play.stage.shoot("panel");
    play.press(Key::M);
    EXPECT_FALSE(ModMenuUI::isShow());
    // The button for the panel reaches to x = 155: one pixel further, at 156, a tap no longer
    // opens it, and 158 already opens the utility menu.
    play.click(155, 22);
    EXPECT_TRUE(ModMenuUI::isShow());
    play.press(Key::Escape);
    EXPECT_FALSE(ModMenuUI::isShow());
    play.click(156, 22);
    EXPECT_FALSE(ModMenuUI::isShow());
    play.click(158, 22);
    EXPECT_EQ(GameCanvas::currentDialog(), UtilityMenu::gI());
    play.press(Key::Escape);
    play.click(130, 10);
    // This is the point (341, 54), in the upper right corner of the panel, where a tap closes it.
    play.click(left + 216, top + 14);
    EXPECT_FALSE(ModMenuUI::isShow());

    play.press(Key::M);
    play.screen->Show(); // the game is left
    // The panel goes when the next tick finds another screen, so one has to pass before the check.
    play.tick();
    EXPECT_FALSE(ModMenuUI::isShow());
}

TEST_F(PanelTest, ATapSetsARuleAndSavesIt) {
    play.press(Key::M);
    tapRow(ModTexts::attack);
    EXPECT_TRUE(ModManager::isAutoAttack());
    // The first byte of the stored record is the automatic attack. It is read from storage to show
    // that the tap itself saves, with no step in between.
    EXPECT_EQ(Rms::loadRMS("vkr_mod_settings")->front(), 1);
    std::string revivals;
    for (int i = 0; i < 4; ++i) {
        tapRow(ModTexts::revive);
        // Four taps starting from off give type 0, type 1, off and type 0 again, noted as "01-0".
        revivals += ModManager::settings().isAutoRevive ? std::to_string(ModManager::settings().reviveType) : "-";
    }
    EXPECT_EQ(revivals, "01-0");
    EXPECT_TRUE(ModMenuUI::isShow());
}

TEST_F(PanelTest, IsUsedWithKeys) {
    play.press(Key::M);
    // Nothing was selected by hand, so Return acts on the first row, the automatic attack. The
    // selection stays there, as walkTo needs it.
    play.press(Key::Return);
    EXPECT_TRUE(ModManager::isAutoAttack());
    walkTo(ModTexts::keepScreen);
    play.stage.shoot("panel-keys");
    play.press(Key::Return);
    EXPECT_FALSE(ModManager::settings().isKeepScreen);
    play.press(Key::Up);
    play.press(Key::Return);
    // The row above keepScreen turns through the speeds, in which 1.5 follows 1.0.
    EXPECT_EQ(ModManager::gameSpeed(), 1.5f);
    play.press(Key::Digit1);
    play.press(Key::M);
    // The digit was pressed while the panel was open. It must not stay marked as pressed once the
    // panel has closed and the game reads keys again.
    EXPECT_FALSE(GameCanvas::isKeyPressed(1)) << "a skill would be cast";
}

// Several kinds are switched in a row, without a search for the next one.
TEST_F(PanelTest, AMenuStaysWhereItWasAfterAChoice) {
    play.press(Key::M);
    walkTo(ModTexts::pick);
    play.press(Key::Return);
    // Eight steps down reach the entry of bit 7, which Return clears from a full mask. The menu
    // then keeps its place, so one step up is the entry of bit 6.
    for (int row = 0; row < 8; ++row) play.press(Key::Down);
    play.press(Key::Return);
    EXPECT_EQ(ModManager::settings().pickMask, 0b01111111);
    play.press(Key::Up);
    play.press(Key::Return);
    EXPECT_EQ(ModManager::settings().pickMask, 0b00111111);
}

TEST_F(PanelTest, ADragScrollsAndSetsNothing) {
    play.press(Key::M);
    // Six pixels are already a drag. Start and end lie in the same row, (150 - 68) / 30 and (144 -
    // 68) / 30 both being 2, so the movement alone tells it from a tap.
    drag(150, 144);
    EXPECT_FALSE(ModManager::isAutoPick()); // nothing opened, either
    EXPECT_FALSE(GameCanvas::menu2()->isShowMenu);
    // Two drags of 160 pixels each bring the list to its end.
    drag(240, 80);
    drag(240, 80);
    play.stage.shoot("panel-scrolled");
    // At the end the list is scrolled by its whole height less the 205 pixels in view. With 12
    // rows that would be 360 - 205 = 155.
    tapRow(ModTexts::sacredFire, rows() * 30 - 205);
    EXPECT_TRUE(ModManager::settings().isAutoSacredFire);
}

TEST_F(PanelTest, FitsIntoTheSmallestWindow) {
    // The panel can't keep its usual place in this window, so the tap below uses plain coordinates
    // instead of left and top.
    play.stage.host.screen.setResolution(427, 240);
    play.press(Key::M);
    play.stage.shoot("panel-smallest");
    // Moving the selection also scrolls the list, which brings the last row into view without a
    // drag.
    walkTo(ModTexts::utilityMenu);
    play.stage.shoot("panel-smallest-scrolled");
    play.click(213, 215); // the last row is the lowest now
    EXPECT_EQ(GameCanvas::currentDialog(), UtilityMenu::gI());
}

// The character stays where it is, also when the tap closed the panel.
TEST_F(PanelTest, UsesTheTapUp) {
    auto game = make<PlainScreen>(true);
    play.press(Key::M);
    play.click(left + 216, top + 14);
    // With either flag still set, the screen beneath would read the tap that closed the panel as
    // its own.
    EXPECT_FALSE(GameCanvas::isPointerSelect() || GameCanvas::isPointerClick());
}

TEST_F(PanelTest, EachMenuShowsWhatWasChosen) {
    // The entry beginning with chosen is performed; after is the complete caption expected then,
    // and isSet looks at the setting itself. The two texts may begin differently, as with "400ms"
    // and "Tốc độ: 400ms".
    struct {
        const char* name;
        void (*open)();
        const char *chosen, *after;
        bool (*isSet)();
    } cases[] = {
        {"menu-pick", ModManager::showMenuPick, "Bình máu", "Bình máu [TẮT]",
         [] { return ModManager::settings().pickMask == 0b11101111; }},
        {"menu-health", ModManager::showMenuHp, "Dưới 85%", "Dưới 85% *",
         [] { return ModManager::settings().hpPercent == 85; }},
        {"menu-mana", ModManager::showMenuMp, "Tự động dùng", "Tự động dùng [BẬT]",
         [] { return ModManager::settings().isAutoMp; }},
        {"menu-mount", ModManager::showMenuMount, "Ngựa nâu", "Ngựa nâu *",
         [] { return ModManager::settings().selectedMountId == 62; }},
        {"menu-sell", ModManager::showMenuAutoSell, "Vàng", "Vàng [BẬT]",
         [] { return ModManager::settings().sellColors == 0b0111; }},
        {"menu-feed", ModManager::showMenuFeedPet, "Tự động cho pet ăn", "Tự động cho pet ăn [BẬT]",
         [] { return ModManager::settings().isAutoFeedPet; }},
        {"menu-feed-speed", ModManager::showMenuFeedSpeed, "400ms", "Tốc độ: 400ms",
         [] { return ModManager::settings().feedDelayMs == 400; }},
        {"menu-area", AutoZone2::ShowMenu, "Giới hạn ngọc/ngày", "Giới hạn ngọc/ngày: 10",
         [] { return AutoZone2::MaxGems() == 10; }},
        {"menu-frames", FrameRateSettings::ShowMenu, "90 FPS", "90 FPS [ĐANG CHỌN]",
         [] { return Rms::loadRMSInt("vkr_fps_limit_v1") == 90; }},
    };
    // The mount menu offers what the character carries, so he needs the item whose number, 62, is
    // expected as selectedMountId.
    AutoPlay::carry(MainObject::CAT_POTION, 62, "Ngựa nâu");
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        c.open();
        choose(c.chosen);
        play.tick();
        EXPECT_TRUE(c.isSet());
        // entry() searches by beginning, but the comparison takes the whole caption, so an extra
        // state behind it would fail.
        EXPECT_EQ(entry(c.after), c.after);
        EXPECT_TRUE(GameCanvas::menu2()->isModSettings);
        play.stage.shoot(c.name);
        // Leads back to the panel, from which the next case opens its menu.
        choose("Quay lại");
        EXPECT_TRUE(ModMenuUI::isShow());
    }
}

// --- the utility menu ---

class UtilityMenuTest : public PanelTest {
public:
    // The base class has set up the game and the menu member is assigned before this body runs, so
    // the menu can be shown here.
    UtilityMenuTest() {
        menu->showMenu();
        play.player->clazz = 2;
    }
    void tap(const std::string& label) {
        // Iterates over a copy, because an action such as opening a submenu fills the grid anew
        // while the loop still holds the item.
        for (const auto& item : std::vector(menu->grid()))
            if (item.label == label) return item.action();
        ADD_FAILURE() << "no button " << label;
    }

    Ref<UtilityMenu> menu = UtilityMenu::gI();
};

TEST_F(UtilityMenuTest, AsksForWhatTheNpcWouldOffer) {
    // The NPC is a negative number: 0xFF, 0xFC is -4 in two bytes, the value IdNPCLast gives
    // below, and 0xDC is -36 in one byte.
    Request clothes{Code::DYNAMIC_MENU, {0xFF, 0xFC, 0, 2}}, talk{Code::NPC_INFO, {0xDC}};
    play.stage.shoot("utility");
    tap("Trang bị");
    play.stage.shoot("utility-equipment");
    tap("Đồ theo phái");
    EXPECT_FALSE(GameCanvas::currentDialog());
    EXPECT_THAT(play.sent(), ElementsAre(clothes));
    EXPECT_EQ(Menu2::IdNPCLast(), -4);
    menu->showMenu();
    tap("Tất cả NPC");
    tap("Pháp Sư");
    // The earlier request for clothes is gone: sent() gives what was sent since its last call.
    EXPECT_THAT(play.sent(), ElementsAre(talk));

    menu->showMenu();
    menu->showMenuMapNPC();
    // Two buttons remain when the map has no NPC. One that appears is placed in front of them.
    EXPECT_EQ(menu->grid().size(), 2u);
    play.drop(3, MainObject::CAT_NPC, 0)->name = "Lisa";
    menu->showMenuMapNPC();
    EXPECT_EQ(menu->grid().front().label, "Lisa");
}

TEST_F(UtilityMenuTest, IsUsedWithKeysAndPointer) {
    play.press(Key::Down);
    play.press(Key::Right);
    play.press(Key::Return); // "Chuyển hóa"
    EXPECT_THAT(play.sent(), ElementsAre(Request{Code::DYNAMIC_MENU, {0xFF, 0xDC, 0, 2}}));
    for (Key key : {Key::Escape, Key::F2}) {
        menu->showMenu();
        play.press(key);
        EXPECT_FALSE(GameCanvas::currentDialog());
    }
    menu->showMenu();
    play.click(menu->xDia + 5, menu->yDia + 34); // between the buttons
    EXPECT_TRUE(GameCanvas::currentDialog());
    // Five pixels left of the dialog is outside, which closes it, while the gap between the
    // buttons did nothing.
    play.click(menu->xDia - 5, 160);
    EXPECT_FALSE(GameCanvas::currentDialog());
}

TEST_F(UtilityMenuTest, ADragScrollsAndChoosesNothing) {
    // Forty NPCs under one name but with different numbers make the grid longer than the dialog,
    // so that there is something to scroll.
    for (int id = 0; id < 40; ++id) play.drop(id, MainObject::CAT_NPC, 0)->name = "Lisa";
    menu->showMenuMapNPC();
    play.tick(50);
    for (int i = 0; i < 3; ++i) {
        drag(240, 80);
        play.tick(50);
    }
    play.stage.shoot("utility-scrolled");
    EXPECT_THAT(play.sent(), IsEmpty());
    ASSERT_EQ(GameCanvas::currentDialog(), menu);
    play.click(menu->xDia + menu->wDia - 30, menu->yDia + menu->hDia - 28); // the last one leads back
    // The last label tells the pages apart: "Đóng" ends the main page, to which the tap has led
    // back.
    EXPECT_EQ(menu->grid().back().label, "Đóng");
}

TEST_F(UtilityMenuTest, GivesTheClanWhatWasTyped) {
    tap("Kho bang");
    ASSERT_TRUE(GameCanvas::currentDialog());
    EXPECT_NE(GameCanvas::currentDialog(), menu); // he has no clan
    play.player->myClan = make<MainClan>();
    // Dots only group the digits: "1.500" is 1500, or 0x05DC, sent as four bytes with the highest
    // first. Zero, negative, empty and too large input, here beyond 32 bits, sends nothing and
    // shows the text for wrong input.
    for (auto& [text, isGiven] :
         {std::pair{"1.500", true}, {"0", false}, {"-5", false}, {"", false}, {"99999999999", false}}) {
        SCOPED_TRACE(text);
        // Each round ends in a message dialog, so the way through the menu starts again for every
        // text.
        menu->showMenu();
        tap("Kho bang");
        tap("Góp Vàng");
        Ref<InputDialog> input = GameCanvas::currentDialog().as<InputDialog>();
        ASSERT_TRUE(input);
        TField::currentTField().lock()->setText(text);
        input->buttons().elementAt(0)->perform();
        EXPECT_EQ(GameCanvas::currentDialog()->strinfo, std::vector{isGiven ? T().pleaseWait : T().nhapsai});
        if (isGiven)
            EXPECT_THAT(play.sent(), ElementsAre(Request{Code::CLAN, {6, 0, 0, 0x05, 0xDC}}));
        else
            EXPECT_THAT(play.sent(), IsEmpty());
    }
}

} // namespace
} // namespace duskhold::test
