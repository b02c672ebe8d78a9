#pragma once

#include "automation/AutoZone2State.h"
#include "automation/Zone2BudgetStore.h"
#include "platform/Object.h"
#include "platform/PerTab.h"

#include <array>
#include <filesystem>
#include <string>
#include <string_view>

namespace duskhold {

class MainDialog;
class Player;

// Enters the second area of a map by itself, for which the server wants to be paid, and pays within a limit for
// each day.
class AutoZone2 {
public:
    static constexpr std::array BuyLimits{1, 2, 3, 5, 10}, GemLimits{5, 10, 15, 25, 50};
    // The price of one entry.
    static constexpr int gemsPerBuy = 5;

    // --- what the player set ---
    static PerTab<bool> Enabled;
    // Asks again when the time is over.
    static PerTab<bool> Renew;
    static PerTab<bool> AutoPay;
    // For each day.
    static PerTab<int> MaxBuys, MaxGems;

    static PerTab<AutoZone2State> State;
    // The character is on its way: fighting and looting wait. Not for the answer of a player who is away.
    static bool Busy();

    static void Load();
    static void Save();
    static void Tick();

    // Whether a question of the server has been dealt with.
    static bool HandlePrompt(int id, int type, const std::string& text);
    // The last question of the server that the player was shown.
    static PerTab<Weak<MainDialog>> question;
    // He answers it.
    static void ManualReply(int id, int type, bool yes);
    // The player chooses an area.
    static void ManualArea(int area);
    static void ShowMenu();

    static bool IsPaidMap(int id);
    static bool IsKnownPaymentPrompt(std::string_view text);

    // --- the day's spending of the own character ---
    static PerTab<Zone2BudgetStore::Spending> spending;
    // Takes over what this character has spent today.
    static void Bind();
    // Whether one more entry may be paid for. Never when it is not known what was spent.
    static bool FitsBudget();
    static std::filesystem::path BudgetPath();
    // In Vietnam, as yyyymmdd.
    static int Today();

private:
    static void follow();
    static bool buy();
    static void request(Player& player);
};

} // namespace duskhold
