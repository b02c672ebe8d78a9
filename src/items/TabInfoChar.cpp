/*
 * Shows the four attributes with their points, lets the player spend free points on them, and
 * lists the character's other numbers. layOut decides where that list goes: into the side panel,
 * below the attributes, or behind a button on a small screen without a panel. Keys and taps set
 * idSelect and lead to askForPoints, which asks for an amount if there is a choice, then for
 * consent, and ends in addPoints. That sends the order to the server and leaves the shown points
 * alone; painting reads them from Player in each frame.
 */
#include "items/TabInfoChar.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/InputDialog.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "items/MainItem.h"
#include "items/Orders.h"
#include "items/TypedAmount.h"
#include "net/GlobalService.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "skills/MainBuff.h"
#include "social/MainHelp.h"
#include "texts/T.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

namespace {

// The order is shared by mKyNang, both arrays of mTiemnang and the number sent to the server. The
// closing value is the count, and as idSelect it means that the keys are in the list of numbers.
enum Attribute { STRENGTH, AGILITY, HEALTH, SPIRIT, attributes };
constexpr int everyClass = -1;

// What a point gives: so much, or so many hundredths of a percent.
struct Gain {
    int attribute, clazz;
    // A pointer to the member, not the text itself, so the label is read from T() at the moment it
    // is shown.
    std::string Texts::*label;
    int value;
    bool isPercent;
};
// infoShow writes its lines in the order of this table. A class gets the rows for everyClass and
// its own, so one label can appear twice, as phongthu does: once as a percentage and once as a
// plain amount.
constexpr Gain gains[] = {
    {STRENGTH, everyClass, &Texts::chimang, 2, true},
    {STRENGTH, everyClass, &Texts::tatcasatthuong, 20, true},
    {STRENGTH, MainObject::KIEMSI, &Texts::satthuongvatly, 4, false},
    {STRENGTH, MainObject::KIEMSI, &Texts::satthuonglua, 4, false},
    {STRENGTH, MainObject::SONGKIEM, &Texts::satthuongvatly, 4, false},
    {STRENGTH, MainObject::SONGKIEM, &Texts::satthuongdoc, 4, false},
    {AGILITY, everyClass, &Texts::nedon, 2, true},
    {AGILITY, everyClass, &Texts::phongthu, 10, true},
    {AGILITY, MainObject::KIEMSI, &Texts::phongthu, 20, false},
    {AGILITY, MainObject::SONGKIEM, &Texts::phongthu, 22, false},
    {AGILITY, MainObject::PHAPSU, &Texts::phongthu, 20, false},
    {AGILITY, MainObject::XATHU, &Texts::phongthu, 22, false},
    {HEALTH, everyClass, &Texts::phansatthuong, 2, true},
    {HEALTH, MainObject::KIEMSI, &Texts::mau, 320, false},
    {HEALTH, MainObject::SONGKIEM, &Texts::mau, 300, false},
    {HEALTH, MainObject::PHAPSU, &Texts::mau, 310, false},
    {HEALTH, MainObject::PHAPSU, &Texts::nangluong, 1, false},
    {HEALTH, MainObject::XATHU, &Texts::mau, 300, false},
    {SPIRIT, everyClass, &Texts::xuyengiap, 2, true},
    {SPIRIT, MainObject::KIEMSI, &Texts::nangluong, 10, false},
    {SPIRIT, MainObject::SONGKIEM, &Texts::nangluong, 10, false},
    {SPIRIT, MainObject::PHAPSU, &Texts::nangluong, 11, false},
    {SPIRIT, MainObject::PHAPSU, &Texts::satthuongvatly, 4, false},
    {SPIRIT, MainObject::PHAPSU, &Texts::satthuongbang, 4, false},
    {SPIRIT, MainObject::PHAPSU, &Texts::satthuongvatly, 18, true},
    {SPIRIT, MainObject::PHAPSU, &Texts::satthuongbang, 18, true},
    {SPIRIT, MainObject::XATHU, &Texts::nangluong, 11, false},
    {SPIRIT, MainObject::XATHU, &Texts::satthuongvatly, 4, false},
    {SPIRIT, MainObject::XATHU, &Texts::satthuongdien, 4, false},
    {SPIRIT, MainObject::XATHU, &Texts::satthuongvatly, 18, true},
    {SPIRIT, MainObject::XATHU, &Texts::satthuongdien, 18, true},
};

constexpr int boxWidth = 28, boxHeight = 17;

int rowHeight() { return GameCanvas::isSmallScreen() ? boxHeight + 1 : 24; }

// Leaves room above the attributes for the line with the free points.
int firstRow() { return MainTabNew::yBegin() + GameCanvas::hText + 8; }
int boxX() { return MainTabNew::xBegin() + MainTabNew::wblack() / 2 - 8; }

// Options that the list of numbers leaves out.
bool isShown(const MainInfoItem& number) {
    // The second condition also guards textOf, which uses the info without a check, so ask isShown
    // before calling it.
    return (number.id < 23 || number.id > 26) && Item::getInfoItem(number.id);
}

// Has to count by the same test as paint, because the scroll limit is computed from it.
int shownNumbers() { return int(std::ranges::count_if(Player::mInfoChar(), isShown)); }

std::string textOf(const MainInfoItem& number) {
    const Item::InfoItem* info = Item::getInfoItem(number.id);
    return info->name + ": " + Item::getPercent(info->format, number.value);
}

void showNumbers() {
    std::string text;
    for (const MainInfoItem& number : Player::mInfoChar())
        if (isShown(number)) text += textOf(number) + "\n";
    GameCanvas::start_Show_Dialog(text, T().info);
}

} // namespace

