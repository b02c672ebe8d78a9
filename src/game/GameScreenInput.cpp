// What the game screen does with keys and pointer, and what its buttons and menus offer.
#include "game/GameScreen.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "app/MsgDialog.h"
#include "app/iCommand.h"
#include "automation/ModManager.h"
#include "automation/SkillWheel.h"
#include "game/MainRMS.h"
#include "game/PaintInfoGameScreen.h"
#include "items/TabScreenNew.h"
#include "items/TabShopNew.h"
#include "items/item_sell.h"
#include "net/GlobalService.h"
#include "platform/mGraphics.h"
#include "platform/mSystem.h"
#include "social/ChatTextField.h"
#include "social/Info_Other_Player.h"
#include "social/List_Server.h"
#include "social/MainHelp.h"
#include "social/MsgChat.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold {

namespace {

// typePk: no flag, and everybody's enemy.
constexpr int peace = -1, massacre = 0;

// --- about the player who is selected in the menu ---

template <void (*action)(const std::string& name)> void withSelected() {
    // Without a selected player the command does nothing. The action is a template argument, so
    // withSelected<trade> is a plain function that fits the action field of the table below.
    if (const Ref<MainObject>& other = GameCanvas::menu2()->objSelect) action(other->name);
}

void askForFriendship(const std::string& name) { GlobalService::Friend(0, name); }
void lookAt(const std::string& name) { GlobalService::Re_Info_Other_Object(name, Info_Other_Player::VIEW); }
void inviteToParty(const std::string& name) { GlobalService::Party(1, name); }
void trade(const std::string& name) { GlobalService::Buy_Sell(0, name, 0, 0, 0); }
void inviteToClan(const std::string& name) { GlobalService::Add_And_AnS_MemClan(10, name); }
void challenge(const std::string& name) { GlobalService::Thach_Dau(0, name); }

void writeTo(const std::string& name) {
    GameCanvas::msgchat()->openChat(name);
    GameCanvas::start_Chat_Dialog();
}

void foundParty() { GlobalService::Party(0, ""); }

// --- about the target ---

void visitShop() {
    Ref<MainObject> target = GameScreen::ObjFocus().lock();
    // The target is checked again although talk() has done so, because cmdplayerStore calls this
    // directly, when the target may be gone or may have stopped selling.
    if (target && target->isSelling()) GlobalService::do_Buy_Sell_Item(1, {}, "", target->ID, 0, 0);
}

void askAboutMaiden() {
    constexpr int firstId = 1000;
    Ref<MainObject> target = GameScreen::ObjFocus().lock();
    // The ID is cut to 16 bits before the offset is added, so a target with ID 5 is asked about as
    // 1005.
    if (target && target->isMiNuong())
        GlobalService::RequestInfo_MiNuong(0, static_cast<int16_t>(target->ID) + firstId);
}

void askAboutCaravan() {
    constexpr int caravan = -56;
    GlobalService::Dynamic_Menu(caravan, 0, 0);
}

void talk() {
    GameCanvas::end_Dialog();
    Player& player = *GameScreen::player();
    // The own stall comes before the target: while the player sells, talking leads back to the
    // stall whoever is selected.
    if (player.isSelling()) return GameScreen::do_Show_SellItem();
    Ref<MainObject> target = GameScreen::ObjFocus().lock();
    if (!target) return;
    if (target->isSelling()) return visitShop();
    // setFirePlayer() is tried on players alone. When it returns true the matter ends there, and
    // neither the talk nor the pause of automatic fire follows.
    if (target->typeObject == MainObject::CAT_PLAYER && player.setFirePlayer(*target)) return;
    target->GiaoTiep();
    Player::autoFire().pause();
    player.resetAction();
    // Zero takes the talk button off the screen: painting, pointer input and the tick that moves
    // it all ask for a value above zero.
    GameScreen::timePaintCmdGiaotiep() = 0;
}

// --- the own character ---

void openPages() {
    GameCanvas::end_Dialog();
    // A player who sells gets the stall in place of the pages, and then neither the request to the
    // server nor the help event is sent.
    if (GameScreen::player()->isSelling()) return GameScreen::do_Show_SellItem();
    GameCanvas::AllInfo()->Show(GameCanvas::game());
    GlobalService::send_cmd_server(Cmd_Message::PLAYER_SUCKHOE);
    MainHelp::onEvent(MainHelp::Event::PagesOpened);
}

void showParty() {
    if (Player::party()) GameCanvas::start_Party_Dialog();
}

void showFriends() {
    constexpr int fresh = 60'000; // milliseconds
    // A list loaded less than a minute ago is shown again without asking the server. At exactly
    // 60,000 ms it counts as old.
    if (List_Server::isLoadFriend() && mSystem::currentTimeMillis() - List_Server::friendsLoadedAt() < fresh) {
        List_Server::gI()->setList(List_Server::FRIEND, T().listFriend, List_Server::NO_PAGES);
        return List_Server::gI()->Show(GameCanvas::game());
    }
    // With no fresh list the request goes out first, and the wait dialog then covers the time
    // until an answer. Its cancel button lets the player leave without one.
    GlobalService::Friend(4, "");
    GameCanvas::start_Wait_Dialog(T().pleaseWait, make<iCommand>(T().cancel, MsgDialog::CLOSE));
}

// The flags, each waving beside its name.
void chooseFlag() {
    constexpr int frames = 3, largestStrip = 2;
    Menu2::Commands flags;
    const Texts::List& names = T().mColorPk;
    // Entry 0 takes the flag off, so a player who is at peace already is offered the list from
    // entry 1 on.
    for (int i = GameScreen::player()->typePk == peace ? 1 : 0; i < static_cast<int>(names.size()); ++i) {
        // Entry 0 sends -1 and not its index, because 0 is the flag of massacre, which only
        // switchMassacre() sets here. The value is captured by copy, since the command runs long
        // after the loop has ended.
        auto flag = make<iCommand>(names[i], [pk = i == 0 ? peace : i] { GlobalService::set_Pk(pk); });
        // Above zoom 2 the frames are separate images, three to a flag: flag 2 takes images 6, 7
        // and 8. A missing image makes at() throw.
        if (i > 0 && mGraphics::zoomLevel() > largestStrip) {
            const auto& icons = AvMain::fraPkArr();
            flag->setFraCaption({icons.at(frames * i), icons.at(frames * i + 1), icons.at(frames * i + 2)}, frames,
                                0);
        } else if (i > 0) {
            // At lower zoom all flags share one strip, and the last argument is the first frame of
            // this flag: flag 2 starts at frame 6.
            flag->setFraCaption(AvMain::fraPk(), frames, frames * i);
        }
        flags.addElement(flag);
    }
    GameCanvas::menu2()->startAt(std::move(flags), Menu2::CENTER_ALIGNED_LEFT, T().setPk);
}

void switchMassacre() {
    // Going back to peace takes effect at once; only the way into massacre asks for confirmation.
    if (GameScreen::player()->typePk == massacre) return GlobalService::set_Pk(peace);
    GameCanvas::start_Left_Dialog(T().hoibatdosat, make<iCommand>(T().on, [] {
                                      GlobalService::set_Pk(massacre);
                                      GameCanvas::end_Dialog();
                                  }));
}

void chooseQuickChat() {
    Menu2::Commands lines;
    for (const std::string& line : T().mQuickChat)
        lines.addElement(make<iCommand>(line, [line] { ChatTextField::say(line); }));
    GameCanvas::menu2()->startAt(std::move(lines), Menu2::CENTER_ALIGNED_LEFT, T().chat);
}

void endTutorial() {
    GameScreen::help()->end();
    GameCanvas::addInfoChar(T().endedHelp);
    if (Ref<MainTabNew> page = TabScreenNew::shownTab()) page->init(); // it offers this no more
}

// --- automatic play ---

void switchAutoFire() {
    // Switching off goes through ModManager, while switching on is left to the automatic fire
    // itself. The state asked for is the same one that setAutoSwitches() puts in the caption.
    ModManager::isAttackOn() ? ModManager::setAutoAttack(false) : Player::autoFire().getReady();
}

void switchAutoItem() {
    // A running collector is only marked here. GameScreen::updateTarget() lets go of it in its
    // next pass and saves the settings then, so the caption still says it is on until that has
    // happened.
    if (Player::autoItem())
        Player::autoItem()->isremove = true;
    else
        GameCanvas::start_Auto_Item_Dialog();
}

void switchAutoPotions() {
    // Switching on needs choices from the player and so opens a dialog; switching off needs none.
    if (!Player::isAutoHPMP()) return GameCanvas::start_Auto_HPMP_Dialog();
    // The flag has to change before setSaveAuto() runs, which would otherwise still find it on.
    Player::isAutoHPMP() = false;
    MainRMS::setSaveAuto();
}

void switchAutoInfo() {
    PaintInfoGameScreen::isShowInfoAuto() = !PaintInfoGameScreen::isShowInfoAuto();
    MainRMS::setSaveTouch();
}

// --- all of them ---

struct Entry {
    // A reference to the slot itself and not to a command, because setCaptionCmd() puts the
    // command there through it.
    PerTab<Ref<iCommand>>& command;
    // A pointer to the member and not the text, so that the caption is read from whatever T()
    // gives at the moment setCaptionCmd() runs.
    std::string Texts::*caption;
    void (*action)();
};

using Game = GameScreen;

// A new command needs one row here, and setCaptionCmd() does the rest. Captions may repeat, as the
// three rows with Texts::info show, but a slot should stand here once, since a second row would
// find it filled and change only its caption.
const Entry entries[] = {
    {Game::cmdAddfriend, &Texts::addFriend, withSelected<askForFriendship>},
    {Game::cmdInfoChar, &Texts::info, withSelected<lookAt>},
    {Game::cmdChat, &Texts::trochuyen, withSelected<writeTo>},
    {Game::cmdMoiParty, &Texts::moiParty, withSelected<inviteToParty>},
    {Game::cmdNewParty, &Texts::newParty, foundParty},
    {Game::cmdBuy_Sell, &Texts::buySell, withSelected<trade>},
    {Game::cmdAddMemClan, &Texts::addmemclan, withSelected<inviteToClan>},
    {Game::cmdThachDau, &Texts::thachdau, withSelected<challenge>},

    {Game::cmdGiaotiep, &Texts::giaotiep, talk},
    {Game::cmdplayerStore, &Texts::gianHang, visitShop},
    {Game::cmdinfoMiNuong, &Texts::info, askAboutMaiden},
    {Game::cmdInfoVantieu, &Texts::info, askAboutCaravan},

    {Game::cmdMenu, &Texts::menu, openPages},
    {Game::cmdChucNang, &Texts::chucnang, Game::MenuChucNang},
    {Game::cmdShowChat, &Texts::tinnhan, GameCanvas::start_Chat_Dialog},
    {Game::cmdQuickChat, &Texts::chat, chooseQuickChat},
    {Game::cmdParty, &Texts::party, showParty},
    {Game::cmdListFriend, &Texts::listFriend, showFriends},
    {Game::cmdSetPk, &Texts::setPk, chooseFlag},
    {Game::cmdSetDoSat, &Texts::dosat, switchMassacre},
    {Game::cmdChangeMap, &Texts::changeArea, Game::doArea},
    {Game::cmdEndHelp, &Texts::endHelp, endTutorial},

    {Game::cmdMenuAuto, &Texts::auto_, Game::doMenuAuto},
    {Game::cmdAutoFire, &Texts::autoFire, switchAutoFire},
    {Game::cmdAutoItem, &Texts::autoItem, switchAutoItem},
    {Game::cmdAutoMPHP, &Texts::autoHP, switchAutoPotions},
    {Game::cmdAutoBuff, &Texts::autoBuff, GameCanvas::start_Auto_Buff},
    {Game::cmdShowAuto, &Texts::showAuto, switchAutoInfo},
};

// A switch says what choosing it does. `gap` parts the two words where the second text doesn't.
void setSwitch(const Ref<iCommand>& command, bool isOn, const std::string& what, const char* gap = "") {
    // A switch that is on gets the word for "off" in front, and the other way round. This
    // overwrites the plain caption from setCaptionCmd(), so the menus call it each time before
    // they open.
    command->caption = (isOn ? T().off : T().on) + gap + what;
}

void setAutoSwitches() {
    setSwitch(Game::cmdAutoFire(), ModManager::isAttackOn(), T().autoFire);
    setSwitch(Game::cmdAutoItem(), Player::autoItem().has_value(), T().autoItem);
    setSwitch(Game::cmdAutoMPHP(), Player::isAutoHPMP(), T().autoHP);
}

} // namespace

