target_link_libraries(bench_aisparser PRIVATE aisparser)
target_compile_definitions(bench_aisparser PRIVATE DEMO_FEED="${ZARVO_BASE}/aisdemo.txt")
