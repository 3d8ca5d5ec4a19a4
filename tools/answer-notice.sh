#!/usr/bin/env bash
# Opens the game with the empty data folder $1 and repeats an xdotool command until it has answered the game's first notice.
set -euo pipefail
cd "$(dirname "$0")/.."
data=$1
shift

dotnet src/Kickvale/bin/Release/net10.0/Kickvale.dll --data "$data" &
game=$!
trap 'kill $game 2>/dev/null; wait $game || true' EXIT
until grep -qs gdpr_consent "$data/preferences.txt"; do
  if [ $SECONDS -gt 120 ] || ! kill -0 $game; then
    echo "The game in the window doesn't hear: xdotool $*" >&2
    exit 1
  fi
  xdotool "$@"
  sleep 0.2
done
