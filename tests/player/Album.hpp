// Pictures of a play, to be looked at: NAME.png in the folder that the environment's PICTURES names, in a test SUITE.TEST-NAME.png.
// Without a folder nothing is drawn.
#pragma once
#include "engine/draw/Picture.hpp"
#include <string>
#include <string_view>
#include <vector>

class Album {
public:
    static bool isWanted();
    static void open();    // before anything is made that shall be seen
    static void save(std::string_view name);

    // A sheet of small pictures, in rows from the top left; on each, the seconds since the sheet was begun.
    void begin(std::string_view name, float everySeconds);
    void goOn(float everySeconds);    // at another pace; what was taken so far stays
    void pass(float seconds);
    ~Album() { finish(); }

private:
    void finish();

    std::string         m_file;
    float               m_every = 0, m_due = 0, m_seconds = 0;
    size_t              m_kept = 0;    // pictures of an earlier pace
    std::vector<Pixels> m_pictures;
};

Pixels shrunk(const Pixels& large, int times);
void   letter(Pixels& picture, std::string_view words);    // in the upper left corner
void   saveSheet(const std::string& file, const std::vector<Pixels>& pictures);
