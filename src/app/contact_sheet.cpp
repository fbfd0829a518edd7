/*
 * Gathers the sprites that have a drawing, sorts them by group and lays them out in columns on one
 * sheet. The same layout runs three times: twice without painting, to learn the total height and
 * then the size of the sheet, and once to paint. Because of that, measuring and painting must take
 * the same steps. Afterwards look-alikes and missing pictures are told on the standard error.
 */
#include "app/contact_sheet.h"

#include "app/art.h"
#include "app/checks.h"
#include "app/paper.h"

#include <algorithm>
#include <deque>
#include <iostream>
#include <set>

namespace {

constexpr double width = 800, largest = 110, gap = 8;  // of a column, a sprite, a gap

struct Entry {
    std::string group, name;
    const Sprite* sprite;
    int frames;
};

// An empty `wanted` is found in any name and so takes everything. The sprites of the game come
// first, then drawings whose names they did not use.
std::vector<Entry> entries(const std::string& wanted) {
    std::vector<Entry> all;
    std::set<std::string> used;
    auto add = [&](const Sprite& sprite) {
        auto drawn = game_art().all().find(sprite.name);
        if (drawn == game_art().all().end() || !used.insert(sprite.name).second) return;
        // The part before the first dot, so a place that starts with "towers.svg" belongs to
        // "towers".
        std::string group = drawn->second.place.substr(0, drawn->second.place.find('.'));
        if ((group + " " + sprite.name).find(wanted) != std::string::npos)
            all.push_back({group, sprite.name, &sprite, game_art().frames(sprite.name)});
    };
    for (const Sprite* sprite : Sprite::all()) add(*sprite);
    // Entries keep pointers to these. A deque does not move its elements when it grows at the end,
    // and being static it outlasts the call.
    static std::deque<Sprite> spare;  // drawn already, but not yet in the game
    for (const auto& [name, drawn] : game_art().all())
        if (game_art().frames(name) && !used.contains(name)) add(spare.emplace_back(name.c_str(), 64, 64));
    // Stable, so that sprites of one group keep the order in which they were added.
    std::ranges::stable_sort(all, {}, &Entry::group);
    return all;
}

// Lays the entries out in lines, and the lines in columns that end at about the given height. Without a
// painter that paints it only finds out how much room that takes.
class Sheet {
public:
    Sheet(Painter& painter, double column, bool paints) : painter(painter), column(column), paints(paints) {}

    Point lay_out(const std::vector<Entry>& all) {
        std::string group;
        for (const Entry& entry : all) {
            if (entry.group != group) heading(group = entry.group);
            put(entry);
        }
        // The last line has not been counted yet; without this the sheet would end too early.
        end_line(gap);
        return {left + width, bottom};
    }

private:
    void end_line(double space) {
        y += row + space, row = 0;
        bottom = std::max(bottom, y);
    }

    void begin_line() {
        // Looked at only when a line begins, so a column may run past its height by the last line.
        // With an infinite height there is a single column.
        if (y > column) left += width, y = 0;
        x = left + gap;
    }

    void heading(const std::string& group) {
        if (row > 0) end_line(2 * gap);
        begin_line();
        if (paints) painter.text(group, {x, y}, {.letters = Letters::large, .colour = {0x223040}});
        y += 40;
    }

    void put(const Entry& entry) {
        const Sprite& sprite = *entry.sprite;
        // What one frame may take if all are to stand side by side: with 7 frames, 784 / 7 - 8 =
        // 104.
        double room = (width - 2 * gap) / entry.frames - gap;
        double shrink =
            std::min({1.0, largest / std::max(sprite.width, sprite.height), room / (1.25 * sprite.width)});
        // A quarter more than the sprite leaves a margin. One frame of 200 by 100 shrinks to 0.55,
        // so its cell is 145.5 wide and 68.75 high.
        double cell = sprite.width * shrink * 1.25 + gap, high = sprite.height * shrink * 1.25;
        Writing writing{.letters = Letters::small, .colour = {0x223040}};
        double wide = std::max(cell * entry.frames, painter.text_size(entry.name, writing).x) + gap;
        // On an empty line even an entry that is too wide stays, as a new line would give it no
        // more room.
        if (x + wide > left + width && row > 0) end_line(gap), begin_line();
        row = std::max(row, high + 20);
        if (paints) {
            painter.text(entry.name, {x, y + high}, writing);
            for (int frame = 0; frame < entry.frames; frame++) {
                Point centre{x + cell * (frame + 0.5), y + high / 2};
                // Moved from the middle of the cell to the sprite's origin, so that the picture is
                // centred wherever its origin lies. An origin of 0.5 moves nothing.
                painter.sprite(sprite,
                               {centre.x + (sprite.origin_x - 0.5) * sprite.width * shrink,
                                centre.y + (sprite.origin_y - 0.5) * sprite.height * shrink},
                               {.frame = double(frame), .xscale = shrink, .yscale = shrink});
            }
        }
        x += wide;
    }

    Painter& painter;
    double column;
    bool paints;
    double left = 0, x = 0, y = 0, row = 0, bottom = 0;
};

// Which sprites look the same, so that nobody could tell them apart.
void tell_copies(const std::vector<Entry>& all) {
    std::map<std::string, std::string> seen;
    for (const Entry& entry : all) {
        // Compares the text of the last frame. The first sprite with a look is remembered, and
        // later ones are told against it.
        std::string look = game_art().picture(entry.name, entry.frames - 1).svg;
        auto [other, fresh] = seen.try_emplace(look, entry.name);
        if (!fresh && !look.empty()) std::cerr << entry.name << " looks just like " << other->second << '\n';
    }
}

}  // namespace

bool write_contact_sheet(const std::string& file, const std::string& wanted) {
    std::vector<Entry> all = entries(wanted);
    Paper small(8, 8);
    const double height = Sheet(small.painter(), HUGE_VAL, false).lay_out(all).y;
    // A height of 12800 gives a root of 4, so four columns of 3200, as high as 4 * 800 is wide.
    const double column = height / std::ceil(std::sqrt(height / width));  // about as high as all are wide
    const Point size = Sheet(small.painter(), column, false).lay_out(all);
    constexpr double most = 8000;  // pixels, which every viewer can show
    // At most two pixels to a unit: a sheet 5000 wide gets 1.6, one of 2000 gets 2.
    const double density = std::min(2.0, most / std::max(size.x, size.y));
    Paper paper(static_cast<int>(size.x * density), static_cast<int>(size.y * density));
    paper.painter().show({0, 0, paper.width(), paper.height()}, density);
    paper.painter().begin({0xb9c4b4});
    Sheet(paper.painter(), column, true).lay_out(all);
    paper.save(file);
    tell_copies(all);

    const Faults faults = faults_in_pictures();
    for (const std::string& fault : faults) std::cerr << fault << '\n';
    return faults.empty();
}
