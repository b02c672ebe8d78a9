#pragma once

#include "platform/PerTab.h"

namespace duskhold {

// The music loop and the sound effects of a tab. Each tab plays its own; the host of the tabs lets only the active
// one be heard (host::Audio::setGroupMuted).
class mSound {
public:
    // Numbers of the music clips.
    enum Music {
        MUSIC_LANG,
        MUSIC_THANHPHO,
        MUSIC_THIENNHIEN,
        MUSIC_HANGDONG,
        MUSIC_DAMLAY,
        MUSIC_GIOTHOI,
        MUSIC_BOSS,
        MUSIC_SUOIMA,
        MUSIC_SAMAC
    };

    // Numbers of the effect clips.
    enum Effect {
        SOUND_2KIEM_LV1,
        SOUND_SUNG_LV1,
        SOUND_PS_LV1,
        SOUND_KIEM_LV1,
        SOUND_KIEM_LV2,
        SOUND_KIEM_LV3,
        SOUND_KIEM_LV4,
        SOUND_2KIEM_LV2,
        SOUND_2KIEM_LV3_GAIDOC,
        SOUND_2KIEM_LV3_PHANTHAN,
        SOUND_2KIEM_LV4_5KIEM,
        SOUND_2KIEM_LV5_MUADOC,
        SOUND_SUNG_LV2_3VIEN,
        SOUND_PS_LV2,
        SOUND_PS_LV3,
        SOUND_PS_LV4,
        SOUND_PS_LV5,
        SOUND_SUNG_LV2_DANDIEN,
        SOUND_SUNG_LV3_TENLUA,
        SOUND_SUNG_LV3_LASER,
        SOUND_SUNG_LV4_BAODAN,
        SOUND_SUNG_LV4_SET,
        SOUND_SUNG_LV5_MUASET,
        SOUND_SUNG_LV5_MUATENLUA,
        SOUND_EFF_CUONGHOA1,
        SOUND_PET_SOI,
        SOUND_EFF_CUONGHOA_OK,
        SOUND_EFF_CUONGHOA_FAIL,
        SOUND_EFF_COIN_GEM,
        SOUND_EFF_SHOW_BOX,
        SOUND_EFF_GONG_BUFF_NU,
        SOUND_EFF_GONG_BUFF_NAM,
        SOUND_EFF_THIENTHACHROI,
        SOUND_EFF_BOSSXUATHIEN,
        SOUND_EFF_BOSS_S_PHONG,
        SOUND_EFF_BOSS_S_NUOC,
        SOUND_EFF_BOSS_S_TOA,
        SOUND_EFF_BOSS_S_LUA,
        SOUND_EFF_BIDANH,
        SOUND_EFF_GIAOTIEP,
        SOUND_EFF_THAYDO,
        SOUND_EFF_CLICK,
        SOUND_EFF_MENU,
        SOUND_EFF_THOREN,
        SOUND_EFF_DAMDONG1,
        SOUND_EFF_TELE,
        SOUND_EFF_BUOCCHAN,
        SOUND_EFF_MEO,
        SOUND_EFF_GA,
        SOUND_EFF_ECH,
        SOUND_EFF_ECH_TIEP_NUOC,
        SOUND_EFF_PLAYERDINUOC,
        SOUND_EFF_CHUOT,
        SOUND_EFF_DUOCLUA,
        SOUND_EFF_VOIPHUNNUOC,
        SOUND_EFF_NUOCCHAY,
        SOUND_EFF_GIOTNUOC,
        SOUND_PET_BAN_TEN,
        SOUND_EFF_CHAN_NGUA
    };

    // The player's switches for effects and for music. They decide about what starts; nothing that plays ends.
    static PerTab<bool> isSound, isMusic;
    // Takes them over from an earlier session.
    static void loadSwitches();
    // Sets them and keeps them for the next sessions. Music ends at once; switched on, it begins with
    // `firstMusic`.
    static void setSwitches(bool isMusic, bool isSound, int firstMusic);

    // Plays an effect once, over whatever plays.
    static void playSound(int effect);

    // Loops a music clip in place of the one before. A clip that plays already goes on; a negative number counts
    // as 0.
    static void playMus(int music);
    static void pauseCurMusic();

    // Ends all effects; the music goes on.
    static void stopSoundAll();
};

} // namespace duskhold
