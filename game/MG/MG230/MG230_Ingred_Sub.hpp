// The curds: soft lumps of egg that come up in the omelette, and jiggle for as long as it is stirred.
#pragma once
#include "engine/Component.hpp"

class Animator;

class MG230_Ingred_Sub : public Component {
public:
    static constexpr float c_fLen_Move     = 1;      // how far a piece jiggles
    static constexpr float c_fCountMax     = 100;    // one jiggle, counted two a frame
    static constexpr float c_fStopTimerMax = 30;     // frames of jiggling after each stir

    // Two looks, soft and firm, each with its pieces.
    Ref<Object>       m_objLinkedIngred00, m_objLinkedIngred01;
    Ref<Animator>     m_cmpAnimator00, m_cmpAnimator01;
    List<Ref<Object>> m_objLinkedChildren00, m_objLinkedChildren01;

    static Ref<MG230_Ingred_Sub> Entry(Template<> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos, float in_fYaw);
    static Ref<MG230_Ingred_Sub> GetComponent(Ref<Object> in_obj) { return in_obj->get<MG230_Ingred_Sub>(); }

    void AddCount() { m_fStopTimer = c_fStopTimerMax; }
    void SetModelExchange();
    void SetModelScorch();
    void SetStirred(float share);    // 0 to 1: one lump after another swells out of the egg
    void App();
    void DisApp();

    void start() override;
    void frame() override;

private:
    struct Piece {
        Ref<Object> model;
        vec3        home, way, size;
        float       due;    // the share of the stirring at which it begins to swell
    };

    void addPieces(const List<Ref<Object>>& models);

    List<Piece> m_Pieces;    // of both looks
    float       m_fStopTimer = 0, m_fCounter = 0;
    bool        m_bExchange = false;
};
