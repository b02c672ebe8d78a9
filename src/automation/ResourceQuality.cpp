/*
 * Keeps the low-image mode as two flags per tab: the one wished for and the one in force.
 * SetWantedLow() changes only the wish, and PrepareForLogin() makes it hold. The zoom methods ask
 * only the flag in force, so pictures don't change their scale during a session.
 */
#include "automation/ResourceQuality.h"

#include "app/GameCanvasServers.h"
#include "platform/Rms.h"
#include "platform/mGraphics.h"
#include "skills/DataSkillEff.h"
#include "skills/GameData.h"
#include "skills/ImageEffect.h"
#include "skills/ImageEffectAuto.h"
#include "world/CharPartInfo.h"
#include "world/ObjectData.h"
#include "world/WeaponInfo.h"

#include <algorithm>

namespace duskhold {

PerTab<bool> ResourceQuality::AppliedLow, ResourceQuality::WantedLow;

namespace {
const char* const wishRecord = "vkr_low_images_v1";
}

void ResourceQuality::Initialize() { AppliedLow() = WantedLow() = Rms::loadRMSInt(wishRecord) == 1; }

void ResourceQuality::SetWantedLow(bool isLow) {
    WantedLow() = isLow;
    Rms::saveRMSInt(wishRecord, isLow);
}

void ResourceQuality::PrepareForLogin() {
    // Without a change the loaded pictures are kept.
    if (AppliedLow() == WantedLow()) return;
    for (auto dropPictures :
         {CharPartInfo::removeAll, WeaponInfo::removeAll, ObjectData::removeAll, ImageEffect::removeAll,
          ImageEffectAuto::removeAll, GameData::removeAll, DataSkillEff::removeAll})
        dropPictures();
    // The new mode must be in force before loadVersions(), so that ServerZoom() already answers
    // for it there.
    AppliedLow() = WantedLow();
    GameCanvas::loadVersions();
}

int ResourceQuality::LocalZoom(std::string_view url) {
    // These three folders follow the mode; pictures from elsewhere are loaded at the screen's
    // zoom.
    bool isWorld = url.starts_with("/resLocal/") || url.starts_with("/c/") || url.starts_with("/eff/");
    return isWorld ? ServerZoom() : mGraphics::zoomLevel();
}

int ResourceQuality::ServerZoom() { return AppliedLow() ? 1 : mGraphics::zoomLevel(); }

int ResourceQuality::DecodedZoom(std::string_view name) {
    return name.starts_with("ImageMap/") ? mGraphics::zoomLevel() : ServerZoom();
}

bool ResourceQuality::IsDownloadedCache(std::string_view record) {
    return record.starts_with("image") || record.starts_with("img_data_char_") || record.starts_with("data_eff") ||
           record == "isIndexRes" || record == "isIndexPart";
}

} // namespace duskhold
