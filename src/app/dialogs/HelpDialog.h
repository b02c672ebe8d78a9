#pragma once

#include "app/HelpBubble.h"
#include "app/MsgDialog.h"

#include <functional>

namespace duskhold {

// A bubble of the tutorial. A tap anywhere goes on.
class HelpDialog final : public MsgDialog {
public:
    // `place` is asked again when the screen gets another size.
    HelpDialog(std::string info, Ref<iCommand> cmd, std::function<HelpBubble::Place()> place);

    Stake stake() const override { return Stake::Notice; }
    void layOut() override;

private:
    void placeButton();
    void updateOwnPointer() override;
    void paintBox(mGraphics& g) override;

    std::string info;
    std::function<HelpBubble::Place()> place;
    HelpBubble bubble;
};

} // namespace duskhold
