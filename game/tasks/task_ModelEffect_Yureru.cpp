/*
 * Sways a model with tweens that start each other through callbacks. The entry functions store the
 * numbers and the pose in the model's one component and set START; the tweens begin in the next
 * frame(). From there two callbacks alternate between the ends of the swing: Fast and Turn of
 * Yurayura for one value, those of Punyopunyo for width against height. A counted sway leaves its
 * loop through callBack_Yurayura_Last(), and frame() then winds it down until Is_YureruEnd() is
 * true.
 */
#include "game/tasks/task_ModelEffect_Yureru.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/world/Chance.hpp"
#include "game/core/ktDebug.hpp"
#include <glm/common.hpp>
#include <utility>

CONTENT(task_ModelEffect_Yureru);

using enum eMODELEFFECT_MODE_DEF;
using Sway = task_ModelEffect_Yureru::Sway;

// The speed fixes how long a swing takes: TRANS_Y covers 30 units at 12 a second, so 2.5 seconds
// one way, and a turn covers 90 degrees at 45, so 2 seconds.
EFF_YURERU_PARA task_ModelEffect_Yureru::getPara(eMODELEFFECT_MODE_DEF eMode)
{
    // clang-format off
    switch (eMode) {
    //                       speed  from  to
    case TRANS_Y:    return {12,    -15,  15};
    case ROT_X:
    case ROT_Y:
    case ROT_Z:      return {45,    -45,  45};
    case SCALE:      return {0.8f,  0.8f, 1};
    case PUNYUPUNYU: return {1.5f,  0.7f, 1.2f};
    default:         return {};
    }
    // clang-format on
}

static EFF_YURERU_PARA toBothSides(eMODELEFFECT_MODE_DEF eMode, float fSpeed, float fPara)
{
    // A size cannot swing around 0: with fPara 0.2 it would run from -0.2 to 0.2.
    if (eMode == SCALE) ktDebug::Error("not support ScaleMode");
    return {fSpeed, -fPara, fPara};
}

Sway task_ModelEffect_Yureru::Entry(Ref<Object> objModel, eMODELEFFECT_MODE_DEF eMode)
{
    return entry(objModel, eMode, getPara(eMode), false);
}

Sway task_ModelEffect_Yureru::Entry(Ref<Object> objModel, eMODELEFFECT_MODE_DEF eMode, float fSpeed, float fPara_Start, float fPara_End)
{
    return entry(objModel, eMode, {fSpeed, fPara_Start, fPara_End}, false);
}

Sway task_ModelEffect_Yureru::Entry(Ref<Object> objModel, eMODELEFFECT_MODE_DEF eMode, float fSpeed, float fPara)
{
    return entry(objModel, eMode, toBothSides(eMode, fSpeed, fPara), false);
}

Sway task_ModelEffect_Yureru::EntryRand(Ref<Object> objModel, eMODELEFFECT_MODE_DEF eMode)
{
    return entry(objModel, eMode, getPara(eMode), true);
}

Sway task_ModelEffect_Yureru::EntryRand(Ref<Object> objModel, eMODELEFFECT_MODE_DEF eMode, float fSpeed, float fPara)
{
    return entry(objModel, eMode, toBothSides(eMode, fSpeed, fPara), true);
}

Sway task_ModelEffect_Yureru::Change_Yureru(Ref<Object> objModel, eMODELEFFECT_MODE_DEF eMode, bool bRand, bool bInit)
{
    const EFF_YURERU_PARA para = getPara(eMode);
    return Change_Yureru(objModel, eMode, para.m_fSpeed, para.m_fPara_Start, para.m_fPara_End, bRand, bInit);
}

