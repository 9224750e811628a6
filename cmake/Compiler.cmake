# The language, the warnings, and what makes building quick.
set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)
add_compile_options(-Wall -Wextra -Wno-missing-field-initializers)
if(CMAKE_CXX_COMPILER_ID STREQUAL GNU)
    add_compile_options(-Wno-array-bounds -Wno-restrict -Wno-stringop-overread)    # g++ 12 sees faults in its own std::string that are not there
    add_compile_options(-Wno-non-template-friend)                                  # Described<T> means just that
else()
    add_compile_options(-Wno-deprecated-declarations)                              # it blames us for what std::stable_sort uses
    add_compile_options("SHELL:-Xclang -fno-pch-timestamp")                        # else ccache finds nothing again after a checkout
endif()

option(SANITISE "Stop at a wrong address and at undefined behaviour")
if(SANITISE)
    add_compile_options(-fsanitize=address,undefined -fno-sanitize-recover=all -g1 -fno-omit-frame-pointer)
    add_link_options(-fsanitize=address,undefined)
    # Each check points at its file and line: at a fixed address, a million such pointers needn't be mended at every start.
    add_compile_options(-fno-pie)
    add_link_options(-no-pie)
    add_compile_options(-fsanitize-address-use-after-return=never)
endif()

set(ENGINE_OPTIONS -O2 CACHE STRING "How the engine is optimised")
set(GAME_OPTIONS -O1 CACHE STRING "How the game and its tests are optimised")

find_program(CCACHE ccache)
if(CCACHE)
    set(CMAKE_CXX_COMPILER_LAUNCHER ${PROJECT_SOURCE_DIR}/tools/compile)
endif()
find_program(MOLD mold)
if(MOLD)
    add_link_options(-fuse-ld=mold)
endif()

# Precompiled: the first list for the engine, the second for all that stands on it.
set(COMMON_HEADERS
    <algorithm> <array> <cmath> <coroutine> <cstring> <functional> <map> <memory> <optional> <span> <stdexcept> <string>
    <string_view> <unordered_map> <utility> <vector> <fmt/core.h> <glm/glm.hpp>)
set(GAME_HEADERS ${COMMON_HEADERS} <engine/Component.hpp>)
