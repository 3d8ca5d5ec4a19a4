#!/usr/bin/env bash
# Opens the real game on a virtual screen, plays a few seconds and looks whether there is a picture.
set -euo pipefail
cd "$(dirname "$0")/.."
. tools/setup.sh
out=$(mktemp -d)
trap 'rm -rf "$out"' EXIT

on_screen dotnet run -c Release --no-build --project src/Kickvale -- --data "$out/data" --input tools/first-steps.txt --frames 360 --picture "$out/game.png"
dotnet run -c Release --no-build --project tools/Stage -- judge "$out/game.png"
