# Functions that the folders' own CMakeLists.txt files share.

# The build makes a complete base folder here; installing copies it.
set(ZARVO_BASE ${PROJECT_BINARY_DIR}/base)
set(CMAKE_RUNTIME_OUTPUT_DIRECTORY ${PROJECT_BINARY_DIR}/bin)
file(MAKE_DIRECTORY ${ZARVO_BASE})
add_custom_target(base ALL)

# zarvo_sources(VAR [folder...]): every .cpp file below the folders (default: this one).
function(zarvo_sources var)
    set(patterns ${ARGN})
    if(NOT patterns)
        set(patterns .)
    endif()
    list(TRANSFORM patterns APPEND /*.cpp)
    file(GLOB_RECURSE files CONFIGURE_DEPENDS ${patterns})
    set(${var} ${files} PARENT_SCOPE)
endfunction()

# zarvo_headers(TARGET SCOPE path...): lets the target include these folders or files by their path from the root,
# and nothing else of the tree, so that an include against the layering does not compile. Once for each target.
function(zarvo_headers target scope)
    set(root ${PROJECT_BINARY_DIR}/include/${target})
    # Links of an earlier run would keep a header in reach, or lead a new link into the sources.
    file(REMOVE_RECURSE ${root})
    foreach(path ${ARGN})
        get_filename_component(parent ${root}/${path} DIRECTORY)
        file(MAKE_DIRECTORY ${parent})
        file(RELATIVE_PATH link ${parent} ${PROJECT_SOURCE_DIR}/${path})
        file(CREATE_LINK ${link} ${root}/${path} SYMBOLIC)
    endforeach()
    target_include_directories(${target} ${scope} ${root})
endfunction()

# zarvo_no_undefined(TARGET): the library does not link when it uses what neither it nor its libraries define.
function(zarvo_no_undefined target)
    if(NOT (ZARVO_SANITIZE AND CMAKE_CXX_COMPILER_ID STREQUAL Clang))  # clang links the sanitizers into programs only
        target_link_options(${target} PRIVATE LINKER:--no-undefined)
    endif()
endfunction()

# zarvo_ship(TARGET): the target is part of the base folder. A program or shared library is built straight into it;
# a custom target writes its files below ${ZARVO_BASE} itself.
function(zarvo_ship target)
    add_dependencies(base ${target})
    get_target_property(type ${target} TYPE)
    if(NOT type STREQUAL UTILITY)
        set_target_properties(${target} PROPERTIES
            RUNTIME_OUTPUT_DIRECTORY ${ZARVO_BASE} LIBRARY_OUTPUT_DIRECTORY ${ZARVO_BASE}
            BUILD_WITH_INSTALL_RPATH ON INSTALL_RPATH $ORIGIN)
    endif()
    if(type STREQUAL SHARED_LIBRARY)
        zarvo_no_undefined(${target})
    endif()
endfunction()

# zarvo_precompile(TARGET [header...]): precompiles the standard and Qt headers that nearly every file uses.
function(zarvo_precompile target)
    target_precompile_headers(${target} PRIVATE
        <algorithm> <array> <chrono> <cmath> <functional> <map> <memory> <optional> <span> <string> <vector>
        <QColor> <QDateTime> <QImage> <QRect> <QString> <QStringList> ${ARGN})
endfunction()
