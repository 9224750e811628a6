/*
 * Builds small object trees from text, runs the model helpers on them and compares the names of
 * the affected parts with an expected list. The helpers partsWhere, partsWith and renderersWhere
 * turn a tree into such a list, so one comparison catches parts that are missing as well as parts
 * touched by mistake. The tests cover lookup and layers, colliders and bodies, then colours,
 * textures and shaders. The last one plays frames, because a face animation shows its picture only
 * once it has run.
 */
#include "engine/physics/Physics.hpp"
#include "game/model/TPanim.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/model/ktModel_Render.hpp"
#include "tests/game/model/Stage.hpp"

using namespace stage;
using Paint = ktModel_Material;
using enum eSHADER_TYPE_DEF;

// Several parts are there for an edge case: knob exists twice, once below handle and once at the
// top; handle has no mesh of its own; steam is hidden; cloth is drawn by a skinned renderer. The
// expected lists depend on this order and these names.
static const std::string POT = R"(
body:
  ball: [2, 2, 2]
  colour: '#FFFFFF'
  handle: {knob: {ball: [1, 1, 1], colour: '#FFFFFF'}}
knob:  {ball: [1, 1, 1], colour: '#FFFFFF'}
steam: {ball: [1, 1, 1], colour: '#FFFFFF', shown: no}
cloth: {ball: [1, 1, 1], colour: '#FFFFFF', Renderer: {skinned: yes}}
)";

// The parts of which something is true, in the order of the tree.
template <class Test> static std::string partsWhere(Ref<Object> tree, Test holds)
{
    std::string names;
    // The root is left out, so the lists speak of its parts alone. The blank goes in before a name
    // rather than after it, which makes an empty string mean that no part matched.
    for (const Ref<Object>& part : tree->tree())
        if (part != tree && holds(*part)) names += (names.empty() ? "" : " ") + part->name;
    return names;
}

template <class T> static std::string partsWith(Ref<Object> tree)
{
    // Hands back the component reference itself; the && in partsWhere turns an empty one into
    // false.
    return partsWhere(tree, [](Object& part) { return part.get<T>(); });
}

template <class Test> static std::string renderersWhere(Ref<Object> tree, Test holds)
{
    // The check for a renderer must come first, because holds gets it dereferenced.
    return partsWhere(tree, [&](Object& part) { return part.get<Renderer>() && holds(*part.get<Renderer>()); });
}

TEST(ModelTree, findsPartsAndMovesThemToALayer)
{
    const Ref<Object> pot = make(POT);
    // GetObjectByName looks at direct children, hidden ones included, so handle below body is not
    // found. The _All form goes down the whole tree depth first and thus meets handle's knob
    // before the top one, but it does not return the root itself.
    EXPECT_FALSE(ktModelUtil::GetObjectByName(pot, "handle"));
    EXPECT_TRUE(ktModelUtil::GetObjectByName(pot, "steam"));
    EXPECT_EQ(ktModelUtil::GetObjectByName_All(pot, "knob")->parent()->name, "handle") << "depth first";
    EXPECT_FALSE(ktModelUtil::GetObjectByName_All(pot, pot->name));
    EXPECT_FALSE(ktModelUtil::GetObjectByName({}, "knob"));

    const auto isLeftBehind = [](Object& part) { return part.layer != 13; };
    ktModelUtil::SetLayer(pot, eSYS_LAYER_DEF::eL_2D_COM);
    // Without the extra flag hidden parts keep their layer; with true they move as well.
    EXPECT_EQ(partsWhere(pot, isLeftBehind), "steam");
    ktModelUtil::SetLayer(pot, eSYS_LAYER_DEF::eL_2D_COM, true);
    EXPECT_EQ(partsWhere(pot, isLeftBehind), "");
}

