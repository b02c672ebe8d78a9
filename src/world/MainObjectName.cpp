// What stands over an object: what it says, its name, clan, flag and hit points, and the mark of a quest.
#include "world/MainObject.h"

#include "app/GameCanvasMeasures.h"
#include "app/Main.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/PaintInfoGameScreen.h"
#include "items/MainTabNew.h"
#include "platform/mFont.h"
#include "skills/Effect_UpLv_Item.h"
#include "skills/FrameImage.h"
#include "social/MainClan.h"
#include "social/PopupChat.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold {

namespace {
constexpr int monsterOfAQuest = 7; // typeMonster
// From the head to the name of the target, whose marker bobs between them.
constexpr int aboveMarker = 26;
} // namespace

// A clone shows its flag instead of its name.
bool MainObject::hasNameShown() const { return idName == -1 && (!isClone() || typePk < 1); }

// Builds upwards from the head: name, clone's label, hit points, clan, flag. What is drawn adds
// its height to taken, so a missing line leaves no gap. In a crowded arena the names and clans of
// others are left out, but hit points and flags stay.
void MainObject::paintName(mGraphics& g, int color) {
    if (GameScreen::isShowHoiSinh()) return;
    const bool isCrowded = Namearena && !isMainChar();
    int lift = 18;
    if (typeMonster == monsterOfAQuest) lift += 8;
    if (PaintInfoGameScreen::isLevelPoint() && !isObject) lift -= 6;
    if (GameScreen::ObjFocus() == this) lift = std::max(lift, aboveMarker);
    // Without dyMount and yjum, which are subtracted where needed. The mark of a quest is placed
    // from this height directly.
    const int head = y + dyWater - ysai - dy - hOne - lift; // of somebody on foot
    const int riding = dyMount + yjum;
    const mFont& font = MainTabNew::setTextColor(color);

    int taken = 0; // by what stands there already
    if (hasNameShown() && !isCrowded) {
        const int top = head - riding - (isDongBang ? 5 : 0);
        font.drawString(g, name, x, top, mFont::CENTER, Clip::On);
        if (isClone() && typeObject == CAT_PLAYER && !iscuop) {
            font.drawString(g, T().nhanban, x, top - 10, mFont::CENTER, Clip::On);
            taken = 10;
        }
    }
    if (typeObject == CAT_NPC && !chat) paintQuestMark(g, head - 22);

    // With hit points and a clan but no label, taken goes from 0 to 5 and then to 21, so the clan
    // stands 13 above the head line.
    taken += paintHitPoints(g, head - riding - taken);
    if (myClan && !isClone() && !isCrowded) {
        paintIconClan(g, x - 1, head - riding - taken - 8, 2);
        taken += 16;
    }
    // Adding hOne back measures the flag from the feet, so the character's own height doesn't move
    // it.
    paintFlag(g, head + hOne - riding - taken - (isClone() ? 36 : 41));
}

// The counterpart of the painter's choice of names: while isLevelPoint() holds, paintName serves
// the target too, so this must return or the name would stand there twice. The arena doesn't hide
// the target's name and clan here.
void MainObject::paintNameFocus(mGraphics& g) {
    if (PaintInfoGameScreen::isLevelPoint() || GameScreen::isShowHoiSinh()) return;
    const int head = y + dyWater - ysai - dy - hOne - aboveMarker, top = head - dyMount - yjum;
    const mFont& font = typeObject == CAT_ITEM ? MainTabNew::setTextColorName(colorName) : mFont::tahoma_7b_white;
    if (typeObject == CAT_NPC && !chat) paintQuestMark(g, head - 22);

    int taken = 0;
    if (hasNameShown()) {
        const int line = top - (isDongBang ? 5 : 0);
        font.drawString(g, name, x, line, mFont::CENTER, Clip::On);
        if (isClone() && typeObject == CAT_PLAYER && !iscuop) {
            font.drawString(g, T().nhanban, x, line - 10, mFont::CENTER, Clip::On);
            taken = 10;
        }
    }
    taken += paintHitPoints(g, top - taken);
    if (myClan && !isClone()) {
        paintIconClan(g, x, top - taken - 8, 2);
        taken += 16;
    }
    paintFlag(g, top - taken - 2);
}

void MainObject::paintNameShow(mGraphics& g, int x, int y) {
    if (myClan) {
        paintIconClan(g, x + 8, y + 6, -1);
        x += 16;
    }
    mFont::tahoma_7b_white.drawString(g, getNameAndClan(" - "), x, y - dyMount - yjum, mFont::LEFT, Clip::On);
}

std::string MainObject::getNameAndClan(const std::string& between) const {
    return myClan ? myClan->shortName + between + name : name;
}

// With pos 0 the icon is at x and the short name to its right; 2 centres both on x; -2 does so
// with the full name added; other values give the bare icon. For pos 2, x 100 and a text 28 wide,
// x becomes 80, the icon is at 86 and the text at 95.
void MainObject::paintIconClan(mGraphics& g, int x, int y, int pos) const {
    if (!myClan) return;
    const bool isLeft = pos == 0, isWhole = pos == -2, isCentred = pos == 2 || isWhole;
    const mFont& font = isLeft ? mFont::tahoma_7b_white : mFont::tahoma_7_white;
    const std::string text = isWhole ? myClan->shortName + " - " + myClan->name : myClan->shortName;
    if (isCentred) x -= (font.getWidth(text) + (isWhole ? 15 : 12)) / 2;
    const int iconX = pos == 2 ? x + 6 : isWhole ? x + 7 : isLeft ? x : x - 1;

    myClan->paintIcon(g, iconX, y);
    Effect_UpLv_Item::paintUpgradeEffect(iconX, y - 1, myClan->getEffChucVu(), 14, g);

    if (isLeft) font.drawString(g, text, x + 13, y, mFont::LEFT, Clip::On);
    if (isCentred) font.drawString(g, text, x + 15, y - 6, mFont::LEFT, Clip::On);
}

