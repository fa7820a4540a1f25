# Sourced by ./play and ./test: finds out what this machine lacks, and installs it or says what to install.

export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1
PATH=$PATH:/usr/local/share/dotnet # a Mac's installer puts it there, and tells only terminals that are opened later

has() { command -v "$1" >/dev/null 2>&1; }
has_library() { { PATH=$PATH:/sbin:/usr/sbin; ldconfig -p 2>/dev/null || true; } | grep -F "$1" >/dev/null; }
has_sdk() { has dotnet && dotnet --list-sdks | grep -E '^1[0-9]\.' >/dev/null; }
is_linux() { [ "$(uname)" = Linux ]; }

# Without a terminal nobody could type a password, so sudo is only tried where it needs none.
as_root() {
  if [ "$(id -u)" = 0 ]; then "$@"
  elif ! has sudo; then return 1
  elif [ -t 0 ]; then sudo "$@"
  else sudo -n "$@"
  fi
}

# install_packages APT DNF PACMAN BREW: the packages' names for each package manager
install_packages() {
  if has apt-get; then
    [ -n "${lists_are_fresh:-}" ] || as_root apt-get update -qq
    lists_are_fresh=yes
    as_root env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends $1
  elif has dnf; then as_root dnf install -y $2
  elif has pacman; then as_root pacman -S --needed --noconfirm $3
  elif has brew && [ -n "${4:-}" ]; then brew install $4
  else return 1
  fi
}

# need WHAT CHECK APT DNF PACMAN [BREW]
need() {
  local what=$1 check=$2
  shift 2
  eval "$check" && return
  echo "Installing $what …" >&2
  install_packages "$@" >&2 || true
  eval "$check" && return
  echo "Vornhollow needs $what: please install it and start again." >&2
  exit 1
}

prepare_to_play() {
  # Month names, capitals and accents of the twenty languages come from ICU; the SDK itself does not start without it.
  is_linux && need "the ICU library" "has_library libicuuc.so" libicu-dev libicu icu
  need "the .NET 10 SDK" has_sdk dotnet-sdk-10.0 dotnet-sdk-10.0 dotnet-sdk dotnet-sdk
  need "Node.js with npm" "has npm" "nodejs npm" "nodejs npm" "nodejs npm" node
  is_linux || return 0
  need "OpenGL" "has_library libGL.so.1 && has_library libEGL.so.1" \
    "libgl1 libglx-mesa0 libegl1 libegl-mesa0 libgl1-mesa-dri" "mesa-libGL mesa-libEGL mesa-dri-drivers" "mesa libglvnd"
  need "the X11 libraries" "has_library libXext.so.6 && has_library libXcursor.so.1 && has_library libXi.so.6 && has_library libXrandr.so.2" \
    "libxext6 libxcursor1 libxi6 libxrandr2 libxfixes3" "libXext libXcursor libXi libXrandr libXfixes" "libxext libxcursor libxi libxrandr libxfixes"
}

prepare_to_test() {
  prepare_to_play
  is_linux || return 0
  need "a virtual screen (Xvfb), xdotool and setxkbmap" "has xvfb-run && has xauth && has xdotool && has setxkbmap" \
    "xvfb xauth xdotool x11-xkb-utils" "xorg-x11-server-Xvfb xorg-x11-xauth xdotool setxkbmap" \
    "xorg-server-xvfb xorg-xauth xdotool xorg-setxkbmap"
  need "Unicode's test files" "[ -f /usr/share/unicode/BidiCharacterTest.txt ] || [ -f /usr/share/unicode/ucd/BidiCharacterTest.txt ]" \
    unicode-data unicode-ucd unicode-character-database
}
