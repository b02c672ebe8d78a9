/*
 * Turns the constant rows into one complete Texts for each language, and gives each tab a pointer
 * to one of them. setLanguage only moves that pointer and T() follows it. The tables are static,
 * so a reference taken before a switch stays valid.
 */
#include "texts/T.h"

#include <algorithm>

#include "platform/PerTab.h"
#include "texts/Rows.h"

namespace duskhold {
namespace {

// A list of lists from its placed lines.
std::vector<Texts::List> gather(std::span<const PlacedLine> lines, Language language) {
    // The last line sets the number of lists, so there must be one, and no earlier line may name a
    // higher list.
    std::vector<Texts::List> lists(lines.back().place.list + 1);
    for (const auto& [place, line] : lines) {
        if (!line[language]) continue;
        Texts::List& list = lists[place.list];
        list.resize(std::max<std::size_t>(list.size(), place.index + 1));
        list[place.index] = line[language];
    }
    return lists;
}

Texts build(Language language, bool isPC) {
    Texts texts;
    // A caption needs its text in all four languages, since a std::string can't be made from null.
    for (const auto& [field, line] : captionRows) texts.*field = line[language];
    // A null is skipped and later entries move up, whereas gather keeps each text at its given
    // index.
    for (const auto& [field, lines] : listRows)
        for (const Line& line : lines)
            if (line[language]) (texts.*field).push_back(line[language]);
    for (const auto& [field, lines] : groupRows) texts.*field = gather(lines, language);
    for (const auto& [field, lines] : tutorialRows) texts.*field = gather(lines, language);
    // Has to follow the tutorial rows, which would overwrite it.
    if (language == Language::Vietnamese && isPC) texts.mHelpPoint.at(1).at(0) = "Rất tốt,tiếp tục nhé.";
    return texts;
}

// Built when it is first needed, then shared by all tabs.
template <Language language, bool isPC = true> const Texts& table() {
    static const Texts texts = build(language, isPC);
    return texts;
}

PerTab<const Texts*> running{[] { return &table<Language::Vietnamese>(); }};

} // namespace

const Texts& T() { return *running(); }

void setLanguage(Language language, bool isPC) {
    switch (language) {
    case Language::Vietnamese:
        running() = isPC ? &table<Language::Vietnamese>() : &table<Language::Vietnamese, false>();
        break;
    case Language::English: running() = &table<Language::English>(); break;
    case Language::Indonesian: running() = &table<Language::Indonesian>(); break;
    case Language::Spanish: running() = &table<Language::Spanish>(); break;
    }
}

} // namespace duskhold
