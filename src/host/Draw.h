#pragma once

#include "host/Canvas.h"
#include "host/Font.h"
#include "host/Geometry.h"
#include "host/Texture.h"

#include <span>
#include <string_view>

namespace duskhold::host {

// An affine map of the plane: x' = a x + c y + e, y' = b x + d y + f.
struct Matrix {
    float a = 1, b = 0, c = 0, d = 1, e = 0, f = 0;

    Point operator*(Point point) const { return {a * point.x + c * point.y + e, b * point.x + d * point.y + f}; }
    // First `inner`, then this one.
    Matrix operator*(const Matrix& inner) const;
    bool operator==(const Matrix&) const = default;
};

struct Line {
    Point from, to;
    Color color;
};

// Where a text stands in its rectangle. What does not fit sticks out.
enum class Align { TopLeft, TopCenter, TopRight, MiddleLeft, MiddleCenter, MiddleRight };

// Draws at once, in the order of the calls, while the loop is in Repaint.
//
// Coordinates are device pixels from the top left corner of the screen, of the innermost clip group where one is
// open, under the matrix. Regions of a texture are given in texture pixels from its top left corner. A destination
// with a negative width or height mirrors: it reaches from (x, y) to (x + width, y + height) all the same.
class Draw {
public:
    void texture(const Texture& texture, Rect destination, Color tint = {});
    void region(const Texture& texture, Rect source, Rect destination, Color tint = {});
    void fill(Rect rectangle, Color color);
    // One pixel wide, both ends included.
    void lines(std::span<const Line> lines);
    void text(std::string_view text, const Font& font, Rect rectangle, Color color, Align align = Align::TopLeft);

    // The matrix is the identity at the beginning of each frame. Both functions act on what is drawn afterwards,
    // before the matrix that is set already. The angle is in degrees, clockwise.
    const Matrix& matrix() const { return state.matrix; }
    void setMatrix(const Matrix& matrix) { state.matrix = matrix; }
    void rotate(float degrees, Point pivot);
    void scale(float x, float y);

    Draw(const Draw&) = delete;
    Draw& operator=(const Draw&) = delete;

private:
    friend class Host;
    friend class Loop;
    friend class Screen;
    friend class ClipGroup;

    struct State {
        Matrix matrix;
        Rect clip;
    };

    explicit Draw(std::unique_ptr<Canvas> canvas) : canvas(std::move(canvas)) {}
    void beginFrame(int width, int height);
    void quad(const Texture* texture, Rect source, Rect destination, Color color);
    void polygon(const Texture* texture, std::span<const Corner> corners, Color color);

    std::unique_ptr<Canvas> canvas;
    State state;
};

// Until the end of the block nothing is drawn outside of the rectangle, and its upper left corner is the origin.
// The matrix that was set before comes back at the end.
class ClipGroup {
public:
    explicit ClipGroup(Rect rectangle);
    ~ClipGroup();
    ClipGroup(const ClipGroup&) = delete;
    ClipGroup& operator=(const ClipGroup&) = delete;

private:
    Draw::State outer;
};

// Brings the matrix back at the end of the block.
class MatrixScope {
public:
    MatrixScope();
    ~MatrixScope();
    MatrixScope(const MatrixScope&) = delete;
    MatrixScope& operator=(const MatrixScope&) = delete;

private:
    Matrix outer;
};

Draw& draw();

} // namespace duskhold::host
