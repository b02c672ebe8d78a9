/*
 * Runs the tick shared by message dialogs, including closing by itself after a delay, and
 * recognises notices about login rewards by their text. It also holds the values that the dialogs
 * keep for each tab.
 */
#include "app/MsgDialog.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "game/GameScreen.h"
#include "platform/Text.h"
#include "platform/mSystem.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

PerTab<std::array<int, 2>> MsgDialog::mHPMP = usualHPMP;
PerTab<bool> MsgDialog::isUutien;
PerTab<std::vector<MsgDialog::BuffSlot>> MsgDialog::Autobuff;
PerTab<int> MsgDialog::maxupdate, MsgDialog::curupdate;
PerTab<Ref<PetItem>> MsgDialog::pet;
PerTab<int> MsgDialog::isInven_Equip;

MsgDialog::MsgDialog() {
    if (const Ref<Player>& player = GameScreen::player()) player->resetVx_vy();
}

void MsgDialog::update() {
    if (closesNow()) return GameCanvas::end_Notice();
    list.moveCamera();
    // Each step can close the dialog, so the next one asks again.
    if (isOpen()) updatekey();
    if (isOpen()) updatePointer();
    if (isOpen()) updateKind();
}

// The time begins when the dialog gets the input.
bool MsgDialog::closesNow() {
    // A delay of 0 means that it stays. With a delay of 3000, a dialog that becomes current at
    // 10000 closes on the first tick from 13000 on.
    if (!autoCloseDelay || GameCanvas::currentDialog() != this) return false;
    int64_t now = mSystem::currentTimeMillis();
    if (!autoCloseDeadline) autoCloseDeadline = now + autoCloseDelay;
    return now >= autoCloseDeadline;
}

bool MsgDialog::IsLoginRewardNotice(std::string_view content) {
    // The phrases below are written in lower case without accents to match this form.
    std::string text = Text::toLower(Text::withoutAccents(content));
    auto has = [&](std::string_view part) { return text.find(part) != text.npos; };
    auto hasOneOf = [&](std::initializer_list<std::string_view> parts) { return std::ranges::any_of(parts, has); };
    // Questions are ruled out first, even if they mention a reward.
    if (hasOneOf({"?", "ban co muon"})) return false;
    return hasOneOf({"qua dang nhap", "phan thuong dang nhap", "qua diem danh"}) ||
           (has("dang nhap") && hasOneOf({"nhan qua", "nhan duoc", "da nhan"}));
}

} // namespace duskhold
