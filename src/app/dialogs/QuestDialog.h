#pragma once

#include "app/MsgDialog.h"

namespace duskhold {

class MainQuest;

// What a quest asks for.
class QuestDialog final : public MsgDialog {
public:
    // `type` of an offer.
    static constexpr int TAKE = 0, HAND_IN = 1;

    // Offers to take a quest or to hand it in. `mainsub` is 0 for a quest of the main story, 1 for another.
    QuestDialog(const std::string& info, const std::string& status, int ID, int type, int mainsub);
    // Tells of a quest that was taken, and lets the player give it up.
    explicit QuestDialog(Ref<MainQuest> quest);

    Stake stake() const override { return isTaken ? Stake::Nothing : MsgDialog::stake(); }
    void layOut() override;

private:
    void paintBox(mGraphics& g) override;
    void paintContent(mGraphics& g) override;

    std::string status, info;
    // The quest is the player's already: its text gets more of the screen.
    bool isTaken;
};

} // namespace duskhold
