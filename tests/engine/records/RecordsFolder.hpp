// An empty folder for a test's preferences, opened, and removed at the test's end.
#pragma once
#include "engine/records/Preferences.hpp"
#include <cstdlib>
#include <filesystem>
#include <fstream>

struct RecordsFolder {
    std::filesystem::path path;

    RecordsFolder()
    {
        std::string pattern = std::filesystem::temp_directory_path() / "records-XXXXXX";
        path                = mkdtemp(pattern.data());
        reopen();
    }
    ~RecordsFolder() { std::filesystem::remove_all(path); }

    void reopen() const { Preferences::open(path); }    // as the next start of the game would

    // Writing that key fails until it is allowed again, whoever runs the test.
    void refuse(const std::string& key) const { std::filesystem::create_directory(path / (key + ".record.new")); }
    void allow(const std::string& key) const { std::filesystem::remove(path / (key + ".record.new")); }
};
