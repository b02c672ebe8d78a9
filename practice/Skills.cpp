/*
 * Holds the table of skills and answers from it: skillOf looks a skill up by its id, and skillText
 * puts its effect into words. The table is built on the first call of skills and is constant from
 * then on, so pointers into it stay valid.
 */
#include "practice/Skills.h"

#include <algorithm>

namespace duskhold::practice {

const std::vector<Skill>& skills() {
    using enum Skill::Kind;
    // The ids have gaps, 8 is followed by 13 and 14 by 17, so an id is no index: skill 13 stands
    // at index 9. Look skills up through skillOf.
    static const std::vector<Skill> all = {
        {0, ATTACK, 1, 70, 1, 0, 100, 0, 700, 0, {"Chém", "Đâm", "Cầu phép", "Bắn"}},
        {1, ATTACK, 3, 75, 1, 0, 150, 6, 2500, 0, {"Chém liên hoàn", "Đâm chí mạng", "Cầu nội lực", "Bắn chùm"}},
        {2, ATTACK, 6, 80, 1, 0, 190, 10, 4000, 0, {"Hỏa kiếm", "Trúng độc", "Hỏa cầu", "Đạn lửa"}},
        {3, ATTACK, 10, 110, 2, 60, 160, 14, 4500, 0, {"Kiếm xoáy", "Song kiếm vũ", "Xung kích", "Đạn sét"}},
        {4, ATTACK, 15, 110, 3, 70, 170, 18, 6000, 0, {"Thiên thạch", "Gai độc", "Băng trồi", "Tia laser"}},
        {5, ATTACK, 20, 110, 3, 80, 200, 24, 7000, 0, {"Sóng kiếm", "Phi dao", "Động đất", "Bão đạn"}},
        {6, ATTACK, 25, 110, 4, 80, 210, 30, 8000, 0, {"Địa chấn", "Bóng ma", "Mưa băng", "Sấm sét"}},
        {7, ATTACK, 30, 110, 4, 90, 240, 36, 9000, 0, {"Kiếm phong", "Lốc xoáy", "Lốc đất", "Mưa rốc két"}},
        {8, ATTACK, 35, 110, 5, 100, 260, 44, 10000, 0, {"Mưa đá", "Mưa tên", "Bão tuyết", "Mưa sét"}},
        {13, BUFF, 8, 120, 1, 0, 20, 20, 20000, 60000, {"Cuồng nộ", "Sinh lực", "Hộ thể", "Sức mạnh"}},
        {14, BUFF, 12, 120, 1, 0, 20, 24, 20000, 60000, {"Phòng thủ", "Ẩn thân", "Nội lực", "Giáp đạn"}},
        {17, ATTACK, 40, 110, 1, 0, 280, 50, 15000, 0, {"Choáng", "Trói", "Đóng băng", "Mê man"}},
        {18, BUFF, 45, 120, 1, 0, 30, 50, 30000, 90000, {"Chiến ý", "Hồi sinh lực", "Phúc lộc", "Giáp thép"}},
        {19, ATTACK, 50, 110, 5, 110, 300, 60, 12000, 0, {"Đại kiếm", "Tiểu kiếm", "Sao băng", "Bom khói"}},
        {20, ATTACK, 55, 110, 6, 120, 340, 80, 15000, 0, {"Kiếm trời", "Vạn dao", "Cầu thần", "Vạn tiễn"}},
    };
    return all;
}

// Gives null for an id that isn't in the table, so callers have to check.
const Skill* skillOf(int id) {
    auto found = std::ranges::find(skills(), id, &Skill::id);
    return found == skills().end() ? nullptr : &*found;
}

std::string skillText(const Skill& skill) {
    // The gain for each level is powerAt(2) less the base power, so the sentence holds as long as
    // powerAt rises evenly. A buff returns early, and its number of targets isn't mentioned.
    const std::string power = std::to_string(skill.power) + "%",
                      more = " Mỗi cấp thêm " + std::to_string(skill.powerAt(2) - skill.power) + "%.";
    if (skill.kind == Skill::BUFF) return "Tăng " + power + " sức mạnh cho bản thân và đồng đội." + more;
    return "Gây " + power + " sát thương" + (skill.targets > 1 ? " lên nhiều mục tiêu." : ".") + more;
}

} // namespace duskhold::practice
