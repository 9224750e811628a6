/*
 * Swings an object out along a vector and back, hop after hop, as an offset from a remembered
 * place. SetHopAnim() takes the settings, frame() advances the counter and sets the position, and
 * endHop() decides whether another hop follows.
 */
#include "game/MG/MG027/MG027_Steam_FutaAnim.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG027_Steam_FutaAnim);

Ref<MG027_Steam_FutaAnim> MG027_Steam_FutaAnim::AddComp(Ref<Object> in_AddObj)
{
    const auto hops = in_AddObj->add<MG027_Steam_FutaAnim>();
    // SetStop() may come before any hop, and would otherwise move the object to the origin.
    hops->s_BasePos = in_AddObj->position;
    return hops;
}

void MG027_Steam_FutaAnim::SetHopAnim(float in_OneAnimCnt, vec3 in_MoveVec, int in_HopAnimMax, bool in_bAutoRelease)
{
    s_OneAnimCnt   = in_OneAnimCnt;
    s_MoveVec      = in_MoveVec;
    s_HopAnimMax   = in_HopAnimMax;
    s_bAutoRelease = in_bAutoRelease;
    s_Cnt          = 0;
    s_HopAnimNum   = 0;
    s_RollZMax     = 0;
    // While it hops, the object is off its place; noting that position as the base would shift it
    // for good.
    if (std::exchange(s_bHopping, true)) return;

    s_BasePos   = object->position;
    s_BaseAngle = object->angles;
}

void MG027_Steam_FutaAnim::SetOneAnimCnt(float in_OneAnimCnt)
{
    s_OneAnimCnt = in_OneAnimCnt;
    if (s_Cnt >= s_OneAnimCnt) s_Cnt = 0;
}

void MG027_Steam_FutaAnim::SetRollZMax(float in_RollZMax, float in_RollCntMax)
{
    s_RollZMax   = in_RollZMax;
    s_RollCntMax = in_RollCntMax;
}

void MG027_Steam_FutaAnim::SetStop()
{
    object->position = s_BasePos;
    object->angles   = s_BaseAngle;
    s_bHopping       = false;
}

void MG027_Steam_FutaAnim::Release()
{
    SetStop();
    destroy(this);
}

void MG027_Steam_FutaAnim::frame()
{
    if (!s_bHopping) return;

    const bool hasLanded = countTo(s_Cnt, s_OneAnimCnt);
    object->position     = s_BasePos + s_MoveVec * halfWave(progress(s_Cnt, s_OneAnimCnt));
    if (s_RollZMax != 0) {
        countRound(s_RollCnt, s_RollCntMax);
        object->angles.z = s_RollZMax * fullWave(progress(s_RollCnt, s_RollCntMax));
    }
    // Comes last, since endHop() may put the object back and destroy this component.
    if (hasLanded) endHop();
}

void MG027_Steam_FutaAnim::endHop()
{
    s_Cnt = 0;
    if (s_SE != SE::SE_MAX) SoundManager::playSEone(s_SE);
    // With a maximum of 3, the third landing ends it.
    if (s_HopAnimMax < 1 || ++s_HopAnimNum < s_HopAnimMax) return;

    s_bHopping = false;
    if (s_bAutoRelease) Release();
}
