// Puts its object at the place in the kitchen where a scene plays.
#pragma once
#include "engine/Component.hpp"
#include "game/gameflow/zefaGameDef.hpp"

class ktModel_CameraCenter : public Component {
public:
    GAMECTRL_CENTER_DEF m_eCenter = GAMECTRL_CENTER_DEF::_TABLE;
    bool                m_bKeep   = false;    // leaves the object where it is

    // The place last taken. An object of the same place is not moved: write it at that place in its scene.
    static inline GAMECTRL_CENTER_DEF s_eCenter    = GAMECTRL_CENTER_DEF::_TABLE;
    static inline GAMECTRL_CENTER_DEF s_eCenter_Bk = GAMECTRL_CENTER_DEF::_TABLE;

    static GAMECTRL_CENTER_DEF GetCenterMode() { return s_eCenter; }
    static GAMECTRL_CENTER_DEF GetCenterMode_Bk() { return s_eCenter_Bk; }
    static vec3                GetCenterPos(GAMECTRL_CENTER_DEF eCenter);

    // For a mini-game whose variants have different places: in its created().
    static void SetCenterMode(GAMECTRL_CENTER_DEF eCenter) { s_eCenter = s_eCenter_Bk = eCenter; }

    void created() override { setCenter(); }

private:
    void setCenter();
};
