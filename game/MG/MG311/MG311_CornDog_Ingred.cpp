/*
 * Moves a frying food up and down and changes its look. While the float flag is on, frame() counts
 * first the rise and then the bob; SetFloatEnd() leaves the rise count standing, so that the food
 * sinks from where it is. Show() and Brown() work apart from that, on face, towel and body.
 */
#include "game/MG/MG311/MG311_CornDog_Ingred.hpp"
#include "engine/content/Filled.hpp"
#include "game/MG/Common/FoodScorch.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG311_CornDog_Ingred, FLOAT_START_ANIM_CNT, FLOAT_ANIM_CNT, P_Y_FLOAT, DIV_Y_FLOAT, p_GoodFloatFlag, p_BodyObj, p_TowelObj,
        filled(p_Colours, 2), p_Faces);

void MG311_CornDog_Ingred::SetFloatEnd()
{
    s_FloatStartFlag = false;
    s_BobCnt         = 0;
}

void MG311_CornDog_Ingred::Brown(float level) { showLook(p_BodyObj, p_Colours, level); }

void MG311_CornDog_Ingred::Show(Mood mood)
{
    if (std::exchange(s_Mood, mood) == mood) return;

    for (const auto& face : p_Faces)
        for (int part = 0; part < std::ssize(face->children()); ++part) face->children()[part]->setActive(part == mood);
    const bool hasTowel = mood == BATHES || mood == DONE || mood == HOT;
    if (hasTowel && !p_TowelObj->shown()) springBack(p_TowelObj, SQUASHED);
    p_TowelObj->setActive(hasTowel);
    springBack(object, SQUASHED);
}

void MG311_CornDog_Ingred::frame()
{
    constexpr float SINKS = 6;    // times as fast as it rises

    if (s_FloatStartFlag) {
        if (countTo(s_RiseCnt, FLOAT_START_ANIM_CNT)) countRound(s_BobCnt, FLOAT_ANIM_CNT);
    } else {
        // Six counts at a time, a full rise of 120 is gone after 20 counts.
        s_RiseCnt = std::max(s_RiseCnt - SINKS * ktSysDef::ktCOUNT_UP(), 0.f);
    }
    object->position.y = P_Y_FLOAT * s_RiseCnt / FLOAT_START_ANIM_CNT + DIV_Y_FLOAT * fullWave(s_BobCnt / FLOAT_ANIM_CNT);
}
