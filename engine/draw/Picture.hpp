// The picture of the game. Only what has changed since the last one is drawn again.
#pragma once
#include "engine/draw/Quality.hpp"
#include <cstdint>
#include <string>
#include <vector>

void openPicture();        // once a GL context is there, and again after it was lost
void rehearsePicture();    // before anything is shown: drivers compile a shader when it is first drawn with, which takes them long
void redrawPicture();      // all of it next time
void showPicture();        // in the window

bool isDrawnInSoftware();    // there is no graphics chip

// What the cameras see now; false: the last picture still holds.
bool drawPicture(int width, int height, Quality quality = {});

struct Pixels {
    int                   width = 0, height = 0;
    std::vector<uint32_t> rows;    // from the top; red is the lowest byte
    uint32_t              at(int x, int y) const { return rows[size_t(y) * width + x] & 0xFFFFFF; }
};
Pixels readPicture();
void   savePicture(const std::string& file, const Pixels& pixels);