// The One forms stop at a single part, while the All forms take the shown plain meshes and so skip
// handle, steam and cloth. By name the two kinds differ: handle gets no collider, as it has no
// mesh, yet it does get a body. SetRigidbodyOne looks at the given object itself, so the pot gets
// none and body has to be passed directly.
TEST(ModelTree, givesShownMeshesCollidersAndBodies)
{
    using Util = ktModelUtil;
    using enum eColliderType;
    // clang-format off
    const struct { void (*give)(Ref<Object>); const char *colliders, *bodies; } cases[] = {
        {[](Ref<Object> pot) { Util::SetColliderOne(pot, BOX, false); },            "body",           ""},
        {[](Ref<Object> pot) { Util::SetColliderAll(pot, MESH, false); },           "body knob knob", ""},
        {[](Ref<Object> pot) { Util::SetColliderOne(pot, "knob", SPHERE, true); },  "knob",           ""},
        {[](Ref<Object> pot) { Util::SetColliderAll(pot, "handle", BOX, true); },   "",               ""},
        {[](Ref<Object> pot) { Util::SetRigidbodyOne(pot, {}); },                   "",               ""},
        {[](Ref<Object> pot) { Util::SetRigidbodyOne(pot->need("body"), {}); },     "",               "body"},
        {[](Ref<Object> pot) { Util::SetRigidbodyAll(pot, {}); },                   "",               "body knob knob"},
        {[](Ref<Object> pot) { Util::SetRigidbodyAll(pot, "handle", {}); },         "",               "handle"},
    };
    // clang-format on
    for (const auto& c : cases) {
        // A new pot per row, since colliders and bodies from the row before would stay in the
        // lists.
        const Ref<Object> pot = make(POT);
        c.give(pot);
        EXPECT_EQ(partsWith<Collider>(pot), c.colliders) << &c - cases;
        EXPECT_EQ(partsWith<Body>(pot), c.bodies) << &c - cases;
    }

    const Ref<Object>     pot = make(POT);
    const PhysicsMaterial rubber{.bounce = 0.8f};
    const Ref<Collider>   collider = Util::SetColliderOne(pot, CAPSULE, &rubber, true);
    EXPECT_TRUE(collider->isTrigger && collider->material == rubber);

    Util::SetRigidbodyAll(pot, make("Body: {mass: 3}")->need<Body>());
    // Three parts got the mass of 3 from the template body. One knob changes to 7, which leaves
    // body and the other knob; the list does not tell which knob it was.
    Util::SetRigidbodyMass(pot, "knob", 7, false);
    EXPECT_EQ(partsWhere(pot, [](Object& part) { return part.get<Body>() && part.get<Body>()->mass == 3; }), "body knob");
}

// Sprites take precedence: when one is shown, lines and meshes beside it keep their alpha. With no
// shown sprite the tree counts as a model, even if it holds just a line or a renderer without a
// mesh. A hidden sprite neither counts nor fades.
TEST(ModelMaterial, aFadeGoesByWhatTheTreeIsDrawnWith)
{
    using enum eRENDER_KIND_DEF;
    // clang-format off
    const struct { const char* content; eRENDER_KIND_DEF kind; const char* faded; } cases[] = {
        {"a: {}",                                                      eRENDER_KIND_NONE,         ""},
        {"a: {ball: [1, 1, 1], colour: '#FFFFFF'}\nb: {Quad: }",                          eRENDER_KIND_MODEL,        "a b"},
        {"a: {sprite: marks/tick}\nb: {LineRenderer: }",               eRENDER_KIND_SPRITE,       "a"},
        {"a: {sprite: marks/tick}\nb: {ball: [1, 1, 1], colour: '#FFFFFF'}",              eRENDER_KIND_MODEL_AND_SP, "a"},
        {"a: {sprite: marks/tick, shown: no}\nb: {ball: [1, 1, 1], colour: '#FFFFFF'}",   eRENDER_KIND_MODEL,        "b"},
        {"a: {Renderer: {shadow: no}}\nb: {ball: [1, 1, 1], colour: '#FFFFFF'}",         eRENDER_KIND_MODEL,        "a b"},
        {"a: {LineRenderer: }",                                        eRENDER_KIND_MODEL,        "a"},
    };
    // clang-format on
    for (const auto& c : cases) {
        const Ref<Object> tree = make(c.content);
        EXPECT_EQ(ktModel_Render::GetRenderKind(tree), c.kind) << c.content;
        Paint::SetAlpha_AllRenders(tree, 0.5f);
        // Compares the whole colour, which is why the meshes start out white: a fade must change
        // nothing but alpha.
        EXPECT_EQ(renderersWhere(tree, [](Renderer& r) { return r.colour == vec4(1, 1, 1, 0.5f); }), c.faded) << c.content;
    }
}

TEST(ModelMaterial, aColourStaysWithItsOwnCopyAlsoOverAChangeOfScene)
{
    const Ref<Object> pot   = make(POT);
    // The copy has to be made before the pot is coloured, as it stands for the model that must
    // stay white.
    const Ref<Object> other = copy(pot);
    Paint::SetColor_AllRendersEx(pot, {1, 0.8f, 0.6f, 1});
    Paint::SetColor_AllRendersEx(pot, 0.5f);
    Paint::DestroyInstanceMaterialAll();

    // The single number multiplies red, green and blue but not alpha: 1, 0.8, 0.6 become 0.5, 0.4,
    // 0.3. Steam is hidden and was still coloured, and the colour outlives the destroying of the
    // instance materials.
    EXPECT_EQ(Paint::GetColor(pot->need("steam")), vec4(0.5f, 0.4f, 0.3f, 1));
    EXPECT_EQ(Paint::GetColor(other->need("steam")), vec4(1));
    EXPECT_EQ(Paint::GetColor(pot->need("steam"), 3), vec4(0)) << "no such material";
    EXPECT_EQ(Paint::GetColor(pot), vec4(0)) << "no renderer";
}

