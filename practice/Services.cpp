/*
 * Finds who stands behind an NPC's number and lets him do his service. The tables of the subjects
 * are merged once into allServices, and serviceOf gives an entry of it only while that NPC is on
 * the player's map. A question, or a choice that no service takes, goes to serve, which tries a
 * service first, then a greeting, and last tells where the person is to be found.
 */
#include "practice/Services.h"

#include "practice/Caravans.h"
#include "practice/Conversation.h"

#include <algorithm>
#include <optional>
#include <stdexcept>

namespace duskhold::practice {

namespace {

using Code = Cmd_Message;

// Addresses, because the tables are built in other files and may still be empty when this one is
// initialised; they are read when allServices is first called.
constexpr const Services* subjects[] = {&travelServices,  &shopServices,    &keeperServices, &clanServices,
                                        &rankingServices, &lotteryServices, &castleServices, &battleServices,
                                        &contestServices, &caravanServices, &teacherServices};

// The whole map counts as near; no distance is measured.
const Map::Npc* npcNear(const Player& player, int id) {
    const auto& npcs = player.person->place->map.npcs;
    auto found = std::ranges::find(npcs, id, &Map::Npc::id);
    return found == npcs.end() ? nullptr : &*found;
}

struct Greeter {
    std::string name, greeting;
};
// Nothing when nobody of that number is there.
std::optional<Greeter> greeterOf(const Player& player, int id) {
    // NPCs and pedlars are different types that both have a name and a greeting, so one generic
    // lambda copies from either.
    auto greeter = [](const auto& one) { return Greeter{one.name, one.greeting}; };
    if (const Map::Npc* npc = npcNear(player, id)) return greeter(*npc);
    const auto& pedlars = player.person->place->map.pedlars;
    auto found = std::ranges::find(pedlars, id, &Map::Pedlar::id);
    if (found == pedlars.end()) return {};
    return greeter(*found);
}

// He reads it, too: who speaks may stand behind the buttons, or out of sight.
void greet(Player& player, int npc, const Greeter& greeter) {
    const std::string words = greeter.greeting.empty() ? "..." : greeter.greeting;
    letSay(player, npc, words);
    notify(player, Notice::ForPlayer, greeter.name + ": " + words);
}

const Service* serviceOf(const Player& player, int npc) {
    if (!npcNear(player, npc)) return nullptr;
    auto found = allServices().find(npc);
    return found == allServices().end() ? nullptr : &found->second;
}

// Where somebody is to be found whom a client calls from elsewhere.
std::string whereIs(int npc) {
    for (const Map& map : maps())
        if (const auto found = std::ranges::find(map.npcs, npc, &Map::Npc::id); found != map.npcs.end())
            return std::string(found->name) + " ở " + map.name() + ".";
    return "Người này không có ở đây.";
}

void serve(Player& player, int npc) {
    if (const Service* service = serviceOf(player, npc))
        service->ask(player, npc);
    else if (const auto greeter = greeterOf(player, npc))
        greet(player, npc, *greeter);
    else // clients know some NPCs by number and call them from everywhere
        notify(player, Notice::ForPlayer, whereIs(npc));
}

void ask(Player& player, myReader& in) { serve(player, in.readByte()); }

void choose(Player& player, myReader& in) {
    const int npc = in.readShort(), menu = in.readByte(), entry = in.readByte();
    // Comes before the search for a service, which would want this number among the map's NPCs.
    if (npc == OWN_DONKEY) return describeCargo(player);
    const Service* service = serviceOf(player, npc);
    // Without a choose of his own, an entry counts as asking again; a pedlar, who has no service,
    // greets.
    if (!service || !service->choose) return serve(player, npc);
    service->choose(player, menu, entry);
}

// Says the greeting as it stands: unlike greet, it puts no dots for an empty one and sends no
// notice.
void speak(Player& player, myReader& in) {
    const int npc = in.readByte();
    if (const auto greeter = greeterOf(player, npc)) letSay(player, npc, greeter->greeting);
}

void tellOfGems(Player& player, myReader&) {
    inform(player, "Ở đây không bán ngọc: ai giải được câu đố thì được thưởng.");
}

} // namespace

const Services& allServices() {
    static const Services all = [] {
        Services services;
        // emplace refuses a number that is already there, which is how a double shows. After a
        // throw the static stays unbuilt, and the next call tries again.
        for (const Services* subject : subjects)
            for (const auto& [npc, service] : *subject)
                if (!services.emplace(npc, service).second)
                    throw std::logic_error("two subjects serve as NPC " + std::to_string(npc));
        return services;
    }();
    return all;
}

bool isNear(const Player& player, int npc) { return npcNear(player, npc); }

const Commands serviceCommands = {
    {Code::NPC_INFO, {Allowed::Present, ask}},
    {Code::DYNAMIC_MENU, {Allowed::Present, choose}},
    {Code::CHAT_NPC, {Allowed::Present, speak}},
    {Code::NAP_DIAMOND, {Allowed::Present, tellOfGems}},
};

} // namespace duskhold::practice
