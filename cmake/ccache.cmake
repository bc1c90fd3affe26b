# Compiles through ccache where it is installed. Without the first of these settings it stores nothing
# that uses precompiled headers; the others let one checkout take what another has compiled.
find_program(CCACHE ccache)
if(CCACHE)
  set(CMAKE_CXX_COMPILER_LAUNCHER
      ${CMAKE_COMMAND} -E env
      CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime
      CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_PCH_EXTSUM=1 ${CCACHE})
  # Stands for the precompiled header, whose bytes differ between checkouts.
  file(SHA256 ${CMAKE_SOURCE_DIR}/src/precompiled.h sum)
  file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/src/CMakeFiles/precompiled.dir/cmake_pch.hxx.pch.sum
       CONTENT "${sum}" @ONLY)
  set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS src/precompiled.h)
  # The time in a precompiled header would make each one unlike all others, and ccache doesn't look at
  # what stands behind -Xclang.
  add_compile_options("SHELL:-Xclang -fno-pch-timestamp")
  set(CMAKE_CXX_COMPILE_OPTIONS_USE_PCH -include-pch <PCH_FILE>)
endif()
