#pragma once
#include "engine/Component.hpp"
#include "game/core/eSYS_LAYER_DEF.hpp"
#include "game/core/ktSysDef.hpp"

class Camera;

NAMED_ENUM(EFF_PT_LIGHT_EX, ORANGE_00, BLUE_00, COLORFUL_00, COLORFUL_01, SPREAD_00, CIRCLE_00, MAX)
NAMED_ENUM(EFF_PT_LIGHT_EX_TYPE, NONE, NORMAL, BIG, MAX)

// Shows flashes of one kind on a flat layer, over the objects that it is given.
class eff_PT_LightEx : public Component {
public:
    static constexpr float FRAME_RELEASE = ktSysDef::ktCHG_FPS60(120);

    EFF_PT_LIGHT_EX m_ePTLight = EFF_PT_LIGHT_EX::ORANGE_00;
    Ref<Camera>     m_camera2D;    // none: the common 2D camera

    void LoadLightType(EFF_PT_LIGHT_EX in_ePTLight);
    void SetLayer(eSYS_LAYER_DEF in_eLayer);    // flashes appear on the camera that draws it

    // These end by themselves. The kind CIRCLE_00 loops, so they refuse it.
    void EntryPTLightEx(Ref<Object> in_obj, EFF_PT_LIGHT_EX_TYPE in_eType) { EntryPTLightEx(in_obj, vec3(0), in_eType); }
    void EntryPTLightEx(Ref<Object> in_obj, vec3 in_vec3Offset = vec3(0), EFF_PT_LIGHT_EX_TYPE in_eType = EFF_PT_LIGHT_EX_TYPE::NORMAL);
    void EntryPTLightEx_Se(Ref<Object> in_obj, bool in_bSe, vec3 in_vec3Offset = vec3(0));
    void EntryPTLightEx_Parent(Ref<Object> in_obj, EFF_PT_LIGHT_EX_TYPE in_eType);    // it follows the object

    // Flashes again and again for so many frames.
    void EntryPTLightEx_Frame(Ref<Object> in_obj, EFF_PT_LIGHT_EX_TYPE in_eType, float in_fFrame = FRAME_RELEASE);
    void ReleasePTLightEx(Ref<Object> in_objLight);

    void start() override;

protected:
    Template<> m_objFile_Prefab;

private:
    Ref<Object> flashOnce(Ref<Object> at, EFF_PT_LIGHT_EX_TYPE size, bool withSound, vec3 offset);
    Ref<Object> flash(Ref<Object> at, EFF_PT_LIGHT_EX_TYPE size, bool endsByItself, bool withSound, vec3 offset);
};
