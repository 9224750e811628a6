#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/eff_PT_Smoke_03.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/core/ktSysDef.hpp"
#include <array>

class eff_PT_Smoke_00;

NAMED_ENUM(_EFF_MG_NORMAL_SMOKE_MODE, _TOOL_NABE_00_00, _TOOL_NABE_03, _ONLY_SINGLE_SMOKE, _ONLY_SINGLE_AND_RANDOM_Z, _MAX)

// What rises from a pan: steady steam and single puffs, which darken as the food begins to burn. It waits for SetStart().
class eff_PT_MGNormalSmoke : public Component {
public:
    static constexpr float c_fWaitScorchFrame = ktSysDef::_FPS_UPDATE * 1.5f;    // for the mini-games: from the warning to the burning

    Template<> m_resMoyaSmoke;      // with an eff_PT_Smoke_00
    Template<> m_resSingleSmoke;    // with an eff_PT_Smoke_03

    static Template<>                Load();
    static Ref<eff_PT_MGNormalSmoke> Entry(Template<> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos,
                                           _EFF_MG_NORMAL_SMOKE_MODE in_eMode);
    static Ref<eff_PT_MGNormalSmoke> GetComponent(Ref<Object> in_obj) { return in_obj->get<eff_PT_MGNormalSmoke>(); }
    void                             Release() { destroy(object); }

    void SetAppImmediately() { m_bAppImmediately = true; }    // right after Entry(): it starts by itself
    void SetStart();
    void SetNormal();                    // white
    void SetStrength(float strength);    // so much thicker than at first, and white
    void SetPreScorch();                 // white and black
    void SetPreScorch(float black);      // as much black as is said, and the rest white
    void SetScorch();                    // black, with a burst at each call
    void SetStop();

    void SetUseSingleSmoke(bool in_bUse) { m_bAppSingleSmoke = in_bUse; }
    void SetSingleSmokeRotate(vec3 in_vec3Rot) { m_vec3Rot_SingleSmoke = in_vec3Rot; }
    void SetSimulationSpace(_ePT_SIMULATE_SPACE in_eSpace);

    void start() override;
    void frame() override;

private:
    enum : int { c_iProcWait = 0, c_iProcNormal = 1, c_iProcPreScorch = 2, c_iProcScorch = 3 };

    eff_PT_Smoke_00&        steam();
    void                    setSteam(float white, float black);
    void                    burst();
    void                    puff();
    _EFF_SMOKE_03_COLOR_DEF puffColour() const;
    void                    drawInterval();

    _EFF_MG_NORMAL_SMOKE_MODE m_eMode = _EFF_MG_NORMAL_SMOKE_MODE::_TOOL_NABE_00_00;
    int                       m_iProc = c_iProcWait;
    Ref<eff_PT_Smoke_00>      m_cmpPtMoyaSmoke;
    float                     m_fAppSingleCounter = 0, m_fAppSingleCntMax = 0;
    int                       m_iAppSingleSmokeCount = 0;    // within a group of four, which uses each sector once
    std::array<int, 4>        m_iAppSingleSmokePlaceTbl{0, 1, 2, 3};
    bool                      m_bAppSingleSmoke = true;
    vec3                      m_vec3Rot_SingleSmoke{0};
    bool                      m_bAppImmediately = false;
    float                     m_fStrength       = 1;
};
