#include "game/Common/eff/eff_Gusha.hpp"
#include "game/Common/eff/Spawning.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(eff_Gusha);

static constexpr float EFF_FRAME_APP = ktSysDef::ktCHG_FPS(8);    // to grow, and to shrink
static constexpr float EFF_SCALE_DEF = 2;
static constexpr vec2  EFF_POS_OVER{310, 140};    // beyond this, a mark of that scale would leave the widest screen

eff_Gusha::eff_Gusha() : m_eSE(SE::SE_JYOUCHU_BATSU_HYOUJI) {}

Ref<eff_Gusha> eff_Gusha::Entry(Template<> in_res, vec3 in_vec3Pos, float in_fFrame, eEF_GUSHA_DIRECT in_eDirect)
{
    const Ref<Object> model = spawnEffect(in_res, {}, in_vec3Pos);
    if (!model) return {};
    model->scale = vec3(0);

    const auto mark  = model->getBelow<eff_Gusha>();
    mark->m_objModel = model;
    mark->m_fFrame   = in_fFrame;
    mark->m_eDirect  = in_eDirect;
    mark->m_iProc    = START;
    return mark;
}

// At size zero an object has no turn that a new parent could keep.
void eff_Gusha::Set_Parent(Ref<Object> in_objParent)
{
    const vec3 scale = std::exchange(m_objModel->scale, vec3(1));
    m_objModel->setParent(in_objParent);
    m_objModel->scale *= scale;
}

void eff_Gusha::Set_Parent(Ref<Object> in_objParent, vec3 in_vec3Pos)
{
    Set_Parent(in_objParent);
    m_objModel->position = in_vec3Pos;
}

// A step that is over hands on to the next in the same frame.
void eff_Gusha::frame()
{
    if (timeScale() == 0 || m_iProc == ENDED) return;
    m_fCount += ktSysDef::ktCOUNT_UP();
    if (m_iProc == START) Set_Dire();
    if (m_iProc == GROW) grow();
    if (m_iProc == HOLD) hold();
    if (m_iProc == SHRINK) shrink();
}

// As it is drawn, the cloud lies up and to the left.
void eff_Gusha::Set_Dire()
{
    using enum eEF_GUSHA_DIRECT;
    bool isRight = m_eDirect == UR || m_eDirect == DR;
    bool isDown  = m_eDirect == DR || m_eDirect == DL;
    if (m_eDirect == AUTO) {
        constexpr float WIDEST = 568;

        const float narrower = WIDEST - ktSysDef::GetScreenRect_2D().width / 2;
        const vec2  limit    = EFF_POS_OVER * (m_fScale / EFF_SCALE_DEF) - vec2(std::max(narrower, 0.f), 0);
        const vec3  place    = m_objModel->worldPosition();
        isRight              = place.x <= limit.x;
        isDown               = place.y > limit.y;
    }
    m_vec3ScaleDire = {isRight ? -1 : 1, isDown ? -1 : 1, 1};
    m_iProc         = GROW;

    const Ref<Object> face = m_objModel->child("face");
    if (isDown && face) face->scale.y *= -1;    // the cloud hangs upside down, but not who is in it
}

void eff_Gusha::grow()
{
    func_Scale(progress(m_fCount, EFF_FRAME_APP));
    if (m_fCount < EFF_FRAME_APP) return;

    SoundManager::playSEone(m_eSE);
    m_fCount = 0;
    m_iProc  = HOLD;
}

void eff_Gusha::hold()
{
    if (m_fCount < m_fFrame) return;
    m_fCount = 0;
    m_iProc  = SHRINK;
}

void eff_Gusha::shrink()
{
    func_Scale(1 - progress(m_fCount, EFF_FRAME_APP));
    if (m_fCount < EFF_FRAME_APP) return;

    if (m_bAutoRelease) Release();
    m_iProc = ENDED;
}

void eff_Gusha::func_Scale(float in_fPer) { m_objModel->scale = m_vec3ScaleDire * (in_fPer * m_fScale); }
