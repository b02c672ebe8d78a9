/*
 * Lets three clients play at random against the practice server and then compares what they hold
 * with what it knows. One table lists the facts to compare, each with a function for the client's
 * side and one for the server's, both giving lines of text. Two others list what players do and
 * what befalls them. A round is a burst of such acts, then settle, then differences; settling has
 * to come between, since late answers and lost lines leave both sides apart for a while. The story
 * gathered during a burst is printed when a check fails.
 */
#include "app/MainDialog.h"
#include "items/Buy_Sell_Screen.h"
#include "items/MainItem.h"
#include "items/MainQuest.h"
#include "login/Players.h"
#include "net/GlobalLogicHandler.h"
#include "net/GlobalService.h"
#include "net/Session_ME.h"
#include "platform/CRes.h"
#include "practice/Clans.h"
#include "practice/Fight.h"
#include "practice/Npcs.h"
#include "practice/Wares.h"
#include "practice/Wire.h"
#include "social/EventScreen.h"
#include "social/List_Server.h"
#include "social/MainClan.h"
#include "social/MainParty.h"
#include "world/Player.h"
#include "world/Point.h"

#include <algorithm>
#include <sstream>

namespace duskhold::test {
namespace {

using practice::Character;
using Server = practice::Player;

// --- what is compared ---

// What somebody has, a line for each thing.
using Lines = std::vector<std::string>;

// Writes a space after each part: line("pet", 3) gives "pet 3 ". Lines are compared as text, so
// client and server must pass the same parts in the same order.
template <class... Parts> std::string line(const Parts&... parts) {
    std::ostringstream text;
    ((text << parts << ' '), ...);
    return text.str();
}
template <class List> Lines lines(const List& list, auto lineOf) {
    Lines all;
    for (const auto& one : list) all.push_back(lineOf(one));
    return all;
}
// Puts all numbers into one string, {5, 3, 2, 1} into "5 3 2 1 ". As separate lines they would
// lose their order, because missing() sorts.
template <class Numbers> std::string row(const Numbers& numbers) {
    std::string all;
    for (int number : numbers) all += line(number);
    return all;
}
// Takes the left list by value and extends that, so the caller's list stays as it was.
Lines operator+(Lines some, const Lines& more) {
    some.insert(some.end(), more.begin(), more.end());
    return some;
}

// Client's counterpart to piece(), pet() and the piles in goods(). Whoever changes the parts in
// one has to change the other, or every such thing counts as a difference.
std::string thing(const Ref<MainItem>& item) {
    switch (item->ItemCatagory) {
    case practice::EQUIPMENT: return line("piece", item->Id, item->itemNameExcludeLv, item->tier, item->isLock);
    case practice::PETS: return line("pet", item->Id, item->itemName, item->LvItem);
    default: return line(item->ItemCatagory, item->Id, item->numPotion);
    }
}
std::string piece(const practice::Equipment& one) {
    return line("piece", one.id, one.name, one.tier, one.isLocked);
}
std::string pet(const practice::Pet& one) { return line("pet", one.id, one.name, one.level); }
Lines goods(const practice::Goods& all) {
    // Makes a writer for the id and amount of a map's entry, with the category in front, as
    // thing() does by default.
    auto pile = [](int category) {
        return [=](const auto& one) { return line(category, one.first, one.second); };
    };
    return lines(all.equipment, piece) + lines(all.potions, pile(practice::POTIONS)) +
           lines(all.questItems, pile(practice::QUEST_ITEMS)) + lines(all.materials, pile(practice::MATERIALS));
}

// The equipment is looked up by the slot's number as text, and empty slots are left out. The slot
// itself isn't written, so a piece in the wrong slot would not be noticed.
Lines wornByClient(const Player&) {
    Lines all;
    for (int slot = 0; slot < practice::SLOTS; ++slot)
        if (const Ref<MainItem> item = Item::VecEquipPlayer().get(std::to_string(slot)))
            all.push_back(thing(item));
    return all;
}
Lines wornOnServer(const Server&, const Character& one) {
    Lines all;
    for (const auto& worn : one.worn)
        if (worn) all.push_back(piece(*worn));
    // The client keeps the worn pet under the number of its slot, so that stands here in place of
    // the pet's own id.
    if (one.pet) all.push_back(line("pet", practice::SLOT_PET, one.pet->name, one.pet->level));
    return all;
}

std::string quest(const Ref<MainQuest>& one) { return line(one->ID); }

Lines partyOfClient(const Player&) {
    if (!Player::party()) return {};
    return lines(Player::party()->vecPartys,
                 [](const auto& member) { return line(member->name, member->Lv, member->idMap); });
}
// Level and map are looked up for each member in the world, so all of them have to be there;
// settle() sees to that before anything is compared.
Lines partyOnServer(const Server& player, const Character& one) {
    const practice::Party* party = practice::partyOf(player.world, one.name);
    if (!party) return {};
    return lines(party->members, [&](const std::string& name) {
        const practice::Person& member = *player.world.personOf(name);
        return line(name, member.character.level, member.place->map.id);
    });
}

// What a client holds, and what the server knows.
struct Fact {
    const char* name;
    // Plain function pointers, so the lambdas in the table can't capture anything and must take
    // all they need from their parameters or from static state.
    Lines (*held)(const Player& own);
    Lines (*known)(const Server& player, const Character& one);
    bool isAskedFor = false; // the client has nothing of it until then
};
// A new fact needs a pair of functions that write the same text for the same state. Order within a
// list doesn't matter, but the number of equal lines does.
const Fact facts[] = {
    {"bag", [](const Player&) { return lines(Item::VecInvetoryPlayer(), thing); },
     [](const Server&, const Character& one) { return goods(one.bag) + lines(one.pets, pet); }},
    {"chest", [](const Player&) { return lines(Item::VecChestPlayer(), thing); },
     [](const Server&, const Character& one) { return goods(one.chest); }, true},
    {"stable", [](const Player&) { return lines(Item::VecPetContainer(), thing); },
     [](const Server&, const Character& one) {
         // Kept pets and eggs are one list on the client and two on the server; an egg is written
         // as the piece it was.
         return lines(one.keptPets, pet) + lines(one.eggs, [](const auto& egg) { return piece(egg.piece); });
     },
     true},
    {"worn", wornByClient, wornOnServer},
    {"money", [](const Player& own) { return Lines{line(own.coin, own.gold)}; },
     [](const Server&, const Character& one) { return Lines{line(one.gold, one.gems)}; }},
    {"points",
     [](const Player& own) {
         return Lines{line(own.Lv, own.maxHp, own.maxMp, Player::diemTiemNang(), Player::diemKyNang()) +
                      row(Player::mTiemnang()[0])};
     },
     [](const Server&, const Character& one) {
         return Lines{line(one.level, one.maxHp(), one.maxMp(), one.basePoints, one.skillPoints) + row(one.base)};
     }},
    {"skills", [](const Player&) { return Lines{row(Player::mCurentLvSkill())}; },
     [](const Server&, const Character& one) { return Lines{row(one.skills)}; }},
    {"quests",
     [](const Player&) {
         // The client spreads taken quests over three lists while the server has them in one, so
         // the three are joined before comparing.
         return lines(MainQuest::vecQuestFinish(), quest) + lines(MainQuest::vecQuestDoing_Main(), quest) +
                lines(MainQuest::vecQuestDoing_Sub(), quest);
     },
     [](const Server&, const Character& one) {
         return lines(one.quests, [](const auto& taken) { return line(taken.first); });
     }},
    {"party", partyOfClient, partyOnServer},
    {"friends",
     [](const Player&) {
         if (!List_Server::isLoadFriend()) return Lines();
         return lines(List_Server::vecMyFriend(), [](const auto& one) { return one->name; });
     },
     [](const Server&, const Character& one) { return Lines(one.friends.begin(), one.friends.end()); }, true},
    {"clan",
     [](const Player& own) { return own.myClan ? Lines{line(own.myClan->IdClan, own.myClan->chucvu)} : Lines(); },
     [](const Server&, const Character& one) {
         return one.clan ? Lines{line(one.clan->id, one.clan->rank)} : Lines();
     }},
    {"place", [](const Player& own) { return Lines{line(LoadMap::me()->idMap, LoadMap::Area(), own.x, own.y)}; },
     [](const Server& player, const Character&) {
         // Compares the exact position, which agrees only once the player has stopped and the last
         // move has arrived.
         const practice::Person& person = *player.person;
         return Lines{line(person.place->map.id, person.place->area, person.x, person.y)};
     }},
};

// What is in the first list alone, for people.
std::string missing(Lines from, Lines in) {
    Lines alone;
    // set_difference needs both lists sorted; being copies, they can be sorted freely. It counts
    // repeats: two equal lines against one leave one over.
    std::ranges::sort(from);
    std::ranges::sort(in);
    std::ranges::set_difference(from, in, std::back_inserter(alone));
    std::string all;
    for (const std::string& one : alone) all += "[" + one + "]";
    return all;
}

// --- what is done ---

constexpr const char* people[] = {"an", "binh", "chi"};
// Tabs count from 1 and this array from 0, so the player in a tab is people[tab - 1].
constexpr int players = std::size(people);

// Somebody with a bit of everything.
Character makePlayer(int number) {
    // The number chooses name, class and head, and has to be below the count of people.
    Character made;
    made.name = people[number];
    made.clazz = made.head = number;
    practice::equipNewcomer(made);
    made.level = 12;
    made.gold = 20000;
    made.gems = 500;
    made.basePoints = made.skillPoints = 30;
    made.skills = {5, 3, 2, 1};
    for (int wear = practice::JACKET; wear <= practice::NECKLACE; ++wear) {
        made.bag.equipment.push_back(practice::outfit(number, wear, 1));
        // Gives each wear its own id, counted from 10, so that the pieces can be told apart in
        // lists and messages.
        made.bag.equipment.back().id = 10 + wear;
    }
    for (const practice::MaterialKind& kind : practice::materialKinds()) made.bag.materials[kind.id] = 10;
    // Exchanges the pets he carries with those in keeping.
    std::swap(made.pets, made.keptPets);
    made.records = {{1, {0xFF, 0}}, {2, {0}}}; // he knows the game
    made.rest();
    return made;
}

// One of a list, as chance has it; nothing when it is empty.
template <class List> auto oneOf(const List& list) { return list.elementAt(CRes::random(list.size())); }

// Picks anybody of that kind but himself. The focus must be set first, since the command is given
// no partner.
void talkToSomebody(int kind) {
    auto others = GameScreen::Vecplayers();
    others.removeIf([=](const Ref<MainObject>& one) { return one->typeObject != kind || one->isMainChar(); });
    if (others.isEmpty()) return;
    GameScreen::ObjFocus() = oneOf(others);
    GameScreen::cmdGiaotiep()->perform();
}

// He answers who has asked him for something last. False when nobody has.
bool answerSomebody() {
    // Chat stays out of it, as it asks for no answer; if chat is all there is, nobody has asked.
    auto asked = EventScreen::vecListEvent();
    asked.removeIf([](const Ref<MainEvent>& event) { return event->IDCmd == MainEvent::CHAT; });
    if (!asked.isEmpty()) GameCanvas::mevent()->doEvent(false, asked.lastElement());
    return !asked.isEmpty();
}

// What somebody sets out to do. Afterwards he presses keys, whatever that has opened.
struct Deed {
    // The name goes into the story. The function runs inside in(tab, ...), so the static calls in
    // it concern that player's client.
    const char* name;
    void (*begin)();
};
// Each deed has the same chance, so a deed listed twice would come twice as often. A seed brings a
// different play as soon as the table changes.
const Deed deeds[] = {
    {"talks to an NPC", [] { talkToSomebody(MainObject::CAT_NPC); }},
    {"talks to a player", [] { talkToSomebody(MainObject::CAT_PLAYER); }},
    {"sees to his chest", [] { GlobalService::getlist_from_npc(practice::CHEST_KEEPER); }},
    {"sees to his pets", [] { GlobalService::getlist_from_npc(practice::PET_KEEPER); }},
    {"opens his pages",
     [] {
         constexpr int pages = 5; // bag, equipment, numbers, skills, quests
         GameCanvas::AllInfo()->selectTab = CRes::random(pages);
         GameScreen::cmdMenu()->perform();
     }},
    {"sees to his party",
     [] { (Player::party() ? GameScreen::cmdParty() : GameScreen::cmdNewParty())->perform(); }},
    {"looks at his friends", [] { GameScreen::cmdListFriend()->perform(); }},
    {"strikes",
     [] {
         GameScreen::player()->nextFocus();
         GameScreen::player()->setPointFocus();
     }},
    {"uses a quick slot", [] { GameScreen::player()->setActionHotKey(CRes::random(5)); }},
    {"walks to an exit",
     [] {
         constexpr int mostTiles = 100;
         Player& player = *GameScreen::player();
         // A map without exits gives null here, and then he stays where he is.
         if (const Ref<Point> exit = oneOf(LoadMap::vecPointChange()))
             player.walkAlong(player.findWay(exit->x, exit->y, mostTiles));
     }},
    {"goes home", [] { Player::cmdVeLang()->perform(); }},
    {"logs out", Main::exit},
};

// What befalls somebody.
struct Trouble {
    // Unlike a deed it runs on the server's side and is given the server's player.
    const char* name;
    void (*begin)(Server&);
};
const Trouble troubles[] = {
    {"is killed",
     [](Server& player) { practice::restore(*player.person, practice::Vital::Health, -player.character->hp); }},
    {"is pushed aside",
     [](Server& player) {
         // Moves him two tiles to the right if he lives and the ground there is free. The server
         // changes the place first and then writes the new position to his own client, which
         // hasn't asked to move.
         practice::Person& person = *player.person;
         const int x = person.x + 2 * practice::tile;
         if (person.isDead() || !person.place->ground.isFree(x, person.y)) return;
         person.place->moveTo(person, x, person.y);
         player.send(Cmd_Message::OBJECT_MOVE, [&](myWriter& out) { practice::writePosition(out, person); });
     }},
    {"loses his line", [](Server& player) { player.loseLine(); }},
    {"is thrown out", [](Server& player) { player.hangUp(); }},
    {"hears late", [](Server& player) { player.misbehaviour.answersAfter = 1500; }},
    {"hears at once again", [](Server& player) { player.misbehaviour = {}; }},
};

// Three players who do at random what hands can do, while now and then answers are late and lines break. The same
// seed brings the same play.
class RandomPlay : public Players {
public:
    // Tab 1 gets a clan before the first burst, so that there is something to compare under
    // "clan".
    explicit RandomPlay(int seed) : Players(makePlayers(seed)) {
        stage.beforePress = nullptr;
        with(1, [](Server& founder) { practice::foundClan(founder, "hội an", "an"); });
    }

