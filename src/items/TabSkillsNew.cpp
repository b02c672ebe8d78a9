/*
 * Shows the skills of the own character as a scrolling tree, spends skill points on them and puts
 * them on quick slots. setXYSkill stores the list and resets the page; places() then works out the
 * positions afresh for layout, painting, taps and the text. Keys and taps go through select(),
 * update() brings up the text once its time has come, and doMenu() builds the commands that send
 * requests or change the slots. The slots live in Player::mhotkey, which saveSkill and loadSkill
 * write and read in one shared byte layout.
 */
#include "items/TabSkillsNew.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/InputDialog.h"
#include "app/Menu2.h"
#include "app/iCommand.h"
#include "automation/SkillWheel.h"
#include "game/GameScreen.h"
#include "game/MainRMS.h"
#include "items/MainItem.h"
#include "items/Orders.h"
#include "items/TypedAmount.h"
#include "net/GlobalService.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/myReader.h"
#include "platform/myWriter.h"
#include "skills/Skill.h"
#include "social/MainHelp.h"
#include "texts/T.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

// idSelect is an index into this list, and places() returns its positions in the same order.
// setXYSkill leaves out null entries, so the code here dereferences the elements without a check.
PerTab<mVector<Ref<Skill>>> TabSkillsNew::vecPaintSkill;

namespace {

constexpr int cell = 22;               // of a skill
constexpr int maxLevel = 10;           // that points can buy
constexpr int addOne = 1, upgrade = 2; // GlobalService::Add_Base_Skill_Point

// Levels are indexed by the skill's Id, not by its position in the tree. An Id outside the array
// counts as level 0.
int levelIn(const std::array<int, Player::MaxSkill>& levels, const Skill& skill) {
    return skill.Id >= 0 && skill.Id < Player::MaxSkill ? levels[skill.Id] : 0;
}
int learned(const Skill& skill) { return levelIn(Player::mCurentLvSkill(), skill); }

// Without a player no skill is in reach.
bool isInReach(const Skill& skill) { return GameScreen::player() && GameScreen::player()->Lv >= skill.lvMin; }

// Where the tree can be scrolled: below the line with the points.
int treeTop() { return MainTabNew::yBegin() + GameCanvas::hText + 2; }

} // namespace

TabSkillsNew::TabSkillsNew(const std::string& name) {
    typeTab = SKILLS;
    nameTab = name;
    layOut();
}

// --- the tree: a root, and below it a left and a right column ---

void TabSkillsNew::setXYSkill(mVector<Ref<Skill>> skills) {
    mVector<Ref<Skill>> shown;
    for (const Ref<Skill>& skill : skills)
        if (skill && shown.size() < Player::MaxSkill) shown.addElement(skill);
    vecPaintSkill() = std::move(shown);
    // init() also drops the selection: the old index could mean another skill in the new list, or
    // none.
    if (const Ref<TabSkillsNew>& page = Player::tabskills()) page->init();
}

std::vector<TabSkillsNew::Place> TabSkillsNew::places() {
    constexpr int right = 1;
    std::vector<Place> places;
    int y = treeTop() + wOneItem() / 2;
    // The row moves down after the root and after a right skill, but not after a left one, so a
    // left skill shares its row with the right one that follows. With the root at y, the next two
    // lie at y + 44 and the two after them at y + 88. This needs the order root, left, right,
    // left, right, on which updatekey relies too.
    for (const Ref<Skill>& skill : vecPaintSkill()) {
        bool isRoot = places.empty(), isRight = skill->typePaint == right;
        places.push_back({xBegin() + (isRoot ? wblack() / 2 : isRight ? wblack() / 4 * 3 : wblack() / 4), y});
        if (isRoot || isRight) y += 2 * cell;
    }
    return places;
}

void TabSkillsNew::layOut() {
    std::vector<Place> all = places();
    // The last skill is also the lowest, since y never decreases in places(). What reaches below
    // the visible height h becomes the scroll range: with the top at 40, h 150 and bottom 240 it
    // is 50, and 0 if everything fits.
    int h = hblack() - GameCanvas::hText - 2, bottom = all.empty() ? 0 : all.back().y + cell + 5;
    list.setPlace(ListNew(xBegin(), treeTop(), wblack(), h, 0, 0, std::max(bottom - treeTop() - h, 0)));
    setListCmd(vecListCmd);
}

void TabSkillsNew::init() {
    list.cmx = list.cmtoX = 0;
    layOut();
    select(-1);
}

// An index of -1 selects nothing. The old text goes at once, and update() writes the new one when
// the info time has run.
void TabSkillsNew::select(int index) {
    idSelect = index;
    timePaintInfo() = 0;
    clearContent();
    // Buttons are set up here where longwidth() is positive; otherwise the list stays empty and
    // openMenu() offers the same commands.
    setListCmd(selected() && longwidth() > 0 ? doMenu() : Commands());
}

