#pragma once

#include "host/KeyFeed.h"

#include <SDL.h>

#include <cstdint>
#include <deque>
#include <functional>
#include <string>
#include <string_view>

namespace duskhold::test {

// Somebody at the keyboard of a desktop, perhaps with an input method for Vietnamese (Telex). Its words come late,
// as recorded of ibus with Unikey: behind the key that ends them, and once more when the client begins it anew.
class Typist final : public host::KeyFeed {
public:
    explicit Typist(bool hasMethod) : hasMethod(hasMethod) {}

    // Milliseconds from one key to the next.
    int pause = 100;

    // Letters, digits and blanks.
    void type(std::string_view text);
    void press(SDL_Keycode key, Uint16 modifiers = KMOD_NONE);
    void click(int x, int y);
    // Something else happens before he goes on, a while later.
    void meanwhile(std::function<void()> happening);
    bool isDone() const { return plan.empty(); }

    bool next(bool takesKeys) override;

private:
    struct Step {
        std::function<void()> act;
        bool isKey;
        int pause;
    };

    void add(std::function<void()> act, bool isKey = true);
    void strike(SDL_Keycode key, Uint16 modifiers);
    void release(SDL_Keycode key);
    void compose(char letter);
    void endWord(std::string_view with = "");
    void noticeNewBeginning();

    const bool hasMethod;
    std::deque<Step> plan;
    int64_t due = 0;
    // What the method composes, and what it still has to hand over since it was begun anew.
    std::string word, late;
};

} // namespace duskhold::test
