#pragma once

#include "app/ListNew.h"
#include "app/MainDialog.h"
#include "platform/PerTab.h"
#include "social/ChatDetail.h"

#include <string>

namespace duskhold {

// The chat window. The conversations go on while it is closed. GameCanvas::start_Chat_Dialog opens it.
class MsgChat final : public MainDialog {
public:
    // The inbox comes first.
    static PerTab<mVector<Ref<ChatDetail>>> vecChatTab;
    // The selected conversation, and its place; empty before there is one.
    static PerTab<int> idSelect;
    static Ref<ChatDetail> curentfocus() { return vecChatTab().elementAt(idSelect()); }

    // Begins anew: the inbox is there, and no news.
    void forgetAll();
    // Adds a line, beginning with `FristContent`, to the conversation of this name, and tells the notification
    // centre. Begins a conversation of the kind `type` if there is none. An empty `content` adds no line.
    void addNewChat(const std::string& name, const std::string& FristContent, const std::string& content, int type,
                    bool isFocus);
    // Selects the conversation with this player or channel; begins it if there is none.
    void openChat(const std::string& name) { addNewChat(name, "", "", ChatDetail::TYPE_CHAT, true); }
    // Selects the conversation of this name, if there is one.
    void setIndexFocus(const std::string& name);
    // The player says something there. Nothing happens once the conversation has been closed.
    void addStartChat(const Ref<ChatDetail>& tab, const std::string& text);

    // Gets the window ready to be shown.
    void init();

    void layOut() override;
    void paint(mGraphics& g) override;
    void update() override;
    void keypress(int keyCode) override;
    void updatekey() override;
    void updatePointer() override;
    void onFront() override;
    void onClosed() override;
    bool isWritten() const override;

private:
    // --- the conversations ---
    static int indexOf(const std::string& name);
    static void forgetOldest();
    void append(ChatDetail& tab, const std::string& text, const std::string& nametext);

    // --- the window ---
    bool isOpen() const;
    void close();
    void layOutText();
    // The player goes to another conversation, or to the one that is there now.
    void select(int tab);
    void updateSelect();
    void openKeyIphone(const Ref<ChatDetail>& tab);
    void sendTyped();
    void openMenu();
    void closeTab();
    void answerFriend(int answer);

    // --- input ---
    void tapStrip();
    void tapText();

    // --- painting ---
    void paintStrip(mGraphics& g) const;
    void paintCell(mGraphics& g, int tab) const;
    void paintFocusedCell(mGraphics& g) const;
    void paintText(mGraphics& g) const;

    // The strip shows as many conversations as there is room for, with the selected one among them. Its cells
    // share their edges; the selected one is wider.
    struct Strip {
        int first, end;
    };
    Strip strip() const;
    int cellX(int tab) const;
    int cellWidth(int tab) const;

    int wMainTab = 0; // width of the selected cell
    int maxTab = 1;   // cells that fit
    int xdich = 0;    // from the window's edge to the strip
    ListNew list;     // the lines
};

} // namespace duskhold
