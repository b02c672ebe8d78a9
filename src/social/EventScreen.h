#pragma once

#include "app/ListNew.h"
#include "app/MainScreen.h"
#include "platform/mVector.h"

#include <string>

namespace duskhold {

// A notification: somebody wrote, or asks something. Its sender and its kind identify it.
struct MainEvent : Object {
    // Kinds: chat; asked for friendship, into a party, to trade, to a duel, into a clan.
    static constexpr int CHAT = 0, KET_BAN = 1, PARTY = 2, BUY_SELL = 3, THACH_DAU = 4, MOI_VAO_CLAN = 5;

    MainEvent(int IDCmd, std::string name, std::string content)
        : IDCmd(IDCmd), nameEvent(std::move(name)), contentEvent(std::move(content)) {}

    int IDCmd; // the kind
    std::string nameEvent, contentEvent;
    int numThachDau = 0; // what a duel is about
    bool isNew = true;
};

// The notification centre: what the player has missed, with the answers.
class EventScreen final : public MainScreen {
public:
    // All of them, oldest first, and those that wait to be shown over the game. The inbox comes first and stays.
    static PerTab<mVector<Ref<MainEvent>>> vecListEvent, vecEventShow;

    // The selected row; -1 for none.
    int idSelect = -1;

    // Of the window, logical pixels.
    static int width();

    // Adds a notification, or renews the one from the same sender. What the player sees at once is no news.
    void addEvent(const std::string& name, int type, const std::string& content, int numThachdau = 0,
                  bool isSeen = false);
    // The notification of this sender and kind, in either list; empty when there is none.
    static Ref<MainEvent> setEvent(const std::string& name, int type);
    static Ref<MainEvent> setEventShow(const std::string& name, int type);
    // Its row, or -1.
    static int setIndexEvent(const std::string& name, int type);
    // It is over: it leaves both lists.
    static void remove(const std::string& name, int type);
    // Takes up a challenge: the duel begins at once, on the map.
    static void fight(const std::string& name);
    // What was asked over another line can't be answered any more.
    static void forgetInvitations();

    // Opens or asks what the notification is about; with `isre` deletes it instead.
    void doEvent(bool isre, const Ref<MainEvent>& mevent);

    using MainScreen::Show;
    void Show(Ref<MainScreen> last) override;

    bool isWindow() const override { return true; }
    void layOut() override;
    void paint(mGraphics& g) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;
    void keyBack() override;

private:
    void forgetOldest();
    void chooseSelected();
    void paintRow(mGraphics& g, int row) const;

    int xDia = 0, yDia = 0, hDia = 0;
    ListNew list;
};

} // namespace duskhold
