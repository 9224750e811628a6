// A small plate above the play that can carry a judge's mark: one for each miss that is allowed, for example.
#pragma once
#include "engine/Component.hpp"

// clang-format off
enum class _MG_UPPER_ICON_KIND_DEF {
    _MG_UPPER_ICON_KIND_NONE, _MG_UPPER_ICON_KIND_OO, _MG_UPPER_ICON_KIND_O, _MG_UPPER_ICON_KIND_X, _MG_UPPER_ICON_KIND_X_FACE,
    _MG_UPPER_ICON_KIND_MAX };
// clang-format on
using enum _MG_UPPER_ICON_KIND_DEF;    // the names tell their family themselves

class MG_UpperIcon : public Component {
public:
    static constexpr vec3 c_vec3IntoIconPosition{0, 0, -1}, c_vec3IntoIconPositionFace{0, -70, -1};
    static constexpr vec3 c_vec3JudgeIconScale{2.5f}, c_vec3JudgeIconScaleFace{75, 75, 2.5f};

    Template<> m_resJudgeIcon_oo, m_resJudgeIcon_o, m_resJudgeIcon_x, m_resJudgeIcon_xf;

    static Ref<Object>       Entry(Template<> res, Ref<Object> parent, vec3 pos);
    static Ref<MG_UpperIcon> GetComponent(Ref<Object> obj) { return obj->get<MG_UpperIcon>(); }

    void SetIconAlphaHalf(bool on) { m_bUseAlphaHalf = on; }    // before its first frame. Marks are never dimmed

    // A mark shows from the next frame on.
    void                    SetJudgeIcon(_MG_UPPER_ICON_KIND_DEF in_eRequestKind) { m_eRequestKind = in_eRequestKind; }
    _MG_UPPER_ICON_KIND_DEF GetJudgeIcon() const { return m_eNowKind; }

    // For one that stands in a slot of the touch icons.
    static void                    SetJudgeIcon(int no, _MG_UPPER_ICON_KIND_DEF in_eRequestKind);
    static _MG_UPPER_ICON_KIND_DEF GetJudgeIcon(int no);

    void start() override;
    void frame() override;

private:
    static Ref<MG_UpperIcon> inSlot(int no);

    Template<> markOf(_MG_UPPER_ICON_KIND_DEF kind) const;

    _MG_UPPER_ICON_KIND_DEF m_eRequestKind = _MG_UPPER_ICON_KIND_NONE, m_eNowKind = _MG_UPPER_ICON_KIND_NONE;
    Ref<Object>             m_objJudgeIcon;
    bool                    m_bUseAlphaHalf = false;
};
