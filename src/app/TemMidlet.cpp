/*
 * Reports the kind of device and hands pages to the host's browser.
 */
#include "app/TemMidlet.h"

#include "app/Main.h"
#include "host/Browser.h"

namespace duskhold {

int TemMidlet::DIVICE() { return Main::isPC() ? PC : MOBILE; }

void TemMidlet::openUrl(const std::string& url) { host::openInBrowser(url); }

} // namespace duskhold
