# A room is a folder of src/ with its level. It is built into one library, links all rooms of lower
# levels and sees the headers of no others. What its *_test.cpp hold goes into the one test program.
#
#   room(core LEVEL 3 LIBRARIES ICU::uc EXCEPT "context")

set_property(GLOBAL PROPERTY ROOMS "")

function(room folder)
  cmake_parse_arguments(ROOM "" "LEVEL" "LIBRARIES;EXCEPT" ${ARGN})
  string(REPLACE "/" "_" name ${folder})
  set(source ${CMAKE_SOURCE_DIR}/src/${folder})

  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${source}/*.cpp)
  file(GLOB_RECURSE headers CONFIGURE_DEPENDS ${source}/*.h)
  foreach(other ${ROOM_EXCEPT})
    list(FILTER sources EXCLUDE REGEX "^${source}/${other}/")
    list(FILTER headers EXCLUDE REGEX "^${source}/${other}/")
  endforeach()
  set(tests ${sources})
  list(FILTER sources EXCLUDE REGEX "_test\\.cpp$")
  list(FILTER tests INCLUDE REGEX "_test\\.cpp$")

  # Its headers are found below a folder that holds links to nothing else.
  set(root ${CMAKE_BINARY_DIR}/headers/${name})
  foreach(header ${headers})
    file(RELATIVE_PATH path ${CMAKE_SOURCE_DIR}/src ${header})
    get_filename_component(parent ${root}/${path} DIRECTORY)
    file(MAKE_DIRECTORY ${parent})
    file(CREATE_LINK ${header} ${root}/${path} SYMBOLIC)
  endforeach()

  if(sources)
    add_library(${name} STATIC ${sources})
    set(scope PUBLIC)
    target_precompile_headers(${name} REUSE_FROM precompiled)
  else()
    add_library(${name} INTERFACE)
    set(scope INTERFACE)
  endif()
  target_include_directories(${name} ${scope} ${root})
  target_link_libraries(${name} ${scope} ${ROOM_LIBRARIES})
  get_property(rooms GLOBAL PROPERTY ROOMS)
  foreach(other ${rooms})
    get_property(level GLOBAL PROPERTY LEVEL_${other})
    if(level LESS ROOM_LEVEL)
      target_link_libraries(${name} ${scope} ${other})
    endif()
  endforeach()

  set_property(GLOBAL APPEND PROPERTY ROOMS ${name})
  set_property(GLOBAL PROPERTY LEVEL_${name} ${ROOM_LEVEL})
  set_property(GLOBAL APPEND PROPERTY TESTS ${tests})
endfunction()

# Writes the file that registers every scene: `wear_mask_scene.cpp` in `minigames/wear_mask/` holds
# `void BuildWearMask(engine::Scene&)` in the namespace minigames::wear_mask, the scene "WearMask".
function(write_scenes file)
  file(GLOB_RECURSE scenes CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/src/*_scene.cpp)
  set(declarations "")
  set(entries "")
  foreach(scene ${scenes})
    file(RELATIVE_PATH path ${CMAKE_SOURCE_DIR}/src ${scene})
    get_filename_component(folder ${path} DIRECTORY)
    get_filename_component(words ${path} NAME_WE)
    string(REPLACE "/" "::" space ${folder})
    string(REGEX REPLACE "_scene$" "" words ${words})
    string(REPLACE "_" ";" words ${words})
    set(name "")
    foreach(word ${words})
      string(SUBSTRING ${word} 0 1 first)
      string(SUBSTRING ${word} 1 -1 rest)
      string(TOUPPER ${first} first)
      string(APPEND name ${first}${rest})
    endforeach()
    string(APPEND declarations "namespace ${space} { void Build${name}(engine::Scene&); }\n")
    string(APPEND entries "  engine::SceneCatalog::Add(\"${name}\", ${space}::Build${name});\n")
  endforeach()
  file(CONFIGURE OUTPUT ${file} CONTENT [[
// Written by the build, from the names of all *_scene.cpp.
#include "engine/scene_catalog.h"
#include "main/scenes.h"

@declarations@
void RegisterScenes() {
@entries@}
]] @ONLY)
endfunction()

# Takes the C++ out of a page, so that what it shows keeps compiling. Each piece begins with the name of
# its file, as a comment. Adds those to compile to `sources`; the folder is the root of their headers.
function(write_examples page folder sources)
  set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${page})
  file(READ ${page} text)
  string(REPLACE ";" "<semicolon>" text "${text}")
  string(REGEX MATCHALL "```cpp\n[^`]*```" examples "${text}")
  foreach(example ${examples})
    string(REGEX REPLACE "```(cpp\n)?" "" example "${example}")
    string(REPLACE "<semicolon>" ";" example "${example}")
    string(REGEX MATCH "^// ([a-z_/.]+)" name "${example}")
    set(file ${folder}/${CMAKE_MATCH_1})
    file(CONFIGURE OUTPUT ${file} CONTENT "${example}" @ONLY)
    if(file MATCHES "cpp$")
      list(APPEND ${sources} ${file})
    endif()
  endforeach()
  set(${sources} ${${sources}} PARENT_SCOPE)
endfunction()

# Makes a library of what ships inside the program and isn't code: texts, pictures and recordings that
# stand beside the code that uses them, or in the folder resources/.
function(write_resources library)
  set(arrays "")
  set(entries "")
  set(number 0)
  foreach(folder ${CMAKE_SOURCE_DIR}/src ${CMAKE_SOURCE_DIR}/resources)
    set(kinds *.json *.ogg *.png *.svg COPYRIGHT)
    list(TRANSFORM kinds PREPEND ${folder}/)
    file(GLOB_RECURSE paths RELATIVE ${folder} CONFIGURE_DEPENDS ${kinds})
    foreach(path ${paths})
      math(EXPR number "${number} + 1")
      string(APPEND arrays
             "constexpr unsigned char file${number}[] = {\n#embed \"${folder}/${path}\"\n};\n")
      string(APPEND entries "      {\"${path}\", Bytes(file${number})},\n")
    endforeach()
  endforeach()
  set(file ${CMAKE_BINARY_DIR}/${library}.cpp)
  file(CONFIGURE OUTPUT ${file} CONTENT [[
// Written by the build, from the names of all files that ship inside the program.
#include "engine/resources.h"

#pragma clang diagnostic ignored "-Wc23-extensions"

namespace engine {
namespace {

@arrays@
std::string_view Bytes(std::span<const unsigned char> file) {
  return {reinterpret_cast<const char*>(file.data()), file.size()};
}

}  // namespace

std::span<const Resource> Resources() {
  static const Resource resources[]{
@entries@  };
  return resources;
}

}  // namespace engine
]] @ONLY)
  add_library(${library} OBJECT ${file})
  target_include_directories(${library} PRIVATE ${CMAKE_SOURCE_DIR}/src)
  # The compiler's cache doesn't notice when one of the files has changed.
  set_target_properties(${library} PROPERTIES CXX_COMPILER_LAUNCHER "")
endfunction()
