#include "game/Common/Meter/MG_ProgressIcon.hpp"
#include "game/Common/Meter/MG_ProgressIcon_Child.hpp"
#include "game/core/defineApl.hpp"
#include "game/core/ktDebug.hpp"

CONTENT(MG_ProgressIcon, m_resChild, m_resChild_Container, m_resChild_Start, m_resChild_End, m_resChild_Change, m_resChild_MovePan,
        m_resChild_Push, m_resChild_SauceIn, m_resChild_HeatControlMin, m_resChild_HeatControlLow, m_resChild_HeatControlNormal,
        m_resChild_HeatControlHigh, m_resChild_HeatControlMax);

Ref<Object> MG_ProgressIcon::Entry(Template<> res, const Orders& in_eOrders, float in_fx, float in_fy)
{
    if (!res) {
        ktDebug::Warning("MG_ProgressIcon.Entry( ) template is null!!!");
        return {};
    }
    const auto row     = copyAt(res->need<MG_ProgressIcon>(), {in_fx, in_fy, defineApl::Z_MG_ICON}, {});
    row->object->scale = vec3(c_fScale);
    row->Initialize(in_eOrders);
    return row->object;
}

Ref<MG_ProgressIcon> MG_ProgressIcon::GetComponent(Ref<Object> obj)
{
    if (obj) return obj->get<MG_ProgressIcon>();

    ktDebug::Warning("MG_ProgressIcon.GetComponent( ) object is null!!!");
    return {};
}

Template<> MG_ProgressIcon::pictureOf(_eMG_PROGRESS_ICON_ORDER_DEF order) const
{
    using enum _eMG_PROGRESS_ICON_ORDER_DEF;
    switch (order) {
    case _CHANGE: return m_resChild_Change;
    case _MOVE_PAN: return m_resChild_MovePan;
    case _PUSH: return m_resChild_Push;
    case _HEAT_CONTROL_MIN: return m_resChild_HeatControlMin;
    case _HEAT_CONTROL_LOW: return m_resChild_HeatControlLow;
    case _HEAT_CONTROL_NORMAL: return m_resChild_HeatControlNormal;
    case _HEAT_CONTROL_HIGH: return m_resChild_HeatControlHigh;
    case _HEAT_CONTROL_MAX: return m_resChild_HeatControlMax;
    case _SAUCE_IN: return m_resChild_SauceIn;
    default: return {};
    }
}

Ref<MG_ProgressIcon_Child> MG_ProgressIcon::addIcon(Template<> picture, vec3 place, bool isAtHead)
{
    return MG_ProgressIcon_Child::GetComponent(MG_ProgressIcon_Child::Entry(m_resChild, picture, object, place, isAtHead));
}

void MG_ProgressIcon::Initialize(const Orders& in_eOrders)
{
    if (in_eOrders.size() >= c_iChildMax) return ktDebug::Warning("this.m_eOrders.length is over!!!");
    if (!m_resChild) return ktDebug::Warning("m_resChild is null!!!");

    addIcon(m_resChild_Container, vec3(0), true);
    m_objIconChild = {addIcon(m_resChild_Start, vec3(0), true)};

    const auto queueUp = [&](Template<> picture) {
        const float x = c_fChildWidth * float(m_objIconChild.size()) + c_fChildPosAdjust;
        m_objIconChild.push_back(addIcon(picture, c_vec3Pos_ChildInit + vec3(x, 0, 0), false));
    };
    for (const auto order : in_eOrders) queueUp(pictureOf(order));
    queueUp(m_resChild_End);
    showNearest();
}

void MG_ProgressIcon::showNearest()
{
    for (size_t no = m_iNowOrderNo; no < m_objIconChild.size(); ++no) m_objIconChild[no]->SetDisp(no <= m_iNowOrderNo + c_iChildDisp);
}

void MG_ProgressIcon::SetNextIcon()
{
    if (m_iNowOrderNo >= m_objIconChild.size()) return;

    m_objIconChild[m_iNowOrderNo++]->SetFadeOut();
    for (size_t no = m_iNowOrderNo; no < m_objIconChild.size(); ++no) m_objIconChild[no]->SetMove(no == m_iNowOrderNo);
    showNearest();
}
