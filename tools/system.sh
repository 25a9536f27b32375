# Read by ./play and ./test: makes sure that the machine has what building and running take.

source "$(dirname "${BASH_SOURCE[0]}")/sdk.sh"

# The window system's libraries, OpenGL and a driver that draws without a graphics card. Each line is a file that the
# game loads when it runs, and the package that has it on Debian and Ubuntu.
needed_libraries="
libEGL.so.1             libegl1
libGL.so.1              libgl1
libX11.so.6             libx11-6
libXext.so.6            libxext6
libXcursor.so.1         libxcursor1
libXfixes.so.3          libxfixes3
libXi.so.6              libxi6
libXrandr.so.2          libxrandr2
libxkbcommon.so.0       libxkbcommon0
libwayland-client.so.0  libwayland-client0
libwayland-cursor.so.0  libwayland-cursor0
libwayland-egl.so.1     libwayland-egl1
"

install_missing_libraries() {
    local present file package missing_files="" missing_packages=""
    present=$(PATH="$PATH:/sbin:/usr/sbin" ldconfig -p)
    while read -r file package; do
        case "$present" in
            *"$file"*) ;;
            *) missing_files="$missing_files $file" missing_packages="$missing_packages $package" ;;
        esac
    done < <(grep . <<< "$needed_libraries")
    if ! compgen -G '/usr/lib*/dri/*_dri.so' > /dev/null && ! compgen -G '/usr/lib/*/dri/*_dri.so' > /dev/null; then
        missing_files="$missing_files an-OpenGL-driver" missing_packages="$missing_packages libgl1-mesa-dri"
    fi
    # The game brings no Arabic letters of its own.
    if [ ! -e /usr/share/fonts/truetype/dejavu/DejaVuSans.ttf ] && [ -z "$(fc-list :lang=ar 2> /dev/null)" ]; then
        missing_files="$missing_files an-Arabic-font" missing_packages="$missing_packages fonts-dejavu-core"
    fi
    [ -n "$missing_packages" ] || return 0

    # shellcheck disable=SC2086
    install_packages $missing_packages && return 0
    echo "Your system lacks:$missing_files" >&2
    echo "Please install them; on Debian and Ubuntu the packages are:$missing_packages" >&2
}

[ "$(uname)" != Linux ] || install_missing_libraries
