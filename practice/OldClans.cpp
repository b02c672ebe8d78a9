/*
 * Builds the starting list of clans from a table written out in the code. Each entry gives a clan
 * its names, motto, icon, level and members; the loop below adds what follows from these, such as
 * its number, its chest and what it has been given. The list is made anew at each call, so the
 * caller owns it and may change it freely.
 */
#include "practice/Clans.h"

// The clans that were there before any player: those of the dwellers, and others from far away.
namespace duskhold::practice {

std::list<Clan> oldClans() {
    constexpr int LEADER = Clan::LEADER, DEPUTY = Clan::DEPUTY, KNIGHT = Clan::KNIGHT, NEWCOMER = Clan::NEWCOMER;
    struct Entry {
        const char *shortName, *name, *motto;
        int icon, level;
        std::vector<Clan::Member> members;
    };
    // The place in this table decides the number of a clan, so an entry put in the middle
    // renumbers all that come after it. Each clan has exactly one leader, who stands first among
    // its members.
    const Entry entries[] = {
        {"DUSK",
         "Hoàng Hôn",
         "Cùng nhau đi hết con đường.",
         500,
         1,
         {{"duskwalker", LEADER, 2000, 5},
          {"mai", DEPUTY, 900, 2},
          {"hùng", KNIGHT, 400},
          {"tuấn", NEWCOMER, 50}}},
        {"SON",
         "Sơn Lâm",
         "Núi cao không bỏ bạn đường, rừng sâu không quên lối cũ.",
         1,
         7,
         {{"sơn", LEADER, 52000, 90},
          {"ngọc", DEPUTY, 31000, 40},
          {"lan", KNIGHT, 9000, 12},
          {"quân", NEWCOMER, 800},
          {"phúc", KNIGHT, 7000},
          {"tâm", NEWCOMER, 300},
          {"vân", NEWCOMER, 250},
          {"khánh", NEWCOMER, 200},
          {"thu", NEWCOMER, 150},
          {"đức", NEWCOMER, 100},
          {"yến", NEWCOMER, 90},
          {"long", NEWCOMER, 40}}},
        {"HAI", "Hải Đăng", "Ánh đèn cho người đi biển.", 2, 5, {{"hải", LEADER, 24000, 30}, {"sóng", DEPUTY}}},
        {"LUA", "Lửa Trại", "Ai lạnh thì ghé vào đây.", 3, 3, {{"nhật", LEADER, 12000}, {"hương", KNIGHT}}},
        {"SUONG", "Sương Mai", "Dậy sớm, đi xa.", 4, 4, {{"bích", LEADER, 15000}, {"trang", NEWCOMER}}},
        {"THEP", "Thép Xanh", "Rèn người như rèn kiếm.", 5, 6, {{"cường", LEADER, 40000, 9}, {"vũ", DEPUTY}}},
        {"GIO", "Gió Mùa", "Không ai giữ được gió.", 6, 2, {{"phong", LEADER, 6000}}},
        {"TRE", "Lũy Tre", "Tre già măng mọc.", 7, 3, {{"trúc", LEADER, 9000}, {"minh", KNIGHT}}},
        {"SAO", "Sao Đêm", "Nhìn lên là thấy nhau.", 8, 5, {{"tinh", LEADER, 26000}, {"nguyệt", DEPUTY}}},
        {"HO", "Hổ Trắng", "Đi một mình, về một đàn.", 9, 4, {{"bạch", LEADER, 17000}}},
        {"NAM", "Nấm Rừng", "Nhỏ mà đông.", 10, 2, {{"thông", LEADER, 4000}}},
        {"CUU", "Cửu Long", "Chín dòng về một biển.", 11, 8, {{"giang", LEADER, 88000, 70}, {"hà", DEPUTY}}},
        {"RONG", "Rồng Đá", "Ngủ ngàn năm, dậy một sớm.", 501, 9, {{"thạch", LEADER, 120000, 99}}},
    };
    std::list<Clan> clans;
    for (const Entry& entry : entries) {
        // The size is read before the new clan is added, so the numbers run from 1 without a gap.
        Clan& clan = clans.emplace_back(
            Clan{static_cast<int>(clans.size()) + 1, entry.icon, entry.shortName, entry.name, entry.motto});
        clan.rules = "Giúp người mới. Không bỏ đồng đội.";
        clan.level = entry.level;
        // Always 1200 above what the clan's level needs, so that what it was given agrees with the
        // level set here.
        clan.given = Clan::neededFor(entry.level) + 1200;
        clan.members = entry.members;
        // The chest holds the sum of what the members are listed with, so the two agree from the
        // start. The gold of the first clan comes to 2000 + 900 + 400 + 50 = 3350.
        for (const Clan::Member& member : clan.members) {
            clan.gold += member.gold;
            clan.gems += member.gems;
        }
    }
    return clans;
}

} // namespace duskhold::practice
