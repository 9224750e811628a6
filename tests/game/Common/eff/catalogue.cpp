#include "engine/look/Text.hpp"
#include "engine/particles/ParticleSystem.hpp"
#include "game/Common/eff/EF_shock_07_01.hpp"
#include "game/Common/eff/EffectsGallery.hpp"
#include "game/Common/eff/effPT_Bubble_EX.hpp"
#include "game/Common/eff/effPT_Fire_EX.hpp"
#include "game/Common/eff/effPT_Food_EX.hpp"
#include "game/Common/eff/effPT_Powder_EX.hpp"
#include "game/Common/eff/effPT_Ripple_EX.hpp"
#include "game/Common/eff/effPT_Sibuki_EX.hpp"
#include "game/Common/eff/effPT_Smoke_EX.hpp"
#include "game/Common/eff/effPT_Water_EX.hpp"
#include "game/Common/eff/eff_EF_BuruBuru.hpp"
#include "game/Common/eff/eff_EF_Cut_00.hpp"
#include "game/Common/eff/eff_EF_Move.hpp"
#include "game/Common/eff/eff_EF_Recovery.hpp"
#include "game/Common/eff/eff_EF_Shock_00.hpp"
#include "game/Common/eff/eff_EF_Shock_02.hpp"
#include "game/Common/eff/eff_EF_Shock_04.hpp"
#include "game/Common/eff/eff_EF_Shock_06.hpp"
#include "game/Common/eff/eff_EF_touch_00.hpp"
#include "game/Common/eff/eff_Gusha.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_PT_Shibuki_03.hpp"
#include "game/Common/eff/eff_PT_Smoke_Common.hpp"
#include "game/Common/eff/eff_PT_ox.hpp"
#include "game/Common/eff/eff_Water.hpp"
#include "game/Common/eff/eff_foodChange.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/Common/eff/ktParticleTable.hpp"
#include "tests/player/Player.hpp"
#include <set>

namespace {
size_t objectCount()
{
    size_t count = 0;
    forScene(Among::ALL, [&](Object&) { ++count; });
    return count;
}

bool isSomethingSeenIn(Ref<Object> effect)
{
    bool isSeen = false;
    if (!effect) return false;
    effect->forEach<Renderer>(
        [&](Renderer& part) {
            const auto* const system = dynamic_cast<ParticleSystem*>(&part);
            isSeen |= system ? system->picture() && system->particleCount() > 0 : part.sprite && part.worldExtent().size().x > 0.5f;
        },
        Among::ACTIVE);
    return isSeen;
}

template <class Family, class Type> void expectAllTypesLoad()
{
    for (const EnumMember& type : allMembers<Type>())
        EXPECT_TRUE(type.name.ends_with("MAX") || Family::Load(Type(type.value))) << nameOf(typeid(Type)) << ' ' << type.name;
}
}

TEST(EffectCatalogue, everyEffectShowsSomethingAndEndsByItselfWhereItShould)
{
    // Loops, hosts that wait for their owner, and the bare pictures that other effects are made of.
    const std::set<std::string> staying = {"PT_Fire_01_00",
                                           "PT_Light_04_00",
                                           "PT_bubble_06_00",
                                           "PT_bubble_com_00_00",
                                           "PT_sibuki_42_00",
                                           "PT_smoke_14_00",
                                           "PT_water_00_00",
                                           "EFS_NG_00_00",
                                           "EFS_OK_00_00",
                                           "EFS_cut_00_00",
                                           "EFS_foodChange_00",
                                           "EFS_judge_00_00",
                                           "EFS_judge_01_00",
                                           "EFS_judge_02_00",
                                           "EFS_recovery_00",
                                           "EFS_shock_00_00",
                                           "EFS_shock_01_00",
                                           "EFS_touch_00_00",
                                           "pPT_EF_hand_01_00",
                                           "pPT_EF_wind_00_00",
                                           "pPT_EF_wind_01_00",
                                           "pPT_LightEx",
                                           "pPT_MGNormalSmoke",
                                           "pPT_PT_AreaKira",
                                           "pPT_Smoke_00",
                                           "pPT_Smoke_00_Koge",
                                           "pPT_bubble_06",
                                           "pPT_konro_00_00_02",
                                           "pPT_sibuki_42_00_Boil_Water",
                                           "pPT_sibuki_42_00_Red_Sauce",
                                           "pPT_water_00_00_Boil_Water",
                                           "pPT_water_05_00_Curry"};

    Player     player;
    const auto catalogue = EffectsGallery::catalogue();
    ASSERT_EQ(catalogue.size(), 108u);

    const size_t      before = objectCount();
    const Ref<Object> stand  = newObject("stand");
    stand->layer             = 13;
    List<Ref<Object>> effects;
    for (const auto& exhibit : catalogue) {
        ASSERT_TRUE(exhibit.effect) << exhibit.name;
        effects.push_back(EffectsGallery::perform(exhibit, stand));
    }
    std::set<size_t> seen;
    player.eachFrame = [&] {
        for (size_t i = 0; i < effects.size(); ++i)
            if (isSomethingSeenIn(effects[i])) seen.insert(i);
    };
    player.wait(3);

    for (size_t i = 0; i < effects.size(); ++i) {
        EXPECT_TRUE(seen.contains(i)) << catalogue[i].name;
        EXPECT_EQ(bool(effects[i]), staying.contains(catalogue[i].name)) << catalogue[i].name;
        destroy(effects[i]);
    }
    destroy(stand);
    player.frames();
    EXPECT_EQ(objectCount(), before) << "something was left behind";
}

