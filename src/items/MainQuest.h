#pragma once

#include "app/AvMain.h"

#include <string>

namespace duskhold {

// A quest that the own character can take, has taken, or can hand in.
class MainQuest : public AvMain {
public:
    int ID = 0;
    // Of the main story.
    bool isMain = false;
    std::string name;
    // What the quest dialog tells of it.
    std::string strShowDialog;
};

} // namespace duskhold
