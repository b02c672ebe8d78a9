/*
 * Finds objects of the map by number, measures distances between them and tells whether they are
 * within the view. The look-ups share one search over GameScreen::Vecplayers and differ in the end
 * where it starts and in the test that it applies. present goes through get_Object and turns away
 * a result that is marked for removal. The data that the objects of a tab share is defined here
 * too.
 */
#include "world/MainObject.h"

#include "app/Camera.h"
#include "app/GameCanvasMeasures.h"
#include "app/MainScreen.h"
#include "game/GameScreen.h"
#include "platform/CRes.h"
#include "texts/T.h"

namespace duskhold {

PerTab<Ref<mImage>> MainObject::imgCapchar;
PerTab<mVector<std::string>> MainObject::vecCapchar;
PerTab<std::string> MainObject::strCapchar;
PerTab<std::vector<std::string>> MainObject::strHelpNPC;
PerTab<int> MainObject::StepHelpServer;
PerTab<std::vector<int16_t>> MainObject::idMaterialHopNguyenLieu;
PerTab<std::vector<int8_t>> MainObject::ID_HAIR_NO_HAT;
PerTab<bool> MainObject::hideEff;

namespace {
// The server's messages carry ids of 16 bits.
bool isSameId(int one, int other) { return static_cast<int16_t>(one) == static_cast<int16_t>(other); }

// GameScreen::Vecplayers begins with who is drawn first, behind the others.
enum class Choice { InFront, Behind };

// The first match that stays ends the search, while the first one that is leaving is only
// remembered, so one that stays wins wherever it stands in the list. Null entries are skipped. An
// empty list makes last -1, and the result is null.
template <class IsIt> Ref<MainObject> find(Choice choice, IsIt isIt) {
    const auto& objects = GameScreen::Vecplayers();
    const int last = objects.size() - 1;
    Ref<MainObject> leaving;
    for (int i = 0; i <= last; ++i) {
        const Ref<MainObject> object = objects.elementAt(choice == Choice::InFront ? last - i : i);
        if (!object || !isIt(*object)) continue;
        if (!object->isLeaving()) return object;
        if (!leaving) leaving = object;
    }
    return leaving;
}
} // namespace

MainObject::MainObject() { nameGiaotiep = T().giaotiep; }

// The target starts out equal to the position, so a new object has nowhere to walk to.
MainObject::MainObject(int ID, int type, const std::string& name, int x, int y) : MainObject() {
    this->ID = ID;
    this->name = name;
    typeObject = static_cast<int8_t>(type);
    this->x = toX = x;
    this->y = toY = y;
}

void MainObject::paint(mGraphics&) {}

Ref<MainObject> MainObject::get_Object(int ID, int kind) {
    // Only the low 16 bits of the numbers count, so 65535 finds an object whose ID is -1. For
    // CAT_NPC the second test asks isNPC instead of typeObject.
    return find(Choice::InFront, [&](const MainObject& object) {
        return (object.typeObject == kind && isSameId(object.ID, ID)) ||
               (kind == CAT_NPC && object.isNPC() && isSameId(object.getIDnpc(), ID));
    });
}

Ref<MainObject> MainObject::get_Item_Object(int ID, int kind) {
    return find(Choice::Behind,
                [&](const MainObject& object) { return object.typeObject == kind && isSameId(object.ID, ID); });
}

Ref<MainObject> MainObject::get_Item_Object(int ID) {
    return find(Choice::Behind, [&](const MainObject& object) { return isSameId(object.ID, ID); });
}

Ref<MainObject> present(int ID, int kind) {
    Ref<MainObject> object = MainObject::get_Object(ID, kind);
    return object && !object->isRemove ? object : nullptr;
}

mVector<Ref<MainObject>> MainObject::vectorObjectNear() const {
    constexpr int reach = 30;
    mVector<Ref<MainObject>> near;
    for (const auto& other : GameScreen::Vecplayers()) {
        if (!other || other == this || other->isMainChar() || other->typeObject != CAT_PLAYER) continue;
        // The other player is measured from half his height above his feet: with hOne 40, one who
        // stands 30 pixels further down is 10 away.
        if (getDistance(x, y, other->x, other->y - other->hOne / 2) <= reach) near.addElement(other);
    }
    return near;
}

void MainObject::resetDirection(MainObject& from, const MainObject& to) {
    int dx = from.x - to.x, dy = from.y - to.y;
    // The longer axis decides and a tie goes to the vertical one: dx -10 and dy 10 give DIR_UP. On
    // the same spot the result is DIR_DOWN.
    if (std::abs(dy) < std::abs(dx))
        from.Direction = dx <= 0 ? DIR_RIGHT : DIR_LEFT;
    else
        from.Direction = dy > 0 ? DIR_UP : DIR_DOWN;
}

// Widened before multiplying, since 50000 * 50000 would already overflow a 32-bit int.
int MainObject::getDistance(int dx, int dy) { return CRes::sqrt(int64_t{dx} * dx + int64_t{dy} * dy); }

bool MainObject::isInScreen(const MainObject& object) {
    const Camera& view = MainScreen::cameraMain();
    // As y is at the feet, the lower margin is the larger one: with hOne 40, feet up to 60 pixels
    // below the view still count.
    return object.x >= view.xCam - object.wOne && object.x <= view.xCam + GameCanvas::w() + object.wOne &&
           object.y >= view.yCam - object.hOne && object.y <= view.yCam + GameCanvas::h() + object.hOne * 3 / 2;
}

bool MainObject::setIsInScreen(int x, int y, int wOne, int hOne) {
    const Camera& view = MainScreen::cameraMain();
    return x >= view.xCam - wOne && x <= view.xCam + GameCanvas::w() + wOne && y >= view.yCam - hOne / 2 &&
           y <= view.yCam + GameCanvas::h() + hOne * 3 / 2;
}

bool MainObject::isMaHopNguyenLieu(int id) {
    const auto& materials = idMaterialHopNguyenLieu();
    return std::find(materials.begin(), materials.end(), id) != materials.end();
}

} // namespace duskhold