// --- the text about a skill ---

int TabSkillsNew::state() const {
    constexpr int levels = 100;
    Ref<Skill> skill = selected();
    if (!skill) return 0;
    // Packs three numbers into one for comparing: 3 points, level 7 and bonus 2 give 30702. They
    // stay apart as long as level and bonus are below 100.
    return (Player::diemKyNang() * levels + learned(*skill)) * levels + levelIn(Player::mPlusLvSkill(), *skill);
}

void TabSkillsNew::showInfo() {
    constexpr int width = 134;
    Ref<Skill> skill = selected();
    if (!skill) return;
    clearContent();
    // Remembered so that update() can tell when points or levels have changed under an open text.
    shownState = state();
    name = skill->name;
    // The title adds the bonus to the learned level, so 4 and 2 give "Lv6". A skill not learned
    // yet shows no level, even if it has a bonus.
    if (learned(*skill) > 0)
        name += " Lv" + std::to_string(learned(*skill) + levelIn(Player::mPlusLvSkill(), *skill));
    for (const std::string& line : skill->getContent()) mContent.push_back({line});
    wContent = std::max(width, mFont::tahoma_7b_white.getWidth(name) + 8);
    // Built anew with the text, because a change of points or level also changes what doMenu()
    // offers.
    if (longwidth() > 0) setListCmd(doMenu());
    Place place = places().at(idSelect);
    // The place is the middle of the upper edge before scrolling: half a cell to the left gives
    // the corner, and taking off list.cmx gives the position on the screen.
    placeContent(place.x - cell / 2, place.y - list.cmx, cell);
}

void TabSkillsNew::update() {
    list.moveCamera();
    if (listContent) listContent->moveCamera();
    if (Focus() != INFO)
        timePaintInfo() = 0;
    else if (updateTimePaintInfo() || (isTimeToPaintInfo() && shownState != state()))
        showInfo();
}

// --- what can be done with it ---

MainTabNew::Commands TabSkillsNew::doMenu() {
    Commands menu;
    Ref<Skill> skill = selected();
    if (!skill) return menu;
    // `work` is a plain function pointer, so the entries cannot capture the page. They get it
    // through the weak reference, and a menu that outlives its page does nothing when chosen.
    auto add = [&](const std::string& caption, void (*work)(TabSkillsNew&, const Ref<Skill>&)) {
        menu.addElement(make<iCommand>(caption, [page = Weak<TabSkillsNew>(this), skill, work] {
            if (Ref<TabSkillsNew> self = page.lock()) work(*self, skill);
        }));
    };
    // Index 0 is the root, which takes no points.
    bool canGrow = idSelect > 0 && Player::diemKyNang() > 0 && learned(*skill) < maxLevel && isInReach(*skill);
    if (canGrow) add(T().setPoint, [](TabSkillsNew& page, const Ref<Skill>&) { page.askForPoints(); });
    // Passive skills and those not learned yet cannot be put on a key.
    if (skill->typeSkill != Skill::PASSIVE && learned(*skill) > 0)
        add(T().setKey, [](TabSkillsNew&, const Ref<Skill>& skill) {
            chooseKey([skill](int slot) {
                Player::mhotkey().at(Player::levelTab()).at(slot).setHotKey(skill->Id, HotKey::SKILL, 0);
                // Keeps the wheel in step with the slot just set; saveSkill comes last so that it
                // writes the new content.
                SkillWheel::giveKey(slot, skill->Id);
                saveSkill();
            });
        });
    add(T().nangcap, [](TabSkillsNew&, const Ref<Skill>& skill) {
        GlobalService::Add_Base_Skill_Point(upgrade, skill->Id);
        MainHelp::onEvent(MainHelp::Event::SkillPointAdded);
    });
    // Applies to the upgrade entry, which must be the last one added at this point.
    menu.lastElement()->waitingTime = [id = skill->Id] { return Orders::waitingTime({Named::SKILL, id}); };
    return menu;
}

void TabSkillsNew::openMenu() {
    if (selected()) GameCanvas::menu2()->startAt(doMenu(), Menu2::CENTER, T().kynang);
}

void TabSkillsNew::addPoints(const Skill& skill, int points) {
    GlobalService::Add_Base_Skill_Point(addOne, skill.Id, points);
    timePaintInfo() = 0;
    GameCanvas::end_Dialog();
    MainHelp::onEvent(MainHelp::Event::SkillPointAdded);
}

