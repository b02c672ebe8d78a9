#include "automation/Zone2BudgetStore.h"

namespace duskhold {

Zone2BudgetStore::Spending Zone2BudgetStore::Read(const std::filesystem::path&, int) { return {}; }
void Zone2BudgetStore::Save(const std::filesystem::path&, int, Spending) {}

} // namespace duskhold
