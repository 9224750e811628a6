// What is fried. It takes it for a bath: a towel on its head, it floats, and its face tells when it has had enough.
#pragma once
#include "engine/Component.hpp"

class MG311_CornDog_Ingred : public Component {
public:
    enum Mood { WAITS, BATHES, DONE, HOT, DIZZY, COLD };

    // In 60ths of a second.
    float FLOAT_START_ANIM_CNT = 120;
    float FLOAT_ANIM_CNT       = 120;

    float P_Y_FLOAT   = 4;    // it rises so high, and bobs so much
    float DIV_Y_FLOAT = 0.5f;

    // Given by the template.
    bool              p_GoodFloatFlag = true;
    Ref<Object>       p_BodyObj, p_TowelObj;
    List<vec4>        p_Colours;    // raw, fried, golden, burnt
    List<Ref<Object>> p_Faces;      // each has one part for every mood, in their order

    void SetFloatStart() { s_FloatStartFlag = p_GoodFloatFlag; }
    void SetFloatEnd();    // it sinks back

    void Brown(float level);    // 0 to 3: along its colours
    void Show(Mood mood);

    void frame() override;

private:
    bool  s_FloatStartFlag = false;
    float s_RiseCnt = 0, s_BobCnt = 0;
    Mood  s_Mood = WAITS;
};
