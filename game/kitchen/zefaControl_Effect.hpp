// Makes what floats round Zefa's head with some of her looks.
#pragma once
#include "engine/Component.hpp"
#include "game/core/eSYS_LAYER_DEF.hpp"

enum class eZEFA_EFFECT_DEF { HEART, NONE, MAX };

class zefaControl_Effect : public Component {
public:
    List<Template<>> s_clsEffectArray;    // by eZEFA_EFFECT_DEF

    Ref<Object> Entry(eZEFA_EFFECT_DEF eEffect, eSYS_LAYER_DEF eLayer = eSYS_LAYER_DEF::eL_DEFALUT);
    void        Release(Ref<Object> objEffect) { destroy(objEffect); }
};
