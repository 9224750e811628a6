/*
 * Turns the numbers it is given for heat, excess and doneness into animation times, bubbles, faces
 * and a trembling pot. The setters act at once, while frame() adds what needs time: the tremble,
 * the hops and the wait after boiling over. SetProcOverFlow() leaves the waiting state for good,
 * and IsEnd() turns true when that wait is done.
 */
#include "game/MG/MG113/MG113_Ingred.hpp"
#include "engine/movement/Animator.hpp"
#include "engine/particles/ParticleSystem.hpp"
#include "game/MG/Common/MG_PotFood.hpp"
#include "game/MG/Common/MG_Simmer.hpp"
#include "game/MG/Common/_GameMainCommon.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG113_Ingred, m_objLinkedSuimen, m_objLinkedSuimenAnimator, m_objLinkedOver, m_objLinkedFood, m_objLinkedGlad, m_objLinkedDizzy,
        m_cmpLinkedSimmer, c_fFrm_OverFlow);

Ref<MG_PotFood> MG113_Ingred::swimming() const { return m_objLinkedFood->get<MG_PotFood>(); }

// The flame is changed at once, the bubbles follow the water.
void MG113_Ingred::SetTemperature(float heat)
{
    m_fTemperature                        = heat;
    m_cmpLinkedSimmer->m_cmpBubbles->rate = glm::mix(m_cmpLinkedSimmer->m_fCalm, m_cmpLinkedSimmer->m_fWild, heat);
}

void MG113_Ingred::SetDiff(float excess)
{
    constexpr float NOTICED = 0.002f;

    // m_fExcess is the last value that was noticed, not the last one given, so small steps add up:
    // at 0.0015 a call the second one changes the faces.
    if (std::abs(excess - m_fExcess) > NOTICED) {
        m_objLinkedGlad->setActive(excess > m_fExcess);
        m_objLinkedDizzy->setActive(excess < m_fExcess);
        m_fExcess = excess;
    }
    // An excess of 0 shows the middle of the animation, -1 its start and 1 its end.
    ktModelAnim_Mecanim::SetTime(m_objLinkedSuimenAnimator, 0, 0, (1 + excess) / 2);
}

void MG113_Ingred::SetDone(float done)
{
    m_objLinkedFood->forEach<Animator>([done](Animator& piece) { ktModelAnim_Mecanim::SetTime(&piece, 0, 0, done); });
}

void MG113_Ingred::SetProcOverFlow()
{
    m_cmpLinkedSimmer->SetStop();
    m_objLinkedSuimen->setActive(false);
    m_objLinkedOver->setActive(true);
    SoundManager::playSE(SE::SE_KYOTSU_FUKIKOBORERU);
    // The hops count with the same counter, so part of a hop's wait may be in it.
    m_fCounter = 0;
    m_iProc    = c_iProc_FailDirection;
}

void MG113_Ingred::SetSuccess()
{
    constexpr float JUMP = 0.75f;

    if (swimming()) swimming()->Hop(JUMP);
}

void MG113_Ingred::LookUp()
{
    m_objLinkedGlad->setActive(true);
    m_objLinkedDizzy->setActive(false);
    m_objLinkedSuimenAnimator->play("looks");
}

// The pot shivers and rattles with the one who sits in it.
void MG113_Ingred::tremble()
{
    constexpr float FINE = 0.25f, PERIOD = 7, LEAN = 3.5f;

    if (_GameMainCommon::IsGameStatusCheck(GAME_STATUS_CHECK_::GAME_END)) return;

    countRound(m_fTrembleCounter, PERIOD);
    // Up to 0.25 either way the pot stands still. At 1 the wave is multiplied by 3.5 * 0.75 =
    // 2.625 degrees.
    object->angles.z = LEAN * std::max(std::abs(m_fExcess) - FINE, 0.f) * fullWave(m_fTrembleCounter / PERIOD);
}

void MG113_Ingred::frame()
{
    constexpr float HIGHEST_HOP = 0.45f;

    tremble();

    if (m_iProc == c_iProc_FailDirection && countTo(m_fCounter, c_fFrm_OverFlow)) m_iProc = c_iProc_End;
    // Hops stop as soon as the pot boils over. The state is tested before countTo, so the counter
    // isn't stepped twice in a frame.
    if (m_iProc != c_iProc_Wait || !countTo(m_fCounter, c_fFrm_Hop)) return;

    m_fCounter = 0;
    if (swimming()) swimming()->Hop(HIGHEST_HOP * m_fTemperature);
}
