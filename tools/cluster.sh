# Read by ./test and bench/server, after sdk.sh: a PostgreSQL and a Redis of their own, on loopback and in a temporary folder.

find_postgres() {
    local initdb
    initdb=$(compgen -G '/usr/lib/postgresql/*/bin/initdb' | sort -V | tail -n 1)
    [ -n "$initdb" ] || initdb=$(command -v initdb) || return 1
    postgres_bin=$(dirname "$initdb")
}

# PostgreSQL refuses to run as root.
as_database_owner() {
    if [ "$(id -u)" = 0 ]; then (cd / && setpriv --reuid postgres --regid postgres --clear-groups "$@"); else "$@"; fi
}

# Below the ports of outgoing connections.
free_port() {
    local port
    while port=$((10000 + RANDOM % 10000)); (: < "/dev/tcp/127.0.0.1/$port") 2> /dev/null; do :; done
    echo "$port"
}

# Sets KORVEX_TEST_POSTGRES and KORVEX_TEST_REDIS. Call stop_cluster at the end, also when this has failed.
start_cluster() {
    local missing=() port
    find_postgres || missing+=(postgresql)
    command -v redis-server > /dev/null || missing+=(redis-server)
    if [ ${#missing[@]} != 0 ] && ! { install_packages "${missing[@]}" && find_postgres; }; then
        echo "A cluster takes PostgreSQL and Redis. Please install: ${missing[*]}" >&2
        return 1
    fi

    # Not in TMPDIR, which may be closed to the database's user.
    cluster_folder=$(mktemp -d /tmp/korvex-cluster.XXXXXX)
    [ "$(id -u)" != 0 ] || chown postgres "$cluster_folder"
    port=$(free_port)
    if ! {
        as_database_owner "$postgres_bin/initdb" --no-sync --auth trust --username korvex --encoding UTF8 --no-locale "$cluster_folder/postgres" &&
            as_database_owner "$postgres_bin/pg_ctl" start --wait --pgdata "$cluster_folder/postgres" --log "$cluster_folder/postgres.log" \
                --options "-c listen_addresses=127.0.0.1 -c port=$port -c unix_socket_directories= -c max_connections=300"
    } > "$cluster_folder/start.log" 2>&1; then
        cat "$cluster_folder"/*.log >&2
        return 1
    fi
    export KORVEX_TEST_POSTGRES="Host=127.0.0.1;Port=$port;Username=korvex;Database=postgres"

    port=$(free_port)
    redis-server --bind 127.0.0.1 --port "$port" --dir "$cluster_folder" --appendonly yes --save "" > "$cluster_folder/redis.log" 2>&1 &
    redis_process=$!
    export KORVEX_TEST_REDIS=127.0.0.1:$port
    for _ in {1..100}; do
        grep -q 'Ready to accept' "$cluster_folder/redis.log" && return 0
        sleep 0.1
    done
    cat "$cluster_folder/redis.log" >&2
    return 1
}

stop_cluster() {
    [ -n "${cluster_folder:-}" ] || return 0
    if [ -n "${redis_process:-}" ]; then kill "$redis_process" 2> /dev/null && wait "$redis_process" || true; fi
    as_database_owner "$postgres_bin/pg_ctl" stop --mode immediate --pgdata "$cluster_folder/postgres" > /dev/null 2>&1 || true
    rm -rf "$cluster_folder"
}
