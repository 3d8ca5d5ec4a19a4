#!/usr/bin/env bash
# Repeatedly kills the game while it is saving, and checks each time whether anything was lost.
# usage: tools/kill-test.sh [times] [what]
# "coins" (the default) saves coins and the career in turn; "matches" ends career matches, whose coins have to come with their result.
set -eu
times=${1:-200} what=${2:-coins}
cd "$(dirname "$0")/.."
dotnet build tools/Stage -c Release -v q -nologo -clp:ErrorsOnly
data=$(mktemp -d)
trap 'rm -rf "$data"' EXIT

[[ $what == matches ]] && longest=1000 || longest=250

coins=0 count=0 lost=0 saves=0
for ((i = 0; i <= times; i++)); do
  : > "$data/said"
  dotnet tools/Stage/bin/Release/net10.0/Kickvale.Stage.dll run saving --set "what=$what" --data "$data/saved" --frames 1000000 > "$data/said" 2> "$data/warned" &
  game=$!
  until grep -q ^found "$data/said" || ! kill -0 $game 2> /dev/null; do sleep 0.01; done
  # A match takes a while to load, so the first one may end before the kill.
  while [[ $what == matches ]] && ! grep -qE '^(match|over)' "$data/said" && kill -0 $game 2> /dev/null; do sleep 0.05; done
  sleep "0.$(printf %03d $((RANDOM % longest)))"
  kill -9 $game 2> /dev/null || true
  wait $game 2> /dev/null || true

  # The last save may have been made without being reported.
  read -r _ found_coins found_count < "$data/said"
  case $what in
    matches) whole=$(((found_count == count && found_coins == coins) || (found_count == count + 1 && found_coins > coins))) ;;
    *) whole=$((found_coins >= coins && found_coins <= coins + 1 && found_count >= count && found_count <= count + 1)) ;;
  esac
  if ((!whole)) || grep -q damaged "$data/warned"; then
    lost=$((lost + 1))
    echo "After kill $i: $found_coins coins and number $found_count instead of $coins and $count. $(grep damaged "$data/warned")"
  fi
  coins=$(awk -v n="$found_coins" '/^coins [0-9]+$/ { n = $2 } END { print n }' "$data/said")
  count=$(awk -v n="$found_count" '/^(kit|match) [0-9]+$/ { n = $2 } END { print n }' "$data/said")
  saves=$((saves + $(grep -cE '^(coins|kit|match) [0-9]+$' "$data/said" || true)))
  if grep -q ^over "$data/said"; then rm -rf "$data/saved"; coins=0 count=0; fi
done
echo "$times kills during $saves saves: $lost times something was lost or damaged"
((lost == 0))
