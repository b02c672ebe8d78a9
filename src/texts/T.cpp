#include "texts/T.h"

#include "platform/PerTab.h"
#include "texts/Rows.h"

namespace duskhold {
namespace {

Texts build(Language language, bool isPC) {
    Texts texts;
    auto text = [&](const Line& line) { return line.in[static_cast<int>(language)]; };
    for (const CaptionRow& row : captionRows) texts.*row.field = text(row.line);
    for (const ListRow& row : listRows)
        for (const Line& line : row.lines)
            if (text(line)) (texts.*row.field).emplace_back(text(line));
    for (const GroupsRow& row : groupsRows) {
        auto& lists = texts.*row.field;
        lists.resize(row.lines.back().list + 1);
        for (const GroupedLine& grouped : row.lines)
            if (text(grouped.line)) lists[grouped.list].emplace_back(text(grouped.line));
    }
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
