/*
 * Shows the effect catalogue in a grid and replays each page before it moves on. start() sorts the
 * exhibits into pages, frame() counts time and taps, and showPage() clears the last round and
 * builds the next: a caption, a stand and the effect for each cell. perform() chooses how to play
 * an effect mostly by the components on its template. What a round makes is kept in m_shown, where
 * the next round finds it to destroy.
 */
#include "game/Common/eff/EffectsGallery.hpp"
#include "engine/look/Camera.hpp"
#include "engine/look/Text.hpp"
#include "engine/particles/ParticleSystem.hpp"
#include "game/Common/eff/EF_shock_07_01.hpp"
#include "game/Common/eff/Spawning.hpp"
#include "game/Common/eff/eff_Conro.hpp"
#include "game/Common/eff/eff_EF_BuruBuru.hpp"
#include "game/Common/eff/eff_EF_Cut_00.hpp"
#include "game/Common/eff/eff_EF_Move.hpp"
#include "game/Common/eff/eff_EF_Recovery.hpp"
#include "game/Common/eff/eff_EF_Shock_00.hpp"
#include "game/Common/eff/eff_EF_Shock_02.hpp"
#include "game/Common/eff/eff_EF_Shock_04.hpp"
#include "game/Common/eff/eff_EF_Shock_05.hpp"
#include "game/Common/eff/eff_EF_touch_00.hpp"
#include "game/Common/eff/eff_Gusha.hpp"
#include "game/Common/eff/eff_PT_AreaKira.hpp"
#include "game/Common/eff/eff_PT_CircleKira.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/Common/eff/eff_PT_MGNormalSmoke.hpp"
#include "game/Common/eff/eff_PT_Smoke_00.hpp"
#include "game/Common/eff/eff_PT_bubble.hpp"
#include "game/Common/eff/eff_PT_ox.hpp"
#include "game/Common/eff/eff_PT_smoke_13.hpp"
#include "game/input/ktInput.hpp"
#include <map>

CONTENT(EffectsGallery, caption);

static constexpr int   COLUMNS = 4, ROWS = 3;
static constexpr float ROUND_SECONDS = 2;
static constexpr int   ROUNDS        = 2;    // of each page
static constexpr int   FLAT_LAYER    = int(eSYS_LAYER_DEF::eL_2D_COM);

// ---- How each is played

// These are made to be enlarged by the effect that uses them.
static float enlargement(std::string_view name)
{
    // The keys must match what nameOf() gives for the loaders' enumerations, since catalogue()
    // names the exhibits that way. A name that is not listed keeps its size.
    static const std::map<std::string_view, float> FACTORS = {{"PT_Heart_00_00", 30},    {"PT_NG_01_00", 15},     {"PT_powder_11_10", 3},
                                                              {"EFS_OK_00_00", 100},     {"EFS_NG_00_00", 100},   {"EFS_shock_00_00", 50},
                                                              {"EFS_shock_01_00", 50},   {"EFS_touch_00_00", 3},  {"EFS_cut_00_00", 4},
                                                              {"EFS_recovery_00", 2.5f}, {"pPT_EF_wind_01_00", 4}};
    const auto                                     found   = FACTORS.find(name);
    return found != FACTORS.end() ? found->second : 1;
}

// Like the other two families, this tests the template for components it knows and answers with
// none if it has none of them, which sends perform() on to the next.
static Ref<Object> performSmoke(Template<> effect, Ref<Object> stand)
{
    if (effect->get<eff_PT_Smoke_03>()) return eff_PT_Smoke_03::Entry_Bomb(effect, stand, vec3(0))->object;
    if (effect->get<eff_PT_smoke_13>()) return eff_PT_smoke_13::Entry(effect, stand->position, true);
    if (effect->get<eff_PT_bubble>()) return eff_PT_bubble::Entry(effect, ePPT_BUBBLE_TYPE_DEF::_DEFAULT, stand->position, true);
    if (effect->get<eff_PT_MGNormalSmoke>()) {
        const auto pan = eff_PT_MGNormalSmoke::Entry(effect, stand, vec3(0), _EFF_MG_NORMAL_SMOKE_MODE::_TOOL_NABE_00_00);
        pan->SetPreScorch();
        return pan->object;
    }
    if (effect->get<eff_PT_Smoke_00>()) {
        const auto steam = spawnEffect<eff_PT_Smoke_00>(effect, stand, vec3(0));
        steam->SetParticlePower(_ePPT_SMOKE_00_TYPE_DEF::_ePPT_SMOKE_00_TYPE_WHITE, 1);
        return steam->object;
    }
    return {};
}

