#include "net/GlobalService.h"

#include "net/Session_ME.h"
#include "platform/myWriter.h"

namespace duskhold {

void GlobalService::send_cmd_server(int cmd) { Session_ME::sendMessage({int8_t(cmd), {}}); }

void GlobalService::Dynamic_Menu(int idNPC, int idMenu, int index) {
    myWriter out;
    out.writeShort(idNPC);
    out.writeByte(idMenu);
    out.writeByte(index);
    Session_ME::sendMessage({DYNAMIC_MENU, out.takeData()});
}

} // namespace duskhold
