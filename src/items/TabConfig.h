#pragma once

#include "app/MainList.h"
#include "items/MainTabNew.h"

namespace duskhold {

// Settings and everything that is not about items, in the character menu.
class TabConfig final : public MainTabNew {
public:
    explicit TabConfig(const std::string& name);

    void init() override;
    void layOut() override;
    void paint(mGraphics& g) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;

    // What it offers elsewhere too; empty where there is nothing to offer.
    static PerTab<Ref<iCommand>> cmdEvent, cmdKeypad, cmdShowClan;
    // Asks whether to leave the game for a window of the other size.
    static Ref<iCommand> cmdWindowSize();
    // Asks whether to get down from the mount, which is gone then.
    static void askToDismount();
    // Asks what to say to the whole world, and whether that is worth its price.
    static void askToChatWorld();

private:
    Commands entries() const;

    Commands vecConfig;
    MainList list;
};

} // namespace duskhold
