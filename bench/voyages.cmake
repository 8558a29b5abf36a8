set(routes ${PROJECT_SOURCE_DIR}/tests/program/routes)
target_sources(bench_voyages PRIVATE ${routes}/boat.cpp ${routes}/true_way.cpp ${routes}/voyages.cpp)
target_link_libraries(bench_voyages PRIVATE test_driver)
