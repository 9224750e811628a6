// From the window's events to fingers, mouse, keys, tilt and focus.
#pragma once
#include "engine/world/Space.hpp"

struct SDL_Window;
union SDL_Event;

void openSenses(SDL_Window* window);
void takeDeviceEvent(const SDL_Event& event);    // passes over what is not its own

vec3 onScreen(vec3 down, int orientation);    // from the axes of an upright device to those of its screen, as that is turned now