TEST(ModelMaterial, texturesAndShadersLeaveTheOutlineAlone)
{
    const Ref<Object> knife = make(R"(
ball: [1, 1, 1]
colour: '#FFFFFF'
Renderer: {name: steel, texture: {name: blade}, moreMaterials: [{texture: {name: grip}}, {name: M_outline_00}]}
)");
    const Texture     red(TextureData{.name = "red"});
    const auto        textureName = [&](int no) {
        const Texture worn = Paint::GetTexture(knife, no, "_MainTex");
        return worn ? worn->name : "none";
    };
    Paint::SetTextureAuto(knife, red, "grip");
    // The names run together without blanks: blade, red, none. Naming grip replaces that texture
    // alone; passing true replaces both ordinary ones and still leaves the outline without any.
    EXPECT_EQ(textureName(0) + textureName(1) + textureName(2), "bladerednone");
    Paint::SetTextureAuto(knife, red, true);
    EXPECT_EQ(textureName(0) + textureName(1) + textureName(2), "redrednone");

    const Shader clear = ktShader::GetShader(eKT_UNLIT_TRANSPARENT);
    Paint::SetShaderAuto_Alpha(knife, clear);
    EXPECT_EQ(Paint::GetShaderAuto(knife), clear);
    // The outline does not take the shader passed in but gets the transparent outline shader
    // instead. GetShaderAuto ignores it and answers with the shader shared by the other two, or
    // with nothing once they differ.
    EXPECT_EQ(Paint::GetShader(knife, 2), ktShader::GetShader(eKT_OUTLINE_TRANSPARENT));
    Paint::SetShader(knife, 1, ktShader::GetShader(eKT_SPECULAR));
    EXPECT_FALSE(Paint::GetShaderAuto(knife)) << "they differ now";

    Paint::SetRimColor_AllRenders(knife, "steel", vec4(0.5f));
    EXPECT_EQ(Paint::GetRimColor_AllRenders(knife, "steel"), vec4(0.5f));

    Paint::SetOutline_Active(knife, true);
    EXPECT_TRUE(knife->active());
    EXPECT_FALSE(knife->need<Renderer>()->outline);
}

TEST(ModelMaterial, everyShaderIsThere)
{
    // Counts up to eMAX, so a shader kind added before it is tested without a change here.
    for (int no = 0; no < int(eMAX); ++no) EXPECT_TRUE(ktShader::GetShader(no)) << no;
}

TEST(FaceAnimation, aDriverChangesOnlyItsOwnLayerOfTheBase)
{
    const Ref<Object> head = make(R"(
eyes:
  TPanim: {m_bAnimOn_Eye: yes, m_compTPanim_Base: face, UseDecalAnim: yes, UseDecal2Anim: yes}
face:
  Quad:
  TPanim:
    m_objTarget: .
    UseDecalAnim: yes
    DecalTex: [{name: open}, {name: shut}]
    UseDecal2Anim: yes
    DecalTex2: [{name: smile}, {name: gasp}]
)");
    const auto        face = [&] {
        const Ref<Object> quad = head->need("face");
        return Paint::GetTexture(quad, "_DecalTex")->name + " " + Paint::GetTexture(quad, "_DecalTex2")->name;
    };
    const Ref<TPanim> driver = head->need("eyes")->need<TPanim>();
    // One frame has to pass first: face dereferences the textures, which the animation puts in
    // place.
    play(1);
    EXPECT_EQ(face(), "open smile");

    // The fraction is cut off, so 1.7 picks picture 1, shut. The second layer stays at smile
    // although DecalAnim2 is 1, because the driver is switched on for the eye alone.
    driver->DecalAnim  = 1.7f;
    driver->DecalAnim2 = 1;
    play(1);
    EXPECT_EQ(face(), "shut smile");

    driver->DecalAnim = 5;
    play(2);
    EXPECT_EQ(face(), "shut smile");
    // There is no picture 5, so the last one stays. Two frames ran with the bad number, yet it is
    // reported once.
    EXPECT_EQ(takeFaults().size(), 1u);
}
