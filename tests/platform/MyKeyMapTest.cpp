/*
 * Compares the code of every host key with a table of the expected ones.
 */
#include "platform/MyKeyMap.h"

#include <gtest/gtest.h>
#include <map>

namespace duskhold {
namespace {

TEST(MyKeyMapTest, KnowsTheKeysOfTheGameAndNoOthers) {
    using host::Key;
    std::map<Key, int> codes{{Key::Up, -1},     {Key::Down, -2},      {Key::Left, -3}, {Key::Right, -4},
                             {Key::Return, -5}, {Key::Backspace, -8}, {Key::F1, -21},  {Key::F2, -22},
                             {Key::F3, -23},    {Key::Equals, -25},   {Key::Tab, -26}};
    // Characters stand for themselves, which relies on Key values being character codes.
    for (char c : std::string("abcdefghijklmnopqrstuvwxyz0123456789 -.@")) codes[Key(c)] = c;

    // Goes through all keys, so a newly mapped one fails here until the table has it.
    for (int key = 0; key < int(Key::Count); ++key) {
        auto known = codes.find(Key(key));
        EXPECT_EQ(MyKeyMap::map(Key(key)), known == codes.end() ? 0 : known->second) << key;
    }
}

} // namespace
} // namespace duskhold
