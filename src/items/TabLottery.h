#pragma once

#include "items/TabShopNew.h"

#include <string_view>

namespace duskhold {

class MainEffect;

// The game of cups: the player chooses a reward, watches the cups change places, and picks one.
//
// The source files: TabLottery (the game), TabLotteryAuto (it plays by itself) and TabLotteryPaint.
class TabLottery final : public TabShopNew {
public:
    TabLottery(const std::string& name, Item::Items rewards);

    void init() override;
    void layOut() override;
    void backTab() override;
    void paint(mGraphics& g) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;

    // --- the server's answers, for the game that was opened last ---
    // The reward lies under this cup: the game begins. A cup outside the row changes nothing.
    static void beginDrawing(int cup);
    // What the pick has won, and where the reward was.
    static void showResult(bool isWin, int cup);

    // --- the game plays by itself ---
    // In every tick, whatever is open: ends that when the player has left the page.
    static void CheckAutoContext();
    // Whether this present belongs to it, so that no dialog shows it.
    static bool HandlesAutoReward(std::string_view title, bool isLottery);
    bool AutoEnabled() const { return autoEnabled; }

private:
    static constexpr int cups = 5, none = -1;
    // Where the middle of a cup is, from that of the page.
    struct Place {
        int x, y;
    };
    static constexpr std::array<Place, cups> places{{{-52, -16}, {-32, 45}, {32, 45}, {52, -16}, {0, -52}}};
    static Place onScreen(Place place);
    static float distance(Place from, Place to);

    // Each leads to the next one; the last one also back to Hiding, when the player goes on for the same reward.
    enum Stage {
        Rewards,   // one is chosen
        Hiding,    // it goes under its cup
        Ready,     // to begin
        Shuffling, // the cups change places
        Guessing,  // the player picks a cup
        Opened     // that one is open; the answer may still be on its way
    };

    void act() override { play(); }
    void setButtons() override;
    void play();
    void start();
    void pick(int cup);
    void moveCups();
    void chooseMove();
    void paintCups(mGraphics& g);
    void paintCup(mGraphics& g, int cup);
    Place cupPlace(int cup) const;

    // --- TabLotteryAuto.cpp ---
    void switchAuto();
    void StopAuto(const std::string& reason);
    void UpdateAuto();
    void OnLotteryReply();
    bool IsCurrentLottery() const;
    bool HasAutoTicket() const;

    static PerTab<Weak<TabLottery>> activeLottery;

    Stage stage = Rewards;
    int luckyNumber = none; // the cup with the reward, once it is known
    bool isWin = false;
    int selectNumber = none;     // the picked cup
    int curSelectPointerIdx = 0; // the cup that the keys choose

    // Two or four cups on their way to each other's places, in pairs, and how far they have come; pixels and
    // pixels in a tick.
    std::vector<int> ranIdx;
    float travelled = 0, velocity = 0;
    int moveCount = 0;
    mVector<Ref<MainEffect>> vecEffEnd;

    bool autoEnabled = false;
    // Milliseconds since 1970: when it goes on, until when an answer has to come (0 while none is due), and until
    // when presents belong to it.
    int64_t autoAt = 0, autoDeadline = 0, autoRewardUntil = 0;
};

} // namespace duskhold
