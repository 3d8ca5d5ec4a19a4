#!/usr/bin/env bash
# Builds what players without the SDK need: a folder each for Windows and Linux, and an application for macOS.
# Then briefly starts the one for this machine.
#   tools/release.sh FOLDER
set -euo pipefail
[ $# = 1 ] || { echo "usage: tools/release.sh FOLDER" >&2; exit 2; }
mkdir -p "$1"
to=$(cd "$1" && pwd)
cd "$(dirname "$0")/.."
. tools/setup.sh

publish() { echo "Building for $1" >&2; rm -rf "$2"; dotnet publish src/Kickvale -r "$1" -o "$2" -v q -nologo >&2; }

publish win-x64 "$to/Kickvale for Windows"
publish linux-x64 "$to/Kickvale for Linux"

app="$to/Kickvale for macOS/Kickvale.app/Contents"
publish osx-arm64 "$app/MacOS"
mkdir -p "$app/Resources"
version=$(dotnet msbuild src/Kickvale -getProperty:Version)
sed "s/VERSION/$version/" tools/macos/Info.plist > "$app/Info.plist"
dotnet run -c Release --project tools/Stage -- icon "$app/Resources/Kickvale.icns"

case "$(uname)-$(uname -m)" in
  Linux-x86_64) program="$to/Kickvale for Linux/Kickvale" ;;
  Darwin-arm64) program="$app/MacOS/Kickvale" ;;
  *) program= ;;
esac
if [ -n "$program" ]; then
  need_virtual_screen
  data=$(mktemp -d)
  trap 'rm -rf "$data"' EXIT
  on_screen "$program" --data "$data" --frames 120
  echo "Started and ended: ${program#"$to"/}"
fi
for folder in "$to"/Kickvale\ for\ *; do cp tools/read-me.txt "$folder/Read me.txt"; done
du -sh "$to"/Kickvale\ for\ *
