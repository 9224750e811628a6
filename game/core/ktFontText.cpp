#include "game/core/ktFontText.hpp"
#include "game/core/ktLanguage.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktModel_Camera.hpp"
#include "game/model/ktModel_Material.hpp"

CONTENT(ktFontText, text, m_eTextAnchor, m_compText, m_compTextOutline, m_fLineSpacing, m_bKeepOutline, m_bWriteTwice, m_compText_Sub);

namespace {

using enum FONTTEXT_COLOR;

struct ColourRow {
    FONTTEXT_COLOR preset;
    vec4           letters, outline;    // 0 to 255
};

// clang-format off
const ColourRow COLOUR_TBL[] = {
    // preset        letters               outline
    {BASE,           {255, 195,   0, 255}, {114,  16,  13, 255}},
    {ORANGE,         {255, 185,   0, 255}, { 30,   0, 255, 255}},
    {RED,            {255,  20,  80, 255}, {100,   0,   0, 255}},
    {BLUE,           {  0, 210, 255, 255}, {  0,   0, 255, 255}},
    {PURPLE,         {255, 192, 240, 255}, {102,   0, 118, 255}},
    {W_GREEN,        {255, 255, 255, 255}, {  0, 176,  33, 255}},
    {W_RED,          {255, 255, 255, 255}, {255,   0, 153, 255}},
    {W_ORANGE,       {255, 255, 255, 255}, {219,  87,   0, 255}},
    {W_BLUE,         {255, 255, 255, 255}, {  2, 120, 159, 255}},
    {W_GREEN2,       {255, 255, 255, 255}, { 20,  80,  65, 255}},
    {PURPLE_PURPLE,  {255,  83, 159, 255}, {229, 104, 211, 255}},
    {ORANGE_WHITE,   {236, 115,  49, 255}, {255, 255, 255, 255}},
    {PURPLE_PURPLE2, {254, 163, 255, 255}, {251,  79, 219, 255}},
    {GREEN_WHITE,    {  0, 176,  33, 255}, {255, 255, 255, 255}},
    {B_BLUE,         { 56,  56, 255, 255}, {  0,   0, 255, 255}},
    {PURPLE_WHITE,   {255,  83, 159, 255}, {255, 255, 255, 255}},
    {YELLOW_GREEN,   {255, 240,  90, 255}, { 20,  80,  65, 255}},
    {ORANGE_BROWN,   {255, 170,   0, 255}, {100,  21,  21, 255}},
    {GREEN_GREEN,    { 50, 180,  85, 255}, {155, 255, 175, 255}},
    {RED_WHITE,      {255,   0, 153, 255}, {255, 255, 255, 255}},
    {BROWN,          { 77,  16,  16, 255}, {255, 255, 255,   0}},
    {W_PURPLE,       {255, 255, 255, 255}, {120,  60, 160, 255}},
    {PINK_WHITE,     {255, 115, 180, 255}, {255, 255, 255, 255}},
    {BLUE_WHITE,     {115, 145, 255, 255}, {255, 255, 255, 255}},
    {YELLOW_BLUE,    {255, 255,   0, 255}, {  2, 120, 159, 255}},
};
// clang-format on

FONTTEXT_COLOR_DATA coloursOf(FONTTEXT_COLOR preset)
{
    for (const ColourRow& row : COLOUR_TBL)
        if (row.preset == preset) return {row.letters / 255.f, row.outline / 255.f};
    return {};
}

// The fine strokes of some scripts read better when the letters are written twice, a little apart.
vec3 placeOfSecondCopy(LANGUAGE_CODE language)
{
    switch (language) {
    case LANGUAGE_CODE::KOREAN: return ktFontText::VEC_POS_TEXT_SUB_TWO;
    case LANGUAGE_CODE::SIMP_CHINESE:
    case LANGUAGE_CODE::TRAD_CHINESE: return ktFontText::VEC_POS_TEXT_SUB_ONE;
    default: return ktFontText::VEC_POS_TEXT_SUB_ZERO;
    }
}

}    // namespace

template <class Change> void ktFontText::forTexts(Change change)
{
    change(*m_compText);
    change(*m_compTextOutline);
    if (m_compText_Sub) change(*m_compText_Sub);
}

void ktFontText::created()
{
    if (!m_compText_Sub) m_compText_Sub = copy(m_compText, object);    // the copy of a living label has one already
    m_compText_Sub->object->position = placeOfSecondCopy(ktLanguage::m_eLanguage);
    m_compText_Sub->depthOffset      = -0.1f;
    m_compText_Sub->enabled          = m_bWriteTwice;

    // So content gives size and width once, on the main text.
    static_cast<Lettering&>(*m_compTextOutline) = *m_compText;
    frame();
}

void ktFontText::frame()
{
    forTexts([this](Text& shown) {
        if (shown.text != text) shown.text = text;
        shown.anchor      = m_eTextAnchor;
        shown.lineSpacing = m_fLineSpacing;
    });
    if (const eSYS_LAYER_DEF layer = ktModelUtil::GetLayer(object); layer != m_eLayer_bk) SetLayer(layer);
}

void ktFontText::SetText(std::string_view strText)
{
    text = strText;
    forTexts([this](Text& shown) { shown.text = text; });
}

void ktFontText::SetColor(FONTTEXT_COLOR eCol, float fPer)
{
    const FONTTEXT_COLOR_DATA colours = coloursOf(eCol);
    SetColor(colours.m_col, fPer);
    if (!m_bKeepOutline) SetColor_Outline(colours.m_colOutline, fPer);
}

void ktFontText::SetColor(vec4 col, float fPer)
{
    m_compText->colour = col * fPer;
    if (m_compText_Sub) m_compText_Sub->colour = col * fPer;
}

void ktFontText::SetColor_Outline(vec4 col, float fPer) { m_compTextOutline->colour = col * fPer; }

vec4 ktFontText::GetColor() const { return m_compText->colour; }

vec4 ktFontText::GetColor_Outline() const { return m_compTextOutline->colour; }

void ktFontText::SetAlpha(float fAlpha) { ktModel_Material::SetAlpha_AllRenders(object, fAlpha); }

void ktFontText::SetFontSize(float fFontSize)
{
    forTexts([=](Text& shown) { shown.size = int(fFontSize); });
}

void ktFontText::SetFitWidth(float fWidth)
{
    forTexts([=](Text& shown) { shown.fitWidth = fWidth; });
}

void ktFontText::SetLineSpacing(float fLineSpacing)
{
    m_fLineSpacing = fLineSpacing;
    forTexts([=](Text& shown) { shown.lineSpacing = fLineSpacing; });
}

void ktFontText::SetDisp_Outline(bool bDispOnOff) { ktModelUtil::SetActive(m_compTextOutline->object, bDispOnOff); }

void ktFontText::SetLayer(eSYS_LAYER_DEF eLayer)
{
    object->angles.y = ktModel_Camera::IsCameraEngineType(eLayer) ? 0 : 180;
    m_eLayer_bk      = eLayer;
}
