/*
 * Turns questions, forms, menus and notices into messages for one player's client. Each function
 * writes its fields in the fixed order in which they are read on the other side, so the order of
 * the writes is part of the protocol. Nothing is kept here and no answer is awaited.
 */
#include "practice/Conversation.h"

namespace duskhold::practice {

namespace {

using Code = Cmd_Message;

void write(myWriter& out, const Lines& texts) {
    for (const std::string& text : texts) out.writeUTF(text);
}
// The count goes ahead of the texts in a single byte. write leaves it out, for places where the
// reader knows the number already.
void writeList(myWriter& out, const Lines& texts) {
    out.writeByte(static_cast<int>(texts.size()));
    write(out, texts);
}

} // namespace

void ask(Player& player, int id, int kind, const std::string& question) {
    player.send(Code::DIALOG_SERVER, [&](myWriter& out) {
        out.writeShort(id);
        out.writeByte(kind);
        out.writeUTF(question);
    });
}

void openForm(Player& player, const Form& form) {
    player.send(Code::DIALOG_MORE_OPTION_SERVER, [&](myWriter& out) {
        out.writeShort(form.id);
        out.writeByte(form.kind);
        out.writeUTF(form.title);
        out.writeByte(static_cast<int>(form.labels.size()));
        for (const std::string& label : form.labels) {
            out.writeUTF(label);
            out.writeByte(0); // no client reads it
        }
        write(out, form.texts);
        // The closing byte follows when there is a text for each label. A form with labels and no
        // texts therefore ends right after the labels, as the older servers do it.
        if (form.texts.size() == form.labels.size()) out.writeByte(form.areLabelsHints ? 0 : 1);
    });
}

void openTopUp(Player& player, int form, const Lines& labels, const std::string& button,
               const std::string& title) {
    player.send(Code::NAP_TIEN, [&](myWriter& out) {
        out.writeShort(form);
        writeList(out, labels);
        out.writeUTF(button);
        out.writeUTF(title);
    });
}

void notify(Player& player, Notice kind, const std::string& text) {
    player.send(Code::INFO_EASY_SERVER, [&](myWriter& out) {
        out.writeUTF(text);
        out.writeByte(kind == Notice::ForPlayer ? 0 : 1);
    });
}

void inform(Player& player, const std::string& text, const std::string& link, int kind) {
    player.send(Code::INFO_FROM_SERVER, [&](myWriter& out) {
        out.writeUTF(text);
        out.writeUTF(link);
        out.writeByte(kind);
    });
}

void openMenu(Player& player, int npc, int menu, const std::string& title, const Lines& entries) {
    player.send(Code::DYNAMIC_MENU, [&](myWriter& out) {
        out.writeShort(npc);
        out.writeByte(menu);
        // The title comes after the entries, unlike in a form, where it comes first.
        writeList(out, entries);
        out.writeUTF(title);
    });
}

void explain(Player& player, int npc, const Lines& pages) {
    constexpr char endOfPage = '\b';
    std::string text;
    // The separator stands between pages, not after the last: "A" and "B" become "A\bB". Empty
    // pages at the start add nothing, because the text is still empty when the next one comes.
    for (const std::string& page : pages) text += (text.empty() ? "" : std::string(1, endOfPage)) + page;
    player.send(Code::HELP_FROM_SERVER, [&](myWriter& out) {
        out.writeByte(npc);
        out.writeUTF(text);
    });
}

void letSay(Player& player, int npc, const std::string& text) {
    player.send(Code::CHAT_NPC, [&](myWriter& out) {
        out.writeByte(npc);
        out.writeUTF(text);
    });
}

void tellPoints(Player& player, int health, int arena) {
    player.send(Code::PLAYER_SUCKHOE, [&](myWriter& out) {
        out.writeInt(health);
        out.writeInt(arena);
    });
}

} // namespace duskhold::practice
