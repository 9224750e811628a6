// A drag from a model, far enough in any direction of a window. It stands on the model, which needs a collider.
#pragma once
#include "engine/Component.hpp"
#include "game/input/eTPSPEED.hpp"
#include "game/input/ktTouchCheck.hpp"

class taskSlideSpd;

class ktTouchCheck_Direction : public Component {
public:
    // The distance is for a screen 640 high. The window lies within 0 to 360, and cannot reach across 0.
    static Ref<ktTouchCheck_Direction> Entry(Ref<Object> in_objModel, Ref<Camera> in_comCamera, float in_fDistance, float in_fRotMin,
                                             float in_fRotMax);
    static Ref<ktTouchCheck_Direction> Entry(Ref<Object> in_objModel, Ref<Camera> in_comCamera, float in_fRotMin, float in_fRotMax);
    static Ref<ktTouchCheck_Direction> Entry(Ref<Object> in_objModel, Ref<Camera> in_comCamera,
                                             float in_fDistance = ktTouchCheck::ZEFA_LINE_DIST);

    void Set_InputNo(int in_iInputNo) { m_iInputNo = in_iInputNo; }
    void Set_MultiNo(MGMULTI_NO_DEF in_eMultiNo) { m_eMultiNo = in_eMultiNo; }
    void Set_Line(Ref<MG_Line> in_scrMGLine, vec3 in_vec3Pos);
    void Set_Line(Ref<MG_Line> in_scrMGLine) { Set_Line(in_scrMGLine, object->worldPosition()); }
    void Set_SpdCheck();

    bool            IsInput() const { return m_iProc == DONE; }    // until the finger leaves, or turns out of the window
    float           Get_Distance() const;
    float           Get_DistancePer() const;
    float           Get_Rot();    // -180 to 180; without a finger, as it was last
    vec3            Get_PosStart() const { return m_vec3PosStart; }
    eTPSPEED        Get_Speed() const;    // in the moment in which it was done
    eTPSPEED_SIMPLE Get_SpeedSimple() const { return simpleSpeed(Get_Speed()); }

    void Reset();
    void Release();

    void frame() override;

private:
    enum : int { SHOW_ARROW = 0, WAIT_FOR_TOUCH = 10, DRAG = 11, DONE = 20 };

    const TPData& finger() const { return ktInput::GetTpDat(m_iInputNo); }
    bool          isInWindow();
    void          drag();
    void          goOn();
    void          tellArrow(INST_CHANGE_COMMAND command) const;

    Ref<Camera>    MAIN_CAMERA;
    MGMULTI_NO_DEF m_eMultiNo  = MGMULTI_NO_DEF::NONE;
    int            m_iInputNo  = 0;
    float          m_fDistance = 0, m_fRotMin = 0, m_fRotMax = 0;

    int               m_iProc = SHOW_ARROW;
    vec3              m_vec3PosStart{0};
    float             m_fRot = 0;
    Ref<MG_Line>      m_scrMGLine;
    Ref<taskSlideSpd> m_scrSpdCheck;
    eTPSPEED          m_eTpSpeed = eTPSPEED::NONE;
};
