#pragma once

#include <string>

namespace duskhold::host {

// Shows a page in the system's browser. Only http and https addresses are opened; false when it was not.
bool openInBrowser(const std::string& url);

} // namespace duskhold::host
