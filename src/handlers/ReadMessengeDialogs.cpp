// What the server asks, tells and offers.
#include "handlers/ReadMessenge.h"

#include "app/FormDialog.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "app/MsgDialog.h"
#include "app/iCommand.h"
#include "automation/AutoZone2.h"
#include "automation/ModManager.h"
#include "game/GameScreen.h"
#include "net/GlobalService.h"
#include "platform/Text.h"
#include "platform/mFont.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold {

namespace {

// Empty when it is not on the map.
Ref<MainObject> npcOf(int ID) { return present(ID, MainObject::CAT_NPC); }

// Each page's command carries its own copy of the pages and opens the one after it, so nothing has
// to remember the position. Of three pages, 0 and 1 get the command and 2 does not. page must be
// below pages.size().
void showHelp(int idNPC, const GameCanvas::Strings& pages, std::size_t page) {
    Menu2::Commands next;
    if (page + 1 < pages.size())
        next.addElement(make<iCommand>(T().next, [=] { showHelp(idNPC, pages, page + 1); }));
    GameCanvas::menu2()->startAt_NPC(next, pages[page], idNPC, MainObject::CAT_NPC, false, mFont::CENTER);
}

// A message stops the own character, unless it is in the middle of a blow.
void stopWalking() {
    // The dead are left alone as well as those in a blow, and before there is a player nothing
    // happens.
    const Ref<Player>& player = GameScreen::player();
    if (!player || player->Action == MainObject::AC_FIRE || player->Action == MainObject::AC_DIE) return;
    player->resetAction();
    player->posTransRoad.clear();
}

} // namespace

void ReadMessenge::Dialog_server(myReader& in) {
    int id = in.readShort(), type = in.readByte();
    std::string question = in.readUTF();
    // Captures by value, since the command runs after this handler has returned. The value sent is
    // 1 for Ok and 0 for cancel.
    auto answer = [=](const std::string& caption, int value) {
        return make<iCommand>(caption, [=] {
            MsgDialog::closeDialog();
            AutoZone2::ManualReply(id, type, value);
            GlobalService::dialog_Server(id, type, value);
        });
    };
    // Stands before the automatic replies, so the wait ends even when no dialog opens.
    GameCanvas::end_Wait();
    // AutoZone2 is asked first, and once it has taken the prompt ModManager does not see it.
    if (AutoZone2::HandlePrompt(id, type, question) || ModManager::HandleAutoRevivePrompt(id, type, question))
        return;
    Ref<iCommand> no = answer(T().cancel, 0);
    no->isWayOut = true;
    GameCanvas::start_News_Dialog(question, {answer("Ok", 1), no});
    // Has to follow the start directly: currentDialog() is taken to be the question just opened.
    AutoZone2::question() = GameCanvas::currentDialog();
    if (ModManager::isPriceOfLife(question)) Player::boxOfTheDead() = GameCanvas::currentDialog();
}

void ReadMessenge::Dialog_More_server(myReader& in) {
    int id = in.readShort(), type = in.readByte();
    std::string title = in.readUTF();
    // A field takes at least 3 bytes, one of them the byte read over below.
    GameCanvas::Strings labels(in.checkedCount(in.readByte(), 3));
    for (std::string& label : labels) {
        label = in.readUTF();
        in.readByte();
    }

    // Some servers end here, or in the middle of what stands in the fields.
    GameCanvas::Strings texts;
    // Stays 1 if the message ends early. With three labels and one text the second readUTF()
    // throws, the text already read is kept, and the dialog gets one text for three fields.
    int labelMode = 1;
    try {
        while (texts.size() < labels.size()) texts.push_back(in.readUTF());
        if (in.available() > 0) labelMode = in.readByte();
    } catch (const std::out_of_range&) {
    }
    GameCanvas::start_More_Input_Dialog(labels, make<iCommand>("OK", FormDialog::SEND), type, id, title, texts,
                                        labelMode);
}

void ReadMessenge::nap_tien(myReader& in) {
    int form = in.readShort();
    GameCanvas::Strings labels = in.readTexts(in.readByte());
    std::string send = in.readUTF(), title = in.readUTF();
    // The form number goes where Dialog_More_server() passes its type, and -1 where it passes the
    // id.
    GameCanvas::start_More_Input_Dialog(labels, make<iCommand>(send, FormDialog::TOP_UP), form, -1, title);
}

void ReadMessenge::InfoEasyFromServer(myReader& in) {
    constexpr int forPlayer = 0, forEverybody = 1;
    std::string text = in.readUTF();
    int kind = in.readByte();
    if (kind == forPlayer) {
        GameCanvas::end_Request();
        GameCanvas::addInfoChar(text);
    }
    if (kind == forEverybody) GameCanvas::addInfoCharServer(text);
}

void ReadMessenge::InfoServer_Download(myReader& in) {
    std::string text = in.readUTF(), link = in.readUTF();
    int kind = in.readByte();
    stopWalking();
    // ARENA is tested first, so a link sent with it is not used.
    if (kind == MsgDialog::ARENA)
        GameCanvas::start_Ok_Dialog(text, MsgDialog::ARENA);
    else if (link.empty())
        GameCanvas::start_Ok_Dialog(text);
    else
        GameCanvas::start_Download_Dialog(text, link);
}

void ReadMessenge::Help_From_Server(myReader& in) {
    int idNPC = in.readByte();
    // The text holds all pages, parted by a backspace character. If the NPC is not on the map, the
    // text stays unread.
    if (npcOf(idNPC)) showHelp(idNPC, Text::split(in.readUTF(), "\b"), 0);
}

void ReadMessenge::chat_npc(myReader& in) {
    if (Ref<MainObject> npc = npcOf(in.readByte())) npc->strChatPopup = in.readUTF();
}

void ReadMessenge::suckhoe(myReader& in) {
    Player::PointSucKhoe() = in.readInt();
    Player::PointArena() = in.readInt();
}

} // namespace duskhold
