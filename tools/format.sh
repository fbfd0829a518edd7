#!/usr/bin/env bash
# Formats the sources; with --check it only says what is not formatted.
cd "$(dirname "$0")/.." || exit 1
how=(-i)
[ "${1:-}" = --check ] && how=(--dry-run -Werror)
find src tests bench -name '*.cpp' -o -name '*.h' | xargs -P 4 -n 32 clang-format "${how[@]}"