    // Twenty acts by players chosen at random, about one in six of them a trouble instead of a
    // deed. The story starts afresh, so a failure shows the last burst alone.
    void burst() {
        constexpr int acts = 20, actsToTrouble = 6;
        story.clear();
        // Whoever died in the burst before is woken, so that all can set out together.
        server.with([](practice::World& world) {
            for (Server* player : world.players)
                if (player->person->isDead()) player->wakeUp();
        });
        // All go to one map and stand side by side, in columns 21 to 23 or 31 to 33, so that they
        // can meet.
        const bool isInVillage = random(2);
        for (int tab = 1; tab <= players; ++tab)
            isInVillage ? travel(tab, practice::VILLAGE, 20 + tab, 17)
                        : travel(tab, practice::MEADOW, 30 + tab, 15);
        // Comes before any trouble of this burst, while everybody is there to trade.
        trade(1 + random(players));
        for (int i = 0; i < acts; ++i) {
            const int tab = 1 + random(players);
            if (random(actsToTrouble) == 0)
                suffer(tab);
            else
                act(tab);
        }
    }

    // The server does as it should, everybody comes back to the map and rests there, and the last news arrive.
    // False when somebody stays away.
    bool settle() {
        // Fifty steps make a second here; the two limits are in such seconds.
        constexpr int second = 50, patience = 180, lastNews = 10;
        server.with([](practice::World& world) {
            for (Server* player : world.players) player->misbehaviour = {};
        });
        // Answers that were being held back get two seconds to come in before anyone is brought
        // back.
        step(2 * second);
        auto areThere = [this] {
            // comeBack() does one thing at a time, so it is repeated with every poll until nobody
            // has anything left to close.
            for (int tab = 1; tab <= players; ++tab) comeBack(tab);
            return isThere(1) && isThere(2) && isThere(3);
        };
        if (!until(areThere, patience, second)) return false;
        // The result is not used: this wait just ends early when both sides agree. Differences
        // that remain are for the caller to report, and the last line checks again that nobody has
        // left meanwhile.
        until([&] { return areThere() && differences().empty(); }, lastNews, second);
        return areThere();
    }

