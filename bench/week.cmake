target_link_libraries(bench_week PRIVATE test_driver aisencoder Qt6::Widgets)
