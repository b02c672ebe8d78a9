/*
 * Runs the market stalls, both of players and of neighbours without a client. An owner's list is
 * checked against his bag and kept in Person::stall, while the goods themselves stay in the bag
 * until somebody pays. A visitor is shown a page, which is also remembered in his `visited`, and a
 * purchase is compared with that memory before exchange() moves gold and goods. Afterwards the
 * list is pruned, and the stall closes with its last offer. Requests and news share the code
 * MUA_BAN, but number their first byte differently.
 */
#include "practice/Stalls.h"

#include "practice/Conversation.h"
#include "practice/Potions.h"
#include "practice/Wares.h"
#include "practice/Wire.h"

#include <algorithm>

namespace duskhold::practice {

using Code = Cmd_Message;
using Offers = std::vector<Person::Offer>;

namespace {

enum News { OPENED = 1, CLOSED = 2, GOODS = 3 };

// The owner must have a stall, since its name is read unchecked.
void writeName(myWriter& out, const Person& owner) {
    out.writeByte(OPENED);
    out.writeShort(owner.id);
    out.writeUTF(owner.stall->name);
}

// The owner's own client reads the prices of potions in half as many bytes as a visitor's.
enum class Reader { Owner, Visitor };

// Equipment has no field for a price here, so the price travels as one more option, added to a
// copy of the list to leave the piece as it is. Other goods carry an amount and then their price.
void writeOffer(myWriter& out, const Person::Offer& offer, Reader reader) {
    constexpr int priceOption = 70;
    const Thing& thing = offer.thing;
    out.writeByte(thing.category);
    out.writeShort(thing.id);
    if (thing.piece) {
        const Equipment& piece = *thing.piece;
        out.writeUTF(piece.name);
        out.writeByte(piece.clazz);
        out.writeByte(piece.wear);
        out.writeShort(piece.icon);
        out.writeByte(piece.tier);
        out.writeShort(piece.level);
        out.writeByte(piece.colour);
        std::vector<Option> options = piece.options;
        options.push_back({priceOption, offer.price});
        writeOptions(out, options);
        return out.writeByte(0); // paid in gold
    }
    out.writeShort(thing.amount);
    if (thing.category == MATERIALS) {
        out.writeBoolean(true); // may be sold
        out.writeBoolean(true); // and traded
    }
    // Materials take the long form for both readers; only potions shown to their owner take the
    // short one. A wrong width would shift everything the client reads after it.
    if (thing.category == POTIONS && reader == Reader::Owner)
        out.writeInt(offer.price);
    else
        out.writeLong(offer.price);
}

void tellGoodsOf(const Person& owner) {
    owner.player->send(Code::MUA_BAN, [&](myWriter& out) {
        out.writeByte(GOODS);
        out.writeByte(static_cast<int>(owner.stall->offers.size()));
        for (const Person::Offer& offer : owner.stall->offers) writeOffer(out, offer, Reader::Owner);
    });
}

// What is shown is also stored, so that hasChanged() can tell later what this visitor has seen. A
// stall that has closed meanwhile gives an empty page under its owner's own name, which buy()
// relies on after the last sale.
void show(Player& visitor, const Person& owner) {
    const Offers& offers = owner.stall ? owner.stall->offers : Offers();
    visitor.visited = {owner.id, offers};
    visitor.send(Code::NPC_INFO, [&](myWriter& out) {
        writePage(out, owner.stall ? owner.stall->name : owner.character.name, ShopKind::SHOP_OTHER_PLAYER,
                  static_cast<int>(offers.size()));
        for (const Person::Offer& offer : offers) writeOffer(out, offer, Reader::Visitor);
        out.writeShort(owner.id);
    });
}

std::string nameOf(const Thing& thing) {
    if (thing.piece) return thing.piece->name;
    const char* name = thing.category == POTIONS ? potionKind(thing.id)->name : materialKind(thing.id)->name;
    return (thing.amount > 1 ? std::to_string(thing.amount) + " " : "") + name;
}

// --- the owner ---

// Nothing when he can't sell one of them like that.
Offers readOffers(const Player& player, myReader& in) {
    Offers offers;
    for (int left = in.readUnsignedByte(); left > 0; --left) {
        const int id = in.readShort(), price = in.readInt(), amount = in.readShort(), category = in.readByte();
        auto thing = tradable(player.character->bag, category, id);
        // Buyers name goods by category and id alone, so a second offer of the same pile could not
        // be told from the first. It would also let ten potions be promised twice.
        const bool isTwice =
            std::ranges::any_of(offers, [=](const Person::Offer& one) { return one.thing.is(category, id); });
        // One bad entry voids the whole list, and the empty result makes open() refuse.
        if (!thing || isTwice || price < 1 || amount < 1 || amount > thing->amount) return {};
        thing->amount = amount;
        offers.push_back({*thing, price});
    }
    return offers;
}

void open(Player& player, myReader& in) {
    constexpr std::size_t longestName = 120; // bytes
    Offers offers = readOffers(player, in);
    const std::string name = in.readUTF();
    auto refuse = [&](const char* reason) { notify(player, Notice::ForPlayer, reason); };
    if (!player.person->place->map.isVillage) return refuse("Chỉ bày bán được trong làng.");
    if (offers.empty()) return refuse("Không có gì bán được.");
    if (name.empty() || name.size() > longestName) return refuse("Hãy đặt tên cho gian hàng.");
    // The ticket is taken last, so a refusal for any of the reasons above costs nothing.
    if (!take(player, POTIONS, STALL_TICKET, 1)) return refuse("Cần vé mua bán.");
    openStall(*player.person, {name, std::move(offers)});
}

// --- the visitor ---

Person* ownerOf(Player& player, int id) {
    Person* owner = player.person->place->person(id);
    if (owner && owner->stall && owner != &*player.person) return owner;
    notify(player, Notice::ForPlayer, "Gian hàng đã đóng.");
    return nullptr;
}

// Whether somebody would pay for something else than he has seen there, or another price.
bool hasChanged(const Player& visitor, const Person& owner, const Person::Offer& offer) {
    // Only the last page he was shown counts. If he saw a potion at 450 and it now costs 500, the
    // entries differ and buy() shows him the stall again; that refreshes `visited`, so a second
    // request goes through.
    const auto& [stall, seen] = visitor.visited;
    return stall == owner.id && std::ranges::any_of(seen, [&](const Person::Offer& one) {
               return one.thing.is(offer.thing.category, offer.thing.id) && one != offer;
           });
}

void buy(Player& player, int seller, int category, int id) {
    Person* owner = ownerOf(player, seller);
    if (!owner) return;
    Offers& offers = owner->stall->offers;
    auto found =
        std::ranges::find_if(offers, [=](const Person::Offer& one) { return one.thing.is(category, id); });
    if (found == offers.end()) {
        notify(player, Notice::ForPlayer, "Món này không còn nữa.");
        return show(player, *owner);
    }
    if (hasChanged(player, *owner, *found)) {
        notify(player, Notice::ForPlayer, "Người bán đã đổi món này.");
        return show(player, *owner);
    }
    if (player.character->gold < found->price) return notify(player, Notice::ForPlayer, "Không đủ vàng.");
    // A copy, because erase() below removes the entry while the message to the owner still needs
    // it.
    const Person::Offer offer = *found;
    const bool isSold = exchange(*player.person, {{}, offer.price}, *owner, {{offer.thing}});
    // A failed exchange doesn't remove the offer by itself. It goes only if the bag no longer
    // holds the same piece or the full amount: an offer of 10 is dropped when 7 are left.
    const auto left = tradable(owner->character.bag, category, id);
    const bool isThere = left && left->piece == offer.thing.piece && left->amount >= offer.thing.amount;
    if (isSold || !isThere) offers.erase(found);
    if (isSold && owner->player)
        notify(*owner->player, Notice::ForPlayer,
               player.character->name + " đã mua " + nameOf(offer.thing) + " với giá " +
                   std::to_string(offer.price) + " vàng.");
    // closeStall() destroys the list that `offers` refers to, so nothing may use it from here on;
    // show() looks at the owner afresh.
    if (offers.empty())
        closeStall(*owner);
    else if (owner->player)
        tellGoodsOf(*owner);
    show(player, *owner);
}

void deal(Player& player, myReader& in) {
    enum { OPEN, VISIT, BUY, CLOSE = 4, BUY_EQUIPMENT = 5 };
    switch (in.readByte()) {
    case OPEN: return open(player, in);
    case VISIT:
        if (const Person* owner = ownerOf(player, in.readShort())) show(player, *owner);
        break;
    case BUY: {
        // The two purchases order their fields differently: here id, seller, category, and below
        // seller, id. Reading into variables first fixes the order, which C++ leaves open between
        // the arguments of a call.
        const int id = in.readShort(), seller = in.readShort();
        return buy(player, seller, in.readByte(), id);
    }
    case CLOSE: return closeStall(*player.person);
    case BUY_EQUIPMENT: {
        const int seller = in.readShort();
        return buy(player, seller, EQUIPMENT, in.readShort());
    }
    default: break;
    }
}

} // namespace

void openStall(Person& owner, Person::Stall stall) {
    owner.stall = std::move(stall);
    owner.place->tell(Code::MUA_BAN, [&](myWriter& out) { writeName(out, owner); });
    if (owner.player) tellGoodsOf(owner);
}

// Does nothing without a stall, so a repeated request sends no second notice.
void closeStall(Person& owner) {
    if (!owner.stall) return;
    owner.stall.reset();
    owner.place->tell(Code::MUA_BAN, [&](myWriter& out) {
        out.writeByte(CLOSED);
        out.writeShort(owner.id);
    });
}

void tellStall(Player& player, const Person& owner) {
    if (owner.stall) player.send(Code::MUA_BAN, [&](myWriter& out) { writeName(out, owner); });
}

void stockStall(Person& neighbour, const char* name) {
    constexpr int pieces = 5, margin = 120; // per cent of what traders ask
    World& world = neighbour.place->world;
    Goods& goods = neighbour.character.bag;
    Person::Stall stall{name, {}};
    // The old bag is emptied first, so the ids from 0 to 4 given below can't meet those of older
    // pieces.
    goods = {};
    for (int id = 0; id < pieces; ++id) {
        const Ware& ware = wares()[world.random(0, static_cast<int>(wares().size()) - 1)];
        goods.equipment.push_back(ware.piece);
        // Wares are drawn at random and may repeat; the new id tells two equal ones apart. A ware
        // of 500 is offered at 600.
        goods.equipment.back().id = id;
        stall.offers.push_back({*tradable(goods, EQUIPMENT, id), ware.price * margin / 100});
    }
    // Category, id, amount and the price of the whole pile. The goods go into the bag first, as
    // each offer is made from what tradable() finds there.
    for (const auto& [category, id, amount, price] :
         {std::tuple{POTIONS, 2, 10, 450}, {MATERIALS, 10, 3, 700}, {MATERIALS, 2, 5, 450}}) {
        pile(goods, category)[id] = amount;
        stall.offers.push_back({*tradable(goods, category, id), price});
    }
    openStall(neighbour, std::move(stall));
}

const Commands stallCommands = {{Code::MUA_BAN, {Allowed::Present, deal}}};

} // namespace duskhold::practice
