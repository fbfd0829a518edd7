// The drawings of the game, as the files in assets/art describe them: parts, and sprites made of parts.
// assets/art/README.md tells how such a file is written.
#pragma once
#include <filesystem>
#include <functional>
#include <iosfwd>
#include <map>
#include <string>
#include <string_view>
#include <vector>

struct Given {  // skin=#e33
    std::string name, value;
};

// One line of a drawing: a layer, or what changes at a layer that was there before.
struct Layer {
    std::string name, part;  // no part: it stands in `svg`, or stays what it was
    std::string svg;
    std::vector<std::string> at, turn, scale;  // none: as before
    std::string over, under;                   // next to which other layer it belongs
    bool gone = false;
    std::vector<Given> given;
    std::string place;  // the file and line
};

struct DrawnFrame {
    int like = -1;  // the earlier frame it goes on from
    std::vector<Given> given;
    std::vector<Layer> layers;
};

struct Drawn {  // a part or a sprite
    std::string name, like, place;
    bool sprite = false;
    double width = 0, height = 0;  // a part has none
    std::vector<Given> given;
    std::vector<Layer> layers;
    std::vector<DrawnFrame> frames;
};

using Complain = std::function<void(const std::string& place, const std::string& what)>;
std::vector<Drawn> read_drawings(std::istream&, const std::string& file, const Complain&);

class Art {
public:
    explicit Art(const std::filesystem::path& folder);

    // What is wrong with the files, each with its place. A sprite with a fault is left out.
    const std::vector<std::string>& faults() const { return found; }

    int frames(std::string_view sprite) const;  // 0: it has no picture
    struct Picture {
        double width = 0, height = 0;  // its box around 0 0, the middle; the drawing may stick out
        std::string svg;               // without the outermost element
    };
    Picture picture(std::string_view sprite, int frame) const;

    // All parts and sprites, by name.
    const std::map<std::string, Drawn, std::less<>>& all() const { return drawings; }

private:
    void read(const std::filesystem::path& file);
    void check();

    std::map<std::string, Drawn, std::less<>> drawings;
    std::vector<std::string> found;
};

const Art& game_art();
