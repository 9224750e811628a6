#include "game/MG/MG004/MG004_InNabe.hpp"
#include "engine/content/Filled.hpp"
#include "engine/look/Renderer.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/particles/ParticleSystem.hpp"
#include "engine/world/Shuffle.hpp"
#include "game/MG/Common/MG_PotFood.hpp"
#include "game/MG/Common/MG_PotSpoon.hpp"
#include "game/MG/Common/MG_Simmer.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktMath_Def.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include <algorithm>

CONTENT(MG004_InNabe, c_fAppFrame_Low, c_fAppFrame_Middle, c_fAppFrame_High, c_fAppSpeed_Low, c_fAppSpeed_Middle, c_fAppSpeed_High,
        c_fOverFlowWaitFrame, m_objNabe, m_objSuimen, m_objLiquid, m_objBoilOver, m_cmpFood, m_cmpSpoon, m_cmpSimmer, m_resIngreds,
        m_iIngredNum, m_iAppAfter, m_iFaceKinds, m_vec2FacePlaces, m_fEyeSize, m_bSoften, filled(m_colorSuimens), m_colorIngreds,
        m_fOverFlowRise, m_fNearer);

void MG004_InNabe::Initialize()
{
    m_objSuimen->setActive(true);
    m_objLiquid->forEach<Renderer>([this](Renderer& part) { part.colour = m_colorSuimens[0]; });

    const vec3 level = m_objSuimen->position, size = m_objSuimen->scale;
    m_objSuimen->position.y += c_fSuimenInit;
    m_objSuimen->scale *= vec3(0.5f, 1, 0.5f);
    task_ModelCircleJump::Entry(m_objSuimen, level, 0, c_fSuimenMoveFrame, eCIRCLE_JUMP_DIR_U_Y, true)->SetScale(size);
    CreateIngred();
}

// In a spiral, the kinds mixed, so that they patter into the broth one after the other.
void MG004_InNabe::CreateIngred()
{
    constexpr float GOLDEN_ANGLE = 137.5f, HEIGHT = 12, RISE = 0.8f;

    List<int> kinds;
    for (size_t kind = 0; kind < m_resIngreds.size(); ++kind) kinds.insert(kinds.end(), size_t(m_iIngredNum[kind]), int(kind));
    shuffle(kinds);

    m_objIngreds.resize(m_resIngreds.size());
    for (int i = 0; i < int(kinds.size()); ++i) {
        const float distance = m_cmpFood->m_fRadius * std::sqrt((float(i) + 0.5f) / float(kinds.size()));
        const float heading  = GOLDEN_ANGLE * float(i);
        const vec3  place{distance * ktMath_Def::SIN_DEG(heading), HEIGHT + RISE * float(i), distance * ktMath_Def::COS_DEG(heading)};

        const Ref<Object> piece = copy(m_resIngreds[kinds[i]], m_cmpFood->object, place);
        piece->angles           = {0, randomFloat(0, 360), 0};
        piece->setActive(!std::ranges::count(m_iAppAfter, kinds[i]));
        if (!m_colorIngreds.empty()) piece->forEach<Renderer>([this](Renderer& part) { part.colour = m_colorIngreds[0]; });
        m_objIngreds[kinds[i]].push_back(piece);
    }
}

// The hotter, the more bubbles, and the sooner they burst.
void MG004_InNabe::SetPower(_EFF_CONRO_POW_DEF power)
{
    using enum _EFF_CONRO_POW_DEF;
    const auto byHeat = [power](float low, float middle, float high) {
        return power <= _EFF_CONRO_POW_LOW ? low : power <= _EFF_CONRO_POW_HIGH ? middle : high;
    };

    m_cmpSimmer->SetPower(power);
    m_cmpSimmer->m_cmpBubbles->rate       = ktSysDef::_FPS_UPDATE / byHeat(c_fAppFrame_Low, c_fAppFrame_Middle, c_fAppFrame_High);
    m_cmpSimmer->m_cmpBubbles->life.value = byHeat(c_fAppSpeed_Low, c_fAppSpeed_Middle, c_fAppSpeed_High) / ktSysDef::_FPS_UPDATE;
}

void MG004_InNabe::SetIngredApp(int kind)
{
    for (size_t i = 0; i < m_objIngreds[kind].size(); ++i) {
        m_objIngreds[kind][i]->setActive(true);
        if (m_bSoften) m_cmpFood->Replace(m_objIngreds[kind - 1][i], m_objIngreds[kind][i]);
    }
}

