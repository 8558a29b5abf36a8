#include "chartmaker/directory/directory.h"

#include <algorithm>
#include <numeric>

#include "chartmaker/directory/section_writer.h"
#include "chartmaker/writer/texts.h"
#include "engine/catalogue/directory_format.h"

namespace zarvo::chartmaker {
namespace {

using namespace engine::directory;

constexpr std::uint32_t kUnusedRecordSize = 4;
constexpr std::size_t kMaxDetailText = 255, kStreamsHeaderSize = 12;

using Extent = SectionWriter::Extent;

std::string Checked(const std::string& text, std::size_t limit) {
    std::string encoded = ToCodePage(text);
    if (encoded.size() > limit) throw ChartError('"' + text + "\" is too long");
    return encoded;
}

Bytes Terminated(const std::string& encoded) { return ByteWriter().Append(encoded).U8(0).bytes; }

/// Counted from 1; a new value is appended.
template <class T>
int NumberIn(std::vector<T>& list, const T& value) {
    if (std::find(list.begin(), list.end(), value) == list.end()) list.push_back(value);
    return static_cast<int>(std::find(list.begin(), list.end(), value) - list.begin()) + 1;
}

/// A to Z count as a to z, and bytes as signed.
std::vector<int> SortKey(const std::string& name) {
    std::vector<int> key;
    for (const char c : Checked(name, kMaxNameLength))
        key.push_back(c >= 'A' && c <= 'Z' ? c - 'A' + 'a' : static_cast<signed char>(c));
    key.push_back(0);
    return key;
}

class DirectoryWriter {
public:
    explicit DirectoryWriter(const Directory& directory) : directory_(directory), places_(directory.places) {
        for (int type = kLanguages; type <= kServiceMap; ++type) Section(type);
        Section(kEntries).padding = 1;
    }

    Bytes Encode() {
        std::vector<std::size_t> byName(places_.size());
        std::iota(byName.begin(), byName.end(), 0);
        std::stable_sort(byName.begin(), byName.end(), [this](std::size_t a, std::size_t b) {
            return SortKey(places_[a].name) < SortKey(places_[b].name);
        });
        std::vector<std::uint32_t> nameRecords(places_.size());
        for (const std::size_t index : byName) nameRecords[index] = AddName(index);
        for (std::size_t index = 0; index < places_.size(); ++index) {
            try {
                AddEntry(index, nameRecords[index]);
            } catch (const ChartError& error) {
                throw ChartError(places_[index].name + ": " + error.what());
            }
        }
        AddServiceTables();
        return Assemble();
    }

private:
    struct Item {
        int service;
        std::uint32_t value;
    };

    SectionWriter& Section(int type) {
        return sections_.try_emplace(type, type, std::max(RecordSizeOf(type), kUnusedRecordSize)).first->second;
    }

    std::size_t IndexOf(const std::string& name, PlaceKind kind) const {
        for (std::size_t index = 0; index < places_.size(); ++index) {
            if (places_[index].name == name && places_[index].kind == kind) return index;
        }
        throw ChartError("there is no place \"" + name + "\" of the kind needed");
    }

    std::uint32_t AddName(std::size_t index) {
        const Place& place = places_[index];
        const std::uint32_t own = Section(kEntries).OffsetOf(index);
        const std::uint32_t parent =
            place.parent.empty() ? 0 : Section(kEntries).OffsetOf(IndexOf(place.parent, place.kind));
        return Section(kNames).Add([=](ByteWriter& out, Extent text) { out.U32(text.start).U32(parent).U32(own); },
                                   Terminated(Checked(place.name, kMaxNameLength)));
    }

