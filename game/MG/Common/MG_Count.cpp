/*
 * Keeps the one quota row that the static functions work on through g_TaskData. Load() copies the
 * row into the scene, and created() enters it there; SetInit() then lays out one pale icon for
 * each attempt. After that mark() replaces the icons one by one, and s_SetNormaNum is both the
 * number of marks made and the index of the next icon. Without a row, or before SetInit(), the
 * counts are 0 and marking does nothing.
 */
#include "game/MG/Common/MG_Count.hpp"
#include "engine/content/Check.hpp"
#include "game/core/defineApl.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/tasks/task_CellFade.hpp"

CONTENT(MG_Count, P_X_BASE_POS, P_Y_BASE_POS, ICON_BASE_SIZE_X, ICON_BASE_SIZE, NORMA_MAX_BAR_S_NUM, NORMA_MAX_BAR_M_NUM,
        NORMA_MAX_BAR_L_NUM, p_BarObjL, p_BarObjM, p_BarObjS);

namespace {

constexpr eSYS_LAYER_DEF MG_COUNT_LAYER = eSYS_LAYER_DEF::eL_2D_LAST;

// From the middle to the outermost icon.
constexpr float NOR_AREA_LEFT = 180, NOR_AREA_LEFT_M = 120, NOR_AREA_LEFT_S = 60, NOR_AREA_LEFT_SS = 40;

constexpr float ICON_START_SIZE = 0.4f, ICON_OK_SIZE = 0.5f, ICON_NG_SIZE = 0.5f, BOARD_SIZE = 1;
constexpr float ICON_BASE_ALPHA = 0.5f;
constexpr float ICON_RY         = 180;

constexpr float P_Z_NORMA_ICON_OK = 0.1f, P_Z_NORMA_ICON_NG = 0.1f;
constexpr float DIV_Z_NORMA_ICON = 0.1f;    // each mark lies over the one before it

// The flash of an OK mark.
constexpr float GET_EFFECT_CNT = 20, ICON_OK_EFFECT_BASE_SIZE = 0.5f, ICON_OK_EFFECT_ANIM_SIZE = 2;

std::string markPath(int kind) { return _pardel_Folder::NORMA_ICON + fmt::format("nor_I_000_10_{}", kind); }

// The numbers are the values of Mark, so a new kind of mark needs its path here too.
const AskedFor s_marks(AskedFor::TEMPLATES, [] { return AskedFor::Paths{markPath(0), markPath(1), markPath(2), markPath(3)}; });

void flash(Ref<Object> icon, Template<> picture)
{
    const Ref<Object> light = copy(picture, icon, vec3(0));
    ktModelUtil::SetLayer(light, MG_COUNT_LAYER);
    // The light fades out while its size changes over the same 20 frames, so both tasks end
    // together.
    task_CellFade::EntryTask_Kill(light, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, GET_EFFECT_CNT, 1, 1, 0, true, true);
    task_CellFade::EntryTask_Kill(light, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::IN, GET_EFFECT_CNT, 1, ICON_OK_EFFECT_ANIM_SIZE,
                                  ICON_OK_EFFECT_BASE_SIZE);
}

}

void MG_Count::Load(Ref<Object> in_OyaObj)
{
    // An earlier row has to go first, since g_TaskData holds just one.
    Release();
    copy(ktFileIO::Load(_pardel_Folder::MG + "NormaIcon"), in_OyaObj);
}

void MG_Count::created()
{
    g_TaskData       = this;
    object->scale    = {ICON_BASE_SIZE_X, ICON_BASE_SIZE, ICON_BASE_SIZE};
    object->position = {P_X_BASE_POS, P_Y_BASE_POS, defineApl::LAST_Z_NORMA_ICON};
}

void MG_Count::Release()
{
    // The handle is emptied before the object is destroyed, so the counts read 0 at once; a second
    // call finds nothing to do.
    if (const auto row = std::exchange(g_TaskData, {})) destroy(row->object);
}

// ---- Laying out

void MG_Count::SetInit(int max)
{
    // Comes before the test for a row, so that a challenge without one reports no error.
    if (zefaGameInfo::CHK_MENU_MODE_CHALLENGE()) return;
    if (!g_TaskData) return ktDebug::Error("NormaIcon Prefub Not Set!!!");
    if (CheckInitEnd()) return;

    // Also keeps layOut() from dividing by max - 1 when that would be 0.
    if (max <= 1) Release();
    else g_TaskData->layOut(max);
}

