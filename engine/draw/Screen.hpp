// Where the picture goes: a window with fingers, or nowhere.
#pragma once

void openNowhere();    // a GL context without a display
void openWindow(const char* title);
bool takeInput();     // the mouse is a finger; false: the window was closed
void showWindow();    // draws a frame into it, if anything has changed
