#!/usr/bin/env bash
# Installs missing packages, and builds the program and its content. Usage: prepare.sh PRESET [TARGET ...]
# It is quick if nothing has changed, and prints only what it has to do.
set -euo pipefail
cd "$(dirname "$0")/../.."
preset=$1
shift

install_packages() {
  local wanted missing
  command -v dpkg-query >/dev/null || return 0  # elsewhere they have other names: the build says which it lacks
  wanted=$(sed 's/#.*//' tools/setup/packages.txt | awk 'NF {print $1}')
  command -v npm >/dev/null || wanted+=" npm"
  missing=$(comm -23 <(tr ' ' '\n' <<<"$wanted" | sort -u) \
                     <(dpkg-query -W -f '${db:Status-Abbrev} ${binary:Package}\n' | awk '$1 == "ii" {sub(/:.*/, "", $2); print $2}' | sort -u))
  [ -z "$missing" ] && return
  echo "Installing Debian packages (this needs root; tools/setup/packages.txt says what each is for):" $missing
  local root=()
  [ "$(id -u)" = 0 ] || root=(sudo)
  "${root[@]}" apt-get update -q >/dev/null
  DEBIAN_FRONTEND=noninteractive "${root[@]}" apt-get install -y -q --no-install-recommends $missing >/dev/null
}

install_art() {
  cmp -s package-lock.json node_modules/.installed-lock && return
  echo "Downloading item pictures and fonts (npm packages)"
  npm ci --silent
  cp package-lock.json node_modules/.installed-lock
}

# Whether the build folder belongs to this project. After a copy or a move it still names the old folder.
is_configured() {
  [ -f "$1/build.ninja" ] && [ "$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "$1/CMakeCache.txt")" -ef . ]
}

build() {
  local folder=build/$preset
  # A mistake in the content says enough by itself.
  local quiet="no work to do|Re-checking globbed|content-builder --content|^FAILED: .*/content "
  is_configured "$folder" || cmake --fresh --preset "$preset" >"$folder.log" 2>&1 || { cat "$folder.log"; exit 1; }
  cmake --build "$folder" --target "$@" | { grep -vE "$quiet" || true; }
}

mkdir -p build
install_packages
install_art
build content "${@:-all}"
