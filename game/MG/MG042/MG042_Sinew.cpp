#include "game/MG/MG042/MG042_Sinew.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/MG/Common/wetDrops.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktInputLength.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/tasks/task_CellFade.hpp"

CONTENT(MG042_Sinew, HOTYO_POS_START, HOTYO_POS_END, HOTYO_ROT, HOTYO_MOVE_FRAME, HOTYO_FADE_FRAME, LINE_OFS, SE_CUT, OBJ_SINEW,
        RES_TOOL_HOTYO);

Ref<MG042_Sinew> MG042_Sinew::Entry(Ref<Object> in_objLocater, Template<MG042_Sinew> in_res, float in_fRot)
{
    const Ref<MG042_Sinew> sinew = copy(in_res, in_objLocater);
    sinew->m_fSinewRot           = in_fRot;
    sinew->object->angles.y      = in_fRot;
    sinew->m_scrMark             = MG_Line::EntryWithObject(in_objLocater, MG_Line::Load(MG_LINE_PAT_OBOERU));
    sinew->m_scrMGLine           = MG_Line::EntryWithObject(in_objLocater, MG_Line::Load(MG_LINE_PAT_YAJI_S));
    return sinew;
}

// ---- The knife

Routine MG042_Sinew::func_Start()
{
    constexpr float SIZE = 0.5f;

    m_scrMark->Line360_MdlPos_3D(object, MG_LINE_PAT_OBOERU, {0, m_fSinewRot, 0});
    m_scrMark->CellLineScale_Per(SIZE, SIZE, SIZE);
    co_await func_Pass();
}

Routine MG042_Sinew::func_FadeOut()
{
    task_CellFade::EntryTask_Kill(m_objHotyo, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, HOTYO_FADE_FRAME, 1, 1, 0, true, true);
    co_await frames(HOTYO_FADE_FRAME);
    m_scrMark->Change(INST_OUT);
}

Routine MG042_Sinew::func_Cut()
{
    m_bCut = true;
    for (const auto& line : std::exchange(m_scrTouchLine, {})) line->ktReleaseLineCommandTask();
    OBJ_SINEW->setActive(true);
    task_CellFade::EntryTask_Kill(OBJ_SINEW, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::IN, HOTYO_MOVE_FRAME);
    wetDrops(object);
    co_await func_Pass();
    task_CellFade::EntryTask_Kill(m_objHotyo, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, HOTYO_FADE_FRAME, 1, 1, 0, true, true);
}

Routine MG042_Sinew::func_Pass()
{
    m_objHotyo         = copy(RES_TOOL_HOTYO, object, HOTYO_POS_START);
    m_objHotyo->angles = HOTYO_ROT;
    moveTo(m_objHotyo, HOTYO_POS_END, HOTYO_MOVE_FRAME / 60, Ease::SINE_IN_OUT);
    SoundManager::playSEone(SE_CUT);
    co_await frames(HOTYO_MOVE_FRAME);
}

// ---- The stroke

void MG042_Sinew::Set_Input()
{
    const vec2 middle = ktModel_Matrix::Get_ScreenTranse(object, true);
    for (const float angle : {GetStrokeAngle(), GetStrokeAngle() + 180}) {
        const vec2 start = middle - ktTouchCheck::towards(angle) * float(ktInputLength::Conv(LINE_OFS));
        m_scrTouchLine.push_back(ktTouchCheck_Line::ktSetCheckLineCommandTask(object, start.x, start.y, angle, false));
    }
}

void MG042_Sinew::Set_Reset()
{
    for (const auto& line : m_scrTouchLine) line->ktCheckLineRestart();
}

bool MG042_Sinew::Get_Command() const
{
    for (const auto& line : m_scrTouchLine)
        if (line->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND) return true;
    return false;
}

void MG042_Sinew::Set_Line(bool in_bShow)
{
    if (in_bShow) m_scrTouchLine.front()->ktSetLineCommandYaji(m_scrMGLine);
    else m_scrMGLine->Change(INST_OUT);
}
