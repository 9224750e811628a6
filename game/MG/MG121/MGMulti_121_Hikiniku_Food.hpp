// The lump in the hopper shrinks as the crank turns. What it loses grows out of the mouth in strands, and falls into the bowl in portions.
#pragma once
#include "game/MG/frames/MG_Helper.hpp"

class eff_PT_LightEx;

class MGMulti_121_Hikiniku_Food : public MG_Helper {
public:
    float FALL_FRAME = 40;    // from the mouth into the bowl

    // Given by the scene.
    Ref<Object>       m_objModel_FoodMain_Oya;      // the lump, which stands where it is at first
    Ref<Object>       m_objModel_FoodSub;           // the strands, at their full length
    List<Ref<Object>> m_objModel_FoodBowl_Array;    // what lies in the bowl, portion by portion

    Ref<eff_PT_LightEx> m_compEffLightEx_Spread;    // flashes over each portion but the last, which gets the tick

    void Set_Start();    // the lump drops into the hopper
    bool IsAnimEnd_Start() const { return m_bStarted; }

    void SetFoodPerMax(float max) { m_fFoodPerMain_Max = max; }
    void SetFoodPer(float amount);
    bool isEnd_FoodSub() const { return m_sLanded == std::ssize(m_objModel_FoodBowl_Array); }

    void created() override;

private:
    Routine func_Start();
    Routine fall(int portion);

    float m_fFoodPerMain_Max = 100;
    int   m_sBowlFood        = 0;    // the portion that grows now
    int   m_sLanded          = 0;
    bool  m_bStarted         = false;
    vec3  m_vec3Size{1};
};
