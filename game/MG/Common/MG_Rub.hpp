// A food that a finger rubs or shakes, beginning anywhere on it and going on until it is lifted. An arrow shows how until somebody does,
// and one hears it taken hold of.
//
//     const auto rub = MG_Rub::Entry(dough, MG_LINE_PAT_YAJI_S, 90);    // upwards
//     co_await playerTo([&] { return (kneaded -= rub->moved().z) >= 1; });
#pragma once
#include "engine/Component.hpp"
#include "game/Common/Yaji/MG_LINE_PAT_NO.hpp"

class MG_Line;

class MG_Rub : public Component {
public:
    // The food needs a collider. Degrees, counter-clockwise from the right. The arrow lies on the food, or on what is given for it.
    static Ref<MG_Rub> Entry(Ref<Object> food, MG_LINE_PAT_NO arrow, float rot, Ref<Object> guide = {});
    void               Release();

    void point(float rot, bool isKnown = false);    // from now on the arrow shows that way; what is known only to who hesitates
    vec3 moved() const { return m_vec3Moved; }      // in this frame, on the level of the food's zero
    vec2 slid() const { return m_vec2Slid; }        // in this frame, in pixels of a screen 640 high: +x right, +y up
    bool isHeld() const { return m_bHeld; }

    void frame() override;

private:
    Ref<MG_Line>   m_scrMGLine;
    Ref<Object>    m_objGuide;
    MG_LINE_PAT_NO m_ePattern{};
    vec3           m_vec3Finger{0}, m_vec3Moved{0};
    vec2           m_vec2Slid{0};
    bool           m_bHeld = false, m_bNews = false;    // the second: nobody has seen yet where it points now
};
