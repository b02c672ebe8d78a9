#include "social/List_Server.h"

#include "social/MainClan.h"
#include "world/MainObject.h"

namespace duskhold {

PerTab<mVector<Ref<MainObject>>> List_Server::vecMyFriend;
PerTab<bool> List_Server::isLoadFriend;

Ref<List_Server> List_Server::gI() {
    static PerTab<Ref<List_Server>> me;
    if (!me()) me() = make<List_Server>();
    return me();
}

void List_Server::setList(int type, const std::string& name, int newPage) {
    typeList = type;
    nameList = name;
    page = newPage;
    updateList();
}

void List_Server::updateList() {}
void List_Server::doSetCaption() {}

} // namespace duskhold
