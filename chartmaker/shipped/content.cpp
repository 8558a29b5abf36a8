#include "chartmaker/shipped/shipped.h"

namespace zarvo::chartmaker {

void AddContent(Chart&, const Waters&, const std::filesystem::path&) {}

}  // namespace zarvo::chartmaker
