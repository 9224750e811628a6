/*
 * Collects exhibits in four groups at the start, cuts them into pages of 24 and shows one page at
 * a time. An exhibit is a name and a function; the models are set up only when showPage() gives
 * that function a fresh stand, and they go when the page turns. Captions lie on the flat 2D layer
 * while most models stand on the table, so each cell's middle is projected from the one camera to
 * the other.
 */
#include "game/Common/tool/ToolsGallery.hpp"

#include "engine/look/Camera.hpp"
#include "engine/look/Text.hpp"
#include "engine/touch/Collider.hpp"
#include "game/Common/tool/Board_Common.hpp"
#include "game/Common/tool/Hand_Common.hpp"
#include "game/Common/tool/MG_Enemy.hpp"
#include "game/Common/tool/MG_InIngredAnim.hpp"
#include "game/Common/tool/MG_bd_hakari_01.hpp"
#include "game/Common/tool/ToolColorTbl.hpp"
#include "game/Common/tool/Tool_Common.hpp"
#include "game/Common/tool/tool_hotyo_00.hpp"
#include "game/input/ktInput.hpp"

CONTENT(ToolsGallery, caption);

namespace {

constexpr int   COLUMNS = 6, ROWS = 4;
constexpr float PAGE_SECONDS = 4;
constexpr float ROOM         = 22;    // units of the table that one exhibit may fill
constexpr int   FLAT_LAYER   = int(eSYS_LAYER_DEF::eL_2D_COM);

// Each as large as its place allows, standing on the table.
void fitOnto(Ref<Object> stand)
{
    // A model without a shape counts as a cube with edges of 2, so the division below has a size
    // to work with.
    const Bounds bounds = shapeBounds(*stand, true).value_or(Bounds{vec3(-1), vec3(1)});
    const vec3   size   = bounds.size();
    // The view from above shows both height and depth, hence their weighted sum. A cube with edges
    // of 2 needs max(2, 1.9 + 1.4) = 3.3 and is enlarged 22 / 3.3, about 6.7 times.
    const float  factor = ROOM / std::max(size.x, size.y * 0.95f + size.z * 0.7f);

    stand->scale = vec3(factor);
    // Centres the model sideways, puts its lowest point at the stand's height and moves it along z
    // by 0.55 of its height.
    stand->position -= vec3(bounds.centre().x, bounds.low.y, bounds.centre().z - size.y * 0.55f) * factor;
}

Ref<Object> standOn(Ref<Object> stand, Template<> model)
{
    const Ref<Object> made = copy(model, stand);
    if (const Ref<tool_hotyo_00> knife = made->get<tool_hotyo_00>()) {
        knife->Set_Hand(false);
        made->angles.y = 290;    // from behind one sees little of a knife
    }
    // Measured last, because the knife's turn and its hidden hand change the bounds.
    fitOnto(stand);
    return made;
}

// The point of the table behind a place of the screen.
vec3 tableBehind(vec2 place)
{
    const Ray ray = Camera::main()->ray(Camera::drawing(FLAT_LAYER)->toScreen(vec3(place, 0)));
    // Follows the ray to height 0: from height 100 with a slope of -0.5 it goes 200 along. The ray
    // must not run level.
    return ray.from - ray.along * (ray.from.y / ray.along.y);
}

}

ToolsGallery::Exhibits ToolsGallery::tools()
{
    Exhibits all;
    // Entries whose template does not load are left out.
    for (int id = 0; id < int(eRES_TOOL_COMMON::_MAX); ++id)
        if (const Template<> tool = Tool_Common::Load(eRES_TOOL_COMMON(id)))
            all.push_back({tool->name, [tool](Ref<Object> stand) { standOn(stand, tool); }});
    return all;
}

ToolsGallery::Exhibits ToolsGallery::colours()
{
    using enum eRES_TOOL_COMMON;

    Exhibits all;
    for (int slot = 0; slot < ToolColorTbl::c_iHaveColorMax; ++slot) {
        // Six tools for six columns: each row shows one slot, and the 48 exhibits fill two pages.
        for (const auto tool : {tool_frypan_00_00, tool_nabe_00_00, tool_hotyo_00, tool_manaita_00, tool_bowl, tool_cloth_00_00}) {
            const auto setUp = [=](Ref<Object> stand) { Tool_Common::ChangeTexture(standOn(stand, Tool_Common::Load(tool)), slot); };
            all.push_back({fmt::format("{}: {}", nameOf(tool), slot), setUp});
        }
    }
    return all;
}

