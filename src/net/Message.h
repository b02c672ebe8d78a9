#pragma once

#include "platform/myReader.h"

namespace duskhold {

// A command code and its payload: what client and server say to each other.
struct Message {
    int8_t command = 0;
    Bytes payload;
};

} // namespace duskhold
