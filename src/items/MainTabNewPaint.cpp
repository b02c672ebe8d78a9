// The frame around a page, and the text about the chosen thing.
#include "items/MainTabNew.h"

#include "app/GameCanvasMeasures.h"
#include "app/Main.h"
#include "app/MsgDialog.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "game/PaintInfoGameScreen.h"
#include "items/MainItem.h"
#include "items/PetItem.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "skills/Effect_UpLv_Item.h"
#include "skills/FrameImage.h"
#include "social/MainClan.h"
#include "texts/T.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

namespace {

constexpr int middle = mGraphics::HCENTER | mGraphics::VCENTER;
constexpr int lineHeight = GameCanvas::hText;

// Pictures in CreateImageStatic::imgTab.
enum Picture { BACKGROUND, FRAME, GRID, ICONS, MONEY, PANEL = 12 };

// Fills a rectangle with tiles, or only its edge. The last ones are moved back so that they end with it.
void paintTiles(mGraphics& g, Picture picture, int x, int y, int w, int h, bool isEdge = false,
                Clip clip = Clip::Off) {
    // Tile side in pixels. The last column and row move back by up to a tile, so the area should
    // be at least 32 wide and high; below that w - side is negative and the tile starts left of x.
    constexpr int side = 32;
    // Rounded up, so that a remainder gets a tile too. A width of 70 gives 3 columns, at 0, 32 and
    // 38 instead of 64, and the last one ends at 70.
    int columns = (w + side - 1) / side, rows = (h + side - 1) / side;
    for (int i = 0; i < columns; ++i)
        for (int j = 0; j < rows; ++j) {
            if (isEdge && i > 0 && i < columns - 1 && j > 0 && j < rows - 1) continue;
            g.drawImage(AvMain::imgTab()[picture], x + std::min(i * side, w - side),
                        y + std::min(j * side, h - side), 0, clip);
        }
}

// Paints the frame, then a row for coins and one for gold, from the clan's purse or the player's
// own.
void paintMoney(mGraphics& g, bool isClan) {
    constexpr int icon = 14, cross = 31; // which closes the page, on a phone in the corner of the screen
    // The smaller value wins: up to an xTab of 49 the box starts 112 pixels from the right edge of
    // the screen, beyond that it moves left along with xTab.
    int x = std::min(GameCanvas::w() - MainTabNew::xTab() - 63, GameCanvas::w() - 112);
    int y = GameCanvas::isSmallScreen() ? 2 : 5;
    for (int dx : {0, 22, 44}) g.drawImage(AvMain::imgTab()[FRAME], x + dx, y);

    Ref<Player> player = GameScreen::player();
    Ref<MainClan> clan = player ? player->myClan : nullptr;
    if (isClan && AvMain::fraEvent()) AvMain::fraEvent()->drawFrame(10, x - 12, y + 10, 0, middle, g);
    // Frame and emblem stay visible without figures while there is no player or clan. The amounts
    // below read through these references, so this test has to come first.
    if (!player || (isClan && !clan)) return;
    const int64_t amounts[] = {isClan ? clan->coin : player->coin, isClan ? clan->gold : player->gold};
    // Pixels from where a figure starts to the edge of the screen, or to the cross on a phone. At
    // 112 pixels from the edge that leaves 93 on a PC and 62 on a phone.
    const int room = GameCanvas::w() - (Main::isPC() ? 0 : cross) - (x + 19);
    for (int i = 0; i < 2; ++i) {
        g.drawRegion(AvMain::imgTab()[MONEY], 0, icon * i, icon, icon, 0, x + 4, y + 2 + 15 * i);
        const std::string sum = MainItem::getDotNumber(amounts[i]);
        // Measured in the usual font. A sum that is too wide gets the small one, and isLong then
        // counts as 1 in the height below, which sets it a pixel lower.
        const bool isLong = mFont::tahoma_7_white.getWidth(sum) > room;
        const mFont& font = isLong ? mFont::small_white : mFont::tahoma_7_white;
        font.drawString(g, sum, x + 19, y + 3 + 15 * i + isLong, mFont::LEFT);
    }
}

// Blinks beside the icon of a page on which there are points to spend.
void paintPointsMark(mGraphics& g, TypeTab typeTab, int x, int y) {
    // The first of two pictures that take turns: 0 and 1 for attribute points, 2 and 3 for skill
    // points. With -1 nothing is drawn.
    int first = typeTab == MainTabNew::MY_INFO && Player::diemTiemNang() > 0 ? 0
                : typeTab == MainTabNew::SKILLS && Player::diemKyNang() > 0  ? 2
                                                                             : -1;
    if (first < 0 || !AvMain::fralevelup()) return;
    // The picture changes every four ticks.
    AvMain::fralevelup()->drawFrame(first + GameCanvas::gameTick() / 4 % 2, x, y, 0, middle, g);
}

void paintStrip(mGraphics& g, const mVector<Ref<MainTabNew>>& tabs, int idSelect) {
    constexpr int icon = 16, tile = 32;
    // The height of one tab depends on how many share the strip, so a new page changes where all
    // of them lie.
    const int h = MainTabNew::tabHeight(tabs.size()), w = MainTabNew::wOneItem() + MainTabNew::wOne5();
    int x = MainTabNew::xTab() + MainTabNew::wOne5();
    for (int i = 0; i < tabs.size(); ++i) {
        int y = MainTabNew::yBody() + i * h, sway = 0;
        if (i == idSelect) {
            if (GameCanvas::lowGraphic())
                MainTabNew::paintRectLowGraphic(g, x, y, w, h, 1);
            else
                for (int dx = 0; dx < w; dx += tile)
                    g.drawRegion(AvMain::imgTab()[FRAME], 0, 0, std::min(w - dx, tile), h, 0, x + dx, y);
            // Gives -1, 0 and 1 in turn, each for two ticks, so the chosen icon and its mark sway
            // by a pixel.
            sway = GameCanvas::gameTick() / 2 % 3 - 1;
        } else {
            g.setColor(MainTabNew::color[0]);
            g.drawRect(x, y, w, h);
        }
        const TypeTab kind = tabs.elementAt(i)->typeTab;
        // The kind is also the row in the icon picture. Kinds above maxTypeTab have no row there
        // and borrow that of the bag.
        const int row = static_cast<int>(kind > MainTabNew::maxTypeTab ? TypeTab::INVENTORY : kind);
        g.drawRegion(AvMain::imgTab()[ICONS], 0, row * icon, icon, icon, 0, x + w / 2 + sway, y + h / 2, middle);
        paintPointsMark(g, kind, x + w - 4 + sway, y + h - 6);
    }
}

void paintSidePanel(mGraphics& g) {
    constexpr int dash = 4, gap = 2;
    int x = MainTabNew::xlongwidth(), y = MainTabNew::yBody(), w = MainTabNew::longwidth();
    paintTiles(g, PANEL, x, y, w, MainTabNew::hSmall());
    g.setColor(MainTabNew::color[0]);
    // Dashes of 4 with gaps of 2. The last is cut so that it doesn't cross the panel's edge: at a
    // width of 98 it starts at 96 and is 2 long.
    for (int dx = 0; dx < w; dx += dash + gap)
        g.fillRect(x + dx, y + MainTabNew::wOneItem(), std::min(dash, w - dx), 1);
}

// The text is empty when the option's description is not known. petLines tests for that and leaves
// the line out.
Atb_info optionLine(const MainInfoItem& option) {
    const Item::InfoItem* info = Item::getInfoItem(option.id);
    if (!info) return {};
    return {info->name + ": " + Item::getPercent(info->format, option.value), info->color};
}

// How the pet is doing, for the side panel.
std::vector<Atb_info> petLines(const PetItem& pet) {
    constexpr int lastOfAttack = 6; // options up to this one tell of its attack
    std::vector<Atb_info> lines;
    auto add = [&](std::string text, int color = MainTabNew::COLOR_WHITE) {
        lines.push_back({std::move(text), color});
    };
    auto of = [](int value, int most) { return std::to_string(value) + "/" + std::to_string(most); };
    // Experience is counted in tenths of a percent: 457 is shown as 45,7%.
    add(T().level + std::to_string(pet.LvItem) + " + " + std::to_string(pet.experience / 10) + "," +
        std::to_string(pet.experience % 10) + "%");
    if (pet.isFashionItem() && pet.getTimeItemFashion() > 0)
        add(T().sudungsau + " " + PaintInfoGameScreen::getStringTime(pet.getTimeItemFashion()),
            MainTabNew::COLOR_RED);
    // Age is counted in hours: 50 becomes 2d 2h.
    add(T().tuoi + std::to_string(pet.age / 24) + "d " + std::to_string(pet.age % 24) + "h");
    Atb_info attack;
    if (pet.petAttack) attack = optionLine(*pet.petAttack);
    // The option's value is the lower end of the damage and maxDam the upper one, as in 10-15. The
    // text can be filled only if petAttack is set, so the test also guards the access to it.
    if (!attack.info.empty()) attack.info += "-" + std::to_string(pet.petAttack->maxDam);
    if (!attack.info.empty()) lines.push_back(attack);
    add(T().choan + ": " + of(pet.growpoint, pet.maxgrow));
    // Stops at the shorter of the two lists, so that a value without a name, or a name without a
    // value, does no harm.
    for (std::size_t i = 0; i < pet.mvaluetiemnang.size() && i < T().mKynangPet.size(); ++i)
        add(T().mKynangPet[i] + ": " + of(pet.mvaluetiemnang[i], pet.maxtiemnang));
    for (const MainInfoItem& option : pet.mInfo) {
        // An option of the attack becomes an empty line here and drops out, since the attack has
        // its own line above.
        Atb_info line = option.id > lastOfAttack ? optionLine(option) : Atb_info();
        if (!line.info.empty()) lines.push_back(line);
    }
    return lines;
}

} // namespace

