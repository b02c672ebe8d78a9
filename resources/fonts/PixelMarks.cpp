/*
 * Finds a Vietnamese letter in families of six and answers with its plain base and hand-set rows
 * of ink. The family's shape and the letter's place in it pick the rows, from one table for
 * regular and one for bold strokes. drawFont asks for this where capitals are at most 8 device
 * pixels high, and withMarks then sets the rows on the base's glyph.
 */
#include "fonts/PixelMarks.h"

namespace duskhold::drawing {

namespace {

// The values index the first dimension of thin and thick, so both must keep this order.
enum Shape { Plain, Roof, Bowl }; // nothing, a circumflex, a breve

// The letter alone, then with grave, acute, hook, tilde and dot below.
struct Family {
    // Each letter must be a single code point, as its index here is also its column in the tables.
    std::u32string_view letters;
    // The horn of ơ and ư stays in the base, since no rows draw it.
    char32_t base;
    Shape shape;
};
const Family families[] = {
    {U"aàáảãạ", U'a', Plain}, {U"ăằắẳẵặ", U'a', Bowl},  {U"âầấẩẫậ", U'a', Roof},  {U"eèéẻẽẹ", U'e', Plain},
    {U"êềếểễệ", U'e', Roof},  {U"iìíỉĩị", U'ı', Plain}, {U"oòóỏõọ", U'o', Plain}, {U"ôồốổỗộ", U'o', Roof},
    {U"ơờớởỡợ", U'ơ', Plain}, {U"uùúủũụ", U'u', Plain}, {U"ưừứửữự", U'ư', Plain}, {U"yỳýỷỹỵ", U'y', Plain},
    {U"AÀÁẢÃẠ", U'A', Plain}, {U"ĂẰẮẲẴẶ", U'A', Bowl},  {U"ÂẦẤẨẪẬ", U'A', Roof},  {U"EÈÉẺẼẸ", U'E', Plain},
    {U"ÊỀẾỂỄỆ", U'E', Roof},  {U"IÌÍỈĨỊ", U'I', Plain}, {U"OÒÓỎÕỌ", U'O', Plain}, {U"ÔỒỐỔỖỘ", U'O', Roof},
    {U"ƠỜỚỞỠỢ", U'Ơ', Plain}, {U"UÙÚỦŨỤ", U'U', Plain}, {U"ƯỪỨỬỮỰ", U'Ư', Plain}, {U"YỲÝỶỸỴ", U'Y', Plain}};

using Rows = std::vector<std::string_view>;
// By shape, then by place in the family.
const Rows thin[3][6] = {{{}, {"#+.", ".+#"}, {".+#", "#+."}, {"##.", ".+#", ".#."}, {"+#.#", "#.#+"}, {}},
                         {{".#.", "#+#"},
                          {"#+...", ".#+#.", "..#+#"},
                          {"...+#", ".#+#.", "#+#.."},
                          {"....##", ".#..+#", "#+#.#."},
                          {"+#.#", "#.#+", "....", ".##.", "#..#"},
                          {".#.", "#+#"}},
                         {{"#+#", ".#."},
                          {".#+.", "..#.", "#..#", ".##."},
                          {".+#.", ".#..", "#..#", ".##."},
                          {".##.", "..#.", "#..#", ".##."},
                          {"+#.#", "#.#+", "....", "#..#", ".##."},
                          {"#+#", ".#."}}};
// Rows of one cell are equally long, because withMarks takes the width from the first.
const Rows thick[3][6] = {{{}, {"##..", ".##."}, {"..##", ".##."}, {"###", ".+#", ".#+"}, {"+##.#", "#.##+"}, {}},
                          {{".##.", "#++#"},
                           {"##....", ".+.##.", "..#++#"},
                           {"....##", ".##.+.", "#++#.."},
                           {"....+##", ".##..+#", "#++#.#."},
                           {"+##.#", "#.##+", ".....", ".###.", "##.##"},
                           {".##.", "#++#"}},
                          {{"#++#", ".##."},
                           {".##..", "..##.", "#...#", ".###."},
                           {"..##.", ".##..", "#...#", ".###."},
                           {".###.", "..+#.", "#...#", ".###."},
                           {"+##.#", "#.##+", ".....", "##.##", ".###."},
                           {"#++#", ".##."}}};

} // namespace

std::optional<MarkedLetter> markedLetter(char32_t letter, bool bold) {
    for (const auto& [letters, base, shape] : families) {
        const size_t place = letters.find(letter);
        if (place == letters.npos || (place == 0 && shape == Plain)) continue;
        // For ậ, place 5 under Roof gives base a and the same rows as â; only the flag brings the
        // dot.
        return MarkedLetter{base, (bold ? thick : thin)[shape][place], place == 5};
    }
    return {};
}

} // namespace duskhold::drawing
