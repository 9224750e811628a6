// Pictures as PNG files, for those that come from outside the game's content or leave it.
#pragma once
#include "engine/look/Texture.hpp"

Texture     textureFromPng(std::string_view name, std::string_view bytes);    // none when it is no picture, or an absurdly large one
std::string pngOf(const Texture& picture);                                    // of one with pixels; empty when that fails
