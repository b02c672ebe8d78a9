#include "skills/GameData.h"

namespace duskhold {

Ref<mImage> GameData::getImgIcon(int) { return nullptr; }

bool GameData::receive(int, ByteView, ByteView) { return false; }

void GameData::removeIdle() {}

void GameData::removeAll() {}

} // namespace duskhold
