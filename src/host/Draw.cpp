#include "host/Draw.h"

#include "host/Host.h"
#include "host/Log.h"
#include "host/TextureOnDevice.h"

#include "platform/Text.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace duskhold::host {

struct Draw::Vertex : SDL_Vertex {};

namespace {
SDL_Color toSystem(Color color) {
    auto channel = [](float value) { return Uint8(std::clamp(value, 0.f, 1.f) * 255 + 0.5f); };
    return {channel(color.red), channel(color.green), channel(color.blue), channel(color.alpha)};
}

SDL_FPoint toSystem(Point point) { return {point.x, point.y}; }

Rect intersection(Rect one, Rect other) {
    float left = std::max(one.x, other.x), top = std::max(one.y, other.y);
    float right = std::min(one.x + one.width, other.x + other.width);
    float bottom = std::min(one.y + one.height, other.y + other.height);
    return {left, top, std::max(0.f, right - left), std::max(0.f, bottom - top)};
}

// The smallest upright rectangle around a rectangle under a matrix.
Rect bounds(const Matrix& matrix, Rect rectangle) {
    float right = rectangle.x + rectangle.width, bottom = rectangle.y + rectangle.height;
    Point corners[] = {matrix * Point{rectangle.x, rectangle.y}, matrix * Point{right, rectangle.y},
                       matrix * Point{right, bottom}, matrix * Point{rectangle.x, bottom}};
    Rect box{corners[0].x, corners[0].y, 0, 0};
    for (Point corner : corners) {
        float farX = std::max(box.x + box.width, corner.x), farY = std::max(box.y + box.height, corner.y);
        box.x = std::min(box.x, corner.x);
        box.y = std::min(box.y, corner.y);
        box.width = farX - box.x;
        box.height = farY - box.y;
    }
    return box;
}
} // namespace

Matrix Matrix::operator*(const Matrix& inner) const {
    return {a * inner.a + c * inner.b, b * inner.a + d * inner.b,     a * inner.c + c * inner.d,
            b * inner.c + d * inner.d, a * inner.e + c * inner.f + e, b * inner.e + d * inner.f + f};
}

Draw::Draw(SDL_Window* window) {
    renderer = SDL_CreateRenderer(window, -1, 0);
    if (!renderer) renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_SOFTWARE);
    if (!renderer) throw std::runtime_error(std::string("no drawing: ") + SDL_GetError());
    SDL_SetRenderDrawBlendMode(renderer, SDL_BLENDMODE_BLEND);
}

Draw::~Draw() {
    forgetDevice();
    for (Texture::OnDevice* texture : onDevice) texture->siblings = nullptr;
    SDL_DestroyRenderer(renderer);
}

void Draw::forgetDevice() {
    vertices.clear();
    indices.clear();
    bound = nullptr;
    for (Texture::OnDevice* texture : onDevice) {
        SDL_DestroyTexture(texture->handle);
        texture->handle = nullptr;
    }
}

void Draw::setVerticalSync(bool isOn) { SDL_RenderSetVSync(renderer, isOn); }

void Draw::beginFrame(float width, float height) {
    vertices.clear();
    indices.clear();
    state = {{}, {0, 0, width, height}};
    SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
    SDL_RenderClear(renderer);
}

void Draw::endFrame() {
    flush();
    bound = nullptr;
}

void Draw::present() { SDL_RenderPresent(renderer); }

std::shared_ptr<Texture> Draw::readPixels() {
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(renderer, &width, &height);
    auto picture = std::make_shared<Texture>(width, height);
    if (SDL_RenderReadPixels(renderer, nullptr, SDL_PIXELFORMAT_RGBA32, picture->data.data(),
                             width * int(sizeof(Pixel))) != 0)
        throw std::runtime_error(std::string("cannot read the screen: ") + SDL_GetError());
    for (Pixel& pixel : picture->data) pixel.alpha = 255;
    return picture;
}

