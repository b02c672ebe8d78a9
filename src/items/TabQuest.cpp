/*
 * Shows the player's quests, either the current or the finished ones, with the map as a last
 * choice. rows() builds the whole list anew from the quests at each call, and layout, selection,
 * taps and painting go through it, so they agree on what stands where. select() stores the index,
 * measures the list and fills the side panel; act() opens the map or the dialog of a current
 * quest. update() compares the panel with the quest each tick, so progress appears and a quest
 * that is gone resets the page.
 */
#include "items/TabQuest.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/iCommand.h"
#include "game/MapScr.h"
#include "items/MainQuest.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "texts/T.h"
#include "world/MainMonster.h"

#include <algorithm>

namespace duskhold {

PerTab<Ref<TabQuest>> TabQuest::me;
PerTab<std::vector<std::string>> TabQuest::nameItemQuest;

namespace {

constexpr int rowHeight = 22, textHeight = GameCanvas::hText;
constexpr int indent = 22;

int headerWidth() { return 3 * MainTabNew::wOneItem(); }
int headerX(int index) { return MainTabNew::xBegin() + index * headerWidth(); }
int headerY() { return MainTabNew::yBody() + MainTabNew::wOne5(); }
int headerHeight() { return MainTabNew::wOneItem() - MainTabNew::wOne5() + 1; }

// What a goal is about; empty while its name has not come.
std::string nameOf(const MainQuest& quest, const MainQuest::Goal& goal) {
    // Monsters are looked up by kind; every other type takes the id as an index into
    // nameItemQuest, where one out of range gives an empty name.
    if (quest.typeQuest == MainQuest::Q_KILL_MONSTER) {
        Ref<CatalogyMonster> kind = MainMonster::getCatalogyMonster(goal.id);
        return kind ? kind->name : "";
    }
    const std::vector<std::string>& names = TabQuest::nameItemQuest();
    return goal.id >= 0 && goal.id < int(names.size()) ? names[goal.id] : "";
}

} // namespace

TabQuest::TabQuest() {
    typeTab = QUEST;
    me() = this;
}

std::string TabQuest::describe(const MainQuest& quest) {
    std::string text = quest.strShortDetail;
    if (quest.typeQuest != MainQuest::Q_NHAT_ITEM && quest.typeQuest != MainQuest::Q_KILL_MONSTER) return text;
    text += "\n" + T().mucdohoanthanh;
    for (const MainQuest::Goal& goal : quest.goals) {
        std::string name = nameOf(quest, goal);
        // Gives a line such as "name: 3/10", or "3/10" while the name is empty.
        text +=
            "\n" + name + (name.empty() ? "" : ": ") + std::to_string(goal.got) + "/" + std::to_string(goal.total);
    }
    return text;
}

std::string TabQuest::textOf(const MainQuest& quest) const {
    return isFinished ? quest.strDetailHelp : describe(quest);
}

// --- the list ---

std::vector<TabQuest::Row> TabQuest::rows() const {
    // index numbers the choices across both groups, while headings and text lines get -1. With two
    // main quests and one sub quest they are 0 to 2 and the map is 3.
    std::vector<Row> rows;
    int index = 0;
    auto add = [&](const MainQuest::Quests& quests, const std::string& heading) {
        if (!heading.empty() && !quests.isEmpty()) rows.push_back({Row::HEADING, heading, nullptr, -1});
        for (const Ref<MainQuest>& quest : quests) {
            rows.push_back({Row::QUEST, quest->name, quest, index});
            // Without a side panel the details of a finished quest unfold beneath its row.
            if (isFinished && index == idSelect && longwidth() == 0)
                for (std::string& line :
                     mFont::tahoma_7_white.splitFontArray(quest->strDetailHelp, wblack() - indent - 8))
                    rows.push_back({Row::TEXT, std::move(line), nullptr, -1});
            ++index;
        }
    };
    if (isFinished) {
        add(MainQuest::vecQuestFinish(), "");
    } else {
        add(MainQuest::vecQuestDoing_Main(), T().mainQuest);
        add(MainQuest::vecQuestDoing_Sub(), T().subQuest);
    }
    if (index == 0) rows.push_back({Row::HEADING, T().khongconhiemvu, nullptr, -1});
    rows.push_back({Row::MAP, T().viewMap, nullptr, index});
    return rows;
}

// Relies on the map being the last row, with the highest index; so there is at least one choice.
int TabQuest::choices() const { return rows().back().index + 1; }

Ref<MainQuest> TabQuest::selected() const {
    for (const Row& row : rows())
        if (row.index == idSelect && row.quest) return row.quest;
    return nullptr;
}

void TabQuest::layOut() {
    int h = 4;
    // paint() and updatePointer() add up the same heights from the same 4 pixels; if they were
    // changed in one place only, taps would hit the wrong row.
    for (const Row& row : rows()) h += row.kind == Row::TEXT ? textHeight : rowHeight;
    list.setPlace(ListNew(xBegin(), yBegin(), wblack(), hblack(), 0, 0, std::max(h - hblack(), 0)));
    setListCmd(vecListCmd);
}

void TabQuest::resetTab(bool isResetCmy) {
    if (isResetCmy) list.cmx = list.cmtoX = 0;
    select(isResetCmy ? -1 : idSelect);
}

void TabQuest::init() { resetTab(true); }

void TabQuest::select(int index) {
    idSelect = index;
    // Comes after the index, since a selected finished quest can add lines of text to the height.
    layOut();
    showQuest();
}

// In the side panel.
void TabQuest::showQuest() {
    clearContent();
    setListCmd({});
    Ref<MainQuest> quest = selected();
    if (longwidth() == 0 || !quest) return;
    name = quest->name;
    // Kept for update(), which fills the panel again when the text differs.
    shownText = textOf(*quest);
    for (std::string& line : mFont::tahoma_7_black.splitFontArray(shownText, longwidth() - 8))
        mContent.push_back({std::move(line)});
    if (!isFinished)
        setListCmd({make<iCommand>(T().cancel, [page = Weak<TabQuest>(this)] {
            if (Ref<TabQuest> self = page.lock()) self->askToCancel();
        })});
    placeContent(0, 0, 0);
}

void TabQuest::chooseList(bool isFinished) {
    // Choosing the same list again keeps the selection and the scroll position.
    if (isFinished == this->isFinished) return;
    this->isFinished = isFinished;
    resetTab(true);
}

void TabQuest::act() {
    if (idSelect == choices() - 1) return MapScr::gI()->Show();
    Ref<MainQuest> quest = selected();
    if (!quest || isFinished) return;
    quest->strShowDialog = describe(*quest);
    GameCanvas::start_Quest_DialogRead(quest);
}

void TabQuest::askToCancel() {
    Ref<MainQuest> quest = selected();
    if (quest && !isFinished) quest->askToGiveUp([] { GameCanvas::end_Dialog(); });
}

// --- each tick and input ---

void TabQuest::update() {
    list.moveCamera();
    if (listContent) listContent->moveCamera();
    timePaintInfo() = timeRequest() + 2; // the text shows at once
    Ref<MainQuest> quest = selected();
    // A quest is known by its name at its index. Past this test a filled name implies that quest
    // isn't null, which the branch below needs.
    if (idSelect >= choices() || (!name.empty() && (!quest || quest->name != name)))
        resetTab(true); // it is gone
    else if (!name.empty() && textOf(*quest) != shownText)
        showQuest();
}

void TabQuest::updatekey() {
    int step = takeKey(GameKey::UP) ? -1 : takeKey(GameKey::DOWN) ? 1 : 0;
    if (step) {
        select(resetSelect(idSelect + step, choices() - 1, true));
        // Takes each row as 22 pixels and adds two rows: index 10 on a page 200 high gives 12 * 22
        // - 100 = 164, then limited to the way the list can scroll.
        list.cmtoX = std::clamp((idSelect + 2) * rowHeight - hblack() / 2, 0, list.cmxLim);
    } else if (takeKey(GameKey::LEFT)) {
        // isFinished must be read before chooseList() clears it: left goes from the finished list
        // to the current one, and from there to the tabs.
        if (!isFinished) Focus() = TAB;
        chooseList(false);
    } else if (takeKey(GameKey::RIGHT)) {
        chooseList(true);
    } else if (takeKey(GameKey::CHOOSE)) {
        act();
    }
}

void TabQuest::updatePointer() {
    updateListCmd();
    if (!isOpen() && Focus() == INFO) return; // a button has opened something
    for (int i = 0; i < 2; ++i) {
        if (!GameCanvas::takeTap(headerX(i), headerY(), headerWidth() - 1, headerHeight())) continue;
        Focus() = INFO;
        return chooseList(i == 1);
    }
    if (updateContentPointer() || !isTapped(list)) return;
    Focus() = INFO;
    int y = yBegin() + 4 - list.cmx;
    for (const Row& row : rows()) {
        // y is now the lower edge of the row. Unscrolled, the edges of two 22 pixel rows lie 26
        // and 48 below the top, so a tap at 30 hits the second.
        y += row.kind == Row::TEXT ? textHeight : rowHeight;
        if (GameCanvas::py() >= y) continue;
        if (row.index < 0) return;
        bool isAgain = row.index == idSelect;
        if (!isAgain) select(row.index);
        // The map opens at the first tap, a quest at the second, and only without a side panel.
        // row stays valid after select(), as the loop goes over its own copy.
        if (row.kind == Row::MAP || (isAgain && longwidth() == 0)) act();
        return;
    }
}

// --- painting ---

void TabQuest::paint(mGraphics& g) {
    GameCanvas::resetTrans(g);
    paintHeaders(g);
    // The clip comes first so that it stays put while the rows scroll.
    g.setClip(xBegin(), yBegin(), wblack(), hblack());
    g.translate(0, -list.cmx);
    int y = yBegin() + 4, middle = xBegin() + wblack() / 2;
    for (const Row& row : rows()) {
        bool isSelected = row.index == idSelect && idSelect >= 0 && Focus() == INFO;
        switch (row.kind) {
        case Row::HEADING:
            mFont::tahoma_7b_yellow.drawString(g, row.text, xBegin() + 4, y + 4, mFont::LEFT, Clip::On);
            break;
        case Row::TEXT:
            mFont::tahoma_7_white.drawString(g, row.text, xBegin() + indent, y, mFont::LEFT, Clip::On);
            break;
        case Row::QUEST:
            if (isSelected)
                g.drawRegion(imgSelect(), 0, 0, 12, 16, mGraphics::TRANS_MIRROR_ROT270,
                             xBegin() + 4 - GameCanvas::gameTick() % 3, y + 2, 0, Clip::On);
            mFont::tahoma_7b_white.drawString(g, row.text, xBegin() + indent, y + 4, mFont::LEFT, Clip::On);
            break;
        case Row::MAP: {
            constexpr int w = 96, h = 16, tile = 24, picture = 8;
            if (isSelected) {
                g.setColor(color[3]);
                g.fillRect(middle - w / 2 - 1, y + 2, w + 2, h + 2, Clip::On);
            }
            // Four tiles of 24 pixels make up the button's 96.
            for (int dx = 0; dx < w; dx += tile)
                g.drawRegion(imgTab()[picture], 0, 0, tile, h, 0, middle - w / 2 + dx, y + 3, 0, Clip::On);
            mFont::tahoma_7b_white.drawString(g, row.text, middle, y + 5, mFont::CENTER, Clip::On);
            break;
        }
        }
        y += row.kind == Row::TEXT ? textHeight : rowHeight;
    }
    GameCanvas::resetTrans(g);
    if (!isOpen() || name.empty()) return;
    paintPopupContent(g, false);
    paintListCmd(g);
}

void TabQuest::paintHeaders(mGraphics& g) {
    for (int i = 0; i < 2; ++i) {
        // The second header stands for the finished quests.
        bool isChosen = isFinished == (i == 1);
        int x = headerX(i), y = headerY();
        fill(x, y, headerWidth() - 1, headerHeight(), colorLow[isChosen ? 2 : 3], g);
        g.setColor(color[isChosen ? 2 : 0]);
        g.drawRect(x, y, headerWidth() - 2, headerHeight());
        (isChosen ? mFont::tahoma_7b_white : mFont::tahoma_7_white)
            .drawString(g, T().mQuest.at(i), x + headerWidth() / 2, y + headerHeight() / 2 - 6, mFont::CENTER);
    }
}

} // namespace duskhold
