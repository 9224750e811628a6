#include "game/Common/Meter/MG_UpperIcon.hpp"
#include "game/Common/Meter/MG_Icon.hpp"
#include "game/core/ktDebug.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktModel_Material.hpp"

CONTENT(MG_UpperIcon, m_resJudgeIcon_oo, m_resJudgeIcon_o, m_resJudgeIcon_x, m_resJudgeIcon_xf);

Ref<Object> MG_UpperIcon::Entry(Template<> res, Ref<Object> parent, vec3 pos)
{
    const Ref<Object> icon = MG_Icon::Entry(res, parent, vec3(0));
    icon->position         = pos;
    return icon;
}

void MG_UpperIcon::start()
{
    if (m_bUseAlphaHalf) ktModel_Material::SetAlpha_AllRenders(object, 0.5f);
}

void MG_UpperIcon::frame()
{
    if (m_eRequestKind == m_eNowKind) return;
    m_eNowKind = m_eRequestKind;

    destroy(m_objJudgeIcon);
    const Template<> mark = markOf(m_eNowKind);
    if (!mark) return;

    const bool isFace     = m_eNowKind == _MG_UPPER_ICON_KIND_X_FACE;
    m_objJudgeIcon        = copy<Object>(mark, object, isFace ? c_vec3IntoIconPositionFace : c_vec3IntoIconPosition);
    m_objJudgeIcon->scale = isFace ? c_vec3JudgeIconScaleFace : c_vec3JudgeIconScale;
    ktModelUtil::SetLayer(m_objJudgeIcon, eSYS_LAYER_DEF::eL_2D_COM, true);
}

Template<> MG_UpperIcon::markOf(_MG_UPPER_ICON_KIND_DEF kind) const
{
    switch (kind) {
    case _MG_UPPER_ICON_KIND_OO: return m_resJudgeIcon_oo;
    case _MG_UPPER_ICON_KIND_O: return m_resJudgeIcon_o;
    case _MG_UPPER_ICON_KIND_X: return m_resJudgeIcon_x;
    case _MG_UPPER_ICON_KIND_X_FACE: return m_resJudgeIcon_xf;
    default: return {};
    }
}

Ref<MG_UpperIcon> MG_UpperIcon::inSlot(int no)
{
    if (!MG_Icon::IsIntoIconBufferFree(no)) return GetComponent(MG_Icon::s_objIntoIcons[no]);

    ktDebug::Warning("icon buff [ {} ] is null!!!", no);
    return {};
}

void MG_UpperIcon::SetJudgeIcon(int no, _MG_UPPER_ICON_KIND_DEF in_eRequestKind)
{
    if (const auto icon = inSlot(no)) icon->SetJudgeIcon(in_eRequestKind);
}

_MG_UPPER_ICON_KIND_DEF MG_UpperIcon::GetJudgeIcon(int no)
{
    const auto icon = inSlot(no);
    return icon ? icon->GetJudgeIcon() : _MG_UPPER_ICON_KIND_NONE;
}