    void AddEntry(std::size_t index, std::uint32_t nameRecord) {
        const Place& place = places_[index];
        if (place.level < 0 || place.level >= kLevelCount) throw ChartError("the level is out of range");
        const Point at = ToMercator(place.at);
        const std::uint32_t own = Section(kEntries).OffsetOf(index);
        const std::uint32_t position =
            Section(kPositions).Add([=](ByteWriter& out, Extent) { out.U32(at.x).U32(at.y).U32(own); });

        const std::vector<Item> items = ItemsOf(place);
        ByteWriter data;
        data.U16(place.level + kLevelCount * static_cast<int>(place.kind))
            .U16(place.iconOffset.x)
            .U16(place.iconOffset.y);
        data.U16(std::ssize(items));
        for (const Item& item : items) data.U16(item.service).U32(item.value);
        Section(kEntries).Add(
            [=](ByteWriter& out, Extent entry) { out.U32(entry.start).U32(position).U32(nameRecord); }, data.bytes);
    }

    // The engine lists the services of an entry last first, and only from its first items.
    std::vector<Item> ItemsOf(const Place& place) {
        std::vector<Item> items;
        for (auto service = place.services.rbegin(); service != place.services.rend(); ++service) {
            Checked(service->group, kMaxServiceNameLength);
            Checked(service->name, kMaxServiceNameLength);
            items.push_back({NumberIn(services_, *service), 0});
        }
        if (place.station) items.push_back(StationItem(place));
        if (!place.details.empty()) items.push_back(DetailItem(place.details));
        if (!place.providers.empty() || !place.photos.empty()) items.push_back(LinkItem(place));
        for (const std::string& page : place.pages) {
            items.push_back({ServiceFor(kLabels), Section(kLabels).OffsetOf(LabelNumber(page) - 1)});
        }
        return items;
    }

    /// The hidden service whose items point into a section.
    int ServiceFor(int type) {
        const auto [entry, isNew] = dataServices_.try_emplace(type, std::ssize(services_) + 1);
        const int service = entry->second;
        if (isNew) {
            services_.emplace_back();
            Section(kServiceMap).Add([=](ByteWriter& out, Extent) { out.U16(type).U16(service); });
        }
        return service;
    }

    std::size_t LabelNumber(const std::string& label) {
        const auto number = static_cast<std::size_t>(NumberIn(labels_, label));
        if (number > Section(kLabels).Count()) Section(kLabels).AddPointer(Terminated(Checked(label, kMaxLabelLength)));
        return number;
    }

    Item LinkItem(const Place& place) {
        ByteWriter block;
        for (const auto& [kind, codes] :
             {std::pair(cls::psgiio, place.providers), std::pair(cls::panpho, place.photos)}) {
            block.U32(std::ssize(codes)).U16(kind);
            for (const std::uint32_t code : codes) block.U16(static_cast<std::int64_t>(LabelNumber("link"))).U32(code);
        }
        Section(kEntryGroups).padding = kLinksPadding;
        return {ServiceFor(kEntryGroups), Section(kEntryGroups).AddPointer(block.bytes)};
    }

    // Places with the same fields share a schema, and a section for their values.
    Item DetailItem(const std::vector<Detail>& details) {
        using namespace engine::directory::detail;
        ByteWriter schema, values;
        schema.U16(0);
        for (const Detail& detail : details) {
            if (const std::string* text = std::get_if<std::string>(&detail.value)) {
                const std::string encoded = Checked(*text, kMaxDetailText);
                schema.U8(kText).U8(kPlain);
                values.U8(std::ssize(encoded)).Append(encoded);
            } else {
                schema.U8(kNumber).U8(kI32);
                values.U32(std::get<int>(detail.value));
            }
            schema.U16(NumberIn(texts_, detail.field)).U8(0);
        }
        const int type = kFirstDetailSection + NumberIn(schemas_, schema.bytes) - 1;
        if (SectionWriter& schemas = Section(kDetailSchemas); schemas.Count() < schemas_.size()) {
            schemas.Add([=](ByteWriter& out, Extent extent) { out.U32(type).U32(extent.start); }, schema.bytes);
            schemas.hasClosingRecord = true;
            schemas.padding = kSchemaPadding;
        }
        return {ServiceFor(type),
                Section(type).Add([](ByteWriter& out, Extent extent) { out.U32(extent.start).U32(extent.end); },
                                  values.bytes)};
    }

    static int StationSection(PlaceKind kind) {
        return kind == PlaceKind::TideStation ? kTideStations : kCurrentStations;
    }

