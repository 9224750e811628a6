// Cameras, materials, sprites and text, as far as they can be asked without drawing.
#include "engine/content/Files.hpp"
#include "engine/look/Camera.hpp"
#include "engine/look/Text.hpp"
#include <gtest/gtest.h>

// One tolerance serves pixels and world units alike. A failure shows only what was found, so
// callers add the name of their case.
static testing::AssertionResult near(vec3 found, vec3 wanted)
{
    if (glm::distance(found, wanted) < 0.05f) return testing::AssertionSuccess();
    return testing::AssertionFailure() << "found " << found.x << ", " << found.y << ", " << found.z;
}

// The text stays registered under its name, so the material test can copy "tests/bun" a second
// time without giving it again.
static Ref<Object> make(const std::string& name, const std::string& text)
{
    addContent("tests/" + name, text);
    return copy(loadTemplate("tests/" + name));
}

// The pixels can be worked out by hand, their third number being the depth along the view. In the
// first case the place is 100 away and the view 90 degrees, so half the screen shows 100 units,
// 3.2 pixels each: 568 - 50 * 3.2 = 408 and 320 + 25 * 3.2 = 400. The flat cases show 640 units
// from bottom to top: 1280 pixels give 2 per unit, a viewport of half of 960 gives 0.75.
TEST(Camera, tellsWhereAPlaceIsSeenAndWhatLiesUnderAPixel)
{
    // clang-format off
    const struct { const char *what, *camera; vec2 screen; vec3 place, pixel; bool mirrored; } cases[] = {
        {"the main one has +x on the left", "{at: [0, 0, 100], turn: [0, 180, 0], Camera: {fieldOfView: 90}}",
         {1136, 640}, {50, 25, 0}, {408, 400, 100}, true},
        {"its scale does not count",        "{at: [0, 0, 100], turn: [0, 180, 0], size: 3, Camera: {fieldOfView: 90}}",
         {1136, 640}, {50, 25, 0}, {408, 400, 100}, true},
        {"the common flat one",             "{at: [0, 0, -50], Camera: {flat: yes}}",
         {1136, 640}, {568, 320, 276}, {1136, 640, 326}, false},
        {"a turned flat one, large screen", "{at: [0, 0, 50], turn: [0, 180, 0], Camera: {flat: yes}}",
         {1704, 1280}, {426, 0, 60}, {0, 640, -10}, true},
        {"4:3 between bars",                "{at: [0, 0, -50], Camera: {flat: yes, viewport: [0, 0.25, 1, 0.5]}}",
         {640, 960}, {-426.67f, 320, 0}, {0, 720, 50}, false},
    };
    // clang-format on
    for (const auto& c : cases) {
        screenSize               = c.screen;
        const Ref<Camera> camera = make(c.what, c.camera)->need<Camera>();
        EXPECT_TRUE(near(camera->toScreen(c.place), c.pixel)) << c.what;
        EXPECT_TRUE(near(camera->fromScreen(c.pixel), c.place)) << c.what;
        EXPECT_TRUE(near(camera->fromView(camera->toView(c.place)), c.place)) << c.what;
        EXPECT_EQ(camera->isMirrored(), c.mirrored) << c.what;
        // The walk ends at the place only if the ray's direction has length one. In the turned
        // flat case the place lies 10 behind the camera, so the ray may not start further on than
        // that.
        const Ray ray = camera->ray(c.pixel);
        EXPECT_TRUE(near(ray.at(glm::distance(ray.from, c.place)), c.place)) << c.what;
    }
}

TEST(Camera, theWorkingOnesAreFoundByTagAndByLayer)
{
    // Each camera fails a different question: off has the tag and the highest order but is not
    // enabled, late has no tag, and main does not draw layer 11.
    const Ref<Object> set = make("cameras", R"(
late:  {Camera: {layers: [11], order: 5}}
off:   {tag: MainCamera, Camera: {layers: [11], order: 9, enabled: no}}
main:  {tag: MainCamera, Camera: {layers: [0, 9]}}
)");
    EXPECT_EQ(Camera::main()->object->name, "main");
    EXPECT_EQ(Camera::drawing(11)->object->name, "late");
    EXPECT_FALSE(Camera::drawing(12));
    ASSERT_EQ(Camera::all().size(), 2u);
    EXPECT_EQ(Camera::all()[0], Camera::main());
    destroy(set);
    EXPECT_FALSE(Camera::main());
}

