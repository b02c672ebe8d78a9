#pragma once

#include "host/Bytes.h"
#include "platform/mImage.h"

namespace duskhold {

// Pictures of the things on a map, and icons, as the server numbers them: the first number of a kind, plus the id
// within the kind. They come from the device where it keeps them, else from the server.
class ObjectData {
public:
    // First numbers.
    static constexpr int ITEMMAP = 0, MONSTER = 1000, ITEM = 2000, NPC = 3000, POTION = 4000, QUEST_ITEM = 5000,
                         MATERIAL = 5500, SKILL = 6000, ICON_CLAN = 7000, ICON_ARCHE_CLAN = 9500, ICON_PET = 10000,
                         IMAGE_PET = 10200, IMAGE_MOUNT = 10700;
    // The keys that a monster asks for.
    static constexpr int CAPCHAR = 9999;

    // The picture of a kind with this id. Empty while it is missing. Ask again in every frame: that keeps it, and
    // asks the server again too.
    static Ref<mImage> getImagePartItemMap(int id) { return getImage(ITEMMAP, id); }
    static Ref<mImage> getImagePartMonster(int id) { return getImage(MONSTER, id); }
    static Ref<mImage> getImagePartNPC(int id) { return getImage(NPC, id); }
    static Ref<mImage> getImageItem(int id) { return getImage(ITEM, id); }
    static Ref<mImage> getImagePotion(int id) { return getImage(POTION, id); }
    static Ref<mImage> getImageQuestItem(int id) { return getImage(QUEST_ITEM, id); }
    static Ref<mImage> getImageMaterial(int id) { return getImage(MATERIAL, id); }
    static Ref<mImage> getImageSkill(int id) { return getImage(SKILL, id); }
    static Ref<mImage> getImageIconClan(int id) { return getImage(ICON_CLAN, id); }
    static Ref<mImage> getImageIconArCheClan(int id) { return getImage(ICON_ARCHE_CLAN, id); }
    static Ref<mImage> getImageIconPet(int id) { return getImage(ICON_PET, id); }
    static Ref<mImage> getImagePet(int id) { return getImage(IMAGE_PET, id); }
    static Ref<mImage> getImageMount(int id) { return getImage(IMAGE_MOUNT, id); }

    // Takes a picture that the server sent by its number, and keeps it on the device. One that nobody has looked
    // for is dropped: it comes again when it is needed.
    static void receive(int number, ByteView png);

    // Drops the pictures that nobody has drawn for five minutes.
    static void removeIdle();
    static void removeAll();

private:
    static Ref<mImage> getImage(int kind, int id);
};

} // namespace duskhold
