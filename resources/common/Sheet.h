#pragma once

#include "common/Pen.h"

#include <filesystem>
#include <functional>
#include <map>
#include <span>
#include <string>
#include <vector>

namespace duskhold::drawing {

// A picture file: frames of one size stacked downwards, column after column. Sizes are logical pixels.
struct Sheet {
    std::string path; // below the zoom's folder, without extension: "interface/popup"
    int width, height;
    int frames;
    std::function<void(Pen&, int frame)> draw;
    int zooms = 0b11110; // bit z is set when the file exists at zoom z
    int columns = 1;
};

// Gathers sheets and draws them at zooms 1 to 4, into <folder>/x<zoom>/<path>.png, on all cores. A drawing
// function runs on several threads at once, so it keeps nothing between calls.
class Sheets {
public:
    enum Storage {
        FILES,
        PACKS, // all files of a folder in one, <folder>.pack
    };
    // Figures look the same with 256 colours in each file, and take half the room; 0 keeps them all.
    explicit Sheets(std::filesystem::path folder, int colours = 0, Storage storage = FILES)
        : folder_(std::move(folder)), colours_(colours), storage_(storage) {}

    void strip(std::string path, int width, int height, int frames, std::function<void(Pen&, int frame)> draw) {
        add({std::move(path), width, height, frames, std::move(draw)});
    }
    void picture(std::string path, int width, int height, std::function<void(Pen&)> draw) {
        add({std::move(path), width, height, 1, [draw = std::move(draw)](Pen& pen, int) { draw(pen); }});
    }
    void grid(std::string path, int width, int height, int columns, int rows,
              std::function<void(Pen&, int frame)> draw) {
        add({std::move(path), width, height, columns * rows, std::move(draw), 0b11110, columns});
    }
    void add(Sheet sheet) { sheets_.push_back(std::move(sheet)); }
    // A data file that serves all zooms: <folder>/<path>.bytes.
    void data(std::string path, std::vector<unsigned char> bytes) {
        data_.emplace_back(std::move(path), std::move(bytes));
    }

    void drawAll() const;

private:
    std::filesystem::path folder_;
    int colours_;
    Storage storage_;
    std::vector<Sheet> sheets_;
    std::vector<std::pair<std::string, std::vector<unsigned char>>> data_;
};

std::vector<unsigned char> encodePng(const Surface& surface, int colours = 0);
// Files by name, in the form that the client reads: at most 255 of at most 65535 bytes each.
void writePack(const std::filesystem::path& file, const std::map<std::string, std::vector<unsigned char>>& files);
void writeBytes(const std::filesystem::path& file, std::span<const unsigned char> bytes);

// Calls `work` with 0 to count - 1 on all cores; the first error is thrown again here.
void inParallel(int count, const std::function<void(int)>& work);

} // namespace duskhold::drawing
