#pragma once

#include "world/MainObject.h"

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
    bool canFocus() const override { return typefocus == CAN_FOCUS && !isUnknown(); }
    bool canfire() const override { return typefire == CAN_FIRE; }
    void goTo(int x, int y) override;

    // Opens the menu of what can be done together with one of these players.
    static void offerCompany(mVector<Ref<MainObject>> people);

private:
    // The server has said that a figure stands there, and not yet what it looks like.
    bool isUnknown() const { return isObject && !isInfo; }
    void skipWay();
    void followServer();
    bool isBusy() const;

    // Where the server said last that he stands.
    struct Place {
        int x, y;
    };
    Place told;
};

} // namespace duskhold
