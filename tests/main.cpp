#include <cstdlib>
#include <filesystem>
#include <gtest/gtest.h>

namespace {

// Every test has the data folder of a player who starts for the first time.
class FreshDataFolder : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        std::string name = (std::filesystem::temp_directory_path() / "duskhold-test-XXXXXX").string();
        if (!mkdtemp(name.data())) throw std::runtime_error("no folder for the test");
        folder = name;
        setenv("DUSKHOLD_DATA", name.c_str(), true);
    }
    void OnTestEnd(const testing::TestInfo&) override { std::filesystem::remove_all(folder); }

    std::filesystem::path folder;
};

} // namespace

int main(int count, char** arguments) {
    testing::InitGoogleTest(&count, arguments);
    testing::UnitTest::GetInstance()->listeners().Append(new FreshDataFolder);
    return RUN_ALL_TESTS();
}