// Paints from back to front: tiles first, then title, player, money and strip, then the grid. Each
// step may cover what came before, so the order matters.
void MainTabNew::paintTab(mGraphics& g, const std::string& nameTab, int idSelect,
                          const mVector<Ref<MainTabNew>>& tabs, bool isClan) {
    constexpr int background = 0xDED0B8;
    if (!Main::isPC()) fill(0, 0, GameCanvas::w(), GameCanvas::h(), background, g);
    bool isSmall = GameCanvas::isSmallScreen();
    // Where the strip ends: paintStrip starts at xTab + wOne5 and is wOneItem + wOne5 wide. The
    // frame begins there, while the background also lies under the strip.
    int x = xTab() + wOneItem() + 2 * wOne5();
    paintTiles(g, BACKGROUND, xTab() + wOne5(), yBody(), x + wSmall() - xTab() - wOne5(), hSmall());
    paintTiles(g, FRAME, x, yBody(), wSmall(), hSmall(), true);
    Font3dWhite(g, nameTab, x + wSmall() / 2, yBody() + wOneItem() / 2 - 6, mFont::CENTER);
    if (GameScreen::player())
        PaintInfoGameScreen::paintInfoPlayer(g, 0, 0, !isSmall,
                                             isSmall ? mFont::tahoma_7_black : mFont::tahoma_7_white);
    paintMoney(g, isClan);
    paintStrip(g, tabs, idSelect);
    paintTiles(g, GRID, xBegin(), yBegin(), wblack(), hblack());
    if (longwidth() > 0) paintSidePanel(g);
}