    // What clients hold and the server doesn't know, or the other way round; for people.
    std::string differences() {
        std::string all;
        for (int tab = 1; tab <= players; ++tab)
            for (const Fact& fact : facts) {
                const Lines held = in(tab, [&] { return fact.held(*GameScreen::player()); });
                // An empty list may mean that the client hasn't asked for it yet, so it is passed
                // over even if the server knows of something.
                if (fact.isAskedFor && held.empty()) continue;
                Lines known;
                with(tab, [&](Server& player) { known = fact.known(player, *player.character); });
                const std::string onlyHeld = missing(held, known), onlyKnown = missing(known, held);
                // A line can be left over on one side only, so the two texts are equal just when
                // both are empty. If the client has "[2 5 3 ]" left and the server "[2 5 4 ]", the
                // amounts differ.
                if (onlyHeld == onlyKnown) continue;
                all += line(people[tab - 1] + std::string("'s"), fact.name, "| client:", onlyHeld,
                            "| server:", onlyKnown) +
                       "\n";
            }
        return all;
    }

    std::string story; // of this burst, for people

private:
    // Static, because it runs before the base class exists, whose constructor takes the result.
    // Chance is seeded inside each tab's scope with seed + i before the character is made, so
    // clients don't all play alike. The scope counts from 0, the other calls from 1.
    static std::vector<Character> makePlayers(int seed) {
        std::vector<Character> all;
        for (int i = 0; i < players; ++i) {
            TabScope tab(i);
            CRes::seed(seed + i);
            all.push_back(makePlayer(i));
        }
        return all;
    }
    // Choices of the play itself are drawn in tab 1, whichever player they are about; what a deed
    // draws is drawn in that player's own tab.
    int random(int end) {
        return in(1, [=] { return CRes::random(end); });
    }

