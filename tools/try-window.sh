#!/usr/bin/env bash
# Opens the real game in a window, plays for a few seconds, and checks that something is drawn and that it reacts to mouse and keys.
set -euo pipefail
cd "$(dirname "$0")/.."
. tools/setup.sh
need_virtual_screen
out=$(mktemp -d)
trap 'rm -rf "$out"' EXIT

on_screen dotnet run -c Release --no-build --project src/Kickvale -- --data "$out/data" --input tools/first-steps.txt --frames 360 --picture "$out/game.png"
dotnet run -c Release --no-build --project tools/Stage -- judge "$out/game.png"

# A click on the notice's button, then a key. On macOS, a script needs the user's permission to send either.
[ "$(uname)" = Linux ] || exit 0
on_screen tools/answer-notice.sh "$out/mouse" mousemove 640 590 click 1
on_screen tools/answer-notice.sh "$out/keys" key Return
