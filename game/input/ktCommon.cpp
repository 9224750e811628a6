#include "game/input/ktCommon.hpp"
#include "engine/look/Camera.hpp"
#include "engine/touch/Collider.hpp"
#include "game/MG/Common/_MGMultiSystem.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/model/ktModel_Camera.hpp"

static float reachOf(const Camera& camera) { return camera.farEnd - camera.nearEnd(); }

// ---- The held finger

bool ktCommon::chkTPcell(Ref<Object> in_objModel, int tpNo) { return chkTPcell_Camera(in_objModel, Camera::main(), tpNo); }

bool ktCommon::chkTPcell_Camera(Ref<Object> in_objModel, Ref<Camera> in_CameraModel, int tpNo)
{
    return chkTPcell_Camera_Multi(in_objModel, in_CameraModel, MGMULTI_NO_DEF::NONE, tpNo);
}

bool ktCommon::chkTPcell_Camera_Multi(Ref<Object> in_objModel, Ref<Camera> in_CameraModel, MGMULTI_NO_DEF in_MultiNo, int tpNo)
{
    return chkTPcell_Base(in_objModel, in_CameraModel, in_MultiNo, ktInput::GetTpDat(tpNo));
}

// ---- Its coming and leaving

bool ktCommon::chkTPcellJust(Ref<Object> in_objModel, int tpNo) { return chkTPcellJust_Camera(in_objModel, Camera::main(), tpNo); }

bool ktCommon::chkTPcellJust_Camera(Ref<Object> in_objModel, Ref<Camera> in_CameraModel, int tpNo)
{
    return chkTPcellJust_Camera_Multi(in_objModel, in_CameraModel, MGMULTI_NO_DEF::NONE, tpNo);
}

bool ktCommon::chkTPcellJust_Camera_Multi(Ref<Object> in_objModel, Ref<Camera> in_CameraModel, MGMULTI_NO_DEF in_MultiNo, int tpNo)
{
    return chkTPcell_Base(in_objModel, in_CameraModel, in_MultiNo, ktInput::GetTpDatJust(tpNo));
}

bool ktCommon::chkTPcellJustEnded_Camera_Multi(Ref<Object> in_objModel, Ref<Camera> in_CameraModel, MGMULTI_NO_DEF in_MultiNo)
{
    return ktInput::IsTpDatJust_Ended() && chkPointCellIn(ktInput::GetTpDat(0).m_vec3Touch, in_objModel, in_CameraModel, in_MultiNo);
}

// ---- At a point

bool ktCommon::chkTPcell_Base(Ref<Object> in_objModel, Ref<Camera> in_CameraModel, MGMULTI_NO_DEF in_MultiNo, const TPData& tpd)
{
    return tpd.m_bTouchOn && chkPointCellIn(tpd.m_vec3Touch, in_objModel, in_CameraModel, in_MultiNo);
}

bool ktCommon::chkPointCellIn(vec3 in_CheckPoint, Ref<Object> in_objModel, Ref<Camera> in_CameraModel, MGMULTI_NO_DEF in_MultiNo)
{
    if (!CheckMultiCommandOK(in_MultiNo)) return false;
    return chkTPcellCore_Common(in_objModel, in_CameraModel, in_CheckPoint) ||
           chkTPspriteCore_Common(in_objModel, in_CameraModel, in_CheckPoint);
}

bool ktCommon::chkTPcellCore_Common(Ref<Object> in_objModel, Ref<Camera> in_Camera, vec3 in_vec3Touch)
{
    return in_objModel && hitTree(*in_objModel, in_Camera->ray(in_vec3Touch), reachOf(*in_Camera), TOUCHED_LAYERS);
}

bool ktCommon::chkTPspriteCore_Common(Ref<Object> in_objSprite, Ref<Camera> in_Camera, vec3 in_vec3Touch)
{
    return in_objSprite && flatColliderIn(*in_objSprite, in_Camera->fromScreen(in_vec3Touch), TOUCHED_LAYERS);
}

// ---- Through the whole scene

Ref<Object> ktCommon::chkTPcellJustSort_Multi(std::string_view strName, Ref<Camera> camera, MGMULTI_NO_DEF eMultiNo)
{
    const TPData& tpd = ktInput::GetTpDat(0);
    if (!CheckMultiCommandOK(eMultiNo) || !tpd.m_bTouchOn) return {};
    return chkTPcellCore_Sort(strName, camera, tpd.m_vec3Touch);
}

Ref<Object> ktCommon::chkTPcellCore_Sort(std::string_view strName, Ref<Camera> camera, vec3 vec3Touch)
{
    for (const Hit& hit : castRay(camera->ray(vec3Touch), reachOf(*camera)))
        if (hit.object->name == strName) return hit.object;
    return {};
}

int ktCommon::chkTPCellCnt(eSYS_LAYER_DEF eLayer)
{
    const auto   isUsed = [](const TPData& tpd) { return tpd.m_bTouchOn || tpd.m_bTouchOn_Ended; };
    const TPData tpd    = isUsed(ktInput::GetTpDatJust()) ? ktInput::GetTpDatJust() : ktInput::GetTpDat();
    if (!isUsed(tpd)) return 0;

    const Ref<Camera> camera = ktModel_Camera::GetCamera(eLayer);
    const uint32_t    layer  = onlyLayer(int(eLayer));
    return int(castRay(camera->ray(tpd.m_vec3Touch), reachOf(*camera), layer).size() +
               flatCollidersAt(camera->fromScreen(tpd.m_vec3Touch), layer).size());
}

bool ktCommon::CheckMultiCommandOK(MGMULTI_NO_DEF in_MultiNo, bool)
{
    if (in_MultiNo == MGMULTI_NO_DEF::MAX || zefaGameInfo::GET_MENU_MODE_SUB() != MENU_MODE_SUB_DEF::MULTI) return true;
    if (in_MultiNo == MGMULTI_NO_DEF::NONE) return false;
    const Ref<_MGMultiSystem> system = _MGMultiSystem::GetComp_MGMultiSystem();
    return !system || in_MultiNo == system->GetMGMultiNo_Select();
}