std::string TabInfoChar::infoShow(int attribute, int clazz, int point) {
    std::string text;
    for (const Gain& gain : gains) {
        if (gain.attribute != attribute || (gain.clazz != everyClass && gain.clazz != clazz)) continue;
        // Five points of STRENGTH for KIEMSI give 10 and 100 hundredths of a percent, that is 0.1%
        // and 1%, and 20 for each of the two plain amounts.
        int value = gain.value * point;
        text += "\n" + T().*gain.label + "+" +
                (gain.isPercent ? MainItem::getNopercent(value) + "%" : std::to_string(value));
    }
    return text;
}

TabInfoChar::TabInfoChar(const std::string& name) {
    typeTab = MY_INFO;
    nameTab = name;
    layOut();
}

void TabInfoChar::init() {
    idSelect = 0;
    timePaintFocus = 0;
    list.cmx = list.cmtoX = 0;
    layOut();
}

// Runs again whenever the page is laid out, so cmdInfo is made or dropped to suit the present
// screen.
void TabInfoChar::layOut() {
    bool hasPanel = longwidth() > 0;
    int x = hasPanel ? xlongwidth() : xBegin(), w = hasPanel ? longwidth() : wblack();
    int y = hasPanel ? yBody() + wOneItem() + 4 : firstRow() + attributes * rowHeight();
    int h = (hasPanel ? yBody() + hSmall() - 2 : yBegin() + hblack()) - y;
    // 20 numbers in lines of 12 pixels need 240 + 4; in a height of 200 the list can scroll by 44.
    // If they fit, the limit is 0 and the keys cannot enter the list.
    list.setPlace(
        ListNew(x, y, w, h, GameCanvas::hText, 0, std::max(shownNumbers() * GameCanvas::hText + 4 - h, 0)));
    cmdInfo = GameCanvas::isSmallScreen() && !hasPanel ? make<iCommand>(T().info, showNumbers) : nullptr;
    constexpr int width = 56, height = 18;
    if (cmdInfo) cmdInfo->setPos_BoxText(x + w - width, yBegin() + 2, nullptr, T().info, width, height);
}

void TabInfoChar::update() {
    list.moveCamera();
    // The set of numbers may change while the page is open, so the limit is computed anew in each
    // tick.
    list.cmxLim = std::max(shownNumbers() * GameCanvas::hText + 4 - list.maxH, 0);
    if (timePaintFocus > 0 && isOpen()) --timePaintFocus;
}

