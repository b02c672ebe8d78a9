// NPCs, their menus and their quests.
#include "handlers/ReadMessenge.h"

#include "app/GameCanvas.h"
#include "app/Menu2.h"

namespace duskhold {

void ReadMessenge::npcBig(myReader&) {}
void ReadMessenge::onReceiveInfoQuest(myReader&) {}

void ReadMessenge::Dynamic_Menu(myReader& in) {
    int idNpc = in.readShort(), idMenu = in.readByte();
    GameCanvas::Strings captions = in.readTexts(std::max(in.readByte(), 0));
    std::string title = in.readUTF();
    GameCanvas::menu2()->setinfoDynamic(captions, Menu2::CENTER, idMenu, idNpc, title);
}

} // namespace duskhold
