// Holds an animated effect, and goes with it as soon as any of its animations has ended.
#pragma once
#include "engine/Component.hpp"

class Animator;
enum class eSYS_LAYER_DEF;

class func_Effect : public Component {
public:
    // They return the holder.
    static Ref<Object> Entry_TRS(Template<> in_Data, vec3 in_Pos, vec3 in_Rot, vec3 in_Scale);
    static Ref<Object> Entry(Template<> in_Data) { return Entry_TRS(in_Data, vec3(0), vec3(0), vec3(1)); }

    static void Set_Layer(Ref<Object> in_Obj, eSYS_LAYER_DEF in_eLayer);

    void frame() override;

private:
    List<Ref<Animator>> m_comAll;
};
