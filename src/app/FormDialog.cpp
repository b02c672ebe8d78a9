/*
 * Lays out a form of labels and fields and sends what was typed to the server. The constructor
 * makes one field for each label, and the rest relies on both having the same index. layOut()
 * decides between a box that shows all rows and one that scrolls, and places the fields in it. The
 * command comes back through commandTab(), where a top-up leaves the form open behind a waiting
 * message and the other codes close it.
 */
#include "app/FormDialog.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasMeasures.h"
#include "app/MsgDialog.h"
#include "app/TField.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "net/GlobalService.h"
#include "platform/mFont.h"
#include "texts/T.h"

#include <algorithm>

namespace duskhold {

namespace {

// A label, and its field below.
constexpr int labelHeight = 20, rowHeight = TField::getHeight() + labelHeight;
// The height of the box apart from its rows: hCommand above the list, the rest below it for the
// button.
constexpr int around = GameCanvas::hCommand + iCommand::hButtonCmd + 16;
constexpr int mostUnscrolled = 3;

const mFont& font() { return mFont::tahoma_7_white; }

// A screen 240 high gives 210, one of 300 gives 240 and one of 400 gives 280. On one of 200 the
// margin decides, and it is 188.
int scrolledHeight() {
    constexpr int screenMargin = 12;
    int h = GameCanvas::h();
    return std::min(h < 265 ? 210 : h > 354 ? 280 : h / 5 * 4, h - screenMargin);
}

} // namespace

FormDialog::FormDialog(const Strings& labels, Ref<iCommand> cmd, int type, int idNPC, const std::string& name)
    : type(type), idNPC(idNPC) {
    nameShow = name;
    strinfo = labels;
    // No field is numeric, whatever its label asks for.
    for (size_t i = 0; i < labels.size(); ++i) addField(false);
    addButtons(std::move(cmd));
}

void FormDialog::layOut() {
    int count = int(strinfo.size()), widest = 120;
    for (const std::string& label : strinfo) widest = std::max(widest, font().getWidth(label));

    int whole = around + count * rowHeight;
    // Three rows are still scrolled when the screen is too low for them.
    bool isScrolled = count > mostUnscrolled || whole > GameCanvas::h();
    setCentered(std::min(GameCanvas::w() - 30, std::max(widest + 20, titleWidth())),
                isScrolled ? std::min(scrolledHeight(), whole) : whole);
    // A box that shows all its rows stands near the lower edge instead of the middle, but never
    // above the top. This needs hDia, so it follows setCentered().
    if (!isScrolled) yDia = std::max(GameCanvas::h() - hDia - 2 * GameCanvas::hCommand + 15, 0);
    // A row that is cut shows that there are more.
    list.setPlace({xDia, yDia + GameCanvas::hCommand, wDia, hDia - around, rowHeight, count, whole - hDia});
    for (int i = 0; i < count; ++i) {
        TField& field = *mtfInput[i];
        field.x = xDia + 10;
        field.y = lineY(i) + labelHeight - 4;
        field.width = wDia - 20;
    }
    setPosCmdNew(20);
}

void FormDialog::fill(const Strings& texts, bool hasHints) {
    for (size_t i = 0; i < mtfInput.size(); ++i) {
        if (hasHints) mtfInput[i]->strnull = strinfo[i];
        // Fields beyond the given texts keep what they have, and surplus texts are dropped.
        if (i < texts.size()) mtfInput[i]->setText(texts[i]);
    }
}

void FormDialog::commandTab(int index, int) {
    Strings texts = getarrayText();
    if (index == TOP_UP) {
        GlobalService::nap_tien(type, texts);
        // It is answered, and open only to be corrected: the next form takes its place for good.
        isNews = false;
        // Takes the present texts as the given ones, so isWritten() is false until he changes
        // something.
        onOpened();
        GameCanvas::start_Wait_Dialog(T().pleaseWait, make<iCommand>(T().close, MsgDialog::CLOSE));
        return;
    }
    if (index == SEND) {
        // This form has two more answers, which nobody is asked for.
        if (idNPC == GameScreen::ID_DLG_BUY_KC) texts.resize(texts.size() + 2);
        GlobalService::sendMoreServerInfo(idNPC, type, texts);
    }
    // Codes other than TOP_UP and SEND come straight here and send nothing.
    closeDialog();
}

void FormDialog::paintContent(mGraphics& g) {
    for (int i = 0; i < int(strinfo.size()); ++i)
        font().drawString(g, strinfo[i], xDia + wDia / 2, lineY(i) + 1, mFont::CENTER, Clip::On);
    FieldDialog::paintContent(g);
}

} // namespace duskhold
