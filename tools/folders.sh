#!/usr/bin/env bash
# A folder includes only headers of those before it in this list, and anybody's kinds.h.
cd "$(dirname "$0")/../src" || exit 1
order=(runtime tracks core enemies projectiles towers career spawner bosses modes challenges senders relics
    screens app)
faults=$(
    for n in "${!order[@]}"; do
        [ -d "${order[n]}" ] || continue
        for later in "${order[@]:n+1}"; do
            grep -rn "#include \"$later/" "${order[n]}" | grep -v '/kinds\.h"'
        done
    done
)
[ -z "$faults" ] || { printf 'Against the order of the folders:\n%s\n' "$faults" >&2; exit 1; }
