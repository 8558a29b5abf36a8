// A feature taken out of the chart. It keeps its file open, so its attributes can be read after the view has moved on.
#pragma once

#include <algorithm>

#include "engine/drawing/features/attributes.h"

namespace zarvo::engine {

class PickedFeature {
public:
    PickedFeature(const FeatureRecord& feature, const MapRecord& record, layer::Geometry geometry = layer::Nothing)
        : feature_(feature), file_(record.file), zoomIndex_(std::max(record.zoomIndex, 0)), geometry_(geometry) {}

    const FeatureRecord& Record() const { return feature_; }
    layer::Geometry GetGeometry() const { return geometry_; }
    int GetClassCode() const { return feature_.objectClass; }
    const char* GetClassAcronym() const { return catalogue::GetClassAcronym(GetClassCode()); }
    const char* GetClassName() const { return catalogue::GetClassName(GetClassCode()); }
    bool IsChained() const { return feature_.chained; }
    /// Whether its zoom range holds the zoom index at which it was read. No range can be stored below 0, so 0
    /// stands for the closer views too.
    bool IsInZoomRange() const { return feature_.minZoom <= zoomIndex_ && zoomIndex_ <= feature_.maxZoom; }

    AttributeReader Attributes() const { return AttributeReader(feature_); }
    /// The first attribute with this code, also when its value is not set.
    std::optional<AttributeValue> GetAttribute(int code) const { return Attributes().Next(code); }
    /// The text that a value of this feature holds or names; empty when there is none.
    std::string TextOf(const AttributeValue& value) const { return AttributeText(feature_, value); }

private:
    FeatureRecord feature_;
    std::shared_ptr<const ChartFile> file_;
    int zoomIndex_;
    layer::Geometry geometry_;
};

/// It adds nothing to its base, so lists hold all three kinds by value.
template <layer::Geometry kGeometry>
struct PickedAs : PickedFeature {
    PickedAs(const FeatureRecord& feature, const MapRecord& record) : PickedFeature(feature, record, kGeometry) {}
};
using PickedPoint = PickedAs<layer::Points>;
using PickedLine = PickedAs<layer::Lines>;
using PickedArea = PickedAs<layer::Areas>;

}  // namespace zarvo::engine
