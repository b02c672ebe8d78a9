/*
 * Renders the pieces of music and the effects and writes them as Ogg Vorbis files below the given
 * folder. Each job makes its own Tape and hands it to writeClip, which encodes it in stereo for
 * music and in mono for effects.
 */
#include "common/Section.h"
#include "common/Sheet.h"
#include "sounds/Effects.h"
#include "sounds/Music.h"

#include <sndfile.h>
#include <stdexcept>

namespace {

using duskhold::sounds::Tape;

void writeClip(const std::filesystem::path& file, const Tape& tape, int channels, double quality) {
    std::filesystem::create_directories(file.parent_path());
    SF_INFO info{};
    info.samplerate = duskhold::sounds::rate;
    info.channels = channels;
    info.format = SF_FORMAT_OGG | SF_FORMAT_VORBIS;
    SNDFILE* out = sf_open(file.c_str(), SFM_WRITE, &info);
    if (!out) throw std::runtime_error(file.string() + ": " + sf_strerror(nullptr));
    // The encoder takes its quality only before the first samples are written.
    sf_command(out, SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof quality);
    // In small pieces: the encoder keeps what it gets at once on its stack.
    std::vector<float> piece;
    bool complete = true;
    for (int start = 0; start < tape.length(); start += 2048) {
        piece.clear();
        for (int i = start; i < std::min(start + 2048, tape.length()); i++)
            if (channels == 1)
                piece.push_back((tape.left[i] + tape.right[i]) / 2);
            else
                piece.insert(piece.end(), {tape.left[i], tape.right[i]});
        // sf_write_float counts single floats, not stereo pairs, so the size of the piece fits
        // both cases. After a failed write, && skips the later ones.
        complete = complete && sf_write_float(out, piece.data(), static_cast<sf_count_t>(piece.size())) ==
                                   static_cast<sf_count_t>(piece.size());
    }
    // Closing comes first in the condition, so the file is closed even when a write failed.
    if (sf_close(out) || !complete) throw std::runtime_error("can't write " + file.string());
}

} // namespace

void drawSection(const std::filesystem::path& folder) {
    using namespace duskhold;
    drawing::inParallel(sounds::musicCount + sounds::effectCount, [&](int job) {
        // With 9 pieces of music, job 9 is effect 0 and job 67 is effect 58.
        const int number = job < sounds::musicCount ? job : job - sounds::musicCount;
        if (job < sounds::musicCount)
            writeClip(folder / "res/music" / (std::to_string(number) + ".ogg"), sounds::music(number), 2, 0.1);
        else
            writeClip(folder / "res/sound" / (std::to_string(number) + ".ogg"), sounds::effect(number), 1, 0.35);
    });
}
