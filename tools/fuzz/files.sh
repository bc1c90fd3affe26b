#!/bin/sh
# Feeds what reads files with random ones, for ten minutes or as long as the options say:
#   files.sh text_bundles
#   files.sh notifications -max_total_time=60
# Needs a build of the tests: it links their libraries.
set -eu
cd "$(dirname "$0")/../.."
name=$1
shift
case $name in
  text_bundles) code=src/services/localization/localization.cpp ;;
  notifications) code="src/services/notifications/pending_notification_storage.cpp src/engine/record.cpp
    src/engine/date_time.cpp" ;;
esac
folder=build/fuzz/$name
mkdir -p "$folder/found"
cat >"$folder/found/texts" <<'END'
"# Texts
menu.title=Say ""hello""\nto all"
END
cat >"$folder/found/notifications" <<'END'
{"version":1,"data":[{"title":"Hi","badgeNumber":1,"repeat":true,"id":7,"group":"","deliveryTime":{"dateString":"12/24/2026"}}]}
END
libraries=build/test/src
clang++-19 -std=c++20 -O1 -g -fsanitize=fuzzer,address,undefined -fno-sanitize-recover=all -fuse-ld=lld -Isrc \
  -include src/precompiled.h -o "$folder/fuzz" "tools/fuzz/$name.cpp" $code \
  $libraries/libservices.a $libraries/libapp.a $libraries/libengine.a -lbox2d -licui18n -licuuc \
  $(pkg-config --cflags --libs sdl2 SDL2_image SDL2_ttf glesv2 egl openal libcurl libzip)
exec "$folder/fuzz" -max_total_time=600 -print_funcs=0 -timeout=5 -max_len=4000 -close_fd_mask=3 \
  -artifact_prefix="$folder/" "$@" "$folder/found"
