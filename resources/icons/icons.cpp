/*
 * Gives each icon its image number and hands it, with its size and a drawing callback, to one
 * Sheets object. An image number is the first number of its kind plus the id, so the tables of
 * things and the counts in Icons.h decide which images exist. The final drawAll call comes after
 * everything has been handed over.
 */
#include "icons/Icons.h"
#include "common/Section.h"
#include "common/Sheet.h"

// Draws the icons that the practice server sends: <folder>/practice/image/x<zoom>/<number>.png, by the number that
// the client asks for. What a person wears has icons of its own in the section of the people.
using namespace duskhold::drawing;

namespace {

// The ranges must not run into each other. Skills need the most room, 4 * 21 = 84 numbers, from
// 6000 to 6083.
constexpr int JEWELLERY_ICONS = 2060, POTION_ICONS = 4000, QUEST_ICONS = 5000, MATERIAL_ICONS = 5500,
              SKILL_ICONS = 6000, CLAN_ICON_IMAGES = 7000, CLAN_SHOP = 7500, CLAN_EMBLEM_IMAGES = 9500,
              RIDDLE = 9999;

} // namespace

void drawSection(const std::filesystem::path& folder) {
    Sheets images(folder / "practice" / "image", 256);
    const std::pair<int, const std::vector<Thing>*> kinds[] = {{JEWELLERY_ICONS, &JEWELLERY},
                                                               {POTION_ICONS, &POTIONS},
                                                               {QUEST_ICONS, &QUEST_ITEMS},
                                                               {MATERIAL_ICONS, &MATERIALS}};
    // The callback holds a reference to the table entry, which stays valid because the tables live
    // as long as the program.
    for (const auto& [first, things] : kinds)
        for (size_t id = 0; id < things->size(); id++)
            images.picture(std::to_string(first + id), ICON, ICON,
                           [&thing = (*things)[id]](Pen& pen) { thing.draw(pen, thing.colour); });
    // Missing skills leave gaps instead of shifting the rest: calling 2 with skill 5 is 6000 + 42
    // + 5 = 6047 in any case.
    for (int calling = 0; calling < CALLINGS; calling++)
        for (int skill = 0; skill < SKILLS; skill++)
            if (hasSkill(calling, skill))
                images.picture(std::to_string(SKILL_ICONS + calling * SKILLS + skill), SKILL_ICON, SKILL_ICON,
                               [=](Pen& pen) { drawSkill(pen, calling, skill); });
    for (int id = 0; id < CLAN_ICONS; id++)
        images.picture(std::to_string(CLAN_ICON_IMAGES + id), ICON, ICON,
                       [id](Pen& pen) { drawClanIcon(pen, id, 0); });
    // Those of the shop move.
    for (int id = 0; id < CLAN_SHOP_ICONS; id++)
        images.strip(std::to_string(CLAN_SHOP + id), ICON, ICON, 3,
                     [id](Pen& pen, int frame) { drawClanIcon(pen, id * 7 + 3, frame); });
    for (int id = 0; id < CLAN_EMBLEMS; id++)
        images.picture(std::to_string(CLAN_EMBLEM_IMAGES + id), ICON, ICON,
                       [id](Pen& pen) { drawClanEmblem(pen, id); });
    images.picture(std::to_string(RIDDLE), 56, 18, drawRiddle);
    images.drawAll();
}
