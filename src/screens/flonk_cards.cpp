/*
 * Draws the picture of a group into a box, and runs the card that introduces a newcomer. Both go
 * through `look_of`, which picks the picture and its frame, and `draw_guest`, which scales it. The
 * card places itself and starts its timer when it is created; each step then hides it, and winds
 * the timer up again, while a panel at the end of a run is open. It goes when the timer ends or at
 * a press.
 */
#include "screens/flonk_cards.h"

#include "bosses/boss.h"
#include "career/texts.h"
#include "core/kinds.h"
#include "core/look.h"
#include "core/panels.h"
#include "enemies/graded.h"
#include "enemies/wrappers.h"
#include "screens/run_places.h"
#include "screens/widgets.h"
#include "spawner/waves.h"

#include <algorithm>

namespace {

constexpr double card_width = 460, card_height = 128;
constexpr double card_time = 8;  // seconds, at whatever speed the game runs
constexpr double picture_width = 124, guest_width = 96, guest_height = 70;

// A picture and its frame.
std::pair<const Sprite*, double> look_of(const Group& it) {
    // The order of the tests decides: graded kinds, bosses, other kinds with their own sprite, and
    // only without a kind the codes of type and layer. The frame is held within the sprite: 6.7 in
    // a sprite of 5 frames gives 4.
    if (const GradedRow* graded = it.kind ? find_row<GradedRow>(*it.kind) : nullptr)
        return {&graded->look.sprite,
                std::clamp(std::floor(graded->look.frame.at(it.layer)), 0., graded->look.sprite.frames - 1.)};
    if (const BossRow* boss = it.kind ? find_row<BossRow>(*it.kind) : nullptr)
        return {&boss->sprite, boss->frame};
    if (it.kind) return {it.kind->sprite, 0};
    if (it.type == variant::super_shielded) return super_shield_look(it.layer);
    // Below the blimps the type is itself the frame; a blimp shows frame 0 and changes its whole
    // sprite for a shield.
    if (!is_blimp(it.layer)) return {layer_row(it.layer)->sprite, it.type};
    return {it.type == variant::shielded ? shielded_blimp_look(it.layer) : layer_row(it.layer)->sprite, 0};
}

void draw_newcomer(const Game& g, const Instance& it, Canvas& canvas) {
    const SenderRow* rules = rules_of_run(g);
    // A sender may have no cards at all, or none for this wave; then nothing is drawn.
    const Card* shown = rules && rules->card ? rules->card(which(it)) : nullptr;
    if (!shown) return;
    const Card& card = *shown;
    const Box box = box_of(canvas, it), paper = shrunk(box, 10);
    draw_plate(canvas, Plate::board, box);
    draw_plate(canvas, Plate::paper, paper);
    draw_guest(canvas, {0, 1, card.type, card.layer, 0, brimful, card.kind},
               box_around({paper.x + picture_width / 2, middle(paper).y}, guest_width, guest_height));
    const double left = paper.x + picture_width, width = paper.width - picture_width - 10;
    write_in(canvas, text(g, card.text), {left, paper.y + 6, width, 36}, on_paper(Letters::large));
    write_in(canvas, text(g, std::string(card.text) + "_desc"),
             {left, paper.y + 42, width, paper.height - 50}, on_paper(Letters::medium));
}

// It comes to rest at the lower edge of the field, where it hides the least.
void show(Game& g, Instance& card) {
    // Added rather than set, so that a card created away from `panel_rest` keeps its distance from
    // it.
    card.y += places::below.y - card_height / 2 - 6 - panel_rest.y;
    card.xscale = card_width;
    card.yscale = card_height;
    g.set(card, 0, card_time * g.room_speed);
}

// It never lies on the buttons of a panel that waits for an answer, but comes after it.
void make_way(Game& g, Instance& card) {
    card.visible = g.count(Victory) + g.count(Failure) + g.count(Freeplay_Ask) == 0;
    // Wound up at each step while hidden, so the time cannot run out unseen and starts in full
    // afterwards.
    if (!card.visible) g.set(card, 0, card_time * g.room_speed);
}

void put_away(Game& g, Instance& card) {
    // A press while it is hidden is meant for something else and must not cost the player the
    // card.
    if (card.visible) g.destroy(card);
}

}  // namespace

void draw_guest(Canvas& canvas, double layer, double type, const Box& box) {
    // The two codes change places here, as a Group lists its type before its layer.
    draw_guest(canvas, {0, 1, type, layer}, box);
}

void draw_guest(Canvas& canvas, const Group& group, const Box& box) {
    const auto [look, frame] = look_of(group);
    if (!look) return;
    // The smaller ratio lets the whole picture in: 48 by 70 in a box of 96 by 70 gives 1, not 2.
    const double scale = std::min(box.width / look->width, box.height / look->height);
    canvas.sprite(*look, middle(box), {.frame = frame, .xscale = scale, .yscale = scale});
}

// `count` is the wave whose card it shows.
const Kind Flonks_Indicator{.name = "Flonks_Indicator",
                            .parent = &Panel,
                            .depth = -298,
                            .create = show,
                            .alarm = {end_now},
                            .step = make_way,
                            .press = take_double_press,
                            .any_press = put_away,
                            .draw = draw_newcomer};
