#!/bin/sh
# Runs a test program in as many processes as there are cores, then shows what failed, all of it:
#   run_tests.sh build/test/src/tests --gtest_filter='Life*'
# A few tests run in one process, which tells of each as it goes.
set -eu
program=$1
shift
count=$("$program" --gtest_list_tests "$@" | grep -c '^  ') || true
cores=$(nproc)
if [ "$count" -lt 50 ] || [ "$cores" = 1 ] || [ -n "${GTEST_TOTAL_SHARDS-}" ]; then exec "$program" "$@"; fi

echo "Running $count tests."
folder=$(mktemp -d)
pids=
trap 'rm -rf "$folder"' EXIT
trap 'kill -KILL $pids 2>/dev/null || true; exit 130' INT TERM
export GTEST_TOTAL_SHARDS="$cores" GTEST_COLOR=no
for index in $(seq "$cores"); do
  GTEST_SHARD_INDEX=$((index - 1)) "$program" "$@" >"$folder/$index" 2>&1 &
  pids="$pids $!"
done
result=0
index=0
for pid in $pids; do
  index=$((index + 1))
  wait "$pid" || { echo "[   ENDED  ] with $?" >>"$folder/$index" && result=1; }
done

# What a test has said counts once it fails, or takes its process along.
awk '
  FNR == 1 { End() }
  /^\[ RUN      \] / { said = ""; name = $4 }
  { said = said $0 "\n" }
  /^\[       OK \] / { passed++; name = "" }
  /^\[  SKIPPED \] / { name = "" }
  /^\[  FAILED  \] / && name { Fail(name) }
  /^\[  PASSED  \] / { said = "" }
  /^\[   ENDED  \] / { hasFailed = 1 }
  function Fail(what) {
    printf "%s\n", said
    failed = failed "  " what "\n"
    isTold = 1
    said = name = ""
  }
  function End() {
    if (name) Fail(name " ended its process: those after it did not run")
    else if (hasFailed && !isTold) Fail("a process, outside its tests")
    hasFailed = isTold = 0
  }
  END {
    End()
    printf "%d tests passed.\n", passed
    if (failed) printf "Failed:\n%s", failed
  }' "$folder"/*
exit $result
