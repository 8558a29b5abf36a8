# Compiler, linker and cache settings for every target.
option(ZARVO_SANITIZE "Build with the address and undefined-behaviour sanitizers" OFF)
option(ZARVO_FUZZ "Build the fuzz targets, and everything else for them (clang only)" OFF)
set(ZARVO_PROGRAM_OPTIMISATION -O1 CACHE STRING "Optimisation of the program's own code; the libraries use -O2")

if(NOT CMAKE_BUILD_TYPE)
    set(CMAKE_BUILD_TYPE Release CACHE STRING "" FORCE)
endif()
set(CMAKE_CXX_FLAGS_RELEASE -O2)
set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_POSITION_INDEPENDENT_CODE ON)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)
set(CMAKE_BUILD_RPATH_USE_ORIGIN ON)

# Tables name only the fields that differ from their defaults.
add_compile_options(-Wall -Wextra -Wno-missing-field-initializers -fno-semantic-interposition -fPIC)
add_compile_definitions(QT_NO_KEYWORDS)
if(ZARVO_SANITIZE)
    add_compile_options(-g1 -fno-omit-frame-pointer -fsanitize=address,undefined -D_GLIBCXX_ASSERTIONS)
    add_link_options(-fsanitize=address,undefined)
endif()
if(ZARVO_FUZZ)
    add_compile_options(-O1 -fsanitize=fuzzer-no-link,float-cast-overflow)
endif()

find_program(CCACHE ccache)
if(CCACHE)
    # The precompiled headers are large: each is hashed once. Without CCACHE_DEPEND a new one would be looked up by the
    # old one beside it, and what a header said in another build could come back.
    set(CMAKE_CXX_COMPILER_LAUNCHER env CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime
        CCACHE_INODECACHE=1 CCACHE_DEPEND=1 ${CCACHE})
endif()
if(CMAKE_CXX_COMPILER_ID STREQUAL Clang)
    add_compile_options("$<$<COMPILE_LANGUAGE:CXX>:SHELL:-Xclang -fno-pch-timestamp>")
else()
    add_compile_options($<$<COMPILE_LANGUAGE:CXX>:-fpch-preprocess>)
endif()
find_program(MOLD mold)
if(MOLD)
    add_link_options(-fuse-ld=mold)
endif()
