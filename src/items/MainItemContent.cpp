// What an item says of itself: its name, its description and its numbers.
#include "items/MainItem.h"

#include "app/GameCanvasMeasures.h"
#include "game/GameScreen.h"
#include "game/PaintInfoGameScreen.h"
#include "items/MainTabNew.h"
#include "items/MainTemplateItem.h"
#include "platform/Text.h"
#include "platform/mFont.h"
#include "texts/T.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

namespace {

enum ValueKind { PERCENT = 1, GEM = 4 }; // of those that Item::getPercent writes

constexpr int lineMargin = 10; // between a line and the edges, logical pixels

// Width for text in the panel that tells about things; 0 where it floats and has the width of the item.
int panelWidth() { return std::max(MainTabNew::longwidth() - lineMargin, 0); }

// Chests show by their name what they are worth.
int getColorByName(const std::string& name) {
    // The plain word is part of the three longer names, so it must come last; put first, it would
    // turn every chest green.
    constexpr std::pair<const char*, int> colors[] = {{"rương đỏ", MainTabNew::COLOR_ORANGE},
                                                      {"rương vàng", MainTabNew::COLOR_YELLOW},
                                                      {"rương tím", MainTabNew::COLOR_VIOLET},
                                                      {"rương", MainTabNew::COLOR_GREEN}};
    std::string lower = Text::toLower(name);
    for (auto [word, color] : colors)
        if (lower.find(word) != std::string::npos) return color;
    return MainTabNew::COLOR_WHITE;
}

} // namespace

// Rebuilds everything shown from the fields, so it can be called again at will. The kind decides
// who describes: hair first, then whatever has a text of its own, then options from a template,
// then options, price or time that came with the item.
void MainItem::setContent() {
    if (!itemNameExcludeLv.empty()) {
        // Starting from the bare name keeps repeated calls from adding the level twice: tier 3
        // gives one " +3" each time.
        itemName = itemNameExcludeLv;
        if (tier > 0) itemName += " +" + std::to_string(tier);
    }
    // A colour that is already set stays; only a missing one is derived from the name.
    if (colorNameItem <= 0) colorNameItem = getColorByName(itemName);
    // Must come before the describing, which stores positions in this list; sorting later would
    // make them point to other options. Options with equal ids keep their order.
    std::ranges::stable_sort(mInfo, {}, &MainInfoItem::id);
    timeDem = GameCanvas::timeNow();

    mcontent.clear();
    mPlusContent.clear();
    moreContenGem.clear();
    // widenFor can only widen, so the width must start again from the default, or an item would
    // keep that of an earlier, longer text.
    sizeW = MainItem().sizeW;
    if (itemName.empty()) return;
    if (ItemCatagory == MainObject::CAT_ITEM_TOC)
        describeHair();
    else if (!content.empty())
        describeText();
    else if (isFromTemplate)
        describeTemplate();
    else if (!mInfo.empty() || priceItem > 0 || timeUse > 0)
        describeOptions();
}

// Potions, materials, quest items and the icons of clans.
void MainItem::describeText() {
    constexpr int narrow = 86, wide = 120, margin = 5, longName = 71;
    bool hasPanel = MainTabNew::longwidth() > 0;
    auto wrap = [&](int width) {
        sizeW = width;
        mcontent.clear();
        for (std::string& line : mFont::tahoma_7_black.splitFontArray(content, width - margin))
            mcontent.push_back({std::move(line)});
    };
    wrap(hasPanel ? MainTabNew::longwidth() - margin : narrow);
    // The extra line is for the name. Without a panel, text above three quarters of the screen's
    // height, or a name of 71 pixels and more, is wrapped again at the wider size.
    bool isHigh = int(mcontent.size() + 1) * GameCanvas::hText > GameCanvas::h() / 4 * 3;
    if (!hasPanel && (isHigh || mFont::tahoma_7b_black.getWidth(itemName) >= longName)) wrap(wide);
    if (priceItem > 0) mPlusContent = {{priceLine(getDotNumber(priceItem)), MainTabNew::COLOR_YELLOW}};
}

void MainItem::describeOptions() {
    widenFor(mFont::tahoma_7b_white.getWidth(itemName));
    for (int i = 0; i < int(mInfo.size()); ++i) {
        const MainInfoItem& option = mInfo[i];
        const InfoItem* info = getInfoItem(option.id);
        if (!info) continue;
        // A gem gives no line of text; its socket remembers the value and the position of the
        // option.
        if (info->format == GEM) {
            moreContenGem.push_back({option.value, i});
            continue;
        }
        if (std::ranges::count(ATB_Can_Not_Paint(), info->format)) continue;

        std::string line = info->name;
        // An option with value 0 shows its name alone.
        if (option.value)
            line += ": " + (option.id == STALL_PRICE ? getDotNumber(option.value)
                                                     : getPercent(info->format, option.value));
        // Eggs show a range: an upper value of 9 adds "-9" to the line.
        if (option.value && type_Only_Item == MainTemplateItem::TYPE_PET && option.maxDam > 0)
            line += "-" + std::to_string(option.maxDam);
        addLine(std::move(line), info->color, i);
    }
    addPlusContent();
    // Makes room for the gems next to the first extra line, so addPlusContent must have run
    // before.
    int firstLine = mPlusContent.empty() ? 0 : mFont::tahoma_7_black.getWidth(mPlusContent.front().info);
    if (!moreContenGem.empty()) widenFor(firstLine + int(moreContenGem.size()) * MainTabNew::gemPitch);
    wrapLines();
}

