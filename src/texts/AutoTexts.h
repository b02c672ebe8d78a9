/*
 * Holds the fixed texts of automatic play as constants. Each is a const char* to a literal, so two
 * of them can't be joined with +; one side must be a std::string first. Many are parts of a line,
 * and a space at either end belongs to the text: it decides whether a label and a value can be put
 * straight together. Names such as menu, state and refused occur in several namespaces, so using
 * directives for two of those make the name ambiguous.
 */
#pragma once

// What automatic play and its menus say, in Vietnamese whatever the language. Each namespace is a subject. The
// caller joins texts, names and numbers, as with those of T.h.
namespace duskhold {

// The panel with the settings, and the menus that its rows open.
namespace ModTexts {
constexpr auto back = "Quay lại";
constexpr auto close = "Đóng";
constexpr auto on = "BẬT";
constexpr auto off = "TẮT";
// The leading space makes up for the bare colon of the panel's labels: attack and flagOn give "Tự
// động đánh: [BẬT]". The plain on and off suit labels that end in a space, such as
// PaidAreaTexts::enter.
constexpr auto flagOn = " [BẬT]";
constexpr auto flagOff = " [TẮT]";

// The buttons beside the map, and the panel
constexpr auto mod = "MOD";
constexpr auto utilities = "TIỆN ÍCH";
constexpr auto panel = "MENU MOD";
constexpr auto attack = "Tự động đánh:";
constexpr auto switchTarget = "Chuyển mục tiêu:";
constexpr auto login = "Tự động đăng nhập:";
constexpr auto revive = "Tự động hồi sinh:";
constexpr auto pick = "Tự động nhặt đồ:";
constexpr auto health = "Tự động bơm máu:";
constexpr auto mana = "Tự động bơm mana:";
constexpr auto mount = "Tự động lên thú cưỡi:";
constexpr auto sell = "Tự động bán khi đầy:";
constexpr auto feedPet = "Cho pet ăn:";
constexpr auto speed = "Tốc độ game:";
constexpr auto keepScreen = "Giữ sáng màn hình:";
constexpr auto paidArea = "Tự vào khu 2:";
constexpr auto frameRate = "Giới hạn FPS:";
constexpr auto sacredFire = "Tự dùng Lửa Thiêng:";
constexpr auto sacredOil = "Tự dùng Bình dầu (cấp 3):";
constexpr auto utilityMenu = "» MENU TIỆN ÍCH «";
// Tells the place along with the state, so it goes behind revive instead of flagOn, not after it.
constexpr auto revivedInPlace = " [TẠI CHỖ]";
constexpr auto revivedInVillage = " [VỀ LÀNG]";

// Picking up
constexpr auto pickMenu = "CÀI ĐẶT NHẶT ĐỒ";
constexpr auto pickUp = "Tự động nhặt đồ";
constexpr auto pickAll = "Nhặt tất cả loại";
constexpr auto pickWhite = "Trang bị trắng";
constexpr auto pickBlue = "Trang bị xanh";
constexpr auto pickYellow = "Trang bị vàng";
// Reaches upwards: violet and what ranks above it, where the three before it name one colour each.
constexpr auto pickViolet = "Trang bị tím trở lên";
constexpr auto pickHealth = "Bình máu";
constexpr auto pickMana = "Bình mana";
constexpr auto pickOthers = "Vật phẩm khác";
constexpr auto pickMaterials = "Nguyên liệu / nhiệm vụ";

// Potions
constexpr auto healthMenu = "TỰ ĐỘNG BƠM MÁU";
constexpr auto manaMenu = "TỰ ĐỘNG BƠM MANA";
constexpr auto drink = "Tự động dùng";
// The limit goes behind the space; a percent sign has to come with it, as none is here.
constexpr auto below = "Dưới ";

// Mounts
constexpr auto mountMenu = "CHỌN THÚ CƯỠI";
constexpr auto ride = "Tự động lên thú";
constexpr auto anyMount = "Bất kỳ";
constexpr auto noMount = "Không có thú cưỡi trong túi";

// Selling
constexpr auto sellMenu = "TỰ ĐỘNG BÁN ĐỒ";
constexpr auto sellWhenFull = "Tự động bán khi đầy";
constexpr auto sellNow = "Bán đồ phù hợp ngay";
// A colour alone; picking up and feeding have their own texts for it, so a new word for a colour
// has to go into all three menus.
constexpr auto white = "Trắng";
constexpr auto blue = "Xanh";
constexpr auto yellow = "Vàng";
constexpr auto violet = "Tím";

// Feeding a pet
constexpr auto feedMenu = "CHO PET ĂN";
constexpr auto feed = "Tự động cho pet ăn";
// Names both actions, so the text fits whether feeding is running or not.
constexpr auto feedOrStop = "Tự động cho ăn / Dừng";
constexpr auto feedWhite = "Đồ trắng";
constexpr auto feedBlue = "Đồ xanh";
constexpr auto feedYellow = "Đồ vàng";
constexpr auto feedViolet = "Đồ tím";
constexpr auto feedPause = "Tốc độ: ";
constexpr auto feedPauseMenu = "TỐC ĐỘ CHO ĂN";
constexpr auto feedingStopped = "Đã dừng cho pet ăn.";
constexpr auto petIsGrown = "Pet đã đủ điểm tăng trưởng.";
constexpr auto foodHasChanged = "Trang bị cho pet ăn đã thay đổi.";
constexpr auto notEdible = "Trang bị này không phù hợp để cho pet ăn.";

// Frames per second
constexpr auto frameRateMenu = "GIỚI HẠN FPS";
// Goes behind a bare number, and chosen behind that: 60 gives "60 FPS [ĐANG CHỌN]".
constexpr auto framesPerSecond = " FPS";
constexpr auto chosen = " [ĐANG CHỌN]";
} // namespace ModTexts

// The way into the paid area ("khu 2").
namespace PaidAreaTexts {
constexpr auto menu = "TỰ VÀO KHU 2";
constexpr auto enter = "Tự vào khu 2: ";
// Takes one of the two texts below as its value: ask to go in again, or stay in the present area.
constexpr auto whenOver = "Hết hạn: ";
constexpr auto enterAgain = "Tự xin vào lại";
constexpr auto stay = "Ở khu hiện tại";
// The price of 5 gems is part of the text here and in asksPlayer, so a new price has to go into
// both.
constexpr auto pay = "Tự dùng vé / 5 ngọc: ";
// Needs a number and then times: 3 gives "Giới hạn tự mua/ngày: 3 lần".
constexpr auto mostBuys = "Giới hạn tự mua/ngày: ";
constexpr auto times = " lần";
constexpr auto mostGems = "Giới hạn ngọc/ngày: ";
constexpr auto buysToday = "Lượt tự mua hôm nay: ";
constexpr auto state = "Trạng thái: ";
constexpr auto tryAgain = "Thử lại (giữ hạn mức)";

// The state
constexpr auto ready = "Sẵn sàng";
constexpr auto mapLoads = "Chờ tải map";
constexpr auto asks = "Đang xin vào khu 2";
constexpr auto asksPlayer = "Chờ bạn xác nhận vé / 5 ngọc";
constexpr auto buys = "Đang chờ server xác nhận mua";
constexpr auto changesArea = "Chờ server chuyển khu";
constexpr auto isThere = "Đang ở khu 2";

// Why it has stopped
constexpr auto notLetIn = "Không đổi khu được - hãy kiểm tra thông báo rồi thử lại";
constexpr auto hasLeft = "Đã rời khu 2 - ở lại khu hiện tại";
constexpr auto isOver = "Quyền khu 2 đã hết - ở lại khu hiện tại";
constexpr auto refused = "Bạn đã hủy vào khu 2";
constexpr auto playerChooses = "Đã dừng để bạn tự chọn khu";
constexpr auto limitReached = "Đã chạm hạn mức tự mua khu 2 hôm nay";
// This and the next two keep apart a limit that is damaged, can't be verified or can't be saved;
// only this one adds that automatic payment has stopped.
constexpr auto spendingDamaged = "Hạn mức khu 2 bị lỗi, tự thanh toán đã dừng";
constexpr auto spendingUntrusted = "Không xác minh được hạn mức khu 2";
constexpr auto spendingUnsaved = "Không lưu được hạn mức khu 2";
} // namespace PaidAreaTexts

// The wheel of ten skills.
namespace SkillWheelTexts {
constexpr auto menu = "GÁN 10 SKILL";
constexpr auto choiceFor = "SKILL CHO Ô ";
// The number follows the space: 3 gives "Ô 3", and with choiceFor "SKILL CHO Ô 3".
constexpr auto slot = "Ô ";
constexpr auto nothing = "Trống";
constexpr auto leaveEmpty = "Để trống ô";
// Label and state in one text, so it takes no flagOn behind it.
constexpr auto attackOn = "AUTO: BẬT";
constexpr auto attackOff = "AUTO: TẮT";
} // namespace SkillWheelTexts

// The utility menu, which reaches the services of the NPCs. CB, ST, PS and XT are the four classes: warrior,
// assassin, sorcerer and gunner.
namespace UtilityTexts {
constexpr auto menu = "MENU TIỆN ÍCH";
constexpr auto shop = "Cửa hàng";
constexpr auto equipment = "Trang bị";
constexpr auto mage = "Pháp sư";
constexpr auto upgrade = "Cường hóa";
constexpr auto transfer = "Chuyển hóa";
constexpr auto setGems = "Khảm ngọc";
constexpr auto joinGems = "Hợp ngọc";
constexpr auto drill = "Đục lỗ";
constexpr auto chest = "Rương đồ";
constexpr auto clanStore = "Kho bang";
constexpr auto stable = "Chuồng thú";
constexpr auto medals = "Mề đay";
constexpr auto allNpcs = "Tất cả NPC";

// Equipment
constexpr auto equipmentMenu = "CỬA HÀNG TRANG BỊ";
// The classes go CB, ST, PS, XT here, in the weapons and in the medals, which is also the order of
// mClass in Lists.cpp, so one class number from 0 to 3 fits them all.
constexpr auto clothesCB = "Áo Quần CB";
constexpr auto clothesST = "Áo Quần ST";
constexpr auto clothesPS = "Áo Quần PS";
constexpr auto clothesXT = "Áo Quần XT";
constexpr auto weaponsCB = "Vũ Khí CB";
constexpr auto weaponsST = "Vũ Khí ST";
constexpr auto weaponsPS = "Vũ Khí PS";
constexpr auto weaponsXT = "Vũ Khí XT";
constexpr auto craft = "Chế tạo TT";
constexpr auto improve = "Nâng cấp TT";
constexpr auto forOwnClass = "Đồ theo phái";
constexpr auto npcDoubar = "NPC Doubar";
constexpr auto npcHammer = "NPC Hammer";

// The clan
constexpr auto clanMenu = "KHO BANG HỘI";
constexpr auto openClanStore = "Mở kho bang";
constexpr auto giveGold = "Góp Vàng";
constexpr auto giveGems = "Góp Ngọc";
constexpr auto give = "Góp";
constexpr auto howMuchGold = "Nhập số vàng muốn góp:";
constexpr auto howManyGems = "Nhập số lượng ngọc muốn góp:";
constexpr auto noClan = "Bạn chưa gia nhập bang hội!";
constexpr auto menuZoro = "Menu Zoro";

// Pets
constexpr auto stableMenu = "CHUỒNG THÚ";
constexpr auto food = "Shop thức ăn";
constexpr auto eggs = "Shop trứng";
constexpr auto menuPet = "Menu Pet";

// Medals
constexpr auto medalMenu = "MỀ ĐAY - PHÁP SƯ";
constexpr auto improveMedal = "Nâng cấp";
constexpr auto joinMaterials = "Hợp NL";
constexpr auto medalCB = "Mề đay CB";
constexpr auto medalST = "Mề đay ST";
constexpr auto medalPS = "Mề đay PS";
constexpr auto medalXT = "Mề đay XT";
// By its name, ST means damage here and in the next text, not the class as in medalST.
constexpr auto changeDamage = "Đổi dòng ST";
constexpr auto changeDamagePercent = "Đổi % ST";
constexpr auto menuMage = "Menu Pháp sư";

// NPCs
constexpr auto npcMenu = "TẤT CẢ NPC";
constexpr auto npcMage = "Pháp Sư";
constexpr auto lisa = "Lisa";
constexpr auto hammer = "Hammer";
constexpr auto doubar = "Doubar";
constexpr auto titus = "Titus/Aman";
constexpr auto zoro = "Zoro Bang";
constexpr auto zulu = "Zulu Tóc";
constexpr auto paul = "Mr Paul Thú";
constexpr auto anna = "Miss Anna";
constexpr auto petKeeper = "Quản lý Pet";
constexpr auto pirate = "Cướp Biển";
constexpr auto arena = "Lôi Đài";
constexpr auto rankings = "BXH";
constexpr auto npcsHere = "NPC Map";
constexpr auto npcsHereMenu = "NPC TRONG MAP";
} // namespace UtilityTexts

// Upgrades in the workshop that go on by themselves.
namespace AutoUpgradeTexts {
constexpr auto start = "Auto";
constexpr auto stop = "Dừng";

// Their settings
constexpr auto menu = "CÀI ĐẶT TỰ ĐỘNG CƯỜNG HÓA";
// The plus sign is part of the text, so the level is added without one: 12 gives "Cấp mục tiêu:
// +12". The same holds for charmFrom, alreadyAt and reached.
constexpr auto target = "Cấp mục tiêu: +";
constexpr auto charm = "Loại bùa: ";
constexpr auto charmFrom = "Dùng bùa từ: +";
constexpr auto payGems = "Loại tiền: Ngọc";
constexpr auto payGold = "Loại tiền: Vàng";
constexpr auto nothingLaidIn = "Chưa đặt trang bị";
constexpr auto begin = "Bắt đầu";
constexpr auto end = "Dừng Auto";
constexpr auto noCharm = "Không dùng";
constexpr auto clover = "Cỏ 4 lá";
constexpr auto luckyStone = "Đá may mắn";
constexpr auto colouredStone = "Đá 3 màu";

// Why they don't begin, or have stopped
constexpr auto layInFirst = "Vui lòng đặt trang bị cần cường hóa vào trước!";
constexpr auto alreadyAt = "Trang bị đã đạt cấp +";
constexpr auto stopped = "Đã dừng tự động cường hóa.";
constexpr auto stoppedForHand = "Đã dừng tự động cường hóa để thao tác thủ công.";
constexpr auto pageLeft = "Đã dừng tự động cường hóa khi rời màn hình hoặc mất kết nối.";
constexpr auto connectionLost = "Mất kết nối, đã dừng tự động cường hóa.";
constexpr auto noAnswer = "Máy chủ chưa phản hồi, đã dừng tự động cường hóa.";
constexpr auto pieceChanged = "Đã đổi trang bị, dừng tự động cường hóa.";
// The first half of a sentence that inBag ends. The name of what has run out goes between, and the
// spaces are already there: "Đã hết Cỏ 4 lá trong hành trang!"
constexpr auto usedUp = "Đã hết ";
constexpr auto inBag = " trong hành trang!";
constexpr auto unknownCharm = "Không xác định được bùa đang dùng.";
constexpr auto noPiece = "Không tìm thấy trang bị.";
constexpr auto reached = "Cường hóa thành công! Đã đạt cấp +";
// Has the highest level, 15, written in, unlike alreadyAt and reached, so a higher limit needs a
// new text.
constexpr auto highest = "Trang bị đã đạt cấp tối đa (+15)!";
constexpr auto noPrices = "Chưa nhận dữ liệu cường hóa.";
constexpr auto noMaterials = "Thiếu nguyên liệu cường hóa!";
constexpr auto notInGame = "Chưa vào game.";
constexpr auto noGold = "Không đủ vàng để cường hóa!";
constexpr auto noGems = "Không đủ ngọc để cường hóa!";
constexpr auto refused = "Máy chủ từ chối hoặc trang bị đã được lấy ra.";
} // namespace AutoUpgradeTexts

// The lottery of the cups that plays on by itself.
namespace AutoLotteryTexts {
constexpr auto title = "Auto mở ly: ";
// noChoice, noTickets and noAnswer start in lower case because they can go on from here: "Auto: đã
// hết vé." chooseFirst starts with a capital and stands alone.
constexpr auto state = "Auto: ";
constexpr auto chooseFirst = "Hãy chọn phần thưởng trước.";
constexpr auto noChoice = "hãy chọn phần thưởng.";
constexpr auto noTickets = "đã hết vé.";
constexpr auto noAnswer = "dừng vì chưa nhận được phản hồi.";
} // namespace AutoLotteryTexts

} // namespace duskhold
