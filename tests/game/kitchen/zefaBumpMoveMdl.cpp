/*
 * Knocks a leaf sideways by a given distance and follows it until it has landed and the effect is
 * over. The shock effect serves as the signal for the landing, and the leaf must end exactly in
 * its old pose. Each round releases its bump, so that the next one starts on the same untouched
 * leaf.
 */
#include "game/kitchen/zefaBumpMoveMdl.hpp"
#include "engine/physics/Physics.hpp"
#include "game/Common/eff/EF_shock_07_01.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "tests/player/Player.hpp"

TEST(BumpedModel, hitsItsWallAndLandsWhereItWas)
{
    addContent(
        "scenes/Bump",
        "Scene_3D_Camera: {like: common/main_camera}\nboard: {at: [40, 0, 5], leaf: {at: [0, 2, 0], ball: 1, colour: coral, size: 2}}");
    Player            player("Bump");
    const Ref<Object> leaf = findObject("leaf");

    for (const float distance : {12.f, -12.f, 0.f}) {
        // Twelve to either side, and no distance at all, which must still lead to a landing and an
        // end.
        const auto bump = zefaBumpMoveMdl::Entry(leaf, distance);
        bump->Set_Resources(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_Shock_00),
                            eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_EF_shock_07_01));
        float farthest = 0;
        player.waitFor("the landing", [&] {
            // Compares sizes but keeps the sign, so for -12 the value ends near -12 and not near
            // 12.
            if (std::abs(leaf->position.x) > std::abs(farthest)) farthest = leaf->position.x;
            return bool(findComponent<EF_shock_07_01>());
        });
        EXPECT_NEAR(farthest, distance, 2.5f);
        // The board stands at x 40 and the leaf at 0 on it, so an effect at 40 means that the leaf
        // came down at home.
        EXPECT_NEAR(findComponent<EF_shock_07_01>()->object->worldPosition().x, 40, 0.01f);

        // Also waits for the effect to go, because the next round would otherwise take the old one
        // for its own landing.
        player.waitFor("the end", [&] { return bump->IsEnd() && !findComponent<EF_shock_07_01>(); });
        EXPECT_EQ(leaf->position, vec3(0, 2, 0));
        EXPECT_EQ(leaf->scale, vec3(2));
        EXPECT_TRUE(leaf->angles.isZero());
        // The physics body exists for the flight alone and must not stay on the leaf.
        EXPECT_FALSE(leaf->get<Body>());
        bump->Release();
    }
    EXPECT_FALSE(zefaBumpMoveMdl::Entry({}, 1));
}
