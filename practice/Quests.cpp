/*
 * Runs the quests from a fixed table: who gets them offered, how far they are, and what they pay.
 * A character keeps a counter for each running quest in quests and the ids of the done ones in
 * finishedQuests; offered, ready and running are worked out from these, his bag and his map
 * whenever they are needed. A request goes through answer() to accept, finish or giveUp, and a
 * monster through countForQuests(). Both end in tellQuests(), which sends the lists anew.
 */
#include "practice/Quests.h"

#include "practice/Boxes.h"
#include "practice/Clans.h"
#include "practice/Companion.h"
#include "practice/Conversation.h"
#include "practice/Fight.h"
#include "practice/Possessions.h"
#include "practice/Potions.h"
#include "practice/QuestItems.h"
#include "practice/Services.h"

#include <algorithm>

namespace duskhold::practice {

namespace {

using Code = Cmd_Message;

enum Task { FETCH = 0, KILL = 1, DELIVER = 2, TALK = 3 }; // as clients know them
enum MonsterId { SLIME = 0, MUSHROOM = 1, BOAR = 2, WOLF = 3, BEE = 4, OLD_TREE = 11, CRYSTAL = 14 };
// Positions in questItemNames(): HONEY is 2, the third name there.
enum QuestItem { MUSHROOM_CAP = 0, TUSK = 1, HONEY = 2, LETTER = 3, MAP = 8, CROWN = 9 };
// Ids of potionKinds(), not effects.
enum Potion { SMALL_HEALTH = 0, HEALTH = 2 };

// No quest, monster or thing has this id, so looking it up in a character's quests or bag finds
// nothing.
constexpr int none = -1;

struct Quest {
    int id;
    int before; // which has to be done first; -1 for none
    bool isMain;
    const char* name;
    Task task;
    int giver, receiver;
    int monster, thing, amount; // whom to kill, what to bring, and how many
    int gold, experience;
    // Lines are parted by >, and begin with who speaks: 0 the player, 1 the other.
    const char* offer;
    // Shown with the offer and again while the quest runs.
    const char* advice;
    // Empty for the TALK quests, which can be finished straight from the offer.
    const char* thanks;

