// What comes while the player writes, or has still to answer something.
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/MsgDialog.h"
#include "items/Buy_Sell_Screen.h"
#include "items/TabConfig.h"
#include "login/Playing.h"
#include "net/GlobalService.h"
#include "platform/TField.h"
#include "practice/Conversation.h"
#include "practice/Parties.h"
#include "social/Company.h"
#include "social/MsgChat.h"

namespace duskhold::test {
namespace {

std::string written() {
    const Ref<TField> field = TField::currentTField().lock();
    return field ? field->getText() : "(no field)";
}

bool isAnythingOpen() { return GameCanvas::currentDialog() || GameCanvas::subDialog(); }

TEST(LateNewsTest, ALineForTheWorldIsThereAgainAfterANotice) {
    Company company;
    company.server.with([](practice::World& world) { practice::joinParty(world, "duskwalker", "an"); });
    company.step(50);
    company.goTo(2);
    company.in(2, TabConfig::askToChatWorld);
    company.stage.step(5);
    company.stage.host.editor->type("Bán kiếm +9");
    company.stage.step(5);
    company.in(1, [] { GlobalService::Party(4, ""); }); // the leader ends the party
    company.step(50);
    EXPECT_NE(company.in(2, written), "Bán kiếm +9") << "the notice covers it";
    company.in(2, [] { MsgDialog::closeDialog(); });
    company.step(10);
    EXPECT_EQ(company.in(2, written), "Bán kiếm +9");
}

TEST(LateNewsTest, WhatIsWrittenInATradeEndsWithIt) {
    Company company;
    company.goTo(1);
    company.in(1, [] {
        GameCanvas::buy_sell() = make<Buy_Sell_Screen>("an");
        GameCanvas::buy_sell()->Show(GameCanvas::game());
        GameCanvas::buy_sell()->left->perform();
    });
    company.choose(&Texts::chuyentien);
    company.stage.step(5);
    company.stage.host.editor->type("500");
    company.stage.step(5);
    company.in(1, [] {
        GameCanvas::start_Ok_Dialog("notice");
        Buy_Sell_Screen::end("over");
        MsgDialog::closeDialog();
    });
    EXPECT_FALSE(company.in(1, isAnythingOpen));
}

TEST(LateNewsTest, AFormOfTheServerGivesBackWhatItCovered) {
    for (bool isLetter : {false, true}) {
        SCOPED_TRACE(isLetter ? "letter" : "form");
        GameServer server;
        Playing game(server);
        TabScope tab(0);
        if (isLetter) {
            GameCanvas::msgchat()->openChat("lan");
            GameCanvas::start_Chat_Dialog();
        } else {
            game.hear([](practice::Player& player) { practice::openForm(player, {6, 1, "Lập bang", {"Tên"}}); });
        }
        game.stage.step(10);
        game.stage.host.editor->type("Sói");
        game.stage.step(5);
        game.hear([](practice::Player& player) { practice::openForm(player, {5, 1, "Quà", {"Mã", "Số"}}); });
        game.stage.step(20);
        EXPECT_EQ(written(), "");
        MsgDialog::closeDialog();
        game.stage.step(5);
        game.stage.host.editor->type(" Trắng");
        game.stage.step(5);
        EXPECT_EQ(written(), "Sói Trắng");
    }
}

struct SlowLine : GameServer {
    SlowLine() {
        with([](practice::World& world) { world.misbehaviour.answersAfter = 2000; });
    }
};

// He has closed the box that waits, and writes a letter.
TEST(LateNewsTest, ALateListLeavesALetterAlone) {
    const struct {
        const char* name;
        void (*ask)();
    } cases[] = {{"friends", [] { GameScreen::cmdListFriend()->perform(); }},
                 {"areas", GameScreen::doArea},
                 {"shop", [] { GlobalService::Dynamic_Menu(-3, 0, 0); }}};
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        SlowLine server;
        Playing game(server);
        TabScope tab(0);
        game.stage.step(200);
        c.ask();
        game.stage.step(30);
        if (GameCanvas::currentDialog()) MsgDialog::closeDialog();
        GameCanvas::msgchat()->openChat("lan");
        GameCanvas::start_Chat_Dialog();
        game.stage.step(5);
        game.stage.host.editor->type("Chào bạn");
        game.stage.step(150);
        EXPECT_EQ(GameCanvas::subDialog(), GameCanvas::msgchat());
        GameCanvas::start_Chat_Dialog();
        EXPECT_EQ(written(), "Chào bạn");
    }
}

TEST(LateNewsTest, ALateListAnswersNoQuestion) {
    for (bool isForm : {false, true}) {
        SCOPED_TRACE(isForm ? "form" : "question");
        SlowLine server;
        Playing game(server);
        TabScope tab(0);
        game.stage.step(200);
        game.hear([=](practice::Player& player) {
            if (isForm)
                practice::openForm(player, {5, 1, "Lập bang", {"Tên", "Tên tắt"}});
            else
                practice::ask(player, 77, 3, "Vào bang SON chứ?");
        });
        game.stage.step(80);
        GameScreen::doArea(); // what the server asks is still under way
        game.stage.step(120);
        EXPECT_TRUE(isAnythingOpen());
    }
}

} // namespace
} // namespace duskhold::test
