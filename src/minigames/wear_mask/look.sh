#!/bin/sh
# Draws the game's moments at three shapes of the screen: the start, the band pulled, right, wrong with
# the notice, timed out, and the longest numbers. look.sh OUT.png
cd "$(dirname "$0")/../../.."
exec ./shot WearMask --sheet "${1:-mask.png}" --after 1 \
  --next --drag 706,322-436,322@1 --after 1.28 \
  --next --drag 706,322-566,322@1 --after 2.9 \
  --next --drag 706,322-486,322@1 --after 3.5 \
  --next --after 15.2 \
  --next --fact 10x10 --drag 706,322-300,322@1 --after 2.9 \
  --next --fact 10x10 --drag 706,322-400,322@1 --after 3.5
