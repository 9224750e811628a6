// Push the things in the refrigerator together until the dish fits between them, and put it in.
#pragma once
#include "game/MG/MG118/MG118_Shelves.hpp"
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"
#include <functional>

class MG118_Tools;
class eff_PT_AreaKira;
class eff_PT_Smoke_00;
class tool_reizou_00;

class MG118_Main : public MG_RoutineMain {
public:
    // In 60ths of a second.
    List<float> t_fTimeTbl{600, 240, 600, 600};    // for each variant
    float       c_fFrm_PreWaitMGLine = 180;        // all that can be moved is pointed at
    float       c_fFrm_Hesitate      = 90;         // until an arrow helps
    float       c_fFrm_Move          = 12;         // onto the shelf
    float       c_fFrm_PutIn         = 30;         // ... and the dish, at last
    float       c_fFrm_PreDoorClose  = 12;
    float       c_fFrm_Cold          = 36;    // behind the closed door
    float       c_fFrm_End           = 84;

    // Of the dish before the refrigerator, as its shelves are seen.
    vec3             c_vec3Pos_IngredInit{-34, 18, 0};    // out of the door's way
    vec3             c_vec3Pos_IngredWait{0, 18, 0};
    float            c_fPosY_Freezer = 62.5f;    // so much higher in the freezer
    float            c_fLen_Beside   = 0;        // a finger that is so near still takes a thing
    MOVE_CAMERA_PARA FirstCamera, FreezerCamera{200, {-150, 34, 0}, {350, 0, 0}};
    float            c_fLen_Near = 150;    // from which the dish is seen in the end

    // Given by the scene.
    List<Template<>>     m_resPfbIngreds;    // the dish of each variant
    Ref<tool_reizou_00>  m_cmpTool_Reizou;
    Ref<eff_PT_Smoke_00> m_Smoke;    // it is cold in there
    Ref<eff_PT_AreaKira> m_cmpAreaKira;

    void InitSet() override;
    void ResultSet() override;

    using MG_RoutineMain::isWaitingForPlayer;
    const MG118_Shelves&         GetShelves() const { return m_Shelves; }
    const List<Ref<MG118_Tools>> GetTools() const { return m_cmpListTools; }
    Ref<MG118_Tools>             GetIngred() const { return m_cmpIngred; }
    bool                         IsPutEnable() const { return m_Enable.has_value(); }
    float                        GetWidth() const;    // of the dish
    vec3                         placeOf(MG118_Place place) const;

private:
    float   timeLimit() const override;
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    Routine hover();
    Routine greet();
    Routine guide();
    Routine openDoor();
    Routine whileHeld(std::function<void(vec3)> move);    // told where the finger is on the shelves
    Routine carryTool();
    Routine carryDish();
    Routine shakeHead();
    Routine chill();
    Routine doorHitsDish();

    void             fillShelves();
    void             checkRoom();
    void             lookAtDish();
    void             closeDoor();
    bool             isFreezer() const { return m_iMgParameter == 1; }
    Ref<MG118_Tools> touchedThing() const;
    vec3             touchedShelf() const;
    bool             isUp(float y) const;

    int                        m_iMgParameter = 0;
    MG118_Shelves              m_Shelves;
    List<Ref<MG118_Tools>>     m_cmpListTools;    // in the same order
    Ref<MG118_Tools>           m_cmpIngred, m_cmpBringTool;
    float                      m_fPosY_Up = 0, m_fPosY_Down = 0;
    std::optional<MG118_Place> m_Enable;         // the dish fits in there
    vec3                       m_vec3Home{0};    // of the dish
    Running                    m_Hovering, m_Guiding;
    float                      m_fHesitated = 0;
    bool                       m_bClear     = false;
};
