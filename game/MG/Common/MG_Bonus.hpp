// A badge that pops up with a word of praise or a hint, and goes by itself. Games ask for it with _GameMainCommon::SetBouns().
#pragma once
#include "engine/Component.hpp"

class task_CellFade;

// Praise; too much, too fast, too slow, too strong, too weak.
NAMED_ENUM(eMG_BONUS_PIC_TYPE, _NORMAL, _OOSUGI, _HAYAI, _OSOI, _TUYOSUGI, _YOWASUGI, _MAX)
NAMED_ENUM(eMG_BONUS_MODE, _NORMAL, _SCALE_HALF_NO_VOICE, _MODEL_ANIM_ONLY, _MAX)    // the last but one is silent

class MG_Bonus : public Component {
public:
    static constexpr float FRAME_SCALE_IN_BOARD = 5, FRAME_SCALE_IN_TEXT = 13;
    static constexpr float FRAME_SCALE_WAIT      = 33;
    static constexpr float FRAME_SCALE_OUT_BOARD = 5, FRAME_SCALE_OUT_TEXT = 13;
    static constexpr float BONUS_VOICE_WAIT_CNT = 48;
    static constexpr int   BONUS_ROT            = 40;    // degrees between the furthest tilts
    static constexpr vec3  VEC_SCA_FONT{1.8f, 1.8f, 1};

    Ref<Object> m_clsObj_Board;    // hidden
    Template<>  m_prefab_TextFont;

    static Ref<Object> Entry(Template<> in_res, eMG_BONUS_PIC_TYPE in_eType, eMG_BONUS_MODE in_eMode, bool bVoiceOff = true);
    static Ref<Object> Entry(Template<> in_res, eMG_BONUS_MODE in_eMode) { return Entry(in_res, eMG_BONUS_PIC_TYPE::_NORMAL, in_eMode); }

    void frame() override;

private:
    enum : int { POP_IN = 0, WAIT_IN = 1, HOLD = 10, POP_OUT = 20, WAIT_OUT = 21, LEAVE = 99 };

    void popIn();
    void write(float tilt);
    void popOut();
    bool haveFaded() const;

    int   m_sProc    = POP_IN;
    float m_fFrame   = 0;
    float m_fScale   = 1;    // of the board
    bool  m_bVoiceOn = true, m_bSeOn = true;

    eMG_BONUS_PIC_TYPE m_UsePicType = eMG_BONUS_PIC_TYPE::_NORMAL;
    Ref<Object>        m_objTextFont;
    Ref<task_CellFade> m_clsCellFade_Board, m_clsCellFade_Text;
};
