# Sourced by ./play and ./test: makes sure of the system libraries that a window and its sounds need on Linux.
# need LIBRARY-OR-COMMAND=PACKAGE ...    fails when one is still missing; without the sound library the game is only silent
need() {
    [ "$(uname -s)" = Linux ] || return 0
    local missing="" known pair
    known=$(PATH="$PATH:/sbin:/usr/sbin" ldconfig -p 2>/dev/null)
    for pair in "$@"; do
        case "$known" in *"${pair%%=*}"*) continue ;; esac
        command -v "${pair%%=*}" >/dev/null 2>&1 || missing="$missing ${pair#*=}"
    done
    [ -n "$missing" ] || return 0
    if [ "$(id -u)" = 0 ] && command -v apt-get >/dev/null; then
        echo "Installing$missing"
        apt-get update -qq && DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends $(as_named_here $missing) >/dev/null && return 0
    fi
    echo "Some system packages are missing. Install them once with:"
    echo "    sudo apt-get install -y" $(as_named_here $missing)
    [ "$missing" = " libasound2" ]
}

# Newer releases have the sound library under another name, and its old one is nothing that can be installed.
as_named_here() {
    if apt-cache show libasound2t64 >/dev/null 2>&1; then echo "${@/%libasound2/libasound2t64}"; else echo "$@"; fi
}

# libGLX_ is the beginning of the name of any graphics driver.
window_libraries="libX11.so.6=libx11-6 libXrandr.so.2=libxrandr2 libXinerama.so.1=libxinerama1 libXcursor.so.1=libxcursor1 libXi.so.6=libxi6 libGL.so.1=libgl1 libGLX_=libglx-mesa0 libasound.so.2=libasound2"

if ! command -v dotnet >/dev/null; then
    echo "The .NET 10 SDK is missing: https://dotnet.microsoft.com/download"
    exit 1
fi
