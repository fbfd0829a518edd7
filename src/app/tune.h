// Tunes as text. A file names its tempo and players, then its parts, a row of bars for each player:
//
//   tempo 104                          beats a minute; `swing 0.6` delays the second half of each beat
//   player melody ocarina gain 0.8     who plays which instrument
//   order A B A                        the parts, as they are heard
//   part A                             `part A2 like A` takes over the rows that it does not write anew
//   chords | C  | Am7 G |              a bar is shared equally by what stands in it
//   melody | e5 - g5 [a5 g5] | . c5 |  notes; - holds, . rests, [ ] share one place
//   bass   | 1 5, 1' 5 |               steps of the chord; , is an octave lower and ' one higher
//   guitar | . x |                     the whole chord, or the stroke of a drum; short rows start over
//
// A note with ! is loud, one with ? is soft, and + joins two: e5+g5.
#pragma once
#include "app/synth.h"

Recording perform(const std::string& file, const Patches& instruments, bool loop);
