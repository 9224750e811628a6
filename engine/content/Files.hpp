// All that the game reads comes through here, by its path in the content folder.
#pragma once
#include "engine/content/Yaml.hpp"

bool readFile(const std::string& path, std::string& text);    // there, or in what the build has made

void addFile(const std::string& path, const std::string& bytes);    // as if it were there, for readFile
void addText(const std::string& path, const std::string& text);     // as if this .txt file were there, for loadText

std::vector<std::string> filesBelow(const std::string& folder);    // "sprites/" gives "arrows/Guide_03_00.svg" ..., sorted

bool        hasContent(std::string_view path);    // as fileAt() would find it
const Yaml& fileAt(std::string_view path);        // without extension, whatever the letter case; as it was written; nothing when missing
Yaml        whole(const Yaml& file);              // with all that it is "like" written out

// For those who need only a few lines of a large file. It stays for good; none when missing.
struct FileText {
    std::string name, text;
};
const FileText* textAt(std::string_view path);

std::string      smallLetters(std::string_view text);
std::string_view lastName(std::string_view path);
