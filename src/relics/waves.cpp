/*
 * Answers for the first two waves from a small table and hands all other wave numbers to
 * scr_Nightmare_Mode_Waves.
 */
#include "relics/waves.h"

const StackWave* script19(int wave) {
    using namespace stack_words;
    // Static, because the caller receives a pointer into this table.
    static const StackWave opening[] = {{1, 1900, 52, {{1, 12, plain, rainbow, 150, 5}}},
                                        {2, 900, 66, {{1, 15, healing, blue, 27, 4, by_run(4)}}}};
    const StackWave* other = find_wave<StackWave>(opening, wave);
    return other ? other : scr_Nightmare_Mode_Waves(wave);
}