Sway task_ModelEffect_Yureru::Change_Yureru(Ref<Object> objModel, eMODELEFFECT_MODE_DEF eMode, float fSpeed, float fPara_Start,
                                            float fPara_End, bool bRand, bool bInit)
{
    if (const Sway sway = objModel->get<task_ModelEffect_Yureru>()) {
        // The kind alone decides; other speeds or ends are ignored while it runs. A sway that has
        // been entered but has no tween yet does not count as running and is entered again.
        if (sway->m_eMode == eMode && isMoving(objModel)) return sway;
        // Has to come before entry(), which records the pose. With bInit that is the old resting
        // pose again, without it the pose reached in mid-swing.
        sway->stop(bInit);
    }
    return entry(objModel, eMode, {fSpeed, fPara_Start, fPara_End}, bRand);
}

Sway task_ModelEffect_Yureru::entry(Ref<Object> objModel, eMODELEFFECT_MODE_DEF eMode, EFF_YURERU_PARA para, bool bRand)
{
    Sway sway = objModel->get<task_ModelEffect_Yureru>();
    if (!sway) sway = objModel->add<task_ModelEffect_Yureru>();

    sway->m_eMode        = eMode;
    sway->m_fSpeed       = para.m_fSpeed;
    sway->m_fPara_Start  = para.m_fPara_Start;
    sway->m_fPara_End    = para.m_fPara_End;
    sway->m_bStartRand   = bRand;
    sway->m_vec3Pos_Init = objModel->position;
    sway->m_vec3Rot_Init = objModel->angles;
    sway->m_vec3Sca_Init = objModel->scale;
    sway->m_bTweenRun    = true;
    // Tweens of an earlier sway run on until begin() stops them in the next frame().
    sway->m_sProc        = START;
    return sway;
}

void task_ModelEffect_Yureru::Release(Ref<Object> objModel, bool bInit)
{
    if (!objModel) return;
    if (const Sway sway = objModel->get<task_ModelEffect_Yureru>()) sway->Releas_Yureru(bInit);
}

void task_ModelEffect_Yureru::Releas_Yureru(bool bInit)
{
    // The callbacks of the tweens point to this component, so they are stopped before it is
    // destroyed.
    stop(bInit);
    destroy(this);
}

void task_ModelEffect_Yureru::stop(bool bInit)
{
    // Stopped first, or a running tween would move the model away from the pose restored below.
    stopMoving(object);
    if (!bInit) return;

    object->position = m_vec3Pos_Init;
    object->angles   = m_vec3Rot_Init;
    object->scale    = m_vec3Sca_Init;
}

void task_ModelEffect_Yureru::Set_YureCntMax(int iCnt_YureMax)
{
    m_iCnt_Yure    = 0;
    m_iCnt_YureMax = iCnt_YureMax + 1;    // the swing after the last one is turned into the way home
}

void task_ModelEffect_Yureru::frame()
{
    switch (m_sProc) {
    case START:
        begin();
        m_sProc = SWAYING;
        break;

    case SWAYING:
        // Raised by callBack_Yurayura_End(), when the way home is done.
        if (!m_bTweenStop) break;
        stopMoving(object);
        m_sProc = STOPPING;
        break;

    case STOPPING:
        // The end is reported only once the model has no tween left.
        if (isMoving(object)) break;
        m_bTweenRun = false;
        m_sProc     = ENDED;
        break;
    }
}

void task_ModelEffect_Yureru::begin()
{
    stopMoving(object);
    // May still be set from an earlier sway that ended; left so, the new one would be stopped in
    // the next frame.
    m_bTweenStop = false;
    if (m_eMode == NONE || m_eMode == MAX) return;

    if (m_eMode == PUNYUPUNYU) {
        // Starts wide and low, which is where callBack_Punyopunyo_Turn() ends, so the first squash
        // already has the full way to go. m_bStartRand plays no part in this mode.
        object->scale = {m_fPara_End, m_fPara_Start, object->scale.z};
        callBack_Punyopunyo_Fast();
        return;
    }
    if (m_bStartRand) placeAtRandom();
    // Without a random place the first swing starts from the present pose and is shorter: from y 0
    // to 15 at speed 12 takes 1.25 seconds.
    callBack_Yurayura_Fast();
}

