#!/usr/bin/env bash
# Installs what is missing, builds with the sanitizers, and runs all tests; arguments go to ctest (-R Tween).
set -euo pipefail
cd "$(dirname "$0")"
tools/install.sh
cmake --preset sanitize >/dev/null
cmake --build --preset sanitize
if [ $# = 0 ]; then
  build/sanitize/bin/tests --apart
else
  ctest --test-dir build/sanitize --output-on-failure --no-tests=error -j "$(nproc)" "$@"
fi
