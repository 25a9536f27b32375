# Read by the scripts that build: makes sure that the SDK is there, and can install what else they need.

# This one is fetched where there is none. The place is that of Microsoft's own installer.
sdk_archive=https://builds.dotnet.microsoft.com/dotnet/Sdk/10.0.302/dotnet-sdk-10.0.302-linux-x64.tar.gz
sdk_sha512=10069bec8783596484a610332f090d562802a41b9b40e3327a5a5688b572e10c296ae300f940d40461f23c157ed1b0843c2f8e6b3f20d8d8d9d83432d8143bac
sdk_home=~/.dotnet

# A fresh SDK would greet players at length, and put a web developer's certificate into their home.
export DOTNET_NOLOGO=1 DOTNET_GENERATE_ASPNET_CERTIFICATE=false

as_root() {
    if [ "$(id -u)" = 0 ]; then "$@"; else sudo "$@"; fi
}

# Fails where there is no apt-get, or no right to use it. It asks for that right, and for the newest lists, only once.
can_install() {
    if [ -z "${may_install:-}" ]; then
        may_install=no
        command -v apt-get > /dev/null && { [ "$(id -u)" = 0 ] || command -v sudo > /dev/null; } || return 1
        echo "Looking for what is missing in the system's packages …" >&2
        as_root true && may_install=yes || return 1
        update_lists
    fi
    [ $may_install = yes ]
}

# The system may be just getting them itself, and apt-get waits for others only when it installs.
update_lists() {
    local trouble
    for _ in {1..60}; do
        # One source out of order doesn't keep the others from serving.
        trouble=$(as_root apt-get update -qq 2>&1 > /dev/null) || true
        [[ $trouble = */lists/lock* ]] || break
        sleep 2
    done
    [ -z "$trouble" ] || echo "$trouble" >&2
}

install_packages() {
    can_install || return 1
    echo "Installing from the system: $*" >&2
    as_root env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends -o DPkg::Lock::Timeout=120 "$@" > /dev/null
}

has_sdk() {
    command -v dotnet > /dev/null && [[ $'\n'$(dotnet --list-sdks) = *$'\n10.'* ]]
}

find_sdk() {
    PATH=$sdk_home:$PATH has_sdk && PATH=$sdk_home:$PATH
}

install_sdk() {
    can_install && apt-cache show dotnet-sdk-10.0 > /dev/null 2>&1 && install_packages dotnet-sdk-10.0 ca-certificates && has_sdk
}

fetch_sdk() (
    # What the archive holds starts with this: it is for x64 and the usual C library.
    [ -e /lib64/ld-linux-x86-64.so.2 ] || exit 1
    command -v curl > /dev/null || command -v wget > /dev/null || install_packages curl ca-certificates || exit 1
    echo "Getting the .NET SDK 10 from Microsoft into $sdk_home (240 MB, unpacked 650 MB) …" >&2
    mkdir -p "$sdk_home/sdk" && work=$(mktemp -d "$sdk_home/new.XXXXXX") || exit 1
    trap 'rm -rf "$work"' EXIT
    if command -v curl > /dev/null; then
        curl --fail --location --progress-bar --output "$work/archive" "$sdk_archive"
    else
        wget --no-verbose --show-progress --output-document "$work/archive" "$sdk_archive"
    fi && sha512sum --check --quiet <<< "$sdk_sha512  $work/archive" >&2 &&
        # The SDK itself gets its place last and at once, so that no start takes half of one for whole.
        tar --extract --file "$work/archive" --directory "$sdk_home" --transform "s|^\(\./\)\?sdk/|${work##*/}/sdk/|" &&
        mv "$work"/sdk/* "$sdk_home/sdk"
)

has_sdk || find_sdk || install_sdk || { fetch_sdk; find_sdk; } || {
    echo "Korvex is built with the .NET SDK 10, which is not here." >&2
    echo "Install the package dotnet-sdk-10.0, or get the SDK from Microsoft's .NET download page, and try again." >&2
    exit 2
}
# The folder that holds it, and the runtime for what it builds.
runtime=$(dotnet --list-sdks | sed -n 's|^10\..* \[\(.*\)/sdk\]$|\1|p' | tail -n 1)

# .NET doesn't start without ICU. Where that is missing, certificates may be too, and without them it gets no packages.
if [[ $(dotnet --info 2>&1) = *libicu* ]] && ! install_packages '^libicu[0-9]+$' ca-certificates; then
    echo "Korvex needs the library ICU (libicu). Please install it, and try again." >&2
    exit 2
fi