void TabSkillsNew::askForPoints() {
    Ref<Skill> skill = selected();
    int points = Player::diemKyNang();
    if (!skill || points < 1) return;
    if (!isInReach(*skill)) return GameCanvas::start_Ok_Dialog(T().capdochuadu);
    // A strong reference, unlike the weak one in doMenu(): the command keeps the page alive for as
    // long as it exists itself.
    Ref<TabSkillsNew> page = this;
    Ref<iCommand> confirm = make<iCommand>(T().cong, [page, skill] {
        Ref<InputDialog> form = GameCanvas::currentDialog().as<InputDialog>();
        // With a single point the dialog has no input field, so `form` is empty and one point is
        // meant. Text that is no valid amount sends nothing and leaves the dialog open.
        std::optional<int> typed = form ? typedAmount(form->getText()) : 1;
        if (typed) page->addPoints(*skill, *typed);
    });
    confirm->waitingTime = [id = skill->Id] { return Orders::waitingTime({Named::SKILL, id}); };
    if (points == 1) return GameCanvas::start_Left_Dialog(T().cong1kynang + skill->name, confirm);

    // The number named in the question: with 5 points and level 8 it is 2, because level 10 is the
    // limit.
    int most = std::min(points, maxLevel - learned(*skill));
    GameCanvas::setDialog(
        make<InputDialog>(T().nhapsodiem + skill->name + T().nhohonhoacbang + std::to_string(most) + ")", confirm,
                          true, T().tabkynang));
}

// --- input ---

void TabSkillsNew::updatekey() {
    int last = vecPaintSkill().size() - 1, index = idSelect;
    if (last < 0) {
        if (takeKey(GameKey::LEFT)) Focus() = TAB;
        return;
    }
    if (takeKey(GameKey::CHOOSE)) return openMenu();
    if (takeKey(GameKey::UP)) {
        // An open text that can still scroll takes the key first, and the selection stays.
        if (scrollContent(-1)) return;
        // Two steps stay within a column, since odd indexes are on the left and even ones on the
        // right. From 1 or 2 this leads to the root.
        index -= 2;
    } else if (takeKey(GameKey::DOWN)) {
        if (scrollContent(1)) return;
        index += 2;
    } else if (takeKey(GameKey::LEFT)) {
        // From the root or the left column the key goes back to the tabs and the selection returns
        // to the root. From the right column, 4 becomes 3, its neighbour in the row.
        bool isLeft = index == 0 || index % 2;
        if (isLeft) Focus() = TAB;
        index = isLeft ? 0 : index - 1;
    } else if (takeKey(GameKey::RIGHT)) {
        ++index;
    } else {
        return;
    }
    // With nothing selected yet, the first key just selects the root. The clamp catches steps
    // beyond either end, such as -1 after going up from 1.
    select(idSelect < 0 ? 0 : std::clamp(index, 0, last));
    // Scrolls so that the skill comes to about the middle of the list, as far as the scroll range
    // allows.
    list.cmtoX = std::clamp(places().at(idSelect).y - treeTop() - hblack() / 2, 0, list.cmxLim);
}

void TabSkillsNew::updatePointer() {
    if (isTimeToPaintInfo() && Focus() == INFO) updateListCmd();
    if (!isOpen() && Focus() == INFO) return; // a button has opened something
    if (updateContentPointer() || !isTapped(list)) return;
    Focus() = INFO;
    std::vector<Place> all = places();
    for (int i = 0; i < int(all.size()); ++i) {
        // The touch area reaches 2 pixels beyond the cell on each side. Places are unscrolled, so
        // the scroll offset is taken off.
        if (!GameCanvas::isPoint(all[i].x - cell / 2 - 2, all[i].y - list.cmx - 2, cell + 4, cell + 4)) continue;
        // A first tap selects. A tap on the selected skill opens the menu, but only where
        // longwidth() is 0 and no buttons stand beside the text.
        if (i != idSelect)
            select(i);
        else if (longwidth() == 0)
            openMenu();
        return;
    }
    timePaintInfo() = 0;
}

// --- painting ---

