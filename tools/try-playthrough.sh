#!/usr/bin/env bash
# A bot starts the game for the first time and plays until it has chosen a club: three levels and a match.
set -euo pipefail
cd "$(dirname "$0")/.."
out=$(mktemp -d)
trap 'rm -rf "$out"' EXIT

dotnet run -c Release --no-build --project tools/Stage -- run playthrough --data "$out/data" --set nodes=5 --state "$out/playthrough.json"
grep -q 'complete' "$out/playthrough.json" || { echo "The bot did not get there." >&2; exit 1; }