void MainItem::describeTemplate() {
    widenFor(mFont::tahoma_7b_white.getWidth(itemName));
    for (int i = 0; i < int(mInfo.size()); ++i) {
        const InfoItem* info = getInfoItem(mInfo[i].id);
        // Template values of zero or less are left out, but i still counts them, so that a line
        // keeps the true position of its option.
        if (!info || mInfo[i].value <= 0) continue;
        addLine(info->name + ": " + std::to_string(mInfo[i].value) + (info->format == PERCENT ? "%" : ""),
                info->color, i);
    }
    wrapLines();
}

void MainItem::describeHair() {
    for (int i = 0; i < int(mInfo.size()); ++i)
        if (const InfoItem* info = getInfoItem(mInfo[i].id))
            addLine(info->name + ": " + getPercent(info->format, mInfo[i].value), info->color, i);
    mPlusContent = {
        {priceItem > 0 ? priceLine(std::to_string(priceItem)) : T().dasohuu, MainTabNew::COLOR_YELLOW}};
}

// Time left, class, price and level.
void MainItem::addPlusContent() {
    // updateTime calls this again on a finished description, so the old lines must go first.
    mPlusContent.clear();
    auto add = [&](std::string text, int color) { mPlusContent.push_back({std::move(text), color}); };
    auto addTime = [&](int minutes) {
        const std::string& label =
            type_Only_Item == MainTemplateItem::TYPE_PET ? T().thoigianaptrung : T().thoigianconlai;
        add(label + PaintInfoGameScreen::getStringTime(minutes), MainTabNew::COLOR_RED);
        widenFor(mFont::tahoma_7_black.getWidth(mPlusContent.back().info));
    };
    if (timeUse > 0) addTime(timeUse);
    if (isFashionItem() && getTimeItemFashion() > 0) addTime(getTimeItemFashion());

    // A class number outside the list of names means no restriction and gives no line; this check
    // also guards the access below.
    bool isForOneClass = classcharItem >= 0 && classcharItem < int(T().mClass.size());
    if (ItemCatagory == MainObject::CAT_ITEM && isForOneClass) {
        Ref<Player> player = GameScreen::player();
        bool isOwnClass = player && player->clazz == classcharItem;
        add("[" + T().mClass[classcharItem] + "]", isOwnClass ? MainTabNew::COLOR_WHITE : MainTabNew::COLOR_RED);
    }
    if (priceItem > 0) add(priceLine(std::to_string(priceItem)), MainTabNew::COLOR_YELLOW);
    if (type_Only_Item != MainTemplateItem::TYPE_PET && LvItem > 0) {
        add(T().LVyeucau + std::to_string(LvItem), MainTabNew::COLOR_WHITE);
        widenFor(mFont::tahoma_7_black.getWidth(mPlusContent.back().info));
    }
}

std::string MainItem::priceLine(const std::string& price) const {
    return T().price + ": " + price + " " + currency();
}

void MainItem::addLine(std::string text, int color, int option) {
    widenFor(mFont::tahoma_7_black.getWidth(text));
    mcontent.push_back({std::move(text), color, option});
}

// The width grows to the widest text seen so far and never shrinks here.
void MainItem::widenFor(int textWidth) { sizeW = std::max(sizeW, textWidth + lineMargin); }

// Must come after the last addLine and widenFor, since it breaks the lines by the final width. An
// item with text 195 wide gets size 205, which is over 200 and becomes 130, so lines break at 120.
// A panel's width goes before that.
void MainItem::wrapLines() {
    constexpr int widest = 200, wrapped = 130;
    if (sizeW > widest) sizeW = wrapped;
    int width = panelWidth() > 0 ? panelWidth() : sizeW - lineMargin;
    std::vector<Atb_info> lines;
    for (const Atb_info& line : mcontent) {
        for (std::string& piece : mFont::tahoma_7_black.splitFontArray(line.info, width))
            lines.push_back({std::move(piece), line.id_color});
        // Of a line broken into pieces the last one carries the option's position, so that it is
        // found once, at the end of its text.
        if (!lines.empty()) lines.back().option = line.option;
    }
    mcontent = std::move(lines);
}

void MainItem::updateTime() {
    constexpr int minute = 60'000;
    int minutes = int((GameCanvas::timeNow() - timeDem) / minute);
    if (minutes < 1 || (timeUse < 1 && !isFashionItem())) return;
    // Moves on by whole minutes only: after 150 seconds two are counted and the remaining 30
    // seconds stay for the next call.
    timeDem += int64_t(minutes) * minute;
    // The time of fashion is worked out from the clock by getTimeItemFashion, so taking minutes
    // off here is for other items.
    if (!isFashionItem()) timeUse = std::max(timeUse - minutes, 0);
    addPlusContent();
}

std::string MainItem::getDotNumber(int64_t number) {
    std::string text = std::to_string(number);
    // Goes from the right, so inserted dots don't shift the places still to come: 1234567 gets one
    // at 4, then at 1. The limit of 1 for negative numbers keeps "-123" from becoming "-.123".
    for (int i = int(text.size()) - 3; i > (number < 0 ? 1 : 0); i -= 3) text.insert(i, ".");
    return text;
}

// Hundredths, without zeros at the end.
std::string MainItem::getNopercent(int value) {
    int amount = std::abs(value);
    // The sign is written apart because -50 / 100 is 0 and would lose it; so -50 gives "-0.5".
    std::string text = (value < 0 ? "-" : "") + std::to_string(amount / 100);
    // The tens digit is written even if it is 0, as long as hundredths follow: 1205 gives "12.05",
    // 1230 "12.3" and 1200 "12".
    if (amount % 100) text += "." + std::to_string(amount % 100 / 10);
    if (amount % 10) text += std::to_string(amount % 10);
    return text;
}

// Every price type other than 1 counts as coins.
const std::string& MainItem::currency() const { return priceType == 1 ? T().gem : T().coin; }

} // namespace duskhold