void TabSkillsNew::paint(mGraphics& g) {
    GameCanvas::resetTrans(g);
    mFont::tahoma_7_white.drawString(g, T().diemkynang + std::to_string(Player::diemKyNang()), xBegin() + 2,
                                     yBegin() + 3, mFont::LEFT);
    g.setClip(list.x, list.y, list.maxW, list.maxH);
    // The clip is set before the shift, so the window stays in place while what follows is drawn
    // at unscrolled coordinates.
    g.translate(0, -list.cmx);

    std::vector<Place> all = places();
    g.setColor(color[6]);
    if (all.size() > 1) { // the fork below the root
        // Rows are 44 apart and a cell is 22 high. The crossbar lies in the middle of the gap, 11
        // below the root and 11 above the first row.
        int y = all[0].y + cell + cell / 2, left = xBegin() + wblack() / 4, right = xBegin() + wblack() / 4 * 3;
        g.fillRect(all[0].x, all[0].y + cell, 1, cell / 2, Clip::On);
        g.fillRect(left, y, right - left + 1, 1, Clip::On);
        for (int x : {left, right}) g.fillRect(x, y, 1, cell / 2, Clip::On);
    }
    for (std::size_t i = 1; i < all.size(); ++i) {
        // Looks for an earlier skill in the same column, the root aside. The first of each column
        // has none, because it hangs from the fork.
        auto above = std::find_if(all.begin() + 1, all.begin() + i,
                                  [&](const Place& place) { return place.x == all[i].x; });
        if (above != all.begin() + i) g.fillRect(all[i].x, all[i].y - cell, 1, cell, Clip::On);
    }
    for (std::size_t i = 0; i < all.size(); ++i) paintSkill(g, *vecPaintSkill().elementAt(i), all[i], i == 0);
    if (selected() && Focus() == INFO)
        g.drawImage(imgSelect_1(), all[idSelect].x - cell / 2 - 2, all[idSelect].y - 2, 0, Clip::On);

    // The popup was placed in screen coordinates, so the scroll shift must be undone before it is
    // painted.
    GameCanvas::resetTrans(g);
    if (!isOpen() || !selected() || !isTimeToPaintInfo()) return;
    paintPopupContent(g, false);
    paintListCmd(g);
}

void TabSkillsNew::paintSkill(mGraphics& g, const Skill& skill, const Place& place, bool isRoot) {
    constexpr int middle = mGraphics::HCENTER | mGraphics::VCENTER, icon = 20;
    // The icons are drawn whole: leave out those that are cut by the edge of the list.
    int top = place.y - list.cmx;
    if (top < list.y || top + cell > list.y + list.maxH) return;
    skill.paint(g, place.x, place.y + cell / 2, middle);
    if (!isInReach(skill))
        g.drawRegion(imgDelaySkill(), 0, 0, icon, icon, 0, place.x, place.y + cell / 2, middle, Clip::On);
    if (isRoot) return;
    // Level and bonus are painted apart here, while the title in showInfo() adds them up.
    int x = place.x + cell / 2 + 4, bonus = levelIn(Player::mPlusLvSkill(), skill);
    Font3dWhite(g, std::to_string(learned(skill)), x, place.y + cell / 2 - 12, mFont::LEFT);
    if (bonus > 0) Font3dColor(g, "+" + std::to_string(bonus), x, place.y + cell - 12, mFont::LEFT, COLOR_BLUE);
}

// --- quick slots ---

void TabSkillsNew::chooseKey(std::function<void(int slot)> action) {
    Commands slots;
    // Captions count from 1, but the action gets the index from 0: the third entry passes 2.
    for (int slot = 0; slot < int(Player::HotKeys().size()); ++slot)
        slots.addElement(make<iCommand>(T().oso + std::to_string(slot + 1), [action, slot] { action(slot); }));
    GameCanvas::menu2()->startAt(slots, Menu2::CENTER, T().setKey);
}

void TabSkillsNew::saveSkill() {
    myWriter out;
    for (const Player::HotKeys& page : Player::mhotkey()) {
        for (const HotKey& key : page) {
            // Four bytes for each key: a short for the id, then a byte each for type and
            // typePotion. loadSkill must read the same order and sizes.
            out.writeShort(key.id);
            out.writeByte(key.type);
            out.writeByte(key.typePotion);
        }
    }
    MainRMS::save(MainRMS::SKILL, out.getData());
}

void TabSkillsNew::loadSkill(ByteView bData) {
    constexpr int size = 4, mainSlot = 2;
    auto& pages = Player::mhotkey();
    // A record that is too short is not read in part: all slots are then emptied and the main one
    // gets skill 0. Five slots take 20 bytes a page.
    bool isRecord = bData.size() >= pages.size() * pages[0].size() * size;
    myReader in(bData);
    for (Player::HotKeys& page : pages) {
        for (HotKey& key : page) {
            key = {0, HotKey::EMPTY, 0};
            if (!isRecord) continue;
            // Separate declarations fix the order of the reads. As arguments of a single call they
            // could be evaluated in any order and mix up the fields.
            int id = in.readShort(), type = in.readByte(), typePotion = in.readByte();
            key.setHotKey(id, type, typePotion);
        }
        if (!isRecord) page[mainSlot].setHotKey(0, HotKey::SKILL, 0);
    }
    bool isBeginner = !GameScreen::player() || GameScreen::player()->Lv <= 1;
    if (!isRecord && isBeginner) return; // he learns to fill them
    // Reached after a valid record at any level, and without one by players above level 1.
    MainItem::setAddHotKey(Item::MP, false);
    MainItem::setAddHotKey(Item::HP, false);
}

} // namespace duskhold
