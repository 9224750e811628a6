#include "tests/player/Album.hpp"
#include "engine/draw/Screen.hpp"
#include "engine/look/Fonts.hpp"
#include "engine/touch/Touch.hpp"
#include "engine/world/Scenes.hpp"
#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <fmt/core.h>
#include <glm/geometric.hpp>
#include <gtest/gtest.h>
#include <utility>

static constexpr int    COLUMNS = 5, SMALLER = 3, GAP = 4;
static constexpr size_t MOST_AT_ONE_PACE = 30;

static const char* folder()
{
    const char* const named = std::getenv("PICTURES");
    return named && *named ? named : nullptr;
}

static std::string fileFor(std::string_view name)
{
    const testing::TestInfo* const test = testing::UnitTest::GetInstance()->current_test_info();
    std::string file = (test ? fmt::format("{}.{}-", test->test_suite_name(), test->name()) : "") + std::string(name) + ".png";
    std::ranges::replace(file, '/', '-');
    std::filesystem::create_directories(folder());
    return (std::filesystem::path(folder()) / file).string();
}

static void ring(Pixels& picture, vec2 centre)
{
    for (int y = 0; y < picture.height; ++y)
        for (int x = 0; x < picture.width; ++x) {
            const float away = glm::distance(vec2(x, picture.height - y), centre);
            if (away > 12 && away < 22) picture.rows[size_t(y) * picture.width + x] = away < 18 ? 0xFFFF30E0 : 0xFFFFFFFF;
        }
}

// With a ring under each finger.
static Pixels look()
{
    drawPicture(int(screenSize.x), int(screenSize.y));
    Pixels picture = readPicture();
    for (const Touch& touch : touches()) ring(picture, touch.at);
    if (mouse().first.held) ring(picture, mouse().at);
    return picture;
}

Pixels shrunk(const Pixels& large, int times)
{
    Pixels small{large.width / times, large.height / times, {}};
    for (int y = 0; y < small.height; ++y)
        for (int x = 0; x < small.width; ++x) {
            uint32_t mean = 0xFF000000;
            for (const int shift : {0, 8, 16}) {
                uint32_t sum = 0;
                for (int i = 0; i < times * times; ++i) sum += large.at(x * times + i % times, y * times + i / times) >> shift & 255;
                mean |= sum / (times * times) << shift;
            }
            small.rows.push_back(mean);
        }
    return small;
}

// White on a dark patch.
void letter(Pixels& picture, std::string_view words)
{
    constexpr int SIZE = 15, HIGH = 20, EDGE = 4;

    const auto shade = [&](int x, int y, int white, int share) {    // of 255
        if (x < 0 || x >= picture.width || y < 0 || y >= picture.height) return;
        uint32_t& pixel = picture.rows[size_t(y) * picture.width + x];
        uint32_t  mixed = 0xFF000000;
        for (const int shift : {0, 8, 16}) mixed |= ((pixel >> shift & 255) * (255 - share) + white * share) / 255 << shift;
        pixel = mixed;
    };
    float wide = 2 * EDGE;
    for (const char32_t one : charactersOf(words)) wide += glyphOf(one, Script::LATIN).step * SIZE;
    for (int i = 0; i < HIGH * int(wide); ++i) shade(i % int(wide), i / int(wide), 0, 150);

    float at = EDGE;
    for (const char32_t one : charactersOf(words)) {
        const Glyph        glyph = glyphOf(one, Script::LATIN);
        const GlyphPicture seen  = pictureOf(glyph, SIZE);
        for (int i = 0; i < seen.width * seen.height; ++i)
            shade(int(at) + seen.left + i % seen.width, HIGH - EDGE - seen.top + i / seen.width, 255, seen.cover[i]);
        at += glyph.step * SIZE;
    }
}

bool Album::isWanted() { return folder(); }

void Album::open()
{
    static bool isOpen = false;
    if (folder() && !std::exchange(isOpen, true)) openNowhere();
}

void Album::save(std::string_view name)
{
    if (folder()) savePicture(fileFor(name), look());
}

void Album::begin(std::string_view name, float everySeconds)
{
    finish();
    if (!folder()) return;
    m_file    = fileFor(name);
    m_seconds = 0;
    goOn(everySeconds);
}

void Album::goOn(float everySeconds)
{
    m_every = everySeconds;
    m_due   = 0;
    m_kept  = m_pictures.size();
}

void Album::pass(float seconds)
{
    m_seconds += seconds;
    m_due -= seconds;
    if (m_file.empty() || m_due > 0 || isSceneNew()) return;
    if (m_pictures.size() == m_kept + MOST_AT_ONE_PACE) {    // a long play: every other picture, and half as many from now on
        for (size_t i = 1; i < MOST_AT_ONE_PACE / 2; ++i) m_pictures[m_kept + i] = std::move(m_pictures[m_kept + i * 2]);
        m_pictures.resize(m_kept + MOST_AT_ONE_PACE / 2);
        m_every *= 2;
    }
    m_pictures.push_back(shrunk(look(), SMALLER));
    letter(m_pictures.back(), fmt::format("{:.1f}", m_seconds));
    m_due += m_every;
}

void Album::finish()
{
    const std::string file = std::exchange(m_file, {});
    if (!m_pictures.empty()) saveSheet(file, std::exchange(m_pictures, {}));
}

void saveSheet(const std::string& file, const std::vector<Pixels>& pictures)
{
    const int count = int(pictures.size()), wide = pictures[0].width + GAP, high = pictures[0].height + GAP;
    Pixels    sheet{std::min(count, COLUMNS) * wide, (count + COLUMNS - 1) / COLUMNS * high, {}};
    sheet.rows.assign(size_t(sheet.width) * sheet.height, 0xFF303030);
    for (int i = 0; i < count; ++i) {
        const Pixels& one = pictures[i];
        for (int y = 0; y < std::min(one.height, high); ++y)
            std::copy_n(&one.rows[size_t(y) * one.width], std::min(one.width, wide),
                        &sheet.rows[size_t(i / COLUMNS * high + y) * sheet.width + i % COLUMNS * wide]);
    }
    savePicture(file, sheet);
}
