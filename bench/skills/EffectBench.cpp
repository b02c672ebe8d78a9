/*
 * Times a tick and a frame of 300 running skill effects, without a server or a login. Battle puts
 * the needed state of the client in place by hand: screen size, current screen, map and people.
 * Each tick starts new effects for those that have ended and updates both lists of EffectManager;
 * a frame paints both lists when the loop asks for a repaint.
 */
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/MainScreen.h"
#include "bench/Paint.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/LoadMapScreen.h"
#include "host/Host.h"
#include "platform/CRes.h"
#include "platform/CreateImageStatic.h"
#include "platform/mGraphics.h"
#include "platform/mSystem.h"
#include "skills/EffectManager.h"
#include "skills/EffectSkillTable.h"
#include "world/MainObject.h"

#include <benchmark/benchmark.h>

namespace duskhold {
namespace {

// 300 skill effects of all codes, among a hundred people on a screen of 1024 by 600.
class Battle : host::Component {
public:
    static constexpr int width = 1024, height = 600, people = 100, effects = 300;

    Battle() {
        machine.loop.add(*this);
        GameCanvas::w() = width;
        GameCanvas::h() = height;
        GameCanvas::currentScreen() = make<MainScreen>();
        CreateImageStatic::LoadImage();
        auto map = make<LoadMap>();
        // An empty square of 50 by 50 tiles, every cell of type 0.
        map->mapW = map->mapH = 50;
        map->maxWMap = map->maxHMap = 50 * LoadMap::wTile;
        map->mapType.assign(std::size_t(map->mapW) * map->mapH, 0);
        GameCanvas::loadmap() = map;
        LoadMapScreen::isNextMap() = true;
        // Even ids become players and odd ones monsters, 50 of each; begin() relies on this to
        // find its pairs.
        for (int id = 0; id < people; ++id) {
            auto someone = make<MainObject>(id, id % 2 ? MainObject::CAT_MONSTER : MainObject::CAT_PLAYER, "An",
                                            CRes::random(width), CRes::random(height));
            someone->hp = someone->maxHp = 1'000'000;
            GameScreen::Vecplayers().addElement(someone);
        }
        // The first tick starts all 300 effects at once; the others let them run on before
        // anything is measured.
        for (int i = 0; i < 50; ++i) tick();
    }
    // Leaves the loop while the machine, a member, still exists.
    ~Battle() override {
        machine.loop.remove(*this);
        TabState::empty(0);
    }

    // Does by hand the part of the game's update that effects depend on: the tick count, the time
    // and the two lists. The number of effects is brought back to 300 before the update, so each
    // tick has the same load to begin with.
    void tick() {
        TabScope tick(0);
        ++GameCanvas::gameTick();
        GameCanvas::timeNow() = mSystem::currentTimeMillis();
        while (running() < effects) begin();
        EffectManager::hiEffects().updateAll();
        EffectManager::lowEffects().updateAll();
        // Nothing else here empties this list, so whatever the effects add would pile up through
        // the run.
        GameScreen::VecNum().removeAllElements();
    }
    void nextFrame() { bench::paint(machine); }

private:
    static int running() { return EffectManager::hiEffects().size() + EffectManager::lowEffects().size(); }

    void begin() {
        // Goes round all codes from where the last call stopped, back to 0 after the last one, and
        // passes over those without a setUp and the one named here.
        do code = (code + 1) % (EffectSkill::EFF_TRU_THANH_2 + 1);
        while (!EffectSkillTable::row(code).setUp || code == EffectSkill::EFF_PHAO_THANH);
        // A draw of 7 and one of 9 give player 14 and monster 19. The parity has to match the
        // category, since the objects found are used without a check.
        const int from = CRes::random(people / 2) * 2, to = CRes::random(people / 2) * 2 + 1;
        GameScreen::addEffectKill(code, *MainObject::get_Object(from, MainObject::CAT_PLAYER),
                                  *MainObject::get_Object(to, MainObject::CAT_MONSTER), 1);
    }
    void gui(host::GuiEvent& event) override {
        if (event.kind != host::GuiEvent::Kind::Repaint) return;
        mGraphics g;
        // The low effects come first, so the high ones lie over them.
        EffectManager::lowEffects().paintAll(g);
        EffectManager::hiEffects().paintAll(g);
    }
    static bool prepare() {
        setenv("SDL_VIDEODRIVER", "dummy", false);
        setenv("SDL_AUDIODRIVER", "dummy", false);
        setenv("DUSKHOLD_RESOURCES", DUSKHOLD_TEST_RESOURCES, false);
        return true;
    }

    // Members are built in the order of their declaration, so this one sets the environment before
    // the machine below it starts.
    const bool isPrepared = prepare();
    host::Host machine{{{}, "Bench", width, height, false}};
    TabScope tab{0};
    int code = 0;
};

void tickOfSkillEffects(benchmark::State& state) {
    Battle battle;
    for (auto _ : state) battle.tick();
}
BENCHMARK(tickOfSkillEffects)->Unit(benchmark::kMicrosecond);

void frameOfSkillEffects(benchmark::State& state) {
    Battle battle;
    for (auto _ : state) battle.nextFrame();
}
BENCHMARK(frameOfSkillEffects)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace duskhold
