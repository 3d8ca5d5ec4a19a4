# Sourced by the commands of this folder's parent: installs what a fresh machine lacks, and only that.

as_root() { if [ "$(id -u)" = 0 ]; then "$@"; else sudo "$@"; fi; }

# install PACKAGE...
install() {
  command -v apt-get >/dev/null || { echo "Please install: $*" >&2; exit 4; }
  as_root apt-get update -qq
  DEBIAN_FRONTEND=noninteractive as_root apt-get install -y -qq --no-install-recommends "$@" >/dev/null
}

has_library() { ldconfig -p 2>/dev/null | grep -q "$1"; }

has_sdk() { command -v dotnet >/dev/null && dotnet --list-sdks | grep -q '^10\.'; }

if ! has_sdk; then
  # Perhaps an earlier run of this has put it there.
  export DOTNET_ROOT="$HOME/.dotnet" PATH="$HOME/.dotnet:$PATH"
  if ! has_sdk; then
    echo "Bringing the .NET SDK 10 into $HOME/.dotnet" >&2
    command -v curl >/dev/null || install curl ca-certificates
    script=$(mktemp)
    if ! { curl -fsSL https://dot.net/v1/dotnet-install.sh -o "$script" && bash "$script" --channel 10.0 --install-dir "$HOME/.dotnet"; }; then
      echo "That did not work. Kickvale is built with the .NET SDK 10: https://dotnet.microsoft.com/download" >&2
      exit 4
    fi
    rm -f "$script"
  fi
fi

if [ "$(uname)" = Linux ]; then
  lacking=()
  has_library libGL.so.1 || lacking+=(libgl1 libgl1-mesa-dri libglx-mesa0)
  has_library libX11.so.6 || lacking+=(libx11-6)
  for part in Xcursor:libxcursor1 Xi:libxi6 Xinerama:libxinerama1 Xrandr:libxrandr2; do
    has_library "lib${part%%:*}.so" || lacking+=("${part##*:}")
  done
  has_library libicuuc.so || lacking+=(libicu-dev)
  [ ${#lacking[@]} = 0 ] || install "${lacking[@]}"
fi

# A screen for machines without one.
need_virtual_screen() { command -v xvfb-run >/dev/null || install xvfb xauth libgl1-mesa-dri; }
