/* Loads the library named by the first argument, opens the chart named by the second, and moves the view. */
#include <dlfcn.h>
#include <stdio.h>

#include "engine/krelo2.h"

#define CALL(function, symbol) ((__typeof__(&function))dlsym(engine, #symbol))
#define CHECK(condition) \
    if (!(condition)) return fprintf(stderr, "failed: %s\n", #condition), 1

int main(int count, char** arguments) {
    CHECK(count == 3);
    void* engine = dlopen(arguments[1], RTLD_NOW | RTLD_LOCAL);
    CHECK(engine);
    int x = 0, y = 0;
    CHECK(CALL(klSetViewSize, kl2300)(800, 600) == KL_NO_MAP);
    CHECK(CALL(klOpenChart, kl2110)(arguments[2], NULL, 0) == KL_OK);
    CHECK(CALL(klCentreAtRange, kl2343)(-1.156598, 50.747811, 4.0) == KL_OK);
    CHECK(CALL(klPan, kl2304)(1, 0) == KL_OK);
    CHECK(CALL(klPositionToPixel, kl2340)(-1.156598, 50.747811, &x, &y) == KL_OK);
    CHECK(x >= 199 && x <= 201 && y >= 297 && y <= 300);
    return dlclose(engine);
}
