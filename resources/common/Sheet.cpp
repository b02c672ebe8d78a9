/*
 * Draws the gathered sheets at their zooms and stores them as PNG files or as one pack per folder.
 * drawAll() makes one job of each sheet and zoom and hands them to inParallel(); a job draws its
 * frames with fresh pens, joins them on one surface and passes that to encodePng(). Separate files
 * are written by the jobs themselves, while packs are gathered under a lock and written once all
 * jobs are done. Everything reaches the disk through writeBytes(), which throws on failure, and
 * inParallel() carries an error from a job back to the caller.
 */
#include "common/Sheet.h"

#include "common/ColourTable.h"
#include "platform/FilePack.h"

#include <atomic>
#include <cstdio>
#include <exception>
#include <fstream>
#include <mutex>
#include <png.h>
#include <stdexcept>
#include <thread>

namespace duskhold::drawing {

void Sheets::drawAll() const {
    struct Job {
        // Points into `sheets_`, which must not change while the jobs run.
        const Sheet* sheet;
        int zoom;
        long size;
    };
    std::vector<Job> jobs;
    for (const Sheet& sheet : sheets_)
        for (int zoom = 1; zoom <= 4; zoom++)
            if (sheet.zooms >> zoom & 1)
                jobs.push_back(
                    {&sheet, zoom, static_cast<long>(sheet.width) * sheet.height * sheet.frames * zoom * zoom});
    // The largest first, so that no core is left alone with one at the end.
    std::stable_sort(jobs.begin(), jobs.end(), [](const Job& a, const Job& b) { return a.size > b.size; });

    // Sorted maps give a pack the same order whichever job ends first. `packing` guards them while
    // jobs run.
    std::map<std::filesystem::path, std::map<std::string, std::vector<unsigned char>>> packs;
    std::mutex packing;
    inParallel(static_cast<int>(jobs.size()), [&](int index) {
        const auto& [sheet, zoom, size] = jobs[index];
        // The frame count has to be a multiple of the columns, as grid() makes it; a remainder
        // would fall outside the picture.
        const int frameWidth = sheet->width * zoom, frameHeight = sheet->height * zoom,
                  rows = sheet->frames / sheet->columns;
        Surface whole = blankSurface(frameWidth * sheet->columns, frameHeight * rows);
        std::shared_ptr<cairo_t> cairo(cairo_create(whole.get()), cairo_destroy);
        for (int frame = 0; frame < sheet->frames; frame++) {
            Pen pen(sheet->width, sheet->height, zoom);
            sheet->draw(pen, frame);
            // Column after column: with 6 frames in 2 columns there are 3 rows, and frame 4 goes
            // to column 1, row 1.
            cairo_set_source_surface(cairo.get(), pen.surface().get(), frame / rows * frameWidth,
                                     frame % rows * frameHeight);
            cairo_paint(cairo.get());
        }
        const std::filesystem::path file = folder_ / ("x" + std::to_string(zoom)) / (sheet->path + ".png");
        // Encoding comes before the lock, so that jobs wait for each other only while storing the
        // result.
        const auto png = encodePng(whole, colours_);
        if (storage_ == FILES) return writeBytes(file, png);
        std::scoped_lock held(packing);
        packs[file.parent_path()][file.filename()] = png;
    });
    for (const auto& [folder, files] : packs) {
        std::filesystem::remove_all(folder); // what it still holds would be taken first
        // The ending is added to the folder's own name, so the pack stands beside the folder's
        // place and not in it.
        writePack(std::filesystem::path(folder).concat(".pack"), files);
    }
    for (const auto& [path, bytes] : data_) writeBytes(folder_ / (path + ".bytes"), bytes);
}

// With `colours` at 0 the pixels are written as RGBA, otherwise as indices into a colour table.
std::vector<unsigned char> encodePng(const Surface& surface, int colours) {
    cairo_surface_flush(surface.get());
    const int width = cairo_image_surface_get_width(surface.get()),
              height = cairo_image_surface_get_height(surface.get()),
              stride = cairo_image_surface_get_stride(surface.get());
    const unsigned char* data = cairo_image_surface_get_data(surface.get());
    // Cairo keeps colours multiplied by their alpha, as native 32-bit numbers; PNG wants them straight, as bytes.
    std::vector<unsigned char> pixels(static_cast<size_t>(width) * height * 4);
    for (int y = 0; y < height; y++) {
        const auto* row = reinterpret_cast<const uint32_t*>(data + static_cast<size_t>(y) * stride);
        unsigned char* out = &pixels[static_cast<size_t>(y) * width * 4];
        for (int x = 0; x < width; x++, out += 4) {
            const unsigned alpha = row[x] >> 24;
            // Skipping avoids a division by 0; the bytes are already 0 from the vector's start.
            if (!alpha) continue;
            // Divides by alpha, rounded to the nearest: a part of 64 at alpha 128 gives (64 * 255
            // + 64) / 128 = 128. The cap holds parts that exceed their alpha.
            for (int part = 0; part < 3; part++)
                out[part] = static_cast<unsigned char>(
                    std::min(255u, ((row[x] >> (16 - 8 * part) & 255) * 255 + alpha / 2) / alpha));
            out[3] = static_cast<unsigned char>(alpha);
        }
    }

    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = static_cast<png_uint_32>(width);
    image.height = static_cast<png_uint_32>(height);
    image.format = PNG_FORMAT_RGBA;
    Indexed indexed;
    if (colours) {
        indexed = withFewColours(pixels, colours);
        image.format = PNG_FORMAT_RGBA_COLORMAP;
        image.colormap_entries = static_cast<png_uint_32>(indexed.table.size() / 4);
        // From here on `pixels` holds indices, while `indexed.table` must live until the write
        // below.
        pixels = std::move(indexed.pixels);
    }
    // The macro gives an upper bound. `size` goes in as the room there is and comes back as the
    // bytes used, so the rest is cut off.
    std::vector<unsigned char> bytes(PNG_IMAGE_PNG_SIZE_MAX(image));
    png_alloc_size_t size = bytes.size();
    if (!png_image_write_to_memory(&image, bytes.data(), &size, 0, pixels.data(), 0, indexed.table.data()))
        throw std::runtime_error(image.message);
    bytes.resize(size);
    return bytes;
}

// The pack starts with the number of files, then has for each the length of its name, the encoded
// name and its size in two bytes, high byte first. The contents follow in the same order, encoded
// as one run, so a file's place is the sum of the sizes before it.
void writePack(const std::filesystem::path& file, const std::map<std::string, std::vector<unsigned char>>& files) {
    std::vector<unsigned char> pack = {static_cast<unsigned char>(files.size())}, data;
    for (const auto& [fileName, bytes] : files) {
        // Counts and sizes beyond these limits wouldn't fit their one and two bytes. The throw
        // comes before anything is written.
        if (files.size() > 255 || bytes.size() > 0xffff) throw std::length_error(file.string() + ": " + fileName);
        std::vector<unsigned char> name(fileName.begin(), fileName.end());
        duskhold::FilePack::encode(name);
        pack.push_back(static_cast<unsigned char>(name.size()));
        pack.insert(pack.end(), name.begin(), name.end());
        for (int shift : {8, 0}) pack.push_back(static_cast<unsigned char>(bytes.size() >> shift));
        data.insert(data.end(), bytes.begin(), bytes.end());
    }
    duskhold::FilePack::encode(data);
    pack.insert(pack.end(), data.begin(), data.end());
    writeBytes(file, pack);
}

void writeBytes(const std::filesystem::path& file, std::span<const unsigned char> bytes) {
    std::filesystem::create_directories(file.parent_path());
    std::ofstream out(file, std::ios::binary);
    out.write(reinterpret_cast<const char*>(bytes.data()), static_cast<std::streamsize>(bytes.size()));
    // Closing first pushes out what is buffered, so the check also sees a late write error, as
    // well as a failed opening.
    out.close();
    if (!out) throw std::runtime_error("can't write " + file.string());
}

void inParallel(int count, const std::function<void(int)>& work) {
    std::atomic<int> next = 0;
    std::exception_ptr failure;
    std::mutex lock;
    auto run = [&] {
        try {
            // Each thread takes the next free index, so long and short jobs even out by
            // themselves.
            for (int index; (index = next++) < count;) work(index);
        } catch (...) {
            std::scoped_lock held(lock);
            if (!failure) failure = std::current_exception();
            // Makes the other threads stop after the job they are at.
            next = count;
        }
    };
    {
        // The calling thread works too, so one thread fewer is started; if the number of cores is
        // unknown and given as 0, it does everything alone. Leaving the block joins the threads,
        // so `failure` can be read without the lock.
        std::vector<std::jthread> threads;
        for (unsigned i = 1; i < std::thread::hardware_concurrency(); i++) threads.emplace_back(run);
        run();
    }
    if (failure) std::rethrow_exception(failure);
}

} // namespace duskhold::drawing
