#pragma once

#include "app/ListNew.h"
#include "app/MainScreen.h"
#include "platform/mVector.h"

#include <string>
#include <vector>

namespace duskhold {

class MainClan;
class MainObject;

// Friends, rankings, clans and their members: a list that the server sends page by page, over the screen before
// it. A tap chooses a row, another one opens its menu. What a menu or a question is about stays the same, whatever
// happens to the rows while it is open.
//
// The source files: List_Server (rows, scrolling and choosing), List_ServerMenus (what can be done with a row) and
// List_ServerPaint.
class List_Server final : public MainScreen {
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
    static PerTab<int64_t> friendsLoadedAt; // milliseconds; who is there changes all the time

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
    void updateList() { layOut(); }
    // The server counts the places of a ranking anew on each page. Where a page begins follows from the pages
    // before it, which the player has seen.
    int firstPlaceOf(int page) const;
    void setPlaces(int first, int count);

    bool isWindow() const override { return true; }
    void layOut() override;
    void keyBack() override { close(); }
    void paint(mGraphics& g) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;

private:
    int size() { return typeList == LIST_CLAN ? vecListClan.size() : players().size(); }
    int rowHeight() const { return typeList == LIST_ARCHE ? 70 : 50; }
    static bool isOwn(const MainObject& row);
    void select(int row);
    void close();

    // --- the menu of the chosen row ---
    void openMenu();
    void openMenuOfPlayer(const MainObject& row);
    void openMenuOfMember(const MainObject& row);
    static void openMenuOfClan(const Ref<MainClan>& clan);
    static void askToDelete(const std::string& name);
    static void deleteFriend(const std::string& name);

    // --- painting; `top` is where a row begins on the screen ---
    void paintRows(mGraphics& g);
    void paintPlayer(mGraphics& g, MainObject& row, int top, bool isChosen);
    void paintClan(mGraphics& g, const MainClan& clan, int top, bool isChosen);
    // The text of the chosen row may run; it stays beside the figure.
    void clipText(mGraphics& g, int left) const;
    std::string textOf(const MainObject& row) const;
    std::string chosenText();

    // Logical pixels of the screen.
    int x = 0, y = 0, w = 0, h = 0;
    // Its `value` is not used: a drag leaves the chosen row alone.
    ListNew list;
    int idSelect = 0;
    // By page.
    std::vector<int> firstPlaces{0};
    // How far the text of the chosen row has run.
    int xMove = 0;
};

} // namespace duskhold
