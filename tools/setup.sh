# Sourced by the other scripts: installs what is missing on a fresh machine, and nothing else.

# install PACKAGE...
install() {
  local root=env
  [ "$(id -u)" = 0 ] || root=sudo
  echo "Installing $*" >&2
  # An outdated list of packages, or another source's that can't be updated, is usually good enough.
  if ! { command -v apt-get && command -v $root && $root sh -c 'apt-get update -qq
      DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "$@"' install "$@"; } >/dev/null; then
    echo "Kickvale needs these packages. Please install them, then try again: $*" >&2
    exit 4
  fi
}

download() { if command -v curl >/dev/null; then curl -fsSL "$1"; else wget -qO- "$1"; fi; }

# Ordinary users often have no ldconfig in their PATH. Where there is none at all, the game itself says what is missing.
libraries=$(PATH="$PATH:/usr/sbin:/sbin" ldconfig -p 2>/dev/null || true)
has_library() { [ -z "$libraries" ] || [[ $libraries == *"$1"* ]]; }

# No greeting, no statistics and no web server's certificate the first time the SDK runs.
export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_GENERATE_ASPNET_CERTIFICATE=false

has_sdk() { command -v dotnet >/dev/null && [[ $'\n'$(dotnet --list-sdks) == *$'\n'10.* ]]; }

# An earlier run may have installed it there.
has_sdk || export DOTNET_ROOT="$HOME/.dotnet" PATH="$HOME/.dotnet:$PATH"

lacking=()
{ has_sdk || command -v curl || command -v wget; } >/dev/null || lacking+=(curl ca-certificates)
if [ "$(uname)" = Linux ]; then
  has_library libGL.so.1 || lacking+=(libgl1 libgl1-mesa-dri libglx-mesa0)
  has_library libX11.so.6 || lacking+=(libx11-6)
  for part in Xcursor:libxcursor1 Xi:libxi6 Xinerama:libxinerama1 Xrandr:libxrandr2; do
    has_library "lib${part%%:*}.so" || lacking+=("${part##*:}")
  done
  has_library libicuuc.so || lacking+=(libicu-dev)
fi
[ ${#lacking[@]} = 0 ] || install "${lacking[@]}"

if ! has_sdk; then
  echo "Installing the .NET SDK 10 into $HOME/.dotnet" >&2
  script=$(mktemp)
  if ! { download https://dot.net/v1/dotnet-install.sh >"$script" && bash "$script" --channel 10.0 --install-dir "$HOME/.dotnet"; }; then
    echo "That did not work. Kickvale is built with the .NET SDK 10: https://dotnet.microsoft.com/download" >&2
    exit 4
  fi
  rm -f "$script"
fi

# A screen for Linux machines without one, and a mouse and keyboard to go with it. On macOS, windows open directly.
need_virtual_screen() {
  [ "$(uname)" != Linux ] || { command -v xvfb-run && command -v xdotool; } >/dev/null || install xvfb xauth xdotool libgl1-mesa-dri
}

# on_screen PROGRAM [ARGUMENT...]
on_screen() { if [ "$(uname)" = Linux ]; then xvfb-run -a -s "-screen 0 1280x720x24" "$@"; else "$@"; fi; }
