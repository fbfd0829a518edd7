// One table names every value of a career in all three forms; writing and reading are loops over it.
#include "career/formats.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <functional>
#include <map>
#include <nlohmann/json.hpp>
#include <span>

namespace {

using Values = std::span<double>;
using Names = std::vector<std::string>;

struct Series {
    std::string key;      // in the career file, where the number of the value follows; "" is not kept there
    int first;            // that number of its first value; `single` has none
    std::string old_key;  // in the old files; # stands for the number
    Values values;
    int in_file1 = 0, in_file3 = 0, essential = 0;  // how many of them the old files hold
    Names old_names = {};                           // in place of numbers
};
constexpr int single = -1;

// The order in which the career file names the families. It is not that of the tower kinds.
constexpr std::array unlock_order = {
    Family::DM, Family::TS, Family::BM, Family::SnM, Family::NM, Family::BC,  Family::MS,  Family::CT,
    Family::GG, Family::IM, Family::MB, Family::ME,  Family::MA, Family::BCh, Family::MAp, Family::MAl,
    Family::MV, Family::BT, Family::DG, Family::ML,  Family::HP, Family::SF,  Family::PM,  Family::SuM};
static_assert(unlock_order.size() == families.size(), "Each family is saved once");

// The last line of the career's file: one that lacks it was cut.
constexpr const char* last_line = "trophies";

// In the order of the career's file. What a file lacks keeps its default, so a new value only needs its row,
// anywhere above the last.
std::vector<Series> everything(Career& c) {
    const Names agents = {"angrysquirrel", "flonkburybush", "sprinkler", "monkeynurse", "bananamobile"};
    std::vector<Series> all = {
        {"XP", single, "XP", {&c.XP, 1}, 1, 1, 1},
        {"QV", single, "QV", {&c.QV, 1}, 1, 1, 1},
        {"monkeymoney", single, "monkeymoney", {&c.monkeymoney, 1}, 1, 1, 1},
        {"rank", single, "rank", {&c.rank, 1}, 1, 1, 1},
        {"criteria", single, "criteria", {&c.criteria, 1}, 1, 1, 1},
        {"trackmilestone", 1, "tr#", c.milestone.values, 16, 39, 16},
        {"trackimpopmilestone", 1, "tr#x", c.hardstone.values, 16, 39, 16},
        {"specialcheck", 1, "s#", c.specialmission.values, 12, 12, 12},
        {"trackbestwave", 1, "bw#", c.bestwave.values, 16, 39, 16},
        {"trackbestimpopwave", 1, "bwx#", c.besthardwave.values, 16, 39, 16},
        {"trackbestnightwave", 1, "", c.bestnightwave.values},
    };
    for (Family family : unlock_order) {
        const std::string prefix = row(family).prefix;
        all.push_back({prefix, 0, prefix + "#", c.counters[int(family) - 1], 3, 3, 3, {"L", "M", "R"}});
    }
    const Series rest[] = {
        {"Agents", 0, "#", c.agents.values, 4, 5, 3, agents},
        {"careershow", single, "careershow", {&c.careershow, 1}, 1, 1},
        {"bountycheck", 1, "b#", c.bounty.values, 12, 16},
        {"trackscore", 1, "x#", c.score.values, 16, 39},
        {"tracktime", 1, "t#", c.time.values, 16, 39},
        {"", 1, "xx#", c.xx.values, 16, 39},
        {"challengecheck", 1, "c#", c.challenge.values, 0, 6},
        {"challengecheck", 101, "c#", c.time_challenge.values, 0, 6},
        {"tracknightmaremilestone", 1, "n#", c.nightstone.values, 0, 39},
        {"goodiecheck", 1, "g#", c.goodies.values, 0, 16},
        {"bsouls", single, "bsouls", {&c.bsouls, 1}, 0, 1},
        {last_line, single, "trophies", {&c.trophies, 1}, 0, 1},
    };
    all.insert(all.end(), std::begin(rest), std::end(rest));
    return all;
}

// --- The career file: lines of `key=number` under the heading [KOVA].

// The oldest records knew 16 tracks. Those of the later tracks stand ahead of all else.
std::size_t in_place(const Series& series) {
    constexpr int oldest_tracks = 16;
    return series.in_file1 == oldest_tracks ? oldest_tracks : series.values.size();
}

void each_line(Career& career, const std::function<void(const std::string&, double&)>& visit) {
    const std::vector<Series> all = everything(career);
    auto visit_some = [&](const Series& series, std::size_t from, std::size_t to) {
        for (std::size_t i = from; i < to && !series.key.empty(); i++)
            visit(series.first == single ? series.key : series.key + std::to_string(series.first + i),
                  series.values[i]);
    };
    for (const Series& series : all) visit_some(series, in_place(series), series.values.size());
    for (const Series& series : all) visit_some(series, 0, in_place(series));
}

// The shortest digits that read back as the same number, with a point in every country.
std::string digits(double number) {
    char text[32];
    return {text, std::to_chars(text, std::end(text), number).ptr};
}

// No career comes near the largest; beyond it, sums would run over into what no file can hold.
constexpr double largest = 1e18;
bool believable(double number) { return std::fabs(number) <= largest; }

// What is written has to be read again.
double tamed(double number) { return std::isnan(number) ? 0 : std::clamp(number, -largest, largest); }

bool read_number(std::string_view text, double& number) {
    double read = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), read);
    if (error != std::errc() || end != text.data() + text.size() || !believable(read)) return false;
    number = read;
    return true;
}

