// Pictures, tables and records that the server sends.
#include "handlers/ReadMessenge.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasServers.h"
#include "app/MsgDialog.h"
#include "game/MainRMS.h"
#include "game/WorldMapScreen.h"
#include "host/Log.h"
#include "items/TabQuest.h"
#include "items/TabRebuildItem.h"
#include "login/LoginScreen.h"
#include "net/GlobalLogicHandler.h"
#include "net/GlobalService.h"
#include "platform/Rms.h"
#include "platform/myWriter.h"
#include "skills/DataSkillEff.h"
#include "skills/GameData.h"
#include "skills/ImageEffect.h"
#include "skills/ImageEffectAuto.h"
#include "world/CharPartInfo.h"
#include "world/MainObject.h"
#include "world/ObjectData.h"
#include "world/WeaponInfo.h"

namespace duskhold {

namespace {

// Both counters are set together: loadImageDataCharPart() adds one to curupdate for each reply, so
// without the reset a new update would begin at the last one's count.
void startUpdate(int downloads) {
    GlobalLogicHandler::loginGetsOn();
    GameCanvas::start_Update_Data();
    MsgDialog::maxupdate() = downloads;
    MsgDialog::curupdate() = 0;
}

// Whether somebody took the picture.
bool deliver(int type, int id, ByteView picture, ByteView data) {
    // The weapon kinds form one closed range ending with XATHU. WeaponInfo gets them counted from
    // 0, so firstKind arrives there as 0.
    constexpr int lastWeapon = WeaponInfo::firstKind + MainObject::XATHU;
    if (type >= WeaponInfo::firstKind && type <= lastWeapon)
        return WeaponInfo::receive(type - WeaponInfo::firstKind, id, picture, data);
    if (type == ImageEffect::KIND) return ImageEffect::receive(id, picture);
    if (type == ImageEffectAuto::KIND) return ImageEffectAuto::receive(id, picture, data);
    if (type == DataSkillEff::EFFECT) return GameData::receive(id, picture, data);
    if (type == DataSkillEff::CLOTHES) return DataSkillEff::receiveClothes(id, picture, data);
    // Whatever no test above has claimed ends here, so a new kind needs its test before this line.
    return CharPartInfo::ReceivePart(type, id, picture, data);
}

// The index is compared with the stored one before it is written, so a run of pictures under the
// same index writes it once.
void keep(int type, int id, ByteView picture, ByteView data) {
    Rms::saveRMS(PartRecord::key(type, id), PartRecord::write(picture, data));
    myWriter version;
    version.writeShort(GameCanvas::IndexCharPar());
    if (Rms::loadRMS("isIndexPart") != version.getData()) Rms::saveRMS("isIndexPart", version.getData());
}

// A record begins with its version in two bytes, so the server's int is cut to 16 bits first:
// 70000 is compared as 4464. A missing or shorter record counts as not stored and is requested
// again.
bool isStored(int type, int id, int version) {
    auto record = Rms::loadRMS(PartRecord::key(type, id));
    return record && record->size() >= 2 && myReader(*record).readShort() == static_cast<int16_t>(version);
}

} // namespace

void ReadMessenge::loadImageDataCharPart(myReader& in) {
    // A reply that can't be used is an answer all the same: the update goes on.
    struct Progress {
        // As a destructor this also runs when deliver() refuses the picture or a read below
        // throws. Otherwise curupdate would stay behind maxupdate by one.
        ~Progress() {
            ++MsgDialog::curupdate();
            GlobalLogicHandler::loginGetsOn();
        }
    } progress;
    int type = in.readByte(), id = in.readShort();
    ByteView picture = in.readBytes(in.readInt());
    ByteView data = in.readRest();
    if (deliver(type, id, picture, data)) keep(type, id, picture, data);
}

void ReadMessenge::SoSanhDataAndroid(myReader& in) {
    GameCanvas::IndexCharPar() = in.readShort();
    // An entry takes 7 bytes: type 1, id 2 and version 4.
    int parts = in.checkedCount(in.readShort(), 7), requests = 0;
    for (int i = 0; i < parts; ++i) {
        int type = in.readByte(), id = in.readShort(), version = in.readInt();
        if (isStored(type, id, version)) continue;
        // What the call returns is added up, and the sum becomes the number of replies that
        // startUpdate() waits for.
        requests += GlobalService::load_image_data_part_char(type, id);
    }
    if (requests > 0) startUpdate(requests);
}

void ReadMessenge::UpdateDataAndroid(myReader& in) {
    GameCanvas::IndexCharPar() = in.readShort();
    startUpdate(in.readShort());
}

void ReadMessenge::delete_rms(myReader& in) {
    // The old index decides about the deletion, so it has to be tested before the new one replaces
    // it; at -1 nothing is deleted.
    if (GameCanvas::IndexRes() != -1) Rms::deleteRecordCompareToName();
    GameCanvas::IndexRes() = in.readByte();
    Rms::saveRMSInt("isIndexRes", GameCanvas::IndexRes());
}

void ReadMessenge::name_server(myReader& in) {
    WorldMapScreen::namePos() = in.readTexts(in.readUnsignedByte());
    TabQuest::nameItemQuest() = in.readTexts(in.readByte());

    std::vector<int> materials(in.checkedCount(in.readByte(), 2));
    for (int& id : materials) id = in.readShort();
    TabRebuildItem::idMaterial() = std::move(materials);

    // A record takes 11 bytes: lv 1, priceCoin 4, priceGold 2, which leaves 4 for the single bytes
    // of mValue. The list is handed over when finished, so a read that throws halfway leaves the
    // old prices in place.
    std::vector<DataRebuildItem> prices(in.checkedCount(in.readByte(), 11));
    for (DataRebuildItem& price : prices) {
        price.lv = in.readByte();
        price.priceCoin = in.readInt();
        price.priceGold = in.readShort();
        for (int& value : price.mValue) value = in.readByte();
    }
    TabRebuildItem::dataRebuild() = std::move(prices);
}

void ReadMessenge::Save_RMS_Server(myReader& in) {
    int id = in.readByte(), size = in.readShort();
    MainRMS::setLoadRMS(id, in.readBytes(std::max(size, 0)));
}

void ReadMessenge::writeUserAccountInfoToRMS(myReader& in) {
    std::string user = in.readUTF();
    LoginScreen::useServerAccount({user, in.readUTF()});
}

} // namespace duskhold