// --- spending points ---

void TabInfoChar::askForPoints() {
    // The attribute is copied, because idSelect may move on before the dialogs are answered.
    int points = Player::diemTiemNang(), attribute = idSelect;
    Ref<Player> player = GameScreen::player();
    if (points < 1 || !player) return;
    const std::string& name = T().mKyNang.at(attribute);
    // Captures by value, since the confirm command below keeps a copy that runs after this method
    // has returned.
    auto ask = [clazz = player->clazz, attribute](const std::string& text, int count) {
        Ref<iCommand> add = make<iCommand>(T().cong, [attribute, count] { addPoints(attribute, count); });
        add->waitingTime = [attribute] { return Orders::waitingTime({Named::ATTRIBUTE, attribute}); };
        GameCanvas::start_Left_Dialog(text + infoShow(attribute, clazz, count), add);
    };
    // With a single point there is no amount to type, so the question comes at once.
    if (points == 1) return ask(T().cong1diem + name + T().nhandc, 1);

    Ref<iCommand> confirm = make<iCommand>(T().cong, [ask, name] {
        Ref<InputDialog> form = GameCanvas::currentDialog().as<InputDialog>();
        std::optional<int> typed = form ? typedAmount(form->getText()) : std::nullopt;
        // Without a usable amount the form stays open.
        if (!typed) return;
        // Reads the free points again, as they may have changed since the form was opened with the
        // older count.
        if (*typed > Player::diemTiemNang())
            return GameCanvas::start_Ok_Dialog(T().khongthecong + std::to_string(Player::diemTiemNang()));
        ask(std::to_string(*typed) + T().diemcongvao + name + T().nhandc, *typed);
    });
    GameCanvas::setDialog(make<InputDialog>(
        T().nhapsodiem + name + T().nhohonhoacbang + std::to_string(points) + ") ", confirm, true, T().kynang));
}

void TabInfoChar::addPoints(int attribute, int points) {
    constexpr int toAttribute = 0;
    GlobalService::Add_Base_Skill_Point(toAttribute, attribute, points);
    GameCanvas::end_Dialog();
    // Reported when the order has been sent, without waiting for an answer.
    MainHelp::onEvent(MainHelp::Event::PointsAdded);
}

// --- input ---

void TabInfoChar::updatekey() {
    if (takeKey(GameKey::UP)) {
        // Inside the list, UP scrolls back to the top first; only there does the next press return
        // to the last attribute.
        if (idSelect == attributes && list.cmtoX > 0)
            list.cmtoX = std::max(list.cmtoX - GameCanvas::hText, 0);
        else
            idSelect = std::max(idSelect - 1, 0);
    } else if (takeKey(GameKey::DOWN)) {
        // With cmdInfo there is no list on the page to step into, so DOWN from the last attribute
        // opens the window instead.
        if (cmdInfo && idSelect == attributes - 1)
            cmdInfo->perform();
        else if (idSelect == attributes)
            list.cmtoX = std::min(list.cmtoX + GameCanvas::hText, list.cmxLim);
        else
            idSelect = std::min(idSelect + 1, list.cmxLim > 0 ? int(attributes) : attributes - 1);
    } else if (takeKey(GameKey::LEFT) || takeKey(GameKey::RIGHT)) {
        Focus() = TAB;
    } else if (takeKey(GameKey::CHOOSE) && idSelect < attributes) {
        return askForPoints();
    } else {
        // No key was taken, so the highlight keeps running out instead of starting again.
        return;
    }
    timePaintFocus = 100;
}

void TabInfoChar::updatePointer() {
    if (cmdInfo) cmdInfo->updatePointer();
    list.update_Pos_UP_DOWN();
    for (int i = 0; i < attributes; ++i) {
        // The area is one pixel lower than the row distance, so neighbouring rows do not overlap
        // and a tap hits one attribute at most.
        if (!GameCanvas::takeTap(xBegin(), firstRow() + i * rowHeight() - 3, wblack(), rowHeight() - 1)) continue;
        Focus() = INFO;
        idSelect = i;
        timePaintFocus = 10;
        return askForPoints();
    }
}