TEST(Material, belongsToOneRendererAlone)
{
    addContent("tests/M_burnt", "Renderer: {colour: [0.5, 0.4, 0.3, 1], shader: _quor/ktSpecular}");
    const Ref<Renderer> one = make("bun", "{ball: 2, colour: bread, Renderer: {moreMaterials: [{name: M_outline_bun}]}}")->need<Renderer>();
    const Ref<Renderer> other = copy(loadTemplate("tests/bun"))->need<Renderer>();

    // The renderer takes over the values and from then on edits its own. That is why the white set
    // below does not reach the loaded material, whose red is still 0.5 when read back.
    one->setMaterial(loadMaterial("tests/M_burnt"));
    EXPECT_EQ(one->material().name, "M_burnt (Instance)");
    EXPECT_EQ(one->material().name, "M_burnt (Instance)");    // only once
    one->material().setColour("_Color", {1, 1, 1, 0.5f});
    EXPECT_EQ(one->alpha(), 1);    // until it has a shader that fades
    one->shader = findShader("_quor/ktUnlit_Transparent");
    EXPECT_EQ(one->alpha(), 0.5f);
    EXPECT_EQ(other->colour, vec4(1));
    EXPECT_FALSE(other->shader);
    EXPECT_EQ(loadMaterial("tests/M_burnt").colour.r, 0.5f);

    // The renderer's own material is number 0 and moreMaterials follow, so one entry in the list
    // makes two, and number 2 is past the end.
    ASSERT_EQ(other->materialCount(), 2);
    EXPECT_TRUE(other->material(1).isOutline());
    EXPECT_ANY_THROW(other->material(2));
    other->setMaterial(loadMaterial("tests/M_burnt"), 1);
    EXPECT_EQ(vec2(other->material(0).colour.r, other->material(1).colour.r), vec2(1, 0.5f)) << "one of the list alone";
}

TEST(Material, knowsItsShadersAndPropertiesByName)
{
    for (const char* name :
         {"_quor/ktUnlit_Texture", "_quor/ktUnlit_Texture_VertexColor", "_quor/ktUnlit_Texture_Anim", "_quor/ktOutline",
          "_quor/ktUnlit_Transparent", "_quor/ktOutline_Transparent", "_quor/ktSpecular", VERTEX_LIT_SHADER, SPRITE_SHADER})
        EXPECT_EQ(findShader(name)->name, name);
    EXPECT_FALSE(findShader("_quor/none"));

    Material      material;
    const Texture tick = loadSprite("marks/tick")->texture;
    for (const char* name : {"_Color", "_TintColor", "_RimColor"}) {
        // All three names are tried on one material. Were two of them kept in the same place, the
        // second would already hold 0.25 here and fail before it is set.
        EXPECT_NE(material.colourOf(name), vec4(0.25f)) << name;
        material.setColour(name, vec4(0.25f));
        EXPECT_EQ(material.colourOf(name), vec4(0.25f)) << name;
    }
    for (const char* name : {"_MainTex", "_DecalTex", "_DecalTex2", "_DecalTex3"}) {
        EXPECT_FALSE(material.textureOf(name)) << name;
        material.setTexture(name, tick);
        EXPECT_EQ(material.textureOf(name), tick) << name;
    }
    EXPECT_TRUE(material.has("_Color"));
    EXPECT_FALSE(material.has("_Shininess"));
}

TEST(Renderer, tellsItsKind)
{
    const Ref<Object> tree = make("kinds", R"(
mesh: {ball: 1, colour: bread}
skinned: {ball: 1, colour: bread, Renderer: {skinned: yes}}
picture: {sprite: marks/tick}
ribbon: {LineRenderer: }
words: {Text: }
plane: {Quad: }
)");
    using enum RendererKind;
    std::vector<RendererKind> kinds;
    tree->forEach<Renderer>([&](Renderer& renderer) { kinds.push_back(renderer.rendererKind()); });
    EXPECT_EQ(kinds, (std::vector{MESH, SKINNED_MESH, SPRITE, LINE, TEXT, MESH}));
}

