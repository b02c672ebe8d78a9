#include "practice/Quests.h"

#include "practice/Conversation.h"
#include "practice/Fight.h"
#include "practice/Possessions.h"
#include "practice/QuestItems.h"
#include "practice/Services.h"

#include <algorithm>

namespace duskhold::practice {

namespace {

using Code = Cmd_Message;

enum Npc { MAYOR = -1, APOTHECARY = -3, SMITH = -5, GUARD = -8, TAILOR = -9, MOTHER = -16, FARMER = -17 };
enum Task { FETCH = 0, KILL = 1, DELIVER = 2, TALK = 3 }; // as clients know them
enum MonsterId { SLIME = 0, MUSHROOM = 1, BOAR = 2, BEE = 4 };
enum Thing { MUSHROOM_CAP = 0, TUSK = 1, HONEY = 2, LETTER = 3, MAP = 8 };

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
    const char* advice;
    const char* thanks;
};

constexpr int none = -1;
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
     "Ra đồng cỏ ngoài cổng tây và diệt 5 nhầy xanh.", "1Cổng sạch rồi, cảm ơn bạn!"},
    {2, 1, true, "Thuốc cho làng", FETCH, APOTHECARY, APOTHECARY, MUSHROOM, MUSHROOM_CAP, 4, 150, 90,
     "1Bà hết mũ nấm để nấu thuốc rồi.>0Cháu đi lấy cho.",
     "Nấm đỏ trên đồng cỏ mang mũ nấm. Lấy 4 cái cho bà bán thuốc.", "1Nấm tươi quá! Cảm ơn cháu."},
    {3, 2, true, "Bức thư khẩn", DELIVER, APOTHECARY, MAYOR, none, LETTER, 1, 200, 120,
     "1Cháu đưa thư này cho trưởng làng giúp bà.>0Vâng, cháu đi ngay.", "Mang bức thư đến cho trưởng làng.",
     "1Thư của bà bán thuốc à? Tốt, làng ta an tâm rồi."},
    {10, none, false, "Chuyện của thợ may", TALK, TAILOR, TAILOR, none, none, 0, 30, 15,
     "1Vải mới về mà chẳng có kim.>0Kim làm bằng gì vậy?>1Bằng nanh lợn rừng. Hỏi thợ rèn xem.",
     "Nói chuyện với thợ may.", ""},
    {11, 10, false, "Nanh lợn rừng", FETCH, SMITH, TAILOR, BOAR, TUSK, 3, 180, 100,
     "1Kim à? Phải có nanh lợn.>0Tôi sẽ săn lợn rừng.>1Ba cái là đủ, đưa cho thợ may.",
     "Săn lợn rừng lấy 3 nanh, rồi mang cho thợ may.", "1Nanh đẹp quá, kim sẽ bén lắm!"},
    {12, 11, false, "Đàn ong dữ", KILL, TAILOR, GUARD, BEE, none, 4, 220, 120,
     "1Ong vàng đuổi khách của tôi chạy hết.>0Tôi sẽ đuổi chúng.", "Diệt 4 ong vàng rồi báo cho lính gác.",
     "1Yên ắng hẳn. Làm tốt lắm!"},
};

const Quest* questOf(int id) {
    auto found = std::ranges::find(QUESTS, id, &Quest::id);
    return found == std::end(QUESTS) ? nullptr : &*found;
}

bool isOffered(const Character& character, const Quest& quest) {
    return !character.quests.contains(quest.id) && !character.finishedQuests.contains(quest.id) &&
           (quest.before == none || character.finishedQuests.contains(quest.before));
}

int countOf(const Character& character, const Quest& quest) {
    if (quest.task == KILL) return character.quests.at(quest.id).at(0);
    auto found = character.bag.questItems.find(quest.thing);
    return found == character.bag.questItems.end() ? 0 : std::min(found->second, quest.amount);
}

bool isReady(const Character& character, const Quest& quest) {
    return character.quests.contains(quest.id) && countOf(character, quest) >= quest.amount;
}
bool isRunning(const Character& character, const Quest& quest) {
    return character.quests.contains(quest.id) && !isReady(character, quest);
}

