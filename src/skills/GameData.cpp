/*
 * Passes each call on to an EffectCache set up for DataSkillEff::EFFECT under "/imgDataEff/", with
 * PieceAnimation::readAttached as its reader, so the pictures and animations of an id go through
 * the same cache.
 */
#include "skills/GameData.h"

#include "platform/PerTab.h"
#include "skills/DataSkillEff.h"
#include "skills/EffectCache.h"

namespace duskhold {

namespace {
PerTab<EffectCache> cache = [] {
    return EffectCache({DataSkillEff::EFFECT, "/imgDataEff/", nullptr, PieceAnimation::readAttached});
};
}

Ref<mImage> GameData::getImgIcon(int id) { return cache().picture(id); }
Ref<PieceAnimation> GameData::getAnimation(int id) { return cache().animation(id); }
bool GameData::receive(int id, ByteView picture, ByteView data) { return cache().receive(id, picture, data); }
void GameData::removeIdle() { cache().removeIdle(); }
void GameData::removeAll() { cache().removeAll(); }

} // namespace duskhold
