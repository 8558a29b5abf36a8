target_link_libraries(bench_start PRIVATE test_driver Qt6::Widgets)
