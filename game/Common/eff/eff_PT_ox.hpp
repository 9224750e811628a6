#pragma once
#include "engine/Component.hpp"

NAMED_ENUM(_EFF_PT_OX_MODE_DEF, _EFF_PT_OX_MODE_O, _EFF_PT_OX_MODE_X, _EFF_PT_OX_MODE_MAX)
NAMED_ENUM(_EFF_PT_OX_APP_DEF, _EFF_PT_OX_APP_BOTH, _EFF_PT_OX_APP_PT, _EFF_PT_OX_APP_SP, _EFF_PT_OX_APP_MAX)

// The mark for right (a tick among hearts) or wrong (a wave among puffs), with its sound. It goes by itself after a second.
class eff_PT_ox : public Component {
public:
    _EFF_PT_OX_MODE_DEF m_eMode = _EFF_PT_OX_MODE_DEF::_EFF_PT_OX_MODE_O;

    // At a place of the common 2D layer, or where an object is seen.
    static Ref<eff_PT_ox> EntryEff_Heart(Template<> in_res, vec3 in_vec3Pos);
    static Ref<eff_PT_ox> EntryEff_Heart(Template<> in_res, Ref<Object> in_obj, vec3 in_vec3Offset = vec3(0));
    static Ref<eff_PT_ox> EntryEff_Heart_2DLast(Template<> in_res, Ref<Object> in_obj);    // in front of the other flat layers
    static Ref<eff_PT_ox> GetComponent(Ref<Object> in_obj) { return in_obj->get<eff_PT_ox>(); }

    // In the frame of the entry.
    void SetAppMode(_EFF_PT_OX_APP_DEF in_eAppMode);    // particles, sprite or both
    void SetSePlayOff() { m_bSePlay = false; }

    void created() override;
    void start() override;
    void frame() override;

private:
    _EFF_PT_OX_APP_DEF m_eAppMode = _EFF_PT_OX_APP_DEF::_EFF_PT_OX_APP_BOTH;
    Ref<Object>        m_objParticle, m_objSprite;
    float              m_fCount  = 0;
    bool               m_bSePlay = true;
    bool               m_bFade   = false;
};
