/*
 * Reads what a character wears and its clan from a message. The order of the reads is the format,
 * so none may be moved or left out.
 */
#include "handlers/CharacterRecords.h"

#include "social/MainClan.h"
#include "world/MainObject.h"

namespace duskhold {

Wearing readWearing(myReader& in, WearingOrder order) {
    Wearing wearing;
    wearing.fill(-1);
    int pairs = in.readByte();
    // With PartFirst the bytes 7, 3 are swapped into slot 3, part 7. A slot outside 0 to 11 makes
    // at() throw.
    for (int i = 0; i < pairs; ++i) {
        int slot = in.readByte(), part = in.readByte();
        if (order == WearingOrder::PartFirst) std::swap(slot, part);
        wearing.at(slot) = static_cast<int8_t>(part);
    }
    return wearing;
}

Ref<MainClan> readClan(myReader& in, ClanForm form) {
    int icon = in.readShort();
    // A negative icon is the whole record; nothing follows it.
    if (icon < 0) return nullptr;
    int id = form == ClanForm::WithId ? in.readInt() : 0;
    std::string shortName = in.readUTF();
    return make<MainClan>(id, icon, shortName, in.readByte());
}

void readFashion(myReader& in, MainObject& character) {
    character.idPartFashion.fill(-1);
    int count = in.checkedCount(std::max(in.readByte(), 0), 2);
    for (int slot = 0; slot < count; ++slot) {
        int part = in.readShort();
        // Surplus parts are read but dropped, so that the reader stands at the next field.
        if (slot < int(character.idPartFashion.size())) character.idPartFashion[slot] = static_cast<int16_t>(part);
    }
}

void readOutfit(myReader& in, MainObject& character) {
    auto part = [&] { return static_cast<int16_t>(in.available() >= 2 ? in.readShort() : -1); };
    character.idMatna = part();
    if (in.available() > 0) character.paintMatnaTruocNon = in.readByte() == 1;
    // The order of this list is the order in the message.
    for (auto worn : {&MainObject::idPhiPhong, &MainObject::idWeaPon, &MainObject::idHorse, &MainObject::idHair,
                      &MainObject::idWing, &MainObject::idName, &MainObject::idBody, &MainObject::idLeg,
                      &MainObject::idBienhinh})
        character.*worn = part();
}

} // namespace duskhold
