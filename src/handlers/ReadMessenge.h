#pragma once

#include "platform/Object.h"
#include "platform/myReader.h"

namespace duskhold {

// Reads what the server sends and applies it to the running tab. Each command has a method that takes the payload;
// GlobalMessageHandler.cpp lists them by command code. An error may leave any of them and ends that message only.
class ReadMessenge : public Object {};

} // namespace duskhold
