#!/usr/bin/env bash
# Somebody starts the game for the first time and plays until he has chosen his club: three levels and a match.
set -euo pipefail
cd "$(dirname "$0")/.."
out=$(mktemp -d)
trap 'rm -rf "$out"' EXIT

dotnet run -c Release --no-build --project tools/Stage -- run evening --data "$out/data" --set nodes=5 --state "$out/evening.json"
grep -q 'home again' "$out/evening.json" || { echo "He did not get there." >&2; exit 1; }