void task_ModelEffect_Yureru::placeAtRandom()
{
    const bool turns = m_eMode == ROT_X || m_eMode == ROT_Y || m_eMode == ROT_Z;
    // Swapping the ends makes about half of the turning models set out the other way. The swap
    // stays in the members, so the later swings follow it too.
    if (turns && randomFloat(0, 1) > 0.5f) std::swap(m_fPara_Start, m_fPara_End);

    const float value = glm::mix(m_fPara_Start, m_fPara_End, randomFloat(0, 1));
    // Relies on ROT_X, ROT_Y and ROT_Z standing side by side in the enum: ROT_Y gives index 1, the
    // y angle.
    if (turns) object->angles[int(m_eMode) - int(ROT_X)] = value;
    else if (m_eMode == TRANS_Y) object->position.y = value;
    else object->scale = {value, value, object->scale.z};
}

// The 0 seconds are a placeholder, since atSpeed() makes the time follow from the distance. KEEP
// leaves the other axes alone, while SCALE drives all three.
void task_ModelEffect_Yureru::swingTo(float value, Call<> next)
{
    constexpr Ease EASE = Ease::SINE_IN_OUT;
    switch (m_eMode) {
    case TRANS_Y: moveTo(object, {KEEP, value, KEEP}, 0, EASE, next).atSpeed(m_fSpeed); break;
    case ROT_X: turnTo(object, {value, KEEP, KEEP}, 0, EASE, next).atSpeed(m_fSpeed); break;
    case ROT_Y: turnTo(object, {KEEP, value, KEEP}, 0, EASE, next).atSpeed(m_fSpeed); break;
    case ROT_Z: turnTo(object, {KEEP, KEEP, value}, 0, EASE, next).atSpeed(m_fSpeed); break;
    case SCALE: scaleTo(object, vec3(value), 0, EASE, next).atSpeed(m_fSpeed); break;
    default: break;
    }
}

void task_ModelEffect_Yureru::callBack_Yurayura_Fast()
{
    // A limit of 0 means endless, and nothing is counted. Set_YureCntMax(2) stores 3: the first
    // and second call here each start a swing to and fro, the third goes home. Set_YureCntMax(0)
    // stores 1 and goes home at once.
    if (m_iCnt_YureMax >= 1 && ++m_iCnt_Yure >= m_iCnt_YureMax) callBack_Yurayura_Last();
    else swingTo(m_fPara_End, {this, &task_ModelEffect_Yureru::callBack_Yurayura_Turn});
}

void task_ModelEffect_Yureru::callBack_Yurayura_Turn() { swingTo(m_fPara_Start, {this, &task_ModelEffect_Yureru::callBack_Yurayura_Fast}); }

// Goes to the local value 0, not to the pose saved on entry; that one comes back only through
// stop(true).
void task_ModelEffect_Yureru::callBack_Yurayura_Last() { swingTo(0, {this, &task_ModelEffect_Yureru::callBack_Yurayura_End}); }

void task_ModelEffect_Yureru::callBack_Yurayura_End() { m_bTweenStop = true; }

void task_ModelEffect_Yureru::squashTo(float x, float y, Call<> next)
{
    scaleTo(object, {x, y, KEEP}, 0, Ease::SINE_IN_OUT, next).atSpeed(m_fSpeed);
}

// This pair does not look at m_iCnt_YureMax, so it goes on until it is stopped from outside or
// entered anew.
void task_ModelEffect_Yureru::callBack_Punyopunyo_Fast()
{
    squashTo(m_fPara_Start, m_fPara_End, {this, &task_ModelEffect_Yureru::callBack_Punyopunyo_Turn});
}

void task_ModelEffect_Yureru::callBack_Punyopunyo_Turn()
{
    squashTo(m_fPara_End, m_fPara_Start, {this, &task_ModelEffect_Yureru::callBack_Punyopunyo_Fast});
}
