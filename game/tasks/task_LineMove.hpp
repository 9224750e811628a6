#pragma once
#include "engine/Component.hpp"

class MG_Line;
enum class eMATH_PLANE_DEF;

NAMED_ENUM(eLINE_MOVE_TYPE, UP, DOWN, RIGHT, LEFT, ROLL, TURN, MAX)
NAMED_ENUM(eLINE_MOVE_MODE, NORMAL, AUTO, MAX)    // AUTO: pulses at its place, then leaves by itself
NAMED_ENUM(eLINE_MOVE_STATUS, NONE, MOVE_IN, MOVE_OUT, MAX)

// Slides, rolls or turns a guiding arrow into its place, and out again.
class task_LineMove : public Component {
public:
    static constexpr float LINE_MOVE_DISTANCE = 50;
    static constexpr float LINE_MOVE_FRAME    = 20;
    static constexpr vec3  LINE_BOFUN_SCALE{1.2f};
    static constexpr float LINE_BOFUN_FRAME = 100;    // the whole stay
    static constexpr int   LINE_BOFUN_NUM   = 3;
    static constexpr vec3  LINE_ROT_XY{90, 0, 0}, LINE_ROT_XZ{0, 0, 0}, LINE_ROT_YZ{0, 0, 90};

    static Ref<task_LineMove> Entry(Ref<MG_Line> in_scrLine, eLINE_MOVE_TYPE in_eMoveType, eLINE_MOVE_MODE in_eMoveMode);

    void Set_MoveIn();
    void Set_MoveOut() { begin(MOVING_OUT); }
    void Set_End() { begin(IDLE); }    // the arrow stays where it is
    void Release() { destroy(this); }

    bool              IsEnd() const { return m_iProc == IDLE; }    // also before it has begun
    bool              IsDirection() const { return false; }        // no arrow runs backwards
    eLINE_MOVE_STATUS Get_Status() const { return m_eMoveStatus; }
    float             Get_MoveFrame() const { return LINE_MOVE_FRAME; }

    static void Set_LinePlane(Ref<Object> in_objModel, eMATH_PLANE_DEF in_eLinePlane);    // lays any model into a plane

    void frame() override;

private:
    enum : int { IDLE = 0, MOVING_IN = 10, STAYING = 20, MOVING_OUT = 30 };

    void begin(int step);
    bool func_MoveIn();
    bool func_Stay();
    bool func_MoveOut();
    bool spins() const { return m_eMoveType == eLINE_MOVE_TYPE::ROLL || m_eMoveType == eLINE_MOVE_TYPE::TURN; }
    void spin(float t);
    void slide(float away);

    int               m_iProc  = IDLE;
    float             m_fCount = 0;
    Ref<MG_Line>      m_scrMGLine;
    eLINE_MOVE_TYPE   m_eMoveType   = eLINE_MOVE_TYPE::UP;
    eLINE_MOVE_MODE   m_eMoveMode   = eLINE_MOVE_MODE::NORMAL;
    eLINE_MOVE_STATUS m_eMoveStatus = eLINE_MOVE_STATUS::NONE;
};
