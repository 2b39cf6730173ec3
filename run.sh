#!/usr/bin/env bash
# Installs what is missing, builds, and starts the app; it brings its own web service.
set -euo pipefail
cd "$(dirname "$0")"
tools/install.sh
cmake --preset release >/dev/null
cmake --build --preset release --target starland stage films
if [ -z "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ]; then
  echo "There is no display here. To look at a scene all the same: build/release/bin/stage Splash --do 'wait 1; shot splash.png'"
  exit 1
fi
exec build/release/app/starland "$@"
