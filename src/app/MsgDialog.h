#pragma once

#include "app/MainDialog.h"
#include "platform/PerTab.h"
#include "platform/mVector.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace duskhold {

class MainItem;
class MainQuest;
class PetItem;

// The message box. It is made anew for each message by GameCanvas, which calls one of the set... functions and
// puts it into a slot.
class MsgDialog final : public MainDialog {
public:
    using Items = mVector<Ref<MainItem>>;

    // An automatic login is on its way: the character selection then picks the character by itself.
    static PerTab<bool> isAutologin;

    MsgDialog();

    // A text with one command, and with a close button unless isOnlyCenter; or with any commands.
    void setinfo(const std::string& info, Ref<iCommand> cmd, bool isOnlyCenter);
    void setinfo(const std::string& info, mVector<Ref<iCommand>> cmd);
    // Offers to open a link.
    void setinfoDownload(const std::string& info, const std::string& link);
    // Waits for an answer of the server; the command may be missing.
    void setinfoWait(const std::string& info, Ref<iCommand> cmd);
    // A text with a title.
    void setinfoSHOW(const std::string& info, Ref<iCommand> cmd, bool isOnlyCenter, const std::string& nameShow);
    // A text that counts seconds down and then closes.
    void setInfoTime(const std::string& info, int seconds);

    void setinfoQuest(const std::string& info, const std::string& status, int ID, int type, int mainsub);
    void setinfoQuestRead(Ref<MainQuest> quest);
    void setinfoParty();

    void setinfoAutoHP_MP();
    void setinfoAutoGetItem();
    void setInfoAutoBuff();
    void setinfoVolume();

    void setShowOpenBox(const std::string& name, Items items, const std::string& info, int isFullEff,
                        bool isLottery);
    void setShowChangeItem(const std::string& name, const std::string& info, Items ingredients,
                           Ref<MainItem> product);

    void setUpdateData();
    // `type` says where the pet is, INVEN or EQUIP; -1 keeps what was said last.
    void setPetInfo(Ref<PetItem> pet, int type);

    // Closes the dialog a second after it took the input.
    void CloseAfterOneSecond();
    // Whether a text of the server tells of a present for logging in.
    static bool IsLoginRewardNotice(std::string_view content);

    void paint(mGraphics& g) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;
    void commandTab(int index, int subIndex) override;
    void commandPointer(int index, int subIndex) override;
    bool closesOnPause() const override { return true; }
};

} // namespace duskhold