void Draw::rotate(float degrees, Point pivot) {
    float angle = degrees * float(M_PI) / 180, sine = std::sin(angle), cosine = std::cos(angle);
    state.matrix = state.matrix * Matrix{cosine,
                                         sine,
                                         -sine,
                                         cosine,
                                         pivot.x - cosine * pivot.x + sine * pivot.y,
                                         pivot.y - sine * pivot.x - cosine * pivot.y};
}

void Draw::scale(float x, float y) { state.matrix = state.matrix * Matrix{x, 0, 0, y, 0, 0}; }

void Draw::texture(const Texture& texture, Rect destination, Color tint) {
    region(texture, {0, 0, float(texture.width()), float(texture.height())}, destination, tint);
}

void Draw::region(const Texture& texture, Rect source, Rect destination, Color tint) {
    quad(&texture, source, destination, tint);
}

void Draw::fill(Rect rectangle, Color color) { quad(nullptr, {}, rectangle, color); }

void Draw::quad(const Texture* texture, Rect source, Rect destination, Color color) {
    if (destination.width == 0 || destination.height == 0) return;
    float width = texture ? float(texture->width()) : 1, height = texture ? float(texture->height()) : 1;
    float left = source.x / width, top = source.y / height;
    float right = (source.x + source.width) / width, bottom = (source.y + source.height) / height;
    float farX = destination.x + destination.width, farY = destination.y + destination.height;
    SDL_Color tint = toSystem(color);
    const Matrix& matrix = state.matrix;
    Vertex corners[] = {{{toSystem(matrix * Point{destination.x, destination.y}), tint, {left, top}}},
                        {{toSystem(matrix * Point{farX, destination.y}), tint, {right, top}}},
                        {{toSystem(matrix * Point{farX, farY}), tint, {right, bottom}}},
                        {{toSystem(matrix * Point{destination.x, farY}), tint, {left, bottom}}}};
    polygon(texture, corners);
}

void Draw::lines(std::span<const Line> lines) {
    for (const Line& line : lines) {
        Point from = state.matrix * line.from, to = state.matrix * line.to;
        float dx = to.x - from.x, dy = to.y - from.y, length = std::hypot(dx, dy);
        // Half a pixel along the line; a point is a line of one pixel.
        float x = length > 0 ? dx / length / 2 : 0.5f, y = length > 0 ? dy / length / 2 : 0;
        Point start{from.x + 0.5f - x, from.y + 0.5f - y}, end{to.x + 0.5f + x, to.y + 0.5f + y};
        SDL_Color color = toSystem(line.color);
        Vertex corners[] = {{{{start.x + y, start.y - x}, color, {}}},
                            {{{end.x + y, end.y - x}, color, {}}},
                            {{{end.x - y, end.y + x}, color, {}}},
                            {{{start.x - y, start.y + x}, color, {}}}};
        polygon(nullptr, corners);
    }
}

void Draw::text(std::string_view text, const Font& font, Rect rectangle, Color color, Align align) {
    bool isMiddle = align >= Align::MiddleLeft;
    int column = int(align) % 3;
    int lines = 1 + int(std::count(text.begin(), text.end(), '\n'));
    float y = rectangle.y;
    if (isMiddle) y += std::floor((rectangle.height - float(lines * font.lineHeight())) / 2);
    while (lines-- > 0) {
        std::string_view line = text.substr(0, text.find('\n'));
        text.remove_prefix(std::min(text.size(), line.size() + 1));
        float x = rectangle.x;
        if (column > 0) x += std::floor((rectangle.width - float(font.width(line))) / (column == 1 ? 2 : 1));
        while (!line.empty()) {
            const Glyph* glyph = font.glyph(Text::takeFirst(line));
            if (!glyph) continue;
            float width = float(glyph->width), height = float(glyph->height);
            quad(&font.texture(), {float(glyph->x), float(glyph->y), width, height},
                 {x + float(glyph->offsetX), y + float(glyph->offsetY), width, height}, color);
            x += float(glyph->advance);
        }
        y += float(font.lineHeight());
    }
}

