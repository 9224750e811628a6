#include "game/core/ktFontText.hpp"
#include "game/core/ktLanguage.hpp"
#include <gtest/gtest.h>

static Ref<ktFontText> newLabel() { return copy(loadTemplate<ktFontText>("common/label")); }

static List<Ref<Text>> textsOf(Ref<ktFontText> label)
{
    List<Ref<Text>> texts;
    label->object->forEach<Text>([&](Text& text) { texts.push_back(&text); });
    return texts;
}

TEST(Label, givesEveryChangeToAllThreeTexts)
{
    addContent("trial/caption", "like: common/label\nMain: {Text: {size: 44, fitWidth: 200}}\n");
    const Ref<ktFontText> label = copy(copy(loadTemplate<ktFontText>("trial/caption")));    // a copy of a living one
    label->text                 = "Much too long for such a small button";
    label->m_eTextAnchor        = TextAnchor::UpperLeft;
    label->m_fLineSpacing       = 2;
    runFrame(1 / 60.f);
    label->SetFontSize(31.9f);

    ASSERT_EQ(textsOf(label).size(), 3u);
    for (const Ref<Text>& text : textsOf(label)) {
        EXPECT_EQ(text->text, label->text);
        EXPECT_EQ(text->anchor, TextAnchor::UpperLeft);
        EXPECT_EQ(text->lineSpacing, 2);
        EXPECT_EQ(text->size, 31);
        EXPECT_NEAR(text->measure().x, 200, 0.01);
    }
}

TEST(Label, takesItsColoursFromPresets)
{
    const Ref<ktFontText> label = newLabel();
    label->SetColor(FONTTEXT_COLOR::W_BLUE, 0.5f);
    EXPECT_EQ(label->GetColor(), vec4(0.5f));
    EXPECT_EQ(label->m_compText_Sub->colour, vec4(0.5f));
    EXPECT_EQ(label->GetColor_Outline(), vec4(2, 120, 159, 255) / 255.f * 0.5f);

    label->SetAlpha(0.25f);
    for (const Ref<Text>& text : textsOf(label)) EXPECT_EQ(text->colour.a, 0.25f);
    label->SetColor(FONTTEXT_COLOR(99));
    for (const Ref<Text>& text : textsOf(label)) EXPECT_EQ(text->colour.a, 0);

    const auto onWood  = copy(loadTemplate<ktFontText>("common/label-wood"));
    const vec4 outline = onWood->GetColor_Outline();
    onWood->SetColor(FONTTEXT_COLOR::YELLOW_BLUE);
    EXPECT_EQ(onWood->GetColor(), vec4(1, 1, 0, 1));
    EXPECT_EQ(onWood->GetColor_Outline(), outline) << "that of the board";
}

TEST(Label, turnsToTheCameraOfItsLayer)
{
    const Ref<ktFontText> label = newLabel();
    label->object->layer        = int(eSYS_LAYER_DEF::eL_2D_COM);
    runFrame(1 / 60.f);
    EXPECT_EQ(label->object->angles.y, 0);

    label->SetLayer(eSYS_LAYER_DEF::eL_3D);
    EXPECT_EQ(label->object->angles.y, 180);
    runFrame(1 / 60.f);
    EXPECT_EQ(label->object->angles.y, 0);
}

TEST(Label, writesKoreanAndChineseTwice)
{
    for (const auto& [language, shift] : {std::pair{"ko", -2}, {"zh-Hant", -1}, {"en", 0}}) {
        ktLanguage::useLanguage(language);
        EXPECT_EQ(newLabel()->m_compText_Sub->object->position.x, shift) << language;
    }
}
