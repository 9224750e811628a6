#include "game/MG/Common/MG_IngredName.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktFontText.hpp"
#include "game/gameflow/Table/IngredNameTbl.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG_IngredName, p_FontData);

using enum MOVE_INGRED_NAME;

static int rowOfPresentGame()
{
    return MG_IngredName::GetGameIngredNameTblNo(zefaGameInfo::MG_GET_GAMENUM(), zefaGameInfo::MG_GET_GAMEPARANUM());
}

void MG_IngredName::InitIngredName(Template<> in_Data, Ref<Object> in_OyaObj)
{
    if (g_NameTask) return;

    g_NameTask                  = copy(in_Data, in_OyaObj, vec3(0))->need<MG_IngredName>();
    g_NameTask->object->scale   = vec3(0);
    g_NameTask->s_GameNameTblNo = rowOfPresentGame();
}

void MG_IngredName::ReleaseIngredNameTask()
{
    if (const auto caption = std::exchange(g_NameTask, {})) destroy(caption->object);
}

bool MG_IngredName::isThere()
{
    if (!g_NameTask) ktDebug::Warning("g_NameTask Not Set!!!");
    return bool(g_NameTask);
}

// ---- Which name

int MG_IngredName::GetGameIngredNameTblNo(GAME_NO_DEF in_eGameNo, int in_iParaNo)
{
    const List<GAME_INGRED_TBL>& rows = MG_IngredName_recipe_Tbl::g_GameIngredNameTbl;
    for (int row = 0; row < std::ssize(rows); ++row)
        if (rows[row].GameNo == in_eGameNo && rows[row].GameParaNo == in_iParaNo) return row;
    return -1;
}

INGRED_NAME_NO_ MG_IngredName::GetIngredName_RecpeTbl(Slot in_eSlot, int in_iTblNo)
{
    if (in_iTblNo < 0) return INGRED_NAME_NO_::_NONE;

    const List<INGRED_NAME_NO_>& names = MG_IngredName_recipe_Tbl::g_GameIngredNameTbl[in_iTblNo].IngredNameNoTbl;
    return size_t(in_eSlot) < names.size() ? names[int(in_eSlot)] : INGRED_NAME_NO_::_NONE;
}

INGRED_NAME_NO_ MG_IngredName::GetIngredName_RecpeTbl(Slot in_eSlot) { return GetIngredName_RecpeTbl(in_eSlot, rowOfPresentGame()); }

bool MG_IngredName::CheckIngredName_NameExist(Slot in_eSlot)
{
    return isThere() && GetIngredName_RecpeTbl(g_NameTask->resolve(in_eSlot), g_NameTask->s_GameNameTblNo) != INGRED_NAME_NO_::_NONE;
}

void MG_IngredName::CheckIngredNameTask_AllNameIn()
{
    if (!isThere()) return;

    for (int slot = 0; slot < int(Slot::_MAX); ++slot)
        if (CheckIngredName_NameExist(Slot(slot)) && !g_NameTask->wasShown(Slot(slot)))
            ktDebug::Warning("MG_INGRED_DISP_TBL_NO_._{} Not Use!!!!", slot);
}

void MG_IngredName::SetIngredName_RecpeTbl(Slot in_eSlot, float x, float y)
{
    if (!isThere()) return;

    MG_IngredName& caption = *g_NameTask;
    const Slot     slot    = caption.resolve(in_eSlot);
    if (size_t(slot) >= size_t(Slot::_MAX)) return;

    if (in_eSlot == Slot::_AUTO) ++caption.s_AutoNameNo;
    else if (caption.wasShown(slot)) return;

    caption.s_DispOnBit |= 1 << (int(slot) + 1);
    caption.SetIngredName_Common(GetIngredName_RecpeTbl(slot, caption.s_GameNameTblNo), x, y, false);
}

void MG_IngredName::FadeIngredName()
{
    if (isThere() && g_NameTask->s_MoveFlag == DISP_WAIT) g_NameTask->s_Cnt = INGRED_NAME_DISP_CNT;
}

void MG_IngredName::SetIngredName_Debug(INGRED_NAME_NO_ in_eNo, float x, float y)
{
    if (isThere()) g_NameTask->SetIngredName_Common(in_eNo, x, y, false);
}

// ---- Showing it

void MG_IngredName::SetIngredName_Common(INGRED_NAME_NO_ in_eNo, float x, float y, bool in_bError)
{
    if (in_eNo == INGRED_NAME_NO_::_NONE) return;

    ReleaseIngredName();
    object->position = {x, y, object->position.z};
    s_IngredNo       = in_eNo;
    s_ErrorFlag      = in_bError;
    goTo(IN);
}

void MG_IngredName::ReleaseIngredName()
{
    p_FontData->SetText("");
    object->scale = {0, 0, 1};
    goTo(START_WAIT);
}

void MG_IngredName::frame()
{
    switch (s_MoveFlag) {
    case START_WAIT: break;

    case IN: {
        const bool isIn = countTo(s_Cnt, INGRED_NAME_IN_CNT);
        object->scale   = {vec2(progress(s_Cnt, INGRED_NAME_IN_CNT)), 1};
        if (isIn) write();
        break;
    }
    case DISP_WAIT:
        if (!countTo(s_Cnt, INGRED_NAME_DISP_CNT)) break;
        p_FontData->SetText("");
        goTo(OUT);
        break;

    case OUT:
        if (countTo(s_Cnt, INGRED_NAME_OUT_CNT)) ReleaseIngredName();
        else object->scale = {vec2(1 - progress(s_Cnt, INGRED_NAME_OUT_CNT)), 1};
        break;
    }
}

void MG_IngredName::write()
{
    if (s_ErrorFlag) object->scale = {2, 2, 1};

    p_FontData->SetText(s_ErrorFlag ? "とうろくほうほうがちがいます！" : IngredNameTbl::GetName(s_IngredNo));
    goTo(DISP_WAIT);
}

void MG_IngredName::goTo(MOVE_INGRED_NAME step)
{
    s_MoveFlag = step;
    s_Cnt      = 0;
}
