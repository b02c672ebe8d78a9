// The sheet of the own character.
#include "handlers/ReadMessenge.h"

#include "app/GameCanvasScreens.h"
#include "app/GameCanvasServers.h"
#include "game/GameScreen.h"
#include "game/MainRMS.h"
#include "game/PaintInfoGameScreen.h"
#include "handlers/CharacterRecords.h"
#include "items/Item.h"
#include "items/MainItem.h"
#include "items/TabShopNew.h"
#include "net/GlobalService.h"
#include "platform/Text.h"
#include "skills/MainBuff.h"
#include "skills/MainListSkill.h"
#include "skills/Skill.h"
#include "social/EventScreen.h"
#include "social/List_Server.h"
#include "social/MainClan.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold {

namespace {

// Takes the full sheet of the own character from the server and spreads it over the player object
// and the static fields of Player. The first sheet creates the player, later ones refresh the same
// object. The reads follow the order of the wire, and some steps need earlier ones: quick slots
// are bound after the skill levels are known, and a dead character is revived after his health is
// stored. The isNewPlayer flag, false until then, lets the entry into the game run once.
void readAttributes(myReader& in) {
    constexpr int firstResistance = 16, lastResistance = 20, firstHidden = 23, lastHidden = 26;
    // A resistance that the sheet leaves out shows "0" and not the value of the last sheet.
    Player::mKhangChar().fill("0");
    std::vector<MainInfoItem> attributes;
    // Each attribute takes 5 bytes: one for the id and four for the value.
    for (int count = in.checkedCount(in.readByte(), 5); count > 0; --count) {
        int id = in.readUnsignedByte(), value = in.readInt();
        // The ids 16 to 20 go to places 0 to 4, so id 18 fills place 2. They also stay in the list
        // below, while 23 to 26 are kept out of it.
        if (id >= firstResistance && id <= lastResistance)
            Player::mKhangChar()[id - firstResistance] = MainItem::getNopercent(value);
        if (id < firstHidden || id > lastHidden) attributes.push_back({id, value});
    }
    Player::mInfoChar() = std::move(attributes);
}

// The levels come without a count: first the whole array of current levels, then the whole array
// of bonus levels. The sizes of the arrays decide how many bytes are read.
void readSkillLevels(myReader& in) {
    for (auto* levels : {&Player::mCurentLvSkill(), &Player::mPlusLvSkill()})
        for (int& level : *levels) level = in.readByte();
}

// Learned skills go to quick slots that nobody has filled.
void bindLearnedSkills() {
    constexpr int slots = 3, lastSkill = 8;
    // A reference, so the keys of the chosen tab themselves change. Only its first three are
    // looked at.
    Player::HotKeys& keys = Player::mhotkey()[Player::levelTab()];
    auto end = keys.begin() + slots;
    for (int skill = 0; skill <= lastSkill; ++skill) {
        if (Player::mCurentLvSkill()[skill] < 1) continue;
        // With slots empty, skill 2, empty and the skills 0, 2 and 5 learned, 0 takes the first
        // slot, 2 is found bound and skipped, and 5 takes the third.
        auto free = std::find_if(keys.begin(), end, [](const HotKey& key) { return key.type == HotKey::EMPTY; });
        if (free == end) return;
        bool isBound = std::any_of(
            keys.begin(), end, [&](const HotKey& key) { return key.type == HotKey::SKILL && key.id == skill; });
        // Without this test a repeated sheet would bind the same skill a second time.
        if (!isBound) free->setHotKey(skill, HotKey::SKILL, 0);
    }
}

// Brings the own character back to his feet where he lies, without his buffs, and sends the server
// that position.
void revive(Player& player) {
    player.resetAction();
    player.weapon_frame = 0;
    player.Action = MainObject::AC_STAND;
    player.vecBuff.removeAllElements();
    GlobalService::player_move(player.x, player.y);
}

// The first sheet after the choice of a character: he asks for his settings.
void enterGame(const Ref<Player>& player) {
    constexpr int ask = 1, health = 59;
    EventScreen::forgetInvitations();
    GameCanvas::buy_sell() = nullptr;
    List_Server::isLoadFriend() = false;
    // The player may be in the list already, and a second entry would make him appear there twice.
    if (!GameScreen::Vecplayers().contains(player)) GameScreen::addPlayer(player);
    Player::init();
    // True means that the entry is done, whatever the name suggests: mainCharInfo() comes here
    // only while it is false.
    Player::isNewPlayer() = true;
    Player::vecPlayerPk().clear();
    MainRMS::RequietRMS();
    GlobalService::send_cmd_server(health);
    GameScreen::gI()->imgCombo = nullptr;
    GameScreen::VecInfoServer().removeAllElements();
    GameScreen::VecInfoChar().removeAllElements();
    PaintInfoGameScreen::strInfoServer().clear();
    PaintInfoGameScreen::strInfoCharServer().clear();
    PaintInfoGameScreen::showInfoCharCline("");
    Player::typeX2() = 0;
    // Needs the level from this sheet, which is stored before enterGame() is called.
    if (player->Lv == 1) Player::autoFire().stop();
    for (int record : {MainRMS::TOUCH, MainRMS::AUTO}) GlobalService::Save_RMS_Server(ask, record);
}

} // namespace

