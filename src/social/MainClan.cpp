#include "social/MainClan.h"

#include "texts/T.h"

namespace duskhold {

std::string MainClan::getNameChucVu(int chuc) {
    return chuc >= DA_ROI_CLAN && chuc <= THU_LINH ? T().mChucVuClan.at(THU_LINH - chuc) : "";
}

} // namespace duskhold
