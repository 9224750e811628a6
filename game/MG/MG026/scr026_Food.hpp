// A food in the hand. Its peel comes off in strips, five on each of its four faces, while the finger runs down them.
#pragma once
#include "game/Common/Yaji/MG_LINE_PAT_NO.hpp"
#include "game/MG/frames/MG_Helper.hpp"

class MG_Line;
class eff_PT_LightEx;

class scr026_Food : public MG_Helper {
public:
    static constexpr int PEEL_MAX = 5, FACE_MAX = 4;

    float PEEL_ANIM_MAX = 0.8f;     // so much of a strip, and all of it comes off
    float PEEL_ONE      = 0.32f;    // half the width of the middle strip's band; 1 is the food's edge
    float PEEL_ALL      = 1;        // how far beside the middle a finger still peels
    float PEEL_BESIDE   = 0;        // ... and how far beside a strip's own band
    float PEEL_BELOW    = 0;        // so far below a strip's end a stroke may begin; 1 is half the food's height
    float ROLL_FRAME    = 10;       // a quarter turn, in 60ths of a second

    // Its shape. The long side is upright, the middle at zero.
    float FOOD_RADIUS = 1;
    float FOOD_HEIGHT = 1;    // half of it
    float FOOD_TAPER  = 0;    // how much wider it is above

    // Given by its template.
    Ref<Object> OBJ_BODY;                       // what turns
    Ref<Object> OBJ_SMILE;                      // is seen when all peel is off
    Ref<Object> LOCATER_TOP, LOCATER_BOTTOM;    // a stroke begins above the first
    // The skin of one face: whole, and as peel, in strips from the screen's left to its right, each in slices from the top down.
    Template<> RES_FACE;
    Template<> RES_CURL;    // a strip that is off

    void created() override;
    void Set_Resources(Ref<Object> table, Ref<eff_PT_LightEx> flashes);

    void Set_Peeler();    // the finger peels, until this face is bare
    void Set_Roll();      // the next face turns to the player
    void Set_Smile();     // all done
    void Set_End() override;

    int  Get_PeelNum() const { return m_iPeelNum; }
    bool Get_EndAllFace() const { return m_ePeelFace == FACE_MAX; }

    vec3 Get_PosTouch() const;             // the finger, on the plane that touches the food in front
    vec3 Get_Surface(vec3 place) const;    // behind such a place

private:
    enum eMG026_PEEL_NO { CENTER, LEFT, RIGHT, LEFT_MINI, RIGHT_MINI, NONE };

    struct Strip {
        Ref<Object> peel;
        Ref<Object> curl;          // what is off already, hanging on the rest
        float       height = 0;    // a finger that crosses it downwards takes hold
        float       per    = 0;    // how far it is peeled
        bool        isOff  = false;
    };

    Routine func_Peeler();
    Routine func_Roll();
    Routine func_Smile();

    void           Set_Init();
    void           stroke(vec3 finger);
    void           endStroke();
    float          besideBand(eMG026_PEEL_NO strip, float x) const;
    eMG026_PEEL_NO Get_PeelTouch(vec3 finger) const;
    void           func_Anim(Strip& strip, float height);
    void           takeOff(Strip& strip);
    void           Set_Line(INST_CHANGE_COMMAND when);    // the arrow moves to the next strip

    vec3 middleOf(eMG026_PEEL_NO strip, float height) const;
    vec3 nextPlaceOnTable() const;

    List<Ref<Object>> m_objFaces;
    List<Strip>       m_strips;    // of the present face, by their eMG026_PEEL_NO
    eMG026_PEEL_NO    m_ePeelTarget = NONE;
    int               m_ePeelFace   = 0;
    int               m_iPeelNum    = 0;
    vec3              m_vec3Pos{0};    // the finger's, in the frame before
    bool              m_bStroke = false, m_bTickle = false, m_bHeard = false;

    Ref<Object>         m_objTable, m_objLastCurl;
    Ref<eff_PT_LightEx> SCR_EFF_KIRA;
    Ref<MG_Line>        m_scrMGLine;
};
