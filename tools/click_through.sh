#!/usr/bin/env bash
# Plays the real program for a moment on a virtual display: click_through.sh BINARY
# Fails when it does not draw, does not answer a click, does not close with success, or loses the career.
set -u
folder=$(mktemp -d)
trap 'kill $(jobs -p) 2>/dev/null; wait; rm -rf "$folder"' EXIT
fail() { echo "The game in its window: $1" >&2; cat "$folder/says" >&2; exit 1; }

# The display takes a free number and keeps its pixels in a file.
Xvfb -displayfd 3 -screen 0 1024x576x24 -fbdir "$folder" -noreset -nolisten tcp 3>"$folder/number" 2>/dev/null &
display=$!
for _ in {1..100}; do [ -s "$folder/number" ] && break; sleep 0.1; done
DISPLAY=:$(cat "$folder/number"); export DISPLAY

look() { cp "$folder/Xvfb_screen0" "$folder/$1"; }
colours() { look now; od -An -v -tx4 -w4 "$folder/now" | sort -u | wc -l; }
changed() { look now; cmp -l "$folder/before" "$folder/now" | wc -l; }
within_ten_seconds() {  # a figure, and what it has to exceed
    for _ in {1..40}; do [ "$("$1")" -gt "$2" ] && return; kill -0 $game 2>/dev/null || return; sleep 0.25; done
    false
}

leave_the_title() {
    # It hears of a closed terminal, even if whoever started this does not, and of none of his settings.
    env --default-signal=HUP -u FLONKFALL_SAVES XDG_DATA_HOME="$folder" SDL_VIDEODRIVER=x11 "$1" >"$folder/says" 2>&1 &
    game=$!
    within_ten_seconds colours 500 || fail "nothing is drawn"
    look before
    xdotool mousemove 512 490 click 1  # Play: the tracks cover the field that moves behind the title
    within_ten_seconds changed 1000000 || fail "a click changes nothing"
    career=$(find "$folder" -name bettersave.sav) && rm "$career"
}

leave_the_title "$1"
kill -HUP $game  # as a terminal does that is closed; it takes the way of every other signal
wait $game || fail "it did not close with success"
[ -s "$career" ] || fail "it closed without saving"

leave_the_title "$1"
kill $display  # as whoever logs out
wait $game
[ -s "$career" ] || fail "it lost the career with its display"
