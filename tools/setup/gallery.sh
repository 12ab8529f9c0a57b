#!/usr/bin/env bash
# Creates the README's picture, docs/gallery.jpg, from approved pages of the gallery. Screens with a + are not in the
# gallery, so their pictures are taken here. Needs Debian's package imagemagick.
set -euo pipefail
cd "$(dirname "$0")/../.."
project=$PWD
screens=(
  launch-consent home board tutorial task skin bubble story
  chat chapter wardrobe +BookDinnerDialog +NailArtDialog +SpecialTaskCommonDialog +PumpkinDialog +BranchStoryGotPictureDialog
  energy item storage store store-daily collection reward daily
  wheel pass start event race +CandyGameScene question settings)

tools/setup/prepare.sh release brightwick
taken=$(mktemp -d)
trap 'rm -rf "$taken"' EXIT
cd "$taken"
for screen in "${screens[@]}"; do
  if [[ $screen == +* ]]; then
    "$project/build/release/brightwick" --content "$project/build/content" --data saved --size 750x1624 \
      --headless --form "${screen#+}" --play "$project/tools/setup/form.play" 2>log || { cat log; exit 1; }
    mv form.png "$screen.png"
    tiles+=("./$screen.png")
  else
    tiles+=("$project/tests/gallery/approved/$screen.jpg")
  fi
done
montage "${tiles[@]}" -tile 8x -geometry 190x411+5+6 -quality 88 "$project/docs/gallery.jpg"
