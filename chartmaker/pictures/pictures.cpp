/*
 * Adds pictures to a chart as entries that refer to them and as files under matching names. A
 * photo becomes a point feature whose number also names its file; top-down pictures become records
 * of one list file, with their images beside it.
 */
#include "chartmaker/pictures/pictures.h"

#include "chartmaker/writer/records.h"
#include "chartmaker/writer/texts.h"

namespace zarvo::chartmaker {

void AddPhoto(Chart& chart, Photo photo, const std::string& folder) {
    if (photo.number < 1 || photo.number > 999'999'999)
        throw ChartError("the photo \"" + photo.title + "\" needs a number of 1 to 9 digits");
    const std::string name = std::to_string(photo.number);
    // The object window takes all the digits of this text as the number, so it never ends in ".jp2" or ".G1".
    chart.AddPoint(layer::Photos, cls::panpho, photo.at,
                   {{"uniqid", photo.number},
                    {"OBJNAM", photo.title},
                    {"ORIENT", photo.bearing},
                    {"imgfil", photo.number},
                    {"flpath", name + ".jpg"}},
                   photo.zoom);
    // The file keeps its own extension, while the feature's text ends in ".jpg" whatever the
    // format.
    chart.files[folder + '/' + name + photo.extension] = std::move(photo.file);
}

void SetTopDownPictures(Chart& chart, const std::vector<TopDownPicture>& pictures) {
    ByteWriter out;
    WriteRecord(out, tag::Header, Bytes(4));
    WriteRecord(out, tag::CellList, Bytes(4));
    // Fills the cell list's last four bytes with the position just after it, where the first cell
    // record begins.
    out.PatchU32(out.Position() - 4, out.Position());
    for (const TopDownPicture& picture : pictures) {
        // The length is checked after conversion because the record stores it in one byte.
        const std::string name = ToCodePage(picture.name);
        if (name.empty() || name.size() > 255)
            throw ChartError("the picture \"" + picture.name + "\" needs a name of 1 to 255 characters");
        const Point low = ToMercator(picture.region.southWest), high = ToMercator(picture.region.northEast);
        ByteWriter tile;
        WriteBox(tile.U32(0), {low.x, low.y, high.x, high.y}, 4);
        tile.U32(0)
            .U32(picture.size.width())
            .U32(picture.size.height())
            .U32(0)
            .U32(picture.maxLevel)
            .U32(picture.minLevel);
        tile.Zeros(8).U8(0).U8(std::ssize(name)).Append(name);
        WriteRecord(out, tag::Cell, tile.bytes);
        // A picture without bytes is still listed.
        if (!picture.file.empty()) chart.files["TOPDOWN/" + picture.name] = picture.file;
    }
    WriteEnd(out);
    // This replaces any earlier list, so one call must bring all the pictures.
    chart.files[".ap"] = out.bytes;
}

}  // namespace zarvo::chartmaker
