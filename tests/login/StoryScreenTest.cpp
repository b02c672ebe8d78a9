/*
 * Plays the story screen tick by tick and checks when it gives way to the game: by itself after
 * the last page, or early at a key press. Each story is told on a new screen, so it starts from
 * its first page.
 */
#include "login/StoryScreen.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"

#include "app/Client.h"
#include "items/MainQuest.h"
#include "platform/mFont.h"
#include "tabs/Keys.h"
#include "texts/T.h"

namespace duskhold {
namespace {

void tellStory() {
    GameCanvas::story() = make<StoryScreen>();
    GameCanvas::story()->setContent();
    GameCanvas::story()->Show();
}

TEST(StoryScreenTest, ScrollsThroughItsPagesAndBeginsTheGame) {
    constexpr struct {
        Language language;
        std::size_t pages;
    } cases[] = {
        {Language::Vietnamese, 2}, {Language::English, 3}, {Language::Indonesian, 3}, {Language::Spanish, 3}};
    for (auto [language, pages] : cases) {
        test::Client client;
        setLanguage(language, true);
        constexpr int lines = 4;
        for (std::size_t page = 0; page < pages; ++page) {
            // The tick count below relies on each page wrapping to exactly four lines at width
            // 220.
            const auto text = mFont::tahoma_7b_white.splitFontArray(T().story.at(page), 220);
            EXPECT_EQ(text.size(), lines) << testing::PrintToString(text);
        }
        // Two pages take 2 * (4 * hText + 181) = 8 * hText + 362 ticks. A page more or less than
        // the table says would move the end.
        const int ticks = int(pages) * (lines * GameCanvas::hText + 180 + 1);
        tellStory();
        // Stopping one tick short pins the end to the exact tick.
        client.tick(ticks - 1);
        EXPECT_EQ(GameCanvas::currentScreen(), GameCanvas::story());
        client.tick();
        EXPECT_EQ(GameCanvas::currentScreen(), GameCanvas::game());
    }
}

TEST(StoryScreenTest, CanBeSkipped) {
    test::Client client;
    test::Keys keys;
    client.stage.host.loop.add(keys);
    for (host::Key key : {host::Key::Return, host::Key::Escape}) {
        tellStory();
        // Less than the 181 ticks and more that one page needs, so only the key can end the story
        // here.
        client.tick(150);
        client.stage.shoot("story");
        client.press(key);
        client.tick();
        EXPECT_EQ(GameCanvas::currentScreen(), GameCanvas::game());
    }
    // The keys are destroyed before the client, so the loop must let go of them first.
    client.stage.host.loop.remove(keys);
}

// Whoever waits for the newcomer may still be on his way from the server.
TEST(StoryScreenTest, BeginsTheGameHoweverOftenItIsSkipped) {
    constexpr int patience = 100, haste = 10; // ticks
    test::Client client;
    test::Keys keys;
    client.stage.host.loop.add(keys);
    MainQuest::vecQuestList().addElement(make<MainQuest>());
    tellStory();
    client.tick(20);
    // Presses Return ten times, at 0, 10, up to 90. With the 20 ticks before, that makes 120,
    // still too few for the story to end unaided.
    for (int ticks = 0; ticks < patience; ticks += haste) {
        client.press(host::Key::Return);
        client.tick(haste);
    }
    EXPECT_EQ(GameCanvas::currentScreen(), GameCanvas::game());
    client.stage.host.loop.remove(keys);
}

} // namespace
} // namespace duskhold
