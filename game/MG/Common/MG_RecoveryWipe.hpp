// A mishap spatters the screen: splats fly at the player, land with a thud and slide down. Ask CheckEnd(), then Release().
#pragma once
#include "engine/Component.hpp"

class Camera;
class eff_Gusha;
class ktMoveCamera;

// sprites/README.md tells which food each one is.
// clang-format off
NAMED_ENUM(BICHA_TYPE_,
    B00, B01, B02, B03, B04, B05, B06, B07, B08, B09, B10, B11, B12, B13, B14, B15,
    B16, B17, B18, B19, B20, B21, B22, B23, B24, B25, B26, B27, B28, B29, B30, MAX)
// clang-format on

// One splat.
class MG_RecoveryWipe_BichaModel : public Component {
public:
    static constexpr float s_MoveCntMax    = 24;
    static constexpr float s_FallSpdY_Fast = -10, s_FallSpdY_Slow = -2;    // for each 60th of a second, at first and at last
    static constexpr float s_OutPosY   = -800;
    static constexpr float s_StartSize = 0.1f;

    static Ref<MG_RecoveryWipe_BichaModel> SetInit(Ref<Object> in_OyaObj, Template<> in_Data, float x, float y, float z);

    void SetPosData(float in_StartX, float in_StartY, float in_EndX, float in_EndY, float in_EndSize);
    bool CheckHit() const { return s_MoveFlag != FLYING; }
    bool CheckEnd() const { return s_MoveFlag == ENDED; }
    void Release() { destroy(object); }

    void start() override;
    void frame() override;

private:
    enum : int { FLYING = 0, SLIDING = 1, ENDED = 2 };

    void fly();
    void slideDown();

    int   s_MoveFlag = FLYING;
    vec2  s_StartPos{0}, s_EndPos{0};
    float s_EndSize = 1, s_Cnt = 0;
};

class MG_RecoveryWipe : public Component {
public:
    static constexpr float BICHA_FALL_CNT = 72;
    static constexpr float ONE_WAVE_CNT   = 20;    // one shake of the camera
    static constexpr int   ONE_WAVE_NUM   = 3;

    // These and the Set... operations count until its first frame. Places are on the common 2D layer.
    float p_StartPosX = 0, p_StartPosY = 0;
    float p_MoveRMin_X = 10, p_MoveRMax_X = 500;    // how far from the middle of the screen they land
    float p_MoveRMin_Y = 10, p_MoveRMax_Y = 350;
    float p_EndSize = 5, s_RandSize = 0.5f;
    int   p_ModelNum = 3;

    static Template<>       Load(BICHA_TYPE_ in_eType);
    static List<Template<>> Load(const List<BICHA_TYPE_>& in_eTypes);

    static Ref<MG_RecoveryWipe> SetTask(Ref<Camera> in_Camera, Ref<Object> in_OyaObj, Template<> in_Data);    // no camera: no shake

    void SetStartPos(float x, float y);

    // Afterwards a dizzy cloud can point at the mishap. Held, it waits for its place.
    void SetGushaEffectData(Template<> in_Data) { s_EffGushaData = in_Data; }
    void SetGushaEffectPos(vec3 in_Pos) { s_GushaPos = in_Pos; }
    void SetGushaJustStart_Stop() { s_JustGushaStopFlag = true; }
    void SetGushaJustStart_Restart() { s_JustGushaStopFlag = false; }
    bool CheckGushaJustStart() const { return s_MoveFlag == WAIT_PLACE; }
    void SetGushaPos_AutoFunc(Ref<Camera> in_Camera, Ref<Object> in_Obj, vec3 in_DivPos);    // each frame: gives that place in time

    bool CheckEnd() const { return s_MoveFlag == ENDED; }
    void Release();

    void start() override;
    void frame() override;

private:
    enum : int { SPATTER = 0, WAIT_PLACE = 1, WAIT_CLOUD = 2, ENDED = 3 };

    void spatter();
    void thud();
    void stopShaking();

    int  s_MoveFlag    = SPATTER;
    bool s_HitAnimFlag = false, s_JustGushaStopFlag = false;
    vec3 s_GushaPos{0};

    Template<>                            s_WipeModelDataOne, s_EffGushaData;
    List<Ref<MG_RecoveryWipe_BichaModel>> s_WipeModel;
    Ref<Camera>                           s_Camera;
    Ref<ktMoveCamera>                     s_CameraTask;
    Ref<eff_Gusha>                        s_EffGusha;
};
