#include "sounds/Music.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <string>
#include <string_view>

namespace duskhold::sounds {

namespace {

using enum Timbre;
using Scale = std::array<int, 7>; // semitones above the first step
constexpr Scale major = {0, 2, 4, 5, 7, 9, 11}, lydian = {0, 2, 4, 6, 7, 9, 11}, minor = {0, 2, 3, 5, 7, 8, 10},
                dorian = {0, 2, 3, 5, 7, 9, 10}, sand = {0, 1, 4, 5, 7, 8, 10}; // a lowered second: the desert

// A melody in half beats, bars apart by blanks: 1 to 9 and A, B are steps of the scale, w to z the four below the
// first, '-' holds the note, '.' is silence. A short part begins again until the piece ends.
struct Part {
    Timbre timbre;
    int octave;
    double gain, pan;
    std::string_view score;
};

struct Piece {
    double beats; // in a minute
    double key;   // Hz of the first step
    Scale scale;
    std::string_view chords;   // the step that each bar stands on
    double choir, harp, bass;  // how loud the chords are held, broken and grounded
    std::string_view harpForm; // the chord's tones in half beats: 0 to 5, '.' is silence
    double room;
    double wind, windPitch; // a breeze that comes and goes
    std::vector<Part> parts;
};

// clang-format off
const std::array<Piece, musicCount> pieces = {{
    // The village: a harp by the fire, a flute over it.
    {78, 196.00, major, "1625164543624511", 0.16, 0.34, 0.30, "0243 5342", 0.45, 0, 0,
     {{Flute, 1, 0.15, 0.2, "........ ........ ........ ......5- 5---6-5- 3---2-3- 4---6--- 5------- 8---6--- 7---5--- 6---8-6- 4---2--- 6---4-6- 5---2-5- 3---5-3- 1-------"},
      {Glass, 2, 0.035, -0.4, "....5... ........ ....6... ........ ........ ....8..."}}},
    // The town: wooden bars, a light drum, people on their way.
    {96, 220.00, major, "1415642514154511", 0.10, 0.22, 0.32, "0.2.3.2.", 0.35, 0, 0,
     {{Wood, 1, 0.24, -0.3, "3.5.8.5. 4.6.8.6. 3.5.8.5. 2.5.7.5."},
      {String, 1, 0.30, 0.25, "........ ........ ........ ........ 8..7.65. 6..4..6. 4..2.34. 5....... 5..6.5.3 4..6.8.. 5..3.1.3 2...5... 6..8.6.4 5..7.9.. 8...5... ........"},
      {Rumble, -2, 0.30, 0, "1...1.1."}, {Air, 4, 0.030, 0.3, "..1...1."}}},
    // The open country: long chords, a bird now and then.
    {66, 174.61, lydian, "1216152112152651", 0.24, 0.20, 0.20, "0...3...4...3...", 0.6, 0.035, 620,
     {{Flute, 1, 0.13, -0.2, "........ ........ 5-----6- 8------- ........ 7---6-5- 2-----4- 3------- ........ ........ 5---8--- 9---7--- 6-----5- 3------- 2------- 1-------"},
      {Tone, 4, 0.020, 0.6, "........ ....5.6. ........ ........ ..8.8... ........ ........"}}},
    // The cave: drops, and an answer from far away.
    {60, 110.00, minor, "1 1 6 6 4 4 5 5 1 1 3 3 4 4 1 1", 0.24, 0.00, 0.22, "0", 0.9, 0.02, 240,
     {{Glass, 2, 0.09, 0.4, "....5... ........ ..8..... ......3. ........ .4...... ........ ....2..."},
      {Tone, 4, 0.030, -0.5, "......5. ........ ........ ...8.... ........"},
      {Bell, 1, 0.07, -0.1, "1....... ........ ........ ........ 4....... ........ 5....... ........"}}},
    // The swamp: deep wood, slow frogs.
    {70, 123.47, dorian, "1147114511473711", 0.14, 0.16, 0.28, "0..2..3.", 0.5, 0.015, 900,
     {{Wood, 1, 0.26, 0.2, "1..3..5. 4..3..1. 1..3..7. 5..4..3."},
      {Reed, 0, 0.020, -0.5, "........ 1.1..... ........ ........ ......1. 1......."},
      {Flute, 1, 0.09, 0.1, "........ ........ ........ ........ 5-----4- 3------- 4---3-1- 2------- ........ ........ 8-----7- 4------- 5---4-5- 3---2--- 1------- 1-------"}}},
    // The heights: wind, and one string against it.
    {63, 164.81, major, "1 5 6 3 4 1 4 5 1 5 6 3 4 5 1 1", 0.16, 0.22, 0.14, "0...2...5...3...", 0.75, 0.10, 520,
     {{Flute, 2, 0.06, 0.3, "........ 5------- ........ 7------- 6---5--- 3------- ........ 2------- ........ 5---6--- 8------- 7---5--- 6------- 5------- 3------- ........"}}},
    // The great ones: a drum that does not hurry, low strings.
    {104, 98.00, minor, "116611451363445511614455", 0.20, 0.00, 0.34, "0", 0.45, 0, 0,
     {{String, 1, 0.34, -0.25, "1.1.5.1. 1.1.6.5. 1.1.5.1. 3.2.1.z."},
      {Rumble, -1, 0.50, 0, "1..1..1. 1..1.11."}, {Wood, 1, 0.10, 0.4, "..1...1. ..1..1.1"},
      {Flute, 0, 0.17, 0.1, "........ ........ ........ ........ 5-----6- 5---3--- 4-----3- 2------- 1---3--- 5---6--- 8------- 7---5--- 6-----5- 4---3--- 2------- 5------- ........ ........ ........ 8---7--- 6---5--- 4---3--- 2---3--- 5-------"}}},
    // The haunted brook: glass over water.
    {58, 146.83, dorian, "1 4 1 7 3 4 2 5 1 4 1 7 3 2 1 1", 0.20, 0.10, 0.14, "0.....4.....2...", 0.9, 0.045, 1100,
     {{Glass, 2, 0.085, -0.3, "..5...7. ......8. ..4..... 3......."},
      {Choir, 2, 0.040, 0.4, "........ 5------- 4------- ........ ........ 8------- 7---5--- ........"}}},
    // The desert: a lute, a hand on a drum, heat.
    {80, 146.83, sand, "1121147114211211", 0.10, 0.00, 0.26, "0", 0.4, 0.03, 420,
     {{String, 1, 0.36, 0.15, "1..2.3.. 5...4.3. 2...3.2. 1....... 5..6.5.4 3...4.5. 4..3.2.. 1....... 8..7.6.. 5...6.5. 4.3.2.3. 1....... 5.4.3.2. 3...2... 1...z... 1......."},
      {String, 0, 0.26, -0.3, "1...5... 1...5.5."},
      {Rumble, -1, 0.40, 0, "1...1.1. 1..11..."}, {Air, 4, 0.025, -0.3, "..1..1.1"}}},
}};
// clang-format on

class Band {
public:
    explicit Band(const Piece& piece)
        : piece(piece), halfBeat(30 / piece.beats), bars(barsOf(piece.chords)),
          tape(bars.size() * 8 * halfBeat, true) {}

