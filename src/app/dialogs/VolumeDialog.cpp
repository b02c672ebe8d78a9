/*
 * Edits copies of the two sound switches: change flips isOn, paintRow shows it, and mSound learns
 * of it only in keep.
 */
#include "app/dialogs/VolumeDialog.h"

#include "login/LoginScreen.h"
#include "platform/mSound.h"
#include "texts/T.h"

namespace duskhold {

VolumeDialog::VolumeDialog()
    : RowDialog(T().SetMusic,
                {widest(T().mVolume.at(0), {T().on, T().off}), widest(T().mVolume.at(1), {T().on, T().off})}, 180,
                0),
      isOn{mSound::isMusic(), mSound::isSound()} {}

// setSwitches takes three settings together, so MusicRandom is passed along although this dialog
// doesn't change it.
void VolumeDialog::keep() {
    auto [isMusic, isSound] = isOn;
    mSound::setSwitches(isMusic, isSound, LoginScreen::MusicRandom());
}

void VolumeDialog::paintRow(mGraphics& g, int row, int x, int y) {
    paintChoice(g, T().mVolume.at(row), isOn.at(row) ? T().on : T().off, x, y);
}

} // namespace duskhold