// A side panel exists when longwidth is above zero. The text then goes into it; otherwise it gets
// a box of its own.
void MainTabNew::paintPopupContent(mGraphics& g, bool isOnlyName) {
    if (longwidth() > 0)
        paintContentNew(g, isOnlyName);
    else
        paintContent(g, isOnlyName);
}

// The one source for the box's place and size: update sets the button by it and paintContent draws
// by it, so both agree.
MainTabNew::Box MainTabNew::popup() const {
    int lines = std::max(int(mContent.size()), 1) + int(mPlusContent.size());
    // One line more for the name: 5 lines of text and 2 between make 8. The button's height is
    // added after the limit, so it takes no room from the text.
    int h = std::min((lines + 1) * lineHeight + 8, hMaxContent()) + (cmd ? iCommand::hButtonCmd : 0);
    // A box that would run over the right edge of the screen is centred instead of being moved
    // just far enough.
    int x = xCon + wContent > GameCanvas::w() ? GameCanvas::w() / 2 - wContent / 2 : xCon;
    return {x, yCon, wContent, h};
}

void MainTabNew::update() {
    if (!cmd) return;
    Box box = popup();
    // The place is set anew in each call, before the pointer is tested, because the box grows and
    // moves with its text. paintContent uses the same xCmd and yCmd.
    cmd->setPos(box.x + box.w / 2, box.y + box.h - iCommand::hButtonCmd / 2 - 2, PaintInfoGameScreen::fraButton(),
                cmd->caption);
    cmd->updatePointer();
}

