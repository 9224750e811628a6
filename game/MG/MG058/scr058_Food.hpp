// A potato with sprouts on its front and its back. It waits beside the board, hops onto it, is turned over when the front is done, and
// hops back to its place.
#pragma once
#include "game/MG/frames/MG_Helper.hpp"

class MG_Line;
class eff_PT_LightEx;
class ktTouchDisp;
class scr058_Bud;
class scr058_Pot;
enum class MINIGAMESCORE;

class scr058_Food : public MG_Helper {
public:
    // In 60ths of a second and degrees.
    vec3  FOOD_POS_SET{0, 2.2f, 0};    // on the board
    float FOOD_FRAME_SET   = 30;       // the first one's hop onto it
    float FOOD_JUMP_HEIGHT = 10, FOOD_FRAME_IN = 20, FOOD_FRAME_OUT = 30;
    float FOOD_ROT_TURN = 180, FOOD_FRAME_TURN = 30, FOOD_TURN_HEIGHT = 5;
    float LINE_SIZE = 0.75f;          // of the guide
    vec3  EFF_KIRA_OFS{0, 150, 0};    // from the potato to the flash, on the screen
    float EFF_KIRA_FRAME = 20;        // from the flash until it is turned over

    // Given by the template.
    List<Ref<Object>>          LOCATER_BUD_FRONT, LOCATER_BUD_BACK;
    List<Template<scr058_Bud>> RES_BUD;     // each place takes any of them
    Ref<Object>                OBJ_FACE;    // appears when all are out

    void Set_Resources(Ref<eff_PT_LightEx> in_scrPtLight, Ref<ktTouchDisp> in_scrTouchDisp, Ref<scr058_Pot> in_scrPot);

    void Set_MoveIn(bool in_bFirst = false);
    void Set_Pick();
    void Set_MoveOut();

    bool          IsDirection() const override;
    MINIGAMESCORE Get_Score() const;    // of this one alone

    const List<Ref<scr058_Bud>>& GetBuds() const { return m_scrBud; }    // still to be ringed on this side

private:
    Routine func_Move(vec3 place, vec3 size, float length);
    Routine func_Pick();
    Routine pickFace(List<Ref<Object>> locaters);
    Routine turnOver();
    Routine comeToRest();

    void                  Set_Touch(bool on);
    bool                  pickRinged();
    List<Ref<scr058_Bud>> budsOn(const List<Ref<Object>>& locaters) const;
    void                  pointAtNext();

    vec3                  m_vec3Wait{0}, m_vec3WaitSize{1};    // beside the board
    List<Ref<scr058_Bud>> m_scrBud;
    Ref<MG_Line>          m_scrMGLine;
    Ref<eff_PT_LightEx>   m_scrPtLight;
    Ref<ktTouchDisp>      m_scrTouchDisp;
    Ref<scr058_Pot>       m_scrPot;
};
