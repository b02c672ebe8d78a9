#include "host/Browser.h"
#include "host/Stage.h"

namespace duskhold::host {
namespace {

// Servers send links: nothing but a web page may open.
TEST(BrowserTest, OnlyWebAddressesAreOpened) {
    test::Stage stage;
    for (const char* link : {"", "file:///etc/passwd", "javascript:alert(1)", "ssh://host", "/bin/sh",
                             "httpx://host", "http://host/ --option", "https://host/\n"})
        EXPECT_FALSE(openInBrowser(link)) << link;
}

} // namespace
} // namespace duskhold::host
