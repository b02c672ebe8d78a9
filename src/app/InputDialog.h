#pragma once

#include "app/MainDialog.h"

#include <cstdint>
#include <string>
#include <vector>

namespace duskhold {

// Asks for text: one field under a question, or a form of labelled fields that the server defined.
class InputDialog final : public MainDialog {
public:
    using Strings = std::vector<std::string>;

    // One field. The command answers and reads getText().
    void setinfo(const std::string& info, Ref<iCommand> cmd, bool isNum, const std::string& name);
    // A quantity, with what it costs. A negative defValue leaves the field empty.
    void setinfoSmallNew(const std::string& info, Ref<iCommand> cmd, bool isNum, int defValue, int64_t price,
                         const std::string& currency);
    // The same with a title.
    void setinfoSmallNew(const std::string& info, Ref<iCommand> cmd, bool isNum, int defValue, int64_t price,
                         const std::string& name, const std::string& currency);

    // A form of the server: a field for each label. `type` and `idNPC` go back with the answers.
    void setinfo(const Strings& labels, Ref<iCommand> cmd, int type, int idNPC, const std::string& name);
    // The same with texts in the fields; with typepaint 0 the labels stand in empty fields too.
    void setinfo(const Strings& labels, Ref<iCommand> cmd, int type, int idNPC, const std::string& name,
                 const Strings& defaults, int typepaint);

    // What was typed.
    std::string getText() const;
    Strings getarrayText() const;

    void paint(mGraphics& g) override;
    void update() override;
    void keypress(int keyCode) override;
    void updatekey() override;
    void updatePointer() override;
    void commandTab(int index, int subIndex) override;
};

} // namespace duskhold
