#include "engine/look/PictureFile.hpp"
#include <SDL_image.h>

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

static size_t numberAt(std::string_view png, size_t at)
{
    size_t number = 0;
    for (const unsigned char byte : png.substr(at, 4)) number = number << 8 | byte;
    return number;
}

// These two are asked before decoding. A few bytes can claim a picture of gigabytes.
static bool hasSoundSize(std::string_view png)
{
    constexpr size_t WIDTH_AT = 16, HEIGHT_AT = 20, LONGEST_SIDE = 4096;
    return png.size() > HEIGHT_AT + 4 && numberAt(png, WIDTH_AT) <= LONGEST_SIDE && numberAt(png, HEIGHT_AT) <= LONGEST_SIDE;
}

// And where the bytes run out in the middle of a chunk, the decoder may read that chunk for ever.
static bool isWhole(std::string_view png)
{
    constexpr size_t MARK = 8, AROUND_CHUNK = 12;    // its length and name, then its checksum
    for (size_t at = MARK; at + AROUND_CHUNK <= png.size();) {
        const size_t length = numberAt(png, at);
        if (length > png.size() - at - AROUND_CHUNK) return false;
        if (png.substr(at + 4, 4) == "IEND") return true;
        at += length + AROUND_CHUNK;
    }
    return false;
}

Texture textureFromPng(std::string_view name, std::string_view bytes)
{
    if (!hasSoundSize(bytes) || !isWhole(bytes)) return {};
    SDL_RWops* const source = SDL_RWFromConstMem(bytes.data(), int(bytes.size()));
    const Surface    read(IMG_LoadPNG_RW(source), SDL_FreeSurface);
    SDL_RWclose(source);
    const Surface plain(read ? SDL_ConvertSurfaceFormat(read.get(), SDL_PIXELFORMAT_ABGR8888, 0) : nullptr, SDL_FreeSurface);
    if (!plain) return {};

    TextureData picture{.name = std::string(name), .width = plain->w, .height = plain->h};
    const auto  first = static_cast<const uint32_t*>(plain->pixels);
    picture.pixels.assign(first, first + size_t(plain->w) * plain->h);
    return Texture(std::move(picture));
}

std::string pngOf(const Texture& picture)
{
    const int     width = picture->width, height = picture->height;
    void* const   pixels = const_cast<uint32_t*>(picture->pixels.data());
    const Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(pixels, width, height, 32, width * 4, SDL_PIXELFORMAT_ABGR8888),
                          SDL_FreeSurface);
    if (!surface || picture->pixels.empty()) return {};

    std::string      bytes(picture->pixels.size() * 5 + 1024, '\0');    // more than even noise needs
    SDL_RWops* const sink    = SDL_RWFromMem(bytes.data(), int(bytes.size()));
    const bool       written = IMG_SavePNG_RW(surface.get(), sink, 0) == 0;
    bytes.resize(written ? size_t(SDL_RWtell(sink)) : 0);
    SDL_RWclose(sink);
    return bytes;
}
