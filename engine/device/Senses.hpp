// From the window's events to fingers, mouse, keys, tilt and focus.
#pragma once

struct SDL_Window;
union SDL_Event;

void openSenses(SDL_Window* window);
void takeDeviceEvent(const SDL_Event& event);    // passes over what is not its own
