/*
 * Places a figure on the map, blocks the tiles under it, and animates it by the global game tick.
 * Its picture is looked up anew for each paint, since it may arrive late, and its size is known
 * only from then on. The ambience is static because other kinds of NPC play it too.
 */
#include "world/NPC.h"

#include "app/GameCanvasMeasures.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/PaintInfoGameScreen.h"
#include "platform/mGraphics.h"
#include "platform/mSound.h"
#include "skills/FrameImage.h"
#include "world/Collapse.h"
#include "world/ObjectData.h"

namespace duskhold {

// Only the figure is shifted; the block is reckoned from the server's own x, one tile above y. At
// least one frame is kept because nFrame serves as a divisor.
NPC::NPC(const std::string& name, const std::string& namegt, int IDItem, int IDImage, int x, int y, int wBlock,
         int hBlock, int nFrame)
    : MainObject(IDItem, CAT_NPC, name, x + shift, y), idImage(IDImage), nFrame(std::max(1, nFrame)) {
    nameGiaotiep = namegt;
    hp = maxHp = 100;
    LoadMap::me()->setBlockNPC(*this, x, y - LoadMap::wTile, wBlock, hBlock);
}

void NPC::playAmbience(const MainObject& npc) {
    struct Source {
        int npc, sound;
    };
    constexpr Source sources[] = {{-36, mSound::SOUND_EFF_DAMDONG1},
                                  {-20, mSound::SOUND_EFF_DAMDONG1},
                                  {-3, mSound::SOUND_EFF_DAMDONG1},
                                  {-21, mSound::SOUND_EFF_THOREN},
                                  {-5, mSound::SOUND_EFF_THOREN}};
    constexpr int ticksBetween = 150, near = 120, crowd = 5;
    // The tick is shared, so all NPCs in view have their turn at once, every 150 ticks.
    if (GameCanvas::gameTick() % ticksBetween != 0 || !isInScreen(npc)) return;
    for (const Source& source : sources) {
        if (source.npc != npc.ID) continue;
        int players = 0;
        for (const auto& object : GameScreen::Vecplayers())
            players += object && object->typeObject == CAT_PLAYER &&
                       getDistance(npc.x, npc.y, object->x, object->y) <= near;
        // The crowd counts for SOUND_EFF_DAMDONG1 alone: with 4 players within 120 pixels it stays
        // silent, with 5 it plays. The other sound needs nobody near.
        if (source.sound != mSound::SOUND_EFF_DAMDONG1 || players >= crowd) mSound::playSound(source.sound);
    }
}

void NPC::update() {
    MainObject::update();
    Collapse::update(*this);
    playAmbience(*this);
}

Ref<mImage> NPC::picture() {
    Ref<mImage> picture = idImage == -1 ? nullptr : ObjectData::getImagePartNPC(idImage);
    // Measured once, when the picture first arrives. The frames lie one below the other, so a
    // sheet 200 high with 4 frames gives a height of 50.
    if (picture && wOne == 0) {
        wOne = picture->getWidth();
        hOne = picture->getHeight() / nFrame;
    }
    return picture;
}

void NPC::paint(mGraphics& g) {
    constexpr int ticksPerFrame = 7;
    // Each frame lasts 7 ticks: with 3 frames, tick 20 shows frame 2 and tick 21 starts again at
    // frame 0.
    FrameImage::drawFrameNew(picture(), 1, nFrame, GameCanvas::gameTick() / ticksPerFrame % nFrame, x, y, 0,
                             mGraphics::HCENTER | mGraphics::BOTTOM, g);
    // Whoever draws the target draws its name.
    if (PaintInfoGameScreen::isLevelPoint() || GameScreen::ObjFocus() != this) paintName(g, 0);
}

void NPC::paintAvatarFocus(mGraphics& g, int x, int y) { paintTopOf(g, picture(), wOne, hOne, x, y); }

void NPC::paintPortrait(mGraphics& g, int idPortrait, int x, int y) {
    g.drawImage(ObjectData::getImagePartNPC(idPortrait), x, y, mGraphics::RIGHT | mGraphics::BOTTOM, Clip::On);
}

} // namespace duskhold
