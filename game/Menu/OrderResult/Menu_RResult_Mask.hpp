// A bite out of the dish. It snaps twice, like teeth, and stays.
#pragma once
#include "engine/Component.hpp"
#include "game/input/ktInput.hpp"

class Menu_RResult_Mask : public Component {
public:
    static constexpr int   FOOD_EAT_LOOP_MAX = 2;
    // One snap takes 0.1 + 0.2 = 0.3 seconds, plus the frames in which the steps change.
    static constexpr float SNAP_SECONDS = 0.1f, SETTLE_SECONDS = 0.2f;
    static constexpr float SETTLED_HEIGHT = 0.8f;

    // Without bSeOn its snaps are not counted, and never end.
    static Ref<Object> EntryMask_Se(Template<> objMask_Prefab, Ref<Object> objFoodEat_Oya, bool bSeOn, vec3 vec3Pos, vec3 vec3Rot,
                                    vec3 vec3Sca);
    static Ref<Object> EntryMask_Se(Template<> objMask_Prefab, Ref<Object> objFoodEat_Oya, vec3 vec3Pos, bool bSeOn);
    static Ref<Object> EntryMask_Se(Template<> objMask_Prefab, Ref<Object> objFoodEat_Oya, TPData tpd_Just, bool bSeOn);
    // Gives back no reference, so the caller has nothing to hand to ReleaseMask(). Its snaps are
    // counted, so they come to an end.
    static void        EntryMask(Template<> objMask_Prefab, Ref<Object> objFoodEat_Oya, TPData tpd_Just);
    static void        ReleaseMask(Ref<Object> objMask) { destroy(objMask); }

    void frame() override;

private:
    // frame() does nothing in SNAPPING and DONE. The first is left through callBack_Mask_End(),
    // the second is final.
    enum : int { START = 0, NEXT_SNAP = 1, SNAPPING = 10, DONE = 80 };

    void callBack_Mask_Fast();
    void callBack_Mask_Turn();
    void callBack_Mask_End();

    Ref<Object> m_objMask_Oya;
    // The full size, which the object itself cannot tell while it is flat or settled.
    vec3        m_vec3Sca{1};
    bool        m_bSeOn = false;
    int         m_sProc = START, m_sCnt = 0;
};