    // Hands that press at random seldom come to the end of a trade.
    void trade(int one) {
        using Step = Buy_Sell_Screen;
        // The next one in a ring: 1 trades with 2, 2 with 3, and 3 with 1.
        const int other = 1 + one % players;
        // Sends one step of the trade for a tab and lets five steps pass, so that it gets through
        // before the partner goes on. The parameter hides the method step, hence this->.
        auto say = [this](int tab, Step::Type step, const std::string& name = "") {
            in(tab, [&] { GlobalService::Buy_Sell(step, name, 0, 0, 0); });
            this->step(5);
        };
        tell(one, "trades with the next one");
        // One asks and the other accepts, each naming his partner; things can be laid out only
        // after that.
        say(one, Step::TYPE_BUY_MOI, people[other - 1]);
        say(other, Step::TYPE_BUY_CHAPNHAN, people[one - 1]);
        // Each puts in one thing from his bag and a sum from 0 to 999.
        for (int tab : {one, other})
            in(tab, [] {
                const Ref<MainItem> thing = oneOf(Item::VecInvetoryPlayer());
                GlobalService::Buy_Sell(Step::TYPE_BUY_GOIITEM, "", thing->ItemCatagory, thing->Id, 0);
                GlobalService::Buy_Sell(Step::TYPE_BUY_TIEN, "", 0, 0, CRes::random(1000));
            });
        // The step is the outer loop, so both have locked their side before either confirms.
        for (Step::Type step : {Step::TYPE_BUY_KHOA, Step::TYPE_BUY_GIAODICH})
            for (int tab : {one, other}) say(tab, step);
    }
    // Somebody who is logged out or on no map is spared, since the troubles use his person and
    // place; nothing goes into the story then.
    void suffer(int tab) {
        const Trouble& trouble = troubles[random(std::size(troubles))];
        server.with([&](practice::World& world) {
            Server* player = world.playerOf(people[tab - 1]);
            if (!player || !player->person->place) return;
            tell(tab, trouble.name);
            trouble.begin(*player);
        });
    }
    // Requests from others come first, and a deed is begun only if there is none. Keys are pressed
    // in either case, and one time in three he closes everything afterwards.
    void act(int tab) {
        // Keys are pressed on the stage, which is told no tab, so the right client has to be in
        // view.
        look(tab);
        if (isPlaying(tab) && !in(tab, answerSomebody)) {
            const Deed& deed = deeds[random(std::size(deeds))];
            tell(tab, deed.name);
            in(tab, deed.begin);
            step(10);
        }
        pressKeys(tab);
        if (random(3) == 0) comeBack(tab);
    }
    void tell(int tab, const char* deed) { story += line(people[tab - 1], deed) + "\n"; }

