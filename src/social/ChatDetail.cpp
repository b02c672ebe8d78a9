/*
 * Holds one conversation as lines already wrapped and coloured. addString() wraps a message, gives
 * its lines one colour, notes the speaker on the first and drops the oldest lines past maxLines.
 * The constructor settles whether the player can write and whether colours alternate.
 */
#include "social/ChatDetail.h"

#include "app/TField.h"
#include "game/GameScreen.h"
#include "items/MainTabNew.h"
#include "platform/Text.h"
#include "platform/mFont.h"
#include "texts/T.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

namespace {

bool isOwnName(const std::string& name) { return GameScreen::player() && GameScreen::player()->name == name; }

// Who says a line like "an: hello". Names of players are in small letters and have no blanks.
std::string speakerOf(std::string_view line) {
    const std::string& world = T().text2kenhthegioi;
    if (line.starts_with(world)) line.remove_prefix(world.size());
    // Without ": " the name becomes the whole line, which the comparison of sizes then turns away.
    const std::string name(line.substr(0, line.find(": ")));
    const bool isName = name.size() < line.size() && !name.empty() && name.find(' ') == name.npos &&
                        Text::toLower(name) == name && !isOwnName(name);
    return isName ? name : "";
}

} // namespace

ChatDetail::ChatDetail(const std::string& name, int typeChat)
    : name(name), typeChat(typeChat),
      isGroup(name == T().tinden || name == T().tabBangHoi || name == T().tabThuLinh) {
    if (typeChat == TYPE_CHAT) {
        tfchat = make<TField>();
        tfchat->isnewTF = true;
    }
    if (typeChat == TYPE_ADDFRIEND) {
        friendName = name;
        // The caption replaces the name, so isWith() finds this tab by friendName.
        this->name = T().addFriend;
    }
}

int ChatDetail::setColorText(const std::string& nametext) {
    // In a group each call moves the count on, so it must be called once per message: white,
    // green, white.
    const bool isGreen = isGroup ? indexColor++ % 2 == 1 : isOwnName(nametext);
    return isGreen ? MainTabNew::COLOR_GREEN : MainTabNew::COLOR_WHITE;
}

int ChatDetail::addString(const std::string& str, const std::string& nametext, int width) {
    if (str.empty()) return 0;
    std::vector<std::string> lines = mFont::tahoma_7_white.splitFontArray(str, width);
    const int color = setColorText(nametext), first = std::max(static_cast<int>(lines.size()) - maxLines, 0);
    for (int i = first; i < static_cast<int>(lines.size()); ++i)
        vecDetail.addElement({std::move(lines[i]), color, i == 0 ? speakerOf(str) : ""});
    // With 78 lines kept and 5 new ones, 3 go. Counted before the loop, because the size shrinks
    // in it.
    const int surplus = std::max(vecDetail.size() - maxLines, 0);
    for (int i = 0; i < surplus; ++i) vecDetail.removeElementAt(0);
    return surplus;
}

} // namespace duskhold
