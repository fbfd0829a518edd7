#include "career/saves.h"

#include "career/progress.h"
#include "core/game.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <fcntl.h>
#include <fstream>
#include <nlohmann/json.hpp>
#include <optional>
#include <sys/file.h>
#include <unistd.h>
#include <utility>

namespace fs = std::filesystem;

namespace {

// An empty file is read like any other.
std::optional<std::string> read_file(const fs::path& path) {
    std::error_code error;
    const auto size = fs::file_size(path, error);
    if (error) return std::nullopt;
    std::string text(size, '\0');
    if (!std::ifstream(path, std::ios::binary).read(text.data(), std::ssize(text))) return std::nullopt;
    return text;
}

bool write_through(const fs::path& path, const std::string& text) {
    std::FILE* file = std::fopen(path.c_str(), "wb");
    if (!file) return false;
    const bool written = std::fwrite(text.data(), 1, text.size(), file) == text.size() &&
                         std::fflush(file) == 0 && fsync(fileno(file)) == 0;
    return std::fclose(file) == 0 && written;
}

// While it lasts, no other game writes in this folder.
class FolderHeld {
public:
    explicit FolderHeld(const fs::path& folder) : handle(open(folder.c_str(), O_RDONLY | O_CLOEXEC)) {
        if (handle >= 0) flock(handle, LOCK_EX);
    }
    FolderHeld(const FolderHeld&) = delete;
    ~FolderHeld() {
        if (handle >= 0) close(handle);
    }

    // The new name of a file is only safe once its folder has reached the disk too. In passing nobody waits
    // for that: until then the old file is safe.
    bool replace(const fs::path& path, const std::string& text, bool in_passing = false) const {
        const fs::path fresh = path.string() + ".new";
        std::error_code error;
        if (write_through(fresh, text) && read_file(fresh) == text) {
            fs::rename(fresh, path, error);
            if (!error && !in_passing && handle >= 0) fsync(handle);
            return !error;
        }
        fs::remove(fresh, error);
        return false;
    }

    // Keeps a text beside its file under a name of its own, where the next save will not touch it.
    bool set_aside(const fs::path& path, const char* as, const std::string& text) const {
        std::error_code error;
        int copy = 1;
        auto aside = [&] { return fs::path(path.string() + as + std::to_string(copy)); };
        while (fs::exists(aside(), error)) copy++;
        return replace(aside(), text);
    }

private:
    int handle;
};

// Where that cannot be told, it may well be there.
bool may_exist(const fs::path& path) {
    std::error_code error;
    return fs::status(path, error).type() != fs::file_type::not_found;
}

bool set_damaged_aside(const fs::path& path, const std::string& text) {
    return FolderHeld(path.parent_path()).set_aside(path, ".damaged", text);
}

// A link stays a link: what it leads to is read and replaced.
fs::path behind_links(fs::path path) {
    constexpr int most = 40;  // they may go round in a circle
    std::error_code error;
    for (int link = 0; link < most && fs::is_symlink(path, error); link++)
        path = path.parent_path() / fs::read_symlink(path, error);
    return path;
}

fs::path career_folder(const Game& g) { return g.settings.saves.empty() ? g.saves.folder : g.settings.saves; }

fs::path file_of(const Game& g, const Format& format) { return behind_links(career_folder(g) / format.file); }

// It is missing where a drive is.
bool has_folder(const Game& g) {
    std::error_code error;
    return fs::is_directory(file_of(g, bettersave).parent_path(), error);
}

bool is_untold(const Game& g, std::string_view news) { return std::ranges::count(g.news, news) > 0; }

void tell(Game& g, const char* news) {
    if (!is_untold(g, news)) g.news.push_back(news);
}

// What happened once and would never be told again. Whatever still holds at the next start is noticed there.
constexpr const char* lasting_news[] = {"career_damaged", "career_changed", "career_not_saved",
                                        "settings_damaged"};

// Its name says all, for a full disk has room for an empty file.
fs::path note_of(const Game& g, const char* news) {
    return fs::path(g.saves.folder) / (std::string(news) + ".news");
}

// The newest file that there is; without any, a new career.
void load_career(Game& g) {
    g.career = {};
    g.saves.newer.clear();
    g.saves.loaded = true;
    for (const Format* format : {&bettersave, &file3, &file1})
        if (scr_save_check(g, *format)) return scr_load(g, *format);
}

template <class Visit>
void each_setting(Settings& settings, Visit visit) {
    visit("language", settings.language);
    visit("music", settings.music);
    visit("effects", settings.effects);
    visit("fullscreen", settings.fullscreen);
    visit("saves", settings.saves);
}

fs::path settings_file(const Game& g) { return behind_links(fs::path(g.saves.folder) / "settings.json"); }

// They may say where the career lies, so their loss is told.
void load_settings(Game& g) {
    if (!may_exist(settings_file(g))) return;
    const auto text = read_file(settings_file(g));
    const auto file = nlohmann::json::parse(text.value_or(""), nullptr, false);
    bool damaged = !file.is_object();
    each_setting(g.settings, [&](const char* name, auto& setting) {
        const auto found = file.find(name);
        if (found == file.end()) return;
        if (found->type() == nlohmann::json(setting).type())
            found->get_to(setting);
        else
            damaged = true;
    });
    if (!damaged) return;
    if (text && set_damaged_aside(settings_file(g), *text)) save_settings(g);
    tell(g, "settings_damaged");
}

// Another game may have written the file since. Who has earned nothing leaves it alone. Else the career with
// more experience, which nothing takes away, goes on in both, and the other one is kept beside it. That waits
// until the run has ended. In passing, what is written already is only tried again on a disk that refused it.
bool write_career(Game& g, const Career& career, bool in_passing = false) {
    const fs::path path = file_of(g, bettersave);
    const std::string known = bettersave.write(career), text = with_newer_lines(known, g.saves.newer);
    const bool idle = bettersave.write(bettersave.read(g.saves.seen.value_or("")).career) == known;
    const FolderHeld folder(path.parent_path());
    const auto there = read_file(path);
    const bool changed = may_exist(path) ? !there || there != g.saves.seen : in_passing && g.saves.seen;
    if (idle && (changed || (in_passing && !g.saves.refused))) return true;
    if (changed && (!there || in_passing)) return false;
    if (changed) {
        const Format::Reading other = bettersave.read(*there);
        const bool yields = !other.damaged && other.career.XP > career.XP;
        if (!folder.set_aside(path, ".other", yields ? text : *there)) return false;
        g.saves.seen = there;
        tell(g, "career_changed");
        if (yields) {
            g.before = g.career = other.career;
            g.saves.newer = other.newer;
            return true;
        }
    }
    if (!folder.replace(path, text, in_passing)) return false;
    g.saves.seen = text;
    return true;
}

void withdraw_complaint(Game& g) {
    if (std::exchange(g.saves.refused, false))
        std::erase_if(g.news, [](std::string_view news) { return news == "career_not_saved"; });
}

// The title shows what the file holds.
bool has_what_to_save(const Game& g) {
    return g.saves.refused || !g.room || std::string_view(g.room->name) != "Start_Screen";
}

}  // namespace