void MainTabNew::paintContent(mGraphics& g, bool isOnlyName) {
    GameCanvas::resetTrans(g);
    auto [x, y, w, h] = popup();
    // A rectangle one pixel larger on each side, which the next fill covers except for its edge:
    // that makes the border.
    fill(x - 1, y - 1, w + 2, h + 2, color[10], g);
    fill(x, y, w, h, color[2], g);
    g.setClip(x + 1, y + 1, w - 2, h - 2);
    // Clipped, because a tile is 32 pixels high and would stick out of a lower box.
    paintTiles(g, PANEL, x, y, w, h, false, Clip::On);
    paintNameItem(g, x + w / 2, isOnlyName ? y + h / 2 - lineHeight / 2 : y + 2, w, name, colorName);
    if (isOnlyName) return;
    if (cmd) cmd->paint(g, cmd->xCmd, cmd->yCmd);

    constexpr int accents = 3; // so far letters reach above their own line
    int top = y + lineHeight + 2;
    // The top moves up by the accents and the height grows by as much, so the lower edge stays
    // put, above the button if there is one.
    g.setClip(x + 1, top - accents, w - 2, y + h - 1 - top + accents - (cmd ? iCommand::hButtonCmd : 0));
    // Scrolls the text. Name and button are painted before this and therefore stay where they are.
    g.translate(0, listContent ? -listContent->cmx : 0);
    paintLines(g, x + 4, top);
    GameCanvas::resetTrans(g);
}

void MainTabNew::paintContentNew(mGraphics& g, bool isOnlyName) {
    GameCanvas::resetTrans(g);
    int x = xlongwidth(), y = yBody(), w = longwidth();
    g.setClip(x + 1, y + 1, w - 2, hSmall() - 2);
    paintNameItem(g, x + w / 2, y + wOneItem() / 2 - 5, w, name, colorName);
    if (isOnlyName) return;

    int top = y + wOneItem() + lineHeight / 4 + 1;
    // Two buttons in a row, rounded up: 3 buttons take 2 rows. The text is cut off above them.
    int buttons = (vecListCmd.size() + 1) / 2 * (is320() ? 22 : iCommand::hButtonCmd);
    // From the line under the title on: letters with accents reach above their own line.
    int line = y + wOneItem() + 1;
    g.setClip(x + 1, line, w - 2, y + hSmall() - 1 - line - buttons);
    g.translate(0, listContent ? -listContent->cmx : 0);
    paintLines(g, x + 4, top);
    GameCanvas::resetTrans(g);
}

