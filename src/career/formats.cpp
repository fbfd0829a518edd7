// One table names every value of a career in all three forms; writing and reading are loops over it.
#include "career/formats.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <functional>
#include <map>
#include <nlohmann/json.hpp>
#include <set>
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

std::vector<Series> everything(Career& c) {
    const Names agents = {"angrysquirrel", "flonkburybush", "sprinkler", "monkeynurse", "bananamobile"};
    std::vector<Series> all = {
        {"XP", single, "XP", {&c.XP, 1}, 1, 1, 1},
        {"QV", single, "QV", {&c.QV, 1}, 1, 1, 1},
        {"monkeymoney", single, "monkeymoney", {&c.monkeymoney, 1}, 1, 1, 1},
        {"rank", single, "rank", {&c.rank, 1}, 1, 1, 1},
        {"criteria", single, "criteria", {&c.criteria, 1}, 1, 1, 1},
        {"careershow", single, "careershow", {&c.careershow, 1}, 1, 1},
        {"bsouls", single, "bsouls", {&c.bsouls, 1}, 0, 1},
        {"trophies", single, "trophies", {&c.trophies, 1}, 0, 1},
        {"trackmilestone", 1, "tr#", c.milestone.values, 16, 39, 16},
        {"trackimpopmilestone", 1, "tr#x", c.hardstone.values, 16, 39, 16},
        {"tracknightmaremilestone", 1, "n#", c.nightstone.values, 0, 39},
        {"trackbestwave", 1, "bw#", c.bestwave.values, 16, 39, 16},
        {"trackbestimpopwave", 1, "bwx#", c.besthardwave.values, 16, 39, 16},
        {"trackbestnightwave", 1, "", c.bestnightwave.values},
        {"trackscore", 1, "x#", c.score.values, 16, 39},
        {"tracktime", 1, "t#", c.time.values, 16, 39},
        {"", 1, "xx#", c.xx.values, 16, 39},
        {"specialcheck", 1, "s#", c.specialmission.values, 12, 12, 12},
        {"bountycheck", 1, "b#", c.bounty.values, 12, 16},
        {"challengecheck", 1, "c#", c.challenge.values, 0, 6},
        {"challengecheck", 101, "c#", c.time_challenge.values, 0, 6},
        {"goodiecheck", 1, "g#", c.goodies.values, 0, 16},
        {"Agents", 0, "#", c.agents.values, 4, 5, 3, agents},
    };
    for (Family family : unlock_order) {
        const std::string prefix = row(family).prefix;
        all.push_back({prefix, 0, prefix + "#", c.counters[int(family) - 1], 3, 3, 3, {"L", "M", "R"}});
    }
    return all;
}

// --- The career file: lines of `key=number` under the heading [KOVA].

struct Block {
    const char* key;
    int first = single, last = single;
};
constexpr const char* unlocks = nullptr;  // stands for the counters of all families

// The order of its lines: the tracks from 17 on come before the first sixteen.
constexpr Block order[] = {
    {"trackmilestone", 17, 39},
    {"trackimpopmilestone", 17, 39},
    {"trackbestwave", 17, 39},
    {"trackbestimpopwave", 17, 39},
    {"trackscore", 17, 39},
    {"tracktime", 17, 39},
    {"XP"},
    {"QV"},
    {"monkeymoney"},
    {"rank"},
    {"criteria"},
    {"trackmilestone", 1, 16},
    {"trackimpopmilestone", 1, 16},
    {"specialcheck", 1, 12},
    {"trackbestwave", 1, 16},
    {"trackbestimpopwave", 1, 16},
    {"trackbestnightwave", 1, 39},
    {unlocks, 0, 2},
    {"Agents", 0, 4},
    {"careershow"},
    {"bountycheck", 1, 16},
    {"trackscore", 1, 16},
    {"tracktime", 1, 16},
    {"challengecheck", 1, 6},
    {"challengecheck", 101, 106},
    {"tracknightmaremilestone", 1, 39},
    {"goodiecheck", 1, 16},
    {"bsouls"},
    {"trophies"},
};

// Every line's key with its value, by name.
std::map<std::string, double*, std::less<>> lines_of(Career& career) {
    std::map<std::string, double*, std::less<>> lines;
    for (const Series& series : everything(career))
        for (std::size_t i = 0; i < series.values.size() && !series.key.empty(); i++)
            lines[series.first == single ? series.key : series.key + std::to_string(series.first + i)] =
                &series.values[i];
    return lines;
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
    const auto lines = lines_of(career);
    std::string text = "[KOVA]\n";
    auto write = [&](const std::string& key) { text += key + "=" + digits(tamed(*lines.at(key))) + "\n"; };
    auto write_block = [&](const std::string& key, const Block& block) {
        for (int i = block.first; i <= block.last; i++) write(key + std::to_string(i));
    };
    for (const Block& block : order) {
        if (block.key == unlocks)
            for (Family family : unlock_order) write_block(row(family).prefix, block);
        else if (block.first == single)
            write(block.key);
        else
            write_block(block.key, block);
    }
    return text;
}

std::string_view trimmed(std::string_view text, std::string_view off = " \t\r") {
    const auto first = text.find_first_not_of(off), last = text.find_last_not_of(off);
    return first == text.npos ? std::string_view() : text.substr(first, last - first + 1);
}

// Keys that the game does not know are passed over: another version may have written them. One that
// is missing keeps its default, but the file may have been cut.
Format::Reading read_lines(std::string_view text) {
    Format::Reading reading;
    const auto lines = lines_of(reading.career);
    constexpr std::string_view byte_order_mark = "\xef\xbb\xbf";
    if (text.starts_with(byte_order_mark)) text.remove_prefix(byte_order_mark.size());
    std::set<const double*> found;
    bool ours = false;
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
        if (value != lines.end()) found.insert(value->second);
    }
    reading.damaged |= found.size() < lines.size() || text.find('\0') != text.npos;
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

const Format bettersave{"bettersave.sav", write_lines, read_lines};
const Format file3{"file3.sav", write_object<&Series::in_file3>, read_object<&Series::in_file3>};
const Format file1{"file1.sav", write_object<&Series::in_file1>, read_object<&Series::in_file1>};
const Format file1_essentials{file1.file, write_object<&Series::essential>, file1.read};