TEST(Palette, changesOnlyTheWordsThatItNames)
{
    const Ref<Renderer> pot     = make("pot", "model: tools-pots/pot")->need<Renderer>();
    const Texture       blue    = loadTexture("anywhere/tex_tool_nabe_00_01");
    const Shape&        worn    = inPalette(*pot->shape, blue);
    int                 changed = 0;
    for (size_t i = 0; i < worn.corners.size(); ++i) {
        const Shape::Corner &now = worn.corners[i], &before = pot->shape->corners[i];
        // A corner counts its word from 1. A word of 0 would wrap round to a huge index, and at()
        // would throw.
        const bool           isNamed = worn.words.at(now.word - 1u).name == "pot";
        ASSERT_EQ(now.colour[2], isNamed ? 0xF0 : before.colour[2]);
        ASSERT_EQ(now.shade[2] > now.shade[0] && now.shade[2] != before.shade[2], isNamed);
        // Without this count the test would also pass on a shape that has no corner named pot.
        changed += isNamed;
    }
    EXPECT_GT(changed, 0);

    EXPECT_TRUE(pot->wearsTexture("tex_tool_nabe_00_00"));    // it wears none yet
    pot->texture = blue;
    EXPECT_FALSE(pot->wearsTexture("tex_tool_nabe_00_00"));
    EXPECT_TRUE(pot->wearsTexture("tex_tool_nabe_00_01"));

    addContent("tests/tex_burnt", "Palette: {colours: {all: '#804020'}, times: [0.5, 0.5, 0.5]}");
    EXPECT_EQ(loadTexture("tests/tex_burnt")->name, "tex_burnt");
    // The time of 0.5 halves the given red: 0x80 becomes 0x40.
    EXPECT_EQ(inPalette(*pot->shape, loadTexture("tests/tex_burnt")).corners[0].colour[0], 0x40);
    EXPECT_FALSE(loadTexture("tests/none"));
}

TEST(Sprite, comesAloneOrInSheets)
{
    EXPECT_EQ(loadSprite("digits/gold-0")->size(), vec2(70, 96));
    EXPECT_EQ(loadSprite("Somewhere/Else/GOLD-0"), loadSprite("digits/gold-0"));
    EXPECT_FALSE(loadSprite("digits/green-0"));

    const List<Sprite> recipes = loadSheet("icon_RCP");
    EXPECT_EQ(recipes[15]->name, "icon_RCP_015");
    // A gap in the numbering stays as an empty slot, so a sprite's index is also the number in its
    // name, as with 15 and 18.
    EXPECT_FALSE(recipes[16]);
    EXPECT_EQ(findSprite(recipes, "icon_RCP_018"), recipes[18]);

    addContent("tests/small", "Sheet: {sprites: [digits/gold-0, digits/gold-1], unit: 0.01}");
    ASSERT_EQ(loadSheet("tests/small").size(), 2u);
    EXPECT_FLOAT_EQ(loadSheet("tests/small")[0]->size().x, 0.7f);
    EXPECT_TRUE(loadSheet("tests/none").empty());
}

TEST(Text, standsOnItsAnchorAndShrinksToFit)
{
    const Ref<Text> label = make("label", R"(Text: {text: "Let's cook!\nNow", size: 40, depthOffset: -0.1})")->need<Text>();
    const vec2      size  = label->measure();
    EXPECT_NEAR(size.x, 215, 20);
    EXPECT_FLOAT_EQ(size.y, 100);
    for (int anchor = 0; anchor < 9; ++anchor) {
        // Anchors run row by row from the top left. For 0 the text hangs below its place, with the
        // low corner at (0, -100); for 4 it is centred, at (-width / 2, -50); for 8 it is at
        // (-width, 0). The depth offset becomes z.
        label->anchor = TextAnchor(anchor);
        EXPECT_TRUE(near(label->extent().low, {size * vec2(anchor % 3, 2 - anchor / 3) / -2.f, -0.1f})) << anchor;
    }
    // Spacing stretches only the step between lines. A line is 50 high here, so two made 50 + 50 =
    // 100 before and make 50 + 2 * 50 = 150 now.
    label->lineSpacing = 2;
    EXPECT_FLOAT_EQ(label->measure().y, 150);
    // Fitting scales the whole text, so half the width also halves the height, from 150 to 75.
    label->fitWidth = size.x / 2;
    EXPECT_TRUE(near({label->measure(), 0}, {size.x / 2, 75, 0}));
    label->fitWidth = 1000;
    EXPECT_FLOAT_EQ(label->measure().x, size.x);    // it never grows
}

TEST(Fonts, neverShowChineseInJapaneseForms)
{
    EXPECT_NE(glyphOf(U'日', Script::SIMPLIFIED_CHINESE).font, glyphOf(U'日', Script::JAPANESE).font);
    EXPECT_EQ(glyphOf(U'A', Script::KOREAN).font, glyphOf(U'A', Script::LATIN).font);
}

// When this fails, run tools/cut-fonts.
TEST(Fonts, showEveryCharacterOfTheGamesTexts)
{
    // A character that must be missing proves that the search can find gaps at all; the line break
    // must not count as one.
    EXPECT_EQ(missingCharacters("aกあ\n"), U"ก");
    // With an empty listing the loop below would pass without having read anything.
    ASSERT_GE(filesBelow("Languages/").size(), 60u);
    for (const std::string& file : filesBelow("Languages/")) {
        std::string text;
        readFile("Languages/" + file, text);
        for (const char32_t character : missingCharacters(text)) ADD_FAILURE() << file << ": U+" << std::hex << uint32_t(character);
    }
}
