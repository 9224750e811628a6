// Peel potatoes, carrots and kiwis strip by strip. The hand turns the food whenever a face is bare.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class eff_PT_LightEx;
class scr026_Food;
class scr026_Hand;
class scr026_Peeler;

class MG026_Peeler : public MG_RoutineMain {
public:
    List<float>      MG_CLEAR_LIMIT{660, 1500, 660};    // of each variant, in 60ths of a second
    float            EFF_C_KIRA_WAIT = 60;              // the last food is looked at
    MOVE_CAMERA_PARA END_CAMERA_DATA;
    float            END_CAMERA_CNT = 30;

    // Of the ring of twinkles round a food that is done: half its width and height, and its middle.
    vec2 EFF_C_KIRA_SIZE{200, 200}, EFF_C_KIRA_POS{0, 0};

    // Given by the scene.
    Ref<scr026_Hand>    m_scrHand;
    Ref<scr026_Peeler>  m_scrPeeler;
    List<Ref<Object>>   OBJ_START;     // where each food lies until the hand takes it
    Ref<Object>         OBJ_TABLE;     // where the peel falls
    Ref<Object>         OBJ_BESIDE;    // a food that is done watches the next one from there
    Ref<eff_PT_LightEx> SCR_EFF_KIRA;
    Template<>          RES_FOOD_CHANGE;    // leaps across the screen between two foods

    void Load() override;
    void InitSet() override;
    void ResultSet() override;

private:
    void    setUpStart() override;
    float   timeLimit() const override { return MG_CLEAR_LIMIT[m_iParaNo]; }
    Routine opening() override { return takeFood(); }
    Routine play() override;
    void    stopPlay() override;

    Routine takeFood();
    Routine peel();
    Routine changeFood();

    int m_iParaNo  = 0;
    int m_iModelNo = 0;    // foods that are done

    List<Template<scr026_Food>> m_clsMgData;    // the foods of this variant
    List<Ref<scr026_Food>>      m_scrFoods;
    Ref<scr026_Food>            m_scrFood;    // the one in the hand
};