bool write_safely(const fs::path& path, const std::string& text) {
    return FolderHeld(path.parent_path()).replace(path, text);
}

bool scr_save(Game& g, const Format& format) {
    if (!g.saves.loaded) return false;
    return &format == &bettersave ? write_career(g, g.career)
                                  : write_safely(file_of(g, format), format.write(g.career));
}

bool scr_save_check(const Game& g, const Format& format) {
    return !g.saves.folder.empty() && may_exist(file_of(g, format));
}

// What a damaged file still tells is kept, and so is the file itself.
void scr_load(Game& g, const Format& format) {
    if (!scr_save_check(g, format)) return;
    const auto text = read_file(file_of(g, format));
    const Format::Reading reading = text ? format.read(*text) : Format::Reading{{}, true};
    g.career = reading.career;
    g.saves.newer = reading.newer;
    if (&format == &bettersave) g.saves.seen = text;
    if (!reading.damaged) return;
    g.saves.loaded = text && set_damaged_aside(file_of(g, format), *text);
    tell(g, g.saves.loaded ? "career_damaged" : "career_unreadable");
    save_career(g);
}

bool just_in_case(Game& g) { return scr_save(g, file1_essentials); }

void scr_save_cleanup(const Game& g) {
    std::error_code error;
    if (scr_save_check(g, file1)) fs::remove(file_of(g, file1), error);
}

void open_saves(Game& g, const fs::path& usual) {
    const char* chosen = std::getenv("FLONKFALL_SAVES");
    g.saves.folder = chosen && *chosen ? fs::path(chosen) : usual;
    if (g.saves.folder.empty()) return tell(g, "career_no_folder");
    std::error_code error;
    fs::create_directories(g.saves.folder, error);
    recall_news(g);
    load_settings(g);
    load_career(g);
    if (g.saves.loaded && !has_folder(g)) tell(g, "career_no_folder");
}

void note_untold_news(const Game& g) {
    for (const char* news : lasting_news)
        if (!g.saves.folder.empty() && is_untold(g, news)) write_through(note_of(g, news), "");
}

void recall_news(Game& g) {
    std::error_code error;
    for (const char* news : lasting_news)
        if (!g.saves.folder.empty() && fs::remove(note_of(g, news), error)) tell(g, news);
}

bool save_career(Game& g) {
    const bool saved = scr_save(g);
    if (saved) withdraw_complaint(g);
    g.saves.refused = !saved && g.saves.loaded;
    if (g.saves.refused) tell(g, has_folder(g) ? "career_not_saved" : "career_no_folder");
    return saved;
}

bool save_settings(Game& g) {
    if (g.saves.folder.empty()) return false;
    nlohmann::ordered_json file;
    each_setting(g.settings, [&](const char* name, const auto& setting) { file[name] = setting; });
    return write_safely(settings_file(g), file.dump(4) + "\n");
}

void enter_title(Game& g) {
    if (finish_run(g)) load_career(g);
}

void leave_game(Game& g) {
    if (has_what_to_save(g)) finish_run(g);
    note_untold_news(g);
}

void save_in_passing(Game& g) {
    if (g.saves.loaded && has_what_to_save(g) && write_career(g, career_after(g), true))
        withdraw_complaint(g);
}
