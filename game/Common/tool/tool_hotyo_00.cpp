/*
 * Adjusts the knife's colliders and shows or hides the hand. The sizes are always worked out from
 * the remembered originals, so repeated calls replace each other and don't add up.
 */
#include "game/Common/tool/tool_hotyo_00.hpp"

CONTENT(tool_hotyo_00, LOCATER, COLLIDER, RES_HAND);

void tool_hotyo_00::Set_ColliderScale(vec3 growth)
{
    rememberColliders();

    const Ref<Box> box = COLLIDER->getBelow<Box>();
    box->size          = m_vec3InitSize + growth;
    // A growth of 2 in x moves the centre by -1: the upper face stays and the lower one moves out
    // by 2.
    box->centre        = m_vec3InitCenter - growth * 0.5f;
}

void tool_hotyo_00::Set_TouchRadius(float in_fRadiusPer)
{
    rememberColliders();
    touchBall()->radius = m_fInitRadius * (in_fRadiusPer > 0 ? in_fRadiusPer : 1);
}

void tool_hotyo_00::Set_Hand(bool in_bDispHand)
{
    // Kept even before the hand exists; start() applies it to the new copy.
    m_bHand = in_bDispHand;
    if (m_objHand) m_objHand->setActive(m_bHand);
}

void tool_hotyo_00::start()
{
    m_objHand = copyOnto(RES_HAND, object);
    m_objHand->setActive(m_bHand);
    rememberColliders();
}

// Only once: games change them before the knife's first frame, too.
void tool_hotyo_00::rememberColliders()
{
    if (m_bInitBoxData) return;

    const Ref<Box> box = COLLIDER->getBelow<Box>();
    m_vec3InitSize     = box->size;
    m_vec3InitCenter   = box->centre;
    m_fInitRadius      = touchBall()->radius;
    m_bInitBoxData     = true;
}
