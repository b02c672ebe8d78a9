#pragma once

#include "app/MsgDialog.h"

namespace duskhold {

// A text with a title, as large as it needs to be.
class ShowDialog final : public MsgDialog {
public:
    ShowDialog(const std::string& info, const std::string& name, Ref<iCommand> cmd);

private:
    void updateKind() override;
    void paintContent(mGraphics& g) override;
};

} // namespace duskhold
