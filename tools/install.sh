#!/usr/bin/env bash
# Installs what is missing of tools/packages.txt, and npm where there is none. Does nothing on a machine that has all.
set -euo pipefail
cd "$(dirname "$0")/.."
missing=()
while read -r package; do
  dpkg-query -W -f='${Status}' "$package" 2>/dev/null | grep -q 'install ok installed' || missing+=("$package")
done < tools/packages.txt
command -v npm >/dev/null || missing+=(npm)
[ ${#missing[@]} -eq 0 ] && exit 0
echo "Installing: ${missing[*]}"
admin=()
[ "$(id -u)" -eq 0 ] || admin=(sudo)
export DEBIAN_FRONTEND=noninteractive
"${admin[@]}" apt-get update -q
"${admin[@]}" apt-get install -y -q --no-install-recommends "${missing[@]}"