    // Most are there once for everybody, others again and again, and some of these for the members of clans, whose
    // gold goes to their clan.
    enum Terms { ONCE, AGAIN, FOR_CLANS } terms = ONCE;
    // Of two quests a player takes one, and is done with the other.
    int other = none;
    // Who goes along to the receiver.
    const char* companion = nullptr;
};

// Clients get the quests in this order, but the code finds them by id, so rows may be moved. Two
// quests that exclude each other must name each other in other, as 4 and 5 do.
constexpr Quest QUESTS[] = {
    {20, none, true, "Lời mẹ dặn", TALK, MOTHER, MOTHER, none, none, 0, 20, 10,
     "1Con lớn rồi, đến lúc phải đi thôi.>0Con sẽ đi đâu hả mẹ?>1Đến làng, tìm ông trưởng làng. Đi một vòng cho "
     "quen chân đã nhé.",
     "Nói chuyện với mẹ.", ""},
    {21, 20, true, "Tấm bản đồ của cha", DELIVER, MOTHER, MAYOR, none, MAP, 1, 80, 40,
     "1Đây là tấm bản đồ cha con để lại.>0Con sẽ giữ kỹ.>1Đưa nó cho trưởng làng giúp mẹ.",
     "Theo con đường phía bắc đến làng, đưa bản đồ cho trưởng làng.",
     "1Bản đồ của cha cháu à? Ông ấy từng là bạn ta."},
    {22, none, false, "Vườn rau của bác", KILL, FARMER, FARMER, SLIME, none, 4, 40, 40,
     "1Nhầy xanh phá vườn rau của bác.>0Để cháu đuổi chúng.", "Diệt 4 nhầy xanh ngoài đồng sau nhà.",
     "1Cảm ơn cháu, tối nay có rau ăn rồi!"},
    {0, none, true, "Người mới đến", TALK, MAYOR, MAYOR, none, none, 0, 50, 20,
     "1Chào bạn! Đã lâu rồi làng mới có người ghé.>0Cháu muốn ở lại giúp làng.>1Tốt lắm. Hãy gặp lính gác ở cổng "
     "tây.",
     "Nói chuyện với trưởng làng.", ""},
    {1, 0, true, "Dọn cổng tây", KILL, GUARD, GUARD, SLIME, none, 5, 100, 60,
     "1Nhầy xanh bò đầy ngoài cổng.>0Để tôi lo.>1Diệt giúp tôi 5 con nhé.",
     "Ra đồng cỏ ngoài cổng tây và diệt 5 nhầy xanh.",
     "1Cổng sạch rồi, cảm ơn bạn!>1Bà Lisa bán thuốc cũng cần người giúp đấy."},
    {2, 1, true, "Thuốc cho làng", FETCH, APOTHECARY, APOTHECARY, MUSHROOM, MUSHROOM_CAP, 4, 150, 90,
     "1Bà hết mũ nấm để nấu thuốc rồi.>0Cháu đi lấy cho.",
     "Nấm đỏ trên đồng cỏ mang mũ nấm. Lấy 4 cái cho bà Lisa.", "1Nấm tươi quá! Cảm ơn cháu."},
    {3, 2, true, "Bức thư khẩn", DELIVER, APOTHECARY, MAYOR, none, LETTER, 1, 200, 120,
     "1Cháu đưa thư này cho trưởng làng giúp bà.>0Vâng, cháu đi ngay.", "Mang bức thư đến cho trưởng làng.",
     "1Thư của bà Lisa à? Tốt, làng ta an tâm rồi."},
    {4, 3, false, "Pha lê bóng tối", KILL, MAYOR, MAYOR, CRYSTAL, none, 3, 300, 250,
     "1Trong thư có hai tin xấu: pha lê bóng tối mọc trên đồng cỏ, và sói đến gần làng.>1Cháu chỉ kịp lo một "
     "việc. Việc kia để lính gác.>0Cháu sẽ đập pha lê.",
     "Đập 3 pha lê phía bắc đồng cỏ. Lính gác lo bầy sói.", "1Đồng cỏ sáng hẳn ra. Cha cháu hẳn tự hào lắm.",
     Quest::ONCE, 5},
    {5, 3, false, "Bầy sói xám", KILL, MAYOR, MAYOR, WOLF, none, 4, 400, 250,
     "1Trong thư có hai tin xấu: pha lê bóng tối mọc trên đồng cỏ, và sói đến gần làng.>1Cháu chỉ kịp lo một "
     "việc. Việc kia để lính gác.>0Cháu sẽ đuổi bầy sói.",
     "Diệt 4 sói xám phía tây đồng cỏ. Lính gác lo pha lê.", "1Đêm nay cả làng ngủ ngon. Cha cháu hẳn tự hào lắm.",
     Quest::ONCE, 4},
    {6, 4, true, "Vương miện của thần cây", FETCH, MAYOR, MAYOR, OLD_TREE, CROWN, 1, 1000, 600,
     "1Thần cây giữ chiếc vương miện mà cha cháu đi tìm.>0Cháu sẽ mang nó về.>1Đừng đi một mình, và nhớ "
     "mang theo thuốc!",
     "Thần cây đứng ở phía nam đồng cỏ. Rủ thêm bạn rồi lấy vương miện về cho trưởng làng.",
     "1Vương miện đã về làng! Từ nay cháu là người của làng Sói Trắng."},
    {10, none, false, "Chuyện của thợ may", TALK, TAILOR, TAILOR, none, none, 0, 30, 15,
     "1Vải mới về mà chẳng có kim.>0Kim làm bằng gì vậy?>1Bằng nanh lợn rừng. Hỏi thợ rèn xem.",
     "Nói chuyện với thợ may.", ""},
    {11, 10, false, "Nanh lợn rừng", FETCH, SMITH, TAILOR, BOAR, TUSK, 3, 180, 100,
     "1Kim à? Phải có nanh lợn.>0Tôi sẽ săn lợn rừng.>1Ba cái là đủ, đưa cho thợ may.",
     "Săn lợn rừng lấy 3 nanh, rồi mang cho thợ may.", "1Nanh đẹp quá, kim sẽ bén lắm!"},
    {12, 11, false, "Đàn ong dữ", KILL, TAILOR, GUARD, BEE, none, 4, 220, 120,
     "1Ong vàng đuổi khách của tôi chạy hết.>0Tôi sẽ đuổi chúng.", "Diệt 4 ong vàng rồi báo cho lính gác.",
     "1Yên ắng hẳn. Làm tốt lắm!"},
    {30, none, false, "Cô bé ngủ quên", DELIVER, FERRYMAN, APOTHECARY, none, none, 0, 150, 80,
     "1Bé Na ngủ quên trên thuyền của tôi.>0Nhà em ở đâu?>1Cháu của bà Lisa đấy. Dẫn em về giúp tôi.",
     "Dẫn bé Na về làng, đến chỗ bà Lisa. Em đi ngay sau bạn.",
     "1Na! Bà tìm cháu khắp nơi.>1Cảm ơn cháu đã dẫn em về.", Quest::ONCE, none, "bé na"},
    {31, 2, false, "Mật ong làm thuốc", FETCH, APOTHECARY, APOTHECARY, BEE, HONEY, 3, 60, 70,
     "1Bà lúc nào cũng cần mật ong.>0Cháu đi lấy ngay.", "Lấy 3 lọ mật của ong vàng trên đồng cỏ cho bà Lisa.",
     "1Thơm quá! Hết lại nhờ cháu nhé.", Quest::AGAIN},
    {32, none, false, "Việc của Bang", KILL, CLAN_KEEPER, CLAN_KEEPER, BOAR, none, 5, 500, 100,
     "1Lợn rừng phá kho của các Bang.>0Bang tôi sẽ lo.>1Xong việc, tiền thưởng vào quỹ Bang của bạn.",
     "Diệt 5 lợn rừng trên đồng cỏ cho Bang.", "1Bang của bạn làm việc giỏi lắm!", Quest::FOR_CLANS},
};

// Potions on top of the gold.
struct Present {
    int quest, potion, amount;
};
// One row for each quest at most, since presentFor() stops at the first. The potion must exist in
// potionKinds(), because rewardOf() uses the result of the lookup without a test.
constexpr Present PRESENTS[] = {{4, HEALTH, 5}, {6, GIFT_BOX, 1}, {30, SMALL_HEALTH, 5}, {31, SMALL_HEALTH, 3}};
// Null for a quest that pays gold and experience alone.
const Present* presentFor(const Quest& quest) {
    auto found = std::ranges::find(PRESENTS, quest.id, &Present::quest);
    return found == std::end(PRESENTS) ? nullptr : &*found;
}

const Quest* questOf(int id) {
    auto found = std::ranges::find(QUESTS, id, &Quest::id);
    return found == std::end(QUESTS) ? nullptr : &*found;
}

// Finished quests count against those with the terms ONCE only; the others come back as soon as
// they are no longer running. A quest also stays hidden while its alternative runs.
bool isOffered(const Character& character, const Quest& quest) {
    const auto& done = character.finishedQuests;
    const bool isOver = quest.terms == Quest::ONCE && done.contains(quest.id);
    return !isOver && !character.quests.contains(quest.id) && !character.quests.contains(quest.other) &&
           (quest.before == none || done.contains(quest.before)) &&
           (quest.terms != Quest::FOR_CLANS || character.clan);
}

// For KILL this is the stored counter, and at() throws unless the quest is running, so callers
// test that first. For the rest it is what lies in the bag, up to the amount needed: 6 mushroom
// caps count as 4 for quest 2. Without a thing it is 0, which is enough for an amount of 0.
int countOf(const Character& character, const Quest& quest) {
    if (quest.task == KILL) return character.quests.at(quest.id).at(0);
    auto found = character.bag.questItems.find(quest.thing);
    return found == character.bag.questItems.end() ? 0 : std::min(found->second, quest.amount);
}

// Goes by the map and not by the distance, so a delivery becomes ready on arrival; answer() still
// wants him near the receiver.
bool isAtReceiver(const Character& character, const Quest& quest) {
    return std::ranges::count(mapOf(character.spot.map).npcs, quest.receiver, &Map::Npc::id) > 0;
}

// What has only to be delivered is done where the receiver is.
bool isReady(const Character& character, const Quest& quest) {
    // The test for a running quest has to come first, as countOf() throws for others.
    return character.quests.contains(quest.id) && countOf(character, quest) >= quest.amount &&
           (quest.task != DELIVER || isAtReceiver(character, quest));
}
bool isRunning(const Character& character, const Quest& quest) {
    return character.quests.contains(quest.id) && !isReady(character, quest);
}

// Takes the first match on any map, and gives an empty name for an NPC that stands on none.
std::string nameOf(int npc) {
    for (const Map& map : maps())
        for (const Map::Npc& one : map.npcs)
            if (one.id == npc) return one.name;
    return "";
}

// Used before and after the quest, so the promise and the final message read the same.
std::string rewardOf(const Quest& quest) {
    std::string reward = "Phần thưởng: " + std::to_string(quest.gold) + " vàng";
    if (quest.terms == Quest::FOR_CLANS) reward += " cho Bang";
    reward += ", " + std::to_string(quest.experience) + " kinh nghiệm";
    if (const Present* present = presentFor(quest))
        reward += ", " + std::to_string(present->amount) + " " + potionKind(present->potion)->name;
    return reward + ".";
}

void writeOffer(myWriter& out, const Character&, const Quest& quest) {
    out.writeByte(quest.giver);
    out.writeUTF(quest.offer);
    out.writeByte(quest.task);
    // The string around the line break is needed, since two plain character pointers can't be
    // added.
    out.writeUTF(quest.advice + std::string("\n") + rewardOf(quest));
}

void writeReady(myWriter& out, const Character&, const Quest& quest) {
    out.writeByte(quest.receiver);
    out.writeUTF(quest.thanks);
    out.writeUTF(nameOf(quest.receiver) + " đang chờ bạn. " + rewardOf(quest));
}

// The order of the fields is what clients read. For quest 1 with 2 slimes killed, the last three
// numbers are 0, 2 and 5: the monster, how many he has, and how many it takes.
void writeRunning(myWriter& out, const Character& character, const Quest& quest) {
    const int got = countOf(character, quest);
    out.writeByte(quest.task);
    out.writeUTF(quest.advice);
    out.writeUTF(quest.advice);
    out.writeByte(quest.receiver);
    if (quest.task == DELIVER) { // clients read these two once more
        out.writeByte(quest.receiver);
        out.writeUTF(quest.advice);
        return;
    }
    out.writeByte(1);
    out.writeShort(quest.task == KILL ? quest.monster : quest.thing);
    out.writeShort(got);
    out.writeShort(quest.amount);
}

// The position is the number by which clients know the list: 0 offered, 1 ready, 2 running. A
// quest is in one of them at most, because an offered one isn't running yet, and the other two
// tests exclude each other.
constexpr struct {
    bool (*isListed)(const Character&, const Quest&);
    void (*write)(myWriter&, const Character&, const Quest&);
} LISTS[] = {{isOffered, writeOffer}, {isReady, writeReady}, {isRunning, writeRunning}};

// The quest is checked again, as the request may come when it is no longer offered. What he has to
// deliver is handed over first, so with a full bag the quest doesn't begin.
void accept(Player& player, const Quest& quest) {
    if (!isOffered(*player.character, quest)) return;
    const bool isGiven = quest.task == DELIVER && quest.thing != none;
    if (isGiven && !give(player, QUEST_ITEMS, quest.thing, quest.amount)) return;
    // One counter at zero, which countOf() and countForQuests() reach with at(0).
    player.character->quests[quest.id] = {0};
}

// What was brought makes room for the reward. Without room nothing has happened.
bool exchangeForReward(Player& player, const Quest& quest) {
    // The result needs no test: finish() comes here with a ready quest, whose things are in the
    // bag, or with a TALK quest, which has none.
    if (quest.thing != none) take(player, QUEST_ITEMS, quest.thing, quest.amount);
    const Present* present = presentFor(quest);
    if (!present) return true;
    if (give(player, POTIONS, present->potion, present->amount)) {
        showPresents(player, quest.name, {{POTIONS, present->potion, present->amount}}, false);
        return true;
    }
    // This fits again, because the refused present has left the room that was just made. The
    // player has already been told why by the first give().
    if (quest.thing != none) give(player, QUEST_ITEMS, quest.thing, quest.amount);
    return false;
}

// The experience is the player's own in either case: quest 32 brings 500 gold to the clan and 100
// experience to him. If no clan is found under his name, he gets the gold himself.
void payFor(Player& player, const Quest& quest) {
    Clan* clan = quest.terms == Quest::FOR_CLANS ? clanOf(player.world, player.character->name) : nullptr;
    if (clan)
        give(player.world, *clan, *clan->find(player.character->name), quest.gold, 0);
    else
        earn(player, quest.gold);
    teach(*player.person, quest.experience);
}

void finish(Player& player, const Quest& quest) {
    Character& character = *player.character;
    // A TALK quest needs no accepting: hearing the offer out is all there is to it.
    const bool isTalkedOut = quest.task == TALK && isOffered(character, quest);
    if (!isTalkedOut && !isReady(character, quest)) return;
    // He may have left his clan since he accepted. This has to come before the exchange, which
    // would take his things.
    if (quest.terms == Quest::FOR_CLANS && !character.clan)
        return notify(player, Notice::ForPlayer,
                      "Phần thưởng này dành cho Bang của bạn. Hãy vào một Bang trước đã.");
    // Comes before the quest is marked as done, so that he can make room and try again.
    if (!exchangeForReward(player, quest)) return;
    character.quests.erase(quest.id);
    character.finishedQuests.insert(quest.id);
    // This also opens what follows the alternative. Quest 6 asks for 4, but whoever chose 5 has 4
    // marked as done here and gets 6 as well.
    if (quest.other != none) character.finishedQuests.insert(quest.other);
    payFor(player, quest);
    notify(player, Notice::ForPlayer, rewardOf(quest));
}

// What was gathered for it goes, too.
void giveUp(Player& player, const Quest& quest) {
    Character& character = *player.character;
    if (!character.quests.contains(quest.id)) return;
    // Takes no more than the quest asked for: of 6 mushroom caps 4 go and 2 stay. The quest isn't
    // marked as done, so it can be offered again, and a thing to deliver is then handed out anew.
    if (const int got = quest.thing == none ? 0 : countOf(character, quest))
        take(player, QUEST_ITEMS, quest.thing, got);
    character.quests.erase(quest.id);
}

// Whoever has to be led somewhere comes along while the quest is running.
void callCompanion(Player& player) {
    // Can be called as often as one likes: a companion who is there already stays, and one whose
    // quest has ended goes. He is created only once the player stands on a map.
    const auto& running = player.character->quests;
    auto found = std::ranges::find_if(
        QUESTS, [&](const Quest& quest) { return quest.companion && running.contains(quest.id); });
    if (found == std::end(QUESTS))
        player.companion.reset();
    else if (!player.companion && player.person->place)
        player.companion = std::make_unique<Companion>(*player.person, found->companion);
}

// The request holds the quest's id and then the wish, which is a position in ANSWERS: 0 accepts, 1
// finishes, 2 gives up. Unknown numbers are dropped without a reply.
void answer(Player& player, myReader& in) {
    constexpr void (*ANSWERS[])(Player&, const Quest&) = {accept, finish, giveUp};
    const Quest* quest = questOf(in.readShort());
    const int wish = in.readByte();
    if (!quest || wish < 0 || wish >= static_cast<int>(std::size(ANSWERS))) return;
    // Quest 21 is accepted near MOTHER and finished near MAYOR. A TALK quest ends where it is
    // offered, so its giver counts for both.
    const int npc = wish == 0 || quest->task == TALK ? quest->giver : quest->receiver;
    constexpr int givesUp = 2;
    // Giving up works anywhere. The number must stay the position of giveUp in ANSWERS.
    if (wish != givesUp && !isNear(player, npc)) return;
    ANSWERS[wish](player, *quest);
    // Sent even if the wish was refused, so that the client sees how things really stand.
    tellQuests(player);
}

} // namespace

// Needs a character and a person, as callCompanion() uses both. Each list goes out as a message of
// its own, an empty one with a count of 0.
void tellQuests(Player& player) {
    const Character& character = *player.character;
    callCompanion(player);
    for (int kind = 0; kind < static_cast<int>(std::size(LISTS)); kind++) {
        // Gathered beforehand, because the count is written ahead of the entries.
        std::vector<const Quest*> listed;
        for (const Quest& quest : QUESTS)
            if (LISTS[kind].isListed(character, quest)) listed.push_back(&quest);
        player.send(Code::QUEST, [&](myWriter& out) {
            out.writeByte(kind);
            out.writeByte(static_cast<int>(listed.size()));
            for (const Quest* quest : listed) {
                out.writeShort(quest->id);
                out.writeBoolean(quest->isMain);
                out.writeUTF(quest->name);
                LISTS[kind].write(out, character, *quest);
            }
        });
    }
}

bool isCompanion(const std::string& name) {
    return std::ranges::any_of(QUESTS,
                               [&](const Quest& quest) { return quest.companion && name == quest.companion; });
}

// One monster can help several quests at once: a slime counts for 22 and for 1 if both are
// running.
void countForQuests(Player& player, int monster) {
    Character& character = *player.character;
    bool hasChanged = false;
    for (const Quest& quest : QUESTS) {
        // A quest that has become ready is passed over, so counters stop at the amount and no
        // further things are handed out.
        if (quest.monster != monster || !isRunning(character, quest)) continue;
        if (quest.task == KILL) {
            ++character.quests.at(quest.id).at(0);
            // With a full bag the first thing of its kind is refused and doesn't count; later ones
            // join their pile. The message is built after giving, so it includes the new one, as
            // in 3/4.
            hasChanged = true;
        } else if (give(player, QUEST_ITEMS, quest.thing, 1)) {
            notify(player, Notice::ForPlayer,
                   questItemName(quest.thing) + ": " + std::to_string(countOf(character, quest)) + "/" +
                       std::to_string(quest.amount));
            hasChanged = true;
        }
    }
    // Once after the loop, however many quests have moved on.
    if (hasChanged) tellQuests(player);
}

// Present ensures that he stands on a map with a character, which the functions above rely on
// without testing it.
const Commands questCommands = {
    {Code::QUEST, {Allowed::Present, answer}},
};

} // namespace duskhold::practice
