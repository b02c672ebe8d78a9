#pragma once

#include "app/dialogs/TextDialog.h"

namespace duskhold {

// A text that counts seconds down and then closes.
class TimeDialog final : public TextDialog {
public:
    TimeDialog(const std::string& info, int seconds);

    void layOut() override;

private:
    void updateKind() override;
    void showTime();

    std::string lastLine;
    int timeDia;
    // Milliseconds since 1970.
    int64_t timeset;
};

} // namespace duskhold
