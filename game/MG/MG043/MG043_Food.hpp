// The meat. Each blow flattens it; one that falls far from the last ones does ten times as much. A blow on the board makes it jump.
#pragma once
#include "game/MG/frames/MG_Helper.hpp"
#include "game/Sound/SoundIds.hpp"

class Camera;
class MG043_Tool;
class MG_Line;
class MG_Meter;

class MG043_Food : public MG_Helper {
public:
    // Amounts, in 60ths of a second and in the meat's own space. Its template may change them.
    int   SLAP_MAX   = 125;    // the gauge is full
    int   METER_UP_L = 10;     // for a blow far from all marks
    int   METER_UP_S = 1;      // ... near one, or on meat without any
    float MARK_RANGE = 2;      // from here on it is far
    int   MARK_STOCK = 10;     // marks at a time; the oldest goes first

    float MARK_FADE_WAIT  = 240;
    float MARK_FADE_FRAME = 10;
    float MARK_HEIGHT     = 0;    // of the surface that they lie on
    vec2  MARK_AREA{1};           // ... and half its length and width
    float MARK_VEC_PER = 0.7f;    // of the way from its middle to the finger
    vec3  SLAP_SCALE{1.2f};       // of the meat that is done

    // Given by the template.
    Ref<Object>          OBJ_FOOD;    // what is flattened, with its marks
    Template<>           RES_MARK;
    Template<MG043_Tool> RES_TOOL;
    SE                   SE_SLAP{};

    static Ref<MG043_Food> Entry(Ref<Object> in_objParent, Template<MG043_Food> in_res);
    void                   Set_Resources(Ref<MG_Meter> scrMeter, Ref<Object> objManaita);

    void Set_Main();    // it is pounded until the gauge is full
    bool IsDirection() const override { return m_iStrikes > 0 || m_iSlapNo >= SLAP_MAX; }

private:
    Routine func_Main();

    bool        isTouched(Ref<Object> thing) const;
    Ref<Object> addMark();
    float       distanceToMarks(vec3 place) const;
    vec3        freeSpot() const;

    Routine func_Slap(Ref<Object> mark);
    Routine func_Shake();
    Routine jump();
    void    squash();

    int               m_iSlapNo  = 0;    // what the gauge shows
    int               m_iStrikes = 0;    // tools on their way down
    List<Ref<Object>> m_objMarks;        // from the oldest on

    Ref<MG043_Tool> m_scrTool;
    Ref<MG_Meter>   m_scrMeter;
    Ref<MG_Line>    m_scrMGLine;
    Ref<Object>     m_objManaita, m_objLine;    // the second is where the guide points
    Ref<Camera>     MAIN_CAMERA;
};
