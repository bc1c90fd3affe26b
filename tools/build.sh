#!/bin/sh
# Builds one target with all that it needs, on a Debian 12 that may be fresh: build.sh PRESET
# Says in a line what it does where that takes time, and in one why it can't.
set -eu
export LC_ALL=C
cd "$(dirname "$0")/.."
preset=$1
folder=build/$preset
log=$folder/log.txt
mkdir -p "$folder"

fail() {
  echo "$1" >&2
  exit 1
}

as_root() {
  if [ "$(id -u)" = 0 ]; then "$@"; else sudo "$@"; fi
}

installed=$(dpkg-query -W -f '${db:Status-Abbrev} ${Package}\n' $(cat tools/packages.txt) 2>/dev/null |
  sed -n 's/^ii  *//p')
missing=$(echo "$installed" | sort | comm -13 - tools/packages.txt | tr '\n' ' ')
if [ -n "$missing" ]; then
  echo "Installing $missing"
  {
    as_root apt-get update &&
      as_root env DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends $missing
  } >"$log" 2>&1 </dev/null ||
    fail "Could not install them. Is there a network? The whole story is in $log."
fi

# Without a place for its cache, ccache compiles nothing.
cache=$(ccache --get-config cache_dir) && mkdir -p "$cache" 2>/dev/null && [ -w "$cache" ] ||
  export CCACHE_DISABLE=1

if [ ! -f "$folder/build.ninja" ]; then
  echo "Building for the first time: this takes a few minutes."
  cmake --preset "$preset" >"$log" 2>&1 || fail "Could not prepare the build. The whole story is in $log."
fi
# Packages keep the old dates of their headers, so only this notices that some were updated.
seen=$folder/packages_seen
if [ -f "$folder/.ninja_deps" ] && [ ! "$seen" -nt /var/lib/dpkg/status ]; then
  precompiled=$folder/src/CMakeFiles/precompiled.dir/cmake_pch.hxx.pch
  [ -f "$seen" ] && since=$seen || since=$precompiled  # new packages are no updates
  updated=$(ninja -C "$folder" -t deps | grep -o ' /usr/.*' | cut -c2- | sort -u | tr '\n' '\0' |
    find -files0-from - -cnewer "$since" 2>/dev/null) || true
  if [ -n "$updated" ]; then
    echo "Packages were updated: building all anew."
    rm -f "$precompiled"
  fi
  touch "$seen"
fi
# On a terminal the progress is one line; elsewhere only what went wrong is worth reading.
if [ -t 1 ]; then
  cmake --build --preset "$preset"
else
  cmake --build --preset "$preset" >"$log" 2>&1 || {
    grep -E '(error|fatal error|undefined symbol):' "$log" | head -n 20 >&2
    fail "The build failed. The whole story is in $log."
  }
fi
