#pragma once

#include "app/dialogs/TextDialog.h"

namespace duskhold {

// Waits for an answer of the server, and gives up after a while. The button may be missing.
class WaitDialog final : public TextDialog {
public:
    WaitDialog(const std::string& info, Ref<iCommand> cmd);

    Stake stake() const override;

private:
    void updateKind() override;
    static void giveUp();
    void paintContent(mGraphics& g) override;

    // Ticks.
    int fWait = 0;
};

} // namespace duskhold
