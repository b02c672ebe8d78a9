#include "texts/Rows.h"

namespace duskhold {
namespace {

constexpr Line textCreateChar[] = {
    {"Trường phái", "Class", "", ""},
    {"Tóc", "Hair", "", ""},
    {"Mắt", "Eye", "", ""},
    {"Đầu", "Head", "", ""},
};

constexpr Line mClass[] = {
    {"Chiến Binh", "Warrior", "", ""},
    {"Sát thủ", "Assassin", "", ""},
    {"Pháp Sư", "Sorcerer", "", ""},
    {"Xạ Thủ", "Gunner", "", ""},
};

constexpr Line mKyNang[] = {
    {"Sức Mạnh", "Strength", "", ""},
    {"Khéo Léo", "Dexterity", "", ""},
    {"Thể Lực", "Vitality", "", ""},
    {"Tinh Thần", "Intelligent", "", ""},
};

constexpr Line mColorPk[] = {
    {"Tháo cờ", " Take off flag ", "", ""},
    {"Đỏ", "Red", "", ""},
    {"Xanh lá", "Green", "", ""},
    {"Xanh dương", "Blue", "", ""},
    {"Tím", "Purple", "", ""},
    {"Vàng", "Yellow", "", ""},
    {"Cam", "Orange", "", ""},
    {"Hồng", "Pink", "", ""},
    {"Xanh da trời", "Blue", "", ""},
    {"Đen", "Black", "", ""},
};

constexpr Line mAuto[] = {
    {"Sử dụng HP khi còn dưới ", "Use HP potion when HP is lower than ", "", ""},
    {"Sử dụng MP khi còn dưới", "", "", ""},
};

constexpr Line mUtien[] = {
    {"Ưu tiên: < nhỏ đến lớn >", "Priority: < small to large >", "", ""},
    {"Ưu tiên: < lớn đến nhỏ >", "", "", ""},
};

constexpr Line mAutoItem[] = {
    {"Vật phẩm: ", "Items ", "", ""},
    {"MP,HP: ", "MP,HP ", "", ""},
    {"Vàng: ", "Gold ", "", ""},
};

constexpr Line mVolume[] = {
    {"Nhạc nền: ", "Background Music: ", "", ""},
    {"Hiệu ứng: ", "Sound: ", "", ""},
};

constexpr Line helpMenu[] = {
    {"chọn vào đây", "Click here", "", ""},
};

constexpr Line mhang[] = {
    {"Nhất", "I", "", ""},
    {"Nhì", "II", "", ""},
    {"Ba", "III", "", ""},
    {"Tư", "IV", "", ""},
};

constexpr Line mQuest[] = {
    {"đang làm", "Processing", "", ""},
    {"đã xong", "Completed", "", ""},
};

constexpr Line mChucVuClan[] = {
    {"Thủ Lĩnh", "Leader", "", ""},
    {"Phó Chỉ Huy", "Deputy Leader", "", ""},
    {"Đại Hiệp Sĩ", "Great Knight", "", ""},
    {"Hiệp Sĩ Cao Quý", "Noble Knight", "", ""},
    {"Hiệp Sĩ Danh Dự", "Knights of Honor", "", ""},
    {"Thành Viên Mới", "New Members", "", ""},
    {"Đã rời khỏi Bang", "has left the Guild", "", ""},
};

constexpr Line mKynangPet[] = {
    {"Nhóm SM", "Nhóm SM", "", ""},
    {"Nhóm KL", "Nhóm KL", "", ""},
    {"Nhóm TL", "Nhóm TL", "", ""},
    {"Nhóm TT", "Nhóm TT", "", ""},
};

constexpr Line mQuickChat[] = {
    {"Chào!", "Hi!", "", ""},
    {"muahahaha!!!", "muahahaha!!!", "", ""},
    {"Đợi một chút!", "Wait for me a bit!", "", ""},
    {"Gà quá!", "Noob!", "", ""},
    {"Pro quá!", "Pro!", "", ""},
    {"Lag quá!", "Too lag!", "", ""},
    {"Party không?", "Party?", "", ""},
    {"Anh em tập trung", "Everyone gathers", "", ""},
    {"Đi nào anh em!", "Let's go", "", ""},
    {"Chiếm mỏ thôi mọi người", "Let's invaded mine!", "", ""},
    {"Săn boss mọi người ơi!", "Let's hunt boss!", "", ""},
    {"Đứa nào dám đồ sát ta!", "Who killed me!", "", ""},
    {"Đông quá vậy", "Too crowded!", "", ""},
    {"PK không thằng kia?", "Do you want PK?", "", ""},
    {"Ai cho vào bang với!", "Please invite me to guild!", "", ""},
    {"Bang tuyển thành viên chăn onl!", "Recruiting members!", "", ""},
    {"Đi ngủ đi", "Go to bed", "", ""},
    {"Bye!", "Bye!", "", ""},
    {"Nguy hiểm chạy lẹ!!!", "dangerous! Run", "", ""},
    {"Cứu tôi với HELP!!", "Help me!!!", "", ""},
};

constexpr Line mTips[] = {
    {"Nhấn giữ nút chat 2s sẽ bật khung chat nhanh.", "Hold chat button in 2s, it will open the quick chat menu.",
     "", ""},
    {"Thùng may mắn xuất hiện mỗi giờ ngẫu nhiên các bản đồ.",
     "Lucky boxes are appear randomly every 1 hour in map.", "", ""},
    {"Một bang hội có thể chiếm nhiều mỏ tài nguyên.", "One guild can own more than one mine.", "", ""},
    {"Săn quái và thách đấu sẽ tăng điểm danh vọng.",
     "Hunting monsters and challenges another knight will gain fame.", "", ""},
    {"Điểm danh vọng tụt giảm nếu hiệp sĩ không hoạt động trong một thời gian.",
     "Fame will decline if knight inactive for some time.", "", ""},
    {"Hoàn thành phó bản có thể kiếm được trứng thú nuôi.", "Complete dungeon can earn Pet eggs.", "", ""},
    {"Ghi danh chiến trường với Mr. Vodiduv ở Hang Lửa.", "Register arena at Mr. Vodiduv in Fire Cave.", "", ""},
    {"Boss sẽ tái sinh sau 12 tiếng tính từ lúc bị đánh chết.", "Boss will reborn after 12 hour.", "", ""},
    {"Cường hóa vật phẩm sẽ ngẫu nhiên được Khúc Xương.", "Enhance item will randomly get bone.", "", ""},
    {"Con Ma sẽ xuất hiện sau khi hiệp sĩ đạt level 20.", "Ghost will appear after Knight reached level 20.", "",
     ""},
    {"Sức khỏe có thể phục hồi khi đứng yên hoặc dùng thức ăn.",
     "Health point can be restored when standing still or using food.", "", ""},
    {"Đồng Radar hiệp sĩ sẽ có thể vào khu hai giờ miễn phí.", "Can join Zone(2h) for free with Radar coin.", "",
     ""},
    {"Trong khu 2 giờ tỉ lệ rớt đồ và kinh nghiệm sẽ cao hơn các khu khác.",
     "In Zone(2h), drop rates and experience will be higher other zone.", "", ""},
};

constexpr Line mapName[] = {
    {"Ngôi Làng Nhỏ", "Small Village", "", ""},
    {"Làng Sói Trắng", "Wolf Village", "", ""},
    {"Khu mỏ", "Mines", "", ""},
    {"Bìa Rừng", "Edge of the Forest", "", ""},
    {"Hang Lửa", "Fire Cave", "", ""},
    {"Rừng Ảo Giác", "Illusion Forest", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"", "", "", ""},
    {"Đấu trường", "Arena", "", ""},
    {"Map 88", "Map 88", "", ""},
    {"Map 89", "Map 89", "", ""},
    {"Map 90", "Map 90", "", ""},
    {"Map 91", "Map 91", "", ""},
};

constexpr GroupedLine mValueAutoItem[] = {
    {0, "nhặt tất cả", "Loot all", "", ""},
    {0, "nhặt từ đồ xanh", "Loot from blue items", "", ""},
    {0, "nhặt từ đồ vàng", "Loot from yellow items", "", ""},
    {0, "nhặt từ đồ tím", "Loot from purple items", "", ""},
    {0, "nhặt từ đồ cam", "Loot from orange items", "", ""},
    {0, "không nhặt", "Do not want to loot ", "", ""},
    {1, "nhặt tất cả", "Loot all", "", ""},
    {1, "chỉ nhặt HP", "Only loot HP", "", ""},
    {1, "chỉ nhặt MP", "Only loot MP", "", ""},
    {1, "không nhặt", "Do not loot", "", ""},
    {2, "nhặt", "Loot", "", ""},
    {2, "không nhặt", "Do no want to loot", "", ""},
};

constexpr GroupedLine mCreateChar_HAIR[] = {
    {0, "Rơm", "Straw", "", ""},
    {0, "Bụi", "Dust", "", ""},
    {1, "Dài", "Long", "", ""},
    {1, "Ngắn", "Short", "", ""},
};

constexpr GroupedLine mCreateChar_EYE_FACE[] = {
    {0, "Đen", "Black", "", ""}, {0, "Xanh", "Blue", "", ""},   {0, "Đen", "Black", "", ""},
    {0, "Xanh", "Blue", "", ""}, {1, "Tròn", "Normal", "", ""}, {1, "Yêu tinh", "Elf", "", ""},
};

constexpr Line story[] = {{"", "", "", ""}};

constexpr GroupedLine tutorial[] = {{0, "", "", "", ""}, {1, "", "", "", ""}, {9, "", "", "", ""}};

constexpr ListRow lists[] = {
    {&Texts::textCreateChar, textCreateChar},
    {&Texts::mClass, mClass},
    {&Texts::mKyNang, mKyNang},
    {&Texts::mColorPk, mColorPk},
    {&Texts::mAuto, mAuto},
    {&Texts::mUtien, mUtien},
    {&Texts::mAutoItem, mAutoItem},
    {&Texts::mVolume, mVolume},
    {&Texts::helpMenu, helpMenu},
    {&Texts::mhang, mhang},
    {&Texts::mQuest, mQuest},
    {&Texts::mChucVuClan, mChucVuClan},
    {&Texts::mKynangPet, mKynangPet},
    {&Texts::mQuickChat, mQuickChat},
    {&Texts::mTips, mTips},
    {&Texts::mapName, mapName},
    {&Texts::story, story},
};

constexpr GroupsRow groups[] = {
    {&Texts::mValueAutoItem, mValueAutoItem},
    {&Texts::mCreateChar_HAIR, mCreateChar_HAIR},
    {&Texts::mCreateChar_EYE_FACE, mCreateChar_EYE_FACE},
    {&Texts::mHelp, tutorial},
    {&Texts::mHelpPoint, tutorial},
};

} // namespace

constinit const std::span<const ListRow> listRows = lists;
constinit const std::span<const GroupsRow> groupsRows = groups;

} // namespace duskhold
