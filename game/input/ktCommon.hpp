// Is the finger on this? An object counts with all its shown parts, whatever stands in front of it.
#pragma once
#include "engine/Component.hpp"
#include "game/input/ktInput.hpp"

class Camera;
enum class eSYS_LAYER_DEF;

struct ktCommon {
    // In every frame in which the finger is down on it. Without a camera: as the main one shows it.
    static bool chkTPcell(Ref<Object> in_objModel, int tpNo = 0);
    static bool chkTPcell_Camera(Ref<Object> in_objModel, Ref<Camera> in_CameraModel, int tpNo = 0);
    static bool chkTPcell_Camera_Multi(Ref<Object> in_objModel, Ref<Camera> in_CameraModel, MGMULTI_NO_DEF in_MultiNo, int tpNo = 0);

    // Only in the frame in which the touch begins on it.
    static bool chkTPcellJust(Ref<Object> in_objModel, int tpNo = 0);
    static bool chkTPcellJust_Camera(Ref<Object> in_objModel, Ref<Camera> in_CameraModel, int tpNo = 0);
    static bool chkTPcellJust_Camera_Multi(Ref<Object> in_objModel, Ref<Camera> in_CameraModel, MGMULTI_NO_DEF in_MultiNo, int tpNo = 0);

    // A touch ends in this frame, and the first finger was on it last.
    static bool chkTPcellJustEnded_Camera_Multi(Ref<Object> in_objModel, Ref<Camera> in_CameraModel, MGMULTI_NO_DEF in_MultiNo);

    static bool chkTPcell_Base(Ref<Object> in_objModel, Ref<Camera> in_CameraModel, MGMULTI_NO_DEF in_MultiNo, const TPData& tpd);

    // At a screen point of the caller's: both kinds of colliders, those in space, the flat ones.
    static bool chkPointCellIn(vec3 in_CheckPoint, Ref<Object> in_objModel, Ref<Camera> in_CameraModel, MGMULTI_NO_DEF in_MultiNo);
    static bool chkTPcellCore_Common(Ref<Object> in_objModel, Ref<Camera> in_Camera, vec3 in_vec3Touch);
    static bool chkTPspriteCore_Common(Ref<Object> in_objSprite, Ref<Camera> in_Camera, vec3 in_vec3Touch);

    // The nearest object of this name under the held finger, or under a screen point.
    static Ref<Object> chkTPcellJustSort_Multi(std::string_view strName, Ref<Camera> camera, MGMULTI_NO_DEF eMultiNo);
    static Ref<Object> chkTPcellCore_Sort(std::string_view strName, Ref<Camera> camera, vec3 vec3Touch);

    static int chkTPCellCnt(eSYS_LAYER_DEF eLayer);    // how many colliders of one layer lie under the finger

    static bool CheckMultiCommandOK(MGMULTI_NO_DEF in_MultiNo, bool in_bWarning = false);    // is it this player's turn?
};
