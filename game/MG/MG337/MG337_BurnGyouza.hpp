// Fry dumplings: tap them into the pan, pour starch water on them, put the lid on, and lift it when they are done, before they burn.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class Animator;
class MG027_Steam_FutaAnim;
class MG_Line;
class MG_Simmer;
class ktTouchCheck_Line;
class task_DekitayoIconAnim;

class MG337_BurnGyouza : public MG_RoutineMain {
public:
    // In 60ths of a second.
    float       BURN_GYOUZA_INGRED_MOVE_CNT        = 30;    // a hop into the pan
    float       BURN_GYOUZA_IN_AFTER_CAMERA_CNT    = 20;
    float       BURN_GYOUZA_FUTA_FIRST_IN_ANIM_CNT = 10;
    float       BURN_GYOUZA_FUTA_IN_ANIM_CNT       = 30;    // the lid sinks
    float       BURN_GYOUZA_FUTA_OUT_ANIM_CNT      = 20;
    float       BURN_GYOUZA_FUTA_OUT_FAST_WAIT_CNT = 60;    // lifted too early, it hangs there
    float       BURN_GYOUZA_FUTA_OUT_RETURN_CNT    = 30;
    float       BURN_GYOUZA_BURN_OK_CNT            = 360;        // under the lid, until they are done
    List<float> BURN_GYOUZA_BURN_OK_NG_CNT_DIV{300, 120, 72};    // from then on until they burn, on easy, normal and hard
    float       GUIDE_START_CNT          = 0;                    // under the lid, until an arrow leads it up; before that one asks: when?
    float       BURN_GYOUZA_END_WAIT_CNT = 60;

    // Hops of the lid: two now and then, and without end once they are done.
    float FUTA_ANIM_INTERVAL_CNT = 30, FUTA_ONE_ANIM_CNT = 30, GOOD_FUTA_ONE_ANIM_CNT = 15;
    int   FUTA_HOP_NUM = 2;
    vec3  FUTA_MOVE_VEC{0, 1, 0}, GOOD_FUTA_MOVE_VEC{0, 2, 0};
    float GOOD_FUTA_ONE_ROLL_ANIM_CNT = 5;     // degrees: so far it rocks then,
    float GOOD_FUTA_ANGLE             = 30;    // ... and so long to and fro

    // On the screen.
    float P_X_2D_QUES_YAJI = 45, DIV_Y_QUES_YAJI = 45;    // the icon beside the lid's arrow
    float P_Y_DEKITAYO  = -80;                            // the flag that says that they are done
    float DIV_Y_2D_KIRA = 80, DIV_2D_DROP_MODEL_EFFECT_WIDTH = 300, DIV_2D_DROP_MODEL_EFFECT_HEIGHT = 290;    // the twinkles at the end

    // Heights of the lid above the pan.
    float P_Y_BURN_GYOUZA_FUTA_START = 30, P_Y_BURN_GYOUZA_FUTA_COMMAND = 15, P_Y_BURN_GYOUZA_FUTA_NG_OUT = 45;

    vec3 POS_IN_INGRED{-11.5f, 8, 0};    // from where it is poured

    MOVE_CAMERA_PARA FUTA_CAMERA_DATA{98.25523f, {74.4f, 15.7f, 4.3f}, {315, 359.8f, 0}};     // covering
    MOVE_CAMERA_PARA BURN_CAMERA_DATA{100.25523f, {74.4f, 13.5f, 4.3f}, {315, 359.8f, 0}};    // pouring and frying
    MOVE_CAMERA_PARA END_CAMERA_DATA;                                                         // ready

    // Given by the scene.
    Ref<Object>        p_StartBowl;    // the tray
    List<Ref<Object>>  p_IngredObj;    // the dumplings' places on it
    List<Ref<Object>>  p_PosObj;       // ... and in the pan
    Ref<Object>        p_PanObj;
    Ref<Object>        p_FoodObj;    // all that leaps and turns over at the end
    Ref<Object>        p_LaceObj;    // what the starch water becomes
    Ref<Object>        p_FutaObj;    // stands where the lid lies on the pan
    Ref<MG_Simmer>     p_SimmerObj;
    Ref<MG_Line>       s_YajiQuesData, s_YajiFutaData;    // when? now, upwards
    Template<Animator> p_IngredData;                      // a dumpling, with the states "raw", "steamed", "crisp" and "burnt"
    Template<>         s_InWaterData, s_KatakuriData;
    Template<>         p_SteamBurst, p_KogeSmokeData;

    void InitSet() override;
    void ResultSet() override;
    bool isWaitingForPlayer() const override { return MG_RoutineMain::isWaitingForPlayer() && !m_hop; }

    enum class Wish { NOTHING, TAP, POUR, COVER, LIFT };
    Wish        GetWish() const { return MG_RoutineMain::isWaitingForPlayer() ? m_eWish : Wish::NOTHING; }
    Ref<Object> GetSpot() const { return m_objSpot; }    // where the finger is wanted
    bool        IsDone() const { return m_bDone; }

private:
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    Routine placeAll();
    Routine hopIntoPan(Ref<Animator> dumpling, int number);
    Routine pourWater();
    Routine coverPan();
    Routine liftLid();
    Routine tooEarly();
    Routine serve();
    Routine burn();

    void wish(Wish what, Ref<Object> spot);
    bool fry();
    void darken(float share);
    void beDone();
    void guide();
    void rattle();
    void endLift();
    void playAll(std::string_view state);

    List<Ref<Animator>>        s_IngredTask;    // in the order of the tray, then of the pan
    Running                    m_hop;           // the last one's into the pan
    Ref<ktTouchCheck_Line>     s_CommandTask;
    Ref<Object>                s_KatakuriObj;
    Ref<MG027_Steam_FutaAnim>  s_FutaAnimTask;
    Ref<task_DekitayoIconAnim> s_DekitayoTask;

    Wish        m_eWish = Wish::NOTHING;
    Ref<Object> m_objSpot;
    float       s_BurnCnt = 0, s_FutaCnt = 0;
    int         s_IngredInNum = 0, m_iSteamed = 0;
    bool        m_bPoured = false, m_bDone = false, m_bBurnt = false, m_bClear = false, m_bGuided = false;
};
