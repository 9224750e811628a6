// Steam it under its lid: light the stove, put it out when all is done and before it burns, and take off the lid.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/Sound/SoundIds.hpp"

class Animator;
class MG027_Steam_Data;
class MG027_Steam_FutaAnim;
class MG_Icon;
class MG_Line;
class task_DekitayoIconAnim;

class MG027_Steam : public MG_RoutineMain {
public:
    // Frames are 60ths of a second.
    float PRE_INGRED_FALL_CNT = 30, P_Y_INGRED_START = 120;    // food and lid drop from there

    float       STEAM_OPEN_CNT   = 300;                  // until one sees the pieces open, one after the other
    float       STEAM_CHANGE_CNT = 300;                  // until all are done
    List<float> STEAM_NG_CNT{300, 180, 72};              // from then on until it is burnt, on easy, normal and hard
    float       FAST_NG_ANIM_CNT = 120;                  // the stove was put out too early
    float       NG_CAMERA_CNT = 10, NG_ANIM_CNT = 60;    // the lid flies off
    vec2        DIV_FUTA_FUTTOBI{40, 40};                // ... so far
    float       R_Z_FUTA_FUTTOBI = -20;                  // degrees a frame

    float PRE_FUTA_OPEN_CAMERA_MOVEL_CNT = 60, END_WAIT_CNT = 60;

    // Hops of the lid: two now and then, and without end once it is done.
    float FUTA_ANIM_INTERVAL_CNT = 30, FUTA_ONE_ANIM_CNT = 30;
    int   FUTA_HOP_NUM = 2;
    vec3  FUTA_MOVE_VEC{0, 1, 0}, GOOD_FUTA_MOVE_VEC{0, 2, 0};
    float GOOD_FUTA_ONE_ANIM_CNT = 15, GOOD_FUTA_ROLL = 5, GOOD_FUTA_ROLL_CNT = 30;

    float FUTA_COMMAND_ANGLE = 180;

    float DIV_2D_DROP_MODEL_EFFECT_WIDTH = 180, DIV_2D_DROP_MODEL_EFFECT_HEIGHT = 180;    // twinkles round what is done

    // Given by the scene.
    List<Template<MG027_Steam_Data>> p_FileData;                                            // of each variant
    Ref<MG_Line>                     s_YajiYubiData, s_YajiYubiQuesData, s_YajiFutaData;    // tap here; when? this way
    Template<>                       p_resIconStart, p_resIconEnd, p_resSteamBurst, p_resKogeBurst;

    void InitSet() override;
    void ResultSet() override;

    Ref<MG_Icon> GetSwitch() const { return s_objEndIcon; }    // of the stove
    Ref<Object>  GetFuta() const;
    bool         IsSteaming() const { return s_bSteaming; }
    bool         IsDone() const { return s_ChangeFlag; }
    bool         IsLidToTakeOff() const { return s_SwitchEndFlag && !s_GoodEndFlag; }

private:
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    Routine coverFood();
    void    spreadJuice();
    Routine fall(Ref<Object> thing, SE landing);

    Routine switchOn();
    void    lightStove();
    bool    steam();
    void    openPieces();
    void    beDone();
    void    darkenSteam();
    void    NormalFutaAnim();
    void    switchOff();
    Routine tooEarly();
    Routine burn();
    Routine takeOffLid();
    Routine MakeSwitch(Template<> picture);

    float burnCnt() const { return byRank(STEAM_NG_CNT); }
    void  playAll(std::string_view state);

    Ref<MG027_Steam_Data>      s_GameData;
    List<Ref<Animator>>        s_IngredObj;
    Ref<MG027_Steam_FutaAnim>  s_FutaAnimTask;
    Ref<MG_Icon>               s_objEndIcon;
    Ref<task_DekitayoIconAnim> s_DekitayoTask;

    float s_SteamCnt = 0, s_FutaCnt = 0;
    int   s_OpenNum  = 0;    // pieces that are done already
    bool  s_bCovered = false, s_bSteaming = false;
    bool  s_SwitchStartFlag = false, s_ChangeFlag = false, s_SwitchEndFlag = false, s_KogeFlag = false, s_GoodEndFlag = false;
};
