// The pieces on the tray tell their numbers, one after the other. Pull them off in that order, and they hop onto the dish.
#pragma once
#include "engine/movement/Tween.hpp"
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG_Line;
class eff_PT_LightEx;
class ktTouchCheck_Line;
class scr202_Food;

class MG202_TearLeaf : public MG_RoutineMain {
public:
    // In 60ths of a second.
    float       PULL_FRAME       = 24;      // a piece stretches and tells its number
    float       JUMP_FRAME       = 40;      // from the tray to the dish
    float       LIGHT_FRAME      = 120;     // ... where it flashes, again and again
    float       MISS_FRAME       = 60;      // a wrong piece shakes its head
    float       PIECE_FADE_FRAME = 20;      // ... and all of its tray fade
    float       INGRED_FRAME     = 20;      // a tray comes in
    float       MOVE_FRAME       = 30;      // ... and leaves
    float       c_fFrm_AppName   = 120;     // one reads what is new, before it tells its numbers
    List<float> c_fFrm_Wait{120, 60, 0};    // ... and all of them stay, on easy, normal and hard
    float       FADE_FRAME = 20;            // ... until they shrink

    float TRAY_WIDTH   = 37;    // the pieces share it
    float INGRED_WIDTH = 20;    // so far the tray goes, towards the player
    float JUMP_HEIGHT  = 15;
    vec3  JUMP_ROT     = {720, 720, 0};
    vec3  JUMP_SCALE   = {0.5f, 1, 1.5f};    // as it takes off
    float PULL_LENGTH  = 2;
    float TRAY_SCALE   = 1.2f;    // there the pieces are larger than on the dish
    vec3  PULL_SCALE   = {0.9f, 0.9f, 1.2f};
    vec2  NUMBER_OFS   = {0, 150};    // pixels of a screen 640 high
    bool  NUMBER_YAJI  = true;        // the arrow points at each piece that tells its number

    MOVE_CAMERA_PARA CAMERA_PARA_END{90, {0, 0, -2.5f}, {300, 0, 0}};
    float            CAMERA_FRAME_END = 40, EFF_C_KIRA_WAIT = 60;
    vec2             EFF_C_KIRA_SIZE{320, 300};    // of the ring of sparkles: half its width and height

    // Given by the scene.
    List<Template<scr202_Food>> m_resPfbIngreds;    // of each variant
    List<Ref<Object>>           OBJ_NUMBER;         // from 1 on, on the screen
    Ref<Object>                 OBJ_TRAY;

    void InitSet() override;
    void ResultSet() override;

    // Where the piece lies that may be pulled off now; none: it is not the player's turn.
    Ref<Object>              GetNext() const { return isTurn() ? placeOf(m_iPutNo) : Ref<Object>(); }
    const List<Ref<Object>>& GetPlaces() const { return m_objPlaces; }
    int                      GetFoodNo() const { return m_iFoodNo; }    // trays that are done

private:
    struct Piece {
        Ref<Object> model;
        Ref<Object> group;
        vec3        position, angles, scale;    // on the dish
    };

    float   timeLimit() const override;
    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;
    bool    isWaitingForPlayer() const override { return MG_RoutineMain::isWaitingForPlayer() && !m_Flight; }

    Routine sendTrayAway();
    Routine slideTray(vec3 place, float length, Ease ease);
    Routine tellNumbers();
    Routine layPieces();
    Routine lay(Piece piece);
    Routine shakeHead();
    Routine countOff();

    Ref<Object> placeOf(int number) const { return m_objPlaces[m_iNumber[number]]; }    // 0: of the piece with a 1

    // The time may end the game between two trays, too: then no piece has a number.
    bool isTurn() const { return MG_RoutineMain::isWaitingForPlayer() && m_iPutNo < std::ssize(m_iNumber); }

    void makePlaces(int count);
    void fillTray();
    void takeBack();
    bool tellName();
    void fadePieces();
    void pointAt(int number);
    void showNumber(int number);
    void hideNumber(int number);
    bool hasPulled();
    int  heldPlace() const;
    void take(int place);
    void stretch(int place, float share, float rot = 0);
    int  trays() const;

    float touchRot() const;    // how the finger pulls

    Ref<scr202_Food>       m_scrFood;
    Ref<MG_Line>           m_scrMGLine;
    Ref<eff_PT_LightEx>    m_scrPtLight;
    vec3                   m_vec3Tray{0};
    List<Ref<Object>>      m_objPlaces;       // on the tray
    Ref<ktTouchCheck_Line> m_scrTouchLine;    // of the piece that the finger holds
    List<Piece>            m_Pieces;          // of each place
    List<int>              m_iNumber;         // the places in the order in which they are to be emptied
    List<Piece>            m_Laid;            // for good
    Running                m_Flight;          // of the last piece that was pulled off
    int                    m_iFoodNo = 0, m_iPutNo = 0, m_iTarget = 0;
    vec2                   m_vec2Pos{0};    // where the finger took hold
    float                  m_fRot = 0;
};
