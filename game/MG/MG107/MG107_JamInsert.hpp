// Each macaron shell wants the jam of its own colour: tap that bottle, and the lid comes on.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG_Line;

class MG107_JamInsert : public MG_RoutineMain {
public:
    // In 60ths of a second.
    float INGRED_FALL_CNT     = 20;
    float ANS_NG_JUNP_CNT     = 60;
    float ANS_NG_OUT_ANIM_CNT = 30;
    float ANS_OK_EFFECT_CNT   = 60;
    float END_EFFECT_CNT      = 60;

    float DIV_X_BIN_SET     = 7;    // from one bottle to the next
    float P_Z_BIN           = -10;
    float DIV_Y_INGRED_FALL = 20;
    float P_Y_FUTA_END      = 0.5f;    // the lid on the jam
    float P_Y_JAM           = 2.8f;
    float P_Y_JAM_NG_END    = -2;
    float DIV_X_BOYON_MOVE = 30, DIV_Y_BOYON_MOVE = 30;    // a wrong lid flies so far aside, and so high
    float RZ_BORON_SPD = 10;                               // ... and turns so many degrees in a frame
    vec3  READY_POS{-14, 1.6f, 13}, READY_DIV{7, 0, 0};    // on the dish before the player

    MOVE_CAMERA_PARA END_CAMERA_DATA{110, {0, 4.1f, -4.4f}, {315, 0, 0}};

    // Given by the scene: one for each colour.
    List<Template<>> p_BaseData, p_IngredData, p_BinData;
    Ref<Object>      p_StartBowl;

    MG107_JamInsert() { CLEAR_MAX = 5; }

    void InitSet() override;

    bool        isWaitingForPlayer() const override { return MG_RoutineMain::isWaitingForPlayer(); }
    int         GetAnsNo() const { return s_AnsNo; }    // the colour that is wanted
    Ref<Object> GetBin(int colour) const { return s_ItemObj[colour]; }

private:
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    Routine SetFallIngred();
    Routine drop(Ref<Object> thing, float y);
    Routine fill(int colour);
    Routine throwOff(Ref<Object> lid, Ref<Object> jam);
    Routine putAway();
    int     colours() const { return int(p_BinData.size()); }
    void    showArrows(bool show);
    int     touchedBin() const;

    List<Ref<Object>>  s_ItemObj;     // the bottles
    List<Ref<MG_Line>> s_YajiData;    // one for each bottle, in place of the base's one
    List<int>          m_Colours;     // still to come, before each has its turn again
    Ref<Object>        s_FallIngredObj;
    int                s_AnsNo = -1;
};
