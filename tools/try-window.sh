#!/usr/bin/env bash
# Opens the real game in a window, plays for a few seconds and checks that something is drawn.
set -euo pipefail
cd "$(dirname "$0")/.."
. tools/setup.sh
out=$(mktemp -d)
trap 'rm -rf "$out"' EXIT

on_screen dotnet run -c Release --no-build --project src/Kickvale -- --data "$out/data" --input tools/first-steps.txt --frames 360 --picture "$out/game.png"
dotnet run -c Release --no-build --project tools/Stage -- judge "$out/game.png"
