#include "automation/PlayerRenderDiagnostics.h"

#include "world/MainObject.h"

namespace duskhold {

void PlayerRenderDiagnostics::ReportState(std::string_view) {}
void PlayerRenderDiagnostics::ReportFailure(const Ref<MainObject>&, const std::exception&) {}

} // namespace duskhold
