/*
 * Writes words as pen strokes from a small table of letters. For each sign, word looks up its
 * strokes, scales and shifts their points, draws them, and moves x on by the letter's width.
 */
#include "common/Letters.h"

namespace duskhold::drawing {

namespace {

// Letters as strokes in a box 10 wide and 14 high.
struct Letter {
    char sign;
    double width;
    std::vector<std::vector<Point>> strokes;
};

const std::vector<Letter>& letters() {
    // Built on the first call and shared by all later ones.
    static const std::vector<Letter> all = {
        {' ', 4, {}},
        {'D', 10, {{{2, 1}, {2, 13}}, {{0.6, 1}, {5, 1}, {8.4, 3.4}, {9, 7}, {8.4, 10.6}, {5, 13}, {0.6, 13}}}},
        {'U', 10, {{{1.4, 1}, {1.4, 9}, {2.6, 12.2}, {5, 13}, {7.4, 12.2}, {8.6, 9}, {8.6, 1}}}},
        {'S',
         9,
         {{{8, 2.8}, {6, 1}, {3.4, 1}, {1.4, 3}, {2, 5.6}, {7, 8}, {8.2, 10.6}, {6.4, 13}, {3.4, 13}, {1, 11}}}},
        {'K', 9.6, {{{1.6, 1}, {1.6, 13}}, {{8.4, 1}, {2, 7.4}}, {{4, 5.6}, {9, 13}}}},
        {'H', 10, {{{1.6, 1}, {1.6, 13}}, {{8.4, 1}, {8.4, 13}}, {{1.6, 7}, {8.4, 7}}}},
        {'O',
         10.6,
         {{{5.3, 1}, {8.6, 2.8}, {9.6, 7}, {8.6, 11.2}, {5.3, 13}, {2, 11.2}, {1, 7}, {2, 2.8}, {5.3, 1}}}},
        {'L', 8.4, {{{1.6, 1}, {1.6, 13}, {8, 13}}}},
        {'E', 8.4, {{{8, 1}, {1.6, 1}, {1.6, 13}, {8, 13}}, {{1.6, 7}, {7, 7}}}},
        {'V', 10, {{{1, 1}, {5, 13}, {9, 1}}}},
        {'P', 9, {{{1.6, 13}, {1.6, 1}}, {{1.6, 1}, {5.6, 1}, {8.2, 2.6}, {8.2, 5.6}, {5.6, 7.4}, {1.6, 7.4}}}}};
    return all;
}

} // namespace

void word(Pen& pen, std::string_view text, double x, double y, double size, const Paint& paint, double thick) {
    // A sign that isn't in the table, small letters included, is skipped without leaving a gap. A
    // space has no strokes but still moves x.
    for (char sign : text)
        for (const Letter& letter : letters())
            if (letter.sign == sign) {
                for (const auto& stroke : letter.strokes) {
                    std::vector<Point> points;
                    for (const Point& p : stroke) points.push_back({x + p.x * size, y + p.y * size});
                    (points.size() > 4 ? pen.curve(points) : pen.line(points)).stroke(paint, thick);
                }
                // The 2 is the gap between letters: a D at size 2 takes 24. The thickness of the
                // stroke doesn't grow with the size.
                x += (letter.width + 2) * size;
            }
}

} // namespace duskhold::drawing
