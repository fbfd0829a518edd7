/*
 * Keeps the looks of places in two constant tables and hands out single rows by name. Both public
 * functions run through the same search, and what they return refers to the table itself, not to a
 * copy.
 */
#include "core/track_themes.h"

#include <stdexcept>
#include <string>

namespace {

const Theme themes[] = {
    {"meadow",
     {"#8fd14a", "#b5e86a", "#6cb53a", Strewn::tufts, "#5da433", "#fff6a8"},
     {Laid::dust, "#8a6234", "#d9ab6a", "#efcd92", "#b98a4e"},
     "#7cc242",
     "#fff7c4",
     0.35,
     "#1d5a3a",
     0.35},
    {"swamp",
     {"#6f9a52", "#8fb86a", "#4f7a44", Strewn::tufts, "#3f6a3c", "#c8f07a"},
     {Laid::dust, "#4a3d2c", "#9a8256", "#b9a274", "#7a6540"},
     "#5f8a48",
     "#e8ffc0",
     0.22,
     "#0f3a3a",
     0.5},
    {"village",
     {"#a6d65c", "#c6ec82", "#82bb46", Strewn::tufts, "#6fa83c", "#ffffff"},
     {Laid::cobbles, "#77695c", "#c9bba6", "#e2d7c4", "#a89883"},
     "#94c650",
     "#fff3c8",
     0.35,
     "#3a5a2a",
     0.3},
};

// Neither row gives a rise, so both keep 0 and count as pits.
const AreaLook area_looks[] = {
    {"pond", "#c9b27a", "#58c7e8", "#2a92cf", "#ffffff"},
    {"marsh", "#5c5a36", "#5fa08a", "#35766c", "#d8ffd0"},
};

template <class Row, std::size_t size>
const Row& find(const Row (&rows)[size], std::string_view name, const char* what) {
    for (const Row& row : rows)
        if (row.name == name) return row;
    // Each table is searched alone: theme("pond") ends here with "there is no theme 'pond'",
    // though area_look would find it.
    throw std::runtime_error("there is no " + std::string(what) + " '" + std::string(name) + "'");
}

}  // namespace

const Theme& theme(std::string_view name) { return find(themes, name, "theme"); }
const AreaLook& area_look(std::string_view name) { return find(area_looks, name, "look"); }
