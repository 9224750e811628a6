/*
 * Gives a game the commands for a shaker or bottle, with their timings and places. A command only
 * sets a state or starts a swing; frame() carries it through, and Get_End() tells when it is done.
 * Speed, colour and kind are read while a move runs, so set them before asking for it.
 */
#pragma once
#include "game/Common/tool/Tool.hpp"
#include "game/core/ktSysDef.hpp"

class task_ModelCircleJump;

// LINE and PARTICLE are places in the list LOCATER, which must be filled in this order.
NAMED_ENUM(etool_bin_00_LOCATER, LINE, PARTICLE, MAX)
NAMED_ENUM(etool_bin_PtKind, NONE, POWDER, WATER, WATER_TOMATO, _SIO, _KOSHO, _RED_WINE, _NATSUMEGU, _SHINAMON, SIBUKI, _KURO_KOSHO,
           _WHITE_WINE, MAX)
NAMED_ENUM(_eTOOL_BIN_00_SE, _SE_POWDER, _SE_MIZU)
NAMED_ENUM(eTOOL_BIN_PT_COLOR, _DEF, _WINE_RED, _PINK, _GREEN, _BROWN, _PURPLE, _MAX)

// A shaker or a bottle. Tilt, shake, put back; after each, wait for Get_End().
class tool_bin_00 : public Tool<tool_bin_00> {
public:
    // In 60ths of a second, at speed 1.
    static constexpr float TILT_FRAME      = ktSysDef::ktCHG_FPS(5);
    static constexpr float SHAKE_FRAME_DEF = ktSysDef::ktCHG_FPS(8);
    static constexpr float WAIT_FRAME_DEF  = ktSysDef::ktCHG_FPS(15);

    static constexpr int  SHAKE_MAX_DEF = 2;
    static constexpr vec3 SHAKE_VEC_DEF{1.5f, -1.5f, 0};
    // A place and not a step: Set_Remove() swings to zero, so the bottle is at home at its
    // parent's origin.
    static constexpr vec3 TILT_OFS{-3, 3, 0};
    static constexpr vec3 ANIM_ROT{0, 0, -135};
    static constexpr vec3 ANIM_ROT_RET{0, 0, 360};    // the tilt reads as 225: this is the way that it came

    Template<>        EffectResources;
    List<Ref<Object>> LOCATER;
    etool_bin_PtKind  ParticleKind = etool_bin_PtKind::POWDER;
    _eTOOL_BIN_00_SE  SHAKE_SE_DEF = _eTOOL_BIN_00_SE::_SE_POWDER;

    void Set_Tilt() { swingTo(TILT_OFS, ANIM_ROT.z); }
    // Mirrors x only, so it goes to (3, 3, 0) with the same roll as Set_Tilt().
    void Set_Tilt_R() { swingTo(TILT_OFS * vec3(-1, 1, 1), ANIM_ROT.z); }
    void Set_Shake();
    void Set_Remove() { swingTo(vec3(0), ANIM_ROT_RET.z); }

    // A divisor of the lengths, so it must be above 0. A swing that is already under way keeps the
    // length it was started with.
    void Set_Speed(float in_fSpeed) { m_fSpeed = in_fSpeed; }
    void Set_PartColor(eTOOL_BIN_PT_COLOR in_BinPartColor) { s_BinPartColor = in_BinPartColor; }    // of the kind POWDER

    // Also true before the first command. Each command leaves AT_REST at once, so it can be polled
    // straight afterwards.
    bool                     Get_End() const { return m_iProc == AT_REST; }
    bool                     Get_InAnimEnd() const { return m_InEndFlag; }    // it has been shaken, once or more
    Ref<Object>              Get_Locater(etool_bin_00_LOCATER in_eLocater) const { return locatorAt(LOCATER, int(in_eLocater)); }
    const List<Ref<Object>>& Get_Locaters() const { return LOCATER; }

    void start() override;
    void frame() override;

private:
    enum : int { AT_REST = 0, SWINGING = 10, SHAKING = 20, SHAKEN = 21, TRICKLING = 22 };

    void        swingTo(vec3 place, float roll);
    void        shake();
    void        countShake();
    void        trickle();
    bool        isWine() const;
    Ref<Object> AppParticle();

    int                       m_iProc = AT_REST, m_iShakeCount = 0;
    float                     m_fCount = 0, m_fSpeed = 1;
    bool                      m_InEndFlag    = false;
    eTOOL_BIN_PT_COLOR        s_BinPartColor = eTOOL_BIN_PT_COLOR::_DEF;
    // Where the bottle stood when Set_Shake() was called.
    vec3                      m_vec3PosSet{0};
    Ref<Object>               m_effPowder;
    Ref<task_ModelCircleJump> m_scrCircleJump;
};