std::string write_lines(Career career) {
    std::string text = "[KOVA]\n";
    each_line(career,
              [&](const std::string& key, double value) { text += key + "=" + digits(tamed(value)) + "\n"; });
    return text;
}

std::string_view trimmed(std::string_view text, std::string_view off = " \t\r") {
    const auto first = text.find_first_not_of(off), last = text.find_last_not_of(off);
    return first == text.npos ? std::string_view() : text.substr(first, last - first + 1);
}

// Another version may have written the file: lines that this one does not know are handed back as they are,
// and what is missing keeps its default.
Format::Reading read_lines(std::string_view text) {
    Format::Reading reading;
    std::map<std::string, double*, std::less<>> lines;
    each_line(reading.career, [&](const std::string& key, double& value) { lines[key] = &value; });
    constexpr std::string_view byte_order_mark = "\xef\xbb\xbf";
    if (text.starts_with(byte_order_mark)) text.remove_prefix(byte_order_mark.size());
    bool ours = false, ended = false;
    for (std::size_t start = 0, end; start < text.size(); start = end + 1) {
        end = std::min(text.find('\n', start), text.size());
        const std::string_view line = trimmed(text.substr(start, end - start));
        if (line.empty() || line[0] == ';' || line[0] == '#') continue;
        if (line[0] == '[') {
            ours = line == "[KOVA]";
            continue;
        }
        const std::size_t equals = line.find('=');
        const auto value = ours ? lines.find(trimmed(line.substr(0, equals))) : lines.end();
        if (equals == line.npos)
            reading.damaged = true;
        else if (value != lines.end() &&
                 !read_number(trimmed(line.substr(equals + 1), " \t\""), *value->second))
            reading.damaged = true;
        else if (ours && value == lines.end())
            reading.newer.append(line) += '\n';
        ended |= value != lines.end() && value->first == last_line;
    }
    reading.damaged |= !ended || text.find('\0') != text.npos;
    if (reading.damaged) reading.newer.clear();
    return reading;
}

// --- The old files: one line with a JSON object of numbers.

using Held = int Series::*;  // how many values of each series such a file holds

void each_member(Career& career, Held held, const std::function<void(const std::string&, double&)>& visit) {
    for (const Series& series : everything(career))
        for (int i = 0; i < series.*held; i++) {
            std::string key = series.old_key;
            const std::size_t place = key.find('#');
            if (place != key.npos)
                key.replace(
                    place, 1,
                    series.old_names.empty() ? std::to_string(series.first + i) : series.old_names[i]);
            visit(key, series.values[i]);
        }
}

template <Held held>
std::string write_object(Career career) {
    nlohmann::ordered_json object;
    each_member(career, held, [&](const std::string& key, double value) { object[key] = tamed(value); });
    return object.dump();
}

template <Held held>
Format::Reading read_object(std::string_view text) {
    Format::Reading reading;
    const auto object = nlohmann::json::parse(text.substr(0, text.find('\n')), nullptr, false);
    reading.damaged = !object.is_object();
    each_member(reading.career, held, [&](const std::string& key, double& value) {
        const auto member = object.find(key);
        if (member == object.end()) return;
        if (member->is_number() && believable(member->template get<double>()))
            value = member->template get<double>();
        else
            reading.damaged = true;
    });
    return reading;
}

}  // namespace

std::string with_newer_lines(std::string bettersave, const std::string& newer) {
    return bettersave.insert(bettersave.rfind(last_line), newer);
}

const Format bettersave{"bettersave.sav", write_lines, read_lines};
const Format file3{"file3.sav", write_object<&Series::in_file3>, read_object<&Series::in_file3>};
const Format file1{"file1.sav", write_object<&Series::in_file1>, read_object<&Series::in_file1>};
const Format file1_essentials{file1.file, write_object<&Series::essential>, file1.read};
