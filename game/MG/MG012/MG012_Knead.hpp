// Knead the mixture in the bowl: push it as the arrow shows, and turn it round at the end. Who answers fast kneads fast.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG_Meter;
class scr012_Food;
class scr012_Hand;
enum class eLINE_MOVE_TYPE;
struct MG012_GESTURE;

class MG012_Knead : public MG_RoutineMain {
public:
    // Amounts, in 60ths of a second unless they say otherwise. A scene may change them.
    int METER_MAX = 100;
    int METER_SPD = 5;    // for each gesture

    float START_WAIT_CNT    = 120;     // the first name is read, then something is poured in
    float SHADOW_FADE_CNT   = 20;      // what lay there before it goes
    float INPUT_FRAME_MAX   = 50;      // an answer that takes so long makes nothing faster
    float INPUT_FRAME_AHEAD = 20;      // the next arrow comes after the answer's time, less this
    float ANIM_SPEED_UP     = 2.3f;    // times faster, for an answer that takes no time
    float EFF_C_KIRA_FRAME  = 30;
    float YAJI_SIZE         = 1.5f;
    vec3  SHAKE_LEN{0.2f, 0, 0.2f};    // the bowl trembles with each push
    float SHAKE_FRAME = 6;
    vec3  IN_INGRED_POS{-8, 15, 2};

    MOVE_CAMERA_PARA END_CAMERA_DATA;    // nearer to what is done

    // Of the ring of twinkles at the end: half its width and height, and its middle.
    vec2 EFF_C_KIRA_SIZE{200, 200}, EFF_C_KIRA_POS{0, -60};

    // Given by the scene.
    Ref<Object>           OBJ_BOWL;
    Template<scr012_Hand> RES_HAND_RIGHT;
    Ref<Object>           OBJ_HAND_LEFT;    // holds the bowl
    Ref<Object>           LOCATER_LINE;     // here a stroke begins, and round it goes the circle
    Ref<MG_Meter>         m_scrMeter;

    MG012_Knead() { p_TimeLimit = 3600; }

    void Load() override;
    void InitSet() override;
    void ResultSet() override;

private:
    Routine opening() override;
    Routine pourIn();

    Routine       play() override;
    MG012_GESTURE drawGesture() const;
    Routine       strokeTo(const MG012_GESTURE& gesture);
    Routine       circle();
    Routine       showArrow(Ref<MG_Line> arrow, eLINE_MOVE_TYPE way);
    void          watchFinger();
    void          knead(const MG012_GESTURE& gesture);
    Routine       foretell(MG012_GESTURE next, float length);
    Routine       func_Success();

    Template<>       m_resFood;
    Ref<scr012_Food> m_scrFood;
    Ref<scr012_Hand> m_scrHand;
    Ref<MG_Line>     m_scrMGLine, m_scrMGLineAnim, m_scrMGRoll;
    int              m_iMeterCount = 0;
    float            m_fAnswer     = 0;    // how long the last one took, since its arrow came
};
