// One order on the time line. It rolls along the bar, hands its picture to the ring, and is due while its tail slides past.
#pragma once
#include "engine/Component.hpp"
#include "game/core/ktSysDef.hpp"

class Animator;
class MG_CommandBar;

class MG_CommandIcon : public Component {
public:
    enum : int {
        CMD_ICON_STAT_WAIT,
        CMD_ICON_STAT_MOVE,
        CMD_ICON_STAT_WAIT_EXECUTE,    // the last stretch, with the picture in the ring already
        CMD_ICON_STAT_EXECUTE,         // due
        CMD_ICON_STAT_STOP,
        CMD_ICON_STAT_FADE,
        CMD_ICON_STAT_MISS,
        CMD_ICON_STAT_THROUGH,    // done
        CMD_ICON_STAT_END
    };

    // Given by the template: the tail's head, its stretched body, and its end, which hangs in the body.
    Ref<Object>   m_objLinkedIconBar00, m_objLinkedIconBar01, m_objLinkedIconBar02;
    Ref<Animator> m_objLinkedBar00_Animator, m_objLinkedBar01_Animator, m_objLinkedBar02_Animator;

    static Ref<MG_CommandIcon> Entry(Template<> in_resObject, Template<> in_resIconObject, Ref<Object> in_objParent,
                                     Ref<Object> in_objSetPoint, int in_iIconDef, float in_fWait, float in_fMove, float in_fFrm);
    void                       releaseIcon() { destroy(object); }

    void SetOk(bool in_bOk) { bOk = in_bOk; }
    void SetActive(bool in_bActive) { bActive = in_bActive; }    // its picture leaps to the ring at once
    void SetStop(bool in_bStop) { bStop = in_bStop; }
    void SetFade(bool in_bFade) { bFade = in_bFade; }
    void SetExecSe(bool se) { bExecSe = se; }
    void SetLastLimit(float in_fLimit) { limit = in_fLimit; }

    float GetWait() const { return wait; }
    float GetMove() const { return move; }
    int   GetIconDef() const { return iconDef; }
    int   GetStat() const { return Stat; }

    void frame() override;
    void destroyed() override { destroy(m_objLinkedIcon); }    // it may hang in the ring by now

private:
    void stretchTail();
    void showTail(float look);
    bool isEndKind() const;
    bool hasBarMissed() const;

    void waitToComeIn();
    void travel();
    void leapToPoint();
    void landOnPoint();
    void arrive();
    void beDue();
    void succeed();
    void miss();
    void wobble(size_t step);
    void scroll();
    void fadeOut();

    Ref<MG_CommandBar> m_cmpLinkedBar;
    Ref<Object>        m_objLinkedCmdInPoint;
    Ref<Object>        m_objLinkedIcon;    // the picture
    Ref<Animator>      m_cmpLinkedIconAnimator;

    int   Stat = CMD_ICON_STAT_WAIT, iconDef = 0, myCmd = 0;
    float wait = 0, move = 0, limit = 0, limitMax = 0;    // frames left: to come in, to the ring, to carry it out; and all of the last
    float speed = 0, rot = 0;                             // units and degrees a frame
    float shakeCnt = 0;
    bool  bShake   = false;
    bool  bActive = false, bFade = false, bOk = false, bStop = false, bExecSe = false;
};
