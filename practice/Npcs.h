#pragma once

namespace duskhold::practice {

// Those who serve somebody, by their numbers. Clients know most of these, and call them from anywhere.
enum NpcId {
    MAYOR = -1,
    CLAN_KEEPER = -2,
    APOTHECARY = -3,
    ARMOURER = -4,
    SMITH = -5,
    CHEST_KEEPER = -7,
    TAILOR = -8, // who also cuts hair
    GUARD = -9,
    FAIRY = -10,
    FERRYMAN = -11,
    NOTICE_BOARD = -12,
    WAYSTONE = -13,
    MOTHER = -16,
    FARMER = -17,
    CUP_KEEPER = -21,
    PEDLAR = -30,
    RANKING_BOARD = -32,
    PIRATE = -34,
    MAGE = -36,
    PET_KEEPER = -42,
    TEACHER = -44,
    HORSE_DEALER = -52, // clients let three horses stand beside him
    OWN_DONKEY = -56,
    QUARTERMASTER = -62, // in the castle, for those who hold it
    CHARM_SELLER = -63,
    CONTEST_MASTER = -81
};

} // namespace duskhold::practice
