#include "automation/SkillWheel.h"

#include "world/Player.h"

namespace duskhold {

PerTab<std::array<int, SkillWheel::Count>> SkillWheel::Slots = [] {
    std::array<int, Count> slots;
    slots.fill(empty);
    return slots;
};

void SkillWheel::Paint(mGraphics&) {}
bool SkillWheel::UpdatePointer() { return false; }
bool SkillWheel::HandleKey(const host::GuiEvent&) { return false; }
void SkillWheel::AutoCast(const Ref<Player>&) {}
int SkillWheel::AutoTargetRange() { return 240; }
bool SkillWheel::IsUsableSkill(int) { return false; }

} // namespace duskhold
