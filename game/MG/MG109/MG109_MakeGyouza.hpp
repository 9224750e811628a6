// Make dumplings, one after the other: drop the filling onto a skin, wet its rim, fold it, and press pleats along the edge. Little pies
// get a lid in place of the fold, and a fork presses it on.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG109_MakeGyouza_Data;
class MG109_MakeGyouza_Ingred;
class MG_Line;

class MG109_MakeGyouza : public MG_RoutineMain {
public:
    // In 60ths of a second.
    float GYOUZA_EDGE_PUSH_CNT          = 30;    // for each pleat
    float GYOUZA_EDGE_CAMERA_RETURN_CNT = 10;
    float GYOUZA_END_WAIT_CNT           = 60;

    // Of the wet rim: radius, how far beside it the finger may be, and in degrees where it ends, and from where to where the finger goes.
    float R_WATER = 6.5f, DIV_GYOUZA_WATER_NG_SAFE = 2;
    float R_GYOUZA_WATER_COMMAND_OUT = 0, R_GYOUZA_WATER_COMMAND_LEFT = -25, R_GYOUZA_WATER_COMMAND_RIGHT = -160;

    float GYOUZA_EDGE_CAMERA_NEAR_RATIO = 0.2f;    // with each press one comes so much nearer to the pleat

    List<vec3> READY_POS{{9.4f, 1, 0}, {0, 1, 0}, {-9.4f, 1, 0}};    // on the tray
    float      READY_SIZE = 0.66f;

    MOVE_CAMERA_PARA NEAR_CAMERA_DATA{75, {0, 0, 0}, {280, 0, 0}}, END_CAMERA_DATA;

    // Given by the scene.
    List<Template<MG109_MakeGyouza_Data>> p_FileData;    // of each variant
    List<Ref<Object>>                     p_PlaceObj;    // on which its pieces are made
    Ref<Object>                           p_ReadyObj;    // the tray
    Template<>                            p_WaterData;
    Template<>                            p_PushItemData;

    void InitSet() override;

    enum class Wish { NOTHING, DROP, WATER, FOLD, PUSH };
    Wish        GetWish() const { return isWaitingForPlayer() ? m_eWish : Wish::NOTHING; }
    Ref<Object> GetSpot() const { return m_objSpot; }    // where the finger is wanted

private:
    float   timeLimit() const override;
    Routine opening() override;
    Routine play() override;

    Ref<MG109_MakeGyouza_Ingred> SetIngred();

    Routine dropFood();
    Routine wetRim();
    Routine fold();
    Routine pressEdge();
    Routine pressPoint(int number);
    Routine squeak();
    Routine withdrawHand();
    Routine putAway(Ref<Object> piece);

    void wish(Wish what, Ref<Object> spot);
    bool CheckGyouzaWaterTouch();
    bool isPressed(Ref<Object> spot, bool wasPressed) const;
    void lookAt(Ref<Object> spot, float share);
    void dryRim();
    void holdFork(Ref<Object> spot, float share) const;

    Template<MG109_MakeGyouza_Data> s_GameData;
    Ref<Object>                     m_objPlace, m_objSpot, m_objFork;
    Ref<MG109_MakeGyouza_Ingred>    s_IngredTask;
    Ref<MG_Line>                    m_cmpTouch, m_cmpPress, m_cmpWater;
    MOVE_CAMERA_PARA                m_clsView;
    List<Ref<Object>>               m_objDrops, m_objReady;
    Wish                            m_eWish  = Wish::NOTHING;
    float                           s_TouchR = 0;    // the angle under the finger
    vec3                            s_WaterPos{0};
};
