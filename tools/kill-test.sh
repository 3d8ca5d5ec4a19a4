#!/usr/bin/env bash
# Kills the game again and again while it saves coins and progress, and looks each time whether anything was lost.
# usage: tools/kill-test.sh [times]
set -eu
times=${1:-200}
cd "$(dirname "$0")/.."
dotnet build tools/Stage -c Release -v q -nologo -clp:ErrorsOnly
data=$(mktemp -d)
trap 'rm -rf "$data"' EXIT

coins=0 kit=0 lost=0 saves=0
for ((i = 0; i <= times; i++)); do
  : > "$data/said"
  dotnet tools/Stage/bin/Release/net10.0/Kickvale.Stage.dll run saving --data "$data/saved" --frames 1000000 > "$data/said" 2> "$data/warned" &
  game=$!
  until grep -q ^found "$data/said" || ! kill -0 $game 2> /dev/null; do sleep 0.01; done
  sleep "0.$(printf %03d $((RANDOM % 250)))"
  kill -9 $game
  wait $game 2> /dev/null || true

  # A save that was not reported any more may or may not have been made.
  read -r _ found_coins found_kit < "$data/said"
  if ((found_coins < coins || found_coins > coins + 1 || found_kit < kit || found_kit > kit + 1)) || grep -q damaged "$data/warned"; then
    lost=$((lost + 1))
    echo "After kill $i: $found_coins coins and kit $found_kit instead of $coins and $kit. $(grep damaged "$data/warned")"
  fi
  coins=$(awk -v n="$found_coins" '/^coins [0-9]+$/ { n = $2 } END { print n }' "$data/said")
  kit=$(awk -v n="$found_kit" '/^kit [0-9]+$/ { n = $2 } END { print n }' "$data/said")
  saves=$((coins + kit))
done
echo "$times kills during $saves saves: $lost times something was lost or damaged"
((lost == 0))
