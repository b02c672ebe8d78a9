/*
 * Runs the login screen, which has two sections: the main view with three buttons and the form for
 * name and password. The text of the fields and the kept account decide which command the first
 * button carries, and update looks at them again each tick. Commands made with this as their
 * target arrive in commandPointer, the others in commandTab; from there they log in, change the
 * section or lead to another screen. The fields belong to the tab and not to the screen object,
 * and layOut replaces them while keeping their text and focus.
 */
#include "login/LoginScreen.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/GameCanvasServers.h"
#include "app/Main.h"
#include "app/Menu2.h"
#include "app/TField.h"
#include "app/TemMidlet.h"
#include "app/iCommand.h"
#include "host/CommandLine.h"
#include "host/Loop.h"
#include "login/BackGround.h"
#include "login/List_Ip_Server_Screen.h"
#include "login/LoginSettingDialog.h"
#include "login/Notices.h"
#include "net/GlobalLogicHandler.h"
#include "net/Session_ME.h"
#include "platform/CRes.h"
#include "platform/Text.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mSound.h"
#include "skills/FrameImage.h"
#include "tabs/ClientSlot.h"
#include "tabs/FiveTabHost.h"
#include "tabs/TabInput.h"
#include "texts/T.h"

#include <algorithm>

namespace duskhold {

PerTab<Ref<TField>> LoginScreen::tfusername, LoginScreen::tfpassword;
PerTab<Ref<mImage>> LoginScreen::logo;
PerTab<int> LoginScreen::MusicRandom;
PerTab<int> LoginScreen::indexInfoLogin = 1;

namespace {

// Action codes of the commands.
enum Action {
    // The codes are shared by commandTab and commandPointer; each handles its own part and ignores
    // the rest.
    LOG_IN = 0,
    QUICK_PLAY = 1,
    CLOSE_ACCOUNT = 2,
    PLAY_AGAIN = 4,
    OPEN_ACCOUNT = 5,
    CHOOSE_SERVER = 6,
    FORGOT_PASSWORD = 7,
    LEAVE = 10,
    ASK_TO_LEAVE = -1
};

constexpr int margin = 10;
constexpr int boxWidth = 160;

// Empty when the game has none.
std::string passwordPage() {
    constexpr int globalServer = 2;
    // The server in row 2 has a page setting of its own.
    bool isGlobal = GameCanvas::IndexServer() == globalServer;
    return host::setting(isGlobal ? "DUSKHOLD_PASSWORD_PAGE_EN" : "DUSKHOLD_PASSWORD_PAGE");
}

// "Name: " with as much of a long account name as a button shows.
std::string withAccount(const std::string& caption, const std::string& user) {
    constexpr int longest = 13;
    bool isLong = Text::length(user) > longest;
    // A name of 13 characters stays whole; one of 14 is cut to its first 12 and three dots.
    return caption + ": " + (isLong ? Text::substring(user, 0, longest - 1) + "..." : user);
}

} // namespace

LoginScreen::LoginScreen() { layOut(); }

void LoginScreen::layOut() {
    yBorder = GameCanvas::hh() - 30;
    // On a low screen the box moves up to leave 140 pixels under its top: with a height of 240 it
    // would start at 90, which leaves 150, so it starts at 100.
    if (GameCanvas::h() - yBorder <= 159) yBorder = GameCanvas::h() - 140;
    yLoginBox = GameCanvas::hh() - 50;
    wBorder = GameCanvas::hw() + 40;
    if (wBorder <= 129) wBorder = GameCanvas::hw() / 2 + 130;

    int x = GameCanvas::hw() - wBorder / 2 + 15, y = yLoginBox + margin + margin / 2;
    // Fetched before the fields are replaced, and held so that it can still be compared with the
    // old ones.
    Ref<TField> focused = TField::currentTField().lock();
    // Makes a field in the place of the old one, takes over its text and, if the old one had the
    // focus, notes the new one for it. y moves on with each call, so the second field lies under
    // the first.
    auto field = [&](Ref<TField>& old, int widthTouch) {
        Ref<TField> made = make<TField>(x, y, wBorder - 30, widthTouch);
        made->isnewTF = true;
        if (old) made->setText(old->getText());
        if (old && old == focused) focused = made;
        old = made;
        y += margin + TField::getHeight();
    };
    field(tfusername(), 0);
    field(tfpassword(), 30);
    tfusername()->inputType = TField::INPUT_TYPE_ACCOUNT;
    tfpassword()->inputType = TField::INPUT_TYPE_PASSWORD;

    cmdLogin = make<iCommand>("", LOG_IN);
    cmdQuickPlay = make<iCommand>("", QUICK_PLAY);
    cmdNewPlay = make<iCommand>("", QUICK_PLAY);
    cmdOK = make<iCommand>("OK", CLOSE_ACCOUNT);
    cmdPlay = make<iCommand>("", PLAY_AGAIN);
    cmdUserAccount = make<iCommand>("", OPEN_ACCOUNT, this);
    cmdChooseServer = make<iCommand>("", CHOOSE_SERVER, this);
    cmdChangePassword = make<iCommand>("", FORGOT_PASSWORD, this);

    // setPosCmd measures the button rows from this height, so it has to be known first.
    hBorder = 4 * margin + 2 * TField::getHeight() + iCommand::hButtonCmd + 3;
    setPosCmd();
    setCaptionCmd();
    setSection(section);
    // setSection may have put the focus on the name field. It is taken away again, so that after a
    // new layout the focus is where it was before, or nowhere.
    focus(nullptr);
    if (focused) focused->setFocus(true);
}

void LoginScreen::setPosCmd() {
    int middle = GameCanvas::hw();
    // The middle of a button in the last row of a box that starts at top, moved up where the
    // screen would cut it off.
    auto lastRow = [&](int top) {
        return std::min(top + hBorder - iCommand::hButtonCmd / 2 - margin,
                        GameCanvas::h() - iCommand::hButtonCmd / 2);
    };
    int account = lastRow(yLoginBox);
    cmdOK->setPos(middle - iCommand::wButtonCmd / 2 - 5, account, nullptr, cmdOK->caption);
    cmdNewPlay->setPos(middle + iCommand::wButtonCmd / 2 + 5, account, nullptr, "");
    if (auto& face = fraFogetPass())
        cmdChangePassword->setPos(tfpassword()->x + tfpassword()->width - face->frameWidth / 2 - 10,
                                  tfpassword()->y + TField::getHeight() / 2, face, "");

    // On a small screen they stand closer together: the logo needs its room above them.
    const bool isSmall = GameCanvas::isSmallScreen();
    const int height = isSmall ? 23 : 25, pitch = height + (isSmall ? 5 : 10);
    // On a small screen 200 high the lowest button starts at 176, and those above it at 148 and
    // 120.
    const int last = isSmall ? GameCanvas::h() - height - 1 : lastRow(yBorder) - 10;
    auto place = [&](const Ref<iCommand>& button, int rowsBelow) {
        button->setPos_BoxText(middle - boxWidth / 2, last - rowsBelow * pitch, nullptr, "", boxWidth, height);
    };
    // The three share one place, since mainButtons offers just one of them at a time.
    for (auto& play : {cmdPlay, cmdLogin, cmdQuickPlay}) place(play, 2);
    place(cmdUserAccount, 1);
    place(cmdChooseServer, 0);
}

void LoginScreen::setCaptionCmd() {
    tfusername()->strnull = T().username;
    tfpassword()->strnull = T().password;
    for (auto& field : {tfusername(), tfpassword()}) field->cmdClear->caption = T().del;
    cmdQuickPlay->caption = cmdNewPlay->caption = T().choimoi;
    setCmdCap();
}

void LoginScreen::setCmdCap() {
    const auto& servers = GameCanvas::listServer();
    int row = GameCanvas::IndexServer();
    cmdChooseServer->caption = T().maychu + ": ";
    // With an index outside the server list the caption ends after the colon.
    if (row >= 0 && row < static_cast<int>(servers.size())) cmdChooseServer->caption += servers[row].name;

    const std::string& typed = tfusername()->getText();
    bool isKnown = !typed.empty() || !knownAccount().isEmpty();
    cmdUserAccount->caption = isKnown ? T().doi_TK_khac : T().daco_TK;
    cmdLogin->caption = cmdPlay->caption = typed.empty() ? T().choi_daco_TK : withAccount(T().choi_daco_TK, typed);
}

void LoginScreen::setSection(Section newSection) {
    // Input still waiting was meant for the old section and must not set off something in the new
    // one.
    if (section != newSection) GameCanvas::dropPendingInput();
    section = newSection;
    bool isAccount = section == Section::Account;
    focus(isAccount && Main::isPC() ? tfusername() : nullptr);
    left = isAccount ? cmdNewPlay : nullptr;
    // Without a page to open there is no button for a forgotten password.
    right = isAccount && !passwordPage().empty() ? cmdChangePassword : nullptr;
    if (isAccount)
        center = cmdOK;
    else
        choose(0);
}

std::array<Ref<iCommand>, 3> LoginScreen::mainButtons() const {
    bool isTyped = !tfusername()->getText().empty(), isKept = !knownAccount().isEmpty();
    // A typed name comes first, then the kept account, and only without both the quick play.
    return {isTyped ? cmdLogin : isKept ? cmdPlay : cmdQuickPlay, cmdUserAccount, cmdChooseServer};
}

void LoginScreen::choose(int button) {
    chosenButton = button;
    // The chosen button becomes center, which MainScreen looks after. That is why updatePointer
    // and paintPanel leave it out.
    center = mainButtons().at(button);
}

void LoginScreen::showMainView() {
    GameCanvas::closeKeyBoard();
    setSection(Section::Main);
}

void LoginScreen::focus(const Ref<TField>& field) {
    // With null neither field matches, so both lose the focus.
    tfusername()->setFocus(field == tfusername());
    tfpassword()->setFocus(field == tfpassword());
}

void LoginScreen::Show() {
    // Else he keeps what he has typed.
    if (GameCanvas::currentScreen() != this && GameCanvas::currentScreen() != GameCanvas::listIp()) {
        BackGround::init();
        mSound::stopSoundAll();
        MusicRandom() = CRes::random(2);
        mSound::playMus(MusicRandom());
        if (accountForRelogin() == knownAccount()) loadUser_Pass(); // else he has typed another one
    }
    MainScreen::Show();
    setSection(Section::Main);
}

void LoginScreen::update() {
    if (section == Section::Account) {
        tfusername()->update();
        tfpassword()->update();
    } else {
        setCmdCap();
        // Otherwise center could still hold the command for an account that has changed in the
        // meantime.
        choose(chosenButton); // which command it is depends on the account
    }
    BackGround::updateSky();
}

// Return leads from the account to the password that is still missing.
bool LoginScreen::wantsPassword() {
    const bool isMissing = tfusername()->isFocus() && !tfusername()->isEmpty() && tfpassword()->isEmpty();
    // The key is taken only when the password is missing; in other cases Return is left for
    // MainScreen::updatekey.
    return isMissing && takeKey(GameKey::RETURN);
}

void LoginScreen::updatekey() {
    using host::Key;
    // 1 for down, -1 for up, and 0 when both are pressed together.
    int step = TabInput::GetKeyDown(Key::Down) - TabInput::GetKeyDown(Key::Up);
    if (section == Section::Main && step)
        choose(resetSelect(chosenButton + step, 2, true));
    else if (section == Section::Account && (step || TabInput::GetKeyDown(Key::Tab)))
        focus(tfusername()->isFocus() ? tfpassword() : tfusername());
    else if (section == Section::Account && wantsPassword())
        focus(tfpassword());
    // Comes last, so a Return already used to reach the password doesn't press the button in the
    // middle as well.
    MainScreen::updatekey();
}

void LoginScreen::updatePointer() {
    if (section == Section::Main)
        for (auto& button : mainButtons())
            if (button != center) button->updatePointer();
    MainScreen::updatePointer();
    if (section == Section::Main && chosenButton > 0) center->isSelect = true;
}

void LoginScreen::keyPress(int keyCode) {
    for (auto& field : {tfusername(), tfpassword()})
        if (field->isFocus()) return field->keyPressed(keyCode);
}

void LoginScreen::keyBack() {
    if (section == Section::Account) {
        // Going back calls showKeptAccount first, while OK leaves the text in the fields, so that
        // the main view then offers to log in with it.
        showKeptAccount();
        return showMainView();
    }
    commandPointer(ASK_TO_LEAVE, -1);
}

void LoginScreen::commandTab(int index, int) {
    switch (index) {
    case LOG_IN:
        // The fields are read when the step is carried out, not when the question is put. The
        // connection is opened before the login is sent.
        askBeforeLosingGuest(tfusername()->getText(), [] {
            GameCanvas::connect();
            login({tfusername()->getText(), tfpassword()->getText()});
        });
        break;
    case QUICK_PLAY: askBeforeLosingGuest("", [] { goIntoGame(Account::quickPlay()); }); break;
    case CLOSE_ACCOUNT: showMainView(); break;
    // No question here: the kept account is the one that is played on.
    case PLAY_AGAIN: goIntoGame(knownAccount()); break;
    }
}

namespace {
// The server may still be about to answer.
void giveUpLogin() {
    // Called on the way to the account form or the server list, where an answer to an earlier
    // login would come at the wrong time.
    GlobalLogicHandler::NotifyManualLogout();
    Session_ME::close();
}
} // namespace

void LoginScreen::commandPointer(int index, int) {
    switch (index) {
    case OPEN_ACCOUNT:
        setSection(Section::Account);
        giveUpLogin();
        break;
    case CHOOSE_SERVER:
        // Made anew each time, so its rows and its mark follow the present servers and index.
        GameCanvas::listIp() = make<List_Ip_Server_Screen>();
        GameCanvas::listIp()->Show();
        giveUpLogin();
        break;
    case FORGOT_PASSWORD: GameCanvas::start_Download_Dialog(T().lienhe, passwordPage()); break;
    // The dialog's button comes back to this method with LEAVE.
    case ASK_TO_LEAVE: GameCanvas::start_Left_Dialog(T().hoithoat, make<iCommand>(T().exit, LEAVE, this)); break;
    case LEAVE:
        GameCanvas::end_Dialog();
        // Among several tabs only this one leaves; without a tab host the whole program ends.
        FiveTabHost::current() ? FiveTabHost::current()->leave(ClientSlot::Id()) : host::loop().quit();
        break;
    }
}

void LoginScreen::paint(mGraphics& g) {
    BackGround::paint(g);
    BackGround::paint_StaticCloud(g);
    if (!GameCanvas::menu2()->isShowMenu) {
        // The logo's centre may be no lower than half its height above the top button: with the
        // button at 120 and a logo 160 high it moves from 50 up to 40.
        int overButtons = cmdLogin->yCmd - mImage::getImageHeight(logo()) / 2;
        if (section == Section::Main)
            g.drawImage(logo(), GameCanvas::hw(), std::min(GameCanvas::hh() / 2, overButtons),
                        mGraphics::HCENTER | mGraphics::VCENTER);
        BackGround::paint_CloudOnLogo(g);
        // While the settings are shown, the panel, the version and the commands stay unpainted.
        if (LoginSettingDialog::isShowSetting()) return;
        paintPanel(g);
    }
    GameCanvas::resetTrans(g);
    mFont::tahoma_7_yellow.drawString(g, "version: " + std::string(GameMidlet::version), GameCanvas::w() - 2, 2,
                                      mFont::RIGHT);
    paintAgeMark(g);
    paintHotLine(g, 15);
    MainScreen::paint(g);
}

void LoginScreen::paintPanel(mGraphics& g) {
    if (section == Section::Main) {
        for (auto& button : mainButtons())
            if (button != center) button->paint(g, 0, 0);
        return;
    }
    // Starts 5 pixels above the box and is 5 higher, so the lower edge stays at yLoginBox +
    // hBorder, from which the buttons are measured.
    paintTabNew(g, GameCanvas::hw() - wBorder / 2, yLoginBox - 5, wBorder, hBorder + 5, true, 14);
    tfusername()->paint(g);
    tfpassword()->paint(g);
}

} // namespace duskhold