    // The right button of a screen leads away from it, as Escape does.
    void pressKeys(int tab) {
        using enum host::Key;
        // Return, Down and Right stand here twice and so come twice as often as Up and Left, which
        // carries him further into a menu.
        constexpr host::Key keys[] = {Return, Return, Down, Down, Right, Right, Up, Left};
        constexpr int most = 30;
        // Up to 29 presses, ended early once he is out of the game, so that chance doesn't fill in
        // the login screens.
        for (int left = random(most); left > 0 && !isOut(tab); --left) {
            // An open editor gets a digit from 1 to 9, so that amounts asked for are numbers and
            // not zero.
            if (stage.host.editor) stage.host.editor->type(std::to_string(1 + random(9)));
            const Ref<iCommand> button = in(tab, [] { return oneOf(buttons()); });
            const bool isWayOut = in(tab, [&] { return button == GameCanvas::currentScreen()->right; });
            // Half the time the chosen button is performed; otherwise, or if it is missing or
            // leads out, a key is pressed.
            if (button && !isWayOut && random(2))
                in(tab, [&] { button->perform(); });
            else
                stage.press(keys[random(std::size(keys))]);
            step(5);
        }
    }

    bool isOut(int tab) {
        return in(tab, [] { return GameCanvas::currentScreen()->isBeforeGame(); });
    }
    // Asks both sides: the server must have him on a map and his client must be playing and
    // connected. After a lost line one of them can still take him for present.
    bool isThere(int tab) {
        bool isKnown = false;
        server.with([&](practice::World& world) {
            const Server* player = world.playerOf(people[tab - 1]);
            isKnown = player && player->person->place;
        });
        return isKnown && isPlaying(tab) && in(tab, Session_ME::connected);
    }
    // He closes what is open, and logs in again if he has left.
    void comeBack(int tab) {
        if (isPlaying(tab)) return;
        in(tab, [&] {
            // The screen is remembered before dialogs and menu are closed, and one action follows
            // from it: choose the character, go back, or log in.
            const Ref<MainScreen> screen = GameCanvas::currentScreen();
            GameCanvas::end_All_Dialogs();
            GameCanvas::menu2()->doCloseMenu();
            if (screen == GameCanvas::selectChar())
                screen->center->perform();
            else if (!screen->isBeforeGame())
                screen->keyBack();
            else if (GlobalLogicHandler::state() == GlobalLogicHandler::State::ByHand)
                LoginScreen::goIntoGame({people[tab - 1], "secret"});
        });
    }
};

TEST(RandomPlayTest, ClientsHoldWhatTheServerKnows) {
    for (int seed : {1, 2, 3}) {
        // Adds the seed to the message of a failure, so that the same play can be run again.
        SCOPED_TRACE(seed);
        RandomPlay play(seed);
        // Ten bursts go on from each other's state. The checks in them are assertions because a
        // difference, once there, would spoil the later bursts.
        for (int burst = 1; burst <= 10; ++burst) {
            play.burst();
            ASSERT_TRUE(play.settle()) << play.story;
            ASSERT_EQ(play.differences(), "") << play.story;
        }
    }
}

} // namespace
} // namespace duskhold::test
