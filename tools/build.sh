# Sourced by ./play and ./check: installs what is missing, then builds one preset.
cd -P "$(dirname "${BASH_SOURCE[0]}")/.." || exit 1

# Waits for whoever else installs something, as a new system does with its updates.
apt_get() {
    local says waits= as_root=()
    [ "$(id -u)" -eq 0 ] || as_root=(sudo)
    until says=$("${as_root[@]}" env LC_ALL=C DEBIAN_FRONTEND=noninteractive apt-get -qq "$@" 2>&1 >/dev/null); do
        [[ $says == *'Could not get lock'* ]] || { echo "$says" >&2; return 1; }
        [ "$waits" ] || echo "Waiting for another installation to end."
        waits=yes
        sleep 1
    done
}

install_packages() {  # of these lists
    local wanted there missing=()
    mapfile -t wanted < <(cat "${@:-tools/packages.txt}")
    if command -v dpkg-query >/dev/null; then
        there=$(dpkg-query -W -f '<${Package} ${db:Status-Status}>' "${wanted[@]}" 2>/dev/null)
        for package in "${wanted[@]}"; do
            [[ $there == *"<$package installed>"* ]] || missing+=("$package")
        done
        [ ${#missing[@]} -eq 0 ] && return
        if command -v apt-get >/dev/null; then
            echo "Installing: ${missing[*]}"
            apt_get update  # a source that is gone stops nothing
            apt_get install -y --no-install-recommends "${missing[@]}" && return
        fi
        echo "These packages are missing: ${missing[*]}" >&2
        exit 1
    fi
    command -v cmake >/dev/null && command -v ninja >/dev/null && pkg-config --exists sdl2 SDL2_image SDL2_mixer SDL2_ttf && return
    echo "Flonkfall installs what it needs on Debian. Here, please install these (by their Debian names): ${wanted[*]}" >&2
    exit 1
}

# The first build takes minutes, so on a terminal it counts. Where nothing is to be done, it says nothing.
count() {
    local line clean=
    [ -t 1 ] && clean=$'\r\e[K'
    while IFS= read -r line; do
        case $line in
            *'] Re-checking globbed directories...' | 'ninja: no work to do.') ;;
            '['*/*'] '*) [ -t 1 ] && printf '%sBuilding %s' "$clean" "${line%%]*}]" ;;
            *) printf '%s%s\n' "$clean" "$line" ;;
        esac
    done
    printf '%s' "$clean"
}

build() {  # preset, target
    # What was configured in another place knows only the paths of that place.
    grep -qsxF "CMAKE_HOME_DIRECTORY:INTERNAL=$PWD" "build/$1/CMakeCache.txt" || rm -rf "build/$1"
    [ -f "build/$1/build.ninja" ] || cmake --preset "$1" >/dev/null || exit 1
    cmake --build "build/$1" --target "$2" | count
    [ "${PIPESTATUS[0]}" -eq 0 ] || exit 1
}
