// The cameras that draw every scene, one for each kind, and the posing of camera rigs. README.md has the table.
//
// A perspective rig is a pivot that holds place and turn, with the camera below it at its viewing distance.
// A flat camera is its own pivot.
#pragma once
#include "engine/Component.hpp"
#include "engine/look/Camera.hpp"
#include "game/core/eSYS_LAYER_DEF.hpp"

NAMED_ENUM(eMODEL_CAMERA_DEF, e2D_Sys_BEFORE, e2D_BEFORE, e2D_COM, e3D_01, e2D_LAST, e2D_Sys_LAST, e2D_DEBUG, e3D, e2D, e2D_Engine, eMAX)
NAMED_ENUM(eMODEL_CAMERA_CLEARFLAG_DEF, SKYBOX, SOLIDCOLOR, DEPTH, NOTHING, MAX)
enum class eMODEL_CAMERA_TYPE_DEF { NONE, _3D, _2D };

struct MOVE_CAMERA_PARA;

// The pose of a rig. It and the target of a move may be given in each other's place.
struct KT_CAMERA_INFO {
    vec3  m_vec3Pos{0};
    vec3  m_vec3Rot{0};
    float m_fLen             = 0;    // viewing distance; 0 for a flat camera
    float m_orthographicSize = 0;

    operator MOVE_CAMERA_PARA() const;
};

// The target of a move: here the distance comes first.
struct MOVE_CAMERA_PARA {
    float m_fDistance = 0;
    vec3  m_Vec3Pos{0};
    vec3  m_Vec3Rot{0};

    operator KT_CAMERA_INFO() const { return {m_Vec3Pos, m_Vec3Rot, m_fDistance}; }
};
inline KT_CAMERA_INFO::operator MOVE_CAMERA_PARA() const { return {m_fLen, m_vec3Pos, m_vec3Rot}; }

// As a component on a camera: keeps its view between bars on an upright screen, and lets other rigs follow it.
class ktModel_Camera : public Component {
public:
    static constexpr float DEFAULT_2D_SIZE = 320;    // half the height of a flat view
    static constexpr int   COPY_CAMERA_MAX = 3;

    // The second 3D rig after a reset: its pivot (TAG) and its camera (POS).
    static constexpr vec3 VEC_POS_CAMERA_3D_TAG{0, 0, 0};
    static constexpr vec3 VEC_ROT_CAMERA_3D_TAG{0, 0, 0};
    static constexpr vec3 VEC_SCA_CAMERA_3D_TAG{1, 1, 1};
    static constexpr vec3 VEC_POS_CAMERA_3D_POS{0, 0, 200};
    static constexpr vec3 VEC_ROT_CAMERA_3D_POS{0, 180, 0};
    static constexpr vec3 VEC_SCA_CAMERA_3D_POS{1, 1, 1};
    static constexpr vec3 VEC_POS_CAMERA_3D_01_POS{0, 0, 50};

    static constexpr std::string_view MAIN_PIVOT_NAME = "Scene_3D_Camera";

    bool              m_bCopy_3D_01         = false;    // the second 3D rig takes this one's pose and angle of view
    bool              m_bCopy_Update        = false;    // in every frame, not only at the start
    List<Ref<Object>> m_objCameraCopy_Array = List<Ref<Object>>(COPY_CAMERA_MAX);
    float             m_x_aspect            = 4;
    float             m_y_aspect            = 3;

    void created() override;
    void start() override;
    void frame() override;
    void lateFrame() override;
    void SetCopyCamera(Ref<Object> obj);

    // Finding. The kind e3D is the kept main rig, so there is none in a scene without one.
    static void                   InitCamera(Ref<Object>) {}
    static Ref<Object>            GetCameraObj(eMODEL_CAMERA_DEF eCamera);
    static Ref<Object>            GetCameraObjParent(eMODEL_CAMERA_DEF eCamera);
    static Ref<Camera>            GetCamera(eMODEL_CAMERA_DEF eCamera);
    static Ref<Camera>            GetCamera(eSYS_LAYER_DEF eLayer);
    static eMODEL_CAMERA_DEF      GetLayer_Camera(eSYS_LAYER_DEF eLayer);
    static eMODEL_CAMERA_TYPE_DEF GetLayer_CameraType(eSYS_LAYER_DEF eLayer);
    static eMODEL_CAMERA_TYPE_DEF GetCameraType(Ref<Object> objCamera);
    static bool IsCameraEngineType(eSYS_LAYER_DEF eLayer, bool bDefaultEngine = false);    // its camera is unturned: +x is on the right
    static eSYS_LAYER_DEF      GetCamera_Layer(Ref<Object> obj);
    static eSYS_LAYER_DEF      GetCamera_Layer(Ref<Camera> camera);
    static Ref<ktModel_Camera> GetComponent(Ref<Object> obj);
    static std::string_view    Get_CameraName(int no);
    static std::string_view    Get_CameraNameParent(int no);

    // Settings. An object stands for the first camera on it or below it.
    static bool SetCamera_Enable(Ref<Camera> camera, bool bEnable);
    static bool SetCamera_Enable(Ref<Object> obj, bool bEnable);
    static void SetCamera_Depth(Ref<Object> obj, float fDepht);
    static void SetCamera_ClearFlag(Ref<Camera> camera, eMODEL_CAMERA_CLEARFLAG_DEF eFlag);
    static void SetCamera_ClearFlag(Ref<Object> obj, eMODEL_CAMERA_CLEARFLAG_DEF eFlag);    // the object's own camera only
    static eMODEL_CAMERA_CLEARFLAG_DEF GetCamera_ClearFlag(Ref<Camera> camera);
    static void                        SetCamera_FieldOfView(Ref<Object> obj, float fFieldOfView);
    static void SetAspect(Ref<Object> obj, std::string_view name, float fx, float fy);    // of the scene's object of that name
    static void SetDefaultAspect(Ref<Object> obj);

    // Posing. An object is the rig's pivot. The second 3D rig goes wherever the main one is put.
    static Ref<Object>    pivotOf(Ref<Camera> camera);
    static void           SetCamera_Transform(Ref<Object> obj, vec3 vec3Pos, vec3 vec3Rot, float fLen);
    static void           SetCamera_Transform(Ref<Camera> camera, vec3 vec3Pos, vec3 vec3Rot, float fLen);
    static void           SetCamera_Transform(Ref<Object> obj, const KT_CAMERA_INFO& info);
    static void           SetCamera_TransformRelative(Ref<Object> obj, vec3 vec3Pos, vec3 vec3Rot, float fLen);
    static void           SetCamera_TransformRelative(Ref<Camera> camera, vec3 vec3Pos, vec3 vec3Rot, float fLen);
    static void           SetCamera_TransformRelative(Ref<Object> obj, const KT_CAMERA_INFO& info);
    static KT_CAMERA_INFO GetCamera_Transform(Ref<Object> obj);    // all zero without a camera
    static vec3           GetCamera_Rot(Ref<Object> obj, bool bLocal);
    static vec3           GetCamera_Rot(Ref<Camera> camera, bool bLocal);
    static void           CopyCamera(Ref<Object> objCameraSrc, Ref<Object> objCameraDst);
    static void           ResetCamera();    // at every full scene change

private:
    void SetAspect(float fx, float fy);
    void calcAspect();
    void copyCamera();

    Ref<Camera> s_camera;
    float       s_fCamera_W_Bk = -1;    // the screen for which the view was last worked out
    float       s_fCamera_H_Bk = -1;
};
