#include "skills/MainBuff.h"

#include "items/Item.h"

namespace duskhold {

MainBuff::MainBuff(int type, int) : typeBuff(type) {}
MainBuff::MainBuff(int type, int milliseconds, int typeSub)
    : typeBuff(type), typeSub(typeSub), timeOff(milliseconds) {}
MainBuff::~MainBuff() = default;

void MainBuff::update() {}

void MainBuff::paint(mGraphics&, int, int) {}

void MainBuff::settimebuff(int) {}

void MainBuff::setEffHead(int, int, MainObject&) {}

Ref<MainBuff> MainBuff::getBuff(int, int) { return nullptr; }

} // namespace duskhold
