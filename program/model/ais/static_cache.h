// Name, type and size of every vessel that was ever heard with a name: position reports are frequent and the reports
// with these rare, so the cache lets a known vessel show them at once.
//
// One file "<MMSI>.rek" a vessel, of 130 bytes: MMSI at 0, IMO number at 4, name (32) at 8, type text (32) at 50, and
// the metres to bow, to stern and of the beam from 82. What can't be read or written is given up without a message.
#pragma once

#include "program/model/ais/records.h"

namespace zarvo::ais {

class StaticCache {
public:
    // The folder ends in a backslash. It is not made when it is missing.
    explicit StaticCache(QString folder) : folder_(std::move(folder)) {}

    // False when there is no file for the target's MMSI. The two texts keep their padding.
    bool LoadAisStatic(AisTargetRecord& target) const;
    // Only a target with a position and a name is written.
    void SaveAisStatic(const AisTargetRecord& target) const;

private:
    QString FileOf(int mmsi) const { return folder_ + QString::number(mmsi) + ".rek"; }

    QString folder_;
};

}  // namespace zarvo::ais
