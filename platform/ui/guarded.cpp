#include "platform/ui/guarded.h"

#include <vector>

#include "platform/core/log.h"

namespace zarvo {
namespace {

std::vector<const FailureListener*>& Listeners() {
    static std::vector<const FailureListener*> listeners;
    return listeners;
}

}  // namespace

FailureListener::FailureListener(std::function<void(const char* what)> hear) : hear_(std::move(hear)) {
    Listeners().push_back(this);
}

FailureListener::~FailureListener() { std::erase(Listeners(), this); }

void ReportFailure(const std::exception& error) {
    Log(QString("a handler failed: ") + error.what());
    if (!Listeners().empty()) Listeners().back()->hear_(error.what());
}

}  // namespace zarvo
