// Scrape the scales off a cod, turn it over with a swipe, and scrape its other side. A caterpillar wears the last scale of each patch.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"
#include <optional>

class MG_Line;
class ktTouchCheck_Line;

class MG102_Main : public MG_RoutineMain {
public:
    float c_fLen_TakeOk = 53;     // so far the finger goes for each scale, in pixels of a screen 640 high
    float c_fRot_Input  = 180;    // the turning stroke; degrees

    // In 60ths of a second.
    float c_fFrm_EffectWait = 60;    // after a clean side
    float c_fFrm_WaitTurn   = 60;    // the somersault
    float c_fFrm_AppKira    = 90;

    float c_fHeight_Turn    = 20;
    float c_fLength_Shibuki = 15;    // from its middle to the splashes when it lands

    // Of the ring of twinkles at the end, in pixels: half its width and height, and how far above the fish its middle is.
    float c_fKiraWidth = 300, c_fKiraHeight = 200, c_fKiraAppAdjust = 50;

    // Where scales lie, from the head to the tail, and half the fish's width there. Two columns are a patch.
    List<vec2> c_vec2Columns;

    MOVE_CAMERA_PARA m_clsCameraComp;

    // Given by the scene.
    Ref<Object>       m_objBoard, m_objFish;
    List<Ref<Object>> m_objSides;
    Template<>        m_resPatch;
    List<Template<>>  m_resScales;
    Ref<Object>       m_objCaterpillar;
    List<Ref<Object>> m_objPlates;    // where it wears them

    MG102_Main() { p_TimeLimit = 540; }

    void InitSet() override;
    void ResultSet() override;

    bool              isWaitingForTurn() const { return bool(m_cmpInput); }
    List<Ref<Object>> unfinished() const;    // patches of the upper side

private:
    struct Patch {
        Ref<Object>         object;
        List<Ref<Object>>   scales;
        std::optional<vec2> touched;    // there on the screen the finger came to it
    };

    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    void    layScales(Ref<Object> side);
    void    pointAtScales(bool isLater);
    void    splash();
    void    scrape();
    void    take(Patch& patch);
    Routine turnOver();

    Ref<MG_Line>           m_cmpMGLine, m_cmpMGLine_Slide;    // how to scrape, how to turn
    Ref<ktTouchCheck_Line> m_cmpInput;                        // while the turning stroke is awaited
    List<Patch>            m_patches;                         // with scales, of the upper side
    int                    m_iClearCount = 0, m_iPlates = 0;
};
