/*
 * Covers the change of maps and opens the game when everything has arrived. Show puts the
 * connection logic into its loading state, and update waits for the map, the skills and the saved
 * beginning. enterMap then goes over to playing, shows the story or the game, reports to the
 * server and starts the music.
 */
#include "game/LoadMapScreen.h"

#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "automation/PlayerRenderDiagnostics.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/MainRMS.h"
#include "game/PaintInfoGameScreen.h"
#include "login/LoginScreen.h"
#include "login/SelectCharScreen.h"
#include "login/StoryScreen.h"
#include "net/GlobalLogicHandler.h"
#include "net/GlobalService.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "platform/mSound.h"
#include "skills/EffectMonster.h"
#include "social/MainHelp.h"
#include "world/Player.h"

namespace duskhold {

PerTab<bool> LoadMapScreen::isNextMap;

namespace {

// The music of each map; the others have that of a village.
constexpr int8_t mMusic[] = {
    // clang-format off
    2, 0, 3, 2, 3, 2, 6, 2, 2, 2, 6, 5, 5, 5, 6, 4, 4, 3, 6, 8, 8, 8, 8, 8, 8, 4, 4,
    4, 6, 3, 3, 3, 6, 1, 1, 1, 5, 5, 5, 5, 5, 5, 8, 8, 8, 8, 5, 6, 5, 5, 5, 2, 5,
    // clang-format on
};

} // namespace

void LoadMapScreen::Show() {
    MainScreen::Show();
    GlobalLogicHandler::become(GlobalLogicHandler::State::Loading);
    PaintInfoGameScreen::timeChange() = 0;
}

void LoadMapScreen::update() {
    // The three may arrive in any order, since the test is repeated with each update.
    if (isNextMap() && isLoadSkill && MainRMS::isLoadBegin()) enterMap();
}

void LoadMapScreen::enterMap() {
    constexpr int health = 59; // asks for the points of health
    GlobalLogicHandler::become(GlobalLogicHandler::State::Playing);
    MainHelp& help = *GameScreen::help();
    // If the story is shown, showGame is not run here, and with it neither the resets of the
    // player nor the MapShown event.
    if (help.setStep_Next(0, -5)) {
        GameCanvas::story() = make<StoryScreen>();
        GameCanvas::story()->setContent();
        GameCanvas::story()->Show();
    } else {
        showGame();
    }
    // MainRMS::setLoadHelp held this step back because the game was not in front. The flag is
    // cleared so that the next map does not advance the tutorial again.
    if (isLoadHelp) help.setNext();
    isLoadHelp = false;
    SelectCharScreen::isSelectOk() = true;
    GlobalService::Ok_Change_Map();
    GlobalService::send_cmd_server(health);
    EffectMonster::listEffectMonster().removeAllElements();
    PlayMusicLang();
}

void LoadMapScreen::showGame() {
    constexpr int appearance = 58; // an effect
    Player& player = *GameScreen::player();
    // Movement and road belong to the map before, and their places mean nothing on the new one.
    player.resetMove();
    player.posTransRoad.clear();
    player.resetAction();
    GameScreen::RestoreLocalPlayerAfterTransition();
    PlayerRenderDiagnostics::ReportState("scene-ready");
    GameCanvas::game()->Show();
    GameScreen::checkRemoveImage();
    // Settings that came while another screen was in front are told of here, because setLoadAuto
    // leaves them alone until the game is shown.
    MainRMS::tellOfAuto();
    GameCanvas::hLoad() = GameCanvas::h() / 4 * 3;
    PaintInfoGameScreen::setNameMap();
    if (isTele) {
        GameScreen::addEffectKill(appearance, player, player);
        player.isTanHinh = true;
    }
    MainHelp::onEvent(MainHelp::Event::MapShown);
}

void LoadMapScreen::PlayMusicLang() {
    int idMap = GameCanvas::loadmap()->idMap;
    mSound::stopSoundAll();
    // Maps 0 to 52 are in the table; map 2 plays number 3. An idMap of -1, its value before a map
    // is known, gets the village music.
    bool isKnown = idMap >= 0 && idMap < int(std::size(mMusic));
    mSound::playMus(isKnown ? int{mMusic[idMap]} : int{mSound::MUSIC_LANG});
}

void LoadMapScreen::paint(mGraphics& g) {
    constexpr int side = 16, steps = 12, centre = mGraphics::HCENTER | mGraphics::VCENTER;
    g.setColor(0);
    g.fillRect(0, 0, GameCanvas::w(), GameCanvas::h());
    const Ref<mImage>& logo = LoginScreen::logo();
    // Measured from the middle of the screen, though the logo sits 16 higher. With a middle of 120
    // and a logo 100 high, the logo ends at 154, the turning picture is centred at 161 and the
    // number starts at 174.
    int belowLogo = GameCanvas::hh() + mImage::getImageHeight(logo) / 2;
    g.drawImage(logo, GameCanvas::hw(), GameCanvas::hh() - 16, centre);
    // Twelve pictures lie below each other, one per tick: tick 30 shows number 6, at y = 96.
    g.drawRegion(imgLoadImg(), 0, GameCanvas::gameTick() % steps * side, side, side, 0, GameCanvas::hw(),
                 belowLogo - 9, centre);
    if (int seconds = GlobalLogicHandler::secondsLeft())
        mFont::tahoma_7_white.drawString(g, std::to_string(seconds), GameCanvas::hw(), belowLogo + 4,
                                         mFont::CENTER);
}

} // namespace duskhold
