/*
 * Switches the current text field's editor on and off and keeps typing from steering the player.
 * Both rest on IsEditingText(), which needs a living field under edit while ClientSlot::IsActive()
 * holds.
 */
#include "platform/newinput.h"

#include "app/GameCanvas.h"
#include "game/GameScreen.h"
#include "platform/TField.h"
#include "tabs/ClientSlot.h"
#include "world/Player.h"

namespace duskhold {

bool newinput::IsEditingText() {
    Ref<TField> field = TField::currentTField().lock();
    return field && field->isEdited() && ClientSlot::IsActive();
}

void newinput::update() {
    Ref<TField> field = TField::currentTField().lock();
    if (!field) return;
    if (IsEditingText())
        field->editor.activate();
    else
        field->editor.deactivate();
}

void newinput::SuppressGameplayInput() {
    if (!IsEditingText()) return;
    constexpr int select = 36;
    // Key 36 keeps its state in both arrays; the others are released.
    for (auto* keys : {&GameCanvas::keyMyHold(), &GameCanvas::keyMyPressed()}) {
        bool isSelecting = keys->at(select);
        keys->fill(false);
        keys->at(select) = isSelecting;
    }
    GameCanvas::keyAsciiPress() = 0;

    Ref<Player> player = GameScreen::player();
    if (!player) return;
    // Clearing the keys doesn't end a walk already begun, so speed, path and action are reset too.
    player->vx = player->vy = 0;
    player->posTransRoad.clear();
    if (player->Action == MainObject::AC_MOVE) player->Action = MainObject::AC_STAND;
}

} // namespace duskhold
