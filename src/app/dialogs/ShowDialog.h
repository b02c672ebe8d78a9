#pragma once

#include "app/MsgDialog.h"

namespace duskhold {

// A text with a title, as large as it needs to be.
class ShowDialog final : public MsgDialog {
public:
    ShowDialog(std::string info, const std::string& name, Ref<iCommand> cmd);

    void layOut() override;

private:
    void updateKind() override;
    void paintContent(mGraphics& g) override;

    std::string info;
};

} // namespace duskhold
