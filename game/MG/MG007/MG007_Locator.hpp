// The places on the tray, and what lies on them.
#pragma once
#include "engine/Component.hpp"
#include "game/Sound/SoundManagerTable.hpp"

class MG007_Ingred;

class MG007_Locator : public Component {
public:
    static constexpr float c_fFrm_Hop = 16, c_fFrm_NextHop = 5, c_fHeight_Hop = 6, c_fScale_Hop = 1.25f;
    static constexpr float c_fLen_ButterFall = 12;
    static constexpr SE    c_seLand          = SE::SE_HOTDOG_SAUSAGE_OCHIRU;

    // Given by the template.
    List<Ref<Object>> m_objLocates;
    List<vec3>        m_vec3Heap;     // where each hops when all are mash
    Ref<Object>       m_objButter;    // falls on top

    static Ref<MG007_Locator> Entry(Template<MG007_Locator> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos, float in_fRotY);

    void AddIngred(Template<MG007_Ingred> in_res, int in_iIndex, Template<> in_resEffectBohun, Template<> in_resEffectSmoke);

    int               GetLocatesLength() const { return int(m_objLocates.size()); }
    int               GetNowMashLevelAll() const;
    int               GetMaxMashLevelAll() const;
    int               GetNotEndIngredIndex() const;    // -1: all are done
    Ref<MG007_Ingred> GetIngred(int in_iIndex) const { return m_cmpIngreds[in_iIndex]; }
    bool              IsAllIngredEnd() const { return GetNotEndIngredIndex() < 0; }

    void leapAll();    // a fist has hit the bare tray
    void heapUp();     // the mash hops together

private:
    Routine hopOntoHeap(int number);
    void    land(Ref<Object> thing, int number);

    List<Ref<MG007_Ingred>> m_cmpIngreds;
};
