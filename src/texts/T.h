#pragma once

#include <string>
#include <vector>

namespace duskhold {

enum class Language { Vietnamese, English, Indonesian, Spanish };

// The texts that the player reads in his language. Those that are always Vietnamese stand in AutoTexts.h and
// ClientTexts.h.
//
// No text holds a placeholder: the caller joins texts, names and numbers. A text that stands before a value ends
// with the blank or colon that the value needs, one that follows a name begins with its blank.
struct Texts {
    // Connection, loading and notices
    std::string dangdangnhap, dangketnoilai, disconnect, Logifail, thulai, again, exit, pleaseWait, danglaydulieu,
        updateData, updateok, thongbaotuserver, hoithoat, TchangSv;

    // Login, choice of server and character screens
    std::string username, password, choi_daco_TK, choimoi, daco_TK, doi_TK_khac, maychu, listserver, quenpass,
        lienhe, cauhinhthap, SetMusic, about, nokiaprivacy, texthelpRegister, chuanhapsdt, chuanhapmk,
        nameMin6char, namePlayer, create, createChar, next, hoiMatTKchoiNgay, khongLuuTK, matTKchoiNgay,
        matTKdaLuu, dangChoiOTab;

    // Captions that many screens share
    std::string select, close, back, cancel, yes, no, menu, menuChinh, del, view, change, update, help, auto_,
        logout, chucnang, info;

    // Display and control
    std::string changeScrennSmall, normalScreen, changeSizeScreen, fromNextStart, keypad, touch, on, off, Tips;

    // About the game
    std::string textabout1, textabout2, numberHotLine, HotLine;

    // Character, attributes and equipment
    std::string level, Lv, diemtiemnang, diemkynang, setPoint, cong, cong1diem, nhapsodiem, nhohonhoacbang,
        khongthecong, nhandc, diemcongvao, chimang, tatcasatthuong, satthuongvatly, satthuongdoc, satthuonglua,
        satthuongdien, satthuongbang, nedon, phongthu, phansatthuong, mau, khangtatcast, xuyengiap, trangbi1,
        trangbi2, equip, tabthongtin, tabtrangbi, tabhanhtrang, tabkynang, tabnhiemvu, tabhethong, tabchucnang,
        xem, khongcovatphanphuhop, yeusuckhoe, hoisinh, velang, muonvelang;

    // Items, inventory, storage and shops
    std::string buy, sell, price, voigia, hoiBuy, hoisell, hoiDelItem, vucbo, dungitem, use, item, leftRing,
        rightRing, Ring, nhapsoluongcanmua, fullInven, layra, catvao, nhapsoluongcanlay, nhapsoluongcancat,
        sellmore, banhetxanh, banhettrang, khongcontrang, khongconxanh, dotrang, doxanh, chest,
        khongganmauvaophimnay, setKey, phim, oso, muaNhieu, thoigianconlai, thoigianaptrung, aptrung,
        dangdungtocnay, dasohuu, khongthedung, questitem, LVyeucau, coin, gem, soluong, naptien, khac;

    // Upgrading, socketing and crafting
    std::string thanhcong, thatbai, hoprac, bonguyenlieu, chuaboduclo, DucLo, bongoc, hopngoc, hetNgoc,
        khongbothem, chuaboitem, bovao, khamNgoc, chiphi, nguyenlieu, tilemayman, hoac, hay, dapdo, hoidapxuluong,
        dapbangxu, bovatphamvao, replace, hoichuyendo, qua, boitemreplace, plusnhanduoc, timeyeucau, taoCanh,
        hoiTaoCanh, nangcap, hoinangcapcanh, phi, hopThanh, hopNguyenLieu;

    // Personal stall
    std::string can_not_move, NghiBan, nhapSlogan, hoanthanh, nhapsai, hoidaugia, nhapgiaban, daugia, gianHang;

    // Skills and buffs
    std::string kynang, chuahoc, yeucau, nangluong, delay, timebuff, hieuung, timehieuung, tanghpdung, tangmpdung,
        phamvilan, banthan, moinguoi, trongdoi, kethu, buff, active, passive, tacdunglen, nangcapyeucau,
        cong1kynang, capdochuadu, sudungsau, farfocus, autoBuff, hut, dcxuyengiap, dcchimang, phandon;

