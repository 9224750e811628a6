// Switching the colliders and bodies of a model.
#include "engine/look/Camera.hpp"
#include "engine/physics/Physics.hpp"
#include "game/model/ktModel_Colider.hpp"
#include "game/model/ktModel_Rigidbody.hpp"
#include "tests/player/Player.hpp"

using enum eCOLIDER_TYPE_DEF;
using Colider = ktModel_Colider;

// Registers the template on the first call and hands out a copy, so a test may switch, move or
// scale its pot without spoiling the next one. The spare part is hidden, and no row of the
// switching table expects its colliders.
static Ref<Object> pot()
{
    if (!loadTemplate("test/pot"))
        addContent("test/pot", R"(
belly: {Box: {size: [2, 2, 2], centre: [0, 1, 0]}, Body: }
lid:   {at: [5, 0, 0], Capsule: , knob: {Capsule: }}
label: {Quad: {size: [40, 20]}, FlatBox: , FlatCircle: }
spare: {shown: no, Box: , Ball: }
)");
    return copy(loadTemplate("test/pot"));
}

// The rows pin down how far the forms reach. SetActive by kind takes belly's Box but leaves
// label's FlatBox, which the form with a name does switch. That form finds nothing for knob, which
// sits below lid, while SetActiveColiderName finds it there. SetActiveAll leaves the FlatBox on
// too.
TEST(ModelColliders, areSwitchedByKindAndName)
{
    const struct {
        void (*switchOff)(Ref<Object>);
        const char* off;
    } cases[] = {
        // clang-format off
        {[](Ref<Object> it) { Colider::SetActive(it, eBOX, false); },                        "belly Box, "},
        {[](Ref<Object> it) { Colider::SetActive(it, eSPHERE, false); },                     "label FlatCircle, "},
        {[](Ref<Object> it) { Colider::SetActive(it, "label", eBOX, false); },               "label FlatBox, "},
        {[](Ref<Object> it) { Colider::SetActive(it, "knob", eCAPSULE, false); },            ""},
        {[](Ref<Object> it) { Colider::SetActive(it, eMAX, false); },                        ""},
        {[](Ref<Object> it) { Colider::SetActiveColiderName(it, eCAPSULE, false, "knob"); }, "knob Capsule, "},
        {[](Ref<Object> it) { Colider::SetActiveColiderName(it, eBOX, false, "label"); },    ""},
        {[](Ref<Object> it) { Colider::SetActiveAll(it, false); },                           "belly Box, lid Capsule, knob Capsule, label FlatCircle, "},
        // clang-format on
    };
    for (const auto& c : cases) {
        // Needs a fresh pot per row, or colliders switched off by earlier rows would show up in
        // later results.
        const auto  model = pot();
        std::string off;
        c.switchOff(model);
        model->forEach<Touchable>([&](Touchable& one) { off += one.enabled ? "" : one.object->name + ' ' + one.kind->name + ", "; });
        // Works because c is a reference into the array: its address minus the array's start is
        // the row number.
        EXPECT_EQ(off, c.off) << "row " << &c - cases;
    }
}

TEST(ModelColliders, fitSpritesAndTellTheirCorners)
{
    const auto model = pot(), label = model->child("label");
    label->setActive(false);
    Colider::SetCollider_Sprite(label, eSPHERE);
    // Half the longer side of the 40 by 20 quad; half the shorter would be 10. The fit works
    // although label is hidden.
    EXPECT_EQ(label->get<Ball>()->radius, 20);
    Colider::SetCollider_Sprite_ParaSphere(label, 1, 2, 30);
    EXPECT_EQ(label->get<Ball>()->centre, vec3(1, 2, 0));
    EXPECT_EQ(label->get<FlatCircle>()->radius, 30);
    Colider::SetCollider_Sprite2D(label, eCAPSULE);
    EXPECT_NE(takeFaults().at(0).find("not support type: eCAPSULE"), std::string::npos);

    Colider::Corners corners;
    const auto       box = model->getBelow<Box>();
    model->position.x    = 10;
    model->scale         = vec3(2);
    // The box spans -1 to 1 in x and z and 0 to 2 in y. Without a flag the corners ignore the
    // model's place and scale. With false they are in the world, so x is 10 + 1 * 2 = 12; with
    // true they are scaled by 2 but not moved by the 10.
    Colider::GetBoundBox(box, corners);
    EXPECT_EQ(corners[0], vec3(-1, 2, 1));
    EXPECT_EQ(corners[7], vec3(-1, 0, -1));
    Colider::GetBoundBox(box, corners, false);
    EXPECT_EQ(corners[2], vec3(12, 0, 2));
    Colider::GetBoundBox(box, corners, true);
    EXPECT_EQ(corners[5], vec3(2, 4, -2));
    Colider::GetBoundBox(label->get<FlatBox>(), corners);
    EXPECT_EQ(corners[1], vec3(20, 10, 0));

    // The lid is 5 away locally, hence 10 at scale 2, and a distance equal to the radius is no
    // hit.
    EXPECT_FALSE(Colider::ktIsCollision_Circle(model, model->child("lid"), 10));
    EXPECT_TRUE(Colider::ktIsCollision_Circle(model, model->child("lid"), 10.1f));
}

TEST(ModelColliders, tellWhatLooksNearOnTheScreen)
{
    addContent("scenes/Two", R"(
Scene_3D_Camera: {like: common/main_camera, Scene_3D_CameraChild: {at: [0, 0, 140]}}
front:  {at: [0, 0, 40]}
beside: {at: [3, 0, 0]}    # 52 pixels from it
)");
    Player     player("Two");
    const auto flat  = Camera::drawing(13);
    const auto front = findObject("front"), beside = findObject("beside");
    // In the world the two are about 40.1 apart (3 across, 40 in depth), less than either radius.
    // The miss at 51 therefore shows that the distance is taken on the screen.
    EXPECT_TRUE(Colider::ktIsCollision_CircleTransform(flat, front, beside, 53));
    EXPECT_FALSE(Colider::ktIsCollision_CircleTransform(flat->object, front, beside, 51));
}

TEST(ModelBodies, restWakeAndPassThroughEachOther)
{
    auto       player = Player::bare();
    const auto model = pot(), belly = model->child("belly"), table = newObject("table");
    // The table is 2 high, so at -1 its top lies at 0, right under the belly's box.
    table->position.y       = -1;
    table->add<Box>()->size = {4, 2, 4};

    belly->get<Body>()->velocity.x = 1;
    // The limit is strict: a speed of exactly 1 does not count as under it.
    EXPECT_FALSE(ktModel_Rigidbody::IsBothVelocityUnder(belly));
    belly->get<Body>()->velocity.x = 0.99f;
    EXPECT_TRUE(ktModel_Rigidbody::IsBothVelocityUnder(belly));
    EXPECT_FALSE(ktModel_Rigidbody::IsVelocityUnder(model)) << "its parts' bodies do not count";

    player.waitFor("the pot to rest", [&] { return ktModel_Rigidbody::IsSleeping(belly); });
    ktModel_Rigidbody::SetIsKinematic(model, true);
    EXPECT_TRUE(ktModel_Rigidbody::IsSleeping(belly));
    ktModel_Rigidbody::SetIsKinematic(model, false);
    EXPECT_FALSE(ktModel_Rigidbody::IsSleeping(belly));

    Colider::IgnoreCollision(belly, table, true);
    player.wait(0.5f);
    // From rest a body falls g / 8 in half a second, so getting past -5 takes a gravity of roughly
    // 40 or more.
    EXPECT_LT(belly->position.y, -5);
}
