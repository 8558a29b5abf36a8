// The chart features that a port or an outdoor place links to: who provides its services, and its photos.
#pragma once

#include "engine/content/directory/ports_directory.h"

namespace zarvo::engine {

/// Attaches each of the site's service features to the services that it provides.
void FindServicesNear(ChartMap& map, SiteKey site, std::vector<ServiceGroup>& services);

/// The names of the site's photos, at most 100.
std::vector<std::string> GetPhotoNames(ChartMap& map, SiteKey site);

}  // namespace zarvo::engine
