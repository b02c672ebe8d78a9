#pragma once

#include "app/dialogs/TextDialog.h"

namespace duskhold {

// Tells of a lost connection, and counts the seconds down until the client logs in again by itself.
class DisconnectDialog final : public TextDialog {
public:
    explicit DisconnectDialog(Buttons buttons);

private:
    void updateKind() override;
};

} // namespace duskhold
