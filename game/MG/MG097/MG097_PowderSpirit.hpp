// Sift powder: each tap shakes the sieve and tips it to that side. Tap left and right in turn, or it flies off.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG097_PowderSpirit_Tool;
class MG_Line;
class MG_Meter;

class MG097_PowderSpirit : public MG_RoutineMain {
public:
    // ---- Amounts, in 60ths of a second unless they say otherwise. A scene may change them.

    int COMMAND_MAX = 90;    // taps

    float NEXT_IN_CNT          = 24;     // from one powder to the next
    float START_END_CAMERA_CNT = 60;     // from the sieve to the bowl
    float FUTTOBI_ANIM_CNT     = 120;    // the sieve is away so long
    float BEAT_YAJI_RESET_CNT  = 180;    // after a tap the guides stay away so long
    float END_CAMERA_CNT       = 30;
    float END_WAIT_CNT         = 60;

    vec3  START_KONA_POS{0};    // where powders are poured from
    float PILE_Y = 0;           // of the heap's foot over the bowl's
    vec3  PILE_START{0.5f}, PILE_END{1};

    // While powders are poured into the sieve, while it is shaken, and at last.
    MOVE_CAMERA_PARA INIT_ANIM_CAMERA_DATA{60, {0, 15.4f, -2.3f}, {341.6f, 0, 0}};
    MOVE_CAMERA_PARA BOWL_CAMERA_DATA{90, {0, 9, -2.3f}, {325.4f, 0, 0}};
    MOVE_CAMERA_PARA END_CAMERA_DATA{75.02852f, {0, 7.8f, -0.3f}, {300, 359, 0}};

    // ---- Given by the scene

    Ref<Object>   p_Bowl, p_SieveObj;              // the sieve hangs on the second
    Ref<Object>   p_Watcher, p_PowderedWatcher;    // sits beside the bowl, and gets its share when the sieve flies off
    Ref<MG_Meter> p_MeterTask;

    void Load() override;
    void InitSet() override;

private:
    void    setUpStart() override;
    Routine opening() override;
    Routine play() override;

    bool    sift();    // true: the bowl is full, or the sieve flies
    void    countTap();
    void    growPile();
    void    puff(vec3 place);
    void    showGuides(bool in_Show);
    Routine flyOff();
    Routine finish();

    Ref<MG097_PowderSpirit_Tool> s_ItemTask;
    Template<>                   s_PartKona, s_PartCloud, s_PartSmoke, p_TouchParticle;
    List<Ref<MG_Line>>           s_YajiData_Beat;    // on the left and on the right
    float                        s_BeatYajiResetCnt = 0;
    bool                         s_BeatYajiFlag     = false;
};
