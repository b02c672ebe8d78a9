#pragma once

#include "app/MainScreen.h"
#include "game/MapPoints.h"

namespace duskhold {

// A picture of the world on which the player finds the maps.
class MapScr final : public MainScreen {
public:
    // The running tab's, made when it is first asked for.
    static Ref<MapScr> gI();

    void Show() override;
    using MainScreen::Show;
    void layOut() override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;
    void keyBack() override { close(); }
    void paint(mGraphics& g) override;

private:
    void close();
    void pointAt(int x, int y);
    void drag();
    // Where the picture's upper left corner is on the screen.
    MapPoint corner() const;
    void paintName(mGraphics& g, int idMap, int y) const;
    int heightOfSelectedName(int idMap) const;

    Ref<mImage> imgMap;
    Camera view;
    MapPoint cursor{}; // on the picture
    int mpoint = -1;   // the map under it, or -1
    int gesture = 0;   // that drags the picture,
    MapPoint begin{};  // and where the view was then
};

} // namespace duskhold