ToolsGallery::Exhibits ToolsGallery::handsAndAnimals()
{
    Exhibits all;
    for (const EnumMember& hand : allMembers<eZEFA_HAND_FILE_NO>())
        all.push_back({hand.name, [hand](Ref<Object> stand) { standOn(stand, Hand_Common::Load(eZEFA_HAND_FILE_NO(hand.value))); }});
    for (const EnumMember& animal : allMembers<ENEMY_TYPE>())
        all.push_back({animal.name, [animal](Ref<Object> stand) { standOn(stand, MG_Enemy::Load(ENEMY_TYPE(animal.value))); }});

    const auto popUp = [](Ref<Object> stand) {
        const vec3 onScreen = Camera::main()->toScreen(stand->position);
        // The board belongs to the 2D layer, so the stand leaves the table for the same place on
        // the screen.
        stand->position     = vec3(vec2(Camera::drawing(FLAT_LAYER)->ray(onScreen).from), 0);
        MG_bd_hakari_01::Entry(Board_Common::Load(eRES_BOARD_DEF::MG_bd_hakari_01), stand, vec3(0), 305);
        stand->scale = vec3(0.45f);
    };
    all.push_back({"MG_bd_hakari_01", popUp});
    return all;
}

// Each shows what it holds, then pours it into a bowl.
ToolsGallery::Exhibits ToolsGallery::pours()
{
    Exhibits all;
    for (const EnumMember& pour : allMembers<IN_INGRED_TYPE>()) {
        const auto setUp = [pour](Ref<Object> stand) {
            const Template<> model = MG_InIngredAnim::Load(IN_INGRED_TYPE(pour.value));
            // The type is read from the template, before anything is copied. Water is shown like a
            // plain tool, without a bowl.
            if (model->need<MG_InIngredAnim>()->Get_Type() == eIN_INGRED_ANIM_TYPE::WATER) {
                standOn(stand, model);
                return;
            }
            stand->position.z += 8;
            stand->scale = vec3(0.7f);
            copy(Tool_Common::Load(eRES_TOOL_COMMON::tool_bowl_03), stand);

            const Ref<MG_InIngredAnim> flyIn = MG_InIngredAnim::Entry(model, MG_InIngredAnim::BOWL_IN_INGRED_POS);
            flyIn->SetParent(stand);
            flyIn->Set_InOutMove(false);
            // Held still at first; the pour begins after 1.5 of the page's 4 seconds.
            flyIn->Set_AnimStart(false);
            callAfter(1.5f, {flyIn, [flyIn] { flyIn->Set_AnimStart(true); }});
        };
        // Cuts off the first seven characters, so each name has to begin with that prefix.
        all.push_back({pour.name.substr(std::string_view("ingred_").size()), setUp});
    }
    return all;
}

void ToolsGallery::start()
{
    // Each group starts on a new page, as addPages() opens one for its first exhibit.
    for (const Exhibits& exhibits : {tools(), colours(), handsAndAnimals(), pours()}) addPages(exhibits);
    showPage();
}

void ToolsGallery::frame()
{
    const bool isTapped = ktInput::IsTpDatJust(0);
    m_seconds += frameTime();
    if (m_seconds < PAGE_SECONDS && !isTapped) return;

    // When time turns the page the surplus is kept, so 4.02 leaves 0.02; a tap gives the next page
    // its full time.
    m_seconds = isTapped ? 0 : m_seconds - PAGE_SECONDS;
    // There is always a page to divide by, since colours() adds its exhibits unconditionally.
    m_page    = (m_page + 1) % m_pages.size();
    showPage();
}

void ToolsGallery::addPages(const Exhibits& exhibits)
{
    for (size_t i = 0; i < exhibits.size(); ++i) {
        if (i % (COLUMNS * ROWS) == 0) m_pages.emplace_back();
        m_pages.back().push_back(exhibits[i]);
    }
}

void ToolsGallery::showPage()
{
    // The exchange empties the list as well, so it holds only the new page's objects afterwards.
    for (const Ref<Object>& shown : std::exchange(m_shown, {})) destroy(shown);

    const Exhibits&  page   = m_pages[m_page];
    const ScreenRect screen = ktSysDef::GetScreenRect_2D();
    const vec2       cell   = vec2(screen.width, screen.height) / vec2(COLUMNS, ROWS);
    for (size_t i = 0; i < page.size(); ++i) {
        // Exhibit 8 is in column 2 of row 1, so its middle lies 2.5 cells from the left and 1.5
        // from the top.
        const vec2 fromTopLeft = (vec2(i % COLUMNS, i / COLUMNS) + 0.5f) * cell;
        // Rows are counted downwards but y grows upwards, hence the subtraction.
        const vec2 middle(screen.x + fromTopLeft.x, screen.y + screen.height - fromTopLeft.y);

        const Ref<Text> name = copy<Text>(caption, object, vec3(middle.x, middle.y - cell.y / 2 + 12, -100));
        name->text           = page[i].name;
        name->fitWidth       = cell.x - 8;

        const Ref<Object> stand = newObject("stand");
        // Slightly above the middle, to leave room for the name at the cell's lower edge.
        stand->position         = tableBehind(middle + vec2(0, 8));
        page[i].setUp(stand);

        m_shown.push_back(name->object);
        m_shown.push_back(stand);
    }
}
