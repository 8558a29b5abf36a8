// make_charts SOURCES NAME FILE writes one of the shipped charts, with all that lies beside it.
#include <iostream>

#include "chartmaker/shipped/shipped.h"

int main(int argc, char** argv) {
    if (argc != 4) {
        std::cerr << "usage: make_charts SOURCES world|solent|bergen|gothenburg FILE.kl2\n";
        return 2;
    }
    try {
        using namespace zarvo::chartmaker;
        WriteChart(MakeShippedChart(argv[1], argv[2]), argv[3]);
    } catch (const std::runtime_error& error) {
        std::cerr << argv[3] << ": " << error.what() << '\n';
        return 1;
    }
}
