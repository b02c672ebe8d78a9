/*
 * Turns the build's DUSKHOLD_TEST_RESOURCES setting into a filesystem path.
 */
#include "Folders.h"

namespace duskhold::test {

std::filesystem::path resourceFolder() { return DUSKHOLD_TEST_RESOURCES; }

} // namespace duskhold::test
