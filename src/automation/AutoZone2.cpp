#include "automation/AutoZone2.h"

namespace duskhold {

PerTab<bool> AutoZone2::Enabled, AutoZone2::Renew, AutoZone2::AutoPay;
PerTab<int> AutoZone2::MaxBuys = 1, AutoZone2::MaxGems = gemsPerBuy;
PerTab<AutoZone2State> AutoZone2::State;
PerTab<Zone2BudgetStore::Spending> AutoZone2::spending;

void AutoZone2::Load() {}
void AutoZone2::Save() {}
void AutoZone2::Tick() {}
bool AutoZone2::HandlePrompt(int, int, const std::string&) { return false; }
void AutoZone2::ManualReply(int, int, bool) {}
void AutoZone2::ManualArea(int) {}
void AutoZone2::ShowMenu() {}
bool AutoZone2::IsPaidMap(int) { return false; }
bool AutoZone2::IsKnownPaymentPrompt(std::string_view) { return false; }
void AutoZone2::Bind() {}
bool AutoZone2::FitsBudget(int, int, int, int) { return false; }
void AutoZone2::SaveBudget() {}
std::filesystem::path AutoZone2::BudgetPath() { return {}; }
int AutoZone2::Today() { return 0; }

} // namespace duskhold
