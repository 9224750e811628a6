// The knife. It goes where the next cut is wanted, shows the player how, and cuts as the finger does. At last it scrapes the board clean.
#pragma once
#include "game/MG/MG160/MG014_Prop.hpp"
#include "game/Sound/SoundManagerTable.hpp"
#include <optional>

class Camera;
class MG_Line;
class ktTouchCheck_Line;
class tool_hotyo_00;
enum class eTOOL_HOTYO_00_LOCATER;

class scr014_Hotyo : public MG014_Prop {
public:
    // Frames are 60ths of a second.
    vec3  HOTYO_POS_START{-20, 10, 30};    // at rest
    float HOTYO_BOTTOM     = 4;            // its height when it has cut through
    float HOTYO_MOVE_FRAME = 10;
    float HOTYO_FAST_FRAME = 4;                   // a chop, and on to the next slice
    float HOTYO_TAP_RADIUS = 2;                   // it is so much easier to hit with a tap
    int   LINE_LENGTH = 112, LINE_WIDTH = 120;    // of a stroke, on a screen 640 high

    // Scraping.
    float HOTYO_HEIGHT = 2;             // above the board
    vec3  HOTYO_MOVE_ROT{0, 0, -25};    // it leans like the board
    float HOTYO_MOVE_LENGTH = 2;        // until it is heard
    vec3  LINE_ROT{25, 90, 0};          // of the arrow, which leads to the left

    static constexpr float HOTYO_SIZE = 0.8f;

    static constexpr SE SE_PUT  = SE::SE_SUMESHI_MAZERU;
    static constexpr SE SE_MOVE = SE::SE_BUNNKATSU_GIRI_YAWARAKAIMONO;

    static Ref<scr014_Hotyo> Entry(Template<> in_res, Ref<Object> in_objParent);

    // Each takes over from the last; IsEnd() tells when it is done.
    void Set_Position(vec3 place, vec3 turn, float frames);
    void Set_Position(vec3 place, vec3 turn = vec3(0)) { Set_Position(place, turn, HOTYO_MOVE_FRAME); }    // above the next cut
    void Set_PositionFast(vec3 place) { Set_Position(place, vec3(0), HOTYO_FAST_FRAME); }                  // ... when that is near
    void Set_CutLine(float angle, vec3 end);                               // a stroke in this direction of the screen leads it there
    void Set_CutTap() { Set_CutTap(HOTYO_BOTTOM, HOTYO_FAST_FRAME); }      // a tap on it chops
    void Set_CutTap(float bottom, float frames, Ref<Object> food = {});    // ... down to there; so does a tap on that food
    void Set_Move(Ref<Object> board);                                      // scrapes food off to the left, until Set_MoveOut()
    void Set_Guide(vec3 place) { m_vec3Guide = place; }                    // from here on the board, says the arrow
    void Set_MoveOut();

    void Set_UseLocator(eTOOL_HOTYO_00_LOCATER place) { m_UseLocatorNo = place; }    // where it is touched
    void ForgetTap() { m_bTouch = false; }                                           // that came while it moved

    bool IsEnd() const { return !m_running && hasArrived(); }
    bool Get_Tap() const { return !m_scrMGLine; }    // after Set_CutTap(): the tap has come, and it chops

    // The blade's way over the board in this frame: what lies there is to be pushed to its end. None: from and to are the same.
    struct Sweep {
        float from = 0, to = 0;
    };
    Sweep sweep() const { return m_sweep; }

    void start() override;
    void frame() override;

private:
    Routine func_CutLine(float angle, vec3 end);
    Routine func_CutTap(float bottom, float frames);
    bool    isTapped() const;
    Routine func_Move(Ref<Object> board);
    void    stop();

    Ref<Object>          touchPlace() const;
    std::optional<float> fingerOn(const Ref<Object>& board) const;

    Running m_running;
    Sweep   m_sweep;
    vec3    m_vec3Pos{0};        // above the cut
    vec3    m_vec3Guide{0};      // where scraping begins
    bool    m_bTaps  = false;    // a tap counts even before it has arrived
    bool    m_bTouch = false;

    eTOOL_HOTYO_00_LOCATER m_UseLocatorNo{};
    Ref<Object>            m_objTapped;    // beside the knife
    Ref<tool_hotyo_00>     m_scrToolHotyo;
    Ref<ktTouchCheck_Line> m_scrTouchLine;
    Ref<MG_Line>           m_scrMGLine;
    Ref<Camera>            MAIN_CAMERA;
};
