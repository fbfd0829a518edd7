/*
 * Asks one question with two answers and does the deed on yes. ask opens the panel and then writes
 * its Asked; the two buttons already sit on it, and yes finds the question through its own value
 * when it is drawn or tapped. The Question is kept by address and has to outlive the panel, while
 * the stake is kept as finished text.
 */
#include "screens/question.h"

#include "career/texts.h"
#include "screens/widgets.h"

namespace {

// Its answers lie above every button that asks, so that a double press gives none.
constexpr Box panel_box = box_around({middle(whole_screen).x, 250}, 520, 240);

struct QuestionPlaces {
    Box words, no, yes;
};
// The order counts: cut_bottom takes the answers off rest, and what remains becomes the place of
// the words.
constexpr QuestionPlaces at = [] {
    Box rest = inside_panel(panel_box);
    const Grid answers{cut_bottom(rest, 66, 12), 2, 1, 24};
    return QuestionPlaces{rest, answers.cell(0), answers.cell(1)};
}();

struct Asked {
    const Question* question = nullptr;
    std::string stake;
};

const Asked& asked_on(const Game& g, const Instance& button) { return own<Asked>(*g.find(button.value)); }

void agree(Game& g, Instance& button) {
    // Fetched before close_menu, because asked_on needs the panel that is about to be closed.
    const Event deed = asked_on(g, button).question->deed;
    close_menu(g, button);
    deed(g, button);
}

void draw_yes(const Game& g, const Instance& it, Canvas& canvas) {
    const Question& question = *asked_on(g, it).question;
    draw_button(canvas, it, Plate::berry, {question.icon, text(g, question.yes)});
}

const Kind Yes_Button{.name = "Yes_Button", .parent = &Button, .tap = agree, .draw = draw_yes};
const Kind No_Button =
    button("No_Button", {.text = "rather_not", .icon = &Back_Icon, .plate = Plate::leaf}, close_menu);

// Runs while the panel is being created, when Asked is still empty, so nothing here may look at
// the question.
void furnish(Game& g, Instance& panel) {
    fill(panel, panel_box);
    put_on(g, panel, No_Button, at.no);
    put_on(g, panel, Yes_Button, at.yes);
}

void draw(const Game& g, const Instance& panel, Canvas& canvas) {
    const Asked& asked = own<Asked>(panel);
    draw_panel(canvas, panel_box, text(g, asked.question->text));
    draw_plate(canvas, Plate::paper, at.words);
    write_in(canvas, asked.stake, shrunk(at.words, 14, 6), on_paper(Letters::medium, Align::centre));
}

const Kind Question_Panel{.name = "Question_Panel", .parent = &Panel, .create = furnish, .draw = draw};

}  // namespace

void ask(Game& g, const Question& question, const std::string& value) {
    g.menu = &Widget;
    open_menu(g, Question_Panel);
    // The panel exists only after open_menu, so it is filled here. A question with the text "sell"
    // takes its stake from the key "sell_desc", with value put into it.
    own<Asked>(*g.first(Question_Panel)) = {&question,
                                            text(g, std::string(question.text) + "_desc", {value})};
}
