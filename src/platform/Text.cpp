#include "platform/Text.h"

#include <algorithm>
#include <memory>
#include <utf8proc.h>

namespace duskhold::Text {

namespace {

template <class Change> std::string mapped(std::string_view text, Change change) {
    std::string result;
    result.reserve(text.size());
    while (!text.empty()) append(result, change(takeFirst(text)));
    return result;
}

std::string normalised(std::string_view text, int options) {
    std::string sound = repaired(text);
    utf8proc_uint8_t* result = nullptr;
    auto size = utf8proc_map(reinterpret_cast<const utf8proc_uint8_t*>(sound.data()),
                             static_cast<utf8proc_ssize_t>(sound.size()), &result,
                             static_cast<utf8proc_option_t>(options | UTF8PROC_STABLE));
    if (size < 0) return sound;
    std::unique_ptr<utf8proc_uint8_t, decltype(&std::free)> owner(result, std::free);
    return {reinterpret_cast<char*>(result), static_cast<std::size_t>(size)};
}

} // namespace

char32_t takeFirst(std::string_view& text) {
    constexpr char32_t replacement = 0xFFFD;
    utf8proc_int32_t character = 0;
    auto bytes = utf8proc_iterate(reinterpret_cast<const utf8proc_uint8_t*>(text.data()),
                                  static_cast<utf8proc_ssize_t>(text.size()), &character);
    text.remove_prefix(bytes > 0 ? bytes : std::min<std::size_t>(1, text.size()));
    return bytes > 0 ? static_cast<char32_t>(character) : replacement;
}

void append(std::string& text, char32_t character) {
    utf8proc_uint8_t bytes[4];
    auto size = utf8proc_encode_char(static_cast<utf8proc_int32_t>(character), bytes);
    text.append(reinterpret_cast<char*>(bytes), static_cast<std::size_t>(size));
}

std::string repaired(std::string_view text) {
    return mapped(text, [](char32_t character) { return character; });
}

int length(std::string_view text) {
    int characters = 0;
    for (; !text.empty(); takeFirst(text)) ++characters;
    return characters;
}

std::string substring(std::string_view text, int first, int count) {
    for (int i = 0; i < first && !text.empty(); ++i) takeFirst(text);
    std::string_view rest = text;
    for (int i = 0; i < count && !rest.empty(); ++i) takeFirst(rest);
    return std::string(text.substr(0, text.size() - rest.size()));
}

std::string toLower(std::string_view text) {
    return mapped(text, [](char32_t c) { return static_cast<char32_t>(utf8proc_tolower(static_cast<int>(c))); });
}

std::string toUpper(std::string_view text) {
    return mapped(text, [](char32_t c) { return static_cast<char32_t>(utf8proc_toupper(static_cast<int>(c))); });
}

std::string withoutAccents(std::string_view text) {
    return mapped(normalised(text, UTF8PROC_DECOMPOSE | UTF8PROC_STRIPMARK), [](char32_t c) {
        return c == U'đ' ? U'd' : c == U'Đ' ? U'D' : c; // the only letters whose stroke is no mark
    });
}

std::string composed(std::string_view text) { return normalised(text, UTF8PROC_COMPOSE); }

std::string trimmed(std::string_view text) {
    constexpr std::string_view blanks = " \t\r\n";
    auto first = text.find_first_not_of(blanks);
    if (first == std::string_view::npos) return {};
    return std::string(text.substr(first, text.find_last_not_of(blanks) - first + 1));
}

std::vector<std::string> split(std::string_view text, std::string_view separator) {
    std::vector<std::string> parts;
    if (!separator.empty())
        for (std::size_t at; (at = text.find(separator)) != std::string_view::npos;) {
            parts.emplace_back(text.substr(0, at));
            text.remove_prefix(at + separator.size());
        }
    parts.emplace_back(text);
    return parts;
}

} // namespace duskhold::Text
