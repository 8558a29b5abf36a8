// Attributes by name to the packed block that a feature record holds.
#pragma once

#include "chartmaker/writer/records.h"
#include "chartmaker/writer/texts.h"

namespace zarvo::chartmaker {

/// The slots that an object of a feature needs.
SlotMask SlotsOf(const Object& object, const Feature& feature);

/// The values of all slots of the mask, "not set" where the object has none. `zoom` is the stored zoom byte, which
/// decides how many display entries a text has.
Bytes EncodeAttributes(const Object& object, const Feature& feature, SlotMask mask, Zoom zoom, TextTable& texts);

}  // namespace zarvo::chartmaker
