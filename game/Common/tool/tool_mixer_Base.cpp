/*
 * Sways the mixer and rattles its lid by computing each pose from a stored rest value plus a wave,
 * so that errors don't add up over the frames. Orders set the flags and counters, and frame() does
 * the moving. The lid is a copy made by InitFutaModel; the switch is an animation held at its
 * first or last pose.
 */
#include "game/Common/tool/tool_mixer_Base.hpp"

#include "engine/touch/Collider.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktCommon.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(tool_mixer_Base, p_MainModel, p_SwitchModel, p_IngredSetPosObj, p_FutaSwitch, p_FutaSetPosObj, p_FutaYajiPosObj, SWITCH_ANIM_NAME,
        p_BaseFutaAnimKind, DIV_X_FUTA_FUTTOBI, P_Y_FUTA_FUTTOBI);

using Anim = ktModelAnim_Mecanim;

using enum TOOL_MIXER_FUTA_ANIM_KIND;

void tool_mixer_Base::InitFutaModel(Template<> FutaModelData) { s_FutaModel = copy(FutaModelData, p_FutaSetPosObj, vec3(0)); }

void tool_mixer_Base::SetSwitchCollis()
{
    for (const Ref<Object>& target : {p_SwitchModel, p_FutaSwitch})
        if (target) target->need<Box>()->enabled = true;
}

void tool_mixer_Base::SetFutaCollis() { s_FutaModel->need<Box>()->enabled = true; }

void tool_mixer_Base::SetWaveAnimON(float in_WaveCntMax, float in_WaveDiv, bool in_RestartFlag)
{
    // A call while it already sways keeps the middle and the phase and changes only period and
    // width. Reading the position now would shift the middle by the current offset.
    if (!s_WaveFlag || in_RestartFlag) {
        s_BaseX   = object->position.x;
        s_WaveCnt = 0;
    }
    s_WaveCntMax = in_WaveCntMax;
    s_WaveDiv    = in_WaveDiv;
    s_WaveFlag   = true;
}

void tool_mixer_Base::SetWaveAnimOFF()
{
    // When nothing sways, s_BaseX may be old, and writing it back would undo a move made since.
    if (!s_WaveFlag) return;

    object->position.x = s_BaseX;
    s_WaveCnt          = 0;
    s_WaveFlag         = false;
}

void tool_mixer_Base::SetFutaAnim(TOOL_MIXER_FUTA_ANIM_KIND in_FutaAnimKind)
{
    // The same kind again must not restart the hop or take the height of a lid in mid-hop as its
    // rest height.
    if (in_FutaAnimKind == s_FutaAnimKind) return;

    s_FutaAnimKind = in_FutaAnimKind;
    s_FutaAnimCnt  = 0;
    s_FutaSoundCnt = 0;
    if (s_FutaAnimKind == NONE) {
        s_FutaModel->position.y = s_FutaBaseY;
        s_FutaModel->angles     = vec3(0);
    } else {
        s_FutaBaseY = s_FutaModel->position.y;
        SoundManager::playSEone(SE::SE_MIXER_FUTA_GATAGATA);
    }
}

void tool_mixer_Base::AddFutaBaseY(float in_AddY)
{
    s_FutaBaseY += in_AddY;
    // While the lid rattles, the next frame uses the new base by itself; under ANIM the base is
    // only remembered until NONE puts the lid there.
    if (s_FutaAnimKind == NONE) s_FutaModel->position.y = s_FutaBaseY;
}

bool tool_mixer_Base::CheckButtonTouchJust(Ref<Camera> in_Camera) const { return ktCommon::chkTPcellJust_Camera(p_SwitchModel, in_Camera); }

bool tool_mixer_Base::CheckButtonTouch(Ref<Camera> in_Camera) const { return ktCommon::chkTPcell_Camera(p_SwitchModel, in_Camera); }

bool tool_mixer_Base::CheckFutaTouchJust(Ref<Camera> in_Camera) const { return ktCommon::chkTPcellJust_Camera(s_FutaModel, in_Camera); }

void tool_mixer_Base::start()
{
    s_BaseX = object->position.x;
    SetSwitchOFF();
}

void tool_mixer_Base::frame()
{
    if (s_WaveFlag) sway();
    if (s_FutaAnimKind == Y_MOVE || s_FutaAnimKind == LEFT_UP) rattleLid();
}

void tool_mixer_Base::showSwitch(float time)
{
    if (!p_SwitchModel) return;

    const Ref<Animator> animator = p_SwitchModel->getBelow<Animator>();
    Anim::ChangeAnim_NormalizeTime(animator, SWITCH_ANIM_NAME, 0, 0, time);
    Anim::SetStop(animator);
}

void tool_mixer_Base::sway()
{
    countRound(s_WaveCnt, s_WaveCntMax);
    object->position.x = s_BaseX + s_WaveDiv * fullWave(progress(s_WaveCnt, s_WaveCntMax));
}

void tool_mixer_Base::rattleLid()
{
    // Both counters start at 0 and have the same length, so the sound keeps time with the hops;
    // SetFutaAnim plays the first one.
    if (countRound(s_FutaSoundCnt, FUTA_SOUND_CNT)) SoundManager::playSEone(SE::SE_MIXER_FUTA_GATAGATA);

    countRound(s_FutaAnimCnt, FUTA_ANIM_CNT);
    const float hop         = halfWave(s_FutaAnimCnt / FUTA_ANIM_CNT);
    // With hop at 0.5 the lid stands 0.5 above its base and, for LEFT_UP, leans by 2.5 degrees.
    s_FutaModel->position.y = s_FutaBaseY + DIV_Y_FUTA_ANIM * hop;
    if (s_FutaAnimKind == LEFT_UP) s_FutaModel->angles.z = DIV_FUTA_ANIM_ROT * hop;
}
