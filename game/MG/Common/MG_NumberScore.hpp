// The running score of a challenge. In any other play nothing is shown and nothing counted.
#pragma once
#include "engine/Component.hpp"

class task_Number;
class task_SpriteButton;

class MG_NumberScore : public Component {
public:
    static constexpr vec3 c_vec3Pos_Init{0, 240, 0};
    static constexpr vec3 c_vec3Pos_Number{0, 0, 40}, c_vec3Scl_Number{0.75f, 0.75f, 1};

    Template<>             m_resNumber;
    Ref<task_SpriteButton> m_cmpLinkedButton;    // the board under the digits

    static void LoadAndEntry(Ref<Object> in_objParent);    // begins at 0
    static void AddScore(int in_iScore);                   // the play's score is the highest that was reached
    static void Release();

    void start() override { show(); }

private:
    void show();

    static inline Ref<MG_NumberScore> s_cmpNumberScore;
    static inline int                 c_NowScore = 0;

    Ref<task_Number> m_cmpNumber;
};
