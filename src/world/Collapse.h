#pragma once

namespace duskhold {

class MainObject;

// How large things fall to pieces: sparks and rocks fly from them while the ground shakes.
struct Collapse {
    // Where the pieces come from: a point, and how far around it.
    int x, y, width, height;

    // The middle of an object.
    static Collapse of(const MainObject& object);

    // A spark, and perhaps a rock.
    void spark() const;
    // One tick of a rumble, in which mostly nothing happens.
    void rumble() const;
    // One tick of the whole thing, counted in the object's timeFreeMove. True in the last one, which ends with a
    // burst.
    bool advance(MainObject& object) const;

    // One tick for somebody whose instance has ended: in the last one he is gone.
    static void update(MainObject& object);
};

} // namespace duskhold
