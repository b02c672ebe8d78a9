/*
 * Names quest items by their position in a fixed list, so new names belong at the end, or the ids
 * of the others shift.
 */
#include "practice/QuestItems.h"

namespace duskhold::practice {

const std::vector<std::string>& questItemNames() {
    static const std::vector<std::string> names = {"Mũ nấm",    "Nanh lợn",   "Lọ mật",       "Bức thư",
                                                   "Lông chim", "Càng cua",   "Tơ nhện",      "Xương cũ",
                                                   "Bản đồ",    "Vương miện", "Chìa khóa cũ", "Lông tím"};
    return names;
}

// Gives an empty name for ids outside 0 to 11.
std::string questItemName(int id) {
    const auto& names = questItemNames();
    return id >= 0 && id < static_cast<int>(names.size()) ? names[id] : std::string();
}

} // namespace duskhold::practice
