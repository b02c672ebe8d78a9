/*
 * Picks out a pet's attack from its options and paints the pet in motion. The frames come from its
 * effect data if there is any, otherwise from a fixed table for its type and a picture with two
 * columns.
 */
#include "items/PetItem.h"

#include "app/GameCanvasMeasures.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "skills/DataEffect.h"
#include "world/ObjectData.h"
#include "world/Pet.h"

namespace duskhold {

namespace {

constexpr int middle = mGraphics::HCENTER | mGraphics::VCENTER;

const FrameTable& framesOf(int type) {
    switch (type) {
    case Pet::TYPE_PET_OWL: return Pet::mOwl;
    case Pet::TYPE_PET_BAT: return Pet::mBat;
    case Pet::TYPE_WALK: return Pet::mWoftAnimFrame;
    case Pet::TYPE_PET_EAGLE: return Pet::mEagle;
    default: return Pet::mElfAnimFrame;
    }
}

} // namespace

void PetItem::setInfoPet() {
    constexpr int lastOfAttack = 6; // option
    setContent();
    // Cleared first, or the attack of an earlier call would remain if no option fits now. Of
    // several that fit, the last one stays.
    petAttack.reset();
    for (const MainInfoItem& option : mInfo)
        if (option.id <= lastOfAttack && option.value > 0) petAttack = option;
}

void PetItem::paintShowPet(mGraphics& g, int x, int y, int animation) {
    constexpr int shadowY = 10, flyY = 15, hover = 10, columns = 2, rowsInColumn = 3;
    constexpr int bottom = mGraphics::HCENTER | mGraphics::BOTTOM;
    Ref<mImage> picture = ObjectData::getImagePet(petImageId);
    if (Ref<DataEffect> data = Pet::dataOf(petImageId)) {
        int steps = int(data->getAnim(0, 0).size());
        // Also keeps the remainder below from dividing by zero.
        if (!picture || steps == 0) return;
        g.drawImage(AvMain::shadow(), x, y + shadowY, middle, Clip::On);
        constexpr int lowFlight = -4;
        int frame = data->getFrame(GameCanvas::gameTick() % steps, 0, 0);
        return data->paintPet(g, frame, x, data->isFly < lowFlight ? y + flyY : y, 0, picture);
    }
    // Those that don't walk hover 10 pixels above their place, while the shadow stays below.
    if (type != Pet::TYPE_WALK) {
        g.drawImage(AvMain::shadow(), x, y + shadowY, middle, Clip::On);
        y -= hover;
    }
    // The number of frames divides the picture's height below, so it must be at least 1.
    if (!picture || nFrameImgPet < 1) return;
    const auto& steps = framesOf(type).at(animation).at(0);
    int frame = steps[GameCanvas::gameTick() % steps.size()];
    int w = picture->getWidth() / columns, h = picture->getHeight() / nFrameImgPet;
    // Frames run down the first column, then the second: frame 4 is in column 1, row 1.
    g.drawRegion(picture, frame / rowsInColumn * w, frame % rowsInColumn * h, w, h, 0, x, y, bottom, Clip::On);
}

} // namespace duskhold
