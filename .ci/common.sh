# What the checks of the real program share. They run in the repository's root, and $work is a folder of their own.
set -euo pipefail
cd "$(dirname "${BASH_SOURCE[0]}")/.."
home=$PWD
work=$(mktemp -d)
trap 'kill -KILL $(jobs -p) 2> /dev/null || true; chmod -R u+w "$work"; rm -rf "$work"' EXIT

# Ends the check, with what matters of every report.
fail() {
    echo ".ci/$(basename "$0"): $1" >&2
    (cd "$work" && grep -s 'SHOWN\|SERVER\|GOLD\|BATTLE\|SCRIPT_FAILED\|LOG_ERROR\|SUMMARY' ./*/report.txt >&2) || true
    exit 1
}

# play NAME SCRIPT OPTION…: the game without a window, always with the same chance. Data, pictures and report.txt go to $work/NAME.
play() {
    mkdir "$work/$1"
    (cd "$work/$1" && exec "$home/play" --offscreen --seed 7 --data data --script "$home/.ci/$2" --report report.txt "${@:3}")
}

# values NAME EVENT KEY: what those events of a report say under that key, in one line.
values() {
    sed -n "s/.*\"event\":\"$2\".*\"$3\":\"\?\([-A-Za-z0-9]*\).*/\1/p" "$work/$1/report.txt" | xargs
}
