// Puts the entries of a feature list on a coastal chart, and refuses a buoy on land, a fairway aground or a church at
// sea.
#pragma once

#include "chartmaker/shipped/lettering.h"

namespace zarvo::chartmaker {

class Draughtsman {
public:
    Draughtsman(Chart& chart, const Rings& land, const Seabed& seabed, Lettering& lettering)
        : chart_(chart), land_(land), seabed_(seabed), lettering_(lettering) {}

    /// Figures and symbols first, then the names, then the symbols' labels.
    void Draw(const FeatureList& list);

private:
    struct Label {
        LonLat at;
        std::string name, remark;
        Zoom zoom;
    };

    void AddTown(const Entry& entry);
    void AddStreets(XY centre, double radius, const Curve& limit);
    void AddArea(const Entry& entry);
    void AddLine(const Entry& entry);
    void AddPoint(const Entry& entry);
    void AddMark(const Entry& entry);
    void AddLight(const Entry& entry);
    void RequireWater(const Curve& line) const;
    void AddBuoyedChannel(const Entry& entry);
    void AddAid(const Label& label, std::vector<Object> objects, const std::vector<Object>& lights);

    Chart& chart_;
    const Rings& land_;
    const Seabed& seabed_;
    Lettering& lettering_;
    std::vector<Label> labels_;
};

}  // namespace zarvo::chartmaker
