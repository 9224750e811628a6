#pragma once
#include "engine/Component.hpp"

class Animator;

// Calls once when the state on an animator's first layer has ended, then removes itself.
class task_AnimEndCallBack : public Component {
public:
    static void Entry(Ref<Object> in_objAnimObject, Call<> in_func) { Entry(in_objAnimObject, in_objAnimObject, in_func); }
    static void Entry(Ref<Object> in_objAddObject, Ref<Object> in_objAnimObject, Call<> in_func);
    static void Entry_Com(Ref<Object> in_objAddObject, Ref<Animator> in_cmpAnimator, Call<> in_func);

    void frame() override;

private:
    Call<>        m_funcCallBack;
    Ref<Animator> m_cmpAnimator;
};
