// What the exports of ports, stations and outdoor places share: the test for directory data, and the ways in which a
// site reaches the caller.
#pragma once

#include "engine/content/directory/ports_directory.h"
#include "engine/core/exports/frame.h"

namespace zarvo::engine {

inline constexpr int kNoDirectory = -2;

/// The ports and stations, or the outdoor places.
enum class Sites { Marine, Outdoor };

inline bool HasData(const ChartMap& map, Sites sites) {
    return sites == Sites::Marine ? map.HasMarineDirectoryData() : map.HasOutdoorDirectoryData();
}

template <class Work>
int WithSites(Sites sites, Work&& work, int noData = kNoDirectory) noexcept {
    return WithMap([&](ChartMap& map) -> int { return HasData(map, sites) ? work(map) : noData; });
}

template <class Work>
int WithDirectory(Work&& work) noexcept {
    return WithSites(Sites::Marine, [&](ChartMap& map) -> int { return work(map.Directory()); });
}

/// Hands `work` the directory and the sites whose icon lies under a pixel of the view.
template <class Work>
int WithSitesAt(Sites sites, Pixel pixel, Work&& work) noexcept {
    return WithSites(sites, [&](ChartMap& map) -> int {
        const ChartView* view = map.FirstView();
        return view ? work(map.Directory(), map.Directory().FindNear(pixel, *view)) : KL_REFUSED;
    });
}

/// Fills the list with the sites under a pixel. Their number when one is of a wanted kind, else 0.
template <class List, class Wanted>
int ListSitesAt(Sites sites, Pixel pixel, Wanted wanted) noexcept {
    return Guarded([&] {
        std::vector<DirectoryRecord>& near = Root().Store<List>().Refill();
        return WithSitesAt(sites, pixel, [&](PortsDirectory&, std::vector<DirectoryRecord> found) {
            near = std::move(found);
            return std::ranges::any_of(near, wanted, &DirectoryRecord::kind) ? static_cast<int>(near.size()) : 0;
        });
    });
}

/// For the exports that answer every exception with 0.
inline int FailureAsNothing(int result) { return result <= KL_EXCEPTION ? KL_NOTHING : result; }

/// The list of `klListSitesAt`.
struct NearSites : WalkList<DirectoryRecord> {};

/// A walk over one of the directory's own lists and the sub-records of its current entry. It ends when the chart is
/// closed.
class EntryWalk {
public:
    void Select(std::weak_ptr<const PortsDirectory::Entries> list) { *this = {}, list_ = std::move(list); }

    const DirectoryEntry* Step(bool first);
    const DirectoryEntry* Current() const;
    const DirectoryRecord* StepSubRecord(bool first);
    /// Writes nothing without a current entry.
    int PutSubRecordCount(int* count) const;

private:
    static constexpr std::size_t kUnset = static_cast<std::size_t>(-1);

    std::weak_ptr<const PortsDirectory::Entries> list_;
    std::size_t entry_ = kUnset, subRecord_ = kUnset;
};

// Each gives `KL_NOTHING` for no site or position, else `KL_OK`.
int PutMercator(std::optional<MercatorPoint> position, int* x, int* y);
int PutDegrees(std::optional<MercatorPoint> position, double* latitude, double* longitude);
int PutSite(const DirectoryRecord* site, int* code, char** name, int* x, int* y);
int PutSite(const DirectoryRecord* site, int* code, char** name, double* latitude, double* longitude);
int PutKindText(const DirectoryRecord* site, char** kind);
/// As `klGetSiteScale` gives it.
int PutSiteScale(const DirectoryRecord* site, double* scale);

}  // namespace zarvo::engine
