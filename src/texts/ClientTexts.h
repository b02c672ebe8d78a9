#pragma once

// What the client says in Vietnamese whatever the language, but for automatic play (AutoTexts.h). Each namespace
// is a subject.
namespace duskhold {

// The panel of the five tabs.
namespace TabTexts {
constexpr auto title = "QUẢN LÝ TAB";
constexpr auto tab = "Tab ";
constexpr auto active = "  •";
constexpr auto open = "Mở";
constexpr auto show = "Xem";
constexpr auto close = "Tắt";
constexpr auto hint = "Tab đã bật vẫn chạy khi chuyển tab.";

// What a tab does
constexpr auto isClosed = "Đã tắt";
constexpr auto isOpening = "Đang mở";
constexpr auto isLoggedOut = "Đăng nhập";
constexpr auto isConnected = "Đã kết nối";
} // namespace TabTexts

// The login screen: its settings, and what becomes of the data on the device.
namespace LoginTexts {
constexpr auto settings = "Cài đặt";
constexpr auto muteMusic = "Tắt âm thanh nền (nhạc)";
constexpr auto muteSounds = "Tắt âm thanh hiệu ứng";
constexpr auto smallPictures = "Dùng ảnh x1 (nhẹ hơn)";
constexpr auto smallScreen = "Màn hình nhỏ";
constexpr auto largeScreen = "Màn hình lớn";
constexpr auto close = "Đóng";
constexpr auto cancel = "Hủy";
constexpr auto askToExit = "Bạn có muốn thoát game để thay đổi màn hình không?";
constexpr auto agree = "Đồng ý";
constexpr auto clearData = "Xóa dữ liệu";
constexpr auto askToClear = "Bạn có chắc chắn muốn xóa toàn bộ dữ liệu tạm không?";
constexpr auto clear = "Xóa";
constexpr auto cleared = "Đã xóa dữ liệu, vui lòng mở lại game để tải lại dữ liệu.";
constexpr auto notCleared = "Đã xảy ra lỗi khi xóa dữ liệu.";
constexpr auto serverChanged = "Da doi ip thanh cong";
} // namespace LoginTexts

// What a player is reminded of at the upper edge.
namespace HealthTexts {
constexpr auto warning = "18+ Chơi quá 180 phút mỗi ngày sẽ hại sức khỏe.";
} // namespace HealthTexts

} // namespace duskhold
