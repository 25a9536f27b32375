# Read by ./play and ./serve when something has changed: calls their "build", one at a time, for two would spoil each other.

mkdir -p "$home/out"
{
    flock --nonblock 9 || { echo "Waiting for another build …" >&2; flock 9; }
    # The other may have built the same. What a build leaves running must not hold the lock.
    is_built || build 9>&-
} 9> "$home/out/lock"
