#include "items/Item.h"

#include "items/MainItem.h"
#include "texts/T.h"

namespace duskhold {

PerTab<std::vector<Item::InfoItem>> Item::infoItems;
PerTab<mVector<Ref<MainItem>>> Item::VecInvetoryPlayer;

namespace {

// Hundredths, without zeros at the end.
std::string hundredths(int value) {
    std::string text = std::to_string(value / 100);
    if (value % 100) text += "." + std::to_string(value % 100 / 10);
    if (value % 10) text += std::to_string(value % 10);
    return text;
}

} // namespace

std::string Item::getPercent(int kind, int value) {
    enum { PERCENT = 1, SECONDS = 2, DOLLARS = 3, GEM = 4, COINS = 6, NOTHING = 7 };
    switch (kind) {
    case PERCENT: return hundredths(value) + "%";
    case SECONDS: return std::to_string(value / 1000) + "," + std::to_string(value % 1000 / 100) + "s";
    case DOLLARS: return std::to_string(value) + "$";
    case GEM: return " ";
    case COINS: return std::to_string(value) + " " + T().coin;
    case NOTHING: return "";
    default: return std::to_string(value);
    }
}

} // namespace duskhold
