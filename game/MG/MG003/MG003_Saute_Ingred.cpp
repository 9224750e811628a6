#include "game/MG/MG003/MG003_Saute_Ingred.hpp"
#include "engine/look/Renderer.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/world/Chance.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/MG/Common/loosePieces.hpp"
#include "game/MG/MG003/MG003_Saute_IngredGrain.hpp"
#include "game/MG/MG003/MG003_Saute_Resource.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG003_Saute_Ingred, debug_AppInfo);

void MG003_Saute_Ingred::SetIngred(Template<> in_res, eColliderType in_eCollider, bool in_bShrink)
{
    m_objIngred           = copy(in_res, object, c_vec3InitPosition);
    m_objIngred->angles.y = randomFloat(0, 360);
    m_cmpResourceInfo     = m_objIngred->need<MG003_Saute_Resource>();
    m_cmpResourceInfo->scatter();
    m_cmpResourceInfo->SetLook(0);

    loosenPieces(m_objIngred, in_eCollider, c_fMass, c_fDrag, c_fAngularDrag);
    if (in_bShrink) m_objIngred->forEach<Box>([](Box& box) { box.size *= c_fShrink; });
    m_objIngred->forEach<Body>([this](Body& body) { MG003_Saute_IngredGrain::AddComponent(body.object, m_cmpResourceInfo->m_fRadius); });
}

void MG003_Saute_Ingred::SetSauteYellowAndBlue(float in_fYellow, float in_fBlue)
{
    m_fSauteYellow = in_fYellow;
    m_fSauteBlue   = in_fBlue;
}

void MG003_Saute_Ingred::AddSautePoint()
{
    SoundManager::playSEoneShot(SE::SE_KYOTSU_YAKU_ONESHOT_CHU, false, 1, randomFloat(0.94f, 1.06f));
    m_fScorchPoint = 0;
}

void MG003_Saute_Ingred::SetForceScorch()
{
    m_bScorchState = true;
    m_fSautePoint  = m_fSauteMax;
}

void MG003_Saute_Ingred::Toss(float speed) { tossPieces(m_objIngred, speed); }

void MG003_Saute_Ingred::frame()
{
    if (!MG_Main::isPlaying()) return;

    if (!m_bEnd) cook();
    if (IsDoneThrough()) countTo(m_fBurnCounter, c_fBurnFrame);
    m_cmpResourceInfo->SetLook(look());
    if (debug_AppInfo) tellPoints();
}

void MG003_Saute_Ingred::tellPoints() const
{
    ktDebug_Font::Entry(fmt::format("いためぐあい : {}", m_fSautePoint));
    ktDebug_Font::Entry(fmt::format("さいだい : {}", m_fSauteMax));
    ktDebug_Font::Entry(fmt::format("コゲぐあい : {}", m_fScorchPoint));
}

void MG003_Saute_Ingred::cook()
{
    if (!IsDoneThrough()) m_fSautePoint += c_fAutoSautePoint * ktSysDef::ktCOUNT_UP();
    if (!m_bScorchState) m_fScorchPoint += c_fAutoScorchPoint * ktSysDef::ktCOUNT_UP();

    // Each new look is heard, and higher than the last.
    if (const int level = int(look()); level > m_iSauteLevel) {
        m_iSauteLevel = level;
        SoundManager::playSEOnePitch(SE::SE_KYOTSU_YAKU_ONESHOT_KYOU, 1 + 0.12f * float(level));
        Toss(14);
    }
    if (!IsDoneThrough()) hopWhenHot();
}

float MG003_Saute_Ingred::look() const
{
    constexpr float BURNING = 0.35f;    // how much of the burnt look is seen just before it burns

    constexpr float EVENLY[]  = {0, 1 / 6.f, 1 / 3.f, 2 / 3.f, 1};
    const float     byZones[] = {0, m_fSauteYellow / 2, m_fSauteYellow, m_fSauteBlue, 1};
    const auto&     steps     = m_cmpResourceInfo->m_bColor ? EVENLY : byZones;
    if (IsDoneThrough()) return 3 + glm::mix(BURNING, 1.f, m_fBurnCounter / c_fBurnFrame);

    const float done = m_fSautePoint / m_fSauteMax;
    int         at   = 0;
    while (done >= steps[at + 1]) ++at;
    const float share = (done - steps[at]) / (steps[at + 1] - steps[at]);
    return float(at) + (at == 3 ? BURNING * share * share * share : share);
}

void MG003_Saute_Ingred::hopWhenHot()
{
    if (m_fScorchPoint < c_fScorchHop || !countRound(m_fHopCounter, c_fHopInterval)) return;

    const float heat = (m_fScorchPoint - c_fScorchHop) / c_fScorchHop;
    SoundManager::playSEOnePitch(SE::SE_PIZZA_KIJI_NOBASU_JUMP, 1.2f + 0.6f * heat);
    m_objIngred->forEach<Body>([&](Body& body) {
        if (randomFloat(0, 1) < 0.4f) body.velocity.y = glm::mix(c_fLowestHop, c_fHighestHop, heat) * randomFloat(0.8f, 1);
    });
}
