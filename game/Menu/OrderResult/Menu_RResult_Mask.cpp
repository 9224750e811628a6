/*
 * Makes a mark that grows to its full size, sinks a little, and does so again. frame() only starts
 * a snap; the tweens then carry it through their callbacks, from callBack_Mask_Fast() to
 * callBack_Mask_Turn() to callBack_Mask_End(), which sets the step back so that frame() takes over
 * again. The entry functions all end in the longest one, which fills in the fields the tweens
 * need.
 */
#include "game/Menu/OrderResult/Menu_RResult_Mask.hpp"
#include "engine/movement/Tween.hpp"
#include "game/model/ktModel_Matrix.hpp"

CONTENT(Menu_RResult_Mask);

Ref<Object> Menu_RResult_Mask::EntryMask_Se(Template<> objMask_Prefab, Ref<Object> objFoodEat_Oya, bool bSeOn, vec3 vec3Pos, vec3 vec3Rot,
                                            vec3 vec3Sca)
{
    const Ref<Object> mark = copy(objMask_Prefab, objFoodEat_Oya, vec3Pos);
    mark->angles           = vec3Rot;
    // With no height at first, the mark opens from a flat line. The full size is kept in m_vec3Sca
    // as the goal of the first tween.
    mark->scale            = {vec3Sca.x, 0, vec3Sca.z};

    const Ref<Menu_RResult_Mask> mask = mark->need<Menu_RResult_Mask>();
    mask->m_objMask_Oya               = mark;
    mask->m_vec3Sca                   = vec3Sca;
    mask->m_bSeOn                     = bSeOn;
    return mark;
}

Ref<Object> Menu_RResult_Mask::EntryMask_Se(Template<> objMask_Prefab, Ref<Object> objFoodEat_Oya, vec3 vec3Pos, bool bSeOn)
{
    return EntryMask_Se(objMask_Prefab, objFoodEat_Oya, bSeOn, vec3Pos, vec3(0), vec3(1));
}

Ref<Object> Menu_RResult_Mask::EntryMask_Se(Template<> objMask_Prefab, Ref<Object> objFoodEat_Oya, TPData tpd_Just, bool bSeOn)
{
    return EntryMask_Se(objMask_Prefab, objFoodEat_Oya, ktModel_Matrix::Get_ViewTranse_TPData(tpd_Just, 0), bSeOn);
}

void Menu_RResult_Mask::EntryMask(Template<> objMask_Prefab, Ref<Object> objFoodEat_Oya, TPData tpd_Just)
{
    EntryMask_Se(objMask_Prefab, objFoodEat_Oya, tpd_Just, true);
}

void Menu_RResult_Mask::frame()
{
    switch (m_sProc) {
    case START: m_sProc = NEXT_SNAP; break;
    case NEXT_SNAP:
        // Tested only when the second snap has settled, so the mark rests at its settled height.
        if (m_sCnt >= FOOD_EAT_LOOP_MAX) {
            m_sProc = DONE;
            break;
        }
        callBack_Mask_Fast();
        if (m_bSeOn) ++m_sCnt;
        m_sProc = SNAPPING;
        break;
    }
}

void Menu_RResult_Mask::callBack_Mask_Fast()
{
    scaleTo(m_objMask_Oya, m_vec3Sca, SNAP_SECONDS, Ease::SINE_IN_OUT, {this, &Menu_RResult_Mask::callBack_Mask_Turn});
}

void Menu_RResult_Mask::callBack_Mask_Turn()
{
    // Only the height shrinks: a scale of (1, 1, 1) settles at (1, 0.8, 1), and the next snap
    // opens from there.
    const vec3 settled = m_vec3Sca * vec3(1, SETTLED_HEIGHT, 1);
    scaleTo(m_objMask_Oya, settled, SETTLE_SECONDS, Ease::SINE_IN_OUT, {this, &Menu_RResult_Mask::callBack_Mask_End});
}

void Menu_RResult_Mask::callBack_Mask_End()
{
    stopMoving(m_objMask_Oya);
    m_sProc = START;
}
