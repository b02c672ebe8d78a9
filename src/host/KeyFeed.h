#pragma once

#include <memory>
#include <string>
#include <utility>

struct SDL_Window;

namespace duskhold::host {

// Keys, clicks and focus of a window, one after the other. Without this SDL reads all keys that wait before it
// hears what an input method has made of the first, and before the game has opened the field that the next ones
// are for.
class KeyFeed {
public:
    // Only X11 needs one: elsewhere it is empty.
    static std::unique_ptr<KeyFeed> of(SDL_Window* window);
    virtual ~KeyFeed() = default;

    // Hands SDL the next event, unless that is a key that goes down and keys have to wait. False when SDL gets
    // none.
    virtual bool next(bool takesKeys) = 0;
    // What the key that SDL got last types by itself, where no input method was asked. Only ASCII.
    std::string takeCharacter() { return std::exchange(character, {}); }

protected:
    std::string character;
};

} // namespace duskhold::host
