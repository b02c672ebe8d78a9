/*
 * Holds a row of skills per character and casts them by key, by pointer or automatically.
 * EnsureLoaded() ties the slots to the present character and comes before most uses of them;
 * changes go through Save() into his record. A slot without a usable skill can show a potion from
 * the quick slot of the same index. A shared cursor says where the automatic cast looks next, and
 * a cast by hand during an attack moves it. Keys and pointer both end in use(), while painting and
 * hit tests share boxOf(), so what is seen is also what is hit.
 */
#include "automation/SkillWheel.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Main.h"
#include "app/MainDialog.h"
#include "app/MainScreen.h"
#include "app/Menu2.h"
#include "app/iCommand.h"
#include "app/newinput.h"
#include "automation/BackgroundCombat.h"
#include "automation/CharacterRecord.h"
#include "automation/ModManager.h"
#include "automation/ModMenuUI.h"
#include "automation/RoundFrame.h"
#include "game/GameScreen.h"
#include "host/Loop.h"
#include "host/Screen.h"
#include "items/MainItem.h"
#include "items/TabSkillsNew.h"
#include "platform/GameButtonLabel.h"
#include "platform/Rms.h"
#include "platform/mFont.h"
#include "platform/myReader.h"
#include "platform/myWriter.h"
#include "skills/MainListSkill.h"
#include "skills/Skill.h"
#include "texts/AutoTexts.h"
#include "texts/T.h"
#include "world/Player.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <iterator>
#include <numbers>
#include <optional>

