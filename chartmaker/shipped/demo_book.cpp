/*
 * Writes an HTML page for each port, an index of the pages and an optional front page into the
 * chart's files. The order in which AddPage is called numbers the pages, and the names it collects
 * are what AddIndexes later links to, so the index must come last. Text passes through AddFile,
 * which converts it to the code page and stores it under "PB/".
 */
#include "chartmaker/shipped/demo_book.h"

#include <fstream>
#include <iterator>

#include "chartmaker/writer/texts.h"

namespace zarvo::chartmaker {
namespace {

constexpr const char* kNotice = "This page is invented. Do not use it for navigation.";
// The port window offers a book only above 2,000 labels, and a label of four characters would end their list.
constexpr std::size_t kLabelsOfAnOfferedBook = 2001;
constexpr const char* kBlankLabel = "     ";

std::string PageFile(std::size_t number) { return std::to_string(number) + ".htm"; }
std::string Link(const std::string& target, const std::string& text) {
    return "<A HREF=\"" + target + "\">" + text + "</A>";
}

// Joins neighbouring services of the same group, as in "Alongside: Water, Shore power<BR>Fuel and
// repairs: Diesel". A group that comes back after another one gets a second heading.
std::string ServicesOf(const Place& port) {
    std::string html, group;
    for (const Service& service : port.services) {
        html += service.group == group ? ", " : (html.empty() ? "" : "<BR>") + service.group + ": ";
        html += service.name;
        group = service.group;
    }
    return html;
}

std::string DetailsOf(const Place& port) {
    std::string html;
    for (const Detail& detail : port.details) {
        // A value is text or a whole number; the pointer is null for a number.
        const std::string* text = std::get_if<std::string>(&detail.value);
        html += (html.empty() ? "" : "<BR>") + detail.field + ": " +
                (text ? *text : std::to_string(std::get<int>(detail.value)));
    }
    return html;
}

}  // namespace

void DemoBook::AddPage(Place& port, const std::string& approach) {
    ports_.push_back(port.name);
    // The name is already in the list, so the first page is "1.htm". AddIndexes adds 1 to its
    // index to match.
    const std::string file = PageFile(ports_.size());
    // The label uses backslashes, while the key in the chart's files uses slashes; both must name
    // the same page.
    port.pages = {'\\' + waters_.name + '\\' + file};
    // The real label stays first and 2,000 blank ones follow it. A chart that stands alone keeps
    // just the one.
    if (!waters_.standsAlone) port.pages.resize(kLabelsOfAnOfferedBook, kBlankLabel);
    AddFile(waters_.name + '/' + file, "<H3><!-- " + port.name + " -->" + port.name + "</H3>\n<P>" + approach +
                                           "</P>\n<P><U>Services</U></P>\n<P>" + ServicesOf(port) +
                                           "</P>\n<P><U>The harbour</U></P>\n<P>" + DetailsOf(port) +
                                           "</P>\n<P>More ports: " + Link("index.htm", waters_.title) + "</P>\n<P>" +
                                           kNotice + "<!-- END " + port.name + " --></P>\n");
}

void DemoBook::AddIndexes(const std::filesystem::path& folder) {
    std::string html = "<CENTER><H3>" + waters_.title + "</H3></CENTER>\n";
    for (std::size_t i = 0; i < ports_.size(); ++i) html += "<P>" + Link(PageFile(i + 1), ports_[i]) + "</P>\n";
    AddFile(waters_.name + "/index.htm", html + "<P>" + kNotice + "</P>\n");
    // A missing front page is passed over without an error. It goes to the root of the book,
    // beside the folder that holds the ports' index.
    if (std::ifstream front(folder / "index.htm"); front)
        AddFile("index.htm", {std::istreambuf_iterator<char>(front), {}});
}

void DemoBook::AddFile(const std::string& name, const std::string& html) {
    const std::string encoded = ToCodePage(html);
    chart_.files["PB/" + name] = Bytes(encoded.begin(), encoded.end());
}

}  // namespace zarvo::chartmaker
