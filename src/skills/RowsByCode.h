#pragma once

#include <array>
#include <initializer_list>
#include <span>
#include <stdexcept>
#include <string>

namespace duskhold {

// One table of the rows of all families of effects, by their codes. Codes without a row have an empty one.
template <std::size_t codes, class Row>
std::array<Row, codes> rowsByCode(std::initializer_list<std::span<const Row>> families) {
    std::array<Row, codes> table;
    for (std::span<const Row> family : families)
        for (const Row& row : family) {
            const auto code = static_cast<std::size_t>(row.code);
            if (code >= codes) throw std::logic_error("a row names no code of an effect");
            if (table[code].code == row.code)
                throw std::logic_error("two rows have the effect code " + std::to_string(code));
            table[code] = row;
        }
    return table;
}

} // namespace duskhold
