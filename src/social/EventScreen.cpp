#include "social/EventScreen.h"

namespace duskhold {

PerTab<mVector<Ref<MainEvent>>> EventScreen::vecListEvent, EventScreen::vecEventShow;

void EventScreen::init() {}
void EventScreen::setCaptionCmd() {}
void EventScreen::addEvent(const std::string&, int, const std::string&, int) {}
Ref<MainEvent> EventScreen::setEvent(const std::string&, int) { return nullptr; }
Ref<MainEvent> EventScreen::setEventShow(const std::string&, int) { return nullptr; }
int EventScreen::setIndexEvent(const std::string&, int) { return -1; }
void EventScreen::doEvent(bool, const Ref<MainEvent>&) {}

} // namespace duskhold
