# What ./play and ./test share. They read this file from the project's folder.

fail() {
    echo "$0: $*" >&2
    exit 1
}

# install_packages NAME...: installs what is missing of the system's packages.
install_packages() {
    command -v dpkg-query >/dev/null || fail "this is no Debian system; please install what packages.txt lists yourself"
    local missing
    missing=$(printf '%s\n' "$@" | grep -vxF "$(dpkg-query -W -f '${db:Status-Status} ${Package}\n' "$@" 2>/dev/null |
        sed -n 's/^installed //p')")
    [ "$missing" ] || return 0

    local root=""
    if [ "$(id -u)" != 0 ]; then
        root=sudo
        command -v sudo >/dev/null || fail "please install as root:" $missing
    fi
    echo "Installing:" $missing
    export DEBIAN_FRONTEND=noninteractive
    { $root apt-get update -qq && $root env DEBIAN_FRONTEND=noninteractive apt-get install -qq -y --no-install-recommends $missing; } >/dev/null ||
        fail "apt could not install the packages above; is there a network?"
}

# build FOLDER OPTION...: builds the project there with these CMake options.
build() {
    local folder=$1
    shift
    [ -f "$folder/build.ninja" ] || cmake -G Ninja -B "$folder" "$@" >/dev/null || fail "the build could not be set up"
    ninja -C "$folder" || fail "the build failed"
}
