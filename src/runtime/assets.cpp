/*
 * Works out once, at the first request, which folder holds the game's data, and builds the asset
 * and font paths on it. It also lists the contents of a folder in a fixed order.
 */
#include "runtime/assets.h"

#include <algorithm>

namespace fs = std::filesystem;

namespace {

fs::path find_home() {
    std::error_code error;
    // If the link cannot be read, the path is empty and the later ones become relative to the
    // working directory.
    const fs::path beside = fs::read_symlink("/proc/self/exe", error).parent_path();
    const fs::path installed = beside.parent_path() / "share/games/flonkfall";
    // Assets beside the program win. Without them, a program in /usr/bin uses
    // /usr/share/games/flonkfall if that exists, and otherwise its own folder after all.
    return !fs::exists(beside / "assets", error) && fs::exists(installed, error) ? installed : beside;
}

const fs::path& home() {
    static const fs::path found = find_home();
    return found;
}

}  // namespace

fs::path assets() { return home() / "assets"; }
fs::path font_file() { return home() / "font.otf"; }

std::vector<fs::path> files_in(const fs::path& folder, std::string_view ending) {
    std::vector<fs::path> found;
    for (const fs::directory_entry& entry : fs::directory_iterator(folder)) {
        const bool fits = ending.empty() ? entry.is_directory() : entry.path().extension() == ending;
        if (fits && !entry.path().filename().string().starts_with('.')) found.push_back(entry);
    }
    // A directory iterator promises no order, so the sort makes the list the same on every
    // machine.
    std::ranges::sort(found);
    return found;
}
