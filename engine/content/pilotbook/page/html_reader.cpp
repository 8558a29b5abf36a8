#include "engine/content/pilotbook/page/html_reader.h"

#include <libxml/HTMLparser.h>

#include <cctype>
#include <memory>

#include "engine/content/pilotbook/page/page_builder.h"
#include "platform/core/text.h"

namespace zarvo::engine::pilotbook {
namespace {

#pragma GCC diagnostic ignored "-Wdeprecated-declarations"  // libxml2 has nothing in place of htmlEntityLookup

constexpr int kParseOptions =
    HTML_PARSE_RECOVER | HTML_PARSE_NOERROR | HTML_PARSE_NOWARNING | HTML_PARSE_NONET | HTML_PARSE_IGNORE_ENC;

const char* Chars(const xmlChar* text) { return reinterpret_cast<const char*>(text); }

std::string InCodePage(std::string_view utf8) {
    return text::Encode(QString::fromUtf8(utf8.data(), std::ssize(utf8))).toStdString();
}

/// The name of an entity at the start of the text that the parser does not know; else empty.
std::string UnknownEntity(std::string_view text) {
    std::size_t end = 1;
    while (end < text.size() && std::isalnum(static_cast<unsigned char>(text[end]))) ++end;
    const std::string name(text.substr(1, end - 1));
    const bool known = htmlEntityLookup(reinterpret_cast<const xmlChar*>(name.c_str())) != nullptr;
    return text.substr(end).starts_with(';') && !known ? name : std::string();
}

/// The page as the parser needs it: in UTF-8, inside a body so that it implies no paragraph, without control
/// characters that it would stop at, and with an unknown entity spelt out as it is to be shown.
QByteArray Prepared(std::string_view html) {
    QByteArray page = "<html><body>";
    bool inComment = false;
    for (std::size_t i = 0; i < html.size(); ++i) {
        const std::string_view rest = html.substr(i);
        if (rest.starts_with(inComment ? "-->" : "<!--")) inComment = !inComment;
        const std::string entity = rest[0] == '&' && !inComment ? UnknownEntity(rest) : std::string();
        if (!entity.empty()) {
            page.append("&amp;").append(entity.c_str());
            i += entity.size() + 1;
        } else {
            page += static_cast<unsigned char>(rest[0]) < ' ' && rest[0] != '\n' ? '\t' : rest[0];
        }
    }
    return text::Decode(page).toUtf8();
}

/// Joins the pieces in which the parser hands over a text, and drops the end tags that it makes up.
class Adapter {
public:
    static xmlSAXHandler Handlers() {
        xmlSAXHandler sax{};
        sax.characters = sax.ignorableWhitespace = sax.cdataBlock = [](void* parser, const xmlChar* text, int length) {
            Of(parser).text_.append(Chars(text), static_cast<std::size_t>(length));
        };
        sax.startElement = [](void* parser, const xmlChar* name, const xmlChar** pairs) {
            PageBuilder::Attributes attributes;
            for (; pairs && pairs[0]; pairs += 2) {
                attributes.emplace(Chars(pairs[0]),
                                   pairs[1] ? std::optional(InCodePage(Chars(pairs[1]))) : std::nullopt);
            }
            Of(parser).AfterText().Begin(Chars(name), attributes);
        };
        sax.endElement = [](void* parser, const xmlChar* name) {
            const std::string_view element = Chars(name);
            if (element != "br" && element != "img") Of(parser).AfterText().End(element);
        };
        sax.comment = [](void* parser, const xmlChar* text) {
            Of(parser).AfterText().Comment(InCodePage(Chars(text)));
        };
        return sax;
    }

    PageBuilder& AfterText() {
        if (builder_.InPreformatted() || text_.find_first_not_of("\n\t") != std::string::npos) {
            builder_.Text(InCodePage(text_));
        }
        text_.clear();
        return builder_;
    }

private:
    static Adapter& Of(void* parser) { return *static_cast<Adapter*>(static_cast<htmlParserCtxt*>(parser)->_private); }

    PageBuilder builder_;
    std::string text_;
};

}  // namespace

std::vector<PageToken> ParsePage(std::string_view html, const std::string& address) {
    Adapter adapter;
    const std::unique_ptr<htmlParserCtxt, void (*)(htmlParserCtxt*)> parser(htmlNewParserCtxt(), htmlFreeParserCtxt);
    if (!parser) return {};
    *parser->sax = Adapter::Handlers();
    parser->_private = &adapter;
    const QByteArray page = Prepared(html);
    xmlFreeDoc(htmlCtxtReadMemory(parser.get(), page.data(), static_cast<int>(page.size()), address.c_str(), "UTF-8",
                                  kParseOptions));
    return adapter.AfterText().Finish();
}

}  // namespace zarvo::engine::pilotbook
