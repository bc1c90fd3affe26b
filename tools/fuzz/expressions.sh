#!/bin/sh
# Feeds the expressions with random texts for ten minutes, or as long as the options say. Needs a build of
# the tests for the packages that it installs.
set -eu
cd "$(dirname "$0")/../.."
folder=build/fuzz
mkdir -p $folder/found
clang++-19 -std=c++20 -O1 -g -fsanitize=fuzzer,address,undefined -fno-sanitize-recover=all -Isrc \
  -o $folder/expressions tools/fuzz/expressions.cpp src/engine/format.cpp \
  $(ls src/expressions/*.cpp | grep -v _test) -licuuc
exec $folder/expressions -max_total_time=600 -print_funcs=0 -timeout=5 -max_len=4000 -artifact_prefix=$folder/ "$@" \
  $folder/found
