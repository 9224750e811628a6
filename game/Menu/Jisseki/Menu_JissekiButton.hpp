// One trophy in the case. One that is won has a tick, and sways.
#pragma once
#include "engine/Component.hpp"
#include "engine/look/Sprite.hpp"

class task_ModelEffect_Yureru;
class task_SpriteButton;

class Menu_JissekiButton : public Component {
public:
    static constexpr vec3 c_vec3Scl_Checker{1.5f, 1.5f, 1};

    // Given by the template.
    Ref<Object> m_objLinkedChecker;
    vec4        m_colNotWon{1};    // tints the trophy until then

    static Ref<Menu_JissekiButton> Entry(Template<> res, Sprite sprite, Ref<Object> parent, float x, float y, float z);

    bool IsTouch() const;
    void SetStop();
    void SetReset();
    bool IsAppChecker() const { return m_bIsAppChecker; }
    void SetCheckerEnable(bool bEnable);

    void start() override;
    void frame() override;

private:
    Ref<Object>                  spObject;
    Ref<task_SpriteButton>       m_cmpLinkedSpButton;
    Ref<task_ModelEffect_Yureru> m_cmpYureru;
    bool                         m_bIsAppChecker = false;
};
