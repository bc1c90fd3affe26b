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
  replies)
    # As in profiles.
    export ASAN_OPTIONS=detect_leaks=0
    code="src/engine/record.cpp src/engine/date_time.cpp src/backend/oauth/authorization_token.cpp
      src/cloudsync/storage/metadata.cpp src/cloudsync/storage/replies.cpp
      src/family/kids/wumba_profile_metadata.cpp src/family/login/jwt_token_decoder.cpp
      src/family/service/secrets.cpp src/family/video/subtitles.cpp"
    echo '0{"access_token":"e30.eyJzdWIiOiI3In0.x","expires_in":"60","issued_at":5,"refresh_token":"r","scope":"a b"}' >"$folder/found/token"
    echo '0{"access_token":"a","issued_at":-9223372036854775808}' >"$folder/found/time"
    echo '1{"identifier":"v1","last-modified":"Tue, 22 Dec 2026 08:30:00 GMT","data_generation":"3"}' >"$folder/found/metadata"
    echo '2{"token":"https://a.example/b?sig=c"}' >"$folder/found/access"
    echo '3{"Inventory":{"A/b":{"md5hash":"h1","Size":null}}}' >"$folder/found/inventory"
    echo '4{"file":"YQ==","metadata":{"md5hash":"h1"}}' >"$folder/found/file"
    echo '5{"PathToResource":"a/b","Metadata":{"MD5Hash":"h1","size":7}}' >"$folder/found/upload"
    echo '6{"data":[{"$reference":0}],"$references":[{"type":"ProfileSettings","fields":{"avatar":"wick"}}]}' >"$folder/found/settings"
    echo '7{"profiles":[{"id":"7","nickname":"Mia","avatar":{"emoteId":"crab"},"birthday":[2015,3,1]}]}' >"$folder/found/children"
    echo '8{"access_token":"a","expires":5,"user":{"uuid":"7","username":"ann","avatar":{"width":5}}}' >"$folder/found/user"
    echo '9{"fields":{"nickname":"Mia"},"error":"code=x","errorCode":91}' >"$folder/found/refusal"
    printf 'aWEBVTT\n\n00:00.000 --> 00:03.500\nHello\n' >"$folder/found/vtt"
    printf 'b1\n00:00:00,000 --> 00:00:03,500\nHello\n' >"$folder/found/srt"
    echo 'c[{"bundle_id":"game","version":"1.2.0","released_at":"2026-12-24T00:00:00Z"}]' >"$folder/found/releases"
    echo 'dhttp://127.0.0.1/login?code=a%2Fb&state=7' >"$folder/found/redirect"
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
