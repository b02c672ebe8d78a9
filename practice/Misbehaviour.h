#pragma once

#include <cstddef>
#include <optional>

namespace duskhold::practice {

// What a test can tell the server to do wrong, to every client that comes from then on.
struct Misbehaviour {
    bool closesAtOnce = false;     // as soon as a client asks for the key
    bool sendsNoKey = false;       // but goes on listening
    bool refusesLogin = false;     // forbids to try again by itself, and closes
    bool isFull = false;           // lets nobody in for now
    int delaysLogin = 0;           // seconds that a client is told to wait before it logs in again; 0 for none
    bool isSilent = false;         // after the key
    bool listsNobody = false;      // in place of the characters
    bool changesKey = false;       // once the characters are listed
    bool announcesHuge = false;    // in place of the characters: a message of 2 GiB
    int answersAfter = 0;          // milliseconds until a client hears what the server said; it acts at once
    std::size_t pieceSize = 0;     // sends in pieces of so many bytes, which cut and join messages; 0 as it comes
    std::optional<int> loses = {}; // the first reply with this command code
};

} // namespace duskhold::practice
