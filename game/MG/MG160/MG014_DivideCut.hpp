// Cut one vegetable after another on the board, each in its own ways. What is chopped small goes into the bowl.
#pragma once
#include "game/MG/MG160/scr014_FoodMain.hpp"
#include "game/MG/frames/MG_RoutineMain.hpp"

// What is cut in one variant.
class MG014_TblData : public Component {
public:
    float            p_TimeLimit = 3600;    // 60ths of a second
    List<Template<>> p_IngredKindData;      // the vegetables, in the order of play
};

class MG014_DivideCut : public MG_RoutineMain {
public:
    int              DEBUG_MG_NO = 0;              // from 1 on: this variant, whatever the recipe says
    vec3             MENU_SET_00_POS{0, 50, 0};    // the kitchen's food flies up there, and ours falls down
    MOVE_CAMERA_PARA CAMERA_ZOOM_PARA  = {80, {0, 8, 0}, {290, 0, 0}};
    float            CAMERA_MOVE_FRAME = 40;
    float            EFF_C_KIRA_WAIT   = 60;
    vec2             EFF_C_KIRA_SIZE{310, 290}, EFF_C_KIRA_POS{0};        // of the closing twinkles
    vec3             ASIDE_POS{6.5f, 0.5f, -14}, ASIDE_DIV{-13, 0, 0};    // behind the board, what is done waits
    float            ASIDE_SIZE = 0.42f;

    // Given by the scene.
    Ref<scr014_Manaita> OBJ_MANAITA;
    Ref<scr014_Bowl>    p_Bowl;
    Ref<eff_PT_LightEx> SCR_EFF_KIRA;
    Template<>          RES_HOTYO, RES_HAND, RES_EFF_CUT;

    void Load() override;
    void InitSet() override;
    void ResultSet() override;

private:
    void    setUpStart() override;
    float   timeLimit() const override { return m_BaseData->p_TimeLimit; }
    Routine opening() override { return nextFood(); }
    Routine play() override;
    bool    isWaitingForPlayer() const override;
    void    stopPlay() override { m_scrFood->Set_End(); }

    Routine nextFood();
    Routine clearBoard();
    void    fillBowl();
    void    showAll();
    Routine serve();

    Template<MG014_TblData> m_BaseData;
    MG014_KITCHEN           m_Kitchen;
    Ref<scr014_FoodMain>    m_scrFood;
    List<Ref<Object>>       m_objDone;         // without what is in the bowl
    int                     m_iParaNo  = 0;    // the variant
    int                     m_iModelNo = 0;    // which vegetable
};
