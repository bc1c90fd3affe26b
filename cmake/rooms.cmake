# A room is a folder of src/ with its level. It is built into one library, links all rooms of lower
# levels and sees the headers of no others. What its *_test.cpp hold goes into the one test program.
#
#   room(core LEVEL 3 LIBRARIES ICU::uc)

set_property(GLOBAL PROPERTY ROOMS "")

function(room folder)
  cmake_parse_arguments(ROOM "" "LEVEL" "LIBRARIES" ${ARGN})
  string(REPLACE "/" "_" name ${folder})
  set(source ${CMAKE_SOURCE_DIR}/src/${folder})

  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${source}/*.cpp)
  file(GLOB_RECURSE headers CONFIGURE_DEPENDS ${source}/*.h)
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
  set_property(GLOBAL APPEND PROPERTY SOURCES ${sources})
  set_property(GLOBAL APPEND PROPERTY TESTS ${tests})
endfunction()

# Writes the function that registers what these files hold, by their names: scenes, mini-games, and what
# rooms bind. What they are called says their function:
#
#   wear_mask_scene.cpp      void BuildWearMask(engine::Scene& scene)
#   wear_mask_activity.cpp   framework::MiniGame DescribeWearMask()
#   storage_installer.cpp    app::Installer DescribeStorage()
#
# Also adds English texts, from files that the program doesn't ship.
function(write_catalogs function file)
  set(declarations "")
  set(entries "")
  set(addMiniGame MiniGameCatalog::Add)
  set(addInstaller app::installerCatalog.Add)
  foreach(source ${ARGN})
    if(NOT source MATCHES "_(scene|activity|installer)\\.cpp$|\\.texts\\.json$")
      continue()
    endif()
    set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${source})
    file(READ ${source} text)
    if(source MATCHES "json$")
      string(APPEND entries "  engine::GetTexts().Add(\"en\", R\"texts(${text})texts\");\n")
      continue()
    endif()
    string(REGEX MATCH "\nnamespace ([a-z0-9_:]+) {" _ "${text}")
    set(space ${CMAKE_MATCH_1})
    if("${text}" MATCHES "\nvoid Build([A-Za-z0-9]+)\\(engine::Scene&")
      set(name ${CMAKE_MATCH_1})
      string(APPEND declarations "namespace ${space} { void Build${name}(engine::Scene&); }\n")
      string(REGEX MATCH "^[a-z0-9_]+" room "${space}")
      string(APPEND entries
             "  engine::SceneCatalog::Add(\"${name}\", ${space}::Build${name}, \"${room}\");\n")
    elseif("${text}" MATCHES "\n[a-z:]*(MiniGame|Installer) Describe([A-Za-z0-9]+)\\(\\)")
      set(name ${CMAKE_MATCH_2})
      string(APPEND declarations "namespace ${space} { ${CMAKE_MATCH_1} Describe${name}(); }\n")
      string(APPEND entries "  ${add${CMAKE_MATCH_1}}(\"${name}\", ${space}::Describe${name}());\n")
    endif()
  endforeach()
  file(CONFIGURE OUTPUT ${file} CONTENT [[
// Written by the build, from the files that are named after what they hold.
#include "app/installer.h"
#include "engine/scene_catalog.h"
#include "engine/texts.h"
#include "main/catalogs.h"
#include "minigames/framework/mini_game.h"

using app::Installer, minigames::framework::MiniGame, minigames::framework::MiniGameCatalog;

@declarations@
void @function@() {
@entries@}
]] @ONLY)
endfunction()

# Takes the C++ out of a page, so that what it shows keeps compiling. Whole files begin with their name, as
# a comment; other pieces are left out. The folder is the root of their headers. Adds to `sources` those to
# compile, and the texts that the page shows.
function(write_examples page folder sources)
  set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${page})
  file(READ ${page} text)
  string(REPLACE ";" "<semicolon>" text "${text}")
  string(REGEX MATCHALL "```cpp\n[^`]*```" examples "${text}")
  foreach(example ${examples})
    string(REGEX REPLACE "```(cpp\n)?" "" example "${example}")
    string(REPLACE "<semicolon>" ";" example "${example}")
    if(NOT example MATCHES "^// ([a-z_/.]+)")
      continue()
    endif()
    if(EXISTS ${CMAKE_SOURCE_DIR}/src/${CMAKE_MATCH_1})
      return()  # somebody builds it after the page
    endif()
    set(file ${folder}/${CMAKE_MATCH_1})
    file(CONFIGURE OUTPUT ${file} CONTENT "${example}" @ONLY)
    if(file MATCHES "cpp$")
      list(APPEND ${sources} ${file})
    endif()
  endforeach()
  if("${text}" MATCHES "```json\n([^`]*)```")
    get_filename_component(room ${page} DIRECTORY)
    file(CONFIGURE OUTPUT ${folder}/${room}/en.texts.json CONTENT "${CMAKE_MATCH_1}" @ONLY)
    list(APPEND ${sources} ${folder}/${room}/en.texts.json)
  endif()
  set(${sources} ${${sources}} PARENT_SCOPE)
endfunction()

# Makes a library of what ships inside the program and isn't code: texts, pictures and recordings that
# stand beside the code that uses them, or in the folder resources/.
function(write_resources library)
  set(arrays "")
  set(entries "")
  set(number 0)
  foreach(folder ${CMAKE_SOURCE_DIR}/src ${CMAKE_SOURCE_DIR}/resources)
    set(kinds *.json *.ogg *.png *.svg *.texts.txt COPYRIGHT)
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
