// The pilot book of a coastal chart: a numbered page for each port, and an index of them.
#pragma once

#include "chartmaker/directory/directory.h"
#include "chartmaker/shipped/shipped.h"

namespace zarvo::chartmaker {

class DemoBook {
public:
    DemoBook(Chart& chart, const Waters& waters) : chart_(chart), waters_(waters) {}

    /// Writes the port's page from its services and details, and gives the port its label.
    void AddPage(Place& port, const std::string& approach);
    /// Also copies the front page "index.htm" of the chart's source folder, when it has one.
    void AddIndexes(const std::filesystem::path& folder);

private:
    void AddFile(const std::string& name, const std::string& html);

    Chart& chart_;
    const Waters& waters_;
    std::vector<std::string> ports_;
};

}  // namespace zarvo::chartmaker
