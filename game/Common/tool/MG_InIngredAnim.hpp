#pragma once
#include "engine/Component.hpp"
#include "engine/look/Texture.hpp"
#include "game/Common/tool/IN_INGRED_TYPE.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"

class tool_bin_00;
class tool_bowl_02_00;

// WATER has no container and pours nothing: it shows what its template holds.
NAMED_ENUM(eIN_INGRED_ANIM_TYPE, BOWL, BIN, WATER, MAX)
NAMED_ENUM(eIN_INGRED_ANIM_LOCATER, LINE, PARTICLE, MAX)
NAMED_ENUM(IN_INGRED_SE, SE_KYOTSU_TOBUOTO_HANYOU, SE_KYOTSU_IRERU_MIZU, SE_KYOTSU_IRERU_KONA)
NAMED_ENUM(eEFF_LIFE, AUTO, WATER_DEF)    // it ends by itself, or is turned off after a gush
NAMED_ENUM(eEFF_IN_INGRED_COLOR, DEF, WATER_EGG, WATER_WHITE, WATER_SOURCE, WATER_WATER, WATER_OLIVE, WATER_RED, POWDER_CHEESE,
           POWDER_BUIYON, POWDER_CORNMEAL, MAX)
NAMED_ENUM(eEFF_IN_INGRED_PARAMETER, _DEF, _LEAF, _TSUBU, _BENI_SHOUGA, _OREGANO, _MELENGE, _MAX)

struct IN_INGRED_ANIM_TBL {
    Template<>           m_resFood;
    Template<>           m_resTool;    // carries tool_bowl_02_00 or tool_bin_00
    eIN_INGRED_ANIM_TYPE m_eType = eIN_INGRED_ANIM_TYPE::BOWL;

    // A bowl's; a bottle has its own sound and particles.
    IN_INGRED_SE             m_eInSENo = IN_INGRED_SE::SE_KYOTSU_TOBUOTO_HANYOU;
    Template<>               m_resParticle;
    eEFF_IN_INGRED_COLOR     m_ePartColor = eEFF_IN_INGRED_COLOR::DEF;
    eEFF_LIFE                m_ePartLife  = eEFF_LIFE::AUTO;
    Texture                  m_resPartTex;
    eEFF_IN_INGRED_PARAMETER m_ePartParameter = eEFF_IN_INGRED_PARAMETER::_DEF;
};

// A container hops in from the right, tips or shakes its ingredient out, and hops away to the left.
class MG_InIngredAnim : public Component {
public:
    static constexpr vec3 BOWL_IN_INGRED_POS{-8, 15, 0};    // from here it pours into a bowl that stands at zero

    // In 60ths of a second unless they say otherwise.
    static constexpr float MOVE_WIDTH       = MG_IngredMove::MOVE_WIDTH;     // units
    static constexpr float MOVE_HEIGHT      = MG_IngredMove::MOVE_HEIGHT;    // units
    static constexpr float MOVE_INOUT_FRAME = ktSysDef::ktCHG_FPS(5);
    static constexpr float WATER_IN_CNT     = ktSysDef::ktCHG_FPS60(26);    // until it has landed
    static constexpr float INTO_FRAME       = ktSysDef::ktCHG_FPS(15);      // a pour without particles
    static constexpr float WATER_PART_RY    = 90;                           // degrees

    IN_INGRED_ANIM_TBL CLS_INGRED;
    bool               p_bUseDefPartEmitterSpeed = false;    // the stream leaves sideways, over the rim

    // The place is in the world. Entry_Kill: it removes itself when it has hopped out.
    static Template<>           Load(IN_INGRED_TYPE in_IngredNo);
    static Ref<MG_InIngredAnim> Entry(Template<> in_resModel, vec3 pos) { return Entry_Com(in_resModel, pos, false); }
    static Ref<MG_InIngredAnim> Entry(Template<> in_resModel, float x, float y, float z) { return Entry(in_resModel, {x, y, z}); }
    static void                 Entry_Kill(Template<> in_resModel, vec3 pos) { Entry_Com(in_resModel, pos, true); }
    static void                 Entry_Kill(Template<> in_resModel, float x, float y, float z) { Entry_Kill(in_resModel, {x, y, z}); }
    static Ref<MG_InIngredAnim> Entry_Com(Template<> in_resModel, vec3 pos, bool in_bAutoRelease);

