#include "items/TabConfig.h"

#include "app/GameCanvas.h"
#include "app/iCommand.h"
#include "net/GlobalService.h"
#include "texts/T.h"

namespace duskhold {

PerTab<Ref<iCommand>> TabConfig::cmdEvent, TabConfig::cmdKeypad, TabConfig::cmdShowClan;

void TabConfig::askToDismount() {
    constexpr int none = 255;
    auto dismount = [] {
        GlobalService::useMount(none);
        GameCanvas::end_Dialog();
    };
    GameCanvas::start_Select_Dialog(T().textHoiXuongNgua, {make<iCommand>(T().yes, dismount),
                                                           make<iCommand>(T().cancel, GameCanvas::end_Dialog)});
}

} // namespace duskhold