TEST(EffectCatalogue, theGalleryLeadsThroughAllOfIt)
{
    Player                player("Effects_Gallery");
    std::set<std::string> named;
    for (int page = 0; page < 16; ++page) {
        player.wait(0.2f);
        findObject("Gallery")->forEach<Text>([&](Text& caption) { named.insert(caption.text); });
        player.tap(vec2(100, 100));
    }
    EXPECT_EQ(named.size(), 108u);
}

TEST(EffectCatalogue, everyTypeOfEveryFamilyHasItsFiles)
{
    expectAllTypesLoad<effPT_Bubble_EX, eEFF_BUBBLE_TYPE>();
    expectAllTypesLoad<effPT_Fire_EX, eEFF_FIRE_TYPE>();
    expectAllTypesLoad<effPT_Food_EX, eEFF_FOOD_TYPE>();
    expectAllTypesLoad<effPT_Powder_EX, eEFF_POWDER_TYPE>();
    expectAllTypesLoad<effPT_Ripple_EX, eEFF_RIPPLE_TYPE>();
    expectAllTypesLoad<effPT_Sibuki_EX, eEFF_SIBUKI_TYPE>();
    expectAllTypesLoad<effPT_Smoke_EX, eEFF_SMOKE_TYPE>();
    expectAllTypesLoad<effPT_Water_EX, eEFF_WATER_TYPE>();
    EXPECT_EQ(ktParticleTable::ResourcesLoad(ePARTICLE_FILE_DEF::HEART_00_00)->name, "PT_Heart_00_00");

    const auto shapeOf = [](const EFF_FILE_EX& files) {
        return files.dress(ktParticle::Entry(files.BASE, vec3(0), true))->need<ParticleSystem>()->picture()->name;
    };
    EXPECT_EQ(shapeOf(effPT_Powder_EX::LoadEx(eEFF_POWDER_TYPE::_22_00)), "scale");
    EXPECT_EQ(shapeOf(effPT_Powder_EX::LoadEx(eEFF_POWDER_TYPE::_22_01)), "crumb");
    EXPECT_EQ(shapeOf(effPT_Powder_EX::LoadEx(eEFF_POWDER_TYPE::_26_00)), "crumb");
    EXPECT_EQ(shapeOf(effPT_Food_EX::LoadEx(eEFF_FOOD_TYPE::_00_00, eEFF_FOOD_TEX_TYPE::_120)), "thread");
}

TEST(EffectCatalogue, aMissingOrWrongTemplateShowsNothingAndIsNoFault)
{
    Player            player;
    const Ref<Object> pan    = newObject("pan");
    const size_t      before = objectCount();
    const Template<>  none;
    const vec3        at(0);

    EXPECT_FALSE(eff_PT_Common::EntryParticle(none, {}, pan, at));
    EXPECT_FALSE(eff_PT_Common::EntryEfSprite(none, {}, pan, at));
    EXPECT_FALSE(eff_PT_Common::EntryCustomEffect(none, {}, pan, at));
    EXPECT_FALSE(effPT_Smoke_EX::Entry(none, pan, {}, {}, eEFF_SMOKE_APP_PAT::_APP_UNDER_BIG, at));
    EXPECT_FALSE(effPT_Powder_EX::EntryEx({}, pan, {}, {}, {}, at, true));
    EXPECT_FALSE(eff_EF_BuruBuru::SetTask(pan, none, at, 1, 0));
    EXPECT_FALSE(eff_EF_Cut_00::SetInit_Kill(none, pan, {}, at));
    EXPECT_FALSE(eff_EF_Move::SetInit(none));
    EXPECT_FALSE(eff_EF_Shock_00::SetInit_NotStar(none, at, 0));
    EXPECT_FALSE(eff_EF_Shock_02::SetInit(none, pan, at, at));
    EXPECT_FALSE(eff_EF_Shock_04::SetInit(none, pan, at, 0));
    EXPECT_FALSE(eff_EF_touch_00::SetInit(none, 0));
    EXPECT_FALSE(EF_shock_07_01::Entry(pan, none, at, at, 1, true));
    EXPECT_FALSE(eff_PT_ox::EntryEff_Heart(none, at));
    EXPECT_FALSE(eff_Gusha::Entry(none, at));
    EXPECT_FALSE(eff_Water::Entry(none, at));
    EXPECT_FALSE(eff_foodChange::Entry(none));
    eff_EF_Recovery::SetInit(none, pan);
    eff_EF_Shock_06::SetInit(none, at);
    eff_PT_Shibuki_03::Entry(none, pan, eEFF_PT_SHIBUKI_03_MODE::_00_RADIAL_XZ, 1, 0);
    eff_PT_Smoke_Common::Entry_Smoke12_00(none, pan, at, {});
    eff_PT_Common::Entry(none, {}, {}, pan, at);

    const Template<> explosion = eff_PT_Common::LoadParticle(eRES_EFF_PT::PT_Explosion_00_00);
    eff_PT_Smoke_Common::Entry_Smoke12_00(explosion, pan, at, {});
    eff_PT_Common::Entry(explosion, _eEFF_PT_COMMON_DEF::_POWDER_11_00, {}, pan, at);
    EXPECT_EQ(objectCount(), before);

    eff_PT_Common::Entry(explosion, _eEFF_PT_COMMON_DEF::_EXPLOSION_00_00, {}, pan, at);
    EXPECT_EQ(pan->childCount(), 1);
}
