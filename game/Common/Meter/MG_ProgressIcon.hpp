// A mini-game's steps as a queue of small pictures. The one in the frame at its head is to be done now.
#pragma once
#include "engine/Component.hpp"

class MG_ProgressIcon_Child;

// clang-format off
NAMED_ENUM(_eMG_PROGRESS_ICON_ORDER_DEF,
    _CHANGE, _MOVE_PAN, _PUSH, _HEAT_CONTROL_MIN, _HEAT_CONTROL_LOW, _HEAT_CONTROL_NORMAL, _HEAT_CONTROL_HIGH, _HEAT_CONTROL_MAX,
    _SAUCE_IN, _MAX)
// clang-format on

class MG_ProgressIcon : public Component {
public:
    using Orders = List<_eMG_PROGRESS_ICON_ORDER_DEF>;

    static constexpr size_t c_iChildMax   = 14;    // the steps and the end
    static constexpr size_t c_iChildDisp  = 7;     // so many are seen waiting: more would reach the pause button on a narrow screen
    static constexpr float  c_fChildWidth = 50, c_fChildPosAdjust = 5, c_fScale = 1.5f;
    static constexpr vec3   c_vec3Pos_ChildInit{0, 10, 0};

    // Given by the template: what holds a picture, and the pictures.
    Template<> m_resChild;
    Template<> m_resChild_Container, m_resChild_Start, m_resChild_End;
    Template<> m_resChild_Change, m_resChild_MovePan, m_resChild_Push, m_resChild_SauceIn;
    Template<> m_resChild_HeatControlMin, m_resChild_HeatControlLow, m_resChild_HeatControlNormal, m_resChild_HeatControlHigh,
        m_resChild_HeatControlMax;

    static Ref<Object>          Entry(Template<> res, const Orders& in_eOrders, float in_fx, float in_fy);
    static Ref<MG_ProgressIcon> GetComponent(Ref<Object> obj);

    void Initialize(const Orders& in_eOrders);
    void SetNextIcon();    // to begin, and after each step

private:
    Template<>                 pictureOf(_eMG_PROGRESS_ICON_ORDER_DEF order) const;
    Ref<MG_ProgressIcon_Child> addIcon(Template<> picture, vec3 place, bool isAtHead);
    void                       showNearest();

    List<Ref<MG_ProgressIcon_Child>> m_objIconChild;    // the start, the steps, the end
    size_t                           m_iNowOrderNo = 0;
};
