#include <gtest/gtest.h>

#include "platform/PerTab.h"
#include "texts/T.h"

namespace duskhold {

TEST(TTest, EachTabHasItsOwnLanguage) {
    TabScope first(0);
    setLanguage(Language::English, true);
    EXPECT_EQ(T().pleaseWait, "Please wait");
    {
        TabScope second(1);
        EXPECT_EQ(T().pleaseWait, "Vui lòng chờ.");
    }
    setLanguage(Language::Vietnamese, true);
    EXPECT_EQ(T().pleaseWait, "Vui lòng chờ.");
}

} // namespace duskhold
