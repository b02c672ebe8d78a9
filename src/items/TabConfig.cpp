#include "items/TabConfig.h"

#include "app/GameCanvas.h"
#include "app/iCommand.h"
#include "net/GlobalService.h"
#include "texts/T.h"

namespace duskhold {

PerTab<Ref<iCommand>> TabConfig::cmdEvent, TabConfig::cmdKeypad, TabConfig::cmdShowClan;

TabConfig::TabConfig(const std::string& name) {
    typeTab = FUNCTION;
    nameTab = name;
}

void TabConfig::init() {}
void TabConfig::backTab() { MainTabNew::backTab(); }
void TabConfig::commandPointer(int, int) {}
void TabConfig::paint(mGraphics&) {}
void TabConfig::update() {}
void TabConfig::updatekey() {}
void TabConfig::askToChatWorld() {}

void TabConfig::askToDismount() {
    constexpr int none = 255;
    auto dismount = [] {
        GlobalService::useMount(none);
        GameCanvas::end_Dialog();
    };
    GameCanvas::start_Select_Dialog(T().textHoiXuongNgua, {make<iCommand>(T().yes, dismount),
                                                           iCommand::wayOut(T().cancel, GameCanvas::end_Dialog)});
}

} // namespace duskhold
