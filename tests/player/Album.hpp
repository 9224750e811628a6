// Pictures of a test, to be looked at: SUITE.TEST-NAME.png in the folder that the environment's PICTURES names.
// Without one nothing is drawn.
#pragma once
#include "engine/draw/Picture.hpp"
#include <string>
#include <string_view>
#include <vector>

class Album {
public:
    static void open();    // before anything is made that shall be seen
    static void save(std::string_view name);

    // A sheet of small pictures, in rows from the top left.
    void begin(std::string_view name, float everySeconds);
    void pass(float seconds);
    ~Album() { finish(); }

private:
    void finish();

    std::string         m_file;
    float               m_every = 0, m_due = 0;
    std::vector<Pixels> m_pictures;
};
