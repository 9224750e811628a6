// Flick the mould towards the dish, and the pudding drops out of it. Too slow, it only wobbles; too fast, it breaks or flies away.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG_Line;
class ktTouchCheck_SpdLine;
enum class SE;

class MG080_DropModel : public MG_RoutineMain {
public:
    // How the mould swings and the food falls, in 60ths of a second, by the flick's speed.
    struct DROP_MODEL_SPD_TBL {
        float SwingAnimCnt, FallAnimCnt;
        SE    MoveSeNo;
    };
    enum DROP_MODEL_COMMAND_SPD_ : int { SLOW, GOOD, FAST, BUTTOBI_FAST, MAX };

    static const DROP_MODEL_SPD_TBL DropModelSpdTbl[MAX];

    List<float> SPD_SLOW{1998, 1998, 1998};    // the slowest flick that is good, in pixels a second, on each rank

    float DROP_MODEL_SLOW_ANIM_CNT        = 30;
    float DROP_MODEL_BUTTOBI_ANIM_CNT     = 60;
    float DROP_MODEL_BUTTOBI_ANIM_ALL_CNT = 96;
    float DROP_MODEL_BUTTOBI_RETURN_CNT   = 20;    // the camera comes back from there
    float DROP_MODEL_END_WAIT             = 60;
    float DROP_MODEL_NEXT_IN_CAMERA_CNT   = 30;

    float P_X_DROP_MODEL_COMMAND_END = 0, P_Z_DROP_MODEL = 0;    // there the dish stands, and the food lands
    float P_Y_DROP_MODEL_DISH       = 0.5f;
    float DIV_Y_DROP_MODEL_DISH_ON  = 2;         // the food on the dish
    float DIV_DROP_MODEL_START      = 14;        // from there to the mould
    float DIV_DROP_MODEL_SWING_MOVE = 4;         // which swings so far
    float DROP_MODEL_MOVE_R         = 292.5f;    // that way
    float DROP_MODEL_ROTATE_R       = 22.5f;     // and hangs tilted
    float DIV_X_DROP_MODEL_BUTTOBI = 25, DIV_Y_DROP_MODEL_BUTTOBI = 20, DROP_MODEL_BUTTOBI_R = -10;

    MOVE_CAMERA_PARA BASE_CAMERA_DATA{100, {0, 9, -4}, {340, 0, 0}}, NEAR_CAMERA_DATA{54.43077f, {0, 5, -2.5f}, {340, 0, 0}};
    MOVE_CAMERA_PARA END_CAMERA_DATA;
    vec3 READY_POS{17, 0, -13}, READY_DIV{-8.5f, 0, 0}, READY_BEHIND{0, 0, -9};    // those that are done: every other one behind

    // Given by the scene.
    Template<>  MAIN_OK, MAIN_BREAK;    // the food, whole and broken
    Template<>  ITEM, DISH;
    Ref<Object> p_StartPosObj;

    MG080_DropModel() { CLEAR_MAX = 5; }

    void InitSet() override;
    bool isWaitingForPlayer() const override { return MG_RoutineMain::isWaitingForPlayer(); }

    Ref<Object> GetMould() const { return s_Mould; }

private:
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    void    makeMould();
    Routine bringMould();
    Routine flick();
    Routine swing(float from, float to, float length);
    Routine fall();
    Routine land(bool isWhole);
    Routine flyAway();
    Routine takeAway(Ref<Object> food, bool isWhole);
    Routine leave(Ref<Object> thing, float width);
    void    greet();

    DROP_MODEL_COMMAND_SPD_ GetDropModel_TblNo(Ref<ktTouchCheck_SpdLine> flick) const;

    vec3 dishPoint() const { return {P_X_DROP_MODEL_COMMAND_END, P_Y_DROP_MODEL_DISH, P_Z_DROP_MODEL}; }
    vec3 landingPoint() const { return dishPoint() + vec3(0, DIV_Y_DROP_MODEL_DISH_ON, 0); }

    Ref<Object>               s_Mould, s_Dish, m_objFood;
    List<Ref<Object>>         m_objReady;    // dishes with a whole pudding
    Ref<ktTouchCheck_SpdLine> s_TouchCommandTask;
    Ref<MG_Line>              s_Arrow;
    DROP_MODEL_COMMAND_SPD_   s_SpdTblNo = SLOW;
    vec3                      s_StartPos{0}, s_SwingAfterPos{0};
};
