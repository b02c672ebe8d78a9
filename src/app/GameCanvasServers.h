#pragma once

#include "platform/PerTab.h"

#include <string>
#include <vector>

namespace duskhold {

// Where a tab plays, and its login.
namespace GameCanvas {

// --- game servers and login ---
struct Server {
    std::string name, host;
    int port;
    // 0 Vietnamese, others English.
    int language;
};
extern PerTab<std::vector<Server>> listServer;
extern PerTab<int> IndexServer;
// Records keep the first two rows exchanged.
int SwapBundledServerIndex(int index);
// The chosen server speaks Vietnamese, else English.
extern PerTab<bool> isVN_Eng;
// Versions of the stored pictures and character parts; -1 without any.
extern PerTab<int> IndexRes, IndexCharPar;
// Takes them over from the records.
void loadVersions();
// Whether the server offers to buy coins.
extern PerTab<int> naptien;
// Connects to the chosen server.
void connect();

} // namespace GameCanvas

} // namespace duskhold
