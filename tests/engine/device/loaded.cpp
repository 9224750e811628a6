#include "engine/device/Loaded.hpp"
#include "engine/look/Renderer.hpp"
#include "engine/sound/Sound.hpp"
#include <gtest/gtest.h>

TEST(Loaded, countsEachThingOnceAndNoneThatIsMissing)
{
    const struct {
        const char* kind;
        size_t (*count)();
        void (*load)();
    } cases[] = {
        {"template", loadedTemplates, [] { loadTemplate("models/egg"), loadTemplate("models/no such thing"); }},
        {"sprite", loadedSprites, [] { loadSprite("marks/tick"), loadSprite("marks/no such thing"); }},
        {"texture", loadedTextures, [] { loadTexture("marks/tick"), loadTexture("marks/no such thing"); }},
        {"sound", loadedSounds, [] { loadSound("_Sound/VOICE/VOICE_02_US"); }},
    };
    for (const auto& c : cases) {
        const size_t before = c.count();
        c.load();
        c.load();
        EXPECT_EQ(c.count(), before + 1) << c.kind;
    }
    EXPECT_GT(loadedShapes(), 0u);
    dropSounds();
    EXPECT_EQ(loadedSounds(), 0u);
}
