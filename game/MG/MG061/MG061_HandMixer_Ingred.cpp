#include "game/MG/MG061/MG061_HandMixer_Ingred.hpp"
#include "game/Common/tool/tool_handmixer_00.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelDispChange.hpp"

CONTENT(MG061_HandMixer_Ingred, HAND_MIXER_MAIN_ROLL_SPD_JYAKU, HAND_MIXER_MAIN_ROLL_SPD_KYOU, p_InIngredData, p_SibukiColor, p_BichaType,
        p_HatObj, p_SurfaceY, p_StartBowl, p_MainSetY);

void MG061_HandMixer_Ingred::created()
{
    s_Looks = object->need<task_ModelDispChange>();
    s_Looks->SetChangeCnt(MODEL_CHANGE_CNT);
}

void MG061_HandMixer_Ingred::SetPicNo(int in_No) { s_Looks->SetDispAnimModelNo(in_No); }

void MG061_HandMixer_Ingred::SetWhipped(float in_Ratio)
{
    const int first = int(p_InIngredData.size()), last = s_Looks->GetLastModelNo() - 1;
    SetPicNo(first + int(float(last - first) * std::min(in_Ratio, 1.f)));
}

void MG061_HandMixer_Ingred::SetEnd()
{
    SetPicNo(s_Looks->GetLastModelNo());
    springBack(s_Looks->p_ModelObj.back(), {1, 1.5f, 1}, s_Looks->p_ModelObj.back()->scale);
}

void MG061_HandMixer_Ingred::SetHat(Ref<Object> in_Mixer)
{
    p_HatObj->moveInto(in_Mixer);
    p_HatObj->setActive(false);
}

void MG061_HandMixer_Ingred::GrowHat()
{
    constexpr float LARGER = 1.3f;

    const vec3 size = p_HatObj->active() ? p_HatObj->scale * LARGER : p_HatObj->scale;
    p_HatObj->setActive(true);
    springBack(p_HatObj, SQUASHED * size, size);
}

void MG061_HandMixer_Ingred::frame()
{
    using enum TOOL_HANDMIXER_SWITCH_;

    const float speed = s_SwitchNo == ON_R ? HAND_MIXER_MAIN_ROLL_SPD_KYOU : s_SwitchNo == ON_B ? HAND_MIXER_MAIN_ROLL_SPD_JYAKU : 0;
    object->angles.y += speed * ktSysDef::ktCOUNT_UP();

    const bool leaps = s_SwitchNo == ON_R || (s_SwitchNo == ON_B && s_WaveCnt > 0);    // on the slow one a leap only comes to its end
    if (!leaps || countTo(s_WaveCnt, HAND_MIXER_WATER_MOVE_CNT)) s_WaveCnt = 0;
    object->position.y = DIV_Y_HAND_MIXER_WATER_MOVE * halfWave(s_WaveCnt / HAND_MIXER_WATER_MOVE_CNT);
}
