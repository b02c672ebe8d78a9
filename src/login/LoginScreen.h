#pragma once

#include "app/MainScreen.h"
#include "login/Account.h"

#include <array>

namespace duskhold {

class TField;

// Where the player enters or reuses an account, chooses the game server and logs in.
class LoginScreen final : public MainScreen {
public:
    LoginScreen();

    // What the player types; the fields outlive a change of the window's size.
    static PerTab<Ref<TField>> tfusername, tfpassword;
    static PerTab<Ref<mImage>> logo;
    // Which of the two tunes plays before the game.
    static PerTab<int> MusicRandom;
    // Tells the server how large the screen is: 1, or 2 for a small one. 0 once the server has sent its items.
    static PerTab<int> indexInfoLogin;

    bool isBeforeGame() const override { return true; }
    void layOut() override;
    void Show() override;
    using MainScreen::Show;
    // Gives the commands their captions in the running language.
    void setCaptionCmd();

    // Logs in, and remembers the account: it is kept once the server has accepted it. Somebody who comes back
    // names the character that he played, and the area of its map.
    static void login(const Account& account, int character = -1, int area = 255);
    // The same for who only wants to play: he goes on into the game by himself, unless he has switched that off.
    static void goIntoGame(const Account& account);
    // The server accepted the login: the next start offers the same account and server.
    static void keepAccepted();
    // The server made an account for the player.
    static void useServerAccount(const Account& account);
    // The account that the server accepted last, else the one that the device keeps.
    static Account knownAccount();
    // The account for logging in again by itself: that of the last login, whether it was answered or not, else the
    // one that the device keeps.
    static Account accountForRelogin();
    // Logs in again with it, for the character that was played last. False when there is none.
    static bool repeatLogin();
    // Logs in with the known account when it belongs to this server. False when nothing was sent.
    static bool checkLoginAgain(int server);
    static void saveIndexServer();
    // Says so when the device could not store the account.
    static void tellWhatWasNotKept();
    // Puts the account that the device keeps into the fields, or keeps it ready where it has no name to show.
    static void loadUser_Pass();

    // Ends the connection and deletes what the device keeps for the tab, but for the choice of server, the
    // settings of picture and sound, and the day's spending.
    static void doClearAndReloadData();

    // The registration of an account succeeded: back to the main view.
    void showMainView();

    void update() override;
    void updatekey() override;
    void updatePointer() override;
    void keyPress(int keyCode) override;
    void keyBack() override;
    void paint(mGraphics& g) override;
    void commandTab(int index, int subIndex) override;
    void commandPointer(int index, int subIndex) override;

private:
    // Asks first when the device keeps a guest's account, whose password nobody knows, and the next one replaces
    // it.
    static void askBeforeLosingGuest(const std::string& next, std::function<void()> logIn);
    // Offers it again in place of one that was only typed.
    static void showKeptAccount();
    enum class Section { Main, Account };

    void setSection(Section section);
    void setPosCmd();
    void setCmdCap();
    void focus(const Ref<TField>& field);
    bool wantsPassword();
    // The buttons of the main view, from the top. Return performs the chosen one.
    std::array<Ref<iCommand>, 3> mainButtons() const;
    void choose(int button);
    void paintPanel(mGraphics& g);

    Section section = Section::Main;
    int chosenButton = 0;
    int wBorder = 0, hBorder = 0, yBorder = 0,
        yLoginBox = 0; // the account panel, and where the main buttons hang from
    Ref<iCommand> cmdLogin, cmdQuickPlay, cmdNewPlay, cmdOK, cmdPlay, cmdUserAccount, cmdChooseServer,
        cmdChangePassword;
};

} // namespace duskhold
