#!/usr/bin/env bash
# Builds one of the programs in bench/ and runs it: measure.sh [NAME [ITS OPTIONS]]
source "$(dirname "$0")/build.sh"
name=bench_${1:-frame}
install_packages tools/packages.txt tools/packages_to_check.txt
build measure "$name"
exec "build/measure/$name" "${@:2}"
