// The main 3D rig. The first one outlives its scene, so that the view glides from the kitchen into a mini-game and back;
// the rig of each later scene only hands over its pose and goes.
#pragma once
#include "engine/Component.hpp"
#include "game/model/ktModel_Camera.hpp"

NAMED_ENUM(eMODEL_CAMERA_MOVE_MODE_POS, NONE, _XYZ, _X, _YZ, MAX)
NAMED_ENUM(eMODEL_CAMERA_MOVE_MODE_ROT, NONE, _XYZ, _X, _YZ, MAX)    // only _XYZ turns

class ktModel_CameraMain : public Component {
public:
    static constexpr float MOVE_FRAME = 60;

    Ref<Object> m_objCamera_Parent;    // none: the camera's parent
    Ref<Object> m_objCamera;           // none: this component's object

    // How a pose is taken over.
    static inline bool                        s_bMoveCamera            = false;    // glides there instead of jumping
    static inline bool                        s_bCamera_NoneSet        = false;    // does not jump either
    static inline bool                        s_bMoveCameraInfo_SkipOn = false;    // a glide is over at once
    static inline eMODEL_CAMERA_MOVE_MODE_POS s_eMoveMode_Pos          = eMODEL_CAMERA_MOVE_MODE_POS::_XYZ;
    static inline eMODEL_CAMERA_MOVE_MODE_ROT s_eMoveMode_Rot          = eMODEL_CAMERA_MOVE_MODE_ROT::_XYZ;
    static inline bool                        s_bMoveMode_Len          = true;
    static inline float                       s_fMoveMode_Frame        = MOVE_FRAME;

    // The length of a glide from its way: FrameMax frames for LenMax units, FrameMinLimit at least.
    static inline bool  s_bMoveModeAuto_Frame         = false;
    static inline float s_fMoveModeAuto_FrameMax      = 0;
    static inline float s_fMoveModeAuto_LenMax        = 0;
    static inline float s_fMoveModeAuto_FrameMinLimit = 0;

    // The kept rig.
    static inline Ref<Object>    s_objCamera_Parent;
    static inline Ref<Object>    s_objCamera;
    static inline KT_CAMERA_INFO s_clsCameraInfo;            // the pose that waits
    static inline bool           s_bCameraMoveOn = false;    // it is taken in the rig's next frame
    static inline bool           s_bCameraEnd    = false;

    void created() override;
    void frame() override;

    static void UpdateCameraInfo();
    static void Destroy_CameraMain();

    static Ref<Object>             Get_GameObj_Parent() { return s_objCamera_Parent; }
    static Ref<Object>             Get_GameObj() { return s_objCamera; }
    static Ref<Camera>             Get_clsCamera();
    static Ref<ktModel_CameraMain> Get_Comp();
    static KT_CAMERA_INFO&         Get_CameraInfoMove() { return s_clsCameraInfo; }
    static KT_CAMERA_INFO          Get_CameraInfo();    // the present pose

    static void Set_MoveCamera(bool bMoveCamera);
    static void Set_MoveMode_Pos(eMODEL_CAMERA_MOVE_MODE_POS mode) { s_eMoveMode_Pos = mode; }
    static void Set_MoveMode_Rot(eMODEL_CAMERA_MOVE_MODE_ROT mode) { s_eMoveMode_Rot = mode; }
    static void Set_MoveMode_Len(bool flag) { s_bMoveMode_Len = flag; }
    static void Set_MoveMode_AutoFrame(bool bMoveModeAuto_Frame, float fMoveModeAuto_FrameMax, float fMoveModeAuto_LenMax,
                                       float fMoveModeAuto_FrameMinLimit);
    static void Set_NoneSet(bool flag) { s_bCamera_NoneSet = flag; }
    static void Set_MoveCameraInfo_Skip(bool flag) { s_bMoveCameraInfo_SkipOn = flag; }

    // Glides to a pose, or to those parts of it that the modes choose.
    static void Set_MoveCameraInfo(const KT_CAMERA_INFO& info, eMODEL_CAMERA_MOVE_MODE_POS eMoveModePos = s_eMoveMode_Pos,
                                   eMODEL_CAMERA_MOVE_MODE_ROT eMoveModeRot = s_eMoveMode_Rot, bool bMoveMode_Len = s_bMoveMode_Len,
                                   float fMoveFrame = s_fMoveMode_Frame);
    static void callback_MoveCamera() { s_bCameraEnd = true; }
    static bool Is_MoveEnd() { return s_bCameraEnd; }

    // A mini-game's pose: taken at once when no menu came before, otherwise handed over like that of a scene's rig.
    static void Set_MoveCameraInfo_MG(const KT_CAMERA_INFO& info);
    static void Set_MoveCameraInfo_MG(vec3 pos, vec3 rot, float length) { Set_MoveCameraInfo_MG({pos, rot, length}); }
    static void Set_MoveCameraInfo_MG(float posX, float posY, float posZ, float rotX, float rotY, float rotZ, float length)
    {
        Set_MoveCameraInfo_MG({posX, posY, posZ}, {rotX, rotY, rotZ}, length);
    }
};
