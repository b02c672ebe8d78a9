/*
 * A test fixture that joins a practice server and a client in one program and brings the player to
 * the smith. The constructor fills his bag by restock; open then goes through the smith's menus to
 * the workshop page, where press, usePiece and useMaterial work with buttons and taps. pass moves
 * client and world on together in small steps, and until does so up to a condition. For
 * expectAgreement, onServer and onClient write what each side knows as text of the same form.
 */
#pragma once

#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "app/MsgDialog.h"
#include "app/iCommand.h"
#include "items/MainItem.h"
#include "items/Orders.h"
#include "items/TabRebuildItem.h"
#include "items/TabScreenNew.h"
#include "login/Playing.h"
#include "net/GlobalService.h"
#include "practice/OwnCharacter.h"
#include "practice/Wares.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold::test {

// A player at the smith of the practice village. The world there goes by the player's clock.
class AtWorkshop : public testing::Test {
protected:
    // The entries of the smith's menu.
    enum Work { UPGRADE, TRANSFER, JOIN, SET_GEMS, JOIN_GEMS, DRILL, CRAFT, WINGS, MEDAL, BETTER_MEDAL };
    // These follow the order in which restock adds the pieces, as add numbers them from 0. Whoever
    // changes that order must change these, too.
    static constexpr int sword = 0, hat = 1, wings = 2, medal = 3; // ids in the bag
    static constexpr int step = 20;                                // milliseconds

    explicit AtWorkshop(int width = 480, int height = 320, bool isMobile = false)
        : client(server, width, height, isMobile) {
        server.with([](practice::World& world) {
            world.isClockStopped = true;
            world.fortune = true;
        });
        // Comes after the clock is stopped, since restock waits by pass, which advances the world
        // itself.
        restock();
    }

    // Everything that the works take is there, and nothing is done yet.
    void restock() {
        // Each call gives another sum, first 1,001,000 and then 1,002,000. The bag is told before
        // the money, so once the client has this sum, it can't be looking at the bag of an earlier
        // call.
        const int gold = 1'000'000 + 1000 * ++restocked; // what he hears last
        set([=](practice::Player& player) {
            player.misbehaviour = {};
            player.workbench = {};
            practice::Character& character = *player.character;
            character.gold = gold;
            character.gems = 1000;
            character.bag.equipment.clear();
            for (int wear : {practice::weaponOf(character.clazz), int(practice::HAT), int(practice::WINGS),
                             int(practice::MEDAL)})
                add(character, wear);
            for (const practice::MaterialKind& material : practice::materialKinds())
                character.bag.materials[material.id] = 60;
        });
        // The medal is the last piece added, so the pieces before it should be there as well.
        auto hasHeard = [=] { return GameScreen::player()->coin == gold && piece(medal); };
        // Each round waits one second in small steps and then skips ahead, 50 rounds at most.
        // After that the expectation below fails instead of the test hanging.
        for (int i = 0; i < 50 && !until(hasHeard, 1); ++i) client.skip(5000);
        EXPECT_TRUE(hasHeard());
    }

    // Takes the first ware that is worn in this place, so wear must be one that some ware has. The
    // copy in the bag gets its position as id, whatever id the ware had.
    static void add(practice::Character& character, int wear) {
        auto ware =
            std::ranges::find(practice::wares(), wear, [](const practice::Ware& one) { return one.piece.wear; });
        character.bag.equipment.push_back(ware->piece);
        character.bag.equipment.back().id = int(character.bag.equipment.size()) - 1;
    }
    // Changes something on the server, which tells the player of his bag.
    void set(std::function<void(practice::Player&)> change) {
        // The change and the news of it happen in one go on the server. The client takes the news
        // in only as time passes, so callers have to wait for it.
        client.hear([&](practice::Player& player) {
            change(player);
            practice::tellBag(player);
            practice::tellMoney(player);
        });
    }

    // Lets time pass on both sides, until something has happened: a minute of the game at most.
    bool until(std::function<bool()> happened, int seconds = 60) {
        // The condition is asked before each step and once more at the end, so it must bear being
        // called many times. One second makes 50 steps.
        for (int left = seconds * 1000; left > 0 && !happened(); left -= step) pass(step);
        return happened();
    }
    void pass(int milliseconds) {
        // Time is rounded up to whole steps: 30 milliseconds take two of them, that is 40.
        for (; milliseconds > 0; milliseconds -= step) {
            client.stage.step();
            server.with([](practice::World& world) { world.advance(step); });
        }
    }

    static Ref<MainItem> piece(int id) { return Item::getItemInventory(MainObject::CAT_ITEM, id); }
    static int pieces(int material) { return Item::countInventory(MainObject::CAT_MATERIAL, material); }
    // open waits until this is no longer empty, that is until the tab shown is a workshop page.
    static Ref<TabRebuildItem> page() { return TabScreenNew::shownTab().as<TabRebuildItem>(); }

