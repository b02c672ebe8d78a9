#pragma once

#include <string>
#include <string_view>
#include <vector>

// What a player sees of a text: characters, not bytes. All texts are UTF-8.
namespace duskhold::Text {

// The same text with every malformed sequence replaced by U+FFFD.
std::string repaired(std::string_view text);

// Number of characters.
int length(std::string_view text);
// `count` characters from the character `first` on; as many as there are.
std::string substring(std::string_view text, int first, int count = 1 << 30);

// Takes the first character off the text. A malformed byte counts as one character, U+FFFD.
char32_t takeFirst(std::string_view& text);
void append(std::string& text, char32_t character);

std::string toLower(std::string_view text);
std::string toUpper(std::string_view text);
// Letters without their marks: "Đường Về" becomes "Duong Ve".
std::string withoutAccents(std::string_view text);
// Marks joined to their letters, as fonts have them.
std::string composed(std::string_view text);
std::string trimmed(std::string_view text);

// The parts between the separators, empty ones included. An empty separator gives the whole text.
std::vector<std::string> split(std::string_view text, std::string_view separator);

} // namespace duskhold::Text
