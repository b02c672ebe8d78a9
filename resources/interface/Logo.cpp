#include "common/Blocks.h"
#include "interface/Emblems.h"
#include "interface/Interface.h"

namespace duskhold::drawing {

using namespace palette;

namespace {

// Letters as strokes in a box 10 wide and 14 high.
struct Letter {
    char sign;
    double width;
    std::vector<std::vector<Point>> strokes;
};

const std::vector<Letter>& letters() {
    static const std::vector<Letter> all = {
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
        {'L', 8.4, {{{1.6, 1}, {1.6, 13}, {8, 13}}}}};
    return all;
}

void word(Pen& pen, std::string_view text, double x, double y, double size, const Paint& paint, double thick) {
    for (char sign : text)
        for (const Letter& letter : letters())
            if (letter.sign == sign) {
                for (const auto& stroke : letter.strokes) {
                    std::vector<Point> points;
                    for (const Point& p : stroke) points.push_back({x + p.x * size, y + p.y * size});
                    (points.size() > 4 ? pen.curve(points) : pen.line(points)).stroke(paint, thick);
                }
                x += (letter.width + 2) * size;
            }
}

void logo(Pen& pen) {
    const double middle = pen.width() / 2.0;
    // The sun goes down behind the hold.
    pen.ellipse(middle, 36, 30, 30)
        .fill(Paint::round({middle, 36}, 30, {yellowLight, orangeLight, orange.alpha(0.8), orange.alpha(0)}));
    pen.outlined(ink, 1.2, [&] {
        pen.embossed(1.4, 0.3, [&] {
            pen.polygon({{middle - 34, 44},
                         {middle - 34, 28},
                         {middle - 28, 28},
                         {middle - 28, 22},
                         {middle - 18, 22},
                         {middle - 18, 30},
                         {middle - 8, 30},
                         {middle - 8, 14},
                         {middle, 5},
                         {middle + 8, 14},
                         {middle + 8, 30},
                         {middle + 18, 30},
                         {middle + 18, 22},
                         {middle + 28, 22},
                         {middle + 28, 28},
                         {middle + 34, 28},
                         {middle + 34, 44}})
                .fill(Paint::down(5, 44, {violetDark.lighter(0.25), violetDark, shade}));
        });
    });
    for (double x : {-23.0, -13.0, 0.0, 13.0, 23.0})
        pen.roundBox(middle + x - 1.4, x == 0 ? 19 : 33, 2.8, 5, 1.4).fill(yellow);
    pen.shadowed(0, 2, 4, [&] {
        pen.outlined(ink, 1.6, [&] {
            pen.embossed(1.2, 0.5, [&] {
                word(pen, "DUSKHOLD", middle - 70.4, 38, 1.53,
                     Paint::down(38, 60, {goldShine, gold, orange, goldDark}), 4.4);
            });
        });
    });
    pen.outlined(ink, 1, [&] {
        pen.embossed(0.8, 0.4, [&] {
            for (int side : {1, -1})
                pen.scaled(middle, 0, side, 1, [&] {
                    pen.blob({{middle, 65},
                              {middle + 20, 64},
                              {middle + 50, 66.4},
                              {middle + 20, 68.6},
                              {middle, 69}})
                        .fill(gold);
                });
        });
        gem(pen, middle, 67, 4.6, red);
    });
}

} // namespace

void addLogo(Sheets& sheets) {
    for (const char* name : {"interface/logo", "interface/logoe"}) sheets.picture(name, 170, 74, logo);
}

} // namespace duskhold::drawing
