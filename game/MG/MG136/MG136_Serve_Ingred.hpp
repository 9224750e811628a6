// A plate of rice that wants one, two or three ladlefuls of curry. It shows for a moment how much, and what it would have with the ladle's
// curry, too.
#pragma once
#include "engine/Component.hpp"

class Animator;

class MG136_Serve_Ingred : public Component {
public:
    static constexpr int   SERVE_KIND_NUM      = 3;    // the most that it wants
    static constexpr float s_IngredAnimFrame[] = {0, 2, 4, 6,
                                                  10};    // of the curry's animation, in seconds, by ladlefuls; the last runs over

    float SHADOW_ALPHA  = 0.5f;
    float ANIM_SPD      = 10;    // it fills so many times as fast as its animation
    int   ANIM_PLAY_MAX = 3;     // so often it shows what it wants, when it comes
    float DISP_CNT      = 30;    // for so many 60ths of a second, with as many between

    // Given by the template. All three show the same curry.
    Ref<Animator> p_IngredObj_Main, p_IngredObj_Shadow, p_BlinkData;
    Ref<Object>   p_Flag;      // is stuck into the rice when the curry is just right
    Ref<Object>   p_Island;    // what becomes of the rice when there is too much

    void created() override;

    int  GetAnsIngredNum() const { return s_AnsIngredNum; }
    int  GetNowIngredNum() const { return s_NowIngredNum; }
    bool IsOver(int more) const { return s_NowIngredNum + more > s_AnsIngredNum; }

    void SetBlinkAnim(bool DispFlag);
    void SetIngredShadow(int in_IngredNo);    // with so many ladlefuls more; 0: none

    Routine func_In(int in_IngredNo);
    void    Set_End();    // the flag, or the island

private:
    static void showLevel(Ref<Animator> curry, float seconds);

    Routine func_Blink();

    int     s_AnsIngredNum = 1;
    int     s_NowIngredNum = 0;
    Running m_Blink;
};
