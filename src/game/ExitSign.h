#pragma once

namespace duskhold {

class Point;
class mGraphics;

// An arrow that points out of the map, with the name of what lies there. It stands at the exit, or to the left of
// it where the small map or the button of the tabs would cover it.
class ExitSign {
public:
    explicit ExitSign(const Point& exit);

    void paint(mGraphics& g) const;
    // Whether the player taps the arrow, or the exit itself.
    bool isTapped() const;

private:
    const Point& exit;
    int shift = 0; // to the left, logical pixels
};

} // namespace duskhold
