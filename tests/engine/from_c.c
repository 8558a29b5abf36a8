/* Loads the library named by the first argument, opens the chart named by the second, and moves the view. */
#include <dlfcn.h>
#include <stdio.h>

#include "engine/krelo2.h"

#define CALL(function) ((__typeof__(&function))dlsym(engine, #function))
#define CHECK(condition) \
    if (!(condition)) return fprintf(stderr, "failed: %s\n", #condition), 1

int main(int count, char** arguments) {
    CHECK(count == 3);
    void* engine = dlopen(arguments[1], RTLD_NOW | RTLD_LOCAL);
    CHECK(engine);
    int x = 0, y = 0;
    CHECK(CALL(kl2300)(800, 600) == KL_NO_MAP);
    CHECK(CALL(kl2110)(arguments[2], NULL, 0) == KL_OK);
    CHECK(CALL(kl2343)(-1.156598, 50.747811, 4.0) == KL_OK);
    CHECK(CALL(kl2304)(1, 0) == KL_OK);
    CHECK(CALL(kl2340)(-1.156598, 50.747811, &x, &y) == KL_OK);
    CHECK(x >= 199 && x <= 201 && y >= 297 && y <= 300);
    return dlclose(engine);
}
