// What is stored between two runs: texts and whole numbers by key, one file each, in one folder.
// Until a folder is opened they live in memory alone, so that no test or tool can touch a player's records by accident.
#pragma once
#include <string>
#include <string_view>

struct Preferences {
    // Forgets all, then reads what lies there. The folder belongs to this run until it ends or lets go.
    // False: it belongs to another run already, and nothing is written.
    static bool open(const std::string& folder);
    static void letGoOfFolder();    // what was read stays, and nothing is written any more

    static std::string playersFolder(std::string_view game);    // where this system keeps such things; empty when it has no such place

    static bool        has(const std::string& key);
    static std::string text(const std::string& key, std::string_view otherwise = "");
    static int         number(const std::string& key, int otherwise = 0);

    static void setText(const std::string& key, std::string_view text);
    static void setNumber(const std::string& key, int number);
    static void deleteAll();

    // Writes what was set, in that order. However the program ends meanwhile, each key keeps its old value or has its new one, whole.
    // False: not all is written; the rest waits for the next flush.
    static bool flush();

    // Larger things lie beside the records, each in a file of its own: "packages/…", a picture to share. Without a folder there are none.
    static std::string pathOf(const std::string& file);    // empty without a folder
    static std::string readFile(const std::string& file);
    static bool        writeFile(const std::string& file, std::string_view bytes);    // at once, and whole or not at all
    static void        deleteFile(const std::string& file);
};