static Ref<Object> performPraise(Template<> effect, Ref<Object> stand)
{
    const vec3 at = stand->position;
    if (effect->get<eff_PT_ox>()) return eff_PT_ox::EntryEff_Heart(effect, at)->object;
    if (effect->get<eff_PT_CircleKira>()) return eff_PT_CircleKira::Entry(effect, at.x, at.y, 240, 300)->object;
    if (effect->get<eff_PT_AreaKira>()) {
        const auto area = eff_PT_AreaKira::Entry(effect, stand, vec3(0));
        area->SetExecute();
        return area->object;
    }
    if (effect->get<eff_PT_LightEx>()) {
        const auto host = spawnEffect<eff_PT_LightEx>(effect, stand, vec3(0));
        host->LoadLightType(host->m_ePTLight);
        host->EntryPTLightEx(stand);
        return host->object;
    }
    return {};
}

static Ref<Object> performKnock(Template<> effect, Ref<Object> stand)
{
    const vec3 at = stand->position;
    if (effect->get<eff_EF_Shock_00>()) return eff_EF_Shock_00::SetInit(effect, at, EFF_EF_SHOCH_00_TYPE::SHOCK_STAR, 0, 60, 3);
    if (effect->get<eff_EF_Shock_02>()) return eff_EF_Shock_02::SetInit(effect, stand, vec3(0), vec3(1.4f))->object;
    if (effect->get<eff_EF_Shock_04>()) return eff_EF_Shock_04::SetInit(effect, stand, vec3(0), 0);
    // Must be tested before EF_shock_07_00: this class derives from it, so the base's test would
    // match too and the fade length would not be set. Both get the stand's position as well as the
    // stand, because their place counts in the world.
    if (effect->get<EF_shock_07_01>()) return EF_shock_07_01::Entry(stand, effect, at, vec3(0), 0.2f, true);
    if (effect->get<EF_shock_07_00>()) return EF_shock_07_00::Entry(stand, effect, at, vec3(0), true);
    if (effect->get<eff_EF_Cut_00>()) return eff_EF_Cut_00::SetInit_Kill(effect, stand, EF_CUT_PATTERN::NORMAL, vec3(0))->object;
    if (effect->get<eff_EF_BuruBuru>()) return eff_EF_BuruBuru::SetTask(stand, effect, vec3(0), 60, 0)->object;
    if (effect->get<eff_Gusha>()) return eff_Gusha::Entry(effect, at - vec3(100, 90, 0))->object;
    return {};
}

// What needs no more than its place.
static Ref<Object> performPlain(const EffectsGallery::Exhibit& exhibit, Ref<Object> stand)
{
    const Template<>& effect = exhibit.effect;
    // A template with eff_Conro goes the other way even if it holds particles, because its power
    // has to be set once it is made.
    if (effect->getBelow<ParticleSystem>() && !effect->get<eff_Conro>()) {
        const Ref<Object> particles = spawnParticles(effect, stand, vec3(0), true);
        ktParticle::SetScaleAll(particles, enlargement(exhibit.name));
        return particles;
    }
    const Ref<Object> made = exhibit.name == "EFS_move_00_00" ? eff_EF_Move::SetInit(effect)
                             : effect->get<eff_EF_touch_00>() ? eff_EF_touch_00::SetInit(effect)
                                                              : spawnEffect(effect, {}, vec3(0));
    // Made without a parent, so it takes over the stand's position and does not go when the stand
    // is destroyed.
    made->position         = stand->position;
    made->scale *= enlargement(exhibit.name);
    if (const auto flame = made->get<eff_Conro>()) flame->SetPower(_EFF_CONRO_POW_DEF::_EFF_CONRO_POW_MIDDLE);
    return made;
}

Ref<Object> EffectsGallery::perform(const Exhibit& exhibit, Ref<Object> stand)
{
    if (exhibit.effect->get<eff_EF_Recovery>()) {
        eff_EF_Recovery::SetInit(exhibit.effect, stand);
        // The effect is taken to be the stand's last child, so this needs SetInit to hang it there
        // at once.
        return stand->children().back();
    }
    for (const auto family : {performSmoke, performPraise, performKnock})
        if (const Ref<Object> made = family(exhibit.effect, stand)) return made;
    return performPlain(exhibit, stand);
}

