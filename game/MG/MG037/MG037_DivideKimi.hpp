// Part yolks from their whites: the yolk hops from one half of its shell to the other, and some white drips into the bowl each time.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

enum class DIVIDE_KIMI_ANIM_KIND_ { NG_NEAR, OK_NEAR, OK, OK_FAR, OK_JUST, NG_FAR };

class MG037_DivideKimi : public MG_RoutineMain {
public:
    // The gap between the halves when the yolk hops: below NG_NEAR the white comes along, beyond NG_FAR both fall.
    float DIV_X_DIVIDE_KIMI_NG_NEAR = 3, DIV_X_DIVIDE_KIMI_OK_NEAR = 6, DIV_X_DIVIDE_KIMI_OK_FAR = 8, DIV_X_DIVIDE_KIMI_OK_JUST = 9.4f,
          DIV_X_DIVIDE_KIMI_NG_FAR = 10;

    int DIVIDE_KIMI_CLEAR_CNT = 16;    // the gaps that part one egg. From OK_JUST on, a single one does

    // The swing, in 60ths of a second. It gets quicker as the white runs out.
    float DIVIDE_KIMI_MOVE_CNT_MAX = 120, DIVIDE_KIMI_MOVE_CNT_DIV = 60;
    float DIVIDE_KIMI_START_CNT_WAIT_CNT = 30;    // it sets out gently
    float DIV_X_DIVIDE_KIMI_MOVE         = 7;     // half its width
    float P_Y_DIVIDE_KIMI_MOVE           = 5;     // and how much it rises, to pass over the other half

    float       DIVIDE_KIMI_ANGLE_ANIM_CNT = 20, DIVIDE_KIMI_MOVE_ANGLE = 60;    // tipping; degrees
    List<float> DIVIDE_KIMI_SOUND_FRAME{30, 34, 36, 42, 50};                     // the hop, from the narrowest gap to the best
    float       DIVIDE_KIMI_RETURN_SPD        = -0.5f;                           // units a frame: so a half swings home
    float       DIVIDE_KIMI_START_ANIM_CNT    = 30;                              // the halves come, and go
    float       DIVIDE_KIMI_OK_EFFECT_CNT     = 30;                              // after a good hop
    float       DIVIDE_KIMI_OK_END_EFFECT_CNT = 60;                              // a clean yolk is looked at
    float       DIVIDE_KIMI_OK_END_ANIM_CNT   = 30;                              // ... the last one for so much longer
    float       P_X_DIVIDE_KIMI_EGG_FIRST     = 20;                              // where the halves come from

    // Of what drips. The largest has BASE_ONE_PLAY_NUM times SIZE_MAX, but no more than JUST_MAX when a single hop did it all.
    float DIVIDE_KIMI_FALL_SIROMI_SIZE_MIN = 1, DIVIDE_KIMI_FALL_SIROMI_SIZE_MAX = 4, DIVIDE_KIMI_FALL_SIROMI_SIZE_JUST_MAX = 6;
    float DIVIDE_KIMI_BASE_ONE_PLAY_NUM = 2;

    // As the halves meet, the view goes along to the one that waits, and so much nearer.
    MOVE_CAMERA_PARA BASE_CAMERA_DATA{72, {0, 22, 0}, {353, 0, 0}};
    float            DIVIDE_KIMI_CAMERA_NEAR_RATIO = 0.3f;

    MOVE_CAMERA_PARA END_CAMERA_DATA{40, {0, 0, 0}, {289, 0, 0}};    // close to the last yolk; its place counts from the shell

    float KIRA_W = 200, KIRA_H = 200, END_KIRA_W = 200, END_KIRA_H = 200;    // twinkles round a clean yolk, and round the last
    int   CIRCLE_KIRA_NUM = 20;

    // Given by the scene. The left half comes first.
    List<Ref<Object>> p_Half, p_Shell, p_Seat;    // with its hand; what can be touched; where the yolk sits
    Ref<Object>       p_Siromi;                   // the white in the bowl
    List<Ref<Object>> p_Clean;                    // where the clean yolks watch
    Template<>        p_Kimi, p_FallSiromi;

    MG037_DivideKimi() { CLEAR_MAX = 3; }

    void Load() override;
    void InitSet() override;

    DIVIDE_KIMI_ANIM_KIND_ kindOf(float gap) const;

    Ref<Object> swingingShell() const { return p_Shell[s_MoveNo]; }
    float       gapIn(float count) const;    // 60ths of a second from now
    using MG_RoutineMain::isWaitingForPlayer;

private:
    Routine opening() override;
    Routine play() override;

    Routine passYolk();
    void    swing();
    void    placeHalf(int half, float gap);
    void    SetDivideKimiCamera(int half, float gap);
    Routine tip();
    void    tilt(int half, float share);
    Routine hop(DIVIDE_KIMI_ANIM_KIND_ kind);
    Routine drip(float white, bool isJust);
    Routine swingHome(int half);
    Routine spill();
    Routine splash();
    Routine praise();
    Routine nextEgg();
    void    peepOverRim();
    Routine bringHalves(float from, float to);

    void showWhites();
    void showMood(std::string_view mood) const;

    Template<> s_FileData;    // the splat

    int         s_MoveNo   = 0;    // the half that swings
    float       s_Gap      = 0;
    int         s_KimiCnt  = 0;    // the white that has left this egg
    int         s_BowlCnt  = 0;    // ... and all of them
    bool        s_LostFlag = false;
    bool        m_bDue     = false;    // the guide's hand taps
    Ref<Object> s_Kimi;
};
