// The board of one challenge: its name, the record so far, and the coin that a try costs. It ends with OK or by being closed.
#pragma once
#include "engine/Component.hpp"
#include "engine/look/Sprite.hpp"
#include "game/gameflow/Table/GAME_NO_DEF.hpp"

class ktFontText;
class task_DispCoin;
class task_SpriteButton;

class task_ChallengeMGDisp : public Component {
public:
    static constexpr int   PLAY_COIN_NUM    = -1;
    static constexpr float IN_ANIM_CNT      = 10;    // 60ths of a second
    static constexpr float OUT_ANIM_CNT     = 10;
    static constexpr float SIZE_RATIO_BASE  = 0.9f;
    static constexpr float SIZE_RATIO_LARGE = 1.2f;

    enum : int { OK = 0, CLOSE = 1 };      // among the buttons and their places
    enum : int { NAME = 0, SCORE = 1 };    // among the labels

    // Given by the template.
    Template<>            p_ButtonData_OK, p_ButtonData_Clear;
    List<Ref<Object>>     p_ButtonPosObj;
    Template<>            p_objMGIconBase;
    Ref<Object>           p_IconPosObj;
    List<Ref<ktFontText>> p_FontTask;
    Template<>            p_CoinData;
    Ref<Object>           p_CoinPosObj;

    static Ref<task_ChallengeMGDisp> SetInit(Template<> in_Obj, Ref<Object> in_OyaModel, vec3 in_SetPos, GAME_NO_DEF in_eGameNo,
                                             int in_sGameParaNo, Sprite in_GameIconData);
    static std::string               nameOfGame(GAME_NO_DEF eGameNo, int sGameParaNo);

    void SetDefOpen();    // it is there without popping up
    void SetStop() { setTouch(false); }
    void SetStart() { setTouch(true); }
    void SetCoinAnim();    // takes the coin
    void Release() { destroy(object); }
    void Restart();    // after an OK that has led nowhere

    bool CheckOKEnd() const { return CheckEnd() && s_OKFlag; }
    bool CheckNowAnim() const { return s_MoveFlag != ACTIVE && s_MoveFlag != ENDED; }
    bool CheckEnd() const { return s_MoveFlag == ENDED; }

    Ref<task_SpriteButton> GetButton(int no) const { return s_ButtonTask[no]; }

    void created() override;
    void start() override;
    void frame() override;

private:
    enum : int { SCALE_IN = 0, ACTIVE = 1, SCALE_OUT = 4, ENDED = 5 };

    void takeTouch();
    void setTouch(bool bOn);
    void setSize(float size) { object->scale = {size, size, 1}; }

    GAME_NO_DEF                  s_eGameNo     = GAME_NO_DEF::NONE;
    int                          s_sGameParaNo = 0;
    Sprite                       s_GameIconData;
    int                          s_MoveFlag = SCALE_IN;
    float                        s_Cnt      = 0;
    bool                         s_OKFlag   = false;
    List<Ref<task_SpriteButton>> s_ButtonTask;
    Ref<task_DispCoin>           s_CoinTask;
};
