// The outer edge of a handler: an exception must not unwind through the window system, nor end a voyage.
#pragma once

#include <exception>
#include <functional>

namespace zarvo {

/// For tests: while it lives, `hear` is told of every handler that fails.
class FailureListener {
public:
    explicit FailureListener(std::function<void(const char* what)> hear);
    ~FailureListener();
    FailureListener(const FailureListener&) = delete;
    FailureListener& operator=(const FailureListener&) = delete;

private:
    friend void ReportFailure(const std::exception& error);

    std::function<void(const char* what)> hear_;
};

void ReportFailure(const std::exception& error);

template <class Handler, class... Arguments>
void Guarded(const Handler& handler, Arguments&... arguments) {
    try {
        handler(arguments...);
    } catch (const std::exception& error) {
        ReportFailure(error);
    }
}

}  // namespace zarvo
