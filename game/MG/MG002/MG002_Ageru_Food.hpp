// One food. What is let go falls and rolls until it lies still. In the oil it turns golden, rises and wants to be taken out; after that it
// darkens, and in the end it sinks as a lump of coal.
#pragma once
#include "engine/Component.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/world/Routine.hpp"
#include "game/Common/eff/EffectRows.hpp"

class task_ModelWarning;

class MG002_Ageru_Food : public Component {
public:
    enum class State { LIES, HELD, FALLS, FRIES, SERVED, LEAVES, LOST };

    static constexpr int SUCCESS = 3;    // the doneness that is wanted. 0 is raw

    static constexpr std::string_view RACK = "Collider_Success", WORKTOP = "Collider_Yuka";

    // Amounts, in 60ths of a second.
    float FOOD_KOGE_FRAME         = 180;     // for each step of doneness
    float FOOD_KOGE_FRAME_SUCCESS = 300;     // for the wanted one: so long there is time to take it out
    float FOOD_WAIT_DOWN          = 1200;    // so long at most it rolls
    float FOOD_ALPHA_OUT_FRAME    = 20;
    float JUMP_FRAME_FOOD_UP      = 20;      // in the oil it rises,
    float FOOD_DOWN_FRAME         = 20;      // ... and sinks when it is burnt
    float FOOD_FUYOFUYO_FRAME     = 60;      // up and down in the oil. At least so long a lost one takes to leave, too
    float FOOD_FUYOFUYO_LEN       = 0.5f;    // ... so far

    // How deep it lies in the oil: until it is done, while it is, and when it is burnt.
    float FIRST_FOOD_UP_Y_OFF = -2, FIRST_FOOD_UP_Y_OFF_SUCCESS = -0.5f, NABE_SOKO_OFF_Y = -5;

    // Given by its template.
    Ref<Object>       m_objBody;        // with all its looks
    List<Ref<Object>> m_objLooks;       // by doneness; the last is burnt
    List<vec4>        m_colorGold;      // what its colours are multiplied by, by doneness, until it is done
    Ref<Object>       m_objFoodMiss;    // shows its animation where it must not lie
    Template<>        m_resTremble;

    State GetState() const { return m_state; }
    float GetDone() const { return m_fDone; }
    bool  IsGolden() const { return int(m_fDone) == SUCCESS; }
    bool  IsInOil() const { return m_state == State::FRIES; }
    bool  IsFloating() const;    // not before its crust has set, nor while it rises
    bool  IsTouchable() const;
    bool  IsFalling() const { return m_state == State::FALLS || (IsInOil() && !m_bWet); }
    bool  IsLeaving() const { return m_state == State::LEAVES; }    // it is marked as a miss, and fades
    bool  IsEnd() const { return m_state == State::SERVED || m_state == State::LOST; }

    void        LetGo(vec3 worldPlace);    // it falls towards there
    bool        IsRolling() const { return bool(m_body); }
    bool        IsAtRest();      // asked in each frame
    std::string TakeGround();    // it rolls no more. The name of what it lies on

    // Places count from its parent.
    void Take(Ref<Object> parent);
    void LieDown(vec3 place);
    void Serve(vec3 place);
    void Drop(vec3 place);    // where it must not lie: it loses its crust
    void PutInto(Ref<Object> oil);
    void Fry(float speed);    // in each frame in the oil; 1 is hot, at 0 nothing gets done any more

    void created() override;
    void contactBegan(const Contact& contact) override { m_strGround = contact.other->name; }

private:
    Routine func_Lie(vec3 place);
    Routine func_Serve(vec3 place);
    Routine func_Drop(vec3 place);
    Routine func_Burn();
    Routine fallTo(vec3 place);
    Routine fadeAway();

    float depth() const { return IsGolden() ? FIRST_FOOD_UP_Y_OFF_SUCCESS : FIRST_FOOD_UP_Y_OFF; }
    void  shiver();
    void  ripen();

    State                  m_state = State::LIES;
    float                  m_fDone = 0;
    bool                   m_bWet  = false;
    Ref<task_ModelWarning> m_cmpShiver;    // as long as it does

    float m_fHeight = 0, m_fFrame_Fuyofuyo = 0;    // in the oil: without its bobbing, and for that

    Ref<Body>   m_body;    // while it falls and rolls
    std::string m_strGround;
    float       m_fFrame_Down = 0, m_fFrame_Still = 0;

    EFF_FILE_EX m_resCrumbs;
};
