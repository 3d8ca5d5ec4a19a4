#!/usr/bin/env bash
# A bot starts the game for the first time and plays until it has chosen a club: three levels and a match.
set -euo pipefail
cd "$(dirname "$0")/.."
out=$(mktemp -d)
trap 'rm -rf "$out"' EXIT

dotnet run -c Release --no-build --project tools/Stage -- run evening --data "$out/data" --set nodes=5 --state "$out/evening.json"
grep -q 'home again' "$out/evening.json" || { echo "The bot did not get there." >&2; exit 1; }
