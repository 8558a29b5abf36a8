add_executable(empty_window EXCLUDE_FROM_ALL goals/empty_window.cpp)
target_link_libraries(empty_window PRIVATE Qt6::Widgets)

target_link_libraries(bench_start PRIVATE test_driver)
add_dependencies(bench_start empty_window)
