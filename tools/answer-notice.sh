#!/usr/bin/env bash
# Opens the game with the empty data folder $1 and repeats an xdotool command until it has answered the game's first notice.
set -euo pipefail
cd "$(dirname "$0")/.."
data=$1
shift

dotnet src/Kickvale/bin/Release/net10.0/Kickvale.dll --data "$data" &
game=$!
# Its data is thrown away, so there is no need to wait until it has closed its window.
trap 'kill -9 $game 2>/dev/null || true; wait $game 2>/dev/null || true' EXIT
until grep -qs gdpr_consent "$data/preferences.txt"; do
  if ! kill -0 $game 2>/dev/null; then
    echo "The game closed its window by itself." >&2
    exit 1
  fi
  if [ $SECONDS -gt 120 ]; then
    echo "The game doesn't react to: xdotool $*" >&2
    exit 1
  fi
  xdotool "$@"
  sleep 0.2
done