namespace duskhold {

PerTab<std::array<int, SkillWheel::Count>> SkillWheel::Slots = [] {
    std::array<int, Count> slots;
    slots.fill(empty);
    return slots;
};

namespace {

// The character whose skills are in the slots, and his record; both are empty before they are loaded.
struct Owner {
    std::string name;
    int clazz = 0;
    std::string record;
};
PerTab<Owner> owner;
// Where the search for the next automatic cast begins.
PerTab<int> cursor;

// Of the buffs only those laid on an enemy count as attacks.
bool isAttack(const Skill& skill) { return skill.typeSkill != Skill::BUFF || skill.typeBuff == Skill::BUFF_ENEMY; }

int distance(const MainObject& from, int x, int y) { return MainObject::getDistance(from.x, from.y, x, y); }

bool InCastRange(const Player& player, const Ref<MainObject>& target, int id) {
    constexpr int leastReach = 450, walk = 250;
    // Dereferenced unchecked, so the id must have passed IsUsableSkill(). What isn't an attack
    // needs no target.
    if (!isAttack(*MainListSkill::getSkillFormId(id))) return true;
    if (!target) return false;
    int range = MainListSkill::getRange(id);
    // The range is measured to a point a quarter of the target's height above its position. The
    // second test uses the position itself and a wider limit: 450 for a range of 100, and 550 for
    // a range of 300.
    return distance(player, target->x, target->y - target->hOne / 4) <= range &&
           distance(player, target->x, target->y) <= std::max(leastReach, range + walk);
}

// The first slot from the cursor on whose skill passes the test, or -1.
template <class Test> int findSlot(Test isReady) {
    // Goes round once: with the cursor on the last slot it looks at that one, then at 0, 1 and so
    // on.
    for (int i = 0; i < SkillWheel::Count; ++i) {
        int slot = (cursor() + i) % SkillWheel::Count;
        int id = SkillWheel::Slots()[slot];
        // The test runs only for usable ids, and the tests passed in here rely on that when they
        // dereference the skill.
        if (SkillWheel::IsUsableSkill(id) && isReady(id)) return slot;
    }
    return SkillWheel::empty;
}

} // namespace

bool SkillWheel::IsUsableSkill(int id) {
    if (id < 0 || id >= Player::MaxSkill || Player::mCurentLvSkill()[id] < 1) return false;
    Ref<Skill> skill = MainListSkill::getSkillFormId(id);
    // Levels count from 1 but the list from 0: learned level 1 with no bonus gives index 0. Bonus
    // levels beyond the end of the list make the skill unusable.
    int level = Player::mCurentLvSkill()[id] + Player::mPlusLvSkill()[id] - 1;
    return skill && skill->typeSkill != Skill::PASSIVE && level >= 0 && level < std::ssize(skill->mLvSkill);
}

int SkillWheel::AutoTargetRange() {
    constexpr int narrowest = 240, shortestSkill = 50, walk = 180;
    EnsureLoaded();
    int range = shortestSkill;
    for (int id : Slots())
        if (IsUsableSkill(id) && isAttack(*MainListSkill::getSkillFormId(id)))
            range = std::max(range, MainListSkill::getRange(id));
    // Without an attack in the slots this is max(240, 50 + 180) = 240; with a longest range of 300
    // it is 480.
    return std::max(narrowest, range + walk);
}

// --- the slots of each character ---

void SkillWheel::EnsureLoaded() {
    // One version byte and two bytes for each slot.
    constexpr std::size_t recordSize = 1 + 2 * Count;
    Ref<Player> player = GameScreen::player();
    // Without a character or his skill list nothing is loaded, and the next call tries again.
    if (!player || TabSkillsNew::vecPaintSkill().isEmpty()) return;
    // Returns at once while the character is the same, so this can be called at each painting. The
    // same name with another class loads other slots.
    if (owner().clazz == player->clazz && owner().name == player->name && !owner().record.empty()) return;
    const std::string key = characterRecord("vkr_wheel10_", player->name + ":" + std::to_string(player->clazz));
    // Must be set before fillSlots(), whose Save() writes under this key.
    owner() = {player->name, player->clazz, key};
    cursor() = 0;
    auto record = Rms::loadRMS(key);
    // A missing record, another size or another version byte leads to a fresh filling.
    if (!record || record->size() != recordSize || record->front() != 1) return fillSlots();
    myReader in(*record);
    in.readByte();
    for (int& id : Slots()) id = in.readShort();
}

// What the player has on his quick slots, then all that he can cast.
void SkillWheel::fillSlots() {
    int count = 0;
    Slots().fill(empty);
    auto add = [&](int id) {
        // Leaves out what can't be cast, what is already in a slot, and what comes after the last
        // slot is filled. Quick slots are added first and so win the first places.
        if (count < Count && IsUsableSkill(id) && !std::ranges::count(Slots(), id)) Slots()[count++] = id;
    };
    for (const auto& page : Player::mhotkey())
        for (const HotKey& key : page)
            if (key.type == HotKey::SKILL) add(key.id);
    for (const auto& skill : TabSkillsNew::vecPaintSkill()) add(skill->Id);
    // With nothing to cast the owner is forgotten again. The next EnsureLoaded() then repeats the
    // filling, and no empty record is saved.
    if (count > 0)
        Save();
    else
        owner() = {}; // he has yet to learn one
}

void SkillWheel::Save() {
    // Before a character is loaded there is no key, and nothing is written.
    if (owner().record.empty()) return;
    myWriter out;
    out.writeByte(1);
    for (int id : Slots()) out.writeShort(id);
    Rms::saveIfPossible(owner().record, out.getData());
}

// --- casting ---

bool SkillWheel::use(int slot) {
    // Throws if the slot is out of range, so press() must sort out a miss before it comes here.
    int id = Slots().at(slot);
    Ref<Player> player = GameScreen::player();
    if (!player) return false;
    const Ref<MainItem> potion = potionOn(slot);
    if (player->Action == MainObject::AC_FIRE) cursor() = slot; // the automatic attack strikes with it next
    if (IsUsableSkill(id))
        player->UseWheelSkill(id, false);
    else if (potion && ModManager::isAlive(*player))
        player->drink(*potion);
    // Tells whether the slot holds something, not whether the cast or the drink succeeded. A false
    // makes press() open the choice for this slot.
    return potion || IsUsableSkill(id);
}

Ref<MainItem> SkillWheel::potionOn(int slot) {
    const Player::HotKeys& keys = Player::mhotkey().at(Player::levelTab());
    // A usable skill in the slot hides the potion. The quick slots are those of the present page,
    // so changing the page can change the potions but not the skills.
    if (slot >= std::ssize(keys) || keys[slot].type != HotKey::POTION || IsUsableSkill(Slots()[slot]))
        return nullptr;
    Ref<MainItem> potion = Item::getItemInventory(MainObject::CAT_POTION, keys[slot].id);
    // Potions of other kinds are not shown on the wheel.
    return potion && (potion->typePotion == Item::HP || potion->typePotion == Item::MP) ? potion : nullptr;
}

bool SkillWheel::hasPages() {
    // Two entries differ if just one is a potion, or if both are and the ids differ. Other entries
    // all count as equal, since the wheel doesn't show them.
    auto differs = [](const HotKey& one, const HotKey& other) {
        bool isPotion = one.type == HotKey::POTION;
        return isPotion != (other.type == HotKey::POTION) || (isPotion && one.id != other.id);
    };
    const auto& pages = Player::mhotkey();
    // Compares each page with the first, and only in slots that no usable skill covers.
    return std::ranges::any_of(pages, [&](const Player::HotKeys& page) {
        for (int slot = 0; slot < std::ssize(page); ++slot)
            if (!IsUsableSkill(Slots()[slot]) && differs(page[slot], pages.front()[slot])) return true;
        return false;
    });
}

// Casts one skill at most in each call. It first looks for one that reaches the focus, and failing
// that for one that is worth walking for.
void SkillWheel::AutoCast(const Ref<Player>& player) {
    if (!BackgroundCombat::CanAttack(player) || !Player::autoFire().isRunning()) return;
    if (player->Action == MainObject::AC_FIRE || Player::currentQuest() || player->isTanHinh) return;
    Ref<MainObject> focus = GameScreen::ObjFocus().lock();
    // A strike at this very focus is already under way, and a second cast would get in its way.
    bool isCasting =
        focus && player->KillFire >= 0 && !player->vecObjFocusSkill.isEmpty() && player->IDAttack == focus->ID;
    if (isCasting) return;

    EnsureLoaded();
    auto isReady = [&](int id) { return player->setDelaySkill(id, empty); };
    // The range is tested first, so readiness is asked only for skills that could be used now.
    int slot = findSlot([&](int id) { return InCastRange(*player, focus, id) && isReady(id); });
    if (slot == empty) {
        // The character walks to a target that no skill reaches.
        if (!player->isPrey(focus)) return;
        // This pass leaves the range out, and it takes only ACTIVE skills, so a buff doesn't make
        // the character walk.
        slot = findSlot(
            [&](int id) { return MainListSkill::getSkillFormId(id)->typeSkill == Skill::ACTIVE && isReady(id); });
    }
    if (slot == empty) return;
    player->UseWheelSkill(Slots()[slot], true);
    // The next search begins behind the skill just cast, so the slots take turns. paintSlot()
    // finds the last cast as the slot before the cursor.
    cursor() = (slot + 1) % Count;
}

void SkillWheel::toggleAutoAttack() {
    ModManager::setAutoAttack(!ModManager::isAutoAttack());
    if (!ModManager::isAutoAttack()) return;
    // Each start begins with the first slot again.
    cursor() = 0;
    Player::autoFire().leaveGround(); // it is where he stands now
    Player::autoFire().hunt();
}

// --- keys and pointer ---

bool SkillWheel::HandleKey(const host::GuiEvent& event) {
    using host::Key;
    // Digits with control held, and all keys when not on a PC, are left to others.
    if (event.key < Key::Digit0 || event.key > Key::Digit9 || event.modifiers.control || !Main::isPC())
        return false;
    bool isPlaying = GameCanvas::game() && GameCanvas::currentScreen() == GameCanvas::game() &&
                     !GameCanvas::currentDialog() && !GameCanvas::subDialog() &&
                     !GameCanvas::menu2()->isShowMenu && !ModMenuUI::isShow() && !newinput::IsEditingText() &&
                     !Player::isCapCha();
    // False leaves the digit to whatever is open, such as a text field.
    if (!isPlaying) return false;
    EnsureLoaded();
    int digit = static_cast<int>(event.key) - static_cast<int>(Key::Digit0);
    // Digit 1 gives slot 0 and digit 0 gives slot Count - 1. Adding Count keeps the remainder from
    // becoming negative.
    use((digit + Count - 1) % Count); // 0 is the last one
    return true;
}

namespace {

// --- where the wheel lies, logical pixels ---

struct Box {
    int x, y, w, h;
    bool contains(int px, int py) const { return px >= x && px < x + w && py >= y && py < y + h; }
};

constexpr int cell = 24, step = 28, columns = 5;
// Button numbers continue after the slots, so one number names a slot or one of the two buttons,
// and HitTest() can go through them all.
constexpr int autoButton = SkillWheel::Count, gearButton = autoButton + 1, nothing = -1;

using Place = SkillWheel::Place;

Place corner() {
    constexpr int width = 160, height = 88, margin = 4;
    float right = 0, bottom = 0;
    host::Rect safe = host::screen().safeArea();
    // Off the PC the wheel keeps clear of the screen's unsafe right and lower edges. An empty safe
    // area counts as no inset.
    if (!Main::isPC() && safe.width > 0 && safe.height > 0) {
        right = float(host::screen().width()) - safe.x - safe.width;
        bottom = float(host::screen().height()) - safe.y - safe.height;
    }
    // From screen pixels to logical ones, rounded up so that the wheel never reaches into the
    // inset: 50 at zoom 4 becomes 13.
    auto logical = [](float inset) { return static_cast<int>(std::ceil(inset / float(mGraphics::zoomLevel()))); };
    // Measured from the right and lower edges; on a small window the wheel stops at the margin and
    // doesn't leave the screen at the left or top.
    return {std::max(margin, GameCanvas::w() - logical(right) - width),
            std::max(margin, GameCanvas::h() - logical(bottom) - height)};
}

Box boxOf(int button) {
    Place at = corner();
    if (button == autoButton) return {at.x + 22, at.y + 58, 60, 20};
    if (button == gearButton) return {at.x + 88, at.y + 58, 26, 20};
    return {at.x + button % columns * step, at.y + button / columns * step, cell, cell};
}

// Who misses a button by a little presses nothing else. Beside the gear begins the button for the next page.
bool isOnPanel(int x, int y) {
    const Place at = corner();
    // The upper box ends at 140, 4 beyond the last column, which ends at 136. The lower one ends
    // at 118, 4 beyond the gear at 114.
    return Box{at.x - 4, at.y - 4, 144, 58}.contains(x, y) || Box{at.x - 4, at.y + 54, 122, 28}.contains(x, y);
}

int HitTest(int x, int y) {
    for (int button = 0; button <= gearButton; ++button)
        if (boxOf(button).contains(x, y)) return button;
    // The gaps between the buttons belong to none, though isOnPanel() still counts them as the
    // wheel.
    return nothing;
}

// A press that began on the wheel.
struct Press {
    int x, y, button;
    bool hasMoved = false;
};
PerTab<std::optional<Press>> pressed;

} // namespace

// The middle of the upper edge of the first slot with an attack; without one, that of slot 0.
SkillWheel::Place SkillWheel::placeOfStrike() {
    EnsureLoaded();
    const auto strikes = [](int id) { return IsUsableSkill(id) && isAttack(*MainListSkill::getSkillFormId(id)); };
    const auto slot = std::ranges::find_if(Slots(), strikes);
    const Box box = boxOf(slot == Slots().end() ? 0 : static_cast<int>(slot - Slots().begin()));
    return {box.x + box.w / 2, box.y};
}

// True means that the wheel has claimed the pointer and the game below should not use it.
bool SkillWheel::UpdatePointer() {
    constexpr int tapDistance = 5;
    Ref<Player> player = GameScreen::player();
    if (newinput::IsEditingText() || !player || player->Action == MainObject::AC_DIE) {
        // A press that was begun is given up, so it can't end as a tap after the character has
        // revived or the text is finished.
        pressed().reset();
        return false;
    }
    int x = GameCanvas::px(), y = GameCanvas::py(), xLast = GameCanvas::pxLast(), yLast = GameCanvas::pyLast();
    bool isTouched = GameCanvas::isPointerDown() || GameCanvas::isPointerRelease();
    // The button is fixed when the press begins; the release is compared with it below.
    if (!pressed() && isTouched && isOnPanel(xLast, yLast)) pressed() = Press{xLast, yLast, HitTest(xLast, yLast)};
    if (!pressed()) {
        // A gesture that began elsewhere ends without a word to the game below.
        if (!isTouched || !isOnPanel(x, y)) return false;
        if (GameCanvas::isPointerRelease()) GameCanvas::clearAll();
        return true;
    }
    // Stays set once the pointer has gone more than 5 pixels away, even if it comes back.
    pressed()->hasMoved |= std::abs(x - pressed()->x) > tapDistance || std::abs(y - pressed()->y) > tapDistance;
    if (!GameCanvas::isPointerRelease() && GameCanvas::isPointerDown()) return true;

    int button = HitTest(x, y);
    // A tap must begin and end on the same button without having moved. This is read before the
    // pointer state is cleared.
    bool isTap = GameCanvas::isPointerClick() && !pressed()->hasMoved && button == pressed()->button;
    pressed().reset();
    // Cleared before press(), so a menu that opens there doesn't get the same release.
    GameCanvas::clearAllButSteps();
    if (isTap) press(button);
    return true;
}

void SkillWheel::press(int button) {
    EnsureLoaded();
    if (button == gearButton)
        ShowSlots();
    else if (button == autoButton)
        toggleAutoAttack();
    else if (button != nothing && !use(button))
        ShowChoices(button);
}

// --- assigning skills ---

void SkillWheel::ShowSlots() {
    mVector<Ref<iCommand>> items;
    for (int slot = 0; slot < Count; ++slot) {
        Ref<Skill> skill = MainListSkill::getSkillFormId(Slots()[slot]);
        Ref<MainItem> potion = potionOn(slot);
        // The potion comes first, as potionOn() gives one only where no usable skill stands. A
        // skill that can't be cast at present is still named.
        const std::string content = potion ? potion->itemName : skill ? skill->name : SkillWheelTexts::nothing;
        items.addElement(make<iCommand>(SkillWheelTexts::slot + std::to_string(slot + 1) + ": " + content,
                                        [slot] { ShowChoices(slot); }));
    }
    items.addElement(make<iCommand>(ModTexts::close, [] {}));
    ModManager::OpenMenu(items, SkillWheelTexts::menu);
}

void SkillWheel::ShowChoices(int slot) {
    mVector<Ref<iCommand>> items;
    // Potions aren't offered here, since they come from the quick slots; leaving the slot empty
    // lets one show through.
    for (const auto& skill : TabSkillsNew::vecPaintSkill())
        if (IsUsableSkill(skill->Id))
            items.addElement(make<iCommand>(skill->name, [slot, id = skill->Id] { assign(slot, id); }));
    items.addElement(make<iCommand>(SkillWheelTexts::leaveEmpty, [slot] { assign(slot, empty); }));
    items.addElement(make<iCommand>(ModTexts::back, ShowSlots));
    ModManager::OpenMenu(items, SkillWheelTexts::choiceFor + std::to_string(slot + 1));
}

// A skill is in one slot at most.
void SkillWheel::assign(int slot, int id) {
    // First taken out of its old slot, then set: a skill that moves from slot 2 to slot 5 leaves
    // slot 2 empty. The other way round, the new slot would be emptied as well.
    std::ranges::replace(Slots(), id, empty);
    Slots().at(slot) = id;
    Save();
    ShowSlots();
}

// Like assign(), but the skill that is pushed out isn't simply lost and no menu opens.
void SkillWheel::giveKey(int slot, int id) {
    EnsureLoaded();
    const int before = Slots().at(slot);
    std::ranges::replace(Slots(), id, empty);
    Slots()[slot] = id;
    // Looks for a new place only if another skill was pushed out. If slot 0 held 4 and gets 7 from
    // slot 3, slot 3 is emptied first and may then take the 4.
    for (int free = 0; free < Count && before != id && before != empty; ++free) {
        // A slot that shows a potion doesn't count as free, as the skill would hide it. If no slot
        // is free, the old skill leaves the wheel.
        if (free == slot || Slots()[free] != empty || potionOn(free)) continue;
        Slots()[free] = before;
        break;
    }
    Save();
}

// --- painting ---

namespace {

constexpr int iron = 0xD7C69C;

// Seconds, with a tenth while they are few.
std::string timeLeft(int milliseconds) {
    char text[16];
    // Whole seconds are rounded up and tenths are cut off: 10001 gives 11, and 9999 gives 9.9.
    if (milliseconds >= 10'000)
        std::snprintf(text, sizeof text, "%d", (milliseconds + 999) / 1000);
    else
        std::snprintf(text, sizeof text, "%d.%d", milliseconds / 1000, milliseconds % 1000 / 100);
    return text;
}

} // namespace

void SkillWheel::paintSlot(mGraphics& g, int slot) {
    constexpr int ground = 0x171A16, border = 0xB8AA87, lastCast = 0xFFD540;
    constexpr int inside = cell - 2, keyWidth = 6, labelHeight = 7; // within the border
    const mFont& label = mFont::small_white;
    Box box = boxOf(slot);
    g.drawRecAlpa(box.x, box.y, cell, cell, ground);
    int id = Slots()[slot], wait = 0;
    if (IsUsableSkill(id)) {
        MainListSkill::getSkillFormId(id)->paint(g, box.x + cell / 2, box.y + cell / 2,
                                                 mGraphics::HCENTER | mGraphics::VCENTER);
        // The remaining time in milliseconds, kept by skill id here and by kind of potion below,
        // so two potions of one kind wait together.
        wait = Player::timeDelaySkill()[id].value;
    } else if (Ref<MainItem> potion = potionOn(slot)) {
        potion->paintItem(g, box.x + cell / 2, box.y + cell / 2, cell, 0, 0);
        wait = Player::timeDelayPotion()[potion->typePotion].value;
    }
    // Drawn after the picture so that it darkens it; the strip behind the number is darkened
    // twice.
    if (wait > 0) {
        const int top = box.y + 1 + inside - labelHeight;
        g.drawRecAlpa(box.x + 1, box.y + 1, inside, inside, 0);
        g.drawRecAlpa(box.x + 1, top, inside, labelHeight, 0);
        label.drawString(g, timeLeft(wait), box.x + inside, top + 1, mFont::RIGHT);
    }
    // AutoCast() leaves the cursor one behind the slot it cast from, so the slot before the cursor
    // is marked. With the cursor at 0 that is the last slot.
    bool isLast = ModManager::isAutoAttack() && slot == (cursor() + Count - 1) % Count;
    drawRoundFrame(g, box.x, box.y, cell, cell, isLast ? lastCast : border);
    g.drawRecAlpa(box.x + 1, box.y + 1, keyWidth, labelHeight, 0);
    // The digit that HandleKey() maps to this slot; the last one shows 0.
    label.drawString(g, std::to_string((slot + 1) % Count), box.x + 1 + keyWidth / 2, box.y + 2, mFont::CENTER);
}

namespace {

void paintAutoButton(mGraphics& g) {
    Box box = boxOf(autoButton);
    host::Rect bounds{float(box.x), float(box.y), float(box.w), float(box.h)};
    AvMain::paintDialog(g, box.x, box.y, box.w, box.h, 1);
    if (ModManager::isAutoAttack())
        GameButtonLabel::Paint(SkillWheelTexts::attackOn, bounds, mFont::tahoma_7_yellow,
                               host::Color::fromRgb(0xFFEB04));
    else
        GameButtonLabel::Paint(SkillWheelTexts::attackOff, bounds, mFont::tahoma_7_white, {});
}

void paintGear(mGraphics& g) {
    constexpr int ground = 0x514332, points = 16, rim = 5, hole = 2, tooth = 7;
    Box box = boxOf(gearButton);
    g.setColor(ground);
    g.fillRect(box.x + 1, box.y + 1, box.w - 2, box.h - 2);
    drawRoundFrame(g, box.x, box.y, box.w, box.h, iron);
    auto at = [&](int point, int radius) {
        // 16 points share the full circle, so point 4 lies at a quarter turn.
        double angle = point * 2 * std::numbers::pi / points;
        return Place{box.x + box.w / 2 + int(std::nearbyint(std::cos(angle) * radius)),
                     box.y + box.h / 2 + int(std::nearbyint(std::sin(angle) * radius))};
    };
    auto line = [&](Place from, Place to) { g.drawLine(from.x, from.y, to.x, to.y); };
    for (int i = 0; i < points; ++i) {
        // Point 16 falls on point 0 again, which closes both rings.
        for (int radius : {rim, hole}) line(at(i, radius), at(i + 1, radius));
        // Every second point carries a tooth, which makes 8 of them from radius 5 to 7.
        if (i % 2 == 0) line(at(i, rim), at(i, tooth));
    }
}

} // namespace

void SkillWheel::Paint(mGraphics& g) {
    // Comes first, so that after a change of character the slots of the new one are painted.
    EnsureLoaded();
    GameCanvas::resetTrans(g);
    for (int slot = 0; slot < Count; ++slot) paintSlot(g, slot);
    paintAutoButton(g);
    paintGear(g);
}

} // namespace duskhold
