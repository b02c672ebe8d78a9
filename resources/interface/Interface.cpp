/*
 * Gathers the pictures of the section's five parts in one `Sheets`, then draws them together.
 */
#include "interface/Interface.h"

#include "common/Section.h"

void drawSection(const std::filesystem::path& folder) {
    using namespace duskhold::drawing;
    Sheets sheets(folder / "res", 256);
    addPanels(sheets);
    addButtons(sheets);
    addIcons(sheets);
    addMarks(sheets);
    addLogo(sheets);
    sheets.drawAll();
}
