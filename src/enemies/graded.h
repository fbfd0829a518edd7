// Armour by grades: the layer code is a rank that makes a flonk larger, faster and stronger. Most of them
// attack towers, and none leaves without a farewell.
#pragma once
#include "enemies/heavy_hits.h"
#include "enemies/illnesses.h"

struct ByGrade {
    double base = 0, each = 0;
    double at(double grade) const { return base + each * grade; }
};

struct GradedRow {
    double bigflonk;
    double armour = 0;  // until its creator says otherwise
    struct {
        ByGrade armour;                   // before the run's own factor
        std::vector<double> grades = {};  // if not all; the others keep what they were given
    } cap;
    struct {
        double steady = 0;  // whatever the run's own factor
        ByGrade hurried = {};
        Hindered hindered = {.stunned = 0.3, .distracted = -0.5};
    } speed = {};
    struct {
        const Sprite& sprite;
        ByGrade frame = {-1, 1};
        ByGrade scale = {1};
    } look;

    Guard guard = Guard::none;
    bool absorbs = false;  // all that a shot has in it, up to a limit
    struct {
        Period first = {}, then = {60, Period::next_frame};
        double points = 1;
    } corrodes = {};

    struct {
        Event run = nullptr;
        double first = 1, every = 0, up_to = 0;  // frames, and so many more by chance
    } attack = {};
    struct {
        Event run;
        bool always = false;  // also when it was not its armour that gave out
    } farewell;
    HeavyHit heavy = {};
};

Kind graded(const char* name, const GradedRow&);

// --- for those that have such armour but get about in their own way

extern const Kind Graded_Flonk;  // the parent that brings contacts, illnesses, attack and farewell
void begin_graded(Game&, Instance& flonk);
void hold_graded_armour(const Game&, Instance& flonk);
const Intake& intake_of(const GradedRow&);
