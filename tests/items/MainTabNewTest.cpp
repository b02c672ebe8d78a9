/*
 * Draws a tabbed page with the description of a thing on four sizes of screen, and checks that the
 * lines fit their panel and that a tap reaches the right button. A test builds its Client for the
 * device first, since the measures of the page come from static functions that are read
 * afterwards. Then it fills the static bag, from which Page draws the cells and takes the first
 * thing for the panel.
 */
#include "items/MainTabNew.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"

#include "app/Client.h"
#include "game/GameScreen.h"
#include "items/MainItem.h"
#include "items/MainTemplateItem.h"
#include "platform/mFont.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold {
namespace {

using test::Client;

// A page as the tabbed screen shows it, with things in its cells and the text about the first one.
class Page final : public test::PlainScreen {
public:
    Page() {
        for (TypeTab kind : {MainTabNew::INVENTORY, MainTabNew::EQUIP, MainTabNew::MY_INFO, MainTabNew::SKILLS,
                             MainTabNew::QUEST, MainTabNew::CONFIG}) {
            tabs.addElement(make<MainTabNew>());
            tabs.lastElement()->typeTab = kind;
        }
    }
    void paint(mGraphics& g) override {
        PlainScreen::paint(g);
        MainTabNew::paintTab(g, T().tabhanhtrang, 0, tabs, false);
        int cell = MainTabNew::wOneItem(), columns = MainTabNew::wblack() / cell, i = 0;
        for (const Ref<MainItem>& item : Item::VecInvetoryPlayer()) {
            int x = MainTabNew::xBegin() + i % columns * cell, y = MainTabNew::yBegin() + i / columns * cell;
            item->paintItem(g, x + cell / 2, y + cell / 2, cell, 0, 0);
            ++i;
        }
        // The bag must not be empty here. The text is set anew in each frame and drawn after the
        // cells, one cell to the right of the first and one below it.
        panel->setContent(*Item::VecInvetoryPlayer().firstElement());
        panel->xCon = MainTabNew::xBegin() + cell;
        panel->yCon = MainTabNew::yBegin() + cell;
        panel->paintPopupContent(g, false);
    }
    mVector<Ref<MainTabNew>> tabs;
    Ref<MainTabNew> panel = make<MainTabNew>();
};

// Leaves setContent() to the caller, who first sets what else the text depends on.
Ref<MainItem> thing(int category, const std::string& name, int color) {
    Ref<MainItem> item = make<MainItem>();
    item->ItemCatagory = category;
    item->itemNameExcludeLv = name;
    item->colorNameItem = color;
    return item;
}

void fillBag() {
    Item::infoItems() = {{"Sát thương vật lý", 0, 0},
                         {"Chí mạng", 1, 1},
                         {"Kháng phép", 5, 1},
                         {"Ngọc khảm", 0, 4},
                         {"Tốc độ hồi máu", 3, 2}};
    Ref<MainItem> sword = thing(MainObject::CAT_ITEM, "Kiếm Hoàng Hôn", 25);
    sword->tier = 7;
    sword->type_Only_Item = MainTemplateItem::TYPE_VUKHI1;
    sword->classcharItem = 0;
    sword->LvItem = 20;
    sword->timeUse = 90;
    sword->isLock = 1;
    // Several sorts of option at once: 1250 reads 12.5%, 1500 reads 1,5s, option 2 with the value
    // 0 has only its name, and option 3, of the kind for gems, comes twice.
    sword->mInfo = {{0, 120}, {1, 1250}, {3, 25}, {3, -1}, {4, 1500}, {2, 0}};
    sword->setContent();
    Ref<MainItem> potion = thing(MainObject::CAT_POTION, "Bình máu", 0);
    potion->content = "Hồi 200 máu cho người uống trong nháy mắt.";
    potion->numPotion = 25;
    potion->setContent();
    // The sword must come first, since the panel and the test both take the first element.
    Item::VecInvetoryPlayer() = {sword, potion};
}

struct Device {
    const char* name;
    int w, h;
    bool isMobile;
};

class MainTabNewTest : public testing::TestWithParam<Device> {};

TEST_P(MainTabNewTest, TheTextFitsThePanelBesideThePage) {
    const Device& device = GetParam();
    Client client(device.w, device.h, device.isMobile);
    fillBag();
    GameScreen::player() = make<Player>(1, MainObject::CAT_PLAYER, "duskwalker", 0, 0);
    GameScreen::player()->coin = 1'234'567;
    make<Page>()->Show();
    client.tick(2);
    client.stage.shoot(std::string("tab-panel-") + device.name);

    Ref<MainItem> sword = Item::VecInvetoryPlayer().firstElement();
    // Where longwidth() is 0 there is no fixed width, and the thing's own sizeW is the limit.
    int width = MainTabNew::longwidth() > 0 ? MainTabNew::longwidth() : sword->sizeW;
    for (const auto& lines : {sword->mcontent, sword->mPlusContent})
        for (const Atb_info& line : lines)
            EXPECT_LE(mFont::tahoma_7_black.getWidth(line.info), width) << line.info;
    EXPECT_LE(MainTabNew::xBegin() + MainTabNew::wblack(), GameCanvas::w());
}

TEST_P(MainTabNewTest, ATapAtTheEdgeOfAButtonIsNotForTheOneAbove) {
    // A tap this far above the middle of a button could also count for the one before it; then
    // tapped would be i - 1.
    constexpr int rim = 9; // above its middle
    const Device& device = GetParam();
    Client client(device.w, device.h, device.isMobile);
    // Without a panel of fixed width nothing is checked on this device.
    if (MainTabNew::longwidth() == 0) return;
    int tapped = -1;
    MainTabNew::Commands buttons;
    // i is copied into each button, while tapped is shared by all four.
    for (int i = 0; i < 4; ++i) buttons.addElement(make<iCommand>("", [&tapped, i] { tapped = i; }));
    Ref<MainTabNew> page = make<MainTabNew>();
    page->setListCmd(buttons);
    for (int i = 0; i < 4; ++i) {
        GameCanvas::px() = buttons.elementAt(i)->xCmd;
        GameCanvas::py() = buttons.elementAt(i)->yCmd - rim;
        GameCanvas::isPointerSelect() = true;
        page->updateListCmd();
        EXPECT_EQ(tapped, i);
    }
}

// The device's name becomes part of the test's name, where GoogleTest wants only letters, digits
// and underscores.
INSTANTIATE_TEST_SUITE_P(Devices, MainTabNewTest,
                         testing::Values(Device{"narrow", 240, 320, true}, Device{"small", 480, 320, false},
                                         Device{"large", 1024, 600, false}, Device{"phone", 1280, 720, true}),
                         [](const auto& info) { return info.param.name; });

} // namespace
} // namespace duskhold
