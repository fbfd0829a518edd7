#!/usr/bin/env bash
# Builds one of the programs in bench/ and runs it: measure.sh [NAME [ITS OPTIONS]]
source "$(dirname "$0")/build.sh"
name=bench_${1:-frame}
install_packages
build play "$name"
exec "build/play/$name" "${@:2}"
