#pragma once

#include <string>
#include <vector>

namespace duskhold::practice {

class World;

// Players and dwellers who go together, by their names. The first one leads.
struct Party {
    static constexpr std::size_t maxSize = 5;

    std::vector<std::string> members;
    bool has(const std::string& name) const;
};

// The party that somebody is in; none for most.
Party* partyOf(World& world, const std::string& name);
// A guest follows the one who has invited him; the two found a party if there is none.
void joinParty(World& world, const std::string& host, const std::string& guest);
// Without players a party is over.
void leaveParty(World& world, const std::string& name);
// Whoever loses his line finds his party again when he is back in time.
void keepPlaceInParty(World& world, const std::string& name);
// Tells all members who they are, and on which maps.
void tellMembers(World& world, const Party& party);

} // namespace duskhold::practice
