/*
 * Answers clients that ask for a picture or a part of a character, at the zoom of the asking
 * player. A request for a picture that isn't found gets no answer.
 */
#include "practice/Player.h"

namespace duskhold::practice {

namespace {

void sendImage(Player& player, myReader& in) {
    int number = in.readShort();
    auto png = player.world.pictures.image(player.zoom, number);
    if (!png) return;
    player.send(Cmd_Message::LOAD_IMAGE, [&](myWriter& out) {
        out.writeShort(number);
        out.write(*png);
    });
}

void sendPart(Player& player, myReader& in) {
    int kind = in.readByte();
    int id = in.readShort();
    auto part = player.world.pictures.part(player.zoom, kind, id);
    if (!part) return;
    player.send(Cmd_Message::LOAD_IMAGE_DATA_PART_CHAR, [&](myWriter& out) {
        out.writeByte(kind);
        out.writeShort(id);
        // The length tells the reader where the picture ends and the frame data begins, which
        // fills the rest of the message.
        out.writeInt(static_cast<int>(part->png.size()));
        out.write(part->png);
        out.write(part->data);
    });
}

} // namespace

const Commands pictureCommands = {
    {Cmd_Message::LOAD_IMAGE, {Allowed::Account, sendImage}},
    {Cmd_Message::LOAD_IMAGE_DATA_PART_CHAR, {Allowed::Account, sendPart}},
};

} // namespace duskhold::practice
