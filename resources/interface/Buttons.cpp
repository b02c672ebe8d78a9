/*
 * Paints the wooden, gilded buttons of the interface along with the movement pad and the quick
 * bar. addButtons hands Sheets a name, a size and a painting callback for its images and lets
 * addPad, addSideButtons and addQuickBar do the same for their groups. A strip has two frames; its
 * callback gets 0 for the resting and 1 for the pressed one. Layers go from back to front, larger
 * dark shapes before smaller bright ones, so the rims are what stays uncovered.
 */
#include "common/Blocks.h"
#include "interface/Emblems.h"
#include "interface/Interface.h"

namespace duskhold::drawing {

using namespace palette;

namespace {

// A carved plank with a golden rim. Pressed, it sinks by a pixel and lights up.
void plank(Pen& pen, const std::function<void(double inset)>& shape, double height, bool pressed) {
    const Colour face = pressed ? Colour(0xb5742e) : Colour(0x80522a);
    pen.moved(0, pressed ? 1 : 0, [&] {
        if (!pressed) pen.moved(0, 1.4, [&] { shape(0), pen.fill(ink); });
        // The layers are one shape with a growing inset: ink shows from 0 to 1, gold from 1 to
        // 2.1, ink again up to 2.6, where the face begins. So `shape` must set a new path on each
        // call.
        shape(0), pen.fill(ink);
        shape(1), pen.fill(Paint::down(0, height, {goldShine, gold, goldDark}));
        shape(2.1), pen.fill(ink);
        shape(2.6), pen.fill(Paint::down(2, height - 2, {face.lighter(0.3), face, face.darker(0.3)}));
        // The face's path outlives its fill and becomes the clip. On the big button the grain
        // starts at 4, 8.3 and so on to 25.7; the last line falls below the face's end at 24.4 and
        // is cut off.
        pen.clipped([&] {
            for (int i = 0; i < 6; i++) {
                const double y = 4 + i * height / 6;
                pen.curve({{0, y},
                           {pen.width() * 0.4, y + 1},
                           {pen.width() * 0.7, y - 0.6},
                           {1.0 * pen.width(), y + 0.4}})
                    .stroke(woodDeep.alpha(0.2), 0.7);
            }
        });
    });
}

void roundButton(Pen& pen, double x, double y, double radius, bool pressed, Colour face = woodLight) {
    const Colour centre = pressed ? face.mix(orange, 0.45) : face;
    pen.ellipse(x, y, radius, radius).fill(ink);
    pen.ellipse(x, y, radius - 0.9, radius - 0.9)
        .fill(Paint::down(y - radius, y + radius, {goldShine, gold, goldDark, goldDeep}));
    pen.ellipse(x, y, radius - 2.3, radius - 2.3).fill(ink);
    // The light sits 0.45 of the radius above the middle. For radius 24.5 the face's lower edge is
    // 32.7 away from it, close to the gradient's end at 34.3, so the disc darkens downwards.
    pen.ellipse(x, y, radius - 2.8, radius - 2.8)
        .fill(Paint::round({x, y - radius * 0.45}, radius * 1.4,
                           {centre.lighter(0.3), centre, centre.darker(0.55)}));
}

void cross(Pen& pen, double x, double y, double reach, double thick, Colour colour) {
    for (int turn : {45, 135})
        pen.turned(x, y, turn, [&] { pen.line({{x - reach, y}, {x + reach, y}}).stroke(colour, thick); });
}

// The part of the pad that points to the right; the pad's middle is at (x, y).
void wedge(Pen& pen, double x, double y, double inset) {
    cairo_t* cairo = pen.cairo();
    // 36 degrees to either side leave 18 free between neighbours. Dividing the inset by each
    // radius pulls the sides in by the same distance at both ends: 1.6 is 2.1 degrees at radius
    // 43.8 but 5.5 at 16.6.
    const double half = 36.0 * 3.14159265 / 180, inner = 15 + inset, outer = 45.4 - inset;
    // Without a fresh path cairo would draw a line from the old current point to the arc. The
    // inner arc runs backwards so that it joins the end of the outer one.
    cairo_new_path(cairo);
    cairo_arc(cairo, x, y, outer, -half + inset / outer, half - inset / outer);
    cairo_arc_negative(cairo, x, y, inner, half - inset / inner, -half + inset / inner);
    cairo_close_path(cairo);
}

// A line that fades to both sides. Phones enlarge the pad without smoothing: a sharp one would get teeth.
void softLine(Pen& pen, Colour colour, double width) {
    // The path has to survive each stroke, as it is set once and used four times. In the middle
    // all layers overlap and cover 1 - 0.65^4, about 82 percent; the outer quarter of the width
    // gets one layer of 35.
    for (double part : {1.0, 0.75, 0.5, 0.25}) pen.stroke(colour.alpha(0.35), width * part);
}

void padWedge(Pen& pen, double x, double y, bool lit) {
    // The inset leaves room for the border: the wedge reaches 43.8 and half of the line of 2 takes
    // it to 44.8, within the 46 from the pad's middle to its edge.
    wedge(pen, x, y, 1.6);
    pen.fill(lit ? Paint::round({x, y}, 46, {goldShine, gold, orange})
                 : Paint::round({x, y}, 46, {wood.alpha(0.75), woodDark.alpha(0.75)}));
    softLine(pen, lit ? goldShine : gold, 2);
    pen.polygon({{x + 25, y - 7}, {x + 37, y}, {x + 25, y + 7}, {x + 28, y}});
    // The wide ink line goes under the fill, which then hides its inner half.
    softLine(pen, ink, 3.4);
    pen.fill(lit ? white : goldShine);
    softLine(pen, lit ? white : goldShine, 1.4);
}

void addPad(Sheets& sheets) {
    sheets.picture("point/move_0", 92, 92, [](Pen& pen) {
        for (int turn : {0, 90, 180, 270}) pen.turned(46, 46, turn, [&] { padWedge(pen, 46, 46, false); });
        pen.ellipse(46, 46, 11, 11).fill(ink.alpha(0.5));
        softLine(pen, gold, 2);
        gem(pen, 46, 46, 5, red);
    });
    // Stands 30 pixels to the right of the pad's middle.
    sheets.picture("point/move_2", 32, 56, [](Pen& pen) { padWedge(pen, -14, 28, true); });
    sheets.strip("point/fire_0", 50, 50, 2, [](Pen& pen, int pressed) {
        roundButton(pen, 25, 25, 24.5, pressed, red);
        pen.shadowed(0, 1.5, 2, [&] { emblem(pen, Emblem::Duel, 10, 10, 30); });
    });
    sheets.strip("point/fire_1", 50, 50, 2, [](Pen& pen, int pressed) { roundButton(pen, 25, 25, 17, pressed); });
}

void addSideButtons(Sheets& sheets) {
    // The place in this list is the number in the sheet's name: Menu becomes point/other_0, Target
    // point/other_3. The loop's 4 must match the length.
    const Emblem emblems[] = {Emblem::Menu, Emblem::Bubble, Emblem::Pages, Emblem::Target};
    for (int i = 0; i < 4; i++)
        sheets.strip("point/other_" + std::to_string(i), 24, 24, 2, [kind = emblems[i]](Pen& pen, int pressed) {
            roundButton(pen, 12, 12, 11.9, pressed);
            emblem(pen, kind, 5, 5, 14);
        });
    // The handle of the quick bar. Open, its two halves are the bar's ends, so each has an arrow of its own.
    sheets.strip("point/other_4", 40, 16, 2, [](Pen& pen, int pressed) {
        // The boxes are 30 high in a frame of 16, so the lower corners fall outside and just the
        // upper ones look round.
        pen.roundBox(0.5, 0.5, 39, 30, 8).fill(ink);
        pen.roundBox(1.5, 1.5, 37, 30, 7).fill(Paint::down(0, 16, {goldShine, gold, goldDark}));
        pen.roundBox(2.7, 2.7, 34.6, 30, 6)
            .fill(Paint::down(0, 16,
                              {(pressed ? orange : woodLight).lighter(0.1), pressed ? orangeDark : woodDark}));
        // The scale of -1 mirrors the arrow at x 20: its tip at 32 comes out at 8, pointing left.
        for (int side : {1, -1})
            pen.scaled(20, 0, side, 1, [&] {
                pen.outlined(ink, 0.7, [&] {
                    pen.polygon({{26.5, 5}, {32, 9.5}, {26.5, 14}, {28, 9.5}}).fill(goldShine);
                });
            });
    });
}

// The quick bar's body, 40 wide. Its right end shows rows 0 to 39, its middle rows 20 to 59: two boards with the
// same seam, so that it makes no difference where the cut begins.
void addQuickBar(Sheets& sheets) {
    sheets.picture("point/backquick", 40, 60, [](Pen& pen) {
        auto boards = [&] {
            for (int board = 0; board < 3; board++) {
                const double y = board * 20;
                pen.box(0, y, 40, 20).fill(Paint::down(y, y + 20, {wood.alpha(0.95), woodDark.alpha(0.95)}));
                pen.box(0, y, 40, 1).fill(ink);
                pen.box(0, y + 1, 40, 1).fill(gold);
                pen.box(0, y + 2, 40, 1).fill(goldDeep);
            }
        };
        pen.roundBox(-20, 0, 60, 90, 6);
        pen.clipped(boards);
        // Keeps the rim to the first 20 rows. Below them there is no right edge, so the middle of
        // the bar, rows 20 to 59, can be laid side by side without a line between.
        pen.box(0, 0, 40, 20);
        pen.clipped([&] {
            pen.roundBox(-20, 0.5, 59.5, 90, 6).stroke(ink, 1);
            pen.roundBox(-20, 1.5, 58.5, 90, 5).stroke(gold, 1);
        });
    });
    const Emblem emblems[] = {Emblem::Bell,  Emblem::Friends, Emblem::Auto,   Emblem::Flags,
                              Emblem::Skull, Emblem::Screen,  Emblem::Shield, Emblem::Party,
                              Emblem::Exit,  Emblem::Gem,     Emblem::Horse};
    for (int i = 0; i < 11; i++)
        sheets.strip("point/quick_" + std::to_string(i), 30, 30, 2, [kind = emblems[i]](Pen& pen, int pressed) {
            roundButton(pen, 15, 15, 14.6, pressed);
            // Pressed, the emblem grows from 18 to 20 and starts 1 earlier, so its middle stays at
            // 15.
            const double grow = pressed ? 1 : 0;
            emblem(pen, kind, 6 - grow, 6 - grow, 18 + 2 * grow);
        });
}

} // namespace

void addButtons(Sheets& sheets) {
    sheets.strip("point/button", 80, 30, 2, [](Pen& pen, int pressed) {
        plank(
            pen,
            [&](double inset) { pen.roundBox(1 + inset, 1 + inset, 78 - 2 * inset, 26 - 2 * inset, 6 - inset); },
            26, pressed);
        // The plank's own shift has ended by now, so the nails must sink by the same pixel.
        pen.moved(0, pressed ? 1 : 0, [&] {
            for (double x : {5.4, 74.6})
                for (double y : {5.6, 22.4}) pen.ellipse(x, y, 1.1, 1.1).fill(goldShine).stroke(ink, 0.5);
        });
    });
    sheets.strip("point/button2", 60, 19, 2, [](Pen& pen, int pressed) {
        plank(
            pen,
            [&](double inset) { pen.roundBox(0.5 + inset, inset, 59 - 2 * inset, 16.6 - 2 * inset, 5 - inset); },
            17, pressed);
    });
    // A signpost that points back.
    sheets.strip("point/buttonback", 57, 30, 2, [](Pen& pen, int pressed) {
        plank(
            pen,
            [&](double inset) {
                // The tip moves by 1.35 times the inset because the sides slant: that keeps the
                // rim there about as broad as along the straight edges. Inset 2.6 puts the tip at
                // x 4.51.
                pen.polygon({{1 + inset * 1.35, 14},
                             {12 + inset * 0.6, 2 + inset},
                             {55 - inset, 2 + inset},
                             {55 - inset, 26 - inset},
                             {12 + inset * 0.6, 26 - inset}});
            },
            27, pressed);
        pen.moved(0, pressed ? 1 : 0, [&] {
            pen.outlined(ink, 0.7, [&] { pen.line({{12.6, 10}, {8.6, 14}, {12.6, 18}}).stroke(goldShine, 1.8); });
        });
    });
    sheets.strip("point/close", 14, 14, 2, [](Pen& pen, int pressed) {
        pen.ellipse(7, 7, 6.8, 6.8).fill(ink);
        pen.ellipse(7, 7, 5.8, 5.8).fill(Paint::down(1, 13, {redLight, red, redDark}));
        cross(pen, 7, 7, 2.8, 1.8, pressed ? yellow : white);
    });
    sheets.strip("point/closemenu", 21, 21, 2, [](Pen& pen, int pressed) {
        roundButton(pen, 10.5, 10.5, 10.3, pressed, red);
        pen.outlined(ink, 0.7, [&] { cross(pen, 10.5, 10.5, 3.8, 2.3, white); });
    });
    sheets.strip("point/contact", 26, 26, 2, [](Pen& pen, int pressed) {
        roundButton(pen, 13, 13, 12.8, pressed, blue);
        emblem(pen, Emblem::Hands, 5, 5, 16);
    });
    // A key with a question: a new password for the lost one.
    sheets.strip("point/fgpass", 14, 14, 2, [](Pen& pen, int pressed) {
        pen.outlined(ink, 0.8, [&] {
            pen.embossed(0.7, 0.4, [&] {
                const Colour metal = pressed ? white : gold;
                pen.ellipse(4.6, 5, 2.7, 2.7).stroke(metal, 1.9);
                pen.line({{6.8, 6.8}, {12, 11.6}}).stroke(metal, 1.9);
                pen.line({{9.6, 9.6}, {8.2, 11.4}}).stroke(metal, 1.5);
                pen.line({{11.6, 11.4}, {10.4, 12.8}}).stroke(metal, 1.5);
            });
        });
    });
    addPad(sheets);
    addSideButtons(sheets);
    addQuickBar(sheets);
}

} // namespace duskhold::drawing
