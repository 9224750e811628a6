#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/eff_Conro.hpp"

class task_CellFade;

// _OBJECT: part of the kitchen, set by the game alone. _CONTROL: the same one, lifted for the player, who has a level to reach.
// _2D: a flat one over the game, which its owner reads and passes on to the stove.
NAMED_ENUM(_eCONRO_SWITCH_MODE_DEF, _OBJECT, _CONTROL, _2D, _MAX)

// The stove's switch: a row of flames between a down and an up button. The buttons never put the fire out.
// Its first frame puts it to rest, so start a new one a frame after making it.
class task_KitchenSwitch : public Component {
public:
    Ref<Object>             m_objLinkedConro;    // the burner, which carries an eff_Conro
    _eCONRO_SWITCH_MODE_DEF m_eMode = _eCONRO_SWITCH_MODE_DEF::_OBJECT;

    // Each has an Animator with one state that stands still; its time shows the value.
    Ref<Object> m_objFireMeter, m_objUpSwitch, m_objDwSwitch;
    Ref<Object> m_objFireMeter_bd;    // the board with the level to reach; only _CONTROL needs it

    static Ref<task_KitchenSwitch> GetComponent(Ref<Object> in_objKitchenSwitch) { return in_objKitchenSwitch->get<task_KitchenSwitch>(); }

    void SetNowPower(_EFF_CONRO_POW_DEF in_eNowPower) { m_eNowPower = in_eNowPower; }
    void SetNowPowerDirect(_EFF_CONRO_POW_DEF in_eNowPower);    // and flame and meter follow at once
    void SetConroUseReverseFire(bool in_bUse);
    void SetTargetPower(_EFF_CONRO_POW_DEF in_eTargetPower) { m_eTargetPower = in_eTargetPower; }
    void SetPause(bool in_bPause) { m_bPause = in_bPause; }

    _EFF_CONRO_POW_DEF GetNowPower() const { return m_eNowPower; }
    _EFF_CONRO_POW_DEF GetTargetPower() const { return m_eTargetPower; }
    bool               GetPowerEqual() const { return m_eNowPower == m_eTargetPower; }
    bool               IsIdle() const { return m_eProc == _eCONRO_SWITCH_PROC_DEF::_IDLE; }    // it can be started
    bool               IsPlay() const { return m_eProc == _eCONRO_SWITCH_PROC_DEF::_PLAY; }

    // _CONTROL. It can be started again after its end.
    void SetStart(_EFF_CONRO_POW_DEF in_eTargetPower);
    void SetEnd();    // only while IsPlay()
    bool IsEnd() const { return m_bEnd; }

    // _2D. It serves once.
    static Template<>              Load_2D();
    static Ref<task_KitchenSwitch> Entry_2D(Ref<Object> res, Ref<Object> parent);
    void                           SetStart_2D(_EFF_CONRO_POW_DEF in_eTargetPower);    // with this level set
    void                           SetExpand_Up(bool flg);                             // the button pulses as a hint
    void                           SetExpand_Dw(bool flg);
    void                           SetEnd_2D();

    void start() override;
    void frame() override;

private:
    enum class _eCONRO_SWITCH_PROC_DEF { _IDLE, _READY, _PLAY, _WAIT_END, _END };

    bool           is2D() const { return m_eMode == _eCONRO_SWITCH_MODE_DEF::_2D; }
    bool           begin(_eCONRO_SWITCH_MODE_DEF mode);
    void           placeBoard();
    void           liftParts(float way, float tilt);
    void           fade(bool isIn);
    bool           hasFaded();
    void           play();
    void           readButton(Ref<Object> button, bool& isPushed, int step);
    void           lightButtons(bool up, bool down);
    void           pulseButtons(bool up, bool down);
    void           pulseBoard();
    void           setHint(bool& hint, bool flg);
    Ref<eff_Conro> flame() const;

    _eCONRO_SWITCH_PROC_DEF m_eProc = _eCONRO_SWITCH_PROC_DEF::_IDLE;
    _EFF_CONRO_POW_DEF      m_eNowPower{}, m_eTargetPower{};
    Ref<task_CellFade>      m_cmpFade;
    bool                    m_bPause = false, m_bEnd = false;
    bool                    m_bUpPush = false, m_bDwPush = false;    // a held button steps only once
    bool                    m_bExpand_Up = false, m_bExpand_Dw = false;
    float                   m_fExpandCounter = 0, m_fTargetExpandCnt = 0;
};
