#include <gtest/gtest.h>

namespace {

void PrintUnlessOffScreenNoise(QtMsgType, const QMessageLogContext&, const QString& message) {
    if (!message.startsWith("This plugin does not support") && !message.contains("XDG_RUNTIME_DIR"))
        std::cerr << message.toStdString() << std::endl;
}

}  // namespace

// Fontconfig keeps some bytes for each font file that is added, and newer versions of Qt keep the fonts themselves.
extern "C" const char* __lsan_default_suppressions() { return "leak:libfontconfig\nleak:libQt6Gui"; }  // NOLINT

int main(int argc, char** argv) {
    qputenv("QT_QPA_PLATFORM", "offscreen");
    qInstallMessageHandler(&PrintUnlessOffScreenNoise);
    testing::InitGoogleTest(&argc, argv);
    return RUN_ALL_TESTS();
}
