# What a Linux machine needs to show the game and to let it sound. Sourced by ./play, ./test and ./bench.

if ! command -v dotnet >/dev/null; then
  echo "The .NET SDK 10 is missing: https://dotnet.microsoft.com/download" >&2
  exit 1
fi
export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1

# What was started beside the script ends with it.
helpers=()
trap '[ ${#helpers[@]} = 0 ] || kill "${helpers[@]}" 2>/dev/null || true' EXIT

# install PACKAGE...: from Debian or Ubuntu. Other systems are left alone.
install() {
  command -v apt-get >/dev/null || return 0
  local as=()
  if [ "$(id -u)" != 0 ]; then
    command -v sudo >/dev/null || { echo "Missing here: $*. Install them as root." >&2; return 0; }
    as=(sudo)
  fi
  echo "Installing what this machine lacks: $*" >&2
  "${as[@]}" apt-get update -qq >&2
  "${as[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "$@" >/dev/null
}

# The libraries of the window and of the sound, each with the package that brings it.
libraries() {
  [ "$(uname)" = Linux ] || return 0
  local known missing=() file package
  known=$(/sbin/ldconfig -p)
  while read -r file package; do
    case $known in *"$file"*) ;; *) missing+=("$package") ;; esac
  done <<'LIST'
libGL.so.1 libgl1
libGLX_mesa.so.0 libgl1-mesa-dri
libX11.so.6 libx11-6
libXext.so.6 libxext6
libXcursor.so.1 libxcursor1
libXi.so.6 libxi6
libXrandr.so.2 libxrandr2
libXfixes.so.3 libxfixes3
libasound.so.2 libasound2
LIST
  [ ${#missing[@]} = 0 ] || install "${missing[@]}"
}

# virtual_screen: draws without a monitor or a graphics card, and sounds into the void, until this script ends.
virtual_screen() {
  [ "$(uname)" = Linux ] || return 0
  command -v Xvfb >/dev/null || install xvfb
  local number
  number=$(mktemp)
  # Without -noreset it starts anew after each window, and the next one waits for that.
  Xvfb -displayfd 3 -screen 0 1920x1080x24 -nolisten tcp -noreset 3>"$number" >/dev/null 2>&1 &
  helpers+=($!)
  for _ in $(seq 100); do [ -s "$number" ] && break; sleep 0.1; done
  [ -s "$number" ] || { echo "The virtual screen does not start" >&2; exit 1; }
  DISPLAY=:$(cat "$number")
  rm "$number"
  export DISPLAY LIBGL_ALWAYS_SOFTWARE=1 ALSOFT_DRIVERS=null
  unset WAYLAND_DISPLAY
}

# build PROJECT: quiet, unless it fails.
build() {
  echo "Building..." >&2
  local said
  said=$(dotnet build "$1" -v q --nologo -clp:ErrorsOnly 2>&1) || { echo "$said" >&2; return 1; }
}
