// The three kinds of picture file.
#include <openjpeg.h>

#include <cstdio>
#include <cstring>
#include <memory>

#include "chartmaker/pictures/pictures.h"
#include "chartmaker/writer/byte_writer.h"

// After <cstdio>, which it needs and doesn't include.
#include <jpeglib.h>

namespace zarvo::chartmaker {
namespace {

// Four resolutions mean three halvings, so a full tile of 256 pixels shrinks to 32 at the lowest.
constexpr int kJp2Tile = 256, kJp2Resolutions = 4;

// The size is checked before libjpeg sees it, because its standard error handler ends the process
// instead of throwing. The result has three bytes a pixel in the order red, green, blue, without
// alpha, which both encoders count on.
QImage ToRgb(const QImage& picture) {
    if (picture.isNull() || picture.width() > JPEG_MAX_DIMENSION || picture.height() > JPEG_MAX_DIMENSION) {
        throw ChartError("a picture has 1 to 65,500 pixels a side");
    }
    return picture.convertToFormat(QImage::Format_RGB888);
}

// Lets OpenJPEG write to memory as if to a file. The position is kept apart from the size because
// the encoder seeks back to fill in lengths that it learns later.
struct MemorySink {
    Bytes bytes;
    std::size_t position = 0;

    static OPJ_SIZE_T Write(void* data, OPJ_SIZE_T count, void* context) {
        auto& sink = *static_cast<MemorySink*>(context);
        // The buffer only grows: 4 bytes written at position 20 of 100 replace those in place and
        // the size stays 100. A write beyond the end, after a skip, leaves zeros in the gap.
        sink.bytes.resize(std::max(sink.bytes.size(), sink.position + count));
        std::memcpy(sink.bytes.data() + sink.position, data, count);
        sink.position += count;
        return count;
    }
    static OPJ_OFF_T Skip(OPJ_OFF_T count, void* context) {
        static_cast<MemorySink*>(context)->position += count;
        return count;
    }
    static OPJ_BOOL Seek(OPJ_OFF_T position, void* context) {
        static_cast<MemorySink*>(context)->position = position;
        return OPJ_TRUE;
    }
};

}  // namespace

Bytes EncodeJpeg(const QImage& picture, int quality) {
    QImage rgb = ToRgb(picture);
    jpeg_compress_struct encoder{};
    jpeg_error_mgr errors{};
    encoder.err = jpeg_std_error(&errors);
    jpeg_create_compress(&encoder);
    unsigned char* data = nullptr;
    unsigned long size = 0;
    jpeg_mem_dest(&encoder, &data, &size);
    encoder.image_width = rgb.width();
    encoder.image_height = rgb.height();
    encoder.input_components = 3;
    encoder.in_color_space = JCS_RGB;
    // The defaults depend on the colour space set above and would overwrite the quality, so this
    // call stands between the two.
    jpeg_set_defaults(&encoder);
    jpeg_set_quality(&encoder, quality, TRUE);
    jpeg_start_compress(&encoder, TRUE);
    // Rows are passed singly because QImage pads each to a multiple of 4 bytes: 5 pixels are 15
    // bytes but take 16.
    for (int y = 0; y < rgb.height(); ++y) {
        JSAMPROW row = rgb.scanLine(y);
        jpeg_write_scanlines(&encoder, &row, 1);
    }
    // Only after this are data and size final, since libjpeg may move to a larger buffer on the
    // way.
    jpeg_finish_compress(&encoder);
    jpeg_destroy_compress(&encoder);
    // The buffer comes from malloc and belongs to the caller; the owner frees it even if the copy
    // below throws.
    const std::unique_ptr<unsigned char, decltype(&std::free)> owner(data, std::free);
    return Bytes(data, data + size);
}

Bytes EncodeJp2(const QImage& picture) {
    const QImage rgb = ToRgb(picture);
    opj_image_cmptparm_t plane{};
    plane.dx = plane.dy = 1;
    plane.w = rgb.width();
    plane.h = rgb.height();
    plane.prec = 8;
    opj_image_cmptparm_t planes[] = {plane, plane, plane};
    const std::unique_ptr<opj_image_t, decltype(&opj_image_destroy)> image(opj_image_create(3, planes, OPJ_CLRSPC_SRGB),
                                                                           opj_image_destroy);
    if (!image) throw ChartError("the picture is too large");
    // opj_image_create leaves the image's area at zero, so its far corner has to be set by hand.
    image->x1 = plane.w;
    image->y1 = plane.h;
    for (int y = 0; y < rgb.height(); ++y) {
        // Splits the interleaved bytes into planes: byte 7 goes to plane 1, column 2, the green of
        // the third pixel.
        for (int i = 0; i < 3 * rgb.width(); ++i)
            image->comps[i % 3].data[std::size_t{plane.w} * y + i / 3] = rgb.scanLine(y)[i];
    }

    opj_cparameters_t settings;
    opj_set_default_encoder_parameters(&settings);
    settings.tile_size_on = OPJ_TRUE;
    settings.cp_tdx = settings.cp_tdy = kJp2Tile;
    settings.numresolution = kJp2Resolutions;
    // One layer with the default rate of 0 keeps the picture lossless.
    settings.tcp_numlayers = settings.cp_disto_alloc = 1;
    settings.tcp_mct = 1;

    // Declared before the stream, which holds a pointer to it, so that it is destroyed after the
    // stream.
    MemorySink sink;
    const std::unique_ptr<opj_codec_t, decltype(&opj_destroy_codec)> codec(opj_create_compress(OPJ_CODEC_JP2),
                                                                           opj_destroy_codec);
    const std::unique_ptr<opj_stream_t, decltype(&opj_stream_destroy)> stream(opj_stream_default_create(OPJ_FALSE),
                                                                              opj_stream_destroy);
    opj_stream_set_user_data(stream.get(), &sink, nullptr);
    opj_stream_set_write_function(stream.get(), MemorySink::Write);
    opj_stream_set_skip_function(stream.get(), MemorySink::Skip);
    opj_stream_set_seek_function(stream.get(), MemorySink::Seek);
    // The steps must run in this order and stop at the first failure. The sink is complete only
    // after opj_end_compress.
    if (!opj_setup_encoder(codec.get(), &settings, image.get()) ||
        !opj_start_compress(codec.get(), image.get(), stream.get()) || !opj_encode(codec.get(), stream.get()) ||
        !opj_end_compress(codec.get(), stream.get())) {
        throw ChartError("the picture can't be written as JPEG 2000");
    }
    return std::move(sink.bytes);
}

Bytes EncodeTiledPicture(const QImage& picture, int edge) {
    using namespace engine::tpg;
    if (picture.isNull() || edge < 1 || edge > kMaxEdge)
        throw ChartError("a picture's tiles have 1 to 4,096 pixels a side");
    // Rounds up, so a partial tile counts: 600 pixels with an edge of 256 give 3 columns, the last
    // 88 wide.
    const int columns = (picture.width() + edge - 1) / edge, rows = (picture.height() + edge - 1) / edge;
    ByteWriter out, data;
    out.Append(std::string_view(kVersion)).U32(edge).Zeros(8).U32(picture.width()).U32(picture.height());
    out.U32(columns).U32(rows).U32(kHeaderSize).Zeros(12);
    for (int i = 0; i < columns * rows; ++i) {
        // Tiles run row by row; with 3 columns, tile 5 starts at x 512, y 256. The intersection
        // trims those at the right and bottom.
        const QRect tile = QRect(i % columns * edge, i / columns * edge, edge, edge) & picture.rect();
        const Bytes jpeg = EncodeJpeg(picture.copy(tile));
        // The limit is that of a full tile even for a trimmed one. An edge of 4 allows 48 bytes,
        // less than a JPEG's own tables need.
        if (std::ssize(jpeg) > 3 * edge * edge)
            throw ChartError("a tile's JPEG is larger than its pixels: choose larger tiles");
        out.U32(tile.x()).U32(tile.y()).U32(tile.width()).U32(tile.height());
        // Offsets count from the file's start, past the whole table, so the JPEGs are gathered
        // separately and appended last.
        out.U32(kHeaderSize + kEntrySize * columns * rows + data.Position()).U32(std::ssize(jpeg));
        data.Append(jpeg);
    }
    return out.Append(data.bytes).bytes;
}

}  // namespace zarvo::chartmaker
