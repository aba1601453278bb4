if(NOT CMAKE_CXX_COMPILER_ID STREQUAL "Clang" OR CMAKE_CXX_COMPILER_VERSION VERSION_LESS 19)
    message(FATAL_ERROR "Ostrel needs Clang 19. Debian 12's GCC 12 frees by-value coroutine arguments twice "
                        "and fails on initialiser lists in coroutines.")
endif()

set(CMAKE_CXX_STANDARD 23)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_RUNTIME_OUTPUT_DIRECTORY ${PROJECT_BINARY_DIR}/bin)
# Below GameProjects/ a name begins at its game: "Zorvik/Scripts/…".
include_directories(${PROJECT_SOURCE_DIR} ${PROJECT_SOURCE_DIR}/GameProjects ${PROJECT_SOURCE_DIR}/GameProjects/Games)
add_compile_options(-Wall -Wextra -Werror -Wno-missing-field-initializers -Wno-potentially-evaluated-expression)
# std::stable_sort of libstdc++ 12 calls a function that the same library has deprecated.
add_compile_options(-Wno-deprecated-declarations)
add_link_options(-fuse-ld=lld)

option(OSTREL_SANITIZE "Build with the address and undefined-behaviour sanitizers" OFF)
if(OSTREL_SANITIZE)
    add_compile_options(-O0 -g1 -fsanitize=address,undefined -fno-sanitize-recover=undefined -D_GLIBCXX_ASSERTIONS)
    add_link_options(-fsanitize=address,undefined)
endif()

# Work trees that stand beside each other share what any of them has compiled.
find_program(CCACHE ccache)
if(CCACHE)
    cmake_path(GET PROJECT_SOURCE_DIR PARENT_PATH above)
    set(CMAKE_CXX_COMPILER_LAUNCHER env CCACHE_BASEDIR=${above} CCACHE_NOHASHDIR=1 ${CCACHE})
endif()