List<EffectsGallery::Exhibit> EffectsGallery::catalogue()
{
    List<Exhibit> all;
    // Id is deduced from the loader's parameter, so one lambda serves all three enumerations. Each
    // needs members numbered from 0 without gaps and a closing _MAX, which is not loaded.
    const auto    add = [&]<class Id>(Template<> (*load)(Id)) {
        for (int id = 0; id < int(Id::_MAX); ++id) all.push_back({nameOf(Id(id)), load(Id(id))});
    };
    add(eff_PT_Common::LoadParticle);
    add(eff_PT_Common::LoadEfSprite);
    add(eff_PT_Common::LoadCustomEffect);
    return all;
}

// ---- The pages

// Those that would run over their neighbours come last, each on a page of its own.
void EffectsGallery::start()
{
    constexpr std::string_view WIDE[] = {"pPT_CircleKira", "pPT_EF_shock_07_00", "pPT_EF_shock_07_01", "pPT_PT_AreaKira",
                                         "pPT_Shock_00",   "pPT_foodChange_00",  "pPT_smoke_40_00"};

    List<List<Exhibit>> alone;
    for (const Exhibit& exhibit : catalogue()) {
        if (std::ranges::count(WIDE, exhibit.name)) alone.push_back({exhibit});
        else if (m_pages.empty() || m_pages.back().size() == COLUMNS * ROWS) m_pages.push_back({exhibit});
        else m_pages.back().push_back(exhibit);
    }
    m_pages.insert(m_pages.end(), alone.begin(), alone.end());
    showPage();
}

void EffectsGallery::frame()
{
    const bool isTapped = ktInput::IsTpDatJust(0);
    m_seconds += frameTime();
    if (m_seconds < ROUND_SECONDS && !isTapped) return;

    // The overshoot is carried over, so that rounds do not drift: at 2.03 seconds the new round
    // starts at 0.03.
    m_seconds = isTapped ? 0 : m_seconds - ROUND_SECONDS;
    // Untapped, the round goes 0, 1, 0, and the page turns on the return to 0. A tap forces 0 and
    // so turns it at once.
    m_round   = isTapped ? 0 : (m_round + 1) % ROUNDS;
    if (m_round == 0) m_page = (m_page + 1) % m_pages.size();
    showPage();
}

void EffectsGallery::showPage()
{
    for (const Ref<Object>& shown : std::exchange(m_shown, {})) destroy(shown);

    const List<Exhibit>& page    = m_pages[m_page];
    // This also holds for a last ordinary page that happens to have a single exhibit; it too gets
    // the whole screen.
    const bool           isAlone = page.size() == 1;
    const ScreenRect     screen  = ktSysDef::GetScreenRect_2D();
    const vec2           cell    = vec2(screen.width, screen.height) / (isAlone ? vec2(1) : vec2(COLUMNS, ROWS));
    for (size_t i = 0; i < page.size(); ++i) {
        // Column and row come from the index, and the half leads to the cell's middle. On a screen
        // of 1280 by 720 a cell is 320 by 240, so i = 5 is column 1, row 1, and lies 480 from the
        // left and 360 from the top. Rows count downwards but y grows upwards, hence the
        // subtraction below.
        const vec2 fromTopLeft = (vec2(i % COLUMNS, i / COLUMNS) + 0.5f) * cell;
        const vec2 middle(screen.x + fromTopLeft.x, screen.y + screen.height - fromTopLeft.y);

        const Ref<Text> name = copy<Text>(caption, object, vec3(middle.x, middle.y - cell.y / 2 + 16, -100));
        name->text           = page[i].name;
        m_shown.push_back(name->object);
        m_shown.push_back(addStand(page[i], middle));
        // The stand just added is last in the list; anything pushed between these two lines would
        // be taken for it.
        m_shown.push_back(perform(page[i], m_shown.back()));
    }
}

// For what is seen among the food: the point of the table behind that place.
Ref<Object> EffectsGallery::addStand(const Exhibit& exhibit, vec2 middle)
{
    const Ref<Object> stand = newObject("stand");
    stand->position         = vec3(middle, 0);
    stand->layer            = exhibit.effect->layer;
    if (stand->layer == FLAT_LAYER) return stand;

    constexpr float HEIGHT = 20;    // over the table, which would hide what falls
    // The flat place becomes a point on the screen, and the main camera's ray through it is
    // followed to the wanted height. From y = 500 with along.y = -0.8 the factor is (20 - 500) /
    // -0.8 = 600, and 500 - 0.8 * 600 = 20. The ray must not run level, since along.y is the
    // divisor.
    const Ray       ray    = Camera::main()->ray(Camera::drawing(FLAT_LAYER)->toScreen(stand->position));
    stand->position        = ray.from + ray.along * ((HEIGHT - ray.from.y) / ray.along.y);
    return stand;
}