void MG004_InNabe::SetSuimenNextColor()
{
    if (m_iSuimenColor + 1 == std::ssize(m_colorSuimens)) return;

    tintTreeTo(m_objLiquid, m_colorSuimens[++m_iSuimenColor], c_fTintSeconds, Ease::LINEAR);
    if (!m_colorIngreds.empty()) tintTreeTo(m_cmpFood->object, m_colorIngreds[m_iSuimenColor], c_fTintSeconds, Ease::LINEAR);
}

void MG004_InNabe::SetSuimenScorch()
{
    constexpr vec4 BURNT{0.2f, 0.15f, 0.16f, 1}, CHAR{0.4f, 0.3f, 0.3f, 1};

    m_cmpSimmer->SetScorch();
    tintTreeTo(m_objLiquid, BURNT, c_fTintSeconds, Ease::LINEAR);
    tintTreeTo(m_cmpFood->object, CHAR, c_fTintSeconds, Ease::LINEAR);
}

void MG004_InNabe::SetSuimenOverFlow()
{
    constexpr float FOAM_TINT = 0.3f;

    for (const Ref<Object>& riser : {m_objSuimen, Ref<Object>(m_cmpFood->object)})
        task_ModelCircleJump::Entry(riser, riser->position + vec3(0, m_fOverFlowRise, 0), 0, c_fSuimenMoveFrame, eCIRCLE_JUMP_DIR_U_Y,
                                    true);
    m_objBoilOver->setActive(true);
    m_objBoilOver->forEach<Renderer>([&](Renderer& part) { part.colour = glm::mix(vec4(1), m_colorSuimens[m_iSuimenColor], FOAM_TINT); });
    m_iProc    = c_iProc_OverFlow;
    m_fCounter = 0;
}

void MG004_InNabe::Sneeze()
{
    constexpr float HOP = 0.75f;

    SoundManager::playSE(SE::ZEFA4_MGCOM_BOYON);
    m_cmpFood->Hop(HOP);
    m_fSneezeCounter = 0;
    m_bSneeze        = true;
}

void MG004_InNabe::MakeFace()
{
    constexpr float HEIGHT = 7, FRAMES = 32;
    constexpr vec3  SPOON_OUT{-45, 15, 0};

    m_cmpFood->enabled = m_cmpSpoon->enabled = false;
    task_ModelCircleJump::Entry(m_cmpSpoon->object, SPOON_OUT, HEIGHT, FRAMES, eCIRCLE_JUMP_DIR_U_Y, true);

    size_t next = 0;
    for (const int kind : m_iFaceKinds)
        for (const Ref<Object>& piece : m_objIngreds[kind]) {
            const bool isEye = next < 2;
            const vec2 place = m_vec2FacePlaces.at(next++);
            const auto jump  = task_ModelCircleJump::Entry(piece, {place.x, 0, place.y}, HEIGHT, FRAMES, eCIRCLE_JUMP_DIR_U_Y, true);
            jump->SetRotate({0, ktMath_Def::ATAN2_DEG(place.x, place.y), 0});    // along the round of the face
            if (isEye) jump->SetScale(vec3(piece->scale) * m_fEyeSize);
            if (isEye) m_objEye = piece;
            piece->setActive(true);
        }
}

void MG004_InNabe::Wink()
{
    constexpr vec3 SHUT{1.2f, 1, 0.15f};

    springBack(m_objEye, SHUT * vec3(m_objEye->scale), m_objEye->scale);
}

void MG004_InNabe::frame()
{
    constexpr float SNEEZE_FRAMES = 24, SNEEZE_SIZE = 0.16f;

    m_objSuimen->angles.y += m_cmpFood->GetSpeed() * ktSysDef::ktCOUNT_UP();
    if (m_bSneeze) {
        m_bSneeze         = !countTo(m_fSneezeCounter, SNEEZE_FRAMES);
        const float bulge = m_bSneeze ? SNEEZE_SIZE * fullWave(m_fSneezeCounter / SNEEZE_FRAMES) : 0;
        object->scale     = {1 + bulge, 1 - bulge, 1 + bulge};
    }
    if (m_iProc == c_iProc_OverFlow && countTo(m_fCounter, c_fOverFlowWaitFrame)) m_iProc = c_iProc_OverFlowEnd;
}
