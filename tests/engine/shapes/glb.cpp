#include "engine/content/Files.hpp"
#include "engine/look/Renderer.hpp"
#include "tests/Watcher.hpp"

// One red triangle that looks along +z, with a corner out to the right, in a node that stands to the right and is turned a little.
static std::string flagFile(int corners = 3)
{
    const float numbers[] = {0, 0, 0, 2, 0, 0, 0, 1, 0, /* normals */ 0.6f, 0, 0.8f, 0.6f, 0, 0.8f, 0.6f, 0, 0.8f};
    std::string json      = R"({"asset": {"version": "2.0"}, "scenes": [{"nodes": [0]}],
        "nodes": [{"name": "pole", "translation": [5, 1, 0], "rotation": [0, 0.258819, 0, 0.965926], "children": [1]}, {"name": "flag", "mesh": 0}],
        "meshes": [{"primitives": [{"attributes": {"POSITION": 0, "NORMAL": 1}, "material": 0}]}],
        "materials": [{"name": "cloth", "pbrMetallicRoughness": {"baseColorFactor": [1, 0, 0, 1]}}],
        "buffers": [{"byteLength": 72}], "bufferViews": [{"buffer": 0, "byteLength": 72}],
        "accessors": [{"bufferView": 0, "componentType": 5126, "type": "VEC3", "count": 3},
                      {"bufferView": 0, "byteOffset": 36, "componentType": 5126, "type": "VEC3", "count": )" +
                       std::to_string(corners) + "}]}";
    json.resize((json.size() + 3) / 4 * 4, ' ');
    const auto word = [](size_t number) { return std::string{char(number), char(number >> 8), 0, 0}; };
    return "glTF" + word(2) + word(28 + json.size() + sizeof numbers) + word(json.size()) + "JSON" + json + word(sizeof numbers) +
           std::string("BIN\0", 4) + std::string(reinterpret_cast<const char*>(numbers), sizeof numbers);
}

TEST(Glb, isMirroredLikeAModelInWords)
{
    addFile("models/flag.glb", flagFile());
    const Ref<Object> made = copyOf("model: flag.glb");
    EXPECT_TRUE(isNear(made->need("pole")->position, {-5, 1, 0}));
    EXPECT_TRUE(isNear(made->need("pole")->angles, {0, 330, 0}));

    const Shape& flag = *made->need("pole/flag")->need<Renderer>()->shape;
    EXPECT_TRUE(isNear(flag.corners[1].at, {-2, 0, 0}));
    EXPECT_TRUE(isNear(flag.corners[1].normal, {-0.6f, 0, 0.8f}));
    EXPECT_EQ(flag.corners[1].colour[0] - flag.corners[1].colour[1], 255);
    EXPECT_EQ(flag.words[flag.corners[1].word - 1].name, "cloth");

    const auto winding = [](const Shape& shape) {
        const auto at = [&](int i) { return shape.corners[shape.order[i]].at; };
        return glm::cross(at(1) - at(0), at(2) - at(0)).z > 0;
    };
    EXPECT_EQ(winding(flag), winding(*copyOf("{disc: [1, 1], colour: coral}")->need<Renderer>()->shape)) << "both show their front";
}

TEST(Glb, tellsWhenItIsBroken)
{
    addFile("models/long.glb", flagFile(300));
    addFile("models/cut.glb", flagFile().substr(0, 100));
    addFile("models/odd.glb", flagFile().replace(flagFile().size() - 4, 4, "\xFF\xFF\xFF\xFF"));    // no number
    copyOf("a: {model: long.glb}\nb: {model: cut.glb}\nc: {model: odd.glb}");
    const auto told = takeFaults();
    ASSERT_EQ(told.size(), 3u);
    EXPECT_EQ(told[0], "tests/thing.yaml:1: a: \"long.glb\" cannot be read: its numbers reach beyond the file");
}
