#include "advice.h"

#include "verdicts.h"

#include <map>

namespace {

// Only for courses that common sense does not win in a few tries. Advice need not win as it stands: he goes
// on learning from there.
// clang-format off
const std::map<std::string, Habits> table = {
};
// clang-format on

}  // namespace

std::optional<Habits> advice_for(const Course& course) {
    const auto found = table.find(course.title());
    return found == table.end() ? std::nullopt : std::optional(found->second);
}

std::string as_advice(const Course& course, const Habits& habits) {
    const Habits plain;
    std::string row;
    auto add = [&](const char* column, const std::string& value) {
        row += (row.empty() ? "." : ", .") + (column + (" = " + value));
    };
    auto number = [&](const char* column, auto Habits::*it) {
        if (habits.*it != plain.*it) add(column, line("%g", 1.0 * habits.*it));
    };
    auto list = [&](const char* column, const auto& all, auto words) {
        std::string text;
        for (const auto& it : all) text += (text.empty() ? "" : ", ") + words(it);
        if (!text.empty()) add(column, '{' + text + '}');
    };
    number("patience", &Habits::patience), number("variety", &Habits::variety);
    number("daring", &Habits::daring), number("haste", &Habits::haste), number("whims", &Habits::whims);
    number("padding", &Habits::padding), number("awe", &Habits::awe), number("hulls", &Habits::hulls);
    number("focus", &Habits::focus), number("resolve", &Habits::resolve), number("thrift", &Habits::thrift),
        number("overtime", &Habits::overtime), number("agents", &Habits::agents);
    list("dreads", habits.dreads, [](int wave) { return std::to_string(wave); });
    list("projects", habits.projects,
         [](const Project& it) { return line("{%d, \"%s\"}", it.wave, it.tier.c_str()); });
    return "{\"" + course.title() + "\", {" + row + "}},";
}