void MG_Count::layOut(int max)
{
    // With the default limits, 2 icons reach 40 to each side, 4 reach 60, 7 reach 120 and 12 reach
    // 180. The larger limits are tested first below, as a large count meets the smaller ones too.
    float       reach = max >= NORMA_MAX_BAR_S_NUM ? NOR_AREA_LEFT_S : NOR_AREA_LEFT_SS;
    Ref<Object> bar   = p_BarObjS;
    if (max >= NORMA_MAX_BAR_L_NUM) {
        reach = NOR_AREA_LEFT;
        bar   = p_BarObjL;
    } else if (max >= NORMA_MAX_BAR_M_NUM) {
        reach = NOR_AREA_LEFT_M;
        bar   = p_BarObjM;
    }
    bar->setActive(true);
    bar->scale = vec3(BOARD_SIZE);
    object->setWorldPosition({0, KEEP, KEEP});

    // On this layer +x is on the left.
    const Template<> empty = ktFileIO::Load(_pardel_Folder::NORMA_ICON + "nor_I_000_00_0");
    for (int i = 0; i < max; ++i) {
        // Spreads the icons evenly from one end to the other: three with a reach of 60 stand at
        // 60, 0 and -60.
        s_IconData.push_back(putIcon(empty, {reach - reach * 2 * i / (max - 1), 0, 0}, ICON_START_SIZE));
        SetAlpha(s_IconData.back(), ICON_BASE_ALPHA);
    }
    // New entries are 0, which is OK, so an entry means nothing until its attempt has been marked.
    s_NormaOX.resize(max);
}

Ref<Object> MG_Count::putIcon(Template<> icon, vec3 place, float size)
{
    const Ref<Object> made = copy(icon, object, place);
    ktModelUtil::SetLayer(made, MG_COUNT_LAYER);
    made->angles.y = ICON_RY;
    setSize(made, size);
    return made;
}

// Icons stay round in a row that is stretched.
void MG_Count::setSize(Ref<Object> icon, float size) const { icon->scale = {size * ICON_BASE_SIZE / ICON_BASE_SIZE_X, size, size}; }

void MG_Count::SetAlpha(Ref<Object> ModelData, float alpha) { ktModel_Material::SetAlpha_AllRenders(ModelData, alpha); }

// ---- Marking

Template<> MG_Count::picture(Mark kind) { return CheckInitEnd() ? ktFileIO::Load(markPath(kind)) : nullptr; }

void MG_Count::mark(Mark kind)
{
    if (!CheckInitEnd()) return;
    // A mark too many is dropped here, before it could index past the last icon.
    if (getMgCntNow() >= getMgCntMax()) return ktDebug::Warning("Every attempt of the quota is marked already.");

    MG_Count& row  = *g_TaskData;
    const int next = row.s_SetNormaNum++;

    // A reference, so that the new mark takes the old icon's place in the row.
    Ref<Object>& icon  = row.s_IconData[next];
    // The first mark lies at 0.1, the third at 0.3.
    const float  depth = (kind == OK ? P_Z_NORMA_ICON_OK : P_Z_NORMA_ICON_NG) + DIV_Z_NORMA_ICON * next;
    // Read before the icon is destroyed, for the mark goes to the same spot.
    const vec3   place(vec2(icon->position), depth);

    destroy(icon);
    icon                = row.putIcon(picture(kind), place, kind == OK ? ICON_OK_SIZE : ICON_NG_SIZE);
    row.s_NormaOX[next] = kind;
    if (kind == OK) flash(icon, picture(OK));
}

void MG_Count::minusMgCnt()
{
    // Covers a missing row as well, for which the count is 0.
    if (getMgCntNow() == 0) return;

    // The entry in s_NormaOX can stay: it now lies past the marked ones, and the next mark
    // overwrites it.
    const Ref<Object> icon = g_TaskData->s_IconData[--g_TaskData->s_SetNormaNum];
    g_TaskData->setSize(icon, ICON_START_SIZE);
    SetAlpha(icon, ICON_BASE_ALPHA);
}

int MG_Count::getMgCntMaru()
{
    // Counts just the marked part, since the entries after it read as OK too.
    return g_TaskData ? int(std::count(g_TaskData->s_NormaOX.begin(), g_TaskData->s_NormaOX.begin() + getMgCntNow(), OK)) : 0;
}