void MainTabNew::paintLines(mGraphics& g, int x, int y) const {
    // Takes y by reference, so each call draws at the height the loops below have reached.
    auto draw = [&](const Atb_info& line, int x) {
        const mFont& font = line.isHeading ? setTextColorName(line.id_color) : setTextColor(line.id_color);
        font.drawString(g, line.info, x, y, mFont::LEFT, Clip::On);
    };
    paintGems(g, x, y);
    for (const Atb_info& line : mPlusContent) {
        draw(line, x);
        y += lineHeight;
    }
    // Without lines in between, the stones take a line of their own, and the text moves down to
    // make room.
    if (mPlusContent.empty() && !moreInfoconten.empty()) y += lineHeight;

    // The pet's state replaces the usual text, but only in the side panel; popup counts the lines
    // of mContent.
    bool isPetShown = isPet && MsgDialog::pet() && longwidth() > 0;
    std::vector<Atb_info> lines = isPetShown ? petLines(*MsgDialog::pet()) : mContent;
    for (std::size_t i = 0; i < lines.size(); ++i) {
        draw(lines[i], x);
        // Second texts belong to mContent by index, so they are left out beside the pet's lines.
        // They stand in a fixed column if xSubContent is set, otherwise 5 pixels behind the first
        // text.
        if (!isPetShown && i < mSubContent.size()) {
            int behind = setTextColor(lines[i].id_color).getWidth(lines[i].info) + 5;
            draw(mSubContent[i], x + (xSubContent > 0 ? xSubContent : behind));
        }
        y += lineHeight;
    }
}

// The stones in its sockets, in a row behind the first line between name and text that leaves room for them.
void MainTabNew::paintGems(mGraphics& g, int x, int y) const {
    if (moreInfoconten.empty()) return;
    constexpr int glitter = 13, side = 13, icon = 21;
    auto widthOf = [](const Atb_info& line) { return mFont::tahoma_7_black.getWidth(line.info); };
    int right = longwidth() > 0 ? xlongwidth() + longwidth() : x + wContent;
    // What a line's text may take up. One pitch more than there are stones is kept free, because
    // they are placed by their centres: 3 stones keep 4 pitches.
    int room = right - x - (int(moreInfoconten.size()) + 1) * gemPitch;
    auto line = std::ranges::find_if(mPlusContent, [&](const Atb_info& one) { return widthOf(one) <= room; });
    // If no line is short enough, the shortest one is taken. Without any lines both searches give
    // the end, and the row starts at x.
    if (line == mPlusContent.end()) line = std::ranges::min_element(mPlusContent, {}, widthOf);
    if (line != mPlusContent.end()) {
        // Limited to room, so that on a line that is too long the stones cover its end instead of
        // leaving the box.
        x += std::min(widthOf(*line), room);
        y += int(line - mPlusContent.begin()) * lineHeight;
    }
    y += lineHeight / 2 - 2;
    for (const InfocontenNew& socket : moreInfoconten) {
        x += gemPitch;
        Effect_UpLv_Item::paintUpgradeEffect(x, y, glitter, side, g);
        // An empty socket shows its glitter and nothing in it.
        if (socket.idimage == -1) continue;
        // While the material is not there, its number is handed to put_Material and the socket
        // looks empty; later calls look it up again.
        if (Ref<MainItem> gem = Item::getMaterial(socket.idimage))
            gem->paintItem_notnum(g, x, y, icon, 1, 0);
        else
            Item::put_Material(socket.idimage);
    }
}

void MainTabNew::paintHairShop(mGraphics& g, int hair) {
    GameCanvas::resetTrans(g);
    if (Ref<Player> player = GameScreen::player())
        player->paintShowHairPlayer(g, GameCanvas::hw(), GameCanvas::h() / 10 + 15, hair);
}

} // namespace duskhold
