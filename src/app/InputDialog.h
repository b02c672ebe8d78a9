#pragma once

#include "app/FieldDialog.h"

#include <cstdint>

namespace duskhold {

// Asks for one text or number. The command answers and reads getText(); it also closes the dialog.
class InputDialog final : public FieldDialog {
public:
    InputDialog(const std::string& info, Ref<iCommand> cmd, bool isNum, const std::string& name);

    // Asks for a quantity and shows what it costs.
    struct Price {
        int64_t each;
        std::string currency;
    };
    // A negative defValue leaves the field empty.
    InputDialog(const std::string& info, Ref<iCommand> cmd, int defValue, const Price& price,
                const std::string& name = "");

    std::string getText() const { return getarrayText().front(); }

    void layOut() override;
    void update() override;

private:
    void paintContent(mGraphics& g) override;

    std::string info;
    std::optional<Price> price;
    int64_t total = 0;
    // The quantity that the price was shown for.
    std::string strtam;
};

} // namespace duskhold
