// A pop-up that lets only those pass who can multiply. Its owner asks CheckOKEnd() and releases it.
#pragma once
#include "engine/Component.hpp"
#include <array>

class ktFontText;
class task_SpriteButton;

class task_ParentalControl : public Component {
public:
    static constexpr float IN_ANIM_CNT = 20, OUT_ANIM_CNT = 20;
    static constexpr float NG_ANIM_CNT = 60, OK_ANIM_CNT = 60;    // the pause after an answer
    static constexpr int   QUES_SET_NUM    = 2;                   // factors
    static constexpr int   NUMBER_NUM      = 10;                  // digit keys
    static constexpr int   ANS_KETA_MAX    = 2;                   // digits that are kept
    static constexpr float SIZE_RATIO_BASE = 1, SIZE_RATIO_LARGE = 1.2f;
    static constexpr float EXP_FONT_SIZE = 0.7f;
    static constexpr float P_Z_EFFECT    = -5;

    // Given by the template, menu/parental-gate.
    Template<>            p_ButtonData_RedL, p_ButtonData_RedS;    // the key 0, the keys 1 to 9
    Template<>            p_ButtonData_OK, p_ButtonData_Clear;
    Template<>            p_OKEffect, p_NGEffect;
    List<Ref<Object>>     p_ButtonPosObj;    // OK, clear, 0 to 9
    List<Ref<ktFontText>> p_FontTask;        // heading, explanation, answer, question

    static Ref<task_ParentalControl> SetInit(Ref<Object> objPrefab, Ref<Object> objOya, vec3 vec3Pos);

    void SetStop() { setTouch(false); }
    void Release() { destroy(object); }
    bool CheckOKEnd() const { return s_OKFlag; }
    bool CheckNowAnim() const { return s_MoveFlag != INPUT && s_MoveFlag != CLOSED; }

    void created() override;
    void frame() override;

private:
    enum : int { OPENING, INPUT, WRONG, RIGHT, CLOSING, CLOSED };
    enum : int { KEY_OK, KEY_CLEAR, KEY_ZERO };
    enum : int { HEADING, EXPLANATION, ANSWER, QUESTION };

    Ref<task_SpriteButton> makeKey(int slot, Ref<Object> objPrefab, std::string_view label);

    void open();
    void takeKeys();
    void SetCommandNum(int digit);
    void clearAnswer();
    int  answer() const { return s_SetNumData[1] * 10 + s_SetNumData[0]; }
    void judge();
    void askAgain();
    void close();
    void setTouch(bool bOn);
    void goTo(int step);

    std::array<Ref<task_SpriteButton>, KEY_ZERO + NUMBER_NUM> s_ButtonTask;
    std::array<int, QUES_SET_NUM>                             s_QuesNo{};
    std::array<int, ANS_KETA_MAX>                             s_SetNumData{};    // the newest first

    int   s_MoveFlag = OPENING;
    float s_Cnt      = 0;
    bool  s_OKFlag   = false;
};
