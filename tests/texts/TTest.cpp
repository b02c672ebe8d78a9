/*
 * Checks the tables of texts and what setLanguage() makes of them for the running tab. The rows
 * tie a field of Texts to its lines in four languages, and T() gives the filled fields. The tests
 * look for gaps, for lists of the wrong length, for parts that do not join into a sentence, and
 * for characters beyond the expected set. The last ones switch languages and tabs to see that
 * nothing is carried over.
 */
#include <set>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "platform/PerTab.h"
#include "platform/Text.h"
#include "texts/Rows.h"

namespace duskhold {
namespace {

using testing::ElementsAre;

// The expected values below stand in this order, so a change here moves their columns.
constexpr Language languages[] = {Language::Vietnamese, Language::English, Language::Indonesian,
                                  Language::Spanish};

std::vector<int> sizes(const std::vector<Texts::List>& lists) {
    std::vector<int> sizes;
    for (auto& list : lists) sizes.push_back(list.size());
    return sizes;
}

// Every text of the running language.
std::vector<std::string> allTexts() {
    // The rows hold pointers to members, so the same walk gives the texts of whichever language is
    // set. Captions come first, then the lists, then the lists of lists; the order is the same at
    // each call, which makes two results comparable.
    std::vector<std::string> all;
    auto add = [&](const Texts::List& list) { all.insert(all.end(), list.begin(), list.end()); };
    for (auto& row : captionRows) all.push_back(T().*row.field);
    for (auto& row : listRows) add(T().*row.field);
    for (auto rows : {groupRows, tutorialRows})
        for (auto& row : rows)
            for (auto& list : T().*row.field) add(list);
    return all;
}

class TTest : public testing::Test {
protected:
    // T() and setLanguage() work on the current tab, so each test needs one.
    TabScope tab{0};
};

TEST_F(TTest, EveryFieldHasItsTextInEveryLanguage) {
    std::set<const std::string*> filled;
    for (auto& row : captionRows) {
        // The address stands for the field: a second row for the same field gives an address that
        // is already in the set.
        EXPECT_TRUE(filled.insert(&(T().*row.field)).second) << "two rows for " << row.line[Language::English];
        // These two may be empty, so their lines are not looked at.
        if (row.field == &Texts::numberHotLine || row.field == &Texts::HotLine) continue;
        for (Language language : languages) {
            bool isSilent = row.field == &Texts::texthelpRegister && language == Language::Vietnamese;
            // Works both ways: a text must not be empty, and the one exception, the Vietnamese
            // texthelpRegister, must be.
            EXPECT_EQ(!*row.line[language], isSilent) << row.line[Language::English];
        }
    }
    // Null passes, as a language may have fewer lines than another: the story has 2 in Vietnamese
    // and 8 in Indonesian. An empty string does not pass.
    for (auto& row : listRows)
        for (auto& line : row.lines)
            for (const char* text : line.in) EXPECT_TRUE(!text || *text) << line[Language::Vietnamese];
}

TEST_F(TTest, TheTutorialIsSilentOnlyWhileItWaits) {
    // Pairs of the step and the place in it, both from 0. {8, 10} is the last of the 11 texts of
    // step 8. A text elsewhere that is empty fails, and so does one of these that is not.
    std::set<std::pair<int, int>> waits{{1, 2}, {1, 5}, {5, 0}, {8, 10}, {9, 7}};
    for (Language language : languages) {
        setLanguage(language, true);
        for (int step = 0; step < 10; ++step)
            for (int i = 0; i < std::ssize(T().mHelp[step]); ++i)
                EXPECT_EQ(T().mHelp[step][i].empty(), waits.contains({step, i})) << step << "," << i;
    }
}

TEST_F(TTest, ListsAreAsLongAsTheirReadersExpect) {
    struct {
        Texts::List Texts::*list;
        int size[4];
    } cases[] = {
        {&Texts::textCreateChar, {4, 4, 4, 4}}, {&Texts::mClass, {4, 4, 4, 4}},
        {&Texts::mKyNang, {4, 4, 4, 4}},        {&Texts::story, {2, 3, 8, 5}},
        {&Texts::mColorPk, {10, 10, 10, 10}},   {&Texts::mAuto, {2, 2, 2, 2}},
        {&Texts::mUtien, {2, 2, 2, 2}},         {&Texts::mAutoItem, {3, 3, 3, 3}},
        {&Texts::mVolume, {2, 2, 2, 2}},        {&Texts::helpMenu, {1, 1, 1, 1}},
        {&Texts::mhang, {4, 4, 4, 4}},          {&Texts::mChucVuClan, {7, 7, 7, 7}},
        {&Texts::mQuest, {2, 2, 2, 2}},         {&Texts::mKynangPet, {4, 4, 4, 4}},
        {&Texts::mQuickChat, {20, 20, 20, 18}}, {&Texts::mTips, {13, 13, 13, 13}},
        {&Texts::mapName, {92, 92, 92, 92}},
    };
    // Step 5 is the one whose length depends on the language, and it differs between mHelp and
    // mHelpPoint: for Vietnamese both have 8, for English 8 and 9.
    int keysOfStep5[] = {8, 8, 8, 7}, touchOfStep5[] = {8, 9, 9, 9};
    for (int i = 0; i < 4; ++i) {
        setLanguage(languages[i], true);
        // The first text of the list is printed on failure, to show which list it was.
        for (auto& c : cases) EXPECT_EQ((T().*c.list).size(), c.size[i]) << (T().*c.list)[0];
        EXPECT_THAT(sizes(T().mValueAutoItem), ElementsAre(6, 4, 2));
        EXPECT_THAT(sizes(T().mCreateChar_HAIR), ElementsAre(2, 2));
        EXPECT_THAT(sizes(T().mCreateChar_EYE_FACE), ElementsAre(4, 2));
        EXPECT_THAT(sizes(T().mHelp), ElementsAre(5, 10, 13, 9, 10, keysOfStep5[i], 3, 10, 11, 8));
        EXPECT_THAT(sizes(T().mHelpPoint), ElementsAre(5, 10, 13, 9, 10, touchOfStep5[i], 3, 10, 11, 8));
    }
}

// Sentences are put together from pieces, so the blanks at the joints belong to the pieces. In
// English "Do you want to buy " + "1 X. " + "For " + "9 " + "gold" + "?" reads well; a blank lost
// or doubled in the table fails here.
TEST_F(TTest, JoinedTextsReadAsOneSentence) {
    struct {
        std::string (*join)(const Texts&);
        const char* in[4];
    } cases[] = {
        {[](auto& t) { return t.nhapsodiem + t.mKyNang[0] + t.nhohonhoacbang + "5)"; },
         {"Nhập vào số điểm bạn muốn cộng vào Sức Mạnh (nhỏ hơn hoặc bằng 5)",
          "Enter number of points to Strength (at most 5)", "Masukkan jumlah poin untuk Kekuatan (maksimal 5)",
          "Escribe cuántos puntos quieres sumar a Fuerza (máximo 5)"}},
        {[](auto& t) { return t.hoiBuy + "1 X. " + t.voigia + "9 " + t.coin + "?"; },
         {"Bạn muốn mua 1 X. Với giá 9 vàng?", "Do you want to buy 1 X. For 9 gold?",
          "Mau membeli 1 X. Harga 9 emas?", "¿Quieres comprar 1 X. Por 9 oro?"}},
        {[](auto& t) { return t.hoidapxuluong + "9 " + t.coin + t.hay + "1 " + t.gem + "?"; },
         {"Mi muốn cường hóa trang bị bằng 9 vàng hay 1 ngọc?",
          "Do you wish to upgrade this item for 9 gold or 1 gem?",
          "Mau kutempa barang ini seharga 9 emas atau 1 permata?",
          "¿Quieres mejorar este objeto por 9 oro o 1 gemas?"}},
        {[](auto& t) { return "An" + t.yeucauketban; },
         {"An muốn kết bạn. Bạn có đồng ý không?", "An wants to be your friend?",
          "An ingin berteman denganmu. Kamu mau?", "An quiere ser tu amigo. ¿Aceptas?"}},
        {[](auto& t) { return t.xinchogiaodich + "An" + t.xacnhangiaodich; },
         {"xin chờ An xác nhận giao dịch", "Please wait for An to confirm the trade",
          "Tunggu An mengonfirmasi transaksi", "Espera a que An confirme el comercio"}},
        {[](auto& t) { return t.on + t.autoFire; },
         {"Bật Tự động đánh", "Enable Auto Attack", "Aktifkan serang otomatis", "Activar ataque automático"}},
        {[](auto& t) { return "An" + t.hoithachdau + "9 " + t.coin + "."; },
         {"An gởi cho bạn một lời mời thách đấu. Mức cược là 9 vàng.",
          "An gởi cho bạn một lời mời thách đấu. Mức cược là 9 gold.",
          "An gởi cho bạn một lời mời thách đấu. Mức cược là 9 emas.",
          "An gởi cho bạn một lời mời thách đấu. Mức cược là 9 oro."}},
        {[](auto& t) { return t.textabout1 + "1.0"; },
         {"Duskhold\nVersion: 1.0", "Duskhold\nVersion: 1.0", "Duskhold\nVersi: 1.0", "Duskhold\nVersión: 1.0"}},
    };
    for (int i = 0; i < 4; ++i) {
        setLanguage(languages[i], true);
        for (auto& c : cases) EXPECT_EQ(c.join(T()), c.in[i]);
    }
}

// The chat window finds a tab by its caption.
TEST_F(TTest, ChatTabsHaveDifferentNames) {
    for (Language language : languages) {
        setLanguage(language, true);
        // Two equal captions would become one in the set and leave fewer than 5.
        std::set<std::string> names{T().tinden, T().tabThuLinh, T().tabBangHoi, T().party, T().addFriend};
        EXPECT_EQ(names.size(), 5) << T().tinden;
    }
}

TEST_F(TTest, FontsHaveEveryCharacter) {
    // Holds whole characters, not bytes, as most letters with marks take several bytes in UTF-8.
    // takeFirst() cuts the character it returns off the view, which is what ends the loops here.
    std::set<char32_t> drawn;
    auto add = [&](std::string_view characters) {
        while (!characters.empty()) drawn.insert(Text::takeFirst(characters));
    };
    for (char character = ' '; character <= '~'; ++character) drawn.insert(character);
    add("ÀÁẢÃẠĂẰẮẲẴẶÂẦẤẨẪẬĐÈÉẺẼẸÊỀẾỂỄỆÌÍỈĨỊÒÓỎÕỌÔỒỐỔỖỘƠỜỚỞỠỢÙÚỦŨỤƯỪỨỬỮỰỲÝỶỸỴ");
    add("àáảãạăằắẳẵặâầấẩẫậđèéẻẽẹêềếểễệìíỉĩịòóỏõọôồốổỗộơờớởỡợùúủũụưừứửữựỳýỷỹỵ");
    // The line break is allowed too, since texts such as the one with the version have several
    // lines.
    add("¡¿ÑÜñü\n");
    for (Language language : languages) {
        setLanguage(language, true);
        for (std::string_view text : allTexts()) {
            // Fonts have letters with their marks, no loose marks.
            EXPECT_EQ(Text::composed(text), text);
            for (auto rest = text; !rest.empty();) EXPECT_TRUE(drawn.contains(Text::takeFirst(rest))) << text;
        }
    }
}

TEST_F(TTest, ALanguageLeavesNothingOfTheOneBefore) {
    std::vector<std::vector<std::string>> first;
    for (Language language : languages) {
        setLanguage(language, true);
        first.push_back(allTexts());
    }
    // Goes from long lists to short ones, to the same language twice and back to the first. From 2
    // to 0 the story shrinks from 8 lines to 2, so lines left over from before would show.
    for (int i : {2, 0, 3, 3, 1, 0}) {
        setLanguage(languages[i], true);
        EXPECT_EQ(allTexts(), first[i]);
    }
    EXPECT_EQ(T().mHelpPoint[1][0], "Rất tốt,tiếp tục nhé.");
    // The language stays, but the second argument alone must bring another text to the same place.
    setLanguage(Language::Vietnamese, false);
    EXPECT_EQ(T().mHelpPoint[1][0], "Rất tốt,tiếp theo bạn hãy chạm vào đây để đánh 1 con quái.");
}

TEST_F(TTest, EachTabHasItsOwnLanguage) {
    setLanguage(Language::English, true);
    {
        TabScope other(1);
        // A tab for which no language was set speaks Vietnamese, whatever the first one has
        // chosen.
        EXPECT_EQ(T().pleaseWait, "Vui lòng chờ.");
    }
    EXPECT_EQ(T().pleaseWait, "Please wait");
    // Emptying the state of a tab takes its language back to Vietnamese as well.
    TabState::empty(0);
    EXPECT_EQ(T().pleaseWait, "Vui lòng chờ.");
}

} // namespace
} // namespace duskhold
