#pragma once

#include "app/MsgDialog.h"

namespace duskhold {

// A bubble of the tutorial. A tap anywhere goes on.
class HelpDialog final : public MsgDialog {
public:
    // `anchor` says where the bubble stands at the point, and where its hand points; see MainHelp::paintPopup.
    HelpDialog(const std::string& info, Ref<iCommand> cmd, int x, int y, int anchor, int w);

    void layOut() override;

private:
    void updateOwnPointer() override;
    void paintBox(mGraphics& g) override;

    int archor;
};

} // namespace duskhold