    Tape play() {
        for (size_t bar = 0; bar < bars.size(); bar++) accompany(static_cast<int>(bar));
        for (const Part& part : piece.parts) follow(part);
        breathe();
        tape.reverb(1.3, piece.room);
        tape.master(0.7, 0.06);
        return std::move(tape);
    }

private:
    static std::vector<int> barsOf(std::string_view chords) {
        std::vector<int> steps;
        for (char c : chords)
            if (c != ' ') steps.push_back(c - '1');
        return steps;
    }

    double pitch(int step, int octave) const {
        const int turn = step >= 0 ? step / 7 : -1;
        return piece.key * std::pow(2, octave + turn + piece.scale[step - turn * 7] / 12.0);
    }

    void accompany(int bar) {
        const double start = bar * 8 * halfBeat;
        const int root = bars[bar] > 3 ? bars[bar] - 7 : bars[bar]; // chords stay close to one another
        if (piece.choir > 0)
            for (int tone : {0, 2, 4})
                tape.add({Choir, start, 10.5 * halfBeat, pitch(root + tone, 0), pitch(root + tone, 0),
                          piece.choir * 0.5, 1.1, 0.002, 4.3, tone * 0.25 - 0.5});
        if (piece.bass > 0)
            for (int half : {0, 5})
                if (half == 0 || bar % 2)
                    tape.add({String, start + half * halfBeat, 1.8, pitch(root, -1), pitch(root, -1),
                              piece.bass * (half ? 0.6 : 1)});
        if (piece.harp > 0) {
            int place = 0;
            const int length = static_cast<int>(piece.harpForm.size()) -
                               static_cast<int>(std::count(piece.harpForm.begin(), piece.harpForm.end(), ' '));
            for (char c : piece.harpForm) {
                if (c == ' ') continue;
                const int half = place++;
                if (c == '.' || (length > 8 && half / 8 != bar % 2)) continue;
                static constexpr int tones[] = {0, 2, 4, 7, 9, 11};
                const double hz = pitch(root + tones[c - '0'], 0);
                // Fingers are never quite even.
                const double late = 0.012 * std::sin(bar * 5.1 + half * 2.3) + 0.012;
                tape.add({String, start + (half % 8) * halfBeat + late, 2.6, hz, hz,
                          piece.harp * (half % 4 ? 0.75 : 1), 0.004, 0, 6, 0.35 * std::sin(half * 1.7)});
            }
        }
    }