// Commands are made once and later calls change only their captions, so whoever holds a command
// keeps a valid one. It has to run before a menu opens, because setSwitch() writes into the
// commands without checking that they exist.
void GameScreen::setCaptionCmd() {
    for (const Entry& entry : entries) {
        if (!entry.command()) entry.command() = make<iCommand>("", entry.action);
        entry.command()->caption = T().*entry.caption;
    }
}

// --- input ---

void GameScreen::updatekey() {
    // The lock holds back the keys of the screen alone; the player's own key handling runs
    // regardless.
    if (!Player::isLockKey()) MainScreen::updatekey();
    if (player()) player()->updateKey();
}

void GameScreen::updatePointer() {
    // The wheel lies on top and is asked first. A pointer event that it takes reaches neither the
    // buttons nor the panels. While isCapCha() holds, the wheel is passed over.
    if (!Player::isCapCha() && SkillWheel::UpdatePointer()) return;
    // The same counter decides whether paintPanels() draws the button, so it reacts only while it
    // can be seen.
    if (timePaintCmdGiaotiep() > 0) cmdGiaotiep()->updatePointer();
    MainScreen::updatePointer();
    infoGame()->updatePoiterAll();
}

// --- menus ---

void GameScreen::MenuChucNang() {
    const bool isMassacre = player()->typePk == massacre;
    setSwitch(cmdSetDoSat(), isMassacre, T().dosat, " ");
    setAutoSwitches();
    Menu2::Commands items{cmdListFriend()};
    // During massacre no other flag is offered; the switch that follows leads back to peace first.
    if (!isMassacre) items.addElement(cmdSetPk());
    for (const auto& command : {cmdSetDoSat(), cmdAutoFire(), cmdAutoItem(), cmdAutoMPHP()})
        items.addElement(command);
    // Step is negative when no help is running, and then there is nothing to end.
    if (help()->Step >= 0) items.addElement(cmdEndHelp());
    GameCanvas::menu2()->startAt(std::move(items), Menu2::CENTER, T().chucnang);
}