// Cuts the polygon at the edges of the clip rectangle, so that one batch can hold what is clipped differently.
void Draw::polygon(const Texture* texture, std::span<const Vertex> corners) {
    const Rect& clip = state.clip;
    struct Edge {
        float SDL_FPoint::*axis;
        float at, side;
    };
    const Edge edges[] = {{&SDL_FPoint::x, clip.x, 1},
                          {&SDL_FPoint::x, clip.x + clip.width, -1},
                          {&SDL_FPoint::y, clip.y, 1},
                          {&SDL_FPoint::y, clip.y + clip.height, -1}};
    // Each edge adds one corner at most.
    std::array<Vertex, 8> shape, cut;
    std::size_t count = corners.size();
    std::copy(corners.begin(), corners.end(), shape.begin());
    for (const Edge& edge : edges) {
        auto depth = [&](const Vertex& corner) { return (corner.position.*edge.axis - edge.at) * edge.side; };
        if (std::all_of(shape.begin(), shape.begin() + count, [&](auto& corner) { return depth(corner) >= 0; }))
            continue;
        std::size_t kept = 0;
        for (std::size_t i = 0; i < count; i++) {
            const Vertex &from = shape[i], &to = shape[(i + 1) % count];
            float before = depth(from), after = depth(to);
            if (before >= 0) cut[kept++] = from;
            if ((before >= 0) == (after >= 0)) continue;
            float part = before / (before - after);
            Vertex crossing = from;
            crossing.position.x += (to.position.x - from.position.x) * part;
            crossing.position.y += (to.position.y - from.position.y) * part;
            crossing.position.*edge.axis = edge.at;
            crossing.tex_coord.x += (to.tex_coord.x - from.tex_coord.x) * part;
            crossing.tex_coord.y += (to.tex_coord.y - from.tex_coord.y) * part;
            cut[kept++] = crossing;
        }
        shape = cut;
        count = kept;
        if (count < 3) return;
    }
    if (!bind(texture)) return;
    int first = int(vertices.size());
    vertices.insert(vertices.end(), shape.begin(), shape.begin() + count);
    for (int i = 2; i < int(count); i++) indices.insert(indices.end(), {first, first + i - 1, first + i});
}

// Makes the texture the one that the batch is drawn with. False when the device cannot hold it.
bool Draw::bind(const Texture* texture) {
    if (!texture) {
        if (bound) flush();
        bound = nullptr;
        return true;
    }
    auto& copy = texture->onDevice;
    if (!copy) copy = std::make_shared<Texture::OnDevice>();
    if (!copy->siblings) {
        copy->siblings = &onDevice;
        onDevice.insert(copy.get());
    }
    if (bound != copy) {
        flush();
        bound = copy;
    }
    if (!copy->handle) {
        copy->handle = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC,
                                         texture->width(), texture->height());
        if (!copy->handle) return false;
        SDL_SetTextureBlendMode(copy->handle, SDL_BLENDMODE_BLEND);
        SDL_SetTextureScaleMode(copy->handle, SDL_ScaleModeNearest);
        texture->isChanged = true;
    }
    if (texture->isChanged) {
        flush();
        SDL_UpdateTexture(copy->handle, nullptr, texture->pixels().data(), texture->width() * int(sizeof(Pixel)));
        texture->isChanged = false;
    }
    return true;
}

void Draw::flush() {
    if (!indices.empty())
        SDL_RenderGeometry(renderer, bound ? bound->handle : nullptr, vertices.data(), int(vertices.size()),
                           indices.data(), int(indices.size()));
    vertices.clear();
    indices.clear();
}

ClipGroup::ClipGroup(Rect rectangle) : outer(draw().state) {
    Draw::State& state = draw().state;
    state.clip = intersection(state.clip, bounds(state.matrix, rectangle));
    state.matrix = state.matrix * Matrix{1, 0, 0, 1, rectangle.x, rectangle.y};
}

ClipGroup::~ClipGroup() { draw().state = outer; }

MatrixScope::MatrixScope() : outer(draw().matrix()) {}
MatrixScope::~MatrixScope() { draw().setMatrix(outer); }

} // namespace duskhold::host
