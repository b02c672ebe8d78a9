/*
 * Answers newcomers' questions from one table. greet() lists the questions as a menu, and choose()
 * takes the entry picked there as an index into the same table, so the order of LESSONS is all
 * that ties a question to its answer.
 */
#include "practice/Conversation.h"
#include "practice/Services.h"

// The teacher, who tells newcomers what they would find out late.
namespace duskhold::practice {

namespace {

// A new lesson needs only a new entry: the menu and the check of the choice both follow the size
// of the table.
const struct {
    const char* question;
    Lines answer; // page by page
} LESSONS[] = {
    {"Làm sao để mạnh hơn?",
     {"Mỗi cấp cho em 5 điểm tiềm năng và 1 điểm kỹ năng. Đừng quên cộng nhé!",
      "Chiến Binh và Sát Thủ đánh mạnh nhờ Sức Mạnh, Pháp Sư và Xạ Thủ nhờ Tinh Thần.",
      "Thợ rèn Hammer bán vũ khí và cường hóa đồ, thợ may Zulu có áo quần."}},
    {"Làm sao để có vàng?",
     {"Quái càng mạnh càng rơi nhiều vàng. Đồ thừa thì bán cho người trong làng.",
      "Trưởng làng, bà Lisa và lính gác luôn có việc cho em.",
      "Cướp biển cần người chở hàng, còn chủ lôi đài thưởng cho người thắng."}},
    {"Chơi cùng bạn thế nào?",
     {"Chọn một người rồi nhấn vào người ấy: em có thể kết bạn, lập đội, trao đổi hay thách đấu.",
      "Chủ hội Zoro giúp em lập bang hội."}},
};

void greet(Player& player, int npc) {
    Lines questions;
    for (const auto& lesson : LESSONS) questions.push_back(lesson.question);
    openMenu(player, npc, 0, "Hỏi cô Anna", questions);
}
void choose(Player& player, int, int entry) {
    // The choice may lie outside the table; such a number is ignored.
    if (entry >= 0 && entry < static_cast<int>(std::size(LESSONS)))
        explain(player, TEACHER, LESSONS[entry].answer);
}

} // namespace

const Services teacherServices = {{TEACHER, {greet, choose}}};

} // namespace duskhold::practice
