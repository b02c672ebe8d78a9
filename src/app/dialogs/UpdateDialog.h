#pragma once

#include "app/MsgDialog.h"

namespace duskhold {

// How far the download of character parts is: MsgDialog::curupdate of MsgDialog::maxupdate. When answers stay
// out, the player may close it; what is missing is asked for again when it is needed.
class UpdateDialog final : public MsgDialog {
public:
    UpdateDialog();

    void layOut() override;

private:
    void updateKind() override;
    void paintContent(mGraphics& g) override;

    int seen = 0;
    // Milliseconds since 1970, at the last answer.
    int64_t timeSeen;
};

} // namespace duskhold