// --- painting ---

void TabInfoChar::paint(mGraphics& g) {
    GameCanvas::resetTrans(g);
    paintAttributes(g);
    // The button stands in for the list, so nothing below is painted.
    if (cmdInfo) return cmdInfo->paint(g, 0, 0);
    if (longwidth() > 0)
        mFont::tahoma_7b_white.drawString(g, T().info, xlongwidth() + longwidth() / 2, yBody() + wOneItem() / 4,
                                          mFont::CENTER);
    g.setClip(list.x, list.y, list.maxW, list.maxH);
    g.translate(0, -list.cmx);
    int y = list.y + 2;
    for (const MainInfoItem& number : Player::mInfoChar()) {
        if (!isShown(number)) continue;
        paintNumber(g, number, list.x + 4, y, list.x + list.maxW);
        y += GameCanvas::hText;
    }
    GameCanvas::resetTrans(g);
}

void TabInfoChar::paintAttributes(mGraphics& g) {
    constexpr int boxPicture = 12;
    mFont::tahoma_7_white.drawString(g, T().diemtiemnang + std::to_string(Player::diemTiemNang()), xBegin() + 4,
                                     yBegin() + 4, mFont::LEFT);
    const auto& [points, bonus] = Player::mTiemnang();
    for (int i = 0; i < attributes; ++i) {
        int x = boxX(), y = firstRow() + i * rowHeight();
        if (GameCanvas::lowGraphic())
            paintRectLowGraphic(g, x, y - 2, boxWidth, boxHeight, 4);
        else
            g.drawRegion(imgTab()[boxPicture], 0, 0, boxWidth, boxHeight, 0, x, y - 2);
        bool isSelected = idSelect == i && Focus() == INFO && timePaintFocus > 0;
        if (isSelected) {
            g.setColor(color[3]);
            g.drawRect(x, y - 2, boxWidth, boxHeight);
        }
        mFont::tahoma_7b_white.drawString(g, T().mKyNang.at(i) + ":", xBegin() + 4, y, mFont::LEFT);
        mFont::tahoma_7b_white.drawString(g, std::to_string(points[i]), x + boxWidth / 2, y, mFont::CENTER);
        // Only a positive bonus is written.
        if (bonus[i] > 0)
            mFont::tahoma_7b_blue.drawString(g, "+" + std::to_string(bonus[i]), x + boxWidth + 6, y, mFont::LEFT);
    }
}

void TabInfoChar::paintNumber(mGraphics& g, const MainInfoItem& number, int x, int y, int right) {
    const Item::InfoItem* info = Item::getInfoItem(number.id);
    if (!info) return;
    const std::string line = textOf(number);
    x = std::min(x, right - mFont::tahoma_7_white.getWidth(line));
    setTextColor(info->color).drawString(g, line, x, y, mFont::LEFT, Clip::On);

    // Adds up what the buffs give to the same id; several may touch one number, and gains and
    // losses offset each other.
    int sum = 0;
    if (Ref<Player> player = GameScreen::player())
        for (const Ref<MainBuff>& buff : player->vecBuff)
            for (const MainInfoItem& gain : buff->minfo) sum += gain.id == number.id ? gain.value : 0;
    if (sum == 0 || GameCanvas::isSmallScreen()) return;
    const mFont& font = sum > 0 ? mFont::tahoma_7_green : mFont::tahoma_7_red;
    // The plus is written here only for a gain. The sum starts where the line ends, so it can
    // reach beyond `right`.
    font.drawString(g, (sum > 0 ? "  +" : "  ") + Item::getPercent(info->format, sum),
                    x + mFont::tahoma_7_white.getWidth(line), y, mFont::LEFT, Clip::On);
}

} // namespace duskhold
