#!/usr/bin/env bash
# Formats the sources; with --check it only says what is not formatted.
cd "$(dirname "$0")/.." || exit 1
found=$(clang-format --version)
if [[ $found != *"version 14."* ]]; then  # each version has a taste of its own
    echo "The formatting is left as it is: it is that of clang-format 14, and here is $found" >&2
    exit
fi
how=(-i)
[ "${1:-}" = --check ] && how=(--dry-run -Werror)
find src tests bench -name '*.cpp' -o -name '*.h' | xargs -P 4 -n 32 clang-format "${how[@]}"
