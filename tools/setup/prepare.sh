#!/usr/bin/env bash
# Installs missing packages, and builds the program and its content. Usage: prepare.sh PRESET [TARGET ...]
# It is quick if nothing has changed, and prints only what it has to do.
set -euo pipefail
cd "$(dirname "$0")/../.."
preset=$1
shift

fail() {
  printf '%s\n' "$@" >&2
  exit 1
}

# After `sudo ./run`, parts of the build may belong to root.
check_owner() {
  local locked
  locked=$(find build "build/$preset" build/content node_modules -maxdepth 1 ! -writable -print -quit 2>/dev/null) || true
  [ -z "$locked" ] || fail "$locked belongs to $(stat -c %U "$locked"), so you can't build here. To make it yours:" \
    "  sudo chown -R $(id -un) '$PWD/build' '$PWD/node_modules'"
}

# Two builds in one folder would spoil each other's files.
wait_for_others() {
  exec {lock}>build/lock
  flock -n "$lock" && return
  echo "Waiting for another build in this folder"
  flock "$lock"
}

missing_packages() {
  { awk '/^[a-z]/ {print $1}' tools/setup/packages.txt; command -v npm >/dev/null || echo npm; } | sort |
    comm -23 - <(dpkg-query -W -f '${db:Status-Abbrev} ${binary:Package}\n' |
                 awk '$1 == "ii" {sub(/:.*/, "", $2); print $2}' | sort -u)
}

install_packages() {
  local missing optional root=()
  command -v dpkg-query >/dev/null || return 0  # elsewhere they have other names: the build says which it lacks
  missing=$(missing_packages)
  optional=$(awk '/\(optional\)/ {print $1}' tools/setup/packages.txt)
  printf %s "$missing" | grep -qvxF "$optional" || return 0
  missing=$(echo $missing)
  echo "Installing Debian packages (this needs root; tools/setup/packages.txt says what each is for): $missing"
  [ "$(id -u)" = 0 ] || root=(sudo)
  # An outdated list of packages is often good enough, so only the installation decides.
  "${root[@]}" sh -c 'apt-get update -q
    DEBIAN_FRONTEND=noninteractive apt-get install -y -q --no-install-recommends "$@"' \
    sh $missing >/dev/null 2>build/packages.log && return
  head -n 5 build/packages.log >&2
  fail "" "The packages are not installed. Check the network, or ask an administrator to run this, and start again:" \
    "  apt-get install --no-install-recommends $missing"
}

install_art() {
  cmp -s package-lock.json node_modules/.installed-lock && return
  echo "Downloading item pictures and fonts (npm packages)"
  npm ci --loglevel=error --fetch-retry-mintimeout=1000 >/dev/null ||
    fail "" "The pictures and fonts are not complete. Check the network, and start again."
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
  cmake --build "$folder" --target "$@" | { grep --line-buffered -vE "$quiet" || true; }
}

mkdir -p build
check_owner
wait_for_others
install_packages
install_art
build content "${@:-all}"
