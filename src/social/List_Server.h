#pragma once

#include "app/MainScreen.h"
#include "platform/mVector.h"

#include <string>

namespace duskhold {

class MainClan;
class MainObject;

// Friends, rankings, clans and their members: a list that the server sends page by page.
class List_Server : public MainScreen {
public:
    // What is listed: friends, a ranking, players with a long text, clans, members of the own clan, members of
    // another one, opponents for a duel.
    static constexpr int FRIEND = 0, LIST_TOP = 1, LIST_ARCHE = 2, LIST_CLAN = 3, LIST_MEM_CLAN = 4,
                         LIST_MEM_OTHER_CLAN = 5, LIST_THI_DAU = 6;
    // A page number: the list has one page only.
    static constexpr int NO_PAGES = 99;

    static Ref<List_Server> gI();

    // The friends, as soon as the server has sent them.
    static PerTab<mVector<Ref<MainObject>>> vecMyFriend;
    static PerTab<bool> isLoadFriend;

    // The rows: clans for LIST_CLAN, else characters. A row with the place -1 stands for a gap.
    mVector<Ref<MainObject>> vecListServer;
    mVector<Ref<MainClan>> vecListClan;
    // The characters that are listed. The list of friends is vecMyFriend itself, so that new ones appear in it.
    mVector<Ref<MainObject>>& players() { return typeList == FRIEND ? vecMyFriend() : vecListServer; }

    int typeList = FRIEND;
    std::string nameList; // the title
    int page = NO_PAGES;  // from 0; below 0 the last one

    // Lays the window out for new rows, which stand in their list already; Show() follows.
    void setList(int type, const std::string& name, int page);
    // The same for rows that came or went while the list is shown.
    void updateList();

    void doSetCaption();
};

} // namespace duskhold
