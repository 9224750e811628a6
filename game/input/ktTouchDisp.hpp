// The trail under the finger, where its path is the work: peeling, scraping, drawing.
#pragma once
#include "engine/Component.hpp"
#include "game/core/ktSysDef.hpp"

NAMED_ENUM(eZEFA_TOUCH_LINE_FILE_NO, WHITE, BLUE)

// The FIRST ones and DELLINE, the wiping, last for one frame.
enum class eTOUCHDISP_MODE { NONE, TOUCH_FIRST, TOUCH, NOTOUCH_FIRST, DELLINE, MAX };

class ktTouchDisp : public Component {
public:
    static constexpr const char* TOUCH_LINE_NAME[] = {"ktToushDisp_Prefab", "ktToushDisp_Prefab_Blue"};

    static constexpr float LINE_BASE_LENGTH = 700;    // counted in half ways, so a trail is twice as long
    static constexpr float LINE_DISP_LENGTH = 10;     // from one dot to the next, at least
    static constexpr float LINE_BASE_DIV    = 15;     // half the length of the line's picture

    float NOTOUCH_RELEASE_CNT = ktSysDef::ktCHG_FPS60(60);    // from the lifting to the wiping
    float MOVE_EFFECT_CNT     = ktSysDef::ktCHG_FPS60(20);    // for a piece to fade

    Template<> p_ModelData, p_LineModelData;    // a dot, and the line between two

    static Template<> Load(eZEFA_TOUCH_LINE_FILE_NO in_TypeNo = eZEFA_TOUCH_LINE_FILE_NO::BLUE);

    // The first stays until it is too long or the finger has left for a while; the second fades behind the finger.
    static Ref<ktTouchDisp> SetTask(Ref<Object> in_AddCompObj, Template<> in_TouchDispData, int in_UseTouchDataNo,
                                    float in_MaxDispLength = LINE_BASE_LENGTH);
    static Ref<ktTouchDisp> SetTask_Effect(Ref<Object> in_AddCompObj, Template<> in_TouchDispData, int in_UseTouchDataNo);

    eTOUCHDISP_MODE GetLineMode() const { return s_ModeFlag; }

    void SetTouchOff(bool bTouchOff);
    void SetPlaySe(bool on) { s_bSePlayOKFlag = on; }
    void SetGameEndReleaseFlag(bool on) { s_bGameEndRelease = on; }
    void LineReset();
    void Release() { destroy(object); }

    void start() override;
    void frame() override;

private:
    enum : int { WAIT_FOR_TOUCH = 0, FOLLOW = 10, FINISHED = 99 };

    bool fades() const { return s_MaxDispLength <= 0; }
    void beginTrail(vec2 finger);
    void waitToWipe();
    void drawTo(vec2 finger);
    void endTrail();
    void SetModel(Template<> piece, vec2 at, float rz, float length);

    int   s_UseTouchDataNo = 0;
    float s_MaxDispLength  = 0;
    bool  s_bTouchOff = false, s_bSePlayOKFlag = true, s_bGameEndRelease = true;

    int             s_MoveFlag       = WAIT_FOR_TOUCH;
    eTOUCHDISP_MODE s_ModeFlag       = eTOUCHDISP_MODE::NONE;
    float           s_ReleaseWaitCnt = 0;
    vec2            s_NowDispLength{0};
    vec2            s_PreDispPos_Screen{0};
    Ref<Object>     s_LineDataSaveObj;
};
