// Crepes: pour, spread the batter in circles, turn the crepe over and slide it onto the plate. A galette is filled and folded instead.
// Whatever waits too long on the hot pan is burnt, and begins anew.
#pragma once
#include "game/MG/MG139/MG139_Ingred.hpp"
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG_Line;
class eff_PT_LightEx;
class eff_PT_MGNormalSmoke;
class task_ModelCircleJump;
class tool_otama_00_00;

class MG139_Main : public MG_RoutineMain {
public:
    // Lists are by variant: crepes, galette. c_fFrm_ and times are 60ths of a second.
    static constexpr int   c_iClearCntMax   = 5;    // crepes
    static constexpr int   c_iClearCntMax01 = 3;    // a galette's stages: spread, filled, folded
    static constexpr float c_fTimeTbl[]     = {3540, 1500};
    static constexpr float c_fRollFirst     = 360 - 30;        // degrees of circling, as long as only clockwise counts
    static constexpr float c_fRollMax       = 2 * 360 - 30;    // ... and until the batter is spread

    // Places count from the burner.
    static constexpr vec3 c_vec3Pos_IngredInit{0, 1.9f, 0};
    static constexpr vec3 c_vec3Pos_IngredSubInit{-75, 7, 4}, c_vec3Pos_IngredSubMove{-14, 7, 4}, c_vec3Pos_IngredSubMoveCenter{-3, 7, 0};
    static constexpr vec3 c_vec3Pos_ToolInit{-80, 3, 0};    // spreader and knife come from there
    static constexpr vec3 c_vec3Pos_ToolTonboMove{0, 2.6f, 0}, c_vec3Pos_Knife{0, 1.9f, 0};
    static constexpr vec3 c_vec3Pos_InIngred[] = {{-10, 12, 0}, {3, 12, 0}};    // side by side: one still shakes when the next one comes

    // The four sides of a galette: where they lie, and where to they are folded (degrees on the screen).
    struct Fold {
        vec3  place;
        float rot;
    };
    static constexpr Fold FOLDS[] = {{{-1, 0, 0}, 180}, {{1, 0, 0}, 0}, {{0, 0, -1}, 270}, {{0, 0, 1}, 90}};

    float c_fFrm_Move          = 30;    // each way of the ladle,
    float c_fFrm_ToolTonboMove = 15;    // ... of the spreader
    float c_fFrm_ToolKnifeMove = 30;    // ... and of the knife
    float c_fFrm_Animation     = 60;    // the ladle tips and pours;
    float c_fFrm_Spreading     = 30;    // ... so long batter runs out of it
    float c_fFrm_BakeFront = 36, c_fFrm_BakeBack = 36;
    float c_fFrm_WaitTurnOver        = 90;     // a crepe flies round
    float c_fFrm_IngredRemove        = 20;     // ... and onto the plate
    float c_fFrm_AppName             = 30;     // from one topping to the next
    float c_fFrm_Collapse            = 30;     // a side falls
    float c_fFrm_PtGood              = 60;     // a crepe is looked at, spread and served
    float c_fFrm_CircleKira          = 90;     // ... and all that is done
    float c_fFrm_WaitScorchDirection = 150;    // ... and a burnt one
    float c_fFrm_IngredOut           = 15;     // it flies away
    float c_fFrm_MoveCamera          = 30;

    List<float> c_fFrm_ScorchLimit{240, 240, 240};    // so long the pan waits, on each rank

    MOVE_CAMERA_PARA c_clsCameraMove{148, {74, 10, -2.5f}, {315, 0, 0}};           // on the knife's work
    MOVE_CAMERA_PARA c_clsCameraRemove{148, {39.5f, 4.3f, -2.5f}, {315, 0, 0}};    // with the crepe to the plate
    MOVE_CAMERA_PARA c_clsCamera01{160, {74, 4.3f, -2.5f}, {300, 0, 0}};           // on the galette that is folded
    MOVE_CAMERA_PARA END_CAMERA_DATA, END_CAMERA_DATA01;

    // Given by the scene.
    List<Template<>>          m_resPfbIngreds;    // by variant
    List<Ref<Object>>         m_objTopping;       // of the galette, in the order in which it falls; first the egg
    List<Template<>>          m_resInIngreds;     // salt and pepper
    Ref<Object>               m_objPan, m_objTpCollider, m_objDish;
    Ref<Object>               m_objTpSpot;    // is laid where the next stroke begins
    Ref<Object>               m_objSpreader, m_objKnife;
    Ref<Object>               m_objLadle;    // its zero is the scoop
    Ref<tool_otama_00_00>     m_cmpLadle;
    List<Ref<Object>>         m_objLadleful;    // by variant
    Ref<MG_Line>              m_cmpMGLine_Roll, m_cmpMGLine_Touch;
    Ref<eff_PT_LightEx>       m_cmpPtLightEx;    // flashes when the batter is spread
    Ref<eff_PT_MGNormalSmoke> m_cmpMGNormalSmoke;

    void InitSet() override;
    void ResultSet() override;

    enum eWish { NOTHING, POUR, ROLL, TURN_OVER, SERVE, FILL, FOLD };
    eWish wish() const { return isWaitingForPlayer() ? m_eWish : NOTHING; }    // what the player is asked for
    float strokeRot() const { return m_fRot; }
    bool  HasScorched() const { return m_bScorched; }

private:
    float   timeLimit() const override { return c_fTimeTbl[m_iMgParameter]; }
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    bool    scorches();    // ask in each frame in which the food waits for the player
    Routine pour();
    Routine spread();
    void    roll();
    Routine turnOver();
    void    tilt(float share);
    Routine serve();
    Routine stack(Ref<Object> crepe);
    void    bringLadle();
    void    pass();
    Routine fill();
    Routine fold();
    void    lookOfEgg(const char* before, const char* after) const;
    Routine throwOut();
    Routine finish();

    // The food follows the finger: follow(share).
    template <class Follow> Routine stroke(eWish wish, vec3 spot, float rot, Follow follow);

    bool isGalette() const { return m_iMgParameter == 1; }

    int   m_iMgParameter = 0;
    eWish m_eWish        = NOTHING;
    float m_fRot = 0, m_fSaveRot = 0, m_fAddRot = 0, m_fScorchTimer = 0;
    bool  m_bRolling = false, m_bHot = false, m_bScorched = false;

    Ref<MG139_Ingred>         m_cmpIngred;
    Ref<task_ModelCircleJump> m_cmpMove;          // of the ladle that comes
    MOVE_CAMERA_PARA          m_clsCameraInit;    // as the scene has it
};
