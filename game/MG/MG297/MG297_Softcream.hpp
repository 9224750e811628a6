// Wind cream onto each cone, by circling round it clockwise: neither so fast that the bag flies off, nor with a rest.
#pragma once
#include "game/MG/MG297/MG297_Softcream_Data.hpp"
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class ktTouchCheck_Roll;
class tool_sibori_04_00;

class MG297_Softcream : public MG_RoutineMain {
public:
    // In 60ths of a second, and degrees in each of them.
    float SOFTCREAM_COMMAND_LIMIT_SPD               = 25;
    float SOFTCREAM_COMMAND_LIMIT_DIV_SPD           = 2;    // more for each turn that is done
    float SOFTCREAM_COMMAND_NOT_MOVE_SPD            = 2;    // slower is a rest
    float SOFTCREAM_SPD_OVER_CNT_MAX                = 0;
    float SOFTCREAM_INGRED_NOT_MOVE_CHECK_CNT_FIRST = 180;    // until the finger has turned for the first time
    float SOFTCREAM_INGRED_NOT_MOVE_CHECK_CNT       = 60;
    float SOFTCREAM_2D_COMMAND_CHECK_R              = 240;
    float SOFTCREAM_START_COMMAND_ANGLE             = 45;    // there the finger has to begin,
    float SOFTCREAM_START_COMMAND_CHECK_ANGLE_DIV   = 60;    // ... so many degrees more or less
    float SOFTCREAM_CLEAR_CAMERA_ANIM_CNT           = 20;    // nearer
    float SOFTCREAM_INGRED_OUT_CNT                  = 30;    // ... and back
    float SOFTCREAM_YAJI_DISP_CNT                   = 30;    // from a touch on, the arrow is faint, and then gone
    float SOFTCREAM_END_WAIT_CNT                    = 60;    // after a mishap, and at the end
    float FUTTOBI_SPD = 2, FUTTOBI_ROT = 20;                 // of the bag that flies off

    MOVE_CAMERA_PARA BASE_CAMERA_DATA{64.27256f, {0, 14.4f, 1.5f}, {283.5f, 0, 0}};
    MOVE_CAMERA_PARA NEAR_CAMERA_DATA{87.2f, {0.2f, 7.9f, 1.7f}, {336.2f, 359.6f, 0}};    // on one that is done

    // Given by the scene.
    List<Template<MG297_Softcream_Data>> p_FileData;    // for each variant
    List<Ref<Object>>                    p_ReadyPos;    // for those that are done

    void InitSet() override;

    bool        CheckRoll() const { return bool(s_CommandTask); }
    Ref<Object> GetFoodObj() const { return s_Corn->p_FoodObj; }
    int         GetDabs() const { return s_DabNum; }

private:
    enum class MG297_END { NONE, OK, SLOW, FAST };

    float   timeLimit() const override { return s_Corn->p_TimeLimit; }
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    void    setCorn();
    Routine bringBag();
    Routine roll();
    void    rollOn();
    void    rest(bool isIdle);
    void    hideArrowInTime();
    Routine finish();
    Routine drawTip();
    Routine beDizzy();
    Routine dropBlob();
    Routine flyOff();
    Routine leave(Ref<Object> corn);

    vec3        nozzleAt(float turns) const;
    Ref<Object> dab(Template<> cream, vec3 at, float size);
    Ref<Object> press(Template<> cream, vec3 at, vec3 size);
    int         colour() const;
    void        layTo(float turns);

    Ref<MG297_Softcream_Data> s_Corn;
    Ref<tool_sibori_04_00>    s_Item;        // the bag
    Ref<Object>               s_Heart;       // fills the cone from within
    Ref<Object>               s_NGIngred;    // swells at the nozzle
    Ref<ktTouchCheck_Roll>    s_CommandTask;
    MG297_END                 m_eEnd        = MG297_END::NONE;
    int                       s_OneMakeNum  = 0;    // turns on this cone
    int                       s_DabNum      = 0;
    float                     s_StartR      = 0;    // where the finger began
    float                     s_PreCommandR = 0, s_Speed = 0, s_SpdOverCnt = 0, s_NotMoveCnt = 0, s_YajiDispCnt = 0;
    bool                      s_TouchStartFlag = false, s_RollStartFlag = false;
};
