# Compiles through ccache where it is installed. Without these settings it stores nothing that uses
# precompiled headers, and nothing that another checkout could take over.
find_program(CCACHE ccache)
if(CCACHE)
  set(CMAKE_CXX_COMPILER_LAUNCHER
      ${CMAKE_COMMAND} -E env CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1
      CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime ${CCACHE})
  # The time in a precompiled header would make each one unlike all others, and so would paths that
  # ccache can't see to make them relative: it does not look at what stands behind -Xclang. (Given
  # <PCH_HEADER>, clang would read what it made of it the last time.)
  add_compile_options("SHELL:-Xclang -fno-pch-timestamp" -fdebug-compilation-dir=.)
  set(CMAKE_CXX_COMPILE_OPTIONS_CREATE_PCH -Xclang -emit-pch -include precompiled.h -x c++-header)
  set(CMAKE_CXX_COMPILE_OPTIONS_USE_PCH -include-pch <PCH_FILE>)
endif()
