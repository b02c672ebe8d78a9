/*
 * Turns notes into samples and mixes them onto a tape of two channels. Tape::add has render make a
 * note in one channel, in one of three ways: a plucked ring, a sum of dying partials, or a loop
 * that shapes tones and noise sample by sample. It then pans the result into left and right.
 * Reverb works on the sum of what was added, and master sets the final level, so they come after
 * the notes, in that order.
 */
#include "sounds/Synth.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <numeric>

namespace duskhold::sounds {

namespace {

constexpr double circle = 2 * std::numbers::pi;

constexpr int waveSize = 4096;
const std::vector<float> wave = [] {
    // One value more than the wave has steps, so that sine can read index + 1 at the last step.
    std::vector<float> values(waveSize + 1);
    for (int i = 0; i <= waveSize; i++) values[i] = static_cast<float>(std::sin(circle * i / waveSize));
    return values;
}();

// The sine of a positive number of turns, from a table: a minute of music has hundreds of millions of them.
inline double sine(double turns) {
    // Drops the whole turns: 2.25 turns leave 0.25, which is place 1024, the top of the wave. A
    // negative number would give an index below zero.
    const double place = (turns - static_cast<int>(turns)) * waveSize;
    const int index = static_cast<int>(place);
    return wave[index] + (wave[index + 1] - wave[index]) * (place - index);
}

class Noise {
public:
    // The same seed gives the same noise, so a note sounds alike in each run.
    explicit Noise(unsigned seed) : state(seed * 2654435761u + 1) {}
    double operator()() { // -1 to 1
        state = state * 1664525u + 1013904223u;
        // Read as signed, the upper half of the states becomes the negative values.
        return static_cast<int>(state) / 2147483648.0;
    }

private:
    unsigned state;
};

// Lets a band around a moving pitch through (state variable filter).
struct Band {
    double low = 0, band = 0;
    void step(double in, double hz, double width) {
        // The pitch is capped at 6300 Hz, because this filter runs away when f grows too large. A
        // smaller width lets a narrower band through, which rings longer.
        const double f = 2 * sine(std::min(hz, rate / 7.0) / rate / 2);
        low += f * band;
        band += f * (in - low - width * band);
    }
};

// An attack of 0 gives 1 at once and never divides.
double attackOf(double time, double attack) { return time < attack ? time / attack : 1; }

// Rises, then falls away to nothing at the end.
double struckShape(double time, const Note& note) {
    // The square makes it fall quickly at first: halfway through the note a quarter of the level
    // is left.
    return attackOf(time, note.attack) * std::pow(std::max(0.0, 1 - time / note.length), 2);
}

// Rises, stays, and lets go over the last part.
double heldShape(double time, const Note& note) {
    // A note of 2 s lets go over its last 0.7 s, one of 10 s over its last 1.2 s.
    const double release = std::min(0.35 * note.length, 1.2);
    return attackOf(time, note.attack) * std::clamp((note.length - time) / release, 0.0, 1.0);
}

struct Partial {
    double ratio, gain, decay; // decay: how fast it dies, in 1/s at 440 Hz
};
const std::vector<Partial> bellPartials = {
    {1, 1, 3.4}, {2.76, 0.5, 6}, {5.4, 0.28, 10}, {8.93, 0.14, 16}, {0.5, 0.25, 2.6}};
const std::vector<Partial> glassPartials = {{1, 1, 2.2}, {2.32, 0.22, 4}, {4.25, 0.1, 7}};
const std::vector<Partial> woodPartials = {{1, 1, 11}, {3.9, 0.3, 30}, {9.2, 0.1, 60}};

// Null means that the timbre isn't struck, and render goes on to its general loop.
const std::vector<Partial>* partialsOf(Timbre timbre) {
    switch (timbre) {
    case Timbre::Bell: return &bellPartials;
    case Timbre::Glass: return &glassPartials;
    case Timbre::Wood: return &woodPartials;
    default: return nullptr;
    }
}

// The sound of one note, sample after sample.
std::vector<double> render(const Note& note) {
    const int count = static_cast<int>(note.length * rate);
    std::vector<double> out(count);
    // The start is part of the seed, so equal notes at different times don't repeat the same
    // noise.
    Noise noise(static_cast<unsigned>(note.from * 7 + note.start * 9973 + note.length * 131));

    if (note.timbre == Timbre::String) { // a ring of samples that loses its edge at each turn
        // The averaging below delays by half a sample, hence the 0.5. At 440 Hz the period is
        // 99.73: the ring holds 99 samples and the tuning filter delays by the other 0.73. Without
        // it high notes would be out of tune.
        const double period = rate / note.from - 0.5, rest = period - std::floor(period);
        const double tune = (1 - rest) / (1 + rest); // the part of a sample that the ring can't hold
        std::vector<double> ring(static_cast<size_t>(period));
        double soft = 0, last = 0, tunedIn = 0, tuned = 0;
        size_t place = 0;
        for (double& sample : ring) sample = soft += (noise() - soft) * 0.2;
        const double mean = std::accumulate(ring.begin(), ring.end(), 0.0) / static_cast<double>(ring.size());
        for (double& sample : ring) sample -= mean;                 // it would never die away
        // Applied once in each turn of the ring: at 100 Hz, 420 turns take 4.2 s and leave a
        // thousandth. The averaging makes high overtones die sooner.
        const double keep = std::pow(0.001, 1 / (note.from * 4.2)); // silent after some four seconds
        for (int i = 0; i < count; i++, place = place + 1 < ring.size() ? place + 1 : 0) {
            double& sample = ring[place];
            out[i] = sample * 2.2 * std::min(1.0, (count - i) / (0.1 * rate)) * attackOf(i / double(rate), 0.002);
            const double smooth = keep * 0.5 * (sample + last);
            // The old sample has to be kept before the ring is overwritten, since the next average
            // needs it.
            last = sample;
            sample = tuned = tune * smooth + tunedIn - tune * tuned;
            tunedIn = smooth;
        }
        return out;
    }

    if (const auto* partials = partialsOf(note.timbre)) {
        for (const auto& [ratio, gain, decay] : *partials) {
            const double hz = note.from * ratio;
            // Partials near or above half the rate would fold back as false low tones, so those
            // over 17640 Hz are left out.
            if (hz > rate * 0.4) continue;
            // Higher notes die faster: four times the pitch doubles the decay. The fall is a
            // factor for one sample, which spares an exponential in the inner loop.
            const double turn = hz / rate, fall = std::exp(-decay * std::sqrt(note.from / 440) / rate);
            double level = gain;
            for (int i = 0; i < count; i++, level *= fall) out[i] += sine(turn * i) * level;
        }
        // Partials may still ring when the note ends, so the last 0.05 s fade out to avoid a
        // click.
        for (int i = 0; i < count; i++)
            out[i] *= attackOf(i / double(rate), 0.0015) * std::min(1.0, (count - i) / (0.05 * rate));
        return out;
    }

    double phase = 0, pitch = note.from;
    // The pitch glides by equal ratios: from 100 to 400 Hz it passes 200 halfway. Both ends must
    // be above zero.
    const double glide = std::pow(note.to / note.from, 1.0 / count);
    Band band, mouth;
    double spark = 0;
    for (int i = 0; i < count; i++, pitch *= glide) {
        const double time = i / double(rate), way = time / note.length;
        const double hz = pitch * (1 + note.wobble * sine(note.wobbleRate * time));
        // Adding up turns keeps the wave unbroken while the pitch moves; multiplying time by the
        // current pitch would make it jump.
        phase += hz / rate;
        double value = 0;
        switch (note.timbre) {
        case Timbre::Tone: value = (sine(phase) + 0.12 * sine(2 * phase)) * struckShape(time, note); break;
        case Timbre::Reed:
            // Overtones stop below 9000 Hz: at 1500 Hz five of the nine are left.
            for (int k = 1; k <= 9 && hz * k < 9000; k++) value += sine(k * phase) / k;
            value *= 0.6 * struckShape(time, note);
            break;
        case Timbre::Voice:
            for (int k = 1; k <= 14 && hz * k < 7000; k++) value += sine(k * phase) / k;
            // The mouth opens and closes: the band moves from 700 Hz up to 1600 and back.
            band.step(value, 700 + 900 * std::sin(std::numbers::pi * way), 0.35);
            mouth.step(value, 2400, 0.3);
            value = (band.band + 0.35 * mouth.band) * 0.8 * std::sin(std::numbers::pi * std::sqrt(way));
            break;
        case Timbre::Air:
            band.step(noise(), hz, 0.55);
            mouth.step(band.band, hz * 1.2, 1.1); // takes the hiss off
            value = mouth.low * 1.6 * struckShape(time, note);
            break;
        case Timbre::Rumble:
            band.step(noise(), hz, 1.2);
            value = band.low * 2.4 * struckShape(time, note);
            break;
        case Timbre::Crackle:
            // About one sample in a hundred strikes a new spark, which then shrinks to 0.6 of
            // itself with each sample.
            if (std::abs(noise()) > 0.99) spark = noise();
            band.step(spark, hz, 0.3);
            spark *= 0.6;
            value = std::tanh(band.band * 3) * struckShape(time, note);
            break;
        case Timbre::Flute:
            band.step(noise(), hz * 2, 0.4);
            value = (sine(phase) + 0.22 * sine(2 * phase) + 0.07 * sine(3 * phase) + 0.05 * band.band) *
                    heldShape(time, note) * 0.8;
            break;
        case Timbre::Choir:
            // Three voices slightly apart beat against each other: at 440 Hz they sing about
            // 438.7, 440 and 441.5.
            for (double detune : {0.997, 1.0, 1.0035})
                value += sine(phase * detune) + 0.3 * sine(2 * phase * detune) + 0.1 * sine(3 * phase * detune);
            value *= 0.28 * heldShape(time, note);
            break;
        default: break;
        }
        out[i] = value;
    }
    return out;
}

// One delay that feeds itself, softer at each turn.
struct Comb {
    std::vector<double> ring;
    double keep, soft = 0;
    size_t place = 0;
    double operator()(double in) {
        const double out = ring[place];
        soft += (out - soft) * 0.55;
        // The softened echo loses its high tones first, and a keep below 1 lets it die: a single 1
        // returns as 1, then as 0.44.
        ring[place] = in + soft * keep;
        if (++place == ring.size()) place = 0;
        return out;
    }
};

// Smears a sound in time but leaves all pitches equally loud: a single 1 comes out as -0.5, then
// 0.75, then 0.375, one ring length apart.
struct Blur {
    std::vector<double> ring;
    size_t place = 0;
    double operator()(double in) {
        const double old = ring[place], out = old - 0.5 * in;
        ring[place] = in + 0.5 * out;
        if (++place == ring.size()) place = 0;
        return out;
    }
};

} // namespace

Tape::Tape(double seconds, bool circular)
    : left(static_cast<size_t>(seconds * rate)), right(left.size()), circular(circular) {}

void Tape::add(const Note& note) {
    const std::vector<double> sound = render(note);
    // Square roots keep the power equal wherever the note stands: the middle gives 0.71 to each
    // side. Pan must stay within -1 and 1.
    const double toLeft = note.gain * std::sqrt(0.5 * (1 - note.pan)),
                 toRight = note.gain * std::sqrt(0.5 * (1 + note.pan));
    size_t place = static_cast<size_t>(std::max(0.0, note.start) * rate);
    for (double value : sound) {
        if (place >= left.size()) {
            if (!circular) return;
            // One subtraction is enough for a note that starts within the tape, even if it runs
            // round several times.
            place -= left.size();
        }
        left[place] += static_cast<float>(value * toLeft);
        right[place] += static_cast<float>(value * toRight);
        place++;
    }
}

void Tape::reverb(double size, double share) {
    for (auto* channel : {&left, &right}) {
        // The right side's delays are 2.1% longer, so the echoes differ between the ears and the
        // room sounds wide.
        const double spread = channel == &left ? 1 : 1.021;
        std::vector<Comb> combs;
        // Unequal lengths keep the echoes from falling together. The six run side by side and are
        // summed, while the blurs follow one another.
        for (int samples : {1557, 1617, 1491, 1422, 1277, 1356})
            combs.push_back({std::vector<double>(static_cast<size_t>(samples * size * spread)), 0.8});
        std::vector<Blur> blurs;
        for (int samples : {556, 441, 341})
            blurs.push_back({std::vector<double>(static_cast<size_t>(samples * spread))});
        const std::vector<float> dry = *channel;
        // A loop is run through twice: the first time fills the room with the end of the one before.
        for (int turn = circular ? 0 : 1; turn < 2; turn++)
            for (size_t i = 0; i < dry.size(); i++) {
                double wet = 0;
                for (Comb& comb : combs) wet += comb(dry[i]);
                for (Blur& blur : blurs) wet = blur(wet);
                if (turn) (*channel)[i] = static_cast<float>(dry[i] + wet * share / 6);
            }
    }
}

void Tape::master(double peak, double loudness) {
    double highest = 0, power = 0;
    for (auto* channel : {&left, &right}) {
        double mean = 0;
        for (float sample : *channel) mean += sample;
        mean /= length();
        for (float& sample : *channel) {
            // Taking off the mean centres the wave, so the peak and the power are measured after
            // it.
            sample -= static_cast<float>(mean);
            highest = std::max<double>(highest, std::abs(sample));
            power += sample * sample;
        }
    }
    // A silent or empty tape has no level to scale, and the divisions below would fail.
    if (highest == 0) return;
    // The smaller gain wins: with a peak of 0.7 and a loudness of 0.06, a tape that reaches 2 at a
    // mean loudness of 0.3 gets 0.2, not 0.35.
    const double gain = std::min(peak / highest, loudness / std::sqrt(power / (2.0 * length())));
    // A loop gets no fades, as they would leave a gap where it joins. Others fade out over 441
    // samples, or a quarter of a very short tape.
    const int edge = circular ? 0 : std::min(length() / 4, rate / 100);
    for (auto* channel : {&left, &right}) {
        for (float& sample : *channel) sample *= static_cast<float>(gain);
        for (int i = 0; i < edge; i++) {
            (*channel)[length() - 1 - i] *= static_cast<float>(i) / edge;
            // The fade in is much shorter, so that it doesn't dull the attack.
            if (i < 32) (*channel)[i] *= i / 32.f;
        }
    }
}

} // namespace duskhold::sounds
