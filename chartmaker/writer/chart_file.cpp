// The order of a chart file: the top chain, the cell records, each cell's content, the directory, the texts.
#include <zlib.h>

#include <algorithm>
#include <bit>

#include "chartmaker/writer/cell_writer.h"
#include "engine/catalogue/file_format.h"

namespace zarvo::chartmaker {
namespace {

// The whole header with its tag and length words. EncodeChart reserves this many bytes, so
// EncodeHeader must produce exactly as many.
constexpr std::uint32_t kHeaderSize = 150;
constexpr std::uint32_t kIntegrityLength = 18;
// Two letters, one byte for `wide` and four for the position make 7, with the position at 3.
// WriteLanguages lays the entry out, and EncodeChart patches it by these numbers.
constexpr std::uint32_t kLanguageSize = 7, kLanguageTexts = 3;  // an entry, and where its position lies

FileKind KindOf(const Feature& feature) {
    if (feature.layer.code == layer::Photos) return FileKind::Photos;
    return feature.layer.code == layer::Services ? FileKind::Services : FileKind::Chart;
}

/// A companion gets the cells of the chart's finest step.
std::vector<Cell> CellsOf(const Chart& chart, FileKind kind) {
    std::vector<Cell> cells = chart.cells;
    if (cells.empty() || cells.size() > engine::kMaxCells) throw ChartError("a chart has 1 to 6,000 cells");
    for (const Cell& cell : cells) {
        // Width() allows for the date line, so x1 below x0 is accepted, while y1 must lie above
        // y0.
        if (cell.size < engine::kReferencePixels || cell.size > kLargestCell ||
            !std::has_single_bit(static_cast<unsigned>(cell.size)) || cell.Width() <= 0 || cell.box.y1 <= cell.box.y0) {
            throw ChartError("a cell needs a box, and a size that is a power of two from 512 to 32,768");
        }
    }
    // Found before any cell is erased. With harbour, coast and sea cells starting at 0, 4 and 7, a
    // companion keeps those at 0; at least one cell remains.
    const int finest = std::ranges::min(cells, {}, &Cell::minZoom).minZoom;
    if (kind != FileKind::Chart) std::erase_if(cells, [finest](const Cell& cell) { return cell.minZoom != finest; });
    return cells;
}

Box Extents(const std::vector<Cell>& cells) {
    // The first cell is joined again in the loop. If it crosses the date line, that replaces its
    // reversed x range with the full width.
    Box all = cells[0].box;
    for (const Cell& cell : cells) {
        const Box box = cell.CrossesDateLine() ? Box{-kMaxX, cell.box.y0, kMaxX, cell.box.y1} : cell.box;
        all = Union(all, box);
    }
    return all;
}

Bytes EncodeHeader(const Header& header, const Box& extents, std::uint32_t lastOfAddressBlock, TextTable& texts) {
    if (header.notes.size() > engine::kNoteCount) throw ChartError("a chart has at most 10 notes");
    const auto information = [&](int i) { return texts.Id(header.information[i]); };
    ByteWriter out;
    out.U16(engine::tagword::kMark | 1 << engine::tagword::kWidthShift | tag::Header)
        .U16(kHeaderSize - 4)
        .U32(engine::kChartMagic)
        .U8(header.informationCode)
        .U16(information(0));
    out.U32(header.informationNumber).U16(information(1)).U16(information(2));
    out.U16(header.chartNumber1).U16(header.chartNumber2).U16(information(3)).U16(information(4)).U16(0);
    // Converted first, because the limit and the padding count stored bytes.
    for (std::string name : {ToCodePage(header.name1), ToCodePage(header.name2)}) {
        if (name.size() > engine::kChartNameLength)
            throw ChartError("the chart name \"" + name + "\" is longer than 8 characters");
        name.resize(engine::kChartNameLength, ' ');
        out.Append(name);
    }
    WriteBox(out, extents, 4);
    out.U16(0);
    // All ten places are written, with 0 for a missing note, so that the fields behind them keep
    // their positions.
    for (std::size_t i = 0; i < engine::kNoteCount; ++i)
        out.U16(i < header.notes.size() ? texts.Id(header.notes[i]) : 0);
    out.U8(header.horizontalDatum).Zeros(4).U8(header.verticalDatum).U8(header.soundingDatum);
    // The fields so far must not run past this position, since the difference is unsigned.
    out.Zeros(engine::kIntegrityPosition - out.Position());
    out.U16(kIntegrityLength).U32(kHeaderSize).U32(lastOfAddressBlock).U32(0).U16(0);
    // The length of 18 counts what follows its own two bytes, this checksum included. The checksum
    // covers the 16 bytes before it, from the length word on.
    out.U32(static_cast<std::uint32_t>(crc32(0, &out.bytes[engine::kIntegrityPosition], kIntegrityLength - 2)));
    return out.bytes;
}

/// Returns where the position of the layer tree is to be patched in.
std::uint32_t WriteCellRecord(ByteWriter& out, const Cell& cell) {
    ByteWriter content;
    WriteBox(content.U32(0), cell.box, 4);
    // The levels are signed: -2 is stored as the bytes FE FF FF FF.
    content.U32(0).U32(cell.size).U32(cell.size).U32(0).U32(cell.maxLevel).U32(cell.minLevel).U32(0).U32(0);
    WriteRecord(out, tag::Cell, content.bytes);
    // The last field of the content is the layer tree's position, still 0 here.
    return out.Position() - 4;
}

/// Returns the position of the record's content.
std::uint32_t WriteLanguages(ByteWriter& out, const std::vector<Language>& languages) {
    if (languages.empty() || languages.size() > engine::kMaxLanguages)
        throw ChartError("a chart has 1 to 10 languages");
    ByteWriter content;
    for (const Language& language : languages) {
        if (language.code.size() != 2)
            throw ChartError("the language code \"" + language.code + "\" is not two letters");
        content.Append(language.code).U8(language.wide).U32(0);
    }
    WriteRecord(out, tag::Languages, content.bytes);
    return out.Position() - content.Position();
}

/// A record of positions that are patched in later; returns that of the first.
std::uint32_t WritePositions(ByteWriter& out, Tag kind, std::size_t count) {
    WriteRecord(out, kind, Bytes(4 * count));
    // The positions end the record, so for three cells the first lies 12 bytes back.
    return out.Position() - static_cast<std::uint32_t>(4 * count);
}

}  // namespace

Bytes EncodeChart(const Chart& chart, FileKind kind) {
    // The pointers lead into `chart`, which outlives the writer that keeps them.
    std::vector<const Feature*> features;
    for (const Feature& feature : chart.features) {
        if (KindOf(feature) == kind) features.push_back(&feature);
    }
    // Empty bytes mean that the companion has nothing to hold. The chart itself is written even
    // without features.
    if (features.empty() && kind != FileKind::Chart) return {};
    const std::vector<Cell> cells = CellsOf(chart, kind);
    const bool withDirectory = kind == FileKind::Chart && !chart.directory.empty();

    ByteWriter out;
    // Reserved now so that all later positions are final; the header needs values that are known
    // only after the cell records.
    out.Zeros(kHeaderSize);
    const std::uint32_t cellList = WritePositions(out, tag::CellList, cells.size());
    const std::uint32_t languages = WriteLanguages(out, chart.languages);
    const std::uint32_t directory = withDirectory ? WritePositions(out, tag::EmbeddedDirectory, 1) : 0;
    WriteEnd(out);

    std::vector<std::uint32_t> layerTrees;
    std::uint32_t lastOfAddressBlock = out.Position() - 1;
    for (std::uint32_t i = 0; i < cells.size(); ++i) {
        out.PatchU32(cellList + 4 * i, out.Position());
        layerTrees.push_back(WriteCellRecord(out, cells[i]));
        // Marks the last byte of the last cell record that still ends within the longest block,
        // counted from the end of the header. If none fits, the end of the top chain stays.
        if (out.Position() - kHeaderSize <= engine::kLongestAddressBlock) lastOfAddressBlock = out.Position() - 1;
    }
    // Shared by the header and all cells. It is written last, because encoding any cell can still
    // ask for ids.
    TextTable texts;
    std::ranges::copy(EncodeHeader(chart.header, Extents(cells), lastOfAddressBlock, texts), out.bytes.begin());

    CellWriter writer(features);
    // Write makes `out` grow, which does no harm to the patch, as it goes by position and not by
    // pointer.
    for (std::size_t i = 0; i < cells.size(); ++i) out.PatchU32(layerTrees[i], writer.Write(out, cells[i], texts));

    if (withDirectory) {
        out.PatchU32(directory, out.Position());
        out.Append(chart.directory);
    }
    for (std::uint32_t i = 0; i < chart.languages.size(); ++i) {
        // The entry of the second language starts 7 bytes on, so its position is patched in at 7 +
        // 3 = 10 bytes from the first.
        out.PatchU32(languages + kLanguageSize * i + kLanguageTexts, out.Position());
        texts.Write(out, chart.languages[i], i == 0);
    }
    // A member isn't moved out by a plain return, so without the move the whole file would be
    // copied.
    return std::move(out.bytes);
}

}  // namespace zarvo::chartmaker
