/*
 * Shows a quest's text, either as an offer to take or hand in, or as a quest already held that can
 * be found on the map or given up. Each constructor chooses the commands and sets isTaken, which
 * layOut turns into a height limit. layOut also splits the text into strinfo, so it has to run
 * before paintContent has lines to draw.
 */
#include "app/dialogs/QuestDialog.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "game/WorldMapScreen.h"
#include "items/MainQuest.h"
#include "items/MainTabNew.h"
#include "net/GlobalService.h"
#include "platform/mFont.h"
#include "texts/T.h"

#include <algorithm>

namespace duskhold {

namespace {

void request(int ID, int mainsub, int type) {
    BoxDialog::closeDialog(); // the tutorial may answer with a bubble
    GlobalService::quest(ID, mainsub, type);
}

void showMap() {
    BoxDialog::closeDialog();
    GameCanvas::worldmap()->Show(GameCanvas::game());
}

} // namespace

QuestDialog::QuestDialog(const std::string& info, const std::string& status, int ID, int type, int mainsub)
    : status(status), info(info), isTaken(false) {
    cmdList = {make<iCommand>(type == HAND_IN ? T().tra : T().nhan, [=] { request(ID, mainsub, type); })};
    // Only an offer to take a quest with mainsub 1 can be closed unanswered; the others have the
    // single command.
    if (type != HAND_IN && mainsub == 1) cmdList.addElement(cmdClose);
}

QuestDialog::QuestDialog(Ref<MainQuest> quest) : status(quest->name), info(quest->strShowDialog), isTaken(true) {
    cmdList = {make<iCommand>(T().viewMap, showMap),
               make<iCommand>(T().cancel,
                              [quest, dialog = Weak<QuestDialog>(this)] {
                                  // The dialog owns this command, so a strong reference back would
                                  // keep both alive. A weak one also allows for the dialog being
                                  // gone when the question is answered.
                                  quest->askToGiveUp([dialog] {
                                      closeDialog(); // the question
                                      GameCanvas::withdraw(dialog.lock());
                                  });
                              }),
               cmdClose};
}

void QuestDialog::layOut() {
    int w = GameCanvas::w() < 255 ? GameCanvas::w() / 5 * 4 : 200;
    strinfo = mFont::tahoma_7_white.splitFontArray(info, w - 20);

    constexpr int textTop = 39;
    int lines = int(strinfo.size());
    // Commands stand two to a row, rounded up: three of them need (3 + 1) / 2 = 2 rows.
    int around = 62 + (cmdList.size() + 1) / 2 * iCommand::hButtonCmd;
    // A low screen shows some lines all the same.
    int highest = isTaken ? GameCanvas::h() * 6 / 7 : GameCanvas::hh() + 10;
    // The raised limit is itself held 12 below the screen's height.
    highest = std::max(highest, std::min(around + 4 * GameCanvas::hText, GameCanvas::h() - 12));
    setCentered(w, std::min(GameCanvas::hText * lines + around, highest));
    setLines(lines, GameCanvas::hText, yDia + textTop, hDia - around);
    list.maxW -= 4; // the panel's frame is broad
    setPosCmdNew(25);
}

void QuestDialog::paintBox(mGraphics& g) {
    constexpr int w = 64, h = 14;
    int middle = xDia + wDia / 2;
    paintTabNew(g, xDia, yDia, wDia, hDia, true, 0);
    if (GameCanvas::lowGraphic()) {
        MainTabNew::paintRectLowGraphic(g, middle - w / 2, yDia + 11, w, h, 2);
    } else {
        // The same 32-pixel half is drawn twice, side by side, to fill the width of 64.
        for (int x : {middle - w / 2, middle}) g.drawRegion(imgTab()[2], 0, 0, w / 2, h, 0, x, yDia + 11);
    }
    mFont::tahoma_7b_white.drawString(g, T().quest, middle, yDia + 12, mFont::CENTER);
    mFont::tahoma_7b_black.drawString(g, status, xDia + 10, yDia + 27, mFont::LEFT);
}

void QuestDialog::paintContent(mGraphics& g) {
    for (int i = 0; i < int(strinfo.size()); ++i)
        mFont::tahoma_7_black.drawString(g, strinfo[i], xDia + 11, lineY(i), mFont::LEFT, Clip::On);
}

} // namespace duskhold
