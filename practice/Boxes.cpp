/*
 * Draws what is in a gift box, puts it into the bag of whoever opens it and shows it to him.
 * openBox draws first, then tests for room, then takes the box, and only after that hands things
 * over through present. The same list goes to showPresents, so he sees what was drawn.
 */
#include "practice/Boxes.h"

#include "practice/Conversation.h"
#include "practice/Potions.h"
#include "practice/Wares.h"
#include "practice/Wire.h"

namespace duskhold::practice {

namespace {

// A thing without a piece has to be a potion or a material whose id is in its table, because the
// name is read from that entry without a test.
void writePresent(myWriter& out, const Thing& thing) {
    const bool isPotion = thing.category == POTIONS;
    const MaterialKind* material = thing.category == MATERIALS ? materialKind(thing.id) : nullptr;
    out.writeUTF(thing.piece ? thing.piece->name : isPotion ? potionKind(thing.id)->name : material->name);
    out.writeShort(iconOf(thing));
    out.writeInt(thing.amount);
    out.writeByte(thing.category);
    out.writeByte(thing.piece ? thing.piece->tier : 0);
    out.writeByte(thing.piece ? thing.piece->colour : material ? material->colour : 0);
}

} // namespace

void showPresents(Player& player, const std::string& title, const std::vector<Thing>& things, bool isFromCups) {
    player.send(Cmd_Message::OPEN_BOX, [&](myWriter& out) {
        out.writeUTF(title);
        out.writeByte(static_cast<int>(things.size()));
        for (const Thing& thing : things) writePresent(out, thing);
        out.writeUTF("");
        out.writeByte(0); // with all its sparkles
        out.writeBoolean(isFromCups);
    });
}

bool present(Player& player, const Thing& thing) {
    return thing.piece ? give(player, *thing.piece) : give(player, thing.category, thing.id, thing.amount);
}

void openBox(Player& player) {
    constexpr int largeHealth = 4;
    World& world = player.world;
    const std::vector<Thing> things = {
        {POTIONS, largeHealth, world.random(1, 3)},
        {MATERIALS, world.random(0, 11), world.random(1, 5)},
        {EQUIPMENT, 0, 1, wares()[world.random(0, static_cast<int>(wares().size()) - 1)].piece}};
    const Character& character = *player.character;
    // The place that the box itself takes up isn't counted as free: in a bag of 20, 17 entries
    // pass and 18 don't. This comes before take, so that a refusal leaves him his box.
    if (character.bag.size() + static_cast<int>(things.size()) > character.bagSize)
        return notify(player, Notice::ForPlayer, "Hành trang cần ba chỗ trống.");
    if (!take(player, POTIONS, GIFT_BOX, 1)) return;
    for (const Thing& thing : things) present(player, thing);
    showPresents(player, "Hộp quà", things, false);
}

} // namespace duskhold::practice
