#!/usr/bin/env bash
# Cuts the display face to the weights and letters that the app uses (pyftsubset of fonttools and brotli have to be
# installed): bash assets/source/fonts.sh FOLDER-OF-@expo-google-fonts/fira-sans-extra-condensed
set -euo pipefail
from=$1
cd "$(dirname "$0")/../.."

letters=U+0020-024F,U+02BB-02DD,U+0300-0304,U+0306-030C,U+031B,U+0323,U+0327-0328 # Latin
letters+=,U+0400-052F                                                              # Cyrillic
letters+=,U+1E00-1EFF,U+2010-2044,U+20A0-20BF,U+2113-2122,U+2190-2193,U+2212       # Vietnamese, punctuation, signs

for face in 500Medium 700Bold; do
  weight=${face//[A-Za-z]/}
  name=FiraSansExtraCondensed-${face//[0-9]/}
  cut=("$from/$face/FiraSansExtraCondensed_$face.ttf" "--unicodes=$letters"
    --layout-features=ccmp,kern,locl,mark,mkmk,tnum --name-IDs='*' --no-hinting --notdef-outline)
  pyftsubset "${cut[@]}" --output-file="assets/fonts/$name.ttf"
  pyftsubset "${cut[@]}" --flavor=woff2 --output-file="public/fonts/display-$weight.woff2"
done
cp "$from/LICENSE_FONT" assets/fonts/OFL.txt
