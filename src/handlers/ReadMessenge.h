#pragma once

#include "app/AvMain.h"
#include "platform/Object.h"
#include "platform/myReader.h"

namespace duskhold {

// Reads what the server sends and applies it to the running tab. Each command has a method that takes the payload;
// GlobalMessageHandler.cpp lists them by command code. An error may leave any of them and ends that message only;
// what was applied before it stays.
class ReadMessenge : public AvMain {
public:
    // --- login and characters ---
    void Login_Ok(myReader& in);
    void Login_Fail(myReader& in);
    void Register(myReader& in);
    // The server wants a pause before the next login.
    void lastlogout(myReader& in);
    void listChar(myReader& in);

    // --- pictures, tables and records ---
    void loadImage(myReader& in);
    void loadImageDataCharPart(myReader& in);
    // Versions of the character parts: asks for those that the device keeps in another one, or not at all.
    void SoSanhDataAndroid(myReader& in);
    void UpdateDataAndroid(myReader& in);
    void delete_rms(myReader& in);
    void name_server(myReader& in);
    void Save_RMS_Server(myReader& in);
    void writeUserAccountInfoToRMS(myReader& in);

    // --- catalogues ---
    // Monsters, and how mounts and hairs are drawn.
    void catalogyMonster(myReader& in);

    // --- what the server asks, tells and offers ---
    // A question with two answers.
    void Dialog_server(myReader& in);
    // A form of text fields, and the one for buying coins.
    void Dialog_More_server(myReader& in);
    void nap_tien(myReader& in);
    // A line for the player, or for everybody.
    void InfoEasyFromServer(myReader& in);
    // A message, which may come with a page to open.
    void InfoServer_Download(myReader& in);
    void Dynamic_Menu(myReader& in);
    // What an NPC explains, page by page, and what it says in passing.
    void Help_From_Server(myReader& in);
    void chat_npc(myReader& in);
    void suckhoe(myReader& in);
};

} // namespace duskhold
