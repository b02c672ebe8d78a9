// What can happen to those who play by themselves.
#include "automation/DaysOfPlay.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/iCommand.h"
#include "automation/ModManager.h"
#include "automation/ModMenuUI.h"
#include "automation/UtilityMenu.h"
#include "game/GameScreen.h"
#include "game/MapScr.h"
#include "game/MiniMapFull_Screen.h"
#include "items/TabScreenNew.h"
#include "practice/Conversation.h"
#include "practice/Fight.h"
#include "practice/Loot.h"
#include "practice/Npcs.h"
#include "practice/OwnCharacter.h"
#include "practice/Possessions.h"
#include "practice/Services.h"
#include "practice/Wire.h"
#include "social/EventScreen.h"

#include <algorithm>

namespace duskhold::test {

using Code = Cmd_Message;

// The test begins these in this order, and some leave traces for the next: what is set on a player
// through forEach() stays on him until a later misbehave() clears it. The lambdas capture nothing,
// as a plain function pointer requires, and may call private methods because they initialize a
// member of the class.
const std::vector<DaysOfPlay::Trouble> DaysOfPlay::troubles = {
    {"the lines are cut", [](DaysOfPlay& play) { play.cutLines(); }},
    {"the server hangs up",
     [](DaysOfPlay& play) { play.forEach([](practice::Player& player) { player.hangUp(); }); }},
    {"all die", [](DaysOfPlay& play) { play.kill(); }},
    {"nobody answers the dead",
     [](DaysOfPlay& play) {
         // Set before the deaths, so that the dialog that follows them is already lost.
         play.forEach([](practice::Player& player) { player.misbehaviour.loses = Code::DIALOG_SERVER; });
         play.kill();
     }},
    {"all die without gems", [](DaysOfPlay& play) { play.killPaupers(); }},
    {"the server hangs up at once", [](DaysOfPlay& play) { play.misbehave({.closesAtOnce = true}, minute); }},
    {"the bags are full", [](DaysOfPlay& play) { play.fillBags(); }},
    {"the bags change unnoticed",
     [](DaysOfPlay& play) {
         play.forEach([](practice::Player& player) { player.misbehaviour.loses = Code::CHAR_INVENTORY; });
     }},
    {"the server is full", [](DaysOfPlay& play) { play.misbehave({.isFull = true}, minute); }},
    {"the server says nothing to newcomers", [](DaysOfPlay& play) { play.misbehave({.isSilent = true}, minute); }},
    {"the server falls silent",
     [](DaysOfPlay& play) {
         // Strikes those who are playing now. The world's own misbehaviour, as misbehave() sets
         // it, is for those who come.
         play.forEach([](practice::Player& player) { player.misbehaviour.isSilent = true; });
     }},
    {"the server lists nobody", [](DaysOfPlay& play) { play.misbehave({.listsNobody = true}, minute); }},
    {"the players have to wait", [](DaysOfPlay& play) { play.misbehave({.delaysLogin = 40}, minute); }},
    {"the server answers late", [](DaysOfPlay& play) { play.misbehave({.answersAfter = 3000}, 3 * minute); }},
    {"the server begins anew", [](DaysOfPlay& play) { play.restartServer(2 * minute); }},
    {"nobody has health points", [](DaysOfPlay& play) { play.exhaust(); }},
    {"all are stunned", [](DaysOfPlay& play) { play.hold(); }},
    {"all are pushed aside", [](DaysOfPlay& play) { play.push(); }},
    {"the server has something to say", [](DaysOfPlay& play) { play.interrupt(); }},
    {"pages are left open", [](DaysOfPlay& play) { play.leavePagesOpen(); }},
    {"somebody touches the game and goes", [](DaysOfPlay& play) { play.touch(); }},
};

// --- the server and its lines ---

void DaysOfPlay::cutLines() {
    // Reaches only hunters who stand in a place; one who is still logging in keeps his line.
    forEach([](practice::Player& player) { player.loseLine(); });
}

// The world has to misbehave before the lines are cut, so that everyone who comes back meets it.
// At the end both the world and its present players are cleared, since each player has a
// misbehaviour of his own.
void DaysOfPlay::misbehave(practice::Misbehaviour misbehaviour, int seconds) {
    server->with([=](practice::World& world) { world.misbehaviour = misbehaviour; });
    cutLines();
    pass(seconds);
    server->with([](practice::World& world) {
        world.misbehaviour = {};
        for (practice::Player* player : world.players) player->misbehaviour = {};
    });
}

// Its people come back as they were; all else begins anew.
void DaysOfPlay::restartServer(int secondsAway) {
    // Copies, because the old world is gone before the new one can take them.
    std::array<practice::Character, maxTabs> kept;
    server->with([&](practice::World& world) {
        for (int i = 0; i < maxTabs; ++i) {
            kept[i] = world.enter(all[i].name, password)->characters.front();
            // The end of the paid time is a moment on the old world's clock, so only what is left
            // of it is carried over. An end at 7000 with the clock at 5000 becomes 2000, and one
            // already past becomes 0. The hunter's own copy follows, as observe() compares against
            // it.
            kept[i].paidUntil = std::max<int64_t>(0, kept[i].paidUntil - world.now());
            all[i].paidUntil = kept[i].paidUntil;
            all[i].person = 0; // the next one may get the same number
        }
    });
    // Read before the server goes: the new one must listen on the same port for the tabs to find
    // it again.
    const int port = server->port();
    server.reset();
    // Each round jumps 59 seconds and plays one, in which the tabs can try to connect. Two minutes
    // cost two played seconds; a part of a minute counts as a whole one.
    for (; secondsAway > 0; secondsAway -= minute) {
        host::HeldClock::advance(minute - 1);
        pass(1);
    }
    server.emplace(std::vector{port}, pictures);
    server->hold();
    server->with([&](practice::World& world) {
        // Prepares the new world as the first one was, with its clock stopped. The fresh hunters
        // it makes are then replaced by those that were kept.
        makeCharacters(world);
        for (int i = 0; i < maxTabs; ++i) world.enter(all[i].name, password)->characters = {kept[i]};
    });
}

// --- the characters ---

void DaysOfPlay::kill() {
    forEach([](practice::Player& player) {
        // Takes away exactly the hp he has, which leaves 0 whatever his level.
        practice::restore(*player.person, practice::Vital::Health, -player.character->hp);
    });
}

// Swapping twice gives the gems back. The purses begin at 0, so the first swap leaves the
// characters with nothing and the purses with, say, 1800; the second returns the 1800 and drops
// whatever was earned in between.
void DaysOfPlay::killPaupers() {
    std::array<int, maxTabs> purses;
    auto exchangePurses = [&] {
        server->with([&](practice::World& world) {
            for (int i = 0; i < maxTabs; ++i) std::swap(purses[i], world.characterOf(all[i].name)->gems);
        });
        // The swap touches the server's numbers alone, so the clients have to be told after each
        // one.
        forEach(practice::tellMoney);
    };
    purses.fill(0);
    exchangePurses();
    kill();
    pass(2 * minute);
    exchangePurses();
}

// They find more than they can carry.
void DaysOfPlay::fillBags() {
    forEach([](practice::Player& player) {
        const practice::Character& character = *player.character;
        const practice::Person& person = *player.person;
        const practice::Equipment piece = practice::outfit(character.clazz, practice::JACKET, 0);
        // The world counts in milliseconds and minute in seconds, so the jackets lie there for one
        // minute.
        const int64_t end = player.world.now() + 1000 * minute;
        const practice::Drop jacket{0, practice::EQUIPMENT, 0, 1, piece, person.x, person.y, end};
        // One jacket for each free place: a bag of 12 with 9 things gets 3. They are laid at his
        // feet and not put into the bag, so he has to pick them up himself. A full bag gets none.
        for (int left = character.bagSize - character.bag.size(); left > 0; --left)
            practice::lay(*person.place, jacket, person);
    });
}

// The client is told when they are gone, and has to ask whether they have come back.
void DaysOfPlay::exhaust() {
    constexpr int usual = 1000;
    forEach([](practice::Player& player) {
        player.character->health = 0;
        practice::tellPoints(player, 0, 0);
    });
    pass(2 * minute);
    // Goes through the world by name and not through forEach(), so that those who are offline at
    // this moment get theirs back too.
    server->with([&](practice::World& world) {
        for (const Hunter& hunter : all) world.characterOf(hunter.name)->health = usual;
    });
}

void DaysOfPlay::hold() {
    constexpr int frozen = 5, kinds = 3, seconds = 10; // frozen, asleep, stunned
    forEach([&](practice::Player& player) {
        // The order and width of these fields are the message's format. The kind is drawn for each
        // hunter from 5 to 7. Only the client hears of it; nothing is changed in the world here.
        player.send(Code::EFF_SERVER, [&](myWriter& out) {
            out.writeByte(frozen + random(kinds));
            out.writeByte(practice::PERSON);
            out.writeShort(player.person->id);
            out.writeShort(seconds);
            out.writeByte(0); // the screen doesn't shake
            out.writeShort(0);
        });
    });
}

void DaysOfPlay::push() {
    constexpr int farthest = 4 * practice::tile;
    forEach([&](practice::Player& player) {
        practice::Person& person = *player.person;
        // Each offset lies between -farthest and farthest - 1. Both are drawn before the check
        // below, so a hunter who stays where he is uses up as many numbers as one who moves.
        const int x = person.x + random(2 * farthest) - farthest, y = person.y + random(2 * farthest) - farthest;
        // No second try: the dead, and those whose new spot is not free, are left alone this time.
        if (person.isDead() || !person.place->ground.isFree(x, y)) return;
        // The world moves him first, because the message is written from the person's position.
        person.place->moveTo(person, x, y);
        player.send(Code::OBJECT_MOVE, [&](myWriter& out) { practice::writePosition(out, person); });
    });
}

// --- what opens, and stays open ---

void DaysOfPlay::interrupt() {
    constexpr int guard = practice::GUARD, nothing = 50;
    static constexpr void (*sayings[])(practice::Player&) = {
        [](practice::Player& player) { practice::inform(player, "Máy chủ bảo trì lúc 5 giờ."); },
        [](practice::Player& player) { practice::ask(player, 1, nothing, "Bạn có muốn nhận quà không?"); },
        [](practice::Player& player) {
            practice::openForm(player, {.id = 1, .kind = nothing, .title = "Mã quà", .labels = {"Mã"}});
        },
        [](practice::Player& player) {
            practice::openMenu(player, guard, 0, "Lính gác", {"Đi tuần", "Thôi"});
        },
        [](practice::Player& player) {
            practice::explain(player, guard, {"Chào bạn.", "Cẩn thận lũ sói!"});
        },
        [](practice::Player& player) { practice::openPotionShop(player, "Tiệm thuốc", practice::APOTHECARY); },
        [](practice::Player& player) {
            practice::notify(player, practice::Notice::ForEverybody, "Ngày mai có hội.");
        },
    };
    // Each hunter draws for himself, so different things may open in different tabs at the same
    // time.
    forEach([&](practice::Player& player) { sayings[random(std::size(sayings))](player); });
}

void DaysOfPlay::leavePagesOpen() {
    static constexpr void (*pages[])() = {
        [] { GameScreen::cmdMenu()->perform(); },
        [] { GameScreen::cmdChucNang()->perform(); },
        [] { GameScreen::cmdListFriend()->perform(); },
        [] { GameScreen::cmdShowChat()->perform(); },
        [] { GameCanvas::mevent()->Show(GameCanvas::game()); },
        [] { MapScr::gI()->Show(); },
        [] { MiniMapFull_Screen::gI()->Show(); },
        GameScreen::doArea,
        GameScreen::doMenuAuto,
        GameCanvas::start_Auto_HPMP_Dialog,
        ModMenuUI::ShowModMenu,
        [] { UtilityMenu::gI()->showMenu(); },
    };
    // These pages belong to the client, so they are opened tab by tab within its scope and not
    // through the server. A tab that is not on the game screen is left as it is.
    for (int tab = 0; tab < maxTabs; ++tab) {
        TabScope scope(tab);
        if (GameCanvas::currentScreen() == GameCanvas::game()) pages[random(std::size(pages))]();
    }
}

// He walks a few steps, taps somewhere on the map, and closes or opens something.
void DaysOfPlay::touch() {
    using host::Key;
    constexpr Key steps[] = {Key::Up, Key::Down, Key::Left, Key::Right},
                  others[] = {Key::Escape, Key::Return, Key::M};
    // From here passTick() runs the host's whole loop, which the keys and taps below go through.
    // It has to be switched off again at the end, or all later days would be drawn.
    isWatched = true;
    // Tabs are numbered from 1 here, so this picks 1 to 4, which are indexes 0 to 3 and leave out
    // withArrows.
    tabs.select(1 + random(withArrows)); // with the arrows he would wait where he was led
    pass(1);                             // a tab that has just opened takes no keys
    host::Input& input = machine.input;
    const Key step = steps[random(std::size(steps))], other = others[random(std::size(others))];
    constexpr int someTicks = 20;
    input.key(step, true);
    // Ticks alone, without an exchange: the server hears of these steps in the next pass().
    for (int tick = 0; tick < someTicks; ++tick) passTick();
    input.key(step, false);
    // Between 100 and 379 across and 80 and 239 down, well inside the window of 480 by 320.
    const host::Point place{float(100 + random(280)), float(80 + random(160))};
    // The tap and the other key go down together, and a second later both are let go. Without the
    // second round they would stay pressed.
    for (bool isDown : {true, false}) {
        input.button(host::Button::Left, isDown, place);
        input.key(other, isDown);
        pass(1);
    }
    // Back from the number of the tab, which starts at 1, to the index that TabScope takes.
    TabScope tab(tabs.activeTab() - 1);
    ModManager::isAutoAttack() = true; // he may have hit its switch in settings that were left open
    isWatched = false;
}

} // namespace duskhold::test