void GameScreen::doMenuAuto() {
    setAutoSwitches();
    setSwitch(cmdShowAuto(), PaintInfoGameScreen::isShowInfoAuto(), T().showAuto);
    GameCanvas::menu2()->startAt({cmdAutoFire(), cmdAutoItem(), cmdAutoMPHP(), cmdAutoBuff(), cmdShowAuto()},
                                 Menu2::CENTER, T().auto_);
}

void GameScreen::doArea() {
    GlobalService::Request_Area();
    GameCanvas::start_Wait_Dialog(T().danglaydulieu, make<iCommand>(T().close, MsgDialog::CLOSE));
}

// --- the own stall ---

void GameScreen::doSellItem() {
    // Both lists are emptied so that a new stall starts with nothing in it. talk() and openPages()
    // call do_Show_SellItem() directly instead, which keeps the goods of a running stall.
    Item::VecItem_Sell_in_store().removeAllElements();
    Item::VecItemSell().removeAllElements();
    do_Show_SellItem();
}

void GameScreen::do_Show_SellItem() {
    GameCanvas::end_Dialog();
    // The return type is spelled out so that each page comes back as a Ref to the base type, which
    // is what the list of tabs holds.
    auto page = [](const Item::Items& items, TypeTab kind, const std::string& title) -> Ref<MainTabNew> {
        return make<TabShopNew>(items, kind, title, ShopKind::NONE, TabShopNew::NORMAL);
    };
    GameCanvas::shopNpc() = make<TabScreenNew>(
        TabScreenNew::Tabs{page(Item::VecInvetoryPlayer(), MainTabNew::INVEN_AND_STORE, T().tabhanhtrang),
                           page({}, MainTabNew::SELLITEM, T().gianHang)});
    GameCanvas::shopNpc()->Show(GameCanvas::game());
}

} // namespace duskhold