    // Party
    std::string party, noParty, leave, mainCancle, gianhap, hoivaonhom, hoilapnhom, newParty, moiParty,
        loimoiParty, moikhoinhom, giaitannhom, roikhoinhom, vuataonhom, chatParty, moivaoParty;

    // Friends, chat and messages
    std::string addFriend, deleteFriend, beginChat, listFriend, nullFriend, friend_, chat, noMessage, delTabChat,
        trochuyen, giaotiep, yeucauketban, chapnhan, tuchoi, chapnhanketban, loimoikb, tinden, tinnhan, trora,
        trochuyenvoi, kenhthegioi, nhapnoidung, noidungnhusau, textkenhthegioi, text2kenhthegioi, listnull,
        vetruoc, toitruoc;

    // Player trade
    std::string buySell, khoa, chuyentien, nhapsotien, xacnhan, giaodichthanhcong, giatrinhapsai, banmuongiaodich,
        hoigiaodich, huygiaodich, khongthetraodoi, xinchogiaodich, xacnhangiaodich, loimoigiaodich;

    // Clans
    std::string clan, addmemclan, moivaoclan, loimoivaoclan, bieutuong, xemdanhsach, gop, nhapsoxumuongop,
        nhapsoluongmuongop, doiSlogan, doiNoiquy, phonghacap, nhapthongtindoi, slogan, noiquy, thanhvien, chucvu,
        moiroiclan, roiclan, tabThuLinh, tabBangHoi, chattoanbang, doithongbao, bankhongconclan, donggopclan,
        quyxu, quyngoc, hoiroiClan, dagoidangky, thongbao, hang, iconclan, contentclan, hoichoniconclan;

    // Quests, tutorial and help
    std::string quest, mainQuest, subQuest, viewMap, read, nhan, tra, hoihuyQuest, mucdohoanthanh, khongconhiemvu,
        giet, nhat, timduongtoilang, hoihelp, endHelp, endedHelp, keysHelp, touchHelp, strhelp, helpCapchar;

    // Fights, flags, zones and battlefield
    std::string setPk, dosat, hoibatdosat, thachdau, hoithachdau, loimoithachdau, TimeThachDau, changeArea, Area,
        khuvuc, backBattlefield, infoArena, nhanban;

    // Mounts and pets
    std::string khongcongua, TisNguaNau, textXuongNgua, textHoiXuongNgua, TuseNgua, tuoi, choan;

    // Settings, automatic play, notifications and the lottery
    std::string tathieuung, bathieuung, annguoichoi, hiennguoichoi, hoihienguoichoi, hoiannguoichoi, minimap,
        lockMap, speedUp, autoHP, autoFire, autoItem, showAuto, mevent, noEvent, delMess, chuyensang, moly,
        startdraw, choitiep, chonlai, chondemo;

    using List = std::vector<std::string>;

    // Character creation: rows of the form, classes, attributes, hair styles by class / 2, then eyes and heads.
    List textCreateChar, mClass, mKyNang;
    std::vector<List> mCreateChar_HAIR, mCreateChar_EYE_FACE;

    // Pages of the introduction.
    List story;

    // By map number.
    List mapName;

    // Flag colours (0 takes the flag off), phrases of the quick chat, places of the clan ranking, quest tabs,
    // groups of pet attributes. Clan ranks count down from code 127.
    List mColorPk, mQuickChat, mhang, mQuest, mKynangPet, mChucVuClan;

    // Rows of the settings dialogs, and the choices of each row of mAutoItem.
    List mAuto, mUtien, mAutoItem, mVolume;
    std::vector<List> mValueAutoItem;

    // The hint in the command menu, and the tips that come by from time to time.
    List helpMenu, mTips;

    // The tutorial by step and sub-step, told for keys and for touch. An empty text shows nothing.
    std::vector<List> mHelp, mHelpPoint;
};

// The texts of the running tab in its language: T().pleaseWait. Vietnamese until another one is chosen. A text
// that was taken earlier keeps its language.
const Texts& T();

// Chooses the running tab's language. The tutorial speaks of touching the screen unless `isPC`.
void setLanguage(Language language, bool isPC);

} // namespace duskhold
