#include "engine/core/errors.h"

#include <cstdio>
#include <cstdlib>

#include "engine/core/chart_engine.h"

namespace zarvo::engine {
namespace {

constexpr std::size_t kMessageLimit = 511;
constexpr std::size_t kWholeTextLimit = 1023;

std::string NumberHint(std::uint32_t number) {
    char hint[32];
    std::snprintf(hint, sizeof hint, "%u(%x)", number, number);
    return hint;
}

const char* KindWord(int kind) {
    switch (kind) {
        case PelagrimException::File: return "File ";
        case PelagrimException::ExternalModule: return "External Module ";
        case PelagrimException::DataIntegrity: return "Data Integrity ";
        default: return "General ";
    }
}

}  // namespace

PelagrimException::PelagrimException(int code, const std::string& message, std::string hint, int kind)
    : std::runtime_error(message), code_(code), kind_(kind), hint_(std::move(hint)) {}

PelagrimException::PelagrimException(int code, const std::string& message, std::uint32_t number, int kind)
    : PelagrimException(code, message, NumberHint(number), kind) {}

std::string PelagrimException::FormatMessage() const {
    std::string text = std::string("Application ") + KindWord(kind_) + " exception : " + std::to_string(code_) + "\n" +
                       std::string(what()).substr(0, kMessageLimit) + "\n";
    if (!hint_.empty()) text += "Hint: " + hint_ + "\n";
    return text.substr(0, kWholeTextLimit);
}

void ShowMessageBox(const std::string& caption, const std::string& text) {
    const ChartEngine::Handlers& handlers = Root().handlers;
    if (handlers.message)
        handlers.message(caption.c_str(), text.c_str(), handlers.messageContext);
    else
        std::fprintf(stderr, "%s: %s\n", caption.c_str(), text.c_str());
}

void ShowFatalError(const PelagrimException& error, const std::string& caption) {
    ShowMessageBox(caption, error.FormatMessage());
}

void EndAfterFatalError(const PelagrimException& error, const std::string& caption) {
    ShowFatalError(error, caption);
    const ChartEngine::Handlers& handlers = Root().handlers;
    if (!handlers.fatal) std::exit(EXIT_FAILURE);
    handlers.fatal(handlers.fatalContext);
    throw error;
}

}  // namespace zarvo::engine
