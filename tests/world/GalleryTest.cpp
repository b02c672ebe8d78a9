/*
 * Crowds the map around the own character with monsters of up to 140 kinds, some NPCs, dropped
 * things and players, lets the game run on and saves a picture. `place` finds the next cell from
 * the length of `shown`, and `show` moves an object there and appends it, so the grid fills in the
 * order of the calls. While the game runs, the list of the screen is filled from `shown` again and
 * again, which keeps the crowd as it was laid out.
 */
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "login/Playing.h"
#include "world/Item_Drop.h"
#include "world/MonsterKinds.h"
#include "world/NPC.h"
#include "world/Other_Players.h"
#include "world/Player.h"

namespace duskhold::test {
namespace {

// Everything that can stand on a map, side by side: standing, walking, in trouble.
TEST(GalleryTest, EverythingOnAMapCanBeSeen) {
    GameServer server;
    Playing playing(server);
    constexpr int cell = 54, columns = 9; // logical pixels
    Ref<Player> own = GameScreen::player();
    std::vector<Ref<MainObject>> shown;
    auto place = [&] {
        const int index = static_cast<int>(shown.size());
        // 216 is 4 * 54, so the fifth of the nine columns is level with the own character. Object
        // 13 stands at his x and at y - 90 + 54, 36 pixels above him.
        return std::pair{own->x - 216 + index % columns * cell, own->y - 90 + index / columns * cell};
    };
    auto show = [&](const Ref<MainObject>& object) {
        std::tie(object->x, object->y) = place();
        object->toX = object->x;
        object->toY = object->y;
        shown.push_back(object);
    };

    for (int kind = 0; kind < 140; ++kind) {
        auto& objects = GameScreen::Vecplayers();
        const int before = objects.size();
        auto [x, y] = place();
        MainMonster::createMonster(500 + kind, x, y, kind);
        // A kind may add nothing to the list. Where it has grown, the new monster is the last
        // element, at index `before`.
        if (objects.size() == before) continue;
        Ref<MainObject> monster = objects.elementAt(before);
        monster->isServerControl = true; // it stays
        show(monster);
    }
    for (int picture : {0, 1, 2, 11}) show(make<NPC>("npc", "", -1, picture, 0, 0, 0, 0, 4));
    for (int category : {MainObject::CAT_ITEM, MainObject::CAT_POTION, MainObject::CAT_MATERIAL})
        show(make<Item_Drop>(7, category, "thing", 0, 0, 1, 3));
    for (int look = 0; look < 8; ++look) {
        auto person = make<Other_Players>(900 + look, MainObject::CAT_PLAYER, "somebody", 0, 0);
        person->clazz = static_cast<int8_t>(look % 4);
        person->head = 0;
        person->eye = person->EyeMain = 8 + look % 4;
        person->body = person->leg = person->hair = look % 4;
        person->weaponType = 0;
        person->hat = -1;
        person->hp = person->maxHp = 100;
        person->Direction = look % 4;
        if (look == 4) person->isTanHinh = true;
        if (look == 5) person->Action = MainObject::AC_DIE;
        if (look == 6) person->addChat("Xin chào!", false);
        if (look == 7) person->typePk = 3;
        show(person);
    }
    playing.until([&, tick = 0]() mutable {
        auto& objects = GameScreen::Vecplayers();
        // Throws out the gallery along with the strangers, so that adding it again makes no
        // duplicates and brings back what the game has removed.
        objects.removeIf([&](const Ref<MainObject>& object) { return object != own; });
        for (const auto& object : shown) objects.addElement(object);
        return ++tick > 900;
    });
    for (const auto& object : shown)
        EXPECT_TRUE(object->typeObject != MainObject::CAT_MONSTER || object->isLuaThieng() || object->hOne > 1)
            << object->name;
    playing.stage.shoot("gallery");

    // Its owner sees how far a sacred fire reaches.
    std::erase_if(shown, [](const Ref<MainObject>& object) { return !object->isLuaThieng(); });
    // Exactly one of the kinds has to be a sacred fire; shown[0] below needs it.
    ASSERT_EQ(shown.size(), 1U);
    shown[0].as<MainMonster>()->nameowner = own->name;
    playing.until([&, tick = 0]() mutable {
        GameScreen::Vecplayers().removeIf([&](const Ref<MainObject>& object) { return object != shown[0]; });
        return ++tick > 20;
    });
    playing.stage.shoot("sacred-fire");
}

} // namespace
} // namespace duskhold::test
