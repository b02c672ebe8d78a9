#pragma once

#include <vector>

namespace duskhold::sounds {

constexpr int rate = 44100; // samples in a second

enum class Timbre {
    Tone,    // a pure tone
    Reed,    // a tone with many overtones
    Voice,   // a throat: a reed through a mouth
    Air,     // noise around the pitch: a blade, a breath, water
    Rumble,  // noise below the pitch: earth, thunder
    Crackle, // sparks around the pitch
    Bell,
    Glass,
    Wood,   // struck, ringing at their own length
    String, // plucked
    Flute,
    Choir // held notes of the music
};

struct Note {
    Timbre timbre;
    double start, length; // seconds
    double from, to;      // Hz; the pitch glides
    double gain;
    double attack = 0.004; // seconds
    double wobble = 0;     // how far the pitch sways, as a share of it, `wobbleRate` times a second
    double wobbleRate = 6;
    double pan = 0; // -1 left, 1 right
};

// Sound in two channels. A circular one is a loop: what rings past its end goes on at its beginning.
class Tape {
public:
    Tape(double seconds, bool circular);

    void add(const Note& note);
    // A room around all that was added so far. `size` stretches it, `share` is how much of it is heard.
    void reverb(double size, double share);
    // Sets the loudest sample, or the mean loudness where that asks for less, and takes the edges off.
    void master(double peak, double loudness);

    int length() const { return static_cast<int>(left.size()); }
    std::vector<float> left, right;

private:
    bool circular;
};

} // namespace duskhold::sounds
