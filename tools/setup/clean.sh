#!/usr/bin/env bash
# Does what a newcomer does, on a clean, minimal Debian, with what is committed: clean.sh SUITE [FOLDER], with a SUITE
# such as trixie. The system stays in FOLDER, by default /var/tmp/brightwick-SUITE (5 GB), where the next run finds its
# packages and its compiler's cache. Delete it when done.
set -euo pipefail
suite=${1:?give the name of a Debian, such as trixie}
[ "$(id -u)" = 0 ] || exec sudo "$0" "$@"
cd "$(dirname "$0")/../.."
system=$(realpath -m "${2:-/var/tmp/brightwick-$suite}")

if [ ! -e "$system/made" ]; then
  echo "Creating a clean $suite in $system"
  command -v mmdebstrap >/dev/null || apt-get install -y -q mmdebstrap >/dev/null
  mirror=$(apt-get indextargets --format '$(REPO_URI)' 'Created-By: Packages' 'Label: Debian' | head -n 1)
  rm -rf "$system/root"
  mkdir -p "$system"
  # A mirror that shows the archive of some past day has expired.
  mmdebstrap --mode=root --variant=minbase --include=ca-certificates,sudo \
    --aptopt='Acquire::Check-Valid-Until "false"' --dpkgopt=force-unsafe-io "$suite" "$system/root" \
    ${mirror:+"deb $mirror $suite main"} >"$system/log" 2>&1 || { tail "$system/log" >&2; exit 1; }
  chroot "$system/root" useradd --create-home --shell /bin/bash player
  echo 'player ALL=(ALL) NOPASSWD: ALL' >"$system/root/etc/sudoers.d/player"
  touch "$system/made"
fi

game="/home/player/my games & more/brightwick"  # a name that scripts stumble over
rm -rf "$system/root$game"
mkdir -p "$system/root$game"
git archive HEAD | tar -x -C "$system/root$game"
chroot "$system/root" chown -R player: "$game/.."

export root=$system/root steps="
  cd '$game'
  for command in './run --headless --seconds 1' ./test; do
    SECONDS=0
    \$command || { echo \"On a clean $suite, \$command failed with status \$?\"; exit 1; }
    echo \"On a clean $suite, \$command ended well after \$SECONDS s\"
  done"
# In namespaces of its own, so that its processes and mounts end with it
exec unshare --mount --pid --fork --kill-child --propagation private bash -ec '
  mount -t proc proc "$root/proc"
  mount --rbind /sys "$root/sys"
  mount --rbind /dev "$root/dev"
  mount -t tmpfs -o mode=1777 tmpfs "$root/tmp"
  cp -L /etc/resolv.conf /etc/hosts "$root/etc"
  cp -L /etc/ssl/certs/ca-certificates.crt "$root/etc/ssl/certs"
  exec chroot "$root" su - player -c "$steps"'
