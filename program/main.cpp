#include "platform/core/library.h"
#include "platform/core/paths.h"
#include "platform/ui/application.h"
#include "program/common/common.h"
#include "program/program.h"
#include "program/shell/shell.h"

int main(int argc, char** argv) {
    zarvo::Application application(argc, argv, zarvo::common::kLeastScreen);
    zarvo::paths::EnterBaseFolder(zarvo::Library::Folder());
    zarvo::Program program(zarvo::Devices::Real());
    application.OnTermination([&program] { zarvo::shell::CloseProgram(program, zarvo::shell::Close::Unattended); });
    return zarvo::shell::Main(program);
}
