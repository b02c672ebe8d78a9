#pragma once

#include "practice/Player.h"

#include <string>
#include <vector>

// What a server opens on a player's screen. The answers are in World::received.
namespace duskhold::practice {

using Lines = std::vector<std::string>;

// A question that is answered with yes or no.
void ask(Player& player, int id, int kind, const std::string& question);

// A form: a field for each label. Older servers end after the labels, others also say what stands in the fields.
struct Form {
    int id, kind;
    std::string title;
    Lines labels;
    Lines texts = {};
    bool areLabelsHints = false;
};
void openForm(Player& player, const Form& form);
void openTopUp(Player& player, int form, const Lines& labels, const std::string& button, const std::string& title);

// A line above the game.
enum class Notice { ForPlayer, ForEverybody };
void notify(Player& player, Notice kind, const std::string& text);

// A message with a button. It offers to open a link when there is one; of the kind `arenaInvitation` its button is
// an answer.
constexpr int arenaInvitation = 15;
void inform(Player& player, const std::string& text, const std::string& link = "", int kind = 0);

void openMenu(Player& player, int npc, int menu, const std::string& title, const Lines& entries);
void explain(Player& player, int npc, const Lines& pages);
void letSay(Player& player, int npc, const std::string& text);
void tellPoints(Player& player, int health, int arena);

} // namespace duskhold::practice
