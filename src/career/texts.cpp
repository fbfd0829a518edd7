/*
 * Reads the texts of all languages from the assets at the first lookup and answers from memory
 * afterwards. Each language has two tables, one for upgrades.json and one for its other files. The
 * lookups pass null along for a missing key until or_not_found turns it into a fixed text. The
 * returned references point into static tables and stay valid while the program runs.
 */
#include "career/texts.h"

#include "core/game.h"
#include "runtime/assets.h"

#include <filesystem>
#include <fstream>
#include <map>
#include <nlohmann/json.hpp>

namespace fs = std::filesystem;

namespace {

using Table = std::map<std::string, std::string, std::less<>>;

// "tack_0": ["Faster Shooter", "what it does", "130$"] stands for three texts.
void add(Table& table, const std::string& key, const nlohmann::json& value) {
    // A plain string is one text. Any other value that is no array makes get throw, and read_file
    // adds the path to the message.
    if (!value.is_array()) {
        table[key] = value.get<std::string>();
        return;
    }
    if (value.size() != 3) throw std::runtime_error(key + " needs a name, what it does and a price");
    table[key] = value.at(0);
    table[key + "_desc"] = value.at(1);
    table[key + "_cost"] = value.at(2);
}

// A key that comes again in a later file of the same table replaces the earlier text. A file that
// cannot be opened fails in the parser and is reported in the same way.
void read_file(const fs::path& path, Table& table) {
    try {
        const auto texts = nlohmann::json::parse(std::ifstream(path));
        for (const auto& [key, value] : texts.items()) add(table, key, value);
    } catch (const std::exception& fault) {
        throw std::runtime_error(path.string() + ": " + fault.what());
    }
}

struct Language {
    Table upgrades, others;
};

Language read_language(const fs::path& folder) {
    Language read;
    for (const auto& file : files_in(folder, ".json"))
        read_file(file, file.stem() == "upgrades" ? read.upgrades : read.others);
    return read;
}

const Language& language_named(std::string_view code) {
    static const Language none;
    // All languages are read together, so a broken file in one of them throws even when another is
    // asked for. An unknown code gets the empty language, where every key is missing.
    static const auto languages = [] {
        std::map<std::string, Language, std::less<>> all;
        for (const auto& folder : files_in(assets() / "texts", ""))
            all[folder.filename()] = read_language(folder);
        return all;
    }();
    const auto found = languages.find(code);
    return found == languages.end() ? none : found->second;
}

const std::string* find(const Table& table, std::string_view key) {
    const auto found = table.find(key);
    return found == table.end() ? nullptr : &found->second;
}

const std::string* find(const Language& language, std::string_view key) {
    const std::string* found = find(language.others, key);
    return found ? found : find(language.upgrades, key);
}

const std::string& or_not_found(const std::string* found) {
    static const std::string missing = "not found";
    return found ? *found : missing;
}

}  // namespace

// Neither the other files nor English are consulted here.
const std::string& get_txt(std::string_view language, std::string_view key) {
    return or_not_found(find(language_named(language).upgrades, key));
}

bool has_text(std::string_view language, std::string_view key) { return find(language_named(language), key); }

const std::string& text(const Game& g, std::string_view key) {
    const std::string* found = find(language_named(g.settings.language), key);
    return or_not_found(found ? found : find(language_named("en"), key));
}

// "Wave {} of {}" with 3 and 40 becomes "Wave 3 of {}", then "Wave 3 of 40". The search goes on
// behind the inserted value, so a {} inside a value stays as it is. Surplus values are dropped,
// and surplus {} remain.
std::string text(const Game& g, std::string_view key, std::initializer_list<std::string> values) {
    std::string filled = text(g, key);
    std::size_t place = 0;
    for (const std::string& value : values) {
        place = filled.find("{}", place);
        if (place == filled.npos) break;
        filled.replace(place, 2, value);
        place += value.size();
    }
    return filled;
}
