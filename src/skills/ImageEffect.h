#pragma once

#include "platform/mImage.h"

namespace duskhold {

// The pictures of skill and world effects, by id.
class ImageEffect {
public:
    // Empty while the picture is missing.
    static Ref<mImage> setImage(int id);
    static void removeAll();
};

} // namespace duskhold
