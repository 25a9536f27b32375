# Read by the scripts that build: makes sure that the SDK is there, and can install what else they need.

if ! command -v dotnet > /dev/null || ! dotnet --list-sdks | grep -q '^10\.'; then
    echo "Korvex is built with the .NET SDK 10, which is not here." >&2
    echo "Install the package dotnet-sdk-10.0, or get the SDK from Microsoft's .NET download page, and try again." >&2
    exit 2
fi

as_root() {
    if [ "$(id -u)" = 0 ]; then "$@"; else sudo "$@"; fi
}

# Fails where there is no apt-get, or no right to use it.
install_packages() {
    command -v apt-get > /dev/null && { [ "$(id -u)" = 0 ] || command -v sudo > /dev/null; } || return 1
    echo "Installing from the system: $*" >&2
    { as_root apt-get update -qq && as_root env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "$@"; } > /dev/null
}