void ReadMessenge::mainCharInfo(myReader& in) {
    int ID = in.readShort();
    std::string name = Text::toLower(in.readUTF());
    int hp = in.readInt(), maxHp = in.readInt(), mp = in.readInt(), maxMp = in.readInt();
    // The class stands between head and eye here, unlike in charInfo().
    int head = in.readByte(), clazz = in.readByte(), eye = in.readByte(), hair = in.readByte();
    // The place 50, 50 is only a start for a new object. The sheet itself carries no position.
    if (!GameScreen::player()) GameScreen::player() = make<Player>(ID, MainObject::CAT_PLAYER, name, 50, 50);
    const Ref<Player> player = GameScreen::player();
    player->setInfo(head, eye, hair);

    readAttributes(in);
    player->Lv = static_cast<int16_t>(in.readShort());
    player->phantramLv = static_cast<int16_t>(in.readShort());
    Player::diemTiemNang() = in.readShort();
    Player::diemKyNang() = in.readShort();
    for (auto& points : Player::mTiemnang())
        for (int& value : points) value = in.readShort();
    readSkillLevels(in);
    // Reads the levels that the line before has just stored, so the two can't change places.
    bindLearnedSkills();

    player->typePk = static_cast<int8_t>(in.readByte());
    player->pointPk = static_cast<int16_t>(in.readShort());
    Player::maxInven() = in.readUnsignedByte();
    if (Ref<MainClan> clan = readClan(in, ClanForm::WithId)) MainClan::setTag(player->myClan, clan);
    GameScreen::nameSpecialRegion() = in.readUTF();
    GameScreen::timeSpRegion() = in.readLong();
    Skill::resetContent();

    player->typeObject = MainObject::CAT_PLAYER;
    player->name = name;
    player->ID = ID;
    player->hp = hp;
    // Looks at the Action left from before the sheet. With 0 health the character stays dead.
    if (hp > 0 && player->Action == MainObject::AC_DIE) revive(*player);
    player->weapon_frame = 0;
    player->maxHp = maxHp;
    player->hpEffect = maxHp / 10;
    player->mp = mp;
    player->maxMp = maxMp;
    player->clazz = static_cast<int8_t>(clazz);
    MainListSkill::setKill(clazz); // the list of skills may have come before
    if (!Player::isNewPlayer()) enterGame(player);
    MainTabNew::timePaintInfo() = 0;

    // The rest of the message: fashion, one byte, outfit. It is read after the entry into the
    // game, so whatever enterGame() resets can't wipe it out.
    readFashion(in, *player);
    GameCanvas::naptien() = in.readByte();
    readOutfit(in, *player);
}

} // namespace duskhold
