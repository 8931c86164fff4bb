#include <cairo.h>
#include <zlib.h>

#include <cstring>

#include "runtime/draw/Painter.h"
#include "runtime/draw/canvas/Rasterizer.h"

namespace runtime {

namespace {
void AppendNumber(std::vector<uint8_t>& file, uint32_t value) {
    for (int shift = 24; shift >= 0; shift -= 8) file.push_back(static_cast<uint8_t>(value >> shift));
}

void AppendChunk(std::vector<uint8_t>& file, const char (&kind)[5], std::span<const uint8_t> data) {
    AppendNumber(file, static_cast<uint32_t>(data.size()));
    const size_t start = file.size();
    file.insert(file.end(), kind, kind + 4);
    file.insert(file.end(), data.begin(), data.end());
    AppendNumber(file, static_cast<uint32_t>(crc32(0, &file[start], static_cast<uInt>(file.size() - start))));
}
}  // namespace

std::vector<uint8_t> EncodePng(int width, int height, std::span<const uint8_t> rgba) {
    const size_t pixels = static_cast<size_t>(width) * static_cast<size_t>(height);
    if (width <= 0 || height <= 0 || rgba.size() != pixels * 4)
        throw std::runtime_error("no picture to write");
    bool opaque = true;
    for (size_t i = 3; i < rgba.size() && opaque; i += 4) opaque = rgba[i] == 255;
    const size_t channels = opaque ? 3 : 4;
    const size_t stride = static_cast<size_t>(width) * channels;

    // Each row is stored as its difference from the one above, which suits flat areas and vertical gradients.
    std::vector<uint8_t> rows;
    rows.reserve((stride + 1) * static_cast<size_t>(height));
    std::vector<uint8_t> above(stride), row(stride);
    for (size_t y = 0; y < static_cast<size_t>(height); ++y) {
        const uint8_t* source = &rgba[y * static_cast<size_t>(width) * 4];
        for (size_t x = 0; x < static_cast<size_t>(width); ++x)
            std::memcpy(&row[x * channels], source + x * 4, channels);
        rows.push_back(2);
        for (size_t i = 0; i < stride; ++i) rows.push_back(static_cast<uint8_t>(row[i] - above[i]));
        std::swap(row, above);
    }
    uLongf size = compressBound(rows.size());
    std::vector<uint8_t> packed(size);
    if (compress2(packed.data(), &size, rows.data(), rows.size(), 4) != Z_OK)
        throw std::runtime_error("PNG failed");
    packed.resize(size);

    std::vector<uint8_t> file{0x89, 'P', 'N', 'G', '\r', '\n', 0x1A, '\n'};
    std::vector<uint8_t> header;
    AppendNumber(header, static_cast<uint32_t>(width));
    AppendNumber(header, static_cast<uint32_t>(height));
    header.insert(header.end(), {8, static_cast<uint8_t>(opaque ? 2 : 6), 0, 0, 0});
    AppendChunk(file, "IHDR", header);
    AppendChunk(file, "IDAT", packed);
    AppendChunk(file, "IEND", {});
    return file;
}

Pixels DecodePng(std::span<const uint8_t> file) {
    const auto read = [](void* rest, unsigned char* data, unsigned length) {
        auto& left = *static_cast<std::span<const uint8_t>*>(rest);
        if (left.size() < length) return CAIRO_STATUS_READ_ERROR;
        std::memcpy(data, left.data(), length);
        left = left.subspan(length);
        return CAIRO_STATUS_SUCCESS;
    };
    const std::unique_ptr<cairo_surface_t, void (*)(cairo_surface_t*)> surface(
        cairo_image_surface_create_from_png_stream(read, &file), cairo_surface_destroy);
    if (cairo_surface_status(surface.get()) != CAIRO_STATUS_SUCCESS)
        throw std::runtime_error("not a PNG picture");
    return {cairo_image_surface_get_width(surface.get()), cairo_image_surface_get_height(surface.get()),
            PlainPixels(surface.get())};
}

}  // namespace runtime