    Item StationItem(const Place& place) {
        const Station& station = *place.station;
        const bool isStream =
            place.kind == PlaceKind::CurrentStation && station.typeWord == stationrecord::kDifferences;
        if (isStream && Section(kKeyedBlocks).Count() == 0) {
            Section(kKeyedBlocks)
                .Add([](ByteWriter& out,
                        Extent block) { out.U16(stationrecord::kStreamsKey).U16(kStreamsHeaderSize).U32(block.start); },
                     Bytes(kStreamsHeaderSize));
        }
        int typeWord = station.typeWord;
        ByteWriter record;
        if (station.reference.empty()) {
            record.U16(0).U32(0);
        } else {
            const PlaceKind kind = isStream ? PlaceKind::TideStation : place.kind;
            const auto reference = places_.begin() + static_cast<std::ptrdiff_t>(IndexOf(station.reference, kind));
            if (!reference->station) throw ChartError("its reference has no station");
            const auto earlier = std::count_if(
                places_.begin(), reference, [kind](const Place& other) { return other.kind == kind && other.station; });
            record.U16(StationSection(kind))
                .U32(Section(StationSection(kind)).OffsetOf(static_cast<std::size_t>(earlier)));
            if (typeWord == stationrecord::kSubordinate)
                typeWord += reference->station->typeWord & ~stationrecord::kClassBits;
        }
        record.U16(std::ssize(station.data)).Append(station.data);
        const int type = StationSection(place.kind);
        return {
            ServiceFor(type),
            Section(type).Add([=](ByteWriter& out, Extent data) { out.U16(typeWord).U32(data.start); }, record.bytes)};
    }

    void AddServiceTables() {
        const auto add = [this](int type, const std::string& name, int parent) {
            Section(type).Add(
                [text = NumberIn(texts_, name), parent](ByteWriter& out, Extent) { out.U16(0).U16(text).U16(parent); });
        };
        std::vector<std::string> groups;
        for (const Service& service : services_) {
            add(kServices, service.name, service.group.empty() ? kFirstHiddenService : NumberIn(groups, service.group));
        }
        if (std::ssize(groups) >= kFirstHiddenService)
            throw ChartError("a directory has at most 30 groups of services");
        groups.resize(kFirstHiddenService);
        for (const std::string& group : groups) add(kServiceGroups, group, 0);
    }

    Bytes LanguageBlock(const std::map<std::string, std::string>& translations) const {
        SectionWriter block(0, kTextOffsetSize);
        for (const std::string& text : texts_) {
            const auto found = translations.find(text);
            block.Add([](ByteWriter& out, Extent extent) { out.U16(extent.start); },
                      Terminated(ToCodePage(found == translations.end() ? text : found->second)));
        }
        Bytes bytes = block.Encode();
        if (bytes.size() > 0xFFFF) throw ChartError("the directory's texts are too long");
        return bytes;
    }

    // The language blocks come first, so that their places are known when their section is written.
    Bytes Assemble() {
        ByteWriter out;
        out.U16(0).U16(0).U32(engine::kChartMagic).U16(0).U16(std::ssize(sections_));
        std::uint32_t listed = out.Position();
        out.Zeros(4 * sections_.size());
        auto languages = directory_.translations;
        languages[kEnglish] = {};
        for (const auto& language : languages) {
            Section(kLanguages).Add([code = language.first, at = out.Position()](ByteWriter& record, Extent) {
                record.U16(code).U32(at);
            });
            out.Append(LanguageBlock(language.second));
        }
        for (const auto& [type, section] : sections_) {
            out.PatchU32(listed, out.Position());
            listed += 4;
            out.Append(section.Encode());
        }
        return out.bytes;
    }

    const Directory& directory_;
    const std::deque<Place>& places_;
    std::map<int, SectionWriter> sections_;
    std::vector<std::string> texts_, labels_;
    std::vector<Service> services_;  ///< One without a group is hidden.
    std::map<int, int> dataServices_;
    std::vector<Bytes> schemas_;
};

}  // namespace

Bytes EncodeDirectory(const Directory& directory) { return DirectoryWriter(directory).Encode(); }

}  // namespace zarvo::chartmaker
