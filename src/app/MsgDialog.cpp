#include "app/MsgDialog.h"

#include "app/iCommand.h"

namespace duskhold {

PerTab<bool> MsgDialog::isAutologin;

MsgDialog::MsgDialog() = default;

void MsgDialog::setinfo(const std::string&, Ref<iCommand>, bool) {}
void MsgDialog::setinfo(const std::string&, mVector<Ref<iCommand>>) {}
void MsgDialog::setinfoDownload(const std::string&, const std::string&) {}
void MsgDialog::setinfoWait(const std::string&, Ref<iCommand>) {}
void MsgDialog::setinfoSHOW(const std::string&, Ref<iCommand>, bool, const std::string&) {}
void MsgDialog::setInfoTime(const std::string&, int) {}
void MsgDialog::setinfoQuest(const std::string&, const std::string&, int, int, int) {}
void MsgDialog::setinfoQuestRead(Ref<MainQuest>) {}
void MsgDialog::setinfoParty() {}
void MsgDialog::setinfoAutoHP_MP() {}
void MsgDialog::setinfoAutoGetItem() {}
void MsgDialog::setInfoAutoBuff() {}
void MsgDialog::setinfoVolume() {}
void MsgDialog::setShowOpenBox(const std::string&, Items, const std::string&, int, bool) {}
void MsgDialog::setShowChangeItem(const std::string&, const std::string&, Items, Ref<MainItem>) {}
void MsgDialog::setUpdateData() {}
void MsgDialog::setPetInfo(Ref<PetItem>, int) {}
void MsgDialog::CloseAfterOneSecond() {}
bool MsgDialog::IsLoginRewardNotice(std::string_view) { return false; }

void MsgDialog::paint(mGraphics& g) { AvMain::paint(g); }
void MsgDialog::update() { AvMain::update(); }
void MsgDialog::updatekey() { AvMain::updatekey(); }
void MsgDialog::updatePointer() { AvMain::updatePointer(); }
void MsgDialog::commandTab(int, int) {}
void MsgDialog::commandPointer(int, int) {}

} // namespace duskhold