    void SetParent(Ref<Object> in_OyaModel) { object->moveInto(in_OyaModel); }
    void Release() { destroy(object); }

    bool IsEnd() const { return m_iProc == ENDED; }
    bool IsEndProc() const { return m_iProcSub == NOT_BEGUN; }
    bool IsEnd_MoveIn() const { return m_iProc == POUR && IsEndProc() && !m_bAnimStart; }    // and is held there
    bool IsEnd_IntoIngred() const { return m_iProc >= MOVE_OUT; }
    bool Get_InAnimStart() const { return m_bInStart; }
    bool Get_WaterIn() const { return m_bWaterIn; }    // it has landed

    // Right after the entry, or while it is held.
    void Set_AnimStart(bool b) { m_bAnimStart = b; }    // false holds it before the pour
    void Set_OutStart(bool b) { m_bOutStart = b; }      // false holds it before it leaves
    void Set_InMove(bool b) { m_bInMove = b; }
    void Set_OutMove(bool b) { m_bOutMove = b; }
    void Set_InOutMove(bool b) { m_bInMove = m_bOutMove = b; }
    void Set_AnimRestart() { m_iProc = POUR; }
    void Set_Particle(Template<> in_resParticle) { CLS_INGRED.m_resParticle = in_resParticle; }
    void Set_ParticleSortingLayer() { m_bSetSortingLayer = true; }
    void SetSimulationSpace(bool isLocal);
    void Set_Active(bool b);
    void Set_Speed(float in_fSpeed) { m_fSpeed = in_fSpeed; }    // of the two hops only

    Ref<Object>          Get_Object() const { return object; }
    Ref<Object>          Get_Tool() const { return m_objTool; }
    eIN_INGRED_ANIM_TYPE Get_Type() const { return CLS_INGRED.m_eType; }
    Ref<Object>          Get_Locater(eIN_INGRED_ANIM_LOCATER in_eLocater) const;

    void frame() override;

private:
    enum : int { MOVE_IN = 0, POUR = 20, MOVE_OUT = 30, ENDED = 100 };

    // Within a phase. It goes on with 10 for a bowl, with 20 for a bottle, and with 30 without a container.
    enum : int { NOT_BEGUN = 0, NO_CONTAINER = 30, DONE = 100 };
    enum : int { BOWL_HOP = 10, BOWL_HOPPING = 11, BIN_HOP = 20, BIN_HOPPING = 21 };
    enum : int { BOWL_TILT = 10, BOWL_TILTING = 11, BOWL_POURING = 13, BOWL_RETURNING = 15 };
    enum : int { BIN_TILT = 20, BIN_TILTING = 21, BIN_SHAKE = 22, BIN_SHAKING = 23, BIN_RETURN = 24, BIN_RETURNING = 25 };

    void Set_Start();
    int  firstSubStep() const;

    // True: the phase is over.
    bool func_MoveIn();
    bool func_InIngred();
    bool func_MoveOut();
    bool endPhase();

    void beginHop(eINGRED_MOVE_MODE mode);
    bool hasHopped();
    void beginPour();
    void dressParticle();
    void countLanding();
    bool hasPoured();

    int   m_iProc = MOVE_IN, m_iProcSub = NOT_BEGUN;
    float m_fCount = 0, m_fWaterCount = 0;
    float m_fSpeed = 1, m_fPartEmitterSpeed = 5;

    Ref<Object>          m_objFood, m_objTool, m_objParticle;
    Ref<MG_IngredMove>   m_scrIngredMove;
    Ref<tool_bowl_02_00> m_scrBowl;
    Ref<tool_bin_00>     m_scrBin;

    bool m_bAutoRelease = true;
    bool m_bAnimStart = true, m_bOutStart = true, m_bInMove = true, m_bOutMove = true, m_bActive = true;
    bool m_bInStart = false, m_bWaterIn = false, m_bPartStop = false;
    bool m_bUsePartEmitterSpeed = false, m_bSetSortingLayer = false, m_bSetSimulationSpace = false, m_bIsSimulationLocal = true;
};
