// The yardstick of the start: shows an empty window, and prints the processor time that this took. It is a program of
// its own so that it loads none of our libraries.
#include <QApplication>
#include <QWidget>
#include <cstdio>
#include <ctime>

int main(int argc, char** argv) {
    const QApplication application(argc, argv);
    QWidget window;
    window.resize(1920, 1080);
    window.show();
    QApplication::processEvents();
    std::printf("%f", double(std::clock()) / CLOCKS_PER_SEC);
}
