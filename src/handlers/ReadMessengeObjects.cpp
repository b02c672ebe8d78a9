// What is known about those on the map.
#include "handlers/ReadMessenge.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasMeasures.h"
#include "game/GameScreen.h"
#include "game/MiniMap.h"
#include "handlers/CharacterRecords.h"
#include "platform/CRes.h"
#include "skills/EffectCharWearing.h"
#include "skills/EffectMonster.h"
#include "social/MainClan.h"
#include "social/MainParty.h"
#include "texts/T.h"
#include "world/MainMonster.h"
#include "world/Monster_Skill.h"
#include "world/NPCMini.h"
#include "world/Pet.h"
#include "world/Player.h"

namespace duskhold {

namespace {

// isBot of a character that the server plays like a player.
constexpr int clone = -126;

// The hpEffect is a tenth of the full health in whole numbers: 250 gives 25, and a maxHp below 10
// gives 0.
void setHealth(MainObject& object, int hp, int maxHp) {
    object.hp = hp;
    object.maxHp = maxHp;
    object.hpEffect = maxHp / 10;
}

// What a character wears, with the gems in it and the sparkle of it. Nothing of it is put on when a part is wrong.
void readEquipment(myReader& in, MainObject& character) {
    using Sparkle = EffectCharWearing;
    // The place in this list is the slot number, so slots 0 to 2 sparkle as armor, trousers and
    // hat. A new entry must keep that order.
    constexpr int sockets = 3, sparkles[] = {Sparkle::TYPE_ARMOR_WEARING, Sparkle::TYPE_TROUSERS_WEARING,
                                             Sparkle::TYPE_HAT_WEARING}; // by slot
    Wearing wearing;
    // Slots that the message doesn't name stay at -1, and so do sockets without a gem. A count of
    // 0 parts therefore undresses the character.
    wearing.fill(-1);
    std::vector<std::vector<int16_t>> gems(wearing.size(), std::vector<int16_t>(sockets, -1));
    std::vector<std::pair<int, int>> effects;
    for (int left = in.readByte(); left > 0; --left) {
        const int slot = in.readByte();
        // The checked access throws on a slot outside the array, negative ones included. The plain
        // gems[slot] below relies on that, since both have the same size.
        wearing.at(slot) = static_cast<int8_t>(in.readByte());
        const int count = in.readByte();
        for (int socket = 0; socket < count; ++socket)
            gems[slot].at(socket) = static_cast<int16_t>(in.readShort());
        // The picture is sent for each part, so it is read before the slot is looked at. A picture
        // of -1 means no sparkle.
        const int picture = in.readShort();
        if (picture != -1 && slot < static_cast<int>(std::size(sparkles)))
            effects.emplace_back(sparkles[slot], picture);
    }
    // From here on the character changes. The loop above filled locals only, so an exception in it
    // leaves the old clothes as they were. Old sparkles go before the new ones are added,
    // otherwise they would pile up with each message.
    character.removeAllEffCharWearing();
    for (auto [kind, picture] : effects) character.addEffectCharWearing(kind, picture);
    character.setWearingListChar(wearing);
    character.setArrayGemKham(gems);
}

// Reads the pet that closes the record of its owner. A negative kind stands alone, with no picture
// or frames after it.
void readPet(myReader& in, const Ref<MainObject>& owner) {
    const int kind = in.readByte();
    if (kind < 0) return;
    // Both bytes are taken before the own character is sorted out, because more fields follow in
    // the message and must start at the right place.
    const int picture = in.readByte(), frames = in.readByte();
    if (owner->isMainChar()) return; // what he wears tells of his own
    // The pet that the owner had leaves the list before the new one joins it, so that a repeated
    // message doesn't give him two.
    GameScreen::Vecplayers().removeElement(GameScreen::findOwner(owner));
    if (Ref<Pet> pet = Pet::createPet(owner, kind, frames, picture)) GameScreen::addPlayer(pet);
}

} // namespace

// Fills a character that present() gives for the ID. The fields have no marks on the wire, so the
// order of the reads is the format. The fixed part is read into locals first, then the player is
// changed, and the longer records are read straight into him.
void ReadMessenge::charInfo(myReader& in) {
    const int ID = in.readShort();
    std::string name = Text::toLower(in.readUTF());
    const int x = in.readShort(), y = in.readShort(), clazz = in.readByte(), isBot = in.readByte();
    // Declarations run from left to right, arguments of a call in no fixed order. That is why the
    // values are read here and not inside setInfo().
    const int head = in.readByte(), eye = in.readByte(), hair = in.readByte(), level = in.readShort();
    const int hp = in.readInt(), maxHp = in.readInt(), typePk = in.readByte(), pointPk = in.readShort();
    Ref<MainObject> found = present(ID, MainObject::CAT_PLAYER);
    if (!found) return;
    MainObject& player = *found;

    // This comes before the name is used below. With the comma cut off, "bob," is stored, shown
    // and given to the party as "bob".
    if (isBot == clone) {
        player.typeSpec = MainObject::SPEC_MONSTER;
        // That is how the server marks a robber.
        player.iscuop = name.ends_with(',');
        if (player.iscuop) name.pop_back();
    }
    player.name = name;
    player.clazz = static_cast<int8_t>(clazz);
    player.isBot = static_cast<int8_t>(isBot);
    player.weapon_frame = 0;
    player.Lv = static_cast<int16_t>(level);
    player.typePk = static_cast<int8_t>(typePk);
    player.pointPk = static_cast<int16_t>(pointPk);
    player.goTo(x, y);
    setHealth(player, hp, maxHp);
    if (player.isNPC()) {
        player.nameGiaotiep = name;
        player.infoObject = T().tuchoi;
        MiniMap::addNPCMini(make<NPCMini>(isBot, x, y));
    }
    player.setInfo(head, eye, hair);
    // The party is told by name, in lower case and without the comma, so the name must be final by
    // now.
    if (Player::party()) {
        Player::party()->setObjParty(player);
        Player::party()->setPos(name, x, y, hp, maxHp);
    }
    // Health below 1 means dead. A negative value that setHealth() stored is raised to 0 here, and
    // Action is set after resetAction() so that the reset can't undo it.
    if (hp < 1) {
        player.hp = player.mp = 0;
        player.resetAction();
        player.Action = MainObject::AC_DIE;
        player.timedie = GameCanvas::timeNow();
    } else if (player.Action == MainObject::AC_DIE) {
        // Somebody who lay dead and now has health stands up. Other actions go on undisturbed.
        player.Action = MainObject::AC_STAND;
    }

    // These four records follow each other on the wire in this order. None can be left out or
    // moved, even if its result weren't wanted.
    readEquipment(in, player);
    player.myClan = readClan(in, ClanForm::WithId);
    readPet(in, found);
    readFashion(in, player);
    if (in.available() < 2) return; // an older server
    player.setShape(in.readShort());
    // The 4 stands for the four fields of one byte each that are read next. Whoever adds a field
    // to this group must change the number, too.
    in.checkedCount(4);
    player.typeMount = static_cast<int8_t>(in.readByte());
    player.isFootSnow = in.readBoolean();
    player.typefocus = static_cast<int8_t>(in.readByte());
    player.typefire = static_cast<int8_t>(in.readByte());
    readOutfit(in, player);
}

// Two forms share one message: an NPC with a picture of its own, and one that is put together like
// a person. The imageId tells which of them follows.
void ReadMessenge::newNPCInfo(myReader& in) {
    const int ID = in.readShort();
    const std::string name = in.readUTF();
    // Here the full health comes before the present one, the other way round than in charInfo().
    const int maxHp = in.readInt(), hp = in.readInt(), level = in.readShort(), x = in.readShort(),
              y = in.readShort();
    // These two bytes and the text aren't used, but they must be consumed to reach the imageId.
    in.readBytes(2);
    in.readUTF();
    const int imageId = in.readShort();
    Ref<MainObject> npc = present(ID, MainObject::CAT_NPC);
    if (!npc) return;
    npc->isInfo = true;
    npc->name = name;
    npc->Lv = static_cast<int16_t>(level);
    npc->x = x;
    npc->y = y;
    npc->goTo(x, y);
    npc->imageId = imageId;
    setHealth(*npc, hp, maxHp);
    if (imageId != -1) {
        // At least one frame is kept: 0 or a negative number becomes 1.
        npc->numFrame = static_cast<int8_t>(std::max(1, in.readByte()));
        npc->IdBigAvatar = in.readShort();
        // The picture form ends here. Head, clothes and clan are sent only when imageId is -1.
        return;
    }
    const int head = in.readByte(), eye = in.readByte(), hair = in.readByte();
    // A person has no picture to take a size from in this message, so he gets the common measures.
    npc->wOne = MainObject::widthOfPerson;
    npc->hOne = MainObject::heightOfPerson;
    npc->setInfo(head, eye, hair);
    npc->setWearingListChar(readWearing(in, WearingOrder::SlotFirst));
    npc->myClan = readClan(in, ClanForm::WithId);
}

namespace {

// What timeReveice says of a monster when it is no time.
enum Special { INSTANCE_BOSS = -5, OF_INSTANCE = -4, ASKS_FOR_KEYS = -3, BOSS = -2 };

// Takes the fields that depend on timeReveice, which must be stored in the monster before. The two
// values of an instance bring a position of two shorts, the one for keys brings a text, and BOSS
// brings nothing. With other values, such as 30, nothing is read and typeBoss stays.
void readSpecial(myReader& in, const Ref<MainMonster>& monster) {
    switch (monster->timeReveice) {
    case INSTANCE_BOSS:
    case OF_INSTANCE:
        monster->typeBoss =
            monster->timeReveice == INSTANCE_BOSS ? MainObject::BOSS_PHOBANG : MainObject::MON_PHOBANG;
        monster->xPhoBang = in.readShort();
        monster->yPhoBang = in.readShort();
        break;
    case ASKS_FOR_KEYS:
        // The text isn't used, but the clan comes right after it.
        in.readUTF();
        monster->typeBoss = MainObject::MON_CAPCHAR;
        // What was gathered for an earlier question is emptied before the monster takes the focus
        // and the help appears.
        MainObject::vecCapchar().removeAllElements();
        MainObject::strCapchar().clear();
        GameScreen::ObjFocus() = monster;
        GameCanvas::addInfoChar(T().helpCapchar);
        break;
    case BOSS: monster->typeBoss = MainObject::MON_BOSS; break;
    }
}

} // namespace

void ReadMessenge::monsterInfo(myReader& in) {
    // The level is unsigned, so 200 stays 200 and doesn't turn negative.
    const int ID = in.readShort(), level = in.readUnsignedByte(), x = in.readShort(), y = in.readShort();
    const int hp = in.readInt(), maxHp = in.readInt(), skill = in.readByte(), timeReveice = in.readInt();
    Ref<MainMonster> monster = present(ID, MainObject::CAT_MONSTER).as<MainMonster>();
    if (!monster) return;
    monster->hp = hp;
    monster->maxHp = maxHp;
    monster->Lv = static_cast<int16_t>(level);
    // The position is stored as the goal of the monster. Its present x and y aren't touched here.
    monster->toX = x;
    monster->toY = y;
    monster->isInfo = true;
    monster->setLvmonster(level);
    // Must stand before readSpecial(), which chooses by it how much to read.
    monster->timeReveice = timeReveice;
    readSpecial(in, monster);
    monster->myClan = readClan(in, ClanForm::WithId);
    monster->skillDefault = make<Monster_Skill>(skill);
    if (hp < 1) {
        constexpr int waysToDie = 3;
        monster->hp = monster->mp = 0;
        // The death starts once: a monster that is already dying is left alone when the message
        // comes again. The own character is named as the killer, so without him there is no
        // flight.
        if (monster->Action != MainObject::AC_DIE && GameScreen::player())
            MainObject::startDeadFly(monster, GameScreen::player()->ID, CRes::random(waysToDie));
    }
    // Whether a name follows depends on the typeMonster that the monster already has, not on
    // anything in this message. A wrong type would shift the fields after it.
    if (monster->typeMonster == MainMonster::MONSTER_QUEST) {
        monster->name = in.readUTF();
        MiniMap::addMonMini(ID, MainObject::CAT_MONSTER);
    }
    monster->isServerControl = in.readByte() == 1;
    monster->vMax = in.readByte();
    const int direction = in.readByte();
    // Values outside the known directions go to the nearest end of the range, so the Direction is
    // one of them in any case.
    monster->Direction = std::clamp<int>(direction, MainObject::DIR_DOWN, MainObject::DIR_RIGHT);
    monster->nameowner = in.readUTF();
    // Monsters that belong to somebody, and those for which isMiNuong() holds, take vMax as their
    // speed as well.
    if (!monster->nameowner.empty() || monster->isMiNuong()) monster->setspeedVantieu(monster->vMax);
    const int64_t timeLive = in.readLong();
    monster->colorName = static_cast<int8_t>(in.readByte());
    monster->setTimelive(timeLive);
    // Comes last, when the fields from the message are in place.
    EffectMonster::addEffectMonster(monster);
}

} // namespace duskhold
