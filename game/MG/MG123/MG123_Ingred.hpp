// A sausage on its way down. What it touches first decides.
#pragma once
#include "engine/Component.hpp"

class MG123_Ingred : public Component {
public:
    static constexpr std::string_view m_strCatcherColliders = "Catcher";    // so the names of a tray's triggers begin

    float m_fFallSpd = 0;    // in a 60th of a second

    Ref<Object> GetHitObject() const { return m_objHitObject; }    // the trigger; none: it still falls

    void contactBegan(const Contact& contact) override;

private:
    Ref<Object> m_objHitObject;
};
