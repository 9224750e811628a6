// The game's label: outlined letters that turn themselves to the camera of their layer. Templates are `like` common/label.
#pragma once
#include "engine/Component.hpp"
#include "engine/look/Text.hpp"
#include "game/core/eSYS_LAYER_DEF.hpp"

// Letters, then their outline; W_ stands for white letters. NONE and MAX cannot be seen, BROWN has no outline.
// clang-format off
NAMED_ENUM(FONTTEXT_COLOR,
    NONE, BASE, ORANGE, RED, BLUE, PURPLE, W_GREEN, W_RED, W_ORANGE, W_BLUE, W_GREEN2, PURPLE_PURPLE, ORANGE_WHITE, PURPLE_PURPLE2,
    GREEN_WHITE, B_BLUE, PURPLE_WHITE, YELLOW_GREEN, ORANGE_BROWN, GREEN_GREEN, RED_WHITE, BROWN, W_PURPLE, PINK_WHITE, BLUE_WHITE,
    YELLOW_BLUE, MAX)
// clang-format on

struct FONTTEXT_COLOR_DATA {
    vec4 m_col{0};
    vec4 m_colOutline{0};
};

class ktFontText : public Component {
public:
    static constexpr vec3 VEC_POS_TEXT_SUB_ZERO{0, 0, 0};
    static constexpr vec3 VEC_POS_TEXT_SUB_ONE{-1, 0, 0};
    static constexpr vec3 VEC_POS_TEXT_SUB_TWO{-2, 0, 0};

    std::string text;    // written directly, it shows from the next frame on
    TextAnchor  m_eTextAnchor = TextAnchor::MiddleCenter;
    Ref<Text>   m_compText;
    Ref<Text>   m_compTextOutline;
    float       m_fLineSpacing = 1;
    bool        m_bKeepOutline = false;    // presets colour the letters alone: the outline is that of the board below
    bool        m_bWriteTwice  = true;     // shows the second copy: for a font with thin strokes
    Ref<Text>   m_compText_Sub;            // a second copy of the letters, which the label makes itself

    void created() override;
    void frame() override;

    void SetText(std::string_view strText);

    // The factor counts for alpha too.
    void SetColor(FONTTEXT_COLOR eCol, float fPer = 1);    // letters and outline
    void SetColor(vec4 col, float fPer = 1);               // letters alone
    void SetColor_Outline(vec4 col, float fPer = 1);
    vec4 GetColor() const;
    vec4 GetColor_Outline() const;
    void SetAlpha(float fAlpha);

    void SetScale(float x, float y, float z) { object->scale = {x, y, z}; }
    void SetFontSize(float fFontSize);
    void SetFitWidth(float fWidth);    // a longer text shrinks to it; 0: any width
    void SetLineSpacing(float fLineSpacing);
    void SetDisp_Outline(bool bDispOnOff);
    void SetLayer(eSYS_LAYER_DEF eLayer);    // turns the label for that layer's camera; it does not move it there

private:
    template <class Change> void forTexts(Change change);

    eSYS_LAYER_DEF m_eLayer_bk = eSYS_LAYER_DEF::eLAYERMAX;    // for which it was last turned
};
