/*
 * Holds one table row per wave and turns it into the stack that is really sent. `clocked_wave`
 * copies layer, type, pool and delay from the row, then thins out the amount in up to three steps
 * chosen by the layer code. Both the sending and the preview in clocked.cpp go through it, so a
 * change to a row or a factor shows up in both. The place in the table is the wave number: a row
 * put in or taken out moves all later waves.
 */
#include "modes/clocked_waves.h"

#include "enemies/layers.h"

namespace {

using namespace variant;
using namespace layer_code;

// Rows are filled by position, so the order of the fields matters. The pool comes last because
// many rows leave it out, and it is then 0.
struct Row {  // so many, of this sort, one every so many frames
    double amount, type, layer, delay;
    double pool = 0;
};

// clang-format off
constexpr Row rows[] = {
    // From wave 1.
    {20, plain, red, 38.4},                     {30, plain, red, 28.8},
    {16, plain, blue, 38.4},                    {32, plain, blue, 28.8},
    {15, plain, green, 38.4},                   {30, plain, green, 28.8},
    {25, plain, orange, 32.4},                  {60, tattered, red, 9.6},
    {18, plain, yellow, 36},                    {60, plain, green, 19.2},
    // From wave 11.
    {36, plain, yellow, 25.2},                  {100, tattered, blue, 12},
    {30, plain, cyan, 32.4},                    {20, plain, pink, 36},
    {10, shielded, green, 36, 3},               {20, plain, lime, 39.6},
    {40, plain, pink, 24},                      {60, regrow, green, 12},
    {30, regrow, yellow, 18},                   {12, plain, black, 43.2},
    // From wave 21.
    {12, plain, white, 43.2},                   {40, tattered, yellow, 19.2},
    {30, shielded, green, 18, 3},               {30, camo, green, 19.2},
    {30, lead, green, 19.2},                    {60, tattered, pink, 14.4},
    {10, plain, zebra, 48},                     {20, regrow, black, 36},
    {24, tattered, white, 24},                  {30, shielded, yellow, 19.2, 4},
    // From wave 31.
    {20, tattered, purple, 24},                 {20, regrow, purple, 28.8},
    {30, plain, zebra, 24},                     {13, plain, rainbow, 50.4},
    {50, camo, pink, 14.4},                     {50, lead, pink, 14.4},
    {30, shielded, white, 18, 8},               {24, regrow, zebra, 24},
    {8, plain, ceramic, 60, 10},                {10, electric, yellow, 36, 8},
    // From wave 41.
    {36, plain, rainbow, 21.6},                 {36, tattered, rainbow, 19.2},
    {12, camo, rainbow, 28.8},                  {12, lead, rainbow, 28.8},
    {20, plain, ceramic, 36, 10},               {3, plain, mini, 90, 75},
    {15, shielded, rainbow, 38.4, 15},          {20, tattered, ceramic, 28.8, 10},
    {36, regrow, rainbow, 14.4},                {30, electric, pink, 24, 10},
    // From wave 51.
    {15, plain, brick, 48, 30},                 {2, plain, ZUDO, 162, 300},
    {20, regrow, ceramic, 32.4, 10},            {8, plain, mini, 57.6, 75},
    {20, camo, ceramic, 36, 10},                {8, lead, brick, 84, 30},
    {5, shielded, mini, 90, 100},               {30, regrow_tattered, ceramic, 24, 10},
    {4, plain, ZUDO, 108, 300},                 {30, electric, rainbow, 30, 30},
    // From wave 61.
    {30, regrow, prismatic, 19.2},              {2, plain, HTA, 120, 60},
    {30, tattered, brick, 24, 30},              {1, plain, BRC, 180, 500},
    {4, shielded, ZUDO, 120, 355},              {100, tattered, ceramic, 12, 10},
    {50, camo, ceramic, 14.4, 10},              {20, lead, brick, 42, 30},
    {60, camo_lead, rainbow, 18},               {40, electric, ceramic, 36, 50},
    // From wave 71.
    {1, plain, BFB, 216, 900},                  {6, plain, HTA, 72, 60},
    {2, plain, BRC, 144, 500},                  {60, shielded, prismatic, 12, 30},
    {50, camo_lead, ceramic, 24, 30},           {11, shielded, ZUDO, 84, 355},
    {2, plain, BFB, 162, 900},                  {1, shielded, BFB, 288, 1255},
    {12, plain, HTA, 60, 60},                   {1, plain, LPZ, 162, 500},
    // From wave 81.
    {4, plain, BRC, 114, 500},                  {100, regrow_tattered, brick, 18, 30},
    {60, plain, mini, 24, 75},                  {35, shielded, mini, 42, 100},
    {3, plain, DDT, 120, 303},                  {20, plain, HTA, 48, 60},
    {2, shielded, BFB, 192, 1255},              {7, plain, BRC, 90, 500},
    {1, plain, ZOMG, 360, 4000},
};
// clang-format on

}  // namespace

// Against the clock fewer come than the table says, and of the large ones fewer still.
Stack clocked_wave(int wave) {
    // Waves count from 1 and rows from 0. Nothing checks the range here, so callers must keep to 1
    // to 89.
    const Row& row = rows[wave - 1];
    // The order here is that of `Stack`, not of `Row`: layer comes before type. Wave 1 has 20 in
    // the table and sends 15. Its delay stays at 38.4, so the wave is also over sooner.
    Stack stack{row.layer, row.type, row.pool, round_up(row.amount * 0.75), row.delay};
    // The layer codes are compared as numbers, so these limits depend on their order. Each step
    // rounds up before the next one, which is not the same as one cut at the end: a 7 that takes
    // all three steps becomes 6, 5 and then 3, while a single cut would leave 2. Rounding up also
    // keeps a lone flonk from vanishing.
    if (row.layer > black) stack.amount = round_up(stack.amount * 0.75);
    if (row.layer > brick) {
        stack.amount = round_up(stack.amount * 0.5);
        // Half as many at 1.3 times the distance: the stack still takes only about 0.65 of the
        // time it would have taken.
        stack.delay *= 1.3;
    }
    return stack;
}
