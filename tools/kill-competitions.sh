#!/usr/bin/env bash
# Plays all competitions once without interruption and once with the game being killed repeatedly, and checks that both end the same.
# usage: tools/kill-competitions.sh [longest time in milliseconds before a kill] [number of seasons, cups and cycles to play]
set -eu
longest=${1:-1500}
length=${2:-6}
cd "$(dirname "$0")/.."
dotnet build tools/Stage -c Release -v q -nologo -clp:ErrorsOnly
data=$(mktemp -d)
trap 'rm -rf "$data"' EXIT

play() { exec dotnet tools/Stage/bin/Release/net10.0/Kickvale.Stage.dll run competitions --set length="$length" --frames 1000000 --data "$data/$1" > "$data/$1.txt" 2> "$data/$1.log"; }
end() { sed -n '/^====/,/^{/p' "$data/$1.txt"; }

(play calm)
kills=0
while :; do
  (play killed) &
  game=$!
  life=$((300 + RANDOM % longest))
  for ((i = 0; i < life; i += 20)); do kill -0 $game 2> /dev/null || break; sleep 0.02; done
  if kill -9 $game 2> /dev/null; then kills=$((kills + 1)); wait $game 2> /dev/null || true; else break; fi
done
grep -h damaged "$data/killed.log" || true
if diff <(end calm) <(end killed); then echo "$kills kills, and everything ended as it would have"; else echo "$kills kills changed the end"; exit 1; fi