    void follow(const Part& part) {
        std::string score;
        for (char c : part.score)
            if (c != ' ') score += c;
        const int halves = static_cast<int>(bars.size()) * 8, length = static_cast<int>(score.size());
        for (int half = 0; half < halves; half++) {
            const char c = score[half % length];
            if (c == '.' || c == '-') continue;
            const int step = c >= 'w' ? c - 'z' - 1 : c >= 'A' ? c - 'A' + 9 : c - '1';
            int held = 1;
            while (half + held < halves && score[(half + held) % length] == '-') held++;
            const double hz = pitch(step, part.octave);
            play(part, half * halfBeat, held * halfBeat, hz);
        }
    }

    void play(const Part& part, double start, double length, double hz) {
        Note note{part.timbre, start, length, hz, hz, part.gain, 0.004, 0, 5.2, part.pan};
        switch (part.timbre) {
        case Flute:
            note.length += 0.12;
            note.attack = 0.07;
            note.wobble = 0.004;
            break;
        case Choir: note.attack = 0.9, note.length += 1; break;
        case Rumble: note = {Rumble, start, 0.3, 190, 70, part.gain}; break;   // a drum skin
        case Air: note.length = 0.07, note.from = 7000, note.to = 5200; break; // a shaker
        case Tone: note.length = 0.12, note.to = hz * 1.25; break;             // a bird, a drop
        case Reed: note.length = 0.14; break;
        default: note.length = 3; // struck and plucked: they ring
        }
        tape.add(note);
    }

    // Wind in overlapping gusts: their rise and fall hides where the loop joins.
    void breathe() {
        if (piece.wind <= 0) return;
        const double whole = bars.size() * 8 * halfBeat, gust = whole / 9;
        for (int i = 0; i < 9; i++) {
            const double hz = piece.windPitch * (1 + 0.3 * std::sin(i * 2.4));
            tape.add({Air, i * gust, gust * 2.4, hz, hz * (1.2 - 0.4 * (i % 2)),
                      piece.wind * (0.8 + 0.5 * std::sin(i * 1.9)), gust * 0.9, 0.12, 0.31,
                      0.5 * std::sin(i * 2.9)});
        }
    }

    const Piece& piece;
    double halfBeat; // seconds
    std::vector<int> bars;
    Tape tape;
};

} // namespace

Tape music(int number) { return Band(pieces.at(number)).play(); }

} // namespace duskhold::sounds
