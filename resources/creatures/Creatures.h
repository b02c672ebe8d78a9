#pragma once

#include "common/Pen.h"

#include <functional>
#include <tuple>
#include <vector>

// Animals and monsters. Each looks to the left and stands on (0, 0); y grows downwards.
namespace duskhold::drawing {

inline constexpr Colour OUTLINE = 0x1f1218;

// Draws one figure with light, shadow and an outline.
void figure(Pen& pen, const std::function<void()>& draw);

enum Mood { CALM, ANGRY, HURT };
void eye(Pen& pen, double x, double y, double size, Mood mood, Colour iris = 0x2a1a20);

// A four-legged animal, by its measures.
struct Beast {
    Colour coat, belly, mane;
    double length, height, thickness, head; // of the trunk, of the legs, of the trunk, of the skull
    double neck;                            // how high the head is carried above the back
    double snout;
    enum Ears { POINTED, ROUND, LONG } ears = POINTED;
    enum Tail { BUSHY, THIN, HAIRY } tail = BUSHY;
};
// `gait` 0 stands, 1 to 4 run; `lunge` throws the head and chest forward.
void beast(Pen& pen, const Beast& kind, int gait, double lunge, Mood mood, bool biting);

// Monsters with the frames that the client steps through: the first three walk, then the blow, then the pain. The
// third also winds up.
struct Monster {
    int id;
    int width, height, frames;
    double shadow; // half as wide as the shadow on the ground; the client draws that of a flying one
    void (*draw)(Pen&, int frame);
};
extern const std::vector<Monster> MONSTERS;

// Pets have six frames in two columns. On foot: two at rest, three running, one biting; on wings: perched,
// hovering, three beats, and the dive.
inline constexpr int PETS = 7, PET_WIDTH = 44, PET_HEIGHT = 36;
void drawPet(Pen& pen, int id, int frame);

// Mounts and pack animals have fifteen frames in three columns: from the side two at rest and three walking, then
// the same five from the front, then from behind.
inline constexpr int MOUNTS = 5, PACK_ANIMALS = 2, MOUNT_WIDTH = 76, MOUNT_HEIGHT = 54;
void drawMount(Pen& pen, int id, int frame); // the pack animals follow the mounts

} // namespace duskhold::drawing
