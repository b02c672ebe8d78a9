#pragma once

#include "app/FieldDialog.h"

namespace duskhold {

// A form that the server defined: a field under each label. `type` and `idNPC` go back with the answers.
class FormDialog final : public FieldDialog {
public:
    // What the command of the form means, by its action code. Any other code closes the form.
    enum Answer { TOP_UP = 0, SEND = 1 };

    FormDialog(const Strings& labels, Ref<iCommand> cmd, int type, int idNPC, const std::string& name);

    // Puts texts into the fields; with hints the labels stand in the empty ones.
    void fill(const Strings& texts, bool hasHints);

    void layOut() override;
    void commandTab(int index, int subIndex) override;

private:
    const int type, idNPC;

    void paintContent(mGraphics& g) override;
};

} // namespace duskhold
