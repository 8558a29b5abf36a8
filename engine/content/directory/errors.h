// The engine exceptions of the ports directory, and the step from a reader's fault to one of them.
#pragma once

#include "engine/content/fault.h"
#include "engine/core/errors.h"

namespace zarvo::engine::directory {

struct Error {
    int code;
    const char* message;

    [[noreturn]] void Throw() const { throw PelagrimException(code, message); }
};

inline constexpr Error kLanguageNotSupported{8070, "Warning: Language Not Supported"};
inline constexpr Error kBadSiteKind{8150, "Warning: bad site qualifier"};
inline constexpr Error kNothingInArea{8151, "No Ports in this area"};
inline constexpr Error kNoDataAvailable{8152, "No Data Available"};
inline constexpr Error kCannotLoad{9120, "Error: unable to load Blue Pages Directory"};
inline constexpr Error kNoAddress{9121, "Error: unable to get Blue Pages Address"};
inline constexpr Error kNoTableAtAddress{9124, "Error: unable to read Blue Pages Table Address"};
inline constexpr Error kCannotSetLanguage{9125, "Error: unable to set Language"};
inline constexpr Error kNoMaxSiteRange{9126, "Error: unable to get Max Site Range"};
inline constexpr Error kCannotListSites{9131, "Error: No Data found"};
inline constexpr Error kCannotListStations{9131, "Error: No Stations found"};
inline constexpr Error kBadEntry{9132, "Error: Port Code out of range"};
inline constexpr Error kBadDateOrTime{9133, "Error: date or time is inconsistent"};
inline constexpr Error kBadCategory{9134, "Error: Bad site qualifier"};
inline constexpr Error kNoStationData{
    9135, "Error: One of the service tide or current is not available for the specified port"};
inline constexpr Error kBadStationPosition{9136, "Error: lat or lon is inconsistent"};
inline constexpr Error kBadItemList{9138, "The list of the Item_ID associated with the port is empty"};
inline constexpr Error kBadLongitude{9142, "Bad port longitude ."};
inline constexpr Error kBadLatitude{9143, "Bad port latitude ."};
inline constexpr Error kBadOutdoorEntry{9148, "Error: wrong port code"};

/// What `read` gives; any fault of it becomes the error.
template <class Read>
auto ReadOr(const Error& error, Read&& read) {
    try {
        return read();
    } catch (const ContentError&) {
        error.Throw();
    }
}

}  // namespace zarvo::engine::directory
