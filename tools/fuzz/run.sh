#!/bin/sh
# Feeds what reads texts and files with random ones, for ten minutes or as long as the options say:
#   run.sh expressions
#   run.sh profiles -max_total_time=60
# Needs a build of the tests: it links their libraries.
set -eu
cd "$(dirname "$0")/../.."
name=$1
shift
folder=build/fuzz/$name
mkdir -p "$folder/found"
# What is fuzzed is compiled anew, so that the fuzzer sees which ways a text takes; and texts to begin with.
case $name in
  expressions)
    code=$(ls src/expressions/*.cpp | grep -v _test)
    echo '3*(4+5)' >"$folder/found/first"
    ;;
  text_bundles)
    code=src/services/localization/localization.cpp
    printf '"# Texts\nmenu.title=Say ""hello""\\nto all"\n' >"$folder/found/first"
    ;;
  notifications)
    code="src/services/notifications/pending_notification_storage.cpp src/engine/record.cpp
      src/engine/date_time.cpp"
    cat >"$folder/found/first" <<'END'
{"version":1,"data":[{"title":"Hi","badgeNumber":1,"repeat":true,"id":7,"group":"","deliveryTime":{"dateString":"12/24/2026"}}]}
END
    ;;
  profiles)
    # Records may refer to each other in a ring, which nobody frees.
    export ASAN_OPTIONS=detect_leaks=0
    code="src/engine/record.cpp src/app/storage/data_persistence_object_model.cpp
      src/context/profile_state_manager.cpp"
    cat >"$folder/found/first" <<'END'
{"dataKeys":["progressionData","inventoryData"],"dataValues":[{"$reference":0},{"$reference":1}],"$references":[{"type":"ProgressionMultiplicationTable","fields":{"range":{"minMultiplier":1,"maxMultiplier":10,"minMultiplicand":1,"maxMultiplicand":10},"elements":[],"brain":{"count":3,"level":8},"version":1}},{"type":"InventoryData","fields":{"name":"Inventory","items":[]}}]}
END
    ;;
  texts)
    code="src/engine/texts.cpp src/engine/format.cpp src/engine/culture.cpp src/app/build_env.cpp
      src/app/versions/version.cpp"
    echo '0<rss><channel><title>News</title><item><title>A</title><description>B</description></item></channel></rss>' >"$folder/found/feed"
    echo '2{"T":{"k":"{0} or {1:0.0}"}}' >"$folder/found/texts"
    ;;
  *)
    echo "There is no $name to fuzz." >&2
    exit 1
    ;;
esac
clang++-19 -std=c++20 -O1 -g -fsanitize=fuzzer,address,undefined -fno-sanitize-recover=all -fuse-ld=lld -Isrc \
  -include src/precompiled.h -o "$folder/fuzz" "tools/fuzz/$name.cpp" $code build/test/src/lib*.a \
  -lbox2d -licui18n -licuuc \
  $(pkg-config --cflags --libs sdl2 SDL2_image SDL2_ttf glesv2 egl openal libcurl libcrypto libzip pugixml fontconfig)
exec "$folder/fuzz" -max_total_time=600 -print_funcs=0 -timeout=5 -max_len=4000 -close_fd_mask=3 \
  -artifact_prefix="$folder/" "$@" "$folder/found"
