// Where the picture goes: a window with fingers, or nowhere.
#pragma once

void openNowhere();    // a GL context without a display
void openWindow(const char* title);
bool takeInput();    // the mouse is a finger; false: the window was closed

// Draws a frame into it, if anything has changed. Seven pictures a second are enough for a scene that is left alone: old machines stay cool.
void showWindow(bool isLeftAlone = false);
