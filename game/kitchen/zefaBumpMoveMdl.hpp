// Flings a model sideways against an unseen wall. It bounces off, hops back to where it was, and lands with a pop.
#pragma once
#include "engine/Component.hpp"
#include "game/core/ktSysDef.hpp"

class Body;
class task_Bofun;
class task_ModelCircleJump;

class zefaBumpMoveMdl : public Component {
public:
    static constexpr float FORCE_POW = 5, TORQUE_POW = -15;    // speed and spin for each unit of distance
    static constexpr float FLING_FRAME_MAX = 60;               // then it has hit something else, or had nowhere to go
    static constexpr float JUMP_HEIGHT     = 20;
    static constexpr float JUMP_FRAME      = ktSysDef::ktCHG_FPS(20);
    static constexpr vec3  BOFUN_SCALE{1.5f, 0.5f, 1.5f}, BOFUN_SCALE2{0.7f, 1.3f, 0.7f};
    static constexpr float BOFUN_TIME = ktSysDef::ktCHG_FPS(8) / ktSysDef::_FPS_UPDATE;

    // The wall stands at this x of the model's parent.
    static Ref<zefaBumpMoveMdl> Entry(Ref<Object> model, float distance);

    void Set_Resources(Template<> resShock, Template<> resLandingShock);
    bool IsEnd() const { return m_iProc == ENDED; }
    void Release() { destroy(this); }

    void start() override;
    void frame() override;

private:
    enum : int { ENDED = 0, FLING = 10, WAIT_WALL = 11, WAIT_JUMP = 21, WAIT_POP = 31, FINISH = 100 };

    void Set_AddForce();
    bool Get_Bump();
    void bounceOffWall();
    void land();

    Template<> m_resEffShock00, m_resEffShock07_01;
    float      m_fDistance = 0;

    int                       m_iProc  = FLING;
    float                     m_fFrame = 0;
    vec3                      m_vec3Pos{0}, m_vec3Rot{0}, m_vec3Scale{1};    // where it came from
    Ref<Body>                 m_comRigidbody;
    Ref<task_ModelCircleJump> m_scrCircleJump;
    Ref<task_Bofun>           m_scrBofun;
};
