#pragma once

#include "world/MainObject.h"

#include <optional>

namespace duskhold {

// Another player's character, a figure that the server plays (kind CAT_NPC), or a character that stands on a
// screen to be chosen.
class Other_Players : public MainObject {
public:
    Other_Players(int ID, int type, const std::string& name, int x, int y);

    void update() override;
    void paint(mGraphics& g) override;
    void paintAvatarFocus(mGraphics& g, int x, int y) override;
    void GiaoTiep() override;
    int getIDnpc() const override { return isBot; }
    bool canFocus() const override { return typefocus == CAN_FOCUS; }
    bool canfire() const override { return typefire == CAN_FIRE; }

    // The server says that he stands there.
    void goTo(int x, int y);

    // Opens the menu of what can be done together with one of these players.
    static void offerCompany(mVector<Ref<MainObject>> people);

private:
    void skipWay();
    void followServer();

    // Where the server says that he is, until he is on his way there.
    struct Place {
        int x, y;
    };
    std::optional<Place> told;
};

} // namespace duskhold
