#pragma once

#include "app/MsgDialog.h"

namespace duskhold {

class MainItem;

// Shows what came of something, item by item, with effects. A text may stand above.
class ResultDialog : public MsgDialog {
public:
    using Items = mVector<Ref<MainItem>>;

    void layOut() override;

protected:
    // A box that is `height` high without its text.
    ResultDialog(const std::string& name, std::string info, int height);

    // Offers to close the dialog once all was shown.
    void offerClose();

    void paintInfo(mGraphics& g);
    static void paintSlot(mGraphics& g, int x, int y);
    static void paintItem(mGraphics& g, MainItem& item, int x, int y);
    // Over the items.
    static void paintEffects(mGraphics& g);

    // Ticks.
    int timeShow = 0;

private:
    std::string info;
    int height;
};

} // namespace duskhold
