#pragma once
#include "engine/Component.hpp"
#include "game/core/ktSysDef.hpp"

class task_ModelCircleJump;

// IN comes from smaller x, which is the right of the screen, and OUT goes on to the left; the others go along z.
NAMED_ENUM(eINGRED_MOVE_MODE, IN, OUT, IN_Z, OUT_Z)

// One hop of a model onto its place, or away from it. Poll Get_End() and Release(), or SetAutoKill() and forget it.
class MG_IngredMove : public Component {
public:
    static constexpr float MOVE_WIDTH  = 60;
    static constexpr float MOVE_HEIGHT = 10;
    static constexpr float MOVE_FRAME  = ktSysDef::ktCHG_FPS(15);

    Template<> RES_EFFECT;

    // With what Load() gives as in_resIngredMove, a model leaves in a burst of clouds.
    static Template<>         Load();
    static Ref<MG_IngredMove> Entry(Ref<Object> in_objModel, eINGRED_MOVE_MODE in_eMode, Template<> in_resIngredMove = {},
                                    float in_fWidth = MOVE_WIDTH, float in_fHeight = MOVE_HEIGHT, float in_fFrame = MOVE_FRAME);

    void SetAutoKill() { m_AutoKillFlag = true; }
    bool Get_End() const { return m_iProc == ENDED; }
    void Release();    // the model stays where it is

    void frame() override;

private:
    enum : int { HOPPING = 10, ENDED = 100 };

    static void Set_Effect(Template<> in_resIngredMove);
    void        Set_Move(eINGRED_MOVE_MODE mode, float width, float height, float length);
    void        releaseJump();

    int                       m_iProc        = 0;
    bool                      m_AutoKillFlag = false;
    Ref<task_ModelCircleJump> m_scrCircleJump;
};