void writeOffer(myWriter& out, const Character&, const Quest& quest) {
    out.writeByte(quest.giver);
    out.writeUTF(quest.offer);
    out.writeByte(quest.task);
    out.writeUTF(quest.advice);
}

void writeReady(myWriter& out, const Character&, const Quest& quest) {
    out.writeByte(quest.receiver);
    out.writeUTF(quest.thanks);
    out.writeUTF("Phần thưởng: " + std::to_string(quest.gold) + " vàng, " + std::to_string(quest.experience) +
                 " kinh nghiệm.");
}

void writeRunning(myWriter& out, const Character& character, const Quest& quest) {
    const int got = countOf(character, quest);
    out.writeByte(quest.task);
    out.writeUTF(std::to_string(got) + "/" + std::to_string(quest.amount));
    out.writeUTF(quest.advice);
    out.writeByte(quest.receiver);
    if (quest.task == DELIVER) { // its letter was lost
        out.writeByte(quest.giver);
        out.writeUTF(quest.advice);
        return;
    }
    out.writeByte(1);
    out.writeShort(quest.task == KILL ? quest.monster : quest.thing);
    out.writeShort(got);
    out.writeShort(quest.amount);
}

constexpr struct {
    bool (*isListed)(const Character&, const Quest&);
    void (*write)(myWriter&, const Character&, const Quest&);
} LISTS[] = {{isOffered, writeOffer}, {isReady, writeReady}, {isRunning, writeRunning}};

void accept(Player& player, const Quest& quest) {
    if (!isOffered(*player.character, quest)) return;
    if (quest.task == DELIVER && !give(player, QUEST_ITEMS, quest.thing, quest.amount)) return;
    player.character->quests[quest.id] = {0};
}

void finish(Player& player, const Quest& quest) {
    Character& character = *player.character;
    const bool isTalkedOut = quest.task == TALK && isOffered(character, quest);
    if (!isTalkedOut && !isReady(character, quest)) return;
    if (quest.thing != none) take(player, QUEST_ITEMS, quest.thing, quest.amount);
    character.quests.erase(quest.id);
    character.finishedQuests.insert(quest.id);
    earn(player, quest.gold);
    teach(*player.person, quest.experience);
}

// What was gathered for it goes, too.
void giveUp(Player& player, const Quest& quest) {
    Character& character = *player.character;
    if (!character.quests.contains(quest.id)) return;
    if (const int got = quest.thing == none ? 0 : countOf(character, quest))
        take(player, QUEST_ITEMS, quest.thing, got);
    character.quests.erase(quest.id);
}

void answer(Player& player, myReader& in) {
    constexpr void (*ANSWERS[])(Player&, const Quest&) = {accept, finish, giveUp};
    const Quest* quest = questOf(in.readShort());
    const int wish = in.readByte();
    if (!quest || wish < 0 || wish >= static_cast<int>(std::size(ANSWERS))) return;
    const int npc = wish == 0 || quest->task == TALK ? quest->giver : quest->receiver;
    constexpr int givesUp = 2;
    if (wish != givesUp && !isNear(player, npc)) return;
    ANSWERS[wish](player, *quest);
    tellQuests(player);
}

} // namespace

void tellQuests(Player& player) {
    const Character& character = *player.character;
    for (int kind = 0; kind < static_cast<int>(std::size(LISTS)); kind++) {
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

void countForQuests(Player& player, int monster) {
    Character& character = *player.character;
    bool hasChanged = false;
    for (const Quest& quest : QUESTS) {
        if (quest.monster != monster || !isRunning(character, quest)) continue;
        if (quest.task == KILL) {
            ++character.quests.at(quest.id).at(0);
            hasChanged = true;
        } else if (give(player, QUEST_ITEMS, quest.thing, 1)) {
            notify(player, Notice::ForPlayer,
                   questItemName(quest.thing) + ": " + std::to_string(countOf(character, quest)) + "/" +
                       std::to_string(quest.amount));
            hasChanged = true;
        }
    }
    if (hasChanged) tellQuests(player);
}

const Commands questCommands = {
    {Code::QUEST, {Allowed::Present, answer}},
};

} // namespace duskhold::practice
