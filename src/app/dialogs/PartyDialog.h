#pragma once

#include "app/MsgDialog.h"

namespace duskhold {

struct ObjectParty;

// The members of the own party, and what one can do with them.
class PartyDialog final : public MsgDialog {
public:
    PartyDialog();

    Stake stake() const override { return Stake::Nothing; }
    void layOut() override;

private:
    Ref<ObjectParty> selectedOther() const;
    void openMemberMenu();
    void openPartyMenu();

    void updateOwnKeys() override;
    void updateOwnPointer() override;
    void updateKind() override;
    void paintContent(mGraphics& g) override;
    void paintMember(mGraphics& g, const ObjectParty& member, int y);

    // What the box was laid out for.
    int maxSizeParty = 0;
    bool isLeader = false;

    int idSelect = 0;
    // The arrow keys chose the row: it stays marked, and Return is for it.
    bool isRowChosen = false;
    // Ticks for which a tapped row is marked.
    int timePaintParty = 0;
};

} // namespace duskhold
