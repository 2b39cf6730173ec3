#!/usr/bin/env bash
# Installs what is missing, builds, and starts the app with its local service.
set -euo pipefail
cd "$(dirname "$0")"
tools/install.sh
cmake --preset release >/dev/null
cmake --build --preset release --target starland stage local_service films
if [ -z "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ]; then
  echo "There is no display here. To look at a scene all the same: build/release/bin/stage Splash --do 'wait 1; shot splash.png'"
  exit 1
fi
build/release/bin/service &
trap 'kill %1 2>/dev/null' EXIT
build/release/app/starland "$@"
