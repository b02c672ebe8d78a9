/*
 * A result dialog whose stage moves one way, from Waiting through Flying to Done, while the base
 * class supplies the text, the slots and the closing command.
 */
#pragma once

#include "app/dialogs/ResultDialog.h"

namespace duskhold {

// Ingredients that fly together and become a new item.
class ChangeItemDialog final : public ResultDialog {
public:
    ChangeItemDialog(const std::string& name, const std::string& info, Items ingredients, Ref<MainItem> product);

private:
    struct Place {
        int x, y;
    };
    Place place(int ingredient) const;
    Place productPlace() const;
    void sparkle(int effect, Place at);

    void updateKind() override;
    void paintContent(mGraphics& g) override;

    Items datanguyenlieu;
    // May be null; the slot then stays empty at the end.
    Ref<MainItem> sanpham;
    enum { Waiting, Flying, Done } StepShow = Waiting;
};

} // namespace duskhold