    // Goes to the smith and chooses a kind of work.
    void open(Work work) {
        constexpr int smith = practice::SMITH, workshop = 7;
        // A menu left open from before would pass for the smith's answer, so it is closed before
        // he is asked.
        GameCanvas::menu2()->doCloseMenu();
        GameCanvas::game()->Show();
        Menu2::IdNPCLast() = smith;
        GlobalService::getlist_from_npc(smith);
        // Two menus follow each other: entry 7 of the first leads to the workshop, and the second
        // lists the works in the order of Work.
        for (int entry : {workshop, int(work)}) {
            ASSERT_TRUE(until(
                [&] { return GameCanvas::menu2()->isShowMenu && GameCanvas::menu2()->menuItems.size() > entry; }));
            // The command is taken out and the menu closed before it is performed. Otherwise the
            // next round could find the old menu still open and choose from that one.
            Ref<iCommand> chosen = GameCanvas::menu2()->menuItems.elementAt(entry);
            GameCanvas::menu2()->doCloseMenu();
            chosen->perform();
        }
        ASSERT_TRUE(until([] { return bool(page()); }));
        pass(100);
        // If a talk stayed open, press would look for its buttons there and not on the page.
        GameCanvas::menu2()->doCloseMenu();
    }
    // Taps an entry of the strip: the bag or the workshop.
    void turnTo(int tab) {
        int w = MainTabNew::wOneItem();
        GameCanvas::menu2()->doCloseMenu();
        // The entries of the strip are squares below each other, each tapped in its middle: entry
        // 1 lies one and a half squares below yBody.
        client.click(MainTabNew::xTab() + w / 2, MainTabNew::yBody() + tab * w + w / 2);
        pass(100);
        GameCanvas::menu2()->doCloseMenu();
    }
    // Presses a button of the open talk, or else of the page.
    void press(const std::string& caption) {
        // An open menu hides the page from this method: its entries alone are searched then. The
        // first button with the caption is taken; if there is none, the failure lists those that
        // were there.
        bool isTalk = GameCanvas::menu2()->isShowMenu;
        GameCanvas::menu2()->completeTalk();
        auto buttons = isTalk ? GameCanvas::menu2()->menuItems : TabScreenNew::shownTab()->vecListCmd;
        std::string all;
        for (const Ref<iCommand>& button : buttons) {
            if (button->caption == caption) return button->perform();
            all += button->caption + ", ";
        }
        ADD_FAILURE() << "no button " << caption << " among " << all;
    }
    // Does something with a thing in the bag, and comes back.
    void use(int category, int id, const std::string& caption) {
        turnTo(0);
        int cell = 0, w = MainTabNew::wOneItem(), columns = MainTabNew::wblack() / w;
        // The position in the bag is also the cell on the page, so counting up to the thing tells
        // where to tap.
        while (Item::VecInvetoryPlayer().elementAt(cell) &&
               !Item::VecInvetoryPlayer().elementAt(cell)->isSame(Item::getItemInventory(category, id)))
            ++cell;
        // Without a panel for the buttons a second tap opens a menu.
        for (int taps = MainTabNew::longwidth() > 0 ? 1 : 2; taps > 0; --taps) {
            // Cells run row by row: with five columns, cell 7 lies in column 2 of row 1, both
            // counted from 0.
            client.click(MainTabNew::xBegin() + cell % columns * w + w / 2,
                         MainTabNew::yBegin() + cell / columns * w + w / 2);
            pass(200);
        }
        press(caption);
        pass(100);
        // An order to the workshop may still be awaiting its answer, so he goes back to the
        // workshop only when none is open.
        EXPECT_TRUE(until([] { return !Orders::isOpen(Named::WORKSHOP); }));
        turnTo(1);
    }
    void usePiece(int id, const std::string& caption) { use(MainObject::CAT_ITEM, id, caption); }
    void useMaterial(int id, const std::string& caption) { use(MainObject::CAT_MATERIAL, id, caption); }
    // The result has been played, and the smith has said something.
    bool isDone() {
        // This is no mere question: it lets up to a minute pass. Both conditions must hold at
        // once, the effect over and a talk open.
        return until([] { return !TabRebuildItem::isBeginEff() && GameCanvas::menu2()->isShowMenu; });
    }

    // Both sides own the same.
    void expectAgreement() {
        std::string there, here;
        // Both texts are fetched anew in each round, until they match or ten seconds are over. The
        // outcome is dropped, because the comparison below shows the difference.
        until([&] { return (there = onServer()) == (here = onClient()); }, 10);
        EXPECT_EQ(here, there);
    }
    std::string onServer() {
        std::string text;
        client.hear([&](practice::Player& player) {
            const practice::Character& character = *player.character;
            text = std::to_string(character.gold) + " " + std::to_string(character.gems);
            for (const practice::Equipment& one : character.bag.equipment)
                text += " " + std::to_string(one.id) + "+" + std::to_string(one.tier);
            // Pieces are written as id+tier and materials as id:amount, so 60 of material 3 read
            // 3:60. onClient has to use the same signs and order.
            for (auto [id, amount] : character.bag.materials)
                text += " " + std::to_string(id) + ":" + std::to_string(amount);
        });
        return text;
    }
    static std::string onClient() {
        // The maps sort by id, so the order in which the client keeps its bag doesn't matter.
        std::map<int, int> tiers, materials;
        for (const Ref<MainItem>& item : Item::VecInvetoryPlayer()) {
            if (item->ItemCatagory == MainObject::CAT_ITEM) tiers[item->Id] = item->tier;
            if (item->ItemCatagory == MainObject::CAT_MATERIAL) materials[item->Id] = item->numPotion;
        }
        std::string text =
            std::to_string(GameScreen::player()->coin) + " " + std::to_string(GameScreen::player()->gold);
        for (auto [id, tier] : tiers) text += " " + std::to_string(id) + "+" + std::to_string(tier);
        for (auto [id, amount] : materials) text += " " + std::to_string(id) + ":" + std::to_string(amount);
        return text;
    }

    // Must stand before client, which is built with it and has to go first at the end.
    GameServer server;
    Playing client;

private:
    int restocked = 0;
};

} // namespace duskhold::test
