#pragma once

#include "items/Item.h"

namespace duskhold {

class mImage;

// An item with the ways in which it is described, copied and drawn.
class MainItem : public Item {
public:
    // --- making one: fill in the fields, of equipment the name without its level, and end with this ---
    // Writes the name and the description and puts the options in order. Call it again after a change.
    void setContent();
    // Takes over what the template of a material tells. What belongs to the pieces stays: their number, whether
    // they may be sold or traded, and their price on a stall.
    void setinfo(const MainItem& material);
    // True while it can't be shown because its template is missing; asks for that. Call it before showing an item.
    bool setNameNull();

    // --- copies: each has its own description ---
    Ref<MainItem> clone() const;
    // As it lies in a slot of the workshop: without limits of time and without a lock.
    Ref<MainItem> MainItem_Item() const;
    // So many pieces of it.
    Ref<MainItem> clonePotion(int pieces) const;

    bool isSame(const Ref<MainItem>& other) const {
        return other && other->ItemCatagory == ItemCatagory && other->Id == Id;
    }
    // Equipment and pets: each is unlike the others. All else lies in piles, whose id is their kind.
    bool isUnique() const;
    // Whether that is the thing that the player has seen, and not another one that has got its number since.
    bool isStill(const Ref<MainItem>& now) const;
    // Whether nobody could tell them apart, wherever they lie.
    bool looksLike(const Ref<MainItem>& other) const;
    // A material that can be joined to a better one.
    bool isMaterialHopNguyenLieu() const;
    bool isFashionItem() const { return timeDefaultItemFashion != -1; }
    // Equipment that nobody misses who sells or feeds many pieces at once: neither upgraded nor locked, without
    // gems in its sockets, no fashion and no egg of a pet.
    bool isPlainEquipment() const;
    // Minutes of its time as fashion that are left.
    int getTimeItemFashion() const;
    // Counts down the minutes that have passed since the last time, also in its description.
    void updateTime();
    // Its rank in a sorted bag: potions come first, equipment last.
    int IndexSort() const;

    // Binds a potion of the bag to its quick slot, if that is empty: the weakest one, or the strongest. Kind 0
    // restores health, 1 mana.
    static void setAddHotKey(int typePo, bool isStrongest);

    // --- texts ---
    // "1.234.567".
    static std::string getDotNumber(int64_t number);
    // Hundredths as a number: 1234 is "12.34".
    static std::string getNopercent(int value);
    // What its price is paid in.
    const std::string& currency() const;

    // --- the icon in a cell of width w around (x, y) ---
    // `lech` moves the glitter of upgraded things up and to the left, `numlech` the number towards the middle.
    void paintItem(mGraphics& g, int x, int y, int w, int lech, int numlech);
    // Without the number, and the same with a quicker animation.
    void paintItem_notnum(mGraphics& g, int x, int y, int w, int lech, int numlech);
    void paintItemNew(mGraphics& g, int x, int y, int w, int lech, int numlech);

private:
    // MainItemContent.cpp
    void describeText();
    void describeOptions();
    void describeTemplate();
    void describeHair();
    void addPlusContent();
    void addLine(std::string text, int color, int option = -1);
    void widenFor(int textWidth);
    void wrapLines();
    std::string priceLine(const std::string& price) const;

    // MainItemPaint.cpp
    void paintCell(mGraphics& g, int x, int y, int w, int lech, int frameTicks);
    Ref<mImage> icon() const;

    // Its options came with its template, whose values are plain numbers.
    bool isFromTemplate = false;
    // When the time that it lasts was last counted down, milliseconds since 1970.
    int64_t timeDem = 0;
};

} // namespace duskhold
