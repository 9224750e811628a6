/*
 * Checks the one kitchen that outlives its scenes: its worktop colliders, stove, ceiling and
 * cloth, all reached through static functions of zefaKitchen. Colliders are tested by dropping a
 * ray on a place and naming the part it hits. Settings from a later scene go to the kitchen
 * already there, SetDefault() undoes them, and the static functions must also bear being called
 * when the kitchen has been destroyed.
 */
#include "game/kitchen/zefaKitchen.hpp"
#include "engine/touch/Collider.hpp"
#include "game/model/ktModel_CameraCenter.hpp"
#include "game/tasks/task_KitchenSwitch.hpp"
#include "tests/player/Player.hpp"

using enum GAMECTRL_CENTER_DEF;
using enum _EFF_CONRO_POW_DEF;

// The part of the worktop on which something lands that falls at this place.
static std::string groundAt(GAMECTRL_CENTER_DEF place)
{
    // Starts 50 above the centre of the place and points straight down. Boxes with another name
    // are passed over, and an empty name means that nothing there would catch a falling thing.
    const Ray down{ktModel_CameraCenter::GetCenterPos(place) + vec3(0, 50, 0), {0, -1, 0}};
    for (const Ref<Box>& box : findComponents<Box>())
        if (box->isThere() && box->hit(down) && box->object->name == "TouchCollider_Kitchen") return box->object->parent()->name;
    return "";
}

static int countOf(std::string_view name)
{
    int count = 0;
    forScene(Among::ALL, [&](Object& part) { count += part.name == name; });
    return count;
}

TEST(Kitchen, isKeptAndTakesTheSettingsOfLaterScenes)
{
    Player player("Kitchen_Room");
    player.frames(2);
    const Ref<Object> stoveSwitch = zefaKitchen::Get_SwitchObj();
    EXPECT_EQ(groundAt(_TABLE), "");

    addContent("scenes/Next", "Other: {like: kitchen/zefaKitchen, zefaKitchen: {g_strKitchenBase: {m_bTable_Colider: yes}}}");
    prepareScene("Next").activate();
    player.waitForScene("Next");
    player.frames(2);
    // The same switch object before and after shows that the old kitchen was kept, not replaced by
    // an equal one.
    EXPECT_TRUE(!findObject("Other") && stoveSwitch && stoveSwitch == zefaKitchen::Get_SwitchObj());
    // Joining the three names checks three places at once: only the table answers, and the other
    // two add empty text.
    EXPECT_EQ(groundAt(_TABLE) + groundAt(_CONRO) + groundAt(_SINK), "kit_table_00");
    EXPECT_FALSE(zefaKitchen::Get_TenjyoObj()->shown());

    // The flags stand for table, stove and sink in this order, so now the first adds nothing and
    // the other two give their names.
    zefaKitchen::SetKitche_ColiderOnOff(false, true, true);
    EXPECT_EQ(groundAt(_TABLE) + groundAt(_CONRO) + groundAt(_SINK), "kit_table_01kit_table_02");

    zefaKitchen::SetDefault();
    EXPECT_EQ(groundAt(_CONRO), "");
    EXPECT_TRUE(zefaKitchen::Get_TenjyoObj()->shown());

    zefaKitchen::RemakeToolCloth();
    // The second call has to replace the cloth of the first; otherwise two would be counted.
    zefaKitchen::RemakeToolCloth();
    EXPECT_EQ(countOf("tool_cloth_00_00(Clone)"), 1);
}

TEST(Kitchen, hasAStoveThatBurnsAndACeilingThatBursts)
{
    Player player("Kitchen_Room");
    player.frames(2);
    const Ref<eff_Conro> flame = findComponent<eff_Conro>();
    // The flame follows the switch at once, with no frame in between, both here and when it is
    // switched off.
    zefaKitchen::Get_SwitchComponent()->SetNowPowerDirect(_EFF_CONRO_POW_HIGH);
    EXPECT_EQ(flame->GetPower(), _EFF_CONRO_POW_HIGH);
    EXPECT_NEAR(flame->object->worldPosition().x, ktModel_CameraCenter::GetCenterPos(_CONRO).x, 0.01f);
    zefaKitchen::setConroSwitchOff();
    EXPECT_EQ(flame->GetPower(), _EFF_CONRO_POW_NONE);

    // Each call lets another second pass, so a burst has time to turn the flap. A flap without any
    // turn means a whole ceiling.
    const auto isWholeAfterASecond = [&] {
        player.wait(1);
        return zefaKitchen::Get_TenjyoObj()->need("left flap")->angles.isZero();
    };
    zefaKitchen::Set_TenjyoDisp();
    EXPECT_TRUE(isWholeAfterASecond());
    zefaKitchen::Set_TenjyoBomb();
    EXPECT_FALSE(isWholeAfterASecond());
    zefaKitchen::Set_TenjyoInit();
    EXPECT_TRUE(isWholeAfterASecond());

    zefaKitchen::Set_TenjyoBomb();
    player.wait(1);
    // A reset must also mend a ceiling that has burst, not just Set_TenjyoInit().
    zefaKitchen::SetDefault();
    EXPECT_TRUE(isWholeAfterASecond()) << "for the next game";
}

TEST(Kitchen, canBeAskedWhenThereIsNone)
{
    Player player("Kitchen_Room");
    zefaKitchen::Destroy_Kitchen();
    // The list deduces one function pointer type, so an operation added here needs the same
    // signature as the others.
    for (const auto operation : {zefaKitchen::SetDefault, zefaKitchen::setConroSwitchOff, zefaKitchen::Set_TenjyoDisp,
                                 zefaKitchen::Set_TenjyoInit, zefaKitchen::Set_TenjyoBomb, zefaKitchen::RemakeToolCloth})
        operation();
    EXPECT_FALSE(zefaKitchen::Get_GameObj() || zefaKitchen::Get_SwitchComponent() || zefaKitchen::Get_TenjyoObj());
}
