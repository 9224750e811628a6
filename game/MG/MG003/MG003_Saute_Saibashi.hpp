// The chopsticks: they follow the finger over the pan, push the pieces about, and so keep the food from burning.
#pragma once
#include "engine/Component.hpp"

class MG_Line;

class MG003_Saute_Saibashi : public Component {
public:
    static constexpr float c_fDecForce      = 0.1f;    // of a piece's speed stays when they leave it
    static constexpr float c_fTpPositionY   = 9.8f;    // in the world
    static constexpr float c_fDropsInterval = 15;
    static constexpr vec3  m_vec3AvoidPosition{0, 50, 0};
    static constexpr vec3  c_vec3Hand{-13, 28, 12};    // holds their upper end: beside the pan, and higher than a pot

    Ref<Object> c_objTpChecker;    // where a finger moves them
    Ref<Object> m_objLook;
    Template<>  m_resPtDrops;    // of oil, where they stir

    void SetYaji(Ref<MG_Line> in_cmpYaji) { m_cmpYaji = in_cmpYaji; }
    void SetAppYaji(bool in_bApp) { m_bAppYaji = in_bApp; }    // the guide comes back when the finger leaves
    void SetEnd();

    void frame() override;
    void physicsStep() override;
    void contactBegan(const Contact& contact) override;
    void contactEnded(const Contact& contact) override;

private:
    vec3  m_vec3MovePosition{0};
    float m_fDropsCounter = 0;
    bool  m_bHitCubeMove = false, m_bAppYaji = false, m_bEnd = false;

    Ref<MG_Line> m_cmpYaji;
};
