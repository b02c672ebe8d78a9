#pragma once

#include "app/MainScreen.h"
#include "items/MainTabNew.h"
#include "platform/mHashTable.h"

namespace duskhold {

// What somebody wears, in a square frame over the screen below, which runs on. A chosen piece tells about itself.
class EquipmentSheet : public MainScreen {
public:
    using MainScreen::Show;
    void Show(Ref<MainScreen> last) override;
    bool isWindow() const override { return true; }
    void layOut() override;
    void keyBack() override { close(); }

    void update() override;
    void updatekey() override;
    void updatePointer() override;
    void paint(mGraphics& g) override;

protected:
    using Equipment = mHashTable<Ref<MainItem>>;
    static constexpr int pageSize = 12, hitem = 12; // slots, and the height of a line of text

    explicit EquipmentSheet(int side) : side(side) {}

    // By the numbers of the slots.
    virtual const Equipment& equipment() const = 0;
    virtual void paintOwner(mGraphics& g) = 0;
    // The button in the text about a piece; empty for none.
    virtual Ref<iCommand> commandFor(MainItem&) { return nullptr; }
    // Whether an empty slot of the first page shows what belongs there.
    virtual bool hasPlaceholders() const { return false; }
    // How far down the text about a piece may reach.
    virtual int bottom() const;

    void close();
    void select(int slot);
    // What is worn in a slot of the page; empty for nothing.
    Ref<MainItem> worn(int slot) const;
    Ref<MainItem> selected() const { return worn(idSelect); }

    // Logical pixels: the frame, and the slots in it.
    int xbegin = 0, ybegin = 0, wScreen = 0, xEquip = 0, yEquip = 0;
    // The first slot of the page, and the chosen one on it; -1 for none.
    int indexTab = 0, idSelect = -1;

private:
    void showInfo(MainItem& item);
    void paintSlots(mGraphics& g) const;

    const int side;
    Ref<MainTabNew> maintab = make<MainTabNew>(); // for its text
};

} // namespace duskhold
