/*
 * Decides whether keys belong to a text field or to the game. update switches the field's editor
 * on or off by IsEditingText, and SuppressGameplayInput uses the same test to withhold keys from
 * the game and stop the player during typing. Both look up TField::currentTField anew, so a field
 * that is gone simply ends the typing.
 */
#include "app/newinput.h"

#include "app/FieldDialog.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "app/TField.h"
#include "automation/ModManager.h"
#include "game/GameScreen.h"
#include "game/PaintInfoGameScreen.h"
#include "platform/PerTab.h"
#include "tabs/ClientSlot.h"
#include "tabs/TabInput.h"
#include "world/Player.h"

#include <functional>
#include <utility>

namespace duskhold {

namespace {

// What has the input is a message or a menu, and no text field.
bool isCovered() {
    // An open dialog decides alone; the menu is asked only without one.
    if (const Ref<MainDialog>& dialog = GameCanvas::currentDialog()) return !dialog.as<FieldDialog>();
    return GameCanvas::menu2()->isShowMenu;
}

// Input methods show no keys: who types is known by the text.
void noteTyping(const std::string& text) {
    static PerTab<std::size_t> last;
    const std::size_t now = std::hash<std::string>()(text);
    // exchange stores the new hash and gives back the old one, so the time is noted only when the
    // text has changed.
    if (std::exchange(last(), now) != now) PaintInfoGameScreen::timeDoNotClick() = GameCanvas::timeNow();
}

host::TextInput::Kind kindOf(const TField& field) {
    using Kind = host::TextInput::Kind;
    if (field.inputType == TField::INPUT_TYPE_PASSWORD) return Kind::Secret;
    return field.inputType == TField::INPUT_TYPE_ACCOUNT ? Kind::Name : Kind::Text;
}

// On the map one key does; on a page or in a menu any may.
host::Input::Keys keysToFields() {
    host::Input::Keys keys;
    return GameCanvas::isPadUsed() ? keys.set() : keys.set(int(host::Key::C));
}

} // namespace

bool newinput::IsEditingText() {
    Ref<TField> field = TField::currentTField().lock();
    return field && field->isEdited() && !isCovered() && TabInput::acceptsKeys();
}

void newinput::update() {
    // Only the active tab sets this, or one in the background would overwrite its keys.
    if (ClientSlot::IsActive()) host::input().keysToFields = keysToFields();
    Ref<TField> field = TField::currentTField().lock();
    if (!field) return;
    noteTyping(field->shownText());
    if (IsEditingText())
        field->editor.activate(kindOf(*field));
    else
        field->editor.deactivate();
}

void newinput::SuppressGameplayInput() {
    if (!IsEditingText() || ModManager::isPlayerAway()) return;
    for (auto* keys : {&GameCanvas::keyMyHold(), &GameCanvas::keyMyPressed()}) {
        // RETURN keeps its state through the clearing, so it still works while a text is edited.
        bool isSelecting = keys->at(GameKey::RETURN);
        keys->fill(false);
        keys->at(GameKey::RETURN) = isSelecting;
    }
    GameCanvas::keyAsciiPress() = 0;

    Ref<Player> player = GameScreen::player();
    if (!player) return;
    // Clearing the keys doesn't stop a walk that has begun: speed, remaining path and the move
    // action have to go as well.
    player->vx = player->vy = 0;
    player->posTransRoad.clear();
    if (player->Action == MainObject::AC_MOVE) player->Action = MainObject::AC_STAND;
    Player::autoFire().pause();
}

} // namespace duskhold
