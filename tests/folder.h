// A folder of files that goes with its test.
#pragma once
#include <filesystem>
#include <fstream>
#include <sstream>
#include <unistd.h>

struct Folder {
    // In memory where the system offers it: a thousand saves shall not wait for a thousand disks.
    std::filesystem::path path =
        (std::filesystem::exists("/dev/shm") ? "/dev/shm" : std::filesystem::temp_directory_path()) /
        ("flonkfall_" + std::to_string(getpid()));
    Folder() { std::filesystem::create_directories(path); }
    ~Folder() { std::filesystem::remove_all(path); }

    void put(const char* file, const std::string& text) { std::ofstream(path / file) << text; }
    std::string get(const char* file) {
        std::ostringstream text;
        text << std::ifstream(path / file).rdbuf();
        return text.str();
    }
};
