#pragma once

namespace duskhold {

// A scroll position that glides to its target, an eighth of the way in each tick. Logical pixels.
class Camera {
public:
    int xCam = 0, yCam = 0;
    int xTo = 0, yTo = 0;
    // Largest position; the smallest is 0.
    int xLimit = 0, yLimit = 0;

    // Set the limits, and the position at once or as a target.
    void setAll(int xLimit, int yLimit, int xCam, int yCam);
    void setAllTo(int xLimit, int yLimit, int xCam, int yCam);
    // Go to a position at once, within the limits or not.
    void setCamera(int xCam, int yCam);
    void setCameraWithLim(int xCam, int yCam);
    void moveCamera(int xTo, int yTo);

    // One tick. On a ship the camera stands still, but for the way up on the map where ships land.
    void UpdateCamera();
    // One tick of the carousel of characters, which may leave the limits to the left and right.
    void UpdateCameraCreate();

private:
    void UpdateY();

    // Sixteenths of a pixel that are left over.
    int cmdx = 0, cmdy = 0;
};

} // namespace duskhold
