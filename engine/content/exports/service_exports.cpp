// The services of a port or an outdoor place, and who provides them.
#include <array>

#include "engine/content/directory/linked_features.h"
#include "engine/content/exports/site_frame.h"
#include "platform/core/canvas.h"

using namespace zarvo;
using namespace zarvo::engine;

namespace {

struct ServiceTypes : WalkList<ServiceRecord> {};

/// One site's services as rows: each group, then its services.
class ServiceList {
public:
    int Fill(ChartMap& map, SiteKey site) {
        std::vector<Row>& rows = rows_.Refill();
        providers_.Refill();
        std::vector<ServiceGroup> groups = map.Directory().GetServices(site);
        FindServicesNear(map, site, groups);
        for (const ServiceGroup& group : groups) {
            rows.push_back({group.name, group});
            for (const ServiceRecord& service : group.subRecords) rows.push_back({group.name, service});
        }
        return static_cast<int>(groups.size());
    }

    int PutRow(bool first, char** group, int* item, int* isService, char** name, short* match) {
        const Row* row = rows_.Step(first);
        return row && PutText(group, row->group) && Put(item, row->service.id.item) &&
               Put(isService, row->service.id.kind) && PutText(name, row->service.name) &&
               Put(match, row->service.match);
    }

    int PutProvider(bool first, const char* service, const std::array<char**, 6>& texts) {
        constexpr std::array<std::size_t, 6> kLimits = {49, 23, 24, 24, 24, 25};
        constexpr int kNoName = -1;
        if (!service) return kNoName;
        if (first) providers_.Refill() = ProvidersOf(service);
        const ServiceFeature* provider = providers_.Step(first);
        for (std::size_t i = 0; provider && i < texts.size(); ++i) PutText(texts[i], (*provider)[i], kLimits[i]);
        return provider != nullptr;
    }

private:
    struct Row {
        std::string group;
        ServiceRecord service;
    };

    std::vector<ServiceFeature> ProvidersOf(std::string_view name) const {
        for (const Row& row : rows_.Items()) {
            if (row.service.match == ServiceMatch::HasProviders && row.service.name == name)
                return row.service.features;
        }
        return {};
    }

    WalkList<Row> rows_;
    WalkList<ServiceFeature> providers_;
};

struct PortServices : ServiceList {};
struct OutdoorServices : ServiceList {};

}  // namespace

int klListServiceTypes() {
    return WithDirectory([](PortsDirectory& sites) {
        Root().Store<ServiceTypes>().Refill() = sites.ServiceTypes();
        return static_cast<int>(sites.ServiceTypes().size());
    });
}

int klNextServiceType(int first, int* item, int* isService, char** name) {
    return Guarded([&] {
        const ServiceRecord* type = Root().Store<ServiceTypes>().Step(first == kFirstStep);
        return type && Put(item, type->id.item) && Put(isService, type->id.kind) && PutText(name, type->name);
    });
}

int klListPortServices(int port) {
    return WithSites(Sites::Marine,
                     [&](ChartMap& map) { return Root().Store<PortServices>().Fill(map, SiteKey::Port(port)); });
}

int klListOutdoorServices(int code, int kind) {
    return WithSites(Sites::Outdoor, [&](ChartMap& map) {
        return Root().Store<OutdoorServices>().Fill(map, SiteKey::Outdoor(code, static_cast<Category>(kind)));
    });
}

int klNextPortService(int first, char** group, int* item, int* isService, char** name, short* match) {
    return Guarded(
        [&] { return Root().Store<PortServices>().PutRow(first == kFirstStep, group, item, isService, name, match); });
}

int klNextOutdoorService(int first, char** group, int* item, int* isService, char** name, short* match) {
    return Guarded([&] {
        return Root().Store<OutdoorServices>().PutRow(first == kFirstStep, group, item, isService, name, match);
    });
}

int klNextPortProvider(int first, const char* service, char** name, char** telephone, char** street, char** town,
                       char** postcode, char** state) {
    return Guarded([&] {
        return Root().Store<PortServices>().PutProvider(first == kFirstStep, service,
                                                        {name, telephone, street, town, postcode, state});
    });
}

int klNextOutdoorProvider(int first, const char* service, char** name, char** telephone, char** street, char** town,
                          char** postcode, char** state) {
    return Guarded([&] {
        return Root().Store<OutdoorServices>().PutProvider(first == kFirstStep, service,
                                                           {name, telephone, street, town, postcode, state});
    });
}

int klCreateCategoryIcon(klCanvas** bitmap, int category) {
    const auto load = [&](ChartView& view) {
        if (!view.Map().HasMarineDirectoryData()) return KL_NOTHING;
        const symbols::SymbolBitmap* icon = LoadBluePageBitmap(view.Settings(), category, view.GetZoomIndex());
        if (!icon || !bitmap) return KL_OK;
        auto canvas = std::make_unique<Canvas>(QSize(icon->width, icon->height));
        canvas->DrawImage(
            {}, QImage(reinterpret_cast<const uchar*>(icon->pixels), icon->width, icon->height, QImage::Format_RGB32));
        *bitmap = canvas.release();
        return KL_OK;
    };
    return FailureAsNothing(WithView(load, KL_NOTHING));
}
