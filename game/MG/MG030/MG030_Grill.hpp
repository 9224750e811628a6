// The charcoal grill. Fanning heats its coals, and they cool by themselves.
#pragma once
#include "engine/Component.hpp"
#include "game/Common/tool/tool_grill_01.hpp"

class tool_grill_00;

class MG030_Grill : public Component {
public:
    static constexpr float c_fNum_HeatDecrease = 0.5f;    // in a 60th of a second
    static constexpr float c_fNum_OneLevel     = 150;
    static constexpr int   c_iLevel_Flames     = 2;
    static constexpr vec3  c_vec3Pos_Flames{0, 2.5f, 0};
    static constexpr float c_fNum_HeatMax = c_fNum_OneLevel * tool_grill_01::c_iBurnLevelMax;

    static Ref<MG030_Grill> Entry(Template<MG030_Grill> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos);
    void                    Initialize(Template<> in_resGrill, Template<> in_resSumi);

    void AddHeatCounter(int in_iIndex, float in_fAdd);

    Ref<Object> GetLocateObject(int in_iIndex) const;    // for a skewer
    Ref<Object> GetLocateSumi(int in_iIndex) const;
    float       GetHeatCounter(int in_iIndex) const { return m_fHeatCounters[in_iIndex]; }
    int         GetHeatLevel(int in_iIndex) const;    // 0 to 3

    void frame() override;

private:
    Ref<tool_grill_00>       m_cmpGrill;
    List<Ref<tool_grill_01>> m_cmpSumis;
    List<Ref<Object>>        m_objFlames;
    List<float>              m_fHeatCounters;    // of each heap of coals
};