// A popup that is still open is used again with the new text. It is placed at once, so it doesn't
// wait for the next tick to be over the head.
void MainObject::addChat(const std::string& text, bool expires) {
    if (!chat) chat = make<PopupChat>();
    chat->setChat(text, expires);
    chat->updatePos(x, y - hOne - 30);
}

void MainObject::updateChat() {
    // The text is taken out as it is read, so one message opens the popup once and doesn't renew
    // it each tick.
    if (!strChatPopup.empty()) addChat(std::exchange(strChatPopup, ""), true);
    if (!chat) return;
    chat->updatePos(x, y - hOne - 30);
    // What belongs to a quest stays until the quest goes on.
    const bool isOfQuest = isMainChar() && Player::currentQuest();
    // For one's own character on a quest, setOff isn't even called.
    if (!isOfQuest && chat->setOff()) chat = nullptr;
}

void MainObject::paintFocus(mGraphics& g) {
    constexpr int frames = 10, bob = 7;
    Ref<MainObject> target = GameScreen::ObjFocus().lock();
    if (!target || target->typeObject == CAT_MOUNT || (!Main::isPC() && PaintInfoGameScreen::isLevelPoint()))
        return;
    int lift = -1;
    if (target->typeObject == CAT_MONSTER) {
        // A monster that can't be chosen gets no marker, even if it is the target.
        if (!target->canFocusMon) return;
        const int kind = target->typeMonster;
        lift = kind == 3 || kind == 5 || kind == 8 || kind == 10 ? -12 : -4; // those that fly are higher
    }
    // From full health to near death.
    const bool isAlive = target->typeObject != CAT_ITEM && target->typeObject != CAT_POTION && target->maxHp > 0;
    // In 64 bits, because hit points times ten could overflow an int. Full health gives 10, held
    // to 9, and so frame 0; half gives 5 and frame 4; 5 of 100 gives 0 and frame 9. Items and
    // things without a maximum use frame 0.
    const int health = static_cast<int>(int64_t{target->hp} * frames / std::max(target->maxHp, 1));
    const int frame = isAlive ? frames - 1 - std::clamp(health, 0, frames - 1) : 0;
    const int riding = target->dyMount + target->yjum, height = mImage::getImageHeight(newfocus()) / frames;
    g.drawRegion(newfocus(), 0, frame * height, mImage::getImageWidth(newfocus()), height, 0, target->x,
                 target->y + target->dyWater - target->hOne - target->dy - riding + lift -
                     GameCanvas::gameTick() % bob,
                 mGraphics::HCENTER | mGraphics::VCENTER, Clip::On);
}

void MainObject::paintQuestMark(mGraphics& g, int top) const {
    // typeNPC chooses the picture. The mark moves through four heights, two ticks at each.
    fraQuest()->drawFrame(typeNPC, x - 6, top + GameCanvas::gameTick() / 2 % 4, 0, g);
}

// Returns the height it has used, 0 if nothing was drawn, for the callers to stack the next line
// on. Party members show their bar only while there is a party. 30 of 120 hit points fill 10 of
// the 40 pixels; without a maximum just the dark bar is drawn.
int MainObject::paintHitPoints(mGraphics& g, int bottom) const {
    constexpr int width = 40, height = 3, room = 5, lost = 0x7B061E, there = 0xF72849;
    if (!(Player::party() && isParty) && !isShowHP && typeMonster != monsterOfAQuest) return 0;
    const int left = x - width / 2, top = bottom - room;
    g.setColor(lost);
    g.fillRect(left, top, width, height, Clip::On);
    g.setColor(there);
    if (maxHp > 0) g.fillRect(left, top, static_cast<int>(int64_t{hp} * width / maxHp), height, Clip::On);
    return room;
}

void MainObject::paintFlag(mGraphics& g, int bottom) const {
    if (typeObject == CAT_PLAYER && typePk >= 0 && !isPkVantieu() && !isArenaMate())
        paintPkFlag(g, typePk, x, bottom, mGraphics::HCENTER | mGraphics::BOTTOM);
}

// In the arena only the others' flags are of interest.
bool MainObject::isArenaMate() const {
    // One's own flag stays, because the player isn't counted as its own mate. Outside an arena map
    // nobody is a mate.
    Ref<Player> own = GameScreen::player();
    return own && own.get() != this && own->typePk == typePk &&
           PaintInfoGameScreen::isMapArena(LoadMap::me()->idMap);
}

void MainObject::paintPkFlag(mGraphics& g, int colour, int x, int y, int anchor) {
    constexpr int frames = 3, ticksPerFrame = 3;
    // Each colour has three frames in a row: colour 2 at tick 4 gives 1 + 6 = 7. Up to zoom 2 they
    // are cut from one picture; above that each frame is a picture of its own, and a frame beyond
    // the list isn't drawn.
    const std::size_t frame = GameCanvas::gameTick() / ticksPerFrame % frames + frames * colour;
    if (mGraphics::zoomLevel() <= 2)
        fraPk()->drawFrame(static_cast<int>(frame), x, y, 0, anchor, g);
    else if (frame < fraPkArr().size())
        fraPkArr()[frame]->drawFrame(0, x, y, 0, anchor, g);
}

} // namespace duskhold
