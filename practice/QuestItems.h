#pragma once

#include <string>
#include <vector>

namespace duskhold::practice {

// By their ids, which are those of their icons too.
const std::vector<std::string>& questItemNames();
std::string questItemName(int id);

} // namespace duskhold::practice
