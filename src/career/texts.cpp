#include "career/texts.h"

#include "core/game.h"
#include "runtime/assets.h"

#include <filesystem>
#include <fstream>
#include <functional>
#include <map>
#include <nlohmann/json.hpp>

namespace fs = std::filesystem;

namespace {

using Table = std::map<std::string, std::string, std::less<>>;

// "tack_0": ["Faster Shooter", "what it does", "130$"] stands for three texts.
void add(Table& table, const std::string& key, const nlohmann::json& value) {
    if (!value.is_array()) {
        table[key] = value.get<std::string>();
        return;
    }
    table[key] = value.at(0);
    table[key + "_desc"] = value.at(1);
    table[key + "_cost"] = value.at(2);
}

Table read_language(const fs::path& folder) {
    Table table;
    for (const auto& file : fs::directory_iterator(folder)) try {
            std::ifstream in(file.path());
            const auto texts = nlohmann::json::parse(in);
            for (const auto& [key, value] : texts.items()) add(table, key, value);
        } catch (const nlohmann::json::exception& fault) {
            throw std::runtime_error(file.path().string() + ": " + fault.what());
        }
    return table;
}

const Table& language_table(std::string_view language) {
    static const Table none;
    static const auto languages = [] {
        std::map<std::string, Table, std::less<>> all;
        for (const auto& folder : fs::directory_iterator(assets() / "texts"))
            all[folder.path().filename()] = read_language(folder);
        return all;
    }();
    const auto found = languages.find(language);
    return found == languages.end() ? none : found->second;
}

const std::string* find(std::string_view language, std::string_view key) {
    const Table& table = language_table(language);
    const auto found = table.find(key);
    return found == table.end() ? nullptr : &found->second;
}

}  // namespace

const std::string& get_txt(std::string_view language, std::string_view key) {
    static const std::string missing = "not found";
    const std::string* found = find(language, key);
    return found ? *found : missing;
}

const std::string& text(const Game& g, std::string_view key) {
    const std::string* found = find(g.settings.language, key);
    return found ? *found : get_txt("en", key);
}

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
