#pragma once

#include "platform/Text.h"

#include <initializer_list>
#include <string_view>

namespace duskhold {

// Whether a text holds one of these words, which are in lower case. The server's texts are Vietnamese in every
// language of the client.
inline bool containsWord(std::string_view text, std::initializer_list<std::string_view> words) {
    std::string lower = Text::toLower(text);
    for (std::string_view word : words)
        if (lower.find(word) != std::string::npos) return true;
    return false;
}

} // namespace duskhold
