// The icon of an item in its cell.
#include "items/MainItem.h"

#include "app/AvMain.h"
#include "app/GameCanvasMeasures.h"
#include "items/MainTemplateItem.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "skills/Effect_UpLv_Item.h"
#include "world/CharPartInfo.h"
#include "world/MainObject.h"
#include "world/ObjectData.h"

namespace duskhold {

namespace {

// The loop in paintPicture has four steps, so an animated icon repeats after 24 ticks at the first
// pace and after 20 at the quick one.
constexpr int frameTicks = 6, quickFrameTicks = 5; // how long a frame of an icon stays

// The frame of a quality, behind the icon.
void paintFrame(mGraphics& g, int x, int y, int w, int color) {
    // The picture holds one frame per colour, stacked 32 pixels apart, so colour 3 is cut out at
    // 64. The colour must be at least 1, since 0 would start above the picture.
    constexpr int height = 32;
    int corner = (w - 1) / 2;
    g.drawRegion(AvMain::imgColorItem(), 0, (color - 1) * height, w - 1, w - 1, mGraphics::TRANS_MIRROR,
                 x - corner, y - corner, 0, Clip::On);
}

void paintPicture(mGraphics& g, const Ref<mImage>& picture, int x, int y, int frameTicks) {
    // An icon 54 to 71 pixels high counts as three frames of 18 stacked in one picture; one of any
    // other height is drawn whole.
    constexpr int middle = mGraphics::HCENTER | mGraphics::VCENTER;
    constexpr int side = 18, lowest = 3 * side, highest = 4 * side, spinner = 16, spinnerFrames = 12;
    constexpr int frameicon[] = {0, 1, 2, 1};
    int height = mImage::getImageHeight(picture);
    if (!picture) {
        int frame = GameCanvas::gameTick() % spinnerFrames;
        g.drawRegion(AvMain::imgLoadImg(), 0, frame * spinner, spinner, spinner, 0, x, y, middle, Clip::On);
    } else if (height >= lowest && height < highest) {
        // The frames run there and back. At 6 ticks a frame, tick 20 is step 3, which shows frame
        // 1 again.
        int frame = frameicon[GameCanvas::gameTick() / frameTicks % std::size(frameicon)];
        g.drawRegion(picture, 0, frame * side, side, side, 0, x, y, middle, Clip::On);
    } else {
        g.drawImage(picture, x, y, middle, Clip::On);
    }
}

} // namespace

void MainItem::paintItem(mGraphics& g, int x, int y, int w, int lech, int numlech) {
    paintCell(g, x, y, w, lech, frameTicks);
    // The name is tested here because an early return in paintCell does not stop the count from
    // being drawn. A larger numlech moves the number further left and up.
    if (numPotion > 1 && !itemName.empty())
        mFont::number_Yellow_Small.drawString(g, std::to_string(numPotion), x + w / 2 - numlech - 1,
                                              y + w / 2 - numlech - 12, mFont::RIGHT, Clip::On);
}

void MainItem::paintItem_notnum(mGraphics& g, int x, int y, int w, int lech, int) {
    paintCell(g, x, y, w, lech, frameTicks);
}

void MainItem::paintItemNew(mGraphics& g, int x, int y, int w, int lech, int) {
    paintCell(g, x, y, w, lech, quickFrameTicks);
}

// The layers go from back to front: frame, icon, upgrade effect, lock. The parameter frameTicks
// hides the constant of the same name, so the caller sets the pace.
void MainItem::paintCell(mGraphics& g, int x, int y, int w, int lech, int frameTicks) {
    if (setNameNull()) return;
    // The codes from 20 on stand for a colour of the name in their last digit and one of the frame in the first.
    int color = colorNameItem >= 20 && colorNameItem < 50 ? colorNameItem / 10 + 4 : colorNameItem;
    // A name code of 34 gives frame colour 7, codes outside 20 to 49 are taken as they are, and 0
    // has no frame.
    if (color > 0) paintFrame(g, x, y, w, color);
    // These have no case in icon() and would show the loading spinner, so the hair itself is
    // drawn. The return also leaves out the lock.
    if (ItemCatagory == MainObject::CAT_ITEM_TOC) {
        bool isOwned = priceItem <= 0;
        if (isOwned) paintFrame(g, x, y, w, 1);
        bool isThere = imageId >= 0 && imageId < CharPartInfo::ids;
        if (isThere) CharPartInfo::get(CharPartInfo::HAIR, imageId).paintShow(g, x, y, 0, 0);
        return;
    }
    paintPicture(g, icon(), x, y, frameTicks);
    if (ItemCatagory == MainObject::CAT_ITEM) {
        int glitter = type_Only_Item == MainTemplateItem::TYPE_CANH ? tier / 2 : tier;
        Effect_UpLv_Item::paintUpgradeEffect(x, y, glitter, w - 4, g, lech);
        updateTime();
    }
    if (isLock > 0) g.drawImage(AvMain::imgLock(), x + 4, y + 3, 0, Clip::On);
}

// Null makes paintPicture show the spinner, so a category without a case here keeps spinning. The
// clan icon is looked up by Id, the others by imageId.
Ref<mImage> MainItem::icon() const {
    switch (ItemCatagory) {
    case MainObject::CAT_ITEM: return ObjectData::getImageItem(imageId);
    case MainObject::CAT_POTION: return ObjectData::getImagePotion(imageId);
    case MainObject::CAT_QUEST_ITEM: return ObjectData::getImageQuestItem(imageId);
    case MainObject::CAT_MATERIAL: return ObjectData::getImageMaterial(imageId);
    case MainObject::CAT_ICON_CLAN: return ObjectData::getImageIconClan(Id);
    case MainObject::CAT_PET: return ObjectData::getImageIconPet(imageId);
    default: return nullptr;
    }
}

} // namespace duskhold
