// How the sounds and tunes are written down: rows of words, in which a dial's name stands before its numbers.
#pragma once
#include <fstream>
#include <locale>
#include <map>
#include <sstream>
#include <stdexcept>
#include <string>
#include <vector>

template <class Device>
using Dials = std::map<std::string, std::vector<double Device::*>>;

template <class Device>
void turn(const Dials<Device>& dials, Device& device, std::istream& row) {
    for (std::string word; row >> word;) {
        auto found = dials.find(word);
        if (found == dials.end()) throw std::runtime_error("there is no '" + word + "' to set");
        for (double Device::*dial : found->second)
            if (!(row >> device.*dial)) throw std::runtime_error("a number is missing after '" + word + "'");
    }
}

// Hands each row to take(first word, the rest, whether it is indented). What follows a # is for people.
template <class Take>
void read_rows(const std::string& file, Take take) {
    std::ifstream in(file);
    if (!in) throw std::runtime_error(file + " cannot be read");
    int number = 0;
    for (std::string line; std::getline(in, line);) {
        number++;
        std::istringstream row(line.substr(0, line.find(" #")));
        row.imbue(std::locale::classic());  // a decimal point in every country
        std::string first;
        if (!(row >> first) || first[0] == '#') continue;
        try {
            take(first, row, line[0] == ' ');
        } catch (const std::exception& fault) {
            throw std::runtime_error(file + ":" + std::to_string(number) + ": " + fault.what());
        }
    }
}
