// Moves a camera: glides, zooms, shakes, follows. An entry adds this to the camera's object, or takes over the one that is there.
// Lengths are 60ths of a second. The owner asks Get_End and calls Release; the _Kill and zoom forms release themselves.
#pragma once
#include "engine/Component.hpp"
#include "game/model/ktModel_Camera.hpp"

class ktMoveCamera : public Component {
public:
    static constexpr float MOVE_FRAME_DEF = 20;
    static constexpr float MOVE_FRAME_ONE = 10;    // one swing of a shake that is given only its whole length

    static inline vec3 MOVE_CAMERA_OFS{0};    // added to every target's position
    static void        Set_CameraOfs(vec3 in_vec3Ofs) { MOVE_CAMERA_OFS = in_vec3Ofs; }

    static MOVE_CAMERA_PARA GetCameraData(Ref<Camera> in_camera);    // the present pose

    // 0 frames: the camera is placed at once, nothing is returned and no end is told.
    // A move that does not release itself tells its end in every frame until it is released.
    static Ref<ktMoveCamera> Entry(Ref<Camera> in_camera, const MOVE_CAMERA_PARA& in_clsPara, float in_fFrame = 0,
                                   Call<> in_funcCallBack = {});
    static Ref<ktMoveCamera> Entry(Ref<Camera> in_camera, float in_fDistance, vec3 in_Vec3Pos, vec3 in_Vec3Rot, float in_fFrame = 0);
    static Ref<ktMoveCamera> Entry_Relative(Ref<Camera> in_camera, float in_fPlusDistance, vec3 in_Vec3PlusPos, vec3 in_Vec3PlusRot,
                                            float in_fFrame);
    static void Entry_Kill(Ref<Camera> in_camera, const MOVE_CAMERA_PARA& in_clsPara, float in_fFrame = 0, Call<> in_funcCallBack = {});
    static void Entry_Kill(Ref<Camera> in_camera, float in_fDistance, vec3 in_Vec3Pos, vec3 in_Vec3Rot, float in_fFrame = 0);
    static void Entry_Relative_Kill(Ref<Camera> in_camera, float in_fPlusDistance, vec3 in_Vec3PlusPos, vec3 in_Vec3PlusRot,
                                    float in_fFrame);

    static Ref<ktMoveCamera> Entry_Com(Ref<Camera> in_camera, const MOVE_CAMERA_PARA& in_clsPara, float in_fFrame, bool in_bFadeWait,
                                       bool in_bAutoRelease, Call<> in_funcCallBack = {});
    static void              Entry_Com_Kill(Ref<Camera> in_camera, const MOVE_CAMERA_PARA& in_clsPara, float in_fFrame, bool in_bFadeWait,
                                            bool in_bAutoRelease, Call<> in_funcCallBack = {});

    // Zooms wait for the curtain: to the distance times the ratio; from there back; from there into a game's pose.
    static void Entry_DivRatio(Ref<Camera> in_camera, float in_StartDivRatio, float in_CntMax, Call<> in_funcCallBack = {});
    static void Entry_DivRatio_Return(Ref<Camera> in_camera, float in_StartDivRatio, float in_CntMax, Call<> in_funcCallBack = {});
    static void Entry_GameStart(Ref<Camera> in_camera, const MOVE_CAMERA_PARA& in_clsPara, float in_StartDivRatio, float in_CntMax = 60,
                                Call<> in_funcCallBack = {});

    // Shakes swing the position, or the distance down to the ratio and as far the other way. They never release themselves.
    static Ref<ktMoveCamera> Entry_Shake(Ref<Camera> in_camera, vec3 in_vec3MoveLen, float in_fFrame);
    static Ref<ktMoveCamera> Entry_Shake(Ref<Camera> in_camera, vec3 in_vec3MoveLen, float in_fFrameOne, int in_iShakeMax);
    static Ref<ktMoveCamera> Entry_Shake_DivRatio(Ref<Camera> in_camera, float in_fDivRatio, float in_fFrame);
    static Ref<ktMoveCamera> Entry_Shake_DivRatio(Ref<Camera> in_camera, float in_fDivRatio, float in_fFrameOne, int in_iShakeMax);

    // Until released: the rig travels with a model; the camera stays where it is and turns after a model.
    static Ref<ktMoveCamera> Entry_Follow(Ref<Camera> in_camera, Ref<Object> in_objModel);
    static Ref<ktMoveCamera> Entry_WatchModel(Ref<Camera> in_cmpCamera, Ref<Object> in_objWatchObject);

    void Release(bool in_bUseReleaseFunc = true);    // true: a follower takes its last step first
    bool Get_End() const { return m_eMode == END; }
    void Set_Wait(float in_fWait);                // the move just entered begins so much later
    void Set_OrthographicSize(float in_fSize);    // the move also changes a flat camera's size

    static void releaseAll(Ref<Camera> camera);    // a shake can run beside a move
    static vec3 Get_RotMin(vec3 in_vec3Rot);       // a difference of angles, the shorter way round

    void frame() override;
    void lateFrame() override;

private:
    enum Mode { NONE, MOVE, SHAKE, FOLLOW, WATCH, WAIT, END };
    enum Wish { TO_MOVE, TO_SHAKE, TO_SHAKE_DEPTH, TO_FOLLOW, TO_WATCH };

    struct Options {
        float  frames      = 0;
        bool   fadeWait    = false;
        bool   autoRelease = false;
        Call<> end         = {};
    };
    struct Claim {
        Ref<ktMoveCamera> task;
        bool              granted = false;    // if not, the task is busy with something else
    };

    static Claim             claim(Ref<Camera> camera, Wish wish);
    static Ref<ktMoveCamera> enterMove(Ref<Camera> camera, const MOVE_CAMERA_PARA& target, const Options& options);
    static Ref<ktMoveCamera> refuseSecondCallBack();
    static Claim             enterShake(Ref<Camera> camera, Wish wish, float frames, float swings);
    static Ref<ktMoveCamera> shakePosition(Ref<Camera> camera, vec3 reach, float frames, float swings);
    static Ref<ktMoveCamera> shakeDepth(Ref<Camera> camera, float ratio, float frames, float swings);
    static void              zoom(Ref<Camera> camera, float fromRatio, float toRatio, float frames, Call<> end);

    void wait();
    void move();
    void shake();
    void swingTo(float swing);
    void follow();
    void watch();
    void finish();

    Ref<Camera> m_camera;
    Mode        m_eMode        = NONE;
    float       m_fCount       = 0;
    float       m_fMoveFrame   = 0;
    bool        m_bAutoRelease = false;
    bool        m_bFadeWait    = false;
    Call<>      m_funcCallBack;

    MOVE_CAMERA_PARA m_clsStart;
    MOVE_CAMERA_PARA m_clsEnd;
    float            m_fCameraSize = 0;    // of a flat camera, at the start
    float            m_fSize_End   = 0;    // 0: the size stays

    vec3  m_vec3MoveLen{0};
    float m_fMoveDepth = 0;    // above 0: the distance swings, not the position
    float m_fMoveMax   = MOVE_FRAME_DEF / MOVE_FRAME_ONE;

    Ref<Object> m_objFollow;
    vec3        m_vec3Follow_Last{0};
    vec3        m_vec3Watch_Eye{0};    // where the camera stays, in the world
    vec3        m_vec3Watch_Ofs{0};    // from the model to the pivot

    float m_fWaitFrame = 0;
    float m_fWaitCount = 0;
};
