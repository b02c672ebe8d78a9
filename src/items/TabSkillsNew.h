#pragma once

#include "items/MainTabNew.h"
#include "platform/Bytes.h"

namespace duskhold {

class Skill;

// The skills of the own character, in the character menu. It also keeps the quick slots.
class TabSkillsNew final : public MainTabNew {
public:
    explicit TabSkillsNew(const std::string& name);

    void init() override;
    void backTab() override;
    void commandPointer(int index, int subIndex) override;
    void paint(mGraphics& g) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;

    // The skills of the own class in the order of their display.
    static PerTab<mVector<Ref<Skill>>> vecPaintSkill;
    // Takes them over. They may come before there is a page to lay them out.
    static void setXYSkill(mVector<Ref<Skill>> skills);

    // Lets the server keep the quick slots.
    static void saveSkill();
    // Takes over what the server has kept. Bytes that are no such record bring the slots of a new character.
    static void loadSkill(ByteView bData);
};

} // namespace duskhold
