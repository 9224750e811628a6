// A lump of dough that the rolling pin makes wide, long and thin.
#pragma once
#include "engine/Component.hpp"

class MG052_Nobasu_Ingred : public Component {
public:
    static constexpr float COMMAND_ANIM_PLUS_SCALE = 0.05f;    // it grows a little too long, and settles

    int   p_NormaMax      = 1;        // pieces to roll out
    int   p_OneCommandMax = 5;        // strokes for each
    float p_TimeLimit     = 10800;    // 60ths of a second

    // Its size across the pin and along the strokes, from the lump to the finished sheet, and how thick that is. In between it keeps its
    // volume.
    float p_MinScaleX = 0.45f, p_MaxScaleX = 1, p_MinScale = 0.45f, p_MaxScale = 1, p_YScale = 1;

    vec2 p_HalfSize{8, 0.7f};    // half the length, and the height, of the sheet's model
    vec2 p_LumpSize{4, 4.3f};    // the lump's

    Ref<Object>       p_LumpObj, p_IngredMainObj;    // until the first stroke, and from then on
    List<Ref<Object>> p_EndIngredData;               // the middle of a sheet that is folded, and what is folded over it

    void created() override;
    void frame() override;

    void SetSizeChangeAnim(float ratio, float length);    // 0: the lump, 1: the sheet; within so many 60ths of a second
    void press(float place);                              // the pin lies there, this far from the middle. Asked anew in each frame

    float GetNowCommandDiv() const;    // half the present length
    float heightAt(float place) const;

private:
    bool isLump() const { return s_AnimCntMax == 0; }
    void setSize(vec2 size);

    vec2  s_StartSize{0}, s_AfterSize{0};
    float s_Cnt = 0, s_AnimCntMax = 0, m_fPressed = 0;
};
